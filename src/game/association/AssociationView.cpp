/*
 * Runs the popup in which a player types a contact, has a code sent to it and hands that code in.
 * One class serves phone and mail: the kind picks the texts, the check of what was typed and the
 * rules asked of AssociationManager. The usual path is requestCode, a countdown on its button,
 * then verify, which closes the popup on success. A wait guard for each request drops further taps
 * while one is under way. If a contact is bound already, the fields and both buttons are disabled.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/association/AssociationManager.h"
#include "game/association/contacts.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

using AssociationManager::Contact;

/// Takes a phone number or a mail address and the code that was sent there. One that is associated is shown with its
/// ends alone.
class AssociationView : public PopupView {
 public:
  /// {"kind": 1 for a phone, 2 for mail}
  explicit AssociationView(const Value& arguments)
      : kind(arguments["kind"].integer() == static_cast<int>(Contact::Phone) ? Contact::Phone : Contact::Email) {}

  void build() override {
    load(ui);
    beginPanel();
    showReward();
    ui.m_info1Label->setString(getLang(isPhone() ? "114043" : "114050"));
    ui.m_info2Label->setString(getLang("114044"));
    ui.m_nameLabel->setString(getLang(isPhone() ? "114040" : "114041"));
    ui.m_descLabel->setString(getLang("114065"));
    ui.m_okBtn->setTitle(getLang("114052"));
    ui.m_getBtn->setTitle(getLang("114045"));
    contact = addField(*ui.m_editNode, isPhone() ? "114055" : "114057");
    code = addField(*ui.m_editCodeNode, "114056");
    // Has to come after both addField calls, because showBound works on the fields they make.
    if (const std::string bound = AssociationManager::associated(kind); !bound.empty()) showBound(bound);
    ui.m_getBtn.on([this] { requestCode(); });
    ui.m_okBtn.on([this] { verify(); });
    closeOnTouchOutside(ui.m_bg);
  }

 private:
  bool isPhone() const { return kind == Contact::Phone; }

  static Ref<EditBox> addField(Node& place, const char* placeHolder) {
    auto field = addTextField(place);
    field->setColor(colors::black);
    field->setMaxLength(32);
    field->setPlaceHolder(getLang(placeHolder));
    return field;
  }

  void showReward() {
    // Leaves before any text is set, as closeGap hides the labels that would get it.
    if (!AssociationManager::isRewardShown()) return closeGap();
    const std::string limit = AssociationManager::accountLimit(kind);
    ui.m_reward1Label->setString(isPhone() ? getLang("114088") + "\n\n" + getLang("114089", limit)
                                           : getLang("114066") + "\n\n" + getLang("114067", limit, limit));
    ui.m_rewardLabel->setString(getLang(isPhone() ? "114091" : "114092", AssociationManager::rewardValue(kind)));
  }

  /// Where the reward would stand.
  void closeGap() {
    constexpr double gap = 204, shift = 70;
    for (const Ref<Node>& part :
         {Ref<Node>(ui.m_reward1Label), Ref<Node>(ui.m_rewardLabel), ui.m_middleNode1.get(), ui.m_middleNode2.get()})
      part->setVisible(false);
    // The bottom part moves by as much as the background loses in height: with 800, the background
    // shrinks to 596, and a bottom part at 100 goes to 304. The steps are added to the present
    // values, so this must run just once for a popup.
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() + gap);
    ui.m_contentNode->setPositionY(ui.m_contentNode->getPositionY() + shift);
    const Size body = ui.m_bg->getContentSize();
    ui.m_bg->setContentSize({body.width, body.height - gap});
  }

  void showBound(const std::string& bound) {
    // The masked contact goes in as the placeholder and not as the field's text, so it is never
    // taken for something typed.
    contact->setPlaceHolder(masked(bound));
    for (const auto& field : {contact, code}) field->setEnabled(false);
    for (const auto& button : {ui.m_okBtn.get(), ui.m_getBtn.get()}) button->setEnabled(false);
  }

  /// Tells the player when what was typed cannot be one.
  bool isValid() const {
    const std::string& typed = contact->getText();
    const bool isRight = isPhone() ? isPhoneNumber(typed) : isEmailAddress(typed);
    // The hint is given here, so callers simply return on false and add no message of their own.
    if (!isRight) hint(getLang(isPhone() ? "114072" : "114073"));
    return isRight;
  }

  void requestCode() {
    // The guard is asked first, so a tap during a request doesn't bring up a hint either.
    if (codeWait.isWaiting() || !isValid()) return;
    // A copy, because the field may be edited before the answer comes, and the countdown must
    // belong to the contact that the code went to.
    const std::string typed = contact->getText();
    // The pause may stem from an earlier popup. With 25 seconds left, nothing is sent, and the
    // button counts down the rest.
    if (AssociationManager::secondsUntilNextCode(typed) > 0) return countDown(typed);
    codeWait.begin(*ui.m_getBtn);
    // The popup may be closed before the answer comes. Both callbacks use it, hence whileAlive
    // around each.
    AssociationManager::requestCode(kind, typed, whileAlive([this, typed] { countDown(typed); }),
                                    whileAlive([this] { codeWait.end(); }));
  }

  /// Until another code may be sent there.
  void countDown(const std::string& typed) {
    ui.m_getBtn->setEnabled(false);
    // A clock that still runs for another contact would go on changing the same button, so there
    // is one at most.
    if (clock) stopAction(clock);
    clock = every(1, [this, typed] {
      // The rest is worked out anew on each tick instead of being counted down, so late ticks
      // don't add up to an error. While it is above 0 the title shows it; at 0 or less the first
      // title returns, the button is enabled and the clock stops.
      const std::int64_t left = AssociationManager::secondsUntilNextCode(typed);
      ui.m_getBtn->setTitle(left > 0 ? getLang("114048", left) : getLang("114045"));
      ui.m_getBtn->setEnabled(left <= 0);
      if (left <= 0) stopAction(clock);
    });
  }

  // The code is checked before the contact, so with both fields empty the player hears of the code
  // first.
  void verify() {
    if (verifyWait.isWaiting()) return;
    if (code->getText().empty()) return hint(getLang("114060"));
    if (!isValid()) return;
    verifyWait.begin(*ui.m_okBtn);
    // A failure runs just the second callback: the popup stays open with what was typed, and the
    // guard lets another try through.
    AssociationManager::verify(kind, contact->getText(), code->getText(), whileAlive([this] { closeSelf(); }),
                               whileAlive([this] { verifyWait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("AssociationView.ccbi") {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_reward1Label);
    OUTLET(Label, m_rewardLabel);
    OUTLET(Node, m_middleNode1);
    OUTLET(Node, m_middleNode2);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_contentNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
    OUTLET(ControlButton, m_getBtn, "onGetBtnClick");
    OUTLET(Node, m_editNode);
    OUTLET(Node, m_editCodeNode);
    OUTLET(Label, m_info1Label);
    OUTLET(Label, m_info2Label);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_descLabel);
  } ui;
  const Contact kind;
  Ref<EditBox> contact;
  Ref<EditBox> code;
  Ref<Action> clock;
  WaitGuard codeWait{64, 0};
  WaitGuard verifyWait{64, 0};
};

const RegisterScreen<AssociationView> screen{"game.association.AssociationView"};

}  // namespace

}  // namespace kingdom
