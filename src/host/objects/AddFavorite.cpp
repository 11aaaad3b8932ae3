/*
 * Builds a small dialog with a text box and a button, and on the button's release sends the
 * bookmark to the layer as "favoriteListMsg". The arguments of "create" are the tile, the first
 * text of the box and the group.
 */
#include "CommonLib/hostEvents.h"
#include "engine/Control.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The game's dialog that names a bookmark. It keeps what the player writes and tells the layer.
Value createDialog(ReferenceHost& host, const HostCall& call) {
  const auto dialog = make<PopupBaseView>();
  dialog->setName("AddFavorite");
  dialog->setContentSize(engine().getScreenSize());
  const auto field = dialog->add(make<EditBox>(Size{300, 40}));
  field->setPosition(320, 500);
  field->setText(call[1].text());
  const auto keep = dialog->add(make<ControlButton>());
  keep->setTitle("Keep it");
  keep->setContentSize({200, 60});
  keep->setPosition(220, 400);
  // The tile and group are copied because the call is over by the time of the press. Field and
  // dialog are plain references: the button lives inside the dialog, and an owning handle here
  // would form a cycle.
  const auto save = [&host, tile = call[0], group = call[2], &field = *field, &dialog = *dialog](Node&, ControlEvent) {
    const Value entry{{"point", tile},
                      {"name", field.getText()},
                      {"type", group},
                      {"server", host.data["player"]["currentServerId"]},
                      {"createTime", host.clocks.serverSeconds()},
                      {"cityType", host.data["cities"][tile.text()]["cityType"]}};
    onFireEvent("favoriteListMsg", entry, "addFavorite");
    // Comes last, since removal may free the dialog and the field that the entry reads.
    host.popups.remove(refTo(dialog));
  };
  keep->addHandler(ControlEvent::TouchUpInside, save);
  return dialog;
}

const HostOperations addFavorite{"AddFavorite", {{"create", createDialog}}};

}  // namespace

}  // namespace kingdom
