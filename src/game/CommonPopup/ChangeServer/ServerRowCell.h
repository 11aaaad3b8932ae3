/*
 * Draws a row of up to three servers and reports which one is clicked. The list hands a ServerRow
 * to refresh(), which fills the places of the layout, and a click passes the server's id to the
 * row's choose. The cell doesn't move the highlight itself: the owner changes its choice and shows
 * new rows.
 */
#pragma once

#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "engine/TableView.h"
#include "game/CommonPopup/ChangeServer/ChangeServerController.h"

namespace kingdom {

/// Servers beside each other, one of which may be the chosen one.
struct ServerRow {
  // The array of places in the cell's Ui is written out by hand and has to agree with this.
  static constexpr std::size_t places = 3;

  std::vector<ChangeServerController::Server> servers;
  // Can belong to another row, and then nothing is lit in this one.
  std::int64_t chosen = 0;
  std::function<void(std::int64_t serverId)> choose;
};

class ServerRowCell : public TableViewCell {
 public:
  static constexpr Size size{640, 100};

  ServerRowCell() {
    CustomUtility::LoadUi(ui, *this);
    for (std::size_t i = 0; i < ServerRow::places; ++i) {
      // Set once for the life of the cell. The handler looks at the row at the time of the click,
      // so a reused cell reports the server it shows now.
      ui.places[i].button.on([this, i] {
        // Held while it runs, since it fills this row anew.
        if (const ServerRow held = row; i < held.servers.size()) held.choose(held.servers[i].id);
      });
    }
  }

  void refresh(const ServerRow& shown) {
    row = shown;
    for (std::size_t i = 0; i < ServerRow::places; ++i) {
      const auto& place = ui.places[i];
      place.body->setVisible(i < row.servers.size());
      if (i >= row.servers.size()) continue;
      const auto& server = row.servers[i];
      place.name->setString(server.name);
      place.id->setString(getLang("153559", server.id));
      place.light->setVisible(server.id == row.chosen);
      place.button->setEnabled(server.id != row.chosen);
    }
  }

 private:
  struct Place {
    Place(Layout& ui, const std::string& number)
        : body(ui, "m_serverNode" + number),
          button(ui, "m_serverBtn" + number, body, "onRewardClick" + number),
          light(ui, "m_lightNode" + number, body),
          name(ui, "m_nameLabel" + number, body),
          id(ui, "m_idLabel" + number, body) {}

    // Has to stay the first member: members are initialised in the order of declaration, and the
    // others are built from it.
    Outlet<Node> body;
    Outlet<ControlButton> button;
    Outlet<Node> light;
    Outlet<Label> name;
    Outlet<Label> id;
  };
  struct Ui : Layout {
    Ui() : Layout("Lua_ChangeServerCell.ccbi") {}
    Place places[ServerRow::places] = {{*this, "1"}, {*this, "2"}, {*this, "3"}};
  } ui;
  ServerRow row;
};

}  // namespace kingdom
