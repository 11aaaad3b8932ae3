/*
 * Asks the player to confirm placing a protector, showing its buffs, its gold price and its needs
 * beside what the player owns. build() looks the protector up once and keeps a copy, whose needs
 * are handed to the list; the cells then count what is owned whenever they are refreshed. place()
 * checks needs and gold again at the moment of the press, and only then sends the command and
 * closes the popup.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/command/WorldMonsterCreateCommand.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/protector/ProtectorController.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using Need = Protector::Need;

std::int64_t owned(const Need& need) {
  // A resource need keeps its type as text in id, so it is turned into a number; an item's id is
  // used as it is.
  return need.isItem ? itemCount(need.id) : ownedResource(static_cast<int>(wholeNumber(need.id)));
}

// Owning exactly the count is enough. The cells and place() share this test, so the marks in the
// list and the check on the button follow one rule.
bool isMet(const Need& need) { return owned(need) >= need.count; }

/// What is needed beside what the player has, with a way to get more.
class ProtectorPlaceNoticeCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_moreBtn->setTitle(getLang("138113"));
    // The handler reads the member need when pressed, so refresh() can give the cell another need
    // without hooking up the button again.
    ui.m_moreBtn.on([this] { getMore(); });
  }

  void refresh(const Need& shown) {
    need = shown;
    const std::string amounts = CC_CMDITOA(owned(need)) + "/" + CC_CMDITOA(need.count);
    // An item shows its name before the amounts, a resource only the amounts, such as "300/500".
    ui.m_label->setString(need.isItem ? itemName(need.id) + " " + amounts : amounts);
    showIcon(*ui.m_iconNode, {{need.isItem ? itemPicture(need.id) : resourcePicture(need.id), 50}});
    ui.m_metSpr->setVisible(isMet(need));
    ui.m_missingSpr->setVisible(!isMet(need));
    ui.m_moreBtn->setVisible(!isMet(need));
  }

 private:
  static Picture resourcePicture(const std::string& type) {
    return {resourceIcon(wholeNumber(type)), CCLoadSpriteType_GOODS};
  }

  void getMore() {
    // Copied because closing the popup below can destroy this cell, and the member need with it.
    const Need wanted = need;
    if (wanted.isItem) {
      openItemSource(wanted.id);
    } else {
      // Closes before the next screen opens; the other way round, the new screen could be the top
      // popup that gets closed. For an item this popup is not closed here.
      closeTopPopup();
      openResourceSource(static_cast<int>(wholeNumber(wanted.id)));
    }
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityProtectorCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_label);
    OUTLET(Node, m_metSpr);
    OUTLET(Node, m_missingSpr);
    OUTLET(ControlButton, m_moreBtn, "onClickBtn");
  } ui;
  Need need;
};

/// Before a protector is placed: what it does, what it needs and costs.
class ProtectorPlaceNoticeView : public PopupView {
 public:
  /// {"defensorId", "index": the tile, "itemId": what the player uses}
  explicit ProtectorPlaceNoticeView(const Value& arguments)
      : protectorId(arguments["defensorId"].text()),
        tile(arguments["index"].integer()),
        itemId(arguments["itemId"].text()) {}

  void build() override {
    const auto found = findProtector(protectorId);
    if (!found || !getToolInfo(itemId)) return giveUp();
    load(ui);
    // Kept as a member because the refresher and the button use it after build() has returned.
    protector = *found;
    coverScreen(ui.m_mainNode);
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_btn.on([this] { place(); });
    showBuffs();
    showCost();
    if (protector.monster && !protector.monster->bust.empty())
      showIcon(*ui.m_picNode, {{protector.monster->bust, 230}});
    list = ui.m_listNode->add(make<Needs>(ui.m_listNode->getContentSize(), Size{560, 65}));
    // Showing the same needs again makes the cells count anew, and Keep leaves the list where the
    // player has scrolled it.
    refreshOn({}, [this] { list->show(protector.needs, Needs::Offset::Keep); });
  }

 private:
  using Needs = ListView<ProtectorPlaceNoticeCell, Need>;

  void showBuffs() {
    ui.m_titleLabel->setString(protector.name);
    ui.m_buffTitle->setString(getLang("152236"));
    ui.m_needTitle->setString(getLang("152240"));
    const Ref<Label> names[] = {ui.m_buffName1, ui.m_buffName2, ui.m_buffName3, ui.m_buffName4};
    const Ref<Label> values[] = {ui.m_buffValue1, ui.m_buffValue2, ui.m_buffValue3, ui.m_buffValue4};
    for (std::size_t i = 0; i < std::size(names); ++i) {
      // An empty buff blanks the labels that have nothing to show; buffs after the fourth are left
      // out.
      const auto buff = i < protector.buffs.size() ? protector.buffs[i] : Protector::Buff{};
      names[i]->setString(buff.text);
      values[i]->setString(buff.value);
    }
  }

  void showCost() {
    const bool isFree = protector.gold == 0;
    ui.m_priceNode->setVisible(!isFree);
    // Without a price the price node is hidden and the button carries the text as its title. With
    // a price the title stays empty, since m_btnLabel, which belongs to the price node, shows the
    // same text.
    ui.m_btn->setTitle(isFree ? getLang("150347") : "");
    ui.m_btnLabel->setString(getLang("150347"));
    ui.m_priceLabel->setString(CC_CMDITOA(protector.gold));
  }

  void place() {
    // Finds the first unmet need. Items come first in the list, so a missing item is reported
    // before a missing resource, and the popup stays open.
    const auto missing = std::ranges::find_if_not(protector.needs, isMet);
    if (missing != protector.needs.end()) return flyText(getLang(missing->isItem ? "102198" : "E100002"));
    // A price equal to the player's gold passes.
    if (protector.gold > GlobalDataCtr::getPlayerGold()) return flyText(getLang("E100001"));
    // The command gets the tile and the item; the protector's id serves only this popup's display
    // and checks.
    make<WorldMonsterCreateCommand>(tile, itemId)->send();
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityProtectorView.ccbi", {.groups = {513}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_buffTitle);
    OUTLET(Label, m_buffName1);
    OUTLET(Label, m_buffName2);
    OUTLET(Label, m_buffName3);
    OUTLET(Label, m_buffName4);
    OUTLET(Label, m_buffValue1);
    OUTLET(Label, m_buffValue2);
    OUTLET(Label, m_buffValue3);
    OUTLET(Label, m_buffValue4);
    OUTLET(Label, m_needTitle);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_priceNode);
    OUTLET(Label, m_priceLabel, m_priceNode);
    OUTLET(Label, m_btnLabel, m_priceNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  const std::string protectorId;
  const std::int64_t tile;
  const std::string itemId;
  Protector protector;
  Ref<Needs> list;
};

const RegisterScreen<ProtectorPlaceNoticeView> screen{"game.protector.ProtectorPlaceNoticeView"};
// Reads screen.path, so it has to be defined after screen: objects in one source file are
// initialised in the order of their definitions.
const OpenEvent opener{"on_open_ProtectorPlaceNoticeView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
