#pragma once

#include <initializer_list>

#include "engine/Node.h"

namespace kingdom {

class PopupBaseView;
template <class T>
class Outlet;

/// By how much what is drawn for phones is enlarged here: 1 on a phone.
double phoneLayoutScale();
/// These parts of a panel that is made for phones grow on a tablet.
void enlargeOnTablet(std::initializer_list<Ref<Node>> parts);

/// Puts a layout that is made for the smallest phone into the middle of the screen, enlarged on a tablet.
void centrePhoneLayout(Node& root);
/// Lets the game stretch the ground of a panel over the height of the screen. Answers by how much it has grown, for
/// lists to grow by.
double stretchGround(PopupBaseView& panel, const Ref<Node>& ground);

/// Fits a full-screen panel to the screen: on a tablet its layout stands enlarged in the middle, on a phone its ground
/// is stretched. Answers by how much the ground has grown.
double fitPanel(PopupBaseView& panel, Node& layout, const Ref<Node>& ground);
/// For a panel that the game does not place, such as one opened as `PanelWithoutLayout`: it covers the screen, and its
/// layout hangs from the upper edge. Answers how much room there is below it.
double hangLayout(PopupBaseView& panel, Node& layout);
/// How much higher the screen is than the usual phone or tablet, in the points of a layout that is enlarged on tablets.
double heightBeyondPhone();
/// For what stands to both sides of a node: the node, or the middle of one that the layout lacks.
Ref<Node> middleOf(const Outlet<Node>& place);
/// Moves a node sideways until what is seen of it stands on the screen.
void keepOnScreen(Node& node, const Node& seen);

}  // namespace kingdom
