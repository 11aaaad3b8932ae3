/*
 * Names, pictures and pays out rewards. The type decides the way: goods and equipment are items,
 * whose name and icon are found by id, while the rest go by the sample data's names and by a file
 * name built from the type. Claimed quests are paid through "retReward".
 */
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

bool isItem(const Value& type) { return type.integer() == R_GOODS || type.integer() == R_EQUIP; }

/// What is no item is called as the sample data's "rewardNames" say.
std::string rewardName(const ReferenceHost& host, const Value& type, const std::string& id) {
  if (isItem(type)) return nameOf(host, id);
  const std::string name = host.data["rewardNames"][type.text()].text();
  // A type without a name, say 99, is shown as "Reward 99".
  return name.empty() ? "Reward " + type.text() : name;
}

/// Books the items among rewards to the player, and names all of them.
Value credit(ReferenceHost& host, const HostCall& call) {
  std::string names;
  for (const auto& reward : call[0].items()) {
    const Value& granted = reward["value"];
    // A reward's value is either a dictionary, with its id under "id" or "itemId" and its count
    // under "num" or "rewardAdd", or a bare number, which is then the count itself.
    const std::string id = granted[granted.has("id") ? "id" : "itemId"].text();
    const Value& count = granted.isDictionary() ? granted[granted.has("num") ? "num" : "rewardAdd"] : granted;
    Value item = host.data["items"][id];
    // Only what the sample data lists among its items is booked: 5 in the bag and a count of 2
    // make 7. Other rewards are just named in the answer.
    if (item) item.set("count", item["count"].integer() + count.integer());
    names += (names.empty() ? "" : ", ") + rewardName(host, reward["type"], id) + " x" + count.text();
  }
  return names;
}

Value pictureOf(ReferenceHost& host, const HostCall& call) {
  const std::string type = call[0].text();
  if (isItem(type)) return iconOf(host, call[1].text());
  const bool isDragon = call[0].integer() == R_DRAGON_MODEL;
  // Only a dragon model has its id in the file name: id 7 ends in "_7.png", while the other types
  // end right after the type.
  return "reward_" + type + (isDragon ? "_" + call[1].text() : "") + ".png";
}

const HostOperations rewardController{
    "RewardController",
    {
        {"getNameByType",
         [](ReferenceHost& host, const HostCall& call) -> Value { return rewardName(host, call[0], call[1].text()); }},
        {"getPicByType", pictureOf},
        {"retReward", credit},
    }};

}  // namespace

}  // namespace kingdom
