/*
 * Holds yes-no questions and lets them be answered from outside. `show` adds a question, the layer
 * adjusts it through `call`, and `answer` runs the callback of the newest one still open. One that
 * stays open after a "yes" moves to a second list until `closeAgreed`.
 */
#include "host/Dialogs.h"

#include <algorithm>

#include "host/border.h"

namespace kingdom {

Value Dialog::call(std::string_view operation, const Arguments& arguments) {
  if (operation == "showCancelButton") {
    hasCancelButton = true;
  } else if (operation == "showSliderBar") {
    most = arguments[0].integer();
  } else if (operation == "setYesButtonTitle" || operation == "setYesText") {
    yesTitle = arguments[0].text();
  } else if (operation == "setNoButtonTitle") {
    noTitle = arguments[0].text();
  } else if (operation == "setCloseCallback") {
    closed = guarded(arguments[0]);
  } else if (operation == "setYesCallback") {
    yes = guarded(arguments[0]);
  } else if (operation == "closeSelf") {
    close();
  } else if (operation != "setCloseOnNoButton" && operation != "setEnforceShow" && operation != "setYesButtonSprite" &&
             operation != "showCdToolBtn") {
    return Object::call(operation, arguments);
  }
  return {};
}

void Dialog::close() {
  // The flag is set before the callback runs, so a callback that closes the dialog again does not
  // start a second round.
  if (!std::exchange(isClosed, true)) closed();
}

Ref<Dialog> Dialogs::show(Value content, Value yes, Value no, Value yesTitle) {
  const auto dialog = make<Dialog>();
  dialog->content = content.text();
  dialog->yes = std::move(yes);
  dialog->no = std::move(no);
  dialog->yesTitle = yesTitle.text();
  open.push_back(dialog);
  return dialog;
}

bool Dialogs::answer(bool isYes) {
  const auto dialog = waiting();
  if (!dialog) return false;
  // Removed before its callback runs, so that an answer given from inside the callback reaches
  // another question.
  std::erase(open, dialog);
  if (isYes && dialog->staysOpen) staying.push_back(dialog);
  (isYes ? dialog->yes : dialog->no)();
  if (!isYes || !dialog->staysOpen) dialog->close();
  return true;
}

Ref<Dialog> Dialogs::waiting() const {
  // A dialog closed through `closeSelf` remains in the list, so closed ones are skipped here.
  const auto last = std::find_if(open.rbegin(), open.rend(), [](const auto& dialog) { return !dialog->isClosed; });
  return last == open.rend() ? nullptr : *last;
}

std::size_t Dialogs::size() const {
  return static_cast<std::size_t>(std::ranges::count(open, false, [](const auto& dialog) { return dialog->isClosed; }));
}

void Dialogs::closeAgreed() {
  for (const auto& dialog : std::exchange(staying, {})) dialog->close();
}

}  // namespace kingdom
