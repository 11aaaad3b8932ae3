#pragma once

#include <initializer_list>
#include <vector>

#include "engine/Label.h"
#include "game/CommonPopup/Knight/knightTitles.h"

/// What the screens of knight titles show alike.
namespace kingdom {

/// The page of one title, which is opened with its "titleId".
inline constexpr const char* titlePage = "game.CommonPopup.Knight.KnightTitileView";

inline constexpr Color titleOrange{255, 165, 0};

/// Stands labels side by side in the order in which they are read, in the middle of a screen or a row.
void centreTogether(const Node& around, std::initializer_list<Ref<Label>> labels);

/// Names a title, with a note when it is made of stone or lasts only for a time.
void showTitleName(const KnightTitle& title, const Ref<Label>& name, const Ref<Label>& note);

/// Tells how long a timed title still lasts. Both labels are empty when there is nothing to tell.
void showTimeLeft(const Ref<Label>& caption, const Ref<Label>& time, double seconds);

/// The badges that a title needs, side by side around a place, in the stead of what it held.
std::vector<Ref<BadgeNode>> showBadges(Node& place, const KnightTitle& title);

/// A badge as it shines on a title that is worn, in the stead of what the place held.
void showShiningBadge(Node& place, const std::string& badgeId);

/// Lets the pictures of a badge appear after so many seconds.
void appearAfter(const Node& pictures, double seconds);

/// What a title does, one effect below the other: names on the side where reading begins, values on the other.
Ref<Node> createEffectTable(std::int64_t titleId, double width, double scale = 1);

}  // namespace kingdom
