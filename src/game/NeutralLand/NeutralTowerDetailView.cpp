/*
 * Shows a tower in a popup, in two steps. Its names and effect come at once from the tile's data
 * and the configuration, while the garrison comes from a request made on entering and again after
 * troops are sent home. The reply is turned into armies, and these reach the list only if the
 * player may see them. The tile is found anew by its index for each request.
 */
#include <numeric>

#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/GarrisonList.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/alliance/membership.h"
#include "game/utility/nodeDecoration.h"
#include "game/world/tiles.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A sentry tower of the neutral land: what it gives to who holds it, and for those its garrison.
class NeutralTowerDetailView : public PopupView {
 public:
  /// {"index"}, the tile.
  explicit NeutralTowerDetailView(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    const auto tower = findTile(index);
    // Has to come first, since showTower() reads the tile's data: a tile that is gone, has no
    // server or has no data yet can't be shown.
    if (!tower || tower->server == 0 || !tower->data) return giveUp();
    for (const char* pictures : {"UIComponent", "newHero"}) loadPack(pictures);
    load(ui);
    beginPanel();
    addBlackGround(*this, getExtendHeight());
    growDown(*ui.m_infoList);
    showTower(tower->data);
    const GarrisonTexts texts{
        .freePlace = getLang("165214"),
        .title = [](const GarrisonArmy& army) { return army.name; },
        .status = [](const GarrisonArmy&, const TimeLeft& arrives) -> std::optional<GarrisonTexts::Line> {
          if (!arrives) return std::nullopt;
          return GarrisonTexts::Line{getLang("115131", arrives.text())};
        }};
    garrison = ui.m_infoList->add(make<GarrisonList>(ui.m_infoList->getContentSize(), index, texts));
    // A fresh reply brings both the remaining armies and whether there is room again.
    garrison->sentHome = [this] { askForDetail(); };
  }

 protected:
  void onEnter() override { askForDetail(); }

 private:
  void showTower(const Value& data) {
    // Kept for later: soldiersOf() takes the name and the portrait of the tower's own soldiers
    // from it.
    itemId = data["itemid"].text();
    const std::string owner = data["owner"].text();
    ui.m_titleTxt->setString(nameById(itemId));
    ui.m_statLabel->setString(nameById(itemId) + (owner.empty() ? "" : "(" + owner + ")"));
    ui.m_tipsLabel->setString(getLang("165214"));
    Value places = Value::list();
    // The numbers of "base_num" become the list that fills the places in the text of "base_desc".
    for (const auto& place : listOf(CCCommonUtilsForLua::getPropById(itemId, "base_num"))) places.add(place);
    const std::string effect = getLangWithTable(CCCommonUtilsForLua::getPropById(itemId, "base_desc"), places);
    middleOf(ui.m_buffNode)->add(make<RichText>("<s 20><c ffffffff>" + effect, 400))->setAnchorPoint({0.5, 0.5});
  }

  void askForDetail() {
    const auto tower = findTile(index);
    if (!tower) return;
    // -1 stands for a tile that names no world.
    const std::int64_t world = tower->data.has("worldid") ? tower->data["worldid"].integer() : -1;
    // Whether soldiers hold the tower is noted when asking, so the reply is read by the state of
    // the tile it was asked for.
    NeutralLandManager::getTowerDetail(world, tower->data["uuid"].text(),
                                       whileAlive([this, isOfSoldiers = !tower->data["configId"].text().empty()](
                                                      const Value& detail) { showDetail(detail, isOfSoldiers); }));
  }

  void showDetail(const Value& detail, bool isOfSoldiers) {
    // Soldiers of the tower make a single army; without them the reply's "army" is read as the
    // players' garrison.
    auto armies = isOfSoldiers && detail.has("soldiers") ? std::vector{soldiersOf(detail["soldiers"])}
                                                         : readGarrison(detail["army"]);
    // Reckoned before the armies are moved into the list. With a limit of 1000, 999 troops leave
    // room and 1000 don't. A reply without a limit keeps the former answer.
    if (detail.has("maxSoldiers")) hasRoom = troopsOf(armies) < detail["maxSoldiers"].number();
    // Other alliances don't see who guards it.
    const std::string holder = detail["owner"]["allianceId"].text();
    // Two empty ids would be equal, so without the check for a holder a player outside an alliance
    // could match a tower that no alliance holds.
    const bool isSeen = isOfSoldiers || (!holder.empty() && holder == ownAllianceId());
    isSeen ? garrison->show(std::move(armies), hasRoom) : garrison->show({}, false);
  }

  /// Soldiers that belong to no player bear the tower's name.
  GarrisonArmy soldiersOf(const Value& soldiers) const {
    GarrisonArmy army{.name = nameById(itemId), .units = readUnits({{"soldiers", soldiers}})};
    army.portrait.pic = CCCommonUtilsForLua::getPropById(itemId, "icon");
    // The army's size is the sum over its units: 300 and 200 make 500.
    for (const auto& unit : soldiers.items()) army.troops += unit["count"].number();
    return army;
  }

  struct Ui : Layout {
    Ui() : Layout("NeutralTowerDetailView.ccbi", {.viewType = 1, .groups = {506, 204}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_statLabel);
    OUTLET(Label, m_tipsLabel);
    OUTLET(Node, m_buffNode);
    OUTLET(Node, m_infoList);
  } ui;
  const std::int64_t index;
  std::string itemId;  ///< by which the tower is configured
  bool hasRoom = false;
  Ref<GarrisonList> garrison;
};

const RegisterScreen<NeutralTowerDetailView> screen{"game.NeutralLand.NeutralTowerDetailView"};

}  // namespace

}  // namespace kingdom
