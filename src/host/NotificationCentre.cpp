/*
 * Keeps observers by weak reference and calls their handlers from within post. Each registration
 * gets a fresh number, by which post tells whether an entry of its copy still stands.
 */
#include "host/NotificationCentre.h"

#include <algorithm>

#include "engine/Node.h"

namespace kingdom {

void NotificationCentre::add(const Ref<Object>& observer, std::string name, Value handler) {
  if (!observer) return;
  remove(*observer, name);
  entries.push_back({observer, observer.get(), std::move(name), std::move(handler), ++lastNumber});
}

void NotificationCentre::remove(const Object& observer, std::string_view name) {
  std::erase_if(entries, [&](const Entry& entry) {
    // Expired entries go as well, whatever their name.
    return entry.observer.expired() || (entry.identity == &observer && entry.name == name);
  });
}

void NotificationCentre::post(const std::string& name, const Value& object) {
  posts.push_back({name, object});
  // Runs over a copy, since a handler may change `entries`.
  for (const Entry& entry : std::vector(entries)) {
    if (entry.name != name) continue;
    // One that registered again meanwhile has a new number: its old handler stays silent and the
    // new one waits for the next post.
    const bool current =
        std::any_of(entries.begin(), entries.end(), [&](const Entry& other) { return other.number == entry.number; });
    // Holds the observer until its handler returns.
    const auto alive = entry.observer.lock();
    if (current && alive) entry.handler(object);
  }
}

std::vector<std::string> NotificationCentre::names() const {
  std::vector<std::string> all;
  for (const auto& entry : entries) all.push_back(entry.name);
  return all;
}

std::vector<std::string> NotificationCentre::namesOfNodes() const {
  std::vector<std::string> all;
  for (const auto& entry : entries) {
    if (dynamic_cast<const Node*>(entry.observer.lock().get())) all.push_back(entry.name);
  }
  return all;
}

}  // namespace kingdom
