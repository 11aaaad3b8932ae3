/*
 * Draws a slot for a piece of equipment, and a box that describes the piece, on nodes of a given
 * layout. The number added to the outlet names tells the slots of one layout apart. Both show
 * methods take an optional piece: without one a slot shows its cover and mark, and the box is
 * hidden.
 */
#include "game/hero/NewUI/EquipSlot.h"

#include "CommonLib/externPlus.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr int golden = 5;

/// The frame that marks the quality of a piece.
const char* frameOf(std::int64_t color) {
  constexpr const char* frames[] = {"icon_kuang_bai.png", "icon_kuang_lv.png",    "icon_kuang_lan.png",
                                    "icon_kuang_zi.png",  "icon_kuang_cheng.png", "icon_kuang_jin.png"};
  // A color outside 0 to 5 gives "" instead of reading beyond the table.
  return color >= 0 && color < std::ssize(frames) ? frames[color] : "";
}

}  // namespace

EquipSlot::EquipSlot(Layout& ui, const std::string& number)
    : holder(ui, "m_equipNode" + number),
      cover(ui, "m_equipClose" + number),
      mark(ui, "m_equipMark" + number),
      levelGround(ui, "m_eLvBg" + number),
      level(ui, "m_equipLabel" + number, levelGround),
      selection(ui, "m_selectBg" + number),
      button(ui, "m_btnEquip" + number, "onClickEquip" + number) {}

void EquipSlot::show(const std::optional<Equipment>& piece) const {
  cover->setVisible(!piece);
  mark->setVisible(!piece);
  levelGround->setVisible(piece.has_value());
  level->setString(piece ? "Lv." + std::to_string(piece->level) : "");
  // Old pictures go before the early return, so that an emptied slot is cleared and repeated calls
  // do not pile up icons.
  holder->removeAllChildren();
  if (!piece) return;
  showEquipmentIcon(*holder, *piece, 90);
  if (const auto frame = CCLoadSprite::createSprite(frameOf(piece->color))) holder->addChild(frame);
  if (!piece->isSuit || !isFunOpenByKey("suit")) return;
  const auto sparks = addParticles(*holder, piece->color == golden ? "LordSuitY_" : "LordSuitO_", 0, 2);
  sparks->setScale(1.2);
  // Puts the sparks behind the icon and frame, though they are added last.
  sparks->setZOrder(-1);
}

EquipContent::EquipContent(Layout& ui)
    : box(ui, "node_equipContent"),
      ground(ui, "img_equipContentBg", box),
      title(ui, "txt_equipContentTitle", box),
      lines(ui, "node_equipContentCell", box) {}

void EquipContent::show(const std::optional<Equipment>& piece) const {
  box->setVisible(piece.has_value());
  if (!piece) return;
  title->setString(piece->name);
  lines->removeAllChildren();
  const double height = writeAttributes(*lines, piece->attributes, {.names = -190, .values = 100});
  const double whole = ground->getContentSize().height;
  // Stretches the ground to the height of the text: 300 over a ground of 200 gives 1.5. A ground
  // without height is left as it is, which avoids dividing by zero.
  if (whole > 0) ground->setScaleY(height / whole);
}

}  // namespace kingdom
