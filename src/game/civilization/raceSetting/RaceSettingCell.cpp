/*
 * Draws one feature as a row of the unfolded list and works out how high that row has to be.
 * sizeOf and refresh both get their text from textOf, so the height reserved and the height drawn
 * rest on the same markup and width. The constructor notes how high each ground is in the layout,
 * and refresh stretches and shifts against these notes.
 */
#include "game/civilization/raceSetting/RaceSettingCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

/// What the usual row has room for.
constexpr double usualText = 200;

Ref<RichText> textOf(const RaceFeature& feature) {
  constexpr double width = 370;
  return make<RichText>("<s 18><c ad9d42ff>" + getLang(feature.special) + "<n> <n><c dededeff>" + getLang(feature.desc),
                        width);
}

}  // namespace

Size RaceSettingCell::sizeOf(const RaceFeature& feature) {
  const double height = textOf(feature)->getContentSize().height;
  // A text 200 high still fits the row of 600, while one of 260 gets 680.
  return {400, height > usualText ? height + 420 : 600};
}

RaceSettingCell::RaceSettingCell() {
  CustomUtility::LoadUi(ui, *this);
  const auto looks = grounds();
  // refresh overwrites these heights, so a reused row would otherwise measure its shift from the
  // feature before.
  for (std::size_t i = 0; i < looks.size(); ++i) usualHeights[i] = looks[i].ground->getContentSize().height;
}

void RaceSettingCell::refresh(const RaceFeature& feature) {
  showIcon(*ui.m_otherPicNode, {{feature.icon + ".png"}});
  ui.m_nameLabel->setString(getLang(feature.name));
  if (text) text->removeFromParent();
  text = ui.node_common->add(textOf(feature));
  // Anchored at its upper left corner, the text grows downwards from a fixed top.
  text->setAnchorPoint({0, 1});
  text->setPosition(15, 190);

  const double height = text->getContentSize().height;
  const auto looks = grounds();
  ui.node_common->setPositionY(0);
  for (std::size_t i = 0; i < looks.size(); ++i) {
    // Types count from 1 and grounds from 0. A type outside 1 to 3 shows no ground and leaves
    // node_common at 0.
    const bool isOwn = static_cast<std::int64_t>(i) + 1 == feature.civilization;
    looks[i].place->setVisible(isOwn);
    if (!isOwn) continue;
    // A long text takes more than the usual ground, and all above it moves up.
    const double needed = height > usualText ? height + 20 : usualHeights[i];
    // A text 260 high needs 280. Over a usual height of 220, place and contents rise by 60.
    looks[i].ground->setContentSize({looks[i].ground->getContentSize().width, needed});
    looks[i].place->setPositionY(needed - usualHeights[i]);
    ui.node_common->setPositionY(needed - usualHeights[i]);
  }
}

std::array<RaceSettingCell::Ground, 3> RaceSettingCell::grounds() const {
  return {{{ui.node_mid, ui.m_midDesSprite}, {ui.node_vik, ui.m_vikDesSprite}, {ui.node_jp, ui.m_jpDesSprite}}};
}

}  // namespace kingdom
