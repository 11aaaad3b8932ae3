/*
 * Lets an alliance pick the time of its battle from the rooms that the server offers. Tapping a
 * row only marks it in this view and redraws the list; nothing is sent until the player presses
 * the confirm button and agrees in a dialog. The rooms are read from DragonWorldCupManager on each
 * redraw, while the marked index, the battle's number and the permission to choose live in the
 * view. News about rooms, a choice made or a request under way leads back to the same redraw.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/battleRooms.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Manager = DragonWorldCupManager;

// What one cell needs. The room is held by value, and mark is the cell's only way back to the
// view, which owns the selection.
struct RoomRow {
  BattleRoom room;
  bool isMarked = false;
  std::function<void()> mark;
};

class DragonBattleRoomCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    add(make<TapTracker>(TapLimit{30}))->addArea(ui.m_clickNode, [this] {
      const auto mark = row.mark;  // the row is filled anew meanwhile
      mark();
    });
    ui.m_signTxt->setString(getLang("140018"));
    ui.m_txt1->setString(getLang("140016") + ": ");
  }

  void refresh(const RoomRow& shown) {
    // Kept as a member because the tap handler, set up once in build, has to find the mark of
    // whichever row the cell shows now.
    row = shown;
    const BattleRoom& room = row.room;
    // Rooms count from 0 inside and from 1 on screen, so index 2 reads as 3. The confirmation
    // dialog adds 1 in the same way.
    const std::string number = std::to_string(room.index + 1);
    ui.m_txt2->setString(getLang("140017", CC_CMDITOA(room.num)));
    ui.m_txt2->setVisible(Manager::isGroupBattle());
    ui.m_txt3->setString(getLang("140168", number));
    ui.m_txt4->setString(number);
    ui.m_time1->setString(utcDate(room.beginTime));
    ui.m_time2->setString(utcDate(room.endTime));
    ui.m_selectNode->setVisible(row.isMarked);
    ui.m_signNode->setVisible(room.isChosen);
  }

 private:
  static std::string utcDate(std::int64_t seconds) {
    return host("CCCommonUtilsForLua").call("timeStampToUTCDate", seconds).text();
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupCell.ccbi", {.groups = {306, 504, 512}}) {}
    OUTLET(Node, m_signNode);
    OUTLET(Label, m_signTxt, m_signNode);
    OUTLET(Label, m_txt1);
    OUTLET(Label, m_txt2);
    OUTLET(Label, m_txt3);
    OUTLET(Label, m_txt4);
    OUTLET(Label, m_time1);
    OUTLET(Label, m_time2);
    OUTLET(Node, m_selectNode);
    OUTLET(Node, m_clickNode);
  } ui;
  RoomRow row;
};

/// When the alliance fights: one of the times that the server offers. In the knockout rounds there are three battles,
/// each with a time of its own.
class DragonWorldCupRoomListView : public PopupView {
 public:
  // A missing timeIndex leaves the optional empty, and it is passed on like that in the request.
  // DragonWorldCupView opens this screen with "enabled" alone.
  explicit DragonWorldCupRoomListView(const Value& arguments) : enabled(arguments["enabled"].flag()) {
    if (arguments.has("timeIndex")) timeIndex = arguments["timeIndex"].integer();
  }

  void build() override {
    load(ui);
    beginPanel(getLang("5200029"));
    changeBGHeight(ui.m_viewBg);
    enlargeOnTablet({ui.m_topNode, ui.m_bottomNode});
    showDragonPicture(*ui.m_dragonBg);
    ui.m_tipTxt->setString(getLang("140015"));
    ui.m_timeTip->setString(getLang("140361"));
    ui.m_sureBtn->setTitle(getLang("confirm"));
    growDown(*ui.m_infoList);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - getExtendHeight());
    list = ui.m_infoList->add(make<List>(ui.m_infoList->getContentSize(), Size{640, 130}));
    list->setBounceable(false);
    ui.m_sureBtn.on([this] { ask(); });
    refreshOn({WorldCupNews::rooms, WorldCupNews::roomChosen, askedNews}, [this] { show(); });
    Manager::parseBattleRoomData({});
    WorldCupRequests::rooms();
  }

 private:
  using List = ListView<DragonBattleRoomCell, RoomRow>;

  // Builds all rows anew, which is how a changed mark moves from one cell to another: every row
  // carries its own isMarked, compared with selectIndex.
  void show() {
    std::vector<RoomRow> rows;
    bool isTaken = false;
    for (const auto& room : Manager::getBattleRoomInfo()) {
      const bool isMarked = room.index == selectIndex;
      // True only when the marked room is the one already chosen, since confirming it would change
      // nothing. With room 1 chosen, marking 1 disables the button and marking 2 enables it again.
      // With no mark it stays false, so the button can be pressed and ask() gives its hint.
      isTaken |= isMarked && room.isChosen;
      // The index is copied into the closure because room is a loop reference that ends long
      // before the tap. The closure calls show(), which replaces the rows, including the one that
      // it was called from.
      rows.push_back({room, isMarked, [this, index = room.index] {
                        selectIndex = index;
                        show();
                      }});
    }
    list->show(std::move(rows), List::Offset::Keep);
    // Also off while a choice is being sent, which is why askedNews is among the news that redraw
    // the view.
    ui.m_sureBtn->setEnabled(enabled && !isTaken && !isAsked(WorldCupRequests::roomChoice));
  }

  void ask() {
    // Tests whether there is a mark, not its value: index 0 is a valid room.
    if (!selectIndex) return hint(getLang("140273"));
    // The index is fixed when the question is put, so the room that is sent is the one named in
    // the dialog, whatever is marked later.
    YesNoDialog::show(getLang("140019", *selectIndex + 1), whileAlive([this, index = *selectIndex] {
                        // Checked again on the answer, because the right to choose may have ended
                        // while the dialog was open.
                        if (!enabled || !mayDecideForAlliance()) return;
                        // Clearing enabled does not redraw anything by itself; the button follows
                        // at the next show(), while the check above already holds.
                        WorldCupRequests::chooseRoom(index, timeIndex, whileAlive([this] { enabled = false; }));
                      }));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupRoomListView.ccbi") {}
    OUTLET(Node, m_viewBg);
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_dragonBg);
    OUTLET(Label, m_tipTxt);
    OUTLET(Label, m_timeTip);
    OUTLET(ControlButton, m_sureBtn, "onSureClick");
  } ui;
  std::optional<std::int64_t> timeIndex;  ///< which battle of a knockout round, from 1
  bool enabled;                           ///< a time can still be chosen
  // Empty until the player taps a row. It is not preset from the room already chosen, which has
  // its own sign in the cell.
  std::optional<std::int64_t> selectIndex;
  Ref<List> list;
};

const RegisterScreen<DragonWorldCupRoomListView> screen{"game.dragonWorldCup.DragonWorldCupRoomListView"};

}  // namespace

}  // namespace kingdom
