#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Files.h"
#include "engine/FrameCache.h"
#include "engine/LayoutReader.h"
#include "engine/Node.h"
#include "engine/Random.h"
#include "engine/Scheduler.h"
#include "engine/UserDefault.h"

namespace kingdom {

enum class TouchPhase { Began, Moved, Ended, Cancelled };
enum class Platform { IOS, Android, Other };

/// The running scene with its clock, touches and resources. The game makes one, draws its scene, passes every frame
/// and touch to it, and ends it last. Everything happens on the thread that made it.
class Engine {
 public:
  /// Files that last are kept below the writable path; an empty one keeps them in memory only.
  explicit Engine(std::string writablePath = {});
  ~Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;

  Node& scene() { return *root; }
  Size getScreenSize() const { return root->getContentSize(); }
  void setScreenSize(Size size) { root->setContentSize(size); }

  /// One frame: timers, then per-frame updates, then actions. Settings that changed are saved every few seconds.
  void frame(double seconds);
  /// Plays that much time in frames of a tenth of a second.
  void run(double seconds);
  /// Seconds that all frames have taken together.
  double elapsed() const { return toSeconds(clock); }

  /// Passes on one event of a finger; true when a node has claimed that touch.
  bool touch(TouchPhase phase, Point point, int finger = 0);

  /// What happens with an error that a timer, touch or node event raised. It never gets past the engine.
  std::function<void(const std::string& message)> onError;
  /// The game's text of an id, for markup that names one.
  std::function<std::string(const std::string& id)> textById;
  /// Plays a music file that is not among the game's own sounds, once or again and again.
  std::function<void(const std::string& file, bool isLooped)> playMusic;
  /// The device that the game runs on; at first what it was built for.
  Platform platform;
  /// Runs something that must not end the engine's own work.
  void guarded(const std::function<void()>& work);

  Scheduler scheduler;
  Files files;
  UserDefault defaults;
  FrameCache frames;
  TextureCache textures;
  Ref<LayoutReader> layouts;
  Random random;

 private:
  friend class Node;

  struct Claim {
    Ref<Node> node;
    std::vector<int> rows;  ///< in which it stood
  };
  struct Touch {
    int finger;
    std::vector<Claim> claimed;
    Ref<Node> list;  ///< around a button that keeps the finger from all others
  };

  void stepActions(Microseconds time);

  Ref<Node> root;
  std::vector<WeakRef<Node>> acting;
  std::vector<Touch> touches;
  bool isSaved = true;  ///< the settings; a disk that refuses them is reported once
  Microseconds clock = 0;
  Engine* previous;
};

/// The engine that was made last and still exists; an Error without one.
Engine& engine();
bool hasEngine();

}  // namespace kingdom
