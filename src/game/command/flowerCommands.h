#pragma once

#include <functional>
#include <string>

namespace kingdom {

/// Until when nobody can be canvassed for, in milliseconds of the server's time.
using CanvassEnd = std::function<void(double end)>;

/// Tells when the player may canvass for somebody again.
void askCanvassEnd(const std::string& uid, CanvassEnd told);
/// Calls on the kingdom, and on the player's alliance, to give somebody flowers.
void canvassForFlowers(const std::string& uid, const std::string& name, CanvassEnd told);

}  // namespace kingdom
