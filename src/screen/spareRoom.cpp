#include "screen/spareRoom.h"

#include <algorithm>
#include <cctype>
#include <string>

namespace kingdom {

namespace {

enum class Role { Line, Picture, List, Ground, Body };

/// The words of a name in small letters, each after a blank: "m_heroIconBG" is " m hero icon bg".
std::string wordsOf(std::string_view name) {
  const auto isUpper = [&](std::size_t i) {
    return i < name.size() && std::isupper(static_cast<unsigned char>(name[i]));
  };
  std::string words = " ";
  for (std::size_t i = 0; i < name.size(); ++i) {
    if (i > 0 && isUpper(i) && (!isUpper(i - 1) || (i + 1 < name.size() && !isUpper(i + 1)))) words += ' ';
    words += name[i] == '_' ? ' ' : static_cast<char>(std::tolower(static_cast<unsigned char>(name[i])));
  }
  return words;
}

bool tellsOf(const std::string& words, std::initializer_list<const char*> beginnings) {
  return std::ranges::any_of(beginnings, [&](const char* word) { return words.find(word) != std::string::npos; });
}

Role roleOf(const SparePart& part) {
  if (!part.isPlace) return Role::Line;
  const std::string words = wordsOf(part.name);
  if (tellsOf(words, {" bg", " wall", " ground"})) return Role::Ground;
  if (isListName(part.name)) return Role::List;
  return tellsOf(words, {" icon", " pic", " head", " flag", " item"}) ? Role::Picture : Role::Body;
}

double area(const Rect& rect) { return rect.size.width * rect.size.height; }

/// The largest part in which nothing stands. What covers nearly all of the layout doesn't count.
Rect freePart(Size whole, std::vector<Rect> taken) {
  const Rect all{{}, whole};
  std::erase_if(taken, [&](const Rect& rect) { return area(rect) > area(all) * 0.9; });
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

bool isListName(std::string_view name) { return tellsOf(wordsOf(name), {"list", "table"}); }

std::vector<SparePlace> spareRoom(const std::vector<SparePart>& parts, Size whole, const std::vector<Rect>& taken) {
  const auto countOf = [&](Role role) { return static_cast<int>(std::ranges::count(parts, role, roleOf)); };
  const int pictures = countOf(Role::Picture);
  const int lists = countOf(Role::List);
  const Rect free = freePart(whole, taken);
  const Rect body = withoutRim(free);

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
        places.push_back({{free.left(), listTop}, {free.size.width, listHeight}});  // rows may be as wide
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
