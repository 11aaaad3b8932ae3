/*
 * Drives the running game: it holds the scene's root, moves the clock on, steps scheduled work and
 * then actions in each frame, and brings touches to nodes. Action steps and touch handlers run
 * inside guarded(), which turns exceptions into reports so that one failure does not stop the
 * rest. As such code may change the scene at any moment, the loops walk copies and check nodes
 * again before using them.
 */
#include "engine/Engine.h"

#include <deque>
#include <exception>
#include <thread>

#include "engine/Action.h"
#include "engine/Control.h"
#include "engine/TableView.h"
#include "engine/calls.h"
#include "engine/touched.h"

namespace kingdom {

namespace {

Engine* current = nullptr;
std::thread::id home;  ///< the thread that everything happens on

#if defined(__ENVIRONMENT_IPHONE_OS_VERSION_MIN_REQUIRED__)
constexpr Platform builtFor = Platform::IOS;
#elif defined(__ANDROID__)
constexpr Platform builtFor = Platform::Android;
#else
constexpr Platform builtFor = Platform::Other;
#endif

int callsUnderWay = 0;
std::deque<std::shared_ptr<void>> keptForCallers;

struct Call {
  Call() { ++callsUnderWay; }
  ~Call() {
    if (callsUnderWay == 1) {
      // Only the outermost call gets here. Each entry is emptied before it is popped, since a
      // destructor run by this may keep further things, which land at the back and are freed by
      // the same loop.
      for (; !keptForCallers.empty(); keptForCallers.pop_front()) keptForCallers.front() = nullptr;
    }
    --callsUnderWay;
  }
};

std::vector<WeakRef<Node>> claimants;  ///< of the touch that began last

template <class T>
bool isA(const Ref<Node>& node) {
  return dynamic_cast<const T*>(node.get()) != nullptr;
}

bool isListAround(const Ref<Node>& node, const Ref<Node>& button) {
  if (!isA<ScrollView>(node) || !isA<ControlButton>(button)) return false;
  const Node* outer = button->getParent();
  while (outer && outer != node.get()) outer = outer->getParent();
  return outer;
}

void report(const Engine& engine, const std::string& message) {
  if (engine.onError) engine.onError(message);
}

}  // namespace

// Holds the thing until the outermost guarded() call ends. With a single call or none under way,
// nothing is kept.
void keepForCallers(std::shared_ptr<void> thing) {
  if (callsUnderWay > 1) keptForCallers.push_back(std::move(thing));
}

std::vector<Ref<Node>> touchedNodes() {
  std::vector<Ref<Node>> nodes;
  for (const auto& claimant : claimants) {
    if (const auto node = claimant.lock()) nodes.push_back(node);
  }
  return nodes;
}

Engine& engine() {
  if (!current) throw Error("the engine is not running");
  return *current;
}

bool hasEngine() { return current != nullptr; }

Engine::Engine(std::string writablePath)
    : platform(builtFor),
      files(std::move(writablePath)),
      defaults(files),
      frames(files, textures),
      layouts(make<DeclaredLayouts>()),
      root(make<Node>()),
      previous(current) {
  current = this;
  home = std::this_thread::get_id();
  root->setName("scene");
  root->setContentSize({640, 852});
  root->enter();
}

// `current` still points here while the tree and the scheduler's entries are let go, so engine()
// works in their destructors. The settings are saved after that, to include what those changed.
Engine::~Engine() {
  root->exit();
  root->cleanup();
  root->removeAllChildren();
  std::exchange(scheduler.entries, {});  // what they hold may need the engine as it ends
  defaults.save();
  current = previous;
}

void Engine::guarded(const std::function<void()>& work) {
  if (std::this_thread::get_id() != home) return report(*this, "called from another thread than the engine's");
  const Call call;
  try {
    work();
  } catch (const std::exception& error) {
    report(*this, error.what());
  } catch (...) {
    report(*this, "something that is no std::exception was thrown");
  }
}

void Engine::frame(double seconds) {
  const Microseconds time = std::max<Microseconds>(toMicroseconds(seconds), 0);
  clock += time;
  scheduler.frame(time);
  stepActions(time);
  // Writing takes about as long as a frame.
  constexpr Microseconds pause = 5'000'000;
  // Goes on only when the clock has crossed a multiple of 5 seconds: from 4.9 to 5.1 the quotient
  // rises from 0 to 1.
  if (clock / pause == (clock - time) / pause) return;
  // Reports only the change from success to failure, so a lasting fault is named once.
  const bool wasSaved = std::exchange(isSaved, defaults.save());
  if (wasSaved && !isSaved) report(*this, "the settings cannot be saved");
}

void Engine::run(double seconds) {
  constexpr Microseconds longest = 100'000;
  // 0.25 seconds become frames of 0.1, 0.1 and 0.05; 0 or less runs none.
  for (Microseconds left = toMicroseconds(seconds); left > 0; left -= longest) {
    frame(toSeconds(std::min(left, longest)));
  }
}

void Engine::stepActions(Microseconds time) {
  // With the list taken away, nodes added to `acting` during the round wait for the next frame.
  const auto round = std::exchange(acting, {});
  for (const auto& entry : round) {
    const auto node = entry.lock();
    if (!node) continue;
    if (node->running && !node->actions.empty()) {
      const auto alive = node->lineage();
      for (const auto& action : std::vector(node->actions)) {
        const bool current = std::find(node->actions.begin(), node->actions.end(), action) != node->actions.end();
        if (!current || !node->running) continue;
        // Stays true when step() throws, so a failing action is removed and does not fail anew
        // each frame.
        bool done = true;  // also after an error
        node->stepping = action.get();
        guarded([&] { done = action->step(*node, time) != Action::unfinished; });
        // If `stepping` was cleared meanwhile, the action was stopped from within its own step,
        // and stopping it again could end a new run.
        const bool isStopped = !std::exchange(node->stepping, nullptr);  // and may have been started anew
        if (done && !isStopped) node->stopAction(action);
      }
    }
    node->acting = !node->actions.empty();
    if (node->acting) acting.push_back(node);
  }
}

bool Engine::touch(TouchPhase phase, Point point, int finger) {
  if (phase == TouchPhase::Began) {
    // A finger that comes down twice has been lost in between.
    touch(TouchPhase::Cancelled, point, finger);
    std::vector<Ref<Node>> frontToBack;
    const std::function<void(const Ref<Node>&)> collect = [&](const Ref<Node>& node) {
      if (!node->visible) return;
      if (!node->clipsAt(point)) {
        // Last child first and children before their parent: a root with children A and B gives B,
        // A, root. A node that clips the point loses its children here but may still be collected
        // itself.
        for (auto child = node->children.rbegin(); child != node->children.rend(); ++child) collect(*child);
      }
      if (node->touchEnabled) frontToBack.push_back(node);
    };
    collect(root);
    Touch touch{.finger = finger};
    Ref<Node> swallower;
    for (const auto& node : frontToBack) {
      if (!node->isOnScreen() || !node->touchEnabled) continue;
      // After a button has swallowed the touch, one list around it may still claim it, so that a
      // drag that starts on the button can scroll. Children come before parents, so an inner list
      // is asked before an outer one.
      const bool isList = swallower && !touch.list && isListAround(node, swallower);
      if (swallower && !isList && swallower->keepsTouchFrom(*node)) continue;
      const auto alive = node->lineage();
      bool claimed = false;
      guarded([&] { claimed = node->onTouchBegan(point); });
      if (!claimed) continue;
      touch.claimed.push_back({node, rowsAround(*node)});
      if (isList) touch.list = node;
      if (!swallower && node->swallowsTouches) swallower = node;
    }
    claimants.clear();
    for (const auto& claim : touch.claimed) claimants.push_back(claim.node);
    const bool taken = !touch.claimed.empty();
    if (taken) touches.push_back(std::move(touch));
    return taken;
  }

  const auto found =
      std::find_if(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.finger == finger; });
  if (found == touches.end()) return false;
  // A copy, as handlers may begin or end touches and so change `touches`.
  const Touch touch = *found;
  if (phase != TouchPhase::Moved) touches.erase(found);
  const auto tell = [&](const Ref<Node>& node, TouchPhase what) {
    if (!node->running) return;
    const auto alive = node->lineage();
    guarded([&] {
      if (what == TouchPhase::Moved) node->onTouchMoved(point);
      if (what == TouchPhase::Ended) node->onTouchEnded(point);
      if (what == TouchPhase::Cancelled) node->onTouchCancelled(point);
    });
  };
  // A press counts for what the finger was put on, as long as that can be seen and its list has as many rows.
  const auto isStillThere = [&](const Claim& claim) {
    // The list that came along with a button never counts as still there, so a lifted finger
    // reaches it as a cancel.
    return claim.node != touch.list && claim.node->isOnScreen() && rowsAround(*claim.node) == claim.rows;
  };
  for (const auto& claim : touch.claimed) {
    tell(claim.node, phase == TouchPhase::Ended && !isStillThere(claim) ? TouchPhase::Cancelled : phase);
  }
  // The list hears the finger on a button, too. Once it has scrolled too far for a tap, that is nobody's.
  const auto button = std::ranges::find_if(touch.claimed, isA<ControlButton>, &Claim::node);
  if (phase != TouchPhase::Moved || !touch.list || button == touch.claimed.end()) return true;
  const auto& list = static_cast<const ScrollView&>(*touch.list);
  if (!list.isDragging() || list.isTap(point)) return true;
  // Drops the button from the stored touch before telling it of the cancel, so that lifting the
  // finger later does not press it.
  for (auto& other : touches) {
    if (other.finger == finger)
      std::erase_if(other.claimed, [&](const Claim& claim) { return claim.node == button->node; });
  }
  tell(button->node, TouchPhase::Cancelled);
  return true;
}

}  // namespace kingdom
