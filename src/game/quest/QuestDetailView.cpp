/*
 * Shows one quest in a popup, with its progress, its rewards and a button that acts on it. The
 * popup keeps the record it was opened with and reads a fresh Quest from it both in refreshView(),
 * which also runs on "questStateUpdate", and in goOn(), so the press goes by the state at that
 * moment. The rewards are drawn by a list of small cells.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/quest/questActions.h"
#include "game/quest/rewardBox.h"
#include "screen/ListView.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string nameOf(const Reward& reward, const RewardFace& face) {
  // An empty face name is returned as it is, even for equipment, and refresh() then blanks the
  // count too.
  if (reward.type != R_EQUIP || face.name.empty()) return face.name;
  const Value record = equipRecord(reward.id);
  // Equipment is named by its record, followed by its level; without a record the face's name has
  // to do.
  return record ? getLang(record.call("getName")) + getLang("102203") + record.call("getLevel").text() : face.name;
}

class QuestDetailViewCell : public TableViewCell {
 public:
  // Static, because the view gives the size to the list before there is a cell to ask.
  static constexpr Size size{540, 71};

  QuestDetailViewCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const Reward& reward) {
    const RewardFace face = faceOf(reward);
    // Equipment counts as one whatever its amount says; another reward without an amount shows 0.
    const std::int64_t count = reward.type == R_EQUIP ? 1 : reward.amount.value_or(0);
    reward.isItem() ? showIcon(*ui.m_picNode, {{face.frame, 60}, {face.picture, 55}})
                    : showIcon(*ui.m_picNode, {{face.picture}});
    ui.m_nameText->setString(nameOf(reward, face));
    ui.m_numText->setString(face.name.empty() ? "" : std::to_string(count));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("QuestCellInfoTaskReward_v2.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameText);
    OUTLET(Label, m_numText);
  } ui;
};

/// All about one quest, with a button that takes its reward.
class QuestDetailView : public PopupView {
 public:
  explicit QuestDetailView(const Value& record) : record(record) {}

  void build() override {
    if (!record) return giveUp();
    load(ui);
    if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(CustomUtility::tabletScale);
    beginPanel(getLang("107500"));
    ui.m_rewardTitle->setString(getLang("107516"));
    ui.m_rewardBtn.on([this] { goOn(); });
    list = ui.m_infoList->add(make<List>(ui.m_infoList->getContentSize(), QuestDetailViewCell::size));
    closeOnTouchOutside(ui.m_touchNode, tapBeside);
    refreshOn({"questStateUpdate"}, [this] { refreshView(); });
  }

 private:
  using List = ListView<QuestDetailViewCell, Reward>;

  void refreshView() {
    const Quest quest = readQuest(record);
    // A quest of another type leaves the title as it was.
    if (quest.type == 1) ui.m_titleTxt->setString(getLang("107528"));
    if (quest.type == 2) ui.m_titleTxt->setString(getLang("107529"));
    ui.m_nameTxt->setString(quest.name);
    ui.m_descTxt->setString(quest.description);
    showProgress(quest, *ui.m_progressTxt, *ui.m_progress);
    showIcon(*ui.m_aIcon, {{Picture(quest.icon, CCLoadSpriteType_QUEST)}});
    // The order matters: a special task keeps its own text even when it is liked or full, and a
    // liked quest keeps its text even when full.
    ui.m_rewardBtn->setTitle(getLang(isSpecialTask(quest) ? "2000214"
                                     : isLiked(quest)     ? "133109"
                                     : quest.isFull()     ? "107516"
                                                          : "confirm"));
    list->show(readRewards(quest.reward), List::Offset::Keep);
  }

  void goOn() {
    const Quest quest = readQuest(record);
    // The quest is captured by value, so the action does not depend on this view once it has
    // closed.
    closeThen([quest] {
      if (isSpecialTask(quest)) {
        runSpecialTask(quest);
      } else if (quest.state != QuestState::ACCEPT) {
        claimQuest(quest);
      }
    });
  }

  struct Ui : Layout {
    Ui() : Layout("QuestDetailsInfo.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_aIcon);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_progress);
    OUTLET(Label, m_progressTxt);
    OUTLET(Label, m_rewardTitle);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_rewardBtn, "onRewardBtnClick");
  } ui;
  const Value record;
  Ref<List> list;
};

const RegisterScreen<QuestDetailView> screen{"game.quest.QuestDetailView"};

}  // namespace

}  // namespace kingdom
