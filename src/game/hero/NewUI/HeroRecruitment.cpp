/*
 * Fills the part of the hero's screen for a hero who can be recruited: its description, its need,
 * a picture and the button. The constructor adds the texts and the tap handler once, and show()
 * writes the need anew for each hero from recruitNeed(). News about requests goes to showButton(),
 * which looks at the hero that show() has stored.
 */
#include "game/hero/NewUI/HeroRecruitment.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "game/hero/recruitment.h"
#include "screen/Observer.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

constexpr const char* plain = "<c a78a6aff>";

std::string marked(bool isMet) { return isMet ? "<c 00ff00ff>" : "<c ff0000ff>"; }

std::string textOf(const RecruitNeed& need) {
  if (need.kind == RecruitNeed::Nothing) return "";
  if (need.kind != RecruitNeed::Fragments)
    return "<s 20>" + (plain + getLang("169873")) + marked(need.isMet) + need.civilization + need.prestige;
  const std::string name = itemText(need.fragments.itemId, "name");
  // With 12 of 30 fragments held and the need unmet, the 12 is red and "/30" goes back to the
  // plain color.
  return "<s 22>" + (plain + getLang("169614", name)) + marked(need.isMet) + std::to_string(need.held) + plain + "/" +
         std::to_string(need.fragments.count);
}

Picture pictureOf(const RecruitNeed& need) {
  if (need.kind == RecruitNeed::Fragments) return itemPicture(need.fragments.itemId);
  return need.prestigeIcon.empty() ? Picture() : Picture(need.prestigeIcon + ".png");
}

}  // namespace

HeroRecruitment::HeroRecruitment(HeroMainUi& layout) : ui(layout) {
  constexpr double width = 600;
  need = ui.node_heroLockShow->add(make<RichText>("", width));
  const auto state = ui.node_heroLockShow->add(make<RichText>("<s 22><c ff0000ff>" + getLang("169609"), width));
  // The node from the layout is hidden below but gives the place for both texts.
  need->setPosition(ui.txt_fragment->getPosition());
  state->setPosition(ui.txt_fragment->getPosition() - Point{0, 35});
  for (const Ref<Node>& unused : {ui.txt_fragment.get(), ui.node_heroLock.get()}) unused->setVisible(false);
  ui.btn_fragmentUse->setVisible(false);
  ui.btn_fragmentGet->setVisible(false);
  ui.btn_newFragment.on([this] {
    if (hero) recruitOrSeek(*hero);
  });
  add(make<Observer>(askedNews, [this](const Value&) { showButton(); }));
}

void HeroRecruitment::show(const HeroRef& shown) {
  // The hero must not be null: describe() and recruitNeed() read it at once.
  hero = shown;
  describe();
  const RecruitNeed wanted = recruitNeed(*hero);
  need->setMarkup(textOf(wanted));
  showIcon(*ui.m_fragmentPicNode, {{pictureOf(wanted), CCCommonUtilsForLua::isIosAndroidPad() ? 70.0 : 100.0}});
  const bool takesFragments = wanted.kind == RecruitNeed::Fragments;
  ui.txt_heroFragment->setString(takesFragments ? getLang(wanted.isMet ? "169615" : "169733") : "");
  ui.btn_newFragment->setVisible(wanted.kind != RecruitNeed::Nothing);
  showButton();
}

// Off while a request for this hero is unanswered, so that a tap can't send another.
void HeroRecruitment::showButton() { ui.btn_newFragment->setEnabled(!hero || !isAsked(hero->id)); }

void HeroRecruitment::describe() {
  ui.txt_heroLockContent->setString(getLang(CCCommonUtilsForLua::getPropById(hero->id, "desc")));
  // Measured after the text is set. A text 180 high needs 200 with its margin, so a ground 50 high
  // is scaled by 4; one without height is left alone, as it would mean dividing by zero.
  const double height = ui.txt_heroLockContent->getContentSize().height + 20;
  for (const Ref<Node>& ground : {ui.img_lockContentBg1.get(), ui.img_lockContentBg2.get()}) {
    if (const double own = ground->getContentSize().height; own > 0) ground->setScaleY(height / own);
  }
}

}  // namespace kingdom
