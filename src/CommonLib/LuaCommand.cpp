/*
 * Turns a Request into a command whose handlers call the request's functions where it has them.
 * send() makes one and hands it to the controller, which calls back with the reply or the loss.
 */
#include "CommonLib/LuaCommand.h"

namespace kingdom {

LuaCommand::LuaCommand(Request asked) : LuaCommandBase(asked.name), request(std::move(asked)) {
  for (const auto& [key, value] : std::exchange(request.params, {}).entries()) putParam(key, value);
}

Ref<LuaCommand> LuaCommand::create(std::string name, std::function<void(const Value& reply)> succeeded) {
  return make<LuaCommand>(Request{.name = std::move(name), .succeeded = std::move(succeeded)});
}

void LuaCommand::succeeded(const Value& reply) {
  if (request.succeeded) request.succeeded(reply);
}

void LuaCommand::refused(const Value& reply) {
  if (request.refused) request.refused(reply);
}

void LuaCommand::lost() {
  if (request.lost) request.lost();
  // With tries at 3, the repeats carry 2 and then 1, so the request goes out three times at most.
  // The parameters come from getData(), as the constructor has emptied params.
  if (--request.tries < 1) return;
  Request again = request;
  again.params = getData();
  kingdom::send(std::move(again));
}

bool LuaCommand::isRefusal(const Value& reply) const {
  return request.isStrict ? reply.has("errorCode") : LuaCommandBase::isRefusal(reply);
}

void send(Request request, std::function<void()> ended) {
  const auto command = make<LuaCommand>(std::move(request));
  command->ended = std::move(ended);
  command->send();
}

std::function<void(const Value& reply)> toldAs(const char* news) {
  return [news](const Value& reply) { CCSafeNotificationCenter::postNotification(news, reply); };
}

}  // namespace kingdom
