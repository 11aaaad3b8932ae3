/*
 * Sends the two requests for the merchant's offers, the plain one and the paid renewal. The
 * renewal is derived from the plain one, so both replies take the same way through `succeeded`.
 * They differ in failure: a renewal without an answer falls back on the plain request, with the
 * same `shown`.
 */
#include "game/CommonPopup/Merchant/merchantCommands.h"

#include "CommonLib/LuaCommandBase.h"
#include "game/controller/GlobleDataControoller.h"
#include "host/Host.h"

namespace kingdom {

namespace {

class ToolMerchantGetCommand : public LuaCommandBase {
 public:
  explicit ToolMerchantGetCommand(std::function<void(const Value&)> shown, std::string name = "hot.item.v2.get")
      : LuaCommandBase(std::move(name)), shown(std::move(shown)) {}

 protected:
  void succeeded(const Value& reply) override {
    // The controller takes the reply first, because `shown` leads to code that reads the offers
    // back from there.
    host("ToolController").call("retMerchantItems", reply);
    if (reply.has("remainGold")) GlobalDataCtr::setPlayerGold(reply["remainGold"]);
    shown(reply);
  }

  const std::function<void(const Value&)> shown;
};

/// Costs gold. A refusal is not shown.
class ToolMerchantRefreshCommand : public ToolMerchantGetCommand {
 public:
  explicit ToolMerchantRefreshCommand(std::function<void(const Value&)> shown)
      : ToolMerchantGetCommand(std::move(shown), merchantRenewal) {}
  std::string paidFor() const override { return merchantRenewal; }

 private:
  // Sending the renewal again could cost gold a second time; the plain request finds out what is
  // offered without paying.
  void lost() override { make<ToolMerchantGetCommand>(shown)->send(); }
  bool isRefusal(const Value& reply) const override { return reply.has("errorCode"); }
  void showError(const std::string&) override {}
};

}  // namespace

void askMerchantOffers(bool isRenewed, std::function<void(const Value& reply)> shown, std::function<void()> ended) {
  const auto command = isRenewed ? Ref<LuaCommandBase>(make<ToolMerchantRefreshCommand>(std::move(shown)))
                                 : make<ToolMerchantGetCommand>(std::move(shown));
  command->ended = std::move(ended);
  command->send();
}

}  // namespace kingdom
