#pragma once

#include <iosfwd>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Player.h"
#include "SampleGame.h"

namespace kingdom {

/// Keeps what the layer prints from the screen.
class PrintLog {
 public:
  PrintLog();
  ~PrintLog();
  PrintLog(const PrintLog&) = delete;
  PrintLog& operator=(const PrintLog&) = delete;

  /// What came since the last time.
  std::string take() { return std::exchange(text, {}); }

 private:
  std::string text;
};

/// The layer on a sample account, played by typed lines.
class Console {
 public:
  /// `account` is the folder with the account's files.
  Console(const std::string& account, std::ostream& out);
  /// Types into a game that somebody else plays, too.
  Console(SampleGame& sample, std::ostream& out);

  /// Does what a line says. False when the line cannot be carried out, when it expects what isn't so, or when the layer
  /// meets an error meanwhile; the reason is printed.
  bool run(const std::string& line);
  /// The same; an Error when the line cannot be carried out.
  void carryOut(const std::string& line);

  static std::string help();

  /// Seconds that pass after each line. A person needs some, for the game answers a moment later; a script says `tick`.
  double pause = 0;

 private:
  struct Verb {
    std::string_view name;
    const char* arguments;
    const char* does;
    void (*carryOut)(Console& self, std::string_view rest);
  };
  static const std::vector<Verb>& verbs();

  void deliverReplies();
  /// Of gold, items and requests, though nothing has changed.
  void tellNews();
  /// Such news may change nothing on the screen.
  void disturb(bool mayChange);
  /// Prints the hints that are new, what the game was asked to open of its own, and the screen in front when it shows
  /// something else than before.
  void tellChanges();
  /// A screen that did not open: which of the account's scripts opens it, and with what data.
  [[noreturn]] void failToOpen(const std::string& path) const;
  /// All that a player can read now: the screen in front, the question on it, hints, and the last answer.
  std::string shown() const;
  void expectSent(const std::string& command, const Value& params);
  void expectAsked(const std::string& object, const std::string& operation, const Value& arguments);

  std::ostream& out;
  std::string account;  ///< the folder; "" in a game that somebody else plays
  std::unique_ptr<PrintLog> log;
  std::unique_ptr<SampleGame> own;
  SampleGame& sample;
  Engine& engine = sample.engine;
  ReferenceHost& game = sample.game;
  FeatureLayer& layer = sample.layer;
  Player player;
  std::string lastAnswer;
  std::string sceneTold;
  std::size_t hintsTold = 0;
  std::size_t callsTold = 0;
  std::size_t sentSeen = 0;  ///< the commands up to the one that was found last
  int errors = 0;
  bool isDisturbed = false;
};

}  // namespace kingdom
