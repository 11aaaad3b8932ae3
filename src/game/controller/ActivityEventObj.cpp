/*
 * Finds the pictures of an activity and reads its stage, whoever made the object. A frame can be
 * found only once its sheet is loaded, so the advert and the icon first call loadResource and then
 * try several names in turn. The game asks for the same things through host events and gets the
 * answer in the event's data. Nothing is kept here but those handlers; loaded sheets are held by
 * the engine.
 */
#include "game/controller/ActivityEventObj.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

std::string textOf(const Value& activity, const char* property) { return activity.getProperty(property).text(); }

/// Ids come from the server. They become file names only when they are numbers.
bool isNumeric(const std::string& id) { return !id.empty() && id.find_first_not_of("0123456789") == std::string::npos; }

/// Lists ask for pictures again and again; a sheet is read once.
void addSheet(const std::string& file, bool isValid) {
  const std::string path = engine().files.getWritablePath() + file;
  // The full path is the key for both the check and the load, so a second request for a sheet
  // costs no reading.
  if (isValid && !engine().frames.hasSheet(path)) engine().frames.addSheet(path);
}

// The order of the names is their rank: the first one that is a picture wins, and later ones
// aren't asked for. Null if none is.
Ref<SpriteFrame> firstFrame(std::initializer_list<std::string> names) {
  for (const auto& name : names) {
    if (auto frame = host("CCLoadSprite").call("getSF", name).object<SpriteFrame>()) return frame;
  }
  return nullptr;
}

/// What the game asks of any activity object.
struct Query {
  // Ties a host event to a function: `ask` gets the object under "obj", and its result is stored
  // under `key`. Data without an object stays as it came, so no answer is added.
  Query(std::string event, std::string key, std::function<Value(const Value& activity)> ask) {
    HostEvent(std::move(event), [key = std::move(key), ask = std::move(ask)](Value& data, const std::string&) {
      if (data["obj"]) data.set(key, ask(data["obj"]));
    });
  }
};
const Query queries[] = {
    {"on_act_obj_getDyResName", "resName", ActivityEventObj::getDyResName},
    {"on_activity_getAdFrame", "frame", ActivityEventObj::getAdFrame},
    {"on_activity_getIconFrame", "frame", ActivityEventObj::getIconFrame},
};

/// The game wants the details of an activity, whoever made its object.
const HostEvent details{"on_objForLua_requestActivityDetail", [](Value& activity, const std::string&) {
                          constexpr const char* request = "requestActivityDetail";
                          // Not every object has this method, so it is asked for first and objects
                          // without it are passed over.
                          if (const auto object = activity.object(); object && object->can(request))
                            object->call(request, Arguments());
                        }};

}  // namespace

// For the id 57133 this is "57133_face".
std::string ActivityEventObj::getDyResName(const Value& activity) { return textOf(activity, "id") + "_face"; }

void ActivityEventObj::loadResource(const Value& activity) {
  const std::string id = textOf(activity, "id");
  const std::string md5 = textOf(activity, "md5");
  const std::string pack = getDyResName(activity);
  // The shared pictures are loaded for any activity, even one whose id is refused further down.
  for (const int group : {500, 506}) CCLoadSprite::doResourceByCommonIndex(group, true);
  for (const char* name : {"huodong_2", "huodong_1", "huodong_3"}) {
    loadPack(name);
  }
  // From here on the id becomes part of paths, so anything but digits ends the loading.
  if (!isNumeric(id)) return;
  // Without a checksum the game isn't even asked, and the event's own sheet is left out.
  const bool isActivityValid = !md5.empty() && host("LuaController").call("checkValidActivity", id, md5).flag();
  const bool areFilesValid = host("LuaController").call("isLuaFilesValid").flag();
  // Each sheet has its own condition, so one that fails doesn't hold back the others. For 57133
  // this one is "lua/57133/resources/activity_57133_new.plist".
  addSheet("lua/" + id + "/resources/activity_" + id + "_new.plist", isActivityValid);
  addSheet("dresource/" + pack + ".plist", hasPack(pack));
  addSheet("lua/resources/activity_" + id + ".plist", areFilesValid);
  addSheet("lua/resources/" + id + "_pic.plist", areFilesValid);
}

Ref<SpriteFrame> ActivityEventObj::getAdFrame(const Value& activity) {
  loadResource(activity);
  const std::string id = textOf(activity, "id");
  return firstFrame({textOf(activity, "Advertise_pic") + ".png", id + "_ad1_new.png", id + "_pic.png"});
}

Ref<SpriteFrame> ActivityEventObj::advertOf(const Value& activity) {
  if (auto frame = activity ? getAdFrame(activity) : nullptr) return frame;
  // Needed when there is no activity: getAdFrame was skipped then, and with it the loading of this
  // group.
  CCLoadSprite::doResourceByCommonIndex(506, true);
  return CCLoadSprite::loadResource("activity_ad_beiyong.png");
}

void ActivityEventObj::showAdvert(Node& place, const Value& activity, Point besideMiddle) {
  const auto frame = activity ? advertOf(activity) : nullptr;
  // Returns before the place is emptied, so without a picture it keeps what it showed.
  if (!frame) return;
  // Keeps adverts from piling up when the same place is filled again.
  place.removeAllChildren();
  const Size area = place.getContentSize();
  const auto advert = place.add(make<ClippingNode>(area))->add(make<Sprite>());
  advert->setFrame(frame);
  // In an area of 200 by 100, an offset of 10 and 0 puts the advert at 110 and 50. What reaches
  // beyond the area is cut off by the clipping node.
  advert->setPosition(area.width / 2 + besideMiddle.x, area.height / 2 + besideMiddle.y);
}

Ref<SpriteFrame> ActivityEventObj::getIconFrame(const Value& activity) {
  loadResource(activity);
  const std::string id = textOf(activity, "id");
  // The event's own picture goes first, then the icon named in the game's table, then the logo for
  // its type and last the one for its id.
  return firstFrame({"activity_" + id + "_list_cell_head_new.png",
                     CCCommonUtilsForLua::getPropById(id, "icon") + ".png",
                     "Ativity_iconLogo_" + textOf(activity, "type") + ".png", "Ativity_iconLogo_" + id + ".png"});
}

StageAndTime ActivityEventObj::getCurActivityStageAndLeftTime(const Value& activity) {
  const Value now = activity.call("getCurActivityStageAndLeftTime");
  // The number is cast without a check of its range, so the values of ActivityStage must match the
  // stages that activity objects report.
  return {static_cast<ActivityStage>(now.getProperty("curStage").integer()),
          now.getProperty("curStageLeftTime").integer()};
}

std::string ActivityEventObj::getGameTickStr(const Value& activity) { return activity.call("getGameTickStr").text(); }

}  // namespace kingdom
