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
  bool staysOpen = false;  ///< after a "yes", until what it is about has been done
  bool isClosed = false;

  void close();
};

class Dialogs {
 public:
  Ref<Dialog> show(Value content, Value yes, Value no, Value yesTitle);
  /// The question that was asked last and still waits, or null.
  Ref<Dialog> waiting() const;
  /// Closes that question, then runs what belongs to the answer; false when none waits.
  bool answer(bool isYes);
  /// What the player has agreed to is done: closes the questions that have stayed for it.
  void closeAgreed();
  std::size_t size() const;

 private:
  std::vector<Ref<Dialog>> open;
  std::vector<Ref<Dialog>> staying;
};

}  // namespace kingdom
