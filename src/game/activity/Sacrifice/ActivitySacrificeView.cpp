/*
 * Shows an event's story, two items with the number the player owns, and a button to another
 * panel. build looks the event up and gives up if there is none; otherwise it loads the layout,
 * and addStory fills the column. showCounts writes into the labels that addStory leaves in counts.
 */
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/activityStory.h"
#include "game/controller/ActivityController.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* activityId = "57139";
// counts follows this order, so showCounts finds the item of a label by its index.
constexpr const char* wishItems[] = {"211429", "211430"};

/// The event of wishes: what it is about, what the player has collected for it, and the way to the wishing pool.
class ActivitySacrificeView : public PopupView {
 public:
  void build() override {
    activity = ActivityController::getActObj(activityId);
    // Comes before load, so neither the layout nor the event's name is touched when the event is
    // missing.
    if (!activity) {
      flyText(getLang("E100172"));
      return giveUp();
    }
    load(ui);
    beginPanel(activity.getProperty("name").text());
    ui.m_btn->setTitle(getLang("102323"));
    ui.m_btn.on([] { openPanel("game.sacrifice.SacrificePopUpView"); });
    addStory();
    // Set up after addStory: with counts still empty, the loop in showCounts would write nothing.
    refreshOn({}, [this] { showCounts(); });
  }

 private:
  void addStory() {
    constexpr double side = 100;
    const auto column =
        ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize(), ScrollColumn::InTheMiddle));
    column->write(activityStory(activityId, activity), activityText);
    column->skip(20);
    std::vector<Ref<Node>> items;
    for (const char* id : wishItems) {
      items.push_back(make<Node>());
      showItem(*items.back()->add(make<Node>()), id, side);
      counts.push_back(items.back()->add(make<Label>()));
      counts.back()->setPositionY(-side / 2);
    }
    column->hangRows(items, items.size(), 1.5 * side);
  }

  void showCounts() {
    for (std::size_t i = 0; i < counts.size(); ++i) counts[i]->setString("x" + std::to_string(itemCount(wishItems[i])));
  }

  struct Ui : Layout {
    Ui() : Layout("ActivitySacrificeView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  Value activity;
  std::vector<Ref<Label>> counts;  ///< of the items
};

const RegisterScreen<ActivitySacrificeView> screen{"game.activity.Sacrifice.ActivitySacrificeView"};

}  // namespace

}  // namespace kingdom
