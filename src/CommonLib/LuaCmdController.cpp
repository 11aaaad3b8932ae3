#include "CommonLib/LuaCmdController.h"

#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

LuaCmdController::~LuaCmdController() {
  if (hasEngine()) engine().scheduler.cancel(clock);
}

bool LuaCmdController::sendCmd(const Ref<LuaCommandBase>& command) {
  if (!command || command->getName().empty()) return false;
  if (command->isSentInTurn() && mustWait(*command)) {
    waiting.push_back(command);
    if (clock == Scheduler::none) clock = engine().scheduler.every(1, [this](double) { sendWaiting(); });
  } else {
    transmit(command);
  }
  return true;
}

void LuaCmdController::transmit(const Ref<LuaCommandBase>& command) {
  MyPrint("send", command->getName());
  host("LuaController").call("sendCMD", command->getName(), command->getData());
  if (command->isSentInTurn()) {
    // A forerunner that had its time counts as lost.
    std::erase_if(pending, [&](const Pending& old) { return old.command->getName() == command->getName(); });
  }
  pending.push_front({command, engine().elapsed(), ++lastSend});
}

bool LuaCmdController::mustWait(const LuaCommandBase& command) const {
  const auto sameName = [&](const Ref<LuaCommandBase>& other) { return other->getName() == command.getName(); };
  const auto inTheWay = [&](const Pending& other) {
    return sameName(other.command) && engine().elapsed() - other.sentAt < LuaCommandBase::longestWait;
  };
  return std::any_of(pending.begin(), pending.end(), inTheWay) || std::any_of(waiting.begin(), waiting.end(), sameName);
}

bool LuaCmdController::isHeld(const Ref<LuaCommandBase>& command) const {
  return std::any_of(pending.begin(), pending.end(), [&](const Pending& other) { return other.command == command; }) ||
         std::find(waiting.begin(), waiting.end(), command) != waiting.end();
}

void LuaCmdController::sendWaiting() {
  for (const auto& command : std::exchange(waiting, {})) {
    if (mustWait(*command)) {
      waiting.push_back(command);
    } else {
      // One that the game fails to send must not take the others along.
      engine().guarded([&] { transmit(command); });
    }
  }
  if (!waiting.empty()) return;
  engine().scheduler.cancel(clock);
  clock = Scheduler::none;
}

void LuaCmdController::onGetCmdBack(const Value& reply) {
  if (!reply) return;
  const std::weak_ptr<bool> here = life;
  for (const auto& [command, sentAt, send] : std::deque(pending)) {
    const bool claimed = command->handleReceive(reply);
    if (here.expired()) return;
    if (!claimed) continue;
    std::erase_if(pending, [send = send](const Pending& other) { return other.send == send; });
    // One that its handler has sent again still needs its parameters.
    if (!isHeld(command)) command->releaseData();
    sendWaiting();
    return;
  }
}

namespace {
const HostEvent commandBack{
    "lua_cmd_back", [](Value& reply, const std::string&) { LuaCmdController::getInstance().onGetCmdBack(reply); }};
}

}  // namespace kingdom
