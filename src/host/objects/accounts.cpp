// The player's accounts: here, on other devices and platforms, and on other servers.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The platforms that an account may be bound to have a slot each.
Value slotOf(ReferenceHost& host, const HostCall& call) { return host.data["bindingSlots"][call[0].text()]; }

/// The accounts that the game itself knows of this device.
Value sendDeviceAccounts(ReferenceHost& host, const HostCall&) {
  // The list is read when the answer goes out, not when it is asked for, so changes made in
  // between are included. The caller gets an empty Value at once and must already be listening for
  // "device_userlist" to learn the accounts.
  answerLater([&host] { host.notifications.post("device_userlist", host.data["deviceAccounts"]); });
  return {};
}

const HostOperations utilities{"CCCommonUtilsForLua",
                               {
                                   {"changeDeviceUser", heard},
                                   {"getBindType", slotOf},
                                   {"getIsUseDES", entry("hasEncryptedStore")},
                                   {"requestDeviceAccount", sendDeviceAccounts},
                               }};

/// {"m_platFormBindInfo": {slot: {"bindPf", "bindId"}}}
const HostOperations player{"PlayerInfo", {{"toTable", [](ReferenceHost&, const HostCall& call) -> Value {
                                              // The argument names the property to read, and each
                                              // of its entries becomes a record of its own, so
                                              // that a script can call setBindName on it.
                                              Value records = Value::dictionary();
                                              const std::string member = call[0].text();
                                              for (const auto& [slot, link] : call.self->getProperty(member).entries())
                                                records.set(slot, make<HostRecord>("PlatformBinding", link));
                                              // The records are wrapped once more under the name
                                              // that was asked for: "m_platFormBindInfo" gives
                                              // {"m_platFormBindInfo": {slot: record}}.
                                              return {{member, records}};
                                            }}}};
const HostOperations binding{"PlatformBinding", {{"setBindName", [](ReferenceHost&, const HostCall& call) -> Value {
                                                    // The name gets a property of its own, next to
                                                    // "bindPf" and "bindId", which stay as they are.
                                                    call.self->setProperty("bindName", call[0]);
                                                    return {};
                                                  }}}};

// From here on the operations answer with an empty Value and change nothing: after ResetGame or
// changeServerByInfo the sample data still describes the same player.
const HostOperations encrypted{"DESUserDefault", {{"setValueForKey", heard}}};
const HostOperations device{"CCDeviceForLua", {{"cancelNotice", heard}}};
const HostOperations chat{"ChatController", {{"leaveAccount", heard}}};
// GameController has a second table in alliance.cpp, with other operations.
const HostOperations game{"GameController", {{"ResetGame", heard}}};
const HostOperations connection{"LogController", {{"beginConnect", heard}}};
const HostOperations help{"FaqHelper", {{"showLoading", heard}}};
const HostOperations servers{"ActivityController", {{"changeServerByInfo", heard}}};

}  // namespace

}  // namespace kingdom
