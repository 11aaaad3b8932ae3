#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/KingdomMiracle/KingdomMiracleManager.h"
#include "game/NewDragon/DragonController.h"
#include "screen/OpenEvent.h"
#include "screen/TickBox.h"
#include "screen/buyDialog.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

constexpr std::size_t fewestBytes = 3;
constexpr std::size_t mostBytes = 16;

std::int64_t priceOfName() { return host("CCCommonUtilsForLua").call("getGoldBuyItem", "200021").integer(); }

/// Gives a dragon or a miracle of the kingdom another name, for gold. While the player types, the server is asked
/// whether the name is free.
class CommonChangeNameView : public PopupView {
 public:
  /// {"changeType", "target", "targetNowName"}: 1 for a dragon by its uuid, 2 for a miracle by the id of its world.
  explicit CommonChangeNameView(const Value& arguments)
      : isDragon(arguments["changeType"].integer() == 1),
        target(arguments["target"]),
        current(arguments["targetNowName"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_nameLabel->setString(getLang("164569"));
    ui.m_shareLab->setString(getLang("164572"));
    ui.m_btnText->setString(getLang("164573"));
    ui.m_goldNum->setString(std::to_string(priceOfName()));
    ui.m_okBtn->setTitle("");
    ui.m_finishShareNode->setVisible(isDragon);
    ui.m_checkBox->setVisible(true);
    add(make<TickBox>(ui.m_checkBox, ui.m_finishShareNode));
    addField();
    ui.m_okBtn.on([this] {
      if (field->getText().size() < fewestBytes) return flyText(getLang("105223"));
      askToPay(
          *this, [this] { return renaming(); }, [this](const Deal&) { rename(field->getText()); });
    });
    closeOnTouchOutside(ui.m_bg);
    observe("msg_nickname_checked", [this](const Value& answer) {
      if (!answer.isDictionary()) return;
      constexpr int taken = -1;
      verdict = answer["exist"].integer() == taken ? Verdict::Taken : Verdict::Free;
      ui.m_msgLabel->setVisible(true);
      judge();
    });
    every(1, [this] { poll(); });
  }

 protected:
  /// What was told about the name while another screen covered this one was not heard, so it is checked again.
  void onEnter() override { checkAnew(); }

 private:
  enum class Verdict { Unknown, Free, Taken };

  void addField() {
    field = addTextField(*ui.m_nameNode);
    field->setFontSize(30);
    field->setColor(colors::black);
    field->setMaxLength(mostBytes);
    field->setPlaceHolder(getLang("164570"));
    field->setHandler([this](EditEvent event) {
      if (event == EditEvent::Changed) showButton();
      if (event == EditEvent::Ended) judge();
    });
  }

  /// What the server has said about the name that is there now.
  Verdict verdictNow() const { return field->getText() == asked ? verdict : Verdict::Unknown; }

  /// The id of the text that tells why the name won't do, or "".
  std::string fault() const {
    const std::string& name = field->getText();
    if (name == current) return "164584";
    if (name.size() < fewestBytes) return "105223";
    if (name.size() > mostBytes) return "113988";
    return verdictNow() == Verdict::Taken ? "105251" : "";
  }
  bool isAccepted() const { return fault().empty() && verdictNow() == Verdict::Free; }

  void checkAnew() {
    asked.clear();
    verdict = Verdict::Unknown;
    judge();
  }

  void tell(const std::string& id, Color color = {96, 49, 0}) {
    ui.m_msgLabel->setString(getLang(id));
    ui.m_msgLabel->setColor(color);
  }

  void judge() {
    constexpr int cross = 0, tick = 1;
    const std::string reason = field->getText().empty() ? "" : fault();
    reason.empty() ? tell("164571") : tell(reason, colors::red);
    ui.m_nameOkNode->setVisible(!reason.empty() || isAccepted());
    for (const int mark : {cross, tick}) {
      if (const auto sign = ui.m_nameOkNode->getChildByTag(mark)) sign->setVisible((mark == tick) == isAccepted());
    }
    showButton();
  }
  void showButton() { ui.m_okBtn->setEnabled(renaming().has_value()); }

  /// Each second. The answer doesn't say which name it is about, so the next question waits for it, though not for
  /// long: a refusal is none. A question whose answer is lost is asked again.
  void poll() {
    constexpr int patience = 3, longestWait = 15;
    ++silence;
    showButton();
    const std::string& name = field->getText();
    if (name.size() == mostBytes) tell("106058");
    const bool isWaiting = verdict == Verdict::Unknown && !asked.empty();
    if (name == asked && (!isWaiting || silence < longestWait)) return;
    if (name == current) return tell("164584");
    if (isWaiting && silence < patience) return;
    asked = name;
    verdict = Verdict::Unknown;
    silence = 0;
    if (isDragon) {
      DragonController::checkDragonNickName(name);
    } else {
      KingdomMiracleManager::checkMiracleName(name, target.integer());
    }
  }

  /// What is asked for with the name that is there now: after a refused one another can be given at once.
  std::string change() const { return target.text() + ": " + field->getText(); }

  std::optional<Deal> renaming() const {
    if (!isAccepted() || isAsked(change()) || isAsked(target.text()) || !playerRecord()) return std::nullopt;
    const std::int64_t price = priceOfName();
    return Deal{.question = getLang("105219", price), .gold = price, .ask = [](const Deal& deal, auto agreed) {
                  YesNoDialog::show(deal.question, std::move(agreed));
                }};
  }

  void rename(const std::string& name) {
    const auto done = whileAlive([this] {
      if (std::exchange(isGiven, true)) return;  // who asked for a refused name hears the same news
      hint(getLang("105227"));
      closeSelf();
    });
    const auto lost = whileAlive([this] { checkAnew(); });
    const bool isShared = ui.m_checkBox->isVisible();
    askGame({.thing = change(), .news = {"msg_nickname_changed"}, .succeeded = done, .lost = lost},
            [isDragon = isDragon, target = target, name, isShared] {
              isDragon ? DragonController::dragonChangeNickName(target.text(), name, isShared)
                       : KingdomMiracleManager::changeMiraclName(name, target.integer());
            });
    showButton();
  }

  struct Ui : Layout {
    Ui() : Layout("CommonChangeNameView.ccbi", {.groups = {502}}) {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_nameNode);
    OUTLET(Node, m_nameOkNode);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_finishShareNode);
    OUTLET(Label, m_shareLab, m_finishShareNode);
    OUTLET(Sprite, m_checkBox, m_finishShareNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
    OUTLET(Label, m_btnText);
    OUTLET(Label, m_goldNum);
  } ui;
  const bool isDragon;
  const Value target;
  const std::string current;
  Ref<EditBox> field;
  std::string asked;  ///< the name that the server was asked about last
  Verdict verdict = Verdict::Unknown;
  int silence = 0;  ///< seconds since then
  bool isGiven = false;
};
const RegisterScreen<CommonChangeNameView> screen{"game.CommonPopup.CommonChangeNameView"};
const OpenEvent opener{"onOpen_CommonChangeNameView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
