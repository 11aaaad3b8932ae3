/*
 * Declares the cell that draws both kinds of row in the list of friends: titles of groups and
 * people. One layout holds both parts, and refresh shows one and hides the other. The cell keeps a
 * copy of its row, and the handlers attached in the constructor act on that copy.
 */
#pragma once

#include "engine/Label.h"
#include "game/brotherhood/friendRows.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A row of the list of friends. A tap on a title folds its group: the list hears of it by `titleTouched`.
class FriendsCell : public TableViewCell {
 public:
  // The notification carries the number of the group as text, which FriendsView turns back into a
  // FriendRelation.
  static constexpr const char* titleTouched = "FRIEND_TITLE_TOUCHED";

  // Static, so a row can be measured without a cell. refresh sets the cell to the same size.
  static Size sizeOf(const FriendRow& row) { return {640, row.isTitle() ? 50.0 : 138.0}; }

  FriendsCell();
  void refresh(const FriendRow& row);

 private:
  void showTitle();
  void showMember(const Friend& member);
  void showNames(const Friend& member);
  void showLastMail();
  void showAnswers(const Friend& member);
  void showApplication();

  void preparePreview();
  void openPlayer();
  void writeMail();
  void apply();
  void hearOfApplication();

  struct Ui : Layout {
    Ui() : Layout("FriendsListCell_v2.ccbi", {.groups = {6}}) {}
    // Moves m_dise and m_arrowSpr under m_titleNode, so that they vanish with it when a person is
    // shown.
    void loaded() override;
    // A title
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_groupLabel, m_titleNode);
    OUTLET(Label, m_numLabel, m_titleNode);
    OUTLET(Node, m_arrowSpr, m_titleNode);
    OUTLET(Node, m_dise);
    OUTLET(Node, m_touchNode2, m_titleNode);
    // A member
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_iconNode, m_infoNode);
    OUTLET(Node, m_iconTouchNode, m_infoNode);
    OUTLET(Label, m_nameLabel, m_infoNode);
    OUTLET(Label, m_fbNameLabel, m_infoNode);
    OUTLET(Node, m_facebook_icon, m_infoNode);
    OUTLET(Label, m_levelTxt, m_infoNode);
    OUTLET(Label, m_onlineLabel, m_infoNode);
    OUTLET(Node, m_moreLabel, m_infoNode);
    OUTLET(Node, m_newIcon, m_infoNode);
    OUTLET(Node, m_touchNode1, m_infoNode);
    OUTLET(ControlButton, m_acceptBtn, m_infoNode, "onClickAcceptBtn");
    OUTLET(ControlButton, m_cancelBtn, m_infoNode, "onClickCancelBtn");
    OUTLET(ControlButton, m_applyBtn, m_infoNode, "onClickApplyBtn");
  } ui;
  // What is shown now. refresh compares the new row with it to see whether the cell still belongs
  // to the same friend.
  FriendRow row;
};

}  // namespace kingdom
