/*
 * Lets a suit stone be chosen for a forge group, building on ForgeChooser, which is told through
 * overrides what to offer, how to show it and what its button does. The slots belong to the shared
 * EquipmentController, so stones held by other groups lower the number left here as well. Putting
 * a stone in or taking it back changes the slots, posts a message and closes the screen.
 */
#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/controller/ToolController.h"
#include "game/equipment/ForgeChooser.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

ForgeSlots& stones() { return EquipmentController::getInstance().stones; }

/// How many of a stone no forge group holds.
std::int64_t countLeft(const std::string& stoneId) { return itemCount(stoneId) - stones().count(stoneId); }

/// Lets the player put a suit stone into a forge group's slot or take it back. Screens hear of either.
class StoneSelectView : public ForgeChooser {
 public:
  explicit StoneSelectView(const Value& arguments) : ForgeChooser("StoneSelect", arguments) {}

  std::optional<Look> look(const Choice& stone) const override {
    const auto item = getToolInfo(stone.id);
    if (!item) return std::nullopt;
    // The count shown never falls below 0, even when the slots hold more of the stone than the
    // player still has.
    return Look{.color = item->color,
                .picture = itemPicture(stone.id),
                .count = CC_CMDITOA(std::max<std::int64_t>(countLeft(stone.id), 0))};
  }

  Detail detail(const Choice& stone) const override {
    Detail shown{.name = itemText(stone.id, "name"),
                 .chance = getLang("190215", CCCommonUtilsForLua::getPropById(stone.id, "para4"))};
    // The button's text follows the same three cases, in the same order, as use; the two must be
    // changed together. A stone unknown to the game gets no text.
    if (getToolInfo(stone.id))
      shown.button = getLang(isInSlot(stone) ? "190241" : countLeft(stone.id) > 0 ? "111525" : "164950");
    return shown;
  }

 private:
  bool isInSlot(const Choice& stone) const { return stones().at(groupId) == stone.id; }

  // Offers the stones that fit the level of the equipment passed in, whether or not the player has
  // any left.
  std::vector<Choice> findChoices(const Value& equipment) const override {
    std::vector<Choice> fitting;
    const double level = equipment.call("getLevel").number();
    for (const auto& id : ToolController::getInstance().getFitStoneDataByEquipLevel(level)) fitting.push_back({id, ""});
    return fitting;
  }

  void touched(const Choice& stone) override {
    CCSafeNotificationCenter::postNotification("msg_StoneSelectCellCell_touched", wholeNumber(stone.id));
  }

  // The slot is checked first: a single owned stone lying in it leaves a count of 0, yet must
  // still be removable. With none left and none in the slot, the sources of the item are opened
  // and this screen does not close itself.
  void use(const Choice& stone) override {
    if (isInSlot(stone)) {
      // The slots change before the message goes out, so whoever hears it finds the new state.
      stones().empty(groupId);
      finish("msg_suit_stone_take_off");
    } else if (countLeft(stone.id) > 0) {
      stones().put(groupId, stone.id);
      finish("msg_suit_stone_put_on");
    } else {
      openItemSource(stone.id);
    }
  }

  void finish(const char* news) {
    CCSafeNotificationCenter::postNotification(news);
    closeSelf();
  }
};

const RegisterScreen<StoneSelectView> screen{"game.equipment.StoneSelectView"};
const OpenEvent opener{"on_open_StoneSelectView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
