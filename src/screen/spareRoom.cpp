#include "screen/spareRoom.h"

#include <algorithm>
#include <cctype>

namespace kingdom {

namespace {

enum class Role { Line, Picture, List, Ground, Body };

/// Whether a name has one of these words, however it is written.
bool tellsOf(std::string_view name, std::initializer_list<std::string_view> words) {
  const auto isSame = [](unsigned char a, unsigned char b) { return std::tolower(a) == b; };
  return std::ranges::any_of(words, [&](std::string_view word) {
    return std::search(name.begin(), name.end(), word.begin(), word.end(), isSame) != name.end();
  });
}

Role roleOf(const SparePart& part) {
  if (!part.isPlace) return Role::Line;
  if (tellsOf(part.name, {"bg", "wall", "ground"})) return Role::Ground;
  if (isListName(part.name)) return Role::List;
  return tellsOf(part.name, {"icon", "pic", "head", "flag", "item"}) ? Role::Picture : Role::Body;
}

double area(const Rect& rect) { return rect.size.width * rect.size.height; }

/// The largest part in which nothing stands. What covers most of the layout doesn't count.
Rect freePart(Size whole, std::vector<Rect> taken) {
  const Rect all{{}, whole};
  std::erase_if(taken, [&](const Rect& rect) { return area(rect) > area(all) / 2; });
  std::ranges::sort(taken, {}, &Rect::bottom);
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
        bottom = std::max(bottom, rect.top());
      }
      reachUp(whole.height);
    }
  }
  return area(largest) > 0 ? largest : all;
}

Rect withoutRim(const Rect& rect) {
  constexpr double rim = 0.05;
  const Point edge{rect.size.width * rim, rect.size.height * rim};
  return {rect.origin + edge, {rect.size.width - 2 * edge.x, rect.size.height - 2 * edge.y}};
}

/// Hands out places side by side from the top, in as few columns as the height allows.
class Grid {
 public:
  Grid(const Rect& room, int count, double pitch) : room(room) {
    constexpr double lowest = 28;
    const int fitting = std::max(1, static_cast<int>(room.size.height / lowest));
    columns = std::max(1, (count + fitting - 1) / fitting);
    const int rows = std::max(1, (count + columns - 1) / columns);
    cell = {room.size.width / columns, std::min(pitch, room.size.height / rows)};
    bottom = room.top() - rows * cell.height;
  }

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

bool isListName(std::string_view name) { return tellsOf(name, {"list", "table"}); }

std::vector<SparePlace> spareRoom(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken) {
  const auto countOf = [&](Role role) { return static_cast<int>(std::ranges::count(parts, role, roleOf)); };
  const int pictures = countOf(Role::Picture);
  const int lists = countOf(Role::List);
  const Rect body = withoutRim(freePart(whole, taken));

  const double side = pictures ? std::min({100.0, body.size.height / pictures, body.size.width / 4}) : 0;
  const Rect beside{{body.left() + side, body.bottom()}, {body.size.width - side, body.size.height}};
  const double share = lists ? 0.5 : 1;  // of the height, for the lines
  const Rect top{{beside.left(), beside.top() - beside.size.height * share},
                 {beside.size.width, beside.size.height * share}};
  Grid lines(top, countOf(Role::Line), 45);
  const double listHeight = lists ? (lines.getBottom() - body.bottom()) / lists : 0;

  double pictureTop = body.top();
  double listTop = lines.getBottom();
  std::vector<SparePlace> places;
  for (const auto& part : parts) {
    switch (roleOf(part)) {
      case Role::Line: {
        const Rect line = lines.next();
        places.push_back(
            {line.center(), {std::min(200.0, line.size.width * 0.9), std::min(40.0, line.size.height * 0.9)}, 1});
        break;
      }
      case Role::Picture:
        // Pictures stand around the place, which answers to touches in their middle.
        places.push_back({{body.left() + side / 2, pictureTop - side / 2}, {side / 2, side / 2}, 1});
        pictureTop -= side;
        break;
      case Role::List:
        listTop -= listHeight;
        places.push_back({{beside.left(), listTop}, {beside.size.width, listHeight}});
        break;
      case Role::Ground: {
        const Rect ground = withoutRim({{}, whole});
        places.push_back({ground.origin, ground.size, -1});
        break;
      }
      case Role::Body: places.push_back({body.origin, body.size}); break;
    }
  }
  return places;
}

}  // namespace kingdom
