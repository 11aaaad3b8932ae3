/*
 * Asks for a round portrait under three picture names and reads what reaches the sprite: a plain
 * name passes unchanged, a path becomes empty.
 */
#include "game/Mail/roundPortrait.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using RoundPortraitTest = GameTest;

TEST_F(RoundPortraitTest, WhatAnotherPlayerCallsHisPictureIsNoPath) {
  for (const auto& [chosen, shown] : {std::pair{"g007", "g007"}, {"../../secret", ""}, {"", ""}}) {
    showRoundPortrait(engine.scene(), {.pic = chosen});
    EXPECT_EQ(asked("PicCircleSprite", "create")[0], shown) << chosen;
  }
}

}  // namespace
}  // namespace kingdom
