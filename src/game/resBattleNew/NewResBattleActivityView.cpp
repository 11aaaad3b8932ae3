
/*
 * Shows the activity page of the resource battle, with content chosen by the battle's state when
 * build runs. While treasures are being collected it lists how many are left of each quality and
 * adds a strip with the total; in other states it shows a fixed text. If the treasures are not
 * known yet, build requests them, and detailNews later fills the page through showTreasures. The
 * handlers look up the current battle each time instead of keeping it, so each of them copes with
 * a battle that has gone.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/CommonPopup/resBattle.h"
#include "game/resBattleNew/NewResBattleData.h"
#include "game/resBattleNew/NewResBattleObj.h"
#include "game/utility/numberTexts.h"
#include "game/world/tiles.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

using State = NewResBattleObj::State;

/// How many treasures there still are. A tap takes the player to the centre of the battle.
class NewResBattleShowCell : public ActivityShowCellModel {
 public:
  explicit NewResBattleShowCell(std::int64_t count) : ActivityShowCellModel(faceOf(count)) {
    add(make<TapTracker>(liftInside()))->addArea(ui.m_touchNode, [] {
      const auto battle = NewResBattleObj::current();
      // A centre of 0 is not known yet, so the tap then goes nowhere.
      if (battle && battle->getCentre() > 0) goToTile(battle->getCentre());
    });
  }

 private:
  static Face faceOf(std::int64_t count) {
    constexpr int worldPictures = 4;
    // The pictures are loaded here and not in the constructor's body, because the base class is
    // built from this Face before that body runs.
    host("CCLoadSprite").call("doResourceByWorldIndex", worldPictures, true);
    return {.icon = "ziyuanzhan_02.png", .count = std::to_string(count)};
  }
};

/// The page of the resource battle. What it looks like is settled when it opens; only the countdown goes on.
class NewResBattleActivityView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    const auto battle = NewResBattleObj::current();
    if (!battle) return giveUp();
    load(ui);
    setContentSize(size);
    ui.m_btn->setTitle(getLang("149612"));
    // Before the battle has started there is nowhere to go, so the button appears only from the
    // preparing state on.
    ui.m_btn->setVisible(battle->getState() != State::NotStarted);
    // The handler is a static function and finds the battle by itself, so it holds on to nothing
    // of the page.
    ui.m_btn.on(goToBattle);
    if (battle->getState() == State::Collecting) {
      // Who comes from a message of the system finds that nobody has asked yet.
      add(make<Observer>(NewResBattleObj::detailNews, [this](const Value&) { showTreasures(); }));
      // The observer above is in place before the request goes out, so the answer cannot slip by
      // unheard. Treasures that are already known are shown at once, without asking.
      battle->getTreasures().empty() ? battle->requestActivityDetail() : showTreasures();
    } else {
      write(*ui.m_listNode1, getLang("149602"));
    }
    // Twice a second, so that the text is never far behind a clock that counts whole seconds. The
    // tip beside it follows the state too, while the lists stay as build chose them.
    add(make<Ticker>(0.5, [this] { showTimeLeft(); }));
  }

 private:
  static void write(Node& box, const std::string& text) {
    box.add(make<ActivityScrollLabelwidget>(text, box.getContentSize()));
  }

  void showTreasures() {
    const auto battle = NewResBattleObj::current();
    if (!battle) return;
    const TreasuresLeft left = countTreasures(battle->getTreasures());
    // Each detailNews comes through here again, and without this the new text and strip would pile
    // up on the old ones.
    for (const auto* place : {&ui.m_listNode2, &ui.m_jumpNode}) (*place)->removeAllChildren();
    // The name at i belongs to quality i + 1, as in ofQuality. The order must therefore stay, and
    // there must be as many names as TreasuresLeft::qualities, or the loop below would read past
    // the end.
    constexpr const char* names[] = {"149605", "149606", "149607", "149608", "149609", "149610"};
    std::string text = getLang("149603") + "\n" + getLang("149604") + "\n";
    for (std::size_t i = 0; i < TreasuresLeft::qualities; ++i)
      text += getLang("149650", getLang(names[i]), left.ofQuality[i]) + "\n";
    write(*ui.m_listNode2, text);
    const auto strip = ui.m_jumpNode->add(make<ActivityShowCellView>());
    strip->setTitle(getLang("149604"));
    // A single cell with the total. It can be more than the lines above add up to, since treasures
    // of unknown quality count here as well.
    strip->show({make<NewResBattleShowCell>(left.all)});
  }

  void showTimeLeft() {
    const auto battle = NewResBattleObj::current();
    if (!battle) return;
    ui.m_cutDownLabel->setString(format_time(static_cast<double>(battle->secondsLeft())));
    // A state outside these three would leave the previous tip standing.
    switch (battle->getState()) {
      case State::NotStarted: ui.m_cutDownTipLabel->setString(getLang("149648")); break;
      case State::Preparing: ui.m_cutDownTipLabel->setString(getLang("149651")); break;
      case State::Collecting: ui.m_cutDownTipLabel->setString(getLang("149649")); break;
    }
  }

  /// Home, as long as nobody knows where the battle is.
  static void goToBattle() {
    const auto battle = NewResBattleObj::current();
    if (battle) goToResBattle(battle->getCentre() > 0 ? battle->getCentre() : homeTile());
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityResBattleViewNew.ccbi") {}
    OUTLET(Label, m_cutDownTipLabel);
    OUTLET(Label, m_cutDownLabel);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(Node, m_listNode1);
    OUTLET(Node, m_listNode2);
    OUTLET(Node, m_jumpNode);
  } ui;
};
const RegisterActivityPage<NewResBattleActivityView> page{NewResBattleObj::id};

}  // namespace

}  // namespace kingdom
