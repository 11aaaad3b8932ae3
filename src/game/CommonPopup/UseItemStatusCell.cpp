/*
 * Shows an item or a skin with buttons to use, find or buy it. refresh fills in what stays the
 * same, and showState, run there and once a second by the ticker, looks the item up again and sets
 * the count, times and buttons. Taps on an item end in useItem and buyItem, which know only its id
 * and look it up themselves, so they work even when the cell is gone.
 */
#include "game/CommonPopup/UseItemStatusCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/toolUse.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr const char* screenName = "UseItemStatusView";
constexpr double iconSide = 100;

// The list is made anew when an item is bought, so what follows must not depend on a row.

void useItem(const std::string& itemId, bool isBoughtForUse) {
  const auto item = getToolInfo(itemId);
  if (!item) return;
  if (isFoundElsewhere(*item) && item->count <= 0) {
    openItemSource(itemId);
    return;
  }
  const auto use = [itemId, isBoughtForUse] {
    useTool(itemId, [=] { host("ToolController").call("useTool", wholeNumber(itemId), 1, true, isBoughtForUse); });
  };
  if (item->type != timedEffect) return use();
  const bool isRunning = host("FunBuildController").call("getGoodsDurationByItemType", timedEffect).flag();
  YesNoDialog::show(getLang(isRunning ? "101432" : "165046"), use);
}

void buyItem(const std::string& itemId, bool isBoughtForUse) {
  buyTool({.itemId = itemId, .screen = screenName, .use = [=] { useItem(itemId, isBoughtForUse); }});
}

// There is no deal when the item is unknown, when the player has one already, or while isAsked
// holds for it. The price is read at each call, so it is the one of that moment.
std::optional<Deal> dealFor(const std::string& itemId) {
  const auto item = getToolInfo(itemId);
  if (!item || item->count > 0 || isAsked(itemId)) return std::nullopt;
  return Deal{.question = getLang("104919"), .gold = item->price, .button = getLang("104906")};
}

void takeOffSkin() { host("UIComponent").call("onPopupReturnClick", Value(), 1); }

}  // namespace

UseItemStatusCell::UseItemStatusCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnMsgLabel->setString(getLang("104906"));
  ui.m_btnGray->setTitle(getLang("102137"));
  ui.m_useBtn.on([this] { use(); });
  ui.on("onClickBuyBtn", [this] { buy(); });
  add(make<Ticker>(1, [this] { showState(); }));
}

void UseItemStatusCell::refresh(const StatusItem& shown) {
  item = shown;
  ui.m_picNode->removeAllChildren();
  ui.m_des2Label->setString("");
  item.isSkin() ? showSkin() : showItem();
  showState();
}

void UseItemStatusCell::showSkin() {
  showIcon(*ui.m_picNode, {{"uncityskin_icon.png", iconSide}});
  ui.m_nameLabel->setString(getLang("101458"));
  ui.m_desLabel->setString(getLang("101460"));
}

void UseItemStatusCell::showItem() {
  CCCommonUtilsForLua::createGoodsIcon(wholeNumber(item.id), ui.m_picNode, {iconSide, iconSide});
  ui.m_nameLabel->setString(item.info.name);
  ui.m_desLabel->setString(getLang(item.info.des));
  ui.m_inBtnGoldNum->setString(CC_CMDITOA(item.info.price));
}

void UseItemStatusCell::showState() {
  if (const auto now = getToolInfo(item.id)) item.info = *now;
  const TimeLeft untilExpiry = item.info.count > 0 ? item.info.limitTime - getTimeStamp() : 0;
  // With readyTime 1000 and the time stamp 940 the pause is 60, and until it has run out the
  // buttons stay disabled.
  const TimeLeft pause = item.info.readyTime - getTimeStamp();
  ui.m_numLabel->setString(item.isSkin() ? "" : std::to_string(item.info.count));
  ui.m_leftTimeLabel->setString(untilExpiry ? getLang("108802", untilExpiry.text()) : "");
  showPause(pause);
  showButtons(!pause && !isAsked(item.id));
}

// Buy shows only the buying node. None leaves the use button in sight but disabled, beside the
// grey one, which can then be tapped. If isReady is false, all three are disabled but none is
// hidden for it.
void UseItemStatusCell::showButtons(bool isReady) {
  const auto action = actionOf(item);
  const bool isSold = action == StatusItemAction::Buy;
  const bool isOutOfReach = action == StatusItemAction::None;
  ui.m_useBtn->setTitle(getLang(item.isSkin() ? "108532" : action == StatusItemAction::Find ? "105086" : "102137"));
  ui.m_useBtn->setVisible(!isSold);
  ui.m_useBtn->setEnabled(isReady && !isSold && !isOutOfReach);
  ui.m_buyNode->setVisible(isSold);
  ui.m_buyBtn->setEnabled(isReady && isSold);
  ui.m_btnGray->setVisible(isOutOfReach);
  ui.m_btnGray->setEnabled(isReady && isOutOfReach);
}

void UseItemStatusCell::showPause(const TimeLeft& pause) {
  // A running pause is drawn anew every second, so the former shade has to go, or they would pile
  // up and darken the icon.
  if (const auto former = ui.m_picNode->find("cdbg")) former->removeFromParent();
  if (!pause) return;
  const auto time = make<Label>(pause.text());
  time->setColor({254, 251, 0});
  time->setAnchorPoint({0.5, 0.5});
  const Size size{time->getContentSize().width + 10, time->getContentSize().height};
  const auto shade = ui.m_picNode->add(make<ColorLayer>(Color{0, 0, 0}, 150, size));
  shade->setName("cdbg");
  shade->setAnchorPoint({0.5, 0.5});
  shade->add(time)->setPosition(size.width / 2, size.height / 2);
}

void UseItemStatusCell::use() {
  if (item.isSkin()) {
    YesNoDialog::show(getLang("101459"), takeOffSkin);
  } else {
    useItem(item.id, false);
  }
}

void UseItemStatusCell::buy() {
  if (actionOf(item) == StatusItemAction::None) return hint(getLang("160475"));
  const auto look = [id = item.id] { return dealFor(id); };
  // Looks at the deal again when it is called, so that an item got in the meantime isn't bought
  // once more.
  const auto buyToUse = [id = item.id] {
    if (dealFor(id)) buyItem(id, true);
  };
  // Only a state item is put to the host; if the host answers true, no price is asked here.
  if (isStateItem(item.info) && host("ToolController").call("checkUseStateTool", wholeNumber(item.id), buyToUse).flag())
    return;
  askToPay(*this, look, [id = item.id](const Deal&) { buyItem(id, false); });
}

}  // namespace kingdom
