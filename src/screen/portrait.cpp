/*
 * Turns a portrait into the file name and kind of a picture, shows that at once, and lays an
 * uploaded picture over it if the game says that there is one. The upload is fetched by a node
 * that is itself a child of the place.
 */
#include "screen/portrait.h"

#include "game/utility/gameConst.h"
#include "host/Host.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

/// Receives an uploaded picture. Once another head has taken its place, a late one reaches nobody.
class Upload : public Node {
 public:
  void fetch(const std::string& address, double side) {
    loader = host("YPHeadImgNode").call("create");
    loader.call("initHeadImgUrl2", refTo(*this), address, 1.0, side, true);
  }

 private:
  Value loader;
};

}  // namespace

Portrait readPortrait(const Value& player) {
  return {.pic = player["pic"].text(), .uid = player["uid"].text(), .picVer = player["picVer"].integer()};
}

Portrait ownPortrait() {
  const Value player = playerRecord();
  if (!player) return {};
  return {.pic = player.getProperty("pic").text(),
          .uid = player.getProperty("uid").text(),
          .picVer = player.getProperty("picVer").integer()};
}

void showPortrait(Node& place, const Portrait& portrait, double side, double uploadSide) {
  const std::string usual = !portrait.usual.empty() ? portrait.usual : portrait.isFlag ? "Allance_flay" : "g003";
  std::string picture = chosenPicture(portrait.pic, usual);
  // Flags and a `usual` picture of the portrait's own are not among the heads, so they load as
  // default sprites. The common "g003" does count as a head.
  const bool isNoHead = portrait.isFlag || (!portrait.usual.empty() && picture == usual + ".png");
  const auto heads = portrait.kind != CCLoadSpriteType_DEFAULT ? portrait.kind : CCLoadSpriteType_HEAD_ICON;
  // The size goes before the extension: "g003.png" with "_middle" becomes "g003_middle.png". The
  // name must therefore contain a dot.
  picture.insert(picture.rfind('.'), portrait.size);
  showIcon(place, {{{picture, isNoHead ? CCLoadSpriteType_DEFAULT : heads}, side}});
  auto& game = host("CCCommonUtilsForLua");
  // The chosen picture is already in place here, so it remains for players without an upload and
  // while one is on its way.
  if (!game.call("isUseCustomPic", portrait.picVer).flag()) return;
  addUpload(place, game.call("getCustomPicUrl", portrait.uid, portrait.picVer).text(),
            uploadSide > 0 ? uploadSide : side);
}

void addUpload(Node& place, const std::string& address, double side) {
  place.add(make<Upload>())->fetch(address, side);
}

}  // namespace kingdom
