/*
 * Draws the show of a building's progress in two stages that it puts into the given nodes, so that
 * a new show can drop the former one whole. A grey medal and a paler bar come first; 0.4 seconds
 * later the yellow bar follows, together with two stars. Bar and stars share one pace, 0.4 seconds
 * for every ten per cent, which keeps the sparks at the tip of the growing bar.
 */
#include "game/buildingUpView/starArc.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr Point medalPlace{243.9, -37.2};
constexpr double secondsForTen = 0.4;
/// Where the arc is filled by so many tenths.
constexpr Point arcPoints[] = {{19.4, 218.5},  {46.2, 225.4},  {98.6, 234.8},  {143.6, 231.2},
                               {195.0, 212.6}, {239.2, 184.0}, {272.2, 148.3}, {288.6, 100.8},
                               {288.6, 58.0},  {274.2, 4.4},   {247.2, -34.8}};
constexpr int wholeArc = 10;

/// What the former show has left there goes.
Node& clearedStage(Node& place) {
  // Only the child with this tag is taken away, so whatever else the place holds stays. Each show
  // adds its pictures, bars and stars under the new stage and never to the place itself.
  constexpr int tag = 160022;
  place.removeChildByTag(tag);
  const auto stage = make<Node>();
  place.addChild(stage, 1, tag);
  return *stage;
}

void addPicture(Node& place, const char* name, int order) {
  const auto picture = CCLoadSprite::createSprite(name);
  if (!picture) return;
  picture->setAnchorPoint({0.5, 0.5});
  picture->setPosition(medalPlace);
  place.addChild(picture, order);
}

/// A quarter of a turn is all of it.
void addBar(Node& arc, const char* picture, double rate, double seconds) {
  const auto look = CCLoadSprite::createSprite(picture);
  if (!look) return;
  const auto bar = make<ProgressTimer>();
  bar->setFrame(look->getFrame());
  bar->setShape(ProgressTimer::Shape::Arc);
  bar->setAnchorPoint({0.5, 0.5});
  bar->setPosition(-2, -40);
  bar->setScale(1.8);
  // The timer counts in per cent of a full circle, so a full arc is 25. A rate of 40 ends at 40 *
  // 90 / 360 = 10.
  const double end = rate * 90 / 360;
  // Without a duration the bar takes one second, which also avoids a division by zero.
  const double speed = seconds > 0 ? end / seconds : end;
  // The bar holds this callback itself, so it is captured as a plain pointer; a Ref would keep the
  // bar alive for ever.
  bar->scheduleUpdate([bar = bar.get(), end, speed](double time) {
    bar->setPercentage(std::min(end, bar->getPercentage() + speed * time));
    if (bar->getPercentage() >= end) bar->unscheduleUpdate();
  });
  arc.addChild(bar, 1);
}

Ref<Node> addStar(Node& arc, int number, int tenths, double scale) {
  const auto star = addParticles(arc, "RaisingStars_", number, number);
  star->setPosition(arcPoints[tenths]);
  star->setScale(scale);
  star->setZOrder(number);
  return star;
}

void lightMedal(Node& medal) {
  addPicture(medal, "rongyuxunzhang.png", 20);
  performWithDelay(
      medal, [&medal] { addParticles(medal, "RaisingStars_fin_", 1, 6)->setPosition(medalPlace); }, 0.01);
}

/// Two stars run to where the arc ends; there one goes out and the other shines. With a rate between two tenths they
/// run on to the end of the arc.
void runStars(Node& arc, Node& medal, std::int64_t rate) {
  // A rate of 30 stops at point 3 after three moves. One of 35 gets all ten moves and no arrival,
  // so neither star is replaced or removed there.
  const bool stops = rate % 10 == 0 && rate >= 0 && rate <= 100;
  const int last = stops ? static_cast<int>(rate) / 10 : wholeArc;
  const auto run = [&](const Ref<Node>& star, std::function<void()> arrived) {
    ActionList way;
    for (int i = 1; i <= last; ++i) way.push_back(moveTo(secondsForTen, arcPoints[i]));
    if (stops) way.push_back(callFunc(std::move(arrived)));
    star->runAction(sequence(std::move(way)));
  };
  const auto first = addStar(arc, 1, 0, 1.5);
  run(first, [first = first.get(), &medal, rate] {
    // Of all the stops only 90, one step before the star, lights the medal.
    if (rate == 90) lightMedal(medal);
    first->removeFromParent();
  });
  const auto second = addStar(arc, 2, 0, 1.5);
  run(second, [second = second.get(), &arc, last] {
    // The star that stays is a new one at the stopping point: scale 3 at 100, 2 at 80 and 90, and
    // 1.5 below that.
    addStar(arc, 2, last, last == wholeArc ? 3 : last >= 8 ? 2 : 1.5);
    second->removeFromParent();
  });
}

}  // namespace

void playStarArc(Node& arcHolder, Node& medalHolder, double starRate) {
  Node& arc = clearedStage(arcHolder);
  Node& medal = clearedStage(medalHolder);
  constexpr double secondsForAll = secondsForTen * wholeArc;
  const double rate = std::floor(starRate);
  addPicture(arc, "rongyuxunzhang_hui.png", 10);
  // The paler bar is ten per cent ahead and gets the time for it: at 30 it runs to 40 in 1.6
  // seconds.
  addBar(arc, "zongditiao.png", rate + 10, secondsForAll * (starRate + 10) / 100);
  performWithDelay(
      arc,
      [&arc, &medal, rate, starRate] {
        addBar(arc, "yellowditiao.png", rate, secondsForAll * starRate / 100);
        runStars(arc, medal, toInteger(rate));
      },
      0.4);
}

}  // namespace kingdom
