/*
 * Turns typed C++ calls into operations on the game's objects, which are reached by name through
 * `host`, and turns the answers back into strings, flags and sprites. Arguments leave in one of
 * two shapes: `call` passes them one by one, while `comFunc` mostly gets a dictionary that `pack`
 * keys by position. Some state outlives a call: the remembered feature switches, the callbacks by
 * id, and the questions still open in `YesNoDialog`. `luaRegisterHandler` gives out the ids by
 * which `callHandler` finds a function again.
 */
#include "CommonLib/externPlus.h"

#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "host/border.h"

namespace kingdom {

namespace {

// The two text functions treat this limit differently: `langText` gives nothing at a sixth place,
// `getLangWithTable` leaves out what lies beyond the fifth.
constexpr std::size_t mostPlaces = 5;
constexpr std::string_view floatMark = "@float";

// `answers` is read and filled only while `cached` is set. Clearing the flag keeps the entries;
// `functionOpenKeyInit` is what drops them. The transparent `std::less<>` lets a look-up take a
// string_view without building a string.
struct FunctionKeys {
  std::map<std::string, bool, std::less<>> answers;
  bool cached = false;
};

FunctionKeys& functionKeys() {
  static FunctionKeys keys;
  return keys;
}

// Built at its first use, so that a handler may be registered even while the statics of another
// file are being set up.
std::map<int, Value>& handlers() {
  static std::map<int, Value> all;
  return all;
}

/// An argument as it is boxed for a dictionary.
Value boxed(const Value& argument) {
  if (argument.isNumber()) return argument.integer();
  // Plain numbers lose their fraction above, so a fraction has to travel as text: for "@float2.5"
  // the part "2.5" goes to `toNumber`.
  if (argument.isText() && argument.textRef().starts_with(floatMark)) {
    return toNumber(std::string_view(argument.textRef()).substr(floatMark.size()));
  }
  return argument;
}

/// A text where there is something to show, nothing otherwise.
Value asText(const Value& value) { return value ? Value(value.text()) : Value(); }

// Like `asText`, keeps an empty value empty. Converted, it would take up its position in the
// dictionary as a real argument instead of being left out by `pack`.
Value asFloat(const Value& value) { return value ? Value(value.number()) : Value(); }

/// Sends the arguments under their positions; what holds nothing is left out.
Value pack(const std::vector<Value>& arguments) {
  Value dictionary = Value::dictionary();
  // Positions count from 1 and gaps stay open: when the second of three arguments holds nothing,
  // the keys are "1" and "3", so the third is still found in its own place.
  for (std::size_t i = 0; i < arguments.size(); ++i) dictionary.set(std::to_string(i + 1), arguments[i]);
  return dictionary;
}

}  // namespace

Value callItSelfCallFunc(Object& target, std::string_view operation, const Arguments& arguments) {
  Value dictionary = Value::dictionary();
  // Keyed as in `pack`, but here each argument goes through `boxed` first, which `pack` leaves to
  // its callers.
  for (std::size_t i = 0; i < arguments.size(); ++i) dictionary.set(std::to_string(i + 1), boxed(arguments[i]));
  return target.comFunc(operation, dictionary.empty() ? Value(0) : dictionary);
}

// The number of places is part of the operation's name: two places call "getLang2" with three
// texts, the id first, and no places call plain "getLang".
Value langText(const Value& id, const std::vector<Value>& places) {
  if (places.size() > mostPlaces) return {};
  Value::List texts{printed(id)};
  for (const auto& place : places) texts.push_back(printed(place));
  const std::string operation = places.empty() ? "getLang" : "getLang" + std::to_string(places.size());
  return host("LuaController").call(operation, Arguments(std::move(texts)));
}

// Takes the places as one table instead of single arguments. Anything but a list or a dictionary
// gives "" without a call to the game.
std::string getLangWithTable(const Value& id, const Value& places) {
  if (!places.isList() && !places.isDictionary()) return {};
  // The capped size also names the operation: seven entries give 5 and so "getLang5", an empty
  // table gives 0 and so "getLang" with the id alone.
  const std::size_t most = std::min(places.items().size(), mostPlaces);
  MyPrint("getLangWithTable max is " + std::to_string(most));
  std::vector<Value> sent{id.text()};
  for (std::size_t i = 0; i < most && places[i]; ++i) sent.push_back(places[i].text());
  const std::string operation = most == 0 ? "getLang" : "getLang" + std::to_string(most);
  return host("LuaController").comFunc(operation, pack(sent)).text();
}

bool isFunOpenByKey(std::string_view key) {
  const auto ask = [&] { return host("CCCommonUtilsForLua").call("isFunOpenByKey", key).flag(); };
  FunctionKeys& keys = functionKeys();
  // Without the flag the game is asked on every call and the answer is not stored, so one given
  // too early cannot stick.
  if (!keys.cached) return ask();
  const auto found = keys.answers.find(key);
  if (found != keys.answers.end()) return found->second;
  // The right side of an assignment runs first, so the entry is made only once the game has
  // answered; if asking throws, no false "off" stays behind.
  return keys.answers[std::string(key)] = ask();
}

// Leaves the flag alone: while it is set, the next question for each key goes to the game again
// and is remembered anew.
void functionOpenKeyInit() { functionKeys().answers.clear(); }

// Does not empty the answers. Those of an earlier period count again when the flag returns, unless
// `functionOpenKeyInit` has run in between.
void setFunctionKeysCached(bool cached) { functionKeys().cached = cached; }

Ref<Sprite> CCLoadSprite::createSprite(std::string_view path, const Value& kind) {
  return host("CCLoadSprite").call("createSprite", path, kind).object<Sprite>();
}

Ref<SpriteFrame> CCLoadSprite::loadResource(std::string_view frame) {
  return host("CCLoadSprite").call("loadResource", frame).object<SpriteFrame>();
}

void CCLoadSprite::doResourceByCommonIndex(int index, bool isLoad, bool isUseCount) {
  engine().guarded([&] { host("CCLoadSprite").call("doResourceByCommonIndex", index, isLoad, isUseCount); });
}

std::vector<std::string> CCCommonUtilsForLua::splitString(std::string_view text, std::string_view delimiter) {
  std::vector<std::string> parts;
  // Cuts one piece off the front per round: "a;b;" at ";" gives "a", "b" and "". An empty
  // delimiter skips the loop, which would otherwise find it at 0 forever, and the whole text comes
  // back as one piece. Empty text gives one empty piece.
  while (!delimiter.empty()) {
    const auto end = text.find(delimiter);
    if (end == std::string_view::npos) break;
    parts.emplace_back(text.substr(0, end));
    text.remove_prefix(end + delimiter.size());
  }
  parts.emplace_back(text);
  return parts;
}

bool CCCommonUtilsForLua::isIosAndroidPad() { return host("CCCommonUtilsForLua").call("isIosAndroidPad").flag(); }

void CCCommonUtilsForLua::setButtonTitle(const Ref<Node>& button, const std::string& title) {
  host("CCCommonUtilsForLua").call("setButtonTitle", button, title);
}

std::string CCCommonUtilsForLua::getPropById(const Value& id, std::string_view field) {
  return host("CCCommonUtilsForLua").call("getPropById", id.text(), field).text();
}

Value CCCommonUtilsForLua::getGroupByKey(std::string_view key) {
  const Value group = host("LocalController").call("shared").call("DBXMLManager").call("getGroupByKey", key);
  // Whatever else comes back is replaced, so that callers can look up rows without testing the
  // result first.
  return group.isDictionary() ? group : Value::dictionary();
}

void CCCommonUtilsForLua::addItemIcon(const Ref<Node>& node, const std::string& itemId, const Ref<Node>& nameLabel) {
  host("LuaController").comFunc("addItemIcon", pack({node, itemId, nameLabel}));
}

void CCCommonUtilsForLua::createGoodsIcon(std::int64_t itemId, const Ref<Node>& parent, Size size,
                                          const Value& countLabel, const Value& nameLabel,
                                          const Value& descriptionLabel, const Value& op) {
  // The size shares a single position, "3", as a list of width and height; `op` follows the three
  // labels as a number under "7".
  host("CCCommonUtilsForLua")
      .comFunc("createGoodsIcon", pack({itemId, parent, Value::list({size.width, size.height}), countLabel, nameLabel,
                                        descriptionLabel, asFloat(op)}));
}

void CCCommonUtilsForLua::setSpriteGray(const Ref<Node>& sprite, bool gray) {
  host("CCCommonUtilsForLua").comFunc("setSpriteGray", pack({sprite, gray}));
}

void CCCommonUtilsForLua::setSpriteMaxSize(const Ref<Node>& sprite, double limit, const Value& isForce) {
  host("CCCommonUtilsForLua").call("setSpriteMaxSize", sprite, limit, isForce);
}

void PopupViewController::addPopupView(const Ref<Node>& view, const Value& useAnimation, const Value& needLayout) {
  // A missing view is only logged; the game is not called.
  if (!view) return MyPrint("view is nil");
  host("PopupViewController").comFunc("addPopupView", pack({view, useAnimation, needLayout}));
}

// Takes `needLayout` before `useAnimation`, the reverse of `addPopupView`. Both are plain Values,
// so the compiler does not notice when they are swapped.
void PopupViewController::addPopupInView(const Ref<Node>& view, const Value& needLayout, const Value& useAnimation,
                                         const Value& openAnimation, const Value& isHD) {
  if (!view) return MyPrint("view is nil");
  host("PopupViewController").comFunc("addPopupInView", pack({view, needLayout, useAnimation, openAnimation, isHD}));
}

void LuaController::sendCMD(std::string_view name, const Value& data) {
  host("LuaController").comFunc("sendCMD", pack({name, data}));
}

std::string LuaController::getSECLang(std::int64_t seconds) {
  return host("LuaController").comFunc("getSECLang", pack({seconds})).text();
}

void LuaController::showFAQ(const std::string& id) { host("LuaController").call("showFAQ", id); }

void LuaController::flyHint(std::string_view icon, const Value& title, const Value& text, const Value& proY,
                            const Value& isMid, const Value& time, const Value& dy) {
  // Optional arguments that are not given stay empty through `asText` and `asFloat`. With only an
  // icon and a time, the game receives the keys "1" and "6".
  host("LuaController")
      .comFunc("flyHint", pack({icon, asText(title), asText(text), asFloat(proY), isMid, asFloat(time), asFloat(dy)}));
}

void LuaController::addSkeletonAnimation(const Ref<Node>& node, const Value& json, const Value& atlas,
                                         const Value& animation, const Value& scale) {
  host("LuaController")
      .comFunc("addSkeletonAnimation", pack({node, asText(json), asText(atlas), asText(animation), asFloat(scale)}));
}

void LuaController::createParticleForLua(std::string_view path) {
  host("ParticleController").call("createParticleForLua", path);
}

// The 0 takes the place of an argument dictionary, as in `callItSelfCallFunc` when there is
// nothing to send.
Value LuaController::getImperialTouchLayer() { return host("LuaController").comFunc("getImperialTouchLayer", 0); }

// Wraps `yes` so that equal questions share one flag, which the first answer sets. The wrappers
// own the flag and the map only watches it, so a question counts as open for as long as one of its
// wrappers lives. What is not a function comes back unchanged.
Value YesNoDialog::firstYes(const std::string& question, const Value& yes) {
  if (!yes.isFunction()) return yes;
  static std::map<std::string, std::weak_ptr<bool>> open;
  // Drops the questions whose wrappers are all gone; otherwise the map would grow with every new
  // text.
  std::erase_if(open, [](const auto& one) { return one.second.expired(); });
  auto isAnswered = open[question].lock();
  // A question that was already answered gets a fresh flag, so asking it again works even while an
  // old wrapper is still held. The old wrappers keep the old flag and stay silent.
  if (!isAnswered || *isAnswered) open[question] = isAnswered = std::make_shared<bool>(false);
  return [isAnswered, yes](const Arguments& answer) {
    // The flag is set before `yes` runs, so a second answer that arrives during the call is
    // ignored, and `yes` may itself ask the same question anew.
    return std::exchange(*isAnswered, true) ? Value() : yes.invoke(answer);
  };
}

Value YesNoDialog::show(const Value& content, const Value& yes, const Value& gold, const Value& canShowMulti,
                        const Value& no, const Value& self, const Value& button, const Value& icon,
                        const Value& showFAQ) {
  // The shown text is the key for `firstYes`, so two dialogs with the same words count as one
  // question, even if one comes from `showTime`.
  return host("TemporaryViewNoticController")
      .comFunc("YesNoDialog:show", pack({content.text(), firstYes(content.text(), yes), asText(gold), canShowMulti, no,
                                         self, asText(button), asText(icon), showFAQ}));
}

Value YesNoDialog::showTime(const Value& content, const Value& yes, const Value& time, const Value& button,
                            const Value& isBuild, const Value& sumTime, const Value& sumGold) {
  // The times and the gold go through `boxed`, hence as whole numbers unless they are given as
  // "@float" texts.
  return host("TemporaryViewNoticController")
      .comFunc("YesNoDialog:showTime", pack({content.text(), firstYes(content.text(), yes), boxed(time), asText(button),
                                             isBuild, boxed(sumTime), boxed(sumGold)}));
}

void YesNoDialog::showCancelButton(const Value& dialog) {
  host("TemporaryViewNoticController").comFunc("YesNoDialog:showCancelButton", pack({dialog}));
}

// Ids start at 1 and only count up. One that was unregistered is not given out again, so a late
// call with it cannot reach a newer function.
int luaRegisterHandler(Value function) {
  static int last = 0;
  handlers()[++last] = guarded(function);
  return last;
}

void luaUnregisterHandler(int id) { handlers().erase(id); }

Value callHandler(int id, const Value& argument) {
  const auto found = handlers().find(id);
  if (found == handlers().end()) return {};
  // A copy, because the function may unregister its own id while it runs, which would destroy the
  // entry in the map under it.
  const Value function = found->second;
  return function(argument);
}

void CCSafeNotificationCenter::registerScriptObserver(Object& observer, int handler, std::string_view name) {
  // The handler's id comes before the name here, while unregistering sends the name directly after
  // the observer.
  host("CCSafeNotificationCenter").comFunc("registerScriptObserver", pack({refTo(observer), handler, name}));
}

void CCSafeNotificationCenter::unregisterScriptObserver(Object& observer, std::string_view name) {
  host("CCSafeNotificationCenter").comFunc("unregisterScriptObserver", pack({refTo(observer), name}));
}

void CCSafeNotificationCenter::postNotification(std::string_view name, const Value& object) {
  host("CCSafeNotificationCenter").call("postNotification", name, object);
}

}  // namespace kingdom
