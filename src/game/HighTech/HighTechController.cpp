/*
 * Keeps the player's high technology sciences and runs their research. Login data is only stored;
 * the first question that goes through known() reads the tables and lays the player's levels over
 * them. startResearch checks the conditions and sends the request, and the reply updates the
 * science, the queue and the gold before the news of it is posted. The end of a research, by
 * whichever way it comes, passes through endFinishSearch, which grants the effects. Which sciences
 * the player has already seen as open is remembered on the device.
 */
#include "game/HighTech/HighTechController.h"

#include <algorithm>
#include <set>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/city/buildings.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

// On this device
constexpr const char* researchedKey = "research_hightech_id";
constexpr const char* unlockedKey = "unlock_hightech_ids";

/// One at a time: what the first one takes may be missing for the next, which is dearer then.
constexpr const char* anyResearch = "high technology";

const HostFunction logIn{"HighTechController.initServerData",
                         [](const Value& login) { HighTechController::getInstance().initServerData(login); }};
const HostFunction purge{"HighTechController.purge", HighTechController::purge};

void post(const char* news, const Value& scienceId) { CCSafeNotificationCenter::postNotification(news, scienceId); }

void addEffect(std::int64_t number, double change) {
  auto& game = host("GlobalData");
  // The change is added to what the game has now, so calling this twice for the same level would
  // count it twice; grantEffects prevents that.
  if (change != 0) game.call("setEffectValueByNum", number, game.call("getEffectValueByNum", number).number() + change);
}

/// Ids are numbers, and stand in their order.
std::vector<std::string> sorted(const std::set<std::string>& ids) {
  std::vector<std::string> all(ids.begin(), ids.end());
  // The set orders the ids as text, which puts "10" before "2". Sorting by number gives 2, 10.
  std::ranges::stable_sort(all, {}, [](const std::string& id) { return wholeNumber(id); });
  return all;
}

}  // namespace

void HighTechController::initServerData(const Value& data) {
  // Data without this key leaves the sciences as they are.
  if (!data.has("sagetower_science")) return;
  login = data["sagetower_science"];
  loginTime = getWorldTime();
  // Makes the next call of known() build everything anew. Pointers to sciences that were handed
  // out before are no longer valid after this.
  tables.reset();
}

HighTechController::Known HighTechController::readTables() {
  Known read;
  const Value sciences = CCCommonUtilsForLua::getGroupByKey("saga_tower_science_base");
  for (const auto& [id, row] : sciences.entries()) {
    const HighTechData& science = read.sciences[id] = readHighTech(id, row);
    // Each science's row carries the data of its book, so the rows of one book overwrite the same
    // entry and the last one read stays.
    read.books[science.bookId] = {science.bookId, row["book_name"].text(), row["book_icon"].text()};
  }
  const Value levels = CCCommonUtilsForLua::getGroupByKey("saga_tower_science_up");
  for (const auto& [id, row] : levels.entries()) {
    const auto science = read.sciences.find(row["science_id"].text());
    // The sciences have to be read first, since a level whose science is not among them is
    // dropped.
    if (science != read.sciences.end()) science->second.levels[row["science_lv"].integer()] = readHighTechLevel(row);
  }
  return read;
}

HighTechController::Known& HighTechController::known() {
  if (tables) return *tables;
  // Has to be set before takeScience runs, since that calls known() itself and would otherwise
  // start reading again without end.
  tables = readTables();
  const Value told = std::exchange(login, {});
  for (const auto& science : told.items()) takeScience(science);
  // The effects of a level come with the end of its research, which may be what somebody asks for first.
  for (const auto& [id, science] : tables->sciences)
    tables->granted[id] = science.finishTime > loginTime ? science.level - 1 : science.level;
  return *tables;
}

const std::map<std::string, HighTechData>& HighTechController::getHighTechInfo() { return known().sciences; }

// The pointer leads into the table itself, so it shows later changes, but it must not be kept
// beyond the next login data.
const HighTechData* HighTechController::getScienceDataById(const std::string& id) {
  const auto& sciences = known().sciences;
  const auto found = sciences.find(id);
  return found == sciences.end() ? nullptr : &found->second;
}

std::vector<HighTechController::Book> HighTechController::getValidBooks() {
  std::set<std::string> ids;
  for (const auto& [id, science] : known().sciences) {
    // One open science is enough to make its book appear.
    if (!isLocked(science)) ids.insert(science.bookId);
  }
  std::vector<Book> books;
  for (const auto& id : sorted(ids)) books.push_back(known().books[id]);
  return books;
}

std::vector<std::string> HighTechController::getValidChaperIdsByBookId(const std::string& bookId) {
  std::set<std::string> ids;
  for (const auto& [id, science] : known().sciences) {
    if (science.bookId == bookId && !isLocked(science)) ids.insert(science.chapterId);
  }
  return sorted(ids);
}

// Finds the first page of the book on which every science is still locked, or gives "" if there is
// none from 1 to 100. It relies on chapter ids being plain page numbers.
std::string HighTechController::getInvalidPageChapterIdByBookId(const std::string& bookId) {
  constexpr int mostPages = 100;
  for (int page = 1; page <= mostPages; ++page) {
    const std::string id = std::to_string(page);
    const auto sciences = getValidSciencesByChapterBookId(bookId, id);
    const auto isClosed = [this](const HighTechData* science) { return isLocked(*science); };
    // all_of is true for an empty list, so a page without sciences has to be ruled out separately.
    if (!sciences.empty() && std::ranges::all_of(sciences, isClosed)) return id;
  }
  return {};
}

std::vector<const HighTechData*> HighTechController::getValidSciencesByChapterBookId(const std::string& bookId,
                                                                                     const std::string& chapterId) {
  std::vector<const HighTechData*> found;
  for (const auto& [id, science] : known().sciences) {
    // Locked sciences are included and just hidden ones left out; the search for a closed page
    // depends on that.
    if (science.bookId == bookId && science.chapterId == chapterId && !science.isHidden) found.push_back(&science);
  }
  return found;
}

double HighTechController::getBookPro(const std::string& bookId) {
  double learnt = 0, whole = 0;
  for (const auto& [id, science] : known().sciences) {
    if (science.bookId != bookId || science.isHidden) continue;
    // Levels are summed over the whole book, not averaged by science: 2 of 5 and 1 of 10 give 3 of
    // 15.
    learnt += static_cast<double>(science.level);
    whole += static_cast<double>(science.maxLevel);
  }
  return ratio(learnt, whole);
}

bool HighTechController::isLocked(const HighTechData& science) {
  // What a science needs locks it only before its first level. Later on, unmet needs stop the
  // research in canResearch but don't lock it again.
  return science.isHidden || (science.level <= 0 && !hasSciences(science.next()));
}

bool HighTechController::isHaveScienceByScienceIdLevel(const std::string& id, std::int64_t level) {
  const auto* science = getScienceDataById(id);
  return science && science->level >= level;
}

bool HighTechController::hasBuildings(const HighTechLevel& next) const {
  return std::ranges::all_of(next.buildings,
                             [](const auto& need) { return hasBuilding(wholeNumber(need.id), need.level); });
}

bool HighTechController::hasSciences(const HighTechLevel& next) {
  return std::ranges::all_of(next.sciences,
                             [this](const auto& need) { return isHaveScienceByScienceIdLevel(need.id, need.level); });
}

bool HighTechController::canResearch(const HighTechData& science) {
  // The highest level is ruled out here, before next() is asked for below.
  if (science.isStudying() || isLocked(science) || science.isHighestLevel() || isAsked(anyResearch)) return false;
  const HighTechLevel& next = science.next();
  // Only missing items forbid the research here. Whether the resources suffice is left to
  // startResearch, since it matters for just one way.
  return hasSciences(next) && hasBuildings(next) && offerResearch(next).hasItems();
}

bool HighTechController::startResearch(const std::string& id, Way way) {
  const auto* science = getScienceDataById(id);
  if (!science || !canResearch(*science)) return false;
  // Only waiting needs the resources in full; the two other ways go on without this test.
  if (way == Way::Wait && !offerResearch(science->next()).lacks.isCovered()) return false;
  // The way is the index, so the names have to stand in the order of the values of Way.
  constexpr const char* names[] = {"sagatower.research", "sagatower.research_by_gold",
                                   "sagatower.research_immediately"};
  const auto take = [way](const Value& reply) {
    auto& controller = getInstance();
    way == Way::Immediately ? controller.takeImmediate(reply) : controller.takeResearch(reply);
  };
  // The mark in paidFor is the one that canResearch looks for, so no second research can be
  // started, of any science, while this one is being asked for.
  send({.name = names[static_cast<int>(way)],
        .params = {{"scienceid", wholeNumber(id)}},
        .succeeded = take,
        .paidFor = anyResearch,
        .isStrict = true,
        .showError = flyErrorText});
  // Noted as soon as the request is sent, not when it succeeds; true likewise means only that it
  // was sent.
  engine().defaults.setStringForKey(researchedKey, id);
  return true;
}

std::optional<HighTechController::Running> HighTechController::getCurResearching() const {
  auto& queues = host("QueueController");
  const std::int64_t id = queues.call("getMinTimeQidByType", int{TYPE_HIGHTECH}).integer();
  // QID_MAX stands for no queue. A queue that can't be found ends the same way, with nothing.
  const Value queue = id != QID_MAX ? queues.call("getQueueInfoByQid", id) : Value();
  if (!queue) return std::nullopt;
  return Running{.queue = id,
                 .scienceId = queue.getProperty("itemId").text(),
                 .end = queue.getProperty("finishTime").integer(),
                 .whole = queue.getProperty("totalTime").integer()};
}

// What the server and the game tell

void HighTechController::takeScience(const Value& told) {
  auto& sciences = known().sciences;
  const auto science = sciences.find(told["id"].text());
  if (science == sciences.end()) return;
  science->second.level = told["level"].integer();
  // The end comes in milliseconds and is cut to seconds before it is converted to the game's time.
  science->second.finishTime = GlobalDataCtr::changeTime(told["endtime"].integer() / 1000);
}

void HighTechController::takeResearch(const Value& reply) {
  takeScience(reply["science"]);
  if (reply.has("queue")) host("QueueController").call("addQueueInfo", reply["queue"]);
  GlobalDataCtr::bookGold(reply);
  // Posted last, so that whoever hears it finds the science, queue and gold already up to date.
  post(beganNews, reply["science"]["id"]);
}

void HighTechController::takeImmediate(const Value& reply) {
  const std::string id = reply["science"]["id"].text();
  // A reply that names no science is dropped whole.
  if (id.empty()) return;
  // Has to come before endFinishSearch, which grants effects up to the level stored here.
  takeScience(reply["science"]);
  endFinishSearch(id);
  GlobalDataCtr::bookGold(reply);
  post(immediateNews, id);
}

void HighTechController::endFinishSearch(const std::string& id) {
  auto& sciences = known().sciences;
  const auto science = sciences.find(id);
  if (science == sciences.end()) return;
  // Only the time is cleared. The level was already set by takeScience, which stores the level
  // being researched.
  science->second.finishTime = 0;
  grantEffects(science->second);
  post(finishedNews, id);
}

/// Each level counts once, though the game may tell of its end twice.
void HighTechController::grantEffects(const HighTechData& science) {
  // Notes the new level and gets the old one in one step, so a second report of the same end finds
  // them equal and stops.
  const std::int64_t before = std::exchange(known().granted[science.id], science.level);
  if (before >= science.level) return;
  const auto& former = science.effectsAt(before);
  const auto& now = science.effectsAt(science.level);
  for (const auto& [number, value] : now) {
    const auto had = former.find(number);
    // Effects hold the whole value at a level, so only the difference is added: 10 before and 15
    // now adds 5.
    addEffect(number, had == former.end() ? value : value - had->second);
  }
  for (const auto& [number, value] : former) {
    // An effect that the new level no longer has is taken back in full.
    if (!now.contains(number)) addEffect(number, -value);
  }
}

void HighTechController::endCancelSearch(const Value& dict) {
  // No effects have to be taken back, since those of a level are granted only when its research
  // ends.
  takeScience(dict["science"]);
  post(cancelledNews, dict["science"]["id"]);
}

void HighTechController::endCDSearch(const Value& dict) {
  if (!dict["itemObj"]) return;
  const Value science = dict["itemObj"]["science"];
  takeScience(science);
  // The level has just been stored, so the effects can be granted. The finished news then takes
  // the place of the shortened one.
  if (dict["finished"].flag() && science) return endFinishSearch(science["id"].text());
  post(shortenedNews, science["id"]);
}

// What has opened

void HighTechController::updateUnlockHighTechIds() {
  std::string ids;
  for (const auto& [id, science] : known().sciences) {
    if (!isLocked(science)) ids += id + ";";
  }
  // Replaces the stored list with what is open now, unlike markAsSeen, which adds to it.
  engine().defaults.setStringForKey(unlockedKey, ids);
}

void HighTechController::markAsSeen(const std::vector<std::string>& ids) {
  std::string seen = engine().defaults.getStringForKey(unlockedKey);
  // An id may get into the list twice; that does no harm, as the list is only searched.
  for (const auto& id : ids) seen += id + ";";
  engine().defaults.setStringForKey(unlockedKey, seen);
}

std::vector<std::string> HighTechController::getUnlockHighTechIds(const std::string& bookId) {
  const auto& defaults = engine().defaults;
  const auto seen = listOf(defaults.getStringForKey(unlockedKey));
  // Without a stored list, or before the first research from this device, all that is open counts
  // as seen. This is renewed at each call, so nothing is reported as new until a research has been
  // started here.
  if (seen.empty() || defaults.getStringForKey(researchedKey).empty()) {
    updateUnlockHighTechIds();
    return {};
  }
  std::vector<std::string> opened;
  for (const auto& [id, science] : known().sciences) {
    // An empty book id asks for all books.
    const bool isWanted = bookId.empty() || science.bookId == bookId;
    if (isWanted && !isLocked(science) && std::ranges::find(seen, id) == seen.end()) opened.push_back(id);
  }
  return opened;
}

}  // namespace kingdom
