#include "screen/textField.h"

#include "host/Host.h"

namespace kingdom {

Ref<EditBox> addTextField(Node& place, std::string_view picture) {
  const Size size = place.getContentSize();
  if (const auto ground = host("CCLoadSprite").call("createScale9Sprite", picture).object<Node>()) {
    ground->setContentSize(size);
    ground->setAnchorPoint({0, 0});
    place.addChild(ground);
  }
  const auto field = place.add(make<EditBox>(size));
  field->setAnchorPoint({0, 0});
  return field;
}

}  // namespace kingdom
