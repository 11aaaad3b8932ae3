/*
 * Sends the bank's requests and keeps the products and deposits that come back. Each public
 * request makes a command object; its answer updates the one BankController and posts a message
 * for the screens. Deposits are either known or dropped: after a purchase or a refusal they are
 * dropped, and refreshDeposit() asks for them when they are needed again.
 */
#include "game/Bank_new/BankController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

BankController& bank() { return BankController::getInstance(); }

void tellLists(const std::string& command, const Value& params) {
  // Two commands post this message; the name in "cmd" lets listeners tell them apart.
  CCSafeNotificationCenter::postNotification(BankController::listNews, {{"cmd", command}, {"params", params}});
}

class BankCommand : public LuaCommandBase {
 protected:
  using LuaCommandBase::LuaCommandBase;
  void showError(const std::string& code) override { flyErrorText(code); }
};

class BankProductsCmd : public BankCommand {
 public:
  BankProductsCmd() : BankCommand("bank.enter") {}

 private:
  void succeeded(const Value& params) override {
    // Stored before the message goes out, so that listeners find the new lists in BankController.
    bank().praseData(params);
    tellLists(getName(), params);
  }
};

class BankGetDeposit : public BankCommand {
 public:
  BankGetDeposit() : BankCommand("bank.getDeposit") {}

 private:
  void succeeded(const Value& params) override {
    bank().setDeposit(params["deposit"]);
    tellLists(getName(), params);
  }
};

class BankBuyHistory : public BankCommand {
 public:
  BankBuyHistory() : BankCommand("bank.history") {}

 private:
  void succeeded(const Value& params) override {
    bank().setRecordList(params["records"]);
    CCSafeNotificationCenter::postNotification(BankController::historyNews);
  }
};

class BankProductsBuyCmd : public BankCommand {
 public:
  BankProductsBuyCmd(std::string product, std::int64_t gold) : BankCommand("bank.store"), type(std::move(product)) {
    // The server gets the type as a number, while the text is kept for paidFor().
    putParam("type", wholeNumber(type));
    putParam("num", gold);
  }
  std::string paidFor() const override { return type; }

 private:
  void succeeded(const Value& params) override {
    flyText(getLang("149232"));
    settle(params);
  }
  // Settled like a success but without its text: the gold is booked from the answer and the
  // deposits are dropped.
  void refused(const Value& params) override { settle(params); }
  // Without an answer nobody knows whether the deposit was made, so the list is fetched at once.
  void lost() override {
    bank().dropDeposits();
    make<BankGetDeposit>()->send();
  }

  /// The answer doesn't tell of the new deposit: they are asked for again when the player looks at them.
  static void settle(const Value& params) {
    GlobalDataCtr::bookGold(params);
    // Dropped before the message is posted, so that a listener calling refreshDeposit() asks for
    // the new list instead of finding the old one.
    bank().dropDeposits();
    CCSafeNotificationCenter::postNotification(BankController::boughtNews);
  }

  std::string type;
};

class BankDrawMoneyCmd : public BankCommand {
 public:
  explicit BankDrawMoneyCmd(std::string deposit) : BankCommand("bank.withDraw"), key(std::move(deposit)) {
    putParam("key", key);
  }
  std::string paidFor() const override { return key; }

 private:
  void succeeded(const Value& params) override {
    flyText(getLang("149233"));
    // Just this deposit is gone, so the list is corrected here without another request.
    bank().removeDepositByKey(key);
    settle(params);
  }
  /// The deposit may have gone another way.
  void refused(const Value& params) override {
    // The rest of the list is in doubt too, so all of it goes and not just this entry.
    bank().dropDeposits();
    settle(params);
  }

  void settle(const Value& params) const {
    GlobalDataCtr::bookGold(params);
    // Success and refusal both pass through here, so the waiting sign is taken away after either.
    host("GameController").call("getInstance").call("removeWaitInterface");
    CCSafeNotificationCenter::postNotification(BankController::withdrawnNews, key);
  }

  std::string key;
};

}  // namespace

void BankController::enter() { make<BankProductsCmd>()->send(); }

void BankController::askForDeposits() { make<BankGetDeposit>()->send(); }

bool BankController::refreshDeposit() const {
  // True means that the list is still to come and a request has gone out; each further call until
  // then sends another. A known list without entries is not asked for again.
  if (!deposits) askForDeposits();
  return !deposits;
}

void BankController::askForHistory() { make<BankBuyHistory>()->send(); }

void BankController::deposit(const std::string& type, std::int64_t gold) {
  make<BankProductsBuyCmd>(type, gold)->send();
}

void BankController::withdraw(const std::string& key) { make<BankDrawMoneyCmd>(key)->send(); }

void BankController::praseData(const Value& reply) {
  products = readProducts(reply["product"]);
  setDeposit(reply["deposit"]);
}

void BankController::setDeposit(const Value& list) {
  // An answer without a list leaves the deposits unknown rather than empty, so refreshDeposit()
  // will ask again.
  deposits = list ? std::optional(readDeposits(list)) : std::nullopt;
}

void BankController::removeDepositByKey(const std::string& key) {
  // Nothing happens while the list is unknown or when no deposit has this key.
  if (deposits) std::erase_if(*deposits, [&](const BankDeposit& deposit) { return deposit.key == key; });
}

}  // namespace kingdom
