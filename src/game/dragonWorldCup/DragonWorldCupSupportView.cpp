#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/DragonWorldCupShareRewardCell.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/TableViewMultiCol.h"
#include "screen/Reward.h"
#include "screen/WaitGuard.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What supporters of an alliance get, and the last question before the player is one.
class DragonWorldCupSupportView : public PopupView {
 public:
  explicit DragonWorldCupSupportView(const Value& arguments) : supportAllianceId(arguments["allianceId"].text()) {}

  bool build() override {
    if (!load(ui)) return false;
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_clickArea, {.maxMove = 30});
    ui.m_titleLable->setString(getLang("5200124"));
    ui.m_detailLable->setString(getLang("5200036"));
    ui.m_supportLable->setString("");
    ui.m_supportBtn->setTitle(getLang("5200124"));
    makeGrid();
    ui.on("onSupportBtnClick", [this] {
      YesNoDialog::show(getLang("5200129"), [id = supportAllianceId] { WorldCupRequests::support(id); });
    });
    observe(WorldCupNews::supportReward, [this](const Value& reply) {
      rewardInfos = readRewards(reply["reward"]);
      grid->reloadData();
    });
    observe(WorldCupNews::supported, [this](const Value&) { closeSelf(); });
    return true;
  }

 protected:
  void onEnter() override {
    wait.begin(*ui.m_listNode);
    WorldCupRequests::supportReward(whileAlive([this] { wait.end(); }));
  }

 private:
  static constexpr int columns = 4;

  void makeGrid() {
    grid = ui.m_listNode->add(make<TableViewMultiCol>(ui.m_listNode->getContentSize()));
    grid->setDelegate(
        {.gridSizeForTable = [](int) { return DragonWorldCupShareRewardCell::size; },
         .numberOfGridsInCell = [] { return columns; },
         .numberOfCellsInTableView = [this] { return (static_cast<int>(rewardInfos.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol&, int index) { return rewardAt(static_cast<std::size_t>(index)); }});
  }

  Ref<TableViewCell> rewardAt(std::size_t index) const {
    if (index >= rewardInfos.size()) return nullptr;
    auto cell = std::dynamic_pointer_cast<DragonWorldCupShareRewardCell>(grid->dequeueGrid());
    if (!cell) cell = make<DragonWorldCupShareRewardCell>();
    cell->refresh(rewardInfos[index]);
    return cell;
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupSupportView.ccbi") {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_clickArea);
    OUTLET(Label, m_titleLable);
    OUTLET(Label, m_detailLable);
    OUTLET(Label, m_supportLable);
    OUTLET(ControlButton, m_supportBtn, "onSupportBtnClick");
  } ui;
  const std::string supportAllianceId;
  std::vector<Reward> rewardInfos;
  Ref<TableViewMultiCol> grid;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupSupportView> screen{"game.dragonWorldCup.DragonWorldCupSupportView"};

}  // namespace

}  // namespace kingdom
