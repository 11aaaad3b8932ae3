/*
 * Makes the rows about the players of a scout report: one for the place that was scouted, one for
 * the sender of the scouts. A row carries the mail's uid and the list that limits taps; when
 * called it makes a cell, which looks the mail up, fills its layout and adds a tap area. A tap
 * looks the mail up again and leads to the map or to a page about the sender. The scouted cell
 * also writes the server type into the mail, and the tap reads it from there to understand the
 * tile number.
 */
#include "game/Mail/scoutPlayers.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/Mail/ReportPopup.h"
#include "game/Mail/roundPortrait.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

const TapLimit tapLimit{.distance = 20, .way = TapLimit::EachAxis, .inside = true};

/// Maps on which several kingdoms fight count their tiles in ways of their own.
bool isBattleField(const Value& serverType) {
  // Rests on the order of ServerType: BattleField and what has a higher value count as battle
  // fields.
  return static_cast<ServerType>(serverType.integer()) >= ServerType::BattleField;
}

Value pointOnMap(const Value& tile, const Value& serverType) {
  // The same tile number can mean different points on different maps, so a battle field has to
  // pass its type along.
  auto& world = host("WorldController");
  return isBattleField(serverType) ? world.call("getPointByMapTypeAndIndex", tile, serverType)
                                   : world.call("getPointByIndex", tile);
}

const char* outcomePicture(WorldCityType place) {
  switch (place) {
    case WorldCityType::Throne:
    case WorldCityType::Trebuchet:
    case WorldCityType::AllianceFortress:
    case WorldCityType::AllianceFlag:
    case WorldCityType::AllianceCannon:
    case WorldCityType::KingdomMiracle: return "Mail_darksoil.png";
    default: return "Mail_zhencha_succeed.png";
  }
}

bool isUndefended(const Value& user) { return user["noDef"].integer() == 1; }

std::string undefendedName(const Value& user, WorldCityType place) {
  switch (place) {
    // A fortress is named with its number; a record without "count" is taken as the first.
    case WorldCityType::AllianceFortress: return getLang("115312", user.has("count") ? user["count"].text() : "1");
    case WorldCityType::AllianceFlag: return getLang("115534");
    case WorldCityType::AllianceCannon: return getLang("164147");
    default: return {};
  }
}

Portrait buildingPortrait(WorldCityType place) {
  constexpr int none = -1;
  switch (place) {
    case WorldCityType::AllianceFortress: return {.pic = "territory_building_lv0.png", .picVer = none};
    case WorldCityType::AllianceFlag: return {.pic = "alliance_flag.png", .picVer = none};
    case WorldCityType::AllianceCannon: return {.pic = "alliance_cannon.png", .picVer = none};
    default: return {.picVer = none};
  }
}

Portrait scoutedPortrait(const Value& report, WorldCityType place) {
  const Value user = report["user"];
  // Has to come first: without a defender the picture is that of the building, and nothing of the
  // user's portrait is read.
  if (isUndefended(user)) return buildingPortrait(place);
  Portrait portrait = readPortrait(user);
  if (place == WorldCityType::Barbarian)
    portrait.pic = CCCommonUtilsForLua::getPropById(report["barbarionConfigId"], "head") + ".png";
  return portrait;
}

/// Leaves all screens for the map, where the place stands in the middle.
void goToScoutedPlace(const std::string& mailUid) {
  const Value mail = findMail(mailUid);
  const Value user = mail.getProperty("detectReport")["user"];
  const Value tile = user["pointId"];
  // Without a tile there is nowhere to go, so this returns before any state of the game is
  // changed.
  if (!tile) return;
  host("MailController").call("stopReturnToChat");
  host("WorldController").call("getInstance").setProperty("openTargetIndex", tile.integer());
  const Value serverType = mail.getProperty("serverType");
  // The number in the report may be counted in the way of a battle field. It is turned into a
  // point with the mail's server type, and that point back into the index that goToTile gets.
  const Value point = pointOnMap(tile, serverType);
  if (user.has("serverId")) playerRecord().setProperty("currentServerId", user["serverId"].integer());
  goToTile(host("WorldController").call("getIndexByPoint", point).integer(), user["serverId"].integer());
  // Only now, or it would be closed with the rest.
  const Value own = sharedData().getProperty("serverType");
  // The notice appears when the report comes from a battle field while the player's own server is
  // not one.
  if (isBattleField(serverType) && !isBattleField(own)) YesNoDialog::show(getLang("140195"));
}

// Shows the scouted place, or a text of failure when the report has no user. It keeps the uid and
// not the mail, so a tap works on the record as it is then and not as it was when the cell was
// made.
class ScoutedPlayerCell : public Node {
 public:
  ScoutedPlayerCell(std::string uid, const Ref<Node>& clip) : mailUid(std::move(uid)) {
    CustomUtility::LoadUi(ui, *this);
    const Value mail = findMail(mailUid);
    const Value report = mail.getProperty("detectReport");
    ui.m_palyInfoNode->setVisible(report.has("user"));
    ui.m_failNode->setVisible(!report.has("user"));
    ui.m_failText->setString(getLang("114005"));
    // A failed report ends here: its cell gets no tap area, as there is no place to go to.
    if (!report.has("user")) return;
    show(mail, report);
    add(make<TapTracker>(tapLimit))
        ->addArea(
            ui.m_posBG, [this] { goToScoutedPlace(mailUid); }, clip);
  }

 private:
  void show(const Value& mail, const Value& report) {
    const Value user = report["user"];
    // Has to be stored before the coordinates are worked out below, and goToScoutedPlace reads it
    // from the mail too. If the user has no type, what the mail already holds is kept.
    if (user.has("serverType")) mail.setProperty("serverType", user["serverType"].integer());
    showIcon(*ui.m_battlePicNode, {{outcomePicture(placeOf(mail))}});
    showRoundPortrait(*ui.m_playHeadNode, scoutedPortrait(report, placeOf(mail)));
    ui.m_playName->setString(scoutedName(report, placeOf(mail)));
    // The label keeps the text of the layout then, and a tap on it does nothing, since
    // goToScoutedPlace needs the tile as well.
    if (!user.has("pointId")) return;
    const TilePoint point = toTilePoint(pointOnMap(user["pointId"], mail.getProperty("serverType")));
    ui.m_playPoint->setString("X:" + std::to_string(point.x) + " Y:" + std::to_string(point.y));
  }

  struct Ui : Layout {
    Ui() : Layout("NEW_DetectPlayerCell.ccbi") {}
    OUTLET(Node, m_palyInfoNode);
    OUTLET(Node, m_battlePicNode);
    OUTLET(Node, m_playHeadNode, m_palyInfoNode);
    OUTLET(Label, m_playName, m_palyInfoNode);
    OUTLET(Node, m_posBG, m_palyInfoNode);
    OUTLET(Label, m_playPoint, m_palyInfoNode);
    OUTLET(Node, m_failNode);
    OUTLET(Label, m_failText, m_failNode);
  } ui;
  const std::string mailUid;
};

/// Opens the game's menu about another player, or the player's own page.
void openSender(const std::string& mailUid) {
  const Value mail = findMail(mailUid);
  const std::string uid = mail.getProperty("fromUid").text();
  const std::string name = mail.getProperty("fromName").text();
  // The menu needs both the name and the uid, so a mail that lacks one of them opens nothing.
  if (uid.empty() || name.empty()) return;
  if (uid == GlobalDataCtr::getUuid()) return openHostScreen("RoleInfoView", {{"uid", uid}});
  const Value menu = host("PlayerInfoBtnPopUpView").call("create");
  menu.call("InitCommonBtns", name, uid);
  PopupViewController::addPopupView(menu.object<Node>(), false);
}

// Shows who sent the scouts and the message of the mail. A tap on the head goes to openSender,
// which looks the mail up by the uid kept here.
class ScoutingPlayerCell : public Node {
 public:
  ScoutingPlayerCell(std::string uid, const Ref<Node>& clip) : mailUid(std::move(uid)) {
    CustomUtility::LoadUi(ui, *this);
    const Value mail = findMail(mailUid);
    const std::string name = mail.getProperty("detecterName").text();
    showRoundPortrait(*ui.m_playHeadNode, {.pic = mail.getProperty("pic").text(),
                                           .uid = mail.getProperty("fromUid").text(),
                                           .picVer = mail.getProperty("picVer").integer()});
    ui.m_nameText->setString(name);
    ui.m_tipText->setString(mail.getProperty("contents").text());
    // With no name to show, the message moves to the height of the name so that no gap is left.
    if (name.empty()) ui.m_tipText->setPositionY(ui.m_nameText->getPositionY());
    add(make<TapTracker>(tapLimit))
        ->addArea(
            ui.m_headBG, [this] { openSender(mailUid); }, clip);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NEW_DetectedByPlayerCell.ccbi") {}
    OUTLET(Node, m_headBG);
    OUTLET(Node, m_playHeadNode);
    OUTLET(Label, m_nameText);
    OUTLET(Label, m_tipText);
  } ui;
  const std::string mailUid;
};

}  // namespace

// An undefended place shows its own name or else that of the building, and gets no level.
// Barbarians are named by their configuration id, without a tag. For others the tag precedes the
// name: "(ABC)" and "Bo" with level 12 make "(ABC)Bo Lv.12".
std::string scoutedName(const Value& report, WorldCityType place) {
  const Value user = report["user"];
  const std::string tag = allianceTag(user["abbr"].text());
  const std::string name = user["name"].text();
  if (isUndefended(user)) return tag + (name.empty() ? undefendedName(user, place) : name);
  const std::string shown =
      place == WorldCityType::Barbarian ? nameById(report["barbarionConfigId"].text()) : tag + name;
  return user.has("lv") ? shown + " Lv." + user["lv"].text() : shown;
}

// The list is held weakly by the row and locked only now, when the cell is made.
Ref<Node> ScoutedPlayerRow::operator()() const { return make<ScoutedPlayerCell>(mailUid, clip.lock()); }

Ref<Node> ScoutingPlayerRow::operator()() const { return make<ScoutingPlayerCell>(mailUid, clip.lock()); }

}  // namespace kingdom
