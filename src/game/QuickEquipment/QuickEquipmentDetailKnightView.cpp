/*
 * Lets the player pick the title that goes with a preset, out of the groups that the controller
 * holds. The working choice is an id in chosen, read from the preset in onShow and handed back in
 * saveData. Taps in the list return through the callbacks of TitleChoice to choose, toggle or
 * tell. After a choice both the title line and the list are drawn again, after a toggle just the
 * list. Which group is open is kept in the controller's groups, not in the page.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/QuickEquipment/KnightTitleList.h"
#include "game/QuickEquipment/PresetPage.h"
#include "screen/ListView.h"
#include "screen/scrollToRow.h"

namespace kingdom {

namespace {

/// The title that the lord wears in a preset.
class QuickEquipmentDetailKnightView : public PresetPage {
 public:
  explicit QuickEquipmentDetailKnightView(const Subject& edited) : PresetPage(edited) {
    load(ui);
    reachDown(ui, *ui.m_infoListNode);
    list = ui.m_infoListNode->add(make<Titles>(ui.m_infoListNode->getContentSize()));
  }

  void onShow() override {
    chosen = saved();
    refresh();
    setChanged(false);
  }
  // Compares with the stored id, so picking another title and then the stored one again counts as
  // no change, and saveData then sends nothing.
  bool checkChanged() const override { return chosen != saved(); }
  void saveData() override {
    if (!checkChanged()) return;
    setChanged(false);
    controller().saveTitle(subject.preset, chosen, whenRefused());
  }
  void reset() override { choose(0); }

 private:
  using Titles = ListView<KnightGroup, TitleRow>;
  static QuickEquipmentController& controller() { return QuickEquipmentController::getInstance(); }

  // A preset without a title gives 0, the same id that reset picks.
  std::int64_t saved() const { return controller().getEntry(subject.preset, subject.wearer).title.value_or(0); }

  void choose(std::int64_t id) {
    chosen = id;
    refresh();
    setChanged(true);
  }

  void refresh() {
    showChosen();
    showTitles(Titles::Offset::Keep);
  }

  void showChosen() {
    ui.m_itemNode->removeAllChildren();
    const KnightTitle* title = nullptr;
    // The pointer leads into the controller's own groups, so it must not be kept beyond this call.
    for (const auto& group : controller().titles) {
      const auto found = std::ranges::find(group.titles, chosen, &KnightTitle::id);
      if (found != group.titles.end()) title = &*found;
    }
    ui.m_titleLabel->setString(title ? knightRankName(title->rank) + ":" + title->name : getLang("160478"));
    if (!title) return;
    constexpr double pitch = 100;
    // Centres the row on the node: three badges stand at -100, 0 and 100, two at -50 and 50. The
    // size becomes a double before 1 is taken off, so that an empty list can't wrap around.
    double x = -pitch * (static_cast<double>(title->badges.size()) - 1) / 2;
    double wait = 0;
    for (const auto& id : title->badges) {
      const auto badge = ui.m_itemNode->add(createBadge(id, BadgePicture::Shining));
      badge->setPositionX(x);
      x += pitch;
      // The badges come one after another, at 0, 0.2 and 0.4. A badge must have a child, as it is
      // the first child that appears.
      appearAfter(*badge->getChildren().front(), wait);
      wait += 0.2;
    }
  }

  void showTitles(Titles::Offset offset) {
    ui.m_descNode->setVisible(false);
    const TitleChoice choice{.chosen = chosen,
                             .choose = [this](std::int64_t id) { choose(id); },
                             .toggle = [this](std::size_t group) { toggle(group); },
                             .tell = [this](std::int64_t id, Point at) { tell(id, at); },
                             .endTelling = [this] { ui.m_descNode->setVisible(false); }};
    std::vector<TitleRow> rows;
    // rows.size() is read before the row is added, so it is the number of the group, which toggle
    // gets back.
    for (const auto& group : controller().titles) rows.push_back({group, rows.size(), choice});
    list->show(std::move(rows), offset);
  }

  /// One group is open at the most.
  void toggle(std::size_t number) {
    auto& groups = controller().titles;
    if (number >= groups.size()) return;
    // Must be read before the loop closes every group. Otherwise a tap on the open group would
    // open it again instead of closing it.
    const bool opens = !groups[number].isOpen;
    for (auto& group : groups) group.isOpen = false;
    groups[number].isOpen = opens;
    showTitles(Titles::Offset::Start);
    if (opens) scrollToRow(*list, number);
  }

  void tell(std::int64_t id, Point finger) {
    const auto title = getKnightTitle(id);
    if (!title) return;
    constexpr double boxWidth = 500, textWidth = 320, gap = 10, margin = 60;
    constexpr int most = 10;
    ui.m_desNameTxt->setString(title->name);
    ui.m_desContenNode->removeAllChildren();
    double depth = 0;
    for (const auto& effect : knightEffects(id, most)) {
      const auto name = ui.m_desContenNode->add(make<Label>(effect.name, 22));
      // A long name is wrapped at textWidth, and the height 0 leaves the number of lines free.
      // This has to come before depth grows, which takes the wrapped height: names 26 and 52 high
      // put depth at 36 and then at 98.
      if (name->getContentSize().width > textWidth) name->setDimensions({textWidth, 0});
      name->setAlignment(Align::Left);
      name->setAnchorPoint({0, 1});
      name->setPositionY(-depth);
      const auto value = ui.m_desContenNode->add(make<Label>(effect.value, 22));
      value->setAnchorPoint({1, 1});
      value->setPosition(boxWidth - margin, -depth);
      depth += name->getContentSize().height + gap;
    }
    const double height = depth + margin;
    ui.m_desBg->setContentSize({boxWidth, height});
    Node& box = *ui.m_descNode;
    // The finger is converted to the coordinates of the box's parent. A taller box is put higher:
    // with depth 98 the height is 158, and the box is placed 38 above the finger.
    box.setPositionY(box.getParent()->convertToNodeSpace(finger).y + height - 120);
    box.setVisible(true);
  }

  struct Ui : Layout {
    Ui() : Layout("QuickEquipmentDetailKnightView.ccbi", {.groups = {11, 100, 509}}) {}
    OUTLET(Node, m_infoListNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_itemNode);
    OUTLET(Node, m_descNode);
    OUTLET(Node, m_desContenNode, m_descNode);
    OUTLET(Label, m_desNameTxt, m_descNode);
    OUTLET(Node, m_desBg, m_descNode);
  } ui;
  Ref<Titles> list;
  std::int64_t chosen = 0;
};

}  // namespace

Ref<PresetPage> createKnightPage(const PresetPage::Subject& subject) {
  return make<QuickEquipmentDetailKnightView>(subject);
}

}  // namespace kingdom
