#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "engine/geometry.h"
#include "value/Object.h"

namespace kingdom {

class Files;

/// One picture on a sheet. A rotated one lies on its side there; its size is as it is drawn.
struct SpriteFrame : Object {
  std::string name;
  Rect rect;
  bool rotated = false;
  std::string texture;

  std::string_view kind() const override { return "SpriteFrame"; }
};

/// The textures in memory, by file path.
class TextureCache {
 public:
  bool has(std::string_view path) const { return paths.find(path) != paths.end(); }
  void add(std::string path) { paths.insert(std::move(path)); }
  void remove(std::string_view path) {
    if (const auto found = paths.find(path); found != paths.end()) paths.erase(found);
  }
  std::size_t size() const { return paths.size(); }

 private:
  std::set<std::string, std::less<>> paths;
};

/// The pictures that can be drawn, by name.
class FrameCache {
 public:
  FrameCache(const Files& files, TextureCache& textures) : files(files), textures(textures) {}

  /// The frame, or null when there is no picture of that name.
  Ref<SpriteFrame> find(std::string_view name);
  bool has(std::string_view name) { return find(name) != nullptr; }

  void add(std::string name, Size size);
  void add(Ref<SpriteFrame> frame, std::string_view sheet = {});
  void remove(std::string_view name);
  /// Reads the frames of a sheet (".plist") and loads its texture; false when the file is missing or broken.
  bool addSheet(const std::string& path);
  /// Takes out the frames that came from that sheet. Their texture stays.
  void removeSheet(std::string_view path);
  bool hasSheet(std::string_view path) const;

  /// Without picture files, as in tests and the console, every name that was not removed draws at this size.
  void assumeAll(std::optional<Size> size) { assumed = size; }

 private:
  struct Entry {
    Ref<SpriteFrame> frame;  ///< null for a name that was taken out
    std::string sheet;
  };

  const Files& files;
  TextureCache& textures;
  std::map<std::string, Entry, std::less<>> entries;
  std::optional<Size> assumed;
};

}  // namespace kingdom
