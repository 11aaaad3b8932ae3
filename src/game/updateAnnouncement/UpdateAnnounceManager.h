#pragma once

#include <string>
#include <vector>

/// News about the dragon tower and the hero trial. Each player is shown them once.
namespace kingdom::UpdateAnnounceManager {

/// What news are about; the game, the server and the tables write its number.
enum UpdateAnnounceType { DragonTower = 1, HeroTower = 2 };

struct Announcement {
  std::string id;
  std::vector<std::string> texts;
};

/// News that are current and that the player hasn't been shown yet.
std::vector<Announcement> unshownAnnounces(const std::string& type);
inline bool haveUnshowAnnounce(const std::string& type) { return !unshownAnnounces(type).empty(); }

/// The player has been shown some. They count as shown once the server has taken that in.
void ShowAnnounce(const std::string& type, const std::vector<std::string>& ids);

}  // namespace kingdom::UpdateAnnounceManager
