/*
 * Gathers the answers to one search, page by page, and lays them out as rows for a list. What
 * differs between players and alliances is held in the two SearchKind constants, so the class
 * itself is the same for both. In take(), page 1 starts anew and later pages are appended.
 */
#include "game/setting/searchResults.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

SearchEntry readAlliance(const Value& told) {
  const Value record = host("AllianceInfo").call("create");
  record.call("updateAllianceInfo", told);
  return {.alliance = record};
}

// A negative number becomes 0; cast directly, -1 would turn into the largest std::size_t.
std::size_t count(const Value& told) { return static_cast<std::size_t>(std::max<std::int64_t>(told.integer(), 0)); }

}  // namespace

const SearchKind playerSearch{.command = "search.player",
                              .inRow = 2,
                              .read = [](const Value& told) { return SearchEntry{.player = PlayerSearchInfo(told)}; },
                              .nothing = "113910",
                              .tooShort = "113909",
                              .most = "113911"};
const SearchKind allianceSearch{.command = "search.alliance",
                                .inRow = 1,
                                .read = readAlliance,
                                .nothing = "113998",
                                .tooShort = "113997",
                                .most = "113999"};

void SearchResults::clear() {
  found.clear();
  total = 0;
  isAnswered = false;
}

void SearchResults::begin(const std::string& newKey) {
  clear();
  key = newKey;
  isAnswered = true;
}

void SearchResults::take(const Value& reply) {
  if (!reply.has("page")) return;
  if (reply["page"].integer() == 1) {
    // The key comes from the reply, so areFor() compares with what the server has answered and not
    // with what was typed.
    begin(reply["key"].text());
    total = count(reply["total"]);
    if (total == 0) return;
    // The length of the first page is taken as that of all pages. It is at least 1 because
    // nextPage() divides by it.
    pageSize = std::max<std::size_t>(reply["list"].size(), 1);
    // A reply without "max" keeps the earlier limit, which clear() leaves alone. While it is 0,
    // hasMore() is false.
    if (reply.has("max")) most = count(reply["max"]);
  }
  for (const auto& told : reply["list"].items()) found.push_back(kind.read(told));
}

std::vector<SearchRow> SearchResults::rows() const {
  std::vector<SearchRow> rows;
  for (std::size_t i = 0; i < found.size(); ++i) {
    // With two in a row, five entries make rows of 2, 2 and 1.
    if (i % kind.inRow == 0) rows.emplace_back();
    rows.back().push_back(found[i]);
  }
  rows.push_back({{.text = endText()}});
  return rows;
}

std::string SearchResults::endText() const {
  if (found.empty()) return isLongEnough(key) ? getLang(kind.nothing) : getLang(kind.tooShort, shortestKey);
  if (hasMore()) return getLang("115189");
  if (found.size() == total) return getLang("113912");
  // With a total of 500, a limit of 100 and 100 found, there is no more to ask for although not
  // all were shown, and the text for the limit appears.
  return found.size() == most ? getLang(kind.most) : "";
}

}  // namespace kingdom
