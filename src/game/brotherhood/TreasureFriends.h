#pragma once

#include "game/brotherhood/FacebookFriendCell.h"
#include "game/brotherhood/TreasureUi.h"
#include "screen/ListView.h"

namespace kingdom {

/// The friends who help in the mine, in a row below it, and those who are asked or invited to.
class TreasureFriends : public Node {
 public:
  explicit TreasureFriends(TreasureUi& ui);

  /// Lets the game fetch them, once for each opening. They come in notifications, or are left in settings.
  void ask();
  void look();
  void invite();

 protected:
  void onEnter() override;
  void onCleanup() override;

 private:
  using Friends = ListView<FacebookFriendCell, MineFriend>;

  void observe(std::string name, std::function<void(const Value&)> heard);
  void take(const Value& known);
  void askForHelps(const std::string& ids);
  void takeHelps(const Value& told);
  void hearOfHelp(const Value& helper);
  void takeInvitable(const Value& told);
  void readInvitable();
  void callForHelp() const;
  void show() { list->show(shownFriends(friends), Friends::Offset::Keep); }

  Ref<Friends> list;
  std::vector<MineFriend> friends;
  std::string knownText;            ///< that they were read from
  Value players = Value::list();    ///< the friends as the game invites them
  Value invitable = Value::list();  ///< others, who don't play yet
  std::vector<std::string> observed;
  bool hasAsked = false;
  bool isAskingForHelps = false;
  bool hasCalled = false;
};

}  // namespace kingdom
