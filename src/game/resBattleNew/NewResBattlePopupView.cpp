/*
 * Opens a popup for the treasure on one tile of the map, with its name and remaining amount as the
 * title and its rewards in a list. The caller passes only the tile's index; the tile's data leads
 * to the treasure, and the treasure to the id of its rewards. RewardDetails is asked for that id
 * and hands the rewards to the list.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/resBattleNew/NewResBattleData.h"
#include "game/utility/numberTexts.h"
#include "game/world/tiles.h"
#include "screen/ListView.h"
#include "screen/RewardDetails.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class TreasureRewardCell : public TableViewCell {
 public:
  static constexpr Size size{550, 60};

  void refresh(const Reward& reward) {
    // A cell can be given another reward, and createItemInfoNode builds its nodes anew, so the old
    // ones have to go first.
    removeAllChildren();
    LibaoCommonFunc::createItemInfoNode(*this, LibaoCommonFunc::setRewardToItemData(reward), size.width, 48, true);
  }
};

/// A treasure of the resource battle: what it is called, how much of it is left, and what it brings.
class NewResBattlePopupView : public PopupView {
 public:
  /// {"index"}, the tile.
  explicit NewResBattlePopupView(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    const auto tile = findTile(index);
    // An index may no longer lead to a tile with data; the popup then ends before its layout is
    // loaded.
    if (!tile || !tile->data) return giveUp();
    load(ui);
    coverScreen(ui.m_mainNode);
    const Treasure treasure = findTreasure(tile->data["t1"].text());
    ui.m_titleLabel->setString(treasure.name + " " + CC_CMDITOA(tile->data["resInitValue"]));
    const auto list = ui.m_listNode->add(
        make<ListView<TreasureRewardCell, Reward>>(ui.m_listNode->getContentSize(), TreasureRewardCell::size));
    // Refers to the list itself and not to the local Ref, which ends with build. The list lives on
    // as a child of m_listNode.
    const auto show = [&list = *list](const Value& rewards) { list.show(readRewards(rewards)); };
    add(make<RewardDetails>(show))->ask(treasure.rewardId);
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  /// It looks like every list of rewards.
  struct Ui : Layout {
    Ui() : Layout("RewardShowView.ccbi") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  const std::int64_t index;
};
const RegisterScreen<NewResBattlePopupView> screen{"game.resBattleNew.NewResBattlePopupView"};

}  // namespace

}  // namespace kingdom
