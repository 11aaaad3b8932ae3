/*
 * Fills a card with one civilization and rearranges it as its bars are tapped. refresh stores the
 * row, closes whatever was open, and rebuilds pictures, figure and bars. A tap arrives as a
 * notification, toggle turns it into m_nowBarIndex, and refreshUI derives all positions and the
 * list from that index. Cards can be refilled with another row, so each step first removes what
 * the last one left.
 */
#include "game/civilization/raceSetting/RaceSettingMidCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/civilization/raceSetting/raceLooks.h"
#include "screen/Observer.h"
#include "screen/fields.h"
#include "screen/particles.h"
#include "screen/skeleton.h"

namespace kingdom {

RaceSettingMidCell::RaceSettingMidCell(Size size) {
  constexpr double drawnHeight = 1136;
  CustomUtility::LoadUi(ui, *this);
  setContentSize(size);
  // These places are read before anything moves. refreshUI calculates from them each time, so
  // repeated toggling doesn't add up shifts.
  barHeight = ui.node_bottom->getContentSize().height;
  topPlace = ui.node_top->getPositionY() - ui.node_bottom->getPositionY();
  listPlace = ui.m_unfoldNode->getPositionY();
  // The parts are drawn for a height of 1136, so a card 852 high scales them by 0.75.
  for (const auto& part : {ui.m_shrinkJpNode.get(), ui.m_shrinkVikNode.get(), ui.m_shrinkMidNode.get(),
                           ui.m_commonNode.get(), ui.m_belowNode.get()})
    part->setScale(size.height / drawnHeight);
  list = ui.m_listTableView->add(make<Features>(ui.m_listTableView->getContentSize()));
  // The notification names the type of the bar's civilization, and a card ignores taps meant for
  // another type.
  add(make<Observer>(RaceSettingBarCell::tapped, [this](const Value& bar) {
    if (bar["civilType"].integer() == civilization["type"].integer())
      toggle(static_cast<int>(bar["barIndex"].integer()));
  }));
}

void RaceSettingMidCell::refresh(const Value& shown) {
  civilization = shown;
  m_nowBarIndex = Default;
  ui.m_noNode->setVisible(!shown);
  ui.node_common->setVisible(!shown.isNothing());
  // The member is empty from here on, so a card without a civilization has no bars and toggle
  // returns early.
  for (const auto& bar : std::exchange(bars, {})) bar->removeFromParent();
  const std::int64_t type = shown["type"].integer();
  showPictures(type);
  showFigure(type);
  if (!shown) return;
  ui.m_nameLabel->setString(getLang(shown["name"]));
  ui.m_desLabel->setString(getLang(shown["desc"]));
  if (const auto* look = raceLook(type)) ui.m_nameLabel->setColor(look->name);
  addBars();
  refreshUI();
}

void RaceSettingMidCell::showPictures(std::int64_t type) {
  const struct {
    Ref<Node> ground;
    Ref<Node> fires[2];
  } places[] = {{ui.m_midNode, {ui.m_midFireNode1, ui.m_midFireNode2}},
                {ui.m_vikNode, {ui.m_vikFireNode1, ui.m_vikFireNode2}},
                {ui.m_jpNode, {ui.m_jpFireNode1, ui.m_jpFireNode2}}};
  std::int64_t number = 0;
  for (const auto& place : places) {
    // The number runs from 1 to 3 along with the types, so the look used below is not null for the
    // shown place.
    const bool isShown = ++number == type;
    place.ground->setVisible(isShown);
    for (const auto& fire : place.fires) {
      // Hidden places are emptied too, or a reused card would pile up sparks.
      fire->removeAllChildren();
      if (isShown) addParticles(*fire, "civil_" + raceLook(type)->art + "_", 1, raceLook(type)->fires);
    }
  }
}

void RaceSettingMidCell::showFigure(std::int64_t type) {
  constexpr int behind = -10;
  constexpr int tag = 1;
  ui.m_picNode->removeChildByTag(tag);
  const auto* look = raceLook(type);
  if (!look || !ui.m_picNode->isVisible() || !civilization["unlock_icon"]) return;
  const std::string files = engine().files.getResourceRootPath() + "/race_" + look->art;
  const auto figure = createSkeleton(files + ".json", files + ".atlas", "animation");
  if (!figure) return;
  figure->setScaleX(look->isMirrored ? -1 : 1);
  ui.m_picNode->addChild(figure, behind, tag);
}

void RaceSettingMidCell::addBars() {
  const std::int64_t type = civilization["type"].integer();
  for (const auto& title : listOf(civilization["unlock_dialog"].text(), "|")) {
    // Bars are numbered from 1 in the order of their titles, which leaves 0 for no open bar.
    const int number = static_cast<int>(bars.size()) + 1;
    bars.push_back(ui.node_bottom->add(make<RaceSettingBarCell>(number, type, title)));
  }
}

void RaceSettingMidCell::toggle(int bar) {
  if (bar < Castle || bar > Dragon || bars.empty()) return;
  // Tapping the open bar closes it, and tapping another one switches straight to that.
  m_nowBarIndex = bar == m_nowBarIndex ? int{Default} : bar;
  refreshUI();
}

void RaceSettingMidCell::refreshUI() {
  int number = 0;
  for (const auto& bar : bars) {
    const bool isAtTop = ++number <= m_nowBarIndex;
    // With bar 2 open, bars 1 and 2 stand at topPlace and one barHeight below it, while bar 3
    // keeps its closed place at -2 * barHeight.
    bar->setPositionY((isAtTop ? topPlace : 0) - (number - 1) * barHeight);
    bar->setOpen(number == m_nowBarIndex);
  }
  // The list moves down by one barHeight for each bar that stands above it.
  ui.m_unfoldNode->setPositionY(listPlace - m_nowBarIndex * barHeight);
  refreshTable();
}

void RaceSettingMidCell::refreshTable() {
  // In front of the groups of the bars stands one that no bar shows.
  const auto group = static_cast<std::size_t>(m_nowBarIndex);
  const auto names = specialtiesOf(civilization, "unlock_name", group);
  // A bar whose group has no names still counts as open, but the description stays in view.
  const bool isUnfolded = m_nowBarIndex != Default && !names.empty();
  ui.m_desNode->setVisible(!isUnfolded);
  ui.m_unfoldNode->setVisible(isUnfolded);
  if (!isUnfolded) return;
  const auto texts = specialtiesOf(civilization, "unlock_desc", group);
  const auto icons = specialtiesOf(civilization, "unlock_icon", group);
  const auto specials = specialtiesOf(civilization, "unlock_special_dialog", group);
  std::vector<RaceFeature> features;
  // Of lists that don't match nobody knows what belongs together.
  const bool isWhole = texts.size() == names.size() && icons.size() == names.size() && specials.size() == names.size();
  // If one list has another length than the names, no feature is collected and the list is shown
  // empty.
  for (std::size_t i = 0; isWhole && i < names.size(); ++i)
    features.push_back({civilization["type"].integer(), names[i], specials[i], texts[i], icons[i]});
  list->show(std::move(features));
}

}  // namespace kingdom
