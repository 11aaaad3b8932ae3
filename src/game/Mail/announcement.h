#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace kingdom {

/// What a button below an announcement does.
enum class AnnouncementAction { None, Update, Claim };

/// "1.2.3" as a number to compare versions by; nothing for a text with fewer than three parts.
std::optional<std::int64_t> versionNumber(const std::string& version);

/// The text of an announcement as RichText reads it. Its links report their place in `links`.
struct AnnouncementText {
  std::string markup;
  std::vector<std::string> links;
};
/// Turns <a href="address">text</a> into links; whatever else stands there is shown as it is.
AnnouncementText readAnnouncement(const std::string& contents);

/// A reward that an announcement brings.
struct AnnouncedReward {
  int type = 0;  ///< of RewardType
  std::int64_t id = 0;
  std::int64_t count = 0;
};
/// From "kind,id,count|kind,id,count". An entry of another form is a reward of no kind.
std::vector<AnnouncedReward> readAnnouncedRewards(const std::string& text);

}  // namespace kingdom
