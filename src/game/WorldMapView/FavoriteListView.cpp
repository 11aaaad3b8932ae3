/*
 * Shows the player's bookmarks as a list of groups and lets the player tick some for deletion.
 * Rows are rebuilt from FavoriteListController whenever it posts a change, and the view asks the
 * server for fresh bookmarks each time it is entered. One FavoriteChoice, shared by the view and
 * its rows, carries the ticks and whether boxes are shown. Deleting only sends a request; the list
 * changes when the controller reports the result.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/WorldMapView/FavoriteGroupCell.h"
#include "game/WorldMapView/favoriteRules.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player's bookmarks in groups, of which one is open: to go there, to edit them, or to delete some.
class FavoriteListView : public PopupView {
 public:
  void build() override {
    load(ui);
    fitToScreen();
    ui.m_titleTxt->setString(getLang("108521"));
    choice->changed = [this] { showCount(); };
    ui.m_checkbtn.on([this] { letDelete(true); });
    ui.m_checkokbtn.on([this] { letDelete(false); });
    ui.m_unselect.on([this] { tickAll(true); });
    ui.m_select.on([this] { tickAll(false); });
    ui.m_delBtn.on([this] { askToDelete(); });
    list = ui.m_listNode->add(make<ListView<FavoriteGroupCell, FavoriteGroupRow>>(ui.m_listNode->getContentSize()));
    // Needs the list, which it resizes, and sets the buttons, boxes and count to their starting
    // state.
    letDelete(false);
    // Keeps touches off the map below.
    addChild(make<OutsideTouch>(nullptr, OutsideTouch::Rule{}, nullptr), -1);
    observe(MSG_WORLD_FAVO_GET, [this](const Value&) { rebuild(); });
  }

 protected:
  /// Also when the player comes back, since an answer that came meanwhile was not heard.
  void onEnter() override { FavoriteListController::getInfo(); }

 private:
  // Runs before the list is made, because the list takes its size from m_listNode, which is
  // altered here on phones.
  void fitToScreen() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const Size screen = engine().getScreenSize();
    beginPanel();
    setContentSize(screen);
    centrePhoneLayout(*ui.nodeccb);
    if (!isTablet) {
      ui.nodeccb->setPositionY(getExtendHeight());
      ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - getExtendHeight());
      growDown(*ui.m_listNode);
    }
    // The height is divided by the scale to be in the layout's own units: 1000 at a scale of 0.8
    // becomes 1250, which is 1000 again once drawn.
    addWrapSprite(ui.m_wallBgNode, "Mail_diban.png", screen.height / ui.nodeccb->getScale());
  }

  /// Which group is open is remembered on this device.
  static constexpr const char* openKey = "Favor_open_num";

  void rebuild() {
    const FavoriteGroups groups = groupFavorites(FavoriteListController::getInstance().getFavoriteList());
    // A negative number on the device counts as group 0. One beyond the last group matches no row,
    // so all stay closed.
    const auto open = std::max<std::int64_t>(engine().defaults.getIntegerForKey(openKey), 0);
    std::vector<FavoriteGroupRow> rows;
    for (std::size_t group = 0; group < groups.size(); ++group)
      rows.push_back({group, std::cmp_equal(group, open), groups[group], choice, [this, group] { toggle(group); }});
    // Ticks do not outlive a rebuild, since the bookmarks they stood for may be gone.
    choice->keys.clear();
    list->show(std::move(rows), TableView::Offset::Keep);
    showCount();
  }

  void toggle(std::size_t group) {
    auto rows = list->getRows();
    // At most one group is open: a tap on a closed one opens it and closes the others, a tap on
    // the open one closes it.
    for (auto& row : rows) row.isOpen = row.group == group && !row.isOpen;
    engine().defaults.setIntegerForKey(openKey, static_cast<std::int64_t>(group));
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  void letDelete(bool isOn) {
    choice->isOn = isOn;
    ui.m_checkbtn->setVisible(!isOn);
    ui.m_checkokbtn->setVisible(isOn);
    ui.m_bottomNode->setVisible(isOn);
    const Size area = ui.m_listNode->getContentSize();
    // The list starts above the bar and loses as much height, so its upper edge stays put. With an
    // area of 800 and a bar of 100 it lies at 100 and is 700 high.
    const double bar = isOn ? ui.m_bottomNode->getContentSize().height : 0;
    list->setPositionY(bar);
    list->setViewSize({area.width, area.height - bar});
    tickAll(false);
  }

  // Starts from no ticks, so false simply clears them. With true, the bookmarks of closed groups
  // are ticked as well, because each row holds its favorites whether open or not.
  void tickAll(bool isTicked) {
    choice->keys.clear();
    for (const auto& row : list->getRows()) {
      for (const auto& favorite : row.favorites)
        if (isTicked) choice->keys.insert(favorite.key());
    }
    showBox(isTicked);
    showCount();
    // The keys changed behind the cells' backs, so they have to be drawn again.
    list->reloadData(TableView::Offset::Keep);
  }

  // The two buttons are one box in two states: m_unselect is the empty box and ticks everything,
  // m_select is the ticked one and clears everything.
  void showBox(bool isTicked) {
    ui.m_select->setVisible(isTicked);
    ui.m_unselect->setVisible(!isTicked);
  }

  void showCount() {
    // Clearing the last tick by hand also empties the box for all; clearing just some leaves it as
    // it is.
    if (choice->keys.empty()) showBox(false);
    ui.m_delNum->setString("(" + std::to_string(choice->keys.size()) + ")");
  }

  void askToDelete() {
    if (choice->keys.empty()) return hint(getLang("108906"));
    std::vector<Favorite> chosen;
    // Goes through the present bookmarks rather than the keys, as the request needs whole entries;
    // a key without a bookmark drops out.
    for (const auto& [key, favorite] : FavoriteListController::getInstance().getFavoriteList()) {
      if (choice->keys.contains(key)) chosen.push_back(favorite);
    }
    // The question keeps its own copy, so a rebuild that clears the ticks meanwhile does not
    // change what gets deleted.
    YesNoDialog::show(getLang("108526"), [chosen] { FavoriteListController::delItems(chosen); });
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_FavoriteList.ccbi", {.viewType = 1, .groups = {6, 7, 9, 101, 504}}) {}
    OUTLET(Node, m_wallBgNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_checkbtn, "onCheckBtnOccor");
    OUTLET(ControlButton, m_checkokbtn, "onCheckOK");
    OUTLET(Node, m_bottomNode);
    OUTLET(ControlButton, m_select, m_bottomNode, "onSelectClick");
    OUTLET(ControlButton, m_unselect, m_bottomNode, "onUnSelectClick");
    OUTLET(Label, m_delNum, m_bottomNode);
    OUTLET(ControlButton, m_delBtn, m_bottomNode, "onDelOpration");
  } ui;
  // The rows hold this same object, so a tick made in a cell is seen here without being passed on.
  const std::shared_ptr<FavoriteChoice> choice = std::make_shared<FavoriteChoice>();
  Ref<ListView<FavoriteGroupCell, FavoriteGroupRow>> list;
};
const RegisterScreen<FavoriteListView> screen{"game.WorldMapView.FavoriteListView"};
const OpenEvent opener{"openFavoriteListView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
