/*
 * Shows one civilization at a time in a popup and lets the player step through them in a circle.
 * build reads the rows and turns the requested number into an index. The arrow buttons and swipes
 * both go through turn, which moves that index and calls show. From the row at the index, show
 * redraws background, texts, banner, icons and sparks, and hands the same row to the chooser, so
 * all of them agree.
 */
#include <array>

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/civilization/raceSetting/RaceChooser.h"
#include "game/civilization/raceSetting/RaceSettingIconCell.h"
#include "game/civilization/raceSetting/raceLooks.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// One civilization at a time, with icons for all that is special about it. No button of the layer leads here; the
/// arguments are those of RaceSettingView_new.
class RaceSettingView : public PopupView {
 public:
  explicit RaceSettingView(const Value& arguments)
      : showType(static_cast<RaceShowType>(arguments["showType"].integer())), place(arguments["sel_type"].integer()) {}

  void build() override {
    civilizations = civilizationRows();
    // Leaving here keeps count() above zero for the rest of the screen, which the clamp below and
    // the remainder in turn depend on.
    if (civilizations.empty()) return giveUp();
    load(ui);
    registerTouchFuncs();
    sparks = ui.m_middleNode->add(make<Node>());
    const Size area = ui.m_middleNode->getContentSize();
    // The sparks are placed relative to the middle of the screen, so their holder goes to the
    // centre of the area.
    sparks->setPosition(area.width / 2, area.height / 2);
    chooser = add(make<RaceChooser>(ui, showType, RaceChooser::Look{.pack = "face_race_"}));
    ui.m_leftButton.on([this] { turn(-1); });
    ui.m_rightButton.on([this] { turn(1); });
    ui.m_closeButton.on([this] { closeSelf(); });
    // Until here place is a number from 1, afterwards an index from 0. With three rows, 0 becomes
    // index 0 and 9 becomes index 2.
    place = std::clamp<std::int64_t>(place, 1, count()) - 1;
    show();
  }

  bool onTouchBegan(Point point) override {
    // Kept in world coordinates until the finger lifts, when the swipe is measured from it.
    press = point;
    return true;
  }
  void onTouchEnded(Point point) override {
    if (!ui.m_buildBG->containsWorldPoint(point)) {
      // A touch that ends outside the board closes the screen only where the choice is optional.
      if (showType == RaceShowType::Optional) closeSelf();
      return;
    }
    // A swipe has to begin on the board as well as end there.
    if (!ui.m_buildBG->containsWorldPoint(press)) return;
    constexpr double shortest = 100;
    constexpr double steepest = 80;
    // Both points are converted first, so the limits hold in the board's own units however it is
    // scaled.
    const Point way = ui.m_buildBG->convertToNodeSpace(point) - ui.m_buildBG->convertToNodeSpace(press);
    // A way of (-120, 30) goes to the previous civilization like the left button. One of (120, 90)
    // is too steep and does nothing.
    if (std::abs(way.x) > shortest && std::abs(way.y) < steepest) turn(way.x < 0 ? -1 : 1);
  }

 private:
  std::int64_t count() const { return static_cast<std::int64_t>(civilizations.size()); }

  void turn(int step) {
    // Adding count() keeps the remainder from going negative: from index 0 of three, a step of -1
    // gives (0 - 1 + 3) % 3 = 2.
    place = (place + step + count()) % count();
    show();
  }

  void show() {
    const Value& civilization = civilizations[static_cast<std::size_t>(place)];
    const std::int64_t type = civilization["type"].integer();
    showGround(type);
    chooser->show(civilization);
    ui.m_titleLabel->setString(getLang(civilization["name"]));
    ui.m_desLabel->setString(getLang(civilization["desc"]));
    showBanner(civilization["banner"].text());
    showFeatures(civilization);
    showRaceSparks(*sparks, type);
  }

  void showGround(std::int64_t type) {
    ui.m_midNode->setVisible(type == 1);
    ui.m_vikNode1->setVisible(type == 2);
    ui.m_vikNode2->setVisible(type == 2);
    ui.m_jpNode->setVisible(type == 3);
    ui.m_bgNode->setVisible(showType != RaceShowType::Optional);
    // Emptied before the early return, so the background of the previous civilization doesn't stay
    // behind.
    ui.m_bgNode->removeAllChildren();
    const auto* look = raceLook(type);
    // The big background is only looked for when its pack is present, and the pack is loaded
    // before the picture is asked for.
    if (showType == RaceShowType::Optional || !look || !hasPack("race_base")) return;
    loadPack("race_base");
    showIcon(*ui.m_bgNode, {{"big_bg_" + look->art + ".png"}});
  }

  void showBanner(const std::string& picture) {
    ui.m_picNode->removeAllChildren();
    // Without a picture name, or when no sprite comes back, the place stays empty.
    const auto banner = picture.empty() ? nullptr : CCLoadSprite::createSprite(picture + ".png");
    if (banner) ui.m_picNode->add(banner)->setScale(1.25);
  }

  /// Three groups with a title each.
  void showFeatures(const Value& civilization) {
    const auto titles = listOf(civilization["unlock_dialog"].text(), "|");
    const std::array<Ref<Label>, 3> labels{ui.m_featureLabel, ui.m_heroLabel, ui.m_animalLabel};
    const std::array<Ref<Node>, 3> places{ui.node_cell1, ui.node_cell2, ui.node_cell3};
    for (std::size_t i = 0; i < places.size(); ++i) {
      // Titles are set only when there is exactly one for each label. Otherwise the labels keep
      // their text.
      if (titles.size() == labels.size()) labels[i]->setString(getLang(titles[i]));
      places[i]->removeAllChildren();
      showGroup(*places[i], civilization, i);
    }
  }

  static void showGroup(Node& place, const Value& civilization, std::size_t group) {
    constexpr double pitch = 160;
    const auto ids = specialtiesOf(civilization, "unlock_id", group);
    const auto names = specialtiesOf(civilization, "unlock_name", group);
    const auto texts = specialtiesOf(civilization, "unlock_desc", group);
    const auto icons = specialtiesOf(civilization, "unlock_icon", group);
    std::vector<Ref<Node>> cells;
    // The shortest list sets the limit: four ids with three icons give at most three cells. An
    // entry without id, description or icon is skipped and leaves no gap, as positions are given
    // out afterwards.
    for (std::size_t i = 0; i < std::min({ids.size(), names.size(), texts.size(), icons.size()}); ++i) {
      if (!ids[i].empty() && !texts[i].empty() && !icons[i].empty())
        cells.push_back(place.add(make<RaceSettingIconCell>(names[i], texts[i], icons[i])));
    }
    // Centres the cells around 0: three stand at -160, 0 and 160, two at -80 and 80.
    double x = -pitch * (static_cast<double>(cells.size()) - 1) / 2;
    for (const auto& cell : cells) {
      cell->setPositionX(x);
      x += pitch;
    }
  }

  struct Ui : RaceChoiceLayout {
    Ui() : RaceChoiceLayout("RaceSettingView.ccbi", {.viewType = 1, .groups = {310, 520}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_midNode);
    OUTLET(Node, m_vikNode1);
    OUTLET(Node, m_vikNode2);
    OUTLET(Node, m_jpNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_featureLabel);
    OUTLET(Label, m_heroLabel);
    OUTLET(Label, m_animalLabel);
    OUTLET(Node, node_cell1);
    OUTLET(Node, node_cell2);
    OUTLET(Node, node_cell3);
  } ui;
  const RaceShowType showType;
  std::int64_t place;  ///< of the civilization that is shown
  std::vector<Value> civilizations;
  Ref<RaceChooser> chooser;
  Ref<Node> sparks;
  Point press;
};
const RegisterScreen<RaceSettingView> screen{"game.civilization.raceSetting.RaceSettingView"};

}  // namespace

}  // namespace kingdom
