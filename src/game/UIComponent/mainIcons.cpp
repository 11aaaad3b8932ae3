// The icons of the column and the row: how each looks, when it shows, and what a tap on it opens.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/Arena/ArenaController.h"
#include "game/MergeServer/MergeServerManager.h"
#include "game/UIComponent/UiCompoentLuaLayer.h"
#include "game/blog/BlogManager.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/ChapterController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/dailyActivity/DailyActivityManager.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/openExpedition.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/kingdomOffice.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Serves both to find the event whose picture the neutral icon wears and as the id handed to the
// window that it opens.
constexpr const char* neutralId = "57131";

Value hostObject(std::string_view name) { return host(name).call("getInstance"); }

bool isExchangeLocked() {
  return hostObject("FunBuildController").call("checkSpeBuildLock", SPE_BUILD_EXCHANGE_UI).flag();
}

// Both the function switch and the game's own model check must agree.
bool isBlogOpen() { return isFunOpenByKey("blog") && sharedData().call("checkModelAllow", "blog").flag(); }

Value activity(const char* id) { return host("ActivityController").call("getActObj", id); }

/// The picture that the game has for an event, if any.
Ref<SpriteFrame> iconFrame(const Value& event) { return event ? ActivityEventObj::getIconFrame(event) : nullptr; }

// The group is loaded before the sprite is made, so that the picture can be found by its name.
Ref<Sprite> commonPicture(int group, const char* name) {
  CCLoadSprite::doResourceByCommonIndex(group, true);
  return CCLoadSprite::createSprite(name);
}

// Accepts nothing, because a picture that failed to load is passed straight in here.
void fit(const Ref<Node>& picture, double limit) {
  if (picture) CCCommonUtilsForLua::setSpriteMaxSize(picture, limit, true);
}

FortressController& expedition() { return FortressController::getInstance(); }

bool isNeutralFight() {
  const auto state =
      static_cast<NeutralLandState>(hostObject("ActivityController").getProperty("m_neutralState").integer());
  return state == NeutralLandState::PreFight || state == NeutralLandState::Fight || state == NeutralLandState::Carry;
}

}  // namespace

// Can be called again and again: it does nothing until the layer has entered and the exchange is
// unlocked, and nothing more once the entrance is built. An attempt that finds the switch off or
// gets no entrance leaves timePackageBuilt unset, so a later call tries again.
void UiCompoentLuaLayer::resetTimePackageNode() {
  if (timePackageBuilt || !hasEnter || isExchangeLocked()) return;
  MainIcon& icon = holder("timePackage");
  icon.node->removeAllChildren();
  // The dot was a child of the node just emptied. Without this, updateDailyActivity would go on
  // changing a dot that is no longer on the icon.
  reminderDot = nullptr;
  if (!isFunOpenByKey("time_package")) return;
  const auto entrance = host("ActivityBox").call("create", 100).object<Node>();
  if (!entrance) return icon.show(false);
  place(*icon.node, entrance, 0.8);
  // Set only once the entrance is in place, since it blocks every later attempt.
  timePackageBuilt = true;
  if (isFunOpenByKey("event_conform_open")) {
    reminderDot = picture(*icon.node, "unlock_tipPt.png", 1, {75, 80});
    if (reminderDot) reminderDot->setVisible(false);
  }
  icon.show(!isWorld());
  icon.tapped = [] {
    // The switch is read again at the tap, so the view that opens follows its present state and
    // not the one at building time.
    if (isFunOpenByKey("event_conform_open")) {
      LogController::postEventLog("EventConformHandle");
      openPanel("game.dailyActivity.DailyActivityView");
    } else {
      LogController::postEventLog("logTimeRewardEntrance");
      openWindow("game.LiBao.TimeRewardView");
    }
  };
}

// The dot exists only if the switch was on when the time package was built; otherwise there is
// nothing to update.
void UiCompoentLuaLayer::updateDailyActivity() {
  if (!reminderDot || !isFunOpenByKey("event_conform_open")) return;
  reminderDot->setVisible(DailyActivityManager::getInstance().showTip());
}

// Shows the icon without looking at the remaining tries; updateLuckyDayState hides it when none
// are left.
void UiCompoentLuaLayer::resetLuckyDayNode() {
  MainIcon& icon = holder("luckyDay");
  place(*icon.node, host("ActivityBox").call("create", 200).object<Node>(), 0.9);
  icon.show(true);
  icon.tapped = [] { hostObject("CActivityPopupUIManager").call("luckDayTipCallBack"); };
}

void UiCompoentLuaLayer::updateLuckyDayState() {
  icons["luckyDay"].show(hostObject("CLuckdayController").call("getRemainTimes").integer() > 0);
}

// The pack is tested before its id is read, so having no subscription pack simply means that
// nothing can be bought.
bool UiCompoentLuaLayer::checkSubscribeCanBuy() const {
  const auto pack = LiBaoController::getInstance().firstOfType(PackType::Subscription);
  return isFunOpenByKey("subscribe_window") && pack && GlobalDataCtr::canBuyMonthCard(pack->id);
}

bool UiCompoentLuaLayer::isSubscribeOnSale() const {
  return isFunOpenByKey("subscribe") && !isExchangeLocked() && checkSubscribeCanBuy();
}

// Empties the icon and fills it only while the subscription is on sale. A node without children is
// thus the sign, read by refreshSubscribeNode, that the content has yet to be built.
void UiCompoentLuaLayer::createSubscribeNode() {
  MainIcon& icon = holder("subscribe");
  icon.node->removeAllChildren();
  icon.show(false);
  if (!isSubscribeOnSale()) return;
  // Away from home the content is still built, only hidden, so that a later refresh need only show
  // it.
  icon.show(isHome());
  const auto content = place(*icon.node, make<Node>(), 0.9);
  picture(*content, "subscribeIcon.png", 1, {0, 0});
  particles(*content, {"England_0", "England_1", "England_2"}, {0, 0});
  icon.tapped = [] { openWindow("game.LiBao.LuaSubscribeView"); };
}

void UiCompoentLuaLayer::refreshSubscribeNode() {
  const MainIcon& icon = icons["subscribe"];
  // It may have come on sale since the packs last changed.
  if (isHome() && icon.node && icon.node->getChildren().empty()) return createSubscribeNode();
  icon.show(isHome() && isSubscribeOnSale());
}

// The tap is forgotten on each call, even when the icon already exists, so a tapped icon may show
// again at the next refreshViewBlog. The icon itself is built once.
void UiCompoentLuaLayer::resetBlogNode() {
  blogTapped = false;
  if (icons["blog"].node || !isFunOpenByKey("kingdom_news_ui")) return;
  MainIcon& icon = holder("blog");
  if (const auto news = picture(*icon.node, "blog.png", 0.75)) {
    picture(*news, "new_func_Icon.png", 1, {0, news->getContentSize().height});
  }
  icon.tapped = [this] {
    openPanel("game.blog.BlogView");
    LogController::postEventLog("logBlogCount_From_UiComponent");
    // Keeps refreshViewBlog from bringing the icon back after the tap, whatever the stored time
    // says.
    blogTapped = true;
    icons["blog"].show(false);
  };
  if (isBlogOpen()) BlogManager::getBlogInfo();
}

// News counts as new only if it is strictly later than the stored time: with 100 stored, 100 stays
// hidden and 101 shows, provided the player is at home, has not tapped the icon and the blog is
// open.
void UiCompoentLuaLayer::refreshViewBlog() {
  const auto newest = static_cast<double>(BlogManager::createTime());
  const bool isNew = toNumber(engine().defaults.getStringForKey("blogPreTime")) < newest;
  icons["blog"].show(!blogTapped && isHome() && isNew && isBlogOpen());
}

// The icon is built once, so its endless animation is started once; further calls only settle
// whether it shows.
void UiCompoentLuaLayer::createKingCompensate() {
  if (icons["kingCompensate"].node) return resetKingCompensate();
  MainIcon& icon = holder("kingCompensate");
  // The wobble turns this inner node about its middle, which leaves the icon's own node unrotated.
  const auto inner = icon.node->add(make<Node>());
  inner->setContentSize(MainIcon::size);
  inner->setAnchorPoint({0.5, 0.5});
  inner->setPosition(45, 37.5);
  picture(*inner, "Btn_shoucang.png", 0.8);
  picture(*inner, "princessIcon.png", 0.6, {45, 52});
  // The turns add up to zero: the angle goes 15, -15, 7, -7, 0, so each round ends upright. Five
  // turns of 0.1 and a pause of 2 make a round of about 2.5 seconds, and the opening rotateTo
  // clears any rounding drift. A changed step needs another to balance it.
  ActionList wobble{rotateTo(0.01, 0)};
  for (const double degrees : {15, -30, 22, -14, 7}) wobble.push_back(rotateBy(0.1, degrees));
  wobble.push_back(delay(2));
  inner->runAction(repeatForever(sequence(std::move(wobble))));
  icon.tapped = [] {
    LogController::postEventLog("kingReward");
    PopupViewController::addPopupView(host("KingRewardPopUpView").call("create").object<Node>());
  };
  resetKingCompensate();
}

void UiCompoentLuaLayer::resetKingCompensate() {
  icons["kingCompensate"].show(isHome() && sharedData().getProperty("KingCompensateCount").integer() > 0);
}

// The look is built on the first call only, while the scene, the king's office and the state of
// the merge are asked anew on every call.
void UiCompoentLuaLayer::createMergeServer() {
  if (!icons["mergeServer"].node) {
    MainIcon& icon = holder("mergeServer");
    if (const auto look = picture(*icon.node, "mergeServerIcon.png", 1)) {
      const Size size = look->getContentSize();
      particles(*look, {"CombineServer_0", "CombineServer_1"}, {size.width / 2, size.height / 2});
    }
    caption(*icon.node, "167051", 20, 1.5);
    icon.tapped = [] { openPanel("game.MergeServer.MergeServerView"); };
  }
  icons["mergeServer"].show(!isWorld() && KingdomOffice::isKing() && MergeServerManager::getInstance().isOpen());
}

// Built once, and only when the switch is on. The visibility set here rests on what is known now;
// the arena's data are requested last, when the icon is complete.
void UiCompoentLuaLayer::resetArenaNode() {
  if (icons["arena"].node || !isFunOpenByKey("fight_arena")) return;
  MainIcon& icon = holder("arena");
  refreshArenaNode();
  // The background comes first, so that the emblem is added after it; both are limited to the same
  // 90.
  for (const char* name : {"bnt_01.png", "icon_military.png"}) fit(picture(*icon.node, name, 1), 90);
  icon.tapped = [] { ArenaController::openArenaView(); };
  ArenaController::getInstance().startArenaInfo();
}

void UiCompoentLuaLayer::refreshArenaNode() {
  icons["arena"].show(isHome() && isFunOpenByKey("fight_arena") && ArenaController::isArenaServer());
}

// Leaves the scene out; update_17_WK_Node rules out the world before it asks this.
bool UiCompoentLuaLayer::check_17_WK_State() const { return isFunOpenByKey("17_wk_ui") && expedition().hasBegun(); }

// The neutral icon and the expedition icon exclude each other. Both are hidden first, so every
// early return leaves a settled state: none in the world, the neutral one during a neutral fight,
// and otherwise the expedition if it has begun.
void UiCompoentLuaLayer::update_17_WK_Node() {
  resetNeutralNode();
  icons["neutral"].show(false);
  icons["17_wk"].show(false);
  if (isWorld()) return;
  if (isNeutralFight()) return icons["neutral"].show(true);
  if (!check_17_WK_State()) return;
  // Builds only what is not there yet; later calls just renew the countdown. A fresh look needs a
  // direct call of reset_17_WK_Node.
  if (!icons["17_wk"].node) reset_17_WK_Node();
  icons["17_wk"].show(true);
  const auto bar = icons["17_wk"].node->find("countdown");
  if (!bar) return;
  const Value event = activity(FortressController::activityId);
  bar->setVisible(static_cast<bool>(event));
  // Gives null both when the child is absent and when it is not a label; the next line covers
  // either case.
  const auto text = std::dynamic_pointer_cast<Label>(bar->find("countdownText"));
  if (!event || !text) return;
  // Held at zero once the end has passed: an end of 1000 at time 990 gives 10, and at time 1005
  // gives 0 instead of -5.
  const std::int64_t left = event.getProperty("endTime").integer() - getWorldTime();
  text->setString(format_time(static_cast<double>(std::max<std::int64_t>(left, 0))));
}

// Rebuilds the icon from nothing and shows it without regard to the scene or a neutral fight;
// those are weighed in update_17_WK_Node.
void UiCompoentLuaLayer::reset_17_WK_Node() {
  MainIcon& icon = holder("17_wk");
  icon.node->removeAllChildren();
  icon.show(true);
  picture(*icon.node, "icon_BG.png", 0.63);
  const Value event = activity(FortressController::activityId);
  // The event's own frame is only a test here: if there is one, the named activity picture is
  // used, otherwise the emblem from the common group.
  place(*icon.node,
        iconFrame(event) ? CCLoadSprite::createSprite("activity_57155_list_cell_head_new.png")
                         : commonPicture(515, "Dragon_icon.png"),
        0.6);
  if (event) event.call("requestActivityDetail");

  if (const auto bar = createFrame("technology_11.png")) {
    // This name and the one of the text below are how update_17_WK_Node finds the countdown; they
    // must match there.
    bar->setName("countdown");
    bar->setContentSize({136, 24});
    bar->setPosition(45, 0);
    // Stays hidden until update_17_WK_Node finds the event and can fill in the time.
    bar->setVisible(false);
    const auto text = bar->add(make<Label>("", 18));
    text->setName("countdownText");
    // The middle of the bar: half of 136 by 24.
    text->setPosition(68, 12);
    icon.node->addChild(bar);
  }
  // Decided only while building, so a reward that arrives or is collected later changes the glow
  // at the next rebuild.
  if (expedition().hasBegun() && expedition().isHasRewardNotGet()) {
    particles(*icon.node, {"QueueGlow_1", "QueueGlow_2"}, MainIcon::centre);
  }
  icon.tapped = [] {
    LogController::postEventLog("enterFortressSellView", {{"pos", 1}});
    // The reward is looked up at the tap, so the choice is current even when the glow is not: an
    // uncollected reward leads to the expedition view, none leads to the shop.
    openExpedition(expedition().isHasRewardNotGet() ? expeditionView : expeditionShop);
  };
}

// The picture is chosen on the first call and then kept, even if the event gets a frame of its own
// later.
void UiCompoentLuaLayer::resetNeutralNode() {
  if (icons["neutral"].node) return;
  MainIcon& icon = holder("neutral");
  picture(*icon.node, "icon_BG.png", 0.63);
  Ref<Sprite> look;
  if (const auto frame = iconFrame(activity(neutralId))) {
    look = make<Sprite>();
    look->setFrame(frame);
  } else {
    look = commonPicture(500, "Ativity_iconLogo_1.png");
  }
  place(*icon.node, look, 0.6);
  icon.tapped = [] { openWindow("game.CommonPopup.ActivityViewPlus", {{"id", neutralId}}); };
}

// Needs the base node from the event's dictionary, since the icon hangs on that node and not on
// the layer. Without it no icon is made.
void UiCompoentLuaLayer::createChapterNode() {
  if (!m_chapterBaseNode || icons["chapter"].node) return;
  callItSelfCallFunc(host("LuaController"), "doResourceByCommonIndex", 504, true);
  MainIcon& icon = holder("chapter", m_chapterBaseNode.get());
  picture(*icon.node, "alliance_currentnum.png", 0.8);
  caption(*icon.node, "10011040", 20, 1.5);
  icon.tapped = [] {
    hostObject("UIComponent").call("guideFunc");
    ChapterController::getInstance().openChapterView();
  };
}

// An empty value leaves the decision to the scene and the chapter controller. A given false hides
// the icon even at home with the chapter open. The positions are worked out afterwards, when the
// visibility is settled.
void UiCompoentLuaLayer::refreshChapgerNode(const Value& force) {
  icons["chapter"].show(force ? force.flag() : isHome() && ChapterController::getInstance().isChapterOpen());
  updateDownLeftPos();
}

void UiCompoentLuaLayer::createActivityNode() {
  if (!m_chapterBaseNode || icons["activity"].node) return;
  MainIcon& icon = holder("activity", m_chapterBaseNode.get());
  picture(*icon.node, "activity_Btn.png", 0.8);
  caption(*icon.node, "133000", 20, 1.5);
  icon.tapped = [] {
    // Popups are closed before the activity view opens; the other way round, the new view could be
    // closed with them.
    closeAllPopups();
    host("ActivityController").call("openActivityView");
  };
}

// City level 14 returns without an icon and 15 builds one. The level is checked again on each call
// until the icon exists, so a city that grows gets it at a later call.
void UiCompoentLuaLayer::resetHeroRouletteNode() {
  constexpr int lowestCity = 15;
  if (icons["heroRoulette"].node || !isFunOpenByKey("hero_roulette") || cityLevel() < lowestCity) return;
  MainIcon& icon = holder("heroRoulette");
  fit(picture(*icon.node, "icon_roulette_s.png", 1), 81);
  caption(*icon.node, "169845", 16, 1);
  icon.tapped = [] { openPanel("game.hero.NewUI.HeroGetRotateView"); };
}

// Shows only while fewer than three places at the lower left are counted: a count of 2 leaves
// room, 3 does not. m_downLeftNodeNum must therefore be up to date before this runs. The city
// level is not checked here, as it already decided whether the icon was built.
void UiCompoentLuaLayer::refreshHeroRoulette() {
  constexpr int room = 3;
  icons["heroRoulette"].show(isHome() && isFunOpenByKey("hero_roulette") && m_downLeftNodeNum < room);
}

}  // namespace kingdom
