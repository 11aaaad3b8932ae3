/*
 * Puts the picture of an item into a node that a script names and fills the labels beside it. Both
 * operations find the item by its id in "rows" and share the same helpers. One measures the node
 * for the room, the other is told width and height and also writes a count and a description.
 */
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

// A value that is no label is passed over, so a script can leave out labels.
void write(const Value& label, const std::string& text) {
  if (const auto shown = label.object<Label>()) shown->setString(text);
}

/// Puts the picture of an item into the middle of a place, no larger than that.
void showItem(const Value& item, const Value& parent, Size place) {
  const auto node = parent.object<Node>();
  const auto picture = Sprite::create(item["icon"].text());
  if (!node || !picture) return;
  const double longest = std::max(picture->getContentSize().width, picture->getContentSize().height);
  const double room = std::min(place.width, place.height);
  // The longer side of the picture is fitted to the shorter side of the place: 200 by 100 in a
  // place of 80 by 120 gets the scale 0.4. Smaller pictures grow the same way. If either length is
  // 0, the picture keeps its own size.
  if (longest > 0 && room > 0) picture->setScale(room / longest);
  picture->setPosition(place.width / 2, place.height / 2);
  node->addChild(picture);
}

// An item without a name shows its id.
std::string nameOf(const Value& item, const Value& id) { return item.has("name") ? item["name"].text() : id.text(); }

const HostOperations named{"LuaController", {{"addItemIcon", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                const Value& item = host.data["rows"][call[1].text()];
                                                const auto node = call[0].object<Node>();
                                                // The empty size only stands in when there is no
                                                // node, and then showItem draws nothing.
                                                showItem(item, call[0], node ? node->getContentSize() : Size{});
                                                write(call[2], nameOf(item, call[1]));
                                                return {};
                                              }}}};

const HostOperations counted{"CCCommonUtilsForLua",
                             {{"createGoodsIcon", [](ReferenceHost& host, const HostCall& call) -> Value {
                                 const Value& item = host.data["rows"][call[0].text()];
                                 showItem(item, call[1], {call[2][0].number(), call[2][1].number()});
                                 // The count comes from "items", while the picture and the texts
                                 // come from "rows".
                                 write(call[3], host.data["items"][call[0].text()]["count"].text());
                                 write(call[4], nameOf(item, call[0]));
                                 write(call[5], item["description"].text());
                                 return {};
                               }}}};

}  // namespace

}  // namespace kingdom
