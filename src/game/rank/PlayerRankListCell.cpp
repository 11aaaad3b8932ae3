/*
 * Draws a player's line in a ranking and opens that player when the head is tapped. PlayerRankRow
 * decides which number or text stands for the ranking; the cell adds head, names and marks.
 * refresh() keeps a copy of the row, which the tap handler uses later.
 */
#include "game/rank/PlayerRankListCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/utility/numberTexts.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/names.h"

namespace kingdom {

bool PlayerRankRow::hasStars() const {
  constexpr std::int64_t highestLevel = 30;
  // Level 30 with 2 stars is told as 2 with the star picture; level 30 without stars, or level 29,
  // is told by the level.
  return ranking == PlayerRank::Buildings && player.level >= highestLevel && player.star > 0;
}

std::string PlayerRankRow::value() const {
  switch (ranking) {
    case PlayerRank::Power: return CC_CMDITOA(player.power);
    case PlayerRank::Kills: return CC_CMDITOA(player.armyKill);
    case PlayerRank::Buildings: return CC_CMDITOA(hasStars() ? player.star : player.level);
    case PlayerRank::Level: return CC_CMDITOA(player.level);
    case PlayerRank::MilitaryRank: return CC_ITOA(player.armedPoint);
    case PlayerRank::MilitaryRankOfAll: return armedLevelName(player.armedLevel);
    case PlayerRank::Flowers: return CC_CMDITOA(player.flowerValue);
    // Rankings without a case, such as GoldenEggs, get an empty text.
    default: return {};
  }
}

PlayerRankListCell::PlayerRankListCell() {
  CustomUtility::LoadUi(ui, *this);
  // Set up once for the cell's whole life: the handler looks at `row` when the tap comes, and so
  // finds the player shown then.
  add(make<TapTracker>(TapLimit{.distance = 20, .way = TapLimit::EachAxis, .inside = true}))
      ->addArea(ui.marks.getHeadFrame(), [this] { openPlayer(); });
}

void PlayerRankListCell::refresh(const PlayerRankRow& shown) {
  row = shown;
  showRankedHead(*ui.m_headNode, row.player.head);
  ui.marks.show(row.place, row.isOwn);
  showNames();
  ui.m_text3->setString(row.value());
  if (row.ranking == PlayerRank::Buildings) ui.m_Starsprite->setVisible(row.hasStars());
  // The flower is made at the first refresh and then stays, as it is the same for each row of that
  // ranking.
  if (row.ranking != PlayerRank::Flowers || flower) return;
  flower = CCLoadSprite::createSprite("flower_iconNew.png");
  if (!flower) return;
  // Placed 50 to the left of the star's position and added to the star's parent, so that both
  // share the same coordinates.
  flower->setPosition(ui.m_Starsprite->getPosition() - Point{50, 0});
  ui.m_Starsprite->getParent()->addChild(flower);
}

void PlayerRankListCell::showNames() {
  const PlayerRankInfo& player = row.player;
  // These two rankings add the server's tag to the name. It is joined before the name is hidden,
  // so hiding covers it too.
  const bool isOfArmies = row.ranking == PlayerRank::MilitaryRank || row.ranking == PlayerRank::MilitaryRankOfAll;
  const std::string name = allianceTag(player.abbr) + player.name + (isOfArmies ? serverTag(player.serverId, " ") : "");
  ui.m_text1->setString(rankedName(name, row.isNameHidden));
  ui.m_text2->setString(player.alliancename.empty() ? "" : getLang("108596", player.alliancename));
}

void PlayerRankListCell::openPlayer() const {
  // One's own head leads to one's own page, and the menu is not created at all.
  if (row.isOwn) return openHostScreen("RoleInfoView_WithType", {{"type", 1}});
  const PlayerRankInfo& player = row.player;
  const Value menu = host("PlayerInfoBtnPopUpView").call("create");
  if (row.ranking == PlayerRank::Flowers)
    menu.call("setFlowerBtn", player.head.pic, player.head.picVer, player.flowerValue);
  menu.call("InitCommonBtns", player.name, player.head.uid);
  PopupViewController::addPopupView(menu.object<Node>(), false);
}

}  // namespace kingdom
