#pragma once

#include <string>

#include "engine/Control.h"
#include "screen/Countdown.h"

namespace kingdom {

/// Lets a button call on others to give somebody flowers, and count down until that can be done again.
class CanvassButton : public Node {
 public:
  CanvassButton(const Ref<ControlButton>& button, std::string uid, std::string name);

 protected:
  void onEnter() override;

 private:
  void canvass();
  void rest(double until);

  std::string uid;
  std::string name;
  double end = 0;  ///< in milliseconds of the server's time
  Ref<Countdown> countdown;
};

}  // namespace kingdom
