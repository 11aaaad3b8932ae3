/*
 * Shows the bonuses that the prestige levels of one civilization type bring, a row for each level,
 * and scrolls to where the player stands. A row is as tall as its number of bonuses demands; the
 * cell and the scrolling both take the height from sizeOf, so they agree on where a row lies. Two
 * levels play a part: the one reached by the prestige passed in is highlighted, while the player's
 * current level decides the scroll position.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/scrollToMiddle.h"
#include "screen/ListView.h"
#include "screen/icons.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

// Height of one bonus line, and also the size of its icon and the distance at which its text
// starts.
constexpr double lineHeight = 40;

/// What a level of prestige brings.
struct BonusRow {
  std::int64_t level = 0;
  CivilizationTables::Bonuses bonuses;
  bool isCurrent = false;
};

class CivilizationPrestigeBuffCell : public TableViewCell {
 public:
  // Three bonuses make a row 120 high. It is static because showCurrent measures rows without
  // having a cell for them.
  static Size sizeOf(const BonusRow& row) { return {550, lineHeight * static_cast<double>(row.bonuses.size())}; }

  CivilizationPrestigeBuffCell() {
    CustomUtility::LoadUi(ui, *this);
    // Remembered because refresh moves this node. Starting from its current position instead would
    // add up the shifts each time the cell is given another row.
    startY = ui.m_desNode->getPositionY();
  }

  void refresh(const BonusRow& row) {
    const Size size = sizeOf(row);
    setContentSize(size);
    // Null for a level without data. The row then keeps its height but shows no title, ground or
    // bonus lines.
    const auto* level = controller().getReputationLevelDatabyLevel(row.level);
    const std::string title = level ? level->title() : "";
    ui.m_desLabel->setString(title);
    ui.m_desLabel->setColor(titleColor(level));
    ui.m_desLabel1->setString(title);
    // The layout is drawn for one line. The others hang below it, and the title stands beside their middle.
    const double more = size.height - lineHeight;
    // For three lines, size.height is 120 and more is 80: the content moves up by 80 and the title
    // comes down by 40 from its drawn place. For one line more is 0 and the drawn positions stand.
    ui.nodeccb->setPositionY(more);
    ui.m_baseNode->setContentSize({ui.m_baseNode->getContentSize().width, more});
    ui.m_desNode->setPositionY(startY - more / 2);
    showGround(*ui.m_curBgsprite, level && row.isCurrent, size);
    // Other rows get a ground at even levels only, which makes stripes. The conditions exclude
    // each other, so the two grounds are never visible together.
    showGround(*ui.m_bgSprite, level && !row.isCurrent && row.level % 2 == 0, size);
    showLines(level ? row.bonuses : CivilizationTables::Bonuses{});
  }

 private:
  static void showGround(Node& ground, bool isShown, Size size) {
    ground.setVisible(isShown);
    if (!isShown) return;
    // The growth has to be taken before the new size is set, or the difference would be zero. On a
    // cell used again it counts from the size set last: going from 120 to 80 gives -40.
    growDown(ground, size.height - ground.getContentSize().height);
    ground.setContentSize(size);
  }

  void showLines(const CivilizationTables::Bonuses& bonuses) const {
    // Lines of the row shown before would otherwise stay underneath the new ones.
    ui.m_iconNode->removeAllChildren();
    // Lines run downwards from the icon node, at 0, -40, -80 and so on.
    double y = 0;
    for (const auto& bonus : bonuses) {
      const auto icon = ui.m_iconNode->add(make<Node>());
      icon->setPositionY(y);
      showIcon(*icon, {{bonus.effect_icon + ".png", lineHeight}});
      const auto text = ui.m_iconNode->add(make<Label>(bonus.text(), 20));
      // Anchored at the middle of its left edge, so the text is centred on the height of the line
      // whatever its own height.
      text->setAnchorPoint({0, 0.5});
      text->setPosition(lineHeight, y);
      text->setColor(colors::black);
      y -= lineHeight;
    }
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationPrestigeBuffCell.ccbi") {}
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_desLabel1);
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_curBgsprite);
    OUTLET(Node, m_bgSprite);
    OUTLET(Node, m_iconNode);
  } ui;
  double startY = 0;
};

/// Lists what each level of prestige in a civilization brings: {"type", "prestige"}, whose level stands out.
class CivilizationPrestigeBuffView : public PopupView {
 public:
  explicit CivilizationPrestigeBuffView(const Value& arguments)
      : type(arguments["type"].integer()), prestige(arguments["prestige"].integer()) {}

  void build() override {
    const auto levels = controller().getCivilizationFeatureData().find(type);
    // An unknown type ends the screen before its layout is loaded.
    if (levels == controller().getCivilizationFeatureData().end()) return giveUp();
    load(ui);
    const std::int64_t level = controller().getReputaTionLevelByPoint(prestige);
    std::vector<BonusRow> rows;
    for (const auto& [at, bonuses] : levels->second) rows.push_back({at, bonuses, at == level});
    list = ui.m_listTableView->add(make<Levels>(ui.m_listTableView->getContentSize()));
    // Passes a copy, because showCurrent still needs the rows. The list must be filled before it
    // is scrolled.
    list->show(rows);
    showCurrent(rows);
    ui.m_closeButton.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  using Levels = ListView<CivilizationPrestigeBuffCell, BonusRow>;

  /// The first level that the player has not left behind is in the middle.
  void showCurrent(const std::vector<BonusRow>& rows) {
    const std::int64_t level = controller().getCurCivilizationPrestigeLevel();
    double above = 0;
    for (const auto& row : rows) {
      const double height = CivilizationPrestigeBuffCell::sizeOf(row).height;
      // With rows of 40, 80 and 120 for levels 1 to 3 and the player at level 3, above is 120 and
      // height 120. This relies on the rows being in ascending order of level.
      if (row.level >= level) return scrollToMiddle(*list, above, height);
      above += height;
    }
    // The player is beyond the last listed level, so above is now the height of the whole list and
    // it scrolls to its end.
    scrollToMiddle(*list, above, 0);
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationPrestigeBuffView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleLabel->setString(getLang("190366"));
      m_lvLabel->setString(getLang("190364"));
      m_buffLabel->setString(getLang("190406"));
    }
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_buffLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_closeButton, "onCloseButtonClick");
  } ui;
  const std::int64_t type;
  const std::int64_t prestige;
  Ref<Levels> list;
};
const RegisterScreen<CivilizationPrestigeBuffView> screen{"game.civilization.prestige.CivilizationPrestigeBuffView"};

}  // namespace

}  // namespace kingdom
