#pragma once

#include <optional>

#include "CommonLib/Singleton.h"
#include "game/Bank_new/deposits.h"

namespace kingdom {

/// The gold bank: what it offers, and what the player has there. Screens read it and ask the server through it.
class BankController : public Singleton<BankController> {
 public:
  /// Offers and deposits have come; the object is the server's answer.
  static constexpr const char* listNews = "MSG_REFRESH_BANK_LIST";
  /// The server has decided on a new deposit.
  static constexpr const char* boughtNews = "MSG_BANG_BUY";
  /// The same on one that was taken out, whose key is the object.
  static constexpr const char* withdrawnNews = "MSG_RELOAD_BANK_BAG";
  static constexpr const char* historyNews = "MSG_BANG_BUY_HISTORY";

  const std::vector<BankProduct>& getProducts() const { return products; }
  /// Nothing while they have to be asked for.
  const std::optional<std::vector<BankDeposit>>& getDeposits() const { return deposits; }
  const std::vector<BankHistoryRecord>& getRecordList() const { return records; }

  /// Asks for offers and deposits.
  static void enter();
  static void askForDeposits();
  /// The same unless they are known. True when it asks.
  bool refreshDeposit() const;
  static void askForHistory();
  /// Puts gold into a product. While that waits for its answer, `isAsked(type)` is true.
  static void deposit(const std::string& type, std::int64_t gold);
  /// Takes a deposit out, before its end or after it. Meanwhile `isAsked(key)` is true.
  static void withdraw(const std::string& key);

  // What the server answers

  void praseData(const Value& reply);
  void setDeposit(const Value& list);
  void dropDeposits() { deposits.reset(); }
  void removeDepositByKey(const std::string& key);
  void setRecordList(const Value& list) { records = readBankHistory(list); }

 private:
  std::vector<BankProduct> products;
  std::optional<std::vector<BankDeposit>> deposits;
  std::vector<BankHistoryRecord> records;
};

}  // namespace kingdom
