/*
 * Shows as many boxes on the map as NpcController counts, each on a randomly chosen way from
 * cityLines(). Every "baoxiang_data_refresh" replaces the whole set, so boxes may change places
 * even if their number stays the same.
 */
#include "game/ImperialScene/TreasureBoxes.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/ImperialScene/NpcController.h"
#include "game/ImperialScene/waypoints.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// A box that glitters. Nobody in the city would fetch it, so it only keeps a finger from what lies behind it.
class TreasureBox : public Node {
 public:
  TreasureBox() {
    setContentSize({60, 60});
    setAnchorPoint({0.5, 0.5});
    setTouchEnabled(true);
    addSparks(2, 2);
    if (const auto box = CCLoadSprite::createSprite("icon_binding_FB.png")) {
      CCCommonUtilsForLua::setSpriteMaxSize(box, 50, true);
      addInMiddle(box);
    }
    addSparks(0, 1);
    if (const auto shadow = CCLoadSprite::createSprite("imp_shadow.png")) {
      shadow->setScale(0.6);
      shadow->setOpacity(125);
      addInMiddle(shadow);
    }
  }

  bool onTouchBegan(Point point) override { return containsWorldPoint(point); }

 private:
  // Half of the content size set in the constructor; the two must change together.
  static constexpr Point middle{30, 30};

  void addSparks(int first, int last) {
    addParticles(*this, "SoiderPack_", first, last)->setPosition(middle - Point{0, 20});
  }
  void addInMiddle(const Ref<Node>& picture) {
    picture->setPosition(middle);
    addChild(picture);
  }
};

/// What lies lower on the map is drawn over what lies higher.
int orderAt(double height) { return static_cast<int>((ImperialData::TopSceneHeight - height / 2) / 2 - 5); }

}  // namespace

TreasureBoxes::TreasureBoxes(Ref<Node> map) : map(std::move(map)) {
  add(make<Observer>("baoxiang_data_refresh", [this](const Value&) { refresh(); }));
}

void TreasureBoxes::refresh() {
  for (const auto& box : std::exchange(shown, {})) box->removeFromParent();
  // A copy, since ways already used are struck from it.
  auto lines = cityLines();
  // There are 21 ways, so of 25 boxes only 21 would be shown.
  for (auto left = NpcController::getInstance().countBoxes(); left > 0 && !lines.empty(); --left) {
    const auto line = lines.begin() + engine().random.integer(0, std::ssize(lines) - 1);
    // A box 400 lower on the map gets an order about 100 higher.
    const auto box = map->add(make<TreasureBox>(), orderAt(line->middle().y));
    box->setPosition(line->middle());
    shown.push_back(box);
    // Erased last, because the box's position is still read through this iterator.
    lines.erase(line);
  }
}

}  // namespace kingdom
