/*
 * Lets the player pick a resource or monsters and a level, then sends a search for such a tile.
 * Choosing a target sets the range and the starting level; the slider, the plus and minus buttons
 * and the text field all work on one CountPicker, which holds the level that is sent. A search is
 * refused when none are left, unless the player may search without limit. Target and level are
 * stored on the device and offered again the next time.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/command/QZFindResTileCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/AnimatedLayout.h"
#include "screen/CountPicker.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// What can be looked for. The server numbers it in a way of its own; 4 would be gold.
struct Target {
  int type;
  const char* picture;
  const char* name;  ///< id of the text; monsters have none
};
constexpr int monsters = 5;
// The order is that of the icons from left to right, and frames and names use the same indexes.
// Monsters have to stay last, because choose() marks the last icon for a type that it does not
// find.
constexpr Target targets[] = {{0, "w_res_wood.png", "108639"},
                              {1, "w_res_food.png", "108642"},
                              {2, "w_res_iron.png", "108641"},
                              {3, "w_res_stone.png", "108640"},
                              {monsters, "w_res_monster.png", ""}};

std::string nameOf(const Target& target) {
  if (target.type != monsters) return getLang(target.name);
  // Monsters have no text id, so the name is picked by channel: Vietnamese for two of them,
  // Chinese for the others.
  const std::string channel = GlobalDataCtr::getAnalyticID();
  return channel == "vi" || channel == "vi_guild" ? "Quái" : "怪物";
}

/// Stronger monsters appear as a server grows older.
std::int64_t monsterLevelCap() {
  const Value server = sharedData();
  // In days, with the fraction kept.
  const double age = static_cast<double>(getTimeStamp() - server.getProperty("serverOpenTime").integer()) / SEC_OF_DAY;
  // The first row whose day is still to come decides, so the rows must be in rising order of day.
  // If two rows had days 5 and 10, an age of 7.5 would take the level of the second. A day that is
  // no number becomes NAN, which is never greater, so that row is passed over.
  for (int row = 9450; row <= 9474; ++row) {
    const double day = toNumber(CCCommonUtilsForLua::getPropById(row, "day"), NAN);
    if (day > age) return wholeNumber(CCCommonUtilsForLua::getPropById(row, "level"));
  }
  // For a server older than every row.
  return 30;
}

std::int64_t searchesLeft() {
  const Value world = host("WorldController").call("getInstance");
  const std::int64_t most = world.getProperty("maxSearchCount").integer();
  // Held at 0 if more searches were counted than are allowed: 20 allowed and 22 made leaves 0, not
  // -2.
  return std::max<std::int64_t>(most - world.getProperty("resSearchCount").integer(), 0);
}

/// Where the game lets them, players with VIP search as often as they like.
bool isUnlimited() {
  // With the feature switched off, VIP time does not matter and the count applies to everybody.
  if (!isFunOpenByKey("find_vip")) return false;
  return playerRecord().getProperty("vipEndTime").integer() > getWorldTime();
}

/// Looks for resources or monsters of a level on the world map.
class FindResTileView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    setContentSize(engine().getScreenSize());
    call("setModelLayerOpacity", Arguments::of(0));
    showTargets();
    buildLevelChooser();
    writeTexts();
    refreshOn({tileFoundNews}, [this] {
      ui.m_info2Label->setString(isUnlimited() ? getLang("113230") : getLang("113227", searchesLeft()));
    });
    // Comes after showTargets() and buildLevelChooser(), since it uses the frames, the names and
    // the text field that they create. Without a stored type it starts with monsters.
    choose(static_cast<int>(engine().defaults.getIntegerForKey("FindResTile_Type", monsters)));
    ui.m_findBtn.on([this] { find(); });
    ui.m_addBtn.on([this] { level.step(1); });
    ui.m_reduceBtn.on([this] { level.step(-1); });
    // The game asks whether its players have seen the dialog since that version.
    if (host("CCCommonUtilsForLua").call("getVersionName").text() == "2.6.0")
      engine().defaults.setBoolForKey("FindResTileOpen", false);
    addChild(make<OutsideTouch>(ui.m_touchNode, OutsideTouch::Rule{}, [this] { fadeOut(); }), -1);
    // Until the fade-in has ended, touches outside do not close the dialog, so the two animations
    // never run into each other.
    ui.playThen("fadeIn", [this] { mayClose = true; });
  }

 protected:
  void onCleanup() override { CCLoadSprite::doResourceByCommonIndex(101, false); }

 private:
  void showTargets() {
    const Size room = ui.m_infoList->getContentSize();
    const auto taps =
        add(make<TapTracker>(TapLimit{.distance = 20, .way = TapLimit::Sideways, .below = true, .inside = true}));
    for (std::size_t i = 0; i < std::size(targets); ++i) {
      const auto icon = ui.m_infoList->add(make<Node>());
      icon->setName(targets[i].picture);
      icon->setContentSize({130, 130});
      icon->setAnchorPoint({0.5, 0.5});
      // Each icon sits in the middle of its own equal share of the width: with five targets and a
      // width of 500 they stand at 50, 150, 250, 350 and 450.
      icon->setPosition(room.width * (static_cast<double>(i) + 0.5) / std::size(targets), room.height / 2);
      const auto middle = icon->add(make<Node>());
      middle->setPosition(65, 65);
      showIcon(*middle, {{"circle_bg_l.png", 130}, {targets[i].picture, 100}});
      frames[i] = icon->add(make<Node>());
      frames[i]->setPosition(65, 65);
      showIcon(*frames[i], {{"tips_kuang_xuan.png", 130}});
      names[i] = icon->add(make<Label>(nameOf(targets[i]), 20));
      names[i]->setAnchorPoint({0.5, 1});
      names[i]->setPosition(65, 0);
      taps->addArea(icon, [this, type = targets[i].type] { choose(type); });
    }
  }

  // Joins slider and field: a change of the level is written into the field, and a number typed
  // there is handed to the level by readField().
  void buildLevelChooser() {
    level.showOnTrack(ui.m_sliderNode, 280);
    field = addTextField(*ui.m_useEditNode, "frame_3.png");
    field->setMaxLength(12);
    field->setKeyboard(Keyboard::Digits);
    field->setHandler([this](EditEvent event) { readField(event); });
    level.changed = [this] { showLevel(); };
  }

  void writeTexts() {
    ui.m_info1Label->setString(getLang("102203"));
    ui.m_info4Label->setString(getLang("113232"));
  }

  // The type is set first because levelCap() and levelKey() depend on it. The range follows before
  // the value, so that the level is set against the limits of the new target and not those of the
  // previous one.
  void choose(int chosen) {
    type = chosen;
    const auto known = std::ranges::find(targets, type, &Target::type);
    // A type without an icon, such as 4, marks the last icon.
    const auto marked = known == std::end(targets) ? std::size(targets) - 1 : std::size_t(known - targets);
    for (std::size_t i = 0; i < std::size(targets); ++i) {
      frames[i]->setVisible(i == marked);
      names[i]->setVisible(i == marked);
    }
    level.setRange(1, levelCap());
    level.setValue(usualLevel());
    ui.m_info3Label->setString("/" + std::to_string(level.getMaximum()));
    showLevel();
  }

  std::int64_t levelCap() const {
    // Monsters are limited by the server's age, resources by a fixed level.
    if (type == monsters) return strongestMonster;
    return type == 4 ? 7 : 8;
  }

  /// The one that the recommended quest asks for, or that of the last search.
  std::int64_t usualLevel() const {
    // A level named by the quest goes before the stored one, whichever target is chosen. Without
    // either it is 1.
    const Value quest = host("QuestController").call("getRecommendQuest", false);
    const std::string wanted = quest ? quest.getProperty("para1").text() : "";
    return wanted.empty() ? engine().defaults.getIntegerForKey(levelKey(), 1) : wholeNumber(wanted);
  }
  std::string levelKey() const { return "FindResTile_" + std::to_string(type); }

  void showLevel() { field->setText(CC_CMDITOA(level.getValue())); }

  /// Only digits stay while the player types; what they amount to counts in the end.
  void readField(EditEvent event) {
    std::string digits = field->getText();
    // Also takes out any separators in the shown number, so that 1,200 is read as 1200.
    std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
    if (event == EditEvent::Changed) field->setText(CC_CMDITOA(digits));
    // While typing, only the text is tidied. The level waits for Return, or a half-typed number
    // would already move the slider.
    if (event != EditEvent::Return) return;
    level.setValue(wholeNumber(digits));
    // Writes the level back, so that the field shows what the picker has made of the number.
    showLevel();
  }

  void find() {
    // The text of the refusal depends on whether the VIP feature is on at all.
    if (!isUnlimited() && searchesLeft() == 0) return hint(getLang(isFunOpenByKey("find_vip") ? "113228" : "113231"));
    // Each type has a level of its own under levelKey(); the type is stored beside it, so the next
    // opening finds both.
    engine().defaults.setIntegerForKey(levelKey(), level.getValue());
    engine().defaults.setIntegerForKey("FindResTile_Type", type);
    make<QZFindResTileCmd>(type, level.getValue())->send();
    closeSelf();
  }

  void fadeOut() {
    // The flag is taken back with the first touch, so a second one during the fade-out cannot
    // start it again.
    if (std::exchange(mayClose, false)) ui.playThen("fadeOut", [this] { closeSelf(); });
  }

  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("FindResTileView_lua.ccbi", {.groups = {101}, .controller = "FindResTileViewCCB"}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_sliderNode);
    OUTLET(Node, m_useEditNode);
    OUTLET(Label, m_info1Label);
    OUTLET(Label, m_info2Label);
    OUTLET(Label, m_info3Label);
    OUTLET(Label, m_info4Label);
    OUTLET(ControlButton, m_findBtn, "onFindBtnClick");
    OUTLET(ControlButton, m_addBtn, "onAddClick");
    OUTLET(ControlButton, m_reduceBtn, "onReduceClick");
  } ui;
  Ref<Node> frames[std::size(targets)];
  Ref<Label> names[std::size(targets)];
  CountPicker level{CountPicker::Rounding::HalvesDown};
  Ref<EditBox> field;
  // Worked out once per dialog, so the limit stays the same while it is open.
  const std::int64_t strongestMonster = monsterLevelCap();
  int type = monsters;
  bool mayClose = false;
};

const RegisterScreen<FindResTileView> screen{"game.WorldMapView.FindResTileView"};
const OpenEvent opener{"onOpen_FindResTileView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
