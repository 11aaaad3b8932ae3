#pragma once

#include <functional>
#include <set>

#include "CommonLib/Singleton.h"
#include "game/LiBao/Pack.h"

namespace kingdom {

/// Where a purchase was started, as the records of the shop name it.
namespace PayPlace {
inline constexpr int Banner = 1;
inline constexpr int Card = 2;
inline constexpr int Details = 3;
inline constexpr int DetailsOfStrip = 4;
inline constexpr int MonthCard = 6;
inline constexpr int LuckyDay = 10;
}  // namespace PayPlace

/// The catalogue of everything that is sold for money, as the game sends it, and the one road to paying.
///
/// News are told by GOLDEXCHANGE_LIST_CHANGE for the general shop and by GOLDEXCHANGE_GROUP_LIST_CHANGE, with the show
/// type, for the packs of another screen. Only `takeGroup` posts them; after all else that it sends the game does so.
class LiBaoController : public Singleton<LiBaoController> {
 public:
  /// Has the game sent packs since the player came?
  bool hasPacks() const { return isInitialised; }
  const std::map<std::string, PackRef>& getPacks() const { return packs; }
  /// Null for one that is not in the catalogue, here and below.
  PackRef pack(const std::string& id) const;

  // Without an order. A show type names a group or screen; "0" is the general shop.

  /// The first of a type that is neither bought nor withdrawn.
  PackRef firstOfType(std::string_view type) const;
  /// The first of a show type that is not bought.
  PackRef firstOfShowType(std::string_view showType) const;
  /// Those of a type that may pop up, month cards and subscriptions among them; bought ones too.
  Packs packsOfType(std::string_view type = PackType::Gold) const;
  /// Of these, the top-ups and gift packs that can be bought now.
  Packs currentPacksOfType(std::string_view type) const;
  /// Those of a show type that are neither bought nor withdrawn.
  Packs packsOfShowType(std::string_view showType = "0") const;

  // In the server's order

  /// The gift packs that a screen offers, not more than the shop shows at once. Those that are still to come are asked
  /// for. A filled list goes on with packs of other show types.
  Packs offers(int showType = 0, bool isFilled = false) const;
  /// The packs of a shop with tabs, by tab; bought ones too.
  std::map<std::int64_t, Packs> offersByTab() const;
  /// Whether a screen has packs to offer, or will have them once they are asked for.
  bool hasOffers(const std::string& showType = "0") const;
  /// Lets the game fetch the packs anew: of a show type, or all.
  static void requestPacks(const std::string& showType = "0");

  // Buying

  /// Whether a pack can be paid for now: neither sold out, over nor being paid for. Whatever a screen still shows, what
  /// has left the catalogue cannot. An id that it never had is something that the game sells by itself.
  bool isOnSale(const std::string& packId) const;
  /// Starts the purchase of a pack, with the option that the player has chosen, counted from 1; without one, that which
  /// this device remembers. What is sold out or over is not paid for. PAYMENT_COMMAND_RETURN tells with the id that it
  /// went through.
  static void callPayment(const std::string& packId, std::optional<int> place = {}, std::optional<int> option = {});
  /// The same for a pack of an event that says itself whether it can be bought, and how often. `lost` asks it when the
  /// shop tells nothing.
  static void payForEvent(const std::string& packId, std::function<void()> lost);
  /// `callPayment` from a popup: all of them close first.
  static void closeAndPay(const std::string& packId, int place);
  /// The same for a row of the list of gold, which pays without options; null for the player's other way to pay. What
  /// is no plain top-up closes all popups afterwards.
  static void payForGold(const PackRef& offer);
  /// Whether the first purchase still brings its reward.
  bool hasFirstPayReward() const;

  /// The shop, in the form that is switched on.
  static void openShop();
  /// The gift packs one by one; nothing when none is on offer.
  static void openPackPopup();

  // What the game sends

  void replacePacks(const Value& records);
  void replacePacksInOrder(const Value& records);
  void updatePack(const Value& record);
  void deletePack(const std::string& id);
  /// {"deletes": "id,id", "updates": [record], "orderIds": "id,id"}
  void changePacks(const Value& changes);
  /// The same for a show type, or all its packs under "exchange".
  void takeGroup(const Value& group);
  void setFirstShowTypes(std::vector<std::string> showTypes) { firstShowTypes = std::move(showTypes); }
  void setFirstPaySign(bool isOpen) { isFirstPay = isOpen; }

 private:
  using Ids = std::vector<std::string>;
  struct Group {
    Ids order;
    bool isLoaded = false;
  };

  void store(const Value& records);
  void apply(const Value& changes);
  void replaceGroup(const std::string& showType, const Value& records);
  void setOrder(const std::string& showType, Ids order);
  void requestFirstGroups();
  const Ids* orderOf(const std::string& showType) const;
  Packs onOffer(const Ids& order) const;
  template <class Test>
  Packs packsWith(Test test) const;

  std::map<std::string, PackRef> packs;
  std::set<std::string> known;  ///< the ids of all packs that there have been
  bool isInitialised = false;
  Ids serverOrder;
  std::map<std::string, Group> groups;
  Ids firstShowTypes;
  bool isFirstPay = false;
};

}  // namespace kingdom
