#pragma once

#include "game/animation/PointingHand.h"
#include "game/quest/QuestLayout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

struct GameRequest;
struct QuestStage;

/// How far the player is in the current stage of quests. The chest at its end tells what it holds, and gives it to who
/// has filled the bar.
class QuestStageBox : public Node {
 public:
  explicit QuestStageBox(QuestLayout& ui);

  /// A claim has been answered: sparks fly from where it was pressed to the bar.
  void flyFromClaim();

 private:
  void refresh();
  void showChest(const QuestStage& stage);
  void onClickStageBtn();
  void showContents();
  void getStageRd();
  /// Asks the game about the chest, one thing at a time.
  void ask(GameRequest request, std::function<void()> call);

  QuestLayout& ui;
  Ref<PointingHand> hand;
  Ref<Node> flights;
  WaitGuard wait{-1, {}};
};

}  // namespace kingdom
