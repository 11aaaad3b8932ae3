#pragma once

namespace kingdom::EditorConfig {

/// The two places where bindings can run: inside the layout editor and inside the game.
inline constexpr int EDITOR = 1;
inline constexpr int GAME = 2;
inline constexpr int mode = GAME;
inline constexpr const char* uiSuffix = "_ui";

}  // namespace kingdom::EditorConfig
