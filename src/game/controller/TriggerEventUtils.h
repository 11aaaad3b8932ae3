#pragma once

#include "value/Value.h"

/// What players do in small activities, and what the server tells of them and of cities on the world map. A sender
/// answers false when it refuses what it was given.
namespace kingdom::TriggerEventUtils {

bool useItemToTarget(const Value& uid, const Value& itemId);
bool triggerShare(const Value& action);
/// Asks how long the player waits until friends can be called again: 50 on Facebook, 51 on Weibo, 52 on Weixin.
bool callFriends(int type);
bool triggerMonsterProGet();
bool startRefreshEggData();
bool startGetEggData();
/// Only a number names an egg.
bool startBreakEgg(const Value& index);
/// Only a text names a character.
bool startCharacterExchange(const Value& para1);

void handleEvent(const Value& push);
void handleOverLap(const Value& push);
void handleWorldCityAvatar(const Value& push);

}  // namespace kingdom::TriggerEventUtils
