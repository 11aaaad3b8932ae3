#include "CommonLib/askGame.h"

#include "CommonLib/Handler.h"
#include "CommonLib/LuaCmdController.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

class GameCommand : public LuaCommandBase {
 public:
  GameCommand(GameRequest asked, std::function<void()> call)
      : LuaCommandBase("game"), request(std::move(asked)), call(std::move(call)) {}

  std::string paidFor() const override { return request.thing; }
  bool isSentInTurn() const override { return false; }
  double patience() const override { return request.patience; }
  bool handleReceive(const Value&) override { return false; }

  void stopListening() {
    for (const auto& [name, handler] : std::exchange(observed, {}))
      CCSafeNotificationCenter::unregisterScriptObserver(*this, name);
  }

 private:
  void transmit() override {
    for (const auto& name : request.news) listen(name, false);
    for (const auto& name : request.failures) listen(name, true);
    call();
  }

  void listen(const std::string& name, bool isFailure) {
    auto handler = std::make_unique<Handler>([this, isFailure](const Value& object) {
      const std::string told = object.text();
      if (isFailure || told.empty() || request.about.empty() || told == request.about) hear(isFailure);
    });
    CCSafeNotificationCenter::registerScriptObserver(*this, handler->id, name);
    observed[name] = std::move(handler);
  }

  /// The managers that keep what has changed hear the news, too, so it is looked at when all have.
  void hear(bool isFailure) {
    hasFailed = hasFailed || isFailure;
    if (std::exchange(isLooking, true)) return;
    engine().scheduler.once([self = weakTo(*this)] {
      if (const auto there = self.lock()) there->look();
    });
  }

  void look() {
    isLooking = false;
    if (observed.empty() || (!hasFailed && request.isOver && !request.isOver())) return;
    stopListening();
    if (!hasFailed && request.succeeded) engine().guarded(request.succeeded);
    auto& commands = LuaCmdController::getInstance();
    commands.finish(refTo(*this), commands.lastNumber());
  }

  void lost() override {
    if (request.lost) request.lost();
    LuaCmdController::getInstance().finish(refTo(*this));
  }

  const GameRequest request;
  const std::function<void()> call;
  std::map<std::string, std::unique_ptr<Handler>> observed;
  bool isLooking = false;
  bool hasFailed = false;
};

}  // namespace

void askGame(GameRequest request, std::function<void()> call, std::function<void()> ended) {
  const auto command = make<GameCommand>(std::move(request), std::move(call));
  command->ended = [self = weakTo(*command), ended = std::move(ended)] {
    if (const auto there = self.lock()) there->stopListening();
    if (ended) ended();
  };
  command->send();
}

}  // namespace kingdom
