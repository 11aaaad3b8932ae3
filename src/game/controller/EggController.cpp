/*
 * Turns the server's replies into the board of the egg event and keeps it between replies. A full
 * reply builds a new board from the former one, while the reply to a smash changes only the
 * numbers it tells and, where it brings them, the eggs. The file also registers the event's
 * activity type and takes its prices from the game's configuration.
 */
#include "game/controller/EggController.h"

#include <algorithm>
#include <map>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const RegisterActivityType<ActivityEventObjForLua> activity{ActivityType::GoldenEggs};
const HostFunction configure{"EggController.initConfigData",
                             [](const Value& config) { EggController::getInstance().initConfigData(config); }};

std::vector<GoldenEgg> readEggs(const Value& list) {
  std::vector<GoldenEgg> eggs;
  for (const auto& egg : list.items()) {
    // Eggs beyond the size of the board are dropped.
    if (eggs.size() == EggBoard::size) break;
    eggs.push_back({static_cast<int>(egg["type"].integer()), static_cast<int>(egg["state"].integer())});
  }
  return eggs;
}

/// "100;9001|200;9002"
std::vector<EggBox> readBoxes(const std::string& text) {
  std::vector<EggBox> boxes;
  // An entry without a second part still takes up a place as an empty box, so the boxes after it
  // keep their positions.
  for (const auto& entry : fields(text))
    boxes.push_back(entry.size() > 1 ? EggBox{wholeNumber(entry[0]), entry[1]} : EggBox{});
  return boxes;
}

void take(std::int64_t& number, const Value& told) {
  // A missing number leaves the old one, and a negative one becomes 0.
  if (told) number = std::max<std::int64_t>(told.integer(), 0);
}

/// What every reply of the event may tell.
void takeNumbers(EggBoard& board, const Value& reply) {
  take(board.freeSmashes, reply["freetimes"]);
  take(board.refreshPrice, reply["goldflush"]);
  take(board.smashPrice, reply["costGold"]);
  take(board.score, reply["score"]);
  // This is read after "score", so it wins when a reply holds both.
  take(board.score, reply["allscore"]);
}

}  // namespace

std::int64_t EggBoard::preciousLeft() const {
  return std::ranges::count_if(eggs, [](const GoldenEgg& egg) { return egg.isPrecious() && !egg.isOpened(); });
}

// A board without eggs counts as untouched, since all_of is true for an empty range.
bool EggBoard::isUntouched() const { return std::ranges::all_of(eggs, &GoldenEgg::isWhole); }

double EggBoard::barLength() const {
  constexpr double each = 100;
  // The boxes must stand in rising order of score, because the first one above the score is taken
  // as the next.
  const auto next = std::ranges::find_if(boxes, [this](const EggBox& box) { return box.score > score; });
  const auto reached = static_cast<double>(next - boxes.begin());
  if (next == boxes.end()) return reached * each;
  // Each box takes 100 of the length. With boxes at 100 and 200, a score of 150 has reached 1 and
  // gives 2 * 150 / 200 = 1.5, so 150. With boxes at 100 and 500, a score of 120 would give only
  // 0.48; the maximum keeps the bar at 100, the box already reached.
  return std::max(reached, (reached + 1) * ratio(static_cast<double>(score), static_cast<double>(next->score))) * each;
}

EggBoard readEggBoard(const EggBoard& former, const Value& reply) {
  // Starting from the former board keeps what the reply leaves out, such as the boxes. The eggs
  // and the claimed places are replaced in any case.
  EggBoard board = former;
  takeNumbers(board, reply);
  board.eggs = readEggs(reply["list"]);
  if (reply.has("reward")) board.boxes = readBoxes(reply["reward"].text());
  board.claimed.clear();
  for (const auto& place : listOf(reply["scoreReward"].text())) board.claimed.insert(wholeNumber(place));
  board.end = reply["curDaytime"].integer() / 1000;
  return board;
}

Value mergedRewards(const Value& smashedEggs) {
  Value::List merged;
  std::map<std::string, std::size_t> places;
  for (const auto& egg : smashedEggs.items()) {
    for (const auto& reward : egg["reward"].items()) {
      const std::string item = reward["value"]["itemId"].text();
      const auto [place, isNew] = places.try_emplace(item, merged.size());
      // Rewards without an item id cannot be told apart, so each stays an entry of its own. Two
      // rewards of one item with 2 and 3 become one entry with 5.
      if (isNew || item.empty()) {
        // A copy goes in because later rewards of the same item are added to this entry.
        merged.push_back(reward.copy());
      } else {
        Value sum = merged[place->second]["value"];
        sum.set("rewardAdd", sum["rewardAdd"].integer() + reward["value"]["rewardAdd"].integer());
      }
    }
  }
  return Value::list(std::move(merged));
}

bool EggController::isEggIsOpen() { return isFunOpenByKey("golden_egg_open"); }

void EggController::openEggRhiexsView() {
  if (isEggIsOpen()) openPanel("game.eggRhexis.EggRhexisView");
}

void EggController::initConfigData(const Value& config) {
  const Value prices = config["golden_egg"];
  // Configuration without this group leaves the former prices standing.
  if (prices) allPrice = {prices["k3"].integer() * prices["k5"].integer(), prices["k10"].integer()};
}

void EggController::takeBoard(const Value& reply) {
  board = readEggBoard(board, reply);
  board.toldAt = getTimeStamp();
}

void EggController::takeSmash(std::int64_t place, const Value& reply) {
  takeNumbers(board, reply);
  const auto index = static_cast<std::size_t>(place);
  // A negative place turns into a huge index in the cast, so this one comparison covers both ends.
  if (index < board.eggs.size()) board.eggs[index].state = board.eggs[index].isPrecious() ? 2 : 1;
  takeNextEggs(reply["list"]);
}

void EggController::takeSmashOfAll(const Value& reply) {
  takeNumbers(board, reply);
  takeNextEggs(reply["flushlist"]);
}

void EggController::takeNextEggs(const Value& list) {
  // A list of one entry or none is not taken as a new set of eggs, and the board keeps those it
  // has.
  if (list.size() > 1) board.eggs = readEggs(list);
}

void EggController::takeClaim(std::int64_t box) { board.claimed.insert(box); }

}  // namespace kingdom
