/*
 * Fills the window that lists what a reward box holds. openRewardBox() turns a RewardBox into
 * named arguments, the view keeps them in `box` and reads each one in build(), and the rewards
 * become rows that QuestRewardInfoCell draws. Whether the box is earned is decided before the
 * window opens, so the view itself only shows what it is told and runs `claim` when its button is
 * pressed.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/quest/rewardBox.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A picture in the place of one of the layout's, which only marks where it belongs.
Ref<Node> standInFor(Node& mark) {
  mark.setVisible(false);
  // The new node goes under the same parent with the same z-order, so the position of the mark
  // holds for it unchanged and nothing in the layout changes its depth.
  const auto place = mark.getParent()->add(make<Node>(), mark.getZOrder());
  place->setPosition(mark.getPosition());
  place->setScale(0.6);
  return place;
}

}  // namespace

void QuestRewardInfoCell::build() {
  CustomUtility::LoadUi(ui, *this);
  frame = standInFor(*ui.m_colorBg);
  icon = standInFor(*ui.m_icon);
}

void QuestRewardInfoCell::refresh(const Reward& reward) {
  constexpr int usualQuality = 4;
  const RewardFace face = faceOf(reward);
  // An item brings its own frame; any other reward has none to offer and gets that of the usual
  // quality.
  showIcon(*frame, {{reward.isItem() ? face.frame : Picture(qualityFrame(usualQuality))}});
  showIcon(*icon, {{face.picture}});
  ui.m_infoTTF->setString(face.name);
  // Without an amount the text is emptied, so that a number from an earlier refresh does not stay.
  ui.m_numTTF->setString(reward.amount ? "X" + std::to_string(*reward.amount) : "");
}

namespace {

/// {"rewards", "button", "message", "claim", "isCongratulated"}
class QuestRewardInfoView : public PopupView {
 public:
  explicit QuestRewardInfoView(const Value& arguments) : box(arguments) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.m_mainNode->setPositionY(ui.m_mainNode->getPositionY() + getExtendHeight() / 2);
    // Both titles get the same text, because just one of them is visible, depending on
    // `isCongratulated`.
    for (Label* title : {&*ui.m_titleTTF, &*ui.m_congratuTTF}) title->setString(getLang("102139"));
    const bool isCongratulated = box["isCongratulated"].flag();
    ui.m_titleTTF->setVisible(!isCongratulated);
    ui.m_congratureNode->setVisible(isCongratulated);
    ui.m_msgLabel->setString(box["message"].text());
    ui.m_okBtn->setTitle(box["button"].text());
    // `claim` is looked up when the button is pressed. It is an empty Value if the box was not
    // earned.
    ui.m_okBtn.on([this] { closeThen(box["claim"]); });
    const auto list =
        make<ListView<QuestRewardInfoCell, Reward>>(ui.m_listNode->getContentSize(), QuestRewardInfoCell::size);
    ui.m_listNode->add(list)->show(readRewards(box["rewards"]));
    closeOnTouchOutside(ui.m_touchNode, tapBeside);
    host("GameController").call("callXCApi", "action=questStageRd_pop");
    host("FBUtiliesInLua").call("addEvent_questStageRd_pop");
  }

 private:
  RewardBoxLayout ui;
  const Value box;
};

const RegisterScreen<QuestRewardInfoView> screen{"game.quest.QuestRewardInfoView"};

}  // namespace

void openRewardBox(const RewardBox& box) {
  // Only exactly zero counts as earned, so callers must not pass a negative number. With 3
  // missing, the button reads "confirm", the message is built with the 3, and no claim is handed
  // over.
  const bool isEarned = box.missing == 0;
  openWindow(screen.path, {{"rewards", box.rewards},
                           {"button", getLang(isEarned ? "107516" : "confirm")},
                           {"message", isEarned ? getLang("133251") : getLang("2000291", box.missing)},
                           {"claim", isEarned ? Value(box.claim) : Value()},
                           {"isCongratulated", isEarned && box.isCongratulated}});
}

}  // namespace kingdom
