/*
 * Turns the server's lists into products, deposits and history records, and works out what gold
 * becomes at the end of a term. The readers share one helper for the common terms and then add
 * their own fields. Moments arrive in milliseconds and are kept in seconds, while terms are taken
 * over as they are.
 */
#include "game/Bank_new/deposits.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "host/Host.h"
#include "screen/items.h"

namespace kingdom {

namespace {

// T has to have the fields of BankTerms. Only those are filled here; the rest keep their defaults
// until the caller sets them.
template <class T>
T readTerms(const Value& record) {
  T read;
  read.type = record["type"].text();
  read.rate = record["rate"].text();
  read.extraRate = record["extraRate"].text();
  read.time = record["time"].integer();
  return read;
}

// Whole division drops the rest: 1999 milliseconds become 1 second.
std::int64_t secondsOf(const Value& milliseconds) { return milliseconds.integer() / 1000; }

}  // namespace

std::string BankTerms::name() const { return itemText(type, "name"); }

std::int64_t BankTerms::valueAtEnd(std::int64_t gold) const {
  // In this order, whole percents of whole gold are exact.
  const double value = static_cast<double>(gold) * (100 + toNumber(rate)) * (100 + toNumber(extraRate)) / 10000;
  // Rates with fractions can leave a product a hair below a whole number. A value of 1154.9999999
  // would be cut to 1154 but becomes 1155 with this, while 1154.5 still becomes 1154.
  constexpr double inexact = 1e-6;
  return toInteger(std::floor(value + inexact));
}

std::vector<BankProduct> readProducts(const Value& list) {
  std::vector<BankProduct> products;
  for (const auto& record : list.items()) {
    auto& product = products.emplace_back(readTerms<BankProduct>(record));
    product.min = record["min"].integer();
    product.max = record["max"].integer();
  }
  return products;
}

std::vector<BankDeposit> readDeposits(const Value& list) {
  std::vector<BankDeposit> deposits;
  for (const auto& record : list.items()) {
    auto& deposit = deposits.emplace_back(readTerms<BankDeposit>(record));
    deposit.key = record["key"].text();
    deposit.num = record["num"].integer();
    deposit.endTime = secondsOf(record["endTime"]);
  }
  // The bank window takes the last row for the next to end, so this order must stay. Deposits with
  // the same end keep the server's order.
  std::ranges::stable_sort(deposits, std::greater(), &BankDeposit::endTime);
  return deposits;
}

std::vector<BankHistoryRecord> readBankHistory(const Value& list) {
  std::vector<BankHistoryRecord> history;
  for (const auto& record : list.items()) {
    auto& entry = history.emplace_back(readTerms<BankHistoryRecord>(record));
    entry.num = record["num"].integer();
    entry.startTime = secondsOf(record["startTime"]);
    // Anything but "1" counts as taken out, a missing field included.
    entry.isDeposit = record["operate"].text() == "1";
  }
  return history;
}

std::string dayAndTime(std::int64_t moment) {
  return host("CCCommonUtilsForLua").call("timeStampToDHM", moment).text();
}

}  // namespace kingdom
