/*
 * Lets the player pick a nickname for the enemy named in a battle report and sends the choice. An
 * event or a host function opens the view with data about that enemy. The view keeps the picked id
 * in `chosen`; a touch on a row changes it and fills the whole list anew. Confirming hands the id
 * and a copy of the enemy to a command and closes the view, so the command can deal with its
 * answer alone. On success it marks the report as done and posts a notification.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/UserDefault.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The enemy of a battle, as the report about it names him.
struct Enemy {
  // These three are filled by position in the view's constructor, so their order must match the
  // order there.
  std::string uid;
  std::string name;
  std::string reportTime;
};

/// Gives an enemy a nickname, once for each report.
class NicknameCmd : public LuaCommandBase {
 public:
  NicknameCmd(const std::string& nickname, Enemy named) : LuaCommandBase("nickname.add"), enemy(std::move(named)) {
    // Despite the parameter's name in the constructor, this is the id of a row of "bestow_title",
    // not the text that the player sees.
    putParam("tableId", nickname);
    putParam("uid", enemy.uid);
    putParam("time", enemy.reportTime);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void showError(const std::string& code) override { flyErrorText(code); }
  void succeeded(const Value& params) override {
    // An answer can arrive without granting the nickname. Unless "success" reads "1", no mark is
    // stored and no notification goes out.
    if (params["success"].text() != "1") return;
    hint(getLang("165615", enemy.name));
    // The report's time itself is the key of the mark. It is stored before the notification, so
    // that whoever looks it up on hearing that finds it.
    engine().defaults.setIntegerForKey(enemy.reportTime, 1);
    CCSafeNotificationCenter::postNotification("mail.remove.nicknamebutton");
  }

  const Enemy enemy;
};

struct Nickname {
  std::string id;
  std::string text;
  bool isChosen = false;
  std::function<void(const std::string& id)> choose;
};

class NicknameCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // Held while it runs, since it fills this row anew.
    ui.m_selectBtn.on([this] { std::function(row.choose)(std::string(row.id)); });
  }
  void refresh(const Nickname& nickname) {
    row = nickname;
    ui.m_nameLabel->setString(row.text);
    ui.m_yesSprite->setVisible(row.isChosen);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NEW_BattleReportMailNicknameCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Sprite, m_yesSprite);
    OUTLET(ControlButton, m_selectBtn, "onSelectButtonClick");
  } ui;
  Nickname row;
};

/// Lets the player choose a nickname for an enemy.
class NicknameView : public PopupView {
 public:
  explicit NicknameView(const Value& opener)
      : enemy{opener["uid"].text(), opener["defname"].text(), opener["time"].text()} {}

  void build() override {
    load(ui);
    ui.m_titleLabel->setString(getLang("165603"));
    ui.m_desLabel1->setString(getLang("165604"));
    ui.m_okButton->setTitle(getLang("165601"));
    ui.m_okButton.on([this] { give(); });
    ui.m_closeButton.on([this] { closeSelf(); });
    // The list must exist before showNicknames(), which fills it.
    list = ui.m_listNode->add(make<ListView<NicknameCell, Nickname>>(ui.m_listNode->getContentSize(), Size{480, 54}));
    showNicknames();
  }

 private:
  // Whether a row is chosen is settled when the row is made, so a touch makes all of them again.
  // If "7" was chosen and "9" is touched, the new row 7 loses its tick and row 9 gets it. The list
  // keeps its offset meanwhile.
  void showNicknames() {
    std::vector<Nickname> rows;
    for (const auto& [key, row] : CCCommonUtilsForLua::getGroupByKey("bestow_title").entries()) {
      const std::string id = row["id"].text();
      rows.push_back({id, getLang(row["dialog_id"]), id == chosen, [this](const std::string& touched) {
                        chosen = touched;
                        showNicknames();
                      }});
    }
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  void give() {
    // With nothing chosen the button does nothing and the view stays open.
    if (chosen.empty()) return;
    make<NicknameCmd>(chosen, enemy)->send();
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("NicknameView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel1);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
    OUTLET(ControlButton, m_closeButton, "onCloseButtonClick");
    OUTLET(Node, m_listNode);
  } ui;
  const Enemy enemy;
  std::string chosen;  ///< the id of a nickname; "" until the player has touched one
  Ref<ListView<NicknameCell, Nickname>> list;
};

const RegisterScreen<NicknameView> screen{"game.Nickname.NicknameView"};
// Reads screen.path while it is being constructed, so it has to stay below `screen`.
const OpenEvent opener{"open_Report_NickName", screen.path, OpenEvent::Window, OpenEvent::Data};
/// The game also calls it by name.
const HostFunction named{"onOpenReportNickName", [](const Value& data) { onFireEvent("open_Report_NickName", data); }};

}  // namespace

}  // namespace kingdom
