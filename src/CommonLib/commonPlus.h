#pragma once

#include <string>
#include <string_view>

#include "CommonLib/print.h"

namespace kingdom {

/// Makes the pictures of a sheet drawable: the full path of its ".plist". An empty path loads nothing.
void loadLuaResource(const std::string& path);
/// Gives up a sheet and its texture: the path without extension.
void releaseLuaResource(const std::string& path);
/// The same where textures come in two files: the folder, ending in "/", and the name of the sheet.
void releaseLuaResourceForAndroid(const std::string& folder, const std::string& sheet);
/// Loads or releases one of the game's numbered groups of pictures.
void loadCommonResource(int index, bool isLoad);

/// Whether the player's client is at least of that version.
bool checkVersion(const std::string& version);

/// Whether a module is loaded, or lies as a file below a folder: "game.hero.HeroManager" as
/// "/game/hero/HeroManager.lua".
bool checkModule(const std::string& folder, std::string_view module);

}  // namespace kingdom
