#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/Vazad6/UnlockCell.h"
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
  if (price.grows) question = getLang("5000165", times, std::to_string(price.unit) + "*" + times);
  if (!price.itemId.empty()) question = getLang("5000166", itemName(price.itemId), price.total());
  return question + "\n" + getLang("5000167");
}

class Vazad6UnlockView : public ArcPopupView {
 public:
  explicit Vazad6UnlockView(const Value& arguments)
      : building(findBuildingByUuid(arguments["uuid"].text())), unlocked(arguments["unlockType"].integer()) {}

  void build() override {
    if (!building) return giveUp();
    load(ui);
    centrePhoneLayout(*ui.nodeccb);
    price = unlockPrice(*building);
    ui.m_instantNode->setVisible(false);
    ui.m_demandLabel->setString(getLang("102130"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_unlockBtn.get(), getLang("102113"));
    ui.on("onUnlockClick", [this] { unlock(Vazad6UnlockUpgradeCmd::ByConditions, *ui.m_unlockBtn); });
    ui.on("onInstantClick", [this] { askToPay(); });
    observe("glory.show.unlock.info", [this](const Value& info) {
      if (info["uuid"].text() == building->uuid) showProgress(info["count"]);
    });
    observe("glory.unlock.upgrade", [this](const Value& uuid) {
      if (uuid.text() == building->uuid) leave();
    });
    if (unlocked != GLORY_UNLOCK_UPGRADE) show(buildingConditions(*building));
  }

 protected:
  void onEnter() override {
    host("UIComponent").call("showResourceBar", true);
    // An answer that came while another screen covered this one was missed.
    if (unlocked == GLORY_UNLOCK_UPGRADE && ui.m_infoList->getChildren().empty()) askForProgress();
  }

 private:
  std::int64_t achievement() const { return wholeNumber(building->field("gloryUnlockType")); }

  void askForProgress() {
    ui.m_unlockBtn->setEnabled(false);
    const auto spinner = ui.m_infoList->add(make<Spinner>());
    spinner->start();
    const auto command = make<Vazad6UnlockInfoCmd>(building->uuid, achievement());
    command->ended = [spinner] { spinner->removeFromParent(); };
    command->send();
  }

  void showProgress(const Value& count) {
    show({{achievement(), count.integer(), wholeNumber(building->field("gloryUnlockValue"))}});
  }

  void show(std::vector<UnlockCondition> conditions) {
    const bool isMet = std::ranges::all_of(conditions, &UnlockCondition::isMet);
    ui.m_unlockBtn->setEnabled(isMet);
    if (!isMet) offerToPay();
    ui.m_infoList->removeAllChildren();
    if (conditions.size() == 1) return showAlone(conditions[0]);
    const auto list =
        ui.m_infoList->add(make<ListView<UnlockCell, UnlockCondition>>(ui.m_infoList->getContentSize(), Size{500, 50}));
    list->show(std::move(conditions));
  }

  void showAlone(const UnlockCondition& condition) {
    const auto cell = ui.m_infoList->add(make<UnlockCell>());
    cell->refresh(condition);
    cell->getPicNode()->setScale(1.25);
    ui.m_introductionLabel->setString(getLang("5000104"));
  }

  void offerToPay() {
    if (price.unit == 0 || !isFunOpenByKey("p6_unlock_cost") || ui.m_instantNode->isVisible()) return;
    constexpr double room = 130;
    ui.m_instantNode->setVisible(true);
    ui.m_unlockNode->setPositionX(ui.m_unlockNode->getPositionX() + room);
    ui.m_instantBtnText->setString(getLang("5000170"));
    ui.m_goldText->setString(std::to_string(price.total()));
    if (price.itemId.empty() || !changePicture(*ui.m_goldSpr, iconById(price.itemId))) return;
    constexpr double side = 50;
    CCCommonUtilsForLua::setSpriteMaxSize(ui.m_goldSpr.get(), side);
  }

  void askToPay() {
    if (wait.isWaiting()) return;
    const bool isGold = price.itemId.empty();
    if (isGold && !canPay(price.total())) return;
    if (!isGold && price.total() > itemCount(price.itemId)) return hint(getLang("5000171"));
    const auto agreed = whileAlive([this] { unlock(Vazad6UnlockUpgradeCmd::ByPaying, *ui.m_instantBtn); });
    const std::string button = getLang("5000168");
    const Value dialog = YesNoDialog::show(payQuestion(price), agreed, price.total(), {}, {}, {}, button,
                                           isGold ? "ui_gold.png" : iconById(price.itemId));
    if (dialog) dialog.call("setYesButtonTitle", button);
  }

  void unlock(Vazad6UnlockUpgradeCmd::Means means, Node& pressed) {
    if (wait.isWaiting()) return;
    wait.begin(pressed);
    const auto command = make<Vazad6UnlockUpgradeCmd>(building->uuid, means);
    command->ended = whileAlive([this] { wait.end(); });
    command->send();
  }

  /// A building that may grow on is led to its next star.
  void leave() {
    wait.end();
    closeThen([growsOn = unlocked == GLORY_UNLOCK_UPGRADE, record = building->record] {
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
  UnlockPrice price;
  WaitGuard wait{64, 0};
};

const RegisterScreen<Vazad6UnlockView> screen{"game.Vazad6.Vazad6UnlockView"};
const OpenEvent opener{"openVazad6UnlockView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
