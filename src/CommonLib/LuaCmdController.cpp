#include "CommonLib/LuaCmdController.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

namespace {
void tellAsked() { CCSafeNotificationCenter::postNotification(askedNews); }
}  // namespace

LuaCmdController::~LuaCmdController() {
  if (hasEngine()) engine().scheduler.cancel(clock);
}

void LuaCmdController::purge() {
  if (exists()) getInstance().life = nullptr;
  Singleton::purge();
}

bool LuaCmdController::sendCmd(const Ref<LuaCommandBase>& command) {
  if (!command || command->getName().empty()) return false;
  const std::string thing = command->paidFor();
  if (const auto first = thing.empty() ? nullptr : findAsked(thing, command->getName())) {
    if (first != command && command->ended) first->joined.push_back(command->ended);
    return true;
  }
  const std::weak_ptr<bool> here = life;
  command->waits = true;
  if (command->isSentInTurn() && mustWait(*command)) {
    waiting.push_back(command);
    watch();
  } else {
    transmit(command);
  }
  if (!thing.empty() && !here.expired()) tellAsked();
  return true;
}

Ref<LuaCommandBase> LuaCmdController::findAsked(const std::string& thing, const std::string& name) const {
  const auto isIt = [&](const Ref<LuaCommandBase>& command) {
    return command->waits && (name.empty() || command->getName() == name) && command->paidFor() == thing;
  };
  for (const auto& sent : pending) {
    if (isIt(sent.command)) return sent.command;
  }
  const auto found = std::find_if(waiting.begin(), waiting.end(), isIt);
  return found == waiting.end() ? nullptr : *found;
}

void LuaCmdController::end(LuaCommandBase& command) {
  command.waits = false;
  auto endings = std::exchange(command.joined, {});
  endings.insert(endings.begin(), command.ended);
  // Each is freed, also when another fails.
  for (const auto& ended : endings) {
    if (ended) engine().guarded(ended);
  }
  if (!command.paidFor().empty()) tellAsked();
}

bool LuaCmdController::transmit(const Ref<LuaCommandBase>& command) {
  const std::weak_ptr<bool> here = life;
  if (command->isSentInTurn()) endLost();
  if (here.expired()) return false;
  if (command->isSentInTurn()) {
    // A late answer to a forerunner must not pass for that of this one.
    std::erase_if(pending, [&](const Pending& old) { return old.command->getName() == command->getName(); });
  }
  const std::int64_t send = ++lastSend;
  pending.push_front({command, engine().elapsed(), send});
  watch();
  MyPrint("send", command->getName());
  try {
    command->transmit();
  } catch (const std::exception&) {
    // What the game cannot send is never answered.
    if (!here.expired()) std::erase_if(pending, [&](const Pending& other) { return other.send == send; });
    end(*command);
    throw;
  }
  return !here.expired();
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
  const std::weak_ptr<bool> here = life;
  for (const auto& command : std::exchange(waiting, {})) {
    if (mustWait(*command)) {
      waiting.push_back(command);
    } else {
      // One that the game fails to send must not take the others along.
      engine().guarded([&] { transmit(command); });
      if (here.expired()) return;
    }
  }
}

void LuaCmdController::watch() {
  if (clock != Scheduler::none) return;
  clock = engine().scheduler.every(1, [this](double) {
    const std::weak_ptr<bool> here = life;
    endLost();
    if (!here.expired()) sendWaiting();
    if (here.expired()) return;
    const auto isOver = [](const Pending& sent) { return sent.isLost; };
    if (!waiting.empty() || !std::all_of(pending.begin(), pending.end(), isOver)) return;
    engine().scheduler.cancel(std::exchange(clock, Scheduler::none));
  });
}

void LuaCmdController::endLost() {
  std::vector<Ref<LuaCommandBase>> lost;
  for (auto& sent : pending) {
    if (sent.isLost || engine().elapsed() - sent.sentAt < LuaCommandBase::longestWait) continue;
    sent.isLost = true;
    lost.push_back(sent.command);
  }
  for (const auto& command : lost) end(*command);
}

bool LuaCmdController::onGetCmdBack(const Value& reply) {
  if (!reply) return false;
  const std::weak_ptr<bool> here = life;
  for (const auto& sent : std::deque(pending)) {
    const bool claimed = sent.command->handleReceive(reply);
    if (here.expired()) {
      if (claimed && !sent.isLost) end(*sent.command);
      return claimed;
    }
    if (!claimed) continue;
    std::erase_if(pending, [&](const Pending& other) { return other.send == sent.send; });
    // One that its handler has sent again goes on and still needs its parameters.
    if (!isHeld(sent.command)) {
      sent.command->releaseData();
      if (!sent.isLost) end(*sent.command);
      if (here.expired()) return true;
    }
    sendWaiting();
    return true;
  }
  return false;
}

namespace {
const HostEvent commandBack{
    "lua_cmd_back", [](Value& reply, const std::string&) { LuaCmdController::getInstance().onGetCmdBack(reply); }};
}

}  // namespace kingdom
