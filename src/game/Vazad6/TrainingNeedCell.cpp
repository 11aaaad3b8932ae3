/*
 * Builds a row for each thing that an army requires and stacks the rows in the middle of a given
 * place. A row is marked as met or not, and just an unmet one has a button. That closes the popups
 * and leads either to the building or to the research screen, by the kind of need.
 */
#include "game/Vazad6/TrainingNeedCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

using Vazad6Manager::TrainingNeed;

namespace {

/// The building is shown in the city, and the screen opens that raises it: by levels at first, then by stars.
void goToBuilding(const Building& building) {
  constexpr int highestLevel = 30;
  // Without a city scene the move is skipped, and the screen below still opens.
  if (const Value city = host("ImperialScene").call("getInstance")) city.call("onMoveToBuildAndOpen", building.key, 1);
  // Level 29 opens the upgrade screen, level 30 the one for stars, which takes the host's build
  // key instead of the building's own.
  if (building.level < highestLevel) {
    openHostScreen("BuildUpgradeView", {{"buildId", std::to_string(building.key)}, {"pos", "0"}});
    return;
  }
  const Value key = host("FunBuildController").call("getBuildKey", building.type, building.record.getProperty("pos"));
  openHostScreen("UpstarView", {{"buildKey", key.text()}, {"pos", "0"}});
}

}  // namespace

TrainingNeedCell::TrainingNeedCell(const Building& building, const TrainingNeed& need) {
  CustomUtility::LoadUi(ui, *this);
  constexpr double side = 52;
  const bool isLevel = need.kind == TrainingNeed::Level;
  ui.m_yesSprite->setVisible(need.isMet());
  ui.m_noSprite->setVisible(!need.isMet());
  ui.m_gotoBtn->setVisible(!need.isMet());
  ui.m_btnLabel->setVisible(!need.isMet());
  ui.m_btnLabel->setString(getLang("103658"));
  ui.m_nameLabel->setString(isLevel ? getLang("5000091", need.needed) : getLang("5000092", need.research));
  showIcon(*ui.m_picNode, {{isLevel ? "pic439000_2.png" : "science_icon.png", side, false}});
  // Both parameters are references that end with the constructor, so the handler keeps copies of
  // what a click needs.
  ui.m_gotoBtn.on([building, isLevel] {
    closeAllPopups();
    if (isLevel) {
      goToBuilding(building);
    } else {
      openPanel("game.HighTech.HighTechView");
    }
  });
}

void showTrainingNeeds(Node& place, const Building& building, const std::vector<TrainingNeed>& needs) {
  constexpr Size row{550, 50};
  place.removeAllChildren();
  const auto stack = place.add(make<Node>());
  double height = 0;
  // Heights grow upwards, so the list is walked from its end: the last need lies at the bottom and
  // the first on top.
  for (auto need = needs.rbegin(); need != needs.rend(); ++need) {
    const auto cell = stack->add(make<TrainingNeedCell>(building, *need));
    cell->setPosition(0, height);
    height += cell->getContentSize().height;
  }
  const Size size = place.getContentSize();
  stack->setContentSize({row.width, row.height * static_cast<double>(needs.size())});
  stack->setAnchorPoint({0.5, 0.5});
  stack->setPosition(size.width / 2, size.height / 2);
}

}  // namespace kingdom
