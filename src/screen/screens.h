#pragma once

#include <string>
#include <string_view>

#include "CommonLib/modules.h"
#include "screen/PopupView.h"

namespace kingdom {

/// Makes a screen from what its opener passes; null when it gives itself up.
using ScreenFactory = std::function<Ref<PopupView>(const Value& arguments)>;
void registerScreen(std::string path, ScreenFactory factory);
/// Puts another screen in the place of one, as tests do, and gives back the former.
ScreenFactory exchangeScreen(const std::string& path, ScreenFactory factory);

/// The same screen with its nodes; null when it gives itself up.
Ref<PopupView> built(const Ref<PopupView>& view);

/// The factory of a screen class whose constructor takes the opener's arguments or nothing.
template <class T>
ScreenFactory screenFactory() {
  return [](const Value& arguments) -> Ref<PopupView> {
    Ref<T> view;
    if constexpr (std::constructible_from<T, const Value&>) {
      view = make<T>(arguments);
    } else {
      view = make<T>();
    }
    return built(view);
  };
}

/// Lets a screen be opened by its module path: static const RegisterScreen<BankView> screen{"game.bank.BankView"};
template <class T>
struct RegisterScreen {
  explicit RegisterScreen(std::string path) : path(std::move(path)) { registerScreen(this->path, screenFactory<T>()); }
  const std::string path;
};

/// A new screen, not shown yet; null when there is none of that path or it cannot be built.
Ref<PopupView> createScreen(std::string_view path, const Value& arguments = {});
/// Shows a new screen as a window, with what lies below still on the stage, or as a full-screen panel.
Ref<PopupView> openWindow(std::string_view path, const Value& arguments = {});
/// Builds and shows a window that its opener has made.
Ref<PopupView> openWindow(const Ref<PopupView>& made);
Ref<PopupView> openPanel(std::string_view path, const Value& arguments = {});
std::vector<std::string> screenPaths();

}  // namespace kingdom
