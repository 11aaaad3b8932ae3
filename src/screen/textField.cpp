/*
 * Lays a frame and then a typing field over the whole place; more than one line calls for a
 * TextArea.
 */
#include "screen/textField.h"

#include "engine/TextArea.h"
#include "host/Host.h"
#include "screen/gameNodes.h"
#include "screen/placing.h"

namespace kingdom {

Ref<EditBox> addTextField(Node& place, std::string_view picture, int lines) {
  fill(place, createFrame(picture));
  return fill(place, lines > 1 ? make<TextArea>(Size{}, lines) : make<EditBox>());
}

}  // namespace kingdom
