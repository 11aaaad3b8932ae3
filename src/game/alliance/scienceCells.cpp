/*
 * Draws the rows of the science tree: heads that fold a floor, and sciences with their stars,
 * research bar and research button. The list hands a row to ScienceTreeCell, which passes it to
 * the fitting cell, made when first needed. A science cell keeps the row but reads the science
 * itself from the game whenever it is shown, on a new row as well as on news. While research runs,
 * the countdown moves the bar and its flames. As cells are used again for other rows, show() has
 * to undo whatever an earlier row or animation left.
 */
#include "game/alliance/scienceCells.h"

#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/alliance/membership.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr TapLimit upAndDown{.distance = 20, .way = TapLimit::UpAndDown};
constexpr Size fullBar{400, 60};

std::string levelText(std::int64_t level) { return getLang("102272", level); }

/// The second picture is the first one in a mirror and goes on where that ends.
Ref<Node> createBar() {
  // Starts with no width, so nothing of the bar is seen until showTime() widens the clip.
  const auto bar = make<ClippingNode>(Size{0, fullBar.height});
  for (const bool isSecond : {false, true}) {
    const auto half = CCLoadSprite::createSprite("Research_jindutiao1.png");
    if (!half) continue;
    half->setAnchorPoint({0, 0});
    half->setFlipX(isSecond);
    half->setPositionX(isSecond ? 272 : 0);
    half->setScaleX(isSecond ? 0.8 : 1);
    bar->addChild(half);
  }
  return bar;
}

/// Where the finger lifts tells the research button from the rest of the science.
class ScienceTaps : public TapTracker {
 public:
  ScienceTaps() : TapTracker(upAndDown) {}
  void onTouchEnded(Point point) override {
    // Must be stored before the base class handles the touch, since the tap handler it may run
    // asks endedOn() for this point.
    end = point;
    TapTracker::onTouchEnded(point);
  }
  // A button that isn't on screen takes no tap; the tap then counts for the science itself.
  bool endedOn(const Node& button) const { return button.isOnScreen() && button.containsWorldPoint(end); }

 private:
  Point end;
};

void showOrHide(bool isShown, std::initializer_list<Node*> nodes) {
  for (auto* node : nodes) node->setVisible(isShown);
}

}  // namespace

AllScienceBigCell::AllScienceBigCell() {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(upAndDown))->addArea(ui.m_myTouchNode, [this] {
    // Called through a copy, because the answer may refresh this cell and so replace the function
    // while it runs.
    const auto answer = tapped;
    answer();
  });
}

void AllScienceBigCell::refresh(const ScienceRow& row) {
  tapped = row.tapped;
  ui.m_floorLabel->setString("R" + std::to_string(row.floor));
  ui.m_titleLabel->setString(row.title);
  ui.m_jiantouSpr->setRotation(row.isOpen ? 90 : 0);
}

AllScienceCell::AllScienceCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_researshLabel->setString(getLang("115165"));
  ui.m_masterLabel->setString("Master");
  if (ui.m_recLabel) ui.m_recLabel->setString(getLang("115844"));
  bar = ui.m_clipBarNode->add(createBar());

  const auto taps = add(make<ScienceTaps>());
  // Both areas share this handler, and the point where the finger lifts decides. The tracker is
  // caught as a plain pointer: a Ref inside its own handler would make it keep itself alive.
  const auto tapped = [this, taps = taps.get()] {
    if (taps->endedOn(*ui.m_yesTouchNode)) return startResearch();
    const auto answer = row.tapped;
    answer();
  };
  taps->addArea(ui.m_touchNode, tapped);
  taps->addButton(ui.m_yesTouchNode, tapped);
  // A second tracker that just swells the button while it is held; its tap does nothing, as the
  // first one starts the research.
  const auto press = add(make<TapTracker>());
  press->addButton(ui.m_yesTouchNode, [] {});
  press->held = [this](bool isDown) { ui.m_yesTouchNode->setScale(isDown ? 1.2 : 1); };

  add(make<Observer>("msg_al_science_push", [this](const Value& id) {
    // The cell may show another science by now than when it was made, so the id is compared with
    // the present row.
    if (id && id.integer() == row.science) show(true);
  }));
  countdown = add(make<Countdown>(
      [this]() -> TimeLeft {
        // Looked up at each call through the present row, so one countdown serves whatever science
        // the cell shows. A mastered science has no time left to show.
        const auto science = allianceScience(row.science);
        if (science.isMastered()) return {};
        return {science.researchEnd - static_cast<double>(getWorldTime()), science.researchEnd - science.researchStart};
      },
      [this](const TimeLeft& time) { showTime(time); }));
}

void AllScienceCell::refresh(const ScienceRow& shown) {
  row = shown;
  show(false);
}

void AllScienceCell::show(bool isNews) {
  const auto science = allianceScience(row.science);
  const auto now = static_cast<double>(getWorldTime());
  const bool isResearched = science.isResearched(now);
  const bool isFunded = science.isFunded(now);
  const bool isLocked = isStillLocked(science, row.isLocked);
  const double side = row.isLocked && !isLocked ? 130 : 110;  // what has opened since stands out
  showIcon(*ui.m_iconNode, {{science.icon + ".png", side}});
  // Comes after showIcon(), which makes the pictures. Setting grey to false matters as well,
  // should a picture have been grey before.
  for (const auto& icon : ui.m_iconNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, isLocked);
  ui.m_nameLabel->setString(getLang(science.name));
  ui.m_lvLabel->setString(levelText(science.level));
  ui.m_curLvLabel->setString(levelText(science.level));
  ui.m_nextLvLabel->setString(levelText(science.level + 1));
  if (ui.m_recNode) ui.m_recNode->setVisible(science.isRecommended);
  if (ui.m_recLabel && !CCCommonUtilsForLua::isIosAndroidPad()) setMaxScaleXByWidth(ui.m_recLabel, 240);

  showOrHide(!isResearched, {&*ui.m_lvNode, &*ui.m_nameLabel});
  showOrHide(isResearched, {&*ui.m_timeBarNode, &*ui.m_timeRotationBGSpr1, &*ui.m_timeRotationBGSpr2});
  ui.m_masterLabel->setVisible(science.isMastered());
  ui.m_starNode->setVisible(!science.isMastered() && !isResearched);
  showStars(science, science.isMastered() || isFunded);
  // startResearch() may have left the button tiny and hidden, or still on its way there. Without
  // stopping that, the old animation could hide the button again after it is shown here.
  ui.m_yesTouchNode->stopAllActions();
  ui.m_yesTouchNode->setScale(1);
  // Three things must hold: the stars are paid for, the science is open, and the player may start
  // it.
  ui.m_yesTouchNode->setVisible(isFunded && !isLocked && isAllianceLeader());
  // The glow also blocks startResearch(), so dropping it makes the button work again. The member
  // is emptied first, then the node leaves its parent.
  if (const auto former = std::exchange(glow, nullptr)) former->removeFromParent();
  showResearchBar(isResearched && isNews);
  // Brings the bar and time up to date at once for the science now shown.
  countdown->refresh();
}

void AllScienceCell::showStars(const AllianceScience& science, bool isFull) {
  // The bar is built anew for the number of stars of this science; the one of the former row would
  // otherwise remain beneath it.
  ui.m_starNode->removeAllChildren();
  const Value stars = host("CCStarBar").call("createStarBar", science.stars);
  if (const auto node = stars.object<Node>()) ui.m_starNode->addChild(node);
  if (isFull) {
    stars.call("setProgress", science.starsReached, science.starProgress, true);
  } else {
    stars.call("setProgress", science.starsReached, science.starProgress);
  }
}

/// The bar of a research that has just begun turns in and lights up.
void AllScienceCell::showResearchBar(bool isNews) {
  ui.m_timeBarNode->stopAllActions();
  ui.m_timeRotationBGSpr1->stopAllActions();
  ui.m_timeBarNode->setOpacity(isNews ? 0 : 255);
  ui.m_timeRotationBGSpr1->setRotation(isNews ? -90 : 0);
  // Otherwise the bar simply stands upright and fully visible. With news it turns for 0.3 seconds
  // and then fades in for 0.2, so it is complete after half a second.
  if (!isNews) return;
  ui.m_timeRotationBGSpr1->runAction(rotateTo(0.3, 0));
  ui.m_timeBarNode->runAction(sequence({delay(0.3), fadeIn(0.2)}));
}

/// After the end an empty bar stays until the game has news of the science.
void AllScienceCell::showTime(const TimeLeft& time) {
  // A part of 0.25 makes the bar 100 wide; the flames then sit at 50 and spread 50, with at most
  // 133 sparks.
  const double width = fullBar.width * time.part();
  bar->setContentSize({width, fullBar.height});
  if (!time) {
    if (const auto former = std::exchange(flames, nullptr)) former->removeFromParent();
    return;
  }
  ui.m_timeLabel->setString(time.text());
  // Made once and then moved along, until the time is over or missing.
  if (!flames) flames = addParticles(*ui.m_clipBarNode, "ShowFire_", 1, 5);
  flames->setPositionX(width / 2);
  setSparks(*flames, {.spread = Point{width / 2, 0}, .most = static_cast<int>(fullBar.width / 3)});
}

void AllScienceCell::startResearch() {
  if (glow) return;
  // The rank may have changed since the button was shown; drawing the cell again hides it.
  if (!isAllianceLeader()) return show(false);
  const Value isStarted = host("ScienceController").call("startResearchAllSc", row.science);
  // The call may have led to news that redrew the cell. If the button has gone by then, there is
  // nothing left to animate.
  if (!isStarted.flag() || !ui.m_yesTouchNode->isVisible()) return;
  glow = addParticles(*ui.m_yesTouchNode, "UIGlow_", 1, 2);
  glow->setPosition(25, 25);
  ui.m_yesTouchNode->runAction(sequence({scaleTo(0.2, 0.1), hide()}));
}

void ScienceTreeCell::refresh(const ScienceRow& row) {
  setContentSize(sizeOf(row));
  // Science 0 marks the head of a floor. A cell that has served both kinds keeps both children, so
  // the one not wanted is hidden below.
  if (row.science == 0) {
    if (!head) head = add(make<AllScienceBigCell>());
    head->refresh(row);
  } else {
    if (!science) science = add(make<AllScienceCell>());
    science->refresh(row);
  }
  if (head) head->setVisible(row.science == 0);
  if (science) science->setVisible(row.science != 0);
}

}  // namespace kingdom
