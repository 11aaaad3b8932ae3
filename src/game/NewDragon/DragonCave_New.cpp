/*
 * Shows one dragon in its cave: the egg with its hatching time, the tap that breaks it, and then
 * the dragon with at most one raising layer over it. Every redraw fetches the dragon anew by its
 * uuid and replaces picture and shadow. `broken` ties breakEgg() to showBody(): while the dragon
 * is unchanged since the tap, redraws leave the fading egg alone. Entering the cave also requests
 * the active skills' data, for which the talents layer listens. The host event at the end opens
 * this same screen for the active dragon.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/NewDragon/DragonCave.h"
#include "game/NewDragon/DragonWatch.h"
#include "game/NewDragon/HeartGauge.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/shareDragon.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// One dragon: its egg until the player has broken it, then the dragon itself with the layers in which it is raised.
class DragonCave_New : public PopupView, public DragonCave {
 public:
  explicit DragonCave_New(const Value& arguments)
      : uuid(arguments["uuid"].text()), firstLayer(arguments["layer"].text()) {}

  void build() override {
    load(ui);
    for (const char* pictures : {"dragonCave", "dragonCave1"}) loadPack(pictures);
    beginPanel(MainBar::Plain);
    heart = middleOf(ui.m_progress)->add(make<HeartGauge>());
    ui.m_informationTxt->setString(getLang("102104"));
    ui.m_skillTxt->setString(getLang("164820"));
    ui.m_intimacyTxt->setString(getLang("164325"));
    ui.m_talentTxt->setString(getLang("169619"));
    ui.m_informationBtn.on([this] { openLayer(information); });
    ui.m_skillBtn.on([this] { openLayer(skills); });
    ui.m_talentBtn.on([this] { openLayer(talents); });
    ui.m_intimacyBtn.on([this] { openLayer(intimacy); });
    ui.m_speedBtn.on([this] { speedUp(); });
    ui.m_shareBtn.on([this] { shareDragon(uuid); });
    ui.m_returnBtn.on([this] { goBack(); });
    registerTouchFuncs();
    refreshOn({MSG_DRAGON_REFRESH_VIEW}, [this] { refresh(); });
    observe("msg_dragon_cave_return", [this](const Value&) { goBack(); });
    add(make<Ticker>(1, [this] { showTimeLeft(); }));
    add(make<DragonWatch>(uuid));
    // Comes last because openLayer() uses the loaded layout. For a dragon that isn't grown the
    // wish is dropped, and the cave opens without a layer.
    if (!firstLayer.empty()) openLayer(firstLayer.c_str());
  }

  // A touch counts only if it begins on the dragon, and onTouchEnded() asks again, so a finger
  // that slides off breaks no egg.
  bool onTouchBegan(Point point) override { return ui.m_dragonNode->containsWorldPoint(point); }
  void onTouchEnded(Point point) override {
    if (ui.m_dragonNode->containsWorldPoint(point)) breakEgg();
  }

  // Everything that can refuse comes before closeLayer(), so a refused or failed opening leaves
  // the present layer in place.
  void openLayer(const char* path) override {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!dragon || !dragon->isGrown()) return;
    // string_view compares the characters. Comparing the pointers would fail for a path that comes
    // from `firstLayer`, which has its own storage.
    if (path == std::string_view(information) && isTopDragonLevel(dragon->itemId)) return hint(getLang("164504"));
    const auto next = createScreen(path, {{"uuid", uuid}});
    if (!next) return;
    closeLayer();
    layer = next;
    layer->setScale(1);  // the cave has enlarged all that is in it
    // Raised by what the cave is higher than the container: heights of 1000 and 900 give 100.
    if (path == std::string_view(talents))
      layer->setPositionY(getContentSize().height - CustomUtility::tabletContainer.height);
    (ui.m_layerNode ? *ui.m_layerNode : *this).addChild(layer);
  }

  void closeLayer() override {
    // `layer` is emptied before the node is removed, so whatever the removal sets off already
    // finds no open layer. Nothing happens when none is open.
    if (const auto former = std::exchange(layer, nullptr)) former->removeFromParent();
  }

 protected:
  void onEnter() override {
    host("UIComponent").call("hideReturnBtn");
    // Asked once on entering rather than when the talents layer opens; that layer redraws itself
    // when the answer comes.
    DragonActiveSkillManager::startRequestData();
  }

 private:
  // One step back: first the layer, and only without one the cave itself. The button and the
  // notification both come here, so the notification too can close the cave.
  void goBack() {
    if (layer) return closeLayer();
    // Keeps the cave alive until goBackPopupView() has returned, as that may drop the last other
    // reference to it.
    const auto alive = refTo(*this);
    goBackPopupView();
  }

  void refresh() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    // Stands before the check for a dragon, so the tip is brought up to date even when there is
    // none.
    showTip(DragonController::getIntimacyTipsFlagByUuid(uuid));
    if (!dragon) return;
    showBody(*dragon);
    showGround(*dragon);
    // The limit is looked up by `itemId`, as is the last level in openLayer(), while name and
    // pictures go by `baseId`. The two ids are not interchangeable.
    const double limit = toNumber(getPropById(dragon->itemId, "friendship"));
    ui.m_titleTxt->setString(dragonName(dragon->baseId));
    ui.m_speedNode->setVisible(dragon->state == DragonState::Hatching);
    ui.m_powerTxt->setString(getLang("164430", CC_CMDITOA(dragon->power)));
    ui.m_intimacy->setString(numberText(dragon->intimacy) + "/" + numberText(limit));
    ui.m_talentBtnNode->setVisible(isOpenNow("dragon_talentskill"));
    heart->fill(ratio(dragon->intimacy, limit));
  }

  void showTip(bool isWaiting) {
    ui.m_intimacyTipBG->setVisible(isWaiting);
    if (isWaiting) ui.play("Default Timeline");
  }

  /// The dragon or its egg, in the stead of what stood there. An egg that is just breaking goes on unless there is news
  /// of its own, which makes it whole again.
  void showBody(const Dragon& dragon) {
    // An empty `broken` equals no dragon, and a filled one implies a body, since both are dropped
    // together below. Once the fade has hidden the body, even an unchanged dragon is drawn anew.
    if (broken == dragon && body->isVisible()) return;
    if (const auto former = std::exchange(body, nullptr)) former->removeFromParent();
    broken.reset();
    const bool isEgg = dragon.state == DragonState::Hatching || dragon.state == DragonState::Hatched;
    ui.m_handGuide->setVisible(isEgg);
    if (isEgg) ui.play("Untitled_1");
    const std::string picture = getPropById(dragon.baseId, isEgg ? "dragonEgg_name" : "dragonNew_name");
    // A dragon that is neither an egg nor grown has no picture here; `body` then stays null, and
    // breakEgg() does nothing.
    if (picture.empty() || (!isEgg && !dragon.isGrown())) return;
    body = CCLoadSprite::createSprite(picture);
    if (!body) return;
    body->setScale(isEgg ? 2 : 1);
    const Size place = ui.m_dragonNode->getContentSize();
    body->setPosition(place.width / 2, place.height / 2);
    ui.m_dragonNode->addChild(body);
  }

  /// The cave, or the land that the dragon explores.
  void showGround(const Dragon& dragon) {
    // Removed before the checks, so each early return leaves the cave without a shadow rather than
    // with two after the next redraw.
    if (const auto former = std::exchange(shadow, nullptr)) former->removeFromParent();
    if (!host("VEMODDNodeBase").call("IsDownOk", "dragonCave").flag()) return;
    const bool isAway = dragon.exploreState == DragonExploreState::Exploring;
    changePicture(*ui.m_dragonBg, isAway ? "dExploreBgNew.png" : "dCaveBgNew.png");
    if (!host("CCLoadSprite").call("getSF", "dragonShadow.png")) return;
    shadow = CCLoadSprite::createSprite("dragonShadow.png");
    if (!shadow) return;
    shadow->setPositionX(ui.m_dragonNode->getContentSize().width / 2);
    // The order of -1 puts it beneath the body, which is added with the default of 0.
    ui.m_dragonNode->addChild(shadow, -1);
  }

  void showTimeLeft() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!dragon || dragon->state != DragonState::Hatching) return;
    // With 900 of 3600 seconds left, the bar gets 2700 of 3600, three quarters. Once the time is
    // up, text and bar keep their last state until the dragon's own state changes.
    const double left = dragon->hatchFinishTime - static_cast<double>(getTimeStamp());
    const double whole = toNumber(getPropById(dragon->baseId, "hatch_time"));
    if (left <= 0 || whole <= 0) return;
    ui.m_progressTxt->setString(format_time(left));
    ui.m_speedProgress->setScaleX(ratio(whole - left, whole));
  }

  void breakEgg() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    // `broken` also bars a second tap during the fade, which would start another sequence and send
    // the request twice.
    if (!dragon || dragon->state != DragonState::Hatched || !body || broken) return;
    broken = dragon;
    ui.m_handGuide->setVisible(false);
    // The sequence belongs to the body: if showBody() replaces it before the second is over, the
    // rest is dropped and no request goes out.
    body->runAction(sequence({fadeOut(1), callFunc([this] {
                                body->setVisible(false);
                                DragonController::dragonHatchingFinish(uuid);
                              })}));
  }

  void speedUp() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!dragon) return;
    // The host's view is told the dragon's index, not its uuid, along with the time at which
    // hatching ends.
    host("PropSpeedupView")
        .call("show", 1, 0, 0, 3, DragonController::getDragonIndexByUuid(uuid), dragon->hatchFinishTime);
  }

  struct Ui : Layout {
    Ui()
        : Layout("DragonCave_New.ccbi",
                 {.viewType = 1, .groups = {502}, .enlargeOnTablet = true, .controller = "DragonCave_NewViewOwner"}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_powerTxt);
    OUTLET(Label, m_intimacy);
    OUTLET(Node, m_progress);
    OUTLET(Node, m_intimacyTipBG);
    OUTLET(Node, m_speedNode);
    OUTLET(Label, m_progressTxt, m_speedNode);
    OUTLET(Node, m_speedProgress, m_speedNode);
    OUTLET(Node, m_talentBtnNode);
    OUTLET(Label, m_talentTxt, m_talentBtnNode);
    OUTLET(Label, m_informationTxt);
    OUTLET(Label, m_skillTxt);
    OUTLET(Label, m_intimacyTxt);
    OUTLET(Sprite, m_dragonBg);
    OUTLET(Node, m_dragonNode);
    OUTLET(Node, m_handGuide);
    OUTLET(ControlButton, m_informationBtn, "onClickInformation");
    OUTLET(ControlButton, m_skillBtn, "OnClickSkill");
    OUTLET(ControlButton, m_talentBtn, m_talentBtnNode, "OnClicktalent");
    OUTLET(ControlButton, m_intimacyBtn, "onClickIntimacy");
    OUTLET(ControlButton, m_speedBtn, m_speedNode, "OnClickSpeed");
    OUTLET(ControlButton, m_shareBtn, "onListShare");
    OUTLET(ControlButton, m_returnBtn, "onPopupReturnClick");
    OUTLET(Node, m_layerNode);
  } ui;
  const std::string uuid;
  const std::string firstLayer;
  Ref<HeartGauge> heart;
  Ref<Node> layer;
  Ref<Sprite> body;
  Ref<Sprite> shadow;
  std::optional<Dragon> broken;  ///< as it was when the player tapped its egg
};
const RegisterScreen<DragonCave_New> screen{"game.NewDragon.DragonCave_New"};

// Has to stand below `screen`, whose path it uses. Other lucky types are ignored, and so is this
// one when no dragon is active.
const HostEvent luckyDay{"open_luckyDay_View", [](Value& data, const std::string&) {
                           constexpr int dragonLevelUp = 10;
                           if (data["luckyType"].integer() != dragonLevelUp) return;
                           if (const auto dragon = DragonController::getActiveDragonInfo())
                             openPanel(screen.path, {{"uuid", dragon->uuid}, {"layer", DragonCave::information}});
                         }};

}  // namespace

}  // namespace kingdom
