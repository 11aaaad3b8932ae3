/*
 * Draws one line of a pack's contents in one of three layouts, with the item's icon, name and
 * count. The show type picks a fixed style at construction, and refresh then fills the line and
 * renews its glow and particles. The free functions below serve the tap hint and the glow frame.
 */
#include "game/LiBao/LuaGoldExchangeCommonCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/items.h"

namespace kingdom {

struct LuaGoldExchangeCommonCell::Style {
  const char* layout;
  Size size;
  double iconSide;
  Size glow;
};

const LuaGoldExchangeCommonCell::Style& LuaGoldExchangeCommonCell::styleOf(ShowType showType) {
  static const Style card{"Lua_LiBaoCommonCell.ccbi", {640, 70}, 45, {580, 74}};
  static const Style details{"Lua_GoldMoreInfoCell.ccbi", {514, 74}, 60, {504, 74}};
  static const Style monthCard{"MonthCardShowItemCell.ccbi", {490, 80}, 60, {480, 80}};
  return showType == Card ? card : showType == MonthCard ? monthCard : details;
}

// The style is declared before the layout in the class and so is set first, which lets the layout
// take its file name from it.
LuaGoldExchangeCommonCell::LuaGoldExchangeCommonCell(ShowType showType) : style(styleOf(showType)), ui(style.layout) {
  CustomUtility::LoadUi(ui, *this);
  ui.nodeccb->setAnchorPoint({0.5, 0.5});
  ui.nodeccb->setPosition(middle());
  setContentSize(style.size);
  const auto ground = add(make<Node>());
  ground->setContentSize(style.size);
  // The tap reads the item when it happens, so it tells of the latest refresh. The distance is
  // about 14.1, the root of 200.
  add(make<TapTracker>(TapLimit{.distance = std::sqrt(200.0), .wholeWay = true}))->addArea(ground, [this] {
    tellAbout(item);
  });
}

Point LuaGoldExchangeCommonCell::middle() const { return {style.size.width / 2, style.size.height / 2}; }

void LuaGoldExchangeCommonCell::refresh(const ItemData& shown) {
  item = shown;
  LibaoCommonFunc::createItemInfoShow(
      item, {.icon = *ui.m_iconNode, .side = style.iconSide, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  showShine();
}

void LuaGoldExchangeCommonCell::showShine() {
  // The old glow goes first, since the same line can be refreshed with an item that has another
  // colour or no shine. Particles are added even when the glow's frame can't be made.
  if (glow) glow->removeFromParent();
  glow = item.shine ? makeGlow(style.glow, qualityColor(*item.shine)) : nullptr;
  if (!item.shine) return;
  addParticles("PackageSuperValue_");
  if (!glow) return;
  glow->setOpacity(200);
  add(glow)->setPosition(middle());
}

void LuaGoldExchangeCommonCell::addGroupIconParticle() { addParticles("PackageSuper_"); }

void LuaGoldExchangeCommonCell::addParticles(const std::string& name) {
  // The effect comes in three parts, such as PackageSuper_0, PackageSuper_1 and PackageSuper_2.
  for (int part = 0; part < 3; ++part) {
    const auto particle = CustomUtility::createParticle(*ui.m_iconNode, name + std::to_string(part));
    if (particle) particle->setContentSize({9999, 9999});  // so that no list leaves it out as too small
  }
}

void tellAbout(const ItemData& item) {
  if (item.type == ItemData::Equipment) return;
  const std::string name = itemName(item.itemId);
  hint(isResource(item.itemId) ? name : name + "\n" + itemText(item.itemId, "description"));
}

Ref<Scale9Sprite> makeGlow(Size size, Color color) {
  const auto glow = createFrame("scale9ColorFrame.png");
  if (!glow) return nullptr;
  glow->setContentSize(size);
  glow->setColor(color);
  glow->setGlowing(true);
  return glow;
}

}  // namespace kingdom
