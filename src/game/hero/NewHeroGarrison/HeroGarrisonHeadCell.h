#pragma once

#include <optional>

#include "engine/Label.h"
#include "game/hero/HeroOffices.h"
#include "screen/Layout.h"

namespace kingdom {

/// A post of an office with the hero who holds it.
///
/// A tap tells {"id": office, "officeLevel": post from 1, "heroId"}: `opened` in the list of offices, and `chosen`
/// where the player appoints heroes. There one post is marked, and the tap moves the mark.
class HeroGarrisonHeadCell : public Node {
 public:
  static constexpr const char* opened = "heroGarrison_Head_Touched_showAll";
  static constexpr const char* chosen = "heroGarrison_Head_Touched";

  HeroGarrisonHeadCell(const HeroOffice& office, HeroOffice::Post post, std::optional<HeroOffice::Post> marked);

 private:
  void showHolder(const HeroOffice& office);
  void showService(const HeroOffice& office);
  void addMark(bool isMarked);
  void listen(const HeroOffice& office, const char* news);

  struct Ui : Layout {
    Ui() : Layout("HeroGarrisonHeadCell.ccbi", {.groups = {305, 310}}) {}
    OUTLET(Node, m_heroHeadBg);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lockLabel);
    OUTLET(Node, m_addSprite);
    OUTLET(Node, m_lvNode);
    OUTLET(Label, m_lvLabel, m_lvNode);
    OUTLET(Label, m_expLabel);
    OUTLET(Node, node_particle);
  } ui;
  HeroOffice::Post post;
};

/// Shows the posts of an office side by side, around the place, in the stead of what it showed.
void showPosts(const Outlet<Node>& place, const HeroOffice& office, std::optional<HeroOffice::Post> marked = {});

}  // namespace kingdom
