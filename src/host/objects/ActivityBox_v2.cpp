#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The game's panel of running activities, which answers its own tap.
class ActivityPanel : public Node {
 public:
  Value call(std::string_view operation, const Arguments& arguments) override {
    return askHost({"ActivityBox_v2", operation, arguments, this});
  }
};

const HostOperations activityBox_v2{
    "ActivityBox_v2",
    {
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<ActivityPanel>(); }},
        {"onTouchFunc", heard},
    }};

}  // namespace

}  // namespace kingdom
