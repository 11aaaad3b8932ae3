/*
 * Lists the highest value that refining can give for each kind of attribute of a hero, in a window
 * that closes on a touch outside. The lines are worked out once in build(), as they depend on the
 * hero's id and not on its present values.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/NewUI/AttributeList.h"
#include "game/hero/refining.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lists what refining can bring a hero, the most precious first, with the highest values.
class NewHeroXLPopUpView : public PopupView {
 public:
  explicit NewHeroXLPopUpView(const Value& arguments) : heroId(arguments["heroId"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_buildBG);
    ui.m_msgLabel->setString(getLang("169776"));
    ui.m_infoList->add(make<AttributeList>(ui.m_infoList->getContentSize()))->show(lines(), false);
  }

 private:
  std::vector<AttributeLine> lines() const {
    std::vector<RefineKind> kinds;
    for (const auto& entry : refineKindsOf(heroId)) {
      // A kind whose highest value is zero can bring nothing, and gets no line.
      if (entry.second.max != 0) kinds.push_back(entry.second);
    }
    // Stable, so that within the precious kinds and within the rest the order of refineKindsOf()
    // remains: a, B, c, D with B and D precious becomes B, D, a, c.
    std::stable_partition(kinds.begin(), kinds.end(), [](const RefineKind& kind) { return kind.isPrecious; });
    std::vector<AttributeLine> lines;
    for (const auto& kind : kinds) {
      lines.push_back({.name = kind.name,
                       .value = kind.format(effectNumber(kind.max)),
                       .nameColor = kind.isPrecious ? Color{255, 210, 0} : Color{202, 150, 93},
                       .valueColor = {22, 179, 1}});
    }
    return lines;
  }

  struct Ui : Layout {
    Ui() : Layout("HeroXLPopUpViewForLua.ccbi") {}
    OUTLET(Node, m_buildBG);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_infoList);
  } ui;
  std::string heroId;
};

const RegisterScreen<NewHeroXLPopUpView> screen{"game.hero.NewUI.NewHeroXLPopUpView"};

}  // namespace

}  // namespace kingdom
