/*
 * Lets the player pick what goes into one slot of the forge, without changing any order itself.
 * build() makes the grid that open() and refresh() need, so it has to come first. Both of those
 * swap the candidate list and reload the grid, whose delegate fills cells from that list. A tap on
 * a cell posts the choice, asks for a number of drawings, or offers to take off a worn piece. The
 * owner of the panel hears of a choice only through the posted messages.
 */
#include "game/equipment/NewEquip/ForgePicker.h"

#include <limits>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void askForDrawings(const ForgeCandidate& drawing) {
  // The upper limit is the smaller of what is needed and what is left and held together. With 20
  // needed, 5 left and 10 held the player can choose up to 15.
  openWindow("game.CommonPopup.NewToolNumSelectView",
             {{"itemId", drawing.id},
              {"minNum", drawing.rate},
              {"maxNum", std::min(drawing.needed, drawing.left + drawing.held)},
              {"useType", ToolType::EquipmentPaper},
              {"useTitle", "221006"},
              {"useButtonName", "102137"},
              {"messagePosted", "change.paper.sel"}});
}

/// Who wears a piece has to take it off first, where the game changes equipment.
void askToTakeOff(const Equipment& piece) {
  // Captured by value below, because the answer to the dialog can come after this function has
  // returned. A piece without a hero is passed on with hero "0".
  const Value wearer{
      {"site", std::to_string(piece.place)}, {"fromView", "1"}, {"heroId", piece.heroId.empty() ? "0" : piece.heroId}};
  YesNoDialog::show(getLang("111680"), [wearer] { openHostScreen("EquipNewUseView", wearer); });
}

class CandidateCell : public TableViewCell {
 public:
  CandidateCell() {
    CustomUtility::LoadUi(ui, *this);
    // Read before any refresh can turn the number red, so that a reused cell can go back to the
    // colour of the layout.
    plain = ui.m_numLabel->getColor();
    ui.m_moreButton.on([this] { pressButton(); });
    // Behind the button. The player need not lift the finger where it was put down.
    constexpr double anywhere = std::numeric_limits<double>::infinity();
    add(make<TapTracker>(TapLimit{anywhere}), -1)->addArea(ui.m_touchNode, [this] { choose(); });
  }

  // Cells are reused, so everything the former candidate left behind has to be reset here or in
  // the two show methods: icon, worn mark, colour, text and button.
  void refresh(const ForgeCandidate& shown) {
    candidate = shown;
    ui.m_picNode->removeAllChildren();
    ui.m_onSpr->setVisible(false);
    ui.m_numLabel->setColor(candidate.isShort() ? colors::red : plain);
    if (candidate.kind == ForgeCandidate::Kind::Equipment) {
      showPiece();
    } else {
      showItem();
    }
  }

 private:
  static constexpr double side = 75;

  void showPiece() {
    const auto piece = getEquipment(candidate.id);
    ui.m_moreButton->setVisible(false);
    ui.m_numLabel->setString(piece ? "Lv." + std::to_string(piece->level) : "");
    // The piece may no longer be found. The cell then stays without icon and level, and choose()
    // ignores a tap on it.
    if (!piece) return;
    showEquipmentIcon(*ui.m_picNode, *piece, side);
    ui.m_onSpr->setVisible(piece->isWorn);
  }

  void showItem() {
    showMaterial(*ui.m_picNode, candidate.id, side);
    ui.m_numLabel->setString(std::to_string(candidate.left));
    const bool isDrawing = candidate.kind == ForgeCandidate::Kind::Drawing;
    // The button leads to the item's source when there is too little, otherwise to the number of
    // drawings. pressButton() makes the same test on isShort(), so title and action must change
    // together.
    ui.m_moreButton->setVisible(candidate.isShort() || isDrawing);
    ui.m_moreButton->setTitle(getLang(candidate.isShort() ? "164950" : "221004"));
  }

  void choose() {
    const ForgeCandidate chosen = candidate;  // the list changes with the choice
    // An unusable candidate ignores the tap on the cell, while its button goes on working.
    if (!chosen.isUsable()) return;
    if (chosen.kind == ForgeCandidate::Kind::Drawing) return askForDrawings(chosen);
    if (chosen.kind == ForgeCandidate::Kind::Equipment) {
      const auto piece = getEquipment(chosen.id);
      if (!piece) return;
      if (piece->isWorn) return askToTakeOff(*piece);
    }
    CCSafeNotificationCenter::postNotification("change.mate.sel", chosen.id);
  }

  void pressButton() {
    if (candidate.isShort()) {
      openItemSource(candidate.id);
    } else {
      askForDrawings(candidate);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("NewEquipmentSelCell.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Sprite, m_onSpr);
    OUTLET(ControlButton, m_moreButton, "onMoreButtonClick");
  } ui;
  Color plain;
  ForgeCandidate candidate;
};

}  // namespace

void showMaterial(Node& place, const std::string& id, double side) {
  const auto item = getToolInfo(id);
  // An item that isn't known gets the frame of quality 0.
  showIcon(place, {{qualityFrame(item ? item->color : 0), side}, {itemPicture(id), side}});
}

void ForgePicker::build() {
  constexpr int columns = 6;
  grid = ui.m_infoList->add(make<TableViewMultiCol>(ui.m_infoList->getContentSize()));
  grid->setDelegate(
      {.gridSizeForTable =
           [](int) {
             return Size{90, 85};
           },
       .numberOfGridsInCell = [] { return columns; },
       .numberOfCellsInTableView = [this] { return (static_cast<int>(candidates.size()) + columns - 1) / columns; },
       .gridAtIndex = [this](TableViewMultiCol& list, int index) -> Ref<TableViewCell> {
         const auto place = static_cast<std::size_t>(index);
         // The last row may be only partly filled: 13 candidates make (13 + 5) / 6 = 3 rows with
         // 18 places, and places 13 to 17 have no candidate.
         if (place >= candidates.size()) return nullptr;
         auto cell = std::dynamic_pointer_cast<CandidateCell>(list.dequeueGrid());
         if (!cell) cell = make<CandidateCell>();
         cell->refresh(candidates[place]);
         return cell;
       }});
  ui.m_getMoreBtn->setVisible(false);
  // The panel starts hidden, and isOpen() reads just that visibility.
  close();
}

void ForgePicker::open(const Node& slot, ForgeOffer offer) {
  ui.m_selTitleLabel->setString(offer.title);
  ui.m_selBottomLabel->setString("");
  ui.m_noMateLabel->setString(offer.candidates.empty() ? offer.nothing : "");
  ui.m_selNode->setVisible(true);
  // The slot's position counts in the space of its parent, so it goes through the world into the
  // space of the arrow's panel. Only x is taken over; the arrow keeps its height.
  if (const Node* panel = ui.m_arrowSpr->getParent())
    ui.m_arrowSpr->setPositionX(panel->convertToNodeSpace(slot.getParent()->convertToWorldSpace(slot.getPosition())).x);
  candidates = std::move(offer.candidates);
  grid->reloadData();
}

// Title and arrow stay as open() has set them, since the slot is the same. The text for an empty
// list is only cleared here, because it comes with the offer.
void ForgePicker::refresh(std::vector<ForgeCandidate> changed) {
  ui.m_selNode->setVisible(true);
  if (!changed.empty()) ui.m_noMateLabel->setString("");
  // The distance from the minimum offset is measured before the reload and applied to the new
  // minimum. With a minimum of -225 and an offset of -140 that is 85; if the minimum becomes -140,
  // the new offset is -55. The cap stops at 0, or at the minimum itself when a short list makes
  // that positive.
  const double scrolled = grid->getContentOffset().y - grid->minContainerOffset().y;
  candidates = std::move(changed);
  grid->reloadData();
  const double top = grid->minContainerOffset().y;
  grid->setContentOffset({0, std::min(top + scrolled, std::max(top, 0.0))});
}

}  // namespace kingdom
