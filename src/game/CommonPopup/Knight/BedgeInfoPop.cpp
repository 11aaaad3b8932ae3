/*
 * Shows picture, name, amount and description of the item whose id it is given, and closes on a
 * touch outside.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Tells what a badge is.
class BedgeInfoPop : public PopupView {
 public:
  explicit BedgeInfoPop(const Value& arguments) : itemId(arguments["itemId"].text()) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    showIcon(*ui.m_picNode, {{itemPicture(itemId), 90}});
    // An item that is not found falls back to a default ToolInfo, so the lines below need no check
    // of their own.
    const auto badge = getToolInfo(itemId).value_or(ToolInfo());
    // The amount appears only from two upwards: 3 adds "X3" to the name, 1 adds nothing.
    ui.m_nameLabel->setString(badge.name + (badge.count > 1 ? "   X" + std::to_string(badge.count) : ""));
    ui.m_desLabel->setString(badge.des.empty() ? "" : getLang(badge.des));
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("qiandaoTips_lua.ccbi", {.groups = {11}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::string itemId;
};

const RegisterScreen<BedgeInfoPop> screen{"game.CommonPopup.Knight.BedgeInfoPop"};

}  // namespace

}  // namespace kingdom
