/*
 * Builds four marked-up lines on the thrones, a state and then a loss for each kingdom, with the
 * loss at zero unless the flag for that throne is set. The front of the country data counts as the
 * own side and the back as the opponent, so the data must not be empty.
 */
#include "game/fortress/throneLines.h"

#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {

std::string line(const char* title, const std::string& rest) { return "<s 18><c d4a66fff>" + getLang(title) + rest; }

std::string stateText(bool isHeld) {
  return isHeld ? "<c f42300ff>" + getLang("170985") : "<c 00bb00ff>" + getLang("170986");
}

std::string lossText(bool isHeld, const ExpeditionKingdom& kingdom, double rate) {
  return "<c ffe9b5ff>" + CC_ITOA_K(isHeld ? rate * static_cast<double>(kingdom.score) : 0);
}

}  // namespace

std::array<std::string, 4> throneLines(const FortressController& expedition) {
  const auto& kingdoms = expedition.getCountryData();
  const double rate = expedition.getConfig().throneRate;
  const bool isOwnHeld = expedition.isSelfThroneOccupied();
  const bool isOtherHeld = expedition.isOpponentThroneOccupied();
  return {line("170983", stateText(isOwnHeld)), line("170987", lossText(isOwnHeld, kingdoms.front(), rate)),
          line("170984", stateText(isOtherHeld)), line("170988", lossText(isOtherHeld, kingdoms.back(), rate))};
}

// The rate is a fraction: 1.3 would give 130 and is held at 100.
std::string throneRateText(double rate) { return numberText(std::clamp(rate * 100, 0.0, 100.0)) + "%"; }

}  // namespace kingdom
