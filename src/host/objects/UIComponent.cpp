#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations uIComponent{"UIComponent",
                                 {
                                     {"getInstance", instance("UIComponent")},
                                     {"guideFunc", heard},
                                     {"onChatBtnClick", heard},
                                     {"onMailClick", heard},
                                     {"onMoveAndPlay", heard},
                                     {"onPopupReturnClick", heard},
                                     {"setCalSubscribBtnVisbile", heard},
                                     {"showPopupView", heard},
                                 }};

}  // namespace

}  // namespace kingdom
