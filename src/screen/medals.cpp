/*
 * Compares the place with the medals counted from 1: of three, place 4 or 0 shows the number.
 */
#include "screen/medals.h"

namespace kingdom {

void showPlace(std::int64_t place, std::initializer_list<Ref<Node>> medals, Label& number) {
  std::int64_t first = 0;
  for (const auto& medal : medals) medal->setVisible(place == ++first);
  number.setVisible(place < 1 || place > first);
  number.setString(std::to_string(place));
}

}  // namespace kingdom
