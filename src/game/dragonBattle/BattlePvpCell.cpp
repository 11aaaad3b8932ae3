/*
 * Shows one battle between two alliances, with a button to watch it and a text about its time.
 * refresh() copies the row and fills both sides, then calls onEnterFrame() for all that depends on
 * the clock. The ticker added in build() repeats that last part, so a battle goes from coming to
 * running to over without a new row.
 */
#include "game/dragonBattle/BattlePvpCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/text.h"
#include "screen/Ticker.h"
#include "screen/allianceFlag.h"
#include "screen/placing.h"

namespace kingdom {

std::string shortened(const std::string& text, std::size_t longest) {
  return text.size() <= longest ? text : firstCharacters(text, 10) + "...";
}

void BattlePvpCell::build() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnLiveRed.on([this] {
    const BattleRow battle = row;  // the row may show another one meanwhile
    // The watch function may read the left side without a test because of this check. The times
    // are checked again at the tap.
    if (battle.left && isMatchOpen(battle.times)) battle.watch(battle);
  });
  add(make<Ticker>(1, [this] { onEnterFrame(); }));
}

void BattlePvpCell::refresh(const BattleRow& shown) {
  row = shown;
  ui.left.show(row.left);
  ui.right.show(row.right);
  onEnterFrame();
}

void BattlePvpCell::Side::show(const std::optional<BattleSide>& alliance) const {
  // Takes the field as a member pointer, so that three labels share one rule: without an alliance
  // the text is cleared.
  const auto figure = [&](const char* text, std::string BattleSide::*value) {
    return alliance ? getLang(text, (*alliance).*value) : "";
  };
  rank->setString(figure("132484", &BattleSide::rank));
  rate->setString(figure("132485", &BattleSide::rate));
  score->setString(figure("132486", &BattleSide::score));
  name->setString(alliance ? alliance->name : "");
  kingdom->setString(alliance ? alliance->kingdom : "");
  // Done before the early return, or a side without an alliance would keep the flag shown before.
  flag->removeAllChildren();
  if (!alliance) return;
  if (const auto picture = showAllianceFlag(*flag, alliance->icon))
    picture->setScale(alliance->icon.empty() ? 0.71 : 1);
}

void BattlePvpCell::onEnterFrame() {
  const MatchState state = matchState(row.times);
  const bool isComing = state == MatchState::Coming;
  ui.m_btnLiveRed->setVisible(row.isLive && (isComing || state == MatchState::Running));
  ui.m_iconTime->setVisible(row.isLive && isComing);
  ui.m_liveTime->setVisible(row.isLive);
  ui.m_liveTime->setString(isComing                       ? timeToStart(row.times)
                           : state == MatchState::Running ? getLang("140364")
                           : state == MatchState::Over    ? getLang(row.overText)
                                                          : "");
  // Comes after the text is set, since a new text can change the width of the label that the icon
  // stands before.
  putBefore(*ui.m_iconTime, *ui.m_liveTime);
}

}  // namespace kingdom
