/*
 * Presents the outcome of a dragon battle in two steps, an animated show and then the scores with
 * a button that leaves the battle. A host event carrying the battle data creates the screen and
 * puts it up as a popup. Both steps are built at once under separate nodes, with the result
 * hidden. When the dragon's animation completes, or if it could not be created, the result fades
 * in and the show is removed. Winning or losing decides the figures, particles and pictures
 * throughout.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "screen/WaitGuard.h"
#include "screen/gameNodes.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

/// How a battle of the cup has ended for the player: a show of dragons, then the scores and the way home.
class DragonWorldCupVictoryView : public PopupView {
 public:
  // The flag is compared as text, and both "true" and "1" count as a win. Any other text gives the
  // defeat version.
  explicit DragonWorldCupVictoryView(const Value& marchData)
      : isWin(marchData["isWin"].text() == "true" || marchData["isWin"].text() == "1"),
        score(scoreIn(marchData, "score")),
        teamScore(scoreIn(marchData, "teamScore")) {}

  void build() override {
    if (!init(true, 0)) return giveUp();
    setIsHDPanel(true);
    if (padLike) setScale(CustomUtility::tabletScale);
    addFigure(*this, "dragonUpDown", isWin ? "bian1" : "bian2");
    effectNode = add(make<Node>());
    viewNode = add(make<Node>());
    viewNode->setVisible(false);
    // The result is built before the show starts, because playShow may call showResult at once and
    // that needs its parts in place.
    buildResult();
    playShow();
  }

 private:
  // A score that was not sent becomes "-1" and is shown as such, so it can be told from a real 0.
  static std::string scoreIn(const Value& marchData, const char* name) {
    return marchData.has(name) ? marchData[name].text() : "-1";
  }

  /// `beyond` is how far above the middle of the screen it stands.
  Ref<Node> centred(Node& place, const Ref<Node>& node, double beyond = 0) const {
    // On tablets the whole view is scaled in build, so positions are counted in a fixed 640 by 852
    // area instead of the real screen. Its middle is (320, 426), which puts a node with beyond =
    // -150 at y = 276.
    const Size area = padLike ? Size{640, 852} : engine().getScreenSize();
    node->setPosition(area.width / 2, area.height / 2 + beyond);
    return place.add(node);
  }

  // The show

  Ref<SkeletonAnimation> addFigure(Node& place, const std::string& name, const std::string& animation) const {
    const std::string file = engine().files.getResourceRootPath() + "/" + name;
    const auto figure = createSkeleton(file + ".json", file + ".atlas", animation);
    // The result can be empty when no skeleton was made. It is returned like that so that playShow
    // can do without it.
    if (figure) centred(place, figure);
    return figure;
  }

  void playShow() {
    const auto sparks = centred(*effectNode, make<Node>());
    sparks->setScale(1.1);
    addParticles(*sparks, isWin ? "dragonBattleWin" : "dragonBattleLost", 1, isWin ? 3 : 2);
    const auto dragon = addFigure(*effectNode, "dragonVictory", isWin ? "WIN_" : "LOST_");
    // Without the dragon no completion would ever be reported, and the result with its button
    // would stay hidden.
    if (!dragon) return showResult();
    dragon->setCompleteHandler([this](const std::string&) { showResult(); });
  }

  void showResult() {
    // Only the first call has an effect, so an animation that completes more than once does not
    // start the fade again.
    if (viewNode->isVisible()) return;
    viewNode->setVisible(true);
    for (const auto& part : viewNode->getChildren()) {
      part->setOpacity(0);
      part->runAction(fadeIn(1.5));
    }
    // Takes the sparks and the dragon away together. The "dragonUpDown" figure was added to the
    // view itself and stays behind the scores.
    effectNode->removeFromParent();
  }

  // The result

  void buildResult() {
    CCLoadSprite::doResourceByCommonIndex(505, true);
    confirmBtn = make<ControlButton>();
    confirmBtn->setContentSize({244, 68});
    confirmBtn->setAnchorPoint({0.5, 0.5});
    confirmBtn->setTitle(getLang("confirm"));
    confirmBtn->setTitleFontSize(22);
    setButtonPicture(confirmBtn, "daily-btch.png");
    // The only handler here that leads out of the battle. It takes no part in the show, since the
    // button lies under viewNode and appears with the result.
    confirmBtn->addHandler(ControlEvent::TouchUpInside, [this](Node&, ControlEvent) { leaveDragonBattle(); });
    centred(*viewNode, confirmBtn, -150);

    const auto scores = make<Label>(getLang("5200141", score, teamScore), 22);
    scores->setDimensions({450, 0});
    scores->setAnchorPoint({0.5, 0.5});
    centred(*viewNode, scores, 50);

    CCLoadSprite::doResourceByCommonIndex(512, true);
    constexpr double banner = 300;
    // The layers are added in this order, for a win "jlzy_sl_1.png" and then "jlzy_sl_2.png", at
    // the same place. A picture that could not be created is skipped, and the scores and button do
    // not depend on it.
    for (const char* layer : {"1", "2"}) {
      const auto picture = CCLoadSprite::createSprite((isWin ? "jlzy_sl_" : "jlzy_sb_") + std::string(layer) + ".png");
      if (picture) centred(*viewNode, picture, banner);
    }
    const auto sparks = centred(*viewNode, make<Node>(), banner);
    if (isWin) {
      addParticles(*sparks, "DragonBattleRewards_win_", 0, 1);
    } else {
      addParticle(*sparks, "DragonBattleRewards_lost");
    }
  }

  void leaveDragonBattle() {
    // Covers the button while the request to leave is under way; the callback lifts the wait
    // again.
    wait.begin(*confirmBtn);
    DragonWorldCupManager::leaveBattle(whileAlive([this] { wait.end(); }));
  }

  const bool isWin;
  const std::string score;
  const std::string teamScore;
  const bool padLike = CCCommonUtilsForLua::isIosAndroidPad();
  Ref<Node> effectNode;
  Ref<Node> viewNode;
  Ref<ControlButton> confirmBtn;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupVictoryView> screen{"game.dragonWorldCup.DragonWorldCupVictoryView"};

// Ignores an event without data, since the outcome could not be read from it. It takes the path
// from the screen above, which is initialised first because it is defined earlier in the same
// file.
const HostEvent opener{"openNewDragonVictoryView", [](Value& data, const std::string&) {
                         if (!data) return;
                         const auto view = createScreen(screen.path, data);
                         if (view) PopupViewController::addPopupView(view, false, false);
                       }};

}  // namespace

}  // namespace kingdom
