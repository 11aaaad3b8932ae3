/*
 * Offers the pieces that a suit's recipe asks for and puts the chosen one into a slot of the
 * forge. findChoices() builds the list from a property of the equipment, look() and detail()
 * describe an entry, and use() acts on it. An empty uuid marks a piece that the player lacks, and
 * these four methods all rely on that mark. The slots belong to EquipmentController, so the choice
 * outlives this screen.
 */
#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/ForgeChooser.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

ForgeSlots& pieces() { return EquipmentController::getInstance().pieces; }

/// Worn, or already in a slot of the forge.
bool isTaken(const Equipment& piece) { return piece.isWorn || pieces().count(piece.uuid) > 0; }

/// Where the player can forge a piece. All windows make room for it.
void openForge(const std::string& equipId) {
  auto& game = host("EquipmentController");
  const Value equipment = game.call("getEquipInfoById", wholeNumber(equipId));
  if (!equipment) return;
  // Windows close only once the piece is found, so an unknown id leaves the screen as it was.
  closeAllPopups();
  if (!equipment.call("isSuitEquip").flag()) return openHostScreen("EquipmentCreateView", {{"itemId", equipId}});
  const Value suit = game.call("getSuitInfoById", equipment.call("getSuitId"));
  if (suit) openHostScreen("SuitDetailView", {{"suitGroupId", suit.call("getSuitGroupId").text()}});
}

/// Lets the player choose the piece of equipment that forging a suit uses up. One that the player lacks leads to where
/// it is made.
class SubEquipSelectView : public ForgeChooser {
 public:
  explicit SubEquipSelectView(const Value& arguments) : ForgeChooser("SubEquipSelect", arguments) {}

  std::optional<Look> look(const Choice& choice) const override {
    const auto piece = getEquipment(choice.uuid);
    const bool isMissing = choice.uuid.empty();
    // An empty uuid still gets a grey look, but one that no longer names a piece gets none.
    if (!piece && !isMissing) return std::nullopt;
    const std::string icon = iconById(choice.id);
    return Look{.color = wholeNumber(getPropById(choice.id, "color")),
                .picture = Picture(icon, CCLoadSpriteType_EQUIP),
                .isTicked = piece && isTaken(*piece),
                .isGrey = isMissing};
  }

  Detail detail(const Choice& choice) const override {
    const std::string name = itemText(choice.id, "name");
    if (choice.uuid.empty()) return {.name = name, .button = getLang("119006")};
    const auto piece = getEquipment(choice.uuid);
    if (!piece) return {};
    // A taken piece can be looked at but not used. use() asks again, since the state may have
    // changed in between.
    return {.name = name, .button = getLang("111525"), .isPossible = !isTaken(*piece)};
  }

 private:
  std::vector<Choice> findChoices(const Value& equipment) const override {
    std::vector<Choice> all;
    const std::string wanted = getPropById(equipment.call("getEquipId"), "cotyledons");
    if (wanted.empty()) return all;
    // With "101;102", two owned pieces of 101 and none of 102, the list gets {101, a}, {101, b}
    // and {102, ""}.
    for (const auto& id : splitString(wanted, ";")) {
      const auto owned = EquipmentController::ownedPieces(id);
      for (const auto& uuid : owned) all.push_back({id, uuid});
      if (owned.empty()) all.push_back({id, ""});
    }
    return all;
  }

  void use(const Choice& choice) override {
    if (choice.uuid.empty()) return openForge(choice.id);
    const auto piece = getEquipment(choice.uuid);
    if (!piece || isTaken(*piece)) return;
    // The piece has to lie in its slot before the notification goes out, so that listeners find
    // the new state.
    pieces().put(groupId, choice.uuid);
    CCSafeNotificationCenter::postNotification("msg_subequip_put_on");
    closeSelf();
  }
};

const RegisterScreen<SubEquipSelectView> screen{"game.equipment.SubEquipSelectView"};
const OpenEvent opener{"open_SubEquipSelectView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
