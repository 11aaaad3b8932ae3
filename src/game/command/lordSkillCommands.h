#pragma once

#include <functional>
#include <string>

#include "game/skill/Lord.h"

/// What the lord's skills ask of the server. A good reply changes the lord whatever is on the screen, a refusal is
/// shown as its text. To `isAsked` the lord is known by his uuid.
namespace kingdom {

/// The levels of a line on a page, again and again until the server has answered. After a refusal they stay as the
/// player has set them.
void saveLordLine(const Lord& lord, const std::string& line, int page);
/// One skill that was raised. The game hears of a refusal and takes the point back.
void saveLordSkill(const Lord& lord, const std::string& line, const LordSkill& raised, int page);

/// Takes back all points of a page, for the item of that uuid or, when it is "", for gold. `cleared` gets what had been
/// spent.
void clearLordPage(const Lord& lord, int page, const std::string& itemUuid,
                   std::function<void(const Lord::Points& spent)> cleared);
/// Makes a page the active one, for gold. "GeneralSkillSwitch_back" tells of the reply, which may have left the page as
/// it was.
void activateLordPage(const Lord& lord, int page);

/// Learns a line that stands at that place of those to choose from.
void learnLordLine(const Lord& lord, const std::string& line, int place);
/// Gives up a line that stands at that place of the lord's, or none at -1, and lets chance offer others.
void rerollLordLine(const Lord& lord, const std::string& line, int place, int page);

}  // namespace kingdom
