/*
 * Draws one level of the ladder as a row of varying height: a head with the level, a line for each
 * item, and a claim button until the reward is taken. sizeOf works out the height from the row
 * alone, and refresh places the parts from the top down with the same constants, so the two must
 * change together. A tap on the button runs the claim function that the row carries.
 */
#include "game/activity/NewbeeCastle/NewbeeCastleRewardCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "screen/PressTip.h"
#include "screen/items.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

constexpr Size lineSize{580, 74};
constexpr double headHeight = 60;
constexpr double buttonHeight = 80;

Ref<Node> makeLine(const ItemData& item) {
  constexpr double middle = lineSize.height / 2;
  const auto line = make<Node>();
  line->setContentSize(lineSize);
  // The ground is optional: if the sprite can't be made, the line goes without it.
  if (const auto ground = CCLoadSprite::createSprite("Items_bg_table2_new.png")) {
    ground->setScaleX(0.8);
    ground->setScaleY(0.66);
    ground->setPosition(lineSize.width / 2 - 30, middle);
    line->addChild(ground);
  }
  const auto icon = line->add(make<Node>());
  icon->setPosition(50, middle);
  const auto write = [&](double x) {
    const auto label = line->add(make<Label>("", 18));
    label->setColor({245, 206, 158});
    label->setAnchorPoint({0.5, 0.5});
    label->setPosition(x, middle);
    return label;
  };
  const auto name = write(lineSize.width / 2);
  // The width is limited but the height is left open, so a long name wraps.
  name->setDimensions({350, 0});
  LibaoCommonFunc::createItemInfoShow(item,
                                      {.icon = *icon, .side = 58, .name = name, .count = write(lineSize.width - 50)});
  // The id is copied, as the bubble is built after the item reference may have gone.
  line->add(make<PressTip>(
      line, [id = item.itemId] { return createItemBubble(id); }, nullptr, PressTip::Place::AboveFinger));
  return line;
}

}  // namespace

NewbeeCastleRewardCell::NewbeeCastleRewardCell() {
  loadPack("manual");
  CustomUtility::LoadUi(ui, *this);
  lines = add(make<Node>());
  ui.m_okBtn->setTitle(getLang("105036"));
  // Reads the row at the time of the tap, so a reused cell claims the level it shows now. The
  // function is empty until refresh has set a row.
  ui.m_okBtn.on([this] { row.claim(); });
}

Size NewbeeCastleRewardCell::sizeOf(const CastleRow& row) {
  const double items = headHeight + lineSize.height * static_cast<double>(row.level.items.size());
  // Two items need 60 + 2 * 74 = 208, and an untaken row adds 80 for the button, making 288. A
  // level without items is raised from 60 to 100.
  return {lineSize.width, std::max(items, 100.0) + (row.isTaken() ? 0 : buttonHeight)};
}

void NewbeeCastleRewardCell::refresh(const CastleRow& shown) {
  row = shown;
  const Size size = sizeOf(row);
  ui.m_sprBG->setContentSize(size);
  ui.m_lvLabel->setString(getLang("9401201", row.level.level));
  ui.m_lvLabel->setPositionY(size.height - headHeight / 2);
  ui.m_okBtn->setPositionY(buttonHeight / 2);
  // A reused cell still holds the lines of its former row, which would pile up under the new ones.
  lines->removeAllChildren();
  double y = size.height - headHeight;
  // Each line is placed by its lower edge. At a height of 288, y starts at 228 and two items land
  // at 154 and 80, just above the button.
  for (const ItemData& item : row.level.items) lines->add(makeLine(item))->setPositionY(y -= lineSize.height);
  showButton();
}

void NewbeeCastleRewardCell::showButton() {
  ui.m_okBtn->setVisible(!row.isTaken());
  // An unreached level shows a disabled button. A reached one that isn't next stays enabled, and
  // the claim function decides what a tap does.
  ui.m_okBtn->setEnabled(row.isReached() && !isAsked(NewbeeCastleController::claimCommand));
}

}  // namespace kingdom
