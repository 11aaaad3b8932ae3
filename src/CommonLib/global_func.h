#pragma once

#include "engine/Control.h"

namespace kingdom {

/// What the layout editor's standard widgets do when they are pressed. Pages and lists are siblings of their widget and
/// bear the widget's target name.
void global_checkBoxPress(Control& widget);
/// Chooses a tab: shows its page and hides those of the other tabs of its group.
void global_tabButtonPress(Control& widget);
void global_radioButtonPress(Control& widget);
void global_comboboxPress(Control& widget);
/// Sizes a combo box's list and puts it below the box, or above it where there is no room.
void comboboxUpdate(Control& widget);
void global_comboboxAddItem(Control& widget, const std::string& text);

/// The node that the screen on top gives the game's guide, once it stands still.
Ref<Node> getGuideNodeByKey(const std::string& key);
bool isCurrentViewIsSpecified(const std::string& key);

}  // namespace kingdom
