/*
 * Builds the lines that are special to scout reports. Each row is a small record that makes its
 * node when it is called: simple ones start from an empty row and write texts on half its height,
 * the others fill a cell from a layout. The height given to a node matters beyond this code,
 * because a section adds up the heights of its rows to place them.
 */
#include "game/Mail/scoutRows.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "game/Mail/roundPortrait.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/Layout.h"
#include "screen/Reward.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

constexpr double rowWidth = 640;

Ref<Node> emptyRow(double height) {
  const auto row = make<Node>();
  row->setContentSize({rowWidth, height});
  return row;
}

/// On the middle of the row's height.
void write(Node& row, const std::string& text, double x, double anchor) {
  // An anchor of 0 starts the text at x, one of 1 ends it there.
  const auto label = row.add(make<Label>(text));
  label->setAnchorPoint({anchor, 0.5});
  label->setPosition(x, row.getContentSize().height / 2);
}

class StockCell : public Node {
 public:
  explicit StockCell(const StockRow& stock) {
    CustomUtility::LoadUi(ui, *this);
    const bool isItem = stock.type == R_GOODS;
    // For an item the total is its id and not an amount, so it is turned into text here to look up
    // the picture and the name.
    const std::string item = isItem ? numberText(stock.total) : "";
    const RewardFace face = faceOf({.type = stock.type, .id = item, .amount = toInteger(stock.total)});
    constexpr double side = 37;
    if (isItem) {
      showItem(*ui.m_picNode, item, side);
    } else {
      showIcon(*ui.m_picNode, {{face.picture, side}});
    }
    ui.m_nameLabel->setString(face.name);
    // Hidden for items, whose total would show the id as if it were an amount.
    ui.m_totalLabel->setVisible(!isItem);
    ui.m_totalLabel->setString(countText(stock.total));
    ui.m_valueLabel->setVisible(stock.value.has_value());
    // A value of 1234 reads "1,234+". The 0 that stands in for a missing value is not seen, as the
    // label is hidden then.
    ui.m_valueLabel->setString(countText(stock.value.value_or(0)) + "+");
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NEW_MailRewardCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_totalLabel);
    OUTLET(Label, m_valueLabel);
  } ui;
};

class PictureCell : public Node {
 public:
  explicit PictureCell(const PicturesRow::Item& item) {
    CustomUtility::LoadUi(ui, *this);
    constexpr double side = 85;
    ui.m_nameTxt->setString(item.title);
    showIcon(*ui.m_icon, {{item.picture, side}});
    // The cell is only looked at, so the button that comes with its layout is switched off.
    ui.m_btn->setEnabled(false);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("MailItemRender.ccbi", {.groups = {5}}) {}
    OUTLET(Label, m_nameTxt);
    OUTLET(Node, m_icon);
    OUTLET(ControlButton, m_btn, "clickAbilityHandle");
  } ui;
};

class LordSkillsCell : public Node {
 public:
  explicit LordSkillsCell(const std::array<double, 3>& points) {
    CustomUtility::LoadUi(ui, *this);
    // Taken after the layout is loaded, since the labels are set by that. Both arrays follow the
    // order of the points.
    const Ref<Label> names[] = {ui.m_name1, ui.m_name2, ui.m_name3};
    const Ref<Label> values[] = {ui.m_value1, ui.m_value2, ui.m_value3};
    for (std::size_t i = 0; i < points.size(); ++i) {
      // The names are consecutive texts: points 0, 1 and 2 go with 128000, 128001 and 128002.
      names[i]->setString(getLang(128000 + i));
      values[i]->setString(countText(points[i]));
    }
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NEW_MailGeneralSkillCell.ccbi") {}
    OUTLET(Label, m_name1);
    OUTLET(Label, m_name2);
    OUTLET(Label, m_name3);
    OUTLET(Label, m_value1);
    OUTLET(Label, m_value2);
    OUTLET(Label, m_value3);
  } ui;
};

}  // namespace

Ref<Node> LootRow::operator()() const {
  auto row = emptyRow(40);
  write(*row, nameById(itemId) + getLang("165000"), 40, 0);
  write(*row, amount, 600, 1);
  return row;
}

Ref<Node> StockRow::operator()() const { return make<StockCell>(*this); }

Ref<Node> PicturesRow::operator()() const {
  // Starts without height and takes that of its cells, so a row without items takes up no room.
  // With cells of different heights the last one decides.
  auto row = emptyRow(0);
  for (const auto& item : items) {
    const auto cell = row->add(make<PictureCell>(item));
    const Size size = cell->getContentSize();
    // Centres the cell on its part of the width: with a middle of 0.25 a cell 200 wide starts at
    // 160 - 100 = 60.
    cell->setPosition(rowWidth * item.middle - size.width / 2, 0);
    row->setContentSize({rowWidth, size.height});
  }
  return row;
}

Ref<Node> ProtectionRow::operator()() const {
  auto row = emptyRow(120);
  const auto place = row->add(make<Node>());
  // 60 is half the row's height, level with the text that write() puts beside the picture.
  place->setPosition(100, 60);
  showIcon(*place, {{{"item500.png", CCLoadSpriteType_GOODS}}});
  write(*row, getLang("105805", format_time(seconds)), 180, 0);
  return row;
}

Ref<Node> HelperRow::operator()() const {
  auto row = emptyRow(100);
  const auto head = row->add(make<Node>());
  head->setPosition(75, 50);
  showRoundPortrait(*head, readPortrait(player));
  // Player records name the level "lv" or "level"; the first is preferred. If its text is empty,
  // the name stands without "Lv.".
  const std::string level = (player.has("lv") ? player["lv"] : player["level"]).text();
  const std::string name = allianceTag(player["abbr"].text()) + player["name"].text();
  write(*row, level.empty() ? name : name + " Lv." + level, 150, 0);
  return row;
}

Ref<Node> LordSkillsRow::operator()() const { return make<LordSkillsCell>(points); }

}  // namespace kingdom
