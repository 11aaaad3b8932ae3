#pragma once

#include <cstdint>

#include "value/Value.h"

/// The door through which the game's events reach the layer, and the layer's screens of events open.
namespace kingdom::ActivityController {

/// The event's object, or nothing while the game does not hold it. It may well not have started yet.
Value getActObj(const Value& id);
bool isActivityOpen(const Value& id);
bool isRunning(const Value& id);
/// Seconds until its end by the world's clock; 0 when that has passed or none is told.
std::int64_t timeLeft(const Value& id);
/// An object for a kind of event that the layer draws itself; nothing for others.
Value createActObjByParams(const Value& params);
/// Opens the layer's own screen of an event that is held. Only a text names one.
void openActUI(const Value& id);
/// Counts the visit and lets the game show the event's screen, whoever draws it.
void shouActUIById(const Value& id);

}  // namespace kingdom::ActivityController
