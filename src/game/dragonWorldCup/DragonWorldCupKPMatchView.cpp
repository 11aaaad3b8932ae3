/*
 * Shows the own alliance and its opponent side by side with the hours chosen for three battles,
 * and leads to the screen where an open one can be chosen. onEnter() requests the match behind a
 * wait; its news starts setView(), which fills both sides through showSide(). Only the left
 * buttons have click handlers, and the choice itself is left to the room list, which is opened as
 * this popup closes.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/matches.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/WaitGuard.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The alliance and its opponent in a knockout round, each with the times that it has chosen for the three battles.
/// What the own alliance has not chosen yet can be chosen from here.
class DragonWorldCupKPMatchView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(CustomUtility::tabletScale);
    closeOnTouchOutside(ui.m_touchLayer, {.maxMove = 30});
    ui.m_title->setString(getLang("140288"));
    ui.m_battleTime1->setString(getLang("140168", "1"));
    ui.m_battleTime2->setString(getLang("140168", "2"));
    ui.m_battleTime3->setString(getLang("140168", "3"));
    ui.m_leftTime1.on([this] { openRooms(1); });
    ui.m_leftTime2.on([this] { openRooms(2); });
    ui.m_leftTime3.on([this] { openRooms(3); });
    observe(WorldCupNews::knockoutMatch, [this](const Value&) { setView(); });
  }

 protected:
  void onEnter() override {
    wait.begin(*this);
    WorldCupRequests::knockoutMatch(whileAlive([this] { wait.end(); }));
  }

 private:
  static const KnockoutMatch& match() { return DragonWorldCupManager::getKpMatchData(); }

  void setView() {
    const auto& [self, other] = match();
    // Each side can be missing on its own; with neither, what is drawn stays.
    if (!self && !other) return;
    // Without an own side the last argument is false, so the left buttons show text 140273 and are
    // disabled.
    showSide(self, {*ui.m_alaNameLeft, *ui.m_kingdomLeft, *ui.m_alaFlagLeft, *ui.m_alaCountryFlagLeft, flagScale},
             {&*ui.m_leftTime1, &*ui.m_leftTime2, &*ui.m_leftTime3}, self.has_value());
    showSide(other, {*ui.m_alaNameRight, *ui.m_kingdomRight, *ui.m_alaFlagRight, *ui.m_alaCountryFlagRight, flagScale},
             {&*ui.m_rightTime1, &*ui.m_rightTime2, &*ui.m_rightTime3}, false);
  }

  static void showSide(const std::optional<KnockoutSide>& side, const WorldCupAlliancePlace& place,
                       std::array<ControlButton*, 3> buttons, bool isSelf) {
    // A missing side keeps the names and flags already there, while its buttons are set as if
    // nothing were chosen.
    if (side) showWorldCupAlliance(*side, place);
    for (std::size_t i = 0; i < buttons.size(); ++i)
      setButtonTitle(*buttons[i], side ? side->times[i] : KnockoutSide::notChosen, isSelf);
  }

  // A chosen slot shows its hours and is disabled. An open one shows text 140274 and is enabled on
  // the own side, or shows 140273 and is disabled on the other, so a choice once made cannot be
  // changed from here.
  static void setButtonTitle(ControlButton& button, std::int64_t slot, bool isSelf) {
    const bool isOpen = slot == KnockoutSide::notChosen;
    button.setTitle(isOpen ? getLang(isSelf ? "140274" : "140273") : battleHours(slot));
    button.setEnabled(isOpen && isSelf);
  }

  // Battles count from 1 here, unlike the index into times.
  void openRooms(int battle) {
    // Put together before the closing and captured by value, so the lambda needs nothing of this
    // view. enabled is false when there is no own side or it has chosen all its times.
    const Value arguments{{"timeIndex", battle}, {"enabled", match().self && !match().self->hasChosenAll()}};
    closeThen([arguments] { openPanel("game.dragonWorldCup.DragonWorldCupRoomListView", arguments); });
  }

  static constexpr double flagScale = 0.6657;
  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupBattleMessageView.ccbi", {.groups = {513, 515, 205, 208}}) {}
    OUTLET(Label, m_title);
    OUTLET(Label, m_battleTime1);
    OUTLET(Label, m_battleTime2);
    OUTLET(Label, m_battleTime3);
    OUTLET(Node, m_touchLayer);
    OUTLET(Label, m_alaNameLeft);
    OUTLET(Label, m_kingdomLeft);
    OUTLET(Node, m_alaFlagLeft);
    OUTLET(Node, m_alaCountryFlagLeft);
    OUTLET(ControlButton, m_leftTime1, "onLeftTime1");
    OUTLET(ControlButton, m_leftTime2, "onLeftTime2");
    OUTLET(ControlButton, m_leftTime3, "onLeftTime3");
    OUTLET(Label, m_alaNameRight);
    OUTLET(Label, m_kingdomRight);
    OUTLET(Node, m_alaFlagRight);
    OUTLET(Node, m_alaCountryFlagRight);
    OUTLET(ControlButton, m_rightTime1, "onRightTime1");
    OUTLET(ControlButton, m_rightTime2, "onRightTime2");
    OUTLET(ControlButton, m_rightTime3, "onRightTime3");
  } ui;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupKPMatchView> screen{"game.dragonWorldCup.DragonWorldCupKPMatchView"};

}  // namespace

}  // namespace kingdom
