/*
 * Draws one need of a star step as a row with an icon, a text, a mark for met or missing, and a
 * button towards what is missing. The constructor resets the layout and calls show, which picks
 * the drawing method by the need's kind; these lead to showButton, which does nothing for a met
 * need. A press opens a shop, moves to a building or offers to finish a queue. The cell's need
 * does not change after construction: UpStarView makes new cells for new needs, while a queue's
 * row counts down by itself.
 */
#include "game/buildingUpView/UpStarCell.h"

#include <cmath>
#include <limits>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/utility/gameConst.h"
#include "game/utility/soundConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/placing.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

constexpr double iconSide = 40;

/// Lets go of the button at the first move, though a tap may still come of it.
class HelpTaps : public TapTracker {
 public:
  using TapTracker::TapTracker;
  void onTouchMoved(Point point) override {
    TapTracker::onTouchMoved(point);
    held(false);
  }
};

/// The picture of a type of buildings, in the style of the player's country.
std::string buildingPicture(std::int64_t type) {
  const std::int64_t country = sharedData().getProperty("contryResType").integer();
  // Country 0 adds nothing; with country 2, a picture "x" becomes "x_2.png".
  return CCCommonUtilsForLua::getPropById(type, "pic") + (country != 0 ? "_" + std::to_string(country) : "") + ".png";
}

/// The building with which the player gets closer to what is missing, or 0.
std::int64_t buildingToRaise(const StarNeed& need) {
  constexpr int highestWonder = 30;
  if (need.kind == StarNeed::Stars) return buildingForStars(need.id, need.grade);
  // The last grade of this building is reached by way of another one, so the player is led there
  // instead.
  if (need.id == FUN_BUILD_QIJI && need.grade == highestWonder) return SPE_BUILD_QIJI;
  return highestBuilding(need.id);
}

void goToBuilding(std::int64_t key) {
  const Value city = host("ImperialScene").call("getInstance");
  // Without the city or its scene layer nothing happens, and the popups stay open.
  if (!city || !host("SceneController").call("getCurrentLayerByLevel", LEVEL_SCENE)) return;
  city.call(key == SPE_BUILD_QIJI ? "onMoveToSpeBuildAndPlay" : "onMoveToBuildAndPlay", key, true);
  closeAllPopups();
}

void buyItem(std::int64_t id, std::int64_t count) {
  constexpr int honour = 200065;
  if (id == honour && isFunOpenByKey("sale_badge")) {
    YesNoDialog::show(getLang("160384"));
    return;
  }
  openHostScreen("BatchBuyItemView", {{"itemId", id}, {"value", count}});
}

std::int64_t secondsLeft(const std::optional<BuildQueue>& queue) {
  // No queue counts as 0, and a queue past its finish gives a negative number, so callers have to
  // test for 0 or less.
  return queue ? queue->finishTime - getWorldTime() : 0;
}

/// What a queue is busy with: "Upgrading Hospital".
std::string workOf(std::int64_t queueId) {
  const auto queue = findQueue(queueId);
  const auto building = queue ? findBuilding(queue->building) : std::nullopt;
  // The row then shows the time alone.
  if (!building) return "";
  if (building->state == BuildingState::Upgraded) return getLang("102273", building->name);
  return building->state == BuildingState::Created ? getLang("102274", building->name) : "";
}

/// For gold, unless the player may skip what is left.
void finishQueue(const BuildQueue& asked) {
  // The dialog may have stood open for a while, so the queue is looked up again. If it has
  // finished or works on another building by now, the player's consent no longer applies and
  // nothing is paid.
  const auto queue = findQueue(asked.id);
  const std::int64_t left = secondsLeft(queue);
  if (left <= 0 || queue->building != asked.building) return;
  // With a setting of 300, a queue with 300 seconds left is finished for 0 gold, while 301 seconds
  // have their price. The price follows the time left now, not the time when the dialog opened.
  const bool isFree = left <= sharedData().getProperty("freeSpdT").integer();
  const std::int64_t gold = isFree ? 0 : host("CCCommonUtilsForLua").call("getGoldByTime", left).integer();
  if (finishBuildingNow(queue->building, gold))
    CCSafeNotificationCenter::postNotification("msg_refreash_build_upgrade");
}

void askToFinish(std::int64_t id) {
  const auto queue = findQueue(id);
  if (!queue) return;
  // The queue is captured by value, so that finishQueue can compare the building the player was
  // asked about with the one found later.
  YesNoDialog::showTime(
      getLang("102120"), [queue = *queue] { finishQueue(queue); }, secondsLeft(queue), getLang("104903"));
}

}  // namespace

UpStarCell::UpStarCell(const StarNeed& shown, std::int64_t building, const Ref<Node>& list)
    : need(shown), building(building), list(list) {
  CustomUtility::LoadUi(ui, *this);
  // Each kind of need fills only some of these labels, so all are emptied first.
  for (Label* text : {&*ui.m_valueLabel, &*ui.m_value2Label, &*ui.m_reduceTxt, &*ui.m_btnLabel}) text->setString("");
  ui.m_yesSprite->setVisible(need.isMet);
  ui.m_noSprite->setVisible(!need.isMet);
  // Stays hidden unless showButton brings it out.
  ui.m_btn->setVisible(false);
  ui.m_rectPic->setVisible(false);
  const Color color = need.isMet ? colors::white : colors::red;
  ui.m_nameLabel->setColor(color);
  ui.m_valueLabel->setColor(color);
  show();
}

UpStarCell::~UpStarCell() = default;

void UpStarCell::show() {
  switch (need.kind) {
    case StarNeed::Resource: return showResource();
    case StarNeed::Item: return showItem();
    case StarNeed::Level:
    case StarNeed::Stars: return showBuilding();
    case StarNeed::Queue: return showQueue();
  }
}

void UpStarCell::showResource() {
  const int type = static_cast<int>(need.id);
  showIcon(*ui.m_picNode, {{resourceIcon(type), iconSide}});
  // A full price above 0 marks a reduced need. The label then carries the full price, and
  // setLabelReduce is given the lower one to go with it.
  const bool isReduced = need.fullPrice > 0;
  ui.m_nameLabel->setString("");
  ui.m_valueLabel->setString(CC_CMDITOA(isReduced ? std::round(need.fullPrice) : need.needed));
  // The name is empty here, so the amount moves into its place.
  ui.m_valueLabel->setPositionX(ui.m_nameLabel->getPositionX());
  if (isReduced) {
    setLabelReduce(ui.m_valueLabel, ReduceBelow, CC_CMDITOA(need.needed), need.isMet);
    // The 0.1 makes up for rounding in floating point: 57 of 100 comes to 56.999..., which floor
    // alone would turn into 56. With it, left is 57 and the label says "-43%".
    const double left = std::floor(need.needed / need.fullPrice * 100 + 0.1);
    if (need.isMet) ui.m_reduceTxt->setString("-" + numberText(100 - left) + "%");
  }
  showButton("102153", [type, building = building] {
    openResourceSource(type, {{"itemId", std::to_string(building)}, {"parentView", "ResBuildUpView"}}, true);
  });
}

void UpStarCell::showItem() {
  const std::string id = std::to_string(need.id);
  showIcon(*ui.m_picNode, {{itemPicture(id), iconSide}});
  const auto info = getToolInfo(id);
  ui.m_nameLabel->setString(info ? info->name : "");
  ui.m_valueLabel->setString(numberText(need.owned));
  ui.m_value2Label->setString("/" + numberText(need.needed));
  if (isMirrored()) {
    // In a mirrored layout the owned amount moves to the place of the second label; otherwise the
    // "/needed" part is set behind the owned amount, whose width varies.
    ui.m_valueLabel->setPositionX(ui.m_value2Label->getPositionX());
  } else {
    putBehind(*ui.m_value2Label, *ui.m_valueLabel);
  }
  showButton("102153", [need = need] { buyItem(need.id, toInteger(need.needed)); });
}

void UpStarCell::showBuilding() {
  showIcon(*ui.m_picNode, {{buildingPicture(need.id), iconSide}});
  const std::string name = getLang(CCCommonUtilsForLua::getPropById(need.id, "name"));
  const std::string grade = CC_CMDITOA(need.grade);
  const bool isLevel = need.kind == StarNeed::Level;
  ui.m_nameLabel->setString(name + " " + (isLevel ? getLang("102272", grade) : getLang("160001") + " " + grade));
  // A need for a single building shows no count.
  if (need.needed > 1) ui.m_valueLabel->setString(numberText(need.owned) + "/" + numberText(need.needed));
  // A target of 0 means that there is no building to lead to, and the row stays without a button.
  const std::int64_t target = need.isMet ? 0 : buildingToRaise(need);
  if (target != 0) showButton("103658", [target] { goToBuilding(target); });
}

void UpStarCell::showQueue() {
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  showIcon(*ui.m_picNode, {{"icon_time.png", iconSide}});
  ui.m_nameLabel->setFontSize(isTablet ? 40 : 16);
  if (isTablet) ui.m_nameLabel->setDimensions({510, 0});
  // The queue is looked up by its id at every reading, so a finish time that changes shows in the
  // countdown without a new cell.
  add(make<Countdown>(
      [id = need.id] { return static_cast<double>(secondsLeft(findQueue(id))); },
      [this](const TimeLeft& time) { ui.m_nameLabel->setString(workOf(need.id) + " " + format_time(time.left)); }));
  // starActions posts this message when a step has to wait for a queue.
  add(make<Observer>("msg_build_cell", [this](const Value&) { blink(); }));
  showButton("104903", [id = need.id] { askToFinish(id); });
}

void UpStarCell::showButton(const std::string& title, std::function<void()> help) {
  if (need.isMet) return;
  ui.m_btn->setVisible(true);
  ui.m_btnLabel->setString(getLang(title));
  setMaxScaleXByWidth(ui.m_btnLabel, CCCommonUtilsForLua::isIosAndroidPad() ? 220 : 100);
  // Once pressed, it acts wherever the finger is lifted.
  const auto taps = add(make<HelpTaps>(TapLimit{.distance = std::numeric_limits<double>::infinity()}));
  taps->addArea(ui.m_touchBtn, std::move(help), list.lock());
  // The sound belongs to the press, not to the tap. HelpTaps also calls this with false at each
  // move, which brings the button back to its size.
  taps->held = [this](bool isDown) {
    ui.m_btn->setScale(isDown ? 1.1 : 1);
    if (isDown) playSound(Music_Sfx_click_button);
  };
}

/// Shows what stands in the way.
void UpStarCell::blink() {
  ui.m_rectPic->setVisible(true);
  // A second call starts the flashes anew instead of running two sets at once.
  ui.m_rectPic->stopAllActions();
  // Each round jumps to full opacity and fades for 0.4 seconds, so the four take about 1.6
  // seconds. The last one ends transparent, and the node need not be hidden.
  ui.m_rectPic->runAction(repeat(sequence({fadeTo(0, 255), fadeOut(0.4)}), 4));
}

}  // namespace kingdom
