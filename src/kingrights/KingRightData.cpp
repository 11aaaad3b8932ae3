/*
 * Turns the server's replies into the state of one hall. A full state and the reply to a use both
 * go through update, which overwrites only what the reply holds; updateHistory replaces the whole
 * list of events, to which update adds single ones.
 */
#include "kingrights/KingRightData.h"

namespace kingdom {

namespace {

void read(const Value& reply, std::string_view key, std::string& text) {
  if (reply.has(key)) text = reply[key].text();
}

void read(const Value& reply, std::string_view key, std::int64_t& amount) {
  if (reply.has(key)) amount = reply[key].integer();
}

void read(const Value& list, KingRightData::Records& records) {
  // A record with a known "sid" replaces the former one; those that the reply doesn't name stay.
  for (const auto& record : list.items()) records.insert_or_assign(record["sid"].text(), KingSkillRecord(record));
}

}  // namespace

HallEvent::HallEvent(const Value& event) : time(event["time"].integer()), diaId(event["diaId"].text()) {
  constexpr int aboutSkill = 3;
  for (const auto& param : event["params"].items()) params.push_back(param.text());
  if (event["effType"].integer() == aboutSkill) skillId = event["data"].text();
}

KingRightData::KingRightData(const Value& state) {
  update(state);
  // This comes second, so a "khis" in the state also replaces an event that update has just added.
  updateHistory(state);
}

void KingRightData::update(const Value& reply) {
  read(reply, "km", km);
  read(reply, "pm", pm);
  if (reply.has("conVal")) conVal = reply["conVal"].integer();
  read(reply, "kmsg", kmsg);
  read(reply, "kingName", kingName);
  read(reply, "pic", pic);
  read(reply, "name", name);
  read(reply["kss"], kssn);
  read(reply["uss"], ussn);
  if (reply.has("event")) khisn.emplace_back(reply["event"]);
  // Erased after the merge, so the replaced skill goes even when "kss" still lists it.
  kssn.erase(reply["replaceSkillId"].text());
}

void KingRightData::updateHistory(const Value& reply) {
  if (!reply.has("khis")) return;
  khisn.clear();
  for (const auto& event : reply["khis"].items()) khisn.emplace_back(event);
}

const KingSkillRecord* KingRightData::find(const Records& records, const std::string& skillId) {
  const auto found = records.find(skillId);
  return found == records.end() ? nullptr : &found->second;
}

}  // namespace kingdom
