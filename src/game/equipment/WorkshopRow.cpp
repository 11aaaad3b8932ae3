/*
 * Builds a row of waiting cells and shows in each a lock, a waiting material, a preview or
 * nothing. `show` derives the state of all cells from a `WorkshopQueue`, while `preview`
 * overwrites a single cell until the next `show`. Points on the screen are turned into cell
 * numbers by `cellAt`, on which `isOnButton` builds.
 */
#include "game/equipment/WorkshopRow.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/Layout.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

class WorkshopCell : public Node {
 public:
  WorkshopCell(bool isGrey, std::function<void()> cancelled) {
    CustomUtility::LoadUi(ui, *this);
    place = middleOf(ui.m_waitInNode);
    CCCommonUtilsForLua::setSpriteGray(ui.m_sprBg, isGrey);
    ui.m_cancelBtn.on(std::move(cancelled));
  }

  // The other states start from here, and `hold` alone shows the button again. So a visible button
  // means that a waiting material can be taken out.
  void clear() {
    place->removeAllChildren();
    ui.m_cancelBtn->setVisible(false);
  }
  void lock() {
    clear();
    showIcon(*place, {{"iron_lock.png", 0}});
  }
  void preview(const WorkshopMaterial& material) {
    clear();
    showWorkshopMaterial(*place, material, true);
  }
  void hold(const std::string& materialId) {
    clear();
    ui.m_cancelBtn->setVisible(true);
    // An id that the game does not know leaves the cell without a picture, but its button still
    // works.
    if (const auto material = findWorkshopMaterial(materialId)) showWorkshopMaterial(*place, *material);
  }

  bool isOnButton(Point world) const {
    return ui.m_cancelBtn->isVisible() && ui.m_cancelBtn->containsWorldPoint(world);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("ToolCreateViewCell_lua.ccbi") {}
    OUTLET(Sprite, m_sprBg);
    OUTLET(Node, m_waitInNode);
    OUTLET(ControlButton, m_cancelBtn, "onCancelBtnClick");
  } ui;
  Ref<Node> place;  ///< of the material
};

void showWorkshopMaterial(Node& place, const WorkshopMaterial& material, bool isPreview) {
  constexpr double side = 120;
  showIcon(place, {{qualityFrame(material.color), side}, {itemPicture(material.id), side}});
  // Without this check `back()` would be called on an empty list when no picture could be added.
  if (!isPreview || place.getChildren().empty()) return;
  CCCommonUtilsForLua::setSpriteGray(place.getChildren().back(), true);
}

WorkshopRow::WorkshopRow(Size window, int count, bool isVip) : ScrollView(window, Direction::Horizontal) {
  constexpr double width = 106;
  // Five cells stand 100 apart and do not scroll; seven stand 106 apart in a scroll width of 742.
  const bool isLong = count > ordinaryCells;
  setTouchEnabled(isLong);
  setScrollSize({width * count, window.height});
  for (int i = 0; i < count; ++i) {
    // `cancelled` is read at the press, so it may be set after construction, but it must be set by
    // then: calling an empty function throws.
    const auto cell = make<WorkshopCell>(i >= ordinaryCells && !isVip, [this, i] { cancelled(i); });
    cell->setPosition((isLong ? width : 100) * i, 0);
    getContainer()->addChild(cell);
    cells.push_back(cell);
  }
}

// Defined here because `WorkshopCell` is a complete type only in this place.
WorkshopRow::~WorkshopRow() = default;

void WorkshopRow::show(const WorkshopQueue& queue) {
  for (int i = 0; i < size(); ++i) {
    auto& cell = *cells[static_cast<std::size_t>(i)];
    if (i >= queue.openCells()) {
      cell.lock();
    } else if (i < queue.waiting()) {
      // The first material is the one being made, so cell i holds material i + 1. With a capacity
      // of 4 and three materials, cells 0 and 1 are held, cell 2 is empty and the rest are locked.
      cell.hold(queue.materials[static_cast<std::size_t>(i) + 1]);
    } else {
      cell.clear();
    }
  }
}

void WorkshopRow::preview(int cell, const WorkshopMaterial& material) {
  if (cell < size()) cells[static_cast<std::size_t>(cell)]->preview(material);
}

bool WorkshopRow::isOnButton(Point world) const {
  const auto cell = cellAt(world);
  return cell && cells[static_cast<std::size_t>(*cell)]->isOnButton(world);
}

std::optional<int> WorkshopRow::cellAt(Point world) const {
  // Cells scrolled out of the window still have a position, so a point outside the row must be
  // turned away first.
  if (!containsWorldPoint(world)) return std::nullopt;
  for (int i = 0; i < size(); ++i) {
    if (cells[static_cast<std::size_t>(i)]->containsWorldPoint(world)) return i;
  }
  return std::nullopt;
}

}  // namespace kingdom
