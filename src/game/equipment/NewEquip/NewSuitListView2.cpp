/*
 * Shows one suit in a quality that the player picks from a row of six colours. The colour cells
 * know nothing of the screen: a click posts a notification with the colour, which the screen
 * observes and answers by looking up the suit of the same set in that quality, then its pieces and
 * effects. Icon, name and description are written once and stay those of the suit that was opened.
 * The chosen colour is kept, so that a change of items can redraw the same quality.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/NewEquip/NewEquipListCell.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player wants to see a suit in that quality, as `colorState` counts them.
constexpr const char* colorClicked = "NEWEQUIP_COLOR_CLICKED";

class NewEquipListColorCell : public TableViewCell {
 public:
  NewEquipListColorCell() {
    CustomUtility::LoadUi(ui, *this);
    // The colour goes out as a plain int, which is how the observer reads it back. It is read at
    // the click, so it is that of the latest refresh.
    ui.m_colorBtn.on([this] { CCSafeNotificationCenter::postNotification(colorClicked, int{color}); });
  }
  void refresh(colorState shown) {
    color = shown;
    // Counts along with the pictures, so exactly the one at the cell's colour is visible: for
    // ColorWhite + 2 that is the third, spr_Blue. The pictures must stay in the order of
    // colorState, whose values have to follow one another.
    int each = ColorWhite;
    for (const auto* picture : {&ui.spr_White, &ui.spr_Green, &ui.spr_Blue, &ui.spr_Purple, &ui.spr_Red, &ui.spr_Gold})
      (*picture)->setVisible(each++ == color);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewEquipListColorCell.ccbi", {.groups = {305}}) {}
    OUTLET(Node, spr_White);
    OUTLET(Node, spr_Green);
    OUTLET(Node, spr_Blue);
    OUTLET(Node, spr_Purple);
    OUTLET(Node, spr_Red);
    OUTLET(Node, spr_Gold);
    OUTLET(ControlButton, m_colorBtn, "onColorBtnClick");
  } ui;
  colorState color = ColorWhite;
};

/// A suit of the catalogue in any of its qualities: {"suitId"}. What stands at the top is of the one that was chosen
/// from the list.
class NewSuitListView2 : public PopupView {
 public:
  // Looks the suit up by its id, compared as text. When no row matches, suit stays empty, and
  // build stops after the title and the help button.
  explicit NewSuitListView2(const Value& arguments) {
    for (const auto& row : EquipmentController::getInstance().catalogue().suits) {
      if (row["id"].text() == arguments["suitId"].text()) suit = CatalogueSuit(row);
    }
  }

  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    ui.m_titleLabel->setString(getLang("161026"));
    ui.m_helpBtn.on([] { LuaController::showFAQ("45246"); });
    // Nothing below is set up without a suit. As the observers are registered further down, show
    // is never called by them with an empty suit, which it dereferences unchecked.
    if (!suit) return;
    showIcon(*ui.m_iconNode, {{Picture(suit->icon + ".png", CCLoadSpriteType_EQUIP), 100}});
    ui.m_nameLabel->setString(suit->name);
    ui.m_typeLabel->setString(suit->type);
    ui.m_lvLabel->setString(suit->level.empty() ? "" : getLang("102272", suit->level));
    ui.m_desLabel->setString(suit->description);
    const auto colors = ui.m_colorTableView->add(make<ListView<NewEquipListColorCell, colorState>>(
        ui.m_colorTableView->getContentSize(), Size{75, 40}, Direction::Horizontal));
    // The row of colours is a fixed set of six cells, 75 wide each, and is not meant to scroll.
    colors->setTouchEnabled(false);
    colors->show({ColorWhite, ColorGreen, ColorBlue, ColorPurple, ColorRed, ColorGold});
    list = ui.m_listTableView->add(make<Pieces>(ui.m_listTableView->getContentSize()));
    // Another quality brings other rows, so the list starts from the top; a mere change of items
    // below keeps its place.
    observe(colorClicked, [this](const Value& clicked) { show(clicked.integer(), Pieces::Offset::Start); });
    refreshOn({MSG_TOOL_CHANGE}, [this] { show(color, Pieces::Offset::Keep); });
  }

 private:
  using Pieces = ListView<NewEquipListCell, CataloguePiece>;

  // Remembers the colour first, since both the search and showEffects read it from the field.
  void show(std::int64_t chosen, Pieces::Offset offset) {
    color = chosen;
    std::vector<Value> rows;
    std::optional<CatalogueSuit> shown;
    const auto& catalogue = EquipmentController::getInstance().catalogue();
    for (const auto& row : catalogue.suits) {
      // The catalogue counts qualities from 0, the screen from ColorWhite; hence the subtraction.
      // A row has to match in set and in quality.
      if (row["suit_group"].integer() != suit->set || row["suit_color"].integer() != color - ColorWhite) continue;
      shown = CatalogueSuit(row);
      std::ranges::copy_if(catalogue.pieces, std::back_inserter(rows),
                           [&](const Value& piece) { return piece["suit_id"].integer() == row["id"].integer(); });
    }
    // Orders the pieces by place. The sort is stable, so pieces for the same place keep the
    // catalogue's order.
    std::ranges::stable_sort(rows, {}, [](const Value& piece) { return piece["site"].integer(); });
    list->show({rows.begin(), rows.end()}, offset);
    // With no suit in this quality, empty effects are passed on, which wipes the texts of the
    // quality shown before.
    showEffects(shown ? shown->effects : CatalogueSuit::Effects());
  }

  void showEffects(const CatalogueSuit::Effects& effects) {
    // A quality without a catalogue colour falls back to a default Color.
    const Color shade = catalogueColor(color - ColorWhite).value_or(Color());
    for (std::size_t i = 0; i < effects.size(); ++i) {
      const SuitEffectPlace& place = ui.effects[i];
      place.title->setString(effects[i].title);
      place.name->setString(effects[i].name);
      place.name->setColor(shade);
      place.value->setString(effects[i].exactValue);
      place.value->setColor(shade);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("NewSuitListView2.ccbi", {.viewType = 1, .groups = {8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_typeLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_colorTableView);
    OUTLET(Node, m_listTableView);
    SuitEffectPlace effects[3] = {{*this, "m_effectLabel1", "m_effNumLabelOrange1", "m_effNumLabelGold1"},
                                  {*this, "m_effectLabel2", "m_effNumLabelOrange2", "m_effNumLabelGold2"},
                                  {*this, "m_effectLabel3", "m_effNumLabelOrange3", "m_effNumLabelGold3"}};
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  std::optional<CatalogueSuit> suit;
  // Gold is the quality shown until a colour is clicked, whichever quality the suit was opened in.
  std::int64_t color = ColorGold;
  Ref<Pieces> list;
};

const RegisterScreen<NewSuitListView2> screen{"game.equipment.NewEquip.NewSuitListView2"};

}  // namespace

}  // namespace kingdom
