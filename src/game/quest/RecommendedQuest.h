#pragma once

#include "game/quest/QuestLayout.h"
#include "game/quest/quests.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// The quest that the game advises next, with a button that claims its reward or leads to where it is done.
class RecommendedQuest : public Node {
 public:
  explicit RecommendedQuest(QuestLayout& ui);

  void refresh();
  /// Null when the game has no advice.
  const Quest* getQuest() const { return quest ? &*quest : nullptr; }
  /// What its button does.
  void goOn();

 private:
  void setShown(bool isShown);
  void fill();
  void showReward();
  void claim();

  QuestLayout& ui;
  std::optional<Quest> quest;
  bool isChanging = false;  ///< while the panel turns to another quest
  WaitGuard wait{-1, {}};
};

}  // namespace kingdom
