#pragma once

#include <string>
#include <vector>

/// The growth manual rates each of the player's systems with stars, and leads to where it is improved. What the player
/// has seen of it is kept on the device.
namespace kingdom::ManualManager {

/// The systems, by the numbers in the game's tables.
enum System : int {
  MANUAL_TECH = 1,
  MANUAL_HIGH_T = 2,
  MANUAL_SUIT = 3,
  MANUAL_DRAGON_C = 4,  ///< the dragon crystal
  MANUAL_DRAGON = 5,
  MANUAL_DRAGON_L = 6,  ///< badges of the knight's title
  MANUAL_LORD = 7,
  MANUAL_MILITARY_R = 8,
  MANUAL_VIP = 9,
  MANUAL_HERO = 10,
};

/// A part of the manual, about one system.
struct Chapter {
  std::string id;
  System system = {};
  std::string rule;  ///< by which it is rated
  std::string icon;
  std::string name;
  std::string desc;
  std::string tips;
};

struct Group {
  std::string id;
  std::vector<std::string> chapters;
  std::string pic;
  std::string name;
  std::string desc;
};

/// Groups with chapters that the player's city has reached.
std::vector<Group> getManualConfig();
/// Those chapters.
std::vector<Chapter> getDetailConfig(const Group& group);

/// From 0 to 5, in halves.
double getSystemStars(const Chapter& chapter);

/// Takes the player to where the system is improved.
void gotoSystem(const Chapter& chapter);

// Whether the player has been there
bool isSystemNewVisible(const Chapter& chapter);
bool isSystemSetNewVisible(const Group& group);

/// The player has opened the manual.
void visitManual();

}  // namespace kingdom::ManualManager
