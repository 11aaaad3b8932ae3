/*
 * Shows one piece of the catalogue as a row whose height follows the number of its lines. sizeOf()
 * and refresh() both rely on growth(), so the space reserved for a row and its drawn content
 * agree. The constructor remembers the layout's position and colour, and each refresh starts from
 * these, which lets a cell be used for one piece after another. A tap opens the forge screen for
 * the piece shown last.
 */
#include "game/equipment/NewEquip/NewEquipListCell.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/TapTracker.h"
#include "screen/cellSize.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Size rowSize{640, 250};
constexpr Size groundSize{624, 240};
constexpr Size linesSize{400, 154};
constexpr double lineHeight = 22;

/// How much more room what the piece does needs than a row has.
double growth(const CataloguePiece& piece) {
  // The layout has room for 154 / 22 = 7 lines. Up to 7 need nothing more, 10 lines need 220 - 154
  // = 66.
  return std::max(0.0, lineHeight * static_cast<double>(piece.lines.size()) - linesSize.height);
}

class NewEquipLabelCell : public TableViewCell {
 public:
  NewEquipLabelCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const CataloguePiece::Line& line) {
    ui.m_Label1->setString(line.name);
    ui.m_Label3->setString(line.value);
    ui.m_Label1->setColor(line.color);
    ui.m_Label3->setColor(line.color);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewEquipLabelCell.ccbi") {}
    OUTLET(Label, m_Label1);
    OUTLET(Label, m_Label3);
  } ui;
};

enum class Mark { Missing, Held };

class NewEquipListColorNumCell : public TableViewCell {
 public:
  NewEquipListColorNumCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(Mark mark) { ui.spr_Gold->setVisible(mark == Mark::Held); }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewEquipListColorNumCell.ccbi") {}
    OUTLET(Node, spr_Gold);
  } ui;
};

}  // namespace

// The cell types of these lists are known only in this file, so the nested types can be completed
// only here.
struct NewEquipListCell::Lines : ListView<NewEquipLabelCell, CataloguePiece::Line> {
  using ListView::ListView;
};
struct NewEquipListCell::Marks : ListView<NewEquipListColorNumCell, Mark> {
  using ListView::ListView;
};

Size NewEquipListCell::sizeOf(const CataloguePiece& piece) { return {rowSize.width, rowSize.height + growth(piece)}; }

NewEquipListCell::NewEquipListCell() {
  CustomUtility::LoadUi(ui, *this);
  // Must be read before the first refresh(), which moves the node and recolours the name.
  foot = ui.node_bg->getPositionY();
  plainColor = ui.m_nameLabel->getColor();
  lines = ui.m_listTableView->add(make<Lines>(linesSize, Size{linesSize.width, lineHeight}));
  marks = ui.m_colorTableView->add(
      make<Marks>(ui.m_colorTableView->getContentSize(), cellSize<NewEquipListColorNumCell>(), Direction::Horizontal));
  // The lists lie within the row and would otherwise take touches meant for the tap area.
  lines->setTouchEnabled(false);
  marks->setTouchEnabled(false);
  // pieceId is read at the tap and not when the cell is made, so a reused cell opens the right
  // piece.
  add(make<TapTracker>(TapLimit{.distance = 10, .wholeWay = true}))->addArea(ui.m_touchNode, [this] {
    openPanel("game.equipment.NewEquip.EquipmentCreateView", {{"itemId", pieceId}});
  });
}

NewEquipListCell::~NewEquipListCell() = default;

void NewEquipListCell::refresh(const CataloguePiece& piece) {
  constexpr double side = 100;
  pieceId = piece.id;
  const Picture icon(piece.icon + ".png", CCLoadSpriteType_EQUIP);
  showIcon(*ui.m_iconNode, {{piece.isSuit ? qualityFrame(piece.quality()) : "", side}, {icon, side}});
  ui.m_nameLabel->setString(piece.name);
  // Falls back to the remembered colour, or a reused cell would keep the one of the piece before.
  ui.m_nameLabel->setColor(catalogueColor(piece.quality()).value_or(plainColor));
  ui.m_lvLabel->setString(getLang("102272", piece.level));
  ui.superior.show(piece.isSuperior);

  const double more = growth(piece);
  // Counted from the remembered height and not from the present one, so that repeated refreshes
  // don't add up.
  ui.node_bg->setPositionY(foot + more);
  for (const auto* ground : {&ui.m_bgSprite1, &ui.m_bgSprite2})
    (*ground)->setContentSize({groundSize.width, groundSize.height + more});
  lines->setViewSize({linesSize.width, linesSize.height + more});
  // The taller list is lowered by what it has gained, which keeps its upper edge in place: with 66
  // more it reaches from -66 to -66 + 220 = 154, as high as without them.
  lines->setPositionY(-more);
  lines->show(piece.lines);
  showMaterials(piece.materialsHeld());
}

/// The marks count what is there, whichever it is.
void NewEquipListCell::showMaterials(int held) {
  constexpr std::size_t all = 5;
  std::vector<Mark> shown(all, Mark::Missing);
  // held must not be greater than 5, because fill_n doesn't check the end of the vector. With 3
  // held the first three marks light up and two stay dark.
  std::fill_n(shown.begin(), held, Mark::Held);
  // The text appears only as long as something is missing.
  ui.m_typeLabel->setString(static_cast<std::size_t>(held) < all ? getLang("119020") : "");
  marks->show(std::move(shown));
}

}  // namespace kingdom
