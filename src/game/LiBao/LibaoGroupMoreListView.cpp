#include "CommonLib/externPlus.h"
#include "game/LiBao/LibaoGroupShowView.h"
#include "game/LiBao/PackWindow.h"
#include "game/LiBao/openPack.h"
#include "game/utility/gameConst.h"
#include "screen/ScrollColumn.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void addGround(Node& node) {
  const auto ground = Scale9Sprite::create("bg_grey.png");
  if (!ground) return;
  ground->setContentSize(node.getContentSize());
  node.addChild(ground, -1);
}

/// One option of a pack: its items, and below the top edge the button that takes it.
class OptionBox : public Node {
 public:
  OptionBox(int number, const std::vector<ItemData>& items, double width, std::function<void()> chosen)
      : button(LibaoGroupShowView::createGetMoreGroupBtn(LibaoGroupShowView::GroupButton::Choose)) {
    constexpr double margin = 6;
    double top = margin;
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
      const auto line = add(make<LuaGoldExchangeCommonCell>(LuaGoldExchangeCommonCell::Details));
      const Size size = line->getContentSize();
      line->setPosition((width - size.width) / 2, top);
      line->refresh(*item);
      top += size.height;
    }
    setContentSize({width, top + 80});
    setAnchorPoint({0.5, 0});
    addGround(*this);
    button->setAnchorPoint({0.5, 0.5});
    button->setPosition(width / 2, top + 35);
    CCCommonUtilsForLua::setButtonTitle(button, getLang("9450000", "#" + std::to_string(number)));
    button->addHandler(ControlEvent::TouchUpInside, [chosen = std::move(chosen)](Node&, ControlEvent) { chosen(); });
    button->setEnabled(false);
    add(button);
    light = makeGlow(getContentSize(), {54, 235, 255});
    if (!light) return;
    light->setVisible(false);
    addChild(light);
  }

  void setChosen(bool isChosen) {
    if (light) light->setVisible(isChosen);
    button->setEnabled(!isChosen);
  }

 private:
  Ref<ControlButton> button;
  Ref<Node> light;
};

/// The player takes one of several contents of a pack. That is remembered on this device, whatever is bought.
class LibaoGroupMoreListView : public PackWindow {
 public:
  using PackWindow::PackWindow;

  bool build() override {
    if (!loadPack(ui)) return false;
    ui.m_titleLabel->setString(getLang("9450001"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_costBtn.get(), getLang("190055"));
    ui.on("onClickCostBtn", [this] { confirm(); });
    addOptions();
    choose(former);
    return true;
  }

 private:
  void addOptions() {
    const double width = ui.m_infoList->getContentSize().width;
    const auto column = ui.m_infoList->add(make<ScrollColumn>(ui.m_infoList->getContentSize()));
    addGround(*column->write(getLang("9450002"), {.width = width - 20}));
    const auto taps = add(make<TapTracker>(TapLimit{.distance = std::sqrt(200.0), .wholeWay = true}));
    for (const auto& items : LibaoCommonFunc::getGroupItemList(*pack)) {
      const int number = static_cast<int>(boxes.size()) + 1;
      const auto take = [this, number] { choose(number); };
      column->skip(10);
      boxes.push_back(column->hang(make<OptionBox>(number, items, width, take)));
      taps->addArea(boxes.back(), take, column);
    }
  }

  /// Null when the pack has fewer options than it had when the player chose one.
  Ref<OptionBox> box(int number) const {
    const auto index = static_cast<std::size_t>(number) - 1;
    return index < boxes.size() ? boxes[index] : nullptr;
  }

  void choose(int number) {
    if (number == chosen || !box(number)) return;
    if (const auto left = box(chosen)) left->setChosen(false);
    chosen = number;
    box(chosen)->setChosen(true);
  }

  void confirm() {
    if (chosen == 0) return;
    if (chosen != former) {
      LibaoCommonFunc::setGroupIndexById(pack->id, chosen);
      CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_SHOW_REFRESH);
    }
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("lua_LibaoGroupMoreListView.ccbi", {.groups = {513}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_costBtn, "onClickCostBtn");
  } ui;
  const int former = pack ? LibaoCommonFunc::getGroupIndexById(pack->id) : 0;
  int chosen = 0;  ///< counted from 1
  std::vector<Ref<OptionBox>> boxes;
};

const RegisterScreen<LibaoGroupMoreListView> screen{"game.LiBao.LibaoGroupMoreListView"};

}  // namespace

void openPackOptions(const std::string& packId) { openWindow(screen.path, {{"packId", packId}}); }

}  // namespace kingdom
