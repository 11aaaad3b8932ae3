/*
 * Fills the heads of the troop overview: formation buttons, the summary of soldiers and the
 * summary of traps. The helpers at the top ask the game's controllers and shared data, while the
 * rules for the number of formations and the room in the hospital are in troopOverview. The
 * constructors read these values once, so a summary shows the state at the time it was made.
 */
#include "game/soldier/TroopSummaries.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vazad6/weakSoldiers.h"
#include "game/soldier/troopOverview.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

/// The kinds of room that the game tells.
constexpr int trapRoom = 1;
constexpr int hospitalRoom = 2;

Value armyController() { return host("ArmyController").call("getInstance"); }
double armyCount(const char* question) { return armyController().call(question).number(); }

// Counts only while SVIP is on, the level is above 0 and its end time lies ahead; otherwise it
// adds 0. The levels' records follow each other from 7010, so level 1 reads 7010 and level 3 reads
// 7012.
double formationsFromSvip() {
  const Value owner = playerRecord();
  const std::int64_t level = owner.getProperty("SVIPLevel").integer();
  const bool isRunning =
      host("VipUtil").call("isSVIP").flag() && level > 0 && owner.getProperty("vipEndTime").integer() > getWorldTime();
  constexpr std::int64_t firstLevel = 7010;
  return isRunning ? toNumber(CCCommonUtilsForLua::getPropById(std::to_string(firstLevel + level - 1), "troop")) : 0;
}

// Any value of the switch other than 2 gives 0, whatever the city level or SVIP would allow. That
// also makes areThere false.
std::int64_t formations() {
  constexpr int areOn = 2;
  const bool isOn = sharedData().getProperty("march_formation_switch").integer() == areOn;
  return isOn ? formationCount(cityLevel(), formationsFromSvip()) : 0;
}

// Adds up the "dead" of each entry in treatList, which is what the summary shows as wounded. An
// empty list gives 0.
double wounded() {
  double count = 0;
  for (const auto& [id, unit] : sharedData().getProperty("treatList").entries())
    count += unit.getProperty("dead").number();
  return count;
}

// Collects what roomFor needs. The percentage has two sources: the activity's healing effect
// during the throne battle, the world's dragon playoff addition at other times. Whether it or the
// added number counts is left to roomFor, which goes by isWorldCup.
HospitalRoom hospital() {
  const Value world = host("WorldController").call("getInstance");
  const Value activities = host("ActivityController").call("getInstance");
  const bool isThroneBattle = activities.call("isInNewThroneBattle").flag();
  const auto server = serverType();
  return {
      .room = armyController().call("getMaxNumByType", hospitalRoom).number(),
      .percent = (isThroneBattle ? activities.call("getHealEff") : world.getProperty("dragonPlayoffHospitalAddition"))
                     .number(),
      .added = world.getProperty("worldcupHospitalAdditionNum").number(),
      .isWorldCup = server == ServerType::DragonGlobal};
}

/// A number beside its name, on the side where the player's language goes on.
void write(Label& name, const char* text, Label& number, const std::string& value) {
  // Both texts are set before the number is placed, as the width of a label follows from its text.
  name.setString(getLang(text));
  number.setString(value);
  const double gap = CCCommonUtilsForLua::isIosAndroidPad() ? 20 : 10;
  isMirrored() ? putBefore(number, name, gap) : putBehind(number, name, gap);
}

std::string share(double part, double whole) { return CC_CMDITOA(part) + "/" + CC_CMDITOA(whole); }

}  // namespace

// Needs soldiers as well as formations. It is static so that it can be asked before a node is
// made.
bool FormationButtons::areThere() { return formations() > 0 && armyCount("getTotalArmyMan") > 0; }

FormationButtons::FormationButtons() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_formationNode->setVisible(true);
  constexpr double distance = 60;
  const std::int64_t count = formations();
  std::int64_t number = 0;
  for (auto& button : ui.buttons) {
    ++number;
    button->setVisible(number <= count);
    // Lines the buttons up so that the last visible one stands at 0 and the others to its left.
    // With 3 formations they stand at -120, -60 and 0; the fourth and fifth would be at 60 and 120
    // but are hidden.
    button->setPositionX(static_cast<double>(number - count) * distance);
    // The number is captured by value, so each button keeps its own, counted from 1, while the
    // loop goes on.
    button.on([number] { openHostScreen("MarchFormationView", {{"index", std::to_string(number)}}); });
  }
}

ArmySummary::ArmySummary() {
  CustomUtility::LoadUi(ui, *this);
  auto& world = host("WorldController");
  // More marches under way than the limit allows count as none free: with a limit of 5 and 6 out,
  // the label says "0/5" and not "-1/5".
  const std::int64_t mostMarches = world.call("getMaxMarchCount").integer();
  const std::int64_t freeMarches =
      std::max<std::int64_t>(mostMarches - world.call("getCurrentMarchCount").integer(), 0);
  const double atHome = armyCount("getTotalFree");
  write(*ui.m_armyLabel, "102149", *ui.m_armyNum, CC_CMDITOA(armyCount("getTotalArmyMan")));
  write(*ui.m_marchLabel, "102141", *ui.m_marchNum, std::to_string(freeMarches) + "/" + std::to_string(mostMarches));
  write(*ui.m_foodSpdLabel, "102125", *ui.m_foodSpd, CC_ITOA_K(armyCount("getTotalUpKeep")) + "/h");
  write(*ui.m_woundedLabel, "102186", *ui.m_woundedNum, share(wounded(), roomFor(hospital())));
  ui.m_weakLabel->setString(Vazad6Manager::getArmyWeakMsg());
  ui.m_myTroopLabel->setString(atHome > 0 ? getLang("103694") + " " + CC_CMDITOA(atHome) : getLang("103695"));
}

TrapSummary::TrapSummary() {
  CustomUtility::LoadUi(ui, *this);
  const double built = armyCount("getTotalFortNum");
  write(*ui.m_trapLabel, "102185", *ui.m_trapNum,
        share(built, armyController().call("getMaxNumByType", trapRoom).number()));
  // The tip stands in for the missing list, so it is emptied as soon as one trap has been built.
  ui.m_tipLabel->setString(built > 0 ? "" : getLang("103696"));
}

}  // namespace kingdom
