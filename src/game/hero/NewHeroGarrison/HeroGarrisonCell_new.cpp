/*
 * Draws one office as a title row that unfolds into its posts and bonuses. `sizeOf` gives the
 * height of a row and `arrange` places the parts within it, so both must use the same `openHeight`
 * and `extraHeight`. The cell doesn't unfold itself: a tap posts what the player wants, and the
 * cell changes when `refresh` brings a row with the new flags.
 */
#include "game/hero/NewHeroGarrison/HeroGarrisonCell_new.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonHeadCell.h"
#include "game/hero/NewHeroGarrison/OfficeRowUi.h"
#include "game/hero/NewHeroGarrison/officeLocks.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

constexpr Size firstBonuses{574, 53};
constexpr double openHeight = 410;

// Counts only when the office is open and all bonuses are asked for; in a closed row `showsAll`
// has no effect.
double extraHeight(const OfficeRow& row) { return row.isOpen && row.showsAll ? row.office.extraHeight() : 0; }

}  // namespace

// A closed row is 77 high, an open one 77 + 410 = 487, and one with 106 of extra bonuses 593.
Size HeroGarrisonCell_new::sizeOf(const OfficeRow& row) {
  constexpr double titleHeight = 77;
  return {640, titleHeight + (row.isOpen ? openHeight + extraHeight(row) : 0)};
}

void HeroGarrisonCell_new::build() {
  CustomUtility::LoadUi(ui, *this);
  bonuses = ui.m_buffListTableView->add(make<ListView<HeroGarrisonEnterLabelCell, OfficeLine>>(
      firstBonuses, Size{firstBonuses.width, HeroGarrisonEnterLabelCell::height}));
  // The view grows to fit its lines, so it needn't scroll inside the list of offices.
  bonuses->setTouchEnabled(false);
  ui.m_desLabel1->setString(getLang("169906"));
  ui.m_desLabel2->setString(getLang("169905"));
  ui.m_desLabel3->setString(getLang("169904"));
  // Sends the opposite of the present state, read at the tap.
  ui.m_clickBtn_serial.on([this] { tell("isTouchedCell", !isOpen); });
  ui.m_moreBtn.on([this] { tell("isTouchedMore", !showsAll); });
}

void HeroGarrisonCell_new::refresh(const OfficeRow& row) {
  // These three come before `arrange` and later taps, which read the members and not the row.
  officeId = row.office.id;
  isOpen = row.isOpen;
  showsAll = row.showsAll;
  showTitle(row.office);
  arrange(extraHeight(row));
  // A closed row hides its posts and bonuses, so they needn't be filled.
  if (!isOpen) return;
  showPosts(ui.m_headListNode, row.office);
  bonuses->show(officeLines(row.office));
}

void HeroGarrisonCell_new::showTitle(const HeroOffice& office) {
  const std::string lock = officeLock(office);
  const bool isLocked = !lock.empty();
  ui.m_desLabel->setString(getLang(office.field("name")) + (isLocked ? "(" + lock + ")" : ""));
  ui.m_unlockNumLabel->setString(std::to_string(office.holderCount()) + "/" + std::to_string(office.postCount));
  // Placed one label width to the left, so the text must be set first: a label at 600 that is 40
  // wide puts the sprite at 560.
  ui.m_numSpr->setPositionX(ui.m_unlockNumLabel->getPositionX() - ui.m_unlockNumLabel->getContentSize().width);
  for (const auto& sprite : {ui.m_iconSprite.get(), ui.spr_titleBg.get(), ui.m_arrowSprite.get(), ui.m_numSpr.get()})
    CCCommonUtilsForLua::setSpriteGray(sprite, isLocked);
  const Color color = isLocked ? Color{125, 125, 125} : Color{195, 160, 124};
  ui.m_desLabel->setColor(color);
  ui.m_unlockNumLabel->setColor(color);
  // A locked office can't be tapped open.
  ui.m_clickBtn_serial->setEnabled(!isLocked);
}

void HeroGarrisonCell_new::arrange(double extraHeight) {
  ui.m_Node1->setVisible(isOpen);
  // Heights count from the bottom, so the title has to rise with all that unfolds below it: 410
  // when open, 516 with 106 of extra bonuses.
  ui.m_Node2->setPositionY(isOpen ? openHeight + extraHeight : 0);
  ui.m_arrowSprite->setRotation(isOpen ? 90 : 0);
  ui.m_arrSprite->setRotation(isOpen && showsAll ? 180 : 0);
  ui.m_headListNode->setPositionY(287 + extraHeight);
  ui.node_buffList->setPositionY(134 + extraHeight);
  // Grows downward: with 106 extra the view is 159 high and starts at -106, so its top edge stays
  // at 53.
  bonuses->setViewSize({firstBonuses.width, firstBonuses.height + extraHeight});
  bonuses->setPositionY(-extraHeight);  // it hangs below its headings
}

void HeroGarrisonCell_new::tell(const char* what, bool value) const {
  CCSafeNotificationCenter::postNotification(touched, {{"id", wholeNumber(officeId)}, {what, value ? 1 : 0}});
}

}  // namespace kingdom
