/*
 * Shows one hero from a list as a popup that repaints itself whenever hero news arrives. build()
 * loads the layout, shifts it to the screen's height, makes the slots, recruitment and absence
 * parts around the same ui, and only then registers for the news that leads to show(). From there
 * on the hero member is the shared state: a swipe replaces it and posts HeroNews::Heroes, and the
 * view hears that like any other change. What is visible follows from two questions, whether the
 * player owns the hero and whether the hero is away. Buttons read the hero when tapped, so they
 * need no new wiring after a swipe.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/controller/LogController.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroAbsence.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "game/hero/NewUI/HeroRecruitment.h"
#include "game/hero/NewUI/HeroSlots.h"
#include "game/hero/NewUI/HeroStars.h"
#include "game/hero/NewUI/HeroSwipe.h"
#include "game/hero/heroEquipment.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroLevels.h"
#include "game/hero/heroNews.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The next hero of a list in one direction, or null. Places without a hero stand at its end.
HeroRef neighbour(const std::vector<std::string>& list, const std::string& heroId, int way) {
  const auto here = std::ranges::find(list, heroId);
  // Signed, so that a step before the first entry gives -1 and is refused before the cast to
  // size_t. With {"a", "b", "c"}, "a" and way -1 give -1, "c" and way 1 give 3, and both end in
  // null. The test against end() matters too: for an id that is not in the list, way -1 would
  // otherwise land on the last entry.
  const auto at = here - list.begin() + way;
  const bool isInside = here != list.end() && at >= 0 && at < std::ssize(list);
  return isInside ? HeroManager::getInstance().hero(list[static_cast<std::size_t>(at)]) : nullptr;
}

/// What a hero of the player does, in words.
struct Occupation {
  // A key for getLang, not the words themselves; showLevel() looks it up.
  const char* text;
  Color color;
};
// Captured and Dead also fall to the default and get the green text of a hero with nothing to do.
// showLevel() therefore blanks the text itself when isAway() holds.
Occupation occupationOf(const Hero& hero) {
  constexpr Color busy{234, 211, 148};
  switch (hero.state) {
    case HeroState::March: return {"164883", busy};
    case HeroState::Garrison: return {"169607", busy};
    case HeroState::Office: return {"169931", busy};
    default: return {"164881", {53, 195, 46}};
  }
}

/// Shows one hero of a list, with all that the player can do with it; a drag to the side shows the next.
class NewHeroMainView : public PopupView {
 public:
  /// {"heroId", "heroList"}: the list may end with "lock" or "empty" for free places.
  explicit NewHeroMainView(const Value& arguments) : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {
    for (const auto& entry : arguments["heroList"].items()) list.push_back(entry.text());
  }

  void build() override {
    // Every later step, and every handler, dereferences hero without a test, so an unknown id has
    // to end here.
    if (!hero) return giveUp();
    load(ui);
    beginPanel(MainBar::Plain);
    // Has to run once and after load(ui), because it subtracts from the positions that the layout
    // brought along.
    fit();
    for (const Ref<Node>& unused : {ui.m_propertyNode.get(), ui.m_talentNode.get(), ui.node_equip.get()})
      unused->setVisible(false);
    ui.node_scroll->setVisible(true);
    ui.m_labelEquip->setString(getLang("111758"));
    ui.m_labelSkill->setString(getLang("102539"));
    ui.m_labelProperty->setString(getLang("102136"));
    bob(ui.m_talentPtNodeMain);
    bob(ui.m_propertyPtNodeMain);

    // show() calls all three parts without a null test, so they are made before refreshOn() is
    // reached. Opening or closing the slots changes only the space below the hero, so toggled runs
    // showList() rather than all of show().
    slots = add(make<HeroSlots>(ui));
    slots->toggled = [this] { showList(); };
    recruitment = add(make<HeroRecruitment>(ui));
    absence = add(make<HeroAbsence>(ui));
    addTouches();
    addButtons();
    refreshOn({HeroNews::Heroes, HeroNews::Breakthrough, HeroNews::Star, HeroNews::Fragments, MSG_EQUIP_PUT_ON,
               MSG_EQUIP_TAKE_OFF, MSG_TOOL_CHANGE},
              [this] { show(); });
  }

 private:
  // Set up

  /// The layout is as high as a usual phone: what stands at the bottom goes down on a higher screen, lists grow.
  void fit() {
    // On a phone the difference to the layout's own height is used as it is: a screen of 1136 over
    // a layout of, say, 852 gives 284. On a tablet the height beyond 2048 is divided by 2.4, so
    // 2288 gives 100. A positive amount moves nodes down; a shorter screen makes it negative and
    // moves them up.
    const Size screen = engine().getScreenSize();
    const double beyond = CCCommonUtilsForLua::isIosAndroidPad() ? (screen.height - 2048) / 2.4
                                                                 : screen.height - ui.nodeccb->getContentSize().height;
    addBlackGround(*this, getExtendHeight());
    for (const Ref<Node>& node :
         {ui.node_heroGround.get(), ui.m_bottomNode.get(), ui.img_heroBody.get(), ui.m_heroTimeNode.get()}) {
      node->setPositionY(node->getPositionY() - beyond);
    }
    // Unlike the nodes above, this one is set to an absolute height, so its position in the layout
    // doesn't count.
    ui.img_heroBg->setPositionY(-beyond);
    for (const Ref<Node>& node :
         {ui.m_propertyNode.get(), ui.m_equipListNode.get(), ui.m_equipBgNode.get(), ui.m_talentNode.get()}) {
      growDown(*node, beyond);
    }
    // Follows the loop because the layer copies the node's size at this moment; made earlier, it
    // would not cover what growDown() adds. 204 of 255 is 80 percent opaque.
    ui.m_equipBgNode->add(make<ColorLayer>(colors::black, 204, ui.m_equipBgNode->getContentSize()));
  }

  void addTouches() {
    const auto swipe = add(make<HeroSwipe>(ui.m_talentNode, ui.img_heroBody), -1);
    // The stars lie in the way, and what is written about a hero to recruit.
    swipe->isAllowed = [this](Point point) {
      // For an owned hero a drag is refused only if it touches the stars while they are shown. For
      // another hero it is refused inside img_clickErea, except where m_pageSelected2 lies over
      // the same point.
      if (hero->isOwned) return !ui.m_starNode->isVisible() || !ui.m_starTouchNode->containsWorldPoint(point);
      return !ui.img_clickErea->containsWorldPoint(point) || ui.m_pageSelected2->containsWorldPoint(point);
    };
    swipe->turned = [this](int way) {
      const HeroRef next = neighbour(list, hero->id, way);
      if (!next) return;
      // The new hero must be in place before the news goes out, since this view listens to it as
      // well and show() then paints whatever hero holds. That is why show() isn't called here. At
      // either end of the list neighbour() gives null and the present hero stays.
      hero = next;
      CCSafeNotificationCenter::postNotification(HeroNews::Heroes);  // also for what else shows heroes
    };
    const auto taps = add(make<TapTracker>(liftInside()));
    taps->addArea(ui.m_starTouchNode, [this] {
      // The area is registered once for the life of the view, even while showStars() hides the
      // stars, so the tap has to ask whether they are there.
      if (!ui.m_starNode->isVisible()) return;
      LogController::postEventLog("open_HeroStarUpView_fromMainView");
      open("game.hero.NewUI.HeroStarUpView");
    });
  }

  void addButtons() {
    ui.m_expBtn.on([this] {
      if (isAway()) return;
      // showLevel() leaves this button visible at the highest level, so the tap explains itself
      // with a hint there instead of opening the screen for items.
      if (hero->level >= hero->maxLevel()) return hint(getLang("169679"));
      open("game.hero.HeroUseItemView");
    });
    ui.m_tupoBtn.on([this] {
      if (!isAway()) openWindow("game.hero.NewUI.HeroTupoConfirmView", {{"heroId", hero->id}});
    });
    ui.m_skillBtn.on([this] {
      // The same switch decides in showStars() whether stars are shown, so a player without stars
      // gets the skill screen that does without them.
      open(isFunOpenByKey("star_up") ? "game.hero.NewUI.NewHeroSkillView" : "game.hero.NewUI.NewHeroSkillLayer");
    });
    ui.m_propertyBtn.on([this] {
      if (!hero->isOwned) return;
      open(isFunOpenByKey("general_random_effect") ? "game.hero.NewUI.NewHeroXLView"
                                                   : "game.hero.NewUI.NewHeroPropertyPanel");
    });
    ui.m_infoBtn.on([this] { goToBuilding(); });
  }

  void open(const char* path) { openPanel(path, {{"heroId", hero->id}}); }

  /// Where the hero is stationed.
  void goToBuilding() {
    // A pack counts as loaded only when it is there and its temporary zip file is gone; while that
    // file exists the player gets the hint.
    const bool isLoaded =
        hasPack("newHero") && !host("CCCommonUtilsForLua").call("isTmpZipFileExist", "newHero").flag();
    if (!isLoaded) return hint(getLang("169633"));
    // The id of the building is copied, and itemId is read below, before closeAllPopups() closes
    // this view too. After that call only locals are used; a new line there must not touch hero or
    // ui.
    const std::string uuid = hero->building;
    const Value building = host("FunBuildController").call("getInstance").call("getFunBuildInfoByUuid", uuid);
    if (!building) return;
    const Value id = building.getProperty("itemId");
    closeAllPopups();
    const Value city = host("ImperialScene").call("getInstance");
    if (!city) return;
    city.call("onMoveToBuildAndOpen", id);
    openPanel("game.hero.HeroGarrisonView", {{"buildId", id.text()}, {"uuid", uuid}, {"garrisonState", true}});
  }

  // Show

  /// In a foreign prison, or dead.
  bool isAway() const { return hero->state == HeroState::Captured || hero->state == HeroState::Dead; }

  // Runs for each piece of news, so every branch has to set both the shown and the hidden state;
  // what an earlier hero left behind would stay otherwise. showLevel() is for owned heroes and
  // recruitment for the others.
  void show() {
    ui.m_labelTitle->setString(hero->name());
    const Value player = playerRecord();
    ui.m_labelZhanDouLi->setString(player ? player.call("getTotalPower").text() : "");
    showFigure();
    ui.m_heroHaveNode->setVisible(!isAway());
    ui.m_heroTimeNode->setVisible(isAway());
    ui.node_heroUnlockShow->setVisible(hero->isOwned);
    ui.node_heroLockShow->setVisible(!hero->isOwned);
    ui.node_property->setVisible(hero->isOwned);
    // With node_property hidden the skill button stands alone, and moves from 30 to 180.
    ui.node_skill->setPositionX(hero->isOwned ? 30 : 180);
    showCount(ui.m_talentPtNodeMain, ui.m_talentPtLabelMain, hero->talentPoints);
    showCount(ui.m_propertyPtNodeMain, ui.m_propertyPtLabelMain, HeroManager::getInstance().freeRefines());
    showStars();
    if (hero->isOwned) showLevel();
    // Hidden before recruitment->show(), which works on the same ui, so that the recruitment part
    // has the last word on it.
    ui.btn_newFragment->setVisible(false);
    if (!hero->isOwned) recruitment->show(hero);
    slots->show(hero);
    absence->show(hero);
    // Comes after slots->show(), because it asks slots->isOpen() and that answer should belong to
    // the hero now shown.
    showList();
  }

  /// It is drawn anew, since its pictures may have arrived, and fades in whenever another one comes or its life ends.
  void showFigure() {
    const bool isDead = hero->isOwned && hero->state == HeroState::Dead;
    const std::string look = hero->id + (isDead ? " dead" : "");
    // Stores the new look and compares the old one in a single step. With hero "h1" the first call
    // compares "" with "h1" and fades in; a mere refresh compares "h1" with "h1" and doesn't; when
    // it dies, "h1 dead" differs and fades again.
    const bool isAnother = std::exchange(shownFigure, look) != look;
    ui.img_heroBg->removeAllChildren();
    ui.img_heroBody->removeAllChildren();
    // On a phone the figure leaves 300 of the screen's height free, so 1136 gives 836. On a tablet
    // it has a fixed height.
    const double height = CCCommonUtilsForLua::isIosAndroidPad() ? 552 : engine().getScreenSize().height - 300;
    const auto figure = createHeroBody(hero->id, height, isDead);
    if (!figure) return;
    if (isDead) CCCommonUtilsForLua::setSpriteGray(figure, true);
    ui.img_heroBody->addChild(figure);
    if (!isAnother) return;
    figure->setOpacity(120);
    figure->runAction(fadeIn(0.3));
  }

  // Bubble and label are tested apart, as a layout may lack either. The bubble hides at zero and
  // for a hero that isn't owned, while the number is written regardless.
  void showCount(const Ref<Node>& bubble, const Ref<Label>& label, std::int64_t count) {
    if (bubble) bubble->setVisible(hero->isOwned && count > 0);
    if (label) label->setString(std::to_string(count));
  }

  void showStars() {
    const bool isShown = hero->isOwned && !isAway() && isFunOpenByKey("star_up");
    ui.m_starNode->setVisible(isShown);
    // Emptied even when no stars are to be shown; without this each refresh would put another row
    // of stars on top of the last.
    ui.m_starMountNode->removeAllChildren();
    if (isShown) ui.m_starMountNode->add(make<HeroStars>(*hero));
  }

  void showLevel() {
    const auto [state, color] = occupationOf(*hero);
    ui.m_labelState->setString(isAway() ? "" : getLang(state));
    ui.m_labelState->setColor(color);

    const double needed = experienceForNextLevel(*hero);
    ui.m_labelHeroLevel->setString("Lv." + std::to_string(hero->level));
    // The scale of a full bar is 0.55, so a ratio of 0.5 gives 0.275.
    ui.m_expBar->setScaleX(ratio(hero->exp, needed) * 0.55);
    const bool isHighest = hero->level == hero->maxLevel();
    // The hero stands at a cap below its highest level. With a highest level of 50 and a cap of
    // 30, level 30 needs the breakthrough, while level 29 still takes experience and level 50 is
    // simply the end.
    const bool mustBreakThrough = hero->level < hero->maxLevel() && hero->level == hero->levelCap();
    ui.m_expTxt->setString(isHighest || mustBreakThrough ? getLang("169828")
                                                         : numberText(hero->exp) + "/" + numberText(needed));
    ui.m_labelLevelUp->setString(getLang(mustBreakThrough ? "169830" : "102104"));
    // Excludes mustBreakThrough, so the button for experience and the one for the breakthrough
    // don't show together. The highest level still counts here, which is the case that the tap on
    // m_expBtn answers with a hint.
    const bool canGrow = hero->level <= hero->maxLevel() && !mustBreakThrough;
    ui.m_expBtn->setVisible(canGrow);
    ui.m_expSpr->setVisible(canGrow);
    ui.m_tupoBtn->setVisible(mustBreakThrough);
    ui.m_tupoSpr->setVisible(mustBreakThrough);
  }

  /// The list of equipment takes the place of what lies below the hero.
  void showList() {
    // Called by show() and by the slots when they are toggled. It repeats the conditions on
    // ownership and absence, since closing the slots must not bring back the level of a hero that
    // has none to show.
    ui.m_expNode->setVisible(hero->isOwned && !isAway() && !slots->isOpen());
    ui.img_clickErea->setVisible(!slots->isOpen());
    ui.node_bottomButtons->setVisible(!slots->isOpen());
  }

  // Declared first and so destroyed last, after the references to the parts that were made with
  // it.
  HeroMainUi ui;
  // Not null once build() has passed its test: the swipe replaces it only after checking the
  // neighbour.
  HeroRef hero;
  std::vector<std::string> list;
  // Id of the figure drawn last, with " dead" added for a dead hero; empty until the first one.
  std::string shownFigure;
  Ref<HeroSlots> slots;
  Ref<HeroRecruitment> recruitment;
  Ref<HeroAbsence> absence;
};

const RegisterScreen<NewHeroMainView> screen{"game.hero.NewUI.NewHeroMainView"};

}  // namespace

}  // namespace kingdom
