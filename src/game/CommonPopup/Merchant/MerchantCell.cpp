/*
 * Draws one row of the merchant's list and turns a tap on its button into a request to buy.
 * `refresh` takes the row's place and either draws at once or turns over. Both ways go through
 * `draw`, which reads the offer anew by its index, and end in `rest`, which posts the news that
 * the list's screen counts. Touches work on the `offer` and `face` that the last `draw` stored, so
 * that the player gets asked about what he saw.
 */
#include "game/CommonPopup/Merchant/MerchantCell.h"

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/Merchant/MerchantShining.h"
#include "game/utility/numberTexts.h"
#include "game/utility/soundConst.h"
#include "screen/PopupView.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr Size rowSize{606, 170};
constexpr double secondsBetweenRows = 0.3;
constexpr double halfTurn = 0.5;

/// Where the game shows bubbles over the whole scene.
Ref<Node> tipLayer() {
  constexpr int tips = 5;
  return host("SceneController").call("getInstance").call("getCurrentLayerByLevel", tips).object<Node>();
}

void clearTips() {
  if (const auto layer = tipLayer()) layer->removeAllChildren();
}

struct Glow {
  Color color;
  int alpha;
  bool isFine;  ///< it sparkles, and the row bears a badge
};

// The order of the tests matters. An offer of colour 0 or 1 gets no glow even if it is the best
// one. From 2 up the best offer wins over the colour: one of colour 2 that is also the best glows
// orange with sparks, not blue.
std::optional<Glow> glowOf(const MerchantOffer& offer) {
  if (offer.color < 2) return std::nullopt;
  if (offer.sellsSame(bestMerchantOffer())) return Glow{{251, 183, 40}, 255, true};
  return offer.color == 2 ? Glow{{59, 172, 224}, 204, false} : Glow{{138, 62, 251}, 255, true};
}

}  // namespace

void MerchantCell::build() {
  CustomUtility::LoadUi(ui, *this);
  setContentSize(rowSize);
  ui.m_lblSuper->setString(getLang("104933"));
  ui.m_buyBtngraySpr1->setVisible(false);
  setTouchEnabled(true);
  // The list behind needs the same touches, or it couldn't be scrolled by dragging a row.
  setSwallowsTouches(false);
}

void MerchantCell::refresh(const MerchantRow& shown) {
  row = shown;
  // A turn still waiting from an earlier refresh would otherwise start on the row that is shown
  // now.
  stopAllActions();
  // The flag is cleared on the first refresh, whatever the list is doing. A cell that has just
  // been made has no former offer to turn over from, so it draws at once.
  if (std::exchange(isNew, false) || !row.flips()) return redraw();
  // The top row turns without delay, and the row with index 3 waits 3 × 0.3 = 0.9 seconds.
  if (row.index == 0) return flip();
  performWithDelay(
      *this, [this] { flip(); }, row.index * secondsBetweenRows);
}

void MerchantCell::redraw() {
  draw();
  rest();
}

void MerchantCell::flip() {
  if (shine) shine->startPlay(false);
  // The former offer stays in view for the first half second of the turn, and the new one is there
  // for the rest of it.
  performWithDelay(
      *this, [this] { draw(); }, halfTurn);
  ui.playThen("1", whileAlive(*this, [this] { rest(); }));
}

void MerchantCell::rest() {
  ui.playThen("0", [] {});
  if (shine) {
    shine->setVisible(true);
    shine->startPlay(true);
  }
  CCSafeNotificationCenter::postNotification(restNews);
}

void MerchantCell::draw() {
  // A grown button or an open description belongs to the former offer, and must not stay for the
  // next one.
  letGo();
  const auto offered = merchantOfferAt(row.index);
  // Without an offer `face` is empty, and the price and the glow go by that. The default offer
  // only gives the code below something to read.
  offer = offered.value_or(MerchantOffer{});
  face = offered ? faceOf(offer) : std::nullopt;
  const OfferFace known = face.value_or(OfferFace{});
  ui.m_nameLabel1->setString(face ? known.name + " ×" + CC_CMDITOA(offer.itemNum) : "");
  showMerchantOffer(*ui.m_picNode1, offer, {.frame = 92, .resource = 70, .equipment = 87});
  drawPrice(known.formerPrice);
  drawShine();
}

void MerchantCell::drawPrice(std::int64_t formerPrice) {
  ui.m_costNode1->removeAllChildren();
  ui.m_priceLabel1->setColor({255, 255, 0});
  ui.m_priceLabel1->setString(face ? CC_CMDITOA(offer.price) : "");
  if (const auto icon = face ? createPriceIcon(offer.priceType) : nullptr) ui.m_costNode1->addChild(icon);
  const bool isReduced = formerPrice > 0;
  ui.m_hotpriceLabel1->setVisible(isReduced);
  ui.m_hotLineSpr1->setVisible(isReduced);
  ui.m_hotpriceLabel1->setString(isReduced ? CC_CMDITOA(formerPrice) : "");
  // A reduced price stands below the middle, as far as the former one stands above. What is made has its own place.
  if (ui.m_priceLabel1 && ui.m_hotpriceLabel1)
    ui.m_priceLabel1->setPositionY(isReduced ? -ui.m_hotpriceLabel1->getPositionY() : ui.m_costNode1->getPositionY());
}

void MerchantCell::drawShine() {
  const auto glow = face ? glowOf(offer) : std::nullopt;
  ui.m_superNode->setVisible(glow && glow->isFine);
  if (!glow) {
    if (shine) std::exchange(shine, nullptr)->removeFromParent();
    return;
  }
  // The glow is made once and kept for later offers, which change only its colour, strength and
  // sparks. On a phone it is 606 + 30 = 636 wide and 170 + 40 = 210 high, and stands at 210 / 2 -
  // 18 = 87.
  if (!shine) {
    const double width = rowSize.width + (CCCommonUtilsForLua::isIosAndroidPad() ? -10 : 30);
    const Size size{width, rowSize.height + 40};
    shine = add(make<MerchantShining>(glow->color, size));
    shine->setPosition(318, size.height / 2 - 18);
  }
  shine->setShineColor(glow->color);
  shine->setShineAlpha(glow->alpha);
  shine->showEff2(glow->isFine);
}

bool MerchantCell::onTouchBegan(Point point) {
  const auto* list = ancestor<TableView>();
  // A row can reach beyond the edge of the list, and a touch out there isn't meant for it.
  if (!list || !list->containsWorldPoint(point) || !containsWorldPoint(point)) return false;
  press = point;
  if (ui.m_picBG1->containsWorldPoint(point)) {
    describe();
  } else if (ui.m_buyBtnSpr1->containsWorldPoint(point)) {
    if (offer.num <= 0) return false;
    ui.m_buyBtnSpr1->setScale(1.2);
  }
  return true;
}

void MerchantCell::onTouchEnded(Point point) {
  letGo();
  // After a longer way it was a drag of the list, which buys nothing and leaves the bubble
  // standing.
  if (!TapLimit{.distance = 10, .way = TapLimit::EachAxis}.allows(press, point)) return;
  clearTips();
  if (!ui.m_buyBtnSpr1->containsWorldPoint(point) || !face || offer.num <= 0) return;
  playSound(Music_Sfx_click_button);
  // A copy is called, since a refresh during the call would assign `row` and destroy the function
  // while it runs.
  const auto buy = row.buy;
  buy(row.index, offer, ui.m_nameLabel1->getString(), ui.m_picBG1->convertToWorldSpace({}));
}

void MerchantCell::onExit() {
  letGo();
  // The bubble hangs in a layer of the scene and not under the row, so it wouldn't go away with
  // it.
  if (bubble) std::exchange(bubble, nullptr)->removeFromParent();
}

void MerchantCell::letGo() {
  ui.m_buyBtnSpr1->setScale(1);
  ui.m_desNode->setVisible(false);
}

/// What a chest holds is shown in a bubble of the game's own.
void MerchantCell::describe() {
  if (!face || offer.isResource()) return;
  if (face->contents.empty()) {
    ui.m_desNode->setVisible(true);
    ui.m_desName->setString(face->name);
    ui.m_desLabel->setString(face->description);
    return;
  }
  const auto layer = tipLayer();
  // A bubble comes only into an empty layer, so that two never lie on each other. The end of a tap
  // clears the layer again.
  if (!layer || !layer->getChildren().empty()) return;
  bubble = host("StoreMallCellTip").call("create", face->contents, face->name).object<Node>();
  if (bubble) layer->add(bubble)->setPosition(layer->convertToNodeSpace(press));
}

}  // namespace kingdom
