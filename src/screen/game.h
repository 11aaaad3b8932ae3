#pragma once

#include <string>

#include "engine/Node.h"

/// What screens ask of the game again and again.
namespace kingdom {

enum class ServerType;

/// The player's record: "uid", "name", "officer", "selfServerId" and so on.
Value playerRecord();
/// What the game keeps for whoever is logged in: "resourceInfo", "worldConfig", "tomorrow_time" and so on.
Value sharedData();

/// One of the game's own screens, with what it wants to know beside its name.
void openHostScreen(const std::string& name, Value extra = {});

/// A floating hint of a text, without icon or title.
void hint(const std::string& text);
/// A text that rises and fades away.
void flyText(const std::string& text);
/// One of the game's sounds.
void playSound(const std::string& name);

/// A help article of the game.
void showHelp(const std::string& article);

/// Tiles the game's background behind what a node holds, as large as the screen.
void fillBackground(const Ref<Node>& node, Point anchor = {});

/// How far a finger may slip and still tap: 10 points, on a tablet 20. Some screens have limits of their own.
double tapSlip();
/// For a slip that has to stay below its limit: list->setTapSlip(justBelow(30));
constexpr double justBelow(double points) { return points - 1e-6; }

bool isIOS();
/// Does the game show everything the other way round, for a language that is read from the right?
bool isMirrored();
/// Is a feature that the game tries out open to this player's device and server?
bool isTestPlatformAndServer(const std::string& feature);

/// The level of the player's main city, by which features and goods open.
std::int64_t cityLevel();
/// What kind of server the player is on now, also during a war on another one than his own.
ServerType serverType();
/// Does the player see the world map?
bool isInWorld();
/// The game's view of that map; nothing while there is none.
Value mapView();
/// Leaves all screens for a tile of the world, given by its index; of the player's own kingdom unless told otherwise.
void goToTile(std::int64_t tile, std::int64_t kingdom = 0);
/// Opens an address of the web outside the game.
void openAddress(const std::string& address);

/// To the panel that the top one covers.
void goBackPopupView();
void closeTopPopup();
void closeAllPopups();
/// The same by force, for players who leave for the map.
void clearScreen();

}  // namespace kingdom
