/*
 * Gives the sound names of four harvests and of the button click one spelling for all code that
 * includes them.
 */
#pragma once

namespace kingdom {

inline constexpr const char* Music_Sfx_city_harvest_farm = "harvest_farm";
inline constexpr const char* Music_Sfx_city_harvest_wood = "harvest_wood";
inline constexpr const char* Music_Sfx_city_harvest_iron = "harvest_iron";
inline constexpr const char* Music_Sfx_city_harvest_mithril = "harvest_mithril";
inline constexpr const char* Music_Sfx_click_button = "ui_confirm";

}  // namespace kingdom
