/*
 * Carries out a request that the game answers by a notification, as a command that the command
 * controller can wait for. Sending it subscribes to the news and failures and then runs the
 * caller's function. What is heard only sets flags and schedules one look, which finishes the
 * command, leaves it or lets it wait on. Scheduled and handed-out callbacks hold the command
 * weakly, so they do nothing once it is gone.
 */
#include "CommonLib/askGame.h"

#include <limits>

#include "CommonLib/Handler.h"
#include "CommonLib/LuaCmdController.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

/// Hears a notification for as long as it stands.
class News {
 public:
  News(std::string name, Value heard) : name(std::move(name)), handler(std::move(heard)) {
    // The parameter has been moved from by now, so the registration must read the member.
    CCSafeNotificationCenter::registerScriptObserver(*observer, handler.id, this->name);
  }
  ~News() {
    // An exception must not leave a destructor, hence the guard.
    engine().guarded([&] { CCSafeNotificationCenter::unregisterScriptObserver(*observer, name); });
  }

 private:
  const std::string name;
  const Ref<Object> observer = make<Object>();
  const Handler handler;
};

class GameCommand : public LuaCommandBase {
 public:
  GameCommand(GameRequest asked, Value call)
      : LuaCommandBase("game"), request(std::move(asked)), call(std::move(call)), longest(request.patience) {}

  std::string paidFor() const override { return request.thing; }
  bool isSentInTurn() const override { return false; }
  double patience() const override { return longest; }
  bool handleReceive(const Value& reply) override {
    // Only a reply that carries this very object counts, so two requests under the same command
    // name can't answer each other.
    return reply["request"] == Value(refTo(*this)) && LuaCommandBase::handleReceive(reply);
  }

 private:
  static LuaCmdController& commands() { return LuaCmdController::getInstance(); }

  void transmit() override {
    // Lost requests for the same thing may still be listening. They stop here, or the news meant
    // for this request would complete them as well.
    for (const auto& former : commands().lostFor(request.thing)) {
      if (const auto unanswered = std::dynamic_pointer_cast<GameCommand>(former)) unanswered->observed.clear();
    }
    // Listening starts before the call, so a notification that is posted while it runs is heard.
    for (const auto& name : request.news) listen(name, false);
    for (const auto& name : request.failures) listen(name, true);
    call([self = weakTo(*this)] {
      if (const auto there = self.lock())
        commands().onGetCmdBack({{"cmd", there->getName()}, {"params", Value::dictionary()}, {"request", there}});
    });
  }

  void listen(const std::string& name, bool isFailure) {
    // The bare pointer holds because the command owns its observers, and destroying one
    // unregisters it.
    observed.push_back(std::make_unique<News>(
        name, [this, isFailure](const Value& object) { isFailure ? hearFailure() : hear(object.text()); }));
  }

  void hear(const std::string& told) {
    const auto alive = refTo(*this);  // also when the player leaves meanwhile
    const bool isNamed = !request.about.empty() && told == request.about;
    if (isNamed && !std::exchange(isTold, true)) commands().awaitAgain(alive);
    // With about "7" and no isOver, news of "8" is ignored; with isOver it leads to a look, since
    // the condition decides and not the name.
    if (isNamed || told.empty() || request.about.empty() || request.isOver) lookSoon();
  }

  void hearFailure() {
    hasFailed = true;
    lookSoon();
  }

  /// The managers that keep what has changed hear the news, too, so it is looked at when all have.
  void lookSoon() {
    if (std::exchange(isLooking, true)) return;
    // Taken at the first news only; further news before the look change nothing.
    newsAt = commands().lastBeforeFrame();
    engine().scheduler.once([self = weakTo(*this)] {
      if (const auto there = self.lock()) there->look();
    });
  }

  void look() {
    isLooking = false;
    // The failure is used up by this look, and it doesn't count once the game has named the thing.
    const bool isRefused = std::exchange(hasFailed, false) && !isTold;
    // Nothing is observed any more when the request was completed or given up after this look was
    // scheduled.
    if (observed.empty()) return;
    if (request.isOver ? request.isOver() : !isRefused) {
      // Cleared before the callback, so news that it causes can't complete the request again.
      observed.clear();
      longest = std::numeric_limits<double>::infinity();  // the questions are lost after a while
      engine().guarded([&] { succeeded({}); });
      // The last number is read after the callback, so commands that it sends fall into the range
      // too.
      commands().finish(refTo(*this), newsAt, commands().lastNumber());
    } else if (isRefused) {
      // It may have been about something else.
      if (!request.isOver) observed.clear();
      commands().leave(refTo(*this));
    }
  }

  void succeeded(const Value&) override {
    // Emptied before it runs, so it runs at most once, whether a reply or a look gets here first.
    if (const auto tell = std::exchange(request.succeeded, {})) tell();
  }

  void lost() override {
    if (request.lost) request.lost();
  }

  GameRequest request;
  const Value call;
  std::vector<std::unique_ptr<News>> observed;
  double longest;
  std::int64_t newsAt = 0;  ///< the last command before the news
  bool isTold = false;      ///< by its name
  bool isLooking = false;
  bool hasFailed = false;
};

}  // namespace

void askGame(GameRequest request, Value call, std::function<void()> ended) {
  const auto command = make<GameCommand>(std::move(request), std::move(call));
  command->ended = std::move(ended);
  command->send();
}

}  // namespace kingdom
