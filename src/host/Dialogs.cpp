#include "host/Dialogs.h"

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
    closed = arguments[0];
  } else if (operation != "setCloseOnNoButton" && operation != "showCdToolBtn" &&
             operation != "closeSelf") {  // an answered one has gone already
    return Object::call(operation, arguments);
  }
  return {};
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
  open.pop_back();
  (isYes ? dialog->yes : dialog->no)();
  dialog->closed();
  return true;
}

}  // namespace kingdom
