/*
 * Shows the merchant's offer to swap one item for another and lets the player accept or decline
 * it. The offer lives in the game's MerchantExchangeController: the view reads its properties when
 * it draws and passes the decision on to it. Answers come back as notifications, observed in
 * build(), which redraw the view, begin or end the wait, or close the view. Accepting waits for
 * the game's word, while declining closes the view at once.
 */
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

Value trade() { return host("MerchantExchangeController").call("getInstance"); }

/// What is asked for when the player accepts, the game's word that the offer has been decided on, and that it waits for
/// no answer any longer.
constexpr const char* exchange = "trade.exchange";
constexpr const char* decided = "msg.merchant.exchange.yesno";
constexpr const char* answered = "del.cur.waite";

/// The game's record of an item that is given or received: its property has the id.
Value itemOf(const char* property) { return toolRecord(trade().getProperty(property).integer()); }

/// The merchant offers a number of one item for a number of another. The game keeps the offer until it is decided.
class MerchantExchangeView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      const Size window = engine().getScreenSize();
      ui.nodeccb->setPosition(window.width / 2, window.height / 2);
    }
    // Taken before showOwned() can turn the label red, since this is the colour that it goes back
    // to.
    usualColor = ui.m_lefthaveL->getColor();
    registerTouchFuncs();
    ui.m_btnrightB.on([this] { accept(); });
    ui.m_btnleftB.on([this] { askToDecline(); });
    observe("msg.merchant.exchange.get", [this](const Value&) { draw(); });
    observe(decided, [this](const Value&) { closeSelf(); });
    observe("show.cur.waite", [this](const Value&) { wait.begin(*ui.m_bgN); });
    observe(answered, [this](const Value&) { wait.end(); });
    observe(MSG_TOOL_CHANGE, [this](const Value&) { showOwned(); });
    // The accept button works only once an offer has been fetched and while no acceptance is under
    // way, so a second tap does not send another request.
    refreshOn({askedNews, "msg.merchant.exchange.get"},
              [this] { ui.m_btnrightB->setEnabled(isFetched() && !isAsked(exchange)); });
  }

  // A touch outside the panel is taken so that onTouchEnded() can close the view. Inside, only a
  // touch on one of the two items is taken; any other is refused and brings no end event.
  bool onTouchBegan(Point point) override {
    if (!ui.m_bgN->containsWorldPoint(point)) return true;
    const bool isGiven = ui.m_bg1->containsWorldPoint(point);
    if (!isGiven && !ui.m_bg2->containsWorldPoint(point)) return false;
    describe(itemOf(isGiven ? "m_haveToolId" : "m_exchangeId"));
    return true;
  }
  void onTouchEnded(Point point) override {
    // The description shows only while the finger is down. What closes the view is where the touch
    // ends, so one drawn from an item to outside the panel closes it too.
    ui.m_desNode->setVisible(false);
    if (!ui.m_bgN->containsWorldPoint(point)) closeSelf();
  }
  void onTouchCancelled(Point) override { ui.m_desNode->setVisible(false); }

 protected:
  void onEnter() override {
    // Without a fetched offer, drawing is left to the observer of "msg.merchant.exchange.get"; a
    // fetched one is drawn at once.
    if (!isFetched()) {
      trade().call("startGetExchangeInfo");
    } else {
      trade().call("praseStrInfo");
      draw();
    }
  }
  // Posted whichever way the view goes, also when nothing was decided.
  void onExit() override { CCSafeNotificationCenter::postNotification("trade.ok.resume"); }

 private:
  static bool isFetched() { return !trade().getProperty("m_strInfo").text().empty(); }

  void draw() {
    drawItem(*ui.m_leftN, itemOf("m_haveToolId"));
    drawItem(*ui.m_rightN, itemOf("m_exchangeId"));
    ui.m_leftlabelL->setString(trade().getProperty("m_haveToolNum").text());
    ui.m_rightlabelL->setString(trade().getProperty("m_exchangeNum").text());
    showOwned();
    const bool isSuper = trade().getProperty("m_superValue").integer() == 1;
    ui.m_superValue->setVisible(isSuper);
    // Cleared before the check, so that an ordinary offer does not keep the particles of a super
    // one drawn earlier. The sparks on the right item are gone already, as drawItem() empties its
    // place.
    ui.m_particleNode->removeAllChildren();
    if (!isSuper) return;
    constexpr double large = 1.3;
    addParticles(*ui.m_particleNode, "BusinessIcon_", 0, 2)->setScale(large);
    if (const auto sparks = addParticle(*ui.m_rightN, "BusinessIcon_3")) sparks->setScale(large);
  }

  static void drawItem(Node& place, const Value& item) {
    place.removeAllChildren();
    if (!item) return;
    const std::int64_t quality = item.getProperty("color").integer();
    const Picture picture(item.getProperty("icon").text() + ".png", CCLoadSpriteType_GOODS);
    showIcon(place, {{qualityFrame(quality), 95}, {picture}});
    constexpr std::int64_t givesResources = 3;
    const std::string amount = item.call("getPara").text();
    // The amount is shown only for items of this type, and only if getPara gives one.
    if (item.getProperty("type").integer() == givesResources && !amount.empty())
      addBadge(place, CC_ITOA_K(toNumber(amount)), qualityColor(quality));
  }

  static void addBadge(Node& place, const std::string& amount, Color color) {
    const auto ground = createFrame("BG_quatnity.png");
    // The ground is added before the number so that the number lies on top of it.
    if (ground) {
      ground->setContentSize({95, 28.5});
      ground->setColor(color);
      ground->setOpacity(200);
      place.addChild(ground);
    }
    const auto number = createGoldenText(amount);
    if (number) place.add(number)->setScale(0.35);
  }

  void showOwned() {
    // Until an offer is there the text stays empty. With 3 owned and 5 asked for the count turns
    // red, while 5 of 5 is enough.
    const Value item = isFetched() ? itemOf("m_haveToolId") : Value();
    const std::int64_t owned = item ? item.call("getCNT").integer() : 0;
    const bool isEnough = owned >= trade().getProperty("m_haveToolNum").integer();
    ui.m_lefthaveL->setString(item ? getLang("113207", owned) : "");
    ui.m_lefthaveL->setColor(isEnough ? usualColor : Color{200, 0, 0});
  }

  void describe(const Value& item) {
    // While a description is open, a further touch does not replace it.
    if (!item || ui.m_desNode->isVisible()) return;
    ui.m_desNode->setVisible(true);
    ui.m_desName->setString(item.call("getName").text());
    ui.m_desLabel->setString(getLang(item.getProperty("des")));
    constexpr double usualText = 80;
    // The ground grows with the text: a height of 110 is 30 more than usual and makes it 179 high.
    // A shorter text leaves it at 149.
    const double more = std::max(ui.m_desLabel->getContentSize().height - usualText, 0.0);
    ui.m_desBg->setContentSize({295, 149 + more});
  }

  /// The game answers with a notification, which closes the view.
  void accept() {
    if (trade().call("isToolCanExchange").flag()) {
      wait.begin(*ui.m_bgN);
      CCSafeNotificationCenter::postNotification("trade.no.state");
      // The request is tracked under the same name that the refresh of the accept button asks
      // about, so the two must agree.
      askGame({.thing = exchange, .news = {decided}, .failures = {answered}},
              [] { trade().call("startExchangeOperInfoYES"); });
      return;
    }
    // The dialog gets this both as its answer and as its close callback, so it may be called
    // twice; it acts only while the view is running.
    const auto close = whileAlive([this] {
      if (isRunning()) closeSelf();
    });
    const Value dialog = YesNoDialog::show(getLang("113214"), close);
    if (dialog) dialog.call("setCloseCallback", close);
  }

  void askToDecline() {
    // The first callback declines the offer at the game. The second only closes the view, so the
    // offer stays undecided.
    const Value dialog = YesNoDialog::show(getLang("113210"), whileAlive([this] { decline(); }), 0, true,
                                           whileAlive([this] { closeSelf(); }));
    if (!dialog) return;
    YesNoDialog::showCancelButton(dialog);
    dialog.call("setYesButtonTitle", getLang("113211"));
    dialog.call("setNoButtonTitle", getLang("113212"));
    dialog.call("setCloseOnNoButton", true);
  }

  void decline() {
    CCSafeNotificationCenter::postNotification("trade.no.state");
    // The reply is not waited for: the view closes as soon as the controller has been told.
    trade().call("startExchangeOperInfoNO");
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("MerchantexchangeViewLua.ccbi") {}
    void loaded() override {
      m_nameL->setString(getLang("113213"));
      m_contentL->setString(getLang("113206"));
      CCCommonUtilsForLua::setButtonTitle(m_btnleftB, getLang("113209"));
      CCCommonUtilsForLua::setButtonTitle(m_btnrightB, getLang("113208"));
      m_superValue->setString(getLang("2000756"));
      m_superValue->setVisible(false);
      m_desNode->setVisible(false);
    }
    OUTLET(Node, m_bgN);
    OUTLET(Label, m_nameL);
    OUTLET(Label, m_contentL);
    OUTLET(ControlButton, m_btnleftB, "onClickButtonNo");
    OUTLET(ControlButton, m_btnrightB, "onClickButtonYes");
    OUTLET(Node, m_bg1);
    OUTLET(Node, m_leftN);
    OUTLET(Label, m_leftlabelL);
    OUTLET(Label, m_lefthaveL);
    OUTLET(Node, m_bg2);
    OUTLET(Node, m_rightN);
    OUTLET(Label, m_rightlabelL);
    OUTLET(Label, m_superValue);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desName, m_desNode);
    OUTLET(Label, m_desLabel, m_desNode);
    OUTLET(Scale9Sprite, m_desBg, m_desNode);
  } ui;
  Color usualColor;
  WaitGuard wait;
};

const RegisterScreen<MerchantExchangeView> screen{"game.merchantExchange.MerchantExchangeView"};
const OpenEvent opener{"onOpen_MerchantExchangeView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
