/*
 * Shows a popup with two tabs, each of whose pages holds just a line of text that stands in for an
 * empty list. Building it loads the layout, lays a tiled wall that fades in behind it, makes one
 * panel for each tab and chooses the first tab last, so that the handler of a changed tab finds
 * the panels ready. Leaving it hides a button of the main screen, if that is there. An event of
 * the game opens the screen by the path under which it is registered.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/utility/nodeDecoration.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/emptyText.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the player has achieved, and behind the second tab the medals.
class WallOfHonor : public PopupView {
 public:
  /// {"openType"}: 0 for the achievements, anything else for the medals.
  explicit WallOfHonor(const Value& arguments)
      : firstTab(arguments["openType"].integer() == 0 ? Achievements : Medals) {}

  void build() override {
    load(ui);
    beginPanel(getLang("137400"), MainBar::Hero);
    drawWall();
    for (auto& panel : panels) panel = createPanel();
    tabs.add(ui.m_achieveBtn);
    tabs.add(ui.m_medalBtn);
    tabs.changed = [this](int tab) { turnTo(tab); };
    tabs.choose(firstTab);
  }

 protected:
  void onExit() override {
    const Value bar = host("UIComponent").call("getInstance");
    if (const auto button = bar.getProperty("m_googlePlayNode").object<Node>()) button->setVisible(false);
  }

 private:
  // The values are indexes into panels and follow the order in which build adds the buttons to
  // tabs, so all three have to change together.
  enum Tab { Achievements, Medals };

  void drawWall() {
    const double height = engine().getScreenSize().height;
    ui.m_viewNode->setPositionY(ui.m_viewNode->getPositionY() - getExtendHeight());
    const auto wall = ui.m_viewNode->add(make<BatchNode>());
    wall->setPositionY(height / 2);
    if (CCCommonUtilsForLua::isIosAndroidPad()) wall->setScaleX(CustomUtility::tabletScale);
    addWrapSprite(wall, "technology_09.png", height);
    // There are tiles to go through only once addWrapSprite has run. Each starts transparent,
    // otherwise fadeIn would have nothing to show.
    for (const auto& tile : wall->getChildren()) {
      tile->setOpacity(0);
      tile->runAction(fadeIn(0.5));
    }
  }

  /// The game has not told yet what the player has earned.
  Ref<Node> createPanel() const {
    const auto panel = make<Node>();
    panel->setContentSize(ui.m_achieveNode->getContentSize());
    addEmptyText(*panel, getLang("132493"));
    return panel;
  }

  /// The panel that leaves stays as it is until it comes back.
  void turnTo(int tab) {
    // The array holds a reference to both panels, so one that is taken out of the tree is not
    // destroyed. On the first turn neither has a parent yet, hence the check.
    for (const auto& panel : panels)
      if (panel->getParent()) panel->removeFromParent(false);
    ui.m_achieveNode->addChild(panels[tab]);
  }

  struct Ui : Layout {
    Ui() : Layout("AchievementNewView_v2.ccbi") {}
    void loaded() override {
      m_achieveBtn->setTitle(getLang("137401"));
      m_medalBtn->setTitle(getLang("137402"));
    }
    OUTLET(ControlButton, m_achieveBtn, "onSelectBtnClick");
    OUTLET(ControlButton, m_medalBtn, "onSelectBtnClick1");
    OUTLET(Node, m_achieveNode);
    OUTLET(Node, m_viewNode);
  } ui;
  const Tab firstTab;
  TabBar tabs;
  Ref<Node> panels[2];
};

const RegisterScreen<WallOfHonor> screen{"game.role.WallOfHonor"};
const OpenEvent opener{"open_AchievementView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
