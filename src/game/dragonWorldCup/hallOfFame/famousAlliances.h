#pragma once

#include <vector>

#include "game/dragonWorldCup/worldCupAlliance.h"
#include "screen/Layout.h"
#include "screen/portrait.h"

/// The best alliances of a season, as the hall of fame shows them.
namespace kingdom {

struct FamousMember {
  std::string uid;
  std::string name;
  Portrait portrait;
  std::int64_t rank = 0;  ///< in the alliance
  std::string announcement;
};

struct FamousAlliance : WorldCupAlliance {
  std::string leader;
  std::string alliAnnouncement;
  std::vector<FamousMember> battleMembers;  ///< the highest rank first

  const FamousMember* findMember(const std::string& uid) const;
};
/// The champion first.
std::vector<FamousAlliance> readFamousAlliances(const Value& told);

/// Where a layout shows one of them. With several, their nodes are numbered.
class FamousPlace {
 public:
  explicit FamousPlace(Layout& ui, const std::string& number = {});
  void show(const FamousAlliance& alliance) const;

 private:
  Outlet<Node> flag;
  Outlet<Node> country;
  Outlet<Label> name;
  Outlet<Label> leader;
  Outlet<Label> kingdom;
};

/// The ground of the hall and the banners in front of it.
void decorateHall(Node& ground, const std::vector<Ref<Node>>& banners, int opacity = 255);

}  // namespace kingdom
