#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/CommonPopup/Merchant/merchantOffers.h"
#include "screen/AnimatedLayout.h"

namespace kingdom {

class MerchantShining;

/// A row of the merchant's list. What it shows is read afresh each time, by its place.
struct MerchantRow {
  int index = 0;  ///< counted from 0
  /// Whether the list turns over at this moment: rows that were there before do so, in their turn from the top.
  std::function<bool()> flips;
  /// The player wants it; with its name as the row shows it, and where its picture stands on the screen.
  std::function<void(int index, const MerchantOffer& offer, const std::string& name, Point from)> buy;
};

class MerchantCell : public TableViewCell {
 public:
  /// Posted each time that a row has come to rest.
  static constexpr const char* restNews = "merchante.refresh.animation.finish";

  void build();
  void refresh(const MerchantRow& shown);
  /// Turns over, and shows what is offered now.
  void flip();
  /// Shows at once what is offered now.
  void redraw();

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override { letGo(); }

 protected:
  void onExit() override;

 private:
  void draw();
  void drawPrice(std::int64_t formerPrice);
  void drawShine();
  void rest();
  void describe();
  void letGo();

  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("MerchantCell_Lua.ccbi", {.controller = "MerchantCellLuaCell"}) {}
    OUTLET(Label, m_nameLabel1);
    OUTLET(Sprite, m_picBG1);
    OUTLET(Node, m_picNode1);
    OUTLET(Node, m_costNode1);
    OUTLET(Label, m_priceLabel1);
    OUTLET(Label, m_hotpriceLabel1);
    OUTLET(Sprite, m_hotLineSpr1);
    OUTLET(Node, m_superNode);
    OUTLET(Label, m_lblSuper, m_superNode);
    OUTLET(Sprite, m_buyBtnSpr1);
    OUTLET(Sprite, m_buyBtngraySpr1);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desName, m_desNode);
    OUTLET(Label, m_desLabel, m_desNode);
  } ui;
  MerchantRow row;
  MerchantOffer offer;
  std::optional<OfferFace> face;
  Ref<MerchantShining> shine;
  Ref<Node> bubble;  ///< about a chest
  Point press;
  bool isNew = true;
};

}  // namespace kingdom
