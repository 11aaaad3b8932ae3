/*
 * Shows what supporters of an alliance receive and lets the player become one after a
 * confirmation. The alliance comes with the arguments of the screen and stays the same for its
 * whole life. Entering the view requests the rewards, which reach the grid through news. The view
 * closes when the news says that support was given, not when the button is pressed.
 */
#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/DragonWorldCupShareRewardCell.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/GridView.h"
#include "screen/Reward.h"
#include "screen/WaitGuard.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What supporters of an alliance get, and the last question before the player is one.
class DragonWorldCupSupportView : public PopupView {
 public:
  explicit DragonWorldCupSupportView(const Value& arguments) : supportAllianceId(arguments["allianceId"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_clickArea, {.maxMove = 30});
    ui.m_titleLable->setString(getLang("5200124"));
    ui.m_detailLable->setString(getLang("5200036"));
    ui.m_supportLable->setString("");
    ui.m_supportBtn->setTitle(getLang("5200124"));
    // Four cells of 108 take up 432 across; a fifth reward starts the second row.
    constexpr int columns = 4;
    grid = ui.m_listNode->add(
        make<Rewards>(ui.m_listNode->getContentSize(), DragonWorldCupShareRewardCell::size, columns));
    // The dialog gets its own copy of the id and no pointer to the view, so its answer does not
    // depend on the view still being open.
    ui.m_supportBtn.on(
        [this] { YesNoDialog::show(getLang("5200129"), [id = supportAllianceId] { WorldCupRequests::support(id); }); });
    observe(WorldCupNews::supportReward, [this](const Value& reply) { grid->show(readRewards(reply["reward"])); });
    // Until this news comes the view stays open, so a player who declines, or whose request brings
    // no such news, can press the button again.
    observe(WorldCupNews::supported, [this](const Value&) { closeSelf(); });
  }

 protected:
  void onEnter() override {
    wait.begin(*ui.m_listNode);
    // Ends the wait that covers the list. The rewards themselves are handled by the observer set
    // up in build.
    WorldCupRequests::supportReward(whileAlive([this] { wait.end(); }));
  }

 private:
  using Rewards = GridView<DragonWorldCupShareRewardCell, Reward>;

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
  Ref<Rewards> grid;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupSupportView> screen{"game.dragonWorldCup.DragonWorldCupSupportView"};

}  // namespace

}  // namespace kingdom
