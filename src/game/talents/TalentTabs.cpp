/*
 * Runs the three tabs over the talent trees. A change in the bar first recolours the tabs and then
 * goes on to the owner through changed. Colours, hue and sparks come from one table, whose order
 * is that of the tabs.
 */
#include "game/talents/TalentTabs.h"

namespace kingdom {

namespace {

struct Look {
  Color chosen;
  Color plain;
  double hue;
  const char* sparks;
};
constexpr std::array<Look, 3> looks{{{{225, 52, 52}, {102, 52, 50}, 20, "SkillBG_R_"},
                                     {{0, 182, 227}, {47, 91, 96}, 190, "SkillBG_B_"},
                                     {{157, 227, 0}, {74, 106, 25}, 108, "SkillBG_G_"}}};

}  // namespace

// Keeps references to the outlets and doesn't use them before build, so the layout may be loaded
// in between, but it has to outlive the tabs.
TalentTabs::TalentTabs(TalentUi& ui)
    : tabs{{{ui.m_tab1, ui.m_tabTxt1, ui.m_tabValue1},
            {ui.m_tab2, ui.m_tabTxt2, ui.m_tabValue2},
            {ui.m_tab3, ui.m_tabTxt3, ui.m_tabValue3}}} {}

void TalentTabs::build(const std::array<std::string, 3>& titles) {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    tabs[i].title->setString(titles[i]);
    bar.add(tabs[i].button);
  }
  bar.changed = [this](int) {
    paint();
    // The copy keeps the handler alive while it runs, even if it puts another one into changed.
    const auto tell = changed;
    if (tell) tell();
  };
}

void TalentTabs::paint() {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    const Color color = static_cast<int>(i) == getChosen() ? looks[i].chosen : looks[i].plain;
    tabs[i].title->setColor(color);
    tabs[i].points->setColor(color);
  }
}

void TalentTabs::showPoints(const Points& points) {
  for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i].points->setString(std::to_string(points[i]));
}

double TalentTabs::hue() const { return looks.at(static_cast<std::size_t>(getChosen())).hue; }

const char* TalentTabs::sparks() const { return looks.at(static_cast<std::size_t>(getChosen())).sparks; }

}  // namespace kingdom
