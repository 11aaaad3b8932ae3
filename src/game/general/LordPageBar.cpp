/*
 * Works the two page buttons and the switch between the lord's pages. `shown` is the page being
 * looked at, while `active` is the one last marked as in use and is compared with lord.page() to
 * notice a switch. A press ends in show(), which tells the window through `changed`, and the
 * window calls refresh() in turn. The answer to a switch arrives as a notification and goes
 * through takeSwitch().
 */
#include "game/general/LordPageBar.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/general/GeneralSkillUi.h"
#include "game/general/flyingBalls.h"
#include "game/general/lordPages.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/placing.h"

namespace kingdom {

// The layout and its outlets are held by reference, so `ui` must outlive the bar.
LordPageBar::LordPageBar(GeneralSkillUi& ui, const Lord& lord)
    : ui(ui),
      pages{{ui.m_skillChangeBtn1, ui.m_sprFlg1, ui.m_txtFlg1}, {ui.m_skillChangeBtn2, ui.m_sprFlg2, ui.m_txtFlg2}},
      lord(lord),
      shown(lord.page()) {
  ui.m_txtFlg1->setString("1");
  ui.m_txtFlg2->setString("2");
  CCCommonUtilsForLua::setButtonTitle(ui.m_changeSkillBtn, getLang("146314"));
  ui.m_skillChangeBtn1.on([this] { show(0); });
  ui.m_skillChangeBtn2.on([this] { showSecond(); });
  ui.m_changeSkillBtn.on([this] {
    askToSwitchPage(*this, [this](int page) {
      if (const auto heard = asking) heard();
      sendAdjustStatistic("SwitchSkillPage", {{"which", page + 1}});
    });
  });
  refreshOn(*this, {askedNews}, [this] { refresh(); });
  add(make<Observer>("GeneralSkillSwitch_back", [this](const Value&) { takeSwitch(); }));
  showActive();
}

void LordPageBar::show(int page) {
  if (page == shown) return;
  shown = page;
  // Called through a copy, so the function stays whole even if `changed` is replaced while it
  // runs.
  if (const auto heard = changed) heard();
}

// An SVIP level equal to the one required is enough; a lower one gets a message that names it.
void LordPageBar::showSecond() {
  if (!isSecondPageKnown()) {
    YesNoDialog::show(getLang("138145"));
  } else if (secondPageLevel() > playerRecord().getProperty("SVIPLevel").integer()) {
    YesNoDialog::show(getLang("137657", secondPageLevel()));
  } else {
    show(1);
  }
}

void LordPageBar::refresh() {
  // Marking the active page rebuilds the fire frame, so it is done only when that page has
  // changed.
  if (active != lord.page()) showActive();
  for (const int i : {0, 1}) {
    const PageButton& page = pages[i];
    page.button->setEnabled(i != shown);
    page.number->setColor(i == shown ? Color{255, 206, 87} : Color{126, 106, 91});
    CCCommonUtilsForLua::setSpriteGray(page.flag, i != shown);
  }
  ui.m_changeSkillNode->setVisible(isSecondPageOpen() && lord.page() != shown);
  // A switch needs VIP time that has not run out and no request of this lord still waiting.
  ui.m_changeSkillBtn->setEnabled(playerRecord().getProperty("vipEndTime").integer() > getWorldTime() &&
                                  !isAsked(lord.uuid()));
}

void LordPageBar::showActive() {
  active = lord.page();
  for (const int i : {0, 1})
    CCCommonUtilsForLua::setButtonTitle(pages[i].button.get(), getLang(i == active ? "137706" : "137781"));
  ui.btn_parNode->removeAllChildren();
  if (!isSecondPageOpen()) return;
  const auto [corner, size] = pages[active].button->getBoundingBox();
  addFireFrame(*ui.btn_parNode, {corner + Point{0, 3}, {size.width, size.height - 8}},
               Size{size.width / 2, size.height / 4});
}

/// The answer may come long after the player was let go on.
void LordPageBar::takeSwitch() {
  // If refresh() has already marked the new page, there is no turn of the page and no balls.
  if (active != lord.page()) {
    show(lord.page());
    celebrate(*pages[lord.page()].button);
  }
  refresh();
}

void LordPageBar::celebrate(const Node& button) {
  Node& layer = *ui.m_aniContainer;
  const Point way{ui.m_skillChangeBtn1->getContentSize().width / 2, -button.getContentSize().height};
  flyBalls(
      layer,
      {.from = placeIn(layer, *ui.m_changeSkillBtn), .to = placeIn(layer, button) + way, .count = 40, .fading = 1.5});
}

}  // namespace kingdom
