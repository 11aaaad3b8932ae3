/*
 * Finds the records of dragons and skills in the log-in data by uuid and follows them to their
 * rows. A dragon's itemId leads to its level row, and that row's base_id to its kind row. Whether
 * an exchange is open depends on both: the kind row has the least percentage for each type, the
 * level row the friendship that makes a hundred. These functions only read.
 */
#pragma once

#include "host/objects/answers.h"

/// The player's dragons and their skills as the log-in data have them, in the server's words.
namespace kingdom::dragonRecords {

inline Value dragons(const ReferenceHost& host) { return host.data["login"]["userPetDragonList"]; }
inline Value skills(const ReferenceHost& host) { return host.data["login"]["petdragonSkillList"]; }

// The first record with the uuid wins; without one the answer is nothing.
inline Value withUuid(const Value& records, const std::string& uuid) {
  for (const Value& record : records.items()) {
    if (record["uuid"].text() == uuid) return record;
  }
  return {};
}
inline Value dragonOf(const ReferenceHost& host, const Value& uuid) { return withUuid(dragons(host), uuid.text()); }
inline Value skillOf(const ReferenceHost& host, const Value& uuid) { return withUuid(skills(host), uuid.text()); }
inline Value levelRow(const ReferenceHost& host, const Value& dragon) { return rowOf(host, dragon["itemId"].text()); }
inline Value kindRow(const ReferenceHost& host, const Value& dragon) {
  return rowOf(host, levelRow(host, dragon)["base_id"].text());
}
inline Value skillRow(const ReferenceHost& host, const Value& skill) { return rowOf(host, skill["skillId"].text()); }

/// An entry of a list, "10|20|30", or nothing.
inline Value entryOf(const Value& list, std::int64_t index) {
  // The index counts from 0, so 1 gives "20" in the example. Each step of the loop cuts off the
  // foremost entry.
  std::string text = list.text();
  for (; index > 0 && !text.empty(); --index) {
    const auto bar = text.find('|');
    text = bar == std::string::npos ? "" : text.substr(bar + 1);
  }
  text = text.substr(0, text.find('|'));
  // An index that isn't 0 by now was negative or ran past the end. An empty entry counts as
  // nothing too.
  return index != 0 || text.empty() ? Value() : Value(text);
}

inline bool isExchangeOpen(const ReferenceHost& host, const Value& dragon, std::int64_t type) {
  const Value least = entryOf(kindRow(host, dragon)["communicate_cond"], type);
  const double limit = levelRow(host, dragon)["friendship"].number();
  // A friendship of 30 with a limit of 60 makes 50 percent, which is enough for a least value of
  // 50. A type without an entry stays closed, and the test of the limit prevents a division by
  // zero.
  return least && limit > 0 && dragon["friendly"].number() * 100 / limit >= least.number();
}

inline double cooldownEnd(const Value& dragon, std::int64_t type) {
  double end = 0;
  for (const Value& cooldown : dragon["communicateInfo"]["endTimeArray"].items()) {
    // The data has milliseconds, the result is in seconds with their fraction: 1500 becomes 1.5.
    // If a type occurs twice, the later entry counts; if it doesn't occur, the end stays 0.
    if (cooldown["commType"].integer() == type) end = cooldown["endTime"].number() / 1000;
  }
  return end;
}

}  // namespace kingdom::dragonRecords
