// What nearly every source needs, compiled once.
#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/ListView.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "value/Json.h"
#include "value/Value.h"
