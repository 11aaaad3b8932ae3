#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/brotherhood/mineFriends.h"

namespace kingdom {

/// A friend on Facebook in the row below the mine. The names of those who have helped are green; in a free
/// place stands a plus.
class FacebookFriendCell : public TableViewCell {
 public:
  static Size size();

  FacebookFriendCell();
  void refresh(const MineFriend& shown);

 private:
  Ref<Node> head;
  Ref<Label> name;
};

}  // namespace kingdom
