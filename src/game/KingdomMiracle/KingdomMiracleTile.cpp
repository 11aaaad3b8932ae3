/*
 * Opens the popup on the map for the miracle itself, with one set of buttons for the side that
 * holds it and another for those who attack. Three helpers live in the popup: an observer that
 * redraws the buttons when details of the tile arrive, a ticker that updates the title each
 * second, and a node that asks the server when the present state ends. The state that the buttons
 * were made for is remembered, so the ticker redraws them only after a change. Presses look up the
 * state again where it matters.
 */
#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/KingdomMiracleManager.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/command/WorldDetailCommand.h"
#include "game/utility/utilityFunc.h"
#include "game/world/marches.h"
#include "game/world/tileButtons.h"
#include "game/world/tiles.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/kingdomOffice.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using State = KingdomMiracleState;

constexpr int miracleKind = static_cast<int>(WorldCityType::KingdomMiracle);

/// What players can do about the miracle: those who hold it, and those who want it.
class KingdomMiracleTile : public TilePopup {
 public:
  explicit KingdomMiracleTile(std::int64_t index) : TilePopup(index) {
    add(make<Observer>(GET_WORLD_DETAIL_CMD_BACK, [this](const Value&) { showButtons(); }));
    add(make<Ticker>(1, [this] { tick(); }));
    add(KingdomMiracleManager::askAtNextState(index));
  }

  void showButtons() {
    const auto miracle = findTile(getTile());
    const auto side = serverFoughtFor();
    // Without a side to fight for it cannot be told whether to offer defence or attack, so no
    // buttons are set.
    if (!miracle || !side) return;
    if (!miracle->data) return setButtons({information()});
    const auto value = readMiracleValue(miracle->data);
    // Stored before the switch, so that a state without buttons also counts as shown and tick()
    // does not come back here each second.
    shownState = value.state;
    switch (value.state) {
      case State::Initing: return;
      case State::Creating:
      case State::Protecting: return setButtons({information()});
      default: break;
    }
    // While the miracle is being destroyed, the side that occupies it counts as its holder. With
    // owner 3 and occupy 7, players of 7 get the defence and those of 3 the attack; in other
    // states it is the other way round.
    const char* const holder = value.state == State::Destroying ? "occupy" : "owner";
    // If the field is missing nobody holds it, and the attack is offered.
    const bool isOurs = miracle->data.has(holder) && miracle->data[holder].integer() == *side;
    setButtons(isOurs ? defence(value) : attack());
  }

 private:
  std::vector<TileButton> attack() {
    const std::int64_t tile = getTile();
    if (canScout()) return {information(), attackButton(tile), rally(), scoutButton(tile)};
    return {rally(), information(), attackButton(tile)};
  }

  std::vector<TileButton> defence(const MiracleValue& value) {
    const std::int64_t tile = getTile();
    // The same action goes by three names: support while the miracle is being destroyed, repair
    // while its value is below the most, as with 800 of 1000, and the plain button once it is
    // full.
    const TileButton join = value.state == State::Destroying
                                ? stationButton(tile, miracleKind, "108728", TileIcon::Support)
                            : value.value >= value.most ? stationButton(tile, miracleKind)
                                                        : stationButton(tile, miracleKind, "115334", TileIcon::Repair);
    if (ownMarchAt(tile).empty()) return {information(), join};
    return {join, information(), goHomeButton(tile)};
  }

  TileButton information() {
    return {.text = "115331", .pressed = whileAlive(*this, [this] { openDetail(); }), .closes = false};
  }

  void openDetail() {
    const auto miracle = findTile(getTile());
    // A tile that is gone is treated like one in Initing: nothing opens and the popup stays.
    const State state = miracle ? readMiracleValue(miracle->data).state : State::Initing;
    if (state == State::Initing) return;
    // Built before close(), while the popup can still be asked for its tile.
    const Value arguments{{"index", getTile()}};
    close();
    if (state == State::Creating) {
      openWindow("game.KingdomMiracle.MiracleDetailViewUnlock", arguments);
    } else {
      openPanel("game.KingdomMiracle.MiracleDetailView", arguments);
    }
  }

  /// Who holds an office may call the whole kingdom. The popup stays until that is settled.
  TileButton rally() {
    const auto call = whileAlive(*this, [this] {
      if (!KingdomOffice::hasAny()) return hint(getLang("165089"));
      // The player may take a while over the warning, and the popup may be gone by then. So the
      // callback copies the tile and holds the popup weakly: the call still goes out, and the
      // popup is closed if it is there.
      afterProtectWarning([tile = getTile(), popup = weakTo(*this)] {
        callToRally(tile, Rally::Kingdom);
        if (const auto shown = popup.lock()) shown->close();
      });
    });
    return {.text = "165056", .icon = TileIcon::KingdomRally, .pressed = call, .closes = false};
  }

  void tick() {
    const auto miracle = findTile(getTile());
    if (!miracle || !miracle->data) return;
    const auto value = readMiracleValue(miracle->data);
    // shownState is empty until buttons have been made from real data; the first ones come from
    // showButtons() and not from here.
    if (shownState && shownState != value.state) showButtons();
    showValue(value);
  }

  void showValue(const MiracleValue& value) {
    constexpr Color red{190, 0, 0}, green{0, 190, 13}, amber{220, 176, 0};
    // The value is worked out for this second from what the server last told, so the title moves
    // without new requests.
    const double now = value.at(static_cast<double>(getTimeStamp()));
    switch (value.state) {
      case State::Initing: return;
      case State::Fixing: return showTitle(std::to_string(toInteger(now)), green);
      case State::Destroying: return showTitle(std::to_string(toInteger(now)), amber);
      // The remaining states turn red at the full value and are green below it: 1000 of 1000 is
      // red, 999 green.
      default: return showTitle(numberText(now), now >= value.most ? red : green);
    }
  }

  void showTitle(const std::string& title, Color color) {
    call("setTitleString", Arguments::of(title));
    call("setTitleColor", Arguments::of(Value{{"r", color.r}, {"g", color.g}, {"b", color.b}}));
  }

  std::optional<State> shownState;  ///< that the buttons are for
};

Ref<Node> openMiracle(const WorldTile& tile) {
  const auto popup = make<KingdomMiracleTile>(tile.index);
  if (!popup->init()) return nullptr;
  // The popup is already made here but has not been shown, so returning null leaves the map as it
  // was.
  if (!isFunOpenByKey("neutral_server_fight")) {
    hint(getLang("169042"));
    return nullptr;
  }
  popup->call("setTitleIcon", Arguments::of("territory_def.png"));
  popup->show();
  popup->showButtons();
  return popup;
}

const RegisterTile tile{WorldCityType::KingdomMiracle,
                        {.open = openMiracle, .name = [](const WorldTile&) { return getLang("165009"); }}};

}  // namespace

}  // namespace kingdom
