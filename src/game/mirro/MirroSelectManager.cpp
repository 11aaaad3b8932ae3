/*
 * Lets the player spend a mirror to search for another player by resource. Log-in supplies the
 * most searches allowed, the number already made and the city level that each resource needs. The
 * open event checks these limits before it shows the window, whereas search() checks nothing and
 * just sends its command. A successful reply first corrects the number of mirrors, is then
 * broadcast, and goes to the caller's callback last.
 */
#include "game/mirro/MirroSelectManager.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom::MirroSelectManager {

namespace {

/// What the server tells at log-in.
struct Limits : Singleton<Limits> {
  std::int64_t mostSearches = 0;
  std::int64_t searches = 0;  ///< before this log-in: a search does not change it
  Value levels;               ///< "k2" to "k5"
};

const HostFunction init{"MirroSelectManager.initMirroConfig", [](const Value& login) {
                          auto& limits = Limits::getInstance();
                          // Rules and count are taken over separately: a log-in that lacks one of
                          // them leaves its earlier value in place.
                          if (const Value& rules = login["dataConfig"]["magic_mirror"]) {
                            limits.mostSearches = rules["k1"].integer();
                            limits.levels = rules;
                          }
                          const Value& mixed = login["mixedInfo"];
                          if (mixed.has("mirrorFindCount")) limits.searches = mixed["mirrorFindCount"].integer();
                        }};
const HostFunction purge{"MirroSelectManager.purge", Limits::purge};

class MirroSelectCmd : public LuaCommandBase {
 public:
  MirroSelectCmd(const Resource& resource, const std::string& itemUuid, std::function<void(const Value&)> found)
      : LuaCommandBase("search.user.byresource"), found(std::move(found)) {
    putParam("type", resource.type);
    putParam("itemUUid", itemUuid);
    putParam("typeName", resource.name);
  }
  /// The reply doesn't tell what was asked for.
  bool isSentInTurn() const override { return true; }

 private:
  void transmit() override {
    // Counted when the command goes out and not when it is made, since an earlier command in the
    // queue may have used a mirror in between.
    mirrors = itemCount(mirrorItem);
    LuaCommandBase::transmit();
  }
  void succeeded(const Value& params) override {
    // With 5 mirrors at sending, 4 now means that the use is already counted, and 4 stays. If
    // there are still 5, one is taken off here. The count does not go below 0.
    const std::int64_t left = itemCount(mirrorItem);
    const bool isSpent = left != mirrors;  // the bag may have heard of it already
    if (setItemCount(mirrorItem, isSpent ? left : std::max<std::int64_t>(left - 1, 0))) {
      CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
      CCSafeNotificationCenter::postNotification(MSG_REFREASH_TOOL_DATA);
    }
    CCSafeNotificationCenter::postNotification("mirro_select_refresh", {{"cmd", getName()}, {"params", params}});
    found(params);
  }
  void showError(const std::string& code) override { flyErrorHint(code); }

  std::function<void(const Value&)> found;
  std::int64_t mirrors = 0;  ///< that the player had
};

void openMirror() {
  // Checked before the level. Until a log-in brings a limit, 0 searches of 0 count as used up.
  if (isUsedUp()) return flyText(getLang("104745"));
  const auto all = resources();
  // The window opens once the city reaches the lowest of the four levels: with 5, 8, 10 and 12,
  // level 5 is enough. The result may be dereferenced because resources() is never empty.
  const std::int64_t lowest = std::ranges::min_element(all, {}, &Resource::unlockLevel)->unlockLevel;
  if (cityLevel() < lowest) return flyText(getLang("104744", lowest));
  openWindow("game.mirro.MirroSelectView");
}
const HostEvent opener{"onOpen_MirroSelectView", [](Value&, const std::string&) { openMirror(); }};

}  // namespace

// Built anew on each call, so it follows the levels of the latest log-in.
std::vector<Resource> resources() {
  const Value& levels = Limits::getInstance().levels;
  const auto level = [&](const char* key) { return levels[key].integer(); };
  return {{WorldResourceType::Wood, getLang("107511"), "ui_wood_new.png", level("k2")},
          {WorldResourceType::Food, getLang("107514"), "ui_food_new.png", level("k3")},
          {WorldResourceType::Iron, getLang("107513"), "ui_iron_new.png", level("k4")},
          {WorldResourceType::Stone, getLang("107512"), "ui_stone_new.png", level("k5")}};
}

bool isUsedUp() {
  const auto& limits = Limits::getInstance();
  return limits.searches >= limits.mostSearches;
}

void search(const Resource& resource, const std::string& itemUuid, std::function<void(const Value& player)> found) {
  make<MirroSelectCmd>(resource, itemUuid, std::move(found))->send();
}

}  // namespace kingdom::MirroSelectManager
