/*
 * Shows the two kingdoms of an expedition with their scores, flags and bars, above a countdown to
 * the end of the activity. `begin` must run once before `refresh`: it sets up the bars and creates
 * the countdown that `refresh` uses. After that, `refresh` hands each kingdom's data to its
 * `Side`.
 */
#include "game/fortress/ExpeditionHeader.h"

#include "game/controller/ActivityController.h"
#include "game/fortress/FortressController.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/PeriodEnd.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

ExpeditionHeader::ExpeditionHeader(Layout& ui, FlagPicture flagOf)
    : flagOf(flagOf),
      notice(ui, "m_noticeLabel"),
      timeTitle(ui, "m_ttLabel"),
      time(ui, "m_timeLabel"),
      top(ui, "m_topNode"),
      ground(ui, "m_bgNode"),
      own(ui, "left"),
      opponent(ui, "right") {}

void ExpeditionHeader::begin(Node& panel, double sparksBelow) {
  notice->setString(getLang("170900"));
  addWrapSprite(ground, "technology_09.png", engine().getScreenSize().height);
  addParticles(*top, "Gift_", 1, 2)->setPositionY(-sparksBelow);
  own.clipped.adopt(own.bar);
  // The opponent's bar is clipped from the right, so the two bars mirror each other.
  opponent.clipped.adopt(opponent.bar, ClippedBar::From::Right);
  countdown = panel.add(make<Countdown>([] { return ActivityController::timeLeft(FortressController::activityId); },
                                        [this](const TimeLeft& left) {
                                          // Once the activity is closed, the labels keep their
                                          // last texts.
                                          if (!ActivityController::isActivityOpen(FortressController::activityId))
                                            return;
                                          timeTitle->setString(getLang("150284", ""));
                                          time->setString(getLang("170948", left.text()));
                                        }));
  panel.add(make<PeriodEnd>(FortressController::getStageEnd, FortressController::startGetPointData, getWorldTime));
}

void ExpeditionHeader::refresh() {
  countdown->refresh();
  const auto& kingdoms = FortressController::getInstance().getCountryData();
  // Unless there are exactly two kingdoms, both sides stay as they are. The first one belongs on
  // the left, the second on the right.
  if (kingdoms.size() != 2) return;
  own.show(kingdoms[0], flagOf);
  opponent.show(kingdoms[1], flagOf);
}

// The side's name is built into the names of the nodes: "left" gives "m_leftCountryLabel" and
// "m_leftProSpr".
ExpeditionHeader::Side::Side(Layout& ui, const std::string& side)
    : name(ui, "m_" + side + "CountryLabel"),
      points(ui, "m_" + side + "NumLabel"),
      allPoints(ui, "m_" + side + "ProNumLabel"),
      banner(ui, "m_" + side + "BannerNode"),
      bar(ui, "m_" + side + "ProSpr") {}

void ExpeditionHeader::Side::show(const ExpeditionKingdom& kingdom, FlagPicture flagOf) {
  const auto score = static_cast<double>(kingdom.score);
  name->setString(kingdom.name);
  points->setString(CC_ITOA_K(score));
  allPoints->setString(CC_CMDITOA(kingdom.score));
  showIcon(*banner, {{flagOf(kingdom.banner), 94, false}});
  // Each bar measures its score against `fullBar`, not against the other kingdom, so one side's
  // bar does not depend on the other's score.
  clipped.setPart(ratio(score, fullBar));
}

}  // namespace kingdom
