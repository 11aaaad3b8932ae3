
/*
 * Shows the resource battle with its countdown and a button that leads to it. Whether the battle
 * is running is worked out once, in build, from the activity's record and the world time. If it
 * is, the page lists the fields left and adds a row of cells, one for each kind; if not, it
 * explains the rules and hides the button. The cells keep the count they were made with, but a tap
 * asks the game again.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/CommonPopup/resBattle.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// A kind of special field, with how many of it are left. A tap takes the player to one.
class ResBattleShowCell : public ActivityShowCellModel {
 public:
  explicit ResBattleShowCell(int kind) : ActivityShowCellModel(faceOf(kind)) {
    add(make<TapTracker>(liftInside()))->addArea(ui.m_touchNode, [kind] { goToField(kind); });
  }

 private:
  static std::int64_t countLeft(int kind) {
    return host("ActivityController").call("getLeftResCntByType", kind).integer();
  }

  static Face faceOf(int kind) {
    constexpr int worldPictures = 4;
    // Kinds 0 to 3 get icons of 120, while 100 and 200 keep to 75, the usual side of a cell's
    // icon.
    constexpr int firstWithSmallIcon = 4;
    host("CCLoadSprite").call("doResourceByWorldIndex", worldPictures, true);
    return {.icon = host("ResourceBattleTileBaseInfo").call("getBuildIconNameByType", kind).text(),
            .count = std::to_string(countLeft(kind)),
            .side = kind < firstWithSmallIcon ? 120.0 : 75.0};
  }

  // The number on the cell may be out of date by now, so count and tile are both asked for at the
  // tap. With none left, or no tile above zero, the player gets a hint and the map stays where it
  // is.
  static void goToField(int kind) {
    const std::int64_t tile = host("ActivityController").call("getOneResPosByType", kind).integer();
    if (countLeft(kind) <= 0 || tile <= 0) return hint(getLang("113229"));
    goToTile(tile);
  }
};

/// The page of the resource battle: how long it takes, how many special fields are left, and the way to them. What it
/// looks like is settled when it opens; only the countdown goes on.
class ActivityResBattleView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    const Value activity = getObj();
    if (!activity) return giveUp();
    load(ui);
    setContentSize(size);
    ui.m_cutDownTipLabel->setColor(activityText.color);
    add(make<ResBattleCountdown>(m_id, ui.m_cutDownTipLabel, ui.m_cutDownLabel));

    const bool isRunning = readResBattle(activity).isRunning(getWorldTime());
    ui.m_btn->setVisible(isRunning);
    CCCommonUtilsForLua::setButtonTitle(ui.m_btn, getLang("153080"));
    ui.m_btn.on(goToBattle);
    isRunning ? showFields() : explain();
  }

 private:
  void showFields() {
    // The labels are placed and the list node is resized before write, which takes its box from
    // that node.
    ui.m_cutDownTipLabel->setPositionY(175);
    ui.m_cutDownLabel->setPositionY(151);
    ui.m_listNode->setContentSize({ui.m_listNode->getContentSize().width, 175});
    std::string text = getLang("153014") + "\n";
    for (const auto& line : resBattleFieldsLeft()) text += line + "\n";
    write(text);

    std::vector<Ref<Node>> cells;
    // Six places of 89 take up 534 of the page's 538, so a seventh kind would need a narrower
    // spacing.
    for (const int kind : {0, 1, 2, 3, 100, 200}) cells.push_back(make<ResBattleShowCell>(kind));
    const auto strip = ui.m_jumpNode->add(make<ActivityShowCellView>());
    strip->setTitle(getLang("153087"));
    strip->show(cells);
  }

  void explain() {
    auto& game = host("ActivityController");
    write(getLang("153013", "1", game.call("getHighestLv").text(), game.call("getFreshInterval").text()));
  }

  void write(const std::string& text) {
    ui.m_listNode->add(make<ActivityScrollLabelwidget>(text, ui.m_listNode->getContentSize()));
  }

  /// To the best field left, or home.
  static void goToBattle() {
    // The game answers 0 when it has no field to offer.
    const std::int64_t field = host("ActivityController").call("getBsetOneResPos").integer();
    goToResBattle(field != 0 ? field : homeTile());
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityResBattleView.ccbi") {}
    OUTLET(Label, m_cutDownTipLabel);
    OUTLET(Label, m_cutDownLabel);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_jumpNode);
  } ui;
};
const RegisterActivityPage<ActivityResBattleView> page{"57103"};

}  // namespace

}  // namespace kingdom
