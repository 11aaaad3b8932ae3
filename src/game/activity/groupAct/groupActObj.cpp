#include "game/controller/ActivityEventObjForLua.h"
#include "game/utility/gameConst.h"

namespace kingdom {

namespace {

/// Several events behind one entry: always running, with nothing to count down.
class groupActObj : public ActivityEventObjForLua {
 public:
  StageAndTime getCurActivityStageAndLeftTime() const override { return {ActivityStage::Running, -2}; }
};
const RegisterActivityType<groupActObj> type{ActivityType::Group};

}  // namespace

}  // namespace kingdom
