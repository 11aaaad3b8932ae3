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
#include "engine/Engine.h"
#include "value/Json.h"
#include "value/Value.h"
