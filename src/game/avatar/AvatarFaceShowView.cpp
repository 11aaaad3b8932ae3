#include "game/avatar/AvatarFaceShowView.h"

#include "CommonLib/commonBaseFunc.h"
#include "Editor/CustomUtility.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

using Lines = std::map<std::string, std::string>;

/// "key=value" on each line; of those with the same key the last counts.
Lines readLines(std::string text) {
  std::erase(text, '\r');
  Lines lines;
  for (const auto& line : fields(text, "\n=")) {
    if (line.size() > 1) lines[line[0]] = line[1];
  }
  return lines;
}

/// What stands in "par1" to "par" and the count; a line may be missing.
std::vector<std::vector<std::string>> numbered(const Lines& lines, const std::string& key, const char* count) {
  const auto known = lines.find(count);
  const std::int64_t last = known == lines.end() ? 0 : Value(known->second).integer();
  std::vector<std::vector<std::string>> found;
  for (std::int64_t i = 1; i <= last; ++i) {
    const auto line = lines.find(key + std::to_string(i));
    if (line != lines.end()) found.push_back(CCCommonUtilsForLua::splitString(line->second, ","));
  }
  return found;
}

double numberAt(const std::vector<std::string>& line, std::size_t place, double otherwise = 0) {
  return place < line.size() ? toNumber(line[place], otherwise) : otherwise;
}

}  // namespace

void AvatarFaceShowView::onEnter() {
  stopAllActions();
  look();
}

void AvatarFaceShowView::look() {
  constexpr double pause = 3;
  if (show()) return;
  performWithDelay(
      *this, [this] { look(); }, pause);
}

bool AvatarFaceShowView::show() {
  removeAllChildren();
  if (!isPlainName(skin)) return false;
  const std::string root = engine().files.getResourceRootPath() + "/";
  const std::string folder = root + "skinparticle/";
  const Lines lines = readLines(engine().files.read(folder + skin + ".config").value_or(""));
  // Skeletons stand on the layer's own place, sparks where they were drawn beside the last skeleton.
  Point origin;
  for (const auto& line : numbered(lines, "skeleton", "skeletoncnt")) {
    if (line.size() < 4) continue;
    const auto skeleton =
        CustomUtility::createSpine(*this, folder + line[0] + ".json", root + line[1] + ".atlas", line[2]);
    if (skeleton) skeleton->setContentSize({9999, 9999});  // it is never cut off
    origin = {numberAt(line, 3), numberAt(line, 4)};
  }
  for (const auto& line : numbered(lines, "par", "parcnt")) {
    const bool isBuiltIn = line.size() > 4 && line[4] == "1";
    const auto sparks = addParticle(*this, isBuiltIn ? line[0] : folder + line[0]);
    if (sparks) sparks->setPosition(Point{numberAt(line, 1), numberAt(line, 2)} - origin);
  }
  return !lines.empty();
}

void addAvatarFaces(Node& picture, std::string_view faces) {
  for (const auto& face : fields(faces, "|,")) {
    if (face[0].empty()) continue;
    const auto shown = picture.add(make<AvatarFaceShowView>(face[0]));
    shown->setPosition(numberAt(face, 1), numberAt(face, 2));
    shown->setScale(numberAt(face, 3, 1));
  }
}

}  // namespace kingdom
