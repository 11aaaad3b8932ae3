#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// The named animations of one loaded layout. They run on its root node and end with it.
class AnimationManager : public Object {
 public:
  struct Sequence {
    std::string name;
    double seconds = 1;
    /// When the sequence passes which callback: "2:onHalfWay" addresses the screen, "1:..." the document controller.
    std::map<std::string, double> calls;
  };
  static constexpr int noSequence = -1;

  AnimationManager(const Ref<Node>& root, std::string controllerName, std::vector<Sequence> sequences);

  std::string_view kind() const override { return "AnimationManager"; }
  /// The document controller that the layout names, or "".
  const std::string& getControllerName() const { return controllerName; }
  /// What starts by itself when the layout is loaded.
  int getAutoPlaySequenceId() const { return autoPlay; }
  void setAutoPlaySequenceId(int id) { autoPlay = id; }

  /// Starts a sequence in place of the one that runs; false when there is none of that id or name.
  bool runAnimationsForSequenceId(int id, double tween = 0);
  bool runAnimationsForSequenceNamed(std::string_view name, double tween = 0);
  /// The sequence that runs, or "".
  const std::string& getRunningSequenceName() const { return running; }
  const std::string& getLastCompletedSequenceName() const { return completed; }
  void setCompletedCallback(std::function<void(const std::string& sequence)> callback) {
    whenCompleted = std::move(callback);
  }

  std::vector<std::string> getTimelineCallbacks() const;
  void setTimelineCallback(std::string text, std::function<void()> callback) {
    timelineCallbacks[std::move(text)] = std::move(callback);
  }

 private:
  void finish(const std::string& name);

  WeakRef<Node> root;
  std::string controllerName;
  std::vector<Sequence> sequences;
  int autoPlay = noSequence;
  std::string running;
  std::string completed;
  Ref<Action> action;
  std::function<void(const std::string&)> whenCompleted;
  std::map<std::string, std::function<void()>> timelineCallbacks;
};

/// What a screen needs of its layout file.
struct LayoutRequest {
  struct Part {
    std::string name;
    std::function<Ref<Node>()> make;
    std::string callback;   ///< of a control; "" for none
    std::string group;      ///< the name of the node that it belongs to, if the screen knows it
    bool isPlace = false;   ///< a plain node, in which others stand
    bool isNeeded = false;  ///< there is no screen without it; what else the layout lacks the screen makes
  };

  std::string file;
  std::string controller;  ///< the document controller that the layout is known to name
  std::vector<Part> parts;
  std::optional<Size> container;  ///< laid out against this size in place of the screen's
};

/// What a layout file held. Everything below `root` belongs to it.
struct LoadedLayout {
  struct Outlet {
    std::string name;
    Ref<Node> node;
  };
  struct Callback {
    std::string name;
    Ref<Node> node;
    int events = 0;  ///< the control events that the layout binds it to
  };
  struct Animated {
    Ref<AnimationManager> manager;
    std::vector<Outlet> outlets;  ///< of the document controller
    std::vector<Callback> callbacks;
  };

  Ref<Node> root;  ///< null when the file cannot be read
  std::vector<Outlet> outlets;
  std::vector<Callback> callbacks;
  std::vector<Animated> animated;  ///< the layout's own first, then those of layouts inside it
};

/// Reads layout files. A game that has the files puts its own reader into the engine.
class LayoutReader : public Object {
 public:
  std::string_view kind() const override { return "LayoutReader"; }
  virtual LoadedLayout load(const LayoutRequest& request) = 0;
};

/// Works without files: every node that a screen asks for is there, at a place and size that can be set.
///
/// Unless told otherwise, plain nodes cover the layout and everything else gets a tile of its own, from the lower left.
/// A button is known by its callback, without a name of its own, as in many a layout file.
class DeclaredLayouts : public LayoutReader {
 public:
  struct Place {
    std::optional<Point> position;
    std::optional<Size> size;
    std::string parent;  ///< the name of another node; "" for the root
    bool missing = false;
    bool hidden = false;
  };
  struct Settings {
    bool fails = false;
    std::optional<Size> size;
    std::map<std::string, Place> places;
    std::vector<AnimationManager::Sequence> sequences;
    std::string autoPlay;
  };

  /// The settings of a layout by its name without ".ccbi"; they hold from its next load on.
  Settings& operator[](std::string_view file);
  /// The same as data: {"Name": {"size": [w, h], "fails": true, "autoPlay": "loop", "sequences": {"loop": 1.5},
  /// "nodes": {"m_list": {"at": [x, y], "size": [w, h], "in": "m_body", "missing": true, "hidden": true}}}}
  void configure(const Value& layouts);
  /// As a game may have them: with nothing but the buttons and the nodes that have been given a place.
  void setSparing(bool value) { isSparing = value; }
  LoadedLayout load(const LayoutRequest& request) override;

 private:
  std::map<std::string, Settings, std::less<>> settings;
  bool isSparing = false;
};

}  // namespace kingdom
