/*
 * Answers what the skills that a player sets off ask of shared objects: which status of a group is
 * running, how many of an item are left, and a sprite for a given frame. Statuses and items live
 * in the sample data, where pushAddTool also writes.
 */
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations statuses{"GlobalData",
                              {
                                  // The one that runs of the group of a status: {"runningStatuses": {"2": 500101}}.
                                  {"getActiveStatusByGroup",
                                   [](ReferenceHost& host, const HostCall& call) -> Value {
                                     // It takes two steps: the row of the status names its group,
                                     // and the group names the one that runs. A status whose row
                                     // has the group "2" gives 500101 with the data above.
                                     const std::string group = rowOf(host, call[0].text())["group"].text();
                                     return host.data["runningStatuses"][group].integer();
                                   }},
                              }};

const HostOperations tools{"ToolController",
                           {
                               {"pushAddTool",
                                [](ReferenceHost& host, const HostCall& call) -> Value {
                                  Value item = host.data["items"][call[0]["itemId"].text()];
                                  // The count is replaced, not added to: 3 in the bag and 5 in the
                                  // call make 5. Unknown items are not created.
                                  if (item) item.set("count", call[0]["count"].integer());
                                  return {};
                                }},
                               {"retUseTool", heard},
                           }};

const HostOperations roundSprite{"QZRoundSprite",
                                 {{"createWithSpriteFrame", [](ReferenceHost&, const HostCall& call) -> Value {
                                     const auto picture = make<Sprite>();
                                     picture->setFrame(call[0].object<SpriteFrame>());
                                     // Without a third argument the sprite keeps its own scale.
                                     // The second argument is not used.
                                     if (call[2]) picture->setScale(call[2].number());
                                     return picture;
                                   }}}};

// This leaves "scene" untouched, so the view's instance operation answers as it did before.
const HostOperations worldMap{"WorldMapView", {{"leaveWorld", heard}}};

}  // namespace

}  // namespace kingdom
