#pragma once

#include "engine/Label.h"
#include "game/brotherhood/friendRows.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A row of the list of friends. A tap on a title folds its group: the list hears of it by `titleTouched`.
class FriendsCell : public TableViewCell {
 public:
  static constexpr const char* titleTouched = "FRIEND_TITLE_TOUCHED";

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
    Ui() : Layout("FriendsListCell_v2.ccbi") {}
    void loaded() override;
    // A title
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_groupLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_arrowSpr);
    OUTLET(Node, m_dise);
    OUTLET(Node, m_touchNode2);
    // A member
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_iconTouchNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_fbNameLabel);
    OUTLET(Node, m_facebook_icon);
    OUTLET(Label, m_levelTxt);
    OUTLET(Label, m_onlineLabel);
    OUTLET(Node, m_moreLabel);
    OUTLET(Node, m_newIcon);
    OUTLET(Node, m_touchNode1);
    OUTLET(ControlButton, m_acceptBtn, "onClickAcceptBtn");
    OUTLET(ControlButton, m_cancelBtn, "onClickCancelBtn");
    OUTLET(ControlButton, m_applyBtn, "onClickApplyBtn");
  } ui;
  FriendRow row;
};

}  // namespace kingdom
