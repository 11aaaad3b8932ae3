#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// What is asked of the server when a class of its own would say no more:
///
///     send({.name = "bank.deposit",
///           .params = {{"id", bank}, {"gold", 500}},
///           .succeeded = [](const Value& reply) { Bank::getInstance().read(reply); },
///           .paidFor = bank},
///          whileAlive([this] { wait.end(); }));
struct Request {
  std::string name;
  Value params = Value::dictionary();
  std::function<void(const Value& reply)> succeeded;
  std::string paidFor;        ///< see LuaCommandBase, like the next two
  std::string subject;        ///< the parameter that the reply repeats, for what may be asked for side by side
  bool isSentInTurn = false;  ///< for a `succeeded` that goes by what was asked, because the reply doesn't repeat it
  bool isStrict = false;      ///< whether any code refuses it, even an empty one
  void (*showError)(const std::string& code) = flyErrorHint;
  std::function<void(const Value& reply)> refused;  ///< what else a refusal does
  std::function<void()> lost;                       ///< asks how things stand, when no answer has come
  int tries = 1;                                    ///< how often a question is sent that nobody asks again
};

/// A refusal is shown as a hint, unless the request names another way.
class LuaCommand : public LuaCommandBase {
 public:
  explicit LuaCommand(Request request);
  static Ref<LuaCommand> create(std::string name, std::function<void(const Value& reply)> succeeded);

  std::string paidFor() const override { return request.paidFor; }
  std::string subject() const override { return request.subject; }
  bool isSentInTurn() const override { return request.isSentInTurn || LuaCommandBase::isSentInTurn(); }

 private:
  void succeeded(const Value& reply) override;
  void refused(const Value& reply) override;
  void lost() override;
  bool isRefusal(const Value& reply) const override;
  void showError(const std::string& code) override { request.showError(code); }

  Request request;
};

/// `ended` runs once when the request is over, whichever way it went: what waits for it is freed there.
void send(Request request, std::function<void()> ended = {});

/// For an answer that is passed on as it is, to whoever hears that notification.
std::function<void(const Value& reply)> toldAs(const char* news);

}  // namespace kingdom
