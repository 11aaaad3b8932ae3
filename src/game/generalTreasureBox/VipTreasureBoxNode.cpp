/*
 * Runs a light over the prizes of a turntable that are still to be won and lets it come to rest on
 * the one the caller names. A turn begins with start, goes on frame by frame, gets its target from
 * stopAt when the result is there, and ends with the stopped callback, which also tells whether
 * there was a result. The light counts its places among the remaining prizes and not among the
 * cells, so the list made by start has to stay as it is until the turn is over.
 */
#include "game/generalTreasureBox/VipTreasureBoxNode.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/alliance/membership.h"
#include "screen/PressTip.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// What the layout of a cell knows by its tag.
enum CellPart { Ground = 1, WonMark = 2 };

/// The fewer prizes are left, the more laps the light takes.
SpinRules rulesFor(std::size_t prizes) {
  // 12 prizes get 3 laps, 5 get 6 and 4 get 10; that is 36, 30 and 40 cells, so the way stays of
  // similar length although the laps get shorter.
  return {.lap = static_cast<double>(prizes), .speed = 13, .laps = prizes > 8 ? 3 : prizes > 4 ? 6 : 10, .slowing = 4};
}

}  // namespace

// The number completes the names: "3" gives m_node3, m_picNode3 and so on. The place must be
// declared before the other outlets, since they are built with it.
VipTreasureBoxNode::Cell::Cell(Layout& ui, const std::string& number)
    : place(ui, "m_node" + number),
      icon(ui, "m_picNode" + number, place),
      count(ui, "m_numText" + number, place),
      sign(ui, "m_hasGotSign" + number, place) {}

VipTreasureBoxNode::Ui::Ui()
    : Layout("VipTreasureBoxNode.ccbi"), cells{{*this, "1"}, {*this, "2"},  {*this, "3"},  {*this, "4"},
                                               {*this, "5"}, {*this, "6"},  {*this, "7"},  {*this, "8"},
                                               {*this, "9"}, {*this, "10"}, {*this, "11"}, {*this, "12"}} {}

VipTreasureBoxNode::VipTreasureBoxNode() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_nodeLight->setVisible(false);
  ui.m_clickBtn_Quick->setVisible(false);
  ui.m_btnShare->setVisible(false);
  ui.m_btnShare->setTitle(getLang("107098"));
  ui.m_btnShare.on([this] { share(); });
  add(make<TapTracker>())->addButton(ui.m_clickBtn_Quick, [this] { light.skip(); });
  // The tips are made once for the cells and look up the prize when pressed, so a later show needs
  // no new ones.
  for (std::size_t i = 0; i < mostTurntablePrizes; ++i) addTip(i);
  light.stopped = [this](bool isKnown) { stop(isKnown); };
}

void VipTreasureBoxNode::onEnter() {
  scheduleUpdate([this](double seconds) {
    // Before the first turn the list of remaining prizes is empty, and lightUp would divide by its
    // size.
    if (!isTurning()) return;
    light.tick(seconds);
    lightUp();
  });
}

void VipTreasureBoxNode::addTip(std::size_t prize) {
  const auto bubble = [this, prize] {
    return prize < prizes.size() && !isTurning() ? createItemBubble(prizes[prize].itemId) : nullptr;
  };
  const auto& cell = ui.cells[prize].place;
  const auto ground = cell->getChildByTag(Ground);
  add(make<PressTip>(ground ? ground : cell.get(), bubble, nullptr, PressTip::Place::AboveFinger));
}

void VipTreasureBoxNode::show(const std::vector<TurntablePrize>& shown) {
  // A call during a turn is dropped and not kept for later, so the caller has to show the prizes
  // again after the stop.
  if (isTurning() || !ui.isThere()) return;
  prizes = shown;
  ui.m_nodeLight->setVisible(false);
  for (std::size_t i = 0; i < std::min(prizes.size(), mostTurntablePrizes); ++i) showPrize(ui.cells[i], prizes[i]);
}

void VipTreasureBoxNode::showPrize(const Cell& cell, const TurntablePrize& prize) const {
  showItem(*cell.icon, prize.itemId, 108);
  // Comes after showItem, which puts the pictures there that are coloured here.
  for (const auto& picture : cell.icon->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, prize.isWon);
  cell.count->setString(std::to_string(prize.count));
  cell.sign->setVisible(prize.isWon);
  if (const auto mark = cell.place->getChildByTag(WonMark)) mark->setVisible(prize.isWon);
}

void VipTreasureBoxNode::start() {
  left.clear();
  for (std::size_t i = 0; i < prizes.size(); ++i) {
    // Keeps the numbers of the cells: with prizes 0 and 2 won out of five, the list is 1, 3, 4.
    if (!prizes[i].isWon) left.push_back(i);
  }
  if (left.empty() || !ui.isThere()) return;
  light.setPlace(0);
  light.start(rulesFor(left.size()));
  ui.m_nodeLight->setVisible(true);
  lightUp();
}

void VipTreasureBoxNode::stopAt(std::size_t prize) {
  const auto place = std::ranges::find(left, prize);
  if (place == left.end()) return;
  // Turns the prize into its place among the remaining ones: in the list 1, 3, 4 prize 3 is place
  // 1.
  light.stopAt(static_cast<double>(place - left.begin()));
  // Skipping is offered from here on, when the light has a target to jump to.
  ui.m_clickBtn_Quick->setVisible(isTurning());
  if (left.size() == 1) light.skip();
}

void VipTreasureBoxNode::lightUp() {
  // Rounds to the nearest place and wraps round: with three left, 2.6 becomes 3 and then 0, the
  // first again.
  const auto place = static_cast<std::size_t>(std::lround(light.getPlace())) % left.size();
  ui.m_nodeLight->setPosition(ui.cells[left[place]].place->getPosition());
}

void VipTreasureBoxNode::stop(bool isKnown) {
  ui.m_clickBtn_Quick->setVisible(false);
  if (isKnown) {
    lightUp();
    ui.m_bigParticleNode->removeAllChildren();
    addParticles(*ui.m_bigParticleNode, "particle/VIPacket_", 1, 3);
  }
  runAction(sequence({delay(0.2), callFunc([this, isKnown] {
                        // The copy keeps the function alive while it runs, even if the callee
                        // replaces the member or removes this node.
                        const auto tell = stopped;
                        if (tell) tell(isKnown);
                      })}));
}

/// Lets the alliance see in the chat what was won.
void VipTreasureBoxNode::share() const {
  if (isTurning() || prizes.empty()) return;
  if (!isInAlliance()) return hint(getLang("106204"));
  host("ChatController").call("shareVIPGiftBoxResault", sharedText(prizes), 1);
  hint(getLang("111137"));
}

}  // namespace kingdom
