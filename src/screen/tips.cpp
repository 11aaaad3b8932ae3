/*
 * Has the host make a TipsView for the text and shows it as a popup.
 */
#include "screen/tips.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void openTips(const std::string& text) {
  constexpr int leftAligned = 0;
  PopupViewController::addPopupView(host("TipsView").call("create", text, leftAligned).object<Node>());
}

}  // namespace kingdom
