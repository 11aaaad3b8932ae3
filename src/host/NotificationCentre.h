#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// Tells observers at once, in the order in which they registered. Those may register, leave and post meanwhile.
class NotificationCentre {
 public:
  struct Post {
    std::string name;
    Value object;
  };

  /// The handler is a function of the posted object. An observer hears a name once, however often it registers.
  void add(const Ref<Object>& observer, std::string name, Value handler);
  void remove(const Object& observer, std::string_view name);
  void post(const std::string& name, const Value& object = {});
  std::size_t size() const { return entries.size(); }
  /// What somebody observes, in the order in which they registered.
  std::vector<std::string> names() const;
  /// What screens and other nodes observe; managers may do so for as long as the game runs.
  std::vector<std::string> namesOfNodes() const;

  /// Everything posted so far, oldest first.
  std::vector<Post> posts;

 private:
  struct Entry {
    WeakRef<Object> observer;
    const Object* identity;
    std::string name;
    Value handler;
    int number;
  };

  std::vector<Entry> entries;
  int lastNumber = 0;
};

}  // namespace kingdom
