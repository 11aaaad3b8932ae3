#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace kingdom {

/// Something that a module does once when the layer starts, in the place that the start-up order gives it:
/// static const RegisterModule module{"game.controller.ToolController", [] {...}};
struct RegisterModule {
  explicit RegisterModule(std::string path, std::function<void()> start = {});
};

/// Whether a module of that path is part of this build.
bool isModuleLoaded(std::string_view path);
void markModule(std::string path);

/// The order in which the modules start. All of them are part of the layer, as downloaded scripts expect.
const std::vector<std::string>& startUpOrder();
void startModules();

}  // namespace kingdom
