#pragma once

/// Numbers and names that the game and the layer share. A game sets them to its own before it builds the layer.
///
/// What only one feature needs stands in that feature's own header: a line here compiles hundreds of files anew.
namespace kingdom {

// What the player owns

/// The game's kinds of resources. Screens that top resources up take stamina for one more.
namespace WorldResourceType {
inline constexpr int Wood = 0;
inline constexpr int Stone = 1;
inline constexpr int Iron = 2;
inline constexpr int Food = 3;
inline constexpr int Silver = 4;
inline constexpr int Gold = 5;
inline constexpr int Stamina = 13;
inline constexpr int Sandstone = 21;
inline constexpr int Carbite = 22;
inline constexpr int Marble = 23;
inline constexpr int Granite = 24;
inline constexpr int Limestone = 25;
inline constexpr int YinBi = 26;            ///< silver coins
inline constexpr int LongJing = 27;         ///< dragon crystals
inline constexpr int svipPoint = 28;        ///< what the SVIP store is paid with
inline constexpr int newNeutralScore = 29;  ///< what the neutral land's store is paid with
/// From here on, what a price is paid in is the id of an item.
inline constexpr int WorldResource_Max = 100;
}  // namespace WorldResourceType

/// What a reward is (RewardTypeConfig). A resource has the same number here as among the resources.
enum RewardType : int {
  R_WOOD = WorldResourceType::Wood,
  R_STONE = WorldResourceType::Stone,
  R_IRON = WorldResourceType::Iron,
  R_FOOD = WorldResourceType::Food,
  R_SILVER = WorldResourceType::Silver,
  R_GOLD = WorldResourceType::Gold,
  R_EXP = 6,
  R_GOODS = 7,
  R_GENERAL = 8,
  R_EQUIP = 14,
  R_EFFECT = 20,
  R_SANDSTONE = WorldResourceType::Sandstone,
  R_CARBITE = WorldResourceType::Carbite,
  R_MARBLE = WorldResourceType::Marble,
  R_GRANITE = WorldResourceType::Granite,
  R_LIMESTONE = WorldResourceType::Limestone,
  R_YINBI = WorldResourceType::YinBi,
  R_CRYSTAL = 31,
  R_WIN_POINT = 32,
  R_DRAGON_MODEL = 33,
  R_DRAGON_RING = 34,
  R_POWER = 35,
};

/// What the player spends counted items on.
namespace ToolType {
inline constexpr int HeroExp = 1;
inline constexpr int HeroFragment = 2;
inline constexpr int PrestigeDonate = 3;
inline constexpr int EquipmentPaper = 4;
}  // namespace ToolType

/// What the game's own count picker ("ToolNumSelectView") is opened for, its "opFrom".
namespace CountPickerUse {
inline constexpr const char* Use = "0";
inline constexpr const char* ComposeBadges = "21";
inline constexpr const char* TakeBadgesApart = "22";
inline constexpr const char* Flowers = "23";
}  // namespace CountPickerUse

/// What the travelling merchant offers (MerchantToolType).
enum MerchantToolType : int { MerchantTool_RESOURCE = 0, MerchantTool_GOODS = 1, MerchantTool_EQUIP = 2 };

/// The stores, as the "sale_type" of what they sell.
enum class StoreType {
  Bag = 10,
  Kingdom = 11,
  Alliance = 12,
  Svip = 13,
  MilitaryRank = 14,
  Skins = 15,
  ItemExchange = 16,
  Miracle = 17,
  Dragons = 18,
  GoldGroupBuy = 19,
  Prestige = 20,
  Activities = 21,
};

/// Where gift packs are shown ("show_type"), if it isn't the gift-pack store.
namespace PackShowType {
inline constexpr int ServerTransfer = 3;
inline constexpr int SvipStore = 50;
inline constexpr int Expedition = 51;  ///< the first of three places, side by side
inline constexpr int NeutralLand = 54;
inline constexpr int LuckyDay = 57;
inline constexpr int SuitStones = 58;
}  // namespace PackShowType

/// Lists of equipment: a piece by where it is worn, or a suit. The lord wears dragon jade in one place more.
enum equipBuildType : int {
  EquipSingleWeapon = 0,
  EquipSingleHelmet = 1,
  EquipSingleCloth = 2,
  EquipSingleTrousers = 3,
  EquipSingleShoes = 4,
  EquipSingleRing = 5,
  EquipSuitReform = 6,
  EquipSuitNomal = 7,
};
inline constexpr int EquipSiteDragonJade = 6;
enum suitBuildType : int { SuitNomal = 1, SuitReform = 2 };
/// Qualities of equipment. The last digit of an equipment's id counts them from 0.
enum colorState : int { ColorWhite = 1, ColorGreen = 2, ColorBlue = 3, ColorPurple = 4, ColorRed = 5, ColorGold = 6 };

// What there is to do

/// How far a quest is (QuestState): on its way, or with its reward still to be taken.
enum class QuestState { ACCEPT = 1, COMPLETE = 2 };

/// How far a chest of the day's tasks is: points are missing, its reward waits, or has been taken.
enum DailyBoxState : int { BOX_UN_COMPLETE = 0, BOX_COMPLETE = 1, BOX_GET_REWARD = 2 };

/// Types of activities that have popups of their own.
namespace ActivityType {
inline constexpr int Common = 6;
inline constexpr int Told = 27;
inline constexpr int ResourceBattle = 28;
inline constexpr int AdvertOnly = 30;
inline constexpr int Group = 35;
inline constexpr int Expedition = 37;
inline constexpr int NewResourceBattle = 38;
inline constexpr int DragonWorldCup = 39;
inline constexpr int GoldenEggs = 47;
inline constexpr int Despot = 54;
}  // namespace ActivityType

/// Whom a ranking compares: the players of this server, or of all.
enum class RankState { Local = 1, Global = 2 };

/// Rankings of players.
enum class PlayerRank {
  Power = 1,
  Kills = 2,
  Buildings = 3,
  Level = 4,
  MilitaryRank = 5,
  MilitaryRankOfAll = 6,
  Flowers = 7,
  GoldenEggs = 8,
  GoldenEggsOfAll = 9,
};

// The world

/// What stands on a tile of the world map. Those from LuaNewTile on are drawn by the layer.
enum class WorldCityType {
  None = 0,
  Castle = 1,
  Resource = 3,
  Ruins = 6,
  Throne = 10,
  Trebuchet = 12,
  AllianceFortress = 14,
  AllianceResource = 18,
  AllianceTower = 20,
  AllianceWarehouse = 21,
  Barbarian = 44,
  AllianceFlag = 46,
  AllianceCannon = 47,
  LuaNewTile = 100,  ///< the tile has its kind in a field of its own, "luaType"
  KingdomMiracle = 101,
  KingdomAttBuilding = 102,
  KingdomDefBuilding = 103,
  NeutralLand_Resource = 104,
  NeutralLand_Tower = 105,
  Protector = 106,
  NewResourceBattle = 107,
  Civilization_castle = 108,
};

/// The miracle of a kingdom and what stands around it, by their tiles.
enum class KingdomBuildingType {
  KingdomMiracle = static_cast<int>(WorldCityType::KingdomMiracle),
  KingdomAttBuilding = static_cast<int>(WorldCityType::KingdomAttBuilding),
  KingdomDefBuilding = static_cast<int>(WorldCityType::KingdomDefBuilding),
};

/// How the miracle and the buildings around it stand. While they are fixed or destroyed their value rises or falls.
enum class KingdomMiracleState { Initing = 0, Creating = 1, Defending = 2, Fixing = 3, Destroying = 4, Protecting = 5 };

/// What an army marches to a civilization's fortress for (MarchMethodType).
enum MarchMethodType : int { CIVILIZATION_ATTACK = 1, CIVILIZATION_DEF = 2, CIVILIZATION_AID = 3 };

/// The offices of a kingdom ("officer") run from its king to the last.
inline constexpr int OFFICER_KING = 216000;
inline constexpr int OFFICER_LAST = 216008;

/// The peoples that a player may belong to. The game's own numbers (RACETYPE) are one less.
enum class Civilization { None = 0, DarkAge = 1, Viking = 2, Shogunate = 3 };

/// The wars for the thrones of despots and of the empire, and a gift that their rulers give to one player.
enum CrossThroneBattle : int { DESPOT_BATTLE = 1, EMPIRE_BATTLE = 2 };
inline constexpr int PERSONLY_GIFT = 1;

/// How much larger what the player places on the world map is shown on tablets, and the room that stays free below it.
inline constexpr double WORLD_DEFAULT_HD_SCALE = 1;
inline constexpr double DOWN_HEIGHT = 0;

/// Pictures that the world map draws in one go (BatchTagType).
enum class BatchTagType { MonsterBreath = 1, MonsterAttack = 2, MonsterDead = 3, Shadow = 4, MonsterProBG1 = 5 };

// Pictures and scenes

/// What a picture shows. The game keeps each kind in a place of its own.
enum CCLoadSpriteType : int {
  CCLoadSpriteType_DEFAULT = 0,
  CCLoadSpriteType_RESOURCE = 1,
  CCLoadSpriteType_GOODS = 2,
  CCLoadSpriteType_SCIENCE = 3,
  CCLoadSpriteType_EQUIP = 4,
  CCLoadSpriteType_QUEST = 5,
  CCLoadSpriteType_COUNTRY_ICON = 6,
  CCLoadSpriteType_HALL_HEAD = 7,  ///< heads in the kingdom's hall
  CCLoadSpriteType_HEAD_ICON = 9,
};

/// By which the picture and the frame of the game's item icon are found in it.
inline constexpr int GOODS_ICON_TAG = 99;
inline constexpr int GOODS_BG_TAG = 98;

enum SceneId : int { SCENE_ID_MAIN = 1, SCENE_ID_WORLD = 11 };

// The game and its servers

/// Kinds of mails (MailType).
enum MailType : int { MAIL_DETECT = 9 };

/// Kinds of queues (QueueType).
enum QueueType : int {
  TYPE_BUILDING = 0,
  TYPE_HOSPITAL = 5,
  TYPE_SCIENCE = 6,
  TYPE_NEWARMY = 17,
  TYPE_NEWARMY_CURE = 18,
  TYPE_HIGHTECH = 40,
  TYPE_MATE = 41,
  TYPE_FORGE = 42,
};
/// What the game says in the place of a queue when there is none.
inline constexpr int QID_MAX = 32767;

/// Kinds of game servers. On those from BattleField on, players of several kingdoms meet.
enum class ServerType {
  Normal = 0,
  Test = 1,
  InnerTest = 2,
  BattleField = 3,
  DragonBattle = 4,
  DragonGlobal = 5,
  NeutralLand = 6,
  Arena = 7,
  ArenaTest = 8,
  Despot = 9,
  Empire = 10,
  NeutralLandTest = 11,
};

/// The ground below a city (GridType) that belongs to no kingdom.
inline constexpr int NEUTRALLY = 1;

/// The stages of the contest for the neutral land (NeutralState, ActivityNowState): who wins it collects there later.
enum class NeutralLandState { Closed = 0, PreFight = 1, Fight = 2, PreCarry = 3, Carry = 4 };

/// Channels of the game's chat.
enum ChatChannel : int { CHAT_ALLIANCE = 1, CHAT_COUNTRY = 2, CHAT_COMMENT = 3 };

/// What the rename dialog gives another name to, its "changeType".
enum class ChangeNameType { Dragon = 1, KingdomMiracle = 2 };

/// What the player did, for the server's statistics ("stat.log").
namespace OpenPanelType {
inline constexpr int FB_SHARE_FEED = 1;
}

/// What the game's dialog to speed something up offers items for.
namespace ItemSpdMenu {
inline constexpr int ItemSpdMenu_Mate = 10;
}
/// What the advertising attribution is told of (TriggerEventPromotionType).
inline constexpr int eTriggerEventPromotion_ClickOnGift = 1;
inline constexpr int eTriggerEventPromotion_Share = 2;

// Names of notifications that the game posts, or hears

inline constexpr const char* GOLDEXCHANGE_LIST_CHANGE = "GOLDEXCHANGE_LIST_CHANGE";
inline constexpr const char* GOLDEXCHANGE_GROUP_LIST_CHANGE = "GOLDEXCHANGE_GROUP_LIST_CHANGE";
/// A pack or month card looks different now, as after a claim.
inline constexpr const char* GOLDEXCHANGE_SHOW_COMMAND = "GOLDEXCHANGE_SHOW_COMMAND";
/// The player has chosen another option of a pack.
inline constexpr const char* GOLDEXCHANGE_SHOW_REFRESH = "GOLDEXCHANGE_SHOW_REFRESH";
/// The adverts of packs go on turning, or stand still.
inline constexpr const char* GOLDEXCHANGE_ADVERTISING_SCROLL = "GOLDEXCHANGE_ADVERTISING_SCROLL";
inline constexpr const char* GOLDEXCHANGE_ADVERTISING_STOP_SCROLL = "GOLDEXCHANGE_ADVERTISING_STOP_SCROLL";
/// The picture of a pack has been downloaded; with its name.
inline constexpr const char* MSG_LUA_PACK_DOWN = "msg_lua_pack_down";
inline constexpr const char* PAYMENT_COMMAND_RETURN = "PAYMENT_COMMAND_RETURN";
/// A payment has failed, or the player has given it up.
inline constexpr const char* MSG_PAY_FAILED = "MSG_PAY_FAILED";
inline constexpr const char* MSG_REPAY_INFO_INIT = "MSG_REPAY_INFO_INIT";
/// The game's gift packs have arrived for the first time.
inline constexpr const char* MSG_OLD_EXCHANGE_INIT = "msg.oldExchagne.init";
/// The player's items have changed; the second at times with the id of the item.
inline constexpr const char* MSG_TOOL_CHANGE = "msg.tool.change";
inline constexpr const char* MSG_REFREASH_TOOL_DATA = "msg_refreash_tool_data";
/// The time of one of the city's statuses has changed; with its kind.
inline constexpr const char* MSG_ITME_STATUS_TIME_CHANGE = "MSG_ITME_STATUS_TIME_CHANGE";
/// A purchase has failed: either of the two tells it.
inline constexpr const char* MSG_REFREASH_DRAGONTOOL_DATA = "msg_refreash_dragontool_data";
inline constexpr const char* MSG_TOOL_HOT_GET_RETURN = "msg.tool.hot.get.return";
/// A purchase was agreed to and no icon flies for it.
inline constexpr const char* MSG_BUY_CONFIRM_OK_WITHOUT_TWEEN = "buy.confirm.ok.without.tween";
/// The player has chosen a count in the game's own picker; with what CountPickerUse tells.
inline constexpr const char* MAG_TOOLNUMSELVIEW_CALLBACK = "MAG_TOOLNUMSELVIEW_CALLBACK";
/// The player's resources or gold have changed.
inline constexpr const char* MSG_CITY_RESOURCES_UPDATE = "city_resources_update";
/// Something was bought in the store for VIPs, of dragons, of the neutral land, whose score is then asked for.
inline constexpr const char* MSG_VIP_STORE_CHANGE = "msg.vip.store.change";
inline constexpr const char* MSG_DRAGON_STORE_CHANGE = "msg_dragon_store_change";
inline constexpr const char* MSG_NEUTRAL_STORE_CHANGE = "msg_neutral_store_change";
inline constexpr const char* NEUTRAL_SHOP_INFO_REFRESH = "NEUTRAL_SHOP_INFO_REFRESH";
/// A badge was picked, with its id or "0"; badges have been composed or taken apart.
inline constexpr const char* BEDGE_COMPOSE_MSG = "BEDGE_COMPOSE_MSG";
inline constexpr const char* MSG_BEDGE_UPDATE = "MSG_BEDGE_UPDATE";

/// A dragon has changed, another one is active, a skill has changed.
inline constexpr const char* MSG_DRAGON_REFRESH_VIEW = "msg_dragon_refresh_view";
inline constexpr const char* MSG_DRAGON_ACTIVE_CHANGED = "msg_dragon_active_changed";
inline constexpr const char* MSG_DRAGON_SKILL_REFRESH_VIEW = "dragonSkill_refresh_view";

/// The player has done a step of the guide; with its key.
inline constexpr const char* GUIDE_INDEX_CHANGE = "guide_index_change";
/// A pack of pictures has been downloaded; with its name.
inline constexpr const char* MSG_DYNAMIC_DOWNLOAD_FINISH = "MSG_DYNAMIC_DOWNLOAD_FINISH";
/// The details of a reward id have arrived; with the id.
inline constexpr const char* MSG_GET_REWARD_DETAIL_BACK = "MSG_GET_REWARD_DETAIL_BACK";

/// A shop list has arrived (true), or will not (false).
inline constexpr const char* RetGetSellItemMsg = "ret.get.sell.item.msg";

/// What stands for the cumulative top-up event among activities, though it is none.
inline constexpr const char* ACTIVITY_REPAY_ID = "9012501";

// The home city

/// How far the home city's map reaches from its middle. Of the civilizations 1 and 2 there is less to the left until
/// its areas are open.
namespace ImperialData {
inline constexpr double LeftSceneWidth = 2800;
inline constexpr double RightSceneWidth = 2400;
inline constexpr double TopSceneHeight = 2400;
inline constexpr double BottomSceneHeight = 400;
inline constexpr double Race1HeroSceneWidth = 1600;
inline constexpr double Race2HeroSceneWidth = 1600;
inline constexpr double Race1SceneInitWidth = 800;
inline constexpr double Race2SceneInitWidth = 800;
}  // namespace ImperialData

/// The layers of a scene, from the back.
inline constexpr int LEVEL_SCENE = 0;

/// Buildings: the type, and a number of three digits.
inline constexpr int FUN_BUILD_MAIN_CITY_ID = 400000000;
inline constexpr int FUN_BUILD_WALL_ID = 419000001;
inline constexpr int FUN_BUILD_HALLOFHERO_ID = 469000001;

/// Buildings that stand for a feature of their own.
inline constexpr int SPE_BUILD_EXCHANGE_UI = 9990011;
inline constexpr int SPE_BUILD_RECALL = 9990012;         ///< for players who have come back
inline constexpr int SPE_BUILD_NEWBEE_SIGNIN = 9990013;  ///< where the sign-in of new players leads
inline constexpr int SPE_BUILD_QIJI = 9990015;

/// Types of buildings.
inline constexpr int FUN_BUILD_MAIN = 400000;
inline constexpr int FUN_BUILD_TAVERN = 401000;
inline constexpr int FUN_BUILD_STABLE = 402000;
inline constexpr int FUN_BUILD_SCIENE = 403000;
inline constexpr int FUN_BUILD_CELLAR = 404000;
inline constexpr int FUN_BUILD_SMITHY = 407000;
inline constexpr int FUN_BUILD_BARRACK = 410000;
inline constexpr int FUN_BUILD_HOSPITAL = 411000;
inline constexpr int FUN_BUILD_STONE = 412000;
inline constexpr int FUN_BUILD_WOOD = 413000;
inline constexpr int FUN_BUILD_IRON = 414000;
inline constexpr int FUN_BUILD_FOOD = 415000;
inline constexpr int FUN_BUILD_FORT = 416000;
inline constexpr int FUN_BUILD_WATCH_TOWER = 417000;
inline constexpr int FUN_BUILD_ARROW_TOWER = 418000;
inline constexpr int FUN_BUILD_WALL = 419000;
inline constexpr int FUN_BUILD_QIJI = 422000;
inline constexpr int FUN_BUILD_BARRACK1 = 423000;
inline constexpr int FUN_BUILD_BARRACK2 = 424000;
inline constexpr int FUN_BUILD_BARRACK3 = 425000;
inline constexpr int FUN_BUILD_BARRACK4 = 426000;
inline constexpr int FUN_BUILD_TRAINFIELD = 427000;
inline constexpr int FUN_BUILD_SACRIFICE = 428000;
inline constexpr int FUN_BUILD_FORGE = 429000;
inline constexpr int FUN_BUILD_WORKSHOP = 430000;
inline constexpr int FUN_BUILD_KNIGHT_TITLE = 431000;
inline constexpr int FUN_BUILD_DRAGON_TOWER = 432000;
inline constexpr int FUN_BUILD_HERO_PRISON = 434000;
inline constexpr int FUN_BUILD_HIGHTECH = 436000;

}  // namespace kingdom
