/*
 * Lists the player's dragons and the eggs still to be had in one scrolling table. refresh() takes
 * the entries from dragonEntries() and hands them to the list, which draws them with
 * DragonListCell_New. An entry with a dragon opens its cave when touched; one without shows a
 * button that goes to obtainDragon(). The messages named in build() bring a new refresh().
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/arrowButtons.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A dragon with its level, or an egg with the way to get it.
class DragonListCell_New : public TableViewCell {
 public:
  DragonListCell_New() {
    CustomUtility::LoadUi(ui, *this);
    // Reads baseId at the tap, not at construction, since refresh() gives the cell its entry
    // later.
    ui.m_getBtn.on([this] { obtainDragon(baseId); });
  }

  void refresh(const DragonEntry& entry) {
    baseId = entry.baseId;
    showIcon(*ui.m_picNode, {{entry.picture(), 120}});
    ui.m_nameLabel->setString(dragonName(entry.baseId));
    ui.m_levelLabel->setString(entry.dragon ? "Lv." + std::to_string(entry.dragon->level) : "");
    ui.m_getBtn->setVisible(!entry.dragon);
    // From here on an egg is meant: the title of its button depends on whether the egg is
    // complete, and the button is off while isUsed() holds.
    if (entry.dragon) return;
    const DragonEgg egg = dragonEgg(baseId);
    ui.m_getBtn->setTitle(getLang(egg.isComplete() ? "146314" : "164950"));
    ui.m_getBtn->setEnabled(!egg.isUsed());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonListCell_New.ccbi", {.groups = {305, 502, 7}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_levelLabel);
    OUTLET(ControlButton, m_getBtn, "onClickGet");
  } ui;
  std::string baseId;
};

/// All dragons below each other. A tap on one of the player's opens its cave.
class DragonList_New : public PopupView {
 public:
  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);  // a cave that was opened from here has hidden the way back
    for (const char* pictures : {"dragonCave", "dragonCave1"}) loadPack(pictures);
    DragonController::updateDragonInfo();
    const Size place = ui.m_pTableView20->getContentSize();
    list = ui.m_pTableView20->add(make<Rows>(place, cellSize<DragonListCell_New>()));
    // An egg has no cave, so a touch on its row does nothing.
    list->touched = [](const DragonEntry& entry) {
      if (entry.dragon) openPanel("game.NewDragon.DragonCave_New", {{"uuid", entry.dragon->uuid}});
    };
    const auto arrows = ui.m_pTableView20->add(createArrowButtons([this](int side) { turnPage(side); }), 1);
    arrows->setPosition(place.width / 2, place.height / 2);
    if (!isFunOpenByKey("dragon_shop")) {
      constexpr double middle = 320;
      ui.btn_dragonShop->setVisible(false);
      ui.btn_dragonBag->setPositionX(middle);
    }
    ui.btn_dragonBag.on([] { openHostScreen("DragonBagView"); });
    ui.btn_dragonShop.on([] { openPanel("game.dragon.DragonShopView"); });
    refreshOn({MSG_DRAGON_REFRESH_VIEW, MSG_DRAGON_ACTIVE_CHANGED, MSG_TOOL_CHANGE, askedNews}, [this] { refresh(); });
  }

 protected:
  // Set at each entry and not in build(), because screens opened from here can write their own
  // title.
  void onEnter() override { setTitleName(getLang("164555")); }

 private:
  using Rows = ListView<DragonListCell_New, DragonEntry>;

  void refresh() {
    // An empty list means the first fill, which starts at the top; later fills keep the place the
    // player has scrolled to.
    list->show(dragonEntries(), list->getRows().empty() ? TableView::Offset::Start : TableView::Offset::Keep);
  }

  /// By as much as is in sight; the right arrow goes down.
  void turnPage(int side) {
    // With 600 in sight and an offset of -1000, side 1 leads to -400. A second step would give
    // 200, which the clamp holds back at the largest offset allowed, such as 0.
    const double wanted = list->getContentOffset().y + side * list->getViewSize().height;
    list->setContentOffset({0, std::clamp(wanted, list->minContainerOffset().y, list->maxContainerOffset().y)});
  }

  struct Ui : Layout {
    Ui() : Layout("DragonList_New.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_pTableView20);
    OUTLET(ControlButton, btn_dragonBag, "onClickBag");
    OUTLET(ControlButton, btn_dragonShop, "onClickDragonShop");
  } ui;
  Ref<Rows> list;
};
const RegisterScreen<DragonList_New> screen{"game.NewDragon.DragonList_New"};

}  // namespace

}  // namespace kingdom
