/*
 * Shows a hero's stars, the skills of the next star and its price, and asks for that star when the
 * button is pressed. raise changes nothing on the page itself: it calls raiseHeroStar or leads to
 * more items, and show reads the hero again when news arrives. The button is disabled while
 * isAsked holds for this hero.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroSkill.h"
#include "game/hero/NewUI/HeroStars.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Gives a hero its next star, which costs items and brings skills.
class HeroStarUpView : public PopupView {
 public:
  explicit HeroStarUpView(const Value& arguments) : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    if (!hero || !hero->isOwned) return giveUp();
    load(ui);
    beginPanel(hero->name());
    ui.m_upBtn->setTitle(getLang("169833"));
    ui.m_upBtn.on([this] { raise(); });
    // show comes first: it builds the row with the new star, and shine then plays on that row
    // instead of the one just removed.
    observe(HeroNews::Star, [this](const Value& heroId) {
      show();
      if (heroId.text() == hero->id) stars->shine(hero->star());
    });
    refreshOn({HeroNews::Heroes, MSG_TOOL_CHANGE}, [this] { show(); });
    refreshOn({askedNews}, [this] { ui.m_upBtn->setEnabled(!isAsked(hero->id)); });
  }

 private:
  void show() {
    if (hero->star() != shownStar) {  // otherwise the new one shines on
      ui.m_starNode->removeAllChildren();
      stars = ui.m_starNode->add(make<HeroStars>(*hero));
      shownStar = hero->star();
    }

    const HeroCost cost = hero->nextStarCost();
    std::string skills;
    if (cost) {
      // A hero with 2 stars gets the skills of star 3 listed, each name on its own line.
      for (const auto& id : hero->skillsOfStar(hero->star() + 1))
        skills += (skills.empty() ? "" : "\n") + HeroSkill{id}.name();
      showItem(*ui.m_costIcon, cost.itemId, 80);
    }
    ui.m_skillLabel->setString(skills);
    ui.m_costNode->setVisible(static_cast<bool>(cost));
    ui.m_costLabel->setString(cost ? std::to_string(itemCount(cost.itemId)) + "/" + std::to_string(cost.count) : "");
    ui.m_costLabel->setColor(itemCount(cost.itemId) >= cost.count ? colors::green : colors::red);
    ui.m_upBtn->setVisible(static_cast<bool>(cost));
  }

  void raise() {
    const HeroCost cost = hero->nextStarCost();
    // With 3 items of 5 the label reads 3/5 in red, and a press opens the source of the item
    // instead of raising the star.
    if (itemCount(cost.itemId) < cost.count) {
      openItemSource(cost.itemId, hero->id);
      return;
    }
    raiseHeroStar(hero->id);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroStarUpView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_starNode);
    OUTLET(Node, m_costNode);
    OUTLET(Node, m_costIcon, m_costNode);
    OUTLET(Label, m_costLabel, m_costNode);
    OUTLET(Label, m_skillLabel);
    OUTLET(ControlButton, m_upBtn, "onUpClick");
  } ui;
  HeroRef hero;
  Ref<HeroStars> stars;
  // Matches no real count of stars, so the first show builds the row.
  std::int64_t shownStar = -1;
};

const RegisterScreen<HeroStarUpView> screen{"game.hero.NewUI.HeroStarUpView"};

}  // namespace

}  // namespace kingdom
