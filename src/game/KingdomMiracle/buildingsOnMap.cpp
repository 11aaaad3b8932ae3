// How the miracle and the buildings around it look on the world map.

#include "CommonLib/externPlus.h"
#include "game/world/tileDrawing.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/names.h"

namespace kingdom {

namespace {

void loadPictures() { loadPack("kingdomMiracle"); }

/// After the server that holds it: "#12Name".
std::string nameOf(const WorldTile& tile, const std::string& name) {
  // Without an "owner" the tile's own server stands in, so a tile of server 12 still gets its tag.
  return serverTag(tile.data.has("owner") ? tile.data["owner"].text() : std::to_string(tile.server)) + name;
}

std::vector<Ref<Node>> drawBuilding(const WorldTile& tile) {
  loadPictures();
  TileFigure figure(tile, "getBatchNode");
  // Without a figure there is nothing to draw on, and the tile gets no nodes.
  if (!figure) return {};
  figure.addPicture("kingdomBuilding.png", tilesWide(tile), 0);
  // Every kind but the attack building gets the other name, which suits the two kinds registered
  // for this function below.
  const bool isAttack = tile.kind == WorldCityType::KingdomAttBuilding;
  figure.addName(nameOf(tile, getLang(isAttack ? "190500" : "190501")), 20);
  return figure.nodes;
}

/// The miracle may wear a skin.
std::vector<Ref<Node>> drawMiracle(const WorldTile& tile) {
  loadPictures();
  TileFigure figure(tile);
  if (!figure) return {};
  const std::string skin = tile.data["skin"].text();
  const std::string name = tile.data["name"].text();
  // An empty skin stays an empty name; with the ending added it would ask for a picture called
  // ".png".
  const std::string picture = knownPicture(skin.empty() ? "" : skin + ".png", "KingdomMiracle_icon.png");
  figure.addPicture(picture, tilesWide(tile), -tileSize.height / 2);
  // A miracle without a name of its own goes by the general one, still behind the server's tag.
  figure.addName(nameOf(tile, name.empty() ? getLang("165009") : name), -65);
  return figure.nodes;
}

const RegisterTile miracle{WorldCityType::KingdomMiracle, {.draw = drawMiracle}};
const RegisterTile attackBuilding{WorldCityType::KingdomAttBuilding, {.draw = drawBuilding}};
const RegisterTile defenceBuilding{WorldCityType::KingdomDefBuilding, {.draw = drawBuilding}};

}  // namespace

}  // namespace kingdom
