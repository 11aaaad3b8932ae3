#pragma once

#include "value/Value.h"

/// What the layer adds to the game's queues: their ends reach the feature that owns them.
namespace kingdom::QueueController {

void endCDQueue(const Value& dict);
void endFinishQueue(const Value& dict);
void endCancelQueue(const Value& dict);
/// The base id of a kind of queue; 0 when none is given.
std::int64_t getQID(const Value& kind);

}  // namespace kingdom::QueueController
