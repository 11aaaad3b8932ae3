/*
 * Shows what the winners get and offers gift packs in three slots. build() first makes sure that
 * the activity is open and its resource pack is there, and only then loads the layout. The rewards
 * and frame colours come from the configured fields of the activity and are set once. The header
 * and the slots are refreshed on news, and the slots each second as well.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/ActivityController.h"
#include "game/controller/LiBaoController.h"
#include "game/fortress/ExpeditionHeader.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/openExpedition.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Something that the winning kingdom gets.
struct WinnerReward {
  std::string picture;
  std::string name;  ///< ids of texts
  std::string description;
};

std::string configured(const char* field) {
  return CCCommonUtilsForLua::getPropById(FortressController::activityId, field);
}

std::vector<WinnerReward> winnerRewards() {
  std::vector<WinnerReward> rewards;
  // An entry has three parts: the picture without its ending, the text id of the name and that of
  // the description. One with another number of parts is left out.
  for (const auto& entry : fields(configured("gear1")))
    if (entry.size() == 3) rewards.push_back({entry[0] + ".png", entry[1], entry[2]});
  return rewards;
}

class FortressSellCell : public TableViewCell {
 public:
  // build() also hands this to the ListView, as the size of a row.
  static constexpr Size size{640, 105};

  FortressSellCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const WinnerReward& reward) {
    showIcon(*ui.m_iconNode, {{reward.picture, 100}});
    ui.m_nameLabel->setString(getLang(reward.name));
    ui.m_desLabel->setString(getLang(reward.description));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("FortressShowCell") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
  } ui;
};

/// One of the places for gift packs. It offers the first one of a show type, and hides when there is none.
class PackSlot {
 public:
  // Numbers count from 1 and choose both the outlets and the show type: number 2 takes
  // "m_sellNode2", "m_bgSpr2", "m_timeLabel2" and "m_costBtn2", and the type one above Expedition.
  // Members are initialised in the order of their declaration, so node has to stay declared before
  // the outlets that are given it.
  PackSlot(Layout& ui, int number)
      : showType(PackShowType::Expedition + number - 1),
        node(ui, "m_sellNode" + std::to_string(number)),
        frame(ui, "m_bgSpr" + std::to_string(number), node),
        time(ui, "m_timeLabel" + std::to_string(number), node),
        button(ui, "m_costBtn" + std::to_string(number), node, "onClickCostBtn" + std::to_string(number)) {
    // The offer is looked up again at the tap, since it may have changed after the last refresh.
    // The handler holds this, so a slot must stay where it was built; the array in Ui builds its
    // slots in place.
    button.on([this] {
      if (const auto pack = offered()) openWindow("game.LiBao.LibaoCommonPopupView", {{"packId", pack->id}});
    });
  }

  void setColor(std::int64_t color) { changePicture(*frame, qualityFrame(color)); }

  // Without an offer the slot is hidden and its texts are left alone. They are set again as soon
  // as there is one.
  void refresh() {
    const auto pack = offered();
    node->setVisible(pack != nullptr);
    if (!pack) return;
    const auto now = static_cast<double>(getWorldTime());
    time->setString(format_time(pack->timeLeft(now)));
    button->setTitle(priceText(pack->dollars, pack->productId));
  }

 private:
  // Nothing is stored between calls, so both the refresh and the tap go by what the controller
  // offers at that moment.
  PackRef offered() const {
    const auto packs = LiBaoController::getInstance().offers(showType);
    return packs.empty() ? nullptr : packs.front();
  }

  const int showType;
  Outlet<Node> node;
  Outlet<Sprite> frame;
  Outlet<Label> time;
  Outlet<ControlButton> button;
};

/// What the expedition's winners get, and packs that help to win.
class FortressSellView : public PopupView {
 public:
  void build() override {
    // Both ways out come before the layout is loaded and the refreshes are registered, so
    // showPacks() is not set to run for a popup that gave up.
    if (!ActivityController::isActivityOpen(FortressController::activityId)) return giveUp();
    if (!hasPack("fortress_face")) {
      hint(getLang("E100091"));
      return giveUp();
    }
    loadPack("fortress_face");
    load(ui);
    beginPanel(getLang("170947"));
    const double extra = heightBeyondPhone();
    growDown(*ui.m_listNode, extra);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    ui.header.begin(*this);
    ui.m_listNode
        ->add(make<ListView<FortressSellCell, WinnerReward>>(ui.m_listNode->getContentSize(), FortressSellCell::size))
        ->show(winnerRewards());
    const auto colors = listOf(configured("gear2"));
    // The colours are used only when there are exactly as many as slots. With two or four of them,
    // the loop does not run and all frames keep the picture of the layout.
    for (std::size_t i = 0; colors.size() == std::size(ui.slots) && i < colors.size(); ++i)
      ui.slots[i].setColor(wholeNumber(colors[i]));
    refreshOn({FortressController::pointNews, GOLDEXCHANGE_GROUP_LIST_CHANGE}, [this] {
      ui.header.refresh();
      showPacks();
    });
    // The time left runs on without any news. This also hides a slot, or shows the next pack in
    // it, once the offers change.
    every(1, [this] { showPacks(); });
  }

 protected:
  void onEnter() override { FortressController::startGetPointData(); }

 private:
  void showPacks() {
    // If the activity closes while the popup is open, the slots keep what they showed last.
    if (!ActivityController::isActivityOpen(FortressController::activityId)) return;
    for (auto& slot : ui.slots) slot.refresh();
  }

  struct Ui : Layout {
    Ui() : Layout("FortressSellView", {.groups = {500, 4, 513, 208, 8}}) {}
    void loaded() override {
      m_infoLabel->setString(getLang("170954"));
      m_sellLabel->setString(getLang("170957"));
    }
    // The function turns the key of a flag into a file name, such as "UN" into "UN.png".
    ExpeditionHeader header{*this, [](const std::string& banner) { return banner + ".png"; }};
    OUTLET(Label, m_infoLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Label, m_sellLabel);
    // Ui is still being built here, but its Layout base is already complete, so it can be handed
    // to the slots.
    PackSlot slots[3] = {{*this, 1}, {*this, 2}, {*this, 3}};
  } ui;
};

const RegisterScreen<FortressSellView> screen{expeditionShop};

}  // namespace

}  // namespace kingdom
