/*
 * Moves a text through three states: shown with an edit button, written in a field laid over it,
 * and ready to be sent. The visibility of this node tells whether the player is still writing. The
 * edit button returns only through show, which the owner calls with the text that was accepted.
 */
#include "game/dragonWorldCup/hallOfFame/Declaration.h"

#include "CommonLib/externPlus.h"
#include "engine/keyboard.h"
#include "screen/PopupView.h"
#include "screen/textField.h"

namespace kingdom {

Declaration::Declaration(const Parts& given, Send transmit) : parts(given), transmit(std::move(transmit)) {
  const Rect place = parts.talk.getBoundingBox();
  setPosition(place.origin);
  setContentSize(place.size);
  field = addTextField(*this, "inputBg_grey.png", 3);
  field->setFontSize(18);
  field->setMaxLength(300);
  field->setHandler([this](EditEvent event) {
    if (event != EditEvent::Ended) return;
    setVisible(false);
    text = field->getText();
    parts.talk.setString(text);
  });
  parts.edit.setTitle(getLang("5200145"));
  parts.send.setTitle(getLang("5200146"));
  show("");
}

void Declaration::show(const std::string& now) {
  text = now;
  // The invitation goes to the label only; text stays empty, so it is never sent as the player's
  // own words.
  parts.talk.setString(text.empty() ? getLang(parts.invitation) : text);
  setVisible(false);
  parts.edit.setVisible(true);
  parts.send.setVisible(false);
}

void Declaration::beginEditing() {
  field->setText(text);
  parts.talk.setString("");
  setVisible(true);
  parts.edit.setVisible(false);
  parts.send.setVisible(true);
  if (openKeyboard) openKeyboard(*field);
}

void Declaration::send() {
  // While the field is open, text still holds the former words, so nothing is sent.
  if (isVisible()) return;
  wait.begin(parts.send);
  transmit(text, whileAlive(*this, [this] { wait.end(); }));
}

}  // namespace kingdom
