/*
 * Congratulates the player on his prestige level and lists what his civilization has unlocked for
 * him. The view shows the title and icon of the level, filters the features with unlockedAt and
 * puts them into a horizontal list, through which two buttons move cell by cell. The parts are
 * independent: without level data or unlocked features, the corresponding part is left as the
 * layout has it.
 */
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/featureFaces.h"
#include "screen/ListView.h"
#include "screen/PressTip.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

// Used for the cell, for the list and for the step in turn, which must agree for one tap to move
// by exactly one cell.
constexpr Size cellSize{160, 160};

/// Something that the player's prestige has unlocked.
class CivilizationUpgradeCell : public TableViewCell {
 public:
  CivilizationUpgradeCell() {
    CustomUtility::LoadUi(ui, *this);
    setContentSize(cellSize);
    // Added once for the life of the cell. It reads face when the tip is wanted, so the bubble
    // matches the feature shown at that time.
    add(make<PressTip>(
        ui.m_iconBg, [this] { return face.createBubble(); }, nullptr, PressTip::Place::AboveFinger));
  }
  void refresh(const CivilizationFeature& feature) {
    // A feature without a face gets an empty one, which also clears what the cell showed before.
    face = faceOf(feature).value_or(FeatureFace{});
    showIcon(*ui.m_iconNode, {{face.icon}});
    ui.m_nameLabel->setString(face.name);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("CivilizationUpgradeCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_iconBg);
  } ui;
  FeatureFace face;
};

/// What the player has at a level: all heroes and dragons so far, and the bonuses that count now.
std::vector<CivilizationFeature> unlockedAt(const CivilizationData& civilization, std::int64_t level) {
  std::vector<CivilizationFeature> unlocked;
  for (const auto& feature : civilization.feature) {
    // At level 5, a bonus unlocked at 3 is left out and one unlocked at 5 stays. A feature of
    // another type unlocked at 3 stays too, and whatever needs level 6 is not yet included.
    const bool isPast = feature.type == CivilizationFeature::Bonus && feature.unlock_level < level;
    if (feature.unlock_level <= level && !isPast) unlocked.push_back(feature);
  }
  return unlocked;
}

/// Congratulates the player on a new level of prestige.
class CivilizationUpgradeView : public PopupView {
 public:
  void build() override {
    load(ui);
    // The pictures are loaded before show, at the end of this method, asks for icons.
    loadFeaturePictures();
    for (const int group : {7, 105}) loadCommonResource(group, true);
    ui.play("Default Timeline");
    closeOnTouchOutside(ui.node_bg, {OutsideTouch::When::Press});
    ui.m_rewardBtn.on([this] { closeSelf(); });
    ui.m_leftButton.on([this] { turn(-1); });
    ui.m_rightButton.on([this] { turn(1); });
    show();
  }

 private:
  using Features = ListView<CivilizationUpgradeCell, CivilizationFeature>;

  void show() {
    const std::int64_t own = controller().getCivilizationType();
    const auto* level = controller().getReputationLevelDatabyPoint(controller().getCivilizationPrestige());
    // A type of 0 means that the player has no civilization, so no level is shown.
    if (own != 0 && level) showLevel(*level);
    const auto* civilization = controller().findCivilization(own);
    if (!civilization) return;
    auto unlocked = unlockedAt(*civilization, controller().getCurCivilizationPrestigeLevel());
    // Leaves before the node is emptied, so list stays null and the arrow buttons do nothing.
    if (unlocked.empty()) return;
    ui.m_listNode->removeAllChildren();
    list = ui.m_listNode->add(make<Features>(ui.m_listNode->getContentSize(), cellSize, Direction::Horizontal));
    list->show(std::move(unlocked));
  }

  void showLevel(const ReputationLevel& level) const {
    constexpr double gap = 20;
    ui.m_numLabel->setString(level.title());
    ui.m_numLabel->setColor(titleColor(&level));
    ui.m_prestigeLabel->setString(getLang("5530029"));
    // Placed 20 below the lower edge of the other label. Its text must be set first, since the
    // bounding box depends on it.
    ui.m_numLabel->setPositionY(ui.m_prestigeLabel->getBoundingBox().bottom() - gap);
    // A level without an icon passes an empty name, not a bare ".png".
    showIcon(*ui.node_icon, {{level.icon.empty() ? "" : level.icon + ".png"}});
  }

  /// Moves the cells by one, to the left or to the right.
  void turn(int way) {
    constexpr double seconds = 0.2;
    // Without anything unlocked there is no list to move.
    if (!list) return;
    // The left button passes -1 and so moves the content 160 to the left, which brings later cells
    // into view.
    const double x = list->getContentOffset().x + way * cellSize.width;
    // Clamping stops at both ends. With a minimum of -320 and the list at -240, a further step
    // would lead to -400 and ends at -320.
    list->setContentOffsetInDuration({std::clamp(x, list->minContainerOffset().x, list->maxContainerOffset().x), 0},
                                     seconds);
  }

  struct Ui : Layout {
    Ui()
        : Layout(
              "CivilizationUpgradeView.ccbi",
              {.viewType = 1, .groups = {500, 505}, .enlargeOnTablet = true, .controller = "CivilizationUpgradeView"}) {
    }
    void loaded() override {
      m_desLabel->setString(getLang("5530125"));
      CCCommonUtilsForLua::setButtonTitle(m_rewardBtn, getLang("110031"));
    }
    OUTLET(Node, node_bg);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_prestigeLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, node_icon);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_rewardBtn, "onRewardBtnClick");
    OUTLET(ControlButton, m_leftButton, "onLeftButtonClick");
    OUTLET(ControlButton, m_rightButton, "onRightButtonClick");
  } ui;
  Ref<Features> list;
};
const RegisterScreen<CivilizationUpgradeView> screen{"game.civilization.prestige.CivilizationUpgradeView"};

}  // namespace

}  // namespace kingdom
