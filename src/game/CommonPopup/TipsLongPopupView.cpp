#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "screen/ScrollColumn.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Explains something at length: {"title", "content"}, both ready to show. Above the text there may stand a "picture",
/// by its name, or a node under "icon".
class TipsLongPopupView : public PopupView {
 public:
  explicit TipsLongPopupView(const Value& arguments)
      : title(arguments["title"].text()), content(arguments["content"].text()), icon(arguments["icon"].object<Node>()) {
    if (const std::string picture = arguments["picture"].text(); !picture.empty()) {
      icon = CCLoadSprite::createSprite(picture);
    }
  }

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + 100);
    ui.m_labelTitle->setString(title);
    const auto text =
        ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize(), ScrollColumn::InTheMiddle));
    if (icon) {
      CCCommonUtilsForLua::setSpriteMaxSize(icon, text->getViewSize().height / 2);
      text->hang(icon);
      text->skip(10);
    }
    text->write(content, {.color = {66, 42, 0}});
    text->setSwallowsTouches(false);  // a finger that leaves the frame closes the window, wherever it came down
    closeOnTouchOutside(ui.m_clickArea);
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
  Ref<Node> icon;
};
const RegisterScreen<TipsLongPopupView> screen{"game.CommonPopup.TipsLongPopupView"};
const RegisterScreen<TipsLongPopupView> newFeature{"game.CommonPopup.NewFunTipsView"};

}  // namespace

}  // namespace kingdom
