/*
 * Builds a window with one row for each level, read from a table of the game's configuration. The
 * texts are set first, because the room for the list depends on how high the description becomes;
 * then the list is made in what is left, and the rows are stacked in it. Each row is a title with
 * a line of small icons below.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/NeutralLand/minimapLegend.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

constexpr double rowHeight = 110;

// Draws at full size around the middle of the frame and shrinks the whole at the end: a picture
// with a side of 100 ends up 60 wide, which fits the pitch of 70 in createRow().
Ref<Node> createIcon(const std::string& id) {
  constexpr double side = 100;
  const auto icon = make<Node>();
  if (const auto frame = CCLoadSprite::createSprite("icon_kuang.png")) icon->add(frame)->setAnchorPoint({0, 0});
  const auto place = icon->add(make<Node>());
  place->setPosition(57, 57);
  // Resources have numbers as ids and get their picture from the host; other ids are items, drawn
  // as a frame with the picture over it.
  if (isResource(id)) {
    const Value picture = host("CCCommonUtilsForLua").call("getResourceIconByTypeNew", wholeNumber(id));
    showIcon(*place, {{picture.text(), side}});
  } else {
    showIcon(*place, {{itemFrame(id), side}, {itemPicture(id), side}});
  }
  icon->setScale(0.6);
  return icon;
}

/// What a level of the land has, around the middle of the row.
Ref<Node> createRow(const MinimapLevel& level) {
  const auto row = make<Node>();
  const auto title = row->add(make<Label>(getLang("165188", level.level), 22));
  title->setAnchorPoint({0, 1});
  title->setPositionY(rowHeight);
  constexpr double pitch = 70;
  // Half a pitch to the right for every thing that is missing from the fullest row. A full row
  // starts at 15, one with two things fewer at 15 + 2 * 70 / 2 = 85.
  double x = 15 + static_cast<double>(MinimapLevel::mostThings - level.things.size()) * pitch / 2;
  for (const auto& id : level.things) {
    row->add(createIcon(id))->setPosition(x, 10);
    x += pitch;
  }
  return row;
}

/// Explains the minimap of the neutral land: what there is to be gathered, level by level.
class NeutralLandMinimapIntroView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleLabel->setString(getLang("165190"));
    ui.m_descLabel->setString(getLang("165189"));
    ui.m_tipLabel->setString(getLang("165189"));
    // Has to come after the description's text, which it measures, and before the list, which
    // copies the size of its node.
    makeRoom();
    const auto list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    std::vector<Ref<Node>> rows;
    for (const auto& level : minimapLevels(CCCommonUtilsForLua::getGroupByKey("item_neutralServer_resource_show")))
      rows.push_back(createRow(level));
    stackRows(*list, rows, rowHeight);
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  /// For a description of more than two lines.
  void makeRoom() {
    const double text = ui.m_descLabel->getContentSize().height;
    // Up to 50 the layout has room enough. Beyond that, background and list both lose the full
    // height of the text: at 75, each becomes 75 lower.
    if (text <= 50) return;
    for (Node* part : {&*ui.m_infoBg, &*ui.m_infoList}) {
      const Size size = part->getContentSize();
      part->setContentSize({size.width, size.height - text});
    }
  }

  struct Ui : Layout {
    Ui() : Layout("NeutralMinimapResourceIntroView.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_descLabel);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_infoBg);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_touchNode);
  } ui;
};

const RegisterScreen<NeutralLandMinimapIntroView> screen{"game.NeutralLand.NeutralLandMinimapIntroView"};
const OpenEvent opener{"onOpen_NeutralLandMinimapIntroView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
