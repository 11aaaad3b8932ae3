/*
 * Shows a popup with a row for the phone number and one for the mail address, from which the
 * player gets to the screen that binds them. A row has two buttons, of which at most one is
 * visible: one for a contact still to be bound, one for a contact that is bound. The state is read
 * from AssociationManager, and its news of a change sets both rows anew.
 */
#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "game/association/AssociationManager.h"
#include "screen/OpenEvent.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using AssociationManager::Contact;

/// Leads to the phone number and the mail address of the account.
class AssociationEntryView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    changeBGHeight(ui.m_viewBg);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight());
    ui.m_description->setString(getLang("114090"));
    for (const auto& node : {ui.m_fireNode1.get(), ui.m_fireNode2.get()}) addParticles(*node, "UiFire_", 1, 4);
    // Both buttons of a kind do the same, since the screen they open asks for itself whether a
    // contact is bound.
    for (const auto* button : {&ui.m_phoneBtn, &ui.m_phoneBindBtn}) button->on([] { open(Contact::Phone); });
    for (const auto* button : {&ui.m_emailBtn, &ui.m_emailBindBtn}) button->on([] { open(Contact::Email); });
    refreshOn({AssociationManager::changedNews}, [this] {
      show(Contact::Phone, *ui.m_phoneBtn, *ui.m_phoneBindBtn, *ui.m_phoneLabel, "114040");
      show(Contact::Email, *ui.m_emailBtn, *ui.m_emailBindBtn, *ui.m_emailLabel, "114041");
    });
  }

 private:
  // A kind that isn't offered shows neither button, and its label keeps the text it had.
  static void show(Contact kind, Node& bind, Node& bound, Label& label, const char* title) {
    const bool isOffered = AssociationManager::isOffered(kind);
    const bool isBound = !AssociationManager::associated(kind).empty();
    bind.setVisible(isOffered && !isBound);
    bound.setVisible(isOffered && isBound);
    if (isOffered) label.setString(getLang(isBound ? "114061" : title));
  }

  static void open(Contact kind) {
    // The kind travels as its number, 1 or 2, which the constructor of AssociationView turns back
    // into a Contact.
    const auto view = createScreen("game.association.AssociationView", {{"kind", static_cast<int>(kind)}});
    if (view) PopupViewController::addPopupView(view, false, false);
  }

  struct Ui : Layout {
    Ui() : Layout("AssociationViewEntry.ccbi") {}
    OUTLET(Node, m_viewBg);
    OUTLET(Label, m_description);
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
    OUTLET(ControlButton, m_phoneBtn, "onPhoneBtnClick");
    OUTLET(ControlButton, m_phoneBindBtn, "onPhoneBindBtnClick");
    OUTLET(Label, m_phoneLabel);
    OUTLET(ControlButton, m_emailBtn, "onEmailBtnClick");
    OUTLET(ControlButton, m_emailBindBtn, "onEmailBindBtnClick");
    OUTLET(Label, m_emailLabel);
  } ui;
};

const RegisterScreen<AssociationEntryView> screen{"game.association.AssociationEntryView"};
const OpenEvent opener{"open_AssociationEntryView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
