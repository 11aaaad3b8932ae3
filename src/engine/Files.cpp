/*
 * Reads and replaces whole files and tests names that are to stand for a single file. New content
 * goes to a neighbour ending in ".new" and takes the real path only by a rename, so that path
 * never holds a half-written file. Disk errors come back in the return value.
 */
#include "engine/Files.h"

#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace kingdom {

namespace fs = std::filesystem;

// The lambda takes an unsigned char because isalnum is undefined for negative values; c < 128
// refuses other bytes whatever the locale.
bool isPlainName(std::string_view name) {
  return !name.empty() && name != "." && name.find("..") == std::string_view::npos &&
         std::all_of(name.begin(), name.end(),
                     [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '-' || c == '.'); });
}

Files::Files(std::string path) : writablePath(std::move(path)) {
  if (!writablePath.empty() && writablePath.back() != '/') writablePath += '/';
}

bool Files::isFileExist(const std::string& path) const {
  std::error_code problem;
  return fs::is_regular_file(path, problem);
}

// An empty file gives an empty string, which callers must tell apart from nullopt.
std::optional<std::string> Files::read(const std::string& path) const {
  if (!isFileExist(path)) return std::nullopt;
  std::ifstream file(path, std::ios::binary);
  if (!file) return std::nullopt;
  return std::string(std::istreambuf_iterator<char>(file), {});
}

namespace {

/// On the disk, not only handed to the system, so that a file that takes another's place is whole also after a crash.
bool store(const std::string& path, std::string_view content) {
  std::FILE* file = std::fopen(path.c_str(), "wb");
  if (!file) return false;
  const bool isWritten = std::fwrite(content.data(), 1, content.size(), file) == content.size() &&
                         std::fflush(file) == 0 && fsync(fileno(file)) == 0;
  // Closes first, so that a failed write doesn't leak the handle.
  return std::fclose(file) == 0 && isWritten;
}

}  // namespace

bool Files::write(const std::string& path, std::string_view content, const std::string& keepAs) const {
  std::error_code problem;
  if (const auto folder = fs::path(path).parent_path(); !folder.empty()) fs::create_directories(folder, problem);
  const std::string unfinished = path + ".new";
  if (!store(unfinished, content)) {
    fs::remove(unfinished, problem);
    return false;
  }
  if (!keepAs.empty()) fs::rename(path, keepAs, problem);  // the first time there is none to keep
  // A successful rename clears `problem`, so an earlier failure to keep the old file doesn't
  // count.
  fs::rename(unfinished, path, problem);
  return !problem;
}

}  // namespace kingdom
