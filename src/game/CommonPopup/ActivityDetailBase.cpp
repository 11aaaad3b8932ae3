/*
 * Keeps a table from page keys to factories, from which activity pages are made, and gives a page
 * access to its record, layout and advert.
 */
#include "game/CommonPopup/ActivityDetailBase.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/activityPageRules.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"

namespace kingdom {

namespace {

std::map<std::string, ActivityPageFactory>& pages() {
  // Created at the first call, so that pages registering from static objects in other files find
  // it whatever the order of initialization.
  static std::map<std::string, ActivityPageFactory> factories;
  return factories;
}

}  // namespace

Value ActivityDetailBase::getObj() const { return ActivityController::getActObj(m_id); }

void ActivityDetailBase::load(Layout& ui) {
  CustomUtility::LoadUi(ui, *this);
  if (!ui.isThere()) giveUp();
}

Ref<Sprite> ActivityDetailBase::createAd(Size area) const {
  const Value activity = getObj();
  if (!activity) return nullptr;
  const auto frame = ActivityEventObj::advertOf(activity);
  if (!frame) return nullptr;
  const auto advert = make<Sprite>();
  advert->setFrame(frame);
  const double height = advert->getContentSize().height;
  const std::string configured = CCCommonUtilsForLua::getPropById(m_id, "anchorY");
  // The anchor depends on the picture's height as well as the configured anchorY, so the frame has
  // to be set before.
  advert->setAnchorPoint({0, advertAnchor(configured, height, area.height)});
  advert->setPosition(0, area.height / 2);
  return advert;
}

// A second registration under the same key replaces the first.
void registerActivityPage(const std::string& key, ActivityPageFactory factory) { pages()[key] = std::move(factory); }

Ref<ActivityDetailBase> createActivityPage(const std::string& key, const std::string& id) {
  const auto found = pages().find(key);
  // An unknown key gives null, which callers have to expect.
  return found == pages().end() ? nullptr : found->second(id);
}

}  // namespace kingdom
