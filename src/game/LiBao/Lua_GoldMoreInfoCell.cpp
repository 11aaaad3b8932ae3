#include "Editor/CustomUtility.h"
#include "game/LiBao/LuaGoldExchangeCommonCell.h"
#include "screen/Cell.h"

namespace kingdom {

namespace {

/// The same line as in the details of a pack, for tables of layouts. An entry is {"type", "itemId", "num"}.
class Lua_GoldMoreInfoCell : public Cell {
 public:
  void build() override {
    CustomUtility::DoRes(513, true);
    line = add(make<LuaGoldExchangeCommonCell>(LuaGoldExchangeCommonCell::Details));
    setContentSize(line->getContentSize());
  }
  void refreshCell(const Value& info, int) override {
    const bool isEquipment = info["type"].integer() == ItemData::Equipment;
    line->refresh({isEquipment ? ItemData::Equipment : ItemData::Goods, info["itemId"].text(), info["num"].integer()});
  }

 private:
  Ref<LuaGoldExchangeCommonCell> line;
};

const RegisterCell<Lua_GoldMoreInfoCell> cell{"game.LiBao.Lua_GoldMoreInfoCell"};

}  // namespace

}  // namespace kingdom
