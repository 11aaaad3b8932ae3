/*
 * Lets the player give items for prestige, buy the ones he lacks or look up where they come from.
 * Rows carry only the item and a callback; a cell works out the offer with donationOffer when it
 * is shown and again when it is tapped. The number popup does not call the view: it is told to
 * post donateNews, which the view observes and turns into donate. A finished purchase posts the
 * same news, so bought items are given along the same path. News about tools, sold items or
 * prestige makes show rebuild the rows.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/donations.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/ShopPurchase.h"
#include "screen/cellSize.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Posted when the player has decided how many of an item to give: {"count", "itemUUid"}.
constexpr const char* donateNews = "civilization_donate_message";

// A cell can open the number popup by itself, but a purchase needs the ShopPurchase that the view
// owns. The callback leads back to it.
struct DonationRow {
  DonationItem item;
  std::function<void(const DonationItem& item, Point from)> buy;
};

/// An item that the player can give, or else a way to get it.
class CivilizationDonateCell : public TableViewCell {
 public:
  // The handlers capture the cell and read row at the moment of the tap, so a cell that has been
  // given another row acts for the item it shows now.
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_useBtn.on([this] { askHowMany(row.item); });
    ui.m_moreBtn.on([this] { openItemSource(row.item.itemid); });
    ui.m_buyBtn.on([this] { row.buy(row.item, ui.m_picNode->convertToWorldSpace({})); });
  }

  void refresh(const DonationRow& shown) {
    row = shown;
    const std::string& id = row.item.itemid;
    const DonationOffer offer = donationOffer(row.item);
    // Borrowed from offer, which lives until the end of this method. Null means that the item
    // cannot be bought here.
    const auto* purchase = offer.purchase.get();
    ui.m_nameLabel->setString(nameById(id));
    ui.m_desLabel->setString(itemText(id, "description"));
    showItem(*ui.m_picNode, id, 90);
    // With a purchase on offer this counts what was bought today against the daily limit, such as
    // "2/5", even if the player holds some of the item. Without one it is the number held.
    ui.m_numLabel->setString(purchase ? std::to_string(purchase->m_todayBuy) + "/" +
                                            std::to_string(purchase->m_buy_times_daily)
                                      : CC_CMDITOA(offer.held));
    ui.m_useBtn->setVisible(offer.held > 0);
    ui.m_useBtn->setEnabled(!isAsked(donation));
    // The source button appears only when there is nothing to give and nothing to buy. The other
    // two do not exclude each other: with 3 held and a purchase on offer, both are visible.
    ui.m_moreBtn->setVisible(offer.held <= 0 && !purchase);
    ui.m_buyNode->setVisible(purchase != nullptr);
    // What follows reads the purchase, and its node has just been hidden if there is none.
    if (!purchase) return;
    ui.m_inBtnGoldNum->setString(CC_CMDITOA(purchase->m_value1));
    // Two requests block the button: a donation under way, and a purchase of this same offer.
    ui.m_buyBtn->setEnabled(purchase->getBuyCount() > 0 && !isAsked(donation) && !isAsked(purchase->m_id));
  }

 private:
  static void askHowMany(const DonationItem& item) {
    // Worked out anew, because the numbers may have changed since the row was drawn.
    const DonationOffer offer = donationOffer(item);
    if (offer.held <= 0 || !mayDonate(offer)) return;
    openWindow("game.CommonPopup.ToolNumSelectView", {{"itemId", item.itemid},
                                                      {"maxNum", offer.mostToGive()},
                                                      {"useType", ToolType::PrestigeDonate},
                                                      {"useTitle", "190401"},
                                                      {"useButtonName", "190369"},
                                                      {"showChanges", offer.room},
                                                      {"messagePosted", donateNews},
                                                      {"singlePoint", item.reputation_point}});
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationDonateCell.ccbi") {}
    void loaded() override {
      CCCommonUtilsForLua::setButtonTitle(m_useBtn, getLang("102137"));
      CCCommonUtilsForLua::setButtonTitle(m_moreBtn, getLang("102153"));
      m_btnMsgLabel->setString(getLang("5530047"));
    }
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_useBtn, "onClickUseBtn");
    OUTLET(ControlButton, m_moreBtn, "onClickMoreBtn");
    OUTLET(Node, m_buyNode);
    OUTLET(ControlButton, m_buyBtn, m_buyNode, "onClickBuyBtn");
    OUTLET(Label, m_btnMsgLabel, m_buyNode);
    OUTLET(Label, m_inBtnGoldNum, m_buyNode);
  } ui;
  DonationRow row;
};

/// Items that the player can give for prestige.
class CivilizationDonateView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("190369"), MainBar::Plain);
    ui.m_helpButton.on([] { LuaController::showFAQ("45269"); });
    list =
        ui.m_listTableView->add(make<Items>(ui.m_listTableView->getContentSize(), cellSize<CivilizationDonateCell>()));
    // Must come after the layout is loaded, since it is built on one of its nodes.
    purchase = add(make<ShopPurchase>(ui.m_listTableView));
    // The rows are rebuilt however the purchase ended; the result is ignored.
    purchase->ended = [this](bool) { show(); };
    refreshOn({MSG_TOOL_CHANGE, RetGetSellItemMsg, CivilizationController::infoNews, askedNews}, [this] { show(); });
    // Both the number popup and giveBought post this, with the same two fields.
    observe(donateNews, [](const Value& order) { donate(order["itemUUid"].text(), order["count"].integer()); });
    add(make<NewDay>(fetch));
  }

 protected:
  void onEnter() override { fetch(); }

 private:
  using Items = ListView<CivilizationDonateCell, DonationRow>;

  /// What may still be given in this period, and bought today.
  static void fetch() {
    CivilizationController::getPrestigeDonateInfo();
    ToolController::startGetSellItems();
  }

  void show() {
    std::vector<DonationRow> rows;
    for (const auto& item : CivilizationController::getInstance().getDonationItems()) {
      // Entries without an id, or whose gift would bring no points, get no row.
      if (!item.itemid.empty() && item.reputation_point > 0)
        rows.push_back({item, [this](const DonationItem& wanted, Point from) { buy(wanted, from); }});
    }
    list->show(std::move(rows), Items::Offset::Keep);
  }

  // Says what may be bought at this moment, or nothing once the daily purchases are used up or no
  // more is needed. With 5 purchases left and 3 needed, most is 3 and the offer stands. If
  // mostToBuy then gives 0, the offer still names 1.
  static std::optional<Offer> offerOf(const DonationItem& item, Point from) {
    const DonationOffer offer = donationOffer(item);
    // Who lacks the gold for one may ask for it, and is then shown where to get it.
    const std::int64_t most = offer.purchase ? std::min(offer.purchase->getBuyCount(), offer.needed) : 0;
    if (most < 1) return std::nullopt;
    return Offer{.icon = iconById(item.itemid),
                 .name = nameById(item.itemid),
                 .description = itemText(item.itemid, "description"),
                 .price = offer.purchase->m_value1,
                 .from = from,
                 .most = std::max<std::int64_t>(offer.mostToBuy(), 1)};
  }

  void buy(const DonationItem& item, Point from) {
    const DonationOffer offer = donationOffer(item);
    if (!offer.purchase || !mayDonate(offer)) return;
    // look and bought run later, when the references passed to this method may be gone, so they
    // hold copies of the item, the point and the id. look works out the offer afresh whenever it
    // is called.
    purchase->ask({.id = offer.purchase->m_id,
                   .look = [item, from] { return offerOf(item, from); },
                   .bought = [id = item.itemid](std::int64_t count, std::int64_t) { giveBought(id, count); }});
  }

  // Turns a purchase into a gift of the same count. The order needs the uuid of the tool, which is
  // looked up by item id only now, after the purchase. If there is no such tool, no gift is
  // ordered.
  static void giveBought(const std::string& itemId, std::int64_t count) {
    CCSafeNotificationCenter::postNotification(MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN);
    if (const auto item = getToolInfo(itemId))
      CCSafeNotificationCenter::postNotification(donateNews, {{"count", count}, {"itemUUid", item->uuid}});
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationDonateView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");
  } ui;
  Ref<Items> list;
  Ref<ShopPurchase> purchase;
};
// CivilizationView opens the screen by this exact name, so the two strings must change together.
const RegisterScreen<CivilizationDonateView> screen{"game.civilization.prestige.CivilizationDonateView"};

}  // namespace

}  // namespace kingdom
