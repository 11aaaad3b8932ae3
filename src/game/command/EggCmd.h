#pragma once

#include <cstdint>
#include <functional>

/// What is asked of the server about the golden eggs, one thing at a time: what an egg costs depends on the one before.
namespace kingdom {

// Posted when the server has answered
inline constexpr const char* eggBoardNews = "MSG_GET_EGG_INFO";
/// With {"infoDic": {"pos"}, "reward", "multiple"} and, when no egg is left, the "list" of the next ones.
inline constexpr const char* eggSmashNews = "MSG_SMASHING_EGG";
/// With {"list": [{"reward"}]} of all eggs.
inline constexpr const char* allEggsNews = "MSG_SMASHING_EGG_ALL";
/// A multiplier is over.
inline constexpr const char* eggBuffNews = "MSG_REMOVE_BUFF";
inline constexpr const char* eggBoxNews = "MSG_GET_BOX_REWARD";

/// `ended` runs in any case, as with the next ones.
void askForEggs(std::function<void()> ended = {});
/// For other eggs.
void refreshEggs(std::function<void()> ended);
void smashEgg(std::int64_t place, std::function<void()> ended);
void smashAllEggs(std::function<void()> ended);
/// What the box holds belongs to the player with the answer.
void claimEggBox(std::int64_t box);

/// Whether one of them still waits for its answer.
bool isEggAsked();

}  // namespace kingdom
