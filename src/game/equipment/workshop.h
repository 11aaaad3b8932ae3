#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "screen/resourceBill.h"

/// The material workshop: what it makes, for how long and at what price, and what waits there.
namespace kingdom {

/// The player's highest workshop; 0 when there is none.
std::int64_t workshopBuilding();

struct WorkshopMaterial {
  std::string id;
  std::int64_t color = 0;
  double gold = 0;     ///< what all of its time is worth
  double seconds = 0;  ///< that it takes without any bonus

  /// The gold that saves the player so many seconds.
  std::int64_t priceOf(double time) const;
};
/// Nothing for an item that the game does not know.
std::optional<WorkshopMaterial> findWorkshopMaterial(const std::string& id);
/// All that can be made of a quality.
std::vector<WorkshopMaterial> workshopMaterials(std::int64_t color);
/// The best quality that can be made.
std::int64_t bestWorkshopColor();
/// How long the player's workshop takes, in seconds.
double makingTime(const WorkshopMaterial& material);

/// What becomes of a material that the player drops while another is being made.
enum class WorkshopDrop { Ignored, Refused, Replaces, Joins, PushesOut };

/// The material that is being made and those that wait for it. A waiting cell is unlocked once and then stays open.
struct WorkshopQueue {
  std::vector<std::string> materials;  ///< the one that is being made comes first
  int capacity = 1;                    ///< with the one that is being made
  bool isVip = false;

  int waiting() const { return materials.empty() ? 0 : static_cast<int>(materials.size()) - 1; }
  int openCells() const { return capacity - 1; }
  bool isFull() const;
  /// Where the player sees what a drop on a cell would do, or one on no cell; nothing when it cannot be shown.
  std::optional<int> previewCell(std::optional<int> cell) const;
  WorkshopDrop drop(std::optional<int> cell) const;
};
WorkshopQueue readWorkshopQueue();

/// So many waiting cells anybody can unlock. Those beyond are for players of a high rank.
inline constexpr int ordinaryCells = 5;
int countWorkshopCells();

/// What it takes to unlock a waiting cell.
struct CellOffer {
  std::string refusal;  ///< id of the text that says why the player cannot have it
  std::optional<ResourceAmount> price;
};
CellOffer offerCell(int cell);
/// Reads "5|2000"; nothing from any other text.
std::optional<ResourceAmount> readCellPrice(const std::string& text);
/// Tells the player if not.
bool canPayCell(const ResourceAmount& price);

}  // namespace kingdom
