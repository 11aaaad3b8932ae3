/*
 * Keeps one table of screen factories by module path and opens screens from it. Factories get in
 * through registerScreen; openWindow and openPanel look them up by way of createScreen and hand
 * what was made to PopupViewController. When a step gives null, nothing is shown.
 */
#include "screen/screens.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {
// Made at the first call, so that static objects in other files can register screens whatever the
// order of their initialisation.
std::map<std::string, ScreenFactory, std::less<>>& factories() {
  static std::map<std::string, ScreenFactory, std::less<>> all;
  return all;
}
}  // namespace

void registerScreen(std::string path, ScreenFactory factory) {
  markModule(path);
  if (!factories().emplace(path, std::move(factory)).second) throw Error("the screen " + path + " is registered twice");
}

// An unknown path first gets an empty entry. An empty factory erases the entry again, so giving
// back the former restores even a screen that wasn't there.
ScreenFactory exchangeScreen(const std::string& path, ScreenFactory factory) {
  const ScreenFactory former = std::exchange(factories()[path], std::move(factory));
  if (!factories()[path]) factories().erase(path);
  return former;
}

Ref<PopupView> built(const Ref<PopupView>& view) {
  view->build();
  return view->isGivenUp() ? nullptr : view;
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

Ref<PopupView> openWindow(const Ref<PopupView>& made) {
  const auto view = built(made);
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
