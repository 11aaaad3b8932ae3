/*
 * Shows a gift item's packages, lets the player tick as many as the offer asks for, and uses the
 * item with their ids. build reads the item and its offer; the rows are first drawn by onEnter,
 * through show, which rebuilds them from offer and chosen after later changes too. Rewards of an
 * unfolded package come from the cache or, after a request, through takeRewards. confirm leads to
 * use directly or by way of a window for the count, and this window closes when the tool's data is
 * refreshed.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/CommonPopup/SelectInNViewCells.h"
#include "game/CommonPopup/toolUse.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Passed to the window that asks for the count as the message to answer with, and observed here
// for that answer.
constexpr const char* countChosen = "SelectInNView_UseItemSelect";

/// Lets the player choose some of the packages that a gift item offers, and uses it for them.
class SelectInNView : public PopupView {
 public:
  /// {"itemId"}
  explicit SelectInNView(const Value& arguments) : itemId(arguments["itemId"].integer()) {}

  void build() override {
    const auto item = getToolInfo(std::to_string(itemId));
    if (!item) return giveUp();
    load(ui);
    owned = item->count;
    offer = readGiftOffer(CCCommonUtilsForLua::getGroupByKey("convert")[item->para1]);
    coverScreen(ui.nodeccb);
    ui.m_titleLabel->setString(getLang("175200"));
    ui.m_desLabel->setString(getLang(offer.description));
    ui.m_okButton->setTitle(getLang("confirm"));
    ui.m_okButton.on([this] { confirm(); });
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize()));
    list->setBounceable(false);
    closeOnTouchOutside(ui.m_clickArea, {.maxMove = 30});

    observe(MSG_GET_REWARD_DETAIL_BACK, [this](const Value& id) { takeRewards(id.text()); });
    observe(countChosen, [this](const Value& answer) {
      if (answer.has("id") && answer.has("num")) use(answer["num"].integer());
    });
    observe(MSG_REFREASH_TOOL_DATA, [this](const Value& id) {
      if (id.isNumber() && id.integer() == itemId) closeSelf();
    });
  }

 protected:
  /// The item may have been used, or rewards have arrived, while another screen covered this one.
  void onEnter() override {
    // A count that differs from the one build found closes the window instead of redrawing it.
    if (itemCount(std::to_string(itemId)) != owned) return closeSelf();
    for (auto& package : offer.packages)
      if (package.isUnfolded) package.rewards = readRewards(getCachedRewardData(package.id));
    show();
  }

 private:
  using Rows = ListView<SelectInNViewBigCell, GiftPackageRow>;

  /// What is above an unfolded package keeps its place.
  void show() {
    // The callbacks below keep references into offer.packages, so packages must not be added or
    // removed once build has filled it.
    std::vector<GiftPackageRow> rows;
    for (auto& package : offer.packages) {
      rows.push_back({package, std::ranges::count(chosen, package.id) > 0, [this, id = package.id] { choose(id); },
                      [this, &package, isOpen = package.isUnfolded] { isOpen ? fold(package) : unfold(package); }});
    }
    list->show(std::move(rows), Rows::Offset::Keep);
    ui.m_numLabel->setString(getLang("175201", std::to_string(chosen.size()), std::to_string(offer.count)));
    // An offer of 0 would match having no ticks at all, hence the separate test that keeps the
    // button off.
    ui.m_okButton->setEnabled(offer.count > 0 && chosen.size() == offer.count);
  }

  void unfold(GiftPackage& package) {
    package.isUnfolded = true;
    package.rewards = readRewards(getCachedRewardData(package.id));
    // Nothing is redrawn until the answer reaches takeRewards.
    if (package.rewards.empty()) return requestRewardData(package.id);
    show();
  }

  /// What is below a folded package keeps its place.
  void fold(GiftPackage& package) {
    package.isUnfolded = false;
    package.rewards.clear();
    // Read before show, which rebuilds the list.
    const Point offset = list->getContentOffset();
    show();
    list->setContentOffset(offset);
  }

  void takeRewards(const std::string& id) {
    for (auto& package : offer.packages) {
      // Skips an answer for a package folded in the meantime; unfold reads the cache again.
      if (package.id != id || !package.isUnfolded) continue;
      package.rewards = readRewards(getCachedRewardData(id));
      show();
    }
  }

  void choose(const std::string& id) {
    tick(chosen, id, offer.count);
    show();
  }

  void confirm() {
    if (isAsked(std::to_string(itemId))) return;
    // A single item needs no question about the count; with 5 owned, the window gets 5 as its
    // maximum and its answer arrives in use.
    if (owned == 1) return use(1);
    if (owned < 1) return;
    openWindow("game.CommonPopup.UseItemSelectView",
               {{"itemId", itemId}, {"maxNum", owned}, {"messagePosted", countChosen}});
  }

  void use(std::int64_t count) {
    std::string ids;
    // Ticks of 12 and then 7 give "12;7".
    for (const auto& id : chosen) ids += (ids.empty() ? "" : ";") + id;
    wait.begin(*ui.m_okButton);
    // The request copies what it needs, while the end of the wait touches the window and therefore
    // runs only while that is alive.
    useTool(
        std::to_string(itemId),
        [id = itemId, count, ids] { host("ToolController").call("useTool", id, count, true, false, ids); },
        whileAlive([this] { wait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("SelectInNView.ccbi") {}
    OUTLET(Node, m_clickArea);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  } ui;
  const std::int64_t itemId;
  std::int64_t owned = 0;
  GiftOffer offer;
  std::vector<std::string> chosen;  ///< packages, by their ids, the first tick first
  Ref<Rows> list;
  WaitGuard wait;
};
const RegisterScreen<SelectInNView> screen{"game.CommonPopup.SelectInNView"};
const HostEvent opener{"openChooseItemView", [](Value& itemId, const std::string&) {
                         if (itemId) openWindow(screen.path, {{"itemId", itemId.integer()}});
                       }};

}  // namespace

}  // namespace kingdom
