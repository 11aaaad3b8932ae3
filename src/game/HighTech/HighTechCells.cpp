/*
 * Draws the books, pages and sciences of high technology. A page cell is sized by the number of
 * its lines, and its refresh places a small cell for each science and draws lines from the related
 * ones. The positions come from placeOf for both, so the lines meet the middles of the sciences.
 * The cells show what their rows and entries say; just the cell for a needed science asks the
 * controller itself.
 */
#include "game/HighTech/HighTechCells.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double pageWidth = 600, titleHeight = 50, lineHeight = 170;

/// The middle of a science on its page.
Point placeOf(const HighTechPage& page, const HighTechData& science) {
  // The field `row` counts across the page, from 1. With 2 columns the middles lie at 600 * 0.5 /
  // 2 = 150 and at 450.
  const auto column = static_cast<double>(science.row) - 0.5;
  const auto line = static_cast<double>(page.lines() - science.line) + 0.5;
  return {pageWidth * column / static_cast<double>(page.columns()), lineHeight * line};
}

// Makes a bar as long as the distance, fixes its left end at `from` and turns it towards `to`.
void join(Node& page, Point from, Point to, bool isReached) {
  constexpr double thickness = 4;
  const Point way = to - from;
  const auto line =
      make<ColorLayer>(isReached ? colors::white : Color{90, 80, 70}, 255, Size{std::hypot(way.x, way.y), thickness});
  line->setAnchorPoint({0, 0.5});
  line->setPosition(from);
  // The sign is turned because setRotation goes clockwise, in degrees, while atan2 counts the
  // other way, in radians.
  line->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi);
  // Below the sciences, so that the ends of the bar vanish behind them.
  page.addChild(line, -1);
}

}  // namespace

HighTechBookCell::HighTechBookCell() { CustomUtility::LoadUi(ui, *this); }

void HighTechBookCell::refresh(const HighTechBookRow& row) {
  showIcon(*ui.m_iconNode, {{row.book.icon, 100}});
  ui.m_nameLabel->setString(getLang(row.book.name));
  // Rounded to whole percents: 0.456 shows as 46%.
  ui.m_proLabel->setString(std::to_string(std::lround(row.learnt * 100)) + "%");
  ui.m_newNode->setVisible(row.isNew);
}

std::int64_t HighTechPage::lines() const {
  // Starting at 1 gives an empty page the height of one line; in columns() the same start keeps
  // placeOf from dividing by 0.
  std::int64_t last = 1;
  for (const auto& entry : entries) last = std::max(last, entry.science.line);
  return last;
}

std::int64_t HighTechPage::columns() const {
  std::int64_t last = 1;
  for (const auto& entry : entries) last = std::max(last, entry.science.row);
  return last;
}

HighTechPageCell::HighTechPageCell() {
  CustomUtility::LoadUi(ui, *this);
  // The sciences get a node of their own, so that refresh can clear them without touching the
  // layout.
  sciences = add(make<Node>());
}

Size HighTechPageCell::sizeOf(const HighTechPage& page) {
  return {pageWidth, titleHeight + lineHeight * static_cast<double>(page.lines())};
}

void HighTechPageCell::refresh(const HighTechPage& page) {
  // The same cell may be refreshed for another page, whose sciences would otherwise be added to
  // the old ones.
  sciences->removeAllChildren();
  ui.m_titleLabel->setString(getLang(page.title));
  // The title stands in the middle of the top strip: with 3 lines the cell is 560 high and the
  // title at 535.
  ui.m_titleLabel->setPositionY(sizeOf(page).height - titleHeight / 2);
  for (const auto& entry : page.entries) {
    const Point place = placeOf(page, entry.science);
    sciences->add(make<HighTechOneCell>(entry))->setPosition(place);
    for (const auto& id : entry.science.relatedIds) {
      // A related science that is not on this page gets no line. The colour follows the science
      // that the line leads to.
      const auto other = std::ranges::find(page.entries, id, [](const auto& one) { return one.science.id; });
      if (other != page.entries.end()) join(*sciences, placeOf(page, other->science), place, !entry.isLocked);
    }
  }
}

HighTechOneCell::HighTechOneCell(const HighTechPage::Entry& entry) {
  CustomUtility::LoadUi(ui, *this);
  const HighTechData& science = entry.science;
  showIcon(*ui.m_iconNode, {{science.icon, 90}});
  // Has to come after showIcon, since it greys the pictures which that has put into the node.
  for (const auto& picture : ui.m_iconNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, entry.isLocked);
  ui.m_nameLabel->setString(getLang(science.name));
  ui.m_lvLabel->setString(std::to_string(science.learntLevel()) + "/" + std::to_string(science.maxLevel));
  ui.m_newNode->setVisible(entry.isNew);
  // The tap comes later than this call, so the id is copied rather than the entry referred to.
  add(make<TapTracker>())->addArea(ui.m_touchNode, [id = science.id] {
    openWindow("game.HighTech.HighTechUpView", {{"id", id}});
  });
}

HighTechUpCell::HighTechUpCell(const HighTechLevel::Need& need) {
  CustomUtility::LoadUi(ui, *this);
  auto& research = HighTechController::getInstance();
  // An id that the tables don't know gives null. The cell then shows just the level, without a
  // picture, and counts as not met.
  const auto* science = research.getScienceDataById(need.id);
  const bool isMet = research.isHaveScienceByScienceIdLevel(need.id, need.level);
  if (science) showIcon(*ui.m_picNode, {{science->icon, 40}});
  ui.m_nameLabel->setString((science ? getLang(science->name) + " " : "") + getLang("102272", need.level));
  ui.m_nameLabel->setColor(isMet ? colors::white : colors::red);
  ui.m_yesSprite->setVisible(isMet);
  ui.m_noSprite->setVisible(!isMet);
}

}  // namespace kingdom
