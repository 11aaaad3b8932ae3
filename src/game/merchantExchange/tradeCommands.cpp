#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/hostEvents.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// A request of the game's controller of the merchant's trade, which takes every answer itself, refusals too.
class TradeCommand : public LuaCommandBase {
 public:
  TradeCommand(std::string name, std::string taker) : LuaCommandBase(std::move(name)), taker(std::move(taker)) {}

 private:
  bool isRefusal(const Value&) const override { return false; }
  void succeeded(const Value& answer) override {
    host("MerchantExchangeController").call("getInstance").call(taker, answer);
  }
  std::string taker;
};

/// For the game, which sends them.
HostFunction sender(const std::string& kind, std::string command, std::string taker) {
  return {kind + ".send",
          [command = std::move(command), taker = std::move(taker)] { make<TradeCommand>(command, taker)->send(); }};
}

const HostFunction senders[] = {
    sender("MerchantExchangeCommand", "trade.info", "endGetExchangeInfo"),
    sender("ExchangeOperateYESCommand", "trade.exchange", "endExchangeOperInfoYES"),
    sender("ExchangeOperateNOCommand", "trade.cancel", "endExchangeOperInfoNO"),
};

}  // namespace

}  // namespace kingdom
