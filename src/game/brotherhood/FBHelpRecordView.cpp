/*
 * Lists who has helped in the player's mine and how long ago. The window first builds an empty
 * list; each time it is entered it asks for the helps, and the reply fills the rows. Each row
 * turns its time into an age when it is drawn, so a row that stays on screen does not count on by
 * itself.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/command/mineCommands.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/RecordWindow.h"
#include "screen/cellSize.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A friend has helped in the mine.
struct MineHelp {
  std::string name;
  std::int64_t time = 0;  ///< in milliseconds of the server's time
};

/// "2 hours ago", never less than a minute.
std::string ageText(std::int64_t seconds) {
  // The largest unit comes first because the loop stops at the first that fits. 7199 seconds are
  // less than a day but more than an hour, so the division gives 1 hour and drops the rest.
  const std::pair<int, const char*> units[] = {{SEC_OF_DAY, "105592"}, {SEC_OF_HOUR, "105591"}, {SEC_OF_MIN, "105590"}};
  // Stands if no unit fits: under 60 seconds, or a negative age when the help seems to lie ahead
  // of the clock.
  std::string age = "1" + getLang("105590");
  for (const auto& [unit, name] : units) {
    if (seconds < unit) continue;
    age = std::to_string(seconds / unit) + getLang(name);
    break;
  }
  return age + " " + getLang("105593");
}

class FBHelpRecordCell : public TableViewCell {
 public:
  FBHelpRecordCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const MineHelp& help) {
    ui.m_descTxt->setString(getLang("107064", help.name));
    ui.m_timeTxt->setString(ageText(getWorldTime() - GlobalDataCtr::changeTime(help.time / 1000)));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("FBHelpRecordCell_v2.ccbi") {}
    OUTLET(Label, m_descTxt);
    OUTLET(Label, m_timeTxt);
  } ui;
};

/// Who has helped in the player's mine, and how long ago.
class FBHelpRecordView : public RecordWindow {
 public:
  void build() override {
    begin(getLang("107065"));
    list = addList(make<Helps>(listSize(), cellSize<FBHelpRecordCell>()));
  }

 protected:
  void onEnter() override {
    // The reply may come after the window has closed, and the handler uses this, hence whileAlive.
    askForMineHelps(whileAlive([this](const Value& reply) {
      std::vector<MineHelp> helps;
      for (const auto& help : reply["helpList"].items()) helps.push_back({help["name"].text(), help["time"].integer()});
      list->show(std::move(helps), Helps::Offset::Keep);
    }));
  }

 private:
  using Helps = ListView<FBHelpRecordCell, MineHelp>;
  Ref<Helps> list;
};

const RegisterScreen<FBHelpRecordView> screen{"game.brotherhood.FBHelpRecordView"};

}  // namespace

}  // namespace kingdom
