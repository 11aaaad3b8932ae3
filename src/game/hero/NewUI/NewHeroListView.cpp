/*
 * Shows the places of one hall as a list with several heads in a row. build gives up for an empty
 * prison or graveyard; otherwise it subscribes to hero news, and showPlaces makes all rows anew
 * from hallPlaces. If offices are open, the first filling waits for the end of refreshOffices or
 * for later news. A tap travels from the head through its row's tapped to open, which decides by
 * place and hall where it leads.
 */
#include <algorithm>
#include <cmath>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroHeadCell.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroNews.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct HallRow {
  HeroHall hall;
  std::vector<std::string> places;
  std::function<void(const std::string& place)> tapped;
  WeakRef<Node> area;  ///< outside of which nothing can be tapped
};

class HeroListCell : public TableViewCell {
 public:
  HeroListCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setScale(phoneLayoutScale());
  }

  void refresh(const HallRow& row) {
    ui.m_baseNode->removeAllChildren();
    double x = 0;
    for (const auto& place : row.places) {
      const auto head = ui.m_baseNode->add(make<HeroHeadCell>(row.hall, place));
      head->setPositionX(x);
      x += HeroHeadCell::size.width;
      head->whenTapped([tapped = row.tapped, place] { tapped(place); }, row.area.lock());
    }
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("HeroListCell.ccbi") {}
    OUTLET(Node, m_baseNode);
  } ui;
};

/// The heroes of the game, the player's prisoners or the player's dead.
class NewHeroListView : public PopupView {
 public:
  /// {"entrance"}: which of the three, as HeroHall counts them.
  explicit NewHeroListView(const Value& arguments) {
    const std::int64_t entrance = arguments["entrance"].integer();
    // Only 2 and 3 are converted; another number, such as 7, leaves the hall of heroes.
    if (entrance == 2 || entrance == 3) hall = static_cast<HeroHall>(entrance);
  }

  void build() override {
    if (isEmpty()) {
      hint(getLang(texts().nobody));
      return giveUp();
    }
    loadHeroPictures();
    loadPack("goods");
    load(ui);
    beginPanel(getLang(texts().title));
    growDown(*ui.m_bg);
    growDown(*ui.m_infoList);
    showBackground();
    ui.m_descLabel->setString(getLang(texts().description));
    const bool hasOffices = isFunOpenByKey("general_official");
    if (hasOffices) refreshOffices();
    // With offices open the flag starts as true and swallows one call, so that this does not fill
    // the list before the command has ended. It sits behind a shared pointer because the lambda is
    // not mutable, and because copies of it must see the same flag.
    refreshOn({HeroNews::Heroes, HeroNews::Star, HeroNews::Fragments, HeroNews::Prisoners},
              [this, isAwaited = std::make_shared<bool>(hasOffices)] {
                if (!std::exchange(*isAwaited, false)) showPlaces();
              });
  }

 private:
  using Rows = ListView<HeroListCell, HallRow>;

  struct Texts {
    const char* title;
    const char* description;
    const char* nobody;
  };
  Texts texts() const {
    switch (hall) {
      case HeroHall::Prison: return {"102006", "169740", "164933"};
      case HeroHall::Graveyard: return {"164865", "169741", "164934"};
      // The last text stays empty because isEmpty is false for this hall.
      default: return {"169601", "169737", ""};
    }
  }

  bool isEmpty() const {
    const auto& heroes = HeroManager::getInstance();
    return (hall == HeroHall::Prison && heroes.prisoners().empty()) ||
           (hall == HeroHall::Graveyard && !heroes.hasHeroIn(HeroState::Dead));
  }

  void showBackground() {
    const auto picture = make<Sprite>();
    if (!changePicture(*picture, "hero_bg_1.png")) return;
    picture->setAnchorPoint({0.5, 1});
    picture->setScale(2);
    ui.m_bgNode->addChild(picture);
  }

  /// The server first adds what heroes have gained in their offices; the list waits for that or other news.
  void refreshOffices() {
    const auto command = make<LuaCommandBase>("heroOffice.refreshExp");
    // The command may end after the view has gone; whileAlive then drops the call.
    command->ended = whileAlive([this] { showPlaces(); });
    command->send();
  }

  void makeList() {
    // A cell scales its contents by the same factor, so the row has to grow with it, or
    // neighbouring rows would overlap.
    const Size row{HeroHeadCell::size.width * placesInRow, HeroHeadCell::size.height};
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(),
                                         Size{row.width * phoneLayoutScale(), row.height * phoneLayoutScale()}));
  }

  void showPlaces() {
    if (!list) makeList();
    // A row cut off by the edge counts as a whole one: 4.5 heights give 5. The clamp keeps the
    // value within what the cast below can take.
    const double rowsInView = std::clamp(std::ceil(list->getViewSize().height / HeroHeadCell::size.height), 0.0, 100.0);
    places = hallPlaces(hall, static_cast<std::size_t>(rowsInView));
    std::vector<HallRow> rows;
    const auto tapped = whileAlive([this](const std::string& place) {
      // A finger that has just scrolled the list must not open the place beneath it.
      if (!list->isDragging()) open(place);
    });
    // Goes by whole rows, so the number of places must be a multiple of placesInRow; otherwise
    // first would step past the end without meeting it.
    for (auto first = places.begin(); first != places.end(); first += placesInRow)
      rows.push_back({hall, {first, first + placesInRow}, tapped, ui.m_infoList.get()});
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  void open(const std::string& place) {
    if (place == freePlace) return;
    if (place == lockedPlace) {
      if (hall == HeroHall::Prison) hint(getLang("169745"));
    } else if (hall == HeroHall::Prison) {
      openPanel("game.hero.NewUI.NewHeroPrisonView", {{"prisoner", place}});
    } else {
      const Value all = Value::list({places.begin(), places.end()});
      openPanel("game.hero.NewUI.NewHeroMainView", {{"heroId", place}, {"heroList", all}});
    }
  }

  struct Ui : Layout {
    Ui() : Layout("HeroListView.ccbi", {.groups = {305, 7, 8, 310}}) {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bgNode);
    OUTLET(Label, m_descLabel);
  } ui;
  HeroHall hall = HeroHall::Heroes;
  Ref<Rows> list;
  std::vector<std::string> places;
};

const RegisterScreen<NewHeroListView> screen{"game.hero.NewUI.NewHeroListView"};
// Stands after screen because it reads screen.path, and objects of one source file are initialised
// in the order of their definitions.
const OpenEvent opener{"onOpen_NewHeroListView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
