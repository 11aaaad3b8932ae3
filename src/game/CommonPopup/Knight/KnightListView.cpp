/*
 * Lists the ranks with their titles under a header for the worn title. The vector ranks holds
 * which ranks are open; showRanks() copies it, adds the callbacks and hands the copy to the list.
 * A toggle changes ranks and posts "knight.list.view.up", which runs showRanks() again. A tap on a
 * title goes to open(), which opens its page or, if the title is not built, a bubble with its
 * effects.
 */
#include <algorithm>
#include <limits>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/CommonPopup/Knight/KnightBigCell.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/utility/guide.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"

namespace kingdom {

namespace {

/// All titles of knights, by rank, below the one that the player wears.
class KnightListView : public PopupView {
 public:
  /// {"rank"}: to which the list scrolls; may be missing.
  explicit KnightListView(const Value& arguments) : wantedRank(arguments["rank"].integer()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("160297"));
    fillBackground(ui.m_bgNode, {0.5, 1});
    growDown(*ui.m_infoList);
    wornBadges = middleOf(ui.m_mateNode);
    list = ui.m_infoList->add(make<Ranks>(ui.m_infoList->getContentSize()));
    // In the tutorial all ranks start open, because a folded rank has no title for the guide to
    // point at.
    const bool areOpen = host("GuideController").call("isInTutorial").flag();
    for (const auto rank : knightRanks()) ranks.push_back({rank, knightTitlesOf(rank), areOpen});
    constexpr TapLimit anywhere{.distance = std::numeric_limits<double>::max(), .inside = true};
    add(make<TapTracker>(anywhere))->addArea(ui.m_touchNode, [] {
      // Without a worn title there is no page to open, and the tap does nothing.
      if (const auto worn = wornKnightTitle(); worn > 0) openPanel(titlePage, {{"titleId", worn}});
    });
    ui.m_descNode->setVisible(false);
    // Lifts the bubble above its siblings that keep a lower order.
    ui.m_descNode->setZOrder(1);
    ui.m_descNode->addChild(
        make<OutsideTouch>(ui.m_desBg, OutsideTouch::Rule{}, [this] { ui.m_descNode->setVisible(false); }));
    ui.m_helpBtn.on([] { showHelp("45224"); });
    countdown = add(make<Countdown>([] { return wornSeconds(); },
                                    [this](const TimeLeft& left) {
                                      showTimeLeft(ui.m_timeLabel1, ui.m_timeLabel2, left.left);
                                      centreTogether(*this, {ui.m_timeLabel1, ui.m_timeLabel2});
                                    }));
    refreshOn({"knight.put.msg"}, [this] { showWorn(); });
    refreshOn({"knight.list.view.up"}, [this] { showRanks(); });
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    // Each request starts afresh, so a key that cannot be served also ends the step that open()
    // would have finished.
    guideKey.clear();
    const auto first = std::dynamic_pointer_cast<KnightBigCell>(list->cellAtIndex(0));
    if (key != firstStep || !first) return nullptr;
    guideKey = key;
    return first->getGuideNode();
  }

 protected:
  void onEnter() override { host("UIComponent").call("showEquipOrBagBtn", 3); }
  void onExit() override { host("UIComponent").call("showEquipOrBagBtn", 0); }

 private:
  using Ranks = ListView<KnightBigCell, KnightRankRow>;
  static constexpr const char* firstStep = "KL_First";

  void showRanks() {
    std::vector<KnightRankRow> rows = ranks;
    for (std::size_t i = 0; i < rows.size(); ++i) {
      // Captures the index and changes ranks, not the copy in rows, which is moved into the list
      // and replaced at the next refresh.
      rows[i].toggle = [this, i] {
        ranks[i].isOpen = !ranks[i].isOpen;
        CCSafeNotificationCenter::postNotification("knight.list.view.up");
      };
      rows[i].chosen = [this](std::int64_t id, Point badges) { open(id, badges); };
    }
    // Keeps the scroll position, so folding a rank does not throw the player back to the top.
    list->show(std::move(rows), Ranks::Offset::Keep);
    // The wish is used up by the first call and becomes 0, so later refreshes do not scroll to
    // that rank again.
    const auto wanted = std::ranges::find(ranks, std::exchange(wantedRank, 0), &KnightRankRow::rank);
    if (wanted != ranks.end()) scrollToRow(*list, static_cast<std::size_t>(wanted - ranks.begin()));
  }

  void showWorn() {
    const auto worn = getKnightTitle(wornKnightTitle());
    wornBadges->removeAllChildren();
    // The area that opens the worn title's page goes away with the title.
    ui.m_touchNode->setVisible(worn.has_value());
    ui.m_titleLabel->setString(worn ? knightRankName(worn->rank) + ":" + worn->name : "");
    ui.m_msgLabel->setString(worn ? "" : getLang("160478"));
    if (worn) addWornBadges(worn->badges);
    // The worn title, and with it the time left, may have changed.
    countdown->refresh();
  }

  /// One after the other.
  void addWornBadges(const std::vector<std::string>& ids) {
    const double side = 90;
    // The more badges, the closer they stand. Five have a step of 90 + 15 = 105 and start at -105
    // * 4 / 2 = -210, so the third sits at 0; three have a step of 155 and stand at -155, 0 and
    // 155.
    const double gap = ids.size() > 4 ? 15 : ids.size() == 4 ? 55 : 65;
    const double pause = ids.size() > 3 ? 0.2 : 0.4;
    double x = -(side + gap) * (static_cast<double>(ids.size()) - 1) / 2;
    double wait = 0;
    for (const auto& id : ids) {
      const auto place = wornBadges->add(make<Node>());
      place->setPositionX(x);
      showShiningBadge(*place, id);
      // Each badge waits one pause longer than the one before: five appear after 0, 0.2, 0.4, 0.6
      // and 0.8 seconds.
      appearAfter(*place, wait);
      x += side + gap;
      wait += pause;
    }
  }

  static double wornSeconds() {
    const auto worn = getKnightTitle(wornKnightTitle());
    // Only a title of the Timed kind has time left to show; the others, and no title at all, count
    // as 0.
    return worn && worn->kind == KnightTitle::Timed ? static_cast<double>(worn->end - getTimeStamp()) : 0;
  }

  void open(std::int64_t id, Point badges) {
    const auto title = getKnightTitle(id);
    if (!title) return;
    // A title that is not built ends here, so it does not finish the guide's step.
    if (!title->isBuilt) return explain(*title, badges + Point{0.75 * engine().getScreenSize().width, 0});
    openPanel(titlePage, {{"titleId", id}});
    if (guideKey == firstStep) finishGuideStep(firstStep);
  }

  /// The building has to grow before the player can have it, so a bubble tells what it would do.
  void explain(const KnightTitle& title, Point at) {
    constexpr double width = 500, heading = 60;
    ui.m_desNameTxt->setString(title.name);
    ui.m_desContenNode->removeAllChildren();
    const auto table = ui.m_desContenNode->add(createEffectTable(title.id, width));
    // The table's height plus the heading: a table of 140 gives a bubble of 200, with the name at
    // 170, the middle of the top 60.
    const double height = table->getContentSize().height + heading;
    ui.m_desBg->setContentSize({width, height});
    ui.m_desNameTxt->setPositionY(height - heading / 2);
    // In the upper half of the screen the bubble hangs down from the point, in the lower half it
    // rises from it. For a point at 700 of 1000 and a bubble 200 high, its origin goes to 500.
    const bool isHigh = at.y > engine().getScreenSize().height / 2;
    ui.m_descNode->setPosition(ui.m_descNode->getParent()->convertToNodeSpace(at) - Point{0, isHigh ? height : 0});
    // Comes after size and position are set, since it has to judge the bubble where it will stand.
    keepOnScreen(*ui.m_descNode, *ui.m_desBg);
    ui.m_descNode->setVisible(true);
  }

  struct Ui : Layout {
    Ui() : Layout("KnightListView_lua.ccbi", {.groups = {100, 509, 11}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    // The title that is worn
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_mateNode);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Label, m_timeLabel2);
    // What one would do
    OUTLET(Node, m_descNode);
    OUTLET(Node, m_desBg, m_descNode);
    OUTLET(Label, m_desNameTxt, m_descNode);
    OUTLET(Node, m_desContenNode, m_descNode);
  } ui;
  std::vector<KnightRankRow> ranks;
  std::int64_t wantedRank;
  Ref<Ranks> list;
  Ref<Node> wornBadges;
  Ref<Countdown> countdown;
  std::string guideKey;
};

const RegisterScreen<KnightListView> screen{"game.CommonPopup.Knight.KnightListView"};
// Needs screen.path and therefore has to follow screen.
const OpenEvent opener{"open_KnightListView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
