/*
 * Gives the cup's activity entry a countdown to the next date of the season, and requests the
 * cup's data when its detail is asked for. The countdown is worked out from the shared season data
 * on each call; nothing is stored here.
 */
#include "CommonLib/externPlus.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

/// The cup among other events. What is said of it follows the player's alliance through the season.
class DragonWorldCupActivityObj : public ActivityEventObjForLua {
 public:
  std::string getGameTickStr() const override {
    const WorldCupData& season = DragonWorldCupManager::getWorldCupData();
    if (season.seasonOver) return getLang("140225");
    const std::int64_t now = getTimeStamp();
    const struct {
      std::int64_t time;
      const char* text;
      bool isForAll;
    } steps[] = {
        {season.applyStartTime, "140162", true},  {season.applyEndTime, "140163", true},
        {season.matchStartTime, "140275", false}, {season.battleBeginTime, "140276", false},
        {season.battleEndTime, "140093", false},
    };
    // The steps have to stay in order of time, as the first one still ahead wins. With
    // applyStartTime past, now 440 and applyEndTime 500, text 140163 gets the 60 seconds left.
    // Without applyState there is no text once applyEndTime has passed.
    for (const auto& step : steps) {
      if (now < step.time && (step.isForAll || season.applyState))
        return getLang(step.text, format_time(static_cast<double>(step.time - now)));
    }
    return {};
  }

  void requestActivityDetail() override {
    if (isFunOpenByKey("wag_switch")) DragonWorldCupManager::requestActivityData();
  }
};

const RegisterActivityType<DragonWorldCupActivityObj> type{ActivityType::DragonWorldCup};

}  // namespace

}  // namespace kingdom
