/*
 * Decides whether a skill of the hall can be used, what it costs, and sends the use.
 * kingRightsSendUseSkillCMD() checks client, restrictions, money and office in that order before
 * use() builds the request. The answer updates the shared KingRights data, and notifications then
 * tell the screens. The cooldown has a check of its own, kingRightsBeforeSendUseSkillCMDCheck(),
 * which callers have to make first.
 */
#include "kingrights/skillUse.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "kingrights/hallCommands.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

// Both the command's name and the key under which all uses of the kingdom's skills wait, which is
// why they block one another.
constexpr const char* kingdomUse = "skill.king.use";
constexpr const char* theft = "1501011";
constexpr const char* harvest = "1503008";

/// One of a list, by its place from 1; the last one for all further places.
std::string nth(const std::string& list, std::int64_t place) {
  const auto entries = listOf(list);
  if (entries.empty()) return {};
  // Of three entries, place 0 gives the first and place 7 the third. clamp() needs a list that
  // isn't empty, hence the return above.
  return entries[static_cast<std::size_t>(
                     std::clamp<std::int64_t>(place, 1, static_cast<std::int64_t>(entries.size()))) -
                 1];
}

std::int64_t priceOf(const KingSkill& skill, const KingSkillRecord* record, int option) {
  std::string price = skill.costMaterial;
  // When players give for the skill, the price is the amount they chose, or "0" for none. This is
  // a single entry, so nth() below returns it however often the skill has been used.
  if (!skill.donations().empty()) price = option > 0 ? nth(skill.needToRelease, option) : "0";
  const std::int64_t cost = wholeNumber(nth(price, record ? record->tut.value_or(1) + 1 : 1));
  if (skill.id != theft || !record || !record->tut) return cost;
  const Value rules = KingRights::rules();
  if (!rules.has("k8") || !rules.has("k9")) return cost;
  // The price rises by k8 with each use up to k9: a cost of 100 with k8 = 50, k9 = 200 and three
  // uses would be 250 and becomes 200.
  return std::min(cost + rules["k8"].integer() * *record->tut, rules["k9"].integer());
}

SkillPrice::Right rightTo(const KingSkill& skill) {
  if (skill.privilige == "0") return SkillPrice::Held;
  const std::string office = playerRecord().getProperty("officer").text();
  if (skill.privilige == office) return SkillPrice::Held;
  // Without a ";" the skill belongs to a single office, so callers can tell the player of that one
  // rather than of several.
  if (skill.privilige.find(';') == std::string::npos) return SkillPrice::OtherOffice;
  const auto offices = listOf(skill.privilige);
  return std::ranges::find(offices, office) != offices.end() ? SkillPrice::Held : SkillPrice::NoneOfTheOffices;
}

bool isClientNewEnough(const KingSkill& skill) { return skill.needEdition.empty() || checkVersion(skill.needEdition); }

bool refuse(const std::string& text) {
  LuaController::flyHint("", "", getLang(text), 0.5);
  return false;
}

void use(const KingSkill& skill, int option, const std::string& value,
         std::function<void(const Value& reply)> succeeded) {
  const std::int64_t kingdom = KingRights::getInstance().getKingRightsInCurrentServerId();
  // Holds a copy of the id, since the answer comes after this function has returned and the skill
  // is only a reference here.
  const auto tell = [id = skill.id] { CCSafeNotificationCenter::postNotification(hallNews, id); };
  const auto ended = [isPersonal = skill.isPersonal()] {
    if (!isPersonal) CCSafeNotificationCenter::postNotification(kingdomUseEnded);
  };
  // The key in paidFor has to be formed as in isUseAsked(). A personal skill waits under its own
  // id and so doesn't hold up others.
  Request request{.name = skill.isPersonal() ? "skill.personal.use" : kingdomUse,
                  .params = {{"skillId", skill.id}},
                  .succeeded =
                      [kingdom, tell, succeeded = std::move(succeeded)](const Value& reply) {
                        // The data is updated first, so that the callback and those who hear
                        // `hallNews` already find the new state.
                        KingRights::getInstance().updateKingRightsFromServer(kingdom, reply);
                        if (succeeded) succeeded(reply);
                        tell();
                      },
                  .paidFor = skill.isPersonal() ? skill.id : kingdomUse,
                  // Somebody else may have been faster.
                  .refused = [](const Value&) { KingRights::getInstance().getKingRightsDataFromServer(); },
                  // Others wait until this has been told, too.
                  .lost = [ended] { KingRights::getInstance().getKingRightsDataFromServer(ended); }};
  // "di" and "value" are left out when there is nothing to tell.
  if (option > 0) request.params.set("di", std::to_string(option));
  if (!value.empty()) request.params.set("value", value);
  askHall(kingdom, std::move(request), ended);
}

}  // namespace

SkillPrice checkKingrightsPrivilige(const KingSkill& skill, const KingSkillRecord* record, int option) {
  const KingRightData* hall = KingRights::getInstance().data();
  // Without the hall's data the player counts as having 0, so only a skill that costs nothing is
  // affordable.
  return {.check = rightTo(skill),
          .cost = priceOf(skill, record, option),
          .have = !hall                ? 0
                  : skill.isPersonal() ? hall->pm
                                       : hall->km};
}

Donations getKingrightsNeedToRelease(const KingSkill& skill, const KingSkillRecord* record) {
  // Here costMaterial is the total to be collected, not what one player pays; that is one of the
  // amounts.
  return {.need = wholeNumber(skill.costMaterial),
          .has = record ? record->hdm : 0,
          .amounts = skill.donations(),
          .isReleased = record && secondsLeft(record->et) > 0};
}

bool mayUseSkillsHere() {
  const bool may = KingRights::getInstance().getKingRightsCanOpIncrossServer();
  if (!may) LuaController::flyHint("", "", getLang("146393"));
  return may;
}

bool kingRightsBeforeSendUseSkillCMDCheck(const std::string& skillId) {
  const KingRightData* hall = KingRights::getInstance().data();
  // Without data no cooldown is known, so the use isn't held back here.
  if (!hall) return true;
  // A skill may have a record with the kingdom, with the player or with both; either cooldown is
  // enough to refuse.
  for (const auto* record : {hall->kingdomRecord(skillId), hall->personalRecord(skillId)}) {
    if (!record || secondsLeft(record->cd) <= 0) continue;
    LuaController::flyHint("", "", getLang("146323"));
    return false;
  }
  return true;
}

bool kingRightsSendUseSkillCMD(const std::string& skillId, int option, const std::string& value,
                               std::function<void(const Value& reply)> succeeded) {
  KingRights& rights = KingRights::getInstance();
  const KingSkill* skill = rights.skill(skillId);
  if (!skill) return false;
  if (!isClientNewEnough(*skill)) return refuse("145035");
  const KingRightData* hall = rights.data();
  const auto record = [&](const std::string& id) { return hall ? hall->kingdomRecord(id) : nullptr; };
  if (const auto* restriction = rights.restriction(*skill)) {
    // What counts is whether the effect of a restricting skill still runs, not whether that skill
    // is cooling down.
    const auto isInEffect = [&](const std::string& id) { return record(id) && secondsLeft(record(id)->et) > 0; };
    if (std::ranges::any_of(restriction->skills, isInEffect)) return refuse(restriction->message);
  }
  const SkillPrice price = checkKingrightsPrivilige(*skill, record(skillId), option);
  // Money comes before office, so a player who lacks both hears of the money.
  if (!price.isAffordable()) return refuse(skill->isPersonal() ? "146001" : "146322");
  if (price.check != SkillPrice::Held) return true;
  // Another use of the kingdom's skills still waits for its answer. Nothing is sent, and the
  // notification lets screens show that; personal skills skip this check.
  if (!skill->isPersonal() && isUseAsked(*skill)) {
    CCSafeNotificationCenter::postNotification(kingdomUseRuns);
    return true;
  }
  use(*skill, option, value, std::move(succeeded));
  return true;
}

bool isUseAsked(const KingSkill& skill) { return isAsked(skill.isPersonal() ? skill.id : kingdomUse); }

bool canHarvest() {
  KingRights& rights = KingRights::getInstance();
  const KingSkill* skill = rights.skill(harvest);
  if (!skill || !rights.data() || !isClientNewEnough(*skill)) return false;
  const auto& listed = rights.entries(2, 2);
  const bool isListed = std::ranges::find(listed, harvest + std::string("_1")) != listed.end();
  // What the entry read last said goes before the list, which only decides while canUse is
  // unknown. Only the right is taken from the price, so no record or option is needed.
  return skill->canUse.value_or(isListed) && checkKingrightsPrivilige(*skill, nullptr, 0).check == SkillPrice::Held;
}

}  // namespace kingdom
