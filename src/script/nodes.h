#pragma once

#include <functional>
#include <map>
#include <string>

#include "CommonLib/PopupBaseView.h"
#include "script/Runtime.h"

namespace kingdom {

/// A popup that is offered the replies and notifications of commands that were sent without a command class.
class LegacyListener {
 public:
  virtual ~LegacyListener() = default;
  virtual void CMDCallbackForLua(const std::string&, const Value&) {}
  virtual void NotificationCallbackForLua(const std::string&) {}
  virtual void NotificationCallbackForLuaWithParams(const std::string&, const Value&) {}
};

/// A node that carries the fields and methods of a script's class.
class ScriptFields {
 public:
  virtual ~ScriptFields() = default;
  Ref<ScriptObject> fields;
};

class ScriptNode : public Node, public ScriptFields {
 public:
  std::string_view kind() const override { return "ScriptNode"; }

 private:
  void onEnter() override;
  void onExit() override;
  void onCleanup() override;
};

class ScriptView : public PopupBaseView, public ScriptFields, public LegacyListener {
 public:
  std::string_view kind() const override { return "ScriptView"; }
  /// The node that the game's guide points at for a key, or null when the script names none.
  Ref<Node> getGuideNode(const std::string& key);
  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;
  void CMDCallbackForLua(const std::string& name, const Value& params) override;
  void NotificationCallbackForLua(const std::string& name) override;
  void NotificationCallbackForLuaWithParams(const std::string& name, const Value& object) override;

 private:
  void onEnter() override;
  void onExit() override;
  void onCleanup() override;
};

using NodeOperation = std::function<Value(Node& node, const Arguments& arguments)>;
/// What scripts may do with a node: node:setPosition(10, 20).
const std::map<std::string, NodeOperation>& nodeOperations();
/// The nodes that scripts make: create("Label", "text", 24).
Ref<Node> createForScript(std::string_view kind, const Arguments& arguments);

}  // namespace kingdom
