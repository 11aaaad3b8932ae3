#pragma once

#include <functional>
#include <map>

#include "game/LiBao/SevenDayPay/SevenDayPage.h"

namespace kingdom {

/// What a lucky draw has brought. The player has it already; the wheel only shows it.
struct LuckyWin {
  std::string prize;
  std::int64_t drawsLeft = 0;
  Value rewards;  ///< nothing for an effect
};

/// The pages of the seven-day sale as one screen knows them. It belongs to the screen, so that each opening starts from
/// what the server says. Pages are counted from 1.
class SevenDayPayController : public Object {
 public:
  static constexpr int pages = 3;
  /// With the number of a page: that one has changed.
  static constexpr const char* pageNoticeKey = "SevenDayPayViewData";

  std::string_view kind() const override { return "SevenDayPayController"; }

  /// Asks for a page that isn't there yet; for any with `needInit`.
  void get7DayInfoByPage(int page, bool needInit = false);
  /// Something has been bought, so what is known is old. This page is asked for at once, the others when they are
  /// shown.
  void renew(int page);
  /// Null until it has arrived.
  const SevenDayPage* getGoldList(int page) const;

  /// Shows what the chest on a tier holds.
  static void loodReward(const std::string& tierId);
  /// Claims it.
  void RwdCommand(int page, const std::string& tierId);
  /// What a command for a draw is paid for, see `isAsked`.
  static constexpr const char* drawing = "sevenday.lucky.draw";
  void DrawCommand(int page, std::function<void(const LuckyWin&)> drawn);

 private:
  void ask(int page);
  static void tell(int page);
  /// Changes a page that is there, and tells of it.
  void change(int page, const std::function<void(SevenDayPage&)>& change);

  std::map<int, SevenDayPage> goldList;
};

}  // namespace kingdom
