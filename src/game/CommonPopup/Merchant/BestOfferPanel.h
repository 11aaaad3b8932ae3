#pragma once

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/CommonPopup/Merchant/merchantOffers.h"

namespace kingdom {

/// Shows the merchant's best offer of the day in a node of the layout, whose parts are known by their tags. On a day
/// without one he talks. A touch on the offer brings its description, and the next touch hides it.
class BestOfferPanel : public Node {
 public:
  struct Description {
    Ref<Node> box;
    Ref<Label> name;
    Ref<Label> text;
  };
  /// What begins on the list is no touch of the offer. It has to stand in front of that to hear all touches.
  BestOfferPanel(const Ref<Node>& panel, Description description, const Ref<Node>& list);

  /// Shows what the best offer is now. False when there is none.
  bool show();

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  void showOffer(const MerchantOffer& offer);
  void showPrice(const MerchantOffer& offer, std::int64_t formerPrice);
  void talk();
  void say(int position);

  Ref<Node> panel;
  Description description;
  Ref<Node> list;
  Ref<Node> touchArea;
  Ref<ScrollView> speech;
  Ref<Label> words;
};

}  // namespace kingdom
