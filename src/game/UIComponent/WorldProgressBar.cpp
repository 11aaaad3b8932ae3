/*
 * Shows progress as a text and a partly revealed strip, for derived classes that say what is
 * measured. The constructor moves the fill pictures into one clipping node, setFill picks the
 * picture that is seen, and showProgress changes the width of the clipping node while the pictures
 * keep their size. A touch arrives by name through call and ends in the derived class's onTouched.
 */
#include "game/UIComponent/WorldProgressBar.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/UIComponent/worldBar.h"
#include "screen/fields.h"

namespace kingdom {

WorldProgressBar::WorldProgressBar() {
  CustomUtility::LoadUi(ui, *this);
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const Size size = isTablet ? Size{800, 50} : Size{280, 25};
  setContentSize(size);
  setAnchorPoint({0.5, 0.5});
  setPosition(engine().getScreenSize().width / 2, isTablet ? -350 : -196);
  ui.nodeccb->setPosition(size.width / 2, size.height / 2);
  ui.m_mainNode->setScale(isTablet ? 2 : 0.7);

  filled = ui.m_node->add(make<ClippingNode>(ui.m_node->getContentSize()));
  for (const Ref<Sprite>& fill : {ui.m_spr.get(), ui.m_sprGreen.get(), ui.m_sprBlue.get()}) {
    if (!fill) continue;
    fill->removeFromParent(false);
    fill->setAnchorPoint({0, 0});
    fill->setPosition(0, 0);
    filled->addChild(fill);
  }
  setFill(Fill::Usual);
}

void WorldProgressBar::setFill(Fill fill) {
  ui.m_spr->setVisible(fill == Fill::Usual);
  if (ui.m_sprGreen) ui.m_sprGreen->setVisible(fill == Fill::Green);
  if (ui.m_sprBlue) ui.m_sprBlue->setVisible(fill == Fill::Blue);
}

// The qualifier is needed: without it the name would find this member, which takes one argument,
// and not the free function.
void WorldProgressBar::showInWorld(bool isShown) { kingdom::showInWorld(*this, isShown); }

bool WorldProgressBar::isPopupOpen() { return host("PopupViewController").call("getCurrViewCount").integer() > 0; }

// Whatever can accepts ends in onTouched, with the arguments dropped. A derived class that accepts
// more names must therefore override this method too.
Value WorldProgressBar::call(std::string_view operation, const Arguments& arguments) {
  if (!can(operation)) return Node::call(operation, arguments);
  engine().guarded([this] { onTouched(); });
  return {};
}

void WorldProgressBar::showProgress(const std::string& title, std::int64_t now, std::int64_t max) {
  ui.m_label->setString(title + std::to_string(now) + "/" + std::to_string(max));
  const Size whole = ui.m_node->getContentSize();
  // The width is taken from m_node, not from the clipping node, so repeated calls do not shrink
  // the bar further. With a whole width of 200, a ratio of 0.3 leaves 60 visible.
  filled->setContentSize({whole.width * ratio(static_cast<double>(now), static_cast<double>(max)), whole.height});
}

}  // namespace kingdom
