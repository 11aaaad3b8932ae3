/*
 * Shows one line for each kind of effect on a hero, the name on the left and the sum on the right.
 * The hero is looked up when the screen is made and the rows are filled once in build(), so later
 * changes appear when it is opened again.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class HeroEffectCell : public TableViewCell {
 public:
  static constexpr Size size{540, 30};

  HeroEffectCell() {
    name->setAnchorPoint({0, 0.5});
    name->setPosition(10, size.height / 2);
    // Held by its right end, so that sums of different lengths line up at the edge.
    value->setAnchorPoint({1, 0.5});
    value->setPosition(size.width - 10, size.height / 2);
  }

  void refresh(const HeroEffectKind& kind) {
    name->setString(kind.name);
    // The sum becomes text first; the kind then puts it into its own form.
    value->setString(kind.format(CC_ITOA_1(kind.sum)));
  }

 private:
  Ref<Label> name = add(make<Label>("", 22));
  Ref<Label> value = add(make<Label>("", 22));
};

/// What effects a hero is under when the player looks.
class HeroEffectView : public PopupView {
 public:
  /// {"heroId"}
  explicit HeroEffectView(const Value& arguments) : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    // The lookup may find no hero, and heroEffectKinds() below needs one.
    if (!hero) return giveUp();
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleTxt->setString(getLang("169636"));
    using Rows = ListView<HeroEffectCell, HeroEffectKind>;
    ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), HeroEffectCell::size))->show(heroEffectKinds(*hero));
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonEffectView.ccbi") {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_touchNode);
  } ui;
  const HeroRef hero;
};

const RegisterScreen<HeroEffectView> screen{"game.hero.HeroEffectView"};

}  // namespace

}  // namespace kingdom
