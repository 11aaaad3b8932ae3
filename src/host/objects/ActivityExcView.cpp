#include "CommonLib/PopupBaseView.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A screen of the game that an activity leads to. It bears the name of its class.
HostOperation screen(const char* name) {
  return [name](ReferenceHost&, const HostCall&) -> Value {
    const auto view = make<PopupBaseView>();
    view->setName(name);
    return view;
  };
}

const HostOperations activityExcView{"ActivityExcView", {{"create", screen("ActivityExcView")}}};
const HostOperations activityExcNewView{"ActivityExcNewView", {{"create", screen("ActivityExcNewView")}}};
const HostOperations activityVoteView{"ActivityVoteView", {{"create", screen("ActivityVoteView")}}};

}  // namespace

}  // namespace kingdom
