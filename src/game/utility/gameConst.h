#pragma once

/// Numbers and names that the game and the layer share. A game sets them to its own before it builds the layer.
namespace kingdom {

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
}  // namespace WorldResourceType

/// What a reward is (RewardTypeConfig). A resource has the same number here as among the resources.
enum RewardType {
  R_WOOD = WorldResourceType::Wood,
  R_STONE = WorldResourceType::Stone,
  R_IRON = WorldResourceType::Iron,
  R_FOOD = WorldResourceType::Food,
  R_SILVER = WorldResourceType::Silver,
  R_GOLD = WorldResourceType::Gold,
  R_GOODS = 7,
  R_GENERAL = 8,
  R_EQUIP = 14,
  R_EFFECT = 20,
  R_CRYSTAL = 31,
  R_WIN_POINT = 32,
  R_DRAGON_MODEL = 33,
  R_DRAGON_RING = 34,
};

/// What the player spends counted items on.
namespace ToolType {
inline constexpr int HeroExp = 1;
inline constexpr int HeroFragment = 2;
inline constexpr int PrestigeDonate = 3;
inline constexpr int EquipmentPaper = 4;
}  // namespace ToolType

/// Types of activities that have popups of their own.
namespace ActivityType {
inline constexpr int Common = 6;
inline constexpr int Told = 27;
inline constexpr int ResourceBattle = 28;
inline constexpr int AdvertOnly = 30;
inline constexpr int Group = 35;
inline constexpr int NewResourceBattle = 38;
}  // namespace ActivityType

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

/// How much larger what the player places on the world map is shown on tablets, and the room that stays free below it.
inline constexpr double WORLD_DEFAULT_HD_SCALE = 1;
inline constexpr double DOWN_HEIGHT = 0;

/// Pictures that the world map draws in one go (BatchTagType).
enum class BatchTagType { MonsterBreath = 1, MonsterAttack = 2, MonsterDead = 3, Shadow = 4, MonsterProBG1 = 5 };

/// What a picture shows. The game keeps each kind in a place of its own.
enum CCLoadSpriteType {
  CCLoadSpriteType_DEFAULT = 0,
  CCLoadSpriteType_RESOURCE = 1,
  CCLoadSpriteType_GOODS = 2,
  CCLoadSpriteType_EQUIP = 3,
  CCLoadSpriteType_SCIENCE = 4,
  CCLoadSpriteType_HEAD_ICON = 9,
};

enum SceneId { SCENE_ID_MAIN = 1, SCENE_ID_WORLD = 11 };

/// Kinds of mails (MailType).
enum MailType { MAIL_DETECT = 9 };

/// Kinds of queues (QueueType).
enum QueueType {
  TYPE_BUILDING = 0,
  TYPE_HOSPITAL = 5,
  TYPE_SCIENCE = 6,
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
};

/// The ground below a city (GridType) that belongs to no kingdom.
inline constexpr int NEUTRALLY = 1;

enum class NeutralLandState { Closed = 0, PreFight = 1, Fight = 2, Carry = 3, End = 4 };

inline constexpr int SPE_BUILD_EXCHANGE_UI = 9990011;
inline constexpr int SPE_BUILD_QIJI = 9990015;

/// What the advertising attribution is told of (TriggerEventPromotionType).
inline constexpr int eTriggerEventPromotion_ClickOnGift = 1;

/// Names of notifications that the game posts.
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

/// A dragon has changed, another one is active, a skill has changed.
inline constexpr const char* MSG_DRAGON_REFRESH_VIEW = "msg_dragon_refresh_view";
inline constexpr const char* MSG_DRAGON_ACTIVE_CHANGED = "msg_dragon_active_changed";
inline constexpr const char* MSG_DRAGON_SKILL_REFRESH_VIEW = "dragonSkill_refresh_view";

/// The details of a reward id have arrived; with the id.
inline constexpr const char* MSG_GET_REWARD_DETAIL_BACK = "MSG_GET_REWARD_DETAIL_BACK";

/// A shop list has arrived (true), or will not (false).
inline constexpr const char* RetGetSellItemMsg = "ret.get.sell.item.msg";

/// What stands for the cumulative top-up event among activities, though it is none.
inline constexpr const char* ACTIVITY_REPAY_ID = "9012501";

/// How far the home city's map reaches from its middle. Of the civilizations 1 and 2 there is less to the left until its
/// areas are open.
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

inline constexpr int FUN_BUILD_MAIN_CITY_ID = 400000000;
inline constexpr int FUN_BUILD_WALL_ID = 419000001;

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
inline constexpr int FUN_BUILD_HERO_PRISON = 434000;
inline constexpr int FUN_BUILD_HIGHTECH = 436000;
inline constexpr int FUN_BUILD_HALLOFHERO_ID = 469000;

}  // namespace kingdom
