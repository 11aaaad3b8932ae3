/*
 * Shows either what the player's own scouts have seen or who has scouted the player. The type of
 * the mail settles which, and with it the title, the row of the player, the sections and whether
 * the report can be shared. The content is stacked once the mail has been read. Sharing posts the
 * report to the chat of the kingdom and notes in the mail until when the next one has to wait.
 */
#include "CommonLib/externPlus.h"
#include "game/Mail/MailEvent.h"
#include "game/Mail/ReportPopup.h"
#include "game/Mail/scoutPlayers.h"
#include "game/Mail/scoutSections.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "value/Json.h"

namespace kingdom {

namespace {

// Every type other than MAIL_DETECT counts as the player's own scouting.
bool isOwnScout(const Value& mail) { return mail.getProperty("type").integer() != MAIL_DETECT; }

/// The throne and its siege engines are named in the title.
std::string titleOf(const Value& mail) {
  const char* about = isOwnScout(mail) ? "140180" : "140181";
  if (placeOf(mail) == WorldCityType::Throne) return getLang(about, getLang("110172"));
  if (placeOf(mail) == WorldCityType::Trebuchet) return getLang(about, getLang("110081"));
  return isOwnScout(mail) ? getLang("105527") : mail.getProperty("title").text();
}

/// Tells the kingdom of a report, from which others can open it.
void post(const Value& mail, const Value& user) {
  constexpr int kingdomChannel = 1, messageType = 5;
  constexpr const char* text = "115297";
  // The name goes out twice: inside the finished text, and as a parameter beside the key of that
  // text.
  const std::string name = allianceTag(user["abbr"].text()) + user["name"].text();
  host("ChatController")
      .call("sendCountryOldChatFromStandalone", kingdomChannel, messageType, getLang(text, name), text,
            toJson(Value::list({name})), toJson({{"reportUid", mail.getProperty("uid").text()}}));
}

/// What scouts have seen, or that the player has been scouted.
class DetectMailPopupView : public ReportPopup {
 public:
  using ReportPopup::ReportPopup;

  void build() override {
    loadPack("dragonCave");
    open(ui);
    ui.m_titleText->setString(mail().getProperty("fromName").text());
    ui.m_shareBtn.on([this] { share(); });
    showWhenRead();
  }

 private:
  void showContent(const Value& mail) override {
    constexpr double gap = 5;
    // Held weakly, so that the rows do not keep the list alive.
    const WeakRef<Node> clip = ui.m_listContainer.get();
    const ReportRow player =
        isOwnScout(mail) ? ReportRow(ScoutedPlayerRow{getUid(), clip}) : ReportRow(ScoutingPlayerRow{getUid(), clip});
    // Goes first, because what is stacked first lies on top.
    stack({.rows = {player}, .gap = gap, .isFramed = false});
    if (isOwnScout(mail)) stack(scoutSections(mail.getProperty("detectReport"), placeOf(mail)));
    ui.m_mailTitle->setString(titleOf(mail));
    showButtons(mail);
  }

  void showButtons(const Value& mail) {
    const bool isFromChat = mail.getProperty("isFromChat").flag();
    ui.m_deleteBtn->setVisible(!isFromChat);
    ui.m_shareBtn->setVisible(!isFromChat && isOwnScout(mail) && placeOf(mail) != WorldCityType::Barbarian);
    // With the share button gone, the other one moves to the middle.
    if (!ui.m_shareBtn->isVisible()) ui.m_deleteBtn->setPositionX(0);
  }

  /// Once in ten minutes.
  void share() {
    constexpr std::int64_t pause = 599;
    const Value shared = mail();
    const Value report = shared.getProperty("detectReport");
    if (!report) return;
    const std::int64_t now = getWorldTime();
    const std::int64_t left = shared.getProperty("shareTime").integer() - now;
    // The mail keeps the last second of the pause. Shared at 1000, it holds 1599: that second is
    // still refused and 1600 is the first to pass, ten minutes in all. Directly after sharing, 599
    // seconds are left and 599 / 60 + 1 tells 10 minutes; the last 59 seconds tell 1.
    if (left >= 0) return hint(getLang("115276", left / SEC_OF_MIN + 1));
    if (!report.has("user")) return;
    post(shared, report["user"]);
    // Set only after the post, so a report without a user starts no pause.
    shared.setProperty("shareTime", now + pause);
  }

  struct Ui : ReportLayout {
    Ui() : ReportLayout("NEW_DetectViewCCB.ccbi", {6, 204, 502, 105}) {}
    OUTLET(Label, m_mailTitle);
    OUTLET(Label, m_titleText);
    OUTLET(ControlButton, m_shareBtn, "onShareClick");
  } ui;
};

const RegisterScreen<DetectMailPopupView> screen{"game.Mail.DetectMailPopupView"};
const MailEvent opener{"onOpen_DetectMailPopupView", screen.path};

}  // namespace

}  // namespace kingdom
