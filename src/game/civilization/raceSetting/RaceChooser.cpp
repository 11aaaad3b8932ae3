/*
 * Runs the choosing button for the civilization that its screen showed last. Showing a row stores
 * it and redraws price and label, which news of tools or prestige also does. A press asks the
 * player, changes the civilization and hands the result to takeAnswer, which may close the screen.
 * While the node is on stage, a screen that needs a choice also blocks the hard exit.
 */
#include "game/civilization/raceSetting/RaceChooser.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/PopupView.h"

namespace kingdom {

// The layout is kept by reference and must outlive this node. The font size is read here, before
// showPrice changes it.
RaceChooser::RaceChooser(RaceChoiceLayout& ui, RaceShowType showType, Look look)
    : ui(ui), showType(showType), look(std::move(look)), usualFont(ui.m_selectLabel->getFontSize()) {
  ui.m_closeButton->setVisible(showType == RaceShowType::Optional);
  ui.m_buyButton.on([this] { press(); });
  refreshOn(*this, {MSG_TOOL_CHANGE, askedNews, CivilizationController::infoNews}, [this] { showPrice(); });
  if (showType != RaceShowType::Lesson) return;
  const Value guide = host("GuideController").call("share");
  if (guide.call("isInTutorial").flag()) guide.call("removeGuidView");
}

void RaceChooser::show(const Value& shown) {
  civilization = shown;
  showPrice();
}

void RaceChooser::allowHardExit(bool isAllowed) const {
  // Optional screens leave the setting untouched; the others switch it off on entering and back on
  // when they leave.
  if (showType != RaceShowType::Optional) host("CCCommonUtilsForLua").call("setHardExitEnabled", isAllowed);
}

void RaceChooser::showPrice() {
  constexpr double aboveCost = 14;
  if (!civilization) return;
  const std::int64_t own = CivilizationController::getCivilizationType();
  const bool isOwn = own != 0 && own == civilization["type"].integer();
  // An own type of 0 counts as no civilization yet. The first choice is then not a change, and the
  // cost stays hidden.
  const bool isChange = own != 0 && !isOwn;
  const RacePrice price = racePrice();
  const auto number = [&](std::int64_t count) { return look.isGrouped ? CC_CMDITOA(count) : std::to_string(count); };
  ui.node_cost->setVisible(isChange);
  ui.m_numLabel->setString(number(price.held) + "/" + number(price.needed));
  ui.m_selectLabel->setString(getLang(isOwn ? look.current : "190055"));
  ui.m_selectLabel->setFontSize(isChange ? usualFont : 22);
  // With the cost hidden the label takes its height; otherwise it moves 14 up to make room.
  ui.m_selectLabel->setPositionY(ui.node_cost->getPositionY() + (isChange ? aboveCost : 0));
  ui.m_buyButton->setEnabled(!isOwn && !isChangingCivilization());
}

void RaceChooser::press() {
  // Read before the question, so that showing another civilization meanwhile does not alter what
  // is confirmed.
  const std::int64_t type = civilization["type"].integer();
  const auto answered = whileAlive(*this, [this](RacePictures pictures) { takeAnswer(pictures); });
  // Names of packs count from 0: type 3 gets the ending "2".
  askToBelong(civilization, look.pack + std::to_string(type - 1),
              [type, answered] { changeCivilization(type, answered); });
}

void RaceChooser::takeAnswer(RacePictures pictures) {
  // A finished change closes the screen at once. When pictures are still to be downloaded, the
  // dialog closes it; any other answer leaves it open.
  if (pictures == RacePictures::Changed) return leave();
  if (pictures != RacePictures::ToDownload) return;
  const Value dialog = YesNoDialog::show(getLang("5530010"), whileAlive(*this, [this] { leave(); }));
  if (dialog && look.isForced) dialog.call("setEnforceShow", true);
}

void RaceChooser::leave() {
  auto* screen = ancestor<PopupView>();
  if (!screen) return;
  // Copied before closeSelf, so that nothing after it reads this node, which the closing may
  // release.
  const bool isLesson = showType == RaceShowType::Lesson;
  screen->closeSelf();
  const Value city = isLesson ? host("ImperialScene").call("getInstance") : Value();
  if (city) city.call("onSetCivilizationFinish");
}

}  // namespace kingdom
