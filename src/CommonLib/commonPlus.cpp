/*
 * Loads and releases picture sheets through the engine, and answers whether a client version or a
 * module is available. A release removes the frames of the sheet first and then its textures,
 * which are skipped when they aren't held.
 */
#include "CommonLib/commonPlus.h"

#include <filesystem>

#include "CommonLib/modules.h"
#include "engine/Engine.h"
#include "host/Host.h"
#include "script/Runtime.h"

namespace kingdom {

namespace {

const RegisterModule module{"CommonLib.commonPlus", [] { MyPrint(">>>>>>>>>>>lua>>>>>>>>>>>>>>>commonPlus"); }};

void releaseFrames(const std::string& plist) {
  MyPrint("release plist: " + plist);
  engine().frames.removeSheet(plist);
}

void releaseTexture(const std::string& file) {
  // The lookup and the removal use the same normal form: "ui/./a.pkm" becomes "ui/a.pkm".
  const std::string path = std::filesystem::path(file).lexically_normal().string();
  if (!engine().textures.has(path)) return;
  MyPrint("release texture" + path);
  engine().textures.remove(path);
}

}  // namespace

void loadLuaResource(const std::string& path) {
  if (!path.empty()) engine().frames.addSheet(path);
}

void releaseLuaResource(const std::string& path) {
  if (path.empty()) return;
  releaseFrames(path + ".plist");
  releaseTexture(path + ".pvr.ccz");
}

void releaseLuaResourceForAndroid(const std::string& folder, const std::string& sheet) {
  if (folder.empty()) return;
  // Folder "ui/" and sheet "hero" give "ui/hero.plist", "ui/_alpha_hero_alpha.pkm" and
  // "ui/_alpha_hero.pkm".
  releaseFrames(folder + sheet + ".plist");
  releaseTexture(folder + "_alpha_" + sheet + "_alpha.pkm");
  releaseTexture(folder + "_alpha_" + sheet + ".pkm");
}

void loadCommonResource(int index, bool isLoad) {
  engine().guarded([&] {
    // The arguments travel in one dictionary, keyed by their position as text.
    host("LuaController").comFunc("doResourceByCommonIndex", Value{{"1", index}, {"2", isLoad}});
  });
}

bool checkVersion(const std::string& version) {
  return host("CCCommonUtilsForLua").call("checkVersion", version).flag();
}

bool checkModule(const std::string& folder, std::string_view module) {
  // Without a script runtime, the program's own register of modules is asked instead.
  if (ScriptRuntime::exists() ? ScriptRuntime::getInstance().isLoaded(module) : isModuleLoaded(module)) return true;
  const std::string file = scriptFile(module);
  return !file.empty() && engine().files.isFileExist(folder + "/" + file);
}

}  // namespace kingdom
