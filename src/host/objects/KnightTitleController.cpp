// Knight titles, by their ids, and the names of their ranks: {"knightRanks": {"1": "Squire"}, "knightTitles": {"601":
// {"name": "Guardian", "rank": 1, "type": 1, "built": true, "mateVec": [250101], "showDias": ["Attack"], "values": [5],
// "signs": ["+"], "units": ["%"]}}}. The player wears "knightTitle".

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sign or unit of an effect, which counts from 1.
HostOperation ofEffect(const char* property) {
  return [property](ReferenceHost&, const HostCall& call) -> Value {
    return call.self->getProperty(property)[static_cast<std::size_t>(call[0].integer() - 1)].text();
  };
}

const HostOperations controller{
    "KnightTitleController",
    {
        {"getCurrentOnId",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["knightTitle"].integer(); }},
        {"getInstance", instance("KnightTitleController")},
        {"getKnightInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value title = host.data["knightTitles"][call[0].text()];
           return title ? Value(make<HostRecord>("KnightTitleInfo", title)) : Value();
         }},
        {"getRankName",
         [](ReferenceHost& host, const HostCall& call) { return host.data["knightRanks"][call[0].text()]; }},
        {"getShowKnightIdsByRank",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value ids = Value::list();
           for (const auto& [id, title] : host.data["knightTitles"].entries()) {
             if (title["rank"] == call[0]) ids.add(Value(id).integer());
           }
           return ids;
         }},
        {"getShowKnightListRank",
         [](ReferenceHost& host, const HostCall&) -> Value {
           Value ranks = Value::list();
           for (const auto& rank : host.data["knightRanks"].entries()) ranks.add(Value(rank.first).integer());
           return ranks;
         }},
        {"retPutOnKnightTitle",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.data.set("knightTitle", call[0]["knightId"].integer());
           return {};
         }},
    }};

const HostOperations title{
    "KnightTitleInfo",
    {
        {"getBeUnlocked",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("unlocked").flag(); }},
        {"getClassify", property("rank")},
        {"getEffFormatByOrd", ofEffect("units")},
        {"getEffPMByOrd", ofEffect("signs")},
        {"getName", property("name")},
        {"getType", property("type")},
        {"isBuildLvConditionOkToUnlock",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("built").flag(); }},
    }};

}  // namespace

}  // namespace kingdom
