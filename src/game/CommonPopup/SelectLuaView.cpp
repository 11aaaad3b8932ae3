/*
 * Shows a window in which the player picks a whole number, by a bar, a field or two tap areas. All
 * of them work on one CountPicker, which holds the number and its range, so the confirm button
 * needs to ask only there. The answer goes straight to the function that came with the arguments,
 * and then the window closes.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/utility/numberTexts.h"
#include "screen/CountPicker.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks for a number from 1 to "maxNum" and hands it to the function "callBack". "tipStr" is the question, ready to
/// show.
class SelectLuaView : public PopupView {
 public:
  explicit SelectLuaView(const Value& arguments)
      : maxNum(arguments["maxNum"].integer()), callBack(arguments["callBack"]), tipStr(arguments["tipStr"]) {}

  void build() override {
    // A maximum of 0 leaves no number to offer, so the window gives up before it loads its layout.
    if (maxNum < 1) return giveUp();
    load(ui);
    coverScreen(ui.m_infoNode);
    if (tipStr) ui.m_infoLabel->setString(tipStr.text());
    ui.m_numMaxText->setString("/" + CC_CMDITOA(maxNum));
    ui.m_useBtn->setTitle(getLang("confirm"));
    // The range is set before the picker is shown in the bar and the field, which then starts at
    // the lowest number.
    count.setRange(1, maxNum);
    count.showInBar(ui.m_barNode);
    const auto field = count.showInField(ui.m_editNode);
    field->setText("1");
    if (CCCommonUtilsForLua::isIosAndroidPad()) field->setFontSize(44);
    ui.m_useBtn.on([this] {
      // callBack and count belong to the window, so they are used before it closes.
      callBack(count.getValue());
      closeSelf();
    });
    listenToTaps();
  }

 private:
  /// Plus and minus are no buttons here, only places of the panel.
  void listenToTaps() {
    const auto taps = add(make<TapTracker>(TapLimit{tapSlip()}));
    taps->addArea(ui.m_subArea, [this] { count.step(-1); });
    taps->addArea(ui.m_addArea, [this] { count.step(1); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both, tapSlip()});
  }

  struct Ui : Layout {
    Ui() : Layout("SelectLuaView", {.groups = {1}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_infoNode);
    OUTLET(Label, m_infoLabel);
    OUTLET(Label, m_numMaxText);
    OUTLET(Node, m_editNode);
    OUTLET(Node, m_barNode);
    OUTLET(Node, m_subArea);
    OUTLET(Node, m_addArea);
    OUTLET(ControlButton, m_useBtn, "onUseClick");
  } ui;
  const std::int64_t maxNum;
  const Value callBack;
  const Value tipStr;
  CountPicker count;
};
const RegisterScreen<SelectLuaView> screen{"game.CommonPopup.SelectLuaView"};

}  // namespace

}  // namespace kingdom
