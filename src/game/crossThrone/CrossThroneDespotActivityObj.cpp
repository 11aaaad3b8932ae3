#include "CommonLib/externPlus.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/crossThrone/CrossThroneManager.h"

namespace kingdom {

namespace {

/// The war for the castles among other events. What is said of it is the time of the player's own castle.
class CrossThroneDespotActivityObj : public ActivityEventObjForLua {
 public:
  std::string getGameTickStr() const override {
    const auto time = CrossThroneManager::getDespotStateTime(CrossThroneManager::getDespotId());
    return time ? time->text : "";
  }

  void requestActivityDetail() override {
    if (isFunOpenByKey("overlord")) CrossThroneManager::requestCrossThroneData();
  }
};

const RegisterActivityType<CrossThroneDespotActivityObj> type{ActivityType::Despot};

}  // namespace

}  // namespace kingdom
