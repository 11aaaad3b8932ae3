/*
 * Shows a purchase with effects that depend on the product. `build` loads the downloaded pictures
 * and the layout, fills in the shared texts, fits the screen and starts the figure. When the
 * figure has finished, `showRewards` adds the coins and fills the table, whose cells then pop up
 * in turn. The list thus stays without rewards until the figure is done or turns out to be
 * missing.
 */
#include "Editor/CustomUtility.h"
#include "Editor/TableViewSmoker.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/easing.h"
#include "game/LiBao/LuaGoldExchangeCommonCell.h"
#include "game/LiBao/RechargeFeedBack/PurchaseWindow.h"
#include "screen/TapTracker.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

/// A reward; the first ones pop up one after another. A tap says what it is.
class RechargeFeedBackCell : public Cell {
 public:
  explicit RechargeFeedBackCell(int place) : place(place) {}

  void build() override {
    CustomUtility::LoadUi(ui, *this);
    // The tap reads `item` when it happens, so a cell that has been refreshed tells of its present
    // reward.
    add(make<TapTracker>(TapLimit{.distance = std::sqrt(200.0), .wholeWay = true}))->addArea(ui.nodeccb, [this] {
      tellAbout(item);
    });
    constexpr int popping = 5;
    // Places 0 to 4 start 0.2 seconds apart and grow for 0.2, so the last is full after one
    // second. The place belongs to the cell from its making and does not follow later refreshes.
    if (place >= popping) return;
    ui.m_baseNode->setScale(0.01);
    ui.m_baseNode->runAction(sequence({delay(0.2 * place), scaleTo(0.2, 1)}));
  }

  void refreshCell(const Value& info, int) override {
    item = {static_cast<ItemData::Type>(info["type"].integer()), info["itemId"].text(), info["num"].integer()};
    LibaoCommonFunc::createItemInfoShow(
        item, {.icon = *ui.m_iconNode, .side = 58, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("RechargeFeedBackCell.ccbi") {}
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
  const int place;
  ItemData item;
};
const RegisterCell<RechargeFeedBackCell> cell{"game.LiBao.RechargeFeedBack.RechargeFeedBackCell"};

/// How splendid a purchase looks.
struct Splendour {
  const char* animation;
  bool hasFire;
};

// Products not named here get the lowest look, without fire.
Splendour splendourOf(const std::string& product) {
  if (product == "gold_4" || product == "gold_5") return {"xl_gaoji", true};
  if (product == "gold_2" || product == "gold_3") return {"xl_zhongji", true};
  return {"xl_diji", false};
}

/// With fire, a moving figure and coins, once the game has downloaded them.
class RechargeFeedBackView : public PurchaseWindow {
 public:
  using PurchaseWindow::PurchaseWindow;

  void build() override {
    constexpr const char* pictures = "RechargeFeedBack_face";
    // Checked before anything is loaded; giving up here leaves the purchase event to open the
    // plain form.
    if (!hasPack(pictures)) return giveUp();
    loadPack(pictures);
    load(ui);
    thank(ui, ui.m_okButton);
    const auto look = splendourOf(purchase["product_id"].text());
    fitScreen();
    ui.m_fireSprite->setVisible(look.hasFire);
    if (look.hasFire) addParticles(*ui.m_fireEffectNode, folder + "Payment_", 0, 3)->setPositionY(20);
    play(look.animation);
  }

 private:
  // Needs the loaded layout for its height. With a screen of 1200, a layout of 960 and no
  // enlargement the scale is 1.25, and the fire gets 2 / 1.25 = 1.6, so that both factors together
  // stay 2. A height of 0 gives scale 1 instead of a division by zero.
  void fitScreen() {
    const double enlarged = phoneLayoutScale();
    const double height = getContentSize().height;
    const double scale = height > 0 ? engine().getScreenSize().height / enlarged / height : 1;
    ui.m_belowNode->setScale(scale);
    ui.m_fireSprite->setScaleX(2 / scale);
  }

  /// The rewards come after the figure has moved; at once where the game lacks it.
  void play(const char* animation) {
    const auto figure =
        createSkeleton(folder + "RechargeFeedBack.json", root + "sk_RechargeFeedBack.atlas", animation, false);
    if (!figure) return showRewards();
    // Set before the figure joins the scene, so that its end is sure to find the handler.
    figure->setCompleteHandler([this](const std::string&) { showRewards(); });
    ui.m_flagBGNode->add(figure);
  }

  void showRewards() {
    addParticles(*ui.m_goldEffectNode, folder + "Paycoin_", 0, 3);
    // The sweep runs from x = -100 to 200 in half a second, slowing down, and then removes itself.
    const auto sweep = addParticles(*ui.m_numEffectNode, folder + "Paynumber_", 0, 2);
    sweep->setPositionX(-100);
    sweep->runAction(sequence({ease(moveTo(0.5, {200, 0}), easeExponentialOut), removeSelf()}));
    TableViewSmoker::refreshTableView(ui, "m_listTableView", rewardLines());
  }

  struct Ui : PurchaseUi {
    Ui() : PurchaseUi("RechargeFeedBackView.ccbi", {.enlargeOnTablet = true}) {}
    // The table must exist before `showRewards` refreshes it by the same name.
    void loaded() override {
      TableViewSmoker::createView(*this, "m_listTableView", "game.LiBao.RechargeFeedBack.RechargeFeedBackCell",
                                  TableViewSmoker::vertical, 5, "RechargeFeedBackCell");
    }
    OUTLET(Node, m_belowNode);
    OUTLET(Node, m_fireSprite);
    OUTLET(Node, m_fireEffectNode);
    OUTLET(Node, m_flagBGNode);
    OUTLET(Node, m_goldEffectNode);
    OUTLET(Node, m_numEffectNode);
    OUTLET(CellTable, m_listTableView);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  } ui;
  // Must stay above `folder`, whose value is built from it: members are initialised in the order
  // they are declared.
  const std::string root = engine().files.getResourceRootPath() + "/";
  const std::string folder = root + "skinparticle/";
};

const RegisterScreen<RechargeFeedBackView> screen{"game.LiBao.RechargeFeedBack.RechargeFeedBackView"};

}  // namespace

}  // namespace kingdom
