/*
 * Shows the prizes for holding a throne in a window built from two sources: the title's text id in
 * its arguments, and the "reward_show" text that CrossThroneManager finds for the castle fought
 * for on this server or else for the player's own. The text is split into pairs of item and count.
 * The first pair fills the main place and the next two fill the smaller ones.
 */
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/resourceBill.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// "item;count|item;count". What reads otherwise is left out.
std::vector<ItemAmount> readPrizes(const std::string& text) {
  std::vector<ItemAmount> prizes;
  for (const auto& prize : fields(text)) {
    // A pair needs exactly two parts. "a;5|b|c;2" gives 5 of a and 2 of c, so after a pair that is
    // left out the later ones move up a place.
    if (prize.size() == 2) prizes.push_back({prize[0], wholeNumber(prize[1])});
  }
  return prizes;
}

/// What holding a throne pays: a main prize and up to two more.
class CrossThroneKingRewardView : public ThroneWindow {
 public:
  /// {"dialogId": the id of its title}
  explicit CrossThroneKingRewardView(const Value& arguments) : dialogId(arguments["dialogId"].text()) {}

  void build() override {
    loadWindow(ui);
    closeBeside(ui.m_touchNode);
    ui.m_titleLabel->setString(getLang(dialogId));
    ui.m_detailLabel->setString(getLang(CrossThroneManager::isDespotServer() ? "138355" : "138378"));
    const auto prizes = readPrizes(CrossThroneManager::getDespotPropertyByKey("reward_show"));
    if (!prizes.empty()) showMainPrize(prizes[0].id);
    // The main prize is shown without its count, so the numbers of the labels are shifted:
    // m_numLabel1 belongs to the second prize and m_numLabel2 to the third.
    if (prizes.size() > 1) showPrize(prizes[1], *ui.m_iconNode2, *ui.m_iconLabel2, *ui.m_numLabel1);
    if (prizes.size() > 2) showPrize(prizes[2], *ui.m_iconNode3, *ui.m_iconLabel3, *ui.m_numLabel2);
  }

 private:
  void showMainPrize(const std::string& item) {
    ui.m_iconLabel1->setString(itemName(item));
    showIcon(*ui.m_iconNode1, {{itemPicture(item), 120}});
    // The item's "color" property is part of the file name: a property of 3 gives "color_c_3.png".
    changePicture(*ui.m_colorSprite1, "color_c_" + CCCommonUtilsForLua::getPropById(item, "color") + ".png");
  }

  static void showPrize(const ItemAmount& prize, Node& icon, Label& name, Label& count) {
    showItem(icon, prize.id, 108);
    name.setString(itemName(prize.id));
    count.setString(std::to_string(prize.count));
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerPrizeView.ccbi", {.groups = {100, 305, 310}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Node, m_iconNode1);
    OUTLET(Label, m_iconLabel1);
    OUTLET(Sprite, m_colorSprite1);
    OUTLET(Node, m_iconNode2);
    OUTLET(Label, m_iconLabel2);
    OUTLET(Label, m_numLabel1);
    OUTLET(Node, m_iconNode3);
    OUTLET(Label, m_iconLabel3);
    OUTLET(Label, m_numLabel2);
  } ui;
  const std::string dialogId;
};

const RegisterScreen<CrossThroneKingRewardView> screen{"game.crossThrone.CrossThroneKingRewardView"};

}  // namespace

}  // namespace kingdom
