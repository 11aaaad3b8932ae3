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
  return {400, height > usualText ? height + 420 : 600};
}

RaceSettingCell::RaceSettingCell() {
  if (CustomUtility::LoadUi(ui, *this)) usualHeight = ui.m_midDesSprite->getContentSize().height;
}

void RaceSettingCell::refresh(const RaceFeature& feature) {
  if (!ui.nodeccb) return;  // without its layout the row stays empty
  showIcon(*ui.m_otherPicNode, {{feature.icon + ".png"}});
  ui.m_nameLabel->setString(getLang(feature.name));
  if (text) text->removeFromParent();
  text = ui.node_common->add(textOf(feature));
  text->setAnchorPoint({0, 1});
  text->setPosition(15, 190);

  const double height = text->getContentSize().height;
  const double ground = height > usualText ? height + 20 : usualHeight;
  ui.node_common->setPositionY(ground - usualHeight);
  const std::pair<Ref<Node>, Ref<Node>> grounds[] = {
      {ui.node_mid, ui.m_midDesSprite}, {ui.node_vik, ui.m_vikDesSprite}, {ui.node_jp, ui.m_jpDesSprite}};
  std::int64_t civilization = 0;
  for (const auto& [place, picture] : grounds) {
    place->setVisible(++civilization == feature.civilization);
    place->setPositionY(ground - usualHeight);
    picture->setContentSize({picture->getContentSize().width, ground});
  }
}

}  // namespace kingdom
