#pragma once

#include "game/equipment/workshop.h"

/// What the player asks of the workshop and gets later, also when its screen has closed by then.
namespace kingdom {

/// Hears the game's answers from now on. A screen that shows them asks for this before it listens itself.
void hearWorkshopAnswers();

/// Opens the next waiting cell. What it has cost is booked with the answer, "updateLockCell".
void unlockCell(int cell, const ResourceAmount& price);
/// A material joins the full queue as soon as the first that waits there has gone.
void pushIntoQueue(const WorkshopMaterial& material);

}  // namespace kingdom
