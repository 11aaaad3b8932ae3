#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/UIComponent/MainIcon.h"

namespace kingdom {

/// The entrance icons at the edges of the main screen: a column from the lower left, a row beside it, and some with
/// places of their own along the top. Built anew each time the game shows its main screen.
class UiCompoentLuaLayer : public Node {
 public:
  /// From the dictionary of the game's component event: "node", "m_UIQuestNode", "m_chapterBaseNode".
  static Ref<UiCompoentLuaLayer> create(const Value& dict);
  std::string_view kind() const override { return "UiCompoentLuaLayer"; }

  /// The log-in data are complete: icons whose switches are settled only now.
  void initData();
  void onSceneChanged(int sceneId);
  void updateDownLeftPos();
  void reLoadIconTbl();

  // What other features ask of their icons
  /// A given flag decides, whatever the scene.
  void refreshChapgerNode(const Value& force = {});
  bool check_17_WK_State() const;
  void reset_17_WK_Node();

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

  const MainIcon& icon(const std::string& name) { return icons[name]; }

 private:
  void initView(const Value& dict);
  void onEnter() override;
  void onExit() override;
  void listen(const std::string& name, std::function<void(const Value&)> heard);
  using Step = void (UiCompoentLuaLayer::*)();
  /// Each feature fails alone: an error in one step leaves the icons of the others in place.
  void each(std::initializer_list<Step> steps);
  void update();
  void onEnterFrame();
  bool isHome() const;
  bool isWorld() const;

  /// An empty, hidden icon at the first slot.
  MainIcon& holder(const std::string& name, Node* parent = nullptr);
  Ref<Node> picture(Node& parent, const std::string& name, double scale, Point at = MainIcon::centre);
  /// Nothing in, nothing placed.
  Ref<Node> place(Node& parent, const Ref<Node>& content, double scale, Point at = MainIcon::centre);
  void particles(Node& parent, std::initializer_list<const char*> names, Point at);
  void caption(Node& icon, const std::string& textId, double fontSize, double boardScale);

  // The column and the row (mainIcons.cpp)
  void resetTimePackageNode();
  void updateDailyActivity();
  void resetLuckyDayNode();
  void updateLuckyDayState();
  void createSubscribeNode();
  bool checkSubscribeCanBuy() const;
  bool isSubscribeOnSale() const;
  void refreshSubscribeNode();
  void resetBlogNode();
  void refreshViewBlog();
  void createKingCompensate();
  void resetKingCompensate();
  void createMergeServer();
  void resetArenaNode();
  void refreshArenaNode();
  void update_17_WK_Node();
  void resetNeutralNode();
  void createChapterNode();
  void createActivityNode();
  void resetHeroRouletteNode();
  void refreshHeroRoulette();

  // The top edge and what follows a purchase (topIcons.cpp)
  void goldActivitBox();
  void resetGoldActivityBox();
  void resetActivityPanelNode();
  void resetTimeLimitBuffNode();
  void resetNewKingdomWarNode();
  void onPayFinished(const std::string& packId);

  std::map<std::string, MainIcon> icons;
  std::vector<Ref<PluginIcon>> plugins;
  std::map<std::string, int> handlers;
  Ref<Node> m_UIQuestNode;
  Ref<Node> m_chapterBaseNode;
  Ref<Node> m_worldFaveNode;
  Ref<Node> chapterTouches;
  Ref<Node> reminderDot;
  std::function<void()> pressed;       ///< what the icon under the finger does
  std::function<bool(Point)> isStill;  ///< whether the finger is lifted on it
  int sceneId = -1;
  int m_downLeftNodeNum = 0;
  bool hasEnter = false;
  bool timePackageBuilt = false;
  bool blogTapped = false;
};

}  // namespace kingdom
