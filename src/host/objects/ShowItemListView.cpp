/*
 * Builds a popup as large as the screen, with a row for each entry of the list in the first
 * argument: the icon at the left, and beside it the description with its count.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A window with a list of pictures, names and counts.
const HostOperations showItemListView{
    "ShowItemListView",
    {
        {"create",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const auto view = make<PopupBaseView>();
           view->setName("ShowItemListView");
           view->setContentSize(engine().getScreenSize());
           // Rows start 100 below the top edge and go down in steps of 80: on a screen 960 high
           // they stand at 860, 780 and 700.
           double y = engine().getScreenSize().height - 100;
           for (const auto& line : call[0].items()) {
             showIcon(host, line["iconStr"].text(), view, {60, 60}, {100, y});
             view->add(make<Label>(line["desStr"].text() + " x" + line["count"].text()))->setPosition(200, y);
             y -= 80;
           }
           return view;
         }},
    }};

}  // namespace

}  // namespace kingdom
