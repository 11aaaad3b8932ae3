/*
 * Lists the servers of the event and takes the player to one of them. Each row of the server's
 * reply becomes a NeutralMine, whose stage and yield pick its texts. The stage also decides in
 * goToMine() whether the player gets a hint or goes on to enter(), which checks the switches and
 * the waiting time before it asks him to confirm.
 */
#include "game/NeutralLand/mines.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/game.h"

namespace kingdom {

namespace {

NeutralMine readMine(const Value& row) {
  // A missing number becomes -1, which keeps an unknown stage apart from stage 0: it has no text
  // and goToMine() ignores it.
  const auto number = [&](const char* field) { return row.has(field) ? row[field].integer() : -1; };
  return {.server = row["worldid"].integer(),
          .stage = number("stage"),
          .yield = row["type"].text(),
          .owner = number("owner")};
}

/// Seconds until a player who has left the neutral land may enter it again.
double entryPause() {
  // The moment is told in milliseconds and the clock runs in seconds. A result of 0 or less means
  // that the wait is over.
  const Value free = host("ActivityController").call("getInstance").getProperty("m_neutralEnterCD");
  return free.number() / 1000 - static_cast<double>(getTimeStamp());
}

void enter(const NeutralMine& mine, const char* neededSwitch, const char* question) {
  if (!isFunOpenByKey("neutral_server_main") || !isFunOpenByKey(neededSwitch)) return hint(getLang("102517"));
  if (const double pause = entryPause(); pause > 0) return hint(getLang("165272", format_time(pause)));
  // The server's number is copied, as the mine may be gone by the time the player answers.
  YesNoDialog::show(getLang(question), [server = mine.server] { NeutralLandManager::enterNeutralLand(server); });
}

}  // namespace

std::string NeutralMine::name() const { return getLang("165160") + "#" + std::to_string(server); }

std::string NeutralMine::stageText() const {
  switch (stage) {
    case 0:
    case 1: return getLang("165175");
    case 2: return getLang("165176");
    case 3: return getLang("165177");
    case 4: return getLang("165178");
    default: return {};
  }
}

// At stage 0 a fixed text stands in for the yield.
std::string NeutralMine::yieldText() const { return getLang("165173", getLang(stage == 0 ? "165207" : yield)); }

std::string NeutralMine::ownerText() const { return getLang("165174", "#" + std::to_string(owner)); }

void askForMines(std::function<void(std::vector<NeutralMine> mines)> told) {
  const auto read = [told = std::move(told)](const Value& reply) {
    std::vector<NeutralMine> mines;
    for (const auto& row : reply["infolist"].items()) mines.push_back(readMine(row));
    told(std::move(mines));
  };
  send({.name = "neutral.worldinfo.list", .succeeded = read, .showError = flyShownError});
}

void goToMine(const NeutralMine& mine) {
  if (!playerRecord()) return;
  // A player who already fights for a server is turned away, whatever the stage of the mine.
  if (serverFoughtFor()) return hint(getLang("115869"));
  switch (mine.stage) {
    case 1: return hint(getLang("165179"));
    case 2: return enter(mine, "neutral_server_fight", "149007");
    case 3: return hint(getLang("165180"));
    case 4: return enter(mine, "neutral_server_collect", "149008");
    default: return;
  }
}

}  // namespace kingdom
