#pragma once

#include <functional>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a prayer has brought: so much of a resource, times luck.
struct PrayerResult {
  std::int64_t amount = 0;
  std::int64_t multiple = 0;
  int type = 0;  ///< of WorldResourceType
};

/// The fountain of the wishing pool, with buttons around it. It answers prayers with sparks and falling goods.
struct SacrificeUi : Layout {
  SacrificeUi();
  void loaded() override;

  void show(const PrayerResult& result);

  OUTLET(Node, m_totalNode);
  OUTLET(Node, m_buildBG);
  OUTLET(Node, m_bgNode);
  OUTLET(Node, m_infoList);
  OUTLET(Node, m_battlePicNode);
  OUTLET(Label, m_desText);
  OUTLET(Node, m_desTouchNode);
  OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  OUTLET(Node, m_middleRewardNode);
  OUTLET(Node, m_dropNode);
  OUTLET(Node, m_getNumNode);
  OUTLET(Label, m_getNumText);
  OUTLET(Node, m_hintNode);

 private:
  void addSprings() const;
  void showAmount(std::int64_t amount) const;
  void showLuck(std::int64_t multiple);
  void celebrate(std::int64_t multiple) const;
  void shake() const;

  double usualScale = 1;  ///< of everything
};

}  // namespace kingdom
