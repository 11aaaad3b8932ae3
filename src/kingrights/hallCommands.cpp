#include "kingrights/hallCommands.h"

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

/// Sent as downloaded modules send theirs, whose answers come back by their names. The game may bring the same answer
/// on the usual way, too, where this doesn't take it.
class HallCommand : public LuaCommand {
 public:
  using LuaCommand::LuaCommand;
  bool handleReceive(const Value& reply) override {
    return LuaCommand::handleReceive({{"cmd", reply["hall"]}, {"params", reply["params"]}});
  }

 private:
  void transmit() override { LuaController::sendCMD(getName(), getData().empty() ? Value() : getData()); }
  void showError(const std::string&) override {}
};

}  // namespace

void askHall(std::int64_t kingdom, Request request, std::function<void()> ended) {
  if (kingdom != 0) request.params.set("serverid", std::to_string(kingdom));
  const auto command = make<HallCommand>(std::move(request));
  command->ended = std::move(ended);
  command->send();
}

void answerHall(const std::string& command, const Value& params, bool isRefusal) {
  Value answer = params ? params.copy() : Value::dictionary();
  if (isRefusal && answer["errorCode"].text().empty()) answer.set("errorCode", "unknown");
  LuaCmdController::getInstance().onGetCmdBack({{"hall", command}, {"params", answer}});
}

}  // namespace kingdom
