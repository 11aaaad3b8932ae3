/*
 * Runs the window of a lord's talents, from the host event that opens it to the saving when it is
 * left. A choice of line or page ends in refresh(), which reads the talents from the lord again
 * and redraws the tree, the points and the page bar. Raises are noted in `unsaved` and saved
 * before a page switch, a reset or a reroll, and when the line changes or the screen is left.
 * Changes come back as notifications, and the window draws itself anew from the lord instead of
 * keeping levels of its own.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/command/lordSkillCommands.h"
#include "game/general/GeneralSkillUi.h"
#include "game/general/LordPageBar.h"
#include "game/general/UnsavedTalents.h"
#include "game/general/flyingBalls.h"
#include "game/general/lordPages.h"
#include "game/general/lordTalents.h"
#include "game/hero/HeroTalentCell.h"
#include "game/hero/HeroTalentPopUpView.h"
#include "game/utility/utilityFunc.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/particles.h"
#include "screen/placing.h"
#include "screen/screens.h"
#include "screen/tintedTile.h"

namespace kingdom {

namespace {

std::int64_t resetPrice() {
  return sharedData().getProperty("generalConfig").getProperty("abilityResetGold").integer();
}

// The index of a line in a list of the lord's record, or -1 when it is not there. Entries go
// through text() first, so that both sides are compared as texts.
int placeOf(const std::string& line, const Value& lines) {
  const auto place = std::ranges::find(lines.items(), Value(line), [](const Value& one) { return Value(one.text()); });
  return place == lines.items().end() ? -1 : static_cast<int>(place - lines.items().begin());
}

/// The lord's talents: three lines on each of two pages. What the player changes is saved when he leaves a line or the
/// screen.
class GeneralSkillListPopUpView : public PopupView {
 public:
  explicit GeneralSkillListPopUpView(const Value& arguments)
      : lord(arguments["info"]), opened(arguments["abilityId"].text()), wanted(arguments["skillId"].text()) {}

  void build() override {
    if (!lord) return giveUp();
    load(ui);
    beginPanel(MainBar::Plain);
    fit();
    ui.m_nameTxt->setString(nameById(opened));
    ui.m_btnResetText->setString(getLang("105447"));
    setMaxScaleXByWidth(ui.m_btnResetText, 220);
    ui.m_skillResetBtn.on([this] { askToReset(); });
    if (ui.m_abilityResetBtn) ui.m_abilityResetBtn.on([this] { askToReroll(); });
    pages = add(make<LordPageBar>(ui, lord));
    pages->asking = [this] { unsaved.save(lord); };
    // A count that is still running belongs to the page just left. Its steps read the points of
    // the page now shown, so without the stop they would write small numbers over the new page's
    // total.
    pages->changed = [this] {
      stopCounting();
      refresh();
      scrollTo("");
    };
    // The tabs come after the tree and the page bar, because what a change of tab runs goes
    // through both `tree` and `pages`.
    buildTabs();

    for (const char* news : {"generalSkillUpdate", "generalAbilityReset"})
      observe(news, [this](const Value&) { refresh(); });
    // The tree is not redrawn at once: showOpened() first lights up cells that are already there
    // and refreshes 0.7 seconds later.
    observe("generalUnlockSkillUpdate", [this](const Value& skillId) {
      showPoints();
      if (skillId.isText()) showOpened(skillId.text());
    });
    // Whether the saving worked or not, the points are read from the lord again.
    for (const char* answer : {"saveSkillSuccess", "saveSkillFAIL"})
      observe(answer, [this](const Value&) { showPoints(); });
    refreshOn({askedNews}, [this] {
      showResetCost();
      showSpentPoints();
    });
    // Nothing tells of the points that a new level brings.
    every(1, [this] {
      // `known` is the number last taken from the lord, so the costly redraw happens only when the
      // lord's points differ from it.
      if (lord.freePoints(page()) != known) refresh();
    });
  }

  // The guide node hangs in the first talent's cell. Without a parent there is no such cell, and
  // null says so.
  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == "Skill_guide") return guide->getParent() ? guide : nullptr;
    return key == "Skill_guide1" ? ui.m_guideNode1.get() : nullptr;
  }

 protected:
  /// Talents may have changed while another screen covered this one.
  void onEnter() override { refresh(); }
  void onExit() override { unsaved.save(lord); }

 private:
  // Spreads the height gained over the layout. With 100 gained, the container grows by 100, the
  // nodes for flying balls and for the page switch move down by 100, and the sparks' node by 50.
  void fit() {
    const double more = stretchGround(*this, ui.m_viewBg);
    ui.m_viewBg->setVisible(false);
    growDown(*ui.m_container, more);
    ui.m_aniContainer->setContentSize(ui.m_container->getContentSize());
    for (const auto& [node, way] :
         {std::pair(&ui.m_aniContainer, more), {&ui.m_parNode, more / 2}, {&ui.m_changeSkillNode, more}})
      (*node)->setPositionY((*node)->getPositionY() - way);
    addedHeight = more;
    addChild(ground, -1);
    // Made only after growDown(), because it takes the container's size as its own.
    tree = ui.m_container->add(make<TalentTree>(ui.m_container->getContentSize(), lordTalentTree));
    tree->tapped = [this](const std::string& id) { openTalent(id); };
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    guide->setContentSize(isTablet ? Size{384, 480} : Size{160, 200});
    if (!isTablet) return;
    tree->setPositionX(100);
    tree->getContainer()->setScale(2);
  }

  // Lines

  void buildTabs() {
    tabs.build({getLang("128000"), getLang("128001"), getLang("128002")});
    setMaxScaleXByWidth(ui.m_tabTxt3, 160);
    tabs.changed = [this] {
      // The raises were noted with the line and page they were made on, so it does no harm that
      // the tab has already changed here.
      unsaved.save(lord);
      showGround();
      refresh();
      // The wanted skill is brought up once; the exchange leaves an empty id for later changes of
      // tab.
      scrollTo(std::exchange(wanted, ""));
    };
    const auto place = std::ranges::find(Lord::lines, opened);
    // A line that is not among Lord::lines opens the third tab, index 2.
    tabs.choose(place == Lord::lines.end() ? 2 : static_cast<int>(place - Lord::lines.begin()));
  }

  int page() const { return pages->getShown(); }
  std::string line() const { return Lord::lines.at(static_cast<std::size_t>(tabs.getChosen())); }

  // Redraws what depends on the chosen tab: the sparks, the tinted strip behind the panel and the
  // tip. The old children go first, or they would pile up with each change.
  void showGround() {
    ui.m_parNode->removeAllChildren();
    for (const int spark : {1, 2})
      addParticles(*ui.m_parNode, tabs.sparks(), spark, spark)->setPositionY(spark == 1 ? -addedHeight : addedHeight);

    constexpr double start = -500;
    ground->removeAllChildren();
    const double scale = phoneLayoutScale();
    // The height is divided by the scale that is applied afterwards. With a screen 1000 high and a
    // scale of 2, the strip is made 750 high and drawn 1500 high, from -500 up to 1000.
    const auto strip = ground->add(createTintedStrip(tabs.hue(), (engine().getScreenSize().height - start) / scale));
    strip->setPositionY(start);
    strip->setScale(scale);

    ui.m_tipsNode->removeAllChildren();
    constexpr const char* tips[] = {"3140626", "3140627", "3140628"};
    const auto tip = make<Label>(getLang(tips[tabs.getChosen()]), 20);
    constexpr double widest = 400;
    // A tip wider than 400 is left out altogether, not shrunk.
    if (tip->getContentSize().width > widest) return;
    if (ui.m_tipsNode) ui.m_tipsNode->setPositionX(0);
    middleOf(ui.m_tipsNode)->add(tip)->setColor({186, 155, 123});
  }

  void refresh() {
    const auto talents = lordTalents(lord, line(), page());
    // A node has one parent at a time, so the guide must leave its old cell before it can join a
    // new one. The member keeps it alive in between.
    guide->removeFromParent();
    tree->show(talents, tabs.getChosen());
    const auto first = talents.empty() ? nullptr : tree->cell(talents.front().id);
    if (first) first->addChild(guide);
    showPoints();
    pages->refresh();
  }

  /// Brings a talent to the middle, or the tree to its top when it lacks that one.
  void scrollTo(const std::string& talentId) {
    constexpr double tabsAbove = 70;
    const auto height = tree->heightOf(talentId);
    const double top = height.value_or(tree->getScrollSize().height);
    // With a view 600 high and a tree 1000 high, a talent at height 500 is asked for as 430 and
    // 300, and an unknown one as 930 and 600.
    tree->bring(top - tabsAbove, tree->getViewSize().height / (height ? 2 : 1));
    const Point highest = tree->maxContainerOffset();
    // A talent near the end of the tree cannot reach the middle; the offset then stops at the
    // container's limit.
    if (tree->getContentOffset().y > highest.y) tree->setContentOffset(highest);
  }

  // The window works on the lord, line and page as they were at the tap, so a change of tab or
  // page behind it does not point it at another talent. Its content is looked up afresh by id, and
  // nothing is returned once the line no longer lists that talent.
  void openTalent(const std::string& id) {
    const auto look = [lord = lord, line = line(), page = page(), id]() -> std::optional<ShownTalent> {
      const auto talents = lordTalents(lord, line, page);
      const auto talent = std::ranges::find(talents, id, &Talent::id);
      if (talent == talents.end()) return std::nullopt;
      return ShownTalent{*talent, lord.freePoints(page), lord.hasLine(line, page), isAsked(lord.uuid())};
    };
    // The answer to a switch may turn the page behind the window.
    openTalentWindow(id, look, whileAlive([this, line = line(), page = page(), id] {
                       unsaved.add(line, page);
                       raiseLordTalent(lord, line, page, id);
                     }));
  }

  // Also stores the number in `known`, which keeps the check that runs each second from redrawing
  // for a change already shown.
  void showPoints() {
    showSpentPoints();
    known = lord.freePoints(page());
    showFreePoints(known);
  }

  // Points can be taken back only when some are spent on this page and isAsked() does not hold for
  // the lord.
  void showSpentPoints() {
    const auto spent = lord.spentPoints(page());
    tabs.showPoints(spent);
    ui.m_skillResetBtn->setEnabled(!isAsked(lord.uuid()) && spent != Lord::Points{});
  }

  void showFreePoints(std::int64_t points) { ui.m_expTxt->setString(getLang("105032", points)); }

  /// A talent has reached its highest level: those that it opens light up before the tree is drawn anew.
  void showOpened(const std::string& id) {
    const auto talents = lordTalents(lord, line(), page());
    const auto raised = std::ranges::find(talents, id, &Talent::id);
    if (raised != talents.end()) {
      if (const auto cell = tree->cell(id)) cell->showLevel(raised->level);
      for (const auto& talent : talents) {
        // Only talents still at level 0 light up; one that already has points was open before.
        if (talent.level <= 0 && std::ranges::count(raised->next, talent.id) > 0) tree->sparkle(talent.id);
      }
    }
    // A second talent that fills up within the 0.7 seconds puts the redraw off again, so its light
    // is not cut short.
    if (opening) stopAction(opening);
    opening = after(0.7, [this] { refresh(); });
  }

  // Taking points back

  void showResetCost() {
    // An item is used before gold: with at least one in store the price reads 1 beside the item's
    // picture, otherwise it is the amount of gold.
    const bool hasItem = itemCount(talentResetItem) > 0;
    showIcon(*ui.m_resetNode, {{hasItem ? itemPicture(talentResetItem) : Picture("ui_gold.png"), 35}});
    ui.m_btnReseValue->setString(std::to_string(hasItem ? 1 : resetPrice()));
  }

  void askToReset() {
    if (isArmyKeptReady()) return hint(getLang("167019"));
    // The same button serves a line that the lord has not learnt yet, where it learns the line
    // instead of taking points back.
    if (!lord.hasLine(line(), page())) return learn();
    // The page is fixed at the press. No deal comes back once the reset has lost its ground, for
    // instance because no points are spent any more.
    const auto look = [this, page = page()]() -> std::optional<Deal> {
      if (isAsked(lord.uuid()) || !lord.hasSpentPoints(page) || isArmyKeptReady()) return std::nullopt;
      return itemCount(talentResetItem) > 0 ? Deal{.question = getLang("105453")}
                                            : goldDeal(getLang("105453"), "105447");
    };
    askToPay(*this, look, [this, page = page()](const Deal&) { reset(page); });
  }

  // The lambda keeps `button` as a bare pointer, so pass a text that lasts, such as the literals
  // used here.
  static Deal goldDeal(const std::string& question, const char* button) {
    return {
        .question = question, .gold = resetPrice(), .ask = [button](const Deal& deal, std::function<void()> agreed) {
          const Value dialog = YesNoDialog::show(deal.question, std::move(agreed), deal.gold);
          if (dialog) dialog.call("setYesText", getLang(button));
        }};
  }

  void reset(int page) {
    // Raises not yet saved have to go ahead of the request that clears the page.
    unsaved.save(lord);
    const auto item = getToolInfo(talentResetItem);
    // An empty id means that no item is used and gold pays.
    const std::string itemUuid = item && item->count > 0 ? item->uuid : "";
    // `free` holds the points from before the clearing, which is where the count starts.
    const auto cleared = whileAlive([this, free = lord.freePoints(page), page](const Lord::Points& spent) {
      known = lord.freePoints(this->page());  // they are counted up first
      showCleared(spent);
      after(0.9, [this, free, page] {
        // The player may have turned the page during the 0.9 seconds; the count would then run on
        // the wrong page's label.
        if (page == pages->getShown()) countUp(free);
      });
    });
    clearLordPage(lord, page, itemUuid, cleared);
    sendAdjustStatistic("ClearSkillPoint",
                        {{"uuid", lord.uuid()}, {"abilityId", line()}, {"itemUuid", itemUuid}, {"which", page + 1}});
  }

  void showCleared(const Lord::Points& spent) {
    const Node& layer = *ui.m_aniContainer;
    const Point sky = layer.convertToNodeSpace({320, layer.getContentSize().height + 150});
    constexpr std::int64_t most = 35;
    const Label* const points[] = {&*ui.m_tabValue1, &*ui.m_tabValue2, &*ui.m_tabValue3};
    for (std::size_t i = 0; i < spent.size(); ++i) {
      // At most 35 balls fly per line: 50 points send 35 balls at 0.07 seconds apart, 12 points
      // send 12 at 0.08. The cap comes before the cast, so a huge number cannot overflow the int.
      const int count = static_cast<int>(std::min(most, spent[i]));
      flyBalls(*ui.m_aniContainer,
               {.from = placeIn(layer, *points[i]), .to = sky, .count = count, .interval = count > 30 ? 0.07 : 0.08});
    }
  }

  /// The free points grow by one at a time for a moment, before all are there.
  void countUp(std::int64_t from) {
    Label& label = *ui.m_expTxt;
    stopCounting();
    label.runAction(sequence({delay(0.05), repeat(sequence({scaleTo(0.1, 1.2, 1.1), scaleTo(0.1, 1)}), 4)}));
    // This window hears the news too and writes the full number; the steps below then write over
    // it.
    CCSafeNotificationCenter::postNotification("generalSkillUpdate");
    ActionList steps;
    // From 10 with 40 free points the label shows 11 to 15 and then 40. With 12 free it stays at
    // 12 after the second step, because min() holds it there.
    for (std::int64_t shown = from + 1; shown <= from + 5; ++shown) {
      steps.push_back(callFunc([this, shown] { showFreePoints(std::min(shown, lord.freePoints(page()))); }));
      steps.push_back(delay(0.3));
    }
    steps.push_back(callFunc([this] {
      showFreePoints(lord.freePoints(page()));
      ui.m_aniContainer->removeAllChildren();
    }));
    label.runAction(sequence(std::move(steps)));
  }

  // The count may be stopped in the middle of a pulse, so the label's scale has to be put back as
  // well.
  void stopCounting() {
    ui.m_expTxt->stopAllActions();
    ui.m_expTxt->setScale(1);
  }

  // Other lines

  void learn() {
    // The request needs the line's index in the list of those on offer. A line that is not on
    // offer sends nothing and leaves the window open.
    const int place = placeOf(line(), lord.getRecord().getProperty("abilityToChoose"));
    if (place < 0) return;
    learnLordLine(lord, line(), place);
    goBackPopupView();
  }

  void askToReroll() {
    const auto isLearnt = [this] { return lord.hasLine(line(), page()); };
    const auto look = [isLearnt, before = isLearnt()]() -> std::optional<Deal> {
      if (isLearnt() != before) return std::nullopt;  // a late answer has taken it
      return goldDeal(getLang("105454", resetPrice()), "105448");
    };
    askToPay(*this, look, [this](const Deal&) { reroll(); });
  }

  void reroll() {
    // Saved first, as the line that the raises belong to is about to be given up.
    unsaved.save(lord);
    const int place = placeOf(line(), lord.getRecord().getProperty("ability"));
    if (place >= 0) rerollLordLine(lord, line(), place, page());
    goBackPopupView();
    closeSelf();
  }

  GeneralSkillUi ui;
  Lord lord;
  std::string opened;  ///< the line that the screen was opened on
  std::string wanted;  ///< the skill that the player should find
  TalentTabs tabs{ui};
  UnsavedTalents unsaved;
  Ref<LordPageBar> pages;
  Ref<TalentTree> tree;
  Ref<Node> guide = make<Node>();  ///< what the game's guide points at: the first talent
  Ref<Node> ground = make<Node>();
  // Set by fit() and read by showGround(), so fit() has to run before a tab is chosen.
  double addedHeight = 0;
  Ref<Action> opening;
  std::int64_t known = 0;  ///< free points
};

const RegisterScreen<GeneralSkillListPopUpView> screen{"game.general.GeneralSkillListPopUpView"};

/// Without a lord there is nothing to show.
const HostEvent opener{
    "open_GeneralSkillListPopUpView", [](Value& data, const std::string&) {
      // The event may leave out the lord and the line; the player's own lord and the first line
      // then take their place.
      const Value lord = data["info"] ? data["info"] : Lord::own().getRecord();
      const Value line = data.has("abilityId") ? data["abilityId"] : Value(Lord::lines[0]);
      if (lord) openPanel(screen.path, {{"info", lord}, {"abilityId", line}, {"skillId", data["skillId"].text()}});
    }};

}  // namespace

}  // namespace kingdom
