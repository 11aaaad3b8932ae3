/*
 * Builds the page of an activity from top to bottom, each piece hung below the one before and
 * leave making the gaps. tellStory writes the dialogues, rewards and story, while tellBattle shows
 * a countdown, the rules and, during a battle, the fields that are left. Sizes are given for a
 * phone and multiplied by zoom, which say does for its font sizes.
 */
#include "game/CommonPopup/activityColumn.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/CommonPopup/activityStory.h"
#include "game/CommonPopup/resBattle.h"
#include "game/utility/utilityFunc.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

/// An item that can be won. It stands on its middle.
class ActivityRwdShowCell : public Node {
 public:
  explicit ActivityRwdShowCell(std::int64_t itemId) {
    const auto icon = add(make<Node>());
    // The frame goes in first so that the smaller picture, 68 in 75, lies on top of it.
    showIcon(*icon, {{"icon_kuang.png", 75}});
    CCCommonUtilsForLua::createGoodsIcon(itemId, icon, {68, 68});
  }
};

/// "text;item;item": a text with the names of up to three things in it. Longer ones are left blank.
std::string dialogue(const std::string& entry) {
  constexpr std::size_t mostParts = 4;
  const auto parts = splitString(entry, ";");
  if (parts.size() > mostParts) return " ";
  std::vector<Value> names;
  // The first part is the text's id, so the names start at the second: "a;b;c" gives the text a
  // with the names of b and c.
  for (std::size_t i = 1; i < parts.size(); ++i) names.push_back(nameById(parts[i]));
  return langText(parts[0], names).text();
}

/// Two halves of a picture, of which the right one is turned over.
Ref<Node> makeDivider() {
  const auto divider = make<Node>();
  for (const bool isRight : {false, true}) {
    const auto half = CCLoadSprite::createSprite("Quest_bg_1.png");
    if (!half) continue;
    half->setFlipX(isRight);
    // The left half hangs by its right edge and the right half by its left edge, so they meet at
    // the node's origin. That is why the node can have a width of 0; its height is needed to hang
    // it in the column.
    half->setAnchorPoint({isRight ? 0.0 : 1.0, 0});
    divider->setContentSize({0, half->getContentSize().height});
    divider->add(half);
  }
  return divider;
}

}  // namespace

// The text width is chosen for each kind of device and is not scaled again: a tablet has 1300, not
// twice 580.
ActivityColumn::ActivityColumn(Size box)
    : ScrollColumn(box, InTheMiddle),
      zoom(CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1),
      textWidth(CCCommonUtilsForLua::isIosAndroidPad() ? 1300 : 580) {}

void ActivityColumn::say(const std::string& text, double fontSize, Color color) {
  write(text, {.fontSize = fontSize * zoom, .color = color, .width = textWidth});
}

void ActivityColumn::tellStory(const std::string& id, const Value& activity) {
  const Value rewards = activity.getProperty("rewardIds");
  // The dialogues belong to the rewards: without rewards they are skipped too, and the story alone
  // is written.
  if (rewards.size() > 0) {
    const Value dialogues = activity.getProperty("showDialogs");
    if (dialogues.size() > 0) leave(20);
    for (const auto& entry : dialogues.items()) say(dialogue(entry.text()), 20, colors::black);
    leave(5);
    say(getLang("150217"), 18);
    showRewards(rewards);
    leave(10);
    if (const auto divider = CCLoadSprite::createSprite("Items_tips3_lottery.png")) {
      divider->setScale(zoom);
      hang(divider);
    }
    leave(10);
    say(getLang("150216"), 20);
    leave(10);
  }
  const std::string story = id == luckyDayId ? luckyDayStory() : getLang(activity.getProperty("story"));
  // The empty lines keep the end of the story clear of the bottom edge when scrolled down.
  say(story + "\n\n\n", 20);
}

void ActivityColumn::showRewards(const Value& itemIds) {
  constexpr std::size_t inRow = 6;
  std::vector<Ref<Node>> cells;
  for (const auto& id : itemIds.items()) {
    cells.push_back(make<ActivityRwdShowCell>(id.integer()));
    cells.back()->setScale(zoom);
  }
  // Eight rewards make a row of six and a row of two. The cells are scaled one by one, so the
  // measure passed here has to be scaled as well.
  hangRows(cells, inRow, 80 * zoom);
}

void ActivityColumn::tellBattle(const std::string& id, const Value& activity) {
  const auto tip = make<Label>("", 22 * zoom);
  // A height of 0 leaves the label free to grow with its wrapped lines.
  tip->setDimensions({textWidth, 0});
  const auto time = make<Label>("00:00:00", 22 * zoom);
  time->setColor(colors::green);
  // Added and not hung, as it takes no room of its own; it is handed the two labels that are hung
  // below.
  add(make<ResBattleCountdown>(id, tip, time));
  hang(tip);
  hang(time);
  leave(5);
  const auto divider = makeDivider();
  divider->setScale(zoom);
  hang(divider);
  leave(10);

  auto& game = host("ActivityController");
  say(getLang("153038", "1", game.call("getHighestLv").text(), game.call("getFreshInterval").text()), 20);
  leave(10);
  // The rules above are shown at any time, the fields only while the battle runs by the world's
  // clock.
  if (!readResBattle(activity).isRunning(getWorldTime())) return;
  for (const auto& line : resBattleFieldsLeft()) say(line, 20);
  leave(20);
}

}  // namespace kingdom
