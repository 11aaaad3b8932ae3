#pragma once

#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A question that waits for the player's answer.
class Dialog : public Object {
 public:
  std::string_view kind() const override { return "YesNoDialog"; }
  Value call(std::string_view operation, const Arguments& arguments) override;

  std::string content;
  std::string yesTitle;
  std::string noTitle;
  bool hasCancelButton = false;
  std::int64_t count = 1;  ///< where the slider stands, if there is one
  std::int64_t most = 1;   ///< how far it goes
  Value yes;
  Value no;
  Value closed;
};

class Dialogs {
 public:
  Ref<Dialog> show(Value content, Value yes, Value no, Value yesTitle);
  /// The question that was asked last and still waits, or null.
  Ref<Dialog> waiting() const { return open.empty() ? nullptr : open.back(); }
  /// Closes that question, then runs what belongs to the answer; false when none waits.
  bool answer(bool isYes);
  std::size_t size() const { return open.size(); }

 private:
  std::vector<Ref<Dialog>> open;
};

}  // namespace kingdom
