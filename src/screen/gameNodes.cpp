/*
 * Asks the game, through host, for ready-made nodes and turns its answers into the node types that
 * screens use. Only createFrame adds something of its own, the inset of pictures that do not
 * stretch from a third.
 */
#include "screen/gameNodes.h"

#include <map>

#include "host/Host.h"

namespace kingdom {

namespace {

/// What keeps another part of its edges than a third.
const std::map<std::string_view, double> insets{
    {"01_24.png", 10},       {"frame_3.png", 1},      {"frame_text2.png", 10}, {"huadongtiao3.png", 5},
    {"inputBg_grey.png", 1}, {"sel_general.png", 10}, {"text01.png", 1},
};

}  // namespace

// The table is searched for the exact name, with its ".png". "frame_3.png" gets an inset of 1,
// while a picture that isn't listed keeps the one its sprite came with. A null frame is passed on
// untouched, so callers have to check.
Ref<Scale9Sprite> createFrame(std::string_view picture) {
  const auto frame = host("CCLoadSprite").call("createScale9Sprite", picture).object<Scale9Sprite>();
  if (const auto inset = insets.find(picture); frame && inset != insets.end()) frame->setInset(inset->second);
  return frame;
}

Ref<Node> createGoldenText(const std::string& text) {
  return host("CCLabelQZBMFont").call("create3", text, "pve_fnt_boss.fnt").object<Node>();
}

Ref<Node> createBubble(const std::string& name, const std::string& description) {
  return host("CommonItemDescNode").call("create", name, description, false).object<Node>();
}

void setButtonPicture(const Ref<Node>& button, const std::string& name) {
  host("CCCommonUtilsForLua").call("setButtonSprite", button, name);
}

}  // namespace kingdom
