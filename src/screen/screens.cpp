#include "screen/screens.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {
std::map<std::string, ScreenFactory, std::less<>>& factories() {
  static std::map<std::string, ScreenFactory, std::less<>> all;
  return all;
}
}  // namespace

void registerScreen(std::string path, ScreenFactory factory) {
  markModule(path);
  factories()[std::move(path)] = std::move(factory);
}

Ref<PopupView> createScreen(std::string_view path, const Value& arguments) {
  const auto found = factories().find(path);
  if (found == factories().end()) return nullptr;
  const auto view = found->second(arguments);
  if (view) view->setModulePath(found->first);
  return view;
}

Ref<PopupView> openWindow(std::string_view path, const Value& arguments) {
  const auto view = createScreen(path, arguments);
  if (view) PopupViewController::addPopupView(view);
  return view;
}

Ref<PopupView> openPanel(std::string_view path, const Value& arguments) {
  const auto view = createScreen(path, arguments);
  if (view) PopupViewController::addPopupInView(view);
  return view;
}

std::vector<std::string> screenPaths() {
  std::vector<std::string> paths;
  for (const auto& [path, factory] : factories()) paths.push_back(path);
  return paths;
}

}  // namespace kingdom
