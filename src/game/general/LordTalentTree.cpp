/*
 * Draws one line of a lord's talents as a scrolling tree and lets them be opened and raised.
 * show() rebuilds everything: addTalent() places a cell for each skill and files it in `talents`,
 * and addLines() then connects the cells through that map. A tap opens a window whose button leads
 * to raise(), which changes the level and posts a notification. Whoever listens calls show() or
 * showOpened() to bring the tree up to date.
 */
#include "game/general/LordTalentTree.h"

#include "CommonLib/externPlus.h"
#include "game/general/LinePath.h"
#include "game/general/talentPlaces.h"
#include "game/hero/HeroTalentCell.h"
#include "game/hero/HeroTalentPopUpView.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

constexpr double width = 640;
constexpr double columnWidth = 80;
constexpr double rowHeight = 240;

/// The left lower corner of a talent, from the middle of the tree's upper edge down.
Point placeOf(const LordSkill& skill) { return {columnWidth * skill.column - 82, -40 - rowHeight * skill.row}; }

/// As its table has it.
std::vector<LordSkill> plainLine(const std::string& line) {
  std::vector<LordSkill> skills;
  for (const auto& place :
       talentPlaces(getPropById(line, "skill"), getPropById(line, "position"), getPropById(line, "relation"))) {
    LordSkill skill(host("GeneralSkillInfo").call("create", place.id, 0, "", line));
    // The column, row and links come from the line's tables and are set by hand on the skill just
    // created.
    skill.column = place.column;
    skill.row = place.row;
    skill.next = place.next;
    skills.push_back(std::move(skill));
  }
  return skills;
}

void raise(const Lord& lord, const Value& record, int page) {
  LordSkill skill(record);
  // Checked again at the press, since the level, the lock or the free points may have changed
  // while the window stood open.
  if (skill.level >= skill.maxLevel || skill.isLocked(page) || lord.freePoints(page) <= 0) return;
  skill.setLevel(skill.level + 1);
  // Filling up a talent that leads to others posts its id in place of the plain update. At 4 of 5
  // levels with others behind it the unlock news goes out; at 2 of 5 the plain one does.
  if (skill.level == skill.maxLevel && !skill.next.empty()) {
    CCSafeNotificationCenter::postNotification("generalUnlockSkillUpdate", skill.id);
  } else {
    CCSafeNotificationCenter::postNotification("generalSkillUpdate");
  }
}

void openSkill(const Lord& lord, const Value& record, int page, bool isLearnt) {
  const auto look = [=] {
    // Read from the record each time, so the window shows the new level after a raise. `isLearnt`
    // stays as it was when the window opened.
    const LordSkill skill(record);
    return ShownTalent{.level = skill.level,
                       .maxLevel = skill.maxLevel,
                       .points = lord.freePoints(page),
                       .isOwned = isLearnt,
                       .isOpen = isLearnt && !skill.isLocked(page)};
  };
  openTalentWindow(LordSkill(record).id, look, [=](const std::function<void()>& ended) {
    raise(lord, record, page);
    // Called even when raise() has turned the press down, so the window is not left waiting.
    ended();
  });
}

void addLine(Node& tree, const char* picture, const PathLine& line, double length, Point at, int order) {
  const auto sprite = CCLoadSprite::createSprite(picture);
  if (!sprite) return;
  sprite->setAnchorPoint({0.5, 0.5});
  sprite->setPosition(at);
  if (line.isVertical()) sprite->setRotation(90);
  const double drawn = sprite->getContentSize().width;
  // The picture lies flat, and scaling works along its own width even when it is turned upright.
  // One that is 50 wide is thus stretched by 2 for a length of 100, whichever way it runs.
  if (drawn > 0) sprite->setScaleX(length / drawn);
  tree.addChild(sprite, order);
}

}  // namespace

LordTalentTree::LordTalentTree(Size view) : ScrollView(view) {
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  if (isTablet) getContainer()->setScale(2);
  guide->setContentSize(isTablet ? Size{384, 480} : Size{160, 200});
}

void LordTalentTree::show(const Lord& lord, int tab, int page) {
  const std::string line = Lord::lines.at(static_cast<std::size_t>(tab));
  // Taken out before the cells are removed, so that it can join the first cell of the new tree.
  guide->removeFromParent();
  getContainer()->removeAllChildren();
  talents.clear();
  tree = getContainer()->add(make<Node>());
  const Page shown{lord, page, tab, lord.hasLine(line, page)};
  for (const LordSkill& skill : shown.isLearnt ? lord.skills(line, page) : plainLine(line)) addTalent(skill, shown);
  double height = 0;
  // Lines need a second pass, because a talent may lead to one that is added after it. Cells lie
  // below zero: one in row 2 is at -40 - 480 = -520, and raising the tree by 520 brings the lowest
  // cell to 0.
  for (const auto& [id, talent] : talents) {
    addLines(talent, page);
    height = std::max(height, -talent.cell->getPositionY());
  }
  tree->setPositionY(height);
  setScrollSize({width, height});
}

void LordTalentTree::addTalent(const LordSkill& skill, const Page& page) {
  constexpr double firstActiveType = 10;
  const HeroTalentCell::Look look{.talentId = skill.id,
                                  .maxLevel = skill.maxLevel,
                                  .tab = page.tab + 1,
                                  .isOpen = page.isLearnt && !skill.isLocked(page.number),
                                  .glows = toNumber(getPropById(skill.id, "type")) >= firstActiveType};
  const auto cell = make<HeroTalentCell>(
      look, [record = skill.record] { return LordSkill(record).level; }, refTo(*this));
  cell->tapped = [lord = page.lord, record = skill.record, number = page.number, isLearnt = page.isLearnt] {
    openSkill(lord, record, number, isLearnt);
  };
  cell->setPosition(placeOf(skill));
  constexpr int aboveLines = 2;
  tree->addChild(cell, aboveLines);
  // Has to come before the insertion below, as the empty map is what marks the first talent.
  if (talents.empty()) cell->addChild(guide);
  talents.insert_or_assign(skill.id, Talent{skill, cell});
}

void LordTalentTree::addLines(const Talent& talent, int page) {
  std::vector<PathEnd> ends;
  for (const auto& id : talent.skill.next) {
    const auto next = talents.find(id);
    // A link to a talent that this line does not hold is passed over.
    if (next == talents.end()) continue;
    // A way is lit only when the upper talent is at its highest level and the lower one is not
    // locked for another reason.
    const bool isFull = talent.skill.level == talent.skill.maxLevel;
    ends.push_back({next->second.skill.column, isFull && !next->second.skill.isLocked(page)});
  }
  const double bottom = -rowHeight * talent.skill.row;
  bool isBranching = false;
  for (const auto& step : linePath({talent.skill.column}, ends)) {
    for (const PathLine& line : step) {
      // In row 1 `bottom` is -240: the upper upright piece is centred at -250, the crossing one at
      // -280 and the lower upright one at -310.
      Point at{columnWidth * line.start.column, bottom - 40};
      if (line.isVertical()) {
        at.y = bottom - (line.start.tier == 0 ? 10 : 70);
      } else {
        // All pieces start from this one talent, so those to its left run left. From column 2 the
        // middle lies at 160 - 40 = 120 on the left and 160 + 40 = 200 on the right.
        at.x += line.end.column < talent.skill.column ? -columnWidth / 2 : columnWidth / 2;
        isBranching = true;
      }
      addLine(*tree, "UI_Skill_line_01.png", line, line.isVertical() ? 100 : 85, at, line.isVertical() ? -1 : 0);
      // The lit picture goes over the plain one, not in its place, hence the higher order.
      if (line.isOpen) addLine(*tree, "UI_Skill_line_03.png", line, 100, at, 1);
    }
  }
  // Joints belong on a crossing line, so a way straight down gets none. They sit at three fixed
  // places, whichever columns the line reaches.
  if (!isBranching) return;
  for (const double x : {140, 297, 460}) {
    const auto joint = CCLoadSprite::createSprite("UI_Skill_line_02.png");
    if (!joint) return;
    joint->setAnchorPoint({0, 0.5});
    joint->setPosition(x, bottom - 40);
    tree->addChild(joint, 10);
  }
}

void LordTalentTree::showOpened(const std::string& skillId) {
  const auto talent = talents.find(skillId);
  if (talent == talents.end()) return;
  talent->second.cell->showLevel();
  for (const auto& id : talent->second.skill.next) {
    const auto next = talents.find(id);
    // A talent that already has a level was open before and gets no sparks.
    if (next == talents.end() || next->second.skill.level > 0) continue;
    const Size size = next->second.cell->getContentSize();
    addParticles(*next->second.cell, "particle/ScienceOut_", 1, 8)->setPosition(size.width / 2, size.height / 2);
  }
}

void LordTalentTree::bring(double treeHeight, double windowHeight) {
  constexpr double stripAboveTree = 70;
  // With a window height of 600 and a tree height of 1000 the offset is 600 + (70 - 1000) = -330.
  // At a scale of 2 it is 600 - 1860 = -1260, since the tree's measures are scaled and the
  // window's are not.
  const double offset = windowHeight + (stripAboveTree - treeHeight) * getContainer()->getScaleY();
  setContentOffset({0, std::min(offset, maxContainerOffset().y)});
}

void LordTalentTree::scrollToTop() { bring(getScrollSize().height, getViewSize().height); }

void LordTalentTree::scrollTo(const std::string& skillId) {
  const auto talent = talents.find(skillId);
  if (talent == talents.end()) return scrollToTop();
  // Cells are placed downwards from the tree's own position: 520 for the tree and -280 for the
  // cell give a height of 240. Half the view brings that to the middle.
  bring(tree->getPositionY() + talent->second.cell->getPositionY(), getViewSize().height / 2);
}

}  // namespace kingdom
