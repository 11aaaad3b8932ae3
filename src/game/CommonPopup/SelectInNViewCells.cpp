/*
 * Draws a row in a list of gift packages, which opens to show the rewards inside. sizeOf gives the
 * height of a row, and refresh sets its pictures and texts and builds the reward lines anew. Both
 * take the extra height from unfoldedHeight, so the space kept for a row and the ground drawn in
 * it agree. Taps go to the functions that came with the row shown last.
 */
#include "game/CommonPopup/SelectInNViewCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

constexpr double lineHeight = 46;

// Three rewards take 46 * 3 + 10 = 148 when unfolded, which makes the row 238 high; a folded
// package adds nothing.
double unfoldedHeight(const GiftPackage& package) {
  return package.isUnfolded ? lineHeight * static_cast<double>(package.rewards.size()) + 10 : 0;
}

/// A reward in an unfolded package.
class SelectInNViewRewardCell : public Node {
 public:
  explicit SelectInNViewRewardCell(const Reward& reward) {
    CustomUtility::LoadUi(ui, *this);
    const RewardFace face = faceOf(reward);
    const std::string amount = reward.type == R_EFFECT ? "" : " X" + CC_CMDITOA(reward.amount.value_or(0));
    ui.m_resNameLabel->setString(face.name + amount);
    changePicture(*ui.m_colorBg, face.frame.name);
    ui.m_colorBg->setScale(0.4);
    showIcon(*ui.m_resIconNode, {{face.picture}});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SelectInNResCell.ccbi") {}
    OUTLET(Label, m_resNameLabel);
    OUTLET(Sprite, m_colorBg);
    OUTLET(Node, m_resIconNode);
  } ui;
};

}  // namespace

Size SelectInNViewBigCell::sizeOf(const GiftPackageRow& row) { return {560, 90 + unfoldedHeight(row.package)}; }

SelectInNViewBigCell::SelectInNViewBigCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_chanceLabel->setString(getLang("175202"));
  lines = add(make<Node>());
  const auto taps = add(make<TapTracker>(TapLimit{20}));
  // Each is held while it runs, since it fills this row anew.
  taps->addArea(ui.m_bgSprite, [this] { std::function(row.unfold)(); });
  // A row must bring both functions, as calling an empty std::function throws.
  taps->addArea(ui.m_yesBg, [this] { std::function(row.choose)(); });
}

void SelectInNViewBigCell::refresh(const GiftPackageRow& shown) {
  row = shown;
  const GiftPackage& package = row.package;
  ui.m_chanceLabel->setVisible(package.isUnfolded);
  ui.m_yesSprite->setVisible(row.isChosen);
  ui.m_arrowsSprite->setRotation(package.isUnfolded ? 90 : -90);
  ui.m_boxNameLabel->setString(getLang(package.name));
  ui.m_iconSprite->setVisible(changePicture(*ui.m_iconSprite, package.icon + ".png"));

  const double height = unfoldedHeight(package);
  ui.nodeccb->setPositionY(height);
  // The ground keeps its size from the row shown before, so it grows only by the difference: from
  // three rewards to one, 56 - 148 = -92.
  growDown(*ui.m_bgSprite, height - std::exchange(unfolded, height));
  lines->removeAllChildren();
  double y = 0;
  for (const auto& reward : package.rewards) {
    lines->add(make<SelectInNViewRewardCell>(reward))->setPositionY(y);
    y += lineHeight;
  }
}

}  // namespace kingdom
