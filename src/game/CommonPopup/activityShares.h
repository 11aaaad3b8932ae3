#pragma once

#include "screen/ButtonCooldown.h"
#include "screen/Layout.h"

namespace kingdom {

/// Lets the button that it is put into call friends back over Facebook. The server says from when on it may.
class RecallShare : public ButtonCooldown {
 public:
  RecallShare();
  /// The player has pressed the button.
  void share();

 protected:
  void onEnter() override;

 private:
  /// The game tells only that a post has ended, not how.
  void finish();

  bool sharing = false;
};

/// Two buttons that call friends back, over Weibo and over WeChat.
class ActivityCommonShowDoubleButton : public Node {
 public:
  ActivityCommonShowDoubleButton();

 protected:
  void onEnter() override;

 private:
  /// What the server has said about one of the networks.
  struct Permission {
    enum State { Unknown = -1, Waiting = 0, Allowed = 1 };

    void take(const Value& report);
    /// Until the server says more.
    void hold();
    void show();

    Ref<ButtonCooldown> button;
    int state = Unknown;
    std::int64_t end = 0;
  };

  void shareToWeibo();
  void finishWeibo(const Value& result);

  struct Ui : Layout {
    Ui() : Layout("ActivityCommonShowDoubleButton.ccbi") {}
    OUTLET(ControlButton, m_btnLeft, "onClickButtonLeft");
    OUTLET(ControlButton, m_btnRight, "onClickButtonRight");
  } ui;
  Permission weibo;
  Permission weixin;
};

}  // namespace kingdom
