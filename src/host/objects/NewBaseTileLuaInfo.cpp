/*
 * Builds and runs the popup that opens on a tile of the world map. The popup's own tag holds the
 * tile's index, and the tags of its children hold the buttons' slots, so no other state is kept
 * here. A script sets the index before initTile, which looks it up, and the number of buttons
 * before it names them or gives them callbacks.
 */
#include "engine/Control.h"
#include "host/objects/answers.h"
#include "host/objects/worldMap.h"

namespace kingdom {

namespace {

// Turns the object of a call into its node. Another kind of object, or none, ends in an error that
// names the operation.
Node& popupOf(const HostCall& call) {
  auto* popup = dynamic_cast<Node*>(call.self);
  if (!popup) throw Error("\"" + std::string(call.operation) + "\" needs a popup");
  return *popup;
}

// Finds a button by its slot, the tag that setButtonCount gave it. A missing child and a child
// that is no button both end in the error, so the count has to be set first.
ControlButton& buttonOf(const HostCall& call) {
  const auto button = std::dynamic_pointer_cast<ControlButton>(popupOf(call).getChildByTag(call[0].integer()));
  if (!button) throw Error("a tile has no button " + call[0].text());
  return *button;
}

/// The popup of a tile keeps the tile's index as its tag. Its buttons stand side by side in the places that the game
/// has for so many.
const HostOperations tilePopup{"NewBaseTileLuaInfo",
                               {
                                   {"addToParent",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      showTilePopup(refTo(popupOf(call)));
                                      return {};
                                    }},
                                   {"closeThis",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      popupOf(call).removeFromParent();
                                      return {};
                                    }},
                                   {"initTile",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // Tells whether the sample data has a city on the tile.
                                      // Cities are keyed by the index as text, so the tag 42 is
                                      // looked up as "42".
                                      return host.data["cities"].has(std::to_string(popupOf(call).getTag()));
                                    }},
                                   {"setButtonCallback",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      // The handler keeps its own hold of the callback, since the
                                      // call is over when the button is pressed. The callback gets
                                      // no arguments.
                                      buttonOf(call).addHandler(
                                          ControlEvent::TouchUpInside,
                                          [pressed = call[1]](Node&, ControlEvent) { pressed(); });
                                      return {};
                                    }},
                                   {"setButtonCount",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      Node& popup = popupOf(call);
                                      // Clears all five slots whatever the last count was, so no
                                      // old button stays beside the new ones or shares a tag with
                                      // them.
                                      for (int slot = 1; slot <= 5; ++slot) popup.removeChildByTag(slot);
                                      const int count = static_cast<int>(call[0].integer());
                                      // One button takes slot 1, two take 2 and 3, three take 1 to
                                      // 3, four take 2 to 5 and five take 1 to 5. A script must
                                      // use these slots, so the first of two buttons is number 2.
                                      const int first = count % 2 == 0 ? 2 : 1;
                                      for (int slot = first; slot < first + count; ++slot) {
                                        // The slot is passed as the tag by which buttonOf finds
                                        // the button later.
                                        const auto button = popup.add(make<ControlButton>(), 0, slot);
                                        button->setContentSize({100, 40});
                                        // The step of 110 leaves a gap of 10 between buttons 100
                                        // wide: slot 2 stands at 220 and slot 3 at 330.
                                        button->setPosition(slot * 110, 200);
                                      }
                                      return {};
                                    }},
                                   {"setButtonName",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      buttonOf(call).setTitle(call[1].text());
                                      return {};
                                    }},
                                   {"setButtonState", heard},
                                   {"setCityIndex",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      // Replaces the popup's own tag, which is apart from the tags
                                      // of its buttons; index 3 does not clash with slot 3.
                                      popupOf(call).setTag(static_cast<int>(call[0].integer()));
                                      return {};
                                    }},
                               }};

}  // namespace

}  // namespace kingdom
