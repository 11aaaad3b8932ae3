/*
 * Holds what the throne screens share: names with their origin, the display of the ruler, taps on
 * overlapping areas and a window without dimming.
 */
#include "game/crossThrone/throneScreens.h"

#include "CommonLib/externPlus.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "screen/names.h"

namespace kingdom {

std::string nameWithOrigin(const Value& player) {
  return serverTag(player["kingdom"].text()) + allianceTag(player["abbr"].text()) + player["name"].text();
}

void showRuler(Node& head, Label& label, const ThroneHolder& ruler) {
  if (!ruler.portrait.uid.empty()) showPortrait(head, ruler.portrait, 67);
  if (!CrossThroneManager::isDespotServer()) return;
  head.setVisible(!ruler.name.empty());
  label.setString(ruler.name.empty() ? getLang("138329") : getLang("138312") + " " + ruler.name);
}

LiftTracker::LiftTracker() {
  setTouchEnabled(true);
  // Touches are passed on, so what lies below still gets them.
  setSwallowsTouches(false);
}

std::function<void()> LiftTracker::answerAt(Point point) const {
  // Searched from the end, so the area added last wins where several overlap. An area whose node
  // is gone cannot be locked and is skipped.
  for (auto area = areas.rbegin(); area != areas.rend(); ++area) {
    const auto node = area->first.lock();
    if (node && node->containsWorldPoint(point)) return area->second;
  }
  return nullptr;
}

bool LiftTracker::onTouchBegan(Point point) {
  press = point;
  return answerAt(point) != nullptr;
}

void LiftTracker::onTouchEnded(Point point) {
  const auto answer = answerAt(point);
  // Looked up again where the finger lifts. A move beyond the limit of 20 counts as a drag and
  // calls nothing.
  if (answer && TapLimit{20}.allows(press, point)) answer();
}

void ThroneWindow::loadWindow(Layout& ui) {
  load(ui);
  coverScreen(ui.nodeccb);
  call("setModelLayerDisplay", Arguments::of(false));
}

}  // namespace kingdom
