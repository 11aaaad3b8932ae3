#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/PopupView.h"
#include "screen/icons.h"

namespace kingdom {

/// Something that the player can choose for a slot of the forge.
struct Choice {
  std::string id;    ///< of the item or the equipment
  std::string uuid;  ///< of a piece of equipment that the player has
};

/// Choices in rows of five. One row at a time is open and tells more of the one that is chosen in it.
struct ChoiceRows {
  struct Row {
    std::vector<Choice> choices;
    std::size_t chosen = 0;
  };

  ChoiceRows() = default;
  explicit ChoiceRows(const std::vector<Choice>& choices);

  std::vector<Row> rows;
  std::size_t open = 0;
};

/// A small window for one slot of a forge group, at the height that its opener gives: {"groupId", "posy"}. What lies
/// behind it stays in view, and a tap beside the list closes it.
class ForgeChooser : public PopupView {
 public:
  void build() override;

  /// How a choice looks among the others.
  struct Look {
    std::int64_t color = 0;
    Picture picture;
    std::string count;
    bool isTicked = false;
    bool isGrey = false;
  };
  /// What the open row tells of it.
  struct Detail {
    std::string name;
    std::string chance;
    std::string button;  ///< "" for none
    bool isPossible = true;
  };
  /// Nothing for what the game does not know; the player cannot touch that.
  virtual std::optional<Look> look(const Choice& choice) const = 0;
  virtual Detail detail(const Choice& choice) const = 0;

  const ChoiceRows& getRows() const { return choices; }
  void choose(std::size_t row, std::size_t index);
  void pressButton(std::size_t row);

 protected:
  /// `name` is what the names of its layouts begin with.
  ForgeChooser(std::string name, const Value& arguments);

  /// Everything that goes into the slot, for the equipment that the group makes.
  virtual std::vector<Choice> findChoices(const Value& equipment) const = 0;
  virtual void touched(const Choice&) {}
  /// The button of the open row.
  virtual void use(const Choice& choice) = 0;

  const std::int64_t groupId;

 private:
  Ref<TableViewCell> cellAt(int row);

  struct Ui : Layout {
    explicit Ui(const std::string& name) : Layout(name + "View", {.groups = {8, 11, 100, 305, 306}}) {}
    OUTLET(Node, m_listNode);
  };
  const std::string name;
  const double height;
  Ui ui;
  ChoiceRows choices;
  Ref<TableView> table;
};

}  // namespace kingdom
