#pragma once

#include <string>
#include <string_view>

#include "engine/Sprite.h"

/// Nodes that the game makes for screens; null when it has none.
namespace kingdom {

/// A picture whose middle stretches with its size, such as a ground or a frame.
Ref<Scale9Sprite> createFrame(std::string_view picture);
/// A text in the game's golden figures.
Ref<Node> createGoldenText(const std::string& text);
/// A bubble that explains something.
Ref<Node> createBubble(const std::string& name, const std::string& description);

/// Gives a button another picture of the game.
void setButtonPicture(const Ref<Node>& button, const std::string& name);

}  // namespace kingdom
