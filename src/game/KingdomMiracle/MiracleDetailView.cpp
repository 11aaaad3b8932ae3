/*
 * Shows the miracle in full: name and holder, how firmly it stands, its effect, and the garrison
 * for players of the server that holds it. Two sources feed it. The tile on the map gives owner,
 * state and value, and is read again each second; the server's detail gives troops, room and
 * effect, and is asked for on entering, when an army arrives or is sent home, and when the tile
 * shows a new state or owner. The owner and state last taken from the tile decide the texts of the
 * garrison and whether it can be joined.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/GarrisonList.h"
#include "game/KingdomMiracle/KingdomMiracleManager.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/hero/heroFigures.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/kingdomOffice.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Color green{0, 215, 0};
constexpr Color red{215, 0, 0};

/// The miracle that kingdoms fight for: how firmly it stands, what it gives to who holds it, and for those its
/// garrison.
class MiracleDetailView : public PopupView {
 public:
  /// {"index"}, the tile.
  explicit MiracleDetailView(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    const auto tile = findTile(index);
    // Checked before anything is loaded, since the rest of build() reads the tile's data.
    if (!tile || tile->server == 0 || !tile->data) return giveUp();
    loadPack("UIComponent");
    loadHeroPictures();
    load(ui);
    beginPanel();
    addBlackGround(*this, getExtendHeight());
    growDown(*ui.m_infoList);
    if (ui.m_titleTxt) ui.m_titleTxt->setString(getLang("165009"));
    // This also stores worldId, which askForDetail() sends, so it has to be done before the popup
    // is entered.
    showOwner(*tile);
    addGarrison();
    ui.m_tipBtn.on([] { LuaController::showFAQ("45252"); });
    ui.btn_changeName.on([this] { rename(); });
    observe("msg_nickname_changed", [this](const Value& told) {
      // An answer without a name leaves the label as it is.
      if (const std::string name = told["nickName"].text(); !name.empty()) showName(name, serverOfTile());
    });
    add(make<Ticker>(1, [this] { tick(); }));
    add(KingdomMiracleManager::askAtNextState(index));
  }

 protected:
  void onEnter() override { askForDetail(); }

 private:
  static std::int64_t ownerOf(const WorldTile& tile) {
    // A miracle that names no owner counts as held by the server it stands on.
    return tile.data.has("owner") ? tile.data["owner"].integer() : tile.server;
  }

  void showOwner(const WorldTile& tile) {
    // Owner and state are what tick() compares with the tile, so both are taken over together
    // here.
    owner = ownerOf(tile);
    worldId = tile.data["worldid"].integer();
    state = readMiracleValue(tile.data).state;
    if (tile.data.has("owner") && tile.data.has("name")) showName(tile.data["name"].text(), owner);
    // Only a king whose own server holds the miracle can rename it.
    ui.btn_changeName->setVisible(KingdomOffice::isKing() && owner == homeServer());
  }

  void showName(const std::string& name, std::int64_t server) {
    // A nameless miracle gets its general title; the server follows in brackets, as in "Name(12)".
    ui.m_statLabel->setString((name.empty() ? getLang("165009") : name) + "(" + std::to_string(server) + ")");
  }

  std::int64_t serverOfTile() const {
    const auto tile = findTile(index);
    return tile ? tile->server : owner;
  }

  // The garrison

  void addGarrison() {
    // The status is worked out when a row asks for it, from the state and owner of that moment, so
    // the texts need not be made again when these change.
    const GarrisonTexts texts{
        .freePlace = getLang("165062"),
        .title =
            [](const GarrisonArmy& army) { return army.name + "(" + serverTag(std::to_string(army.server)) + ")"; },
        .status = [this](const GarrisonArmy& army, const TimeLeft& arrives) { return statusOf(army, arrives); }};
    garrison = ui.m_infoList->add(make<GarrisonList>(ui.m_infoList->getContentSize(), index, texts));
    // Both events change who is in the garrison, so both lead to a fresh detail.
    garrison->arrived = garrison->sentHome = [this] { askForDetail(); };
  }

  GarrisonTexts::Line statusOf(const GarrisonArmy& army, const TimeLeft& arrives) const {
    // The colour tells the player's side from the others, while the texts further down tell the
    // owner's armies from the rest. The two can differ when the player does not fight for the
    // owner.
    const bool isFriend = serverFoughtFor() == army.server;
    const Color color = isFriend ? green : red;
    // An army on its way gets two lines, what it is and the time it still needs, whatever the
    // state of the miracle.
    if (arrives) return {getLang(isFriend ? "165276" : "165277") + "\n" + getLang("165278", arrives.text()), color};
    if (army.arrival == 0) return {"", color};
    const bool isOwners = army.server == owner;
    switch (state) {
      case KingdomMiracleState::Fixing:
      case KingdomMiracleState::Destroying: return {getLang(isOwners ? "165044" : "165043"), color};
      case KingdomMiracleState::Defending: return {getLang(isOwners ? "165279" : "165043"), color};
      default: return {"", color};
    }
  }

  void askForDetail() {
    // The answer may come after the popup is gone, hence whileAlive.
    KingdomMiracleManager::getMiracleDetail(worldId, whileAlive([this](const Value& detail) { showDetail(detail); }));
  }

  void showDetail(const Value& detail) {
    auto armies = readGarrison(detail["army"]);
    // The troops are counted here because the armies are moved into the list further down.
    // showRoom() also sets hasRoom, which that same line reads.
    if (detail.has("maxSoldiers")) showRoom(troopsOf(armies), detail["maxSoldiers"].number());
    if (!detail.has("maxSoldiers")) ui.m_tipsLabel->setString("");
    showBuff(detail["buf"]);
    // Only those who hold the miracle see who guards it.
    const Value& holder = detail["owner"]["serverId"];
    // An answer without a holder belongs to nobody, and then the garrison stays hidden.
    const bool isOurs = holder && holder.integer() == homeServer();
    // Other players get an empty list without the free place, which also clears what was shown
    // while the miracle was still theirs.
    isOurs ? garrison->show(std::move(armies), hasRoom && isJoinable()) : garrison->show({}, false);
  }

  /// It can be joined while nobody fights for it.
  bool isJoinable() const {
    return state == KingdomMiracleState::Protecting || state == KingdomMiracleState::Initing ||
           state == KingdomMiracleState::Creating;
  }

  void showRoom(double troops, double most) {
    // A full garrison has no room: 500 of 500 is false, 499 of 500 is true.
    hasRoom = troops < most;
    // The shown number is capped, so 520 troops with room for 500 read as 500/500.
    ui.m_tipsLabel->setString(getLang("165042", numberText(std::min(troops, most)) + "/" + numberText(most)));
  }

  void showBuff(const Value& buff) {
    if (!buff.has("effectId") || !buff.has("value")) return;
    // The effect's "desc" gives the id of a text, and the value is then filled into that text.
    const std::string text = CCCommonUtilsForLua::getPropById(buff["effectId"], "desc");
    ui.m_timeLabel1->setString(getLang(text, buff["value"]));
  }

  // How firmly it stands

  void tick() {
    const auto tile = findTile(index);
    if (!tile || !tile->data) return;
    // Another kingdom may hold it by now, or fight for it.
    if (readMiracleValue(tile->data).state != state || ownerOf(*tile) != owner) {
      // The new state and owner are taken over before asking, so the next tick finds no difference
      // and does not ask again.
      showOwner(*tile);
      askForDetail();
    }
    // Before the miracle stands there is no firmness to show.
    if (state != KingdomMiracleState::Creating && state != KingdomMiracleState::Initing) showValue(tile->data);
  }

  void showValue(const Value& data) {
    // Hidden first and shown again only for a state that has a text. While defending, the node
    // therefore stays hidden, together with the time inside it.
    ui.node_stateLabel->setVisible(false);
    const char* const needed[] = {"starttime", "updatetime", "maxdef", "curdef", "speed"};
    // If one of the fields is missing, the labels keep what they showed.
    if (!std::ranges::all_of(needed, [&](const char* field) { return data.has(field); })) return;
    const auto miracle = readMiracleValue(data);
    const auto now = static_cast<double>(getTimeStamp());
    if (const char* text = stateText()) {
      ui.node_stateLabel->setVisible(true);
      ui.m_troopLabel1->setString(getLang(text));
    }
    // Once no time is left, the label keeps its last text until a new state comes.
    if (const double left = miracle.timeLeft(now); left > 0) ui.m_troopLabel2->setString(format_time(left));
    ui.m_defLabel1->setString(getLang("165040"));
    // The current value is worked out for this second and cut to a whole number, while the most is
    // printed as the server wrote it.
    ui.m_defLabel2->setString(std::to_string(toInteger(miracle.at(now))) + "/" + data["maxdef"].text());
  }

  const char* stateText() const {
    switch (state) {
      case KingdomMiracleState::Fixing: return "165044";
      case KingdomMiracleState::Destroying: return "165043";
      case KingdomMiracleState::Protecting: return "165081";
      default: return nullptr;
    }
  }

  void rename() {
    const auto tile = findTile(index);
    // The present name is read from the tile at the press, and is empty when the tile is gone.
    const std::string name = tile ? tile->data["name"].text() : "";
    openWindow("game.CommonPopup.CommonChangeNameView",
               {{"changeType", static_cast<int>(ChangeNameType::KingdomMiracle)},
                {"target", worldId},
                {"targetNowName", name}});
  }

  struct Ui : Layout {
    Ui() : Layout("MiracleInfoDetailView.ccbi", {.viewType = 1, .groups = {506, 204}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_statLabel);
    OUTLET(ControlButton, btn_changeName, "onClickChangeName");
    OUTLET(Label, m_tipsLabel);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Node, node_stateLabel);
    OUTLET(Label, m_troopLabel1, node_stateLabel);
    OUTLET(Label, m_troopLabel2, node_stateLabel);
    OUTLET(Label, m_defLabel1);
    OUTLET(Label, m_defLabel2);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::int64_t index;
  std::int64_t owner = 0;
  std::int64_t worldId = 0;
  KingdomMiracleState state = KingdomMiracleState::Initing;
  // Written by showRoom() when an answer tells the limit; until then it is false and no free place
  // is offered.
  bool hasRoom = false;
  Ref<GarrisonList> garrison;
};

const RegisterScreen<MiracleDetailView> screen{"game.KingdomMiracle.MiracleDetailView"};

}  // namespace

}  // namespace kingdom
