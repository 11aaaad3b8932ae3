#pragma once

#include <string>

#include "engine/Control.h"
#include "engine/Label.h"
#include "game/quest/quests.h"

/// What the quest screen, its rows and the window of a quest have in common.
namespace kingdom {

/// Whether a quest asks for something that its own button does: an update of the game, a "like" for its page, a visit
/// to the gold store.
bool isSpecialTask(const Quest& quest);
/// Does it. True when the server has been told, which can't see it for itself.
bool runSpecialTask(const Quest& quest);
/// Whether the player has liked the game's page, which its button then says.
bool isLiked(const Quest& quest);

/// The step of the game's guide that ends when a reward is taken.
inline constexpr const char* rewardStep = "AC_reward";
/// Takes the reward, unless another one is being taken. The game says when that has happened.
void claimQuest(const Quest& quest);

void openQuestDetail(const Quest& quest);
/// The same with the sound of a tap.
void tapQuest(const Quest& quest);

void showProgress(const Quest& quest, Label& text, Node& bar);
void dressButton(const Ref<ControlButton>& button, const char* picture, const std::string& title);
inline constexpr const char* greenButton = "btn_green3.png";
inline constexpr const char* blueButton = "but_blue.png";

}  // namespace kingdom
