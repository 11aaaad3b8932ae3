/*
 * Keeps a number picker, a text field and a confirm button in step, and sends the dismissal once
 * the player agrees. The count holds the chosen number: the buttons, the slider and the field
 * change it, and refresh() writes it back to the field and the button. The screen hands touches to
 * press() and then release(), which open or close the panel. ask() closes it, shows the question
 * and sends the command on a yes.
 */
#include "game/soldier/DismissPanel.h"

#include <cctype>

#include "CommonLib/externPlus.h"
#include "game/command/ArmyCmd.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

// Drops whatever is not a digit, such as the separators that the field itself shows: "12,500"
// becomes "12500". An empty result becomes "0", so the callers have a number to read.
std::string digitsOf(std::string text) {
  std::erase_if(text, [](unsigned char character) { return !std::isdigit(character); });
  return text.empty() ? "0" : text;
}

}  // namespace

DismissPanel::DismissPanel(DismissLayout& ui, std::function<Value()> unit) : ui(ui), unit(std::move(unit)) {
  ui.m_jieguNode->setVisible(false);
  ui.m_okBtn->setTitle(getLang(this->unit().getProperty("isArmy").flag() ? "102135" : "102121"));
  ui.m_addBtn.on([this] { count.step(1); });
  ui.m_subBtn.on([this] { count.step(-1); });
  ui.m_okBtn.on([this] { ask(); });
  count.showOnTrack(ui.m_sliderContainer, 304);
  makeField();
  // Set after makeField(), because refresh() writes into the field.
  count.changed = [this] { refresh(); };
  refresh();
  refreshOn(*this, {askedNews}, [this] { refresh(); });
}

DismissPanel::~DismissPanel() {
  field->removeHandler();  // The layout may outlive the panel.
}

void DismissPanel::makeField() {
  constexpr int mostCharacters = 12;
  field = addTextField(*ui.m_editBoxNode, "frame_3.png");
  field->setKeyboard(Keyboard::Digits);
  field->setMaxLength(mostCharacters);
  field->setHandler([this](EditEvent event) { edit(event); });
}

void DismissPanel::edit(EditEvent event) {
  const std::string digits = digitsOf(field->getText());
  // isEditing ends with the Ended event, while isTyping stays set until the next press() has used
  // it up.
  if (event == EditEvent::Began) isTyping = isEditing = true;
  if (event == EditEvent::Changed) field->setText(CC_CMDITOA(digits));
  if (event == EditEvent::Ended) {
    isEditing = false;
    choose(wholeNumber(digits));
    // Shows the accepted number in the field even when choose() leaves the count as it was.
    refresh();
  }
}

void DismissPanel::refresh() {
  const std::int64_t free = unit().getProperty("free").integer();
  if (free != count.getMaximum()) count.setRange(0, free);
  if (!isEditing) field->setText(CC_CMDITOA(count.getValue()));
  // Until the server has answered, nobody knows how many are left.
  ui.m_okBtn->setEnabled(count.getValue() > 0 && !isAsked(unit().getProperty("armyId").text()));
}

void DismissPanel::setOpen(bool isOpen) {
  ui.m_jieguNode->setVisible(isOpen);
  // Called through a copy, which stays whole even if the listener assigns `toggled` anew.
  const auto answer = toggled;
  if (answer) answer();
}

bool DismissPanel::press(Point point) {
  // Reads and clears the flag in one step, so just one touch is spent on ending the typing.
  const bool wasTyping = std::exchange(isTyping, false);
  if (isOpen() && !ui.m_bgColorLayerS->containsWorldPoint(point)) return !wasTyping;
  return ui.m_jieguSp->containsWorldPoint(point);
}

bool DismissPanel::release(Point point) {
  const bool isOutside = isOpen() && !ui.m_bgColorLayerS->containsWorldPoint(point);
  if (!isOutside && !ui.m_jieguSp->containsWorldPoint(point)) return false;
  // Outside the open panel this closes it; on the picture otherwise it opens the panel or leaves
  // it open.
  setOpen(!isOutside);
  return true;
}

void DismissPanel::ask() {
  const Value asked = unit();
  const std::int64_t number = count.getValue();
  setOpen(false);
  if (!asked || number <= 0) return;
  const bool isTroop = asked.getProperty("isArmy").flag();
  // The free units are read again after the yes: with 500 chosen and 300 then free, 300 are sent
  // away. A request still under way for the same army stops a second one.
  const auto dismiss = [this, asked, id = asked.getProperty("armyId").text(), number, isTroop] {
    const std::int64_t most = std::min(number, asked.getProperty("free").integer());
    if (isAsked(id) || most <= 0) return;
    make<DismissCmd>(id, most, isTroop ? DismissCmd::Troops : DismissCmd::Traps)->send();
    choose(0);
  };
  YesNoDialog::show(getLang(isTroop ? "102317" : "102318"), whileAlive(*this, dismiss));
}

}  // namespace kingdom
