/*
 * Offers a single thing in a window and carries the purchase through to its end. The window is
 * built from a SingleOffer, and for equipment the effects and the piece required replace the
 * description. On entering, the icon flies from the place that was tapped to its own. The button
 * leads to purchase, which hands the caller's function to askGame under the offer's id; the
 * notifications that follow either start celebrate or close the window. Since those notifications
 * are watched without reading an id from them, isAsked decides whether they concern this window.
 */
#include "game/longjing/LongJingBuyView.h"

#include <algorithm>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/ScrollView.h"
#include "game/longjing/dragonJade.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

constexpr const char* bought = "buy.confirm.ok";
constexpr const char* failed = "msg.alliance.buy.fail";

/// A line of the layout for an effect.
struct EffectRow {
  // The number completes three names of the layout: "2" stands for m_para2Node, m_desPara2 and
  // m_desNum2.
  EffectRow(Layout& ui, const std::string& number)
      : node(ui, "m_para" + number + "Node"),
        name(ui, "m_desPara" + number, node),
        value(ui, "m_desNum" + number, node) {}

  void show(const JadeEffect& effect) const {
    name->setString(effect.name);
    value->setString(effect.value);
    name->setColor(effect.isExtra ? extraColor : Color{216, 177, 146});
    value->setColor(effect.isExtra ? extraColor : Color{224, 149, 78});
  }

  static constexpr Color extraColor{66, 156, 224};
  // Must stay the first of the three outlets: members are made in the order of their declaration,
  // and the other two are given this one.
  Outlet<Node> node;
  Outlet<Label> name;
  Outlet<Label> value;
};

class LongJingBuyView : public PopupView {
 public:
  LongJingBuyView(SingleOffer offer, std::function<void()> buy) : offer(std::move(offer)), buy(std::move(buy)) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    // Kept before flyIn moves and shrinks the icon, which then returns to these values.
    home = {ui.m_nodeIcon->getPosition(), ui.m_nodeIcon->getScale()};
    showDescription();
    showOfferIcon();
    ui.m_lblTitle->setString(offer.title);
    ui.m_lblDesc->setString(getLang("111730"));
    ui.m_limitLabel->setString("");
    ui.m_noticeLabel->setString("");
    offer.price.show(*ui.m_costNode, *ui.m_costNum);
    // Blanks the five rows first, so those for which the piece has no effect show no text from the
    // layout.
    for (const auto& row : ui.effects) row.show({});
    if (offer.equipId != 0) showEquipment();
    ui.m_btnOk.on([this] { purchase(); });
    // A press outside shrinks the parent of the background, and with it what it holds, and then
    // closes the window.
    addChild(make<OutsideTouch>(ui.m_touchNode, OutsideTouch::Rule{OutsideTouch::When::Press},
                                [this] { shrink(*ui.m_sprBG->getParent(), 0.25); }),
             -1);
    // The news may belong to another purchase, so it counts only while this offer's id is being
    // asked for.
    observe(bought, [this](const Value&) {
      if (isAsked(offer.id)) celebrate();
    });
    observe(MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN, [this](const Value&) {
      if (isAsked(offer.id)) closeSelf();
    });
    // Redraws the amount alone. Calling show again would add a second icon or caption and, for
    // alliance points, shift the nodes once more.
    refreshOn({MSG_CITY_RESOURCES_UPDATE, MSG_TOOL_CHANGE}, [this] { offer.price.showAmount(*ui.m_costNum); });
  }

 protected:
  void onEnter() override {
    // The tag is given only when the parent has no child with 5000 or 5001 yet, so a second window
    // goes without it.
    constexpr int tag = 5001;  // by which the game finds a purchase that is open
    Node& parent = *getParent();
    if (!parent.getChildByTag(tag - 1) && !parent.getChildByTag(tag)) setTag(tag);
    flyIn();
  }

 private:
  void showDescription() {
    const Size room = ui.m_subNode->getContentSize();
    const auto text = make<Label>(offer.description);
    const bool isFlipped = isMirrored();
    // A height of 0 leaves the text free to grow downwards at the fixed width. Its real height is
    // then measured for the scrolling.
    text->setDimensions({room.width, 0});
    text->setAnchorPoint({0, 0});
    text->setAlignment(isFlipped ? Align::Right : Align::Left);
    text->setColor({169, 132, 71});
    stackRows(*ui.m_subNode->add(make<ScrollView>(room)), {text}, text->getContentSize().height);
  }

  void showOfferIcon() {
    const Rect room = ui.m_sprIconBG->getBoundingBox();
    // The largest square in the background less 20: in 120 by 100 the icon gets 80.
    const double side = std::min(room.size.width, room.size.height) - 20;
    const auto place = ui.m_nodeIcon->add(make<Node>());
    place->setPosition(room.center());
    showIcon(*place, {{offer.color < 0 ? "" : qualityFrame(offer.color), side},
                      {Picture(offer.icon, CCLoadSpriteType_GOODS), side}});
  }

  /// What the piece does takes the place of its description.
  void showEquipment() {
    const Value info = equipRecord(offer.equipId);
    // Without a record the description stays, as it is removed only further down.
    if (!info) return;
    showNeed(info.call("getPrv_level").integer());
    ui.m_subNode->removeAllChildren();
    constexpr std::int64_t firstNoted = 1140601, lastNoted = 1140605;
    if (offer.equipId >= firstNoted && offer.equipId <= lastNoted) ui.m_noticeLabel->setString(getLang("111648"));

    constexpr double lineHeight = 30;
    // Rows below a name that wraps move down by what it has over one line. With names 60, 30 and
    // 90 high, the first row stays, and the second and third both go down by 30. The height is
    // read after show has set the text.
    double offset = 0;
    const auto effects = jadeEffects(offer.equipId);
    for (std::size_t i = 0; i < effects.size(); ++i) {
      const EffectRow& row = ui.effects[i];
      row.show(effects[i]);
      row.node->setPositionY(row.node->getPositionY() - offset);
      offset += std::max(0.0, row.name->getContentSize().height - lineHeight);
    }
  }

  // Nothing is required when the id is 0 or has no record, and the button is left as it was.
  // Otherwise it is enabled only if the player owns the required piece.
  void showNeed(std::int64_t neededId) {
    const auto needed = neededId == 0 ? std::nullopt : getEquipInfo(std::to_string(neededId));
    if (!needed) return;
    const bool isThere = !ownedEquipment(neededId).empty();
    const std::string color = host("CCCommonUtilsForLua").call("getColorName", needed->color).text();
    ui.m_limitLabel->setString(getLang("111688", color, needed->name));
    ui.m_limitLabel->setColor(isThere ? colors::green : colors::red);
    ui.m_btnOk->setEnabled(isThere);
  }

  void flyIn() {
    const bool isFromList = offer.price.currency != Price::AlliancePoints;
    Node& icon = *ui.m_nodeIcon;
    // The starting point is given in screen coordinates and has to be turned into those of the
    // icon's parent. Unless the price is in alliance points, it is moved by 60 to the right and
    // up.
    icon.setPosition(icon.getParent()->convertToNodeSpace(offer.from) + (isFromList ? Point{60, 60} : Point{}));
    icon.setScale(0.8 * home.scale);
    icon.runAction(spawn({ease(moveTo(0.5, home.place), easeOut), scaleTo(0.25, home.scale)}));
    // The background stays hidden for 0.15 seconds and fades in over 0.1, so it is there at 0.25,
    // while the icon still flies until 0.5.
    ui.m_sprBG->setVisible(false);
    ui.m_sprBG->setOpacity(0);
    ui.m_sprBG->runAction(sequence({delay(0.15), show(), fadeIn(0.1)}));
  }

  void purchase() {
    // Keeps a second tap from buying twice while the first request is open.
    if (isAsked(offer.id)) return;
    if (!offer.price.isAffordable()) {
      // The answer says whether to stay: after false the window has no more use and closes.
      if (!offer.price.leadToMore(offer.title)) closeSelf();
      return;
    }
    wait.begin(*this);
    // What comes later than the window waits isn't celebrated, but not sold again either.
    const auto closeIfLate = whileAlive([this] {
      // celebrate switches the button off, so one that is still on means that no celebration runs
      // which would close the window later.
      if (ui.m_btnOk->isEnabled()) closeSelf();
    });
    askGame({.thing = offer.id,
             .news = {bought, MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN},
             .failures = {failed},
             .succeeded = closeIfLate},
            buy, whileAlive([this] { wait.end(); }));
  }

  /// The icon swells in the middle, shines and is gone. Meanwhile nothing more is bought.
  void celebrate() {
    ui.m_btnOk->setEnabled(false);
    Node& icon = *ui.m_nodeIcon;
    // The background's centre is known in its own parent's space, so it goes through screen
    // coordinates to that of the icon's parent.
    const Point centre = icon.getParent()->convertToNodeSpace(
        ui.m_sprBG->getParent()->convertToWorldSpace(ui.m_sprBG->getBoundingBox().center()));
    // The opening animations may still run and would show the background again or pull the icon
    // home.
    ui.m_sprBG->stopAllActions();
    ui.m_sprBG->setVisible(false);
    icon.stopAllActions();
    icon.runAction(scaleTo(1.4, CCCommonUtilsForLua::isIosAndroidPad() ? 1.9 : 1));
    icon.runAction(ease(moveTo(1, centre), easeOut));
    // Starts while the icon is still on its way, which takes 1 second, and puts the sparks one
    // layer behind it.
    after(0.8, [this, centre] {
      playSound("harvest_light");
      const auto sparks = addParticles(*ui.m_nodeIcon->getParent(), "MallBag_", 1, 7);
      sparks->setPosition(centre);
      sparks->setZOrder(ui.m_nodeIcon->getZOrder() - 1);
    });
    after(2.5, [this] { shrink(*ui.m_nodeIcon, 0.3); });
  }

  // Stopping what runs on the node first means that a second press starts the shrinking anew and
  // doesn't queue another closing.
  void shrink(Node& node, double seconds) {
    node.stopAllActions();
    node.runAction(sequence({scaleTo(seconds, 0), callFunc([this] { closeSelf(); })}));
  }

  struct Ui : Layout {
    Ui() : Layout("LongJingBuyView_Lua.ccbi", {.groups = {11}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_sprBG);
    OUTLET(Node, m_nodeIcon);
    OUTLET(Node, m_sprIconBG, m_nodeIcon);
    OUTLET(Label, m_lblTitle);
    OUTLET(Label, m_lblDesc);
    OUTLET(Node, m_subNode);
    OUTLET(Label, m_limitLabel);
    OUTLET(Label, m_noticeLabel);
    OUTLET(Node, m_costNode);
    OUTLET(Label, m_costNum);
    OUTLET(ControlButton, m_btnOk, "keyPressedBtnOk");
    EffectRow effects[5] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}, {*this, "5"}};
  } ui;
  const SingleOffer offer;
  const std::function<void()> buy;
  struct {
    Point place;
    double scale;
  } home;  ///< of the icon, before it flies
  WaitGuard wait;
};

}  // namespace

void openBuyWindow(SingleOffer offer, std::function<void()> buy) {
  // A window that couldn't be built is not shown, and `buy` is then not called.
  const auto window = built(make<LongJingBuyView>(std::move(offer), std::move(buy)));
  if (window) PopupViewController::addPopupView(window, false);
}

}  // namespace kingdom
