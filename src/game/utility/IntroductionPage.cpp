/*
 * Lets introduction pages open one another and go back. Opening a page adds it as a child and
 * hides the opener's layout; leaving it shows that layout again and removes the page. A page whose
 * layout didn't load is never added, so the opener stays in view.
 */
#include "game/utility/IntroductionPage.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/ScrollColumn.h"
#include "screen/loadPack.h"

namespace kingdom {

void IntroductionPage::load(Layout& ui) { root = CustomUtility::LoadUi(ui, *this); }

void IntroductionPage::cover(const Ref<IntroductionPage>& page) {
  if (!page->isLoaded()) return;
  // Only the root is hidden: hiding this node would hide the new page too, as its child.
  root->setVisible(false);
  page->returned = [this] { root->setVisible(true); };
  addChild(page);
}

void IntroductionPage::leave() {
  // Removal comes last, since it may drop the last reference to this page.
  if (returned) returned();
  removeFromParent();
}

void PageLayout::loaded() { CCCommonUtilsForLua::setButtonTitle(m_returnBtn, getLang("149907")); }

void letScroll(const Ref<Label>& text, Node& box) {
  constexpr double room = 405;
  if (text->getContentSize().height <= room) return;
  const auto column = box.add(make<ScrollColumn>(box.getContentSize()));
  text->removeFromParent();
  text->setAnchorPoint({0.5, 0.5});
  column->hang(text);
  column->setBounceable(true);
  // The handler holds a plain pointer, because a Ref in the column's own handler would be a cycle
  // that keeps it alive. An offset under the minimum is put back at once, so only the other end
  // can bounce.
  column->setScrollHandler([view = column.get()] {
    if (view->getContentOffset().y < view->minContainerOffset().y) view->clampOffset();
  });
}

BuildingsPage::BuildingsPage(std::string layout, std::vector<int> groups)
    : ui(std::move(layout), {.viewType = 1, .groups = std::move(groups)}) {
  load(ui);
  if (!isLoaded()) return;
  for (const char* pack : {"vazad6_ext", "vazad6"}) loadPack(pack);
  ui.m_returnBtn.on([this] { leave(); });
  ui.m_titleLabel->setString(getLang("149902"));
  ui.m_buildNameLabel1->setString(getLang("149910"));
  ui.m_buildDesLabel1->setString(getLang("149911"));
  ui.m_buildNameLabel2->setString(getLang("149912"));
  ui.m_buildDesLabel2->setString(getLang("149913"));
  ui.m_buildNameLabel3->setString(getLang("149914"));
  ui.m_buildDesLabel3->setString(getLang("149915"));
}

}  // namespace kingdom
