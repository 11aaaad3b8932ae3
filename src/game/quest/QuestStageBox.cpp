/*
 * Shows the progress of the current quest stage and handles its chest. A tap opens the reward
 * window at once if the contents are known; otherwise they are asked for first and the window
 * follows the answer. The window's claim comes back to getStageRd(), whose answer is the same
 * "quest.stage.update" that makes the box refresh. Both requests run under `chestThing`, so while
 * one is open neither a tap nor a claim starts another. The stage is read anew at each step, since
 * it can change between them.
 */
#include "game/quest/QuestStageBox.h"

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/animation/sparkFlight.h"
#include "game/quest/QuestLayout.h"
#include "game/quest/questStage.h"
#include "game/quest/rewardBox.h"
#include "screen/PopupView.h"
#include "screen/particles.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

/// Whether the player knows by now that the chest can be tapped.
constexpr const char* guideFinished = "ArchievementGuideFinish";

/// What the game is asked about the chest by (`isAsked`).
constexpr const char* chestThing = "quest.stage";

Value quests() { return host("QuestController").call("getInstance"); }

/// Whether the game has what the chest of a stage holds.
bool isKnown(const QuestStage& stage) { return quests().call("isStageRDExist", stage.reward).flag(); }

/// Big and small, from side to side, and still for a moment.
Ref<Action> shake() {
  // One round takes 1.7 seconds: 0.2 to grow, 0.3 to tilt both ways and back, 0.2 to shrink and 1
  // at rest. It ends at rotation 0 and scale 1, so the rounds join without a jump.
  return repeatForever(sequence(
      {scaleTo(0.2, 1.1), rotateTo(0.1, -7.5), rotateTo(0.1, 7.5), rotateTo(0.1, 0), scaleTo(0.2, 1), delay(1)}));
}

}  // namespace

QuestStageBox::QuestStageBox(QuestLayout& ui) : ui(ui) {
  flights = add(make<Node>());
  hand = ui.m_stageNode->add(make<PointingHand>("FingerHit"));
  hand->setPosition(ui.m_boxIconNode->getPosition());
  // Transparent but not hidden, because this button is what takes the tap on the chest.
  ui.m_stageBtn->setOpacity(0);
  for (Node* place : {&*ui.m_fireNode1, &*ui.m_fireNode2}) addParticles(*place, "UiFire_", 1, 4);
  ui.m_stageBtn.on([this] { onClickStageBtn(); });
  refreshOn(*this, {"quest.stage.update"}, [this] { refresh(); });
}

void QuestStageBox::refresh() {
  const QuestStage stage = currentStage();
  ui.m_stageNode->setVisible(stage.isShown);
  ui.m_fire->setVisible(stage.isShown);
  if (!stage.isShown) return;
  // Counts run on from the first stage, so the start is taken off both numbers. With start 10, end
  // 30 and count 25 the labels read "15" and " / 20". A count below the start shows as 0.
  ui.m_stageStartLabel->setString(std::to_string(std::max<std::int64_t>(stage.count - stage.start, 0)));
  ui.m_stageEndLabel->setString(" / " + std::to_string(stage.end - stage.start));
  ui.m_progressFront->setVisible(stage.part() > 0);
  ui.m_progressEnd->setVisible(stage.part() == 1);
  ui.m_stageMoveNode->setPositionX(stage.part() * ui.m_stagePro->getContentSize().width);
  showChest(stage);
}

void QuestStageBox::showChest(const QuestStage& stage) {
  Node& chest = *ui.m_boxIconNode;
  // The shaking may be cut off halfway, say tilted by 7.5 degrees at scale 1.1, so rotation and
  // scale are put back by hand once it has stopped.
  chest.stopAllActions();
  chest.setRotation(0);
  chest.setScale(1);
  showIcon(chest, {{"quest_gaojibaoxiang.png"}});
  if (stage.isFull()) {
    chest.runAction(shake());
    // The hand points until the flag is set, which happens on the first tap that has to ask for
    // the contents.
    if (!engine().defaults.getBoolForKey(guideFinished)) hand->pointAt(0);
  } else {
    // Works on the sprites that showIcon() has just put there, so it has to come after it.
    for (const auto& picture : chest.getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, true);
  }
}

void QuestStageBox::flyFromClaim() {
  auto& pressed = QuestMemory::getInstance().worldPt;
  // With no remembered press, or with the stage hidden, there is nothing to fly from or to, and
  // the bar is brought up to date at once.
  if (!pressed || !ui.m_stageNode->isVisible()) return refresh();
  // Taking the point also empties it, so that one press gives one flight. It was stored in the
  // coordinates of the scene and is needed in those of this node.
  const Point from = convertToNodeSpace(*std::exchange(pressed, std::nullopt));
  flights->removeAllChildren();
  flySparks(*flights,
            {.from = from, .to = placeIn(*this, *ui.m_particleNode), .seconds = 0.7, .rest = 0.2, .fading = 0.1},
            [this] { refresh(); });
}

void QuestStageBox::ask(GameRequest request, std::function<void()> call) {
  request.thing = chestThing;
  wait.begin(*ui.m_stageBtn);
  // The answer may come after this node is gone, hence whileAlive() around the callback that
  // touches `wait`.
  askGame(std::move(request), std::move(call), whileAlive(*this, [this] { wait.end(); }));
}

void QuestStageBox::onClickStageBtn() {
  if (isAsked(chestThing)) return;
  const QuestStage stage = currentStage();
  if (isKnown(stage)) return showContents();
  engine().defaults.setBoolForKey(guideFinished, true);
  const auto told = whileAlive(*this, [this] {
    if (isRunning()) showContents();  // the player may look at something else by now
  });
  // The id is copied into the call, as `stage` ends with this method. Whether the answer is there
  // is checked against the stage of that moment.
  ask({.news = {"get.rt.reward.info"}, .isOver = [] { return isKnown(currentStage()); }, .succeeded = told},
      [reward = stage.reward] { quests().call("startGetRewardById", reward); });
}

void QuestStageBox::showContents() {
  const QuestStage stage = currentStage();
  openRewardBox({.rewards = quests().call("getStageRDById", stage.reward),
                 .missing = std::max<std::int64_t>(stage.end - stage.count, 0),
                 .claim = whileAlive(*this, [this] { getStageRd(); }),
                 .isCongratulated = true});
}

void QuestStageBox::getStageRd() {
  // The window may have been opened twice.
  if (isAsked(chestThing) || !currentStage().isFull()) return;
  ask({.news = {"quest.stage.update"}}, [] { quests().call("startGetStageRd"); });
  host("GameController").call("callXCApi", "action=questStageRd_click");
  host("FBUtiliesInLua").call("addEvent_questStageRd_click");
}

}  // namespace kingdom
