#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// News that the makers of the game write for its players.
namespace kingdom::BlogManager {

struct News {
  std::string createTime;
  std::string title;
  std::string content;  ///< with links

  friend bool operator==(const News&, const News&) = default;
  bool isWhole() const { return !createTime.empty() && !title.empty() && !content.empty(); }
};

/// Asks for the news. This tells that they have come.
void getBlogInfo();
inline constexpr const char* refreshed = "blogView_refresh";

/// Nothing until they have come.
const std::optional<std::vector<News>>& BlogInfo();
/// When the newest were written; 0 until they have come.
std::int64_t createTime();

}  // namespace kingdom::BlogManager
