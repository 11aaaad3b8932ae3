/*
 * A popup that unlocks either a building's next star or its use, by meeting conditions or by
 * paying to skip them. For a star, the progress of an achievement has to come from the server
 * first; for a building, the conditions are worked out from the building itself. show() redraws
 * buttons, price and conditions whenever progress arrives or a queue ends. Both buttons end in
 * unlock(), and the news that the unlock succeeded closes the popup through leave(). Requests are
 * tracked by the building's uuid, which blocks the buttons while one is under way.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/Vazad6/UnlockCell.h"
#include "game/city/buildQueues.h"
#include "game/command/NewArmyCmd.h"
#include "screen/ArcPopupView.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Spinner.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What an unlock is for.
enum GloryUnlock {
  GLORY_UNLOCK_UPGRADE = 1,   ///< the next star, for an achievement
  GLORY_UNLOCK_BUILDING = 2,  ///< the use of a building, for the levels of others
};

/// The question before the player pays.
std::string payQuestion(const UnlockPrice& price) {
  const std::string times = std::to_string(price.times);
  std::string question = getLang("5000169", price.total());
  // Each later case replaces the text of the one before, so a price in items wins over a growing
  // one. With a unit of 50 and 3 times, the growing text gets "3" and "50*3".
  if (price.grows) question = getLang("5000165", times, std::to_string(price.unit) + "*" + times);
  if (!price.itemId.empty()) question = getLang("5000166", itemName(price.itemId), price.total());
  return question + "\n" + getLang("5000167");
}

void askInDialog(const UnlockPrice& price, const std::string& question, std::function<void()> agreed) {
  const std::string button = getLang("5000168");
  const Value dialog = YesNoDialog::show(question, std::move(agreed), price.total(), {}, {}, {}, button,
                                         price.itemId.empty() ? "ui_gold.png" : iconById(price.itemId));
  // The title is set only if show() gave back a dialog.
  if (dialog) dialog.call("setYesButtonTitle", button);
}

/// Who lacks gold is shown where to get it.
bool canAfford(const UnlockPrice& price) {
  if (price.itemId.empty()) return canPay(price.total());
  const bool hasItems = price.total() <= itemCount(price.itemId);
  if (!hasItems) hint(getLang("5000171"));
  return hasItems;
}

class Vazad6UnlockView : public ArcPopupView {
 public:
  explicit Vazad6UnlockView(const Value& arguments)
      : building(findBuildingByUuid(arguments["uuid"].text())), unlocked(arguments["unlockType"].integer()) {}

  void build() override {
    // Stops before the handlers below are registered, as they use the building without checking
    // it.
    if (!building) return giveUp();
    load(ui);
    setContentSize(engine().getScreenSize());
    centrePhoneLayout(*ui.nodeccb);
    // Read after the layout is loaded and before showButtons() can move the node, so it stays the
    // unshifted place.
    unlockPlace = ui.m_unlockNode->getPositionX();
    ui.m_instantNode->setVisible(false);
    ui.m_demandLabel->setString(getLang("102130"));
    ui.m_instantBtnText->setString(getLang("5000170"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_unlockBtn, getLang("102113"));
    ui.m_unlockBtn.on([this] { unlock(Vazad6UnlockUpgradeCmd::ByConditions, *ui.m_unlockBtn); });
    ui.m_instantBtn.on([this] { payToUnlock(); });
    observe("glory.show.unlock.info", [this](const Value& info) {
      // The news carries a uuid because it can concern another building, whose count must not be
      // shown here.
      if (info["uuid"].text() == building->uuid) showProgress(info["count"].integer());
    });
    observe("glory.unlock.upgrade", [this](const Value& uuid) {
      if (uuid.text() == building->uuid) leave();
    });
    refreshOn({MSG_QUEUE_REMOVE}, [this] { show(); });
  }

 protected:
  void onEnter() override {
    host("UIComponent").call("showResourceBar", true);
    // Answers that came while another screen covered this one were missed.
    if (building->record.getProperty("gloryUnlock").flag()) return leave();
    // Asks only while the count is unknown, so coming back to this screen with a known count sends
    // nothing.
    if (unlocked == GLORY_UNLOCK_UPGRADE && !progress) askForProgress();
  }

 private:
  std::int64_t achievement() const { return wholeNumber(building->field("gloryUnlockType")); }

  /// None until the server has told how far an achievement is.
  std::vector<UnlockCondition> conditions() const {
    // Only the star depends on the server's count. An empty result passes every all_of test, so
    // callers must not take it for conditions that are met; showButtons() checks for a known count
    // separately.
    if (unlocked != GLORY_UNLOCK_UPGRADE) return buildingConditions(*building);
    if (!progress) return {};
    return {{achievement(), *progress, wholeNumber(building->field("gloryUnlockValue"))}};
  }

  /// What the player can skip the conditions for.
  std::optional<Deal> skipping() const {
    const UnlockPrice price = unlockPrice(*building);
    // Nothing is offered for a unit price of 0, with the feature closed or during a request.
    if (price.unit == 0 || !isFunOpenByKey("p6_unlock_cost") || isAsked(building->uuid)) return std::nullopt;
    // Nothing to skip once all conditions are met. This also holds while the count is unknown,
    // since the list is then empty, so paying is not offered before the conditions can be seen.
    if (std::ranges::all_of(conditions(), &UnlockCondition::isMet)) return std::nullopt;
    return Deal{.question = payQuestion(price),
                .gold = price.itemId.empty() ? price.total() : 0,
                .ask = [price](const Deal& deal, std::function<void()> agreed) {
                  askInDialog(price, deal.question, std::move(agreed));
                }};
  }

  void askForProgress() {
    const auto spinner = ui.m_infoList->add(make<Spinner>());
    spinner->start();
    const auto command = make<Vazad6UnlockInfoCmd>(building->uuid, achievement());
    // The spinner is taken away when the command ends, whether or not a count has come with it.
    command->ended = [spinner] { spinner->removeFromParent(); };
    command->send();
  }

  void showProgress(std::int64_t count) {
    progress = count;
    show();
  }

  void show() {
    showButtons();
    showPrice();
    const auto all = conditions();
    // Compares with what was shown before and stores the new conditions in one step, so an
    // unchanged list is not rebuilt. Before the count is known both are empty, which also keeps
    // the spinner from being removed with the children below.
    if (all == std::exchange(shown, all)) return;
    ui.m_infoList->removeAllChildren();
    if (all.size() == 1) return showAlone(all[0]);
    const auto list =
        ui.m_infoList->add(make<ListView<UnlockCell, UnlockCondition>>(ui.m_infoList->getContentSize(), Size{500, 50}));
    list->show(all);
  }

  void showAlone(const UnlockCondition& condition) {
    const auto cell = ui.m_infoList->add(make<UnlockCell>());
    cell->refresh(condition);
    cell->getPicNode()->setScale(1.25);
    ui.m_introductionLabel->setString(getLang("5000104"));
  }

  void showButtons() {
    const bool isWaiting = isAsked(building->uuid);
    const bool isKnown = unlocked != GLORY_UNLOCK_UPGRADE || progress;
    // isKnown is needed because the empty conditions of an unknown count would pass as met.
    ui.m_unlockBtn->setEnabled(isKnown && !isWaiting && std::ranges::all_of(conditions(), &UnlockCondition::isMet));
    ui.m_instantBtn->setEnabled(!isWaiting);
    // skipping() offers nothing during a request. Without this return the pay button would vanish
    // and the other one would jump while the player waits.
    if (isWaiting) return;
    constexpr double room = 130;
    const bool canSkip = skipping().has_value();
    ui.m_instantNode->setVisible(canSkip);
    // Always counted from the layout's place and not from the present one, so repeated calls don't
    // add up. From 300 the button goes to 430 beside the pay button and back to 300 without it.
    ui.m_unlockNode->setPositionX(unlockPlace + (canSkip ? room : 0));
  }

  void showPrice() {
    const UnlockPrice price = unlockPrice(*building);
    ui.m_goldText->setString(std::to_string(price.total()));
    if (price.itemId.empty() || !changePicture(*ui.m_goldSpr, iconById(price.itemId))) return;
    constexpr double side = 50;
    // Limits the size again after the picture has changed, since an item's icon need not be as
    // large as the picture before it.
    CCCommonUtilsForLua::setSpriteMaxSize(ui.m_goldSpr, side);
  }

  void payToUnlock() {
    // Works out the price at each call, because the price and what the player holds can change
    // while the question is open.
    const auto isAffordable = [this] { return canAfford(unlockPrice(*building)); };
    if (!isAffordable()) return;
    askToPay(
        *this, [this] { return skipping(); },
        [this, isAffordable](const Deal&) {
          // Checked a second time after the player has agreed, for the same reason.
          if (isAffordable()) unlock(Vazad6UnlockUpgradeCmd::ByPaying, *ui.m_instantBtn);
        });
  }

  void unlock(Vazad6UnlockUpgradeCmd::Means means, Node& pressed) {
    wait.begin(pressed);
    const auto command = make<Vazad6UnlockUpgradeCmd>(building->uuid, means);
    // The answer can come after the popup has closed, so the callback touches the wait only while
    // the view is alive.
    command->ended = whileAlive([this] { wait.end(); });
    command->send();
  }

  /// A building that may grow on is led to its next star.
  void leave() {
    wait.end();
    // Takes copies of what it needs instead of the view, which is being closed when this runs.
    closeThen([growsOn = unlocked == GLORY_UNLOCK_UPGRADE, record = building->record] {
      // An unlocked building needs no further screen; only a star leads on to UpstarView.
      if (!growsOn) return;
      const Value position = record.getProperty("pos");
      const Value key = host("FunBuildController").call("getBuildKey", record.getProperty("type"), position);
      openHostScreen("UpstarView", {{"buildKey", key.text()}, {"pos", position.text()}});
    });
  }

  struct Ui : Layout {
    Ui() : Layout("Vazad6UnlockView.ccbi", {.viewType = 3}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_demandLabel);
    OUTLET(Label, m_introductionLabel);
    OUTLET(Node, m_unlockNode);
    OUTLET(ControlButton, m_unlockBtn, "onUnlockClick");
    OUTLET(Node, m_instantNode);
    OUTLET(ControlButton, m_instantBtn, m_instantNode, "onInstantClick");
    OUTLET(Label, m_instantBtnText, m_instantNode);
    OUTLET(Sprite, m_goldSpr, m_instantNode);
    OUTLET(Label, m_goldText, m_instantNode);
  } ui;
  const std::optional<Building> building;
  const std::int64_t unlocked;
  std::optional<std::int64_t> progress;  ///< with an achievement
  std::vector<UnlockCondition> shown;    ///< in the list
  double unlockPlace = 0;                ///< where the layout has the button
  WaitGuard wait{64, 0};
};

const RegisterScreen<Vazad6UnlockView> screen{"game.Vazad6.Vazad6UnlockView"};
const OpenEvent opener{"openVazad6UnlockView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
