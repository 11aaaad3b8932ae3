#include "screen/gameNodes.h"

#include "host/Host.h"

namespace kingdom {

Ref<Scale9Sprite> createFrame(std::string_view picture) {
  return host("CCLoadSprite").call("createScale9Sprite", picture).object<Scale9Sprite>();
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
