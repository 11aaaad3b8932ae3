/*
 * Shows the miracle's strength as a bar in the world. The constructor hooks refreshSelf to scene
 * changes, finished queues and a tick each second; it reads the land's state afresh, sets colour
 * and numbers and then decides whether the bar is seen. A touch looks up the miracle's configured
 * tile and moves the map there.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/UIComponent/WorldProgressBar.h"
#include "game/city/buildQueues.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/Observer.h"
#include "screen/Ticker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

bool isNeutralLand() {
  const ServerType server = serverType();
  return server == ServerType::NeutralLand || server == ServerType::NeutralLandTest;
}

/// Where the miracle stands, as its row is configured.
std::optional<TilePoint> findMiracle() {
  constexpr std::int64_t miracle = 1;
  for (const auto& entry : CCCommonUtilsForLua::getGroupByKey("item_neutralServer_building").entries()) {
    const Value& building = entry.second;
    if (building["type"].integer() == miracle)
      return TilePoint{static_cast<int>(building["x"].integer()), static_cast<int>(building["y"].integer())};
  }
  // Without a matching row a touch does nothing.
  return std::nullopt;
}

/// How firmly the miracle stands while kingdoms fight for it. A touch leads there.
class MiraclePro : public WorldProgressBar {
 public:
  MiraclePro() {
    const auto refresh = [this](const Value&) { refreshSelf(); };
    add(make<Observer>("scene_changed", refresh));
    add(make<Observer>(MSG_QUEUE_REMOVE, refresh));
    // The strength is computed from the clock, so it has to be redrawn even when no news comes.
    add(make<Ticker>(1, [this] { refreshSelf(); }));
    refreshSelf();
  }

  void onTouched() override {
    if (!isVisible() || isPopupOpen() || !isInWorld()) return;
    const Value map = mapView();
    const auto place = findMiracle();
    if (map && place) map.call("gotoTilePoint", toValue(pointOf(tileAt(*place))));
  }

 private:
  void refreshSelf() {
    const NeutralLand& land = NeutralLandManager::land();
    const auto miracle = readMiracleValue(land.miracle);
    // Without "maxdef" or with a maximum of 0 there is nothing to measure against, so the bar is
    // neither filled nor shown.
    const bool isKnown = land.miracle.has("maxdef") && miracle.most > 0;
    if (isKnown) show(miracle);
    // Called on each refresh, also with false, so that the bar goes when the fight ends.
    showInWorld(isKnown && isNeutralLand() && land.stage == NeutralLandState::Fight);
  }

  void show(const MiracleValue& miracle) {
    switch (miracle.state) {
      // Initing keeps the colour the bar has; states not listed turn it blue.
      case KingdomMiracleState::Initing: break;
      case KingdomMiracleState::Fixing: setFill(Fill::Green); break;
      case KingdomMiracleState::Destroying: setFill(Fill::Usual); break;
      default: setFill(Fill::Blue);
    }
    showProgress(getLang("165040"), toInteger(miracle.at(static_cast<double>(getTimeStamp()))),
                 toInteger(miracle.most));
  }
};
const HostFunction maker{"MiraclePro.new", [] { return make<MiraclePro>(); }};

}  // namespace

}  // namespace kingdom
