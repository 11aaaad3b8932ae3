#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/HighTech/HighTechController.h"
#include "screen/Layout.h"

namespace kingdom {

struct HighTechBookRow {
  HighTechController::Book book;
  double learnt = 0;   ///< from 0 to 1
  bool isNew = false;  ///< something has opened in it
};

class HighTechBookCell : public TableViewCell {
 public:
  HighTechBookCell();
  void refresh(const HighTechBookRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("HighTechBookCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_proLabel);
    OUTLET(Node, m_newNode);
  } ui;
};

/// A page of a book: its sciences stand in lines, joined with those that they are related to.
struct HighTechPage {
  struct Entry {
    HighTechData science;
    bool isLocked = false;
    bool isNew = false;  ///< since the player has last looked
  };
  std::string title;
  std::vector<Entry> entries;

  std::int64_t lines() const;
  std::int64_t columns() const;
};

class HighTechPageCell : public TableViewCell {
 public:
  HighTechPageCell();
  static Size sizeOf(const HighTechPage& page);
  void refresh(const HighTechPage& page);

 private:
  struct Ui : Layout {
    Ui() : Layout("HighTechPageCell.ccbi") {}
    OUTLET(Label, m_titleLabel);
  } ui;
  Ref<Node> sciences;
};

/// A science on its page. A tap opens it.
class HighTechOneCell : public Node {
 public:
  explicit HighTechOneCell(const HighTechPage::Entry& entry);

 private:
  struct Ui : Layout {
    Ui() : Layout("HighTechOneCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Node, m_newNode);
    OUTLET(Node, m_touchNode);
  } ui;
};

/// A science that has to be learnt before another one.
class HighTechUpCell : public Node {
 public:
  explicit HighTechUpCell(const HighTechLevel::Need& need);

 private:
  struct Ui : Layout {
    Ui() : Layout("HighTechUpCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_yesSprite);
    OUTLET(Node, m_noSprite);
  } ui;
};

}  // namespace kingdom
