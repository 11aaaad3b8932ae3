/*
 * Shows the talents of one hero as three trees behind tabs, lets the player open a talent to raise
 * it, and sells a reset of all spent points. `build` lays out the screen, fills `groups` from the
 * hero's data and picks the first tab; from then on drawing goes by the chosen tab and its entry
 * in `groups`. Hero news redraws the tree and the points, so a request never changes the display
 * itself but waits for the news. `wanted` and `raised` carry their marks over such redraws until
 * the player changes the tab.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroTalentCell.h"
#include "game/hero/HeroTalentPopUpView.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/talents/TalentTabs.h"
#include "game/talents/TalentTree.h"
#include "screen/Sale.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/tintedTile.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// The talents of a hero, in three trees. An opener may name one of them that the player should find.
class HeroTalentView : public PopupView {
 public:
  explicit HeroTalentView(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())), wanted(arguments["skillId"].text()) {}

  void build() override {
    // The methods below use `hero` without a check, so nothing else may run without one.
    if (!hero) return giveUp();
    load(ui);
    beginPanel();
    fit();
    // The tree takes over the size of its container, so `fit` has to stretch that first.
    tree = ui.m_container->add(make<TalentTree>(ui.m_container->getContentSize(), heroTalentTree, ui.m_aniContainer));
    tree->tapped = [this](const std::string& id) { openTalent(id); };
    ui.m_btnResetText->setString(getLang("105447"));
    // `resetting` decides whether there is anything to sell. The second function runs with the
    // deal, and forgets `raised` before it sends the request, so that the tree drawn afterwards
    // doesn't mark a talent that has just lost its points.
    sellThrough(*ui.m_skillResetBtn)
        ->offer([this] { return resetting(); },
                [this](const Deal&) {
                  raised.clear();
                  resetHeroTalents(hero->id);
                });
    // Fills `groups`, which both refreshers below read, so it comes before them.
    buildTabs();
    refreshOn({HeroNews::Heroes}, [this] { showTree(); });
    refreshOn({HeroNews::Heroes}, [this] { showPoints(); });
  }

 private:
  void fit() {
    const Size screen = engine().getScreenSize();
    double beyond = heightBeyondPhone();
    setContentSize(screen);
    add(make<ColorLayer>(colors::black, 255, screen), -1);
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      centrePhoneLayout(*ui.nodeccb);
      beyond /= 2;  // the other half is above
    } else {
      // On a phone the layout moves up by the whole extra height, and the areas below grow down by
      // the same amount to fill the gap.
      ui.nodeccb->setPosition(0, beyond);
    }
    for (const auto* ground : grounds) (*ground)->setContentSize(screen);
    for (Node* area : {ui.m_aniContainer.get().get(), ui.m_container.get().get()}) {
      growDown(*area, beyond);
      // The layout may be scaled, so the width is given in its own units: a screen 1536 wide at
      // scale 2 needs an area of 768. The height stays as `growDown` left it.
      area->setContentSize({screen.width / ui.nodeccb->getScaleX(), area->getContentSize().height});
    }
  }

  void buildTabs() {
    const auto named = listOf(hero->field("general_ab"));
    // Takes three names at most. With fewer the last entries stay empty, so two names leave
    // `groups[2]` as "".
    std::copy_n(named.begin(), std::min(named.size(), groups.size()), groups.begin());
    std::array<std::string, 3> titles;
    std::ranges::transform(groups, titles.begin(), [](auto& group) { return getLang(getPropById(group, "name")); });
    tabs.build(titles);
    // The wanted talent names its own group, and the place of that group is the tab: a talent of
    // the third group opens tab 2. Without a wanted talent, or if its group isn't one of the
    // hero's, tab 0 opens.
    const auto group = std::ranges::find(groups, wanted.empty() ? "" : getPropById(wanted, "general_ab"));
    tabs.choose(wanted.empty() || group == groups.end() ? 0 : static_cast<int>(group - groups.begin()));
    showTree();
    scrollToWanted();
    // Set only after the first tab was chosen, so that this choice can't clear `wanted`. A later
    // change by the player ends the search, drops both marks and starts the new tree at its top.
    tabs.changed = [this] {
      wanted.clear();
      raised.clear();
      showTree();
      tree->scrollToTop();
    };
  }

  // The tree

  const std::string& group() const { return groups[static_cast<std::size_t>(tabs.getChosen())]; }

  void showTree() {
    showGround();
    tree->show(talentTree(group(), hero->talents, hero->maxLevel()), tabs.getChosen(), raised);
    // A wanted talent that has no cell in the tree on show gets no mark. Since `wanted` outlives a
    // refresh, the mark is still there after hero news.
    if (const auto cell = tree->cell(wanted)) {
      const Size size = cell->getContentSize();
      addParticles(*cell, "NewPageGuid_", 0, 2)->setPosition(size.width / 2, size.height / 2);
    }
  }

  void showGround() {
    // The grounds stand in the order of the tabs, so tab 1 shows `m_viewBg_B` and hides the other
    // two.
    for (std::size_t i = 0; i < grounds.size(); ++i) (*grounds[i])->setVisible(static_cast<int>(i) == tabs.getChosen());
    // Hero news leads here again and again, so the sparks, the strip and the tip are each removed
    // before new ones are added; otherwise they would pile up.
    ui.m_parNode->removeAllChildren();
    addParticles(*ui.m_parNode, std::string("particle/") + tabs.sparks(), 1, 3);
    ui.node_repeatBg->removeAllChildren();
    const auto strip = ui.node_repeatBg->add(createTintedStrip(tabs.hue(), engine().getScreenSize().height));
    strip->setPositionY(-strip->getContentSize().height);
    ui.m_tipsNode->removeAllChildren();
    const auto tip = middleOf(ui.m_tipsNode)->add(make<Label>(getLang(getPropById(group(), "description")), 18));
    tip->setColor({186, 155, 123});
  }

  void scrollToWanted() {
    if (wanted.empty()) return tree->scrollToTop();
    // Brings the talent to the middle of the view. One that the tree can't find counts as lying at
    // the full scroll height. Centring a talent close to an end would pull the tree past its edge,
    // hence the clamp afterwards.
    tree->bring(tree->heightOf(wanted).value_or(tree->getScrollSize().height), tree->getViewSize().height / 2);
    tree->clampOffset();
  }

  void openTalent(const std::string& id) {
    // Holds copies of the hero, the group and the id instead of `this`, so the window can ask even
    // when this view has closed, and still looks in the right group when another tab is open.
    const auto look = [hero = hero, group = group(), id]() -> std::optional<ShownTalent> {
      // Built anew at each call, so that the window sees the points and the level of that moment.
      const auto talents = talentTree(group, hero->talents, hero->maxLevel());
      const auto talent = std::ranges::find(talents, id, &Talent::id);
      if (talent == talents.end()) return std::nullopt;
      return ShownTalent{*talent, hero->talentPoints, hero->isOwned, isAsked(id)};
    };
    // This one does use `this`, so `whileAlive` ties it to the life of the view. `raised` is set
    // before the request, so that the redraw that follows the answer can already mark the talent.
    openTalentWindow(id, look, whileAlive([this, id] {
                       raised = id;
                       raiseHeroTalent(hero->id, id, 0);
                     }));
  }

  // Points

  void showPoints() {
    // One sum for each group, in the order of the tabs.
    TalentTabs::Points spent;
    std::ranges::transform(groups, spent.begin(), [this](auto& group) { return spentPoints(group, hero->talents); });
    tabs.showPoints(spent);
    ui.m_expTxt->setString(getLang("105031") + ":" + std::to_string(hero->talentPoints));

    // A reset takes one item if the player has any, and gold otherwise. With three items the price
    // reads "1" and the gold icon is hidden; with none and a price of 500 it reads "500" beside
    // the icon.
    const bool hasItem = itemCount(talentResetItem) > 0;
    ui.m_goldIcon->setVisible(!hasItem);
    showIcon(*ui.m_resetNode, {{hasItem ? itemPicture(talentResetItem) : Picture()}});
    // `showIcon` has to come first, since it puts in the children that are scaled here.
    for (const auto& icon : ui.m_resetNode->getChildren()) icon->setScale(0.4);
    const Value price = host("CCCommonUtilsForLua").call("getGoldBuyItem", talentResetItem);
    ui.m_btnReseValue->setString(hasItem ? "1" : std::to_string(price.integer()));
  }

  // Nothing is for sale while no group has spent points, while a request for this hero is under
  // way, or while the player's own hero is dead or captured. The state of a hero that isn't owned
  // doesn't matter.
  std::optional<Deal> resetting() const {
    const bool isAway = hero->isOwned && (hero->state == HeroState::Dead || hero->state == HeroState::Captured);
    const bool hasSpent =
        std::ranges::any_of(groups, [this](auto& group) { return spentPoints(group, hero->talents) > 0; });
    if (!hasSpent || isAway || isAsked(hero->id)) return std::nullopt;
    // The question doesn't name what it takes, but is asked anew when that is gold instead of the item.
    return Deal{.question = itemCount(talentResetItem) > 0 ? "item" : "gold",
                .ask = [](const Deal&, auto agreed) { YesNoDialog::show(getLang("169689"), std::move(agreed)); }};
  }

  struct Ui : TalentUi {
    Ui()
        : TalentUi("HeroTalentViewLua.ccbi",
                   {.viewType = 1, .groups = {105, 100, 4, 7}, .controller = "HeroTalentViewLua"}) {}
    OUTLET(Node, m_viewBg_R);
    OUTLET(Node, m_viewBg_B);
    OUTLET(Node, m_viewBg_G);
    OUTLET(Node, node_repeatBg);
    OUTLET(Node, m_tipsNode);
    OUTLET(ControlButton, m_skillResetBtn, "onSkillReset");
    OUTLET(Label, m_btnResetText);
    OUTLET(Node, m_resetNode);
    OUTLET(Node, m_goldIcon);
    OUTLET(Label, m_btnReseValue);
  } ui;
  // Points into `ui` and so must be declared after it, as members are built in the order of their
  // declaration. The same goes for `tabs`.
  const std::array<Outlet<Node>*, 3> grounds{&ui.m_viewBg_R, &ui.m_viewBg_B, &ui.m_viewBg_G};
  HeroRef hero;
  std::array<std::string, 3> groups;  ///< of talents, one for each tab
  std::string wanted;                 ///< the talent that the player should find
  std::string raised;                 ///< the one that was raised last
  TalentTabs tabs{ui};
  Ref<TalentTree> tree;
};

const RegisterScreen<HeroTalentView> screen{"game.hero.HeroTalentView"};

}  // namespace

}  // namespace kingdom
