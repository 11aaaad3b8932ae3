#include "engine/Control.h"
#include "engine/Label.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations uIComponent{"UIComponent",
                                 {
                                     {"getInstance",
                                      [](ReferenceHost& host, const HostCall&) -> Value {
                                        const Value& home = host.data["world"]["selfPoint"];
                                        return make<HostRecord>("UIComponent",
                                                                Value{{"m_popupReturnBtn", make<ControlButton>()},
                                                                      {"m_xCoordText", make<Label>(home[0].text())},
                                                                      {"m_yCoordText", make<Label>(home[1].text())}});
                                      }},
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
