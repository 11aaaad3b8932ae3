/*
 * Fills the nodes of a CivilizationCellLayout with the state of the player's civilization, read
 * afresh from CivilizationController at each show(). The constructor makes the portrait and the
 * five progress labels once; show() then sets the texts and hands over to showProgress() and
 * showLevel(). Both empty the containers they fill before adding to them, so show() can be called
 * repeatedly. showDownload() stands apart from that path and touches only m_loadLabel.
 */
#include "game/civilization/prestige/OwnCivilization.h"

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/utility/numberTexts.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// One above another, around the middle of the place.
void showBonuses(Node& place, const CivilizationTables::Bonuses& bonuses) {
  constexpr double pitch = 30;
  place.setPositionX(-140);
  for (std::size_t i = 0; i < bonuses.size(); ++i) {
    const auto line = place.add(make<Node>());
    // The rows are centred on y 0 whatever their number: three bonuses stand at -30, 0 and 30, two
    // at -15 and 15.
    line->setPositionY(pitch * (static_cast<double>(i) + 0.5 - static_cast<double>(bonuses.size()) / 2));
    const auto icon = line->add(make<Node>());
    showIcon(*icon, {{"TreasureBoxItemBg.png", 34, false}, {bonuses[i].effect_icon + ".png", 30, false}});
    const auto text = line->add(make<Label>(bonuses[i].text(), 20));
    text->setAnchorPoint({0, 0.5});
    text->setPositionX(40);
    text->setColor({147, 122, 92});
  }
}

}  // namespace

// The layout is held by reference, so it has to outlive this object. The sprite's frame is kept
// here, before showLevel() first replaces it; later it could be the icon of some level.
OwnCivilization::OwnCivilization(const CivilizationCellLayout& ui)
    : ui(ui), head(ui.m_picNode->add(make<RoundPortrait>())), plainIcon(ui.m_iconSprite->getFrame()) {
  // Four black copies shifted towards the corners form the outline. The centre must stay last,
  // because the colour below is chosen by index and only the last label becomes white.
  constexpr std::array<Point, 5> places{{{2, 2}, {-2, -2}, {-2, 2}, {2, -2}, {0, 0}}};
  for (std::size_t i = 0; i < places.size(); ++i) {
    progress[i] = ui.m_progressLblNode->add(make<Label>("", 20));
    progress[i]->setAnchorPoint({0.5, 0.5});
    progress[i]->setPosition(places[i]);
    progress[i]->setColor(i + 1 < places.size() ? colors::black : colors::white);
  }
}

void OwnCivilization::show() {
  const std::int64_t type = controller().getCivilizationType();
  const std::int64_t prestige = controller().getCivilizationPrestige();
  constexpr double rowHeight = 150;
  // One less than the number of civilizations, held at 0 so that the height can't become negative:
  // 5 give 4 rows and a height of 600, 0 gives 0 and not -150.
  const auto others = static_cast<double>(std::max<std::int64_t>(controller().getCivilizationNum() - 1, 0));
  ui.spr_cellBg->setContentSize({640, rowHeight * others});
  ui.m_nameLabel->setString(controller().getCivilizationNameByType(type));
  ui.m_nameLabel->setColor(controller().getCivilizationColorByType(type));
  head->show(ownPortrait());
  ui.m_numLabel->setString(getLang("190365", CC_CMDITOA(prestige)));
  ui.m_allNumLabel->setString(getLang("190367", CC_CMDITOA(controller().getCivilizationScore())));
  ui.m_otherLabel->setString(getLang("190374"));
  ui.m_prestigeTip->setString(getLang("5530076"));
  const auto* civilization = controller().findCivilization(type);
  // Without an entry in the tables the picture's name is empty, not a bare ".png".
  showIcon(*ui.node_curCivilIcon, {{civilization ? civilization->icon + ".png" : "", 30, false}});
  showProgress(prestige);
  showLevel(type);
}

void OwnCivilization::showProgress(std::int64_t prestige) {
  const auto way = prestigeProgress(controller().getReputationGroup(), prestige);
  const std::string text = CC_CMDITOA(prestige) + "/" + CC_CMDITOA(way.bound);
  for (const auto& label : progress) label->setString(text);

  ui.node_progressSize->removeAllChildren();
  constexpr Size full{540, 60};
  // The bar inside keeps its full length and is cut off by this node: a part of 0.25 leaves 135 of
  // the 540 visible.
  const auto bar = ui.node_progressSize->add(make<ClippingNode>(Size{full.width * way.part, full.height}));
  // The bar is one picture used twice, the second time mirrored and starting at 271. A picture
  // that can't be had is skipped.
  for (const bool isSecond : {false, true}) {
    const auto half = CCLoadSprite::createSprite("Research_jingdutiao.png");
    if (!half) continue;
    half->setAnchorPoint({0, 0});
    half->setFlipX(isSecond);
    half->setPositionX(isSecond ? 271 : 0);
    bar->addChild(half);
  }
}

void OwnCivilization::showLevel(std::int64_t civilization) {
  ui.m_buffBaseNode->removeAllChildren();
  ui.m_prestigeLabel->setVisible(civilization != 0);
  ui.m_iconSprite->setVisible(civilization != 0);
  // Type 0 stands for no civilization. The bonuses are removed before this return, so none of an
  // earlier civilization stay behind.
  if (civilization == 0) return;
  const std::int64_t level = controller().getCurCivilizationPrestigeLevel();
  ui.m_prestigeLabel->setString(controller().getCivPrestigeNameByLevel(level));
  ui.m_prestigeLabel->setColor(controller().getTitleColorByLevel(level));
  // Falling back to the layout's frame keeps the icon from depending on what an earlier call left
  // in the sprite.
  if (!changePicture(*ui.m_iconSprite, controller().getIconNameByLevel(level) + ".png"))
    ui.m_iconSprite->setFrame(plainIcon);
  // The layout's sprite may have had no frame, and then there is nothing to fit into 64.
  if (ui.m_iconSprite->getFrame()) CCCommonUtilsForLua::setSpriteMaxSize(ui.m_iconSprite, 64);
  showBonuses(*ui.m_buffBaseNode, controller().getCivilizationBuffByLevel(civilization, level));
}

void OwnCivilization::showDownload() const {
  const Value progress = host("DynamicUpdateController").call("GetSingle").call("GetProgress");
  // A progress from 0 up to, but not including, 100 is written. Otherwise the label keeps the text
  // it has.
  if (progress && progress.number() >= 0 && progress.number() < 100)
    ui.m_loadLabel->setString(getLang("5530050", progress));
}

}  // namespace kingdom
