/*
 * Value types for places, sizes, colours and affine transforms, with y growing upwards, as a
 * rectangle's origin is its lower left corner. Comparisons are exact, member by member, without
 * tolerance for rounding.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace kingdom {

struct Point {
  double x = 0;
  double y = 0;

  friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
  friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
  friend Point operator*(Point a, double factor) { return {a.x * factor, a.y * factor}; }
  friend bool operator==(Point a, Point b) = default;
};

struct Size {
  double width = 0;
  double height = 0;

  friend bool operator==(Size a, Size b) = default;
};

struct Rect {
  Point origin;
  Size size;

  double left() const { return origin.x; }
  double right() const { return origin.x + size.width; }
  double bottom() const { return origin.y; }
  double top() const { return origin.y + size.height; }
  Point center() const { return {origin.x + size.width / 2, origin.y + size.height / 2}; }
  /// The edges belong to the rectangle.
  bool contains(Point p) const { return p.x >= left() && p.x <= right() && p.y >= bottom() && p.y <= top(); }
  // Touching is enough: 0 to 10 and 10 to 20 intersect.
  bool intersects(const Rect& other) const {
    return left() <= other.right() && other.left() <= right() && bottom() <= other.top() && other.bottom() <= top();
  }
  friend bool operator==(const Rect& a, const Rect& b) = default;
};

struct Color {
  std::uint8_t r = 255;
  std::uint8_t g = 255;
  std::uint8_t b = 255;

  friend bool operator==(Color a, Color b) = default;
};

namespace colors {
inline constexpr Color white{255, 255, 255};
inline constexpr Color black{0, 0, 0};
inline constexpr Color red{255, 0, 0};
inline constexpr Color green{0, 255, 0};
}  // namespace colors

/// Moves, turns and stretches points from one space into another.
struct Transform {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  /// First this one, then the other.
  Transform then(const Transform& o) const {
    // Order matters: doubling and then moving by 5 takes x = 3 to 11 (a = 2, tx = 5), while moving
    // first gives 16 (a = 2, tx = 10).
    return {o.a * a + o.c * b, o.b * a + o.d * b,          o.a * c + o.c * d,
            o.b * c + o.d * d, o.a * tx + o.c * ty + o.tx, o.b * tx + o.d * ty + o.ty};
  }
  double determinant() const { return a * d - b * c; }
  /// Meaningless while the determinant is 0: something scaled to nothing has no way back.
  Transform inverse() const {
    // Undoes apply: for a = d = 2, b = c = 0 and tx = 5 the scale is 4, the new a is 0.5 and the
    // new tx -2.5, so 11 goes back to 3. A scale of 0 gives infinities or NaN, not an exception,
    // and the caller has to deal with them.
    const double scale = determinant();
    return {d / scale, -b / scale, -c / scale, a / scale, (c * ty - d * tx) / scale, (b * tx - a * ty) / scale};
  }
};

}  // namespace kingdom
