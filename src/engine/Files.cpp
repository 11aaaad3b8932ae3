#include "engine/Files.h"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace kingdom {

namespace fs = std::filesystem;

bool isPlainName(std::string_view name) {
  return !name.empty() && name != "." && name.find("..") == std::string_view::npos &&
         std::all_of(name.begin(), name.end(), [](unsigned char c) {
           return c < 128 && (std::isalnum(c) || c == '_' || c == '-' || c == '.');
         });
}

Files::Files(std::string path) : writablePath(std::move(path)) {
  if (!writablePath.empty() && writablePath.back() != '/') writablePath += '/';
}

bool Files::isFileExist(const std::string& path) const {
  std::error_code problem;
  return fs::is_regular_file(path, problem);
}

std::optional<std::string> Files::read(const std::string& path) const {
  if (!isFileExist(path)) return std::nullopt;
  std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  return std::string(std::istreambuf_iterator<char>(file), {});
}

bool Files::write(const std::string& path, std::string_view content) const {
  std::error_code problem;
  if (const auto folder = fs::path(path).parent_path(); !folder.empty()) fs::create_directories(folder, problem);
  const std::string unfinished = path + ".new";
  {
    std::ofstream file(unfinished, std::ios::binary | std::ios::trunc);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    file.close();
    if (!file) {
      fs::remove(unfinished, problem);
      return false;
    }
  }
  fs::rename(unfinished, path, problem);
  return !problem;
}

}  // namespace kingdom
