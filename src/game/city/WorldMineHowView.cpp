/*
 * Lays a title and one scrolling text over the screen, and closes when a touch falls outside
 * m_touchNode.
 */
#include "CommonLib/externPlus.h"
#include "screen/ScrollColumn.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Explains what the neutral land's event is about, and so what brings scores.
class WorldMineHowView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleLabel->setString(getLang("165223"));
    const auto text =
        ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize(), ScrollColumn::InTheMiddle));
    text->write(getLang("165148"));
    // Touches on the text go on to what lies beneath instead of ending here, so the column doesn't
    // keep them from the other nodes that listen.
    text->setSwallowsTouches(false);
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("WorldMineHowView_Lua.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode);
  } ui;
};

const RegisterScreen<WorldMineHowView> screen{"game.city.WorldMineHowView"};

}  // namespace

}  // namespace kingdom
