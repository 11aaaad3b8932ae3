#pragma once

#include <deque>
#include <ostream>
#include <string>
#include <vector>

#include "Console.h"
#include "SampleGame.h"
#include "UnreliableHost.h"
#include "Vocabulary.h"
#include "engine/Control.h"

namespace kingdom {

/// What all games of a random player start from.
struct RandomAccount {
  /// The folder of the layer's code and that of the sample account.
  RandomAccount(const std::string& sources, std::string folder);

  /// What a script of the account does, line by line; what it only looks at is left out.
  using Road = std::vector<std::string>;

  std::string folder;
  Value data;
  std::vector<Road> roads;
  Vocabulary words;
  std::map<std::string, std::string> modules;  ///< the text of each downloaded file
};

/// Plays the sample account without sense or mercy, against a game and a server that are no better. The same seed gives
/// the same game. Whatever is registered takes part by itself.
class RandomPlayer {
 public:
  /// The steps go to the journal, each before it is taken.
  RandomPlayer(const RandomAccount& account, std::uint64_t seed, std::ostream& journal);

  void play(int steps);
  /// Closes everything, logs in once more as usual, and tells what is wrong: what went wrong meanwhile, what a log-in
  /// meets, and what stays behind after it.
  std::vector<std::string> finish();

 private:
  struct Deed {
    double share;  ///< of all steps
    void (RandomPlayer::*act)();
  };
  static const Deed deeds[];

  void step();
  void followRoad();
  void touch();
  void type(EditBox& field);
  void wait();
  void pass(double seconds);
  void turnClocks();
  void fireEvent();
  void push();
  void callFunction();
  void open();
  void openModule();
  void post();
  void answerDialog();
  void close();
  void changeScene();
  void logOut();
  void logInAgain();
  void answerServer();
  /// An answer to any command so far, whatever the account has to say to it.
  void inventAnswer();

  void hear(const std::string& error);
  void note(const std::string& step, const Value& data = {});
  UnreliableHost::Mood mood();
  /// While a command is on its way or others hear a notification.
  void disturb();

  Value nonsense(int depth = 0);
  /// What may stand under a key.
  Value valueOf(const std::string& key);
  /// Data for what is known under a name.
  Value dataFor(const std::string& name);
  /// A copy with some of it lost, doubled or replaced.
  Value distorted(const Value& value, double part);
  bool chance(double part) { return random.chance(part); }
  Point point();
  template <class T>
  const T& one(const std::vector<T>& all) {
    return all[static_cast<std::size_t>(random.integer(0, static_cast<std::int64_t>(all.size()) - 1))];
  }

  const RandomAccount& account;
  std::ostream& journal;
  Random random;
  double disorder;       ///< how much of what arrives is distorted
  double unreliability;  ///< how often the game refuses or lies
  bool isHonest = true;  ///< all that happens is what happens to every player
  bool isDisturbed = false;
  SampleGame sample;
  UnreliableHost& game = static_cast<UnreliableHost&>(sample.game);
  std::deque<Value> replies;  ///< on their way
  std::ostream silence{nullptr};
  Console console{sample, silence};
  RandomAccount::Road road;  ///< what is left of it
  std::vector<std::string> faults;
  std::size_t timersAtRest = 0;
};

/// Plays a whole game. Its steps and what is wrong with it go to `out`; an Error at the end when something is.
void playRandomGame(const RandomAccount& account, std::uint64_t seed, std::ostream& out);

/// The end of what such a game has said: its last steps and its fault.
std::string lastSteps(const std::string& said);

}  // namespace kingdom
