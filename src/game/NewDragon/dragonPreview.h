#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A dragon to look at without having it: a kind as it hatches, or one that another player shares.
struct PreviewedDragon {
  struct Skill {
    std::string id;
    std::int64_t level = 1;
  };

  std::string baseId;  ///< the row of its kind
  std::vector<Skill> skills;
  bool isShared = false;

  // Of a shared one
  std::string itemId;  ///< the row of its level
  std::string name;
  std::string owner;
  double power = 0;
};

/// From the data that opens a preview: "baseId", "fromShare" and what `shareDragon` has sent.
PreviewedDragon readPreview(const Value& data);

/// What the layouts of previews have in common: the way to the dragon, and a box that explains the chosen skill.
struct DragonPreviewLayout : Layout {
  using Layout::Layout;
  /// Nothing is explained yet, and a kind without an egg cannot be got.
  void begin(const PreviewedDragon& dragon);
  /// The whole of a picture stands behind the dragon.
  void showGround(const char* picture);
  /// The box grows upwards with the text.
  void explain(const std::string& skill, const std::string& description);

  OUTLET(ControlButton, m_getBtn, "onClickGet");
  OUTLET(Node, m_dragonNode);
  OUTLET(Sprite, m_dragonBg);
  OUTLET(Node, m_moreNode);
  OUTLET(Node, m_descNode);
  OUTLET(Label, m_skillNameTxt, m_descNode);
  OUTLET(Label, m_skillDescTxt, m_descNode);
  OUTLET(Label, m_skillUnlockTxt, m_descNode);
  OUTLET(Node, m_skillDescLine, m_descNode);
  OUTLET(Node, m_skillDescBg, m_descNode);
};

}  // namespace kingdom
