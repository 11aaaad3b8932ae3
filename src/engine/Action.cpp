/*
 * Implements what nodes do over time: timed changes, plain calls, and the sequences, spawns and
 * repetitions that combine them. step() hands back the time that an action did not need, so a
 * sequence loses none between its parts. restart() has to come before the first step(), since a
 * spawn fills its list of running actions there and would otherwise be done at once.
 */
#include "engine/Action.h"

#include "engine/Engine.h"

namespace kingdom {

namespace {

/// Goes from 0 to 1 over its time.
class Interval : public Action {
 public:
  explicit Interval(double seconds) : length(std::max<Microseconds>(toMicroseconds(seconds), 0)) {}

  // `unfinished` is -1, a time that cannot have passed, and so marks a run that has not begun. The
  // next step() then calls begin(), which lets an action read its starting values when its turn
  // comes and not when it was made.
  void restart() override { passed = unfinished; }
  Microseconds step(Node& node, Microseconds time) final {
    if (passed == unfinished) {
      passed = 0;
      begin(node);
    }
    passed += time;
    // Half a second stepped by 0.7 shows its end and returns 0.2 seconds. A length of 0 fails this
    // test at once, so nothing is divided by zero.
    if (passed < length) {
      show(node, bend(static_cast<double>(passed) / static_cast<double>(length)));
      return unfinished;
    }
    show(node, bend(1));
    return passed - length;
  }

  Ease bend = [](double part) { return part; };

 protected:
  virtual void begin(Node&) {}
  virtual void show(Node&, double) {}

 private:
  Microseconds length;
  Microseconds passed = unfinished;
};

/// Changes something by a difference that is fixed at the start, in steps, so that several of them add up.
template <class T, class Difference, class Apply>
class Change : public Interval {
 public:
  Change(double seconds, Difference difference, Apply apply)
      : Interval(seconds), difference(std::move(difference)), apply(std::move(apply)) {}

 private:
  void begin(Node& node) override {
    whole = difference(node);
    shown = 0;
  }
  void show(Node& node, double part) override {
    // Applies only the part since the last step. With a whole of 100, parts of 0.25, 0.6 and 1 add
    // 25, 35 and 40, and whatever else moved the node in between is kept.
    apply(node, whole * (part - shown));
    shown = part;
  }

  Difference difference;
  Apply apply;
  T whole{};
  double shown = 0;
};

template <class T, class Difference, class Apply>
Ref<Action> change(double seconds, Difference difference, Apply apply) {
  return make<Change<T, Difference, Apply>>(seconds, std::move(difference), std::move(apply));
}

class Call : public Action {
 public:
  explicit Call(std::function<void(Node&)> function) : function(std::move(function)) {}
  void restart() override {}
  Microseconds step(Node& node, Microseconds time) override {
    // The copy outlives this action, which the function may cause to be destroyed. A call takes no
    // time and hands all of it on.
    const auto alive = function;
    if (alive) engine().guarded([&] { alive(node); });  // what comes after it goes on
    return time;
  }

 private:
  std::function<void(Node&)> function;
};

class Sequence : public Action {
 public:
  explicit Sequence(ActionList actions) : actions(std::move(actions)) {}
  void restart() override {
    at = 0;
    if (!actions.empty()) actions[0]->restart();
  }
  Microseconds step(Node& node, Microseconds time) override {
    const auto alive = refTo(*this);
    while (at < actions.size()) {
      // With delays of 0.3 and 0.5 and a step of 0.4 seconds, the first returns 0.1, and the
      // second is restarted and uses that in the same frame.
      time = actions[at]->step(node, time);
      if (time == unfinished || !node.isActing()) return unfinished;
      if (++at < actions.size()) actions[at]->restart();
    }
    return time;
  }

 private:
  ActionList actions;
  std::size_t at = 0;
};

class Spawn : public Action {
 public:
  explicit Spawn(ActionList actions) : actions(std::move(actions)) {}
  void restart() override {
    running = actions;
    for (const auto& action : running) action->restart();
  }
  Microseconds step(Node& node, Microseconds time) override {
    const auto alive = refTo(*this);
    Microseconds left = time;
    for (const auto& action : std::vector(running)) {
      const Microseconds over = action->step(node, time);
      if (!node.isActing()) return unfinished;
      if (over == unfinished) continue;
      // The smallest rest belongs to the longest action: lengths of 0.2 and 0.3 stepped by 0.5
      // leave 0.3 and 0.2, and the spawn returns 0.2.
      left = std::min(left, over);
      std::erase(running, action);
    }
    return running.empty() ? left : unfinished;
  }

 private:
  ActionList actions;
  ActionList running;
};

/// A round comes once a frame at most: after a day in the background a clock ticks once, not a day's seconds.
class Repeat : public Action {
 public:
  static constexpr int forever = -1;

  Repeat(Ref<Action> action, int times) : action(std::move(action)), times(times) {}
  void restart() override {
    done = 0;
    begin(0);
  }
  Microseconds step(Node& node, Microseconds time) override {
    const auto alive = refTo(*this);
    if (done == times) return time;
    passed += time;
    // `ahead` is handed over once, with the round's first step. For rounds of 1 second and steps
    // of 0.4, the third step leaves 0.2, so the first step of the next round gets 0.6. A single
    // step of 5 seconds leaves 4, more than a round, and the next starts at 0.
    const Microseconds left = action->step(node, time + std::exchange(ahead, 0));
    if (left == unfinished || !node.isActing()) return unfinished;
    if (++done == times) return left;
    // The next round begins where this one ended, unless that is a whole round ago.
    begin(left < passed - left ? left : 0);
    return unfinished;
  }

 private:
  void begin(Microseconds already) {
    action->restart();
    passed = ahead = already;
  }

  Ref<Action> action;
  int times;
  int done = 0;
  Microseconds passed = 0;  ///< since the round began
  Microseconds ahead = 0;   ///< of that, what the round has not been told yet
};

void moveNode(Node& node, Point way) { node.setPosition(node.getPosition() + way); }
void turnNode(Node& node, double degrees) { node.setRotation(node.getRotation() + degrees); }

}  // namespace

Ref<Action> delay(double seconds) { return make<Interval>(seconds); }
Ref<Action> callFunc(std::function<void()> function) {
  return make<Call>([function = std::move(function)](Node&) {
    if (function) function();
  });
}
Ref<Action> sequence(ActionList actions) { return make<Sequence>(std::move(actions)); }
Ref<Action> spawn(ActionList actions) { return make<Spawn>(std::move(actions)); }
// Negative counts become 0, which does nothing, because -1 would mean forever.
Ref<Action> repeat(Ref<Action> action, int times) { return make<Repeat>(std::move(action), std::max(times, 0)); }
Ref<Action> repeatForever(Ref<Action> action) { return make<Repeat>(std::move(action), Repeat::forever); }

Ref<Action> moveBy(double seconds, Point way) {
  return change<Point>(
      seconds, [way](Node&) { return way; }, moveNode);
}
// The way is measured when the action begins. A moveBy() running at the same time is added to it,
// so the node then ends that much off the target.
Ref<Action> moveTo(double seconds, Point target) {
  return change<Point>(
      seconds, [target](Node& node) { return target - node.getPosition(); }, moveNode);
}
Ref<Action> scaleTo(double seconds, double x, double y) {
  return change<Point>(
      seconds,
      [x, y](Node& node) {
        return Point{x - node.getScaleX(), y - node.getScaleY()};
      },
      [](Node& node, Point more) {
        node.setScaleX(node.getScaleX() + more.x);
        node.setScaleY(node.getScaleY() + more.y);
      });
}
Ref<Action> scaleTo(double seconds, double scale) { return scaleTo(seconds, scale, scale); }

namespace {

/// Opacity is a whole number, so it is shown between its two ends and not added up.
class Fade : public Interval {
 public:
  Fade(double seconds, int target) : Interval(seconds), target(target) {}

 private:
  void begin(Node& node) override { start = node.getOpacity(); }
  // Going from 255 to 0, half the time gives 127.5, shown as 128. The rounding does not build up,
  // because each step reckons from `start`.
  void show(Node& node, double part) override { node.setOpacity(std::round(start + (target - start) * part)); }

  int target;
  int start = 0;
};

}  // namespace

Ref<Action> fadeTo(double seconds, int opacity) { return make<Fade>(seconds, opacity); }
Ref<Action> fadeIn(double seconds) { return fadeTo(seconds, 255); }
Ref<Action> fadeOut(double seconds) { return fadeTo(seconds, 0); }
Ref<Action> rotateBy(double seconds, double degrees) {
  return change<double>(
      seconds, [degrees](Node&) { return degrees; }, turnNode);
}
Ref<Action> rotateTo(double seconds, double degrees) {
  return change<double>(
      seconds, [degrees](Node& node) { return degrees - node.getRotation(); }, turnNode);
}
Ref<Action> show() {
  return make<Call>([](Node& node) { node.setVisible(true); });
}
Ref<Action> hide() {
  return make<Call>([](Node& node) { node.setVisible(false); });
}
Ref<Action> removeSelf() {
  return make<Call>([](Node& node) { node.removeFromParent(); });
}

// All three curves map 0 to 0 and 1 to 1, so an eased action still ends on its target. Halfway
// they give 0.25, 0.75 and 0.5.
double easeIn(double part) { return part * part; }
double easeOut(double part) { return part * (2 - part); }
double easeInOut(double part) { return part * part * (3 - 2 * part); }

Ref<Action> ease(Ref<Action> action, Ease ease) {
  const auto interval = std::dynamic_pointer_cast<Interval>(action);
  if (!interval) throw Error("only an action with a length can be eased");
  // Changes the given action itself; a second ease replaces the first.
  interval->bend = ease;
  return action;
}

}  // namespace kingdom
