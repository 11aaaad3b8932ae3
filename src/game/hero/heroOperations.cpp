/*
 * Sends the player's requests about heroes, refining and prisoners to the server and works their
 * replies into HeroManager. A reply is stored first and announced through HeroNews afterwards,
 * because screens read the manager anew when they hear the news. Operations that send nothing call
 * their Ended themselves, while the others hand it to send. A skill that needs a tile takes two
 * steps: it waits in the manager's waitingSkill until the event with the chosen point arrives.
 */
#include "game/hero/heroOperations.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroNews.h"
#include "game/talents/talents.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

HeroManager& heroes() { return HeroManager::getInstance(); }

void tell(const char* news, const Value& object = {}) { CCSafeNotificationCenter::postNotification(news, object); }

// For operations that end without a request, so that a caller waiting for the end still hears of
// it.
void skip(const Ended& ended) {
  if (ended) ended();
}

// What replies tell beside the heroes

/// {"itemId", "count"}: how many are left.
void readItem(const Value& item) {
  // Both fields must be there; a reply that says nothing of an item leaves the counts alone.
  if (item.has("itemId") && item.has("count")) setItemCount(item["itemId"].text(), item["count"].integer());
}

void readHeroes(const Value& reply) {
  heroes().read(reply);
  tell(HeroNews::Heroes);
}

/// How much experience the items have brought; nothing when the game does not know them.
std::optional<std::int64_t> readSpentExperience(const Value& item) {
  const std::string id = item["itemId"].text();
  const auto held = getToolInfo(id);
  if (!held) return std::nullopt;
  // The reply tells what is left, not what was used. With 10 held, 7 left and 500 each, the items
  // have brought 1500.
  const std::int64_t left = item["count"].integer();
  setItemCount(id, left);
  return toInteger(static_cast<double>(held->count - left) * toNumber(held->para2));
}

void readFeeding(const std::string& heroId, const Value& reply) {
  const HeroRef hero = heroes().hero(heroId);
  // The level is copied before the reply is read, since the comparison below needs the old one to
  // tell whether the hero has risen.
  const std::int64_t before = hero ? hero->level : 0;
  heroes().read(reply);
  const Value& item = reply["expitem"];
  const auto gained = item ? readSpentExperience(item) : std::nullopt;
  if (gained && hero) {
    const std::string experience = CC_CMDITOA(*gained);
    hint(hero->level > before ? getLang("169731", hero->name(), experience, hero->level)
                              : getLang("169730", hero->name(), experience));
  }
  // The news of the item goes out even when the hero was not found, as its count has changed all
  // the same.
  if (gained) tell(MSG_REFREASH_TOOL_DATA, item["itemId"].integer());
  tell(HeroNews::Heroes);
}

void readPurchase(const Value& reply) {
  if (reply.has("generalBuyList")) heroes().readBoughtFragments(reply["generalBuyList"]);
  const std::string item = reply["itemId"].text();
  const std::int64_t count = reply["count"].integer();
  // Here count is what was bought, unlike in readItem, so it is added: 4 held and 3 bought are
  // stored as 7. An item that the game doesn't know gets no count, but the gold is still booked
  // and the hint shown.
  if (const auto held = item.empty() ? std::nullopt : getToolInfo(item)) setItemCount(item, held->count + count);
  GlobalDataCtr::bookGold(reply);
  if (!item.empty() && count > 0) hint(getLang("169732", count, nameById(item)));
  tell(HeroNews::Fragments);
}

void readRefining(const Value& reply, const char* news) {
  // The hero's id is taken from infoDic in the reply, not from the request.
  heroes().readRefining(reply["infoDic"]["id"].text(), reply);
  tell(news);
}

/// A request about refining. Its reply names the hero.
void refine(const char* name, const std::string& heroId, Value params, const char* news, Ended ended) {
  // Adds the hero's id to whatever the caller has put into params. The news is captured as a bare
  // pointer, so it has to outlive the reply, as the constants of HeroNews do.
  send({.name = std::string("newgeneral.") + name,
        .params = std::move(params.set("id", wholeNumber(heroId))),
        .succeeded = [news](const Value& reply) { readRefining(reply, news); },
        .paidFor = heroId},
       std::move(ended));
}

void station(const char* name, const char* sound, const std::string& heroId, const std::string& buildingUuid,
             std::function<void()> done, Ended ended) {
  playSound(sound);
  // A reply without generallist changes nothing: no news goes out and done is not called.
  // Otherwise done runs last, when the manager already holds the new state.
  send({.name = name,
        .params = {{"id", wholeNumber(heroId)}, {"buildinguuid", buildingUuid}},
        .succeeded =
            [done = std::move(done)](const Value& reply) {
              if (!reply.has("generallist")) return;
              readHeroes(reply);
              if (done) done();
            },
        .paidFor = buildingUuid,
        .isSentInTurn = true},
       std::move(ended));
}

/// The prisoner leaves, one way or the other.
void dismiss(const char* name, const std::string& ownerUid, const std::string& heroId, const char* text, Ended ended) {
  // Owner and hero together name a prisoner, since the manager's key is the two ids joined. The
  // key to remove is built from the reply. The text is kept as a pointer until then, so pass a
  // literal.
  send({.name = name,
        .params = {{"owneruid", ownerUid}, {"generalid", heroId}},
        .succeeded =
            [text](const Value& reply) {
              heroes().removePrisoner(reply["owneruid"].text() + reply["generalid"].text());
              hint(getLang(text));
              tell(HeroNews::Prisoners);
            },
        .paidFor = ownerUid + heroId},
       std::move(ended));
}

void useSkill(const std::string& heroId, const std::string& skillId, const Value& tile, Ended ended) {
  Value params{{"id", wholeNumber(heroId)}, {"skillId", skillId}};
  // The entries of the tile are sent beside the id and the skill, at the same level. A tile entry
  // named like one of those would replace it.
  for (const auto& [key, value] : tile.entries()) params.set(key, value);
  // Whether there is a tile is worked out now and captured by value, because the reference to it
  // may be gone when the reply comes.
  send({.name = "newgeneral.skilluse",
        .params = params,
        .succeeded =
            [isOnTile = !tile.empty()](const Value& reply) {
              readHeroes(reply);
              if (isOnTile) tell(HeroNews::SkillOnTile);
            },
        .paidFor = skillId,
        .subject = "skillId"},
       std::move(ended));
}

// These modes go to the world's controller and come back in useWaitingHeroSkill, which picks the
// resource by them. Neither may be 0, which tileModeOf returns for skills without a choice.
constexpr int woodOrIron = 5;
constexpr int stoneOrFood = 6;

/// What the game lets the player choose for a skill that brings resources; 0 for any other skill.
int tileModeOf(const std::string& skillId) {
  for (const char* id : {"86252", "86260", "86270"}) {
    if (skillId == id) return woodOrIron;
  }
  for (const char* id : {"86202", "86214", "86221"}) {
    if (skillId == id) return stoneOrFood;
  }
  return 0;
}

void chooseTile(const WaitingHeroSkill& skill) {
  // Set before the map moves, so that the skill is there when the tile is chosen. A skill that was
  // still waiting is replaced.
  heroes().waitingSkill = skill;
  auto& world = host("WorldController");
  const Value controller = world.call("getInstance");
  controller.setProperty("openAddResourceType", skill.tileMode);
  const Value point = controller.getProperty("selfPoint");
  // Outside the world the game is sent to the tile by its index. In the world it is enough to
  // clear the screen and move the map to the point.
  if (!isInWorld()) return goToTile(world.call("getIndexByPoint", point).integer());
  clearScreen();
  host("WorldMapView").call("gotoTilePoint", point, true);
}

// An event without data is ignored and leaves the skill waiting.
const HostEvent tileChosen{"onUseHeroSkill", [](Value& data, const std::string&) {
                             if (data) useWaitingHeroSkill(data["points"]);
                           }};

}  // namespace

void recruitHero(const std::string& heroId, Ended ended) {
  send({.name = "newgeneral.recruit",
        .params = {{"id", wholeNumber(heroId)}},
        .succeeded =
            [](const Value& reply) {
              // The item that was spent stands in the reply itself, next to the heroes, so the
              // whole reply is read twice.
              readItem(reply);
              readHeroes(reply);
            },
        .paidFor = heroId},
       std::move(ended));
}

void feedHero(const std::string& heroId, const std::string& itemUuid, std::int64_t count, Ended ended) {
  // Without an item there is nothing to send, and no sound is played either.
  if (itemUuid.empty()) return skip(ended);
  playSound("ui_exp_v7");
  send({.name = "newgeneral.addexp",
        .params = {{"id", wholeNumber(heroId)}, {"goods", itemUuid}, {"count", count}},
        .succeeded = [heroId](const Value& reply) { readFeeding(heroId, reply); },
        .paidFor = heroId},
       std::move(ended));
}

void breakThrough(const std::string& heroId, Ended ended) {
  send({.name = "newgeneral.breach",
        .params = {{"id", wholeNumber(heroId)}},
        .succeeded =
            [heroId](const Value& reply) {
              // Only the breakthroughs are taken from this reply, and only if the manager still
              // finds the hero. The news is told in either case.
              if (const auto hero = heroes().change(heroId)) hero->setBreakthroughs(reply["breach"].text());
              tell(HeroNews::Breakthrough);
            },
        .paidFor = heroId,
        .isStrict = true},
       std::move(ended));
}

void raiseHeroStar(const std::string& heroId, Ended ended) {
  send({.name = "newgeneral.star",
        .params = {{"id", wholeNumber(heroId)}},
        .succeeded =
            [heroId](const Value& reply) {
              if (const auto hero = heroes().change(heroId)) hero->setStar(reply["star"].integer());
              // A new star can come with new refining data, which must be stored before the news
              // makes screens read it.
              heroes().readRefining(heroId, reply);
              tell(HeroNews::Star, heroId);
            },
        .paidFor = heroId,
        .isStrict = true},
       std::move(ended));
}

void raiseExclusiveSkill(const std::string& skillId, Ended ended) {
  // The caller names only the skill; the hero it belongs to is read from the skill's row.
  const std::string heroId = CCCommonUtilsForLua::getPropById(skillId, "general");
  send({.name = "newgeneral.baseskillup",
        .params = {{"id", wholeNumber(heroId)}, {"baseskillid", wholeNumber(skillId)}},
        .succeeded =
            [heroId, skillId](const Value& reply) {
              const std::string raised = reply["id"].text();
              const std::int64_t level = reply["level"].integer();
              const auto hero = heroes().change(heroId);
              // The reply names the skill that has risen. Without an id or a level above 0 the
              // hero's skills stay as they are, while refining is still read and the news still
              // carries the skill that was asked for.
              if (hero && !raised.empty() && level > 0) hero->setSkillLevel(raised, level);
              heroes().readRefining(heroId, reply);
              tell(HeroNews::ExclusiveSkill, skillId);
            },
        .paidFor = skillId,
        .isStrict = true},
       std::move(ended));
}

void buyHeroFragments(const std::string& heroId, int price, std::int64_t count, Ended ended) {
  send({.name = "newgeneral.buy",
        .params = {{"generalId", wholeNumber(heroId)}, {"buyCountType", price}, {"buyCount", count}},
        .succeeded = readPurchase,
        .paidFor = heroId},
       std::move(ended));
}

void useHeroSkill(const std::string& heroId, const std::string& skillId, Ended ended) {
  if (skillId.empty()) return skip(ended);
  // A skill such as "86260" gives mode 5 and only starts the choice of a tile. This operation ends
  // here, and the request is sent later by useWaitingHeroSkill.
  if (const int mode = tileModeOf(skillId)) {
    chooseTile({heroId, skillId, mode});
    return skip(ended);
  }
  useSkill(heroId, skillId, {}, std::move(ended));
}

void useWaitingHeroSkill(const Value& points, Ended ended) {
  if (!heroes().waitingSkill || !points) return skip(ended);
  // Takes the skill out of the manager as it is read, so a second event for the same choice finds
  // none and sends nothing.
  const auto skill = std::exchange(heroes().waitingSkill, std::nullopt);
  using namespace WorldResourceType;
  // Chance decides between the two resources of the mode, half and half. In mode 6 a true gives
  // stone and a false gives food.
  const bool isFirst = engine().random.chance(0.5);
  const int resource = skill->tileMode == woodOrIron ? (isFirst ? Wood : Iron) : (isFirst ? Stone : Food);
  // The server gets a list of points, so the single one is wrapped. As the tile is not empty, the
  // reply also brings the news SkillOnTile.
  useSkill(skill->heroId, skill->skillId, {{"points", luaToArray(Value::list({points}))}, {"resType", resource}},
           std::move(ended));
}

void raiseHeroTalent(const std::string& heroId, const std::string& talentId, int full, Ended ended) {
  send({.name = "newgeneral.activatetalent",
        .params = {{"id", wholeNumber(heroId)}, {"talentid", wholeNumber(talentId)}, {"full", full}},
        .succeeded = readHeroes,
        .paidFor = talentId},
       std::move(ended));
}

void resetHeroTalents(const std::string& heroId, Ended ended) {
  const auto item = getToolInfo(talentResetItem);
  // The uuid of the reset item is sent only if the player has at least one. The reply is then read
  // for both the item's count and the gold.
  send({.name = "newgeneral.resettalent",
        .params = {{"id", wholeNumber(heroId)}, {"goods", item && item->count > 0 ? item->uuid : ""}},
        .succeeded =
            [](const Value& reply) {
              readItem(reply["talentitem"]);
              GlobalDataCtr::bookGold(reply);
              // Skills go with the talents that taught them; the reply names those that are left.
              for (const auto& hero : reply["generallist"].items()) heroes().forgetSkills(hero["id"].text());
              // Must come after the skills are forgotten, or those that the reply has just named
              // would be lost again.
              readHeroes(reply);
            },
        .paidFor = heroId},
       std::move(ended));
}

void openRefining(const std::string& heroId, Ended ended) {
  refine("activaterefine", heroId, {}, HeroNews::RefineOpened, std::move(ended));
}

void refineValues(const std::string& heroId, std::int64_t times, Ended ended) {
  // A free one is used up at once: the answer may be slow or get lost, and the next one takes fragments, of any hero.
  const std::int64_t free = heroes().freeRefines();
  heroes().setFreeRefines(free - 1);
  // A refusal may give the free one back, but a lost answer does not, because the server may have
  // used it up. Both make screens read the heroes anew.
  send({.name = "newgeneral.refinevalue",
        .params = {{"id", wholeNumber(heroId)}, {"batch", times}},
        .succeeded = [](const Value& reply) { readRefining(reply, HeroNews::RefinedValues); },
        .paidFor = heroId,
        .refused =
            [free, day = GlobalDataCtr::getNextReset()](const Value&) {
              // Adds one to the present count rather than restoring the old: with 3 free and two
              // requests under way 1 is left, and if the first is refused it must become 2, not 3.
              // Nothing is given back if there was no free one, or if the daily reset has moved on
              // since the request.
              if (free > 0 && GlobalDataCtr::getNextReset() == day) heroes().setFreeRefines(heroes().freeRefines() + 1);
              tell(HeroNews::Heroes);
            },
        .lost = [] { tell(HeroNews::Heroes); }},
       std::move(ended));
}

void refineKinds(const std::string& heroId, Ended ended) {
  refine("refinetype", heroId, {}, HeroNews::RefinedKinds, std::move(ended));
}

void lockAttribute(const std::string& heroId, int place, bool isLocked, Ended ended) {
  // The lock travels as a number: locking place 2 sends index 2 and lock 1, with the hero's id
  // added by refine.
  refine("refinelock", heroId, {{"index", place}, {"lock", isLocked ? 1 : 0}}, HeroNews::RefineLock, std::move(ended));
}

void takeBackRefining(const std::string& heroId, Ended ended) {
  refine("refinerollback", heroId, {}, HeroNews::RefineTakenBack, std::move(ended));
}

void stationHero(const std::string& heroId, const std::string& buildingUuid, std::function<void()> done, Ended ended) {
  // Differs from withdrawHero only in the request and the sound; both count as done when the reply
  // brings the heroes.
  station("newgeneral.garrison", "ui_heroEnter_v9", heroId, buildingUuid, std::move(done), std::move(ended));
}

void withdrawHero(const std::string& heroId, const std::string& buildingUuid, std::function<void()> done, Ended ended) {
  station("newgeneral.canclegarrison", "ui_heroOut_v9", heroId, buildingUuid, std::move(done), std::move(ended));
}

void requestPrisoners(Ended ended) {
  send({.name = "robgeneral.openprison",
        .succeeded =
            [](const Value& reply) {
              // This reply is the full list, so prisoners that it does not name are dropped. The
              // one to an insult is merged instead and leaves the others in place.
              heroes().replacePrisoners(reply);
              tell(HeroNews::Prisoners);
            }},
       std::move(ended));
}

void insultPrisoner(const std::string& ownerUid, const std::string& heroId, HeroInsult insult, Ended ended) {
  // The kind of insult is sent as the text of its number in HeroInsult, so renumbering that enum
  // would change what the server is asked for.
  send({.name = "robgeneral.insult",
        .params = {{"owneruid", ownerUid}, {"generalid", heroId}, {"type", std::to_string(static_cast<int>(insult))}},
        .succeeded =
            [](const Value& reply) {
              heroes().mergePrisoners(reply);
              tell(HeroNews::Prisoners);
            },
        .paidFor = ownerUid + heroId},
       std::move(ended));
}

void releasePrisoner(const std::string& ownerUid, const std::string& heroId, Ended ended) {
  dismiss("robgeneral.free", ownerUid, heroId, "164923", std::move(ended));
}

void executePrisoner(const std::string& ownerUid, const std::string& heroId, Ended ended) {
  dismiss("robgeneral.kill", ownerUid, heroId, "164924", std::move(ended));
}

void sacrificeHero(const std::string& heroId, Ended ended) {
  send({.name = "robgeneral.suicide",
        .params = {{"id", heroId}},
        .succeeded =
            [](const Value& reply) {
              hint(getLang("164925"));
              readHeroes(reply);
            },
        .paidFor = heroId},
       std::move(ended));
}

void checkRevival(const std::string& heroId, Ended ended) {
  // The reply is read like any other about heroes, so a revived hero shows up through the usual
  // news.
  send({.name = "robgeneral.checkrelive", .params = {{"generalid", heroId}}, .succeeded = readHeroes},
       std::move(ended));
}

void openRefiningOfAnyHero() {
  const auto all = heroes().heroes();
  if (all.empty()) return;
  // The list that the main view gets: owned heroes first, then the others, each group in the
  // manager's order, and "lock" as the last entry.
  Value order = Value::list();
  std::string last;
  for (const auto& hero : all) {
    if (!hero->isOwned) continue;
    order.add(hero->id);
    const auto state = hero->state;
    // Later heroes overwrite earlier ones. If A is free, B dead and C on a march, all owned, C is
    // shown. Owned heroes in other states stay in the list but are not picked.
    if (state == HeroState::Free || state == HeroState::Garrison || state == HeroState::March) last = hero->id;
  }
  for (const auto& hero : all) {
    if (!hero->isOwned) order.add(hero->id);
  }
  order.add("lock");
  // With no hero to pick, the list of heroes opens instead.
  if (last.empty()) {
    openPanel("game.hero.NewUI.NewHeroListView", {{"entrance", 1}});
  } else {
    // The hero's main view is opened first and the second panel after it, both for the same hero.
    openPanel("game.hero.NewUI.NewHeroMainView", {{"heroId", last}, {"heroList", order}});
    openPanel("game.hero.NewUI.NewHeroXLView", {{"heroId", last}});
  }
}

}  // namespace kingdom
