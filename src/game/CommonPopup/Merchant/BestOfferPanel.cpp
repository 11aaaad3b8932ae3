/*
 * Fills one spot of the merchant's screen either with the best offer or, when there is none, with
 * the merchant's talk. show() asks for the offer anew and switches between the two; it has to be
 * called again when the offers change. While the merchant talks, say() schedules its own successor
 * as an action of this node, so stopAllActions() is what silences him. Touches open and close the
 * description of the offer.
 */
#include "game/CommonPopup/Merchant/BestOfferPanel.h"

#include <array>

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/partOf.h"

namespace kingdom {

namespace {

enum Tag { Name = 1, Icon = 2, Count = 3, Touch = 4, Former = 5, PriceIcon = 6, Price = 7, ItemPriceIcon = 8 };
// These may repeat numbers from Tag, because they belong to children of the Former node and not of
// the panel.
enum FormerTag { FormerPrice = 2, StrikeLine = 3 };

// What the merchant says: first one of the greetings, then one of the others after another.
constexpr std::array speeches{"104934", "104935", "104936", "104937", "104938", "104945", "104946", "104947"};
// Positions 0 to 4 in `speeches` are greetings and 5 to 7 the rest; both limits have to follow
// when a speech is added.
constexpr int lastGreeting = 4;
constexpr int lastSpeech = 7;
constexpr double secondsPerSpeech = 90;
constexpr Size speechArea{320, 140};
constexpr double speechTop = 120;

}  // namespace

BestOfferPanel::BestOfferPanel(const Ref<Node>& panel, Description description, const Ref<Node>& list)
    : panel(panel), description(std::move(description)), list(list) {
  panel->setVisible(false);
  // The parameter of the same name hides the member and has already been moved from, hence
  // `this->`.
  this->description.box->setVisible(false);
  setTouchEnabled(true);
  // Lets touches go on to what lies beneath, such as the list.
  setSwallowsTouches(false);
}

bool BestOfferPanel::show() {
  const MerchantOffer offer = bestMerchantOffer();
  const bool isThere = offer.itemId != 0;
  panel->setVisible(isThere);
  if (isThere) {
    // The pending action calls say(), which uses `speech`, so it has to be stopped before the
    // speech is taken away. Emptying the member then lets a later show() start the talk again.
    stopAllActions();
    if (speech) std::exchange(speech, nullptr)->removeFromParent();
    showOffer(offer);
  } else {
    description.box->setVisible(false);
    // A talk that is already running goes on undisturbed when show() again finds no offer.
    if (!speech) talk();
  }
  return isThere;
}

void BestOfferPanel::showOffer(const MerchantOffer& offer) {
  // An offer without a face still shows its count and price, with empty texts for the rest.
  const OfferFace face = faceOf(offer).value_or(OfferFace{});
  const std::string count = " x" + CC_CMDITOA(offer.itemNum);
  partOf<Label>(*panel, Name, {160, 120})->setString(face.name);
  partOf<Label>(*panel, Count, {60, 10})->setString(count);
  showMerchantOffer(*partOf<Node>(*panel, Icon, {60, 70}), offer, {.frame = 95, .resource = 75, .equipment = 95});
  touchArea = partOf<Node>(*panel, Touch, {12, 22});
  // Only an area without a size gets one; a size that it already has is kept.
  if (touchArea->getContentSize() == Size{}) touchArea->setContentSize({95, 95});
  description.name->setString(face.name);
  description.text->setString(offer.isResource() ? face.name + " x" + std::to_string(offer.itemNum) : face.description);
  showPrice(offer, face.formerPrice);
}

void BestOfferPanel::showPrice(const MerchantOffer& offer, std::int64_t formerPrice) {
  const auto icon = partOf<Sprite>(*panel, PriceIcon, {170, 35});
  const auto price = partOf<Label>(*panel, Price, {220, 35});
  const auto former = partOf<Node>(*panel, Former, {220, 20});
  const auto formerText = partOf<Label>(*former, FormerPrice, {});
  const auto line = partOf<Sprite>(*former, StrikeLine, {});

  // The panel is used again for each offer, so the icon of the previous one has to go, or they
  // would pile up.
  panel->removeChildByTag(ItemPriceIcon);
  const auto currency = createPriceIcon(offer.priceType);
  // Types from WorldResource_Max on are paid with items and get a node of their own; for those
  // below, the standing sprite just takes over the frame.
  const bool isItem = offer.priceType >= WorldResourceType::WorldResource_Max;
  icon->setVisible(!isItem);
  if (isItem) {
    panel->add(currency, 0, ItemPriceIcon)->setPosition(icon->getPosition() + Point{-10, 20});
  } else if (const auto picture = std::dynamic_pointer_cast<Sprite>(currency)) {
    icon->setFrame(picture->getFrame());
  }

  price->setString(CC_CMDITOA(offer.price));
  price->setVisible(offer.price > 0);
  const bool isReduced = offer.price > 0 && formerPrice > 0;
  former->setVisible(isReduced);
  // Moves up to make room for the struck price beneath it.
  price->setPositionY(isReduced ? 52 : 35);
  if (!isReduced) return;
  formerText->setString(CC_CMDITOA(formerPrice));
  constexpr double lineLength = 107;
  // Stretches the line to 10 more than the text: a text 97 wide gives (97 + 10) / 107 = 1.
  line->setScaleX((formerText->getContentSize().width * formerText->getScaleX() + 10) / lineLength);
}

void BestOfferPanel::talk() {
  // Added beside the panel and not in it, since the panel is hidden while the merchant talks and
  // would hide the speech too.
  speech = panel->getParent()->add(make<ScrollView>(speechArea));
  speech->setPosition(panel->getPosition());
  words = speech->getContainer()->add(make<Label>());
  words->setAnchorPoint({0, 0});
  words->setDimensions({speechArea.width, 0});
  say(static_cast<int>(engine().random.integer(0, lastGreeting)));
}

void BestOfferPanel::say(int position) {
  words->setString(getLang(speeches[static_cast<std::size_t>(position)]));
  const double height = words->getContentSize().height * words->getScaleY();
  const bool isLong = height > speechTop;
  // A text 50 high stands at 70, so its top is at 120. One of 200 starts at 0 and is scrolled by
  // 120 - 200 = -80, which brings its top to the same height.
  words->setPositionY(isLong ? 0 : speechTop - height);
  speech->setScrollSize({speechArea.width, isLong ? height : speechArea.height});
  speech->setContentOffset({0, isLong ? speechTop - height : 0});
  speech->setTouchEnabled(isLong);

  // Leaves a single timer pending, however often this is called.
  stopAllActions();
  performWithDelay(
      *this,
      [this, position] {
        // Any but the last one.
        const bool isGreeting = position <= lastGreeting;
        // After a greeting any of 5 to 7 is drawn. After 6 the draw is 5 or 6, and a 6 is raised
        // to 7 below, so the same speech never comes twice running.
        const auto next = engine().random.integer(lastGreeting + 1, isGreeting ? lastSpeech : lastSpeech - 1);
        say(static_cast<int>(next) + (!isGreeting && next >= position ? 1 : 0));
      },
      secondsPerSpeech);
}

bool BestOfferPanel::onTouchBegan(Point point) {
  description.box->setVisible(false);
  // A touch on the list closes the description too, but is not claimed, so it can't open it again.
  return !list->containsWorldPoint(point);
}

void BestOfferPanel::onTouchEnded(Point point) {
  // touchArea is null until an offer has been shown and outlives it afterwards, so both it and the
  // panel's visibility are tested.
  const bool isOnOffer = panel->isVisible() && touchArea && touchArea->containsWorldPoint(point);
  if (isOnOffer) description.box->setVisible(true);
}

}  // namespace kingdom
