/*
 * Shows three pages behind a tab bar: normal suits, reformed suits and suit stones. The two suit
 * pages share one list, which is refilled from the catalogue at each change between them, while
 * the stones have a node of their own that takes the list's place. A tap on a suit's row opens the
 * panel with its details, to which only the suit's id is handed.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/NewEquip/cataloguePiece.h"
#include "game/equipment/SuitStoneView.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/cellSize.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class NewSuitListCell : public TableViewCell {
 public:
  NewSuitListCell() {
    CustomUtility::LoadUi(ui, *this);
    // The tap handler reads suitId when the tap comes, not when the cell is made, so a cell that
    // is refreshed with another suit opens that one.
    add(make<TapTracker>(TapLimit{.distance = 10, .wholeWay = true}))->addArea(ui.m_touchNode, [this] {
      openPanel("game.equipment.NewEquip.NewSuitListView2", {{"suitId", suitId}});
    });
  }

  // Sets each label, even to an empty text, so that nothing of a suit shown earlier in this cell
  // remains.
  void refresh(const CatalogueSuit& suit) {
    suitId = suit.id;
    showIcon(*ui.m_iconNode, {{Picture(suit.icon + ".png", CCLoadSpriteType_EQUIP), 100}});
    ui.m_nameLabel->setString(suit.name);
    ui.m_typeLabel->setString(suit.type);
    // A suit without pieces has no level; the label is then emptied instead of showing the phrase
    // with a gap in it.
    ui.m_lvLabel->setString(suit.level.empty() ? "" : getLang("102272", suit.level));
    // The suit's array and the layout's places both have three entries, so one index serves both.
    // A change to either size must be made to the other as well.
    for (std::size_t i = 0; i < suit.effects.size(); ++i) {
      ui.effects[i].title->setString(suit.effects[i].title);
      ui.effects[i].name->setString(suit.effects[i].name);
      ui.effects[i].value->setString(suit.effects[i].value);
    }
    ui.superior.show(suit.isSuperior);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewSuitListCell.ccbi", {.groups = {11}}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_typeLabel);
    OUTLET(Label, m_lvLabel);
    SuitEffectPlace effects[3] = {{*this, "m_tipLabel1", "m_effectLabel1", "m_effNumLabel1"},
                                  {*this, "m_tipLabel2", "m_effectLabel2", "m_effNumLabel2"},
                                  {*this, "m_tipLabel3", "m_effectLabel3", "m_effNumLabel3"}};
    OUTLET(Node, m_touchNode);
    SuperiorMark superior{*this};
  } ui;
  std::string suitId;
};

/// The suits that the forge can make, and the stones that go into them.
class NewSuitListView : public PopupView {
 public:
  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    ui.m_titleLabel->setString(getLang("161026"));
    ui.m_suitBtn->setTitle(getLang("190003"));
    ui.m_remouldSuitBtn->setTitle(getLang("190310"));
    ui.m_stoneBtn->setTitle(getLang("190217"));
    ui.m_helpBtn.on([] { LuaController::showFAQ("45246"); });
    ui.node_stone->addChild(createSuitStoneView(ui.node_stone->getContentSize().height));
    list = ui.m_listTableView->add(make<Suits>(ui.m_listTableView->getContentSize(), cellSize<NewSuitListCell>()));
    // The order of adding gives the pages their numbers and must match the enum Page: the suits
    // are 0, the reformed ones 1 and the stones 2.
    for (const auto* button : {&ui.m_suitBtn, &ui.m_remouldSuitBtn, &ui.m_stoneBtn}) pages.add(*button);
    // Set before the first page is chosen, and after the list is made, because show writes into
    // the list.
    pages.changed = [this](int page) { show(page); };
    pages.choose(Normal);
  }

 private:
  using Suits = ListView<NewSuitListCell, CatalogueSuit>;
  enum Page { Normal, Reformed, Stones };

  // Switches between the list and the stones. On the stones' page it returns before touching the
  // list, whose rows stay as they were until a suit page is chosen again.
  void show(int page) {
    ui.node_stone->setVisible(page == Stones);
    ui.m_listTableView->setVisible(page != Stones);
    if (page == Stones) return;
    const auto& catalogue = EquipmentController::getInstance().catalogue();
    const auto& rows = page == Reformed ? catalogue.reformedSuits : catalogue.normalSuits;
    list->show({rows.begin(), rows.end()});
  }

  struct Ui : Layout {
    Ui() : Layout("NewSuitListView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(ControlButton, m_suitBtn, "onClickSuitBtn");
    OUTLET(ControlButton, m_remouldSuitBtn, "onClickRemouldSuitBtn");
    OUTLET(ControlButton, m_stoneBtn, "onClickStonBtn");
    OUTLET(Node, m_listTableView);
    OUTLET(Node, node_stone);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  TabBar pages;
  Ref<Suits> list;
};

const RegisterScreen<NewSuitListView> screen{"game.equipment.NewEquip.NewSuitListView"};
const OpenEvent opener{"open_NewSuitListView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
