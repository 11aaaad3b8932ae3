#pragma once

#include <string>

#include "screen/ScrollColumn.h"

namespace kingdom {

/// What the older activity popup tells below the advert. On a tablet everything in it is twice as large.
class ActivityColumn : public ScrollColumn {
 public:
  explicit ActivityColumn(Size box);

  /// What the people say, what can be won, and what the activity is about.
  void tellStory(const std::string& id, const Value& activity);
  /// What the player waits for in the resource battle, its rules, and the fields that are left.
  void tellBattle(const std::string& id, const Value& activity);

 private:
  void say(const std::string& text, double fontSize, Color color = {});
  void leave(double room) { skip(room * zoom); }
  void showRewards(const Value& itemIds);

  double zoom;
  double textWidth;
};

}  // namespace kingdom
