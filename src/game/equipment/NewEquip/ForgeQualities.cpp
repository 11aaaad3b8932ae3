/*
 * Shows a row of six quality cells with their chances and, below, the attributes of the chosen
 * quality. build() makes the cells and the list and must run before the other calls that use them.
 * show() stores the rate, writes the chances and hands the likeliest quality to choose(), which
 * marks the cell and lists its attributes. at() turns a touched point into a quality that can be
 * given to choose().
 */
#include "game/equipment/NewEquip/ForgeQualities.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

class QualityCell : public Node {
 public:
  // quality picks a name from the array, so it has to lie between 0 and 5.
  explicit QualityCell(int quality) {
    constexpr const char* diamonds[] = {"white", "green", "blue", "purple", "red", "yellow"};
    CustomUtility::LoadUi(ui, *this);
    showIcon(*ui.m_sprNode, {{Picture("diamond_" + std::string(diamonds[quality]) + ".png")}});
    // Has to follow showIcon(), since it sets the opacity of the children which that adds.
    setChosen(false);
    setChance(0);
  }

  void setChance(double percent) { ui.m_numLabel->setString(withDecimals(percent, 2) + "%"); }
  void setChosen(bool isChosen) {
    for (const auto& diamond : ui.m_sprNode->getChildren()) diamond->setOpacity(isChosen ? 255 : 150);
  }
  bool isTouched(Point world) const { return ui.m_touchNode->containsWorldPoint(world); }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewEquipMentCreateColorCell.ccbi") {}
    OUTLET(Node, m_sprNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_touchNode);
  } ui;
};

namespace {

class AttributeCell : public TableViewCell {
 public:
  AttributeCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const ForgeAttribute& attribute) {
    constexpr Color byChance{69, 153, 248};
    ui.m_Label1->setString(attribute.name);
    ui.m_Label2->setString(attribute.value);
    ui.m_Label1->setColor(attribute.isRandom ? byChance : Color{158, 130, 100});
    ui.m_Label2->setColor(attribute.isRandom ? byChance : Color{86, 229, 120});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewEquipMentCreateCell.ccbi") {}
    OUTLET(Label, m_Label1);
    OUTLET(Label, m_Label2);
  } ui;
};

}  // namespace

ForgeQualities::ForgeQualities(ForgeLayout& ui) : ui(ui) {}
// Defined here, where QualityCell is a complete type; the header only declares it.
ForgeQualities::~ForgeQualities() = default;

// To be called once, as it appends its cells to those already there.
void ForgeQualities::build(const ForgePiece& made) {
  constexpr int count = 6;
  constexpr double pitch = 100;
  piece = made;
  for (int quality = 0; quality < count; ++quality) {
    cells.push_back(ui.m_colorBarNode->add(make<QualityCell>(quality)));
    // Only the place is mirrored, while the index in cells remains the quality. Quality 1 stands
    // at 100, or at 400 when mirrored.
    cells.back()->setPositionX(pitch * (isMirrored() ? count - 1 - quality : quality));
  }
  const auto list = ui.m_desListTableView->add(make<ListView<AttributeCell, ForgeAttribute>>(
      ui.m_desListTableView->getContentSize(), make<AttributeCell>()->getContentSize()));
  // The function keeps the file's own cell type out of the header. It holds a bare pointer, so it
  // must not be called once the list is gone.
  listAttributes = [list = list.get()](std::vector<ForgeAttribute> all) { list->show(std::move(all)); };
  hideAttributes();
}

void ForgeQualities::show(const std::optional<ForgeChances>& chances, std::int64_t atRate) {
  // Stored before choose(), which works out the attributes with it.
  rate = atRate;
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->setChance(chances ? (*chances)[i] : 0);
    cells[i]->setChosen(false);
  }
  // choose() makes the attributes visible again, so they stay hidden only when there are no
  // chances.
  hideAttributes();
  if (chances) choose(likeliest(*chances));
}

void ForgeQualities::choose(int quality) {
  for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->setChosen(static_cast<int>(i) == quality);
  const auto& cell = *cells[static_cast<std::size_t>(quality)];
  // The arrow lies outside the bar, hence the bar's own position is added. With the bar at 20, a
  // cell at 200 and a width of 80 it goes to 20 + 200 + 40 + 50 = 310.
  ui.m_arrowSprDes->setPositionX(ui.m_colorBarNode->getPositionX() + cell.getPositionX() +
                                 cell.getContentSize().width / 2 + 50);
  listAttributes(forgeAttributes(piece, quality, rate));
  ui.m_desNode->setVisible(true);
}

std::optional<int> ForgeQualities::at(Point world) const {
  for (std::size_t i = 0; i < cells.size(); ++i) {
    if (cells[i]->isTouched(world)) return static_cast<int>(i);
  }
  return std::nullopt;
}

}  // namespace kingdom
