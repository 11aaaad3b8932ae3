/*
 * Shows the knockout bracket page by page and lets the player support alliances, watch battles and
 * open related screens. News of fresh data leads to refresh(), which picks the page and has
 * drawPage() rebuild it from the shared season data; a swipe changes the page number in turnPage()
 * and draws through the same method. The cells keep the id of their alliance, look the rest up
 * when tapped, and pass support and watching on to the view's KnockoutActions. In the play-off
 * stage the view hands over to another screen instead.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/KnockoutActions.h"
#include "game/dragonWorldCup/KnockoutBar.h"
#include "game/dragonWorldCup/PageSwipe.h"
#include "game/dragonWorldCup/bracket.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const WorldCupData& season() { return DragonWorldCupManager::getWorldCupData(); }

/// An alliance in its place of the bracket. A tap on its hand supports it, one beside that shows its battles.
class DragonWorldCupAgainstCell : public Node {
 public:
  DragonWorldCupAgainstCell(const WorldCupTeam& team, KnockoutActions& actions)
      : allianceId(team.allianceId), actions(actions) {
    CustomUtility::LoadUi(ui, *this);
    constexpr double flagScale = 0.6;
    ui.m_name1->setString(team.fullName());
    ui.m_name2->setString(team.kingdomName);
    ui.m_supportDesc->setString(supportText(team));
    showCountryFlag(*ui.m_flagNode, team.country, {.large = flagScale});
    ui.m_failNode->setVisible(!team.isOut());
    ui.m_winner->setVisible(team.wins() == WorldCupTeam::rounds);
    const MatchState state = matchState(team.times());
    ui.m_btnLive->setVisible(isFunOpenByKey("wag_ob") && (state == MatchState::Coming || state == MatchState::Running));

    const auto taps = add(make<TapTracker>(TapLimit{10}));
    taps->addArea(ui.nodeccb, [id = allianceId] { KnockoutActions::openTeam(id); });
    taps->addArea(ui.m_handTouchNode, [this] { thumbUp(); });
    // The button acts through its own handler below, so a tap counted here does nothing.
    taps->addArea(ui.m_btnLive, [] {});
    ui.m_btnLive.on([this] {
      // Looked up at the time of the click, since the data may have changed after the cell was
      // built; an alliance no longer found is ignored.
      const auto* now = season().findTeam(allianceId);
      if (now) this->actions.watch(allianceId, now->times(), now->ticketPayed);
    });
    add(make<Observer>(WorldCupNews::supported, [this](const Value& id) { countSupport(id.text()); }));
  }

 private:
  // Supports the alliance against its present opponent, so nothing is sent for one that is out or
  // for which opponentOf finds none.
  void thumbUp() {
    const auto* group = season().findGroup(allianceId);
    const auto* team = season().findTeam(allianceId);
    const auto* opponent = group && !team->isOut() ? opponentOf(*group, allianceId) : nullptr;
    if (opponent) actions.support(*team, *opponent);
  }

  // Each cell hears of each support and drops those with another id. The label is set from the
  // season data, not counted up here, so that data has to be updated before the news goes out.
  void countSupport(const std::string& id) {
    const auto* team = id == allianceId ? season().findTeam(id) : nullptr;
    if (!team) return;
    ui.m_supportDesc->setString(supportText(*team));
    flyPlusOne(*ui.m_supportDesc);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupAgainstCell.ccbi", {.groups = {515}}) {}
    OUTLET(Label, m_name1);
    OUTLET(Label, m_name2);
    OUTLET(Label, m_supportDesc);
    OUTLET(Node, m_flagNode);
    OUTLET(Node, m_failNode);
    OUTLET(Node, m_winner);
    OUTLET(ControlButton, m_btnLive, "onLiveClick");
    OUTLET(Node, m_handTouchNode);
  } ui;
  const std::string allianceId;
  // Belongs to the view that shows the cell, and must live as long as the cell can be tapped.
  KnockoutActions& actions;
};

/// The knockout rounds of the cup: a page for each group, with the ways of its eight alliances to the final.
class DragonWorldCupAgainstView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("5200108"));
    ui.m_battleTeamTitle->setString(getLang("103657", ""));
    ui.m_btnAgainst->setTitle(getLang("140267"));
    ui.m_btnPrize->setTitle(getLang("133005"));
    ui.m_btnAgainst->setEnabled(false);
    ui.m_shareNode->setVisible(false);
    // Empty marks hide the whole bracket until there is data for it.
    showMarks({});
    bar = add(make<KnockoutBar>(ui));
    swipe = make<PageSwipe>(
        ui.m_baseMoveNode, [this](int way) { turnPage(way); }, [this] { drawPage(); });
    swipe->setTouchEnabled(false);  // until there are pages
    addChild(swipe, -1);
    ui.m_btnAgainst.on([] {
      if (isInAlliance()) KnockoutActions::openTeam(ownAllianceId());
    });
    ui.m_btnPrize.on([] { openPanel("game.dragonWorldCup.DragonWorldCupKnockRewardView"); });
    observe(WorldCupNews::supported, [this](const Value&) { actions.refreshSupport(); });
    refreshOn({WorldCupNews::data}, [this] { refresh(); });
  }

 private:
  static constexpr std::size_t pages = 8;

  /// In each round the page of the player's own group comes first. After the season the last bracket stays.
  void refresh() {
    if (season().mainStage == DRAGON_WORLDCUP_PLAYOFF_STAGE) return leadOn();
    const auto* own = season().findTeam(ownAllianceId());
    const bool inFight = own && own->isFighting();
    bar->setInFight(inFight);
    ui.m_btnAgainst->setEnabled(inFight);
    swipe->setTouchEnabled(!season().groups.empty());
    // Leaves shownRound alone as well, so the own group's page is still chosen when groups do
    // come.
    if (season().groups.empty()) return;
    const std::int64_t round = season().battleEndTime;
    // True for the first data, when shownRound is empty, and whenever the end of the battle
    // changes. In between, a refresh keeps the page that the player has swiped to.
    if (std::exchange(shownRound, round) != round) {
      const auto* group = season().findGroup(ownAllianceId());
      // The difference counts from the start of the vector, so findGroup has to return a pointer
      // into season().groups. The third group gives page 2; a player without a group starts on
      // page 0.
      page = group ? static_cast<std::size_t>(group - season().groups.data()) % pages : 0;
    }
    actions.refreshSupport();
    drawPage();
  }

  /// The play-offs have a screen of their own.
  void leadOn() {
    // The delay of 0 takes the closing out of the running refresh(). The inner lambda captures
    // nothing, so it does not depend on this view.
    after(0, [this] { closeThen([] { openPanel("game.dragonWorldCup.DragonWorldCupPlayOffView"); }); });
  }

  void turnPage(int way) {
    // Wraps at both ends: from page 0 a way of -1 gives (0 + 8 - 1) % 8 = 7, from page 7 a way of
    // 1 gives 16 % 8 = 0. The cast makes -1 a huge number, but unsigned sums wrap back to the
    // right value.
    page = (page + pages + static_cast<std::size_t>(way)) % pages;
    showIndicators();
  }

  void showIndicators() {
    for (std::size_t i = 0; i < pages; ++i) ui.need(ui.indicator(i))->setVisible(i != page);
  }

  void drawPage() {
    const auto& groups = season().groups;
    // A page beyond the groups gets an empty one, so the steps below clear its slots and hide the
    // sharing instead of leaving the previous page there.
    const WorldCupGroup group = page < groups.size() ? groups[page] : WorldCupGroup{};
    showIndicators();
    ui.m_battleTeamDesc->setString(groupLetter(group.groupIndex));
    ui.m_shareNode->setVisible(!group.teamArr.empty());
    for (std::size_t i = 0; i < Ui::matches; ++i) ui.need(ui.shareButton(i))->setVisible(i < matchesToShare(group));
    for (std::size_t slot = 0; slot < Ui::slots; ++slot) {
      const auto place = ui.need(ui.playerNode(slot));
      place->removeAllChildren();
      if (slot < group.teamArr.size()) addTeam(*place, group.teamArr[slot]);
    }
    showMarks(bracketMarks(group));
    showChampion(championOf(group));
  }

  void addTeam(Node& place, const WorldCupTeam& team) {
    const auto cell = place.add(make<DragonWorldCupAgainstCell>(team, actions));
    cell->setAnchorPoint({0.5, 0.5});
    cell->setPosition(place.getContentSize().width / 2, place.getContentSize().height / 2);
  }

  void showMarks(const BracketMarks& marks) {
    constexpr Color grey{145, 145, 145};
    // Goes through every mark, not just those shown, to reset the visibility and colour left by
    // the previous page.
    for (const auto& name : allBracketMarks()) {
      const auto mark = ui.need(name);
      mark->setVisible(marks.shown.contains(name));
      for (const auto& part : mark->getChildren()) part->setColor(marks.grey.contains(name) ? grey : colors::white);
    }
  }

  // The champion may point into the group that drawPage() holds as a local, so it is used here and
  // not kept. Null removes the flag and shows text 140257.
  void showChampion(const WorldCupTeam* champion) {
    ui.m_winnerFlagNode->removeAllChildren();
    ui.m_winner_name->setString(champion ? champion->fullName() : getLang("140257"));
    if (champion) showCountryFlag(*ui.m_winnerFlagNode, champion->country);
  }

  struct Ui : KnockoutLayout {
    static constexpr std::size_t slots = 8;
    static constexpr std::size_t matches = 7;

    Ui() : KnockoutLayout("DragonWorldCupAgainstView.ccbi", {.groups = {513, 515, 7, 208}}) {
      const auto use = [this](const std::string& name, bool isPlace) {
        declare({.name = name, .make = [] { return make<Node>(); }, .isPlace = isPlace}, [](const Ref<Node>&) {});
      };
      for (std::size_t i = 0; i < slots; ++i) use(playerNode(i), false);  // beside each other where they are missing
      for (std::size_t i = 0; i < pages; ++i) use(indicator(i), true);
      for (const auto& mark : allBracketMarks()) use(mark, true);
      for (std::size_t i = 0; i < matches; ++i) {
        // Names in the layout count from 1, the code from 0: match 0 has m_share1Button and
        // onShare1ButtonClick.
        const std::string clicked = "onShare" + std::to_string(i + 1) + "ButtonClick";
        declare({shareButton(i), [] { return make<ControlButton>(); }, clicked}, [](const Ref<Node>&) {});
        on(clicked, [] { openWindow("game.dragonWorldCup.DragonWorldCupShareView"); });
      }
    }
    static std::string playerNode(std::size_t slot) { return "m_playerNode_" + std::to_string(slot + 1); }
    static std::string indicator(std::size_t page) { return "m_currSp" + std::to_string(page + 1); }
    static std::string shareButton(std::size_t match) { return "m_share" + std::to_string(match + 1) + "Button"; }

    OUTLET(Node, m_baseMoveNode);
    OUTLET(Label, m_battleTeamTitle);
    OUTLET(Label, m_battleTeamDesc);
    OUTLET(Node, m_winnerFlagNode);
    OUTLET(Label, m_winner_name);
    OUTLET(Node, m_shareNode);
    OUTLET(ControlButton, m_btnAgainst, "onAgainstClick");
    OUTLET(ControlButton, m_btnPrize, "onPrizeClick");
  } ui;
  KnockoutActions actions{*this};
  Ref<KnockoutBar> bar;
  Ref<PageSwipe> swipe;
  std::size_t page = 0;
  std::optional<std::int64_t> shownRound;  ///< by the end of its battle
};

const RegisterScreen<DragonWorldCupAgainstView> screen{"game.dragonWorldCup.DragonWorldCupAgainstView"};

}  // namespace

}  // namespace kingdom
