#pragma once

#include <string>
#include <string_view>

namespace kingdom {

/// The words of a name in small letters, each after a blank: "m_heroIconBG" is " m hero icon bg".
std::string wordsOf(std::string_view name);

}  // namespace kingdom
