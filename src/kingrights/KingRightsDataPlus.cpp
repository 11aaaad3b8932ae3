/*
 * Keeps the configured skills of the hall and, for each kingdom looked at, what the server told
 * last. initKingRights reads the lists and the skills once and then asks for the state. Answers go
 * into halls, under 0 for the player's own kingdom; the silver in them is booked on the player's
 * record, and hallNews tells the screens. Each question keeps the number of its kingdom, because
 * the player may look at another one before the answer comes.
 */
#include "kingrights/KingRightsDataPlus.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/modules.h"
#include "game/controller/GlobleDataControoller.h"
#include "kingrights/hallCommands.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/kingdomOffice.h"

namespace kingdom {

namespace {

const RegisterModule module{"kingrights.KingRightsDataPlus"};

/// The main screen shows the player's silver and what he has given of it.
void bookSilver(const Value& reply) {
  // Below this version the player's record is left alone, though the hall itself still takes the
  // new amounts.
  if (!checkVersion("2.0.16")) return;
  if (reply.has("pm")) playerRecord().setProperty("yinBi", reply["pm"].integer());
  if (reply.has("conVal")) playerRecord().setProperty("yinBiGongXian", reply["conVal"].integer());
}

/// How a theft has gone.
void tellTheft(const Value& reply) {
  enum { Done = 1, Caught = 2 };
  const std::int64_t outcome = reply["op"].integer();
  // A theft that succeeded without telling the amount gets no hint, as the text has a place for
  // it.
  if (outcome == Done && !reply.has("steal")) return;
  const std::string text = outcome == Done     ? getLang("146022", reply["steal"])
                           : outcome == Caught ? getLang("146340")
                                               : getLang("146023");
  LuaController::flyHint("", "", text);
}

}  // namespace

// What the game has configured

Value KingRights::rules() { return callItSelfCallFunc(host("LuaController"), "getConfigData", "kingdomskill"); }

void KingRights::initKingRights() {
  // The skills are set only after all lists could be read. Until then each call tries again and
  // asks the server nothing.
  if (!skills) {
    if (!initKingRightUIMap()) return;
    initKingRightsMap();
  }
  getKingRightsDataFromServer();
}

bool KingRights::initKingRightUIMap() {
  if (!checkVersion("2.0.12")) return false;
  const Value configured = rules();
  int number = 0;
  for (auto& list : lists) {
    const std::string key = "k" + std::to_string(++number);
    // The lists before the missing one are already replaced by now; the next attempt begins again
    // with "k1".
    if (!configured.has(key)) return false;
    list = listOf(configured[key].text());
  }
  return true;
}

void KingRights::initKingRightsMap() {
  // From here on hasSkills is true, even if the table has no rows.
  skills.emplace();
  const Value rows = CCCommonUtilsForLua::getGroupByKey("kingdomskill");
  for (const auto& [id, row] : rows.entries()) {
    const KingSkill& skill = skills->emplace(id, KingSkill(id, row)).first->second;
    const auto values = listOf(skill.effectValue);
    // The first value tells which skill or category is restricted, the third is the message; with
    // fewer than three values the skill restricts nothing.
    if (skill.effectType == KingSkill::RestrictSkill && values.size() >= 3)
      restrict(wholeNumber(values[0]), id, values[2]);
    if (skill.effectType == KingSkill::RestrictCategory) restrict(KingSkill::Restricted, id, "146346");
  }
}

void KingRights::restrict(std::int64_t restricted, const std::string& by, const std::string& message) {
  // The first skill that restricts a number sets the message, and later ones only join its list.
  // Numbers that aren't positive are ignored.
  if (restricted > 0) restrictions.try_emplace(restricted, Restriction{{}, message}).first->second.skills.push_back(by);
}

const KingSkill* KingRights::skill(const std::string& id) const {
  if (!skills) return nullptr;
  const auto found = skills->find(id);
  return found == skills->end() ? nullptr : &found->second;
}

const KingRights::Entries& KingRights::entries(int tab, int subtab) const {
  static const Entries none;
  // Two lists for each of the first two tabs, then one: tab 1, subtab 2 gives 1; tab 2, subtab 2
  // gives 3; tab 3 gives 4 whatever the subtab. Anything outside 0 to 4 gets the empty list.
  const int list = tab == 3 ? 4 : (tab - 1) * 2 + subtab - 1;
  return list < 0 || list > 4 ? none : lists[list];
}

HallEntry KingRights::getKingRightsSkillAndState(const std::string& entry) {
  HallEntry read(entry);
  if (skills) {
    // The skill is shared by all lists, so the entry that was read last decides.
    if (const auto found = skills->find(read.skillId); found != skills->end()) found->second.canUse = read.canUse;
  }
  return read;
}

const KingRights::Restriction* KingRights::restriction(const KingSkill& skill) const {
  // Ids and categories are keys of the same map; a restriction of the skill itself goes before one
  // of its category.
  auto found = restrictions.find(wholeNumber(skill.id));
  if (found == restrictions.end()) found = restrictions.find(skill.skillCategory);
  return found == restrictions.end() ? nullptr : &found->second;
}

// The kingdom that is looked at

std::int64_t KingRights::getKingRightsInCurrentServerId() const {
  // A visit to the own server by its number also counts as 0, so that the own hall isn't kept
  // twice.
  return viewed == playerRecord().getProperty("selfServerId").integer() ? 0 : viewed;
}

bool KingRights::getKingRightsCanOpIncrossServer() const {
  return getKingRightsInCurrentServerId() == 0 || KingdomOffice::isKing();
}

// The pointer leads into halls: a new state is written to the same place, but clearData ends it.
KingRightData* KingRights::data() {
  const auto found = halls.find(getKingRightsInCurrentServerId());
  return found == halls.end() ? nullptr : &found->second;
}

void KingRights::getKingRightsDataFromServer(std::function<void()> ended) {
  const std::int64_t kingdom = getKingRightsInCurrentServerId();
  askHall(kingdom,
          {.name = "skill.state.get",
           .succeeded =
               [kingdom](const Value& state) {
                 // The first answer makes an empty hall, so that the exchange below always has a
                 // former one. The new state replaces everything, so skills that it doesn't name
                 // are gone.
                 KingRightData& hall = getInstance().halls.try_emplace(kingdom, Value()).first->second;
                 const auto former = std::exchange(hall, KingRightData(state));
                 if (!state.has("khis")) hall.khisn = former.khisn;  // the answer to the next question has them
                 bookSilver(state);
                 CCSafeNotificationCenter::postNotification(hallNews);
               },
           // Of the player's own hall the answer serves everybody who asks meanwhile, also at its door.
           .paidFor = kingdom == 0 ? "own hall" : "",
           .isSentInTurn = true},
          std::move(ended));
}

void KingRights::getKingRightsHisFromServer() {
  const std::int64_t kingdom = getKingRightsInCurrentServerId();
  askHall(kingdom, {.name = "skill.events",
                    .succeeded =
                        [kingdom](const Value& reply) {
                          auto& halls = getInstance().halls;
                          // If the hall has been cleared meanwhile, the events are dropped, but
                          // the news is still posted.
                          if (const auto hall = halls.find(kingdom); hall != halls.end())
                            hall->second.updateHistory(reply);
                          CCSafeNotificationCenter::postNotification(hallNews);
                        },
                    .isSentInTurn = true});
}

void KingRights::updateKingRightsFromServer(std::int64_t kingdom, const Value& reply) {
  const KingSkill* used = skill(reply["skillId"].text());
  if (used && used->effectType == KingSkill::Harvest && checkVersion("2.0.14"))
    host("LuaController").call("refreshWorldMap");
  // A kingdom whose hall isn't held gets no entry, but silver, gold and the outcome of a theft are
  // still dealt with below. This method posts no hallNews itself.
  if (const auto hall = halls.find(kingdom); hall != halls.end()) hall->second.update(reply);
  bookSilver(reply);
  if (reply.has("gold")) GlobalDataCtr::setPlayerGold(reply["gold"]);
  if (reply.has("op")) tellTheft(reply);
}

}  // namespace kingdom
