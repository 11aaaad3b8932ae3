/*
 * Lists the player's presets by number and lets each be edited or worn. Of its preset a cell keeps
 * just the number and asks the controller at every tap, so it needs no rebuilding when the presets
 * arrive. The cells are put up before load is called, and both buttons therefore answer with a
 * hint while there is no preset. Wearing goes from askToWear through a question with the price to
 * wear, which looks at the player's gold.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/QuickEquipment/PresetPanel.h"
#include "game/QuickEquipment/QuickEquipmentController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/heroFigures.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/OpenEvent.h"
#include "screen/buyDialog.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

void flyHint(const char* text) { LuaController::flyHint("", "", getLang(text)); }

/// A preset, to be changed or worn.
class QucikEquipmentCell : public Node {
 public:
  static constexpr double height = 250;

  explicit QucikEquipmentCell(int number) : number(number) {
    constexpr int firstTitle = 128000;
    CustomUtility::LoadUi(ui, *this);
    // Numbers begin at 1, so preset 1 has the text 128000 and preset 3 has 128002.
    ui.m_titleLabel->setString(getLang(std::to_string(firstTitle + number - 1)));
    ui.m_switchBtn->setTitle(getLang("9401042"));
    ui.m_editBtn->setTitle(getLang("101218"));
    showIcon(*ui.m_picNode, {{knownPicture("quickEquipSetting_" + std::to_string(number) + ".png", "yue_ka.png")}});
    ui.m_editBtn.on([this] { edit(); });
    ui.m_switchBtn.on([this] { askToWear(); });
    refreshOn(*this, {askedNews}, [this] {
      const auto& presets = QuickEquipmentController::getInstance();
      // Off while a save is under way or a request to wear is out, so that a second tap can't send
      // another one and no preset is worn in the middle of a save.
      ui.m_switchBtn->setEnabled(!presets.isSaving() && !isAsked(QuickEquipmentController::wearCommand));
    });
  }

 private:
  void edit() const {
    if (!QuickEquipmentController::getInstance().getPreset(number)) return flyHint("114110");
    openPanel("game.QuickEquipment.QuickEquipmentHeroListView", {{"preset", number}});
  }

  void askToWear() {
    const Preset* preset = QuickEquipmentController::getInstance().getPreset(number);
    if (!preset) return flyHint("114110");
    if (preset->empty()) return flyHint("9401046");
    // The deal is handed over as a function, so that it can be made from the preset and the price
    // of the moment. The wearing itself waits for the player's consent.
    askToPay(
        *this, [this] { return wearing(); }, [this](const Deal&) { wear(); });
  }

  /// The question names the price, also when that is 0.
  std::optional<Deal> wearing() const {
    const auto& presets = QuickEquipmentController::getInstance();
    const Preset* preset = presets.getPreset(number);
    // Tests again what askToWear has tested, since the preset may have changed by the time this is
    // called. Without a deal there is nothing to agree to.
    if (!preset || preset->empty()) return std::nullopt;
    return Deal{.question = getLang("9401045", presets.getPrice(number)), .ask = [](const Deal& deal, auto agreed) {
                  YesNoDialog::showCancelButton(YesNoDialog::show(deal.question, std::move(agreed)));
                }};
  }

  void wear() const {
    // Tested after the player has agreed, with the price and the gold as they are then. Having
    // exactly the price is enough: 100 gold pays for a price of 100.
    if (QuickEquipmentController::getInstance().getPrice(number) > GlobalDataCtr::getPlayerGold())
      return flyHint("111909");
    QuickEquipmentController::wear(number);
  }

  struct Ui : Layout {
    Ui() : Layout("QuickEquipmentMainCell.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_picNode);
    OUTLET(ControlButton, m_editBtn, "onEditClick");
    OUTLET(ControlButton, m_switchBtn, "onSwitchClick");
  } ui;
  const int number;
};

/// The player's presets of equipment and talents.
class QuickEquipmentMainView : public PresetPanel {
 public:
  QuickEquipmentMainView() : PresetPanel({6, 7, 500}) {}

  void build() override {
    loadHeroPictures();
    open(getLang("9400954"));
    addWall(ui.m_wallNode);
    showPresets();
    QuickEquipmentController::getInstance().load();
    // The pictures are loaded before the cells are made again, because a cell picks its picture
    // when it is constructed. Other packs change nothing here.
    observe(MSG_DYNAMIC_DOWNLOAD_FINISH, [this](const Value& pack) {
      if (pack.text() != "newHero") return;
      loadHeroPictures();
      showPresets();
    });
  }

 private:
  void showPresets() {
    std::vector<Ref<Node>> rows;
    // Runs from 1 up to and including presetCount, to match the numbers that the controller and
    // the cells use.
    for (int number = 1; number <= QuickEquipmentController::presetCount; ++number)
      rows.push_back(make<QucikEquipmentCell>(number));
    stackRows(*list, rows, QucikEquipmentCell::height, TableView::Offset::Keep);
  }
};

const RegisterScreen<QuickEquipmentMainView> screen{"game.QuickEquipment.QuickEquipmentMainView"};
// Takes its path from screen and so must be defined after it: objects like these are initialised
// in the order in which they stand in the file.
const OpenEvent opener{"openQuickEquipView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
