#pragma once

#include "game/LiBao/PackPager.h"

namespace kingdom {

/// Adverts for the gift packs of one show type, which turn by themselves. It stands on the middle of its lower edge.
///
///     ui.m_adNode->add(make<LuaGoldExchangeAdView>("57", true));
class LuaGoldExchangeAdView : public Node {
 public:
  static constexpr Size large{640, 570};  ///< with a card for each pack
  static constexpr Size small{640, 115};  ///< with a line for each pack

  explicit LuaGoldExchangeAdView(std::string showType = "0", bool isSmall = false);

 protected:
  void onEnter() override;
  void onExit() override { stopAllActions(); }

 private:
  void fill();
  Packs offers() const;
  void keepTurning();
  void packMoved() const;

  std::string showType;
  bool isSmall;
  Ref<PackPager> pager;
};

}  // namespace kingdom
