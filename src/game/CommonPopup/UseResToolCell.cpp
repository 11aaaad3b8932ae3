/*
 * Fills one row of an item list and runs its two buttons, of which the owned count leaves one
 * visible. A purchase goes from askToBuy to buy and comes back to use through a callback. The
 * item's id travels along as an argument, because refresh may have put another item into tool by
 * then. Both ways share wait, which ends with an answer from the game, a refresh or the next use.
 */
#include "game/CommonPopup/UseResToolCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/resToolRules.h"
#include "game/CommonPopup/toolUse.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/PopupView.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/names.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

/// Tells the player when an item would restore stamina that is not missing.
bool isWasted(const std::string& itemId) {
  constexpr const char* staminaItem = "200381";
  if (itemId != staminaItem || !isStaminaFull()) return false;
  hint(getLang("103746"));
  return true;
}

}  // namespace

Size UseResToolCell::size() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1476, 290} : Size{610, 145}; }

void UseResToolCell::build() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_useBtn->setTitle(getLang("102137"));
  ui.m_btnMsgLabel->setString(getLang("104906"));
  const auto taps = add(make<TapTracker>(liftInside()));
  taps->addButton(ui.m_useBtn, [this] { use(tool.id); });
  taps->addButton(ui.m_buyBtn, [this] { askToBuy(); });
  // The buttons leave touches to the list, which scrolls wherever it is dragged.
  ui.m_useBtn->setTouchEnabled(false);
  ui.m_buyBtn->setTouchEnabled(false);
  for (const char* answer : {MSG_TOOL_CHANGE, MSG_REFREASH_DRAGONTOOL_DATA}) {
    add(make<Observer>(answer, [this](const Value&) { wait.end(); }));
  }
  add(make<Observer>("addWaitInterface", [this](const Value&) { waitFor(tool.id); }));
}

void UseResToolCell::refresh(const ResTool& shown) {
  // A wait begun for the former item must not stay when the row takes another one.
  wait.end();
  tool = shown;
  ui.m_picNode->removeAllChildren();
  CCCommonUtilsForLua::createGoodsIcon(wholeNumber(tool.id), ui.m_picNode, {80, 80});
  ui.m_nameLabel->setString(tool.info.name);
  ui.m_desLabel->setString(getLang(tool.info.des));
  ui.m_des2Label->setString("");
  ui.m_inBtnGoldNum->setString(CC_CMDITOA(tool.info.price));
  showCount(tool.info.count);
}

void UseResToolCell::showCount(std::int64_t owned) {
  ui.m_numLabel->setString(std::to_string(owned));
  ui.m_useBtn->setVisible(owned > 0);
  // Exactly one of the two is visible: with 3 owned it is the use button, with 0 the buy button.
  ui.m_buyNode->setVisible(owned <= 0);
}

void UseResToolCell::waitFor(const std::string& itemId) {
  auto* const list = ancestor<TableView>();
  if (itemId == tool.id && list) wait.begin(*list);
}

void UseResToolCell::use(const std::string& itemId) {
  // The callback of a purchase can come when the row has left the screen; nothing is used then.
  if (!isRunning()) return;
  wait.end();
  const auto item = getToolInfo(itemId);
  if (item && itemId == tool.id) showCount(item->count);  // the game may tell nobody else of a purchase
  if (isWasted(itemId)) return;
  if (item && item->count > 0 && tool.use) {
    // The copy keeps the function alive while it runs, as it may close the view that holds this
    // row and its tool.
    const auto useOne = tool.use;
    return useOne(itemId);
  }
  // With 5 left the player is asked how many, and with 1 it is used at once. With none, or an
  // unknown id, the views are told to read their items again.
  if (item && item->count > 1) return askHowManyToUse(itemId);
  if (item && item->count == 1) {
    waitFor(itemId);
    useTool(itemId, [itemId] { host("ToolController").call("useTool", wholeNumber(itemId), 1, true); });
  } else {
    CCSafeNotificationCenter::postNotification(MSG_REFREASH_TOOL_DATA);
  }
}

void UseResToolCell::askToBuy() {
  if (wait.isWaiting() || isAsked(tool.id)) return;
  const Offer offer{
      .icon = iconById(tool.id),
      .name = tool.info.name,
      .description = getLang(tool.info.des),
      .price = tool.info.price,
      .color = tool.info.color,
      .from = ui.m_picNode->convertToWorldSpace({-55, -55}),
      .most = mostToBuy(GlobalDataCtr::getPlayerGold(), tool.info.price),
  };
  kingdom::askToBuy(offer, whileAlive(*this, [this, id = tool.id](std::int64_t count) { buy(id, count); }));
}

void UseResToolCell::buy(const std::string& itemId, std::int64_t count) {
  if (const auto buyAndUse = tool.buy) return buyAndUse(itemId, count);
  // Checked before paying: use makes the same check, but only once the item has been bought.
  if (isWasted(itemId)) return;
  waitFor(itemId);
  buyTool({.itemId = itemId,
           .count = count,
           .screen = tool.screen,
           .hasOwnUse = static_cast<bool>(tool.use),
           .use = whileAlive(*this, [this, itemId] { use(itemId); })});
}

}  // namespace kingdom
