// The forms that the shop has: adverts above the list of gold, all packs below each other, or a row for each tab.

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/LiBao/LuaGoldExchangeItemView_NEW.h"
#include "game/LiBao/goldOffers.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A panel whose body is as large as the screen below the title, in the units of a phone.
class ShopPanel : public PopupView {
 protected:
  // Has to run before a shop places anything, since size is not known until then. It is the space
  // in unscaled units, because the body carries the scale.
  void buildBody(double titleHeight) {
    constexpr int viewType = 8;
    if (!init(true, viewType)) giveUp();
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const double scale = isTablet ? CustomUtility::tabletScale : 1;
    const Size screen = engine().getScreenSize();
    beginPanel(getLang("101221"));
    setContentSize(screen);
    // On a tablet 72 is taken off whatever titleHeight says. A screen of 1536 by 2048 at a scale
    // of 2 gives 768 by 1024 - 72 = 952.
    size = {screen.width / scale, screen.height / scale - (isTablet ? 72 : titleHeight)};
    body->setScale(scale);
    body->setContentSize(size);
  }

  Size size;
  Ref<Node> body = add(make<Node>());
};

class LuaGoldExchangeView_NEW : public ShopPanel {
 public:
  void build() override {
    buildBody(80);
    CustomUtility::DoRes(500, true);
    fillBackground(refTo(*this));
    // The height that the advert leaves over, which becomes the height of the list under it.
    const double below = size.height - LuaGoldExchangeAdView::large.height;
    body->add(make<LuaGoldExchangeAdView>())->setPosition(size.width / 2, below);
    body->add(make<ListView<LuaGoldExchangeItemView_NEW, PackRef>>(Size{size.width, below},
                                                                   LuaGoldExchangeItemView_NEW::size))
        ->show(goldOffers());
  }
};
const RegisterScreen<LuaGoldExchangeView_NEW> goldShop{"game.LiBao.LuaGoldExchangeView_NEW"};

/// A row of a shop that lists everything: gift packs, to be leafed through when there are several, or an offer of gold.
class ShopRow : public TableViewCell {
 public:
  // Decided by the same test as in refresh(), so that the room reserved for a row fits what is
  // built in it.
  static Size sizeOf(const Packs& packs) { return isGift(packs) ? cardSize : LuaGoldExchangeItemView_NEW::size; }

  void refresh(const Packs& packs) {
    // The exchange stores the new packs and hands back the old ones for the comparison. A row that
    // gets the same packs again keeps its nodes, and with them the page that the player has leafed
    // to.
    if (packs == std::exchange(shown, packs)) return;  // what is in it hears for itself
    removeAllChildren();
    if (!isGift(packs)) {
      // The null that goldOffers() may add at its end arrives here too, as isGift() is false for
      // it.
      add(make<LuaGoldExchangeItemView_NEW>())->refresh(packs.front());
    } else if (packs.size() == 1) {
      // No card may come back, and then the row stays empty.
      if (const auto card = makeCard()) add(card)->refresh(packs.front());
    } else {
      add(make<PackPager>(PackPager::Style{
              .page = cardSize, .makePage = makeCard, .dots = {cardSize.width / 2, 440}, .arrowsY = 695}))
          ->show(packs);
    }
  }

 private:
  static constexpr Size cardSize{640, 980};
  // The first pack decides for the whole row, so a row must hold at least one. A null in that
  // place is tested before its type is read.
  static bool isGift(const Packs& packs) { return packs.front() && packs.front()->type == PackType::Gift; }
  static Ref<LibaoCommonView> makeCard() { return LibaoCommonView::create(LibaoCommonView::Waterfall, cardSize); }

  Packs shown;
};

class ListShop : public ShopPanel {
 protected:
  void buildList(std::vector<Packs> rows) {
    buildBody(85);
    addTestLayerColor(body);
    // Added before the list so that it is drawn behind the rows.
    const auto wall = body->add(make<Node>());
    wall->setPosition(size.width / 2, size.height);
    addWrapSprite(wall, "technology_09.png", size.height);
    // Gold comes after the rows that the shop has prepared, one offer to a row.
    for (const auto& offer : goldOffers()) rows.push_back({offer});
    body->add(make<ListView<ShopRow, Packs>>(size))->show(std::move(rows));
  }
};

class LibaoFallsView : public ListShop {
 public:
  void build() override {
    std::vector<Packs> rows;
    // One pack to a row, so a gift here is shown as a single card without a pager.
    for (const auto& pack : LiBaoController::getInstance().offers()) rows.push_back({pack});
    buildList(std::move(rows));
  }
};
const RegisterScreen<LibaoFallsView> falls{"game.LiBao.LibaoFallsView"};
const OpenEvent openFalls{"openFallsLibaoView", falls.path, OpenEvent::Panel};

class LibaoTabGroupView : public ListShop {
 public:
  void build() override {
    std::vector<Packs> rows;
    // All packs of a tab share one row, which becomes a pager when the tab has several gifts.
    for (const auto& [tab, packs] : LiBaoController::getInstance().offersByTab()) rows.push_back(packs);
    buildList(std::move(rows));
    // The shop works without this layout if it can't be loaded. Although it is added last, the
    // order of -1 puts it behind the wall and the list.
    if (const auto frame = CustomUtility::LoadUi("Lua_LibaoTabGroupView.ccbi", nullptr, nullptr)) body->add(frame, -1);
  }
};
const RegisterScreen<LibaoTabGroupView> tabs{"game.LiBao.LibaoTabGroupView"};

}  // namespace

}  // namespace kingdom
