#pragma once

#include "engine/Sprite.h"
#include "game/civilization/prestige/introduction/introductionTexts.h"
#include "game/utility/IntroductionPage.h"

namespace kingdom {

/// A text about one topic. A long one can be scrolled.
class CivilizationIntroduce6 : public IntroductionPage {
 public:
  explicit CivilizationIntroduce6(TextPageNumber page, TextKind kind = TextKind::Background, bool isDragon = false);

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("CivilizationIntroduce6.ccbi", {.viewType = 1, .groups = {8}}) {}
    OUTLET(Label, m_desLabel1);
    OUTLET(Label, m_desLabel2);
    OUTLET(Sprite, m_subSprBg);
    OUTLET(Node, m_scrollNode);
  } ui;
};

}  // namespace kingdom
