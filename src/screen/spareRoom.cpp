/*
 * Sorts nodes into roles by the words in their names and gives each a rectangle in a free part of
 * the layout. spareRoom counts the roles first, since the counts decide how the room is divided
 * between pictures, lines, lists and spaces, and then goes through the parts again to hand the
 * places out. The places come back in the order of the parts, one for each.
 */
#include "screen/spareRoom.h"

#include <algorithm>
#include <string>

#include "screen/wordsOf.h"

namespace kingdom {

namespace {

enum class Role { Line, Strip, Picture, List, Space, Ground, Body };

// A word with a blank before it must begin a word of the name, so " bar" is found in " hp bar" but
// not in " sidebar"; one without, such as "bg", may stand anywhere.
bool tellsOf(const std::string& words, std::initializer_list<const char*> beginnings) {
  return std::ranges::any_of(beginnings, [&](const char* word) { return words.find(word) != std::string::npos; });
}

// The order of the tests decides for names with several words: as a place, "m_iconBg" is a ground
// and not a picture, while "m_txtBg" that is no place is a line.
Role roleOf(const SparePart& part) {
  const std::string words = wordsOf(part.name);
  const bool isGround = tellsOf(words, {"bg", "ground", " wall"});
  if (!part.isPlace) {
    if (tellsOf(words, {" txt", " text", " label", " btn", " button"})) return Role::Line;
    return isGround ? Role::Ground : tellsOf(words, {" spr", " sp", " img"}) ? Role::Picture : Role::Line;
  }
  if (isGround) return Role::Ground;
  if (isListName(part.name)) return Role::List;
  if (tellsOf(words, {" edit", " input", " slide", " bar", " progress"})) return Role::Strip;
  // Keeps "m_itemInfo" from being a picture; it ends up as a space.
  const bool isText = tellsOf(words, {" info", " des"});
  if (!isText && tellsOf(words, {" icon", " pic", " head", " flag", " item"})) return Role::Picture;
  // What is touched, moved or lit may be anywhere on the layout.
  const bool isAnywhere = tellsOf(words, {" touch", " click", " area", " main", " body", " top", " bottom", " buttom",
                                          " down", " move", " par", " fire", " effect", " light", " ani", " arrow"});
  return isAnywhere ? Role::Body : Role::Space;
}

double area(const Rect& rect) { return rect.size.width * rect.size.height; }

/// The largest part in which nothing stands. What covers nearly all of the layout doesn't count.
Rect freePart(Size whole, std::vector<Rect> taken) {
  const Rect all{{}, whole};
  std::erase_if(taken, [&](const Rect& rect) { return area(rect) > area(all) * 0.9; });
  std::ranges::sort(taken, {}, &Rect::bottom);
  // The sides of a largest room lie on the edges of the layout or of taken parts, so trying each
  // pair is enough. In a layout of 100 by 100 with the lowest 20 taken, the pair 0 and 100 gives a
  // room 100 wide and 80 high.
  std::vector<double> lefts{0};
  std::vector<double> rights{whole.width};
  for (const Rect& rect : taken) {
    lefts.push_back(std::max(rect.right(), 0.0));
    rights.push_back(std::min(rect.left(), whole.width));
  }
  Rect largest;
  for (const double left : lefts) {
    for (const double right : rights) {
      double bottom = 0;
      const auto reachUp = [&](double top) {
        const Rect room{{left, bottom}, {right - left, std::min(top, whole.height) - bottom}};
        if (room.size.width > 0 && room.size.height > 0 && area(room) > area(largest)) largest = room;
      };
      for (const Rect& rect : taken) {
        if (rect.right() <= left || rect.left() >= right) continue;
        reachUp(rect.bottom());
        // An earlier part may reach higher than this one, so the floor must not sink.
        bottom = std::max(bottom, rect.top());
      }
      reachUp(whole.height);
    }
  }
  // With no room left, places overlap what is there rather than have no size.
  return area(largest) > 0 ? largest : all;
}

/// How many pictures stand side by side, so that each is as large as it can be.
int pictureColumns(int count, Size room) {
  // Adds columns while the height keeps pictures smaller than one more column would. Six in a room
  // 100 wide and 200 high: 33 is below 50, so a second is added; then 67 isn't below 33.
  int columns = 1;
  while (columns < count && room.height * columns / count < std::min(100.0, room.width / (columns + 1))) ++columns;
  return columns;
}

Rect withoutRim(const Rect& rect) {
  constexpr double rim = 0.05;
  const Point edge{rect.size.width * rim, rect.size.height * rim};
  return {rect.origin + edge, {rect.size.width - 2 * edge.x, rect.size.height - 2 * edge.y}};
}

/// Hands out places side by side from the top, in as few columns as the height allows.
class Grid {
 public:
  // Ten lines in a height of 200, at least 28 each: 7 fit below each other, so there are 2 columns
  // of 5 rows, each 40 high, as pitch only caps the height. The least of 1 keeps the divisors from
  // being zero.
  Grid(const Rect& room, int count, double lowest, double pitch) : room(room) {
    const int fitting = std::max(1, static_cast<int>(room.size.height / lowest));
    columns = std::max(1, (count + fitting - 1) / fitting);
    const int rows = std::max(1, (count + columns - 1) / columns);
    cell = {room.size.width / columns, std::min(pitch, room.size.height / rows)};
    bottom = room.top() - (count > 0 ? rows * cell.height : 0);
  }

  // Fills a row before it goes down to the next. The count isn't checked, so a caller must not ask
  // for more places than it announced.
  Rect next() {
    const int index = used++;
    return {{room.left() + index % columns * cell.width, room.top() - (index / columns + 1) * cell.height}, cell};
  }
  /// Below all of them.
  double getBottom() const { return bottom; }

 private:
  Rect room;
  int columns;
  Size cell;
  double bottom;
  int used = 0;
};

}  // namespace

bool isListName(std::string_view name) { return tellsOf(wordsOf(name), {"list", "table", "scroll"}); }

std::vector<SparePlace> spareRoom(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken,
                                  const std::vector<Rect>& texts) {
  const auto countOf = [&](Role role) { return static_cast<int>(std::ranges::count(parts, role, roleOf)); };
  const int pictures = countOf(Role::Picture);
  const int lines = countOf(Role::Line) + countOf(Role::Strip);
  const int lists = countOf(Role::List);
  const int spaces = countOf(Role::Space);
  const Rect touched = freePart(whole, taken);  // also where texts stand
  std::vector<Rect> all = taken;
  all.insert(all.end(), texts.begin(), texts.end());
  const Rect calm = freePart(whole, all);
  // Texts are avoided if that leaves enough: three texts and a list need 300 * (160 + 200) =
  // 108000, or less if the room beside the taken places is smaller.
  const double needed = 300.0 * (40 * static_cast<double>(parts.size()) + 200 * (lists + spaces));
  const Rect free = area(calm) < std::min(area(touched), needed) ? touched : calm;
  const Rect body = withoutRim(free);

  const Size forPictures{body.size.width / (lines + lists + spaces > 0 ? 3 : 1), body.size.height};
  const int columns = pictureColumns(pictures, forPictures);
  const int rows = (pictures + columns - 1) / columns;
  // Without pictures there are no rows to divide by, and the whole width goes to the rest.
  const double side = pictures ? std::min({100.0, body.size.height / rows, forPictures.width / columns}) : 0;
  const Rect beside{{body.left() + columns * side, body.bottom()},
                    {body.size.width - columns * side, body.size.height}};
  // Of the height, for the lines. Most other places stay empty.
  const double share = lists ? 0.5 : spaces ? std::clamp(lines / (lines + 2.0 * spaces), 0.5, 0.8) : 1;
  const Rect top{{beside.left(), beside.top() - beside.size.height * share},
                 {beside.size.width, beside.size.height * share}};
  Grid forLines(top, lines, 28, 45);
  // Lines that need less than their share leave the rest to lists and spaces.
  const double below = forLines.getBottom() - body.bottom();
  // All spaces together count as one more list: two lists and some spaces get a third each.
  const double listHeight = lists ? below / (lists + (spaces > 0 ? 1 : 0)) : 0;
  const double spaceHeight = below - listHeight * lists;
  Grid forSpaces({{beside.left(), body.bottom()}, {beside.size.width, spaceHeight}}, spaces, 60, spaceHeight);

  int picture = 0;
  double listTop = forLines.getBottom();
  std::vector<SparePlace> places;
  for (const auto& part : parts) {
    switch (roleOf(part)) {
      case Role::Line: {
        const Rect line = forLines.next();
        places.push_back({line.center(), {line.size.width * 0.9, std::min(40.0, line.size.height * 0.9)}, 1});
        break;
      }
      case Role::Strip: {
        const Rect line = forLines.next();
        const Size size{line.size.width * 0.9, std::min(40.0, line.size.height * 0.9)};
        places.push_back({line.center() - Point{size.width, size.height} * 0.5, size});
        break;
      }
      case Role::Picture: {
        // Pictures stand around the place, which answers to touches in their middle.
        const Point at{body.left() + (picture % columns + 0.5) * side, body.top() - (picture / columns + 0.5) * side};
        places.push_back({at, {side / 2, side / 2}, 1});
        ++picture;
        break;
      }
      case Role::List:
        listTop -= listHeight;
        places.push_back({{free.left(), listTop}, {free.size.width, listHeight}});  // rows may be as wide
        break;
      case Role::Space: {
        const Rect space = forSpaces.next();
        places.push_back({space.origin, space.size});
        break;
      }
      case Role::Ground: {
        // As high as the layout, since what grows with the screen does so by what a ground lacks.
        const Rect ground = withoutRim({{}, whole});
        places.push_back({{ground.left(), 0}, {ground.size.width, whole.height}, -1});
        break;
      }
      case Role::Body: {
        const Rect inside = withoutRim(touched);
        places.push_back({inside.origin, inside.size});
        break;
      }
    }
  }
  return places;
}

}  // namespace kingdom
