/*
 * Shows one alliance and offers to apply, join, withdraw, write to the leader, or see members and
 * comments. The data is the game's own record, read by property name each time, so a redraw shows
 * what has changed since. Answers from the server come back through functions: those that touch
 * the panel are bound to its life, while the record is updated regardless. Which ways in are
 * visible is decided in one place, which is run again after each change of the application.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/Mail/writeMail.h"
#include "game/alliance/membership.h"
#include "game/command/ApplyAllianceCommand.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/WaitGuard.h"
#include "screen/allianceFlag.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/names.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The chat of the alliance hears of its new member.
void greetAlliance() {
  constexpr const char* greeting = "115188";
  // The key is sent along with the finished text, which is already in this player's language.
  host("ChatController")
      .call("getInstance")
      .call("sendCountryChat", getLang(greeting) + " (" + getLang("115181") + ")", int{CHAT_ALLIANCE}, 2, "", greeting,
            Value());
}

/// An alliance that was found: what it is like, and the ways into it.
class SearchAllianceInfoView : public PopupView {
 public:
  /// {"info"}, the game's record of it
  explicit SearchAllianceInfoView(const Value& arguments) : alliance(arguments["info"]) {}

  void build() override {
    load(ui);
    beginPanel();
    fitScreen();
    showAllianceFlag(*ui.m_allianceIcon, alliance.call("getAllianceIcon").text());
    for (Node* fire : {&*ui.m_fireNode1, &*ui.m_fireNode2}) addParticles(*fire, "UiFire_", 1, 4);
    for (ControlButton* way : {&*ui.m_applyBtn, &*ui.m_joinAlliance}) frame(*way);
    titleButtons();
    // show() is reached only through this, so the labels and buttons are filled here.
    refreshOn({}, [this] { show(); });

    ui.m_applyBtn.on([this] { apply(); });
    ui.m_joinAlliance.on([this] { join(); });
    ui.m_rovkeBtn.on([this] { withdraw(); });
    ui.m_btnMail.on([this] { writeMail(text("leader"), text("leaderUid")); });
    ui.m_btnMember.on([this] { openMembers(); });
    ui.m_btnComment.on([this] { openComments(); });
  }

 private:
  std::string text(const char* name) const { return alliance.getProperty(name).text(); }
  // Membership is asked first, so the player's alliance is read only when there is one.
  bool isOwn() const { return isInAlliance() && allianceInfo().getProperty("uid").text() == text("uid"); }
  /// Members of other kingdoms can't be reached from here.
  bool isOfThisKingdom() const { return playerRecord().getProperty("selfServerId").text() == text("serverId"); }

  void fitScreen() {
    addPatternGround(*this, getExtendHeight());
    changeBGHeight(ui.m_viewBg);
    ui.m_viewBg->setVisible(false);
    // A member sees no ways in at the bottom, as showWays() hides them, so the list takes 100
    // more. If heightBeyondPhone() gives 50, extra is 150 for a member and 50 for anybody else.
    const double extra = heightBeyondPhone() + (isInAlliance() ? 100 : 0);
    growDown(*ui.m_funList, extra);
    // Moves down by as much as the list has grown, which keeps it below the list.
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);

    // Read after growDown(), so that the scroll view fills the grown list.
    const Size area = ui.m_funList->getContentSize();
    const auto list = ui.m_funList->add(make<ScrollView>(area), 10000);
    list->setScrollSize({area.width, 60 * phoneLayoutScale()});
    // A node has one parent at a time, so the text leaves the layout before it joins the scrolled
    // container.
    ui.m_textNode->removeFromParent(false);
    list->getContainer()->addChild(ui.m_textNode);
    ui.m_textNode->setPositionY(0);
    list->setContentOffset(list->minContainerOffset());
  }

  /// So that nobody overlooks the way in.
  static void frame(ControlButton& button) {
    const Size size = button.getContentSize();
    // Without the picture there is no glow, but the button still gets its fire below.
    if (const auto glow = createFrame("sel_general.png")) {
      // The glow stands out 15 on each side: a button of 200 by 80 gets one of 230 by 110, centred
      // on it.
      glow->setContentSize({size.width + 30, size.height + 30});
      glow->setPosition(size.width / 2, size.height / 2);
      button.addChild(glow);
    }
    addFireFrame(button, {{}, size}, Size{0.3 * size.width, 0.3 * size.height});
  }

  void titleButtons() {
    ui.m_applyBtn->setTitle(getLang("115019"));
    ui.m_joinAlliance->setTitle(getLang("115020"));
    ui.m_rovkeBtn->setTitle(getLang("115021"));
    ui.m_btnMail->setTitle(getLang("115026"));
    ui.m_btnMember->setTitle(getLang("115027"));
    ui.m_btnComment->setTitle(getLang("115929"));
  }

  void show() {
    ui.m_nameTxt->setString(allianceTag(text("shortName"), " ") + text("name"));
    ui.m_membersTxt->setString(text("currentNum") + "/" + alliance.call("getSelfAllianceNum").text());
    ui.m_leaderTxt->setString(getLang("115015", text("leader")));
    ui.m_powerTxt->setString(text("totalForce"));
    ui.m_announceTxt->setString(text("intro"));
    // A record without a language shows the text "115600" instead.
    ui.m_language->setString(getLang(text("language").empty() ? "115600" : text("language")));
    playerRecord().setProperty("isChatView", true);
    showWays();
  }

  // At most one way is visible: withdrawing for a player who has applied, otherwise joining or
  // applying, depending on recruit. An alliance that takes anybody offers none while
  // isInSelfServer is false. A player who is in an alliance, or whose kingdom is another, doesn't
  // see the bottom at all.
  void showWays() {
    const bool isOpen = !isInAlliance() && isOfThisKingdom();
    const bool hasApplied = alliance.getProperty("isApplied").flag();
    const bool takesAnybody = alliance.getProperty("recruit").integer() == 1;
    const bool isAtHome = playerRecord().getProperty("isInSelfServer").flag();
    ui.m_bottomNode->setVisible(isOpen);
    ui.m_rovkeBtn->setVisible(isOpen && hasApplied);
    ui.m_joinAlliance->setVisible(isOpen && !hasApplied && takesAnybody && isAtHome);
    ui.m_applyBtn->setVisible(isOpen && !hasApplied && !takesAnybody);
    ui.m_btnMember->setEnabled(isOfThisKingdom());
  }

  /// The list of what was found has the same record, so it is kept right also when this panel has gone.
  std::function<void()> setApplied(bool hasApplied) {
    // The record is captured by value and outlives the panel; only the redraw depends on the panel
    // still being there.
    return [hasApplied, alliance = alliance, refresh = whileAlive([this] { showWays(); })] {
      // Written before refresh(), because showWays() reads it to choose the button.
      alliance.setProperty("isApplied", hasApplied);
      host("AllianceManager").call("getInstance").setProperty("needRefresh", true);
      refresh();
    };
  }

  // Turns the button off at once and returns what turns it on again. As it is called for an
  // argument, the button is off before the request starts.
  std::function<void()> untilEnded(ControlButton& button) {
    button.setEnabled(false);
    return whileAlive([&button] { button.setEnabled(true); });
  }

  void apply() {
    const auto accepted = [noted = setApplied(true)](const Value&) { noted(); };
    applyToAlliance(text("uid"), accepted, untilEnded(*ui.m_applyBtn));
  }

  void join() {
    // Bound to the panel's life: if the panel has gone when the answer comes, no screen is opened,
    // but the greeting below is still sent.
    const auto openAlliance = whileAlive([this] {
      closeAllPopups();
      openHostScreen("AllianceInfoView", {{"info", alliance}, {"bRef", "true"}});
    });
    const auto accepted = [openAlliance](const Value&) {
      // Joining sends the same request as applying, so an accepted answer doesn't prove
      // membership. Without it, nothing opens and nobody is greeted.
      if (!isInAlliance()) return;
      openAlliance();
      greetAlliance();
    };
    applyToAlliance(text("uid"), accepted, untilEnded(*ui.m_joinAlliance));
  }

  void withdraw() { withdrawApplication(text("uid"), setApplied(false), untilEnded(*ui.m_rovkeBtn)); }

  void openMembers() const {
    if (!isOfThisKingdom()) return;
    openHostScreen("AllianceInfoMembersView",
                   {{"allianceId", text("uid")}, {"isApply", isOwn() ? "false" : "true"}, {"clickType", "0"}});
  }

  void openComments() {
    const std::string uid = text("uid");
    // The player's own alliance opens its board directly; for another one the server is asked
    // first.
    if (isOwn()) {
      const auto board = host("ChatView").call("create", int{CHAT_COMMENT}, uid).object<Node>();
      return PopupViewController::addPopupInView(board, false);
    }
    // A tap during a check is dropped. The last argument of send() ends the wait, and only then
    // can the next check begin.
    if (wait.isWaiting()) return;
    wait.begin(*ui.m_btnComment);
    send({.name = "al.comment.check",
          .params = {{"allianceId", uid}},
          .succeeded = whileAlive([uid](const Value& reply) {
            // A reply without "enable" counts as a yes; only one that holds it as false stops here
            // with a message.
            if (reply.has("enable") && !reply["enable"].flag()) return flyText(getLang("E100080"));
            openHostScreen("ChatView", {{"type", "3"}, {"allianceId", uid}, {"countryType", "0"}});
          }),
          .isSentInTurn = true,
          .isStrict = true,
          .showError = flyShownError},
         whileAlive([this] { wait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("SearchAllianceInfoView_lua.ccbi", {.groups = {205, 7}}) {}
    OUTLET(Node, m_viewBg);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_funList);
    OUTLET(Node, m_textNode);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_membersTxt);
    OUTLET(Label, m_leaderTxt);
    OUTLET(Label, m_powerTxt);
    OUTLET(Label, m_announceTxt);
    OUTLET(Label, m_language);
    OUTLET(Node, m_allianceIcon);
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
    OUTLET(ControlButton, m_applyBtn, m_bottomNode, "applyAlliacne");
    OUTLET(ControlButton, m_joinAlliance, m_bottomNode, "joinAlliacne");
    OUTLET(ControlButton, m_rovkeBtn, m_bottomNode, "revokeAlliacne");
    OUTLET(ControlButton, m_btnMail, "onMailClick");
    OUTLET(ControlButton, m_btnMember, "onMemberClick");
    OUTLET(ControlButton, m_btnComment, "onCommentClick");
  } ui;
  // Constant is only which record this is; its properties are still written, as in setApplied().
  const Value alliance;
  WaitGuard wait;
};

const RegisterScreen<SearchAllianceInfoView> screen{"game.setting.SearchAllianceInfoView"};

}  // namespace

}  // namespace kingdom
