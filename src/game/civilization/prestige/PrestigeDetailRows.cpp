/*
 * Fills three kinds of table cells: what a level unlocks, what an action brings, and how much of
 * an action's prestige has been earned. Each cell loads its layout in the constructor and takes
 * its content through refresh(), which can be called again with another row. The unlock cell
 * builds its icons anew each time, with faces from faceOf(), while the other two rewrite the
 * labels and bars of their layout. The earnings cell also keeps a copy of its data for the time
 * between refreshes, when a finger may ask for it.
 */
#include "game/civilization/prestige/PrestigeDetailRows.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/featureFaces.h"
#include "screen/PressTip.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// The icon of something that prestige unlocks. It is grey until the player's level has come to it.
class CivilizationDetailIconCell : public Node {
 public:
  CivilizationDetailIconCell(const FeatureFace& face, std::int64_t unlockLevel, const Ref<Node>& list) {
    CustomUtility::LoadUi(ui, *this);
    const std::int64_t level = CivilizationController::getInstance().getCurCivilizationPrestigeLevel();
    // At exactly the unlock level the icon is already in colour: with an unlock level of 4, level
    // 3 is grey, level 4 has colour and particles, and level 5 has colour alone.
    const bool isLocked = level < unlockLevel;
    ui.m_nameLabel->setString(face.name);
    ui.m_nameLabel->setColor(isLocked ? Color{127, 127, 127} : Color{173, 136, 99});
    showIcon(*ui.m_iconNode, {{face.icon, 70}});
    // This goes through the children of m_iconNode, so showIcon() has to come first.
    if (isLocked)
      for (const auto& icon : ui.m_iconNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, true);
    if (level == unlockLevel && !ui.m_iconNode->getChildren().empty()) addParticle(*ui.m_iconNode, "DragonSkill_0");
    // The face is captured by copy, because the reference points to a local of refresh() that is
    // gone long before the player presses.
    add(make<PressTip>(
        ui.spr_bg, [face] { return face.createBubble(); }, list, PressTip::Place::AboveFinger));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("CivilizationDetailIconCell.ccbi", {.groups = {310}}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, spr_bg);
  } ui;
};

}  // namespace

CivilizationDetailCell::CivilizationDetailCell() {
  CustomUtility::LoadUi(ui, *this);
  title->setAnchorPoint({0, 1});
  title->setPosition(20, height - 10);
}

void CivilizationDetailCell::refresh(const UnlockRow& row) {
  auto& tables = CivilizationController::getInstance();
  title->setString(tables.getCivPrestigeNameByLevel(row.level));
  title->setColor(tables.getTitleColorByLevel(row.level));
  icons->removeAllChildren();
  const auto list = row.list.lock();
  // The list gives the width to lay out in and is handed to each icon's PressTip. If it has gone,
  // the row keeps its title and shows no icons.
  if (!list) return;
  double x = 0;
  for (const auto& feature : row.features) {
    const auto face = faceOf(feature);
    // A feature without a face is left out before x moves on, so it leaves no gap.
    if (!face) continue;
    const auto icon = icons->add(make<CivilizationDetailIconCell>(*face, feature.unlock_level, list));
    icon->setPositionX(x);
    x += icon->getContentSize().width;
  }
  // More of them than find room side by side stand closer together.
  const double room = list->getContentSize().width;
  // Icons 800 wide in a room of 640 are scaled by 0.8 and start at 0. Icons 300 wide keep their
  // size and start at 170, which centres them.
  icons->setScale(x > room ? room / x : 1);
  icons->setPositionX(std::max((room - x) / 2, 0.0));
}

CivilizationDetailRuleCell::CivilizationDetailRuleCell() { CustomUtility::LoadUi(ui, *this); }

void CivilizationDetailRuleCell::refresh(const Value& rule) {
  const double bonus = actionBonus(rule["actionType"].integer());
  ui.m_Label1->setString(getLang(rule["reputation_action_dialog"]));
  ui.m_Label2->setString(gainText(rule["current_reputation"].number(), bonus));
  ui.m_Label3->setString(gainText(rule["other_reputation"].number(), bonus));
  // The action's bonus goes into the two gains above but not into this one, which gets 0.
  ui.m_Label4->setString(gainText(rule["reputation_point"].number(), 0));
}

CivilizationDetailEarningsCell::CivilizationDetailEarningsCell() {
  CustomUtility::LoadUi(ui, *this);
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 100, .wholeWay = true}));
  taps->addArea(ui.m_touchNode, [] {});
  // Reads the member and not a captured row, so a press shows the figures of the latest refresh():
  // count and cap while held, the share again on release.
  taps->held = [this](bool isDown) {
    ui.m_numLabel->setString(isDown ? std::to_string(earnings.count) + "/" + std::to_string(earnings.cap)
                                    : earnings.shareText());
  };
}

void CivilizationDetailEarningsCell::refresh(const EarningsRow& row) {
  earnings = row.earnings;
  const double share = earnings.share();
  const bool isFull = share >= 100;
  // Full is tested first, so the two flags are never both true. With a decay of 50, a share of 49
  // is neither, 50 is less, and 100 is full.
  const bool isLess = !isFull && share >= earnings.decay;
  ui.m_nameLabel->setString(getLang(row.dialog));
  ui.m_numLabel->setString(earnings.shareText());
  // All three bars get the same percentage, and the flags then leave exactly one of them visible.
  for (const auto& bar : {ui.m_rProgress.get(), ui.m_yProgress.get(), ui.m_gProgress.get()}) bar->setPercentage(share);
  ui.m_rProgress->setVisible(isFull);
  ui.m_yProgress->setVisible(isLess);
  ui.m_gProgress->setVisible(!isFull && !isLess);
  ui.m_stateLabel->setString(getLang(isFull ? "175653" : isLess ? "175652" : "175651"));
  ui.m_stateLabel->setColor(isFull ? colors::red : isLess ? Color{255, 165, 0} : colors::green);
}

}  // namespace kingdom
