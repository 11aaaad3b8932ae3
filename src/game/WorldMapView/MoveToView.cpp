/*
 * Asks for coordinates, and where possible a kingdom, and moves the world map there. The fields
 * start with the last input or, failing that, with where the map stands now. Pressing the button
 * checks the numbers, the edges of the current map and the kingdom before anything is remembered
 * or moved. If the view was opened to stay at home, or on certain battle maps, a fixed text takes
 * the place of the kingdom's field.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/world/tiles.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// What the main screen says about where the map stands.
std::string shownCoordinate(const char* label) {
  const auto shown = host("UIComponent").call("getInstance").getProperty(label).object<Label>();
  // Without such a label the coordinate counts as 0.
  return shown ? shown->getString() : "0";
}

/// Takes the player to coordinates on the world map, also of another kingdom.
class MoveToView : public PopupView {
 public:
  /// {"from": 1} stays in the player's own kingdom.
  explicit MoveToView(const Value& arguments) : staysHome(arguments["from"].integer() == 1) {}

  void build() override {
    load(ui);
    beginPanel();
    setContentSize(engine().getScreenSize());
    centrePhoneLayout(*ui.nodeccb);
    ui.m_input->setString(getLang(staysHome ? "146359" : "108528"));
    ui.m_xLabel->setString(getLang("108529"));
    ui.m_yLabel->setString(getLang("108530"));
    ui.m_GotoBtn->setTitle(getLang("119069"));
    ui.m_hintText->setString("");
    x = addField(*ui.m_xNode, worldSide);
    y = addField(*ui.m_yNode, worldSide);
    // Has no side, so the number is not corrected here; go() checks it against the known kingdoms.
    kingdom = addField(*ui.m_zNode);
    fillFields();
    showKingdom();
    ui.m_GotoBtn.on([this] { go(); });
    ui.m_favoriteBtn.on([this] { closeThen([] { openPanel("game.WorldMapView.FavoriteListView"); }); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  /// A number beyond an edge of the world becomes the one at that edge.
  static Ref<EditBox> addField(Node& place, int side = 0) {
    const auto field = addTextField(place);
    field->setKeyboard(Keyboard::Digits);
    field->setMaxLength(4);
    // The handler belongs to the field itself, so it refers to the field plainly; a Ref in it
    // would have the field keep itself alive.
    field->setHandler([&field = *field, side](EditEvent event) {
      if (event != EditEvent::Return || side == 0) return;
      // Text that is no number gives NAN, for which both comparisons are false, so it stays and
      // go() turns it down. With a side of 1200, 1500 becomes 1199 and -3 becomes 0.
      const double typed = toNumber(field.getText(), NAN);
      if (typed < 0) field.setText("0");
      if (typed >= side) field.setText(std::to_string(side - 1));
    });
    return field;
  }

  static Value world() { return host("WorldController").call("getInstance"); }
  /// Where the player went the last time, or "".
  static std::string lastInput(const char* name) {
    const Value last = world().getProperty(name);
    // Both a missing value and -1 mean that there was no last input.
    return last && last.integer() != -1 ? last.text() : "";
  }

  void fillFields() {
    const auto fill = [](EditBox& field, const std::string& last, const std::string& otherwise) {
      field.setText(last.empty() ? otherwise : last);
    };
    // On the special servers, whose types start at BattleField, the last kingdom is not offered,
    // only the current one.
    const bool isOrdinary = serverType() < ServerType::BattleField;
    fill(*x, lastInput("lastInputX"), shownCoordinate("m_xCoordText"));
    fill(*y, lastInput("lastInputY"), shownCoordinate("m_yCoordText"));
    fill(*kingdom, isOrdinary ? lastInput("lastInputZ") : "", std::to_string(GlobalDataCtr::getCurServerId()));
  }

  /// What stands in the place of the kingdom's field where there is nothing to choose; "" where there is.
  std::string onlyPlace() const {
    // Staying at home matters only outside the cross map; on it, the type of the server decides
    // alone.
    if (!world().call("isInCrossMap").flag()) return staysHome ? "108528" : "";
    switch (serverType()) {
      case ServerType::BattleField: return "138038";
      case ServerType::DragonBattle:
      case ServerType::DragonGlobal: return "140001";
      case ServerType::NeutralLand: return "165160";
      default: return "";
    }
  }

  // There are three outcomes: a fixed text without a field, a caption with the field, or neither
  // where kingdoms are closed to each other.
  void showKingdom() {
    const bool hasKingdoms = host("CCCommonUtilsForLua").call("isServerCrossOpen").flag();
    const std::string place = onlyPlace();
    ui.m_zNode->setVisible(hasKingdoms && place.empty());
    // Moves the label from where it stands, so this may run just once for each layout; build()
    // sees to that.
    if (!hasKingdoms) ui.m_input->setPositionY(ui.m_input->getPositionY() - 50);
    ui.m_kingdom1->setString(!place.empty() ? getLang(place) : hasKingdoms ? getLang("108755") : "");
    if (place.empty()) return setMaxScaleXByWidth(ui.m_kingdom1, 110);
    // A fixed text has the row to itself and is centred in it; the anchor's height is kept so that
    // it does not shift up or down.
    ui.m_kingdom1->setAnchorPoint({0.5, ui.m_kingdom1->getAnchorPoint().y});
    ui.m_kingdom1->setPositionX(ui.m_kingdom1->getParent()->getContentSize().width / 2);
  }

  static bool isKnown(std::int64_t server) {
    // The player's current server counts even if the list lacks it. The list is keyed by the
    // server's number as text.
    return server == GlobalDataCtr::getCurServerId() ||
           world().getProperty("m_serverListMap").has(std::to_string(server));
  }

  void go() {
    // The kingdom must be a number even when its field is hidden, which is why fillFields() fills
    // it in every case.
    for (const auto& field : {x, y, kingdom}) {
      if (std::isnan(toNumber(field->getText(), NAN))) return;
    }
    const auto typed = [](const EditBox& field) { return wholeNumber(field.getText()); };
    const TilePoint point{static_cast<int>(typed(*x)), static_cast<int>(typed(*y))};
    const std::int64_t server = typed(*kingdom);
    const Value map = world().getProperty("currentMapType");
    // The current map can be smaller than the worldSide that the fields allow. Coordinates start
    // at 0, so one equal to the size is already outside.
    if (point.x >= world().call("getMapXByType", map).integer()) return;
    if (point.y >= world().call("getMapYByType", map).integer()) return;
    if (!isKnown(server)) return ui.m_hintText->setString(getLang("108757"));

    // Remembered only after all checks, so a refused input is not offered the next time.
    world().setProperty("lastInputX", point.x);
    world().setProperty("lastInputY", point.y);
    world().setProperty("lastInputZ", server);
    move(point, server);
    closeSelf();
  }

  void move(TilePoint point, std::int64_t server) const {
    // At home the kingdom typed is ignored, and nothing moves unless the player is on the own
    // server. Otherwise the map moves, if there is one, and is told the kingdom too.
    if (staysHome) {
      const bool isHome = playerRecord().getProperty("isInSelfServer").flag();
      if (isHome) host("LuaController").call("gotoWorldTile", tileAt(point));
    } else if (const Value map = mapView()) {
      map.call("gotoTilePoint1", toValue(point), server, false);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_MoveToView.ccbi", {.groups = {306, 502}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_input);
    OUTLET(Label, m_xLabel);
    OUTLET(Node, m_xNode);
    OUTLET(Label, m_yLabel);
    OUTLET(Node, m_yNode);
    OUTLET(Label, m_kingdom1);
    OUTLET(Node, m_zNode);
    OUTLET(Label, m_hintText);
    OUTLET(ControlButton, m_GotoBtn, "keyPressedBtnGoto");
    OUTLET(ControlButton, m_favoriteBtn, "onFavoriteBtnClick");
  } ui;
  const bool staysHome;
  Ref<EditBox> x;
  Ref<EditBox> y;
  Ref<EditBox> kingdom;
};
const RegisterScreen<MoveToView> screen{"game.WorldMapView.MoveToView"};

}  // namespace

}  // namespace kingdom
