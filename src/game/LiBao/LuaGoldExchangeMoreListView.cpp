/*
 * Opens the window with a pack's full contents, its prices and a button to buy it. Callers come in
 * through openPackDetails, which logs the visit and passes the pack's id and the flag for the
 * strip as window arguments. A second screen reuses the window for a pack named by the game or for
 * a random one. While the window is open, a ticker keeps the button in step with the shop, and a
 * refresh event fills the list again.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/LiBao/PackWindow.h"
#include "game/LiBao/openPack.h"
#include "game/LiBao/packLines.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Payment.h"
#include "screen/Ticker.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Everything that a gift pack holds.
class LuaGoldExchangeMoreListView : public PackWindow {
 public:
  explicit LuaGoldExchangeMoreListView(const Value& arguments)
      : PackWindow(arguments), isFromStrip(arguments["isFromStrip"].flag()) {}

  void build() override {
    // The rest of the build reads the pack without further tests, so a window without one has to
    // stop here.
    if (!pack) return giveUp();
    loadPack(ui);
    ui.m_getLabel->setString(getLang("115073", ""));
    ui.m_titleLabel->setString(getLang(pack->name));
    ui.m_oldPriceLabel->setString(priceText(pack->price));
    ui.m_newPriceLabel->setString(priceText(pack->dollars, pack->productId));
    ui.m_goldNumText->setString(std::to_string(pack->gold));
    if (pack->isOnce) ui.m_descLabel->setString(getLang("101237"));
    ui.m_soleOutSpr->setVisible(pack->isBought);
    // The pack may sell out or end while the window is open, so the button is set again every
    // second.
    add(make<Ticker>(1, [this] { ui.m_costBtn->setEnabled(LiBaoController::getInstance().isOnSale(pack->id)); }));
    // The place handed on with the payment tells whether the player came here from the strip.
    ui.m_costBtn.on(
        [this] { LiBaoController::closeAndPay(pack->id, isFromStrip ? PayPlace::DetailsOfStrip : PayPlace::Details); });
    addLight(*ui.m_costBtn);
    addList();
    // The refresh writes into the list, so addList has to run before this.
    refreshOn({GOLDEXCHANGE_SHOW_REFRESH}, [this] { showContents(); });
  }

 private:
  static void addLight(Node& button) {
    const Size size = button.getContentSize();
    const auto light = host("ButtonLightEffect")
                           .call("create", Value::list({size.width, size.height}), Value::list({255, 255, 255}))
                           .object<Node>();
    // The light comes from the game and may be missing; the button then stays without it.
    if (light) button.add(light)->setPosition(size.width / 2, size.height / 2);
  }

  /// Of a pack with options, the way to them stands above the list.
  void addList() {
    constexpr double optionsHeight = 80;
    Size room = ui.m_infoList->getContentSize();
    if (pack->hasOptions) {
      // The list gives up 80 of its height at the top. From a height of 400 it keeps 320, and the
      // options button is centred at 360, in the middle of the freed space.
      room.height -= optionsHeight;
      ui.m_infoList->add(createOptionsButton(pack->id))->setPosition(room.width / 2, room.height + optionsHeight / 2);
    }
    list = ui.m_infoList->add(make<ListView<PackLineCell, PackLine>>(room));
  }

  void showContents() { list->show(linesOf(*pack, LuaGoldExchangeCommonCell::Details)); }

  struct Ui : Layout {
    Ui() : Layout("Lua_GoldExchangeMoreListView.ccbi", {.groups = {513}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_getLabel);
    OUTLET(Label, m_oldPriceLabel);
    OUTLET(Label, m_newPriceLabel);
    OUTLET(Label, m_goldNumText);
    OUTLET(Sprite, m_soleOutSpr);
    OUTLET(Label, m_descLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_costBtn, "onClickCostBtn");
  } ui;
  bool isFromStrip;
  Ref<ListView<PackLineCell, PackLine>> list;
};

const RegisterScreen<LuaGoldExchangeMoreListView> screen{"game.LiBao.LuaGoldExchangeMoreListView"};

/// The pack that the game names or, without one, any that is on offer.
class RandomLibao : public LuaGoldExchangeMoreListView {
 public:
  // The arguments are put together before the base class exists, which is why anyOffer is static
  // and uses nothing of the window.
  explicit RandomLibao(const Value& wanted)
      : LuaGoldExchangeMoreListView({{"packId", wanted.has("itemId") ? wanted["itemId"] : anyOffer()}}) {}

 private:
  static Value anyOffer() {
    const auto offers = LiBaoController::getInstance().offers();
    // With nothing on offer, the pack id handed to the window is an empty value.
    if (offers.empty()) return {};
    // The last index is one less than the count: five offers give bounds of 0 and 4.
    return offers[static_cast<std::size_t>(engine().random.integer(0, std::ssize(offers) - 1))]->id;
  }
};
const RegisterScreen<RandomLibao> anyPack{"game.LiBao.RandomLibao"};
const OpenEvent anyPackOpener{"open_randomLibao", anyPack.path, OpenEvent::Window};

}  // namespace

void openPackDetails(const std::string& packId, bool isFromStrip) {
  LogController::postEventLog(LOG_LIBAO_PAGE, {{"itemId", packId}, {"is_smallType", isFromStrip}});
  openWindow(screen.path, {{"packId", packId}, {"isFromStrip", isFromStrip}});
}

}  // namespace kingdom
