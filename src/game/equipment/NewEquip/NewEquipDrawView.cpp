/*
 * Runs the screen on which a finger's drawing starts the forge, with a state that goes from
 * Waiting over Drawing and Sent to Over. The touch creates the sparks and notes the time, moves
 * lead the sparks along, and lifting the finger or reaching the limit sends the order with the
 * time drawn. The answer to the request only sets Over; the bonus arrives separately through
 * "equip.draw.end", is shown for a while and then closes the screen.
 */
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/controller/EquipmentController.h"
#include "game/equipment/NewEquip/ForgeOrder.h"
#include "game/equipment/NewEquip/drawTrail.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

std::int64_t localTime() { return host("CCCommonUtilsForLua").call("getLocalTime").integer(); }

/// What drawing has earned, in words: {"bufType", "bufValue"}.
std::string bonusText(const Value& bonus) {
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("drawRandom").entries()) {
    // The first row of the same type gives the text, with "%" after the value if the row asks for
    // it. Without such a row the text is empty.
    if (row["type"].number() != bonus["bufType"].number()) continue;
    return getLang(row["dialog"], bonus["bufValue"].text() + (row["percent"].integer() == 1 ? "%" : ""));
  }
  return {};
}

/// The player draws a piece of equipment with a finger, and that starts its forge. The longer the drawing, up to a
/// limit, the better: the game answers with a bonus. What goes into the forge comes from the forge screen:
/// {"itemId", "uuid", "tools", "rate", "gold", "stoneId"}.
class NewEquipDrawView : public PopupView {
 public:
  explicit NewEquipDrawView(const Value& arguments) : order(arguments.copy()) {}

  void build() override {
    load(ui);
    registerTouchFuncs();
    beginPanel(MainBar::Plain);
    const std::string id = order["itemId"].text();
    ui.m_buffLabel->setVisible(false);
    ui.m_nameLabel->setString(itemText(id, "name"));
    ui.m_lvLabel->setString(getLang("102272", getPropById(id, "level")));
    ui.m_detailLabel->setString(getLang("221009"));
    showIcon(*ui.m_iconNode, {{Picture(getPropById(id, "icon") + ".png", CCLoadSpriteType_EQUIP), 100}});
    observe("equip.draw.end", [this](const Value& bonus) { showBonus(bonus); });
    every(1, [this] {
      // For a finger that never lifts. This looks only once a second and may come late, so it
      // sends the limit and not the measured time: with a limit of 5 seconds, 5000 even after
      // 5800.
      if (state == State::Drawing && localTime() > begun + longest()) send(longest());
    });
  }

  bool onTouchBegan(Point point) override {
    // While a bonus is on show a touch does nothing, since showBonus() closes the screen by
    // itself.
    if (state == State::Over && !ui.m_buffLabel->isVisible()) closeSelf();
    if (state != State::Waiting) return false;
    // The sparks have to exist before showTrail() places them. Until the first touch, these
    // members are empty.
    for (auto& spark : sparks) spark = addSpark("NewEquipDrawParticle");
    star = addSpark("NewEquipDrawParticleStar");
    state = State::Drawing;
    begun = localTime();
    showTrail({point, {}});
    return true;
  }

  void onTouchMoved(Point point) override {
    if (state == State::Drawing) showTrail(trail.follow(point, EquipmentController::getInstance().drawRules().step));
  }

  void onTouchEnded(Point) override {
    // The player's clock can be set back or run past the limit while drawing, so the time is held
    // between 0 and the limit.
    if (state == State::Drawing) send(std::clamp<std::int64_t>(localTime() - begun, 0, longest()));
  }

 private:
  enum class State { Waiting, Drawing, Sent, Over };

  /// In milliseconds.
  static std::int64_t longest() { return toInteger(EquipmentController::getInstance().drawRules().longest * 1000); }

  Ref<Node> addSpark(const char* name) {
    const auto spark = add(make<Node>());
    addParticle(*spark, name);
    return spark;
  }

  void showTrail(const DrawTrail& shown) {
    // Kept because onTouchMoved() continues from it and fly() starts at its head.
    trail = shown;
    // The trail is in world coordinates, the sparks are children of this screen.
    const auto place = [this](Node& spark, Point world) { spark.setPosition(convertToNodeSpace(world)); };
    place(*sparks[0], trail.head);
    place(*star, trail.head);
    for (std::size_t i = 0; i < 2; ++i) {
      // The second and third spark fill a gap in the trail and are hidden while there is none.
      sparks[i + 1]->setVisible(trail.between.has_value());
      if (trail.between) place(*sparks[i + 1], (*trail.between)[i]);
    }
  }

  void send(std::int64_t drawn) {
    // Set first, so that the order goes out only once. When the timer has sent it, the finger
    // still lifts later, and onTouchEnded() then finds Sent and does nothing.
    state = State::Sent;
    for (const auto& spark : sparks) spark->removeFromParent();
    star->removeFromParent();
    fly();
    // Without a stone an empty value is passed on, not a number.
    const Value stone = order["stoneId"].text().empty() ? Value() : Value(order["stoneId"].integer());
    askGame(
        {.thing = forgeRequest, .news = {"equip.create.end", "equip.draw.end"}, .patience = 10},
        [order = order, stone, drawn] {
          host("EquipmentController")
              .call("getInstance")
              .call("startCreateEquipment", order["uuid"].text(), order["itemId"].text(), order["tools"],
                    order["gold"].number(), order["rate"], stone, drawn);
        },
        whileAlive([this] { state = State::Over; }));  // a touch closes the screen, also when no bonus comes
  }

  /// A spark flies from where the finger was to the piece, which then shines.
  void fly() {
    // fly() runs on sending and again when the bonus comes, so a former flight is taken away
    // first.
    if (flight) flight->removeFromParent();
    flight = addSpark("NewEquipFlyParticle");
    flight->setPosition(convertToNodeSpace(trail.head));
    // The origin of the icon goes through the world into this screen's space, in which the flight
    // moves.
    const Point target = convertToNodeSpace(ui.m_iconNode->convertToWorldSpace({}));
    flight->runAction(sequence({moveTo(1, target), hide(), callFunc([this] { ui.play("Default"); })}));
  }

  void showBonus(const Value& bonus) {
    constexpr double readingTime = 3;
    ui.m_buffLabel->setString(bonusText(bonus));
    ui.m_buffLabel->setVisible(true);
    fly();
    after(readingTime, [this] { closeSelf(); });
  }

  struct Ui : Layout {
    Ui()
        : Layout("NewEquipDrawView.ccbi",
                 {.viewType = 1, .groups = {100, 505}, .enlargeOnTablet = true, .controller = "NewEquipDrawView"}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_buffLabel);
  } ui;
  const Value order;
  State state = State::Waiting;
  std::int64_t begun = 0;  ///< in milliseconds of the player's clock
  DrawTrail trail;
  std::array<Ref<Node>, 3> sparks;  ///< the head and the two that fill its gap
  Ref<Node> star;
  Ref<Node> flight;
};

const RegisterScreen<NewEquipDrawView> screen{"game.equipment.NewEquip.NewEquipDrawView"};

}  // namespace

}  // namespace kingdom
