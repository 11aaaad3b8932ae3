#include "CommonLib/commonPlus.h"

#include "CommonLib/modules.h"
#include "engine/Engine.h"
#include "host/Host.h"

namespace kingdom {

namespace {

const RegisterModule module{"CommonLib.commonPlus", [] { MyPrint(">>>>>>>>>>>lua>>>>>>>>>>>>>>>commonPlus"); }};

void releaseFrames(const std::string& plist) {
  MyPrint("release plist: " + plist);
  engine().frames.removeSheet(plist);
}

void releaseTexture(const std::string& path) {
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
  releaseFrames(folder + sheet + ".plist");
  releaseTexture(folder + "_alpha_" + sheet + "_alpha.pkm");
  releaseTexture(folder + "_alpha_" + sheet + ".pkm");
}

void loadCommonResource(int index, bool isLoad) {
  host("LuaController").comFunc("doResourceByCommonIndex", Value{{"1", index}, {"2", isLoad}});
}

bool checkModule(const std::string& folder, std::string_view module) {
  if (isModuleLoaded(module)) return true;
  std::string file;
  while (!module.empty()) {
    const std::string_view part = module.substr(0, module.find('.'));
    module.remove_prefix(std::min(part.size() + 1, module.size()));
    if (part.empty()) continue;
    // The name may come from the server: it must not lead out of the folder.
    if (!isPlainName(part)) return false;
    file.append("/").append(part);
  }
  return !file.empty() && engine().files.isFileExist(folder + file + ".lua");
}

}  // namespace kingdom
