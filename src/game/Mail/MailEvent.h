#pragma once

#include <string>

#include "CommonLib/hostEvents.h"
#include "screen/screens.h"

namespace kingdom {

/// An event that makes the screen of a mail. The game shows what it gets.
struct MailEvent {
  MailEvent(std::string event, std::string path) {
    HostEvent(std::move(event), [path = std::move(path)](Value& data, const std::string&) {
      if (data.isDictionary()) data.set("view", createScreen(path, {{"mailUid", data["mailUid"].text()}}));
    });
  }
};

}  // namespace kingdom
