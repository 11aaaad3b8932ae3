/*
 * Shows one dragon in a popup: its present attributes with the gain of the next level, the skill
 * it gets next, a list of what the level-up needs, and a panel that sells experience for a
 * resource or gold. refresh() looks the dragon up by uuid and redraws the screen from that record,
 * on the two messages build() subscribes to. The buttons send requests through DragonController
 * and change no dragon data here. The experience need must be the last entry of levelUpNeeds(),
 * because both refresh() and levelUp() take it from there.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/DragonInfoCell_New.h"
#include "game/NewDragon/dragonAttributes.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/NewDragon/dragonLevelUp.h"
#include "game/NewDragon/skillIcon.h"
#include "game/controller/CLuckdayController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/heroEffects.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// Only what the city itself brings forth buys experience.
std::int64_t resourceToPay(int type) {
  using namespace WorldResourceType;
  // Other types count as none held, so showOffer() then disables the resource button for a price
  // above zero.
  return type == Wood || type == Stone || type == Iron || type == Food ? ownedResource(type) : 0;
}

/// What a dragon can do now and at its next level, and what it takes to get there.
class DragonInfo_New : public PopupView {
 public:
  explicit DragonInfo_New(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    load(ui);
    // Starts at the experience the dragon already has, so that showExp() does not take the opening
    // of the screen for a gain.
    if (const auto dragon = DragonController::getDragonInfoByUuid(uuid)) shownExp = static_cast<double>(dragon->exp);
    const double scale = phoneLayoutScale();
    // Moves the node down by what the screen has beyond the content, in layout units: content 852
    // high, a screen of 1704 and a scale of 1.5 give 852 - 1136 = -284.
    ui.m_pNode30->setPositionY(getContentSize().height - engine().getScreenSize().height / scale);
    ui.m_nextLevelInfo->setString(getLang("139100"));
    ui.m_jingYanLable->setString(getLang("10010703"));
    ui.m_stateLabel->setString("");
    ui.m_expProgress->setVisible(false);
    ui.m_expTxt->setVisible(false);
    ui.m_blackNode->setVisible(false);
    const Size place = ui.m_pNode22->getContentSize();
    needs = ui.m_pNode22->add(make<Needs>(place, Size{place.width, 60}));
    ui.m_upgradeBtn.on([this] { levelUp(); });
    ui.m_resBtn.on([this] { DragonController::addDragonExp(uuid, false); });
    ui.m_goldBtn.on([this] { DragonController::addDragonExp(uuid, true); });
    // Behind what sells experience, in front of all else
    const auto beside = ui.m_blackNode->add(make<TapTracker>(liftInside()), -1);
    // A tap within m_touchLayer closes the selling panel; swallowing keeps that tap from going on
    // to what lies beneath.
    beside->setSwallowsTouches(true);
    beside->addArea(ui.m_touchLayer, [this] { ui.m_blackNode->setVisible(false); });
    registerTouchFuncs();
    refreshOn({MSG_DRAGON_REFRESH_VIEW, MSG_TOOL_CHANGE}, [this] { refresh(); });
    add(make<Ticker>(1, [this] { showLuckyDay(); }));
  }

  /// Nothing behind the screen is touched.
  bool onTouchBegan(Point) override { return true; }

 private:
  using Needs = ListView<DragonInfoCell_New, DragonInfoCell_New::Row>;

  void refresh() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!dragon) return;
    const std::string name = dragonName(dragon->baseId);
    ui.m_powerText->setString(getLang("164430", CC_CMDITOA(dragon->power)));
    ui.m_dragonName->setString(name);
    setTitleName(name + ":Lv." + std::to_string(dragon->level));
    showIcon(*ui.pic_node, {{getPropById(dragon->baseId, dragon->isGrown() ? "dragonNew_name" : "dragonEgg_name")}});
    for (const auto& picture : ui.pic_node->getChildren()) picture->setScale(0.7);
    // The order matters from here on: showExp() must run before its text is copied into
    // m_processLable, and list.back() is the experience need, so the list must not be empty.
    const auto list = levelUpNeeds(*dragon);
    showExp(list.back());
    showAttributes(dragon->itemId);
    ui.m_upgradeBtn->setEnabled(!isAsked(uuid));
    // At the top level there is no coming skill, offer or list of needs to draw, so the two
    // selling buttons are switched off and the rest is left out.
    if (isTopDragonLevel(dragon->itemId)) return stopSelling();
    showComingSkill(*dragon);
    ui.m_processLable->setString(ui.m_expTxt->getString());
    showOffer(expOffer(*dragon), list.back().isMet());
    std::vector<DragonInfoCell_New::Row> rows;
    for (const auto& need : list) rows.push_back({need, [this] { ui.m_blackNode->setVisible(true); }});
    needs->show(std::move(rows), Needs::Offset::Keep);
  }

  /// Sparks tell of experience that has come.
  void showExp(const LevelUpNeed& exp) {
    constexpr int sparks = 132;
    const double part = ratio(exp.held, exp.usual);
    ui.m_expProgress->setPercentage(part * 100);
    ui.m_expTxt->setString(numberText(exp.held) + "/" + numberText(exp.usual));
    // std::exchange() stores the new amount and hands back the old one to compare with, so a fall
    // is noted as well. After 100, an amount of 150 gives sparks; after a level-up that leaves 20
    // there are none, yet a later 50 gives them again.
    if (exp.held <= std::exchange(shownExp, exp.held)) return;
    // Removes the sparks of the last gain first, so that gains in quick succession do not pile up
    // on the node.
    ui.m_expNode->removeChildByTag(sparks);
    const auto particle = CustomUtility::createParticle(*ui.m_expNode, "DragonExpUp", false);
    if (!particle) return;
    particle->setTag(sparks);
    // Places the sparks at the filled end of the bar: a quarter full and 400 wide, that is 100 to
    // the right of its position.
    particle->setPosition(ui.m_expProgress->getPosition() + Point{part * ui.m_expProgress->getContentSize().width, 0});
  }

  /// Empty at the last level.
  void showAttributes(const std::string& level) {
    const bool isTop = isTopDragonLevel(level);
    const std::string next = isTop ? "" : getPropById(level, "nextLevelItemId");
    // Clears the place before it looks at isTop, so the text of a former level goes away too. A
    // gain of zero or less leaves out the second, coloured part.
    const auto write = [&](Node& place, const std::string& text, double gain = 0, const char* unit = "") {
      place.removeAllChildren();
      if (isTop) return;
      const std::string more = gain > 0 ? "<c 16b301ff>+" + numberText(gain) + unit : "";
      const auto line = place.add(make<RichText>("<s 18><c ca965dff>" + text + more, 250));
      line->setAnchorPoint({0, 1});
    };
    const DragonAttributes now = attributesAt(level), then = attributesAt(next);
    // The pointer to member lets one lambda read the same attribute from both levels. 120 now and
    // 150 next are written as 120 with +30 behind it.
    const auto grow = [&](Node& place, const char* text, double DragonAttributes::*value, const char* unit = "") {
      write(place, getLang(text, numberText(now.*value) + unit), without(then.*value, now.*value), unit);
    };
    grow(*ui.m_attackNode, "164433", &DragonAttributes::attack);
    grow(*ui.m_attackDisNode, "164434", &DragonAttributes::range);
    grow(*ui.m_critNode, "164437", &DragonAttributes::critRate, "%");
    grow(*ui.m_critDamageNode, "164436", &DragonAttributes::critDamage, "%");
    grow(*ui.m_intimacyNode, "164448", &DragonAttributes::intimacy);
    const auto target = wholeNumber(getPropById(next, "first_target"));
    write(*ui.m_targetNode, getLang("164438", DragonController::getFristTargetName(target)));
    write(*ui.m_attackInterNode, getLang("164435", numberText(toNumber(getPropById(next, "att_interval")))));
  }

  void showComingSkill(const Dragon& dragon) {
    const auto next = comingSkill(dragon);
    ui.m_skillNode->setVisible(next.has_value());
    ui.m_skillAllTIps->setString(next ? "" : getLang("164604"));
    if (!next) return;
    const std::string& id = next->skill.itemId;
    const std::string name = nameById(id);
    const double value = DragonController::getDragonSkillDescValue(id, next->skill.level);
    ui.m_skillName->setString(next->levels == 1 ? getLang("164449", name) : getLang("164479", name, next->levels));
    ui.m_skillDescNode->removeAllChildren();
    const std::string description = getLang(getPropById(id, "desc"), "+" + numberText(value));
    ui.m_skillDescNode->add(make<RichText>("<s 18><c ca965dff>" + description, 500))->setAnchorPoint({0, 1});
    showSkillIcon(*ui.m_skillPicNode, id, {.side = 90, .frameSide = 90});
  }

  void showOffer(const ExpOffer& offer, bool isFull) {
    const std::string icon = resourceIcon(offer.resource);
    showIcon(*ui.m_resPicNode, {{icon, 50}});
    const auto show = [&](Label& price, Label& tip, ControlButton& button, std::int64_t cost, std::int64_t held) {
      price.setString(getLang("139095", CC_ITOA_K(static_cast<double>(cost))));
      button.setTitle("+" + CC_ITOA_K(static_cast<double>(offer.exp)) + " EXP");
      // Both prices go through the same test. With 300 held and a cost of 500 the button is off
      // and the tip names the 300; a full bar comes first and hides the lack of means. While
      // isAsked() holds, the button is off without a tip of its own.
      button.setEnabled(!isFull && cost <= held && !isAsked(uuid));
      tip.setString(isFull        ? getLang("139098")
                    : cost > held ? getLang("139096", CC_ITOA_K(static_cast<double>(held)))
                                  : "");
    };
    show(*ui.m_resLabel, *ui.m_resTipLabel, *ui.m_resBtn, offer.resourcePrice, resourceToPay(offer.resource));
    show(*ui.m_goldLabel, *ui.m_goldTipLabel, *ui.m_goldBtn, offer.gold, GlobalDataCtr::getPlayerGold());
  }

  /// At the last level experience is worth nothing.
  void stopSelling() {
    ui.m_resBtn->setEnabled(false);
    ui.m_goldBtn->setEnabled(false);
  }

  void showLuckyDay() {
    constexpr int dragonLevelUp = 10;
    // Asked anew every second by the Ticker from build(), so the label comes and goes while the
    // screen is open.
    const std::string text = CLuckdayController::effectText(dragonLevelUp);
    ui.m_luckyDayReduceLbl->setVisible(!text.empty());
    ui.m_luckyDayReduceLbl->setString(text);
  }

  // Checks again at the tap, because the data may have changed since the last refresh().
  // Experience is tested before the other needs so that it gets a hint of its own; the request
  // goes out only when every need is met.
  void levelUp() {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!dragon) return;
    if (isTopDragonLevel(dragon->itemId)) return hint(getLang("164504"));
    const auto list = levelUpNeeds(*dragon);
    if (!list.back().isMet()) return hint(getLang("164456"));
    if (!std::ranges::all_of(list, &LevelUpNeed::isMet)) return hint(getLang("164457"));
    DragonController::upgradeDragon(uuid);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonInfo_New.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Label, m_powerText);
    OUTLET(Label, m_dragonName);
    OUTLET(Label, m_stateLabel);
    OUTLET(Label, m_luckyDayReduceLbl);
    OUTLET(Node, pic_node);
    OUTLET(Node, m_expNode);
    OUTLET(ProgressTimer, m_expProgress);
    OUTLET(Label, m_expTxt);
    OUTLET(Label, m_nextLevelInfo);
    OUTLET(Node, m_attackNode);
    OUTLET(Node, m_attackDisNode);
    OUTLET(Node, m_critNode);
    OUTLET(Node, m_critDamageNode);
    OUTLET(Node, m_targetNode);
    OUTLET(Node, m_attackInterNode);
    OUTLET(Node, m_intimacyNode);
    OUTLET(Node, m_skillNode);
    OUTLET(Label, m_skillName, m_skillNode);
    OUTLET(Node, m_skillDescNode, m_skillNode);
    OUTLET(Node, m_skillPicNode, m_skillNode);
    OUTLET(Label, m_skillAllTIps);
    OUTLET(Node, m_pNode22);
    OUTLET(Node, m_pNode30);
    OUTLET(ControlButton, m_upgradeBtn, "onClickUpgrade");
    // In front of the rest, where experience is sold
    OUTLET(Node, m_blackNode);
    OUTLET(Node, m_touchLayer, m_blackNode);
    OUTLET(Label, m_jingYanLable, m_blackNode);
    OUTLET(Label, m_processLable, m_blackNode);
    OUTLET(Node, m_resPicNode, m_blackNode);
    OUTLET(Label, m_resLabel, m_blackNode);
    OUTLET(Label, m_resTipLabel, m_blackNode);
    OUTLET(ControlButton, m_resBtn, m_blackNode, "onClickResource");
    OUTLET(Label, m_goldLabel, m_blackNode);
    OUTLET(Label, m_goldTipLabel, m_blackNode);
    OUTLET(ControlButton, m_goldBtn, m_blackNode, "onClickGold");
  } ui;
  const std::string uuid;
  // Amount at the last showExp(), against which the next one is measured.
  double shownExp = 0;
  Ref<Needs> needs;
};
// DragonMainView::openInformation() opens the screen by this path and hands over the uuid that the
// constructor reads.
const RegisterScreen<DragonInfo_New> screen{"game.NewDragon.DragonInfo_New"};

}  // namespace

}  // namespace kingdom
