/*
 * Shows a turntable as it was shared in the chat, with the prizes read from the opener's text. It
 * uses the same node as the real turntable but starts no turn, so the prizes stand still and can
 * be pressed for their tips.
 */
#include "CommonLib/externPlus.h"
#include "game/generalTreasureBox/VipTreasureBoxNode.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What somebody has won at the VIPs' turntable and shared in the chat.
class VipTreasureBoxShareView : public PopupView {
 public:
  /// {"content"}: the shared text.
  explicit VipTreasureBoxShareView(const Value& arguments) : prizes(readSharedPrizes(arguments["content"].text())) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    centrePhoneLayout(*ui.nodeccb);
    ui.m_titleTTF->setString(getLang("111121"));
    const auto table = ui.m_nodeReward->add(make<VipTreasureBoxNode>());
    // Hangs the table by the middle of its upper edge from the top of its place.
    table->setAnchorPoint({0.5, 1});
    table->setPosition(ui.m_nodeReward->getContentSize().width / 2, ui.m_nodeReward->getContentSize().height);
    table->show(prizes);
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("VipTreasureBoxShareView.ccbi", {.groups = {11, 310}}) {}
    OUTLET(Node, m_nodeReward);
    OUTLET(Label, m_titleTTF);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::vector<TurntablePrize> prizes;
};

// Has to stand before the opener, which reads its path; objects of one source file are built in
// the order they are written.
const RegisterScreen<VipTreasureBoxShareView> screen{"game.generalTreasureBox.VipTreasureBoxShareView"};
const OpenEvent opener{"open_VipTreasureBoxShareView", screen.path, OpenEvent::QuietWindow};

}  // namespace

}  // namespace kingdom
