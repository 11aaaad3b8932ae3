/*
 * Turns the raw text of an announcement into RichText markup, and reads version numbers and lists
 * of rewards. Links are cut from the front of the text one at a time: what stands before a link is
 * added as plain text, the link becomes a tag with an index, and its address is stored at that
 * index.
 */
#include "game/Mail/announcement.h"

#include <string_view>

#include "engine/Label.h"
#include "game/utility/tables.h"
#include "host/Host.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

std::string withLineEnds(std::string_view text) {
  std::string markup;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const bool isPair = text.substr(i, 2) == "\r\n";
    if (isPair || text[i] == '\n') {
      // Either line end gives one break. For a pair the index moves one further, so that its
      // second character is not read as another break.
      markup += isPair ? "<n> " : "<n>";
      i += isPair ? 1 : 0;
    } else {
      markup += RichText::literal(text.substr(i, 1));
    }
  }
  return markup;
}

/// Where a link stands in a text: its address and its label lie between the three marks.
struct Anchor {
  static constexpr std::string_view opening = "<a href=\"", inner = "\">", ending = "</a>";

  explicit Anchor(std::string_view text) : begin(text.find(opening)) {
    // Each mark is looked for behind the one before. If one is missing, `end` stays unset and the
    // text counts as having no link.
    if (begin != none) middle = text.find(inner, begin + opening.size());
    if (middle != none) end = text.find(ending, middle + inner.size());
  }
  explicit operator bool() const { return end != none; }
  std::string_view address(std::string_view text) const {
    const std::size_t from = begin + opening.size();
    return text.substr(from, middle - from);
  }
  std::string_view label(std::string_view text) const {
    const std::size_t from = middle + inner.size();
    return text.substr(from, end - from);
  }
  std::string_view rest(std::string_view text) const { return text.substr(end + ending.size()); }

  static constexpr auto none = std::string_view::npos;
  std::size_t begin;
  std::size_t middle = none;
  std::size_t end = none;
};

}  // namespace

std::optional<std::int64_t> versionNumber(const std::string& version) {
  const auto parts = splitString(version, ".");
  if (parts.size() < 3) return {};
  // "1.2.3" gives 10203. The order of versions holds as long as the second and third parts stay
  // below 100.
  return wholeNumber(parts[0]) * 10000 + wholeNumber(parts[1]) * 100 + wholeNumber(parts[2]);
}

AnnouncementText readAnnouncement(const std::string& contents) {
  AnnouncementText text{.markup = "<s 22><c 380800ff>"};
  std::string_view rest = contents;
  for (Anchor anchor(rest); anchor; anchor = Anchor(rest)) {
    // The index is taken before the address is added, so the first link gets @0 and its address
    // lands at 0.
    text.markup += withLineEnds(rest.substr(0, anchor.begin)) + "<c 0000ffff><h " +
                   RichText::escaped(anchor.label(rest)) + "@" + std::to_string(text.links.size()) + "><c 380800ff>";
    text.links.emplace_back(anchor.address(rest));
    rest = anchor.rest(rest);
  }
  text.markup += withLineEnds(rest) + "<n>";
  return text;
}

std::vector<AnnouncedReward> readAnnouncedRewards(const std::string& text) {
  std::vector<AnnouncedReward> rewards;
  for (const auto& entry : splitString(text, "|")) {
    const auto parts = splitString(entry, ",");
    AnnouncedReward reward;
    if (parts.size() == 3) {
      reward = {.type = static_cast<int>(host("RewardController").call("getTypeByName", parts[0]).integer()),
                .id = wholeNumber(parts[1]),
                .count = wholeNumber(parts[2])};
    }
    // Added even when the form is wrong, so that rewards keep the places of their entries.
    rewards.push_back(reward);
  }
  return rewards;
}

}  // namespace kingdom
