#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom::NewDragonFunc {

/// A dragon as it moves: a flat figure (SkeletonAnimation) or a model. Null while its files have not arrived. `width`
/// is what it is made for, `pro` its intimacy as a part of the limit.
Ref<Node> getDragonTexture(const std::string& baseId, const std::string& actionName, double width, double pro);

}  // namespace kingdom::NewDragonFunc
