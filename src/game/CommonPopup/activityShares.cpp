/*
 * Runs the buttons that call friends back over social networks and makes them wait as the server
 * says. For Facebook and Weibo the end of the dialog comes back as a notification, after which the
 * share is reported through triggerShare and the server is asked for the state again. The server's
 * reports arrive as "activity_callback" notifications, which both classes hear and sort by type.
 */
#include "game/CommonPopup/activityShares.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/controller/TriggerEventUtils.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// What the server reports on, each by a number of its own.
enum Report { FacebookWait = 50, WeiboState = 51, WeixinState = 52 };

constexpr const char* reported = "activity_callback";

void askFor(Report report) { TriggerEventUtils::callFriends(report); }

/// The first full second after a wait that the server gives in milliseconds.
std::int64_t endOfWait(const Value& report) { return (report["endTime"].integer() + 999) / 1000; }

std::string recallText() {
  // Without a player record the country stays empty, which leads to the general text.
  const Value player = playerRecord();
  const std::string country = player ? player.call("getRegCountry").text() : "";
  return getLang(country == "KR" ? "151648" : country == "MO" ? "151645" : "151647");
}

/// "" where no server for shared pictures is set.
std::string sharedPicture() {
  const std::string server = engine().defaults.getStringForKey("share.pictureServer");
  return server.empty() ? "" : server + "/index/image?file=1484562190627.png";
}

}  // namespace

RecallShare::RecallShare() : ButtonCooldown(getLang("150932")) {
  add(make<Observer>(reported, [this](const Value& report) {
    const auto type = report["type"].integer();
    // Any type but the two others counts as Facebook's here. An endTime of 1500 becomes second 2,
    // so the button does not open half a second early.
    if (type != WeiboState && type != WeixinState && report.has("endTime")) waitUntil(endOfWait(report));
  }));
  add(make<Observer>("MFBFeedDialogResult", [this](const Value&) { finish(); }));
}

/// A report that came while another screen covered this one was not heard.
void RecallShare::onEnter() { askFor(FacebookWait); }

void RecallShare::share() {
  auto& game = host("CCCommonUtilsForLua");
  // Without a login this press only starts one: nothing is posted and the flag below is not set.
  if (!game.call("fbIsLogin").flag()) {
    game.call("fbLogin");
    return;
  }
  // Set before the dialog opens, since finish ignores a result while this is false.
  sharing = true;
  const std::string title = engine().defaults.getStringForKey("share.title", "VEMO");
  game.call("fbPublishFeedDialog", title, title, recallText(), "", "", 1);
}

void RecallShare::finish() {
  // Reads the flag and clears it in one step, so a share is reported once and a feed dialog that
  // was opened elsewhere counts for nothing.
  if (!std::exchange(sharing, false)) return;
  TriggerEventUtils::triggerShare("recall");
  hint(getLang("105552"));
  askFor(FacebookWait);
  hold();
}

// A report may carry the state, the end or both; what it lacks keeps its former value.
void ActivityCommonShowDoubleButton::Permission::take(const Value& report) {
  if (report.has("state")) state = static_cast<int>(report["state"].integer());
  if (report.has("endTime")) end = endOfWait(report);
  show();
}

void ActivityCommonShowDoubleButton::Permission::hold() {
  // Has to change before show runs: with Allowed still set, show would call waitUntil(0) right
  // after the hold.
  state = Waiting;
  button->hold();
  show();
}

// Unknown, and Waiting with an end that has passed, leave the button as it is. A passed end is no
// permission by itself: only Allowed leads to waitUntil(0).
void ActivityCommonShowDoubleButton::Permission::show() {
  if (state == Waiting && end > getTimeStamp()) button->waitUntil(end, ButtonCooldown::After::Disabled);
  if (state == Allowed) button->waitUntil(0);
}

ActivityCommonShowDoubleButton::ActivityCommonShowDoubleButton() {
  // Fills the outlets that the next lines use, so it has to come first.
  CustomUtility::LoadUi(ui, *this);
  weibo.button = ui.m_btnRight->add(make<ButtonCooldown>(getLang("150933")));
  weixin.button = ui.m_btnLeft->add(make<ButtonCooldown>(getLang("150931")));
  ui.m_btnRight.on([this] { shareToWeibo(); });
  ui.m_btnLeft.on([] { host("CCCommonUtilsForLua").call("shareWeiXin", "weixin", getLang("152005"), "", 1); });
  add(make<Observer>(reported, [this](const Value& report) {
    if (report["type"].integer() == WeiboState) weibo.take(report);
    if (report["type"].integer() == WeixinState) weixin.take(report);
  }));
  add(make<Observer>("WeiBoFeedDialogResult", [this](const Value& result) { finishWeibo(result); }));
}

void ActivityCommonShowDoubleButton::onEnter() { askFor(WeiboState); }

void ActivityCommonShowDoubleButton::shareToWeibo() {
  weibo.hold();
  host("CCCommonUtilsForLua").call("shareWeiBo", "weibo", getLang("152005"), sharedPicture(), true);
}

void ActivityCommonShowDoubleButton::finishWeibo(const Value& result) {
  constexpr int posted = 1;
  if (result.integer() != posted) return;
  TriggerEventUtils::triggerShare("recall_weibo");
  hint(getLang("101275"));
  askFor(WeiboState);
  weibo.hold();
  hint(getLang("164541"));
}

}  // namespace kingdom
