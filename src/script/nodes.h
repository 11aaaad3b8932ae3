#pragma once

#include <functional>
#include <map>
#include <string>

#include "CommonLib/PopupBaseView.h"
#include "script/Runtime.h"

namespace kingdom {

/// Whether a command binds or moves the player's account, or a notification lists his accounts. No module sends or
/// hears of one.
bool concernsAccount(std::string_view name);
/// An Error when one of them is named among the arguments, whatever they are for.
void checkNames(const Arguments& arguments);

/// A popup that is offered the replies and notifications of commands that were sent without a command class.
class LegacyListener {
 public:
  virtual ~LegacyListener() = default;
  virtual void CMDCallbackForLua(const std::string&, const Value&) {}
  virtual void NotificationCallbackForLua(const std::string&) {}
  virtual void NotificationCallbackForLuaWithParams(const std::string&, const Value&) {}
};

/// What carries the fields and methods of a script's class.
class ScriptFields {
 public:
  virtual ~ScriptFields() = default;
  /// Runs a method of the class, if it has one of that name.
  template <class... A>
  Value toScript(std::string_view method, A&&... arguments) {
    const auto held = fields;
    if (!held || !held->defines(method)) return {};
    // The method's first argument is the node, which carries the fields.
    return held->getProperty(method)(refTo(dynamic_cast<Object&>(*this)), std::forward<A>(arguments)...);
  }

  Ref<ScriptObject> fields;
};

/// A node whose events and touches arrive at the methods of its class.
template <class Base>
class Scripted : public Base, public ScriptFields {
 public:
  bool onTouchBegan(Point point) override { return toScript("onTouchBegan", point.x, point.y).flag(); }
  void onTouchMoved(Point point) override { toScript("onTouchMoved", point.x, point.y); }
  void onTouchEnded(Point point) override { toScript("onTouchEnded", point.x, point.y); }

 private:
  void onEnter() override { toScript("onEnter"); }
  void onExit() override { toScript("onExit"); }
};

class ScriptNode : public Scripted<Node> {
 public:
  std::string_view kind() const override { return "ScriptNode"; }

 private:
  void onCleanup() override;
};

class ScriptView : public Scripted<PopupBaseView>, public LegacyListener {
 public:
  std::string_view kind() const override { return "ScriptView"; }
  /// The node that the game's guide points at for a key, or null when the script names none.
  Ref<Node> getGuideNode(const std::string& key);
  void CMDCallbackForLua(const std::string& name, const Value& params) override;
  void NotificationCallbackForLua(const std::string& name) override;
  void NotificationCallbackForLuaWithParams(const std::string& name, const Value& object) override;

 private:
  void onCleanup() override;
};

using NodeOperation = std::function<Value(Node& node, const Arguments& arguments)>;
/// What scripts may do with a node: node:setPosition(10, 20).
const std::map<std::string, NodeOperation>& nodeOperations();
/// The nodes that scripts make: create("Label", "text", 24).
Ref<Node> createForScript(std::string_view kind, const Arguments& arguments);
/// Whether modules have made a node, or what it lies in.
bool isOfModules(const Node& node);
/// Remembers where modules first see a node.
void see(Node& node);
/// An Error for one that they have found in somebody else's screen. It counts on that, which may have taken it off and
/// ended since.
void checkNoPart(Node& node);
/// The node that a script hands over, or an Error.
Ref<Node> nodeIn(const Value& value);
/// The function that a script hands over, or an Error: nothing else would count as the scripts' memory when it is kept.
const Value& functionIn(const Value& value);
/// What a node and all in it hold counts as the scripts' memory as long as each of them lives.
void weighAll(Node& node);
/// Weighs what the layer has put into a module's node. It goes again when there is no room, or it lies too deep.
void weighAdded(Node& made);

}  // namespace kingdom
