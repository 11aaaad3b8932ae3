/*
 * Shows what can go into a forge slot as a list of rows with five icons at most, one row open at a
 * time. build() asks the subclass for the choices and gives the table a source that reads them
 * from `choices`. A tap on an icon goes through its cell to choose(), which changes that state and
 * reloads the table; the cells then draw themselves from it and ask look() and detail() again. The
 * button of the open row ends in the subclass's use().
 */
#include "game/equipment/ForgeChooser.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/Observer.h"
#include "screen/centred.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr std::size_t perRow = 5;
constexpr double pitch = 125;
constexpr double iconSide = 90;

/// A choice with its frame; a tap chooses it.
class ChoiceIcon : public Node {
 public:
  // Without a look the icon keeps an empty count and gets no picture and no tap area, so an
  // unknown choice can't reach choose().
  ChoiceIcon(const std::string& name, const std::optional<ForgeChooser::Look>& look, bool isMarked,
             std::function<void()> tapped)
      : ui(name) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_markSpr->setVisible(isMarked);
    if (ui.m_yesSprite) ui.m_yesSprite->setVisible(look && look->isTicked);
    if (ui.m_numLabel) ui.m_numLabel->setString(look ? look->count : "");
    if (!look) return;
    showIcon(*ui.m_bgNode, {{qualityFrame(look->color), iconSide}});
    showIcon(*ui.m_iconNode, {{look->picture, iconSide, false}});
    for (const auto* place : {&ui.m_bgNode, &ui.m_iconNode}) {
      for (const auto& picture : (*place)->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, look->isGrey);
    }
    add(make<TapTracker>(TapLimit{.distance = tapSlip(), .inside = true}))->addArea(ui.m_touchNode, std::move(tapped));
  }

 private:
  struct Ui : Layout {
    explicit Ui(const std::string& name) : Layout(name + "CellCell") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Sprite, m_markSpr);
    OUTLET(Label, m_numLabel);    // of stones
    OUTLET(Sprite, m_yesSprite);  // of equipment
  } ui;
};

class ChoiceRowCell : public TableViewCell {
 public:
  ChoiceRowCell(std::string name, ForgeChooser& window) : name(std::move(name)), window(window), ui(this->name) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_btn.on([this] { this->window.pressButton(row); });
  }

  static Size sizeOf(bool isOpen) { return {640, isOpen ? 190.0 : 108.0}; }

  void refresh(std::size_t index) {
    row = index;
    const bool isOpen = window.getRows().open == row;
    const auto& [choices, chosen] = window.getRows().rows[row];
    // An open row is 82 taller than a closed one; its icons sit 84 higher, which leaves the room
    // below them to the detail.
    ui.m_mainNode->setPositionY(isOpen ? 136 : 52);
    ui.m_mainNode->removeAllChildren();
    for (std::size_t i = 0; i < choices.size(); ++i) {
      const auto icon =
          make<ChoiceIcon>(name, window.look(choices[i]), isOpen && i == chosen, [this, i] { window.choose(row, i); });
      ui.m_mainNode->add(icon)->setPosition(pitch * static_cast<double>(i), 0);
    }
    ui.m_detailNode->setVisible(isOpen);
    if (isOpen) showDetail(window.detail(choices[chosen]), static_cast<double>(chosen));
  }

 private:
  void showDetail(const ForgeChooser::Detail& detail, double place) {
    // The arrow points at the chosen icon: for the third one, place 2, it stands at 69.2 + 125 * 2
    // = 319.2.
    ui.m_arrowSpr->setPositionX(69.2 + pitch * place);
    ui.m_nameLabel->setString(detail.name);
    if (ui.m_riskLabel) ui.m_riskLabel->setString(detail.chance);
    ui.m_btn->setVisible(!detail.button.empty());
    ui.m_btn->setTitle(detail.button);
    ui.m_btn->setEnabled(detail.isPossible);
  }

  struct Ui : Layout {
    explicit Ui(const std::string& name) : Layout(name + "Cell") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_detailNode);
    OUTLET(Sprite, m_arrowSpr);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_riskLabel);  // of stones
  };
  const std::string name;
  ForgeChooser& window;  // whose table holds the cell
  Ui ui;
  std::size_t row = 0;
};

}  // namespace

// A new row starts when there is none or the last is full: twelve choices make rows of 5, 5 and 2.
// No choices make no row, so a row is never empty.
ChoiceRows::ChoiceRows(const std::vector<Choice>& choices) {
  for (const auto& choice : choices) {
    if (rows.empty() || rows.back().choices.size() == perRow) rows.emplace_back();
    rows.back().choices.push_back(choice);
  }
}

ForgeChooser::ForgeChooser(std::string name, const Value& arguments)
    : groupId(arguments["groupId"].integer()),
      name(std::move(name)),
      height(arguments["posy"].number()),
      ui(this->name) {}

void ForgeChooser::build() {
  const Value equipment = host("EquipmentController").call("getBaseEquipmentInfoByGroupId", groupId);
  if (!equipment) return giveUp();
  load(ui);
  beginPanel();
  setContentSize(engine().getScreenSize());
  ui.nodeccb->setPosition(getContentSize().width / 2, height);
  enlargeOnTablet({ui.nodeccb});
  call("setModelLayerOpacity", Arguments::of(0));
  closeOnTouchOutside(ui.m_listNode, {OutsideTouch::When::Both});

  // Stands before the table, whose source reads these rows for its count and sizes.
  choices = ChoiceRows(findChoices(equipment));
  table = ui.m_listNode->add(make<TableView>(
      ui.m_listNode->getContentSize(), Direction::Vertical,
      TableView::Source{
          .count = [this] { return static_cast<int>(choices.rows.size()); },
          .cell = [this](int row) { return cellAt(row); },
          .sizeAt = [this](int row) { return ChoiceRowCell::sizeOf(choices.open == static_cast<std::size_t>(row)); }}));
  refreshOn({}, [this] { table->reloadData(TableView::Offset::Keep); });
}

Ref<TableViewCell> ForgeChooser::cellAt(int row) {
  // A cell taken from the table may have shown another row, so refresh() sets its row number and
  // draws its icons anew.
  auto cell = std::dynamic_pointer_cast<ChoiceRowCell>(table->dequeueCell());
  if (!cell) cell = make<ChoiceRowCell>(name, *this);
  fillRow(*cell, [&shown = *cell, row] { shown.refresh(static_cast<std::size_t>(row)); });
  return cell;
}

void ForgeChooser::choose(std::size_t row, std::size_t index) {
  // Worked out before `open` changes. The last row gets taller when it opens, and keeping the
  // offset could leave its detail out of view, so the table then goes to the zero offset.
  const bool opensLast = row != choices.open && row + 1 == choices.rows.size();
  choices.rows[row].chosen = index;
  choices.open = row;
  table->reloadData(TableView::Offset::Keep);
  if (opensLast) {
    table->setContentOffset({});
    table->clampOffset();
  }
  touched(choices.rows[row].choices[index]);
}

void ForgeChooser::pressButton(std::size_t row) {
  // use() may close the window; this reference keeps it alive until the call returns.
  const auto alive = refTo(*this);
  use(choices.rows[row].choices[choices.rows[row].chosen]);
}

}  // namespace kingdom
