/*
 * Fills one row of a hall list. Its place decides the background and the tap area, while show
 * looks up the entry at that place and its skill in KingRights, and does so again on hallNews and
 * when the countdown ends. The countdown asks timeLeft and hands the answer to showTime; both read
 * the record of the skill that show found last.
 */
#include "kingrights/KingRightsCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "kingrights/skillTexts.h"
#include "kingrights/skillUse.h"
#include "screen/fields.h"
#include "screen/icons.h"

namespace kingdom {

KingRightsCell::KingRightsCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnNormal1.on([this] { use(); });
  taps = add(make<TapTracker>(TapLimit{50}));
  countdown = add(make<Countdown>([this] { return timeLeft(); }, [this](const TimeLeft& time) { showTime(time); }));
  countdown->ended = [this] { show(); };
  refreshOn(*this, {hallNews}, [this] { show(); });
}

void KingRightsCell::refresh(const Row& value) {
  row = value;
  if (taps) showPlace();
}

void KingRightsCell::showPlace() {
  const bool isFirstTab = row.place.tab == 1;
  ui.m_NodeRed->setVisible(isUsableHere());
  ui.m_NodeBlue->setVisible(isFirstTab && !isUsableHere());
  ui.m_NodeOther->setVisible(!isFirstTab);
  ui.m_lblNormal1Des->setDimensions({isUsableHere() ? 370.0 : 450.0, 0});
  // A cell can be given another row, and the areas of the former place must not stay.
  taps->clearAreas();
  taps->addArea(isUsableHere() ? ui.m_touchNode : ui.m_touchNode1, [this] {
    if (!skillId.empty() && row.tapped) row.tapped(skillId);
  });
  taps->addButton(ui.m_btnNormal1, {});
}

const KingSkillRecord* KingRightsCell::record() const {
  const KingRightData* hall = KingRights::getInstance().data();
  return hall ? hall->kingdomRecord(skillId) : nullptr;
}

void KingRightsCell::show() {
  KingRights& rights = KingRights::getInstance();
  const auto& entries = rights.entries(row.place.tab, row.place.subtab);
  // Places count from 1. An idx of 0 would wrap to a huge index, which the next line treats like
  // any place past the end: it gets an empty entry.
  const auto index = static_cast<std::size_t>(row.place.idx - 1);
  const HallEntry entry = index < entries.size() ? rights.getKingRightsSkillAndState(entries[index]) : HallEntry("");
  skillId = entry.skillId;
  canUse = entry.canUse;

  const KingSkill* skill = rights.skill(skillId);
  const SkillTip tip = getKingRightsSkillTip(skillId, false);
  ui.m_lblNormal1Name->setString(skill ? getLang(tip.name) : "");
  ui.m_lblNormal1Des->setString(tip.description);
  showIcon(*ui.m_nodeNormal1Pic, {{skill && !skill->icon.empty() ? skill->icon + ".png" : ""}});
  ui.m_btnNormal1->setVisible(isUsableHere());
  ui.m_nodeNormal1Bar->setVisible(false);
  if (skill && canUse && !skill->donations().empty()) showDonations(*skill);
  // The second button stands in whenever the first is hidden, so this has to follow showDonations,
  // which hides the first.
  ui.m_btnNormal2->setVisible(!ui.m_btnNormal1->isVisible());
  const bool mayUse = skill && canUse && checkKingrightsPrivilige(*skill, record(), 0).check == SkillPrice::Held;
  ui.m_btnNormal1->setTitle(getLang(mayUse ? "102137" : "119011"));
  // Last, because timeLeft looks up the record by the skillId set above.
  countdown->refresh();
}

/// Players give for it together, until it is released; then it lasts for a while.
void KingRightsCell::showDonations(const KingSkill& skill) {
  const Donations given = getKingrightsNeedToRelease(skill, record());
  ui.m_btnNormal1->setVisible(false);
  ui.m_nodeNormal1Bar->setVisible(given.isReleased || given.need > 0);
  ui.m_progress->setVisible(false);
  ui.m_progress1->setVisible(false);
  ui.m_proTxt->setColor(given.isReleased ? Color{239, 193, 28} : Color{175, 223, 0});
  if (given.isReleased) {
    ui.m_lblNormal1Name->setString(getLang(skill.name) + getLang("146348"));
    ui.m_proTxt->setString("");
  } else if (given.need > 0) {
    // The check for a positive need also keeps the division below from dividing by zero. That
    // division rounds down: 50 given of 300 shows 16%.
    fillBar(*ui.m_progress, *ui.m_nodeBar, ratio(given.has, given.need));
    ui.m_proTxt->setString(std::to_string(given.has * 100 / given.need) + "%");
  }
}

/// Until it can be used again, or else until its effect ends.
TimeLeft KingRightsCell::timeLeft() const {
  const auto* stands = record();
  if (!stands) return {};
  // A running cooldown goes before the effect and has no total, as no bar is drawn for it.
  if (const double rest = secondsLeft(stands->cd); rest > 0) return rest;
  const KingSkill* skill = KingRights::getInstance().skill(skillId);
  // The total is in seconds for the bar: an effectTime of 5 gives 300.
  return {secondsLeft(stands->et), skill ? static_cast<double>(skill->effectTime) * 60 : 0};
}

void KingRightsCell::showTime(const TimeLeft& time) {
  // The time is tested first, because timeLeft gives an empty one when there is no record to read.
  const bool isCooldown = time && secondsLeft(record()->cd) > 0;
  ui.m_nodeCD->setVisible(isCooldown);
  if (!time) return;
  const std::string text = LuaController::getSECLang(toInteger(time.left));
  if (isCooldown) {
    ui.m_cdTxt->setColor({255, 0, 0});
    ui.m_cdTxt->setString(text);
  } else {
    ui.m_proTxt->setString(text);
    fillBar(*ui.m_progress1, *ui.m_nodeBar, time.part());
  }
}

void KingRightsCell::use() {
  if (mayUseSkillsHere()) kingRightsSendUseSkillCMD(skillId, 0, "");
}

}  // namespace kingdom
