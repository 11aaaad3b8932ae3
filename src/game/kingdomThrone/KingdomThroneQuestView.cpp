/*
 * Shows the expedition's quests with their progress and the player's other score. On entering, the
 * view asks the server; the manager takes in the reply and posts its news, and the view then fills
 * the list and the score from the manager. Each cell asks for the details of its reward only when
 * its button is pressed.
 */
#include "Editor/CustomUtility.h"
#include "game/kingdomThrone/KingdomThroneQuestManager.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/RewardDetails.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class KingdomThroneQuestCell : public TableViewCell {
 public:
  KingdomThroneQuestCell() {
    CustomUtility::LoadUi(ui, *this);
    // The title is taken from the quest that the cell shows when the rewards arrive.
    details = add(make<RewardDetails>([this](const Value& rewards) {
      openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang(quest.name)}});
    }));
    ui.m_rwdBtn.on([this] { details->ask(quest.reward); });
  }

  void refresh(const KingdomThroneQuest& shown) {
    // This has to compare before the quest is replaced. A refresh that brings the same reward
    // leaves a request alone.
    if (shown.reward != quest.reward) details->ask("");
    quest = shown;
    ui.m_nameLabel->setString(getLang(quest.name));
    ui.m_desLabel->setString(quest.description.empty() ? "" : getLang(quest.description));
    // Both counts are needed for a text such as "3/10". Until the server has told them the label
    // stays empty, so unknown progress doesn't look like 0.
    const bool isKnown = quest.currentCount && quest.maxCount;
    ui.m_numLabel->setString(isKnown ? CC_CMDITOA(*quest.currentCount) + "/" + CC_CMDITOA(*quest.maxCount) : "");
  }

 private:
  KingdomThroneQuest quest;
  Ref<RewardDetails> details;
  struct Ui : Layout {
    Ui() : Layout("KingdomThroneQuestCell") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_rwdBtn, "onRwdBtnClick");
  } ui;
};

/// What can be done for the kingdom during the expedition, and how far the player is with it.
class KingdomThroneQuestView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<Quests>(ui.m_listNode->getContentSize(), Size{640, 120}));
    // The rows have to be there before a reply comes, as the manager drops progress that arrives
    // earlier.
    quests().initQuestInfoFromXML();
    refreshOn({KingdomThroneQuestManager::refreshNews}, [this] {
      // News can come while the player is scrolling, so the list keeps its offset.
      list->show(quests().getQuests(), Quests::Offset::Keep);
      ui.m_scoreLabel->setString(getLang("133105") + " " + CC_CMDITOA(quests().getQuestOtherScore()));
    });
  }

 protected:
  void onEnter() override { KingdomThroneQuestManager::getQuestInfo(); }

 private:
  using Quests = ListView<KingdomThroneQuestCell, KingdomThroneQuest>;
  static KingdomThroneQuestManager& quests() { return KingdomThroneQuestManager::getInstance(); }

  struct Ui : Layout {
    Ui() : Layout("KingdomThroneQuestView", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_scoreLabel);
  } ui;
  Ref<Quests> list;
};

const RegisterScreen<KingdomThroneQuestView> screen{"game.kingdomThrone.KingdomThroneQuestView"};
// It reads the path of the screen above, so it has to stay below it: objects in one file are set
// up in their order.
const OpenEvent opener{"onOpen_KingdomThroneQuestView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
