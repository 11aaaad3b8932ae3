
/*
 * Lists whom the player can equip in a preset, three heads to a row, and opens the detail panel
 * for the one tapped. A cell shows a hero or the lord and reports no taps itself. The panel's one
 * TapTracker has an area for each head instead, so showHeads has to renew the areas together with
 * the rows. It is tied to MsgGetQuickEquipmentInfo, so the heads are built anew when that message
 * comes.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/QuickEquipment/PresetPanel.h"
#include "game/QuickEquipment/QuickEquipmentController.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroFigures.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/portrait.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// The lord or a hero.
class QucikEquipmentHeroCell : public Node {
 public:
  static constexpr Size size{200, 320};

  explicit QucikEquipmentHeroCell(const std::string& wearer) {
    // Has to come first, since the lines below work on the nodes that loading puts into ui.
    CustomUtility::LoadUi(ui, *this);
    // The layout also has marks for states that this list does not show. The loop takes pointers,
    // so it reaches the outlets themselves and not copies.
    for (const auto* mark : {&ui.m_lock, &ui.m_capture, &ui.m_getNode, &ui.m_starNode, &ui.m_stateBlack})
      (*mark)->setVisible(false);
    ui.m_nameLabel->setAlignment(Align::Left);
    const HeroRef hero = HeroManager::getInstance().hero(wearer);
    // Any id that belongs to no hero is shown as the lord.
    hero ? showHero(*hero) : showLord();
  }
  const Ref<Node>& getTouchArea() const { return ui.m_touchNode; }

 private:
  void showHero(const Hero& hero) {
    showHeroHead(ui.m_picNode, hero.id);
    showName(hero.name(), hero.level);
  }
  void showLord() {
    constexpr double side = 140;
    const Value player = playerRecord();
    const auto middle = ui.m_picNode->add(make<Node>());
    // With a side of 140 the middle lies 70 above the node or 70 below it.
    middle->setPositionY(ui.m_picNode ? side / 2 : -side / 2);  // heads stand on their place, or hang from a made one
    showPortrait(*middle,
                 {.pic = player.call("getPic").text(),
                  .uid = player.getProperty("uid").text(),
                  .picVer = player.getProperty("picVer").integer()},
                 side);
    showName(player.getProperty("name").text(), player.getProperty("level").integer());
  }
  void showName(const std::string& name, std::int64_t level) {
    ui.m_nameLabel->setString(name);
    ui.m_lvLabel->setString("Lv" + std::to_string(level));
  }

  struct Ui : Layout {
    Ui() : Layout("HeroHeadCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_lock);
    OUTLET(Node, m_capture);
    OUTLET(Node, m_getNode);
    OUTLET(Node, m_starNode);
    OUTLET(Node, m_stateBlack);
    OUTLET(Node, m_touchNode);
  } ui;
};

/// Whom the player can equip in a preset: {"preset"}, its number.
class QuickEquipmentHeroListView : public PresetPanel {
 public:
  explicit QuickEquipmentHeroListView(const Value& arguments)
      : PresetPanel({310, 500}), preset(static_cast<int>(arguments["preset"].integer())) {}

  void build() override {
    open(getLang("9401043"));
    const auto ground = add(make<Sprite>(), -1);
    if (changePicture(*ground, "hero_bg_1.png")) {
      // Hangs the picture from the middle of the upper edge, so that the doubled size grows
      // downwards and evenly to both sides.
      ground->setAnchorPoint({0.5, 1});
      ground->setScale(2);
      ground->setPosition(getContentSize().width / 2, getContentSize().height);
    }
    // Must exist before refreshOn is called, because showHeads begins by clearing its areas.
    taps = add(make<TapTracker>(liftInside()));
    QuickEquipmentController::getInstance().getOutfits(preset);  // lost pieces leave it, whoever is looked at
    refreshOn({MsgGetQuickEquipmentInfo}, [this] { showHeads(); });
  }

 private:
  void showHeads() {
    constexpr std::size_t inRow = 3;
    // Without this the areas of the former heads would stay beside the new ones at every refresh.
    taps->clearAreas();
    std::vector<Ref<Node>> rows;
    std::size_t count = 0;
    for (const auto& wearer : QuickEquipmentController::getWearers()) {
      // The count goes up after its use: the fifth wearer has the count 4 and so gets column 1 of
      // the second row. A new row starts whenever the column is back at 0.
      const std::size_t column = count++ % inRow;
      if (column == 0) rows.push_back(createRow());
      const auto head = rows.back()->add(make<QucikEquipmentHeroCell>(wearer));
      // The three columns begin at 20, 220 and 420.
      head->setPositionX(20 + QucikEquipmentHeroCell::size.width * static_cast<double>(column));
      // The action keeps its own copy of the wearer, as it runs long after the loop has ended.
      taps->addArea(
          head->getTouchArea(), [this, wearer] { edit(wearer); }, ui.m_listNode);
    }
    // Keeps the offset, so that a refresh doesn't throw the player back to the top.
    stackRows(*list, rows, QucikEquipmentHeroCell::size.height, TableView::Offset::Keep);
  }

  /// With its ground: a picture and its mirror image.
  static Ref<Node> createRow() {
    const auto row = make<Node>();
    double x = 0;
    for (const bool isMirrored : {false, true}) {
      const auto half = CCLoadSprite::createSprite("KIng_picture_05.png");
      // Without the picture the row just has no ground and can still take its heads.
      if (!half) break;
      half->setAnchorPoint({});
      half->setFlipX(isMirrored);
      // The second half starts where the first one ends, so the two meet at the mirror line.
      half->setPositionX(x);
      x += half->getContentSize().width;
      row->addChild(half);
    }
    return row;
  }

  void edit(const std::string& wearer) {
    // The detail panel reads its subject from these two keys.
    openPanel("game.QuickEquipment.QuickEquipmentDetailView", {{"preset", preset}, {"wearer", wearer}});
  }

  const int preset;
  Ref<TapTracker> taps;
};

const RegisterScreen<QuickEquipmentHeroListView> screen{"game.QuickEquipment.QuickEquipmentHeroListView"};

}  // namespace

}  // namespace kingdom
