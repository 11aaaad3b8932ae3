// Players whom the player doesn't want to hear in the chat. The sample data's "blockedPlayers" list them: [{"uuid":
// "b1", "uid": "21", "name": "Cid", "abbr": "", "power": 900}]. The game asks for them when a screen first wants them.

#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

Value shown(ReferenceHost& host, const HostCall&) {
  Value records = Value::list();
  if (!host.data["areBlocksKnown"].flag()) return records;
  for (const auto& player : host.data["blockedPlayers"].items()) records.add(make<HostRecord>("ShieldInfo", player));
  return records;
}

/// The server answers, and the layer is told.
void change(std::function<void()> answer) {
  answerLater([answer = std::move(answer)] {
    answer();
    onFireEvent("onRefresh_ShieldUnLockPage");
  });
}

Value fetch(ReferenceHost& host, const HostCall&) {
  change([&host] { host.data.set("areBlocksKnown", true); });
  return {};
}

Value unblock(ReferenceHost& host, const HostCall& call) {
  change([&host, uuid = call[0]] {
    Value left = Value::list();
    for (const auto& player : host.data["blockedPlayers"].items())
      if (player["uuid"] != uuid) left.add(player);
    host.data.set("blockedPlayers", left);
  });
  return {};
}

const HostOperations players{"GlobalData",
                             {{"getChatShieldArray", shown}, {"isChatShieldGetInfo", entry("areBlocksKnown")}}};
const HostOperations chat{"ChatController", {{"sendChatLockInfoCommand", fetch}, {"setdChatUnLockCommand", unblock}}};

const HostOperations panel{
    "PopupBaseView",
    {
        {"getBGHeight", [](ReferenceHost&, const HostCall&) -> Value { return engine().getScreenSize().height; }},
        {"onResolveCCBCCControlSelector", heard},
    }};

}  // namespace

}  // namespace kingdom
