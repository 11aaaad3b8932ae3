/*
 * Lists the offers at which a hero's fragments are sold and buys from them. offersFor() builds the
 * offers afresh from the sale's table and from what the hero has bought, so an offer is a
 * snapshot, and its place is what finds it again later. A tap hands the cell's offer back to the
 * view through `chosen`; the view checks the gold, asks the player for one purchase or for a
 * number of them, and sends the request with buy(). News of fragments, items or requests runs
 * show() again, which replaces all rows.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroNews.h"
#include "game/hero/recruitment.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// One of the prices at which a hero's fragments are sold.
struct FragmentOffer {
  std::string heroId;
  std::string itemId;
  int place = 0;  ///< among the prices, from 1
  // How many fragments one purchase gives, not how many are left.
  std::int64_t pieces = 0;
  std::int64_t price = 0;
  std::int64_t formerPrice = 0;  ///< the same when it never was another one
  std::int64_t bought = 0;
  std::int64_t limit = 0;
  bool isLimited = false;
  // The limit means nothing unless isLimited is set, so an unlimited offer never sells out.
  bool isSoldOut() const { return isLimited && bought >= limit; }
  // Also false while something is asked for this hero, which keeps a second purchase from starting
  // before the first is answered.
  bool isOnSale() const { return !isSoldOut() && !isAsked(heroId); }

  // Set by the view in show(). The cell calls it without a check, and an empty std::function would
  // throw.
  std::function<void(const FragmentOffer&, Point from)> chosen;
};

std::vector<FragmentOffer> offersFor(const std::string& heroId, const std::string& itemId) {
  const HeroRef hero = HeroManager::getInstance().hero(heroId);
  const std::string sale = CCCommonUtilsForLua::getPropById(heroId, "sale_id");
  // An unknown hero or one without a sale has no offers, and the list stays empty.
  if (!hero || sale.empty()) return {};
  const auto number = [&](const std::string& field) {
    return wholeNumber(CCCommonUtilsForLua::getPropById(sale, field));
  };
  std::vector<FragmentOffer> offers;
  constexpr std::int64_t most = 100;  // more than any sale has
  // A sum of 0 or less gives no offers, because the loop then never starts.
  const std::int64_t count = std::min(number("sale_sum"), most);
  for (int place = 1; place <= count; ++place) {
    // The sale's fields are numbered from 1: the second offer reads "card_num2", "sale_price2",
    // "show_price2" and "sale_num2".
    const std::string n = std::to_string(place);
    // The hero counts its purchases from 0 and for four prices only. Later places count as never
    // bought, and a negative count as 0.
    const auto told = static_cast<std::size_t>(place - 1);
    offers.push_back({.heroId = heroId,
                      .itemId = itemId,
                      .place = place,
                      .pieces = number("card_num" + n),
                      .price = number("sale_price" + n),
                      .formerPrice = number("show_price" + n),
                      .bought = told < hero->bought.size() ? std::max<std::int64_t>(hero->bought[told], 0) : 0,
                      .limit = number("sale_num" + n),
                      .isLimited = HeroManager::getInstance().isSaleLimited(sale)});
  }
  return offers;
}

// One offer as a row. The buttons are wired once in build() and read `offer` when they are tapped,
// so refresh() can give the row another offer without wiring them again.
class HeroBuyFragmentCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_buyBtn.on([this] { offer.chosen(offer, ui.m_picNode->convertToWorldSpace({-55, -55})); });
    ui.m_buyBtnGray.on([] { hint(getLang("E100020")); });
  }

  void refresh(const FragmentOffer& shown) {
    offer = shown;
    ui.m_numLabel->setString(CC_CMDITOA(offer.pieces));
    ui.m_nameLabel->setString(nameById(offer.itemId));
    ui.m_desLabel->setString(itemText(offer.itemId, "description"));
    showItem(*ui.m_picNode, offer.itemId, CCCommonUtilsForLua::isIosAndroidPad() ? 115 : 95);

    ui.m_inBtnGoldNum->setString(CC_CMDITOA(offer.price));
    ui.m_inBtnShowNum->setString(CC_CMDITOA(offer.formerPrice));
    // The former price and the line through it appear only when it differs from the price.
    const bool isReduced = offer.formerPrice != offer.price;
    ui.m_inBtnShowNum->setVisible(isReduced);
    ui.m_hotLineSpr1->setVisible(isReduced);
    if (const double width = ui.m_hotLineSpr1->getContentSize().width; width > 0)
      ui.m_hotLineSpr1->setScaleX((ui.m_inBtnShowNum->getContentSize().width + 15) / width);

    ui.m_btnMsgLabel->setString(offer.isLimited ? getLang("169746", offer.bought, offer.limit) : "");
    ui.m_buyBtn->setVisible(!offer.isSoldOut());
    // While a request is running the normal button stays in sight but can't be pressed. The grey
    // one replaces it only when the offer is sold out.
    ui.m_buyBtn->setEnabled(offer.isOnSale());
    ui.m_buyBtnGray->setVisible(offer.isSoldOut());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("HeroBuyFragmentCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_btnMsgLabel);
    OUTLET(Label, m_inBtnGoldNum);
    OUTLET(Label, m_inBtnShowNum);
    OUTLET(Sprite, m_hotLineSpr1);
    OUTLET(ControlButton, m_buyBtn, "onClickBuyBtn");
    OUTLET(ControlButton, m_buyBtnGray, "onClickBuyGrayBtn");
  } ui;
  FragmentOffer offer;
};

/// Sells the fragments that a hero is recruited with.
class HeroBuyFragmentView : public PopupView {
 public:
  explicit HeroBuyFragmentView(const Value& arguments) : heroId(arguments["heroId"].text()) {}

  void build() override {
    loadPack("goods");
    load(ui);
    beginPanel();
    addWall(ui.m_bgNode);
    showWayToTower();
    growDown(*ui.m_infoList);
    // The list takes its size from the node as it is now, so this has to come after
    // showWayToTower() and growDown(), which both adjust that node.
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), itemRowSize()));
    for (const auto& label : {owned, needed}) {
      label->setFontSize(CCCommonUtilsForLua::isIosAndroidPad() ? 48 : 20);
      label->setAnchorPoint({0, 0.5});
      // They share the parent of m_tipLabel because show() places them by that label's bounding
      // box, which is measured in the parent.
      ui.m_tipLabel->getParent()->addChild(label);
    }
    const HeroRef hero = HeroManager::getInstance().hero(heroId);
    // Without a hero there is no item to sell, so the screen is left without rows and doesn't
    // listen for news.
    if (!hero) return;
    const HeroCost fragments = recruitNeed(*hero).fragments;
    itemId = fragments.itemId;
    most = fragments.count;
    // Must come after itemId and `most` are set, since show() uses both.
    refreshOn({HeroNews::Fragments, MSG_TOOL_CHANGE, askedNews}, [this] { show(); });
  }

 private:
  using Rows = ListView<HeroBuyFragmentCell, FragmentOffer>;

  /// Fragments can also be fought for, and the screen that tells all ways is not there for everybody.
  void showWayToTower() {
    const bool isShown = !isFunOpenByKey("hero_get") && isFunOpenByKey("hero_challenge");
    ui.node_gotoWar->setVisible(isShown);
    if (!isShown) return;
    ui.m_tipLabel2->setString(getLang("106228"));
    ui.m_tipLabel3->setString(getLang("169729"));
    // Makes room for the way to the tower, with twice the distance on a pad.
    growDown(*ui.m_infoList, CCCommonUtilsForLua::isIosAndroidPad() ? -300 : -150);
    ui.m_gotoBtn.on([] {
      closeAllPopups();
      openHostScreen("HeroTowerHomeView");
    });
  }

  void show() {
    setTitleName(getLang("169613", nameById(itemId)));
    const std::int64_t count = itemCount(itemId);
    ui.m_tipLabel->setString(getLang("111746") + nameById(itemId) + " ");
    owned->setString(CC_CMDITOA(count));
    // Red as long as the player has fewer than the hero needs.
    owned->setColor(count >= most ? Color{255, 235, 190} : colors::red);
    needed->setString(" / " + CC_CMDITOA(most));
    const Rect tip = ui.m_tipLabel->getBoundingBox();
    // The three texts form one line. Their widths change with the language and the count, so each
    // is placed anew behind the one before it.
    owned->setPosition(tip.right(), tip.center().y);
    needed->setPosition(tip.right() + owned->getContentSize().width, tip.center().y);

    auto offers = offersFor(heroId, itemId);
    for (auto& offer : offers)
      offer.chosen = [this](const FragmentOffer& chosen, Point from) { askToBuyFrom(chosen, from); };
    list->show(std::move(offers), Rows::Offset::Keep);
  }

  void askToBuyFrom(const FragmentOffer& offer, Point from) {
    const std::int64_t gold = GlobalDataCtr::getPlayerGold();
    // Checked for a single purchase; how many the gold pays for is worked out in mostToBuy().
    if (offer.price > gold) return hint(getLang("E100001"));
    // A limited offer is bought one at a time, and so is any other while "general_sale_more" is
    // closed. The deal is passed as a function of the place, so that it can be looked up again
    // instead of being kept from the tap.
    if (offer.isLimited || !isFunOpenByKey("general_sale_more")) {
      return askToPay(
          *this, [this, place = offer.place] { return dealAt(place); }, [this, offer](const Deal&) { buy(offer, 1); });
    }
    const auto item = getToolInfo(itemId);
    if (!item) return;
    askToBuy({.icon = iconById(itemId),
              .name = item->name,
              .description = getLang(item->des),
              .price = offer.price,
              .color = item->color,
              .from = from,
              .most = mostToBuy(offer, gold),
              .pieces = offer.pieces,
              .formerPrice = offer.formerPrice},
             whileAlive([this, offer](std::int64_t count) {
               // The offer is looked up again when the player confirms, because it can sell out or
               // a request can begin while the dialog is open.
               if (dealAt(offer.place)) buy(offer, count);
             }));
  }

  std::optional<Deal> dealAt(int place) const {
    // Built afresh instead of taken from the rows, so the answer rests on the hero's present
    // purchases. A place that is gone, sold out or being asked for gives no deal.
    const auto offers = offersFor(heroId, itemId);
    const auto offer = std::ranges::find(offers, place, &FragmentOffer::place);
    if (offer == offers.end() || !offer->isOnSale()) return std::nullopt;
    return Deal{
        .question = getLang("164920", offer->price, offer->pieces), .gold = offer->price, .button = getLang("164919")};
  }

  /// As many as the hero still needs and the gold pays for, but one in any case.
  std::int64_t mostToBuy(const FragmentOffer& offer, std::int64_t gold) const {
    // Also guards the two divisions below against 0.
    if (offer.price <= 0 || offer.pieces <= 0) return 1;
    // Rounded up to whole purchases. If the hero needs 50, the player has 12 and one purchase
    // gives 10, four are wanted; with 700 gold at a price of 200, three can be paid, so the answer
    // is 3.
    const std::int64_t wanted = (most - itemCount(itemId) + offer.pieces - 1) / offer.pieces;
    return std::max<std::int64_t>(std::min(gold / offer.price, wanted), 1);
  }

  void buy(const FragmentOffer& offer, std::int64_t count) {
    wait.begin(*ui.m_infoList);
    // `count` is the number of purchases, not of fragments. The wait begins before the request and
    // ends in its callback.
    buyHeroFragments(heroId, offer.place, count, whileAlive([this] { wait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("HeroBuyFragmentView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, node_gotoWar);
    OUTLET(Label, m_tipLabel2);
    OUTLET(Label, m_tipLabel3);
    OUTLET(ControlButton, m_gotoBtn, node_gotoWar, "onClickBuyBtn");
  } ui;
  const std::string heroId;
  std::string itemId;
  std::int64_t most = 0;  ///< that the hero needs
  Ref<Label> owned = make<Label>();
  Ref<Label> needed = make<Label>();
  Ref<Rows> list;
  WaitGuard wait;
};

const RegisterScreen<HeroBuyFragmentView> screen{"game.hero.HeroBuyFragmentView"};

}  // namespace

}  // namespace kingdom
