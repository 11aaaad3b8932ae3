/*
 * Shows a window that lists the player's effect values, one row for each entry of the
 * "dragon_detail" table. readRows() reads them when the window is built, and nothing refreshes
 * them while it is open. The heading is no row of its own: the first row carries it as its title,
 * and its cell is made twice as high to hold the band above the name and value. The window opens
 * by path, by event or by a call from the host.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Label.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/effects.h"
#include "screen/gameNodes.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double width = 540, height = 30;

struct EffectRow {
  std::string title;  ///< of the band above the first row
  std::string name;
  std::string value;
};

std::vector<EffectRow> readRows() {
  std::vector<EffectRow> rows;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("dragon_detail").entries()) {
    const double value = playerEffect(row["effect"].integer());
    // The list is still empty only at the first entry, so that one alone gets the heading.
    // attributeFormat() gives a function, which is then applied to the number.
    rows.push_back(
        {rows.empty() ? getLang("164664") : "", getLang(row["name"]), attributeFormat(row)(numberText(value))});
  }
  return rows;
}

class DragonEffectCell : public TableViewCell {
 public:
  // A row with a title is 60 high and any other 30. refresh() shows the band by the same test, so
  // the two must change together.
  static Size sizeOf(const EffectRow& row) { return {width, row.title.empty() ? height : 2 * height}; }

  DragonEffectCell() {
    band = add(make<Node>());
    band->setContentSize({width, height});
    band->setPositionY(height);
    fill(*band, createFrame("rect_2.png"));
    // Heights count from the bottom of the cell: the title is centred at 45, inside the band,
    // while name and value sit at 15 and so fit both heights.
    title = write(24, {219, 202, 170}, {0.5, 0.5}, {width / 2, height * 1.5});
    name = write(22, {63, 33, 16}, {0, 0.5}, {10, height / 2});
    value = write(22, {100, 0, 0}, {1, 0.5}, {width - 10, height / 2});
  }

  void refresh(const EffectRow& row) {
    // Set both ways, since a cell may have shown the row with the title before.
    band->setVisible(!row.title.empty());
    title->setString(row.title);
    name->setString(row.name);
    value->setString(row.value);
  }

 private:
  // The label starts empty, and its anchor decides which way a text grows: with x at 0 to the
  // right from the point, with x at 1 to the left, so that all values end at 530.
  Ref<Label> write(double fontSize, Color color, Point anchor, Point at) {
    const auto label = add(make<Label>("", fontSize));
    label->setColor(color);
    label->setAnchorPoint(anchor);
    label->setPosition(at);
    return label;
  }

  Ref<Node> band = add(make<Node>());
  Ref<Label> title, name, value;
};

/// What the player's dragons give in all.
class DragonEffectView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleTxt->setString(getLang("164663"));
    const auto list = make<ListView<DragonEffectCell, EffectRow>>(ui.m_infoList->getContentSize());
    list->setSwallowsTouches(false);  // a finger that leaves the frame closes the window, wherever it came down
    ui.m_infoList->add(list)->show(readRows());
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonEffectView.ccbi") {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleTxt);
  } ui;
};
const RegisterScreen<DragonEffectView> screen{"game.dragon.dragonEffectView"};
const OpenEvent opener{"onOpen_DragonEffectView", screen.path, OpenEvent::Window};
// A call from the host by this name becomes the event that the opener above is set up for.
const HostFunction named{"onOpen_DragonEffectView", [](const Value& data) {
                           onFireEvent("onOpen_DragonEffectView", data);
                           return true;
                         }};

}  // namespace

}  // namespace kingdom
