#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"
#include "host/Host.h"

namespace kingdom {

class Sprite;
struct SpriteFrame;

/// Packs plain arguments into an argument dictionary, or 0 when none holds a value, and sends it. Numbers go as whole
/// numbers; a text that begins "@float" goes as the number after it.
Value callItSelfCallFunc(Object& target, std::string_view operation, const Arguments& arguments);
template <class... A>
requires SingleArguments<A...> Value callItSelfCallFunc(Object& target, std::string_view operation, A&&... arguments) {
  return callItSelfCallFunc(target, operation, Arguments::of(std::forward<A>(arguments)...));
}

/// The game's text of an id, its numbered places filled in order. Nothing, read as "", with more than five.
Value langText(const Value& id, const std::vector<Value>& places);
template <class... A>
std::string getLang(const Value& id, A&&... places) {
  return langText(id, {Value(std::forward<A>(places))...}).text();
}
/// The same for one to four places, sent as they are.
template <class... A>
requires(sizeof...(A) <= 4) std::string _lang(const Value& id, A&&... places) {
  const std::string operation = sizeof...(A) == 0 ? "getLang" : "getLang" + std::to_string(sizeof...(A));
  return host("LuaController").call(operation, id, std::forward<A>(places)...).text();
}
std::string getLangWithTable(const Value& id, const Value& places);

/// Whether a feature is switched on. Between the end of the log-in data and the purge each switch is asked for once.
bool isFunOpenByKey(std::string_view key);
void functionOpenKeyInit();
/// Set while the log-in data are complete; the main-screen bar keeps it.
void setFunctionKeysCached(bool cached);

namespace CCLoadSprite {
/// `kind` is one of CCLoadSpriteType; without it the game looks among its usual pictures.
Ref<Sprite> createSprite(std::string_view path, const Value& kind = {});
Ref<SpriteFrame> loadResource(std::string_view frame);
void doResourceByCommonIndex(int index, bool isLoad, bool isUseCount = false);
}  // namespace CCLoadSprite

namespace CCCommonUtilsForLua {
using kingdom::isFunOpenByKey;
/// The game's own: an empty piece behind the last delimiter stays. For configured lists, which may end with one, there
/// are `splitString` (game/utility/tables.h) and `listOf` (screen/fields.h).
std::vector<std::string> splitString(std::string_view text, std::string_view delimiter);
bool isIosAndroidPad();
void setButtonTitle(const Ref<Node>& button, const std::string& title);
std::string getPropById(const Value& id, std::string_view field);
/// Row id to row; an empty dictionary when there is no such group.
Value getGroupByKey(std::string_view key);
void addItemIcon(const Ref<Node>& node, const std::string& itemId, const Ref<Node>& nameLabel = nullptr);
void createGoodsIcon(std::int64_t itemId, const Ref<Node>& parent, Size size, const Value& countLabel = {},
                     const Value& nameLabel = {}, const Value& descriptionLabel = {}, const Value& op = {});
void setSpriteGray(const Ref<Node>& sprite, bool gray);
void setSpriteMaxSize(const Ref<Node>& sprite, double limit, const Value& isForce = {});
}  // namespace CCCommonUtilsForLua

namespace PopupViewController {
/// As a window on top; what is left out is the game's own choice.
void addPopupView(const Ref<Node>& view, const Value& useAnimation = {}, const Value& needLayout = {});
/// As a full-screen panel on top.
void addPopupInView(const Ref<Node>& view, const Value& needLayout = {}, const Value& useAnimation = {},
                    const Value& openAnimation = {}, const Value& isHD = {});
}  // namespace PopupViewController

namespace LuaController {
void sendCMD(std::string_view name, const Value& data = {});
std::string getSECLang(std::int64_t seconds);
void showFAQ(const std::string& id);
/// A floating hint; callers pass "" for icon and title.
void flyHint(std::string_view icon, const Value& title = {}, const Value& text = {}, const Value& proY = {},
             const Value& isMid = {}, const Value& time = {}, const Value& dy = {});
void addSkeletonAnimation(const Ref<Node>& node, const Value& json = {}, const Value& atlas = {},
                          const Value& animation = {}, const Value& scale = {});
void createParticleForLua(std::string_view path);
Value getImperialTouchLayer();
}  // namespace LuaController

/// Questions to the player. The dialog that comes back takes the game's own operations through `call`. Of equal
/// questions that stand open together, as after a double tap, only the first "yes" runs.
namespace YesNoDialog {
Value show(const Value& content, const Value& yes = {}, const Value& gold = {}, const Value& canShowMulti = {},
           const Value& no = {}, const Value& self = {}, const Value& button = {}, const Value& icon = {},
           const Value& showFAQ = {});
Value showTime(const Value& content, const Value& yes = {}, const Value& time = {}, const Value& button = {},
               const Value& isBuild = {}, const Value& sumTime = {}, const Value& sumGold = {});
void showCancelButton(const Value& dialog);
/// That "yes", for a question that is asked in another way.
Value firstYes(const std::string& question, const Value& yes);
}  // namespace YesNoDialog

/// The id under which the game calls a function back, for as long as it is registered.
int luaRegisterHandler(Value function);
void luaUnregisterHandler(int id);
/// What the game does with such an id.
Value callHandler(int id, const Value& argument);

namespace CCSafeNotificationCenter {
void registerScriptObserver(Object& observer, int handler, std::string_view name);
void unregisterScriptObserver(Object& observer, std::string_view name);
void postNotification(std::string_view name, const Value& object = {});
}  // namespace CCSafeNotificationCenter

}  // namespace kingdom
