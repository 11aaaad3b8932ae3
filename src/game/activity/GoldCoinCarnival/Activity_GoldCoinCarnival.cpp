/*
 * Shows how a shared pool of gold stands and keeps asking the server while the popup lives.
 * Entering sends a request, the reply travels as a notification to show(), and show() fills the
 * labels and sets the timer for the next request. The arguments decide once, at construction,
 * which of two sets of lines the same labels carry: the state of the pool, or what the last
 * purchase won.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/numberTexts.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* infoArrived = "msg_get_coin_info";

class GoldCoinCmdGetInfo : public LuaCommandBase {
 public:
  GoldCoinCmdGetInfo() : LuaCommandBase("paylottery.info") {}

 private:
  // The command holds no pointer to the popup. Its reply gets there only because build() observes
  // the same name.
  void succeeded(const Value& params) override { CCSafeNotificationCenter::postNotification(infoArrived, params); }
};

/// Whoever buys a gift pack also wins some gold, as long as the pool lasts. Opened after a purchase ("origin"), it
/// tells what that one has won.
class Activity_GoldCoinCarnival : public PopupView {
 public:
  explicit Activity_GoldCoinCarnival(const Value& arguments)
      : isAfterPurchase(math::tonumber(arguments["origin"]) != 0) {}

  void build() override {
    load(ui);
    closeOnTouchOutside(ui.m_bgNode, {OutsideTouch::When::Both});
    ui.m_titleLabel->setString(getLang("9401143"));
    ui.m_progress->setVisible(false);
    ui.m_shareBaseNode->setVisible(false);
    for (const auto& label : {ui.m_barNumTxt.get(), ui.m_everydayLabel.get()}) label->setString("");
    CCCommonUtilsForLua::setButtonTitle(ui.m_participateButton, getLang("165141"));
    ui.m_participateButton.on([this] {
      // The button can be pressed before the first reply, when nobody knows yet whether gold is
      // left, so such a tap is ignored. Later show() disables it when the pool is empty.
      if (!isKnown) return;
      closeAllPopups();
      LiBaoController::openShop();
    });
    ui.m_tipBtn.on([] { YesNoDialog::show(getLang("9401150")); });
    addPicture();
    observe(infoArrived, [this](const Value& info) { show(info); });
  }

 protected:
  void onEnter() override { ask(); }

 private:
  // Runs on entering and from the timer. The exchange empties the field along with stopping the
  // action, so a timer that has done its work isn't stopped again by show().
  void ask() {
    if (const auto next = std::exchange(nextQuestion, nullptr)) stopAction(next);
    make<GoldCoinCmdGetInfo>()->send();
  }

  void addPicture() {
    CCLoadSprite::doResourceByCommonIndex(6, true);
    const auto picture = CCLoadSprite::createSprite("yue_ka.png");
    if (!picture) return;
    picture->setAnchorPoint({0, 0});
    picture->setScale(1.3);
    // The picture is enlarged by 1.3 and may outgrow its node, so it goes under a clipping node of
    // that node's size.
    ui.m_bgPicNode->add(make<ClippingNode>(ui.m_bgPicNode->getContentSize()))->addChild(picture);
  }

  void show(const Value& info) {
    constexpr double pause = 61;
    isKnown = true;
    if (nextQuestion) stopAction(nextQuestion);
    // Set by the reply and not by the request, so the timer waits for a slow server instead of
    // piling up requests.
    nextQuestion = after(pause, [this] { ask(); });
    isAfterPurchase ? showWin(info) : showPool(info);
    const std::int64_t luck = info["luckyNum"].integer(), most = info["maxLucky"].integer();
    ui.m_barNumTxt->setString(getLang("9401147") + " " + std::to_string(luck) + "/" + std::to_string(most));
    ui.m_progress->setVisible(luck != 0);
    ui.m_progress->setScaleX(ratio(static_cast<double>(luck), static_cast<double>(most)));
    const bool isEmpty = info["remainGold"].integer() <= 0;
    ui.m_everydayLabel->setString(getLang(isEmpty ? "105801" : "9401153"));
    ui.m_participateButton->setEnabled(!isEmpty);
  }

  // The middle number is derived, not sent: with a total of 1000 and 400 left it shows 600.
  void showPool(const Value& info) {
    const std::int64_t left = info["remainGold"].integer();
    write(ui.m_congratulationLabel, "9401144", ui.m_goldCionLabel, left);
    write(ui.m_goldCionLeftLabel, "9401145", ui.m_goldCionLeftNumLabel, info["totalGold"].integer() - left);
    write(ui.m_acquireLabel, "9401146", ui.m_goldCion2Label, info["getGold"].integer());
  }

  // Fills the same three pairs of labels as showPool() from the fields about the last win. What is
  // left of the pool moves from the first pair to the third.
  void showWin(const Value& info) {
    const bool isBurst = math::tonumber(info["lastBonus"]) == 1;
    write(ui.m_congratulationLabel, isBurst ? "9401155" : "9401151", ui.m_goldCionLabel, info["lastGold"].integer());
    write(ui.m_goldCionLeftLabel, "9401152", ui.m_goldCionLeftNumLabel, info["lastLuckyNum"].integer());
    write(ui.m_acquireLabel, "9401144", ui.m_goldCion2Label, info["remainGold"].integer());
    // An absolute position, so repeating it at each reply shifts nothing further.
    ui.m_goldCionLeftNumLabel->setPositionX(16);
    ui.m_goldSign->setVisible(false);
  }

  static void write(const Outlet<Label>& line, const char* text, const Outlet<Label>& number, std::int64_t value) {
    line->setString(getLang(text));
    number->setString(std::to_string(value));
  }

  struct Ui : Layout {
    Ui() : Layout("Activity_GoldCoinCarnival.ccbi", {.viewType = 1, .groups = {513}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_bgPicNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_congratulationLabel);
    OUTLET(Label, m_goldCionLabel);
    OUTLET(Label, m_goldCionLeftLabel);
    OUTLET(Label, m_goldCionLeftNumLabel);
    OUTLET(Node, m_goldSign);
    OUTLET(Label, m_acquireLabel);
    OUTLET(Label, m_goldCion2Label);
    OUTLET(Label, m_everydayLabel);
    OUTLET(Node, m_progress);
    OUTLET(Label, m_barNumTxt);
    OUTLET(Node, m_shareBaseNode);
    OUTLET(ControlButton, m_participateButton, "onGoTowardBtn");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const bool isAfterPurchase;
  bool isKnown = false;  ///< how the pool stands
  // Null from the moment a request is sent until a reply sets the next timer.
  Ref<Action> nextQuestion;
};

const RegisterScreen<Activity_GoldCoinCarnival> screen{"game.activity.GoldCoinCarnival.Activity_GoldCoinCarnival"};

}  // namespace

}  // namespace kingdom
