/*
 * Answers the creation of a skeleton animation from two texts, the first of which is the path of
 * its JSON file. The events that the sample data keeps for that file are looked up by its bare
 * name and handed to the figure before it is returned.
 */
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// What happens while a figure moves: {"skeletons": {"hammer.json": {"hit": 0.4}}} in the sample data.
std::map<std::string, double> eventsOf(const ReferenceHost& host, const std::string& json) {
  std::map<std::string, double> events;
  // Only what follows the last slash counts: "ui/hammer.json" gives "hammer.json". Without a slash
  // rfind gives npos, and npos + 1 wraps to 0, so the whole text is kept.
  const std::string file = json.substr(json.rfind('/') + 1);
  for (const auto& [name, at] : host.data["skeletons"][file].entries()) events[name] = at.number();
  return events;
}

const HostOperations skeletonAnimation{"QZSkeletonAnimation",
                                       {
                                           {"create",
                                            [](ReferenceHost& host, const HostCall& call) -> Value {
                                              const auto figure =
                                                  make<SkeletonAnimation>(call[0].text(), call[1].text());
                                              figure->setEvents(eventsOf(host, call[0].text()));
                                              return figure;
                                            }},
                                       }};

}  // namespace

}  // namespace kingdom
