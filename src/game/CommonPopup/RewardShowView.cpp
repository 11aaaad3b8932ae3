#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Reward.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// How many of an item, or how much of a resource.
std::string amountText(const Reward& reward) {
  if (!reward.amount) return {};
  return reward.isItem() ? std::to_string(*reward.amount) : CC_CMDITOA(*reward.amount);
}

/// A low row: a reward, or a line of text among them.
class RewardShowCell : public TableViewCell {
 public:
  static constexpr Size size{550, 60};

  RewardShowCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const Reward& reward) {
    constexpr int line = 1000;
    const bool isLine = reward.type == line;
    const RewardFace face = isLine ? RewardFace{.name = reward.label} : faceOf(reward);
    showIcon(*ui.m_iconNode, {{face.frame, 48}, {face.picture, 48}});
    ui.m_sprChestBg->setVisible(!isLine);
    ui.m_nameLabel->setAlignment(isLine ? Align::Center : Align::Left);
    ui.m_nameLabel->setString(face.name);
    ui.m_cntLabel->setString(isLine ? "" : amountText(reward));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("RewardShowCell") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Sprite, m_sprChestBg);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_cntLabel);
  } ui;
};

/// A high row. A plain amount needs no name beside its picture.
class RewardShowAndGetCell : public TableViewCell {
 public:
  static constexpr Size size{530, 100};

  RewardShowAndGetCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const Reward& reward) {
    const RewardFace face = faceOf(reward);
    if (reward.id.empty()) {
      showIcon(*ui.m_iconNode, {{face.picture, 94}});
    } else {
      showIcon(*ui.m_iconNode, {{"icon_kuang.png", 85}, {face.frame, 75}, {face.picture, 75}});
    }
    ui.m_nameLabel->setString(reward.id.empty() ? "" : face.name);
    ui.m_cntLabel->setString(amountText(reward));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("RewardShowAndGetCell") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_cntLabel);
  } ui;
};

/// A title above a list of rewards: {"data", the rewards as the server lists them; "title"}.
template <class CellT>
class RewardWindow : public PopupView {
 protected:
  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  };

  explicit RewardWindow(const Value& arguments) : arguments(arguments) {}

  void load(Ui& ui) {
    if (!arguments["data"]) giveUp();
    PopupView::load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_titleLabel->setString(arguments["title"].text());
    const auto list = make<ListView<CellT, Reward>>(ui.m_listNode->getContentSize(), CellT::size);
    ui.m_listNode->add(list)->show(readRewards(arguments["data"]));
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

  const Value arguments;
};

/// Rewards to look at.
class RewardShowView : public RewardWindow<RewardShowCell> {
 public:
  explicit RewardShowView(const Value& arguments) : RewardWindow(arguments) {}
  void build() override { load(ui); }

 private:
  Ui ui{"RewardShowView"};
};
const RegisterScreen<RewardShowView> showScreen{"game.CommonPopup.RewardShowView"};

/// Rewards with a button that does "callBack" and closes, titled "buttonTitle" if wanted. There may be two lines below
/// the list, "msgLabel1" and "msgLabel2", and a second button "button1Title" that only does "button1CallBack".
class RewardShowAndGetView : public RewardWindow<RewardShowAndGetCell> {
 public:
  explicit RewardShowAndGetView(const Value& arguments) : RewardWindow(arguments) {}

  void build() override {
    load(ui);
    ui.m_okBtn->setTitle(arguments.has("buttonTitle") ? arguments["buttonTitle"].text() : getLang("confirm"));
    ui.m_btn1->setVisible(arguments.has("button1Title"));
    ui.m_btn1->setTitle(arguments["button1Title"].text());
    ui.m_msgLabel1->setString(arguments["msgLabel1"].text());
    ui.m_msgLabel2->setString(arguments["msgLabel2"].text());
    ui.m_okBtn.on([this] { closeThen(arguments["callBack"]); });
    ui.m_btn1.on([this] { arguments["button1CallBack"](); });
  }

 private:
  struct Ui : RewardWindow::Ui {
    Ui() : RewardWindow::Ui("RewardShowAndGetView") {}
    OUTLET(ControlButton, m_okBtn, "onOkClick");
    OUTLET(ControlButton, m_btn1, "onClickBtn1");
    OUTLET(Label, m_msgLabel1);
    OUTLET(Label, m_msgLabel2);
  } ui;
};
const RegisterScreen<RewardShowAndGetView> getScreen{"game.CommonPopup.RewardShowAndGetView"};

}  // namespace

}  // namespace kingdom
