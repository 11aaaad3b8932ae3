/*
 * Shows a window that explains one kind of map tile in up to three parts, each with texts and some
 * with a picture. The kind comes in as an argument, tileGuide turns it into texts and pictures,
 * and build puts them into the layout. Labels must be filled before the parts are arranged,
 * because the height of a part depends on the text it holds. Both the registered screen and
 * openTileGuide lead here, the latter by sending the kind as a number.
 */
#include "game/WorldMapView/TipsWithPicView.h"

#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/WorldMapView/tileGuides.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class TipsWithPicView : public PopupView {
 public:
  /// {"type"}: a WorldGuideType, as a number or a text.
  explicit TipsWithPicView(const Value& arguments)
      : kind(static_cast<WorldGuideType>(wholeNumber(arguments["type"].text(), -1))) {}

  // The order of the last three calls matters: hangParts sets the width at which m_infoLabel2
  // wraps, fill sets the texts, and arrange measures them. A type that cannot be read becomes -1,
  // which matches no guide, so the window then opens with empty places.
  void build() override {
    load(ui);
    beginPanel();
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_infoList, {OutsideTouch::When::Both});
    const TileGuide guide = tileGuide(kind);
    hangParts();
    fill(guide);
    arrange(guide.parts);
  }

 private:
  /// What the layout lacks hangs below the origin of its part, too: titles beside the picture, and the text below.
  void hangParts() {
    // Moves an outlet only if it had to be made, so whatever the layout itself provides keeps its
    // own position.
    const auto hang = [](const auto& outlet, Point at) {
      if (outlet.isMade()) outlet->setPosition(at);
    };
    for (const auto* part : {&ui.m_infoNode1, &ui.m_infoNode2, &ui.m_infoNode3}) hang(*part, {0, 0});
    for (const auto* picture : {&ui.m_spriteNode1, &ui.m_spriteNode2}) hang(*picture, {0, -pictureHeight});
    for (const auto* title : {&ui.m_infoLabel1, &ui.m_infoLabel4, &ui.m_infoLabel6}) hang(*title, {470, -40});
    hang(ui.m_infoLabel2, {470, -100});
    if (ui.m_infoLabel2.isMade()) ui.m_infoLabel2->setDimensions({250, 0});  // a sentence for some
    // The texts start at -270 - 20 = -290, just below the band that the picture takes.
    for (const auto* text : {&ui.m_infoLabel3, &ui.m_infoLabel5, &ui.m_infoLabel7})
      hang(*text, {300, -pictureHeight - 20});
  }

  void fill(const TileGuide& guide) {
    // The order is that of TileGuide::texts: 1 to 3 belong to the first part, 4 and 5 to the
    // second, 6 and 7 to the third.
    const Ref<Label> labels[] = {ui.m_infoLabel1, ui.m_infoLabel2, ui.m_infoLabel3, ui.m_infoLabel4,
                                 ui.m_infoLabel5, ui.m_infoLabel6, ui.m_infoLabel7};
    // Labels beyond the given texts are cleared, so that no placeholder of the layout stays
    // visible.
    for (std::size_t i = 0; i < std::size(labels); ++i)
      labels[i]->setString(i < guide.texts.size() ? guide.texts[i] : "");
    const Ref<Node> places[] = {ui.m_spriteNode1, ui.m_spriteNode2};
    // There are two places, so a guide must not bring more than two pictures.
    for (std::size_t i = 0; i < guide.pictures.size(); ++i) places[i]->addChild(guide.pictures[i]);
  }

  /// Moves the parts into a list, below each other. A part hangs from its origin; one alone stays where it is.
  void arrange(int count) {
    // Taken before the list is emptied, so that the nodes are still held while they have no
    // parent.
    const struct {
      Ref<Node> node;
      Ref<Label> text;
    } parts[] = {
        {ui.m_infoNode1, ui.m_infoLabel3}, {ui.m_infoNode2, ui.m_infoLabel5}, {ui.m_infoNode3, ui.m_infoLabel7}};
    const Size room = ui.m_infoList->getContentSize();
    ui.m_infoList->removeAllChildren(false);
    const auto list = ui.m_infoList->add(make<ScrollView>(room));
    double height = count == 1 ? room.height : 0;
    // Runs from the last part to the first, since y grows upwards: each part is placed at the sum
    // of its own height and those below it. With heights of 390 and 350, the second part stands at
    // 350 and the first at 740.
    for (int i = static_cast<int>(std::size(parts)) - 1; i >= 0; --i) {
      const auto& [node, text] = parts[i];
      node->removeFromParent(false);
      // Parts that the guide does not use have already been detached and stay out of the list.
      if (i >= count) continue;
      list->getContainer()->addChild(node);
      if (count > 1) height += heightOf(*text);
      if (count > 1 || ui.m_infoLabel3.isMade()) node->setPositionY(height);
    }
    list->setScrollSize({room.width, height});
    // Puts the top of the content at the top of the list: with a room of 600 and a height of 740
    // the offset is -140.
    list->setContentOffset({0, room.height - height});
  }

  /// Of a part: its picture, the text below and a gap.
  static constexpr double pictureHeight = 270;
  // The content size is unscaled, hence the factor: a text 60 high at scale 0.5 gives 270 + 30 +
  // 20 = 320.
  static double heightOf(const Label& text) {
    return pictureHeight + text.getContentSize().height * text.getScaleY() + 20;
  }

  struct Ui : Layout {
    Ui() : Layout("TipsWithPicView_lua.ccbi", {.groups = {505, 501}}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_infoNode1);
    OUTLET(Node, m_infoNode2);
    OUTLET(Node, m_infoNode3);
    OUTLET(Label, m_infoLabel1, m_infoNode1);
    OUTLET(Label, m_infoLabel2, m_infoNode1);
    OUTLET(Label, m_infoLabel3, m_infoNode1);
    OUTLET(Label, m_infoLabel4, m_infoNode2);
    OUTLET(Label, m_infoLabel5, m_infoNode2);
    OUTLET(Label, m_infoLabel6, m_infoNode3);
    OUTLET(Label, m_infoLabel7, m_infoNode3);
    OUTLET(Node, m_spriteNode1, m_infoNode1);
    OUTLET(Node, m_spriteNode2, m_infoNode2);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  const WorldGuideType kind;
};

const RegisterScreen<TipsWithPicView> screen{"game.WorldMapView.TipsWithPicView"};
const OpenEvent opener{"onOpen_TipsWithPicView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

void openTileGuide(WorldGuideType kind) { openWindow(screen.path, {{"type", static_cast<int>(kind)}}); }

}  // namespace kingdom
