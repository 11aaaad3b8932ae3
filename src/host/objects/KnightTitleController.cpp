// Knight titles, by their ids, and the names of their ranks: {"knightRanks": {"1": "Squire"}, "knightTitles": {"601":
// {"name": "Guardian", "rank": 1, "type": 1, "built": true, "mateVec": [250101], "showDias": ["Attack"], "values": [5],
// "signs": ["+"], "units": ["%"]}}}. The player wears "knightTitle", unless
// "knightsAreRefused" keeps him from changing it.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sign or unit of an effect, which counts from 1.
HostOperation ofEffect(const char* property) {
  // The returned answer keeps the pointer and not a copy of the name, so the name must outlive it;
  // string literals do.
  return [property](ReferenceHost&, const HostCall& call) -> Value {
    // Order 1 reads index 0. The subtraction is done on the signed number before the cast, so an
    // order below 1 would turn into a huge index.
    return call.self->getProperty(property)[static_cast<std::size_t>(call[0].integer() - 1)].text();
  };
}

/// Badges whose ids "composableBadges" lists can be made of those below them.
Value service(ReferenceHost& host, const HostCall&) {
  // The list of badges is the one property that the controller's record carries.
  return make<HostRecord>("KnightTitleController", Value{{"DrogenStoneIds", host.data["composableBadges"]}});
}

// The worn id is kept as a number while titles are keyed by text, so 601 is looked up as "601".
Value wornTitle(ReferenceHost& host) { return host.data["knightTitles"][host.data["knightTitle"].text()]; }

/// A title is activated as it is put on; -1 takes the worn one off.
Value putOn(ReferenceHost& host, const HostCall& call) {
  // A refusal ends here, before anything is queued: the worn title stays and no notification is
  // posted.
  if (host.data["knightsAreRefused"].flag()) return {};
  // The id is read out now, since the queued work keeps values and not the call.
  answerLater([&host, id = call[0].integer()] {
    // Turns -1 into 0 and leaves 601 as it is. It has to come before wornTitle, which reads this
    // entry.
    host.data.set("knightTitle", std::max<std::int64_t>(id, 0));
    Value title = wornTitle(host);
    // A title of type 2 counts as unlocked from the first time it is put on; getBeUnlocked reads
    // this flag.
    if (title["type"].integer() == 2) title.set("unlocked", true);
    const bool isOver = title["end"].integer() <= host.clocks.serverSeconds();
    // A title of type 3 starts a new period only when its last one is over. With a period of 600
    // and an end of 1000, putting it on at 1200 moves the end to 1800, while at 900 the end stays
    // 1000.
    if (title["type"].integer() == 3 && isOver)
      title.set("end", host.clocks.serverSeconds() + title["period"].integer());
    // Posted last, so that whoever hears it finds the new title and its end in place.
    host.notifications.post("knight.put.msg");
  });
  return {};
}

/// Two badges become the one that their "para2" names, or one becomes two of its "para3".
HostOperation work(const char* made, int taken, int given) {
  // Everything is captured by value, because work has returned by the time the answer is called.
  return [=](ReferenceHost& host, const HostCall& call) -> Value {
    // The id and the count are read from the call now; the badges are looked up only when the
    // queued work runs, with the counts they have then.
    answerLater([&host, id = call[0].text(), count = call[1].integer(), made, taken, given] {
      Value badge = host.data["items"][id];
      Value other = host.data["items"][badge[made].text()];
      // Asking for more than is held, or for a badge whose counterpart is unknown, changes neither
      // count and posts nothing.
      if (count > badge["count"].integer() || !other) return;
      badge.set("count", badge["count"].integer() - count);
      // The count is that of the badges given up. Composing 4 gives 4 / 2 * 1 = 2 of the higher
      // badge; taking 3 apart gives 3 / 1 * 2 = 6 of the lower.
      other.set("count", other["count"].integer() + count / taken * given);
      host.notifications.post("MSG_BEDGE_UPDATE");
    });
    return {};
  };
}

const HostOperations controller{
    "KnightTitleController",
    {
        {"GetUseBedgeById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Counts how often the worn title lists the badge, so a badge named twice in "mateVec"
           // gives 2 and one not named gives 0.
           return std::ranges::count(wornTitle(host)["mateVec"].items(), call[0]);
         }},
        {"getCurrentOnId",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["knightTitle"].integer(); }},
        {"getInstance", service},
        {"getKnightInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value title = host.data["knightTitles"][call[0].text()];
           // An unknown id gives an empty value instead of a record without properties, so a
           // script can test for it.
           return title ? Value(make<HostRecord>("KnightTitleInfo", title)) : Value();
         }},
        {"getRankName",
         [](ReferenceHost& host, const HostCall& call) { return host.data["knightRanks"][call[0].text()]; }},
        {"getShowKnightIdsByRank",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value ids = Value::list();
           for (const auto& [id, title] : host.data["knightTitles"].entries()) {
             // The ids are keys and therefore text; they go out as numbers, the form in which
             // getCurrentOnId gives the worn one.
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
           // Takes the id as it comes, without the lower limit, the renewal and the notification
           // of putOn.
           host.data.set("knightTitle", call[0]["knightId"].integer());
           return {};
         }},
        {"startComposeBedge", work("para2", 2, 1)},
        {"startDecBedge", work("para3", 1, 2)},
        {"startPutOnKnightTitle", putOn},
    }};

// Answers for the records that getKnightInfoById makes; they read the properties of the title
// behind the record. The condition on the rank is kept the other way round, as "lacksRank", and
// negated here.
const HostOperations title{
    "KnightTitleInfo",
    {
        {"getBeUnlocked",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("unlocked").flag(); }},
        {"getClassify", property("rank")},
        {"getDes", property("des")},
        {"getEffFormatByOrd", ofEffect("units")},
        {"getEffPMByOrd", ofEffect("signs")},
        {"getEndTime", property("end")},
        {"getFunFormatByOrd", ofEffect("funUnits")},
        {"getFunPMByOrd", ofEffect("funSigns")},
        {"getName", property("name")},
        {"getPeriodTime", property("period")},
        {"getPreClassify", property("rankBefore")},
        {"getType", property("type")},
        {"isBuildLvConditionOkToUnlock",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("built").flag(); }},
        {"isRankConditionOkToUnlock",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("lacksRank").flag(); }},
    }};

// Belongs to another class but is kept here: the text goes to the same list of hints that flyHint
// of LuaController fills.
const HostOperations texts{"CCCommonUtilsForLua",
                           {{"flyUiResText", [](ReferenceHost& host, const HostCall& call) -> Value {
                               host.hints.push_back(call[0].text());
                               return {};
                             }}}};

}  // namespace

}  // namespace kingdom
