#pragma once

#include <functional>
#include <map>
#include <string>

#include "CommonLib/PopupBaseView.h"
#include "screen/Layout.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"

namespace kingdom {

/// Wraps a callback that a command, dialog or the game may call late: once the owner is gone it does nothing.
template <class F>
auto whileAlive(Object& owner, F callback) {
  return [ owner = weakTo(owner), callback = std::move(callback) ](
      auto&&... arguments) requires std::invocable<const F&, decltype(arguments)...> {
    if (const auto alive = owner.lock()) callback(std::forward<decltype(arguments)>(arguments)...);
  };
}

/// What the game's main screen shows around a full-screen panel. The numbers are the game's popup modes, named after
/// the panels that they belong to.
enum class MainBar { Unchanged = 0, Plain = 1, Resources = 4, ThroneWar = 5, Store = 8, Hero = 9 };

/// What every screen is built on. Whatever is started through it rests while the screen is off the stage and ends with
/// it, so a screen has nothing to clean up.
class PopupView : public PopupBaseView {
 public:
  PopupView();
  ~PopupView() override;

  /// Makes the nodes and wires them.
  virtual void build() {}
  /// Whether it has nothing to show. Such a screen isn't opened.
  bool isGivenUp() const { return hasGivenUp; }
  /// The node that the game's guide points at for a key, or null when the screen has none.
  virtual Ref<Node> getGuideNode(const std::string& key) {
    (void)key;
    return nullptr;
  }
  /// The path that the screen was opened by, or "".
  const std::string& getModulePath() const { return modulePath; }
  void setModulePath(std::string path) { modulePath = std::move(path); }

 protected:
  /// Ends a screen that has nothing to show, before anybody sees it.
  void giveUp() { hasGivenUp = true; }
  /// Sets the view up and fills it from its layout. Where the game or the layout fails the screen is given up; what
  /// `build` does after it finds all nodes, and nobody sees them.
  void load(Layout& ui);
  /// What a full-screen panel begins with once it is loaded. Title and bar are set each time that it comes on the
  /// stage, since another panel may have had its own. Without a title the game's own stays.
  void beginPanel(const std::string& title = {}, MainBar bar = MainBar::Unchanged);
  void beginPanel(MainBar bar) { beginPanel({}, bar); }
  void setMainBar(MainBar bar);
  /// For a layout made for phones: the view covers the screen, and on a tablet the body is twice as large.
  void coverScreen(const Ref<Node>& body);
  /// Lets a list reach further down: by what the screen has in height beyond the usual one, or by so many points of the
  /// node that the list stands in.
  void growDown(Node& list);
  static void growDown(Node& list, double by);
  /// Shows what may have changed: each time that the screen comes on the stage, and while it is there at these
  /// notifications and when something that the refresh has read, such as `itemCount`, is another one. A refresh keeps
  /// the place of lists and what the player is typing.
  void refreshOn(const std::vector<std::string>& news, const std::function<void()>& refresh) {
    kingdom::refreshOn(*this, news, refresh);
  }
  /// For what happens once: hears of a notification while on the stage. A second one for the same name takes the place
  /// of the first.
  void observe(const std::string& name, std::function<void(const Value& object)> heard);
  void stopObserving(const std::string& name);
  /// Again and again, the first time after one interval.
  Ref<Action> every(double seconds, std::function<void()> callback);
  Ref<Action> after(double seconds, std::function<void()> callback);
  template <class F>
  auto whileAlive(F callback) {
    return kingdom::whileAlive(*this, std::move(callback));
  }

  /// Claims the touches that reach the screen and closes it when one stays outside the body.
  void closeOnTouchOutside(const Ref<Node>& body, OutsideTouch::Rule rule = {});
  /// Closes first, since what comes next may open a screen of its own. The function must own what it needs.
  void closeThen(std::function<void()> next);

 private:
  std::map<std::string, Ref<Observer>> observers;
  std::string modulePath;
  bool hasGivenUp = false;
};

}  // namespace kingdom
