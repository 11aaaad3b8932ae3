#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "game/LiBao/packItems.h"

namespace kingdom {

/// What a paid offer is. The game sends these as texts.
namespace PackType {
inline constexpr const char* Gold = "1";       ///< a top-up
inline constexpr const char* BonusGold = "2";  ///< more gold for the price of a top-up
inline constexpr const char* Gift = "3";
inline constexpr const char* MonthCard = "5";
inline constexpr const char* Subscription = "300";
}  // namespace PackType

/// A paid offer as the game's shop has it. It never changes: news of it are another pack with the same id.
struct Pack : PackContents {
  std::string type;
  std::string showType;  ///< the group or screen that offers it; "" for the general shop
  std::string name;      ///< id of its text
  std::string dollars;
  std::string price;    ///< what a gift pack cost before; of a top-up the bonus within its gold
  std::string percent;  ///< what it is worth of its price
  std::string picture;  ///< of its banner, without ending
  std::string stamps;   ///< pictures: "name|name"
  std::string faces;    ///< moving portraits on the banner: "name,x,y,scale|..."
  std::string goldName;
  std::string gift;
  std::string giftShow;
  std::string group;                   ///< of month cards
  std::string groupType;               ///< "" for a pack that is in no group of packs
  std::string vipRule;                 ///< "levels;title;purchases", of packs for VIP levels
  std::optional<std::int64_t> bought;  ///< how often, of packs with such a rule
  std::optional<double> weight;        ///< among packs that pop up; those without one do not
  std::optional<std::int64_t> tab;     ///< where a shop with tabs has it
  double sortOrder = 0;                ///< the higher comes first
  double end = 0;                      ///< in seconds of the world's time; 0 for none
  double cycleHours = 0;               ///< a pack with cycles starts again that often, counted back from its end
  bool hasOptions = false;             ///< the player takes one of several contents
  bool isOnce = true;                  ///< told as an offer that can be bought once
  bool isBought = false;

  /// The game has taken a gift pack out of the shop's lists.
  bool isWithdrawn() const { return picture == "close"; }
  /// Neither sold out nor over. Top-ups, month cards and subscriptions are sold as long as they are listed.
  bool isOnSale(double now) const;
  /// Seconds until it ends, or its cycle does.
  double timeLeft(double now) const;
};
using PackRef = Ref<const Pack>;
using Packs = std::vector<PackRef>;

/// From the game's record. The zone is what its times are moved by, in seconds.
Pack readPack(const Value& record, double timeZone);

/// In which order packs are offered.
namespace packOrder {

/// "0;51-53" names the show types 0, 51, 52 and 53.
std::vector<std::string> readShowTypes(std::string_view text);
/// Lets the first pack go back to a place, counted from 1, or to the end of a shorter list.
void moveFirstTo(Packs& packs, std::size_t place);
/// The packs of a show type, with the others behind them when the list is filled.
void preferShowType(Packs& packs, const std::string& showType, bool isFilled);

}  // namespace packOrder

}  // namespace kingdom
