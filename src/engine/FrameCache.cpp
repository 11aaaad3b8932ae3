/*
 * Maps names to frames that are added singly, read from a sheet's property list, or made on demand
 * at an assumed size. Each entry records its sheet as a normalised path, by which a whole sheet
 * can be taken out. An entry with a null frame marks a removed name.
 */
#include "engine/FrameCache.h"

#include <cstdio>
#include <filesystem>

#include "engine/Files.h"
#include "engine/PropertyList.h"

namespace kingdom {

namespace {

/// A file has one path here, however it is spelt.
std::string plain(std::string_view path) { return std::filesystem::path(path).lexically_normal().string(); }

}  // namespace

Ref<SpriteFrame> FrameCache::find(std::string_view name) {
  if (const auto found = entries.find(name); found != entries.end()) return found->second.frame;
  if (!assumed || name.empty() || name.front() == '.') return nullptr;  // ".png" alone names no picture
  add(std::string(name), *assumed);
  return entries.find(name)->second.frame;
}

void FrameCache::add(std::string name, Size size) {
  auto frame = make<SpriteFrame>();
  frame->name = std::move(name);
  frame->rect.size = size;
  add(frame);
}

void FrameCache::add(Ref<SpriteFrame> frame, std::string_view sheet) {
  // Copied first, since the right side of the assignment is evaluated before the left and empties
  // `frame`.
  const std::string name = frame->name;
  entries[name] = {std::move(frame), std::string(sheet)};
}

// Overwrites instead of erasing, so that find meets the null frame before it would assume one. The
// empty sheet keeps removeSheet from clearing this mark.
void FrameCache::remove(std::string_view name) { entries[std::string(name)] = {}; }

bool FrameCache::addSheet(const std::string& path) {
  const auto text = files.read(path);
  if (!text) return false;
  const Value sheet = parsePropertyList(*text);
  if (!sheet["frames"].isDictionary()) return false;
  // Without a slash, npos + 1 wraps to 0 and the folder is empty.
  const std::string folder = path.substr(0, path.rfind('/') + 1);
  const std::string picture = sheet["metadata"]["textureFileName"].text();
  const std::string texture = plain(folder + picture);
  if (!picture.empty()) textures.add(texture);
  for (const auto& [name, row] : sheet["frames"].entries()) {
    auto frame = make<SpriteFrame>();
    frame->name = name;
    frame->texture = texture;
    frame->rotated = row["rotated"].flag();
    Rect& rect = frame->rect;
    // "{{2,3},{40,50}}" gives origin 2,3 and size 40 by 50. Where the text stops matching, the
    // remaining fields stay as they were.
    std::sscanf(row["frame"].text().c_str(), "{{%lf,%lf},{%lf,%lf}}", &rect.origin.x, &rect.origin.y, &rect.size.width,
                &rect.size.height);
    add(std::move(frame), plain(path));
  }
  return true;
}

void FrameCache::removeSheet(std::string_view path) {
  // An empty path would otherwise match frames added without a sheet, and the marks of removed
  // names.
  std::erase_if(entries,
                [&, sheet = plain(path)](const auto& entry) { return !sheet.empty() && entry.second.sheet == sheet; });
}

bool FrameCache::hasSheet(std::string_view path) const {
  return std::ranges::any_of(entries, [sheet = plain(path)](const auto& entry) { return entry.second.sheet == sheet; });
}

}  // namespace kingdom
