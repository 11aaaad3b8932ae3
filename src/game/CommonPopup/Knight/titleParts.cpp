/*
 * Lays out the parts that screens of titles have in common: names with notes, rows of badges,
 * remaining time and the table of effects. Positions are computed from measured labels, so a text
 * has to be set before it is placed, and centreTogether must be called again after a text changes.
 * Where isMirrored() holds, places are reflected so that the reading order runs from the right.
 */
#include "game/CommonPopup/Knight/titleParts.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

// A label that is flipped by a negative scale still takes up a positive width.
double widthOf(const Label& label) { return label.getContentSize().width * std::abs(label.getScaleX()); }

Ref<Label> writeCell(Node& table, const std::string& text, double scale, double widest) {
  const auto label = table.add(make<Label>(text, scale > 1 ? 44 : 22));
  label->setAlignment(isMirrored() ? Align::Right : Align::Left);
  label->setAnchorPoint({isMirrored() ? 1.0 : 0.0, 1});
  // Only a text that is too wide gets a fixed width and wraps; a shorter one keeps its own, which
  // createEffectTable measures. A `widest` of 0 means no limit.
  if (widest > 0 && label->getContentSize().width > widest) label->setDimensions({widest, 0});
  return label;
}

}  // namespace

void centreTogether(const Node& around, std::initializer_list<Ref<Label>> labels) {
  constexpr double gap = 20;
  // Taken through world space, because the labels may have different parents.
  const Point middle = around.convertToWorldSpace({around.getContentSize().width / 2, 0});
  // Starts one gap short, so that n labels count n - 1 gaps. Widths of 100 and 60 give -20 + 120 +
  // 80 = 180, and the labels begin at -90 and 30.
  double whole = -gap;
  for (const auto& label : labels)
    if (!label->getString().empty()) whole += widthOf(*label) + gap;
  double before = -whole / 2;
  for (const auto& label : labels) {
    if (label->getString().empty()) continue;
    const double width = widthOf(*label);
    const double x = label->getParent()->convertToNodeSpace(middle).x;
    // Reflects the span around the middle: in the same example the first label runs from -10 to 90
    // and the second from -90 to -30.
    const double left = isMirrored() ? -before - width : before;
    label->setPositionX(x + left + label->getAnchorPoint().x * width);
    before += width + gap;
  }
}

void showTitleName(const KnightTitle& title, const Ref<Label>& name, const Ref<Label>& note) {
  name->setString(title.name);
  note->setString(title.kind == KnightTitle::Stone   ? getLang("160330")
                  : title.kind == KnightTitle::Timed ? getLang("160520")
                                                     : "");
  note->setColor(titleOrange);
}

void showTimeLeft(const Ref<Label>& caption, const Ref<Label>& time, double seconds) {
  caption->setString(seconds > 0 ? getLang("160515", "") : "");
  time->setString(seconds > 0 ? format_time(seconds) : "");
}

std::vector<Ref<BadgeNode>> showBadges(Node& place, const KnightTitle& title) {
  place.removeAllChildren();
  const auto picture = title.kind == KnightTitle::Normal ? BadgePicture::Item : BadgePicture::Stone;
  const double pitch = title.badges.size() < 4 ? 110 : 100;
  // Three badges stand at -110, 0 and 110, four at -150, -50, 50 and 150. The cast comes before
  // the subtraction, as an unsigned size of 0 would wrap around.
  double x = -pitch * (static_cast<double>(title.badges.size()) - 1) / 2;
  std::vector<Ref<BadgeNode>> badges;
  for (const auto& id : title.badges) {
    badges.push_back(place.add(createBadge(id, picture)));
    badges.back()->setPositionX(x);
    badges.back()->name->setColor(titleOrange);
    x += pitch;
  }
  return badges;
}

void showShiningBadge(Node& place, const std::string& badgeId) {
  const std::string name = CCCommonUtilsForLua::getPropById(badgeId, "icon") + "_a.png";
  showIcon(place, {{Picture(name, CCLoadSpriteType_GOODS), 90}});
}

void appearAfter(const Node& pictures, double seconds) {
  for (const auto& picture : pictures.getChildren()) {
    // Hidden at once, or the picture would be seen during the delay.
    picture->setOpacity(0);
    picture->runAction(sequence({delay(seconds), fadeIn(0.4)}));
  }
}

Ref<Node> createEffectTable(std::int64_t titleId, double width, double scale) {
  const auto table = make<Node>();
  std::vector<std::pair<Ref<Label>, Ref<Label>>> rows;
  double names = 0, values = 0, depth = 0;
  for (const auto& effect : allKnightEffects(titleId)) {
    const auto& [name, value] = rows.emplace_back(writeCell(*table, effect.name, scale, 350 * scale),
                                                  writeCell(*table, effect.value, scale, 0));
    names = std::max(names, name->getContentSize().width);
    values = std::max(values, value->getContentSize().width);
  }
  // The spare width is shared by both margins and the space between the columns: a width of 600
  // with columns of 200 and 100 leaves 100 for each. Columns that are too wide leave 0.
  const double side = std::max(width - names - values, 0.0) / 3;
  // Takes `depth` by reference, so each row lands at the height that the loop below has reached.
  const auto stand = [&](Label& label, double x) { label.setPosition(isMirrored() ? width - x : x, depth); };
  // The full height has to be known first, since rows are placed from the top down. Only names can
  // wrap, so their heights alone set the rows.
  for (const auto& [name, value] : rows) depth += name->getContentSize().height;
  table->setContentSize({width, depth});
  for (const auto& [name, value] : rows) {
    stand(*name, side);
    stand(*value, width - side - values);
    depth -= name->getContentSize().height;
  }
  return table;
}

}  // namespace kingdom
