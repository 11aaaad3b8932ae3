#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A request to the server: a name, parameters, and what its reply changes.
///
/// A class on it says what a good reply does in `succeeded`. A refusal is shown as the text of its code and always
/// reaches `refused`, so that whoever waits can stop.
class LuaCommandBase : public Object {
 public:
  explicit LuaCommandBase(std::string name = {}) : name(std::move(name)) {}
  std::string_view kind() const override { return "LuaCommandBase"; }

  const std::string& getName() const { return name; }
  void initWithName(std::string value) { name = std::move(value); }
  void putParam(std::string_view key, Value value) { data.set(key, std::move(value)); }
  const Value& getData() const { return data; }

  /// False without a name. The dispatcher keeps the command until it is answered.
  bool send();
  bool sendAndRelease() { return send(); }
  void releaseData() { data = Value::dictionary(); }

  /// Runs once when a send has come to its end, whichever it is: a good answer, a refusal, an answer without
  /// parameters, a handler that fails, none within `longestWait`, the log-out. What waits for the command is freed
  /// here: command->ended = whileAlive([this] {...});
  std::function<void()> ended;
  static constexpr double longestWait = 15;

  /// What a command that costs something is for: the id of a hero, a skill, an army, or the command's own name. While
  /// it waits for its answer, one of the same name, thing and parameters is not sent: that one ends when this one does.
  /// "" for a command that may be sent at any time, like a question. It is told from a member, since parameters are
  /// released before `ended` runs.
  virtual std::string paidFor() const { return {}; }

  /// The parameter that the reply repeats. Replies then find the command that they belong to, however many of its name
  /// are under way.
  virtual std::string subject() const { return {}; }

  /// For a command whose effect depends on what was asked while its reply does not repeat it: the next of its name
  /// waits until this one is answered or `longestWait` has passed. So does one that costs something.
  virtual bool isSentInTurn() const { return !paidFor().empty() && subject().empty(); }

  /// How long what waits for the answer does so.
  virtual double patience() const { return longestWait; }

  /// False when the reply belongs to another command.
  virtual bool handleReceive(const Value& reply);

 protected:
  virtual void succeeded(const Value& params) { (void)params; }
  virtual void refused(const Value& params) { (void)params; }
  /// No answer has come. A late one still counts, so a command that costs something asks here how things stand. Until
  /// that is known, the thing stays asked for and nobody pays for it again.
  virtual void lost() {}
  /// Whether the server turned the request down.
  virtual bool isRefusal(const Value& params) const { return !params["errorCode"].text().empty(); }
  /// How the player learns of it: a floating text, for codes that the game lets him see, unless the class chooses
  /// another way.
  virtual void showError(const std::string& code);
  /// Hands it to the game, which sends it and brings the answer with "lua_cmd_back".
  virtual void transmit();

 private:
  friend class LuaCmdController;

  std::string name;
  Value data = Value::dictionary();
  std::string lostThing;                      ///< how that stands it asks after a loss
  std::int64_t number = 0;                    ///< in the order in which commands are asked for
  bool waits = false;                         ///< for its answer or its turn
  bool isQuiet = false;                       ///< see askQuietly
  std::vector<std::function<void()>> joined;  ///< `ended` of those that were not sent because of this one
};

/// Whether something that costs something is under way for that thing, whoever gets it: the server, the game
/// (`askGame`) or its shop (`payInShop`). What can be bought is off meanwhile:
/// ui.m_raiseBtn->setEnabled(canRaise(skill) && !isAsked(skill.id)), refreshed at `askedNews`.
bool isAsked(const std::string& thing);
/// Posted when something has been asked for and when that has ended.
inline constexpr const char* askedNews = "msg_asked_changed";

/// For what is asked again and again by itself: a refusal of what `ask` sends isn't shown.
void askQuietly(const std::function<void()>& ask);

/// Ways to show an error code that command classes choose from.
void flyErrorText(const std::string& code);
void flyErrorHint(const std::string& code);
/// Only codes that the game lets the player see.
void flyShownError(const std::string& code);
bool isErrorShown(const std::string& code);
/// For what the player has not asked by himself.
inline void hideError(const std::string&) {}

}  // namespace kingdom
