#pragma once

#include "game/LiBao/MonthCard/MonthCard.h"

namespace kingdom {

/// The screen with all month and week cards: the layer's own, or the game's while that is switched off. The game's
/// records tell by a number from where the player came.
void openMonthCards(int from);
/// The cards of a row side by side, to buy one.
void openMonthCardGroup(const MonthCardGroup& group);
/// What the player may choose that a card pays. Where it is for sale, the choice buys it.
void openMonthCardOptions(const std::string& cardId, bool isForSale);
/// What a card pays a day: its options, or a plain list.
void openMonthCardRewards(const Pack& pack, bool isForSale, int from);

}  // namespace kingdom
