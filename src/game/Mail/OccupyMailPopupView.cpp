/*
 * Shows who has occupied a place and which dragons, heroes and troops are stationed there. The
 * header with picture and player is stacked when the popup is built, and the garrison goes below
 * it once the mail has been read. The throne and its siege engines have a picture of their own and
 * show no garrison. Header and garrison are independent: a mail without a user still lists its
 * troops.
 */
#include "CommonLib/externPlus.h"
#include "game/Mail/MailEvent.h"
#include "game/Mail/ReportPopup.h"
#include "game/Mail/roundPortrait.h"
#include "game/Mail/unitRows.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

/// The throne and its siege engines tell nobody who guards them.
bool isThrone(const Value& mail) {
  return placeOf(mail) == WorldCityType::Throne || placeOf(mail) == WorldCityType::Trebuchet;
}

/// Who is stationed there. Without troops, dragons and heroes are not named either.
std::vector<ReportSection> garrison(const Value& mail) {
  const Value troops = mail.getProperty("occupyGeneral");
  // An empty list leaves nothing to stack, so not even the bar with the titles appears.
  if (isThrone(mail) || troops.items().empty()) return {};
  ReportSection section{.left = getLang("108557"), .right = getLang("105558")};
  // Dragons come first, then heroes, then troops, whatever their order in the mail.
  for (const auto& dragon : mail.getProperty("occupyDragon").items()) section.rows.emplace_back(readDragonRow(dragon));
  for (const auto& hero : mail.getProperty("occupyHero").items()) section.rows.emplace_back(readHeroRow(hero));
  for (const auto& troop : troops.items())
    section.rows.emplace_back(TroopRow{.id = troop["armyId"].text(), .count = troop["armyNum"].number()});
  return {section};
}

/// A place on the map has been occupied: by whom, and with which troops.
class OccupyMailPopupView : public ReportPopup {
 public:
  using ReportPopup::ReportPopup;

  void build() override {
    loadPack("dragonCave");
    open(ui);
    ui.m_mailTitle->setString(mail().getProperty("fromName").text());
    ui.m_titleText->setString(getLang("105536"));
    // The picture needs only the kind of place, so it is shown before the mail has been read. The
    // same call follows with the content, in case the kind is known only then.
    showPlace(mail());
    stackHeader(ui.m_moveNode);
    showWhenRead();
  }

 private:
  void showContent(const Value& mail) override {
    showPlace(mail);
    showPlayer(mail.getProperty("user"));
    stack(garrison(mail));
  }

  void showPlace(const Value& mail) {
    showIcon(*ui.m_battlePicNode, {{isThrone(mail) ? "Mail_darksoil.png" : "Mail_zhaying_succeed.png"}});
  }

  void showPlayer(const Value& user) {
    // Exactly one of the two nodes is visible: the player, or the text that stands in for him.
    ui.m_playerNode->setVisible(bool(user));
    ui.m_failNode->setVisible(!user);
    ui.m_failText->setString(getLang("114009"));
    // Leaves before the fields are read, as there is no user to take them from.
    if (!user) return;
    ui.m_playName->setString(user["name"].text() + " Lv." + user["lv"].text());
    showRoundPortrait(*ui.m_picHeadNode, readPortrait(user));
  }

  struct Ui : ReportLayout {
    Ui() : ReportLayout("NEW_OccupyMailCCB.ccbi", {6, 204, 502}) {}
    OUTLET(Label, m_mailTitle);
    OUTLET(Node, m_moveNode);
    OUTLET(Label, m_titleText);
    OUTLET(Node, m_battlePicNode);
    OUTLET(Node, m_playerNode, m_moveNode);
    OUTLET(Label, m_playName, m_playerNode);
    OUTLET(Node, m_picHeadNode, m_playerNode);
    OUTLET(Node, m_failNode, m_moveNode);
    OUTLET(Label, m_failText, m_failNode);
  } ui;
};

const RegisterScreen<OccupyMailPopupView> screen{"game.Mail.OccupyMailPopupView"};
const MailEvent opener{"onOpen_OccupyMailPopupView", screen.path};

}  // namespace

}  // namespace kingdom
