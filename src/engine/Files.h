#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace kingdom {

/// Letters, digits, "_", "-" and "." without "..": safe as one file or frame name, whoever sent it.
bool isPlainName(std::string_view name);

/// Where the game keeps its files. The writable path ends in "/", the resource root doesn't.
class Files {
 public:
  explicit Files(std::string writablePath);

  const std::string& getWritablePath() const { return writablePath; }
  const std::string& getResourceRootPath() const { return resourceRoot; }
  void setResourceRootPath(std::string path) { resourceRoot = std::move(path); }

  bool isFileExist(const std::string& path) const;
  std::optional<std::string> read(const std::string& path) const;
  /// Writes the whole file or leaves the old one, which can be kept under another name; makes missing folders. False
  /// when the disk refuses.
  bool write(const std::string& path, std::string_view content, const std::string& keepAs = {}) const;

 private:
  std::string writablePath;
  std::string resourceRoot;
};

}  // namespace kingdom
