/*
 * A popup that lists what the game's shop gives for one item and lets the player buy it. exchanges
 * reads the shop anew at each call; show makes rows of it and gives each a way back to ask. From
 * there ShopPurchase takes over, with offerOf as its means to look at the shop again. When a
 * purchase has ended or the items change, show runs once more, so that counts and prices follow.
 */
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/store/BagExchangeCell.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/ShopPurchase.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lists what the player can have for an item of the bag.
class BagExchangeView : public PopupView {
 public:
  /// {"itemId"}: the item that is paid.
  explicit BagExchangeView(const Value& arguments) : currency(arguments["itemId"].text()) {}

  void build() override {
    loadPack("goods");
    load(ui);
    beginPanel(getLang("165107"));
    const auto behind = make<ColorLayer>(colors::black, 255, engine().getScreenSize());
    addChild(behind, -1);
    behind->setPositionY(-getExtendHeight());
    addWall(ui.m_bgNode);
    ui.node_gotoWar->setVisible(false);
    // Comes before the list is made, because the list takes its size from this node.
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), itemRowSize()));
    CCCommonUtilsForLua::setButtonTitle(ui.btn_changeWay, getLang("164950"));
    showCurrency(*ui.node_titlePic, currency, CCCommonUtilsForLua::isIosAndroidPad() ? 1.2 : 0.6);
    ui.btn_changeWay.on([this] { openItemSource(currency); });
    purchase = add(make<ShopPurchase>(ui.m_infoList));
    // Whether the purchase went through makes no difference here: the rows are read again either
    // way.
    purchase->ended = [this](bool) { show(); };
    refreshOn({MSG_TOOL_CHANGE}, [this] { show(); });
  }

 private:
  using Rows = ListView<BagExchangeCell, BagExchange>;

  /// As the game's shop has it at this moment.
  std::vector<BagExchange> exchanges() const {
    constexpr const char* shop = "m_SellItemInfoMap";
    const std::int64_t held = itemCount(currency);
    std::vector<BagExchange> all;
    // The table that comes back holds the map under its own name, so the name is needed twice.
    for (const auto& [key, goods] : host("ToolController").call("getInstance").call("toTable", shop)[shop].entries()) {
      const auto number = [&goods = goods](const char* property) { return goods.getProperty(property).integer(); };
      // Goods that cost another item are left out. The ids are compared as whole numbers, since
      // the shop's property is read as one.
      if (number("m_value_item") != wholeNumber(currency)) continue;
      all.push_back({.shopId = goods.getProperty("m_id").text(),
                     .itemId = goods.getProperty("m_item_id").text(),
                     .currency = currency,
                     .price = number("m_value_item_num"),
                     .held = held,
                     .limit = number("m_buy_times_daily"),
                     .bought = number("m_todayBuy")});
    }
    return all;
  }

  void show() {
    ui.m_tipLabel->setString(getLang("165108", itemCount(currency)));
    auto rows = exchanges();
    // exchanges leaves buy empty, and a cell calls it without a test. A row that reached the list
    // without it would throw std::bad_function_call when tapped.
    for (auto& row : rows) row.buy = [this](const BagExchange& wanted, Point from) { ask(wanted, from); };
    // The list stays where it was scrolled to, as this also runs after purchases, when the player
    // may be far down.
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  // Looks the exchange up by its id in a fresh reading, since the row that was tapped may be out
  // of date. There is no offer when the exchange is gone, when not even one can be bought any
  // more, or when the item isn't known.
  std::optional<Offer> offerOf(const std::string& shopId, Point from) const {
    const auto now = exchanges();
    const auto found = std::ranges::find(now, shopId, &BagExchange::shopId);
    const auto item = found == now.end() || found->most() < 1 ? std::nullopt : getToolInfo(found->itemId);
    if (!item) return std::nullopt;
    return Offer{.icon = iconById(found->itemId),
                 .name = item->name,
                 .description = getLang(item->des),
                 .price = found->price,
                 .color = item->color,
                 .from = from,
                 .most = found->most(),
                 .currency = static_cast<int>(wholeNumber(currency))};
  }

  // Only the price is checked here; a limit that is used up shows in offerOf, through most. The id
  // is copied into the callback, because the row it comes from may be replaced by show before the
  // callback runs.
  void ask(const BagExchange& wanted, Point from) {
    if (!wanted.isPayable()) return hint(getLang("165105"));
    purchase->ask({.id = wanted.shopId, .look = [this, id = wanted.shopId, from] { return offerOf(id, from); }});
  }

  struct Ui : Layout {
    Ui() : Layout("BagExchangeView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, node_gotoWar);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, node_titlePic);
    OUTLET(ControlButton, btn_changeWay, "onClickChangeWay");
  } ui;
  const std::string currency;
  Ref<Rows> list;
  Ref<ShopPurchase> purchase;
};

const RegisterScreen<BagExchangeView> screen{"game.store.BagExchangeView"};
// Has to stand below screen, whose path it uses: objects of one source file are set up in the
// order of their definitions.
const OpenEvent opener{"onOpen_BagExchangeView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
