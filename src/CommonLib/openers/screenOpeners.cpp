// Events that open one screen each. The screen gets the event's data as they are; one that no feature has registered
// yet opens nothing.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

enum class Shown { Window, QuietWindow, Panel, PanelWithLayout, PanelWithoutLayout, QuestPanel };
enum class Data { Optional, Needed };

void show(const Ref<PopupView>& view, Shown shown) {
  if (!view) return;
  switch (shown) {
    case Shown::Window: return PopupViewController::addPopupView(view);
    case Shown::QuietWindow: return PopupViewController::addPopupView(view, false);
    case Shown::Panel: return PopupViewController::addPopupInView(view);
    case Shown::PanelWithLayout: return PopupViewController::addPopupInView(view, true);
    case Shown::PanelWithoutLayout: return PopupViewController::addPopupInView(view, false);
    case Shown::QuestPanel: return PopupViewController::addPopupInView(view, true, false, false, true);
  }
}

struct Opener {
  /// With an entry named, there is no screen without it.
  Opener(std::string event, std::string path, Shown shown, Data needs = Data::Optional, std::string entry = {}) {
    HostEvent(std::move(event), [=](Value& data, const std::string&) {
      if ((needs == Data::Needed && !data) || (!entry.empty() && !data[entry])) return;
      show(createScreen(path, data), shown);
    });
  }
};

const Opener openers[] = {
    // Items and reward popups
    {"onOpen_ItemGetMethodView", "game.CommonPopup.ItemGetMethodView", Shown::Window, Data::Needed},
    {"open_ItemStatusView", "game.CommonPopup.ItemStatusView", Shown::Panel},
    {"open_UseItemStatusView", "game.CommonPopup.UseItemStatusView", Shown::Panel, Data::Needed},
    {"open_UseToolView", "game.CommonPopup.UseToolView", Shown::Panel, Data::Needed},
    {"open_UseResToolView", "game.CommonPopup.UseResToolView", Shown::Panel, Data::Needed},
    {"on_open_ComposeMaterialView", "game.CommonPopup.ComposeMaterialView", Shown::Window, Data::Needed, "ids"},
    // Activities
    {"open_ActivityViewPlus", "game.CommonPopup.ActivityViewPlus", Shown::Window, Data::Needed, "id"},
    {"on_open_ActivityListView", "game.activityCenter.ActivityListView", Shown::Panel},
    {"open_GroupActivityView", "game.activity.groupAct.groupActCell", Shown::Window, Data::Needed},
    {"openDailyActivityView", "game.dailyActivity.DailyActivityView", Shown::Panel},
    // Heroes, hero skills and lord skills
    {"onOpen_HeroMainView", "game.hero.HeroMainView", Shown::Panel},
    {"onOpen_NewHeroListView", "game.hero.NewUI.NewHeroListView", Shown::Panel, Data::Needed},
    {"onOpen_NewHeroCleanView", "game.hero.NewHeroClean.HeroTowerCleanPopupView", Shown::Window},
    {"onOpen_HeroGarrisonView", "game.hero.HeroGarrisonView", Shown::Panel},
    {"onOpen_HeroSkillView", "game.hero.HeroSkillView", Shown::Panel},
    {"on_open_UseSkillPopUpView", "game.CommonPopup.ActiveSkillView", Shown::Window},
    // Gift packs and paid programs
    {"open_randomLibao", "game.LiBao.RandomLibao", Shown::Window},
    {"openFallsLibaoView", "game.LiBao.LibaoFallsView", Shown::Panel},
    {"on_open_AvatarView", "game.avatar.AvatarView", Shown::Panel},
    {"open_ActivityBankView", "game.activity.bank.ActivityBankView", Shown::Panel},
    {"open_ConsumeActivityView", "game.activity.consumePoint.ConsumeActivityView", Shown::Window},
    {"open_BigSellView", "game.LiBao.TimeRewardView", Shown::Window},
    {"open_SubscribeView", "game.LiBao.LuaSubscribeView", Shown::Window},
    {"onOpen_SevenDayPayView", "game.LiBao.SevenDayPayView", Shown::Panel},
    {"open_wish_act_view", "game.WishingAct.WishingActView", Shown::Window},
    // World map, neutral land and kingdom events
    {"openFavoriteListView", "game.WorldMapView.FavoriteListView", Shown::Panel},
    {"onOpen_FindResTileView", "game.WorldMapView.FindResTileView", Shown::Window},
    {"onOpen_TipsWithPicView", "game.WorldMapView.TipsWithPicView", Shown::Window, Data::Needed},
    {"onOpen_NeurtalSelectPopUpView", "game.NeutralLand.NeutralSelectPopUpView", Shown::Window, Data::Needed},
    {"onOpen_WorldMineRankView", "game.city.WorldMineRankView", Shown::PanelWithLayout},
    {"open_NuetralShop", "game.NeutralLand.NeutralShop.NeutralShopView", Shown::Panel},
    {"onOpen_NeutralLandMinimapIntroView", "game.NeutralLand.NeutralLandMinimapIntroView", Shown::Window},
    {"onOpen_KingdomThroneQuestView", "game.kingdomThrone.KingdomThroneQuestView", Shown::Panel},
    // Dragons
    {"onOpen_DragonEffectView", "game.dragon.dragonEffectView", Shown::Window},
    {"onOpen_DragonSkillView", "game.dragon.DragonSkillView", Shown::Panel},
    {"onOpen_DragonPreviewView", "game.dragon.DragonPreviewView", Shown::Panel},
    {"onOpen_DragonList_New", "game.NewDragon.DragonMainView", Shown::Panel},
    {"onOpen_DragonPreview_New", "game.NewDragon.DragonPreview_New", Shown::Panel},
    {"onOpen_CommonChangeNameView", "game.CommonPopup.CommonChangeNameView", Shown::Window, Data::Needed},
    {"onOpen_DragonBattleListView", "game.dragonBattle.DragonBattleListView", Shown::Panel},
    {"onOpen_DragonOBReportView", "game.dragonBattle.DragonOBReportView", Shown::Panel},
    // Home city, troops and the new army type
    {"open_LuaCityDefenseView", "game.cityDefense.LuaCityDefenseView", Shown::PanelWithoutLayout},
    {"open_UpstarView", "game.buildingUpView.UpStarView", Shown::PanelWithoutLayout},
    {"onOpen_NewTroopsView", "game.soldier.NewTroopsView", Shown::Panel},
    {"onOpen_SoldierInfoView", "game.soldier.SoldierInfoView", Shown::Window, Data::Needed},
    {"openVazad6StrengthenView", "game.Vazad6.Vazad6StrengthenView", Shown::Panel},
    {"openVazad6UnlockView", "game.Vazad6.Vazad6UnlockView", Shown::Panel, Data::Needed},
    {"openVazad6NewArmyTrainView", "game.Vazad6.Vazad6NewArmyTrainView", Shown::Panel, Data::Needed},
    {"openVazad6NewArmyCureView", "game.Vazad6.Vazad6NewArmyCureView", Shown::Panel, Data::Needed},
    {"openVazad6IntroductionView", "game.Vazad6.Vazad6Introduction.Vazad6IntroductionView", Shown::Window},
    // Alliance and forge
    {"open_AllianceScienceView", "game.alliance.AllianceScienceView", Shown::Panel},
    {"open_AllianceHelpView", "game.alliance.AllianceHelpView", Shown::Panel},
    {"openAllianceDailyPlublishView", "game.alliance.AllianceDailyPublishView", Shown::Panel},
    {"open_ToolCreateView", "game.equipment.ToolCreateView", Shown::Window},
    {"on_open_StoneSelectView", "game.equipment.StoneSelectView", Shown::Window, Data::Needed},
    {"openQuickEquipView", "game.QuickEquipment.QuickEquipmentMainView", Shown::Panel},
    // Quests, stores, wheels and rankings
    {"open_QuestMainView", "game.quest.QuestMainView", Shown::QuestPanel},
    {"open_DailyActiveView", "game.Tavern.DailyActiveView", Shown::Panel},
    {"onOpen_MerchantExchangeView", "game.merchantExchange.MerchantExchangeView", Shown::Window},
    {"onOpen_BagExchangeView", "game.store.BagExchangeView", Shown::Panel, Data::Needed},
    {"showVipDetailView", "game.Vip.VipDetailView", Shown::Panel},
    {"onOpen_NewPlayerSignInRewardView", "game.CommonPopup.NewPlayerSignInRewardView", Shown::Panel},
    {"on_open_NDaysView", "game.activity.ndays.NDaysQuestView", Shown::Panel},
    {"open_GeneralTreasureBoxView", "game.generalTreasureBox.GeneralTreasureBoxView", Shown::PanelWithoutLayout},
    {"open_VipTreasureBoxView", "game.generalTreasureBox.VipTreasureBoxView", Shown::PanelWithoutLayout},
    {"open_VipTreasureBoxShareView", "game.generalTreasureBox.VipTreasureBoxShareView", Shown::QuietWindow},
    {"open_GoldBoxEndRank", "game.CommonPopup.GoldBoxEndRankView", Shown::Panel},
    {"open_AllRankListPopUpView", "game.rank.AllRankListPopUpView", Shown::Panel},
    {"onOpen_ArmedStateView", "game.MilitaryRank.ArmedStateView", Shown::Panel},
    {"on_open_armed_item_shop_enter_view", "game.MilitaryRank.ArmedItemsShopEnterView", Shown::Panel},
    {"open_PintuView", "game.ThreeYearsActivity.ActivityPintuView", Shown::Window, Data::Needed},
    // Friends, flowers, knight titles, account and settings
    {"open_TreasureView", "game.brotherhood.TreasureView", Shown::Panel},
    {"open_FriendsView", "game.brotherhood.FriendsView", Shown::Panel},
    {"open_AchievementView", "game.role.WallOfHonor", Shown::Panel},
    {"open_GiveFlowerView", "game.player.GiveFlowerView", Shown::Panel, Data::Needed},
    {"open_PlayerFlowerView", "game.player.PlayerFlowerView", Shown::Panel},
    {"open_KnightListView", "game.CommonPopup.Knight.KnightListView", Shown::Panel},
    {"open_BedgeComposeView", "game.CommonPopup.Knight.BedgeComposeView", Shown::Panel, Data::Needed},
    {"open_ShieldUnLockPage", "game.CommonPopup.ShieldUnLockView", Shown::Panel},
    {"open_LanguageChoosePage", "game.CommonPopup.LanguageSettingView", Shown::Panel},
    {"open_SocialActivityPage", "game.CommonPopup.SocialPopUpView", Shown::Panel},
    {"open_ChangeServerPage", "game.CommonPopup.ChangeServer.ChangeServerDescView", Shown::Panel},
    {"onOpen_SelectAccountView", "game.CommonPopup.SelectAccount", Shown::Window},
    {"onOpen_TamuSelectAccountView", "game.CommonPopup.TamuSelectAccountView", Shown::Window},
    {"open_ChangeNickNameView", "game.role.ChangeNickNameView", Shown::Window, Data::Needed},
    {"open_AssociationEntryView", "game.association.AssociationEntryView", Shown::Panel},
    {"open_DeviceAccountView", "game.deviceAccount.DeviceAccount_v2_View", Shown::Panel},
    {"open_SearchView", "game.setting.SearchView", Shown::Panel},
    {"on_open_jubaoview", "game.setting.ReportCheatingView", Shown::Window},
    {"onOpen_InnerSettingView", "game.setting.InnerSettingView", Shown::Panel},
    {"onOpen_BlogView", "game.blog.BlogView", Shown::Panel},
    {"onOpen_SacrificePopUpView", "game.sacrifice.SacrificePopUpView", Shown::Panel},
    {"open_Manual", "game.manual.ManualMainView", Shown::Panel},
    {"open_HighTechBookView", "game.HighTech.HighTechView", Shown::Panel},
};

const HostEvent mainCity{"open_MainCityView", [](Value&, const std::string&) {
                           constexpr int mainBuilding = 400000000;
                           openPanel("game.city.MainCityView", {{"buildingId", mainBuilding}});
                         }};
const HostEvent donate{"open_AllianceScienceDonateView", [](Value& data, const std::string&) {
                         if (!data) return;
                         openWindow("game.alliance.AllianceScienceDonateView",
                                    {{"scienceId", data["scienceId"].integer()}, {"fromTreeCell", true}});
                       }};
const HostEvent bank{"onOpen_BankMainView",
                     [](Value&, const std::string&) { askFeature("BankController.openBankView"); }};
const HostEvent luckyBag{"open_LuckyBagView", [](Value&, const std::string&) {
                           askFeature("ActivityTYController.openActivityThreeYearPopupView");
                         }};

/// Openers that the game also calls by name.
struct OpenFunction {
  OpenFunction(std::string name, bool answers) {
    HostFunction(name, [=](const Value& data) -> Value {
      onFireEvent(name, data);
      return answers ? Value(true) : Value();
    });
  }
};
const OpenFunction functions[] = {
    {"onOpen_DragonEffectView", true},       {"onOpen_DragonSkillView", true},   {"onOpen_DragonPreviewView", true},
    {"onOpen_HeroSkillView", true},          {"onOpen_ChangeServerPage", false}, {"onOpen_SelectAccountView", false},
    {"onOpen_TamuSelectAccountView", false},
};

}  // namespace

}  // namespace kingdom
