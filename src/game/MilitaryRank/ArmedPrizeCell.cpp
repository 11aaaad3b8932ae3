/*
 * Prepares and draws the rows of the prize ladder. A row comes either from a server record for
 * places in the ranking or from the property row of a military level. Both give the same struct of
 * title and goods, so one cell can draw either.
 */
#include "game/MilitaryRank/ArmedPrizeCell.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/rank/RankRewardWidget.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"

namespace kingdom {

ArmedPrizeRow readArmedPrizes(const Value& record) {
  const RankRewardWidgetData places{.bottomRank = record["min"].integer(), .topRank = record["max"].integer()};
  ArmedPrizeRow row{.title = places.title()};
  const Value prizes = record["reward"];
  for (const auto& prize : prizes.items())
    row.prizes.push_back({.type = R_GOODS, .id = prize["item"].text(), .amount = prize["num"].integer()});
  return row;
}

ArmedPrizeRow armedLevelPrizes(std::int64_t level) {
  // Rows of levels follow this id, so level 3 is read from 770003.
  constexpr std::int64_t beforeFirst = 770000;
  ArmedPrizeRow row{.title = armedLevelName(level)};
  for (const auto& prize : fields(CCCommonUtilsForLua::getPropById(std::to_string(beforeFirst + level), "reward"))) {
    // An entry without a count stands for one item: "200;5|201" gives five of the first and one of
    // the second.
    const std::int64_t count = prize.size() > 1 ? wholeNumber(prize[1]) : 1;
    row.prizes.push_back({.type = R_GOODS, .id = prize[0], .amount = count});
  }
  return row;
}

ArmedPrizeCell::ArmedPrizeCell(const ArmedPrizeRow& row, bool isEven, const Ref<PrizeTips>& tips) {
  constexpr double margin = 10;
  setContentSize(size);
  add(make<ColorLayer>(colors::black, isEven ? 80 : 40, size));
  const auto title = add(make<Label>(row.title, 24));
  title->setAnchorPoint({0, 1});
  title->setPosition(margin, size.height - margin);
  double x = margin;
  for (const auto& prize : row.prizes) {
    add(make<ArmedPrizeNode>(prize, tips))->setPosition(x, margin);
    // Prizes stand in a single line at 10, 130, 250 and so on. Five of them end at 600, within the
    // cell's width of 620.
    x += ArmedPrizeNode::side + margin;
  }
}

}  // namespace kingdom
