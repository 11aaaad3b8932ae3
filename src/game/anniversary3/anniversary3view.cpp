/*
 * Runs the anniversary screen: tabs for the weeks, a list of tasks and a bar with five boxes.
 * build sets up the nodes, and each entry into the scene asks the server for the state, which take
 * stores and show draws. Until a first reply has been read there are no weeks, and taps on tabs
 * and boxes do nothing. Later changes, a claimed box or cake, are marked in the stored state and
 * drawn again without asking for everything anew.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/anniversary3/anniversary3cell.h"
#include "game/anniversary3/anniversary3task.h"
#include "game/utility/jumpToTarget.h"
#include "screen/ListView.h"
#include "screen/Reward.h"
#include "screen/WaitGuard.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The nodes of one of the five boxes, by its number.
struct BoxNodes {
  // Numbers run from 1 to 5, and the labels are shifted by 37: box 1 has m_pLabelTTF38 and box 5
  // has m_pLabelTTF42. The next one, 43, is the zero at the bar's start.
  BoxNodes(Layout& ui, int number)
      : closed(ui, "m_boxSprite" + std::to_string(number)),
        opened(ui, "m_boxOpenSprite" + std::to_string(number)),
        points(ui, "m_pLabelTTF" + std::to_string(37 + number)),
        button(ui, "m_boxButton" + std::to_string(number), "m_boxButton" + std::to_string(number) + "Click") {}

  Outlet<Sprite> closed;
  Outlet<Sprite> opened;
  Outlet<Label> points;
  Outlet<ControlButton> button;
};

/// The anniversary: in each of its weeks tasks bring points, and points open boxes. Only the current week goes on.
class Anniversary3view : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("152565"));
    for (const char* pack : {"ActivityIcon", "ItemIcon"}) loadPack(pack);
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      setScale(engine().getScreenSize().width / 640);
      // This has to come before the list is made below, which takes its size from the node.
      ui.m_listNode->setContentSize({640, 562});
    }
    addTabs();
    ui.m_progressSprite->setScaleX(0);
    for (std::size_t i = 0; i < AnniversaryWeek::boxCount; ++i) {
      const BoxNodes& box = ui.boxes[i];
      box.opened->setVisible(false);
      box.closed->setColor(i == 0 ? colors::white : Color{128, 128, 128});
      box.button.on([this, i] { openBox(i); });
    }
    tasks = ui.m_listNode->add(make<Tasks>(ui.m_listNode->getContentSize()));
    ui.m_tipBtn.on([] { showHelp("45271"); });
  }

 protected:
  void onEnter() override {
    wait.begin(*ui.m_particleNode11);
    // The reply can come after the screen has closed; whileAlive keeps the callbacks from touching
    // it then.
    send({.name = "third.anniversary", .succeeded = whileAlive([this](const Value& reply) { take(reply); })},
         whileAlive([this] { wait.end(); }));
  }

 private:
  using Tasks = ListView<Anniversary3Task, AnniversaryLine>;

  void addTabs() {
    const auto strip =
        ui.m_btnListNode->add(make<ScrollView>(ui.m_btnListNode->getContentSize(), Direction::Horizontal));
    double width = 0;
    for (std::size_t week = 0; week < Anniversary::weekCount; ++week) {
      tabs.push_back(strip->getContainer()->add(make<Anniversary3cell>(week, [this, week] { choose(week); })));
      // Tabs stand side by side, each starting where the widths of those before it end; the sum
      // becomes the scroll width.
      tabs.back()->setPositionX(width);
      width += tabs.back()->getContentSize().width;
    }
    strip->setScrollSize({width, strip->getViewSize().height});
  }

  /// A former week that the player looks at stays when he comes back.
  void take(const Value& reply) {
    auto told = readAnniversary(reply);
    // A reply that cannot be read leaves the screen as it was.
    if (!told) return;
    // This must be known before the new weeks replace the old. A player on the current one of two
    // weeks moves on to the third when it opens, while one who looks at the first stays there.
    const bool isCurrent = anniversary.weeks.empty() || selected == currentWeek();
    anniversary = std::move(*told);
    // The second test keeps selected within the list if the reply has fewer weeks than before.
    if (isCurrent || selected > currentWeek()) selected = currentWeek();
    for (std::size_t week = 0; week < tabs.size(); ++week) {
      using State = Anniversary3cell::State;
      tabs[week]->setState(week == currentWeek() ? State::Active
                                                 : (week < currentWeek() ? State::Expired : State::ToCome));
    }
    show(Tasks::Offset::Start);
  }

  // Needs at least one week, as 0 - 1 would wrap around to a huge number. Callers check for an
  // empty list first or run after take has filled it.
  std::size_t currentWeek() const { return anniversary.weeks.size() - 1; }

  void choose(std::size_t week) {
    if (anniversary.weeks.empty() || week == selected) return;
    // Weeks to come have a tab but no data, so they must not become selected.
    if (week > currentWeek()) return hint(getLang("164560"));
    selected = week;
    show(Tasks::Offset::Start);
  }

  // Needs a stored week at selected. Offset tells whether the list goes back to its start or stays
  // where the player scrolled.
  void show(Tasks::Offset offset) {
    for (std::size_t week = 0; week < tabs.size(); ++week) tabs[week]->setSelected(week == selected);
    std::vector<AnniversaryLine> lines;
    for (const auto& row : anniversary.weeks[selected].rows) {
      lines.push_back({.row = row,
                       .isActive = selected == currentWeek(),
                       .isCakeTaken = anniversary.isCakeTaken,
                       .go = [this](const AnniversaryTask& task) { go(task); }});
    }
    // Lines hold copies of the rows, so changes to the stored weeks show only after another call.
    tasks->show(std::move(lines), offset);
    showBoxes();
  }

  void showBoxes() {
    const AnniversaryWeek& week = anniversary.weeks[selected];
    // A bar still growing from the last call is stopped, and the new one grows from empty within
    // half a second.
    ui.m_progressSprite->stopAllActions();
    ui.m_progressSprite->setScaleX(0);
    ui.m_progressSprite->runAction(scaleTo(0.5, week.filled(), ui.m_progressSprite->getScaleY()));
    ui.m_pLabelTTF43->setString("0");
    for (std::size_t i = 0; i < week.boxes.size(); ++i) {
      const AnniversaryBox& box = week.boxes[i];
      const BoxNodes& nodes = ui.boxes[i];
      nodes.points->setString(std::to_string(box.points));
      nodes.opened->setVisible(box.isTaken);
      nodes.closed->setVisible(!box.isTaken);
      // Takes away the dark tint that build gave to the boxes after the first; from here on gray
      // alone marks a box out of reach.
      nodes.closed->setColor(colors::white);
      CCCommonUtilsForLua::setSpriteGray(nodes.closed, week.score < box.points);
      // Asked for ahead of time, because openBox shows only what is in the cache by then.
      if (getCachedRewardData(box.reward).empty()) requestRewardData(box.reward);
    }
  }

  /// Takes what is in it, or tells what that will be.
  void openBox(std::size_t index) {
    // Boxes of former weeks react to no tap, not even to show what they held.
    if (anniversary.weeks.empty() || selected != currentWeek()) return;
    const AnniversaryWeek& week = anniversary.weeks[selected];
    const AnniversaryBox& box = week.boxes[index];
    // Only a box that is reached and not yet taken is claimed; others fall through to the preview.
    if (!box.isTaken && week.score >= box.points) return claimBox(index);
    const Value rewards = getCachedRewardData(box.reward);
    // While the rewards have not arrived, a tap does nothing.
    if (rewards.empty()) return;
    openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang("152565")}});
  }

  // The server counts boxes from 1, the code from 0: the third box has index 2 and is sent as 3.
  void claimBox(std::size_t index) {
    send({.name = "third.anniversary.reward",
          .params = {{"boxIdx", index + 1}},
          .succeeded = whileAlive([this, index](const Value& reply) {
            if (reply["success"].integer() != 1) return;
            // Only boxes of the current week are claimed, so the mark goes to the last week, even
            // if the player has changed to another tab before the reply. showBoxes then draws the
            // selected week.
            anniversary.weeks.back().boxes[index].isTaken = true;
            showBoxes();
          }),
          .paidFor = "box " + std::to_string(index),
          .showError = hideError});
  }

  void go(const AnniversaryTask& task) {
    if (!task.cake.empty()) return claimCake(task.cake);
    // Type and target are copied into the callback, as it runs after the screen has been closed
    // and must not rely on it.
    closeThen([type = task.goType, target = task.go] { CCCommonUtilsForLua::jumpToTarget(type, target); });
  }

  void claimCake(const std::string& cake) {
    send({.name = "item.askFor",
          .params = {{"itemId", wholeNumber(cake)}},
          .succeeded = whileAlive([this, cake](const Value&) { markCake(cake); }),
          .paidFor = cake});
  }

  // Does locally what the claim has changed, so that no new request is needed: the cake's task
  // goes from 0/1 to 1/1, and the cap keeps it from passing its target.
  void markCake(const std::string& cake) {
    anniversary.isCakeTaken = true;
    for (auto& row : anniversary.weeks.back().rows) {
      auto* task = std::get_if<AnniversaryTask>(&row);
      if (task && task->cake == cake) task->score = std::min(task->score + 1, task->target);
    }
    // The list stays where it is, since the player has just tapped a button in it.
    show(Tasks::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityThreeYearView") {}
    OUTLET(Node, m_btnListNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_progressSprite);
    // Listed in order, so that index i of the week's boxes belongs to the nodes numbered i + 1.
    BoxNodes boxes[AnniversaryWeek::boxCount] = {{*this, 1}, {*this, 2}, {*this, 3}, {*this, 4}, {*this, 5}};
    OUTLET(Label, m_pLabelTTF43);
    OUTLET(Node, m_particleNode11);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  Anniversary anniversary;
  // Has a meaning only once anniversary holds weeks; take keeps it below their number.
  std::size_t selected = 0;  ///< week
  std::vector<Ref<Anniversary3cell>> tabs;
  Ref<Tasks> tasks;
  WaitGuard wait;
};

// Makes the screen known under this name when the program starts.
const RegisterScreen<Anniversary3view> screen{"game.anniversary3.anniversary3view"};

}  // namespace

}  // namespace kingdom
