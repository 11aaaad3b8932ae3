/*
 * Fills a table cell with one building skill: its description, what has been given for it, the
 * price of a donation and the time it still cools. build() loads the layout and connects the
 * buttons once; refresh() then stores a row and redraws everything from it. The buttons and the
 * countdown read the stored row when they fire, so a reused cell acts for the skill it shows now.
 */
#include "game/KingdomMiracle/ADSkillCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/KingdomMiracle/holderPicture.h"
#include "game/utility/utilityFunc.h"
#include "screen/centred.h"
#include "screen/kingdomOffice.h"
#include "screen/partOf.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

/// How much has been given of a resource. The layout knows the parts by their tags.
void showBar(Node& place, const BuildingSkill::Collected& collected, Point otherwiseAt) {
  enum { Bar = 1, Text = 2, Icon = 3 };
  const auto& [given, needed] = collected;
  // When nothing is needed the bar is full, which also avoids a division by zero.
  if (const auto bar = place.getChildByTag(Bar)) bar->setScaleX(needed > 0 ? given.count / needed : 1);
  partOf<Label>(place, Text, otherwiseAt)->setString(numberText(given.count) + "/" + numberText(needed));
  const auto icon = partOf<Node>(place, Icon, otherwiseAt - Point{125, 0});
  // The minimum of 30 keeps the picture visible where the icon's node has no size of its own.
  showInside(*icon, resourceIcon(given.type), std::max(icon->getContentSize().width, 30.0));
}

}  // namespace

Size ADSkillCell::sizeOf(const BuildingSkillRow& row) {
  // The scale is the one build() gives the cell, so the table's room and the drawing agree.
  return {640 * phoneLayoutScale(), (row.isOpen ? 350 : 130) * phoneLayoutScale()};
}

void ADSkillCell::build() {
  CustomUtility::LoadUi(ui, *this);
  setScale(phoneLayoutScale());
  ui.m_btnDonate->setTitle(getLang("190531"));
  ui.m_btnSkillUse->setTitle(getLang("190532"));
  ui.m_btnDonate.on([this] { row.donate(row.skill); });
  ui.m_btnSkillUse.on([this] { row.use(row.skill); });
  cooling = add(make<Countdown>(
      [this] { return row.skill.coolsUntil > 0 ? row.skill.coolsUntil - static_cast<double>(getTimeStamp()) : 0; },
      [this](const TimeLeft& left) { showCooling(left); }));
}

void ADSkillCell::refresh(const BuildingSkillRow& shown) {
  // Stored first, since the helpers and the countdown read `row` and not the argument.
  row = shown;
  const BuildingSkill& skill = row.skill;
  // An open cell lifts the description by the height of m_node2 to make room below it.
  ui.m_descNode->setPositionY(row.isOpen ? ui.m_node2->getContentSize().height : 0);
  ui.m_sprArrow->setRotation(row.isOpen ? 90 : 0);
  ui.m_sprArrow->setVisible(!skill.collected.empty());
  ui.m_resourceNode->setVisible(row.isOpen);
  showInside(*ui.m_skillIcon, knownPicture(skill.icon + ".png", ""), ui.m_skillIcon->getContentSize().width);
  ui.m_skillName->setString(skill.name);
  ui.m_skillDesc->setString(skill.description);
  enableButtons();
  // Emptied even if nothing is collected, or a reused cell would keep the last skill's price.
  ui.m_costNode->removeAllChildren();
  if (!skill.collected.empty()) showCollected();
  cooling->refresh();
}

void ADSkillCell::enableButtons() {
  const bool waits = isAsked(row.skill.id);
  ui.m_btnDonate->setEnabled(!waits);
  ui.m_btnSkillUse->setEnabled(!waits && row.skill.isFor(KingdomOffice::own()));
}

void ADSkillCell::showCollected() {
  // The layout has two bars, so `collected` must hold two entries whenever it is not empty.
  showBar(*ui.m_resourceNode1, row.skill.collected[0], {160, 60});
  showBar(*ui.m_resourceNode2, row.skill.collected[1], {160, 20});
  showDonation();
}

/// What one donation takes, around the middle of its place.
void ADSkillCell::showDonation() {
  constexpr double iconWidth = 30;
  const auto line = ui.m_costNode->add(make<Node>());
  double x = 0;
  for (const auto& [type, count] : row.skill.donation) {
    const auto icon = line->add(make<Node>());
    icon->setContentSize({iconWidth, iconWidth});
    icon->setPositionX(x);
    showInside(*icon, resourceIcon(type), iconWidth);
    x += iconWidth;
    const auto amount = line->add(make<Label>(shortAmount(count), 20));
    amount->setAnchorPoint({0, 0});
    amount->setPositionX(x);
    x += amount->getContentSize().width + 5;
  }
  // Two amounts 40 wide give x = 2 * (30 + 40 + 5) = 150, and the line moves 75 to the left. The
  // gap after the last amount counts too.
  line->setPositionX(-x / 2);
}

void ADSkillCell::showCooling(const TimeLeft& left) {
  ui.m_timeNode->setVisible(static_cast<bool>(left));
  if (!left) return;
  ui.m_labelTime->setString(left.text());
  // The colour follows isReady and not the time left, so a skill can be ready while the countdown
  // still runs.
  ui.m_labelTime->setColor(row.skill.isReady ? Color{34, 252, 255} : colors::red);
}

}  // namespace kingdom
