#pragma once

#include <string>

#include "value/Value.h"

namespace kingdom {

/// The account of a folder: each feature has a file there with its texts, rows, replies and layouts, and all of them
/// are read as one. An Error names an entry that two files set.
Value readSampleAccount(const std::string& folder);

}  // namespace kingdom
