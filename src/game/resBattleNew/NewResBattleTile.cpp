/*
 * Opens the popup for a tapped treasure on the world map and carries out what its buttons offer.
 * The buttons depend on who holds the tile or, if nobody does, on the battle's state and on what
 * is left. Occupying and attacking both end in deployMarch, and may first set a flag that tells
 * the host what to warn of. The holder's uid comes from the server in a separate answer, after the
 * buttons are already there.
 */
#include "CommonLib/externPlus.h"
#include "game/WorldMapView/TipsWithPicView.h"
#include "game/command/WorldDetailCommand.h"
#include "game/resBattleNew/NewResBattleData.h"
#include "game/resBattleNew/NewResBattleObj.h"
#include "game/utility/numberTexts.h"
#include "game/world/TilePopup.h"
#include "game/world/marches.h"
#include "screen/Reward.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using State = NewResBattleObj::State;

/// What the game warns of when the player sends troops.
enum class Alert { Nothing, OthersOnTheWay, Attack };
// The host receives the position of the enumerator, 0 to 2, so the order of Alert has to stay as
// it is.
void setAlert(Alert alert) {
  host("WorldController").call("getInstance").setProperty("m_alertStateFlag", static_cast<int>(alert));
}

void attack(std::int64_t tile) {
  afterProtectWarning([tile] {
    // Set in the callback, just before the march, so the flag stays as it was if the callback
    // never runs.
    setAlert(Alert::Attack);
    deployMarch(tile);
  });
}

void occupy(std::int64_t tile) {
  // Somebody may have taken it since the popup opened.
  const auto holder = findMarch(tile, MarchState::AtTheTile);
  // The march of a stranger turns occupying into an attack, and one of the alliance ends it
  // without a word.
  if (holder && holder->owner == MarchOwner::Other) return attack(tile);
  if (holder && holder->owner == MarchOwner::Alliance) return;
  if (!mayMarchTo(tile)) return;
  if (cityLevel() < lowestCityForTreasures()) return flyText(getLang("153016", lowestCityForTreasures()));
  // Troops on the way don't stop the march; they only change what the host warns of.
  if (findMarch(tile, MarchState::OnTheWay)) setAlert(Alert::OthersOnTheWay);
  deployMarch(tile);
}

/// What a player can do about a treasure of the resource battle depends on who holds it and on what is left of it.
class NewResBattleTile : public TilePopup {
 public:
  using TilePopup::TilePopup;

  void open(const WorldTile& treasure) {
    // Clears what an earlier march may have left, since occupy sets the flag only when others are
    // on the way.
    setAlert(Alert::Nothing);
    refreshTile(treasure.index);
    show();
    askWhoHoldsIt(treasure);
    requestRewardData(findTreasure(treasure.data["t1"].text()).rewardId);

    const auto battle = NewResBattleObj::current();
    // Without a battle the tile is treated as one where nothing has started, with 0 seconds left.
    const State state = battle ? battle->getState() : State::NotStarted;
    const bool isEmpty = treasure.data["resInitValue"].number() <= 0;
    // A held tile gets buttons by its holder alone; state and amount matter only for a free one.
    if (const auto holder = findMarch(treasure.index, MarchState::AtTheTile)) {
      setButtons(buttonsAgainst(holder->owner));
    } else {
      greet(state, isEmpty, battle ? battle->secondsLeft() : 0);
      // Occupying is offered only while collecting runs and something is left. The guide is there
      // in both cases.
      setButtons(state == State::Collecting && !isEmpty ? std::vector{guide(), occupation()} : std::vector{guide()});
    }
  }

 private:
  void askWhoHoldsIt(const WorldTile& treasure) {
    const auto command = make<WorldDetailCommand>(treasure);
    // The popup can be closed before the answer comes, so the handler is tied to its life.
    command->answered = whileAlive(*this, [this](const Value& detail) { holderUid = detail["uid"].text(); });
    command->send();
  }

  static void greet(State state, bool isEmpty, std::int64_t secondsLeft) {
    const std::string time = format_time(static_cast<double>(secondsLeft));
    switch (state) {
      case State::NotStarted: return hint(getLang("149644", time));
      case State::Preparing: return hint(getLang("149645", time));
      case State::Collecting:
        // While collecting, a treasure with something left opens without a hint.
        if (isEmpty) hint(getLang("149647"));
    }
  }

  std::vector<TileButton> buttonsAgainst(MarchOwner holder) {
    // The handlers copy the tile's number instead of the popup, so they need nothing of it after
    // it has closed.
    const std::int64_t tile = getTile();
    const TileButton information{"115331", TileIcon::Information, [tile] {
                                   openWindow("game.resBattleNew.NewResBattlePopupView", {{"index", tile}});
                                 }};
    switch (holder) {
      case MarchOwner::Self:
        return {information, {"108725", TileIcon::GoHome, [tile] { recallMarch(ownMarchAt(tile)); }}};
      case MarchOwner::Other: return {profile(), information, {"108723", TileIcon::March, [tile] { attack(tile); }}};
      // What remains is the alliance, whose troops can be looked at but neither recalled nor
      // attacked.
      default: return {information, profile()};
    }
  }

  /// It waits until the server has told whose.
  TileButton profile() {
    const auto openProfile = whileAlive(*this, [this] {
      // As closes is false, a press before the uid has come leaves the popup open and can simply
      // be repeated.
      if (holderUid.empty()) return;
      close();
      openHostScreen("RoleInfoView", {{"uid", holderUid}});
    });
    return {.text = "108721", .icon = TileIcon::Profile, .pressed = openProfile, .closes = false};
  }
  static TileButton guide() {
    return {"108730", TileIcon::Information, [] { openTileGuide(WorldGuideType::NewResBattle); }};
  }
  // The tile is copied when the button is made; whether it is still free is checked by occupy at
  // the press.
  TileButton occupation() const {
    return {"108720", TileIcon::Occupy, [tile = getTile()] { occupy(tile); }};
  }

  std::string holderUid;
};

const RegisterTile tile{WorldCityType::NewResourceBattle, {.open = [](const WorldTile& treasure) -> Ref<Node> {
                          const auto popup = make<NewResBattleTile>(treasure.index);
                          // A null result means that there is no popup. open reads the tile's data
                          // and sets up the popup, so it runs only after both checks.
                          if (!treasure.data || !popup->init()) return nullptr;
                          popup->open(treasure);
                          return popup;
                        }}};

}  // namespace

}  // namespace kingdom
