// Who gives flowers and eggs to whom, and what their screens ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The counts, ranks and records that the game keeps stand in the sample data's "flowers", under their own names.
Value service(ReferenceHost& host) {
  if (!host.data.has("flowers")) host.data.set("flowers", Value::dictionary());
  return host.data["flowers"];
}

/// Something of another player, by uid, has arrived under the name that the game keeps it by.
HostOperation fetch(const char* entry, const char* keptAs, const char* told) {
  return [=](ReferenceHost& host, const HostCall& call) -> Value {
    answerLater([&host, uid = call[0].text(), entry, keptAs, told] {
      const Value& known = host.data[entry][uid];
      const bool isOwn = uid == "0" || uid == host.data["player"]["uid"].text();
      if (known && !isOwn) service(host).set(keptAs, known);
      host.notifications.post(told);
    });
    return {};
  };
}

/// With gold, or from what the player owns; the server tells how many flowers the other one has now.
Value give(ReferenceHost& host, const HostCall& call) {
  const std::string id = call[2].text();
  const std::int64_t count = call[3].integer();
  Value item = host.data["items"][id];
  const bool isBought = call[4].integer() == 1;
  Value purse = isBought ? host.data["player"] : item;
  const char* held = isBought ? "gold" : "count";
  const std::int64_t left = purse[held].integer() - count * (isBought ? item["price"].integer() : 1);
  const bool isFlower = item["type2"].integer() == 1;
  const char* used = isFlower ? "m_curUseFlower" : "m_curUseEgg";
  const std::int64_t most = service(host)[isFlower ? "m_maxSendFlower" : "m_maxSendEgg"].integer();
  if (count <= 0 || left < 0 || (most > 0 && service(host)[used].integer() + count > most)) return false;
  answerLater([&host, purse, held, left, count, isFlower, used] {
    Value(purse).set(held, left);
    Value flowers = service(host);
    flowers.set(used, flowers[used].integer() + count);
    if (isFlower) flowers.set("m_otherFlowerNum", flowers["m_otherFlowerNum"].integer() + count);
    host.notifications.post("msg.tool.change");
    host.notifications.post("msg_refreash_tool_data", flowers["m_otherFlowerNum"].text());
  });
  return true;
}

const HostOperations flowers{
    "GeneralManager",
    {
        {"getFlowerRecord", fetch("flowerRecords", "m_otherFlowerRecords", "flower.record.update")},
        {"getFlowerToolLimit", fetch("flowerCounts", "m_otherFlowerNum", "flower.limit.update")},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("GeneralManager", service(host));
         }},
        {"startGetFlowerRank",
         [](ReferenceHost& host, const HostCall&) -> Value {
           answerLater([&host] { host.notifications.post("flower.rwd.update"); });
           return {};
         }},
        {"useFlowerTool", give},
    }};

/// "22:13:20", at Greenwich.
Value timeOfDay(ReferenceHost& host, const HostCall& call) {
  const Arguments sinceMidnight = Arguments::of(call[0].integer() % 86400);
  return durationText(host, {call.object, call.operation, sinceMidnight});
}

const HostOperations utilities{"CCCommonUtilsForLua",
                               {
                                   {"shareInAlliance", heard},
                                   {"shareInKindom", heard},
                                   {"timeStampToHour", timeOfDay},
                               }};

}  // namespace

}  // namespace kingdom
