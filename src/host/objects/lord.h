#pragma once

#include "host/ReferenceHost.h"

namespace kingdom {

/// The record of the lord whom the sample data describe: {"lord": {"uuid": "l1", "points": 12, "ability": ["50000"],
/// "levels": {"0": {"600100": 2}}}}. His "points" can be spent on each page; what he has spent stands in "levels", by
/// page. Nothing when there is none.
Value lordOf(ReferenceHost& host);

}  // namespace kingdom
