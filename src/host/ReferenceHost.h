#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Files.h"
#include "engine/FrameCache.h"
#include "host/Clocks.h"
#include "host/Dialogs.h"
#include "host/GameServer.h"
#include "host/Host.h"
#include "host/HostRecord.h"
#include "host/NotificationCentre.h"
#include "host/PopupStack.h"
#include "value/Value.h"

namespace kingdom {

class ReferenceHost;

/// How one operation of a host object behaves in the reference host.
using HostOperation = std::function<Value(ReferenceHost& host, const HostCall& call)>;

/// The operations of one object of the game, a line each. Several files may add to the same object.
struct HostOperations {
  HostOperations(std::string object, std::map<std::string, HostOperation, std::less<>> operations,
                 const char* file = __builtin_FILE());
};

/// A small game without pictures or network, which tests and the console play on.
///
/// It is strict: an operation that nobody defined is an error. Everything asked of it is kept in order. What the game
/// knows - texts, switches, tables, player, items - is data that a test or a sample account fills in.
class ReferenceHost : public Host {
  Files files{""};
  TextureCache textures;

 public:
  class Call {
   public:
    explicit Call(const HostCall& call);

    const std::string object;
    const std::string operation;
    /// A list. Nodes are nothing there once they are gone, since this must not keep a closed screen.
    Value arguments() const;

   private:
    struct Argument {
      Value value;
      WeakRef<Object> node;
    };
    std::vector<Argument> given;
  };

  ReferenceHost();
  ~ReferenceHost() override;

  Value handle(const HostCall& call) override;
  bool provides(std::string_view object, std::string_view operation = {}) const override;

  /// Everything asked so far, oldest first.
  std::vector<Call> calls;
  /// The arguments of each call of one operation, oldest first.
  std::vector<Value> callsOf(std::string_view object, std::string_view operation) const;

  PopupStack popups;
  NotificationCentre notifications;
  Dialogs dialogs;
  GameServer server;
  Clocks clocks;
  /// What floated over the screen: hints and texts, oldest first.
  std::vector<std::string> hints;

  /// The pictures that the game has itself: any, unless told otherwise. Null for one that it lacks.
  FrameCache pictures{files, textures};
  Ref<SpriteFrame> findPicture(std::string_view name);

  /// "texts", "switches", "rows", "groups", "player", "items" and whatever else an operation reads.
  Value data = Value::dictionary();
};

}  // namespace kingdom
