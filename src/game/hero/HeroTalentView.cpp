#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/ScrollView.h"
#include "game/general/talentTabs.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroTalentCell.h"
#include "game/hero/HeroTalentPopUpView.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/hero/talentLines.h"
#include "game/utility/tables.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/tintedTile.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

constexpr double columnWidth = 80;
constexpr double rowHeight = 244;
constexpr const char* resetItem = "200040";

/// The talents of a hero, in three trees. An opener may name one of them that the player should find.
class HeroTalentView : public PopupView {
 public:
  explicit HeroTalentView(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())), wanted(arguments["skillId"].text()) {}

  bool build() override {
    if (!hero || !load(ui)) return false;
    setHDPanelFlag(true);
    fit();
    scroll = ui.m_container->add(make<ScrollView>(ui.m_container->getContentSize()));
    readGroups();
    ui.m_btnResetText->setString(getLang("105447"));
    ui.on("onSkillReset", [this] { askToReset(); });
    tabs.changed = [this](int) {
      wanted.clear();
      raised.clear();
      showTree();
    };
    showTree();
    scrollToWanted();
    observe(HeroNews::Heroes, [this](const Value&) { refresh(); });
    return true;
  }

 protected:
  /// Talents may have changed while another screen covered this one.
  void onEnter() override { refresh(); }

 private:
  struct Tab {
    Outlet<ControlButton>& button;
    Outlet<Label>& title;
    Outlet<Label>& points;
    Outlet<Node>& ground;
  };

  void fit() {
    const Size screen = engine().getScreenSize();
    const double beyond = heightBeyondPhone();
    setContentSize(screen);
    add(make<ColorLayer>(colors::black, 255, screen), -1);
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      centrePhoneLayout(*ui.nodeccb);
    } else {
      ui.nodeccb->setPosition(0, beyond);
    }
    for (const auto& tab : all) tab.ground->setContentSize(screen);
    for (Node* area : {ui.m_aniContainer.get().get(), ui.m_container.get().get()}) {
      growDown(*area, beyond);
      area->setContentSize({screen.width / ui.nodeccb->getScaleX(), area->getContentSize().height});
    }
  }

  void readGroups() {
    groups = splitString(hero->field("general_ab"), ";");
    groups.resize(all.size());
    for (std::size_t i = 0; i < all.size(); ++i) {
      all[i].title->setString(getLang(getPropById(groups[i], "name")));
      tabs.add(all[i].button);
    }
    const auto place = std::ranges::find(groups, wanted.empty() ? "" : getPropById(wanted, "general_ab"));
    tabs.choose(wanted.empty() || place == groups.end() ? 0 : static_cast<int>(place - groups.begin()));
  }

  void refresh() {
    scroll->clampOffset();
    const Point place = scroll->getContentOffset();
    showTree();
    scroll->setContentOffset(place);
    showPoints();
  }

  // The tree

  void showTree() {
    const auto chosen = static_cast<std::size_t>(tabs.getChosen());
    for (std::size_t i = 0; i < all.size(); ++i) {
      const Color color = i == chosen ? talentTabLooks[i].chosen : talentTabLooks[i].plain;
      all[i].title->setColor(color);
      all[i].points->setColor(color);
      all[i].ground->setVisible(i == chosen);
    }
    showGround(talentTabLooks[chosen]);
    ui.m_tipsNode->removeAllChildren();
    const auto tip = ui.m_tipsNode->add(make<Label>(getLang(getPropById(groups[chosen], "description")), 18));
    tip->setColor({186, 155, 123});
    tip->setAnchorPoint({0.5, 0.5});
    showTalents(talentTree(groups[chosen], hero->talents, hero->maxLevel()));
  }

  void showGround(const TalentTabLook& look) {
    ui.m_parNode->removeAllChildren();
    addParticles(*ui.m_parNode, std::string("particle/") + look.sparks, 1, 3);
    ui.node_repeatBg->removeAllChildren();
    const auto strip = ui.node_repeatBg->add(createTintedStrip(look.hue, engine().getScreenSize().height));
    strip->setPositionY(-strip->getContentSize().height);
  }

  void showTalents(const std::vector<HeroTalent>& tree) {
    Node& place = *scroll->getContainer();
    place.removeAllChildren();
    const double height = tree.empty() ? 0 : rowHeight * tree.back().row;
    const auto content = place.add(make<Node>());
    content->setPosition(-columnWidth, height);
    std::map<std::string, Ref<Node>> nodes;
    for (std::size_t i = 0; i < tree.size(); ++i) {
      const auto cell = makeCell(tree[i]);
      if (!cell->isThere()) continue;
      cell->setPosition(tree[i].column * columnWidth, -tree[i].row * rowHeight);
      content->addChild(cell, -static_cast<int>(i) - 1);
      addTalentLines(*cell, tree, i);
      nodes[tree[i].id] = cell;
    }
    lightNewWays(tree, nodes);
    scroll->setScrollSize({ui.m_container->getContentSize().width, height});
    scroll->setContentOffset({0, scroll->getViewSize().height - height});
  }

  Ref<HeroTalentCell> makeCell(const HeroTalent& talent) {
    const std::string type = getPropById(talent.id, "type");
    const HeroTalentCell::Look look{.talentId = talent.id,
                                    .maxLevel = talent.maxLevel,
                                    .tab = tabs.getChosen() + 1,
                                    .isOpen = talent.isOpen,
                                    .glows = type.empty() || toNumber(type) != 0};
    const auto level = [hero = hero, id = talent.id]() -> std::int64_t {
      const auto found = hero->talents.find(id);
      return found == hero->talents.end() ? 0 : found->second;
    };
    const auto cell = make<HeroTalentCell>(look, level, ui.m_aniContainer);
    cell->tapped = [this, id = talent.id] { openTalent(id); };
    if (talent.id == wanted) {
      const Size size = cell->getContentSize();
      addParticles(*cell, "NewPageGuid_", 0, 2)->setPosition(size.width / 2, size.height / 2);
    }
    return cell;
  }

  void openTalent(const std::string& id) {
    const auto look = [hero = hero, id]() -> std::optional<ShownTalent> {
      const auto talent = heroTalent(*hero, id);
      if (!talent) return std::nullopt;
      return ShownTalent{.level = talent->level,
                         .maxLevel = talent->maxLevel,
                         .points = hero->talentPoints,
                         .isOwned = hero->isOwned,
                         .isOpen = talent->isOpen};
    };
    openTalentWindow(id, look, whileAlive([this, id](const Ended& ended) {
                       raised = id;
                       raiseHeroTalent(hero->id, id, 0, ended);
                     }));
  }

  void lightNewWays(const std::vector<HeroTalent>& tree, const std::map<std::string, Ref<Node>>& nodes) const {
    const auto talent = std::ranges::find(tree, raised, &HeroTalent::id);
    if (talent == tree.end() || !talent->isFull()) return;
    if (const auto node = nodes.find(raised); node != nodes.end()) lightWayOn(*node->second);
    for (const auto& next : talent->next) {
      if (const auto node = nodes.find(next); node != nodes.end()) lightWayHere(*node->second);
    }
  }

  void scrollToWanted() {
    if (wanted.empty()) return;
    const auto talent = heroTalent(*hero, wanted);
    const double fromTop = talent ? talent->row * rowHeight : 0;
    scroll->setContentOffset({0, scroll->getViewSize().height / 2 - scroll->getScrollSize().height + fromTop});
    scroll->clampOffset();
  }

  // Points

  void showPoints() {
    std::int64_t spent = 0;
    for (std::size_t i = 0; i < all.size(); ++i) {
      const std::int64_t points = spentPoints(groups[i], hero->talents);
      all[i].points->setString(std::to_string(points));
      spent += points;
    }
    ui.m_expTxt->setString(getLang("105031") + ":" + std::to_string(hero->talentPoints));
    const bool isAway = hero->isOwned && (hero->state == HeroState::Dead || hero->state == HeroState::Captured);
    ui.m_skillResetBtn->setEnabled(spent > 0 && !isAway && !isResetting);

    const bool hasItem = itemCount(resetItem) > 0;
    ui.m_goldIcon->setVisible(!hasItem);
    showIcon(*ui.m_resetNode, {{hasItem ? itemPicture(resetItem) : Picture()}});
    for (const auto& icon : ui.m_resetNode->getChildren()) icon->setScale(0.4);
    const Value price = host("CCCommonUtilsForLua").call("getGoldBuyItem", resetItem);
    ui.m_btnReseValue->setString(hasItem ? "1" : std::to_string(price.integer()));
  }

  void askToReset() {
    YesNoDialog::show(getLang("169689"), whileAlive([this] {
                        if (isResetting) return;
                        raised.clear();
                        isResetting = true;
                        ui.m_skillResetBtn->setEnabled(false);
                        resetHeroTalents(hero->id, whileAlive([this] {
                                           isResetting = false;
                                           showPoints();
                                         }));
                      }));
  }

  struct Ui : Layout {
    Ui()
        : Layout("HeroTalentViewLua.ccbi",
                 {.viewType = 1, .groups = {105, 100, 4, 7}, .controller = "HeroTalentViewLua"}) {}
    OUTLET(Node, m_viewBg_R);
    OUTLET(Node, m_viewBg_B);
    OUTLET(Node, m_viewBg_G);
    OUTLET(Node, node_repeatBg);
    OUTLET(Node, m_parNode);
    OUTLET(Node, m_aniContainer);
    OUTLET(Node, m_container);
    OUTLET(Node, m_tipsNode);
    OUTLET(ControlButton, m_tab1, "onTabClick1");
    OUTLET(ControlButton, m_tab2, "onTabClick2");
    OUTLET(ControlButton, m_tab3, "onTabClick3");
    OUTLET(Label, m_tabTxt1);
    OUTLET(Label, m_tabTxt2);
    OUTLET(Label, m_tabTxt3);
    OUTLET(Label, m_tabValue1);
    OUTLET(Label, m_tabValue2);
    OUTLET(Label, m_tabValue3);
    OUTLET(Label, m_expTxt);
    OUTLET(ControlButton, m_skillResetBtn, "onSkillReset");
    OUTLET(Label, m_btnResetText);
    OUTLET(Node, m_resetNode);
    OUTLET(Node, m_goldIcon);
    OUTLET(Label, m_btnReseValue);
  } ui;
  const std::array<Tab, 3> all{{{ui.m_tab1, ui.m_tabTxt1, ui.m_tabValue1, ui.m_viewBg_R},
                                {ui.m_tab2, ui.m_tabTxt2, ui.m_tabValue2, ui.m_viewBg_B},
                                {ui.m_tab3, ui.m_tabTxt3, ui.m_tabValue3, ui.m_viewBg_G}}};
  HeroRef hero;
  std::vector<std::string> groups;  ///< of talents, one for each tab
  std::string wanted;               ///< the talent that the player should find
  std::string raised;               ///< the one that was raised last
  TabBar tabs;
  Ref<ScrollView> scroll;
  bool isResetting = false;
};

const RegisterScreen<HeroTalentView> screen{"game.hero.HeroTalentView"};

}  // namespace

}  // namespace kingdom
