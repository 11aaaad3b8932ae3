/*
 * Gives the layer the main screen's component as a record whose fields are nodes: the icons of
 * four stocks, a return button and two labels with the coordinates of the home point. The icons
 * hang in the scene and are found again by name, while the button and the labels are made anew for
 * each request. The other calls go to the common answer heard.
 */
#include "engine/Control.h"
#include "engine/Label.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The icon of a stock at the top of the screen.
Value stockIcon(const char* name, double x) {
  Node& screen = engine().scene();
  // The name is the key: an icon already in the scene is given back as it stands, so repeated
  // requests do not pile up nodes.
  if (const auto shown = screen.find(name)) return shown;
  const auto icon = screen.add(make<Node>());
  icon->setName(name);
  // Stands 20 below the scene's top edge, at 940 when the scene is 960 high. The callers place the
  // four icons 160 apart, from 20 to 500.
  icon->setPosition(x, screen.getContentSize().height - 20);
  return icon;
}

const HostOperations uIComponent{"UIComponent",
                                 {
                                     {"getInstance",
                                      [](ReferenceHost& host, const HostCall&) -> Value {
                                        // The point is a list with x first and y second: [512,
                                        // 300] puts "512" into m_xCoordText and "300" into
                                        // m_yCoordText.
                                        const Value& home = host.data["world"]["selfPoint"];
                                        return make<HostRecord>("UIComponent",
                                                                Value{{"m_foodIcon", stockIcon("m_foodIcon", 180)},
                                                                      {"m_ironIcon", stockIcon("m_ironIcon", 340)},
                                                                      {"m_popupReturnBtn", make<ControlButton>()},
                                                                      {"m_stoneIcon", stockIcon("m_stoneIcon", 500)},
                                                                      {"m_woodIcon", stockIcon("m_woodIcon", 20)},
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
