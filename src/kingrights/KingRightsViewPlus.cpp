/*
 * Shows the hall of one kingdom, the player's own or another's, with pages for two tabs of skills
 * and for the history. Entering points the shared KingRights at this kingdom and asks for its
 * data; when news comes, refresh() redraws the king's part and, if open, the history. Cleanup
 * points KingRights back at the player's own hall. Rows and buttons open further windows, which
 * get the folder and a skill or list type but no kingdom, and so depend on the one that KingRights
 * is set to.
 */
#include "CommonLib/externPlus.h"
#include "kingrights/KingRightsCell.h"
#include "kingrights/KingRightsRecordCell.h"
#include "kingrights/hallCommands.h"
#include "screen/ListView.h"
#include "screen/ScrollColumn.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/kingdomOffice.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// The hall of a kingdom: its king and what he says to all, the ways to the lists of its skills, and what has happened.
class KingRightsView : public PopupView {
 public:
  /// {"path": the folder of the hall's modules, "kingdom": its number, or 0 for the player's own}
  explicit KingRightsView(const Value& arguments)
      : rootPath(arguments["path"].text()), kingdom(arguments["kingdom"].integer()) {}

  void build() override {
    holdHallPictures(*this, rootPath);
    holdHeads(*this);
    load(ui);
    beginPanel(getLang("146024"));
    addHallWall(*ui.m_bgNode);
    growDown(*ui.m_listNode, heightBeyondPhone());
    ui.m_list1Btn->setTitle(getLang("146011"));
    ui.m_list2Btn->setTitle(getLang("146012"));
    ui.m_list1Btn.on([this] { openList(1); });
    ui.m_list2Btn.on([this] { openList(2); });
    skills = ui.m_listNode->add(make<Skills>(ui.m_listNode->getContentSize(), KingRightsCell::size));
    // The order has to be that of Page, because showPage() compares the index of the button with
    // it.
    for (const Ref<ControlButton>& button : {ui.m_tab2Btn.get(), ui.m_tab3Btn.get(), ui.m_historyBtn.get()})
      tabs.add(button);
    // Set before the first choice, so that it can reach showPage(). The list of skills has to
    // exist by then, since showPage() uses it.
    tabs.changed = [this](int page) { showPage(page); };
    tabs.choose(0);
    // Only the king in his own hall gets a field to write into; for others `field` stays null.
    if (kingdom == 0 && KingdomOffice::isKing()) letKingSpeak();
    refreshOn({hallNews}, [this] { refresh(); });
  }

 protected:
  void onEnter() override {
    // This has to come before the requests, which are about the kingdom that is being viewed. It
    // happens at each entering, so a screen that comes back asks for fresh data.
    KingRights::getInstance().viewKingdom(kingdom);
    KingRights::getInstance().getKingRightsDataFromServer();
    if (tabs.getChosen() == History) KingRights::getInstance().getKingRightsHisFromServer();
  }
  void onCleanup() override {
    // The own hall needs no switching back. exists() is asked first, so that closing after a
    // logout does not touch KingRights.
    if (kingdom == 0 || !KingRights::exists()) return;  // the player may have logged out
    // What the game asks from now on is about the player's own hall again.
    KingRights::getInstance().viewKingdom(0);
    KingRights::getInstance().getKingRightsDataFromServer();
  }

 private:
  using Skills = ListView<KingRightsCell, KingRightsCell::Row>;
  enum Page { SecondTab, ThirdTab, History };

  void openList(int type) const {
    openPanel("kingrights.KingRightsSkillViewPlus", {{"path", rootPath}, {"type", type}});
  }

  void refresh() {
    const KingRightData* hall = KingRights::getInstance().data();
    // Without data the texts are emptied, so nothing is left of a hall viewed before.
    ui.m_nameLabel->setString(hall ? hall->name : "");
    ui.m_kingLabel->setString(hall ? hall->kingName : "");
    ui.m_msgLabel->setString(hall ? hall->kmsg : "");
    showHallHead(*ui.m_headNode, {{"pic", hall ? hall->pic : ""}}, 100);
    if (tabs.getChosen() == History) showHistory();
  }

  void showPage(int page) {
    skills->setVisible(page != History);
    // Dropping the column also makes showHistory() build it again later, as that skips its work
    // only while a column stands.
    if (history) history->removeFromParent();
    history = nullptr;
    // Pages 0 and 1 show the tabs 2 and 3 of the hall; tab 1 is reached through the two list
    // buttons instead.
    if (page != History) return listSkills(page == SecondTab ? 2 : 3);
    // The events known already are shown at once; those of the answer follow through refresh().
    KingRights::getInstance().getKingRightsHisFromServer();
    showHistory();
  }

  void listSkills(int tab) {
    std::vector<KingRightsCell::Row> rows;
    // Tab 3 has one subtab and tab 2 has two, which are joined into one list. Two entries in the
    // first and one in the second give {2, 1, 1}, {2, 1, 2} and {2, 2, 1}.
    for (int subtab = 1; subtab <= (tab == 3 ? 1 : 2); ++subtab) {
      const auto count = static_cast<int>(KingRights::getInstance().entries(tab, subtab).size());
      for (int idx = 1; idx <= count; ++idx) {
        rows.push_back({.place = {tab, subtab, idx}, .tapped = [this](const std::string& skillId) {
                          openWindow("kingrights.KingRightsNewTipViewPlus", {{"path", rootPath}, {"id", skillId}});
                        }});
      }
    }
    skills->show(std::move(rows));
  }

  /// The latest first.
  void showHistory() {
    const KingRightData* hall = KingRights::getInstance().data();
    // News often leaves the events as they were. The column is then kept, and with it the place to
    // which the player has scrolled.
    if (!hall || (history && hall->khisn == eventsShown)) return;
    if (history) history->removeFromParent();
    history = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize()));
    // A copy, because the hall's own list may change and has to be compared with what is on the
    // screen.
    eventsShown = hall->khisn;
    for (auto event = hall->khisn.rbegin(); event != hall->khisn.rend(); ++event) {
      const auto cell = make<KingRightsRecordCell>(*event, [this](const std::string& skillId) {
        openWindow("kingrights.KingRightsIconTipViewPlus", {{"path", rootPath}, {"id", skillId}});
      });
      // Shifted by half its width, which centres the cell: one 640 wide hangs at -320.
      history->hang(cell, -cell->getContentSize().width / 2);
    }
  }

  void letKingSpeak() {
    field = addTextField(*ui.m_msgNode);
    field->setHandler([this](EditEvent event) {
      const std::string said = field->getText();
      // Other events, such as those while he is still typing, send nothing, and neither does an
      // empty field.
      if (event != EditEvent::Return || said.empty()) return;
      // The text is captured with the request, so that showSaid() can tell whether the field has
      // changed since.
      askHall(kingdom, {.name = "king.msg.set",
                        .params = {{"msg", said}},
                        .succeeded = whileAlive([this, said](const Value& reply) { showSaid(reply, said); }),
                        .isSentInTurn = true});
    });
  }

  void showSaid(const Value& reply, const std::string& said) {
    KingRightData* hall = KingRights::getInstance().data();
    // What is stored is the text of the reply, not the one typed, so the hall shows the message as
    // the server returned it. A reply without "msg" keeps the old one.
    if (hall && reply.has("msg")) hall->kmsg = reply["msg"].text();
    if (field->getText() == said) field->setText("");  // otherwise he is writing the next one
    refresh();
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsLuaView") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_kingLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_msgNode);
    OUTLET(ControlButton, m_list1Btn, "onList1Click");
    OUTLET(ControlButton, m_list2Btn, "onList2Click");
    OUTLET(ControlButton, m_tab2Btn);
    OUTLET(ControlButton, m_tab3Btn);
    OUTLET(ControlButton, m_historyBtn);
    OUTLET(Node, m_listNode);
  } ui;
  const std::string rootPath;
  const std::int64_t kingdom;
  Ref<Skills> skills;
  Ref<ScrollColumn> history;  ///< while its page is open
  std::vector<HallEvent> eventsShown;
  TabBar tabs;
  Ref<EditBox> field;  ///< that the king writes into
};
const RegisterScreen<KingRightsView> screen{"kingrights.KingRightsViewPlus"};

}  // namespace

}  // namespace kingdom
