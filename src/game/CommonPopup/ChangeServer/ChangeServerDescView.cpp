/*
 * Shows an advert and the conditions of a transfer, sells the pack with the needed items, and
 * leads on to the panel where a server is picked. build() calls open() of TransferPanel first,
 * because that loads the layout and creates the pack that the click handler uses later. News of a
 * payment or of changed items makes showItems() draw the count again. The screen opens on an
 * event, and the host function of a similar name just fires that event.
 */
#include "CommonLib/hostEvents.h"
#include "game/CommonPopup/ChangeServer/ChangeServerController.h"
#include "game/CommonPopup/ChangeServer/TransferPanel.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/ScrollColumn.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Tells who may go to another server, and leads there.
class ChangeServerDescView : public TransferPanel {
 public:
  void build() override {
    open(ui, ui.m_ruleList, ui.m_confirmBtn1);
    addAdvert();
    addRules();
    ui.m_iconTips->setString(getLang("153531"));
    ui.m_confirmBtn2->setTitle(getLang("153554"));
    ui.m_confirmBtn1.on([this] { pack->buy(); });
    ui.m_confirmBtn2.on([] { openPanel("game.CommonPopup.ChangeServer.ChangeServerView"); });
    refreshOn({PAYMENT_COMMAND_RETURN, MSG_TOOL_CHANGE}, [this] { showItems(); });
  }

 private:
  void addAdvert() {
    loadPack("huodong_2");
    const auto picture = CCLoadSprite::createSprite("changeServerAd.png");
    // Without the picture the panel still works, merely with an empty head.
    if (!picture) return;
    // The middle of the lower edge sits on the node, so the picture extends upwards from it.
    picture->setAnchorPoint({0.5, 0});
    ui.m_head_pic->addChild(picture);
  }

  void addRules() {
    const auto condition = [](const char* field) { return CCCommonUtilsForLua::getPropById("6700001", field); };
    // Takes the size that the list has after open() has stretched it, so addRules() must not run
    // before open().
    const auto rules = ui.m_ruleList->add(make<ScrollColumn>(ui.m_ruleList->getContentSize()));
    rules->setBounceable(true);
    // The order matters: k2 fills the first gap of the text and k1 the second.
    rules->write(getLang("153552", condition("k2"), condition("k1")),
                 {.fontSize = 22, .color = {124, 101, 68}, .align = Align::Left, .width = 600});
  }

  void showItems() {
    showItem(*ui.m_iconNode, ChangeServerController::transferItem, 88);
    ui.m_itemNum->setString(std::to_string(itemCount(ChangeServerController::transferItem)));
  }

  struct RulesUi : Ui {
    RulesUi() : Ui("Lua_ChangeServerDescView.ccbi", {.groups = {7, 8, 310, 505}}) {}
    OUTLET(Node, m_ruleList);
    OUTLET(Node, m_head_pic);
    OUTLET(ControlButton, m_confirmBtn1, "onConfirmClick1");
  } ui;
};

const RegisterScreen<ChangeServerDescView> screen{"game.CommonPopup.ChangeServer.ChangeServerDescView"};
const OpenEvent opener{"open_ChangeServerPage", screen.path, OpenEvent::Panel};
/// The game also calls it by name.
const HostFunction named{"onOpen_ChangeServerPage",
                         [](const Value& data) { onFireEvent("open_ChangeServerPage", data); }};

}  // namespace

}  // namespace kingdom
