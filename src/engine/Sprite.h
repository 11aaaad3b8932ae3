#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/FrameCache.h"
#include "engine/Node.h"

namespace kingdom {

/// A picture in its own size.
class Sprite : public Node {
 public:
  Sprite();
  ~Sprite() override;
  /// The picture of that name, or null when there is none.
  static Ref<Sprite> create(std::string_view frameName);
  std::string_view kind() const override { return "Sprite"; }

  /// False, and no change, when there is no such picture.
  bool setFrame(std::string_view name);
  virtual void setFrame(const Ref<SpriteFrame>& value);
  const Ref<SpriteFrame>& getFrame() const { return frame; }
  /// The name of the picture, or "".
  std::string getFrameName() const { return frame ? frame->name : std::string(); }
  bool isGray() const { return gray; }
  void setGray(bool value) { gray = value; }
  void setFlipX(bool value) { flipX = value; }
  bool isFlipX() const { return flipX; }
  /// Drawn as light on what is behind it.
  void setGlowing(bool value) { glowing = value; }
  bool isGlowing() const { return glowing; }

 private:
  Ref<SpriteFrame> frame;
  bool gray = false;
  bool flipX = false;
  bool glowing = false;
};

/// A picture whose middle stretches to any size.
class Scale9Sprite : public Sprite {
 public:
  Scale9Sprite();
  ~Scale9Sprite() override;
  static Ref<Scale9Sprite> create(std::string_view frameName);
  std::string_view kind() const override { return "Scale9Sprite"; }
  using Sprite::setFrame;
  void setFrame(const Ref<SpriteFrame>& value) override;
  /// How much of the picture stays as it is along each edge; 0 for a third of it.
  double getInset() const { return inset; }
  void setInset(double value) { inset = value; }

 private:
  double inset = 0;
};

/// A rectangle of one colour.
class ColorLayer : public Node {
 public:
  ColorLayer(Color color, int opacity, Size size);
  std::string_view kind() const override { return "ColorLayer"; }
};

/// Draws its sprites in one go; otherwise a node like any other.
class BatchNode : public Node {
 public:
  std::string_view kind() const override { return "BatchNode"; }
};

/// Shows its children only where its content lies, and keeps touches on them to that place.
class ClippingNode : public Node {
 public:
  explicit ClippingNode(Size size = {}) { setContentSize(size); }
  std::string_view kind() const override { return "ClippingNode"; }
  bool clipsAt(Point world) const override { return !containsWorldPoint(world); }
};

/// Shows part of a picture, from 0 to 100.
class ProgressTimer : public Sprite {
 public:
  /// A bar grows from the left, an arc clockwise from the top.
  enum class Shape { Bar, Arc };

  static Ref<ProgressTimer> create(std::string_view frameName);
  std::string_view kind() const override { return "ProgressTimer"; }
  Shape getShape() const { return shape; }
  void setShape(Shape value) { shape = value; }
  double getPercentage() const { return percentage; }
  void setPercentage(double value) { percentage = std::clamp(value, 0.0, 100.0); }

 private:
  Shape shape = Shape::Bar;
  double percentage = 0;
};

/// Sparks, snow and smoke. One that ends by itself takes itself out of the scene if it is told to.
class ParticleSystem : public Node {
 public:
  explicit ParticleSystem(std::string name, double seconds = 2);
  std::string_view kind() const override { return "Particle"; }
  void setAutoRemoveOnFinish(bool value);
  bool isLooping() const { return !autoRemove; }

  /// The picture of its sparks, and the factors by which they blend with what is behind them.
  struct Paint {
    std::string texture;
    int source = 0x0302;  ///< by opacity
    int destination = 1;
    bool operator==(const Paint&) const = default;
  };
  const Paint& getPaint() const { return paint; }
  void setPaint(Paint value) { paint = std::move(value); }

  struct Tint {
    Color color;
    std::uint8_t opacity = 255;
    bool operator==(const Tint&) const = default;
  };
  /// What a place changes about its sparks; the rest is as the particle's own file says.
  struct Sparks {
    std::optional<Point> spread;  ///< how far from its place they start, to each side
    std::optional<int> most;      ///< at a time
    std::optional<Tint> start;
    std::optional<Tint> end;
    std::optional<bool> followIt;  ///< those that fly already move along with it
  };
  const Sparks& getSparks() const { return sparks; }
  void setSparks(Sparks value) { sparks = value; }

 protected:
  void onEnter() override;

 private:
  double seconds;
  bool autoRemove = false;
  Paint paint;
  Sparks sparks;
  Ref<Action> ending;
};

/// A figure moved by its bones.
class SkeletonAnimation : public Node {
 public:
  SkeletonAnimation(std::string json, std::string atlas);
  std::string_view kind() const override { return "Skeleton"; }

  const std::string& getJson() const { return json; }
  const std::string& getAtlas() const { return atlas; }
  void setAnimation(int track, std::string animation, bool loop);
  const std::string& getAnimation() const { return playing; }
  bool isLooping() const { return loops; }
  /// How long each animation takes; 1 second unless the game knows better.
  void setDuration(double value) { seconds = value; }
  /// Called each time an animation has come to its end.
  void setCompleteHandler(std::function<void(const std::string& animation)> handler) { completed = std::move(handler); }
  /// What happens on the way, by name, and how many seconds after the animation has begun.
  void setEvents(std::map<std::string, double> value) { events = std::move(value); }
  void setEventHandler(std::function<void(const std::string& event)> handler) { happened = std::move(handler); }

 private:
  std::string json;
  std::string atlas;
  std::string playing;
  bool loops = false;
  double seconds = 1;
  std::map<std::string, double> events;
  Ref<Action> action;
  std::function<void(const std::string&)> completed;
  std::function<void(const std::string&)> happened;
};

}  // namespace kingdom
