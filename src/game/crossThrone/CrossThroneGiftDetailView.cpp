/*
 * Shows the rewards inside one gift bag. The arguments bring the id of the rewards and the text id
 * of the bag's name. The window opens with an empty list, asks for the details by that id, and
 * fills the rows when they come.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/ListView.h"
#include "screen/Reward.h"
#include "screen/RewardDetails.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class CrossThroneGiftDetailCell : public TableViewCell {
 public:
  CrossThroneGiftDetailCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const Reward& reward) {
    // The picture has a side of 50 inside a frame of 60, and the labels for name and count are
    // filled by the same call.
    showReward(reward,
               {.icon = *ui.m_iconNode, .side = 50, .frameSide = 60, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerGiftBagCell.ccbi", {.viewType = 1}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
};

/// What is in one of a ruler's bags.
class CrossThroneGiftDetailView : public ThroneWindow {
 public:
  /// {"id": of its rewards, "name": id of a text}
  explicit CrossThroneGiftDetailView(const Value& arguments)
      : rewardId(arguments["id"].text()), name(arguments["name"].text()) {}

  void build() override {
    loadWindow(ui);
    closeBeside(ui.m_touchNode);
    ui.m_titleLabel->setString(getLang(name));
    ui.m_okButton->setTitle(getLang("confirm"));
    ui.m_okButton.on([this] { closeSelf(); });
    const auto list = ui.m_listNode->add(
        make<ListView<CrossThroneGiftDetailCell, Reward>>(ui.m_listNode->getContentSize(), Size{500, 80}));
    // The helper is added to the window first and asked afterwards, so it lives as long as the
    // window does. Its callback holds a bare pointer to the list, which hangs in the same window.
    add(make<RewardDetails>([list = list.get()](const Value& rewards) {
      list->show(readRewards(rewards));
    }))->ask(rewardId);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerGiftBagView.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  } ui;
  // Kept apart from the name: this one is sent with the request, while the name is only looked up
  // as a text.
  const std::string rewardId;
  const std::string name;
};

const RegisterScreen<CrossThroneGiftDetailView> screen{"game.crossThrone.CrossThroneGiftDetailView"};

}  // namespace

}  // namespace kingdom
