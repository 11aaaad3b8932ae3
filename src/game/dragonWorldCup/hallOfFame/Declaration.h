#pragma once

#include <functional>

#include "engine/Control.h"
#include "engine/Label.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// A text that the player writes for the hall of fame: read, then written, then sent.
class Declaration : public Node {
 public:
  struct Parts {
    Label& talk;
    ControlButton& edit;
    ControlButton& send;
    const char* invitation;  ///< stands there until something is written
  };
  using Send = std::function<void(const std::string& text, std::function<void()> ended)>;

  /// It stands where the text does.
  Declaration(const Parts& parts, Send transmit);
  /// What the hall has now.
  void show(const std::string& text);

  void beginEditing();
  void send();

 private:
  Parts parts;
  Send transmit;
  std::string text;
  Ref<EditBox> field;  ///< seen while the player writes
  WaitGuard wait;
};

}  // namespace kingdom
