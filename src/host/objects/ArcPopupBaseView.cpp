#include "host/objects/answers.h"

namespace kingdom {

namespace {

Value coverScreen(ReferenceHost& host, const HostCall& call) {
  dynamic_cast<Node&>(*call.self).setContentSize(engine().getScreenSize());
  return !host.data["refuseViews"].flag();
}

/// What these popups have beyond those of PopupBaseView.
const HostOperations arcPopup{"ArcPopupBaseView",
                              {{"create", coverScreen}, {"init", coverScreen}, {"setIsLua", heard}}};

}  // namespace

}  // namespace kingdom
