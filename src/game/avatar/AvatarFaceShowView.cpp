/*
 * Builds a moving face from a text file named after the skin, which lists skeletons and sparks
 * with a count for each. On entering, the node looks for that file and tries again after three
 * seconds as long as it gets no lines from it. Each try first removes all children, so nothing is
 * doubled. addAvatarFaces puts such nodes on a picture.
 */
#include "game/avatar/AvatarFaceShowView.h"

#include "CommonLib/commonBaseFunc.h"
#include "Editor/CustomUtility.h"
#include "game/utility/tables.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

using Lines = std::map<std::string, std::string>;

/// "key=value" on each line; of those with the same key the last counts.
Lines readLines(std::string text) {
  // Files with Windows line ends would otherwise leave a carriage return at the end of each value.
  std::erase(text, '\r');
  Lines lines;
  for (const auto& line : listOf(text, "\n")) {
    const auto pair = CCCommonUtilsForLua::splitString(line, "=");
    if (pair.size() > 1) lines[pair[0]] = pair[1];
  }
  return lines;
}

/// The lines "par1" to "par" and the count that are there, by their numbers.
std::map<std::int64_t, std::vector<std::string>> numbered(const Lines& lines, const std::string& key) {
  const auto count = lines.find(key + "cnt");
  const std::int64_t last = count == lines.end() ? 0 : wholeNumber(count->second);
  std::map<std::int64_t, std::vector<std::string>> found;
  for (const auto& [name, line] : lines) {
    // With "parcnt=2", "par1" and "par2" count and "par3" is left out. Numbers as keys also put
    // "par10" after "par2", which the order of the names would not.
    const std::int64_t number = name.starts_with(key) ? wholeNumber(name.substr(key.size())) : 0;
    if (number >= 1 && number <= last) found[number] = splitString(line, ",");
  }
  return found;
}

double numberAt(const std::vector<std::string>& line, std::size_t place, double otherwise = 0) {
  return place < line.size() ? toNumber(line[place], otherwise) : otherwise;
}

}  // namespace

void AvatarFaceShowView::onEnter() {
  // Ends a delayed look from an earlier entering, which would otherwise run beside the new one.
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
  // The skin becomes part of a file path, so only a plain name is looked up.
  if (!isPlainName(skin)) return false;
  const std::string root = engine().files.getResourceRootPath() + "/";
  const std::string folder = root + "skinparticle/";
  const Lines lines = readLines(engine().files.read(folder + skin + ".config").value_or(""));
  // Skeletons stand on the layer's own place, sparks where they were drawn beside the last skeleton.
  Point origin;
  for (const auto& [number, line] : numbered(lines, "skeleton")) {
    if (line.size() < 4) continue;
    const bool isPlain = isPlainName(line[0]) && isPlainName(line[1]);
    const auto skeleton =
        isPlain ? CustomUtility::createSpine(*this, folder + line[0] + ".json", root + line[1] + ".atlas", line[2])
                : nullptr;
    if (skeleton) skeleton->setContentSize({9999, 9999});  // it is never cut off
    // The last skeleton with enough parts decides, even if it couldn't be made. With an origin of
    // 10,20, sparks listed at 15,50 stand at 5,30.
    origin = {numberAt(line, 3), numberAt(line, 4)};
  }
  for (const auto& [number, line] : numbered(lines, "par")) {
    if (!isPlainName(line[0])) continue;
    const bool isBuiltIn = line.size() > 4 && line[4] == "1";
    const auto sparks = addParticle(*this, isBuiltIn ? line[0] : folder + line[0]);
    if (sparks) sparks->setPosition(Point{numberAt(line, 1), numberAt(line, 2)} - origin);
  }
  // One line in the file is enough to end the search, even if a skeleton or sparks could not be
  // shown.
  return !lines.empty();
}

void addAvatarFaces(Node& picture, std::string_view faces) {
  for (const auto& face : fields(faces, "|,")) {
    if (face[0].empty()) continue;
    const auto shown = picture.add(make<AvatarFaceShowView>(face[0]));
    shown->setPosition(numberAt(face, 1), numberAt(face, 2));
    // The scale falls back to 1, not to 0 as the position does, so a face given by its skin alone
    // is still visible.
    shown->setScale(numberAt(face, 3, 1));
  }
}

}  // namespace kingdom
