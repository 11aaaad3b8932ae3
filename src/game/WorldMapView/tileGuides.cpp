/*
 * Holds the contents of the guides to map tiles and builds the texts and pictures for the one
 * asked for. Gold and the resource battle are handled on their own; the other kinds are looked up
 * in two tables, for places told in one part and for resources told in two. Texts are kept as keys
 * and are looked up when a guide is built. Their order in the result is that of the labels in the
 * window, so a text that is not needed must still hold its place.
 */
#include "game/WorldMapView/tileGuides.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"

namespace kingdom {

namespace {

/// A place that is explained in one piece.
struct Sight {
  // Selects the row; title, name and the joined lines then become the first three texts of the
  // guide.
  WorldGuideType kind;
  const char* title;
  const char* name;
  std::vector<const char*> lines;
  const char* picture;
};
// The order of rows does not matter as long as a kind appears in just one of them, since the first
// match is taken.
const Sight sights[] = {
    {WorldGuideType::CityGuide, "108880", "108909", {"108889", "108890"}, "guide_difang.png"},
    {WorldGuideType::BarbarianGuide, "108880", "165003", {"165004"}, "guide_difang.png"},
    {WorldGuideType::MonsterGuide, "108880", "108908", {"108886", "108887"}, "guide_guaiwu.png"},
    {WorldGuideType::RelicGuide, "108765", "108765", {"108780"}, "guide_info_mazz.png"},
};

/// A place where troops gather something: what it is, and what to do once others are there.
struct Source {
  // A row gives five texts and two pictures: name and whenFree go into the first part, name and
  // whenTaken into the second, and the one picture serves both.
  WorldGuideType kind;
  const char* name;
  const char* whenFree;
  const char* whenTaken;
  const char* picture;
};
constexpr Source sources[] = {
    {WorldGuideType::FoodGuide, "102013", "108769", "108770", "world_food.png"},
    {WorldGuideType::WoodGuide, "102011", "108771", "108772", "world_wood.png"},
    {WorldGuideType::IronGuide, "102012", "108773", "108774", "world_iron.png"},
    {WorldGuideType::StoneGuide, "102010", "108775", "108776", "world_stone.png"},
    {WorldGuideType::RBFoodGuide, "153012", "153029", "153030", "world_food.png"},
    {WorldGuideType::RBWoodGuide, "153009", "153020", "153021", "world_wood.png"},
    {WorldGuideType::RBIronGuide, "153011", "153026", "153027", "world_iron.png"},
    {WorldGuideType::RBStoneGuide, "153010", "153023", "153024", "world_stone.png"},
    {WorldGuideType::RBSpdToolGuide, "153007", "153035", "153036", "ziyuanzhan_01.png"},
    {WorldGuideType::RBSpeToolGuide, "153008", "153032", "153033", "ziyuanzhan_02.png"},
};

// Gives null when there is no such picture, so a caller that goes on working with the sprite has
// to check it.
Ref<Sprite> put(Node& node, const std::string& picture, Point at, Point anchor = {0.5, 0.5}) {
  const auto sprite = CCLoadSprite::createSprite(picture);
  if (!sprite) return nullptr;
  sprite->setAnchorPoint(anchor);
  sprite->setPosition(at);
  return node.add(sprite);
}

Ref<Node> cornerPicture(const std::string& picture) {
  const auto node = make<Node>();
  // Position and anchor are both zero, so the lower left corner of the picture lies on the node's
  // origin.
  put(*node, picture, {}, {});
  return node;
}

/// A tile of the map with the button that the player would press there.
Ref<Node> tilePicture(const std::string& tile, const std::string& button, const std::string& mark = {}) {
  constexpr Point buttonAt{283, 157};
  const auto node = make<Node>();
  if (const auto ground = put(*node, "intro_bg.png", {}, {})) ground->setScale(2);
  if (const auto picture = put(*node, tile, {150, 0}, {0.5, 0}))
    CCCommonUtilsForLua::setSpriteMaxSize(picture, 240, true);
  // The pieces are drawn in the order in which they are added: ground, tile, button frame, icon,
  // arrow and last the mark.
  const auto frame = put(*node, "bnt_02.png", buttonAt);
  put(*node, button, buttonAt);
  // The arrow is placed by the frame's left edge: a frame 80 wide puts it at 283 - 40 + 15 = 258.
  // Without a frame the middle of the button serves as the edge.
  const double leftEdge = buttonAt.x - (frame ? frame->getContentSize().width / 2 : 0);
  if (const auto arrow = put(*node, "UI_world_Arrow.png", {leftEdge + 15, buttonAt.y})) arrow->setFlipX(true);
  if (!mark.empty()) put(*node, mark, {150, 155});
  return node;
}

Ref<Node> freeTile(const std::string& tile) { return tilePicture(tile, "tile_pop_icon1.png"); }
Ref<Node> takenTile(const std::string& tile) {
  return tilePicture(tile, "tile_pop_icon4.png", "world_occupy_other.png");
}

TileGuide guideTo(const Sight& sight) {
  std::string text;
  // The line break goes before each line but the first, so the text does not end in an empty line.
  for (const char* line : sight.lines) text += (text.empty() ? "" : "\n") + getLang(line);
  return {1, {getLang(sight.title), getLang(sight.name), text}, {cornerPicture(sight.picture)}};
}

TileGuide guideTo(const Source& source) {
  const std::string name = getLang(source.name);
  // Three texts for the first part and two for the second, which has no label for a second title.
  return {2,
          {getLang("108764", name), getLang("108766", name), getLang(source.whenFree), getLang("108767", name),
           getLang(source.whenTaken)},
          {freeTile(source.picture), takenTile(source.picture)}};
}

/// A mine of gold can be worked before it is anybody's, which takes a part of its own.
TileGuide guideToGold() {
  // Seven texts fill the three parts as three, two and two. There are two places for pictures, so
  // the free tile becomes a child of the mine's picture and shares the first place.
  const std::string name = getLang("108581");
  const auto mine = cornerPicture("guide_info_gold_2.png");
  mine->addChild(freeTile("world_gold.png"));
  return {3,
          {getLang("108764", name), getLang("108768"), getLang("108777"), getLang("108766", name), getLang("108778"),
           getLang("108767", name), getLang("108779")},
          {mine, takenTile("world_gold.png")}};
}

}  // namespace

TileGuide tileGuide(WorldGuideType kind) {
  if (kind == WorldGuideType::GoldGuide) return guideToGold();
  if (kind == WorldGuideType::NewResBattle) {
    // The empty texts keep the second and fourth labels blank; leaving them out would move the
    // long texts into the labels for titles.
    return {2,
            {getLang("149613"), "", getLang("149614"), "", getLang("149615")},
            {freeTile("ziyuanzhan_02.png"), takenTile("ziyuanzhan_02.png")}};
  }
  for (const auto& sight : sights) {
    if (sight.kind == kind) return guideTo(sight);
  }
  for (const auto& source : sources) {
    if (source.kind == kind) return guideTo(source);
  }
  // An unknown kind gets two parts without texts or pictures, as TileGuide's defaults say.
  return {};
}

}  // namespace kingdom
