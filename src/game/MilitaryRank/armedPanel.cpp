/*
 * Helpers that the rank panels share: they fill in the player's portrait and civilization, and
 * move nodes down on screens higher than usual.
 */
#include "game/MilitaryRank/armedPanel.h"

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "screen/portrait.h"

namespace kingdom {

Ref<Node> addInMiddle(Node& place) {
  const Size size = place.getContentSize();
  const auto middle = place.add(make<Node>());
  middle->setPosition(size.width / 2, size.height / 2);
  return middle;
}

void showArmedPlayer(Node& head, Label& civilization) {
  showPortrait(*addInMiddle(head), ownPortrait(), 160);
  civilization.setColor(
      CivilizationController::getCivilizationColorByType(CivilizationController::getCivilizationType()));
  civilization.setString(civilizationText());
}

std::string civilizationText() {
  auto& civilizations = CivilizationController::getInstance();
  const std::string name = civilizations.getCivilizationNameByType(civilizations.getCivilizationType());
  // Without a name the added text is left out too, so that it never stands alone.
  return name.empty() ? "" : name + getLang("132234");
}

double lowerToEdge(Node& button, double extra, double margin) {
  const double before = button.getPositionY();
  // Puts the lower edge of a button with a centred anchor at margin above -extra. A height of 60,
  // a margin of 20 and an extra of 100 give 30 + 20 - 100 = -50; from 80 the answer is 130.
  button.setPositionY(button.getContentSize().height / 2 + margin - extra);
  return before - button.getPositionY();
}

void lower(Node& node, double by) { node.setPositionY(node.getPositionY() - by); }

}  // namespace kingdom
