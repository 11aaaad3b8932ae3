#pragma once

#include <functional>

#include "game/city/productionQueues.h"
#include "game/equipment/workshop.h"

/// What the player asks of the workshop and gets later, also when its screen has closed by then. `ended` runs once when
/// that is over, whichever way it went.
///
/// The game calls materials by their places, and those behind one that goes move up. So the queue is changed by one
/// request after another, and each goes by the queue that it finds.
namespace kingdom {

/// `isAsked` while the queue changes.
inline constexpr const char* workshopQueue = "workshop queue";

/// Hears the game's answers from now on. A screen that shows them asks for this before it listens itself.
void hearWorkshopAnswers();

/// Takes a material out that has been made.
void collectMaterial(std::int64_t queue);
/// Begins a material where nothing is being made.
void beginMaterial(const WorkshopMaterial& material, std::function<void()> ended);
/// Puts a material behind the one that is being made, or in the stead of what waits in that cell. A full queue loses
/// the first that waits there.
void addMaterial(const WorkshopMaterial& material, std::optional<int> cell, std::function<void()> ended);
/// Not while the queue changes: another material may stand there by then.
void takeOutMaterial(int cell);

/// Asks the player whether to open the first locked waiting cell, or tells why not. What it has cost is booked with the
/// answer, "updateLockCell".
void sellCell(Object& screen, int cell);

}  // namespace kingdom
