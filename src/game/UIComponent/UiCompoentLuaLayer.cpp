/*
 * Manages the feature icons at the edge of the main screen: it creates their nodes, stacks them,
 * shows them by scene and passes touches on. Icons live in one table by name, next to a list of
 * plugins made from their module paths. create and initView come first; onEnter then subscribes to
 * news, builds the icons and starts the updates each second, and onExit undoes the subscriptions.
 * Visibility is decided by the separate refresh and reset steps, while updateDownLeftPos gives
 * places to what is visible, so that hidden icons leave no gap.
 */
#include "game/UIComponent/UiCompoentLuaLayer.h"

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/civilization/CivilizationController.h"
#include "game/controller/UiCompoentControoller.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double iconOffset = 15;
constexpr Point firstSlot = MainIcon::centre;
// An icon and the gap after it: 95 + 15 = 110 upwards here, 90 + 15 = 105 sideways below.
constexpr double columnStep = MainIcon::size.height + iconOffset;
constexpr double rowStep = MainIcon::size.width + iconOffset;

/// From the bottom up. The first six count against the hero roulette.
constexpr const char* counted[] = {"chapter", "activity", "timePackage", "17_wk", "subscribe", "blog"};
// Stacked above the counted ones, once their number is known.
constexpr const char* uncounted[] = {"heroRoulette", "kingCompensate", "mergeServer", "arena", "neutral"};
/// In the order in which a press tries them.
constexpr const char* touchOrder[] = {"recharge", "timePackage",   "activityPanel",  "blog",
                                      "luckyDay", "subscribe",     "kingCompensate", "mergeServer",
                                      "arena",    "17_wk",         "chapter",        "heroRoulette",
                                      "neutral",  "timeLimitBuff", "newKingdomWar",  "activity"};
constexpr const char* pluginPaths[] = {"game.UIComponent.WelfareIntegrateIcon", "game.UIComponent.TalentPointTip"};

// The first path joins the column; the others keep the position they give themselves. The order of
// pluginPaths therefore matters here.
int pluginPlace(const std::string& path) { return path == pluginPaths[0] ? PluginIcon::Column : PluginIcon::Own; }

/// The chapter and activity icons lie in a node of the game's that stays when the layer is hidden. This one hears their
/// touches then.
class ChapterTouches : public Node {
 public:
  // The layer is held weakly, so that this node, which lies outside it, does not keep it alive.
  explicit ChapterTouches(const Ref<UiCompoentLuaLayer>& layer) : layer(layer) { setTouchEnabled(true); }
  bool onTouchBegan(Point point) override {
    const auto icons = layer.lock();
    // While the layer is on screen it hears its own touches, and taking them here too would handle
    // a press twice.
    return icons && !icons->isOnScreen() && icons->onTouchBegan(point);
  }
  void onTouchEnded(Point point) override {
    if (const auto icons = layer.lock()) icons->onTouchEnded(point);
  }

 private:
  WeakRef<UiCompoentLuaLayer> layer;
};

}  // namespace

Ref<UiCompoentLuaLayer> UiCompoentLuaLayer::create(const Value& dict) {
  const auto layer = make<UiCompoentLuaLayer>();
  layer->initView(dict);
  return layer;
}

void UiCompoentLuaLayer::initView(const Value& dict) {
  setTouchEnabled(true);
  // Has to come before the "recharge" icon is placed, which is measured from the right and upper
  // edge of this size.
  if (const auto node = dict["node"].object<Node>()) setContentSize(node->getContentSize());
  m_UIQuestNode = dict["m_UIQuestNode"].object<Node>();
  m_chapterBaseNode = dict["m_chapterBaseNode"].object<Node>();

  MainIcon& gifts = holder("recharge");
  const Size size = getContentSize();
  gifts.node->setPosition(size.width - 35, size.height - firstSlot.y);
  gifts.node->setScale(0.9);
  m_worldFaveNode = holder("worldPlaceholder").node;
  resetLuckyDayNode();
  // On this server neither the layer nor the game's chapter node is shown.
  if (DragonWorldCupManager::isDragonGlobalServer()) {
    if (m_chapterBaseNode) m_chapterBaseNode->setVisible(false);
    setVisible(false);
  }
}

// Creates the icon's node at the first call and returns the same entry afterwards, so `parent`
// counts only when the node is made. A new node is hidden until the feature behind it shows it.
MainIcon& UiCompoentLuaLayer::holder(const std::string& name, Node* parent) {
  MainIcon& icon = icons[name];
  if (icon.node) return icon;
  icon.node = make<Node>();
  icon.node->setName(name);
  icon.node->setContentSize(MainIcon::size);
  icon.node->setAnchorPoint({0.5, 0.5});
  icon.node->setPosition(firstSlot);
  icon.node->setVisible(false);
  (parent ? *parent : *this).addChild(icon.node);
  return icon;
}

Ref<Node> UiCompoentLuaLayer::picture(Node& parent, const std::string& name, double scale, Point at) {
  return place(parent, CCLoadSprite::createSprite(name), scale, at);
}

Ref<Node> UiCompoentLuaLayer::place(Node& parent, const Ref<Node>& content, double scale, Point at) {
  // A picture that could not be made is passed on as null and nothing is added.
  if (!content) return nullptr;
  content->setScale(scale);
  content->setPosition(at);
  parent.addChild(content);
  return content;
}

void UiCompoentLuaLayer::particles(Node& parent, std::initializer_list<const char*> names, Point at) {
  for (const char* name : names) {
    if (const auto particle = CustomUtility::createParticle(parent, name)) particle->setPosition(at);
  }
}

void UiCompoentLuaLayer::caption(Node& icon, const std::string& textId, double fontSize, double boardScale) {
  // Only the width is stretched to fit the text. The board is added before the text so that it
  // lies behind it.
  if (const auto board = picture(icon, "shengdianBoard_03.png", 1, {45, 10})) board->setScaleX(boardScale);
  const auto text = icon.add(make<Label>(getLang(textId), fontSize));
  text->setPosition(45, 10);
}

bool UiCompoentLuaLayer::isHome() const { return sceneId == SCENE_ID_MAIN; }
bool UiCompoentLuaLayer::isWorld() const { return sceneId == SCENE_ID_WORLD; }

void UiCompoentLuaLayer::listen(const std::string& name, std::function<void(const Value&)> heard) {
  const int handler = luaRegisterHandler(std::move(heard));
  // One handler for each name: a second one would replace the first here, and onExit gives back
  // only the handlers in this table.
  handlers[name] = handler;
  CCSafeNotificationCenter::registerScriptObserver(*this, handler, name);
}

void UiCompoentLuaLayer::each(std::initializer_list<Step> steps) {
  // Each step gets a guarded call of its own, rather than one around the loop, which keeps the
  // steps apart from one another.
  for (const Step step : steps) engine().guarded([&] { (this->*step)(); });
}

void UiCompoentLuaLayer::onEnter() {
  schedule(
      *this, [this] { update(); }, 1);
  hasEnter = true;
  // Sits in the game's node, not in the layer, and so has to be removed by hand in onExit.
  if (m_chapterBaseNode) chapterTouches = m_chapterBaseNode->add(make<ChapterTouches>(refTo(*this)));
  listen(GOLDEXCHANGE_LIST_CHANGE, [this](const Value&) { goldActivitBox(); });
  // Called once directly, since the news may have come before the layer listened.
  goldActivitBox();
  listen("msg.activity.init", [this](const Value&) { resetActivityPanelNode(); });
  listen(MSG_REPAY_INFO_INIT, [this](const Value&) { resetActivityPanelNode(); });
  listen("blogView_refresh", [this](const Value&) { refreshViewBlog(); });
  listen("blogView_isOpen", [this](const Value&) { refreshViewBlog(); });
  listen(PAYMENT_COMMAND_RETURN, [this](const Value& pack) { onPayFinished(pack.text()); });
  listen("push.battle.compensate", [this](const Value&) { resetKingCompensate(); });
  // The nodes are created first, as update then places whatever is shown.
  each({&UiCompoentLuaLayer::createKingCompensate, &UiCompoentLuaLayer::createMergeServer,
        &UiCompoentLuaLayer::createActivityNode, &UiCompoentLuaLayer::createChapterNode, &UiCompoentLuaLayer::update,
        &UiCompoentLuaLayer::resetTimeLimitBuffNode, &UiCompoentLuaLayer::resetNewKingdomWarNode});
  listen("toward_after_giftReward", [](const Value& kind) {
    if (kind.integer() != 1) return;
    openWindow("game.activity.GoldCoinCarnival.Activity_GoldCoinCarnival", {{"id", "57161"}, {"origin", 1}});
  });
  listen(CivilizationController::levelNews,
         [](const Value&) { openWindow("game.civilization.prestige.CivilizationUpgradeView"); });
  each({&UiCompoentLuaLayer::reLoadIconTbl});
  schedule(
      *this, [this] { onEnterFrame(); }, 1);
  // If the data is already there, its icons are built now; otherwise they are left out here.
  if (UiCompoentControoller::getInstance().checkHasInitData()) initData();
}

// Takes back what onEnter set up: timers and actions, observers with their handlers, and the nodes
// outside the layer. Clearing hasEnter also makes onTouchBegan refuse presses from then on.
void UiCompoentLuaLayer::onExit() {
  hasEnter = false;
  timePackageBuilt = false;
  stopAllActions();
  for (const auto& [name, handler] : handlers) {
    CCSafeNotificationCenter::unregisterScriptObserver(*this, name);
    luaUnregisterHandler(handler);
  }
  handlers.clear();
  // What lies in the game's own node would outlive the layer.
  for (const auto& node : {chapterTouches, icons["chapter"].node, icons["activity"].node}) {
    if (node) node->removeFromParent();
  }
  UiCompoentControoller::getInstance().exit(*this);
}

void UiCompoentLuaLayer::initData() {
  each({&UiCompoentLuaLayer::resetBlogNode, &UiCompoentLuaLayer::resetArenaNode,
        &UiCompoentLuaLayer::resetHeroRouletteNode});
}

void UiCompoentLuaLayer::update() {
  if (isOnScreen()) {
    each({&UiCompoentLuaLayer::updateLuckyDayState, &UiCompoentLuaLayer::update_17_WK_Node});
    // Runs over a copy, so a plugin that causes the list to be reloaded does not break the loop.
    for (const auto& plugin : std::vector(plugins)) engine().guarded([&] { plugin->updateEvent(); });
    each({&UiCompoentLuaLayer::updateDownLeftPos, &UiCompoentLuaLayer::updateDailyActivity});
  } else {
    // Off screen only the chapter and activity icons are placed. Their heights are 47.5 and 142.5,
    // or 110 less, -62.5 and 32.5, when the quest node is hidden and its room can be used.
    const double lower = m_UIQuestNode && !m_UIQuestNode->isVisible() ? columnStep : 0;
    const double heights[] = {firstSlot.y - lower, firstSlot.y + MainIcon::size.height - lower};
    const char* const names[] = {"chapter", "activity"};
    for (int i = 0; i < 2; ++i) {
      if (icons[names[i]].isShown()) icons[names[i]].node->setPosition(firstSlot.x, heights[i]);
    }
  }
  // Done in both cases, on screen or not.
  resetTimePackageNode();
}

// Lays out the column and the bottom row anew from the icons visible now. With the quest node
// shown and two icons in the column, they stand at 47.5 and 157.5 and the next one goes to 267.5;
// a hidden quest node lowers all of it by 110.
void UiCompoentLuaLayer::updateDownLeftPos() {
  const bool isQuestHidden = m_UIQuestNode && !m_UIQuestNode->isVisible();
  const double bottom = firstSlot.y - (isQuestHidden ? columnStep : 0);
  double y = bottom;
  double x = firstSlot.x;
  const auto stack = [&](const Ref<Node>& node) {
    node->setPosition(firstSlot.x, y);
    y += columnStep;
  };
  int placed = 0;
  for (const char* name : counted) {
    if (!icons[name].isShown()) continue;
    stack(icons[name].node);
    ++placed;
  }
  // Moves the start of the bottom row from x = 45 to 150.
  if (icons["timePackage"].isShown()) x += rowStep;
  // Stored before the roulette is refreshed, and the roulette is refreshed before the loop below
  // asks whether its icon is shown.
  m_downLeftNodeNum = placed;
  refreshHeroRoulette();
  for (const char* name : uncounted) {
    if (icons[name].isShown()) stack(icons[name].node);
  }
  const auto line = [&](const Ref<Node>& node) {
    if (!node || !node->isVisible()) return;
    node->setPosition(x, bottom);
    x += rowStep;
  };
  line(m_worldFaveNode);
  line(icons["luckyDay"].node);
  for (const auto& plugin : plugins) {
    // Plugins in the column go on top of the icons above. Those with a place of their own match
    // neither line and are not moved.
    if (plugin->iconType == PluginIcon::Column && plugin->isVisible()) stack(plugin);
    if (plugin->iconType == PluginIcon::Row) line(plugin);
  }
}

void UiCompoentLuaLayer::reLoadIconTbl() {
  // The list is emptied before the old icons are removed, so it does not hold them while they go.
  for (const auto& plugin : std::exchange(plugins, {})) plugin->removeFromParent();
  for (const std::string path : pluginPaths) {
    Ref<PluginIcon> plugin;
    engine().guarded([&] { plugin = createPluginIcon(path, getContentSize()); });
    // Either no factory is registered for the path or the factory made no icon; the others are
    // still added.
    if (!plugin) continue;
    plugin->iconName = path;
    plugin->iconType = pluginPlace(path);
    plugin->setAnchorPoint({0.5, 0.5});
    plugins.push_back(plugin);
    addChild(plugin);
  }
  updateDownLeftPos();
}

// Sets visibility for the new scene in two passes: first the fixed rules for world and elsewhere,
// then the refresh steps, which can overrule them from their own state. sceneId is stored first
// because isWorld and isHome read it.
void UiCompoentLuaLayer::onSceneChanged(int scene) {
  sceneId = scene;
  const bool world = isWorld();
  // Before it is built, this icon is left alone, so that an empty node is not shown.
  if (timePackageBuilt) icons["timePackage"].show(!world);
  m_worldFaveNode->setVisible(world);
  if (world) {
    for (const char* name : {"blog", "heroRoulette", "mergeServer", "17_wk", "chapter", "activity"})
      icons[name].show(false);
    // Brought up to date but then hidden, since it is not for the world.
    each({&UiCompoentLuaLayer::resetNeutralNode});
    icons["neutral"].show(false);
  } else {
    each({&UiCompoentLuaLayer::createMergeServer});
    icons["17_wk"].show(true);
  }
  // Home only, which is narrower than the rule above: scenes other than home and world hide it as
  // well.
  icons["activity"].show(isHome());
  for (const auto& plugin : std::vector(plugins)) engine().guarded([&] { plugin->onSceneChanged(scene); });
  each({&UiCompoentLuaLayer::refreshSubscribeNode, &UiCompoentLuaLayer::refreshViewBlog,
        &UiCompoentLuaLayer::refreshArenaNode, &UiCompoentLuaLayer::resetKingCompensate});
  engine().guarded([this] { refreshChapgerNode(); });
}

// Finds what is pressed and remembers its action for onTouchEnded; returning true claims the
// touch. Nothing is claimed before the layer has entered or while a popup is open. Where icons
// overlap, the first in touchOrder wins, and plugins come after all of them.
bool UiCompoentLuaLayer::onTouchBegan(Point point) {
  if (!hasEnter || host("PopupViewController").call("getInstance").call("getCurrViewCount").integer() > 0) return false;
  const bool shown = isOnScreen();
  for (const std::string name : touchOrder) {
    // With the layer off screen, the two icons in the game's node can still be pressed, and no
    // plugin can.
    if (!shown && name != "chapter" && name != "activity") continue;
    const MainIcon& icon = icons[name];
    if (!icon.node || !icon.node->isOnScreen() || !icon.contains(point)) continue;
    pressed = icon.tapped;
    // Copies the icon, so the release is judged by the icon as it was pressed, even if its entry
    // changes meanwhile.
    isStill = [icon](Point release) { return icon.releaseAnywhere || icon.contains(release); };
    return true;
  }
  for (const auto& plugin : plugins) {
    if (!shown || !plugin->isVisible() || !plugin->containsWorldPoint(point)) continue;
    // Holding the plugin keeps it alive until the release, even if the list is reloaded in
    // between.
    pressed = [plugin] { plugin->touchEvent(); };
    isStill = [plugin](Point release) { return plugin->containsWorldPoint(release); };
    return true;
  }
  return false;
}

void UiCompoentLuaLayer::onTouchEnded(Point point) {
  // The action is taken out before it runs, so one press leads to one tap at most. isStill is
  // asked only when there is an action, as the two are set together.
  const auto tapped = std::exchange(pressed, nullptr);
  if (tapped && isStill(point)) tapped();
}

}  // namespace kingdom
