/*
 * Fills the cells of the search results and opens the window for what was tapped. A row makes
 * cells as it needs them and hands each one an entry; the cell keeps a copy, shows its player or
 * alliance part and fills only that. A tap doesn't depend on which area was hit, because the kept
 * entry decides what opens. Pressing greys the ground and the pictures until the finger is lifted.
 */
#include "game/setting/SearchCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/soundConst.h"
#include "screen/TapTracker.h"
#include "screen/allianceFlag.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

SearchCell::SearchCell() {
  CustomUtility::LoadUi(ui, *this);
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 10, .way = TapLimit::EachAxis, .inside = true}));
  for (const Ref<Node>& area : {ui.m_clickNode1.get(), ui.m_clickNode2.get(), ui.m_clickNode.get()})
    taps->addArea(area, [this] { open(); });
  taps->held = [this](bool isDown) { setPressed(isDown); };
}

void SearchCell::refresh(const SearchEntry& shown) {
  // Kept because open() reads it when the tap comes, long after this call.
  entry = shown;
  ui.m_playerNode->setVisible(entry.player.has_value());
  ui.m_allianceNode->setVisible(static_cast<bool>(entry.alliance));
  ui.m_tipLabel->setString(entry.text);
  if (entry.player) showPlayer(*entry.player);
  if (entry.alliance) showAlliance(entry.alliance);
  // Comes last, so that the pictures just added get their colour too, and a cell that is used
  // again doesn't stay grey.
  setPressed(false);
}

void SearchCell::showPlayer(const PlayerSearchInfo& player) {
  const bool isSpecial = host("GeneralManager").call("isSpeIcon", player.pic).flag();
  showPortrait(*ui.m_playerIconNode, {.pic = isSpecial ? "" : player.pic, .uid = player.uid, .size = "_bust"}, 0);
  // The pictures exist only after showPortrait(). The scale is set, not multiplied, so filling the
  // cell again doesn't shrink them further.
  for (const auto& head : ui.m_playerIconNode->getChildren()) head->setScale(0.8);
  ui.m_playerNameLabel->setString(player.name);
  ui.m_myAlliLabel->setString(player.abbr.empty() ? getLang("108714") : player.abbr);
  changePicture(*ui.m_flagBg, "Alliance_Flag_01.png");
  // A negative serverId leaves the label without a number, while 0 is shown like any other
  // kingdom.
  ui.m_kingdomLabel->setString(getLang("108755") + (player.serverId >= 0 ? std::to_string(player.serverId) : ""));
}

void SearchCell::showAlliance(const Value& alliance) {
  const auto text = [&](const char* name) { return alliance.getProperty(name).text(); };
  ui.m_alliNameLabel->setString(allianceTag(text("shortName"), " ") + text("name"));
  ui.m_leaderLabel->setString(getLang("115015", text("leader")));
  ui.m_numLabel->setString(text("currentNum") + "/" + text("maxNum"));
  ui.m_forceLabel->setString(text("totalForce"));
  ui.m_alliLanLabel->setString(getLang(text("language")));
  showAllianceFlag(*ui.m_allianceIconNode, alliance.call("getAllianceIcon").text());
}

void SearchCell::setPressed(bool isPressed) {
  const Color color = isPressed ? Color{128, 128, 128} : colors::white;
  ui.m_flagBg->setColor(color);
  ui.m_bg->setColor(color);
  // The pictures are added while the cell is filled and have no outlets, so they are reached as
  // children of their nodes.
  for (const Node* icon : {&*ui.m_playerIconNode, &*ui.m_allianceIconNode})
    for (const auto& picture : icon->getChildren()) picture->setColor(color);
}

void SearchCell::open() const {
  // An entry that has only a text ignores the tap, without a sound. If both were set, the player
  // would win.
  if (!entry.player && !entry.alliance) return;
  playSound(Music_Sfx_click_button);
  if (entry.player) {
    openWindow("game.setting.SearchPlayerInfoBtnView", {{"uid", entry.player->uid}, {"name", entry.player->name}});
  } else {
    openPanel("game.setting.SearchAllianceInfoView", {{"info", entry.alliance}});
  }
}

Size SearchRowCell::size() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1280, 440} : Size{640, 220}; }

void SearchRowCell::refresh(const SearchRow& row) {
  // Cells are added but never removed: after a row of two, a row of one hides the second cell and
  // keeps it for later.
  while (cells.size() < row.size()) {
    const auto cell = add(make<SearchCell>());
    // The count before the new cell is added gives its column: 0 and 320 in a row 640 wide, 0 and
    // 640 on a tablet.
    cell->setPositionX(static_cast<double>(cells.size()) * size().width / 2);
    // Tablet rows are twice as wide and high, 1280 by 440 against 640 by 220, so the cell is
    // doubled to fill its half.
    if (CCCommonUtilsForLua::isIosAndroidPad()) cell->setScale(2);
    cells.push_back(cell);
  }
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->setVisible(i < row.size());
    if (i < row.size()) cells[i]->refresh(row[i]);
  }
}

}  // namespace kingdom
