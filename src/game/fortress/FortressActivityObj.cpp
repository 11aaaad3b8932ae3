#include "game/controller/ActivityEventObjForLua.h"
#include "game/fortress/FortressController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

FortressController& expedition() { return FortressController::getInstance(); }

/// The expedition among the game's activities.
class FortressActivityObj : public ActivityEventObjForLua {
 public:
  /// The stage takes turns with the time left, each for five seconds, until it is over.
  std::string getGameTickStr() const override {
    constexpr int stages = 9;
    const bool isOver = getCurActivityStageAndLeftTime().stage == ActivityStage::Preparing;
    const auto* stage = isOver || getWorldTime() % 10 < 5 ? nullptr : expedition().getCurStageData();
    if (!stage) return getNormalGameTickStr();
    return getLang("105835", expedition().getCurStage() + 1, stages) + " " + stage->getName();
  }

  void requestActivityDetail() override { FortressController::startGetPointData(); }

 protected:
  /// The state of the expedition comes with the activity.
  void parse(const Value& params) override {
    ActivityEventObjForLua::parse(params);
    expedition().endGetPointData(params);
  }
};

const RegisterActivityType<FortressActivityObj> type{ActivityType::Expedition};

}  // namespace

}  // namespace kingdom
