/*
 * Keeps the factories of plugin icons by module path and makes an icon on demand, or null for an
 * unknown path.
 */
#include "game/UIComponent/MainIcon.h"

#include "CommonLib/modules.h"

namespace kingdom {

namespace {
// Built at the first call, so registrations from static objects elsewhere find it ready.
std::map<std::string, PluginIconFactory>& factories() {
  static std::map<std::string, PluginIconFactory> all;
  return all;
}
}  // namespace

RegisterPluginIcon::RegisterPluginIcon(std::string path, PluginIconFactory factory) {
  markModule(path);
  factories()[std::move(path)] = std::move(factory);
}

Ref<PluginIcon> createPluginIcon(const std::string& path, Size contentSize) {
  const auto found = factories().find(path);
  return found == factories().end() ? nullptr : found->second(MainIcon::size, contentSize);
}

}  // namespace kingdom
