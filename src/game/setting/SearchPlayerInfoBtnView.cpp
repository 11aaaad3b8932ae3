/*
 * Shows a popup with two buttons for one player who was found: one opens the screen with that
 * player's details, the other starts a mail to them. The player comes in as the arguments, and
 * both buttons read the uid or name from it only when they are pressed.
 */
#include "CommonLib/externPlus.h"
#include "game/Mail/writeMail.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What can be done with a player who was found.
class SearchPlayerInfoBtnView : public PopupView {
 public:
  /// {"uid", "name"}
  explicit SearchPlayerInfoBtnView(const Value& arguments) : player(arguments) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_viewBtn->setTitle(getLang("105309"));
    ui.m_mailBtn->setTitle(getLang("105308"));
    ui.m_viewBtn.on([this] {
      // The inner lambda holds its own copy of player instead of this, so it does not depend on
      // the popup still being there when it runs.
      closeThen([player = player] { openHostScreen("RoleInfoView", {{"uid", player["uid"]}}); });
    });
    ui.m_mailBtn.on([this] { closeThen([player = player] { writeMail(player["name"], player["uid"]); }); });
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Both});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SearchPlayerInfoBtnView_lua.ccbi") {}
    OUTLET(Node, m_bg);
    OUTLET(ControlButton, m_viewBtn, "onClickViewBtn");
    OUTLET(ControlButton, m_mailBtn, "onClickMailBtn");
  } ui;
  const Value player;
};

const RegisterScreen<SearchPlayerInfoBtnView> screen{"game.setting.SearchPlayerInfoBtnView"};

}  // namespace

}  // namespace kingdom
