/*
 * Shows the days on which topping up earns a reward, and up to three chests that open when enough
 * of those rewards have been taken. build() reads the configured goals so that missing rewards can
 * be requested at once; fetch() asks for the player's state on entry and on a new day. Its reply
 * replaces calendar, from which the list, the boxes, the bar and claim() all work. A granted claim
 * marks its goal as taken there and draws everything again, as a day's reward can make a chest
 * due.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/activity/RechargeContinuous/RechargeContinuousCell.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/cellSize.h"
#include "screen/grantedRewards.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Who tops up enough on a day earns its reward, and who does so on several days opens chests as well.
class RechargeContinuousView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9440041"));
    ui.m_detailLabel->setString(getLang("9440042"));
    ui.m_helpBtn.on([this] {
      // front() must not be called on an empty list, so without configured days the text gets 1.
      const bool hasDays = !calendar.days.empty();
      YesNoDialog::show(getLang("9440044", hasDays ? calendar.days.front().threshold : 1));
    });
    for (std::size_t i = 0; i < std::size(ui.boxes); ++i) {
      // Boxes stay hidden until the server has answered and showBoxes() knows which of them hold a
      // chest.
      ui.boxes[i].place->setVisible(false);
      ui.boxes[i].button.on([this, i] { openBox(i); });
    }
    list = ui.m_listTableView->add(make<ListView<RechargeContinuousCell, TopUpDayRow>>(
        ui.m_listTableView->getContentSize(), cellSize<RechargeContinuousCell>()));
    // Read without the server's list just to have the goals, their reward ids and the threshold
    // for the help text; fetch() replaces it later.
    calendar = readTopUpDays(rows, {});
    for (const auto* goals : {&calendar.days, &calendar.chests}) {
      for (const auto& goal : *goals)
        if (getCachedRewardData(goal.rewardId).empty()) requestRewardData(goal.rewardId);
    }
    observe(MSG_GET_REWARD_DETAIL_BACK, [this](const Value&) {
      // Before the first answer the calendar holds no status of the player, so nothing is drawn
      // yet. The boxes show no rewards and needn't be redrawn.
      if (isTold) showDays();
    });
    add(make<NewDay>([this] { fetch(); }));
  }

 protected:
  void onEnter() override { fetch(); }

 private:
  void fetch() {
    send({.name = "continuePay.info",
          .succeeded = whileAlive([this](const Value& reply) {
            calendar = readTopUpDays(rows, reply["continuePays"]);
            isTold = true;
            show();
          }),
          .showError = flyShownError});
  }

  void show() {
    showDays();
    showBoxes();
  }

  void showDays() {
    std::vector<TopUpDayRow> shown;
    for (const TopUpGoal& day : calendar.days) {
      shown.push_back({.day = day,
                       .rewards = readRewards(getCachedRewardData(day.rewardId)),
                       .claim = whileAlive([this](const std::string& id) { claim(id); })});
    }
    list->show(std::move(shown), TableView::Offset::Keep);
  }

  /// Fewer chests than there is room for stand at the end.
  const TopUpGoal* chestIn(std::size_t box) const {
    // With two chests one box is free: box 0 is empty, boxes 1 and 2 hold chests 0 and 1. The
    // inner minimum keeps the unsigned difference from wrapping round when there are more than
    // three chests; those past the third get no box.
    const std::size_t free = std::size(ui.boxes) - std::min(std::size(ui.boxes), calendar.chests.size());
    // Points into calendar, so it is valid only until the calendar is replaced. Callers use it at
    // once and keep the id if they need more.
    return box < free ? nullptr : &calendar.chests[box - free];
  }

  void showBoxes() {
    constexpr double barLength = 500;
    // May be 0, but then no box has a chest and the loop never comes to the division.
    const auto count = static_cast<double>(std::min(std::size(ui.boxes), calendar.chests.size()));
    double number = 0;
    for (std::size_t i = 0; i < std::size(ui.boxes); ++i) {
      auto& box = ui.boxes[i];
      const TopUpGoal* chest = chestIn(i);
      box.place->setVisible(chest);
      if (!chest) continue;
      const int status = calendar.statusOf(*chest);
      // Spreads the chests evenly, with the last at the end of the bar: two stand at 250 and 500.
      // This matches progress(), which gives each chest an equal part whatever its number of days.
      box.place->setPositionX(barLength * ++number / count);
      // Capped at the goal: five days taken for a chest that needs three read 3/3.
      box.label->setString(std::to_string(std::min(calendar.takenDays(), chest->num)) + "/" +
                           std::to_string(chest->num));
      box.closed->setVisible(status != TopUpGoal::Taken);
      box.opened->setVisible(status == TopUpGoal::Taken);
      // This runs again after each claim and reply, so old particles are removed first or they
      // would pile up.
      box.effect->removeAllChildren();
      if (status == TopUpGoal::Due) addParticles(*box.effect, "LimitChestUI_", 0, 2);
    }
    ui.m_progressSprite->setScaleX(calendar.progress());
  }

  void openBox(std::size_t box) {
    const TopUpGoal* chest = chestIn(box);
    if (!chest) return;
    const int status = calendar.statusOf(*chest);
    // The window gets the callback whatever the chest's status is; claim() itself turns away what
    // isn't due.
    openWindow("commonView.RewardListShowView", {{"reward", getCachedRewardData(chest->rewardId)},
                                                 {"titleName", getLang("9440161")},
                                                 {"btnName", getLang(status == TopUpGoal::Due     ? "138029"
                                                                     : status == TopUpGoal::Taken ? "140238"
                                                                                                  : "101274")},
                                                 {"callBack", whileAlive([this, id = chest->id] { claim(id); })}});
  }

  // Serves days and chests alike. A day's status counts as the server told it, while a chest may
  // have become due through days taken since, which only statusOf() tells.
  void claim(const std::string& id) {
    const TopUpGoal* goal = calendar.find(id);
    if (!goal) return;
    const bool isChest = std::ranges::count(calendar.chests, id, &TopUpGoal::id) > 0;
    if ((isChest ? calendar.statusOf(*goal) : goal->status) != TopUpGoal::Due) return;
    const auto take = whileAlive([this](const std::string& taken) {
      // Looks the goal up by the id in the reply, because a fetch may have replaced the calendar
      // and with it any earlier pointer.
      if (TopUpGoal* known = calendar.find(taken)) known->status = TopUpGoal::Taken;
      show();
    });
    send({.name = "continuePay.receive",
          .params = {{"productId", id}},
          .succeeded =
              [take](const Value& reply) {
                grantRewards(reply["reward"]);
                // A reply without a reward leaves the goal as it was, so it can be claimed again.
                if (reply.has("reward")) take(reply["infoDic"]["productId"].text());
              },
          .paidFor = id,
          .showError = flyShownError});
  }

  struct Box {
    // Members are initialised in the order of their declaration, so place has to stay first: the
    // other outlets are given it as their parent.
    Box(Layout& ui, const std::string& number)
        : place(ui, "m_boxNode" + number),
          label(ui, "m_boxLabel" + number, place),
          closed(ui, "m_closeSprite" + number, place),
          opened(ui, "m_openSprite" + number, place),
          effect(ui, "m_effectNode" + number, place),
          button(ui, "m_boxButton" + number, place, "onBoxButton" + number + "Click") {}

    Outlet<Node> place;
    Outlet<Label> label;
    Outlet<Sprite> closed;
    Outlet<Sprite> opened;
    Outlet<Node> effect;
    Outlet<ControlButton> button;
  };
  struct Ui : Layout {
    Ui() : Layout("RechargeContinuousView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Label, m_detailLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(Sprite, m_progressSprite);
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
    Box boxes[3] = {{*this, "1"}, {*this, "2"}, {*this, "3"}};
  } ui;
  // Kept for the life of the popup, as each reply from the server is laid over these same rows.
  const Value rows = CCCommonUtilsForLua::getGroupByKey("everyday_recharge");
  TopUpCalendar calendar;
  bool isTold = false;
  Ref<ListView<RechargeContinuousCell, TopUpDayRow>> list;
};

const RegisterScreen<RechargeContinuousView> screen{"game.activity.RechargeContinuous.RechargeContinuousView"};

}  // namespace

}  // namespace kingdom
