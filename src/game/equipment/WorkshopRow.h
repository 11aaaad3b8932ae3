#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/ScrollView.h"
#include "game/equipment/workshop.h"

namespace kingdom {

class WorkshopCell;

/// A material with the frame of its quality, in the stead of what the place showed; grey while it is only a preview.
void showWorkshopMaterial(Node& place, const WorkshopMaterial& material, bool isPreview = false);

/// The cells in which materials wait to be made.
class WorkshopRow : public ScrollView {
 public:
  /// Only a row of more than the ordinary cells can be scrolled.
  WorkshopRow(Size window, int cells, bool isVip);
  ~WorkshopRow() override;

  void show(const WorkshopQueue& queue);
  /// In a cell, until the row is shown again.
  void preview(int cell, const WorkshopMaterial& material);
  std::optional<int> cellAt(Point world) const;
  /// Whether a button lies there that takes a material out.
  bool isOnButton(Point world) const;
  int size() const { return static_cast<int>(cells.size()); }
  /// The player takes a material out of the queue.
  std::function<void(int cell)> cancelled;

 private:
  std::vector<Ref<WorkshopCell>> cells;
};

}  // namespace kingdom
