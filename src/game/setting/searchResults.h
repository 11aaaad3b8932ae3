#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/setting/PlayerSearchInfo.h"

namespace kingdom {

/// A player or an alliance that was found, or what is said at the end of a list.
struct SearchEntry {
  std::optional<PlayerSearchInfo> player;
  Value alliance;  ///< the game's record
  std::string text;
};
using SearchRow = std::vector<SearchEntry>;

/// What players can search for.
struct SearchKind {
  const char* command;
  std::size_t inRow;
  SearchEntry (*read)(const Value& told);
  // Texts at the end of a list
  const char* nothing;
  const char* tooShort;
  const char* most;  ///< the server shows no more than these
};
extern const SearchKind playerSearch;
extern const SearchKind allianceSearch;

/// What the server has told of the players or alliances that match a key. It tells of them page by page.
class SearchResults {
 public:
  explicit SearchResults(const SearchKind& kind) : kind(kind) {}

  const SearchKind& getKind() const { return kind; }
  const std::string& getKey() const { return key; }
  static bool isLongEnough(const std::string& key) { return key.size() >= shortestKey; }
  static constexpr std::size_t shortestKey = 3;  ///< in bytes: one Chinese letter will do

  /// Whether this is what the server has told for a key.
  bool areFor(const std::string& other) const { return isAnswered && other == key; }
  /// Something else is searched for. Until the answer comes, there is nothing.
  void clear();
  /// The answer to a key is known, and it is nothing so far.
  void begin(const std::string& newKey);
  void take(const Value& reply);

  bool hasMore() const { return !found.empty() && found.size() < total && found.size() < most; }
  std::size_t nextPage() const { return found.size() / pageSize + 1; }

  /// The last row tells whether there is more.
  std::vector<SearchRow> rows() const;
  std::string endText() const;

 private:
  const SearchKind& kind;
  std::vector<SearchEntry> found;
  std::string key;
  bool isAnswered = false;
  std::size_t total = 0;
  std::size_t most = 0;
  std::size_t pageSize = 1;
};

}  // namespace kingdom
