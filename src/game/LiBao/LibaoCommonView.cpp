/*
 * Draws one gift pack as a card and starts its purchase. The constructor loads the upper layout
 * and, except for a Banner, the lower one with the list; refresh then fills them from the pack. A
 * ticker, a refresh notification and the message about a downloaded picture lead back to refresh,
 * so a new state of the pack is drawn by one path. The members pack and bar are shared by the
 * drawing methods and the buttons, and both must be set before showLowerPart and showSale run.
 */
#include "game/LiBao/LibaoCommonView.h"

#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/openPack.h"
#include "game/avatar/AvatarFaceShowView.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/Payment.h"
#include "screen/Ticker.h"
#include "screen/gameNodes.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double bannerHeight = 570;

/// What a pack holds. A finger on it never turns the pages that the card may be one of.
class ContentsList : public ListView<PackLineCell, PackLine> {
 public:
  using ListView::ListView;
  bool keepsTouchFrom(const Node&) const override { return true; }
};

}  // namespace

Ref<LibaoCommonView> LibaoCommonView::create(Form form, Size size) {
  const auto card = make<LibaoCommonView>(form, size);
  // The layout is loaded in the constructor, which cannot return null, so the check has to follow
  // here.
  return card->upper.isThere() ? card : nullptr;
}

LibaoCommonView::LibaoCommonView(Form form, Size size) : form(form), size(size) {
  CustomUtility::LoadUi(upper, *this);
  setContentSize(size);
  upper.nodeccb->setPosition(size.width / 2, size.height);
  upper.m_percentNode->setVisible(isFunOpenByKey("pack_percentage"));
  upper.m_downBaseNode->setVisible(form != Banner);
  upper.m_upBuyNode->setVisible(form == Banner);
  upper.m_desLabel->setVisible(false);
  upper.m_costBtn.on([this] { buy(PayPlace::Banner); });
  if (form != Banner) {
    upper.m_percentNode->setPositionY(upper.m_percentNode->getPositionY() + 27);
    buildLowerPart();
  }
  add(make<Ticker>(1, [this] {
    if (!pack) return;
    // The catalogue may replace a pack by a new object with the same id, and then the whole card
    // is redrawn. If the pack is gone from the catalogue, the card keeps its old one, and only
    // countdown and sale state are brought up to date.
    const auto now = LiBaoController::getInstance().pack(pack->id);
    if (now && now != pack) return refresh(now);
    showTime();
    showSale();
  }));
  // While another screen covered the card, its picture may have come, too, and the player have risen to its level.
  refreshOn(*this, {GOLDEXCHANGE_SHOW_REFRESH}, [this] {
    if (pack) refresh(pack);
  });
  add(make<Observer>(MSG_LUA_PACK_DOWN, [this](const Value& picture) {
    if (pack && picture.text() == pack->picture) refresh(pack);
  }));
}

void LibaoCommonView::buildLowerPart() {
  CustomUtility::LoadUi(lower, *this);
  setContentSize(size);
  lower.nodeccb->setPosition(size.width / 2, 0);
  lower.m_commonCostBtn.on([this] { buyForVip(); });
  double buyHeight = lower.m_nodeBuy->getContentSize().height;
  if (form == Waterfall) {
    addMoreButton(*lower.m_nodeBuy);
    buyHeight += 56;
  }
  // What is left between banner and buy area. With a card 1100 high, the list node at y 0 and a
  // buy area of 100, the list gets 1100 - 570 - 100 = 430; in a Waterfall row the button takes 56
  // more, which leaves 374.
  const Size room{size.width, size.height + lower.m_infolistNode->getPositionY() - bannerHeight - buyHeight};
  lower.m_infolistNode->setContentSize(room);
  fill(*lower.m_infolistNode, createFrame("technology_09.png"), -1);
  list = lower.m_infolistNode->add(make<ContentsList>(room));
  list->setTouchEnabled(form == Whole);
}

void LibaoCommonView::addMoreButton(Node& buyArea) {
  constexpr Point at{320, 130};
  if (const auto frame = CCLoadSprite::createSprite("Activities_frame05.png")) {
    frame->setAnchorPoint({0.5, 0.5});
    buyArea.add(frame)->setPosition(at);
  }
  const auto title = buyArea.add(make<Label>(getLang("115331"), 22));
  title->setAnchorPoint({0.5, 0.5});
  title->setPosition(at);
  const auto button = buyArea.add(createPictureButton("", {150, 35}, [this] {
    if (pack) openPackDetails(pack->id);
  }));
  button->setName("morePackInfo");
  button->setPosition(at);
}

void LibaoCommonView::refresh(const PackRef& shown) {
  // Compared by id and before pack is overwritten. A newer object of the same pack is not another
  // one, so the list keeps its scroll offset when the ticker refreshes the card.
  const bool isOther = !pack || !shown || pack->id != shown->id;
  pack = shown;
  showPicture();
  upper.m_baseInfoNode->setVisible(pack != nullptr);
  if (!pack) return;
  showBanner();
  showTime();
  // Needed by showLowerPart and showSale below, which read bar and do not work it out themselves.
  bar = vipBar(*pack, vipLevel());
  if (form != Banner) showLowerPart(isOther);
  showSale();
}

void LibaoCommonView::showPicture() {
  upper.m_titleSpr->removeAllChildren();
  // Tried in turn: the pack's own picture, then the general one for packs, then the plain
  // background. Without a pack only the background is tried. The faces are children of the
  // picture, so they are removed first and would otherwise pile up with each refresh.
  const bool isThere = pack && (changePicture(*upper.m_titleSpr, pack->picture + ".png") ||
                                changePicture(*upper.m_titleSpr, "lbv4_morentu.png"));
  if (!isThere) changePicture(*upper.m_titleSpr, "c513_libao_bg1.png");
  if (pack) addAvatarFaces(*upper.m_titleSpr, pack->faces);
}

void LibaoCommonView::showBanner() {
  std::string name = getLang(pack->name);
  // Without a list the name tells which option is bought.
  if (form == Banner && pack->hasOptions) {
    const std::string chosen = "#" + std::to_string(LibaoCommonFunc::getGroupIndexById(pack->id));
    name += "(" + getLang("9450000", chosen) + ")";
  }
  upper.m_titleLabel->setString(name);
  upper.m_getGoldNumText->setString(std::to_string(pack->gold));
  upper.m_newPriceLabel->setString(priceText(pack->dollars, pack->productId));
  upper.m_percentLabel->setString(pack->percent + "%");
}

void LibaoCommonView::showTime() {
  upper.m_timeLabel->setString(format_time(pack->timeLeft(static_cast<double>(getWorldTime()))));
}

void LibaoCommonView::showLowerPart(bool isOther) {
  std::vector<PackLine> lines = linesOf(*pack, LuaGoldExchangeCommonCell::Card);
  // The line for the options goes before the contents. It carries the pack's id and an empty item.
  if (pack->hasOptions) lines.insert(lines.begin(), {LuaGoldExchangeCommonCell::Card, {}, pack->id});
  list->show(std::move(lines), isOther ? TableView::Offset::Start : TableView::Offset::Keep);

  lower.m_newDownPriceLabel->setString(priceText(pack->dollars, pack->productId));
  lower.m_oldDownPriceLabel->setString(priceText(pack->price));
  const double strike = lower.m_oldPriceSign->getContentSize().width;
  // Stretches the strike over the old price, so the label's text has to be set first: a text 90
  // wide and a sprite of 45 give a scale of 2. A sprite without width would mean a division by
  // zero.
  if (strike > 0) lower.m_oldPriceSign->setScaleX(lower.m_oldDownPriceLabel->getContentSize().width / strike);
  lower.m_soleOutSpr->setVisible(pack->isBought);
  lower.m_upDesLabel->setString(LibaoCommonFunc::getItemLangDes(*pack));
  showStamps();
  lower.m_nodeBuy->setVisible(bar != VipBar::BoughtOut);
  lower.m_lblAlreadyBuy->setVisible(bar == VipBar::BoughtOut);
}

/// A pack may end or sell out before the player's eyes. A player who is kept from it can still ask why.
void LibaoCommonView::showSale() {
  const bool isOnSale = LiBaoController::getInstance().isOnSale(pack->id);
  for (const auto& button : {upper.m_costBtn.get(), lower.m_commonCostBtn.get()}) {
    // Being enabled and looking enabled are separate. A pack on sale that the VIP level bars has a
    // gray picture but a working button, so that buyForVip can explain. With BoughtOut the button
    // works even when the pack is off sale.
    button->setEnabled(isOnSale || bar == VipBar::BoughtOut);
  }
  for (const auto& picture : {upper.m_btnSprite.get(), lower.m_btnSprite.get()}) {
    picture->setGray(bar != VipBar::None || !isOnSale);
  }
}

void LibaoCommonView::showStamps() {
  lower.m_stampNode->removeAllChildren();
  lower.m_stampNode->setVisible(!pack->stamps.empty());
  // Empty parts and stamps without a picture are skipped, so "a||b" gives at most two.
  for (const auto& stamp : splitString(pack->stamps, "|")) {
    const auto picture = stamp.empty() ? nullptr : CCLoadSprite::createSprite(stamp + ".png");
    if (!picture) continue;
    picture->setAnchorPoint({0.5, 0});
    lower.m_stampNode->addChild(picture);
  }
}

void LibaoCommonView::buy(int place) {
  if (pack) LiBaoController::closeAndPay(pack->id, place);
}

void LibaoCommonView::buyForVip() {
  // The VIP level may have changed since the last refresh, so the bar is worked out again at the
  // press. If it still holds, the dialog names the reason and leads to the VIP screen instead of
  // the payment.
  if (pack) bar = vipBar(*pack, vipLevel());
  if (bar == VipBar::None) return buy(PayPlace::Card);
  YesNoDialog::show(getLang(bar == VipBar::Level ? "9440305" : "9440308"), [] { openPanel("game.Vip.VipDetailView"); });
}

}  // namespace kingdom
