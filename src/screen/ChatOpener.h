#pragma once

#include <string>

namespace kingdom {

/// Two events by which the chat opens a screen: "open_AvatarView_fromchat_1", after which the game takes the player
/// back to the chat, and "open_AvatarView_fromchat_0". It stands beside the screen:
///
///     const ChatOpener fromChat{"AvatarView", screen.path, ChatOpener::Panel};
struct ChatOpener {
  enum Shown { Panel, WindowWithData };

  ChatOpener(const std::string& name, const std::string& path, Shown shown);
};

}  // namespace kingdom
