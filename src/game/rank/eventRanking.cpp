/*
 * Opens one panel with two views, a ranking and its rewards, and derives their server commands
 * from a single prefix: "paytotal" also gives "paytotal.hideking" and "paytotal.global.reward".
 */
#include "game/rank/eventRanking.h"

#include "CommonLib/externPlus.h"
#include "screen/screens.h"

namespace kingdom {

void openEventRanking(const std::string& title, const std::string& command, std::int64_t endTime) {
  constexpr int ranking = 1;
  constexpr int rewards = 2;
  // An endTime of 0 or less is passed as an empty Value, not as a number.
  openPanel("game.rank.ActivityRankListView",
            {{"titleName", getLang(title)},
             {"view1",
              {{"viewType", ranking},
               {"viewInfoMsg", command + ".ranking"},
               {"viewHideMsg", command + ".hideking"},
               {"endTime", endTime > 0 ? Value(endTime) : Value()},
               {"btnName", getLang("140477")}}},
             {"view2",
              {{"viewType", rewards}, {"viewInfoMsg", command + ".global.reward"}, {"btnName", getLang("140041")}}}});
}

}  // namespace kingdom
