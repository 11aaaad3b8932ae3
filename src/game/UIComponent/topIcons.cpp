// The icons along the top edge, and what follows a purchase.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/LiBao/LibaoExchangeCommonIcon.h"
#include "game/TimeLimitBuff/TimeLimitBuffManager.h"
#include "game/UIComponent/UiCompoentLuaLayer.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/utility/gameConst.h"
#include "game/utility/soundConst.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Marks the activity panel among the icon's children, so that the tap handler can find it again.
constexpr int panelTag = 999;

std::size_t activityPages() { return host("ActivityController").call("getSortedActivityPageIds").size(); }

// Asks for the world first, so that elsewhere the host is not consulted; this matters because
// onEnterFrame repeats the question. In the world the war must be in its fighting state, the
// server of one of the three listed types, and crossThroneObTag unset.
bool isKingdomWar() {
  const ServerType server = serverType();
  constexpr int fighting = 3;
  return isInWorld() &&
         host("WorldController").call("getInstance").call("getKingActivityStateByType", 0).integer() == fighting &&
         (server == ServerType::Normal || server == ServerType::Test || server == ServerType::InnerTest) &&
         !sharedData().getProperty("crossThroneObTag").flag();
}

/// A container whose background is what the player presses.
void buildTopIcon(MainIcon& icon, Point at) {
  // The size is set before scaling: 90 at 0.6 appears as 54. The background is placed in unscaled
  // units, so 45 is its middle.
  icon.node->setContentSize({90, 90});
  icon.node->setPosition(at);
  icon.node->setScale(0.6);
  if (const auto background = createFrame("new_iconBg.png")) {
    background->setContentSize({90, 90});
    background->setPosition(45, 45);
    icon.node->addChild(background);
    // Set only if the background could be made; otherwise the icon keeps the touch area it had.
    icon.touchArea = background;
  }
  icon.show(true);
}

}  // namespace

// The time package's holder is made up front, because resetTimePackageNode may return before it
// makes one, while the exchange is locked for instance. Each step then runs on its own through
// each.
void UiCompoentLuaLayer::goldActivitBox() {
  holder("timePackage");
  each({&UiCompoentLuaLayer::resetGoldActivityBox, &UiCompoentLuaLayer::resetTimePackageNode,
        &UiCompoentLuaLayer::createSubscribeNode, &UiCompoentLuaLayer::resetActivityPanelNode});
}

// Unlike its neighbours this does not call holder: the "recharge" icon must already have its node
// by the time hasEnter is set. Every call empties and hides it, so any early return leaves no old
// content behind.
void UiCompoentLuaLayer::resetGoldActivityBox() {
  if (!hasEnter) return;
  MainIcon& icon = icons["recharge"];
  icon.node->removeAllChildren();
  icon.show(false);
  if (GlobalDataCtr::getAnalyticID() == "common" || !LiBaoController::getInstance().firstOfType(PackType::Gift)) {
    return;
  }
  // The switch chooses between the icon made here and the one the host builds; either way an
  // absent result leaves the entry hidden.
  const Ref<Node> content = isFunOpenByKey("Gold_Icon_In_Lua") ? LibaoExchangeCommonIcon::create()
                                                               : host("ActivityBox").call("create", 0).object<Node>();
  if (!content) return;
  content->setPosition(55, 57.5);
  icon.node->addChild(content);
  icon.show(true);
  icon.tapped = [] {
    playSound(Music_Sfx_click_button);
    LogController::postEventLog(LOG_SHOW_GIFT, {{"pos", 2}});
    LiBaoController::openPackPopup();
    host("AppLibHelper").call("triggerEventPromotionForAdwords1", eTriggerEventPromotion_ClickOnGift);
  };
}

// Placed anew from the layer's size on each call: a layer of 1000 by 700 puts it at 955, 575. The
// old panel is removed first, and with no activity pages the icon stays empty and hidden.
void UiCompoentLuaLayer::resetActivityPanelNode() {
  MainIcon& icon = holder("activityPanel");
  icon.node->setPosition(getContentSize().width - 45, getContentSize().height - 125);
  icon.node->removeAllChildren();
  icon.show(false);
  if (activityPages() == 0) return;
  const auto panel = host("ActivityBox_v2").call("create").object<Node>();
  if (!panel) return;
  panel->setPosition(45, 0);
  icon.node->addChild(panel, 0, panelTag);
  icon.show(true);
  // The handler holds the node weakly, so it does not keep the node alive by itself; if the node
  // is gone, the tap does nothing.
  icon.tapped = [node = WeakRef<Node>(icon.node)] {
    // The pages are counted again at the tap. Several open the page window; otherwise the tap is
    // passed on to the panel itself.
    if (activityPages() > 1) {
      openWindow("game.activity.ActivityPage.ActivityPageView");
      return;
    }
    const auto holder = node.lock();
    const auto own = holder ? holder->getChildByTag(panelTag) : nullptr;
    if (own) own->call("onTouchFunc", Arguments());
  };
}

void UiCompoentLuaLayer::resetTimeLimitBuffNode() {
  if (icons["timeLimitBuff"].node) return;
  MainIcon& icon = holder("timeLimitBuff");
  buildTopIcon(icon, {getContentSize().width - 500, getContentSize().height});
  icon.releaseAnywhere = true;
  icon.tapped = [] { openWindow("game.TimeLimitBuff.TimeLimitBuffView"); };
}

// Built once and shown at first; from then on onEnterFrame decides whether it is seen.
void UiCompoentLuaLayer::resetNewKingdomWarNode() {
  if (icons["newKingdomWar"].node) return;
  MainIcon& icon = holder("newKingdomWar");
  buildTopIcon(icon, {getContentSize().width - 300, getContentSize().height});
  host("CCLoadSprite").call("doLoadResource", "World/World_2.plist");
  picture(*icon.node, "icon_216000.png", 1, {45, 45});
  icon.tapped = [] { openPanel("game.NewKingdomWar.NewKingdomWarView"); };
}

// Overrides the show(true) that buildTopIcon gives both icons, so their visibility must be changed
// through these two conditions; a value set elsewhere lasts only until the next call.
void UiCompoentLuaLayer::onEnterFrame() {
  icons["timeLimitBuff"].show(TimeLimitBuffManager::checkEnableState());
  icons["newKingdomWar"].show(isKingdomWar());
}

// A gift pack with a showType has the packs of that type requested again. An unknown pack, one of
// another type or one without a showType falls back to "0".
void UiCompoentLuaLayer::onPayFinished(const std::string& packId) {
  const auto pack = LiBaoController::getInstance().pack(packId);
  const bool isOfScreen = pack && pack->type == PackType::Gift && !pack->showType.empty();
  LiBaoController::requestPacks(isOfScreen ? pack->showType : "0");
}

}  // namespace kingdom
