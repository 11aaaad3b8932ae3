#include "screen/ScrollColumn.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Explains something at length: {"title", "content"}, both ready to show.
class TipsLongPopupView : public PopupView {
 public:
  explicit TipsLongPopupView(const Value& arguments)
      : title(arguments["title"].text()), content(arguments["content"].text()) {}

  bool build() override {
    if (!load(ui)) return false;
    coverScreen(ui.nodeccb);
    ui.nodeccb->setPositionY(100);
    ui.m_labelTitle->setString(title);
    const auto text = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize()));
    text->write(content, {.color = {66, 42, 0}});
    text->setSwallowsTouches(false);  // a finger that leaves the frame closes the window, wherever it came down
    closeOnTouchOutside(ui.m_clickArea);
    return true;
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("TipsLongPopupView.ccbi") {}
    OUTLET(Label, m_labelTitle);
    OUTLET(Node, m_clickArea);
    OUTLET(Node, m_listNode);
  } ui;
  std::string title;
  std::string content;
};
const RegisterScreen<TipsLongPopupView> screen{"game.CommonPopup.TipsLongPopupView"};

}  // namespace

}  // namespace kingdom
