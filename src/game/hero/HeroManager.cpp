/*
 * Keeps the heroes, their active skills, the prisoners and the count of free refinings, and fills
 * them from what the server sends. The host functions and push events at the top lead into the
 * methods of the one HeroManager. build comes first after a log-in, because the readers only
 * update heroes that it has made and skip unknown ids. forgetPlayer empties the account but hands
 * the hero objects to former, from which the next build takes them again.
 */
#include "game/hero/HeroManager.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/HeroSkill.h"
#include "game/hero/heroNews.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

HeroManager& heroes() { return HeroManager::getInstance(); }

const HostFunction build{"HeroManager.initHeroInfoFromXML", [] { heroes().build(); }};
const HostFunction read{"HeroManager.initHeroInfo", [](const Value& login) { heroes().read(login); }};
const HostFunction prison{"HeroManager.initPrisonerInfo", [](const Value& login) { heroes().replacePrisoners(login); }};
const HostFunction configuration{"HeroManager.initHeroDataConfigData",
                                 [](const Value& login) { heroes().readConfiguration(login); }};
const HostFunction purge{"HeroManager.purge", [] { heroes().forgetPlayer(); }};

const PushEvent changed{"push.general.info", [](const Value& data) { heroes().read(data); }};
const PushEvent imprisoned{"push.general.prison", [](const Value& data) {
                             // The new list is in place before the news goes out, so listeners
                             // read it and not the old one.
                             heroes().replacePrisoners(data);
                             CCSafeNotificationCenter::postNotification(HeroNews::Prisoners);
                           }};

/// Seconds of a time in milliseconds. What lies in a far future means never.
double timeOf(const Value& milliseconds) {
  constexpr double farFuture = 3000000000;
  // 1700000000000 becomes 1700000000, whereas 9999999999999 gives nearly 10000000000, lies beyond
  // the limit and becomes 0.
  const double seconds = milliseconds.number() / 1000;
  return seconds > farFuture ? 0 : seconds;
}

Prisoner readPrisoner(const Value& entry) {
  Prisoner prisoner{.ownerUid = entry["owneruid"].text(),
                    .ownerName = entry["ownername"].text(),
                    .ownerAlliance = entry["alliancename"].text(),
                    .heroId = entry["generalid"].text(),
                    .capturedAt = entry["robtime"].number() / 1000,
                    .executedAt = entry["killtime"].number() / 1000};
  for (const auto& done : entry["oplist"].items())
    prisoner.insultedUntil[static_cast<HeroInsult>(done["type"].integer())] = done["time"].number() / 1000;
  return prisoner;
}

}  // namespace

Ref<Hero> HeroManager::change(const std::string& id) const {
  // Ids are looked up as numbers, which also puts heroes() in numeric order: 9 before 10.
  const auto found = account.heroes.find(wholeNumber(id));
  return found == account.heroes.end() ? nullptr : found->second;
}

HeroRef HeroManager::hero(const std::string& id) const { return change(id); }

std::vector<HeroRef> HeroManager::heroes() const {
  std::vector<HeroRef> all;
  for (const auto& entry : account.heroes) all.push_back(entry.second);
  return all;
}

bool HeroManager::hasHeroIn(HeroState state) const {
  return std::ranges::any_of(account.heroes, [&](const auto& entry) { return entry.second->state == state; });
}

const LearntHeroSkill* HeroManager::activeSkill(const std::string& skillId) const {
  const auto found = account.skills.find(skillId);
  // An entry that is not learnt stays in the map for its rest time but is not handed out here.
  return found == account.skills.end() || !found->second.isLearnt ? nullptr : &found->second;
}

const Prisoner* HeroManager::prisoner(const std::string& key) const {
  const auto found = account.prisoners.find(key);
  return found == account.prisoners.end() ? nullptr : &found->second;
}

std::size_t HeroManager::prisonCapacity() {
  auto& buildings = host("FunBuildController");
  const Value prison =
      buildings.call("getFunbuildForLua", buildings.call("getMaxLvBuildByType", FUN_BUILD_HERO_PRISON));
  constexpr std::int64_t most = 1000;  // places that anybody could look through
  // Clamped before the cast, since a negative number would turn into a huge size. Without a prison
  // there is room for one.
  return prison ? static_cast<std::size_t>(std::clamp<std::int64_t>(prison.getProperty("para1").integer(), 0, most))
                : 1;
}

std::int64_t HeroManager::freeRefines() {
  // The count belongs to the day in refinedDay and starts from 0 again on another day. With 3 free
  // ones, 1 used leaves 2, and 5 used leave 0, not a negative number.
  if (!host("ActivityController").call("checkIsToday", account.refinedDay).flag()) {
    account.refinedDay = getTimeStamp();
    account.refined = 0;
  }
  return std::max<std::int64_t>(mostFreeRefines - account.refined, 0);
}

void HeroManager::setFreeRefines(std::int64_t left) {
  account.refined = mostFreeRefines - std::max<std::int64_t>(left, 0);
}

void HeroManager::build() {
  if (!account.heroes.empty()) return;
  offices.build();  // the heroes who hold posts come next
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_base");
  for (const auto& entry : rows.entries()) {
    const Hero read(entry.second);
    const std::int64_t id = wholeNumber(read.id);
    // former gives the object of the earlier log-in, or null for an id it lacks. An old object is
    // overwritten in place, so screens that still hold it see the new values; a null one is
    // replaced by a new hero.
    auto& hero = account.heroes[id] = former[id];
    hero ? void(*hero = read) : void(hero = make<Hero>(read));
  }
  former.clear();
}

void HeroManager::readConfiguration(const Value& login) {
  const Value& groups = login["dataConfig"];
  const char* const posts[] = {"k2", "k3", "k4"};
  for (int post = HeroOffice::Master; post <= HeroOffice::Executive; ++post) {
    // k2 to k4 belong to the posts 0 to 2 in this order. A post without a weight here keeps the
    // one it had.
    const Value& weight = groups["general_official"][posts[post]];
    if (weight) offices.setWeight(static_cast<HeroOffice::Post>(post), weight.number());
  }
  if (groups.has("general_buy")) limits = groups["general_buy"].copy();
  const Value& refining = groups["general_random_effect"];
  if (refining.has("k7")) grades = refining["k7"].text();
  if (refining.has("k4")) mostFreeRefines = refining["k4"].integer();
  if (const Value& refined = login["mixedInfo"]["generalRefineCount"]) account.refined = refined.integer();
  // Dates the count just read. With the 0 of a fresh account, freeRefines would take it for
  // another day's and drop it.
  account.refinedDay = getTimeStamp();
}

void HeroManager::read(const Value& reply) {
  readHeroes(reply["generallist"]);
  // Asked for, because readBoughtFragments first sets the counts of all heroes to zero; a reply
  // without the list must leave them.
  if (reply.has("generalBuyList")) readBoughtFragments(reply["generalBuyList"]);
}

void HeroManager::readHeroes(const Value& list) {
  for (const auto& entry : list.items()) {
    const std::string id = entry["id"].text();
    const auto hero = change(id);
    if (!hero) {
      Dprint("no hero", id);
      continue;
    }
    hero->update(entry);
    readSkills(id, entry["skillInfo"]);
    const Value& post = entry["heroOffice"];
    offices.appoint(id, post["officeId"].text(), post["position"].integer());
  }
}

void HeroManager::readSkills(const std::string& heroId, const Value& list) {
  for (const auto& entry : list.items()) {
    const std::string id = entry["skillId"].text();
    if (id.empty()) continue;
    account.skills[id] = {.heroId = heroId,
                          .state = entry["state"].integer(),
                          .activeUntil = timeOf(entry["actTime"]),
                          .coolUntil = timeOf(entry["endTime"])};
  }
}

void HeroManager::forgetSkills(const std::string& heroId) {
  std::erase_if(account.skills, [&](const auto& skill) { return skill.second.heroId == heroId; });
}

void HeroManager::changeTalents(const std::string& heroId, std::map<std::string, int> talents,
                                std::int64_t pointsLeft) {
  const auto hero = change(heroId);
  if (!hero) return;
  std::erase_if(talents, [](const auto& talent) { return talent.second <= 0; });
  // Must run while hero->talents is still the old set. A skill is learnt if the new talents teach
  // it, or if it was learnt and this hero's old talents did not contain it, as with skills of
  // other heroes. One that only the old talents taught turns to false but keeps its coolUntil.
  for (auto& [id, skill] : account.skills)
    skill.isLearnt = talents.contains(id) || (skill.isLearnt && !hero->talents.contains(id));
  for (const auto& [id, level] : talents) {
    // try_emplace leaves an existing entry alone, with its running times; only a skill not yet
    // known gets a new one.
    if (isUsedSkill(HeroSkill{id}.type())) account.skills.try_emplace(id, LearntHeroSkill{.heroId = heroId});
  }
  hero->talents = std::move(talents);
  hero->talentPoints = pointsLeft;
}

void HeroManager::readBoughtFragments(const Value& list) {
  for (const auto& entry : account.heroes) entry.second->bought = {};
  for (const auto& entry : list.items()) {
    const auto hero = change(entry["generalId"].text());
    if (!hero) continue;
    for (std::size_t price = 0; price < hero->bought.size(); ++price)
      hero->bought[price] = entry["buyCountType" + std::to_string(price + 1)].integer();
  }
}

void HeroManager::readRefining(const std::string& heroId, const Value& reply) {
  const auto hero = change(heroId);
  if (!hero) return Dprint("no hero", heroId);
  if (reply.has("refinepropertylist")) hero->setAttributes(reply["refinepropertylist"]);
  hero->setRefining(reply);
  hero->setEffects(reply["buff"]);
  GlobalDataCtr::bookGold(reply);
  const Value& item = reply["goods"];
  if (item.has("itemId") && item.has("count")) setItemCount(item["itemId"].text(), item["count"].integer());
}

void HeroManager::replacePrisoners(const Value& reply) {
  // A reply without a list leaves the prisoners alone; an empty list empties the prison.
  if (!reply["prisonlist"].isList()) return;
  account.prisoners.clear();
  mergePrisoners(reply);
}

void HeroManager::mergePrisoners(const Value& reply) {
  for (const auto& entry : reply["prisonlist"].items()) {
    if (!entry.isDictionary()) continue;
    Prisoner prisoner = readPrisoner(entry);
    const std::string key = prisoner.key();
    account.prisoners[key] = std::move(prisoner);
  }
}

void HeroManager::forgetPlayer() {
  // A second call before the next build finds no heroes and must not overwrite former with
  // nothing.
  if (!account.heroes.empty()) former = std::move(account.heroes);
  account = {};
  waitingSkill.reset();
  offices.clear();
}

}  // namespace kingdom
