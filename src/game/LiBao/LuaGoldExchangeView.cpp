/*
 * Shows the sale of one gift pack inside a popup container that the game supplies. A host event
 * brings the sale as text; openSale reads it, turns away what has already ended, and builds the
 * view. The view fills its texts and pictures, fits itself to the window, and then checks once a
 * second whether the pack can still be bought. Buying, sending the pack to another player and
 * running out of time all end in leave, which closes the popups at once. The close button takes a
 * slower way with an animation, and a shared flag keeps the two from getting in each other's way.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/commonPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/openPack.h"
#include "game/LiBao/packLines.h"
#include "game/LiBao/packSale.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

// The game's layouts for sales have not all of these nodes, and the others aren't wanted, but for the button and its
// price.

void write(const Outlet<Label>& label, const std::string& text) {
  if (label) label->setString(text);
}

void show(const Outlet<Node>& node, bool isShown) {
  if (node) node->setVisible(isShown);
}

void moveDown(const Outlet<Node>& node, double by) {
  if (node) node->setPositionY(node->getPositionY() - by);
}

void growDown(const Outlet<Node>& node, double by) {
  // Growing and moving by the same amount keeps the upper edge in place for a node that stands on
  // its lower edge. A node 300 high at 200 ends at 500; grown by 100 it is 400 high at 100 and
  // still ends at 500.
  if (node) node->setContentSize({node->getContentSize().width, node->getContentSize().height + by});
  moveDown(node, by);
}

/// A picture in the stead of what a node holds. False when there is none.
bool showOnly(const Outlet<Node>& node, const std::string& picture) {
  // The name "0" counts as no picture, as an empty one does. The game is asked for the picture
  // before anything is removed, so a node keeps its old contents when there is none.
  const bool isThere = !picture.empty() && picture != "0" && host("CCLoadSprite").call("getSF", picture + ".png");
  if (!node || !isThere) return false;
  node->removeAllChildren();
  node->addChild(CCLoadSprite::createSprite(picture + ".png"));
  node->setVisible(true);
  return true;
}

/// A single gift pack, in a container of the game's.
class LuaGoldExchangeView : public Node {
 public:
  // The sheet's path is read from the sale member, which is declared earlier and already filled,
  // and not from the parameter that has been moved from.
  LuaGoldExchangeView(const Ref<Node>& container, const std::string& root, PackSale offered)
      : container(container), sale(std::move(offered)), sheet(root + "/resources/" + sale.pack.picture) {}

  bool isThere() const { return ui.isThere(); }

  // The order of the steps matters. The buttons are measured after the texts are set, the window
  // is fitted after the pictures have settled whether there is a stamp, and the list takes its
  // size from a node that the fitting may have stretched. The payment has to exist before the
  // ticker, which uses it.
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_costBtn.on([this] { buy(); });
    if (ui.m_packageBtn) ui.m_packageBtn.on([this] { send(); });
    if (ui.m_viewMoreBtn) {
      ui.m_viewMoreBtn.on([this] { callItSelfCallFunc(host("LuaController"), "showDetailPopup", sale.pack.id); });
    }
    ui.m_closeBtn.on([this] { close(); });
    showTexts();
    showPictures();
    fitButtons();
    fitToWindow();
    addList();
    payment = ui.m_costBtn->add(make<Payment>());
    payment->offer(sale.pack.id);
    if (ui.m_timeLabel) add(make<Ticker>(1, [this] { showTime(); }));
  }

 protected:
  void onExit() override {
    // The sparks hang on a node outside this view, so they wouldn't go away with it.
    if (sparks) sparks->removeFromParent();
    releaseLuaResource(sheet);
  }

 private:
  void showTexts() {
    const Pack& pack = sale.pack;
    write(ui.m_titleLabel, getLang(pack.name));
    write(ui.m_percentLabel, pack.gold > 0 ? std::to_string(pack.gold) : "");
    write(ui.m_getLabel, getLang("115073", ""));
    write(ui.m_getLabel1, getLang("101237", ""));
    ui.m_newPriceLabel->setString(priceText(pack.dollars, pack.productId));
    write(ui.m_oldPriceLabel, priceText(pack.price));
    write(ui.m_moreLabel, getLang("102162"));
    if (sale.hasDetails) write(ui.m_viewMoreTxt, getLang("115331"));
    show(ui.m_infoNode, sale.hasDetails);
    show(ui.m_moreNode, false);
    show(ui.m_soleOutSpr, false);
    if (sale.isSmall) show(ui.m_closeNode, false);
    showContents();
  }

  /// The pack's own words, or else its gold and what its goods are worth.
  void showContents() {
    const Pack& pack = sale.pack;
    if (!ui.m_upDesLabel) return;
    // The slogan wins over the line about gold and worth. That line needs goods in the pack and a
    // gold amount or a worth above zero; otherwise the label keeps the text of its layout.
    const std::string slogan = pack.slogan.empty() ? "" : getLang(pack.slogan);
    const double worth = LibaoCommonFunc::goodsWorth(pack);
    if (!slogan.empty()) {
      ui.m_upDesLabel->setString(slogan);
    } else if (!pack.item.empty() && (pack.gold > 0 || worth > 0)) {
      ui.m_upDesLabel->setString(getLang("9000032", CC_CMDITOA(pack.gold), CC_CMDITOA(worth)));
    }
    if (pack.picture == "LiBao_FathersDay") ui.m_upDesLabel->setColor({255, 0, 255});
  }

  void showPictures() {
    if (ui.m_titleSpr) {
      const std::string& name = sale.pack.picture;
      const std::string country = playerRecord().getProperty("regCountry").text();
      // The .png is tried only when there is no .jpg. The picture for the player's country comes
      // last, so that it takes the place of the general one.
      if (!changePicture(*ui.m_titleSpr, name + "_view_v4.jpg")) changePicture(*ui.m_titleSpr, name + "_view_v4.png");
      changePicture(*ui.m_titleSpr, name + "_" + country + "_view_v4.jpg");
    }
    // A sale that doesn't say whether it is the best leaves the node as the layout has it. The
    // badge is tried only while the node is hidden, and replaces what it holds.
    if (sale.isBest) show(ui.m_bestSaleNode, *sale.isBest);
    if (ui.m_bestSaleNode && !ui.m_bestSaleNode->isVisible()) showOnly(ui.m_bestSaleNode, sale.badge);
    hasStamp = showOnly(ui.m_nodeStampM, sale.stamp);
  }

  /// The button grows with its prices, and makes room for the one that sends the pack.
  void fitButtons() {
    const Size size = ui.m_costBtn->getContentSize();
    // Each price may take half of the button's width less 100. On a button 300 wide that is 100
    // for each, so a price 130 wide makes the button grow by 30, to 330.
    const double room = (size.width - 100) / 2;
    const auto excess = [&](const Outlet<Label>& price) {
      return price ? std::max(0.0, price->getContentSize().width - room) : 0;
    };
    const double more = excess(ui.m_oldPriceLabel) + excess(ui.m_newPriceLabel);
    // The mark moves to half the price's width left of the label's position, which is the left
    // edge of a centred label.
    if (ui.m_sprCha && excess(ui.m_oldPriceLabel) > 0)
      ui.m_sprCha->setPositionX(ui.m_oldPriceLabel->getPositionX() - ui.m_oldPriceLabel->getContentSize().width / 2);
    ui.m_costBtn->setContentSize({size.width + more, size.height});
    host("LuaController").call("addButtonLight", ui.m_costBtn.get());
    if (ui.m_packageBtn) {
      ui.m_packageBtn->setVisible(sale.isForOthers);
      // Half of the growth is what a button centred on its place gains on one side, so the gap
      // between the two buttons stays the same.
      ui.m_packageBtn->setPositionX(ui.m_packageBtn->getPositionX() + more / 2);
    }
    if (ui.m_buyNode) ui.m_buyNode->setPositionX(sale.isForOthers ? -35 : 0);
  }

  /// The body hangs from the top of the window, and its lower parts reach down to the end. On a tablet it stands in the
  /// middle.
  void fitToWindow() {
    constexpr double smallHeight = 980;
    const Size screen = engine().getScreenSize();
    // A small sale is laid out for a fixed height of 980, whatever the screen.
    const double height = sale.isSmall ? smallHeight : screen.height;
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    if (isTablet && !sale.isSmall) {
      ui.nodeccb->setAnchorPoint({0.5, 0.5});
      ui.nodeccb->setPosition(screen.width / 2, screen.height / 2);
      return;
    }
    // In a window 1136 high, a body 852 high is raised by 284 to meet the top. Its lower parts
    // then move down by the same 284 within the body, and so keep their distance from the window's
    // lower edge. A body higher than the window gives a negative value, which turns each of these
    // steps round.
    const double below = height - ui.nodeccb->getContentSize().height;
    ui.nodeccb->setPositionY(below);
    moveDown(ui.m_downNode, below);
    growDown(ui.m_listNode_bg, below);
    growDown(ui.m_listNode, below);
    if (!isTablet) moveDown(ui.m_downBgNode, below);
    // Without a picture of its own the stamp's node stays where the layout put it.
    if (hasStamp) moveDown(ui.m_nodeStampM, below);
  }

  void addList() {
    if (!ui.m_listNode) return;
    constexpr std::size_t mostInSmall = 3;
    std::vector<PackLine> lines;
    for (auto& item : LibaoCommonFunc::readItemList(sale.pack.item))
      lines.push_back({LuaGoldExchangeCommonCell::Card, std::move(item)});
    // A small sale shows its first three items at most.
    if (sale.isSmall && lines.size() > mostInSmall) lines.resize(mostInSmall);
    const Size size = ui.m_listNode->getContentSize();
    ui.m_listNode->add(make<ListView<PackLineCell, PackLine>>(size))->show(std::move(lines));
    if (!sale.isSmall) return;
    const auto cover = ui.m_listNode->add(make<Control>());  // keeps fingers off the list
    // The anchor at the lower left corner makes the cover lie exactly over the list, whose size it
    // shares.
    cover->setAnchorPoint({});
    cover->setContentSize(size);
  }

  void showTime() {
    const auto now = static_cast<double>(getWorldTime());
    ui.m_timeLabel->setString(LuaController::getSECLang(toInteger(sale.pack.timeLeft(now))));
    const bool isOver = sale.pack.end <= now;
    // A pack for which isAsked answers yes still counts as there when the shop no longer has it on
    // sale, but the end of its time overrules both.
    const bool isThere = !isOver && (isOnSale() || isAsked(sale.pack.id));
    show(ui.m_soleOutSpr, !isThere);
    payment->setOnSale(isThere);
    // Leaving comes last because it closes the popup that this view stands in.
    if (isOver) leave();
  }

  /// The player may have bought the pack elsewhere, as in its details.
  bool isOnSale() const { return LiBaoController::getInstance().isOnSale(sale.pack.id); }

  void buy() {
    // The shop is asked again right before paying. The ticker's answer may be up to a second old,
    // and a layout without a time label has no ticker at all.
    payment->setOnSale(isOnSale());
    payment->start([this] {
      // The call to pay holds its own copy of the id, since leave closes this view right after and
      // the sale goes with it.
      payInShop(
          sale.pack.id, [id = sale.pack.id] { callItSelfCallFunc(host("LuaController"), "callPayment", id); },
          deliveryOf(LiBaoController::getInstance().pack(sale.pack.id)));
      leave();
    });
  }

  void send() {
    if (!sale.isForOthers) return;
    // The id is copied before leaving, because the view and its sale may be gone by the time the
    // game is asked to choose a user.
    const std::string id = sale.pack.id;
    leave();
    callItSelfCallFunc(host("LuaController"), "toSelectUser", id, false, 1);
  }

  /// Closes all popups, the container with this view among them, unless they are about to close anyway.
  void leave() {
    if (!isClosing) host("LuaController").call("removeAllPopup");
  }

  void close() {
    // A second tap ends here. The flag also holds back leave, so a sale that runs out during the
    // animation doesn't cut it short.
    if (std::exchange(isClosing, true)) return;
    constexpr double shrinking = 0.2;
    ui.nodeccb->runAction(scaleTo(shrinking, 0));
    if (const auto around = container.lock()) {
      // The container is hidden once the body has shrunk, at 0.2 seconds. The popups are removed
      // at 0.5, when the sparks have reached their goal.
      around->runAction(sequence({delay(shrinking), hide()}));
      // The sparks go two levels up, out of the container, since they would be hidden together
      // with it.
      if (around->getParent() && around->getParent()->getParent()) flySparks(*around->getParent()->getParent());
    }
    performWithDelay(
        *this,
        [this] {
          if (sale.bindsAccount) host("LuaController").call("showBindGuide");
          host("LuaController").call("removeAllPopup");
        },
        0.5);
  }

  /// To where the pack can be found again.
  void flySparks(Node& stage) {
    const Size screen = engine().getScreenSize();
    sparks = addGoldSparks(stage);
    sparks->setPosition(screen.width / 2, screen.height / 2);
    // The goal lies 40 from the right edge and 35 below the top: on a screen of 640 by 1136 that
    // is the point 600, 1101.
    sparks->runAction(ease(moveTo(0.5, {screen.width - 40, screen.height - 35}), easeOut));
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_LiBaoInnerCommonView.ccbi", {.groups = {513, 102, 8}}) {}
    OUTLET(Sprite, m_titleSpr);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_percentLabel);
    OUTLET(Label, m_upDesLabel);
    OUTLET(Label, m_getLabel);
    OUTLET(Label, m_getLabel1);
    OUTLET(Label, m_newPriceLabel);
    OUTLET(Label, m_oldPriceLabel);
    OUTLET(Node, m_sprCha);
    OUTLET(ControlButton, m_costBtn, "onClickCostBtn");
    OUTLET(Node, m_buyNode);
    OUTLET(ControlButton, m_packageBtn, "onPackageBtnClick");
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_soleOutSpr);
    OUTLET(Node, m_bestSaleNode);
    OUTLET(Node, m_nodeStampM);
    OUTLET(Node, m_moreNode);
    OUTLET(Label, m_moreLabel, m_moreNode);
    OUTLET(Node, m_infoNode);
    OUTLET(Label, m_viewMoreTxt, m_infoNode);
    OUTLET(ControlButton, m_viewMoreBtn, m_infoNode, "onViewMoreBtnClick");
    OUTLET(Node, m_closeNode);
    OUTLET(ControlButton, m_closeBtn, m_closeNode, "onCloseBtnClick");
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_listNode_bg);
    OUTLET(Node, m_downNode);
    OUTLET(Node, m_downBgNode);
  } ui;
  WeakRef<Node> container;
  PackSale sale;
  std::string sheet;  ///< of pictures, which the game has loaded
  bool hasStamp = false;
  bool isClosing = false;
  Ref<Payment> payment;
  Ref<Node> sparks;
};

void openSale(const Value& data) {
  const auto container = host("LuaController").comFunc("getSaleViewContainer", 0).object<Node>();
  auto sale = readPackSale(data["3"].text());
  if (!container || !sale) return;
  // A sale that is over by now closes the popups, the container among them, and no view is built.
  if (sale->pack.end <= static_cast<double>(getWorldTime())) {
    host("LuaController").call("removeAllPopup");
    return;
  }
  const auto view = make<LuaGoldExchangeView>(container, data["2"].text(), std::move(*sale));
  view->build();
  if (view->isThere()) container->addChild(view);
}

const HostEvent event{"open_GoldExchangeView", [](Value& data, const std::string&) { openSale(data); }};

}  // namespace

}  // namespace kingdom
