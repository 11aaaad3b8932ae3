/*
 * Names the nodes, labels and buttons of the hero's screen, in groups that belong to the panels
 * filling them. The panels get a reference to the layout and show, hide or fill its outlets
 * directly, so a node's state is shared between them. Members are initialised in the order in
 * which they stand, and an outlet that names another comes after it; keep that order when adding
 * one.
 */
#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/NewUI/EquipSlot.h"
#include "screen/Layout.h"

namespace kingdom {

/// A place for equipment with a button of its own to take off what is there.
struct HeroSlot : EquipSlot {
  // The number ends the names of the button and of its event, so "3" binds m_btnTakeOff3 and
  // onTakeOffClick3.
  HeroSlot(Layout& ui, const std::string& number)
      : EquipSlot(ui, number), takeOff(ui, "m_btnTakeOff" + number, "onTakeOffClick" + number) {}

  Outlet<ControlButton> takeOff;
};

/// The layout of the hero's screen, of which each part of the screen fills its own.
struct HeroMainUi : Layout {
  HeroMainUi() : Layout("HeroMainView.ccbi", {.viewType = 1, .groups = {100, 305}}) {}

  // The hero, who is dragged aside for the next
  OUTLET(Node, img_heroBg);
  OUTLET(Node, img_heroBody);
  OUTLET(Node, node_heroGround);
  OUTLET(Node, m_talentNode);  ///< where the player can drag
  OUTLET(Node, img_clickErea);
  OUTLET(Node, m_pageSelected2);
  OUTLET(Label, m_labelTitle);
  OUTLET(Label, m_labelZhanDouLi);
  OUTLET(ControlButton, m_infoBtn, "onClickInfo");

  // Heroes at hand
  OUTLET(Node, m_heroHaveNode);
  OUTLET(Node, node_heroUnlockShow);
  OUTLET(Node, node_scroll);
  OUTLET(Node, m_bottomNode);
  OUTLET(Node, node_bottomButtons);
  OUTLET(Node, node_property);
  OUTLET(Label, m_labelState, node_heroUnlockShow);
  OUTLET(Node, m_starNode);
  OUTLET(Node, m_starMountNode, m_starNode);
  OUTLET(Node, m_starTouchNode, m_starNode);
  OUTLET(Node, m_expNode);
  OUTLET(Label, m_labelHeroLevel, m_expNode);
  OUTLET(Node, m_expBar, m_expNode);
  OUTLET(Label, m_expTxt, m_expNode);
  OUTLET(Label, m_labelLevelUp, m_expNode);
  OUTLET(ControlButton, m_expBtn, m_expNode, "onClickExperience");
  OUTLET(Node, m_expSpr, m_expNode);
  OUTLET(ControlButton, m_tupoBtn, m_expNode, "onClickTupo");
  OUTLET(Node, m_tupoSpr, m_expNode);
  OUTLET(Node, node_skill);
  OUTLET(Label, m_labelSkill);
  OUTLET(ControlButton, m_skillBtn, "onTalentClick");
  OUTLET(Node, m_talentPtNodeMain);
  OUTLET(Label, m_talentPtLabelMain, m_talentPtNodeMain);
  OUTLET(Node, m_propertyNode);
  OUTLET(Label, m_labelProperty, node_property);
  OUTLET(ControlButton, m_propertyBtn, node_property, "onPropertyClick");
  OUTLET(Node, m_propertyPtNodeMain, node_property);
  OUTLET(Label, m_propertyPtLabelMain, m_propertyPtNodeMain);

  // Their equipment
  OUTLET(Node, node_equip);
  OUTLET(Label, m_labelEquip);
  // The index is one less than the number in the layout: slots[0] has "1". The list must be as
  // long as OfHero, since a HeroSlot can't be made without its arguments.
  HeroSlot slots[EquipPlace::OfHero] = {{*this, "1"}, {*this, "2"}, {*this, "3"},
                                        {*this, "4"}, {*this, "5"}, {*this, "6"}};
  OUTLET(Node, m_equipBagNode);
  OUTLET(Node, m_equipBgNode, m_equipBagNode);
  OUTLET(Node, m_equipListNode, m_equipBagNode);
  OUTLET(Label, m_labelEquipName, m_equipBagNode);
  OUTLET(ControlButton, m_equipCloseBtn, m_equipBagNode, "onEquipClick");
  // Gets this same layout, whose base is complete by the time its members are made.
  EquipContent content{*this};

  // Heroes to recruit
  OUTLET(Node, node_heroLockShow);
  OUTLET(Node, node_heroLock, node_heroLockShow);
  OUTLET(Label, txt_heroLockContent, node_heroLockShow);
  // HeroRecruitment stretches both grounds to the height of the text about the hero, which varies.
  OUTLET(Node, img_lockContentBg1, node_heroLockShow);
  OUTLET(Node, img_lockContentBg2, node_heroLockShow);
  OUTLET(Node, m_fragmentPicNode, node_heroLockShow);
  // Hidden by HeroRecruitment, which still takes its position for the texts it adds itself.
  OUTLET(Node, txt_fragment, node_heroLockShow);
  OUTLET(Label, txt_heroFragment, node_heroLockShow);
  OUTLET(ControlButton, btn_newFragment, node_heroLockShow, "onClickNewFragment");
  OUTLET(ControlButton, btn_fragmentUse, node_heroLockShow, "onClickUseFragment");
  OUTLET(ControlButton, btn_fragmentGet, node_heroLockShow, "onClickFragment");

  // Heroes in a foreign prison, and dead ones
  OUTLET(Node, m_heroTimeNode);
  // HeroAbsence empties this node before it writes the captor's lines, so nothing else can live in
  // it.
  OUTLET(Node, node_prisoner, m_heroTimeNode);
  OUTLET(Node, m_killItemNode, m_heroTimeNode);
  // Its position also places the label that HeroAbsence adds, with 50 less in y.
  OUTLET(Label, m_itemName, m_heroTimeNode);
  OUTLET(ControlButton, m_btnKill, m_heroTimeNode, "onKillHeroClick");
  OUTLET(Node, node_countdown, m_heroTimeNode);
  OUTLET(Label, m_labelTime, node_countdown);
  OUTLET(Node, m_timeBar, node_countdown);
};

}  // namespace kingdom
