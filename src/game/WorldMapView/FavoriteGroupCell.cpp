/*
 * Draws a group of bookmarks as a header with, when it is open, its bookmarks below. sizeOf() and
 * refresh() take the height from the same openHeight(), so the room that the row is given fits
 * what is drawn in it. A refresh throws the bookmark cells away and makes new ones. The ticks
 * survive this because they live in the FavoriteChoice that the cells share.
 */
#include "game/WorldMapView/FavoriteGroupCell.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/WorldMapView/favoriteRules.h"
#include "game/world/tiles.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr Size headerSize{640, 60};
constexpr double favoriteHeight = 170;
const TapLimit tapLimit{.distance = std::sqrt(150.0), .wholeWay = true, .inside = true};

// An open group without bookmarks also has height 0, so refresh() hides its lower part as if it
// were closed.
double openHeight(const FavoriteGroupRow& row) {
  return row.isOpen ? favoriteHeight * static_cast<double>(row.favorites.size()) : 0;
}

/// A bookmark, which leads to its tile.
class FavoriteCell : public Node {
 public:
  FavoriteCell(Favorite shown, std::shared_ptr<FavoriteChoice> given)
      : favorite(std::move(shown)), choice(std::move(given)) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_nameLabel->setString(favorite.name);
    ui.m_coorLabel->setString(placeText());
    // A tile without a stored value counts as new; visit() stores 0, and cells made after that
    // hide the mark.
    ui.m_newSprite->setVisible(engine().defaults.getIntegerForKey(visitedKey(), 1) == 1);
    showPicture();
    showBoxes();
    // m_select is the ticked box and m_unselect the empty one, so a tap on either asks for the
    // opposite.
    ui.m_select.on([this] { tick(false); });
    ui.m_unselect.on([this] { tick(true); });
    ui.m_infoBtn.on([this] { edit(); });
    const auto taps = add(make<TapTracker>(tapLimit));
    taps->addArea(ui.m_touchNode, [this] {
      // While bookmarks are being chosen, a tap on the row must not lead away from the list.
      if (!choice->isOn) visit();
    });
    taps->addArea(ui.m_infoBtn, {});
  }

 private:
  /// On this device. A tile of another kingdom with the same number shares it.
  std::string visitedKey() const { return "favoriteCell" + std::to_string(favorite.tile); }

  std::string placeText() const {
    const TilePoint point = pointOf(favorite.tile);
    const std::string place = " X:" + std::to_string(point.x) + " Y:" + std::to_string(point.y);
    const bool isOwn = favorite.server == playerRecord().getProperty("selfServerId").integer();
    return isOwn ? place + " K:" + std::to_string(favorite.server) : place;
  }

  void showPicture() {
    const FavoritePicture look = pictureOf(favorite);
    const auto picture = CCLoadSprite::createSprite(look.name);
    // Without a picture the bookmark still shows its name and place.
    if (!picture) return;
    picture->setScale(look.scale);
    picture->setPositionY(look.up);
    ui.m_picNode->addChild(picture);
  }

  void showBoxes() {
    const bool isTicked = choice->keys.contains(favorite.key());
    ui.m_select->setVisible(choice->isOn && isTicked);
    ui.m_unselect->setVisible(choice->isOn && !isTicked);
    ui.m_MoveNode->setPositionX(choice->isOn ? 180 : 80);
  }

  void tick(bool isTicked) {
    // The casts give both branches the same type, since insert and erase return different ones.
    isTicked ? void(choice->keys.insert(favorite.key())) : void(choice->keys.erase(favorite.key()));
    showBoxes();
    choice->changed();
  }

  void edit() {
    const Value dialog = host("AddFavorite").call("create", favorite.tile, favorite.name, favorite.group, false);
    PopupViewController::addPopupView(dialog.object<Node>());
  }

  void visit() {
    // The jump uses this copy, so it doesn't depend on the cell still being there after the calls
    // before it.
    const Favorite chosen = favorite;
    engine().defaults.setIntegerForKey(visitedKey(), 0);
    host("WorldController").call("getInstance").setProperty("openTargetIndex", chosen.tile);
    goToTile(chosen.tile, chosen.server);
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_FavoriteCell.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_MoveNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel, m_MoveNode);
    OUTLET(Label, m_coorLabel, m_MoveNode);
    OUTLET(Sprite, m_newSprite);
    OUTLET(ControlButton, m_infoBtn, "onEditClick");
    OUTLET(ControlButton, m_select, "onSelectClick");
    OUTLET(ControlButton, m_unselect, "onUnSelectClick");
  } ui;
  const Favorite favorite;
  const std::shared_ptr<FavoriteChoice> choice;
};

}  // namespace

Size FavoriteGroupCell::sizeOf(const FavoriteGroupRow& row) {
  // Three bookmarks make an open row 60 + 3 * 170 = 570 high; a closed one is 60.
  return {headerSize.width, headerSize.height + openHeight(row)};
}

FavoriteGroupCell::FavoriteGroupCell() {
  CustomUtility::LoadUi(ui, *this);
  // Held while it runs, since it fills this row anew.
  add(make<TapTracker>(tapLimit))->addArea(ui.m_myTouchNode, [this] { std::function(row.toggle)(); });
}

void FavoriteGroupCell::refresh(const FavoriteGroupRow& shown) {
  constexpr const char* titles[favoriteGroupCount] = {"108505", "108506", "108520", "104738"};
  // Kept because the tap handler from the constructor calls the toggle of the row that is shown
  // now.
  row = shown;
  // The group is used as an index unchecked, so it must lie between 0 and favoriteGroupCount - 1.
  ui.m_titleLabel->setString(getLang(titles[row.group]));
  ui.m_floorLabel->setString(std::to_string(row.favorites.size()));
  ui.m_jiantouSpr->setRotation(row.isOpen ? 90 : 0);

  const double height = openHeight(row);
  // Positions grow upwards, so the header is lifted by the height of the bookmarks to leave them
  // room underneath.
  ui.nodeccb->setPositionY(height);
  ui.m_downNode->setVisible(height > 0);
  // The two frames take half the width each, 320, and either may be absent from the layout.
  for (const auto* frame : {&ui.m_left9sprite, &ui.m_right9sprite})
    if (*frame) (*frame)->setContentSize({headerSize.width / 2, height + 8});
  ui.m_listNode->removeAllChildren();
  if (!row.isOpen) return;
  // Lowered before each use: the first bookmark sits at -170, the second at -340.
  double y = 0;
  for (const auto& favorite : row.favorites)
    ui.m_listNode->add(make<FavoriteCell>(favorite, row.choice))->setPositionY(y -= favoriteHeight);
}

}  // namespace kingdom
