/*
 * Finds the screen that belongs to an activity's exchange kind in one fixed table, whose entries
 * each name a function that creates the view. A caller takes an entry from activityScreen, checks
 * it for null, and then asks it for a title or opens it. The table is static, so an entry stays
 * valid until the program ends.
 */
#include "game/CommonPopup/activityScreens.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

Ref<Node> createExchange(const Value& activity) {
  return host("ActivityExcView").call("create", activity).object<Node>();
}

Ref<Node> createNewExchange(const Value& activity) {
  return host("ActivityExcNewView").call("create", activity).object<Node>();
}

Ref<Node> createVote(const Value&) { return host("ActivityVoteView").call("create").object<Node>(); }

Ref<Node> createSong(const Value&) {
  if (hasPack("activity_res")) return createScreen("game.CommonPopup.KestraShareView");
  hint(getLang("E100091"));
  return nullptr;
}

bool isSongOffered() { return host("CCCommonUtilsForLua").call("getLanguage").text() == "zh_TW"; }

}  // namespace

std::string ActivityScreen::title(const char* usual) const { return getLang(ownTitle ? ownTitle : usual); }

void ActivityScreen::open(const Value& activity, bool inPlace) const {
  const auto view = create(activity);
  if (!view) return;
  // The view exists by now, so a screen that could not be created leaves the popup in front open.
  if (inPlace) closeTopPopup();
  isWindow ? PopupViewController::addPopupView(view) : PopupViewController::addPopupInView(view);
}

const ActivityScreen* activityScreen(const std::string& exchange) {
  static const std::map<std::string, ActivityScreen> screens{
      {"1", {.create = createExchange, .dataRequest = "checkAndGetExc1Data"}},
      {"2", {.create = createNewExchange, .isWindow = true, .dataRequest = "checkAndGetExc2Data"}},
      {"10", {.create = createVote}},
      {"11", {.create = createSong, .isWindow = true, .ownTitle = "151234"}},
  };
  const auto found = screens.find(exchange);
  // For "11" the language is asked at each lookup and not when the table is built, so a change of
  // it counts from the next lookup on.
  if (found == screens.end() || (exchange == "11" && !isSongOffered())) return nullptr;
  return &found->second;
}

}  // namespace kingdom
