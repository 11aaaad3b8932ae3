#include "screen/textField.h"

#include "engine/TextArea.h"
#include "host/Host.h"
#include "screen/gameNodes.h"

namespace kingdom {

Ref<EditBox> addTextField(Node& place, std::string_view picture, int lines) {
  const Size size = place.getContentSize();
  if (const auto ground = createFrame(picture)) {
    ground->setContentSize(size);
    ground->setAnchorPoint({0, 0});
    place.addChild(ground);
  }
  const Ref<EditBox> field = lines > 1 ? make<TextArea>(size, lines) : make<EditBox>(size);
  place.addChild(field);
  field->setAnchorPoint({0, 0});
  return field;
}

}  // namespace kingdom
