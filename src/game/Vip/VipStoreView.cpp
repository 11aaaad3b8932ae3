/*
 * Runs the SVIP store screen, with one list for privileges and one for goods. Both are filled by
 * show from the sell items ToolController holds and the level and experience VipStoreController
 * keeps. Messages about goods, purchases and tools lead back to show, or to regroup when entries
 * may have moved to other groups. A tick each second watches for the change of day. Buying goes
 * from a line's button through ask to ShopPurchase, which looks the offer up by id and books the
 * purchase through VipStoreController.
 */
#include <array>

#include "CommonLib/externPlus.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/Vip/VipStoreController.h"
#include "game/Vip/VipStoreList.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/ShopPurchase.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The store is chosen by its StoreType number written as text, the same key VipStoreBuffView uses.
std::vector<Ref<SellItemInfo>> storeEntries() {
  return ToolController::getInstance().getSellItemsByScaleType(std::to_string(static_cast<int>(StoreType::Svip)));
}

/// Sells privileges and goods for SVIP points.
class VipStoreView : public PopupView {
 public:
  void build() override {
    loadPack("science");
    load(ui);
    beginPanel(MainBar::Plain);
    setContentSize(engine().getScreenSize());
    arrange();
    for (auto& list : lists) {
      list = ui.m_listNode->add(make<VipStoreList>(ui.m_listNode->getContentSize()));
      // Set before the first show, because showGroups copies this function into each row.
      list->bought = [this](const Ref<SellItemInfo>& entry, std::int64_t level, Point from) {
        ask(entry, level, from);
      };
    }
    purchase = add(make<ShopPurchase>(ui.m_listNode));
    purchase->ended = [this](bool) { show(); };
    tabs.add(ui.m_leftBtn);
    tabs.add(ui.m_rightBtn);
    tabs.changed = [this](int) { showTab(); };
    add(make<TapTracker>(liftInside()))->addArea(ui.m_baseTequanNode, [] { openPanel("game.Vip.VipStoreBuffView"); });
    ui.m_getPointBtn.on([] {
      openPanel("game.CommonPopup.UseToolView", {{"type", USE_TOOL_VIP_PIC}, {"title", "103002"}});
    });

    refreshOn({RetGetSellItemMsg}, [this] { show(); });
    // The message carries whether the store's level rose. Only then are the groups opened again;
    // otherwise what the player closed stays closed.
    observe(MSG_VIP_STORE_CHANGE, [this](const Value& hasRisen) { hasRisen.flag() ? regroup() : show(); });
    observe(MSG_TOOL_HOT_GET_RETURN, [this](const Value&) { regroup(); });
    every(1, [this] { tick(); });
    // Shows what is already held, then requests fresh goods. The observers are registered above,
    // so the answer finds them and runs show again.
    show();
    tabs.choose(Privileges);
    ToolController::startGetSellItems();
  }

 private:
  enum Tab { Privileges = 0, Goods = 1 };

  /// A tablet shows the layout enlarged, a phone stretches it to its height.
  void arrange() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    // The height by which the lists grow. A tablet starts from 0, as the whole layout is enlarged
    // there instead.
    double extra = isTablet ? 0 : getExtendHeight();
    if (isTablet) centrePhoneLayout(*ui.nodeccb);
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    addWrapSprite(ui.m_wall_bgNode, isTablet ? "NEW_dikuang.png" : "svip_beijingzhong.png",
                  isTablet ? 852 : engine().getScreenSize().height);
    const bool hasPacks = !LiBaoController::getInstance().offers(PackShowType::SvipStore).empty();
    ui.m_adBaseNode->setVisible(hasPacks);
    if (hasPacks) {
      const auto packs = make<LuaGoldExchangeAdView>(std::to_string(PackShowType::SvipStore), true);
      ui.m_adBaseNode->add(packs)->setPositionX(320);
    } else {
      // Without packs the content moves up into their place, and the same height is added to extra
      // so that the list still reaches its lower end.
      constexpr double packsHeight = LuaGoldExchangeAdView::small.height;
      ui.m_contentNode->setPositionY(ui.m_contentNode->getPositionY() + packsHeight);
      extra += packsHeight;
    }
    growDown(*ui.m_listNode, extra);
    growDown(*ui.m_downBgSpr, extra);
    // The description moves down by as much as the list above it has grown.
    ui.m_descBaseNode->setPositionY(ui.m_descBaseNode->getPositionY() - extra);
  }

  // What is sold

  void show() {
    // Must come before storeLevel is read, since it writes back a level that lies beyond the last
    // one.
    const auto progress = VipStoreController::getSvipStoreExp();
    const std::int64_t level = VipStoreController::storeLevel();
    const auto entries = storeEntries();
    // Read before showGroups fills the list. Only the first filling scrolls to the player's level;
    // later ones keep the place the player has scrolled to.
    const bool isFirst = lists[Privileges]->getRows().empty();
    lists[Privileges]->showGroups(vipPrivileges(entries));
    if (isFirst) lists[Privileges]->scrollTo(level);
    lists[Goods]->showGroups(vipGoods(entries, level));
    ui.m_svipPointTxt->setString(CC_CMDITOA(readBy({MSG_TOOL_CHANGE}, VipStoreController::sparePoints)));
    showHeader("LV." + std::to_string(level));
    ui.m_upDesTxt->setString(getLang("9400874") + std::to_string(progress.gained) + "/" +
                             std::to_string(progress.needed));
    ui.m_barSpr->setScaleX(ratio(static_cast<double>(progress.gained), static_cast<double>(progress.needed)));
    tick();
  }

  /// Another level or another day puts the goods into other groups, which are all open.
  void regroup() {
    for (const auto& list : lists) list->openAll();
    show();
  }

  /// Name, level and the badge of the privileges follow each other on one line.
  void showHeader(const std::string& level) {
    constexpr double gap = 10;
    ui.m_nameTxt->setString(getLang("9400873"));
    ui.m_levelTxt->setString(level);
    ui.m_tequanTxt->setString(getLang("9400875"));
    // The texts are set first, because each part is placed by the width of the one before it.
    putBehind(*ui.m_levelTxt, *ui.m_nameTxt, gap);
    ui.m_baseTequanNode->setPositionX(ui.m_levelTxt->getBoundingBox().right() + gap);
    constexpr double narrowest = 50;
    // The parts of the badge follow the text but never get narrower than 50: a text of 34 gives
    // 50, one of 80 gives 80.
    const double width = std::max(ui.m_tequanTxt->getContentSize().width, narrowest);
    for (Node* part : {&*ui.m_tequanSign2, &*ui.m_tequanSign3, &*ui.m_tequanSign4, &*ui.m_tequanSign5})
      part->setContentSize({width, part->getContentSize().height});
  }

  void showTab() {
    lists[Privileges]->setVisible(tabs.getChosen() == Privileges);
    lists[Goods]->setVisible(tabs.getChosen() == Goods);
    tick();
  }

  // The day

  void tick() {
    // On a new day the sell counts have been reset, so the lists are stale and are rebuilt. That
    // leads back here through show, so resetSellTimesByDayChange must report the same change only
    // once.
    if (ToolController::getInstance().resetSellTimesByDayChange()) return regroup();
    const std::int64_t next = GlobalDataCtr::getNextReset();
    const bool showsGoods = tabs.getChosen() == Goods;
    ui.m_timeSign->setVisible(showsGoods);
    // Goods show the time left until the next reset, privileges a fixed text. The clock sign
    // belongs to the countdown and is hidden with it.
    ui.m_timeTxt->setString(showsGoods
                                ? getLang("102164") + ":" + format_time(static_cast<double>(next - getTimeStamp()))
                                : getLang("9400927"));
    // The sign follows the text's left side as its width changes: a text 120 wide puts it at 300 -
    // 60 = 240.
    ui.m_timeSign->setPositionX(300 - ui.m_timeTxt->getContentSize().width / 2);
  }

  // Buying

  static std::optional<Offer> offerOf(const std::string& id, std::int64_t groupLevel, Point from) {
    // Looked up by id each time, so that the offer reflects the counts, price and points of that
    // moment. No offer comes back when the entry is gone, the store's level is below the group's,
    // or not even one can be bought.
    const auto entry = ToolController::getInstance().getShopItemData(id);
    if (!entry || VipStoreController::storeLevel() < groupLevel) return std::nullopt;
    const std::int64_t most = entry->getBuyCount(VipStoreController::sparePoints(), entry->m_value1);
    if (most < 1) return std::nullopt;
    const bool isPrivilege = entry->m_type2 != 0;
    // A lifetime is added to the name of goods only; privileges have an m_type2 other than 0.
    return Offer{.icon = iconById(entry->m_item_id),
                 .name = vipEntryName(*entry) + (isPrivilege ? "" : LibaoCommonFunc::lifetimeText(entry->m_item_id)),
                 .description = vipEntryDescription(*entry),
                 .price = entry->m_value1,
                 .from = from,
                 .most = most,
                 .currency = WorldResourceType::svipPoint};
  }

  void ask(const Ref<SellItemInfo>& entry, std::int64_t groupLevel, Point from) {
    // Too few points for a single piece end here with a hint, before a purchase is started.
    if (VipStoreController::sparePoints() < entry->m_value1) return hint(getLang("9400885"));
    const std::string id = entry->m_id;
    purchase->ask({.id = id,
                   .look = [id, groupLevel, from] { return offerOf(id, groupLevel, from); },
                   .isDelivered =
                       [id, total = entry->m_totalBuy, today = entry->m_todayBuy, held = itemCount(entry->m_item_id)] {
                         const auto now = ToolController::getInstance().getShopItemData(id);
                         if (!now) return false;
                         // The game may not count what has no limit.
                         return now->m_totalBuy > total || now->m_todayBuy > today ||
                                (!now->limit() && itemCount(now->m_item_id) > held);
                       },
                   .bought =
                       [exp = entry->m_exp](std::int64_t count, std::int64_t price) {
                         // Price and experience are per piece: 3 pieces at 200 points with 5
                         // experience each book 600 points and 15 experience.
                         VipStoreController::bookPurchase(price * count, exp * count);
                       }});
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_VipStoreView.ccbi", {.viewType = 1, .groups = {6, 7, 514}}) {}
    void loaded() override {
      m_titleTxt->setString(getLang("9400865"));
      CCCommonUtilsForLua::setButtonTitle(m_leftBtn, getLang("9400875"));
      CCCommonUtilsForLua::setButtonTitle(m_rightBtn, getLang("9400877"));
    }
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_wall_bgNode);
    OUTLET(Node, m_adBaseNode);
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_downBgSpr);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_descBaseNode);
    OUTLET(ControlButton, m_leftBtn, "onClickLeftBtn");
    OUTLET(ControlButton, m_rightBtn, "onClickRightBtn");
    OUTLET(Label, m_svipPointTxt);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_levelTxt);
    OUTLET(Node, m_baseTequanNode);
    OUTLET(Label, m_tequanTxt);
    OUTLET(Node, m_tequanSign2);
    OUTLET(Node, m_tequanSign3);
    OUTLET(Node, m_tequanSign4);
    OUTLET(Node, m_tequanSign5);
    OUTLET(Label, m_upDesTxt);
    OUTLET(Node, m_barSpr);
    OUTLET(Label, m_timeTxt);
    OUTLET(Node, m_timeSign);
    OUTLET(ControlButton, m_getPointBtn, "onGetPointBtnClick");
  } ui;
  // Indexed by Tab, so the order of the enum must match the order in which the buttons are added
  // to tabs.
  std::array<Ref<VipStoreList>, 2> lists;
  TabBar tabs;
  Ref<ShopPurchase> purchase;
};

const RegisterScreen<VipStoreView> screen{"game.Vip.VipStoreView"};

}  // namespace

}  // namespace kingdom
