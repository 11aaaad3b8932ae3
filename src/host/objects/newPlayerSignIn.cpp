// The game's seven days for new players, and the home city's house for them.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "loginRewards" have "days", the rewards of each.
const HostOperations signIn{
    "PortActController",
    {
        {"getNewRewardArray",
         [](ReferenceHost& host, const HostCall& call) {
           return host.data["loginRewards"]["days"][static_cast<std::size_t>(call[0].integer() - 1)];
         }},
        {"isHaveNewRewardArray",
         [](ReferenceHost& host, const HostCall&) -> Value { return !host.data["loginRewards"]["days"].empty(); }},
        {"startGetNewPlayerRD",
         [](ReferenceHost& host, const HostCall&) -> Value {
           answerLater([&host] {
             Value rewards = host.data["loginRewards"];
             if (rewards["newTaken"].integer() == 1) return;
             rewards.set("newTaken", 1).set("newLoginDay", rewards["newLoginDay"].integer() + 1);
             host.notifications.post("msg.new.player.rd");
           });
           return {};
         }},
    }};

const HostOperations platform{
    "GlobalData",
    {{"isXiaoMiPlatForm", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["xiaomi"].flag(); }}}};

}  // namespace

}  // namespace kingdom
