#include "CommonLib/externPlus.h"
#include "game/CommonPopup/RewardTipsView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the rankings of the golden eggs pay: to the first ten and the next twenty of this server, and to the first ten
/// of all.
class EggTipsView : public RewardTipsView {
  void fill(ScrollColumn& page) override {
    const Value rows = CCCommonUtilsForLua::getGroupByKey("golden_egg");
    const auto& entries = rows.entries();
    const auto first =
        std::ranges::find_if(entries, [](const auto& row) { return row.second["index"].integer() == 1; });
    if (first == entries.end()) return;
    const Value& row = first->second;
    if (!row.has("rewardtype1") || !row.has("rewardtype2") || !row.has("rewardtype3")) return;
    addSection(page, {"175433", row["rewardtype1"].text()}, 85);
    addSection(page, {"175434", row["rewardtype2"].text()}, 85);
    addSection(page, {"175435", row["rewardtype3"].text()}, 85);
  }
};

const RegisterScreen<EggTipsView> screen{"game.eggRhexis.EggTipsView"};

}  // namespace

}  // namespace kingdom
