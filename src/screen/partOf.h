#pragma once

#include "engine/Node.h"

namespace kingdom {

/// A part that a layout knows by its tag alone. Where the layout has none it is made.
///
///     partOf<Label>(*ui.m_desNode1, 2)->setString(text);
template <std::derived_from<Node> T>
Ref<T> partOf(Node& node, int tag, Point otherwiseAt = {}) {
  if (const auto known = std::dynamic_pointer_cast<T>(node.getChildByTag(tag))) return known;
  const auto made = node.add(make<T>(), 0, tag);
  made->setPosition(otherwiseAt);
  return made;
}

}  // namespace kingdom
