/*
 * Turns the bonuses of an office into lines of text, in two ways. One sets what the holders give
 * beside what the player has from elsewhere; the other sets it beside the change that a different
 * hero in one post would bring. Both take the name and the lock from namedLine and the totals from
 * sumsOf, and round a figure before it becomes text.
 */
#include "game/hero/NewHeroGarrison/officeLines.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/utility/numberTexts.h"
#include "screen/effects.h"

namespace kingdom {

namespace {

struct Sums {
  double holders = 0;
  double all = 0;  ///< holders included
};

const HeroOffices& offices() { return HeroManager::getInstance().offices; }

/// One office lets more wounded be nursed: by so many soldiers, and by a part of them. Both show as a part.
bool isHospitalBonus(const HeroOffice& office, std::size_t place) { return office.id == "53834" && place == 2; }

// Soldiers are turned into a percentage of the beds, so that they can be added to an effect that
// is a percentage already. With 2000 beds, 100 soldiers make 5, and a further 3 gives 8. Without
// beds the part is 0, which avoids a division by zero.
Sums hospitalSums() {
  const double beds = host("ArmyController").call("getInstance").call("getMaxNumByType", 2, true).number();
  const auto part = [beds](double soldiers) { return beds > 0 ? soldiers * 100 / beds : 0; };
  const auto all = [](int effect) { return playerEffect(effect); };
  return {.holders = part(offices().bonus("73")) + offices().bonus("57"), .all = part(all(73)) + all(57)};
}

Sums sumsOf(const HeroOffice& office, std::size_t place) {
  if (isHospitalBonus(office, place)) return hospitalSums();
  const auto& effects = office.bonuses[place].effects;
  return {.holders = offices().given(office, effects), .all = playerEffect(effects)};
}

OfficeLine namedLine(const HeroOffice& office, const OfficeBonus& bonus) {
  // A bonus that needs one holder or none is not locked even in an empty office. One that needs 3
  // is locked with 2 holders and open with 3.
  OfficeLine line{.name = getLang(bonus.name),
                  .isLocked = bonus.neededHolders > 1 && bonus.neededHolders > office.holderCount()};
  if (line.isLocked) line.name += "(" + getLang("169930", bonus.neededHolders) + ")";
  return line;
}

/// The game's sums are off by a little: what rounds to nothing has no sign.
std::string rounded(double value) { return CC_ITOA_1(std::abs(value) < 0.05 ? 0 : value); }

double sumOf(const std::string& heroId, const std::vector<std::string>& effects) {
  double sum = 0;
  // An empty id stands for a free post and adds nothing.
  for (const auto& effect : effects) sum += heroId.empty() ? 0 : heroEffect(heroId, effect);
  return sum;
}

}  // namespace

std::vector<OfficeLine> officeLines(const HeroOffice& office) {
  std::vector<OfficeLine> lines;
  for (std::size_t place = 0; place < office.bonuses.size(); ++place) {
    const OfficeBonus& bonus = office.bonuses[place];
    const Sums sums = sumsOf(office, place);
    OfficeLine line = namedLine(office, bonus);
    // The total includes what the holders give, so that is taken out here, or it would count in
    // both figures. A locked bonus keeps the whole total.
    line.base = bonus.format(rounded(line.isLocked ? sums.all : without(sums.all, sums.holders)));
    line.extra = bonus.format(rounded(sums.holders));
    lines.push_back(std::move(line));
  }
  return lines;
}

std::vector<OfficeLine> officeLines(const HeroOffice& office, HeroOffice::Post post, const std::string& heroId) {
  std::vector<OfficeLine> lines;
  for (std::size_t place = 0; place < office.bonuses.size(); ++place) {
    const OfficeBonus& bonus = office.bonuses[place];
    // Compares the hero with the present holder of this post alone, then applies the weight of the
    // post. A hero who gives less than the holder makes the change negative.
    const double change =
        without(sumOf(heroId, bonus.effects), sumOf(office.holders[post], bonus.effects)) * offices().weight(post);
    OfficeLine line = namedLine(office, bonus);
    const std::string text = rounded(change);
    // The sign is read after rounding: a change of -0.03 has become 0, so it gets a plus and does
    // not count as a loss.
    line.isLoss = text.starts_with('-');
    line.base = bonus.format(rounded(sumsOf(office, place).holders));
    line.extra = (line.isLoss ? "" : "+") + text + bonus.format.unit;
    lines.push_back(std::move(line));
  }
  return lines;
}

}  // namespace kingdom
