/*
 * Shows the skills and effects that the player's rank brings, with one tab for each civilization.
 * Entering the screen or changing the tab sends a request, and take draws its reply: the rank from
 * what the game holds, the skills and effects from the reply itself. A countdown runs towards the
 * reset time given in the arguments and closes the panel at its end. The tabs must be set up
 * before the screen is entered, because the first request reads the chosen one.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/MilitaryRank/ArmedSkillEffectCell.h"
#include "game/MilitaryRank/armedPanel.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/civilization/CivilizationController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/TabBar.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// What the player's military rank brings in each civilization. The panel ends with the week.
class ArmedSkillView : public PopupView {
 public:
  /// {"resetTime"}: when the next week begins.
  explicit ArmedSkillView(const Value& arguments) : resetTime(arguments["resetTime"].integer()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("171025"));
    fitScreen();
    // Made after fitScreen, because the scroll view takes its size from a node that is adjusted
    // there.
    skills = ui.m_skillScrollNode->add(make<ScrollView>(ui.m_skillScrollNode->getContentSize()), 100);
    ui.m_btnMoreSkill->setTitle(getLang("171027"));
    ui.m_armedSkill->setString(getLang("171026"));
    ui.m_armedEffectNone->setString(getLang("171073"));
    ui.m_armedSkillNone->setString(getLang("171074"));
    // Both notes stay hidden until a reply shows that there is really nothing to list.
    ui.m_armedEffectNone->setVisible(false);
    ui.m_armedSkillNone->setVisible(false);
    showArmedPlayer(*ui.m_playerHeadNode, *ui.m_civilizationLevel);
    addTabs();
    const auto countdown = add(make<Countdown>([this] { return static_cast<double>(resetTime - getWorldTime()); },
                                               [this](const TimeLeft& time) {
                                                 // Without time left the label keeps its last text,
                                                 // as the panel closes then anyway.
                                                 if (time)
                                                   ui.m_resetTimeLabel->setString(getLang("165288", time.text()));
                                               }));
    countdown->ended = [this] { closeSelf(); };
    ui.m_btnMoreSkill.on([] {
      if (isFunOpenByKey("wr_skill_on")) {
        openPanel("game.MilitaryRank.ArmedItemsShopEnterView");
      } else {
        hint(getLang("137782"));
      }
    });
    ui.m_infoBtn.on([] { openWindow("game.MilitaryRank.ArmedPrizeView", {{"isLevelState", true}}); });
  }

 protected:
  void onEnter() override {
    wait.begin(*this);
    // Tabs count from 0 and civilizations from 1, so tab 2 asks for civilization 3.
    ask(tabs.getChosen() + 1);
  }

 private:
  void fitScreen() {
    const double extra = getExtendHeight();
    if (extra <= 1) return;
    // The distance that the button really moved, not the extra height, sets how far the other
    // parts go.
    const double room = lowerToEdge(*ui.m_btnMoreSkill, extra, 20);
    lower(*ui.m_bottomNode, room);
    lower(*ui.m_armedSkillNone, room / 2);
    const double height = ui.m_backSprite->getContentSize().height;
    // Stretches the picture to its height plus room and 5 more. With a height of 100 and a room of
    // 195 the scale is 300 / 100 = 3. A picture without height would divide by zero.
    if (height > 0) ui.m_backSprite->setScaleY((room + height + 5) / height);
    // Scaling works around the anchor, so a part of the growth goes upwards. Lowering by that part
    // keeps the upper edge in place: with the anchor at 0.5 and a room of 195 it is 0.5 * 200 =
    // 100.
    lower(*ui.m_backSprite, (1 - ui.m_backSprite->getAnchorPoint().y) * (room + 5));
    growDown(*ui.m_skillScrollNode, room);
  }

  /// One for each civilization, in the order of their numbers.
  void addTabs() {
    // The position in this table plus 1 is the number sent to the server, so a new order here
    // would show the wrong civilization under a title.
    const std::pair<Ref<ControlButton>, const char*> buttons[] = {
        {ui.m_skillButton1, "165480"}, {ui.m_skillButton2, "165482"}, {ui.m_skillButton3, "165481"}};
    for (const auto& [button, title] : buttons) {
      button->setTitle(getLang(title));
      tabs.add(button);
    }
    // Chosen before the handler is set, so this first choice sends nothing; onEnter does the first
    // asking.
    tabs.choose(static_cast<int>(CivilizationController::getCivilizationType()) - 1);
    tabs.changed = [this](int tab) { ask(tab + 1); };
  }

  /// The reply does not tell which civilization was meant.
  void ask(int civilization) {
    // Sent in turn for that reason: if requests overlapped, the reply for an earlier tab could be
    // drawn last, under the wrong tab. It goes out by send and not by sendArmedCommand, so the
    // reply is not handed to the game as rank data.
    send({.name = "military.rank.effect",
          .params = {{"type", civilization}},
          .succeeded = whileAlive([this](const Value& reply) { take(reply); }),
          .isSentInTurn = true,
          .showError = flyShownError},
         whileAlive([this] { wait.end(); }));
  }

  void take(const Value& reply) {
    // Level 0 means no rank, and then the level text and the icon are hidden instead of filled.
    const std::int64_t level = getArmedRankInfo().level;
    ui.m_armedName->setString(armedLevelName(level));
    ui.m_armedLevel->setVisible(level > 0);
    ui.m_armedRankIcon->setVisible(level > 0);
    if (level > 0) {
      ui.m_armedLevel->setString(getLang("171015", level));
      changePicture(*ui.m_armedRankIcon, armedLevelIcon(level));
    }
    showSkills(reply["skillArr"]);
    showEffects(reply["statusArr"]);
  }

  /// Upwards, so that the last one is seen first.
  void showSkills(const Value& ids) {
    constexpr double gap = 10;
    double height = 0;
    std::vector<Ref<Node>> rows;
    for (const auto& id : ids.items()) {
      rows.push_back(make<ArmedSkillEffectCell>(id.text()));
      rows.back()->setPositionX(5);
      // Overwritten by each row, so the last cell sets the step for all of them. This relies on
      // the cells being equally high, as they share one layout.
      height = rows.back()->getContentSize().height + gap;
    }
    // The ids a, b, c are stacked as c, b, a.
    std::ranges::reverse(rows);
    ui.m_armedSkillNone->setVisible(rows.empty());
    stackRows(*skills, rows, height);
  }

  /// Of more than two the first and the last.
  void showEffects(const Value& statuses) {
    std::vector<std::string> texts;
    for (const auto& status : statuses.items()) {
      // A status that the game does not know is dropped and takes up neither of the two labels.
      if (const auto text = armedEffectText(status["statusId"].text())) texts.push_back(*text);
    }
    // One text fills only the first label. Three texts x, y, z show x and z.
    ui.m_armedEffect1->setString(texts.empty() ? "" : texts.front());
    ui.m_armedEffect2->setString(texts.size() < 2 ? "" : texts.back());
    // Also true for an empty list, so the note appears both without texts and when each of them is
    // blank.
    ui.m_armedEffectNone->setVisible(std::ranges::all_of(texts, &std::string::empty));
  }

  struct Ui : Layout {
    Ui() : Layout("ArmedSkillView_Lua.ccbi", {.groups = {7, 505, 513, 518}}) {}
    OUTLET(Node, m_playerHeadNode);
    OUTLET(Sprite, m_armedRankIcon);
    OUTLET(Label, m_armedName);
    OUTLET(Label, m_armedLevel);
    OUTLET(Label, m_civilizationLevel);
    OUTLET(Label, m_resetTimeLabel);
    OUTLET(ControlButton, m_skillButton1, "onSkillButton1Click");
    OUTLET(ControlButton, m_skillButton2, "onSkillButton2Click");
    OUTLET(ControlButton, m_skillButton3, "onSkillButton3Click");
    OUTLET(Label, m_armedSkill);
    OUTLET(Node, m_skillScrollNode);
    OUTLET(Label, m_armedSkillNone);
    OUTLET(Label, m_armedEffectNone);
    OUTLET(Label, m_armedEffect1);
    OUTLET(Label, m_armedEffect2);
    OUTLET(ControlButton, m_btnMoreSkill, "onMoreSkillClick");
    OUTLET(ControlButton, m_infoBtn, "onInfoClick");
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_backSprite);
  } ui;
  const std::int64_t resetTime;
  TabBar tabs;
  Ref<ScrollView> skills;
  WaitGuard wait;
};

const RegisterScreen<ArmedSkillView> screen{"game.MilitaryRank.ArmedSkillView"};

}  // namespace

}  // namespace kingdom
