/*
 * Sends commands to the server and matches replies to them. A new command joins an equal one under
 * way, queues behind one of its name, or goes to the game and to the front of pending. Replies are
 * offered to pending from the front; a timer declares lost what has waited beyond its patience and
 * sends what may leave waiting. Handlers may log the player out in between, so methods hold a
 * weak_ptr to life and leave the members alone once it has expired.
 */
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
  // The timer's function holds a bare this, so it must not outlive the object.
  if (hasEngine()) engine().scheduler.cancel(clock);
}

void LuaCmdController::logOut() {
  if (!exists()) return;
  auto& self = getInstance();
  // With life gone, sendCmd refuses whatever the endings below try to send.
  self.life = nullptr;
  for (const auto& sent : std::exchange(self.pending, {})) {
    if (sent.command->waits) end(*sent.command);
  }
  for (const auto& command : std::exchange(self.waiting, {})) end(*command);
  purge();
}

void LuaCmdController::purge() {
  // The object may still be running one of its functions when it is dropped, so life ends here and
  // not with the destructor.
  if (exists()) getInstance().life = nullptr;
  Singleton::purge();
}

template <class F>
Ref<LuaCommandBase> LuaCmdController::find(const F& fits) const {
  for (const auto& sent : pending) {
    if (sent.command->waits && fits(*sent.command)) return sent.command;
  }
  const auto found = std::ranges::find_if(waiting, [&](const auto& command) { return fits(*command); });
  return found == waiting.end() ? nullptr : *found;
}

bool LuaCmdController::isAsked(const std::string& thing) const {
  return !thing.empty() &&
         find([&](const LuaCommandBase& command) { return command.paidFor() == thing || command.lostThing == thing; });
}

bool LuaCmdController::concerns(const LuaCommandBase& command) {
  return !command.paidFor().empty() || !command.lostThing.empty();
}

bool LuaCmdController::mustKnow(const LuaCommandBase& payment, const LuaCommandBase& question) {
  return !question.lostThing.empty() && question.lostThing == payment.paidFor();
}

bool LuaCmdController::sendCmd(const Ref<LuaCommandBase>& command) {
  if (!command || command->getName().empty() || !life) return false;
  const std::string thing = command->paidFor();
  const auto isFirst = [&](const LuaCommandBase& other) {
    const bool isSame = other.name == command->name && other.paidFor() == thing && other.data == command->data;
    return isSame || mustKnow(*command, other);
  };
  // What is asked after a loss goes out in any case: the answer to an older question may not know of it.
  if (const auto first = thing.empty() || !lostThing.empty() ? nullptr : find(isFirst)) {
    // A command sent again while it waits finds itself here and must not join itself, or its ended
    // would run twice.
    if (first != command && command->ended) first->joined.push_back(command->ended);
    return true;
  }
  const std::weak_ptr<bool> here = life;
  command->waits = true;
  command->lostThing = lostThing;
  // Must be read before frame moves on. With 7 as the last number, two commands sent in a new
  // frame get 8 and 9, and lastBefore stays 7 for both.
  lastBefore = lastBeforeFrame();
  frame = engine().elapsed();
  command->number = ++last;
  if (command->isSentInTurn() && mustWait(*command)) {
    const auto mustKnowIt = [&](const auto& other) { return mustKnow(*other, *command); };
    // A question about a loss goes in front of the first payment that needs its answer; anything
    // else finds no such place and goes to the end.
    waiting.insert(std::ranges::find_if(waiting, mustKnowIt), command);
    watch();
  } else {
    transmit(command);
  }
  if (concerns(*command) && !here.expired()) tellAsked();
  return true;
}

void LuaCmdController::end(LuaCommandBase& command) {
  // Cleared, like joined below, before anything runs, so that an ending may send the same command
  // anew and let others join it.
  command.waits = false;
  auto endings = std::exchange(command.joined, {});
  endings.insert(endings.begin(), command.ended);
  // Each is freed, also when another fails.
  for (const auto& ended : endings) {
    if (ended) engine().guarded(ended);
  }
  if (concerns(command)) tellAsked();
}

std::int64_t LuaCmdController::lastBeforeFrame() const { return frame == engine().elapsed() ? lastBefore : last; }

// Ends the command once nothing numbered above both after and its own number, up to upTo, still
// waits. If the command is 4, after is 3 and upTo is 6, it joins 6 first, as the newest sent; when
// that ends, this runs again and joins 5 if that still waits.
void LuaCmdController::finish(const Ref<LuaCommandBase>& command, std::int64_t after, std::int64_t upTo) {
  const auto isQuestion = [&](const LuaCommandBase& other) {
    return other.number > std::max(after, command->number) && other.number <= upTo;
  };
  if (const auto question = command->waits ? find(isQuestion) : nullptr) {
    question->joined.push_back([=] { getInstance().finish(command, after, upTo); });
    return;
  }
  forget(command->number);
  if (command->waits) end(*command);
}

void LuaCmdController::leave(const Ref<LuaCommandBase>& command) {
  for (auto& sent : pending) sent.isLost |= sent.number == command->number;
  if (command->waits) end(*command);
}

void LuaCmdController::awaitAgain(const Ref<LuaCommandBase>& command) {
  const auto sent = std::ranges::find(pending, command, &Pending::command);
  if (sent == pending.end()) return;
  sent->sentAt = engine().elapsed();
  sent->isLost = false;
  watch();
  if (std::exchange(command->waits, true)) return;
  command->ended = {};  // who waited has been told
  tellAsked();
}

std::vector<Ref<LuaCommandBase>> LuaCmdController::lostFor(const std::string& thing) const {
  std::vector<Ref<LuaCommandBase>> lost;
  for (const auto& sent : pending) {
    if (!thing.empty() && !sent.command->waits && sent.command->paidFor() == thing) lost.push_back(sent.command);
  }
  return lost;
}

bool LuaCmdController::isOldest(const LuaCommandBase& command) const {
  // Pairs put those still waited for first, then go by number: 7 with a waiter, (false, 7), comes
  // before 3 without one, (true, 3).
  const auto place = [](const LuaCommandBase& one) { return std::pair(!one.waits, one.number); };
  return std::ranges::none_of(pending, [&](const Pending& sent) {
    return sent.command->name == command.name && place(*sent.command) < place(command);
  });
}

bool LuaCmdController::transmit(const Ref<LuaCommandBase>& command) {
  const std::weak_ptr<bool> here = life;
  const std::int64_t number = command->number;
  pending.push_front({command, number, engine().elapsed()});
  watch();
  MyPrint("send", command->getName());
  try {
    command->transmit();
  } catch (...) {
    // What the game cannot send is never answered.
    if (!here.expired()) forget(number);
    end(*command);
    throw;
  }
  return !here.expired();
}

bool LuaCmdController::mustWait(const LuaCommandBase& command) const {
  return find([&](const LuaCommandBase& other) {
           return &other != &command && (other.name == command.name || mustKnow(command, other));
         }) != nullptr;
}

bool LuaCmdController::isHeld(const Ref<LuaCommandBase>& command) const {
  return std::ranges::find(pending, command, &Pending::command) != pending.end() ||
         std::ranges::find(waiting, command) != waiting.end();
}

void LuaCmdController::forget(std::int64_t number) {
  // By number and not by command, as one command may stand here twice when its handler has sent it
  // again.
  std::erase_if(pending, [&](const Pending& sent) { return sent.number == number; });
}

void LuaCmdController::sendWaiting() {
  const std::weak_ptr<bool> here = life;
  // The queue is rebuilt in order: one that goes back into waiting also holds up later ones of its
  // name.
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
    if (!waiting.empty() || !std::ranges::all_of(pending, &Pending::isLost)) return;
    engine().scheduler.cancel(std::exchange(clock, Scheduler::none));
  });
}

void LuaCmdController::endLost() {
  std::vector<Ref<LuaCommandBase>> lost;
  // Collected first, since lost() may send and so change pending. With a patience of 15, one sent
  // at 100 is lost from 115 on.
  for (auto& sent : pending) {
    if (sent.isLost || engine().elapsed() - sent.sentAt < sent.command->patience()) continue;
    sent.isLost = true;
    lost.push_back(sent.command);
  }
  for (const auto& command : lost) {
    if (!std::exchange(command->waits, false)) continue;  // ended through one before it
    // Set only while lost() runs, so that what it sends is marked as asking about this thing. A
    // question that is lost itself passes its thing on. The command ends afterwards, when such a
    // question is already under way.
    lostThing = command->paidFor().empty() ? command->lostThing : command->paidFor();
    engine().guarded([&] { command->lost(); });
    lostThing.clear();
    end(*command);
  }
}

bool LuaCmdController::onGetCmdBack(const Value& reply) {
  if (!reply) return false;
  const std::weak_ptr<bool> here = life;
  // Goes over a copy, as handlers may send and so change pending. The isLost read below is thus
  // the state when the reply came.
  for (const auto& sent : std::deque(pending)) {
    const auto endOnce = [&] {
      if (!sent.isLost) return end(*sent.command);
      if (concerns(*sent.command)) tellAsked();  // nobody waits any longer, but what it has changed is to be shown
    };
    bool isClaimed = false;
    try {
      isClaimed = sent.command->handleReceive(reply);
    } catch (...) {
      for (auto& other : pending) other.isLost |= other.number == sent.number;
      endOnce();
      throw;
    }
    if (here.expired()) {
      // logOut passed this one over, since handleReceive had cleared its waits, so it has to end
      // here.
      if (isClaimed) endOnce();
      return isClaimed;
    }
    if (!isClaimed) continue;
    forget(sent.number);
    // One that its handler has sent again goes on and still needs its parameters.
    if (!isHeld(sent.command)) {
      sent.command->releaseData();
      endOnce();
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
