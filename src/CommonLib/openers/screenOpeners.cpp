// Events that open one screen each of features that are still to come. Until then they open nothing.

#include "CommonLib/hostEvents.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const OpenEvent openers[] = {
    // Paid programs
    {"open_wish_act_view", "game.WishingAct.WishingActView", OpenEvent::Window},
    // World map, neutral land and kingdom events
    // Dragons
    // Forge
    {"openQuickEquipView", "game.QuickEquipment.QuickEquipmentMainView", OpenEvent::Panel},
    // Quests, stores, wheels and rankings
    {"open_GeneralTreasureBoxView", "game.generalTreasureBox.GeneralTreasureBoxView", OpenEvent::PanelWithoutLayout},
    {"open_VipTreasureBoxView", "game.generalTreasureBox.VipTreasureBoxView", OpenEvent::PanelWithoutLayout},
    {"open_VipTreasureBoxShareView", "game.generalTreasureBox.VipTreasureBoxShareView", OpenEvent::QuietWindow},
    // Friends, flowers, knight titles, account and settings
    {"open_TreasureView", "game.brotherhood.TreasureView", OpenEvent::Panel},
    {"open_AchievementView", "game.role.WallOfHonor", OpenEvent::Panel},
    {"open_KnightListView", "game.CommonPopup.Knight.KnightListView", OpenEvent::Panel},
    {"open_BedgeComposeView", "game.CommonPopup.Knight.BedgeComposeView", OpenEvent::Panel, OpenEvent::Data},
    {"open_ChangeServerPage", "game.CommonPopup.ChangeServer.ChangeServerDescView", OpenEvent::Panel},
    {"onOpen_SelectAccountView", "game.CommonPopup.SelectAccount", OpenEvent::Window},
    {"onOpen_TamuSelectAccountView", "game.CommonPopup.TamuSelectAccountView", OpenEvent::Window},
    {"open_ChangeNickNameView", "game.role.ChangeNickNameView", OpenEvent::Window, OpenEvent::Data},
    {"open_AssociationEntryView", "game.association.AssociationEntryView", OpenEvent::Panel},
    {"open_DeviceAccountView", "game.deviceAccount.DeviceAccount_v2_View", OpenEvent::Panel},
    {"open_SearchView", "game.setting.SearchView", OpenEvent::Panel},
    {"onOpen_InnerSettingView", "game.setting.InnerSettingView", OpenEvent::Panel},
    {"onOpen_BlogView", "game.blog.BlogView", OpenEvent::Panel},
    {"onOpen_SacrificePopUpView", "game.sacrifice.SacrificePopUpView", OpenEvent::Panel},
    {"open_Manual", "game.manual.ManualMainView", OpenEvent::Panel},
    {"open_HighTechBookView", "game.HighTech.HighTechView", OpenEvent::Panel},
};

/// Openers that the game also calls by name, some by another than the event's.
struct OpenFunction {
  OpenFunction(std::string name, std::string event) {
    HostFunction(std::move(name), [event = std::move(event)](const Value& data) { onFireEvent(event, data); });
  }
};
const OpenFunction functions[] = {
    {"onOpen_ChangeServerPage", "open_ChangeServerPage"},
    {"onOpen_SelectAccountView", "onOpen_SelectAccountView"},
    {"onOpen_TamuSelectAccountView", "onOpen_TamuSelectAccountView"},
};

}  // namespace

}  // namespace kingdom
