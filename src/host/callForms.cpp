/*
 * Holds a table of the ways in which listed operations may be asked for, and checks a call against
 * it. readForms cuts the text into names and forms once, at the first check. mistakeIn then looks
 * up object and operation, goes through the forms of that line and returns a message, or an empty
 * string when it finds nothing wrong. takeUntil does the cutting at each level: lines, names and
 * forms. The map points into the text itself, which lasts as long as the program.
 * ReferenceHost::handle asks here before it looks for the operation, and throws the message.
 */
#include "host/callForms.h"

#include <map>

namespace kingdom {

namespace {

// The layout is read by code. A name runs to the first space and must match object, dot and
// operation letter for letter: getICon and getIcon are two entries. Spaces, not tabs, part it from
// its forms. Between forms stand a comma and one space; "class,getInstance" would count as one
// form that begins with "class", and calls on an object would be refused. A space after a last
// "packed" would keep it from being recognised. A note needs a space after its #, unless the #
// stands alone. Lines may stand in any order.
constexpr std::string_view listed = R"(
# How the game is asked for its operations. Each stands here with the forms that it answers:
#
#   class        host("QueueController").call("getQID", type)
#   getInstance  host("QueueController").call("getInstance").call("rentQueue", id, seconds, true);
#                shared, create and other operations that answer an object are meant the same way
#   record       of a view, or of a record that the game has handed over: item.call("getCNT")
#   packed       with an argument dictionary: callItSelfCallFunc(host("LuaController"), "showDetailPopup", id)
#   handler 6    argument 6 is a callback that goes as a number: CommonLib/Handler.h. All others go as functions.
#
# What isn't listed is answered in any form.

AAreaBuildCCB.create                                       class
AAreaBuildCCB.setCCBName                                   create
AchievementController.doOpenGooglePlay                     class
ActivityBox.create                                         class
ActivityBox_v2.create                                      class
ActivityBox_v2.onTouchFunc                                 create
ActivityController.changeServerByInfo                      class, getInstance
ActivityController.checkAndGetExc1Data                     class, getInstance
ActivityController.checkAndGetExc2Data                     class, getInstance
ActivityController.checkIsToday                            class, getInstance
ActivityController.createEquipIcon                         class, getInstance
ActivityController.enterDragonOb                           class, getInstance
ActivityController.facebookPostMethod                      class, getInstance
ActivityController.getActivityDetailInfo                   class, getInstance
ActivityController.getActObj                               class, getInstance, class packed
ActivityController.getActPageInfo                          class, getInstance
ActivityController.getAllActivityIds                       class, getInstance
ActivityController.getBsetOneResPos                        class, getInstance
ActivityController.getCurRdEndTime                         class, getInstance
ActivityController.getCurRound                             class, getInstance
ActivityController.getFreshInterval                        class, getInstance
ActivityController.getHealEff                              class, getInstance
ActivityController.getHighestLv                            class, getInstance
ActivityController.getInstance                             class
ActivityController.getLeftCntByResLv                       class, getInstance
ActivityController.getLeftResCntByType                     class, getInstance
ActivityController.getMaxRound                             class, getInstance
ActivityController.getOneResPosByType                      class, getInstance
ActivityController.getSortedActivityIds                    class, getInstance
ActivityController.getSortedActivityPageIds                class, getInstance
ActivityController.isInNewThroneBattle                     class, getInstance
ActivityController.openActivityView                        class, getInstance
ActivityController.parssDragonData                         class, getInstance
ActivityController.setFortressStage                        class, getInstance
ActivityController.shouActUIById                           class, getInstance
ActivityController.showEnterViewByType                     class, getInstance
ActivityController.showRandomActPop                        class, getInstance
ActivityController.startGetWorldBossTime                   class, getInstance
ActivityEventObjForLua.create                              class
ActivityEventObjForLua.parse                               record
ActivityExcNewView.create                                  class
ActivityExcView.create                                     class
ActivityVoteView.create                                    class
AddFavorite.create                                         class
AllianceDailyController.getInstance                        class
AllianceDailyController.getRefreshNeedGold                 getInstance
AllianceDailyController.isChatShareOpen                    class
AllianceDailyController.startGetDailyQuests                getInstance
AllianceDailyController.startGetSendQuests                 getInstance
AllianceDutyController.getInstance                         class
AllianceDutyController.InitOfficerInfo                     getInstance
AllianceFlagPar.create                                     class
AllianceInfo.create                                        class
AllianceManager.clearData                                  getInstance
AllianceManager.getInstance                                class
AllianceManager.openAllianceMassView                       class
AllianceManager.sendHelpAllToServer                        class
AllianceManager.setGoToWorldType                           class
AllianceManager.showRecAlliance                            getInstance
AllianceRankInfo.create                                    class
AllianceRankInfo.update                                    create
AppLibHelper.sendAdjustStatistic                           class
AppLibHelper.triggerEventPromotionForAdwords               class
AppLibHelper.triggerEventPromotionForAdwords1              class
ArcPopupBaseView.create                                    record
ArcPopupBaseView.init                                      record
ArcPopupBaseView.registerHandler                           record
ArcPopupBaseView.setIsLua                                  record
ArcPopupBaseView.setModelLayerOpacity                      record
ArmedRankController.getArmedLevelIcon                      class, getInstance
ArmedRankController.getArmedLevelName                      class, getInstance
ArmedRankController.getArmedPrizeArr                       class, getInstance
ArmedRankController.getArmedRankInfo                       class, getInstance
ArmedRankController.getArmedSkillDic                       class, getInstance
ArmedRankController.getEffectInfoByStatus                  class, getInstance
ArmedRankController.getInstance                            class
ArmedRankController.updateArmedBuffArr                     class, getInstance
ArmedRankController.updateArmedPrizeArr                    class, getInstance
ArmedRankController.updateArmedRankData                    class, getInstance
ArmedRankInfo.getArmedExpPercent                           record
ArmedRankInfo.getArmedHonor                                record
ArmedRankInfo.getArmedPoint                                record
ArmedRankInfo.getArmedPointLastWeek                        record
ArmedRankInfo.getArmedRankLastWeek                         record
ArmedRankInfo.getLevel                                     record
ArmedRankInfo.getPrizeReceived                             record
ArmedSkillInfo.getCostValue                                record
ArmedSkillInfo.getDesc                                     record
ArmedSkillInfo.getLevel                                    record
ArmedSkillInfo.getName                                     record
ArmedSkillInfo.getNeedLevel                                record
ArmedSkillInfo.getPic                                      record
ArmyController.getArmyIconById                             class
ArmyController.getArmyNameById                             class
ArmyController.getCreateSoldierIds                         class, getInstance
ArmyController.getInstance                                 class
ArmyController.getLoad                                     getInstance
ArmyController.getMaxNumByType                             getInstance
ArmyController.getStarlvById                               class, getInstance
ArmyController.getTotalArmyMan                             getInstance
ArmyController.getTotalFortNum                             getInstance
ArmyController.getTotalFree                                getInstance
ArmyController.getTotalUpKeep                              getInstance
AvatarController.handleActiveAvatar                        class
ButtonLightEffect.create                                   class
ButtonLightEffect.playEffect                               create
ButtonLightEffect.setBlendFunc                             create
ButtonLightEffect.setEffColor                              create
ButtonLightEffect.stopEffect                               create
CActivityPopupUIManager.getInstance                        class
CActivityPopupUIManager.luckDayTipCallBack                 getInstance
CActivityPopupUIManager.setLabelReduce                     class
CCClipNode.create                                          class
CCClipNode.create1                                         class
CCCommonUtilsForLua.addEventToFaceBook                     class
CCCommonUtilsForLua.addFilterSprite                        class
CCCommonUtilsForLua.callChatServericeFunByID               class
CCCommonUtilsForLua.changeDeviceUser                       class
CCCommonUtilsForLua.checkVersion                           class, class packed
CCCommonUtilsForLua.covertHSBToRGB                         class
CCCommonUtilsForLua.createGoodsIcon                        class packed
CCCommonUtilsForLua.facebookPostMethod                     class
CCCommonUtilsForLua.fbIsLogin                              class
CCCommonUtilsForLua.fbLogin                                class
CCCommonUtilsForLua.fbPublishFeedDialog                    class
CCCommonUtilsForLua.fixFuncCorrelationEffNum               class
CCCommonUtilsForLua.flyHint                                class
CCCommonUtilsForLua.flyHintWithDefault                     class
CCCommonUtilsForLua.flyText                                class
CCCommonUtilsForLua.flyUiResText                           class
CCCommonUtilsForLua.getBindType                            class
CCCommonUtilsForLua.getColorName                           class
CCCommonUtilsForLua.getCountryIconByName                   class
CCCommonUtilsForLua.getCurResourceByType                   class
CCCommonUtilsForLua.getCustomPicUrl                        class
CCCommonUtilsForLua.getEffectValueByNum                    class
CCCommonUtilsForLua.getEffFormat                           class
CCCommonUtilsForLua.getEffPM                               class
CCCommonUtilsForLua.getGoldBuyItem                         class
CCCommonUtilsForLua.getGoldByTime                          class
CCCommonUtilsForLua.getGroupByKey                          class
CCCommonUtilsForLua.getICon                                class
CCCommonUtilsForLua.getIcon                                class
CCCommonUtilsForLua.getIsUseDES                            class
CCCommonUtilsForLua.getItemColor                           class
CCCommonUtilsForLua.getLanguage                            class
CCCommonUtilsForLua.getLocalTime                           class
CCCommonUtilsForLua.getMGoldByTime                         class
CCCommonUtilsForLua.getNameById                            class
CCCommonUtilsForLua.getPropById                            class, class packed
CCCommonUtilsForLua.getQueueTypeByBuildType                class
CCCommonUtilsForLua.getResGlodByType                       class
CCCommonUtilsForLua.getResourceIconByType                  class
CCCommonUtilsForLua.getResourceIconByTypeNew               class
CCCommonUtilsForLua.getResourceNameByType                  class
CCCommonUtilsForLua.getRomanSprite                         class
CCCommonUtilsForLua.getToolBgByColor                       class
CCCommonUtilsForLua.getToolCircleBgByColor                 class
CCCommonUtilsForLua.getToolKuangByColor                    class
CCCommonUtilsForLua.getVersionCode                         class
CCCommonUtilsForLua.getVersionName                         class
CCCommonUtilsForLua.isAllowShowHandleRecieveErrorDialog    class
CCCommonUtilsForLua.isEnoughResourceByType                 class
CCCommonUtilsForLua.isFlip                                 class
CCCommonUtilsForLua.isFunOpenByKey                         class
CCCommonUtilsForLua.isIosAndroidPad                        class, class packed
CCCommonUtilsForLua.isKuaFuWangZhan                        class
CCCommonUtilsForLua.isLackOfGold                           class
CCCommonUtilsForLua.isNewIcon                              class
CCCommonUtilsForLua.isOfficerPicSmall                      class
CCCommonUtilsForLua.isPropOnById                           class
CCCommonUtilsForLua.isServerCrossOpen                      class
CCCommonUtilsForLua.isSpeEffNumConditionOk                 class
CCCommonUtilsForLua.isTestPlatformAndServer                class
CCCommonUtilsForLua.isTmpZipFileExist                      class, class packed
CCCommonUtilsForLua.isUseCustomPic                         class
CCCommonUtilsForLua.makeBatchBG                            class
CCCommonUtilsForLua.makeBG                                 class
CCCommonUtilsForLua.RACETYPE                               class
CCCommonUtilsForLua.recallShareWeiBo                       class
CCCommonUtilsForLua.requestDeviceAccount                   class
CCCommonUtilsForLua.setButtonSprite                        class
CCCommonUtilsForLua.setButtonTitle                         class, class packed
CCCommonUtilsForLua.setGis3dWorld                          class
CCCommonUtilsForLua.setHardExitEnabled                     class
CCCommonUtilsForLua.setOfficerPicSmall                     class
CCCommonUtilsForLua.setSpriteGray                          class packed
CCCommonUtilsForLua.setSpriteMaxSize                       class, class packed
CCCommonUtilsForLua.shareInAlliance                        class
CCCommonUtilsForLua.shareInKindom                          class
CCCommonUtilsForLua.shareWeiBo                             class
CCCommonUtilsForLua.shareWeiXin                            class
CCCommonUtilsForLua.splitString                            class
CCCommonUtilsForLua.subStrByUtf8                           class
CCCommonUtilsForLua.timeLeftToCountDown                    class
CCCommonUtilsForLua.timeStampToDate                        class, class packed
CCCommonUtilsForLua.timeStampToDHM                         class
CCCommonUtilsForLua.timeStampToHour                        class
CCCommonUtilsForLua.timeStampToMD                          class
CCCommonUtilsForLua.timeStampToUTCDate                     class
CCCommonUtilsForLua.timeStampToYMD                         class
CCDeviceForLua.cancelNotice                                class
CCLabelBatch.create                                        class
CCLabelQZ.create1                                          class
CCLabelQZ.create2                                          class
CCLabelQZ.create8                                          class
CCLabelQZBMFont.create                                     class
CCLabelQZBMFont.create3                                    class
CCLabelQZBMFont.getString                                  create
CCLabelQZBMFont.setColor                                   create
CCLabelQZBMFont.setDimensions                              create
CCLabelQZBMFont.setFontSize                                create3
CCLabelQZBMFont.setString                                  create
CCLoadSprite.createScale9Sprite                            class
CCLoadSprite.createSprite                                  class, class packed
CCLoadSprite.doLoadResource                                class
CCLoadSprite.doResourceByCommonIndex                       class
CCLoadSprite.doResourceByGeneralIndex                      class
CCLoadSprite.doResourceByWorldIndex                        class
CCLoadSprite.getSF                                         class
CCLoadSprite.loadDynamicResourceByName                     class, class packed
CCLoadSprite.loadDynamicResourceByType                     class
CCLoadSprite.loadResource                                  class
CCQZTouchNode.create                                       class
CCQZTouchNode.setLua                                       create
CCQZTouchNode.setSwallowsTouches                           create
CCQZTouchNode.setTouchEnabled                              create, record, record packed
CCSafeNotificationCenter.postNotification                  class, class packed
CCSafeNotificationCenter.registerScriptObserver            class packed, handler 2
CCSafeNotificationCenter.unregisterScriptObserver          class packed
CCShake.create                                             class
CCShake.createWithStrength                                 class
CCSliderBar.createSlider                                   class
CCSliderBar.getValueForLua                                 createSlider
CCSliderBar.setLimitMoveValueEx                            createSlider
CCSliderBar.setMaximumValue                                createSlider
CCSliderBar.setMinimumValue                                createSlider
CCSliderBar.setTouchEnabled                                createSlider
CCSliderBar.setValueForLua                                 createSlider
CCStarBar.createStarBar                                    class
CCStarBar.setProgress                                      createStarBar
CCTableViewTouchQZCell.create                              class
CCTableViewTouchQZCell.setSwallowsTouches                  create
CCTableViewTouchQZCell.setTouchEnabled                     create
CCWebView.create                                           class
ChatController.getInstance                                 class
ChatController.sendChatLockInfoCommand                     class
ChatController.sendCountryChat                             class, getInstance
ChatController.sendCountryOldChatFromStandalone            class, getInstance
ChatController.setdChatUnLockCommand                       class
ChatController.shareVIPGiftBoxResault                      class
ChatView.create                                            class
CLuckdayController.checkLuckyDayType                       getInstance
CLuckdayController.getInstance                             class
CLuckdayController.getLuckyDayEffectDialog                 getInstance
CLuckdayController.getRemainTimes                          getInstance
CommonItemDescNode.create                                  class
CommonItemDescNode.setItemNameAndContent                   create, create packed
ConfirmDialogView.createForLua                             class, handler 7
DailyActiveController.canGetReward                         class
DailyActiveController.getActivePoints                      class
DailyActiveController.getBoxReward                         shared
DailyActiveController.getDataFormServer                    class
DailyActiveController.getHasInit                           class
DailyActiveController.getHaveGetBoxNum                     class
DailyActiveController.getPreActPoint                       class
DailyActiveController.getSortItemArr                       class
DailyActiveController.getTomorrowTime                      class
DailyActiveController.getTotalPoint                        class
DailyActiveController.goActTarget                          shared
DailyActiveController.m_boxInfo                            shared
DailyActiveController.resetAllData                         class
DailyActiveController.setPreActPoint                       class
DailyActiveController.shared                               class
DESUserDefault.setValueForKey                              class
DragonController.addDragonExp                              class, getInstance
DragonController.addIntimacyByType                         class, getInstance
DragonController.addIntimacyByUsingTool                    class, getInstance
DragonController.callBackDragonFromExplore                 class, getInstance
DragonController.changeActiveDragon                        class, getInstance
DragonController.checkDragonNickName                       class, getInstance
DragonController.dragonChangeNickName                      class, getInstance
DragonController.dragonHatchingFinish                      class, getInstance
DragonController.getActiveDragonInfo                       class, getInstance
DragonController.getDragon3DTexture                        class, getInstance
DragonController.getDragonDataConfig                       class, getInstance
DragonController.getDragonIndexByUuid                      class, getInstance
DragonController.getDragonInfoByIndex                      class, getInstance
DragonController.getDragonInfoByUuid                       class, getInstance
DragonController.getDragonSkillDescValue                   class, getInstance
DragonController.getDragonSkillInfoByUuid                  class, getInstance
DragonController.getDragonSkillTotalUuid                   class, getInstance
DragonController.getDragonSkillUnlockLevel                 class, getInstance
DragonController.getDragonSkillVector                      class, getInstance
DragonController.getDragonTexture                          class, getInstance
DragonController.getDragonTotalUuid                        class, getInstance
DragonController.getDragonVector                           class, getInstance
DragonController.getExploreCDByType                        class, getInstance
DragonController.getExploreReward                          class, getInstance
DragonController.getExploreRewardTipsFlag                  class, getInstance
DragonController.getFristTargetName                        class, getInstance
DragonController.getInstance                               class
DragonController.getIntimacyTipsFlagByUuid                 class, getInstance
DragonController.overExploreIntimacyLimit                  class, getInstance
DragonController.replaceDragonSkill                        class, getInstance
DragonController.sendDragonToExplore                       class, getInstance
DragonController.synchronizeDragonData                     class, getInstance
DragonController.updateDragonInfo                          class, getInstance
DragonController.updateDragonInfoByUuid                    class, getInstance
DragonController.upgradeDragon                             class, getInstance
DragonController.upgradeDragonSkill                        class, getInstance
DynamicResourceController2.checkDynamicResource            class
DynamicResourceController2.initDragonResource              class
DynamicResourceController2.set3GDownRes                    class
DynamicResourceController2.setCache                        class
DynamicUpdateController.GetProgress                        GetSingle
DynamicUpdateController.GetSingle                          class
DynamicUpdateController.ReloadGame                         GetSingle
DynamicUpdateController.SetRaceType                        GetSingle
EquipmentController.addEquip                               class, getInstance
EquipmentController.deleteMyEquipment                      class, getInstance
EquipmentController.dumpMyEquipsForLua                     class, getInstance, handler 1
EquipmentController.FindEquipmentsByLv                     class, getInstance
EquipmentController.FindEquipmentsByType                   class, getInstance
EquipmentController.FindOnEquipBySite                      class, getInstance
EquipmentController.FindOnEquipmentsByLv                   class, getInstance
EquipmentController.getBaseEquipmentInfoByGroupId          class, getInstance
EquipmentController.getCurForgingGroupId                   class, getInstance
EquipmentController.getEquipInfoById                       class, getInstance
EquipmentController.getInstance                            class
EquipmentController.GetMateNameById                        class, getInstance
EquipmentController.getMyEquipInfoByUuid                   class, getInstance
EquipmentController.getSuitInfoById                        class, getInstance
EquipmentController.insertScrollInfo                       class, getInstance
EquipmentController.IsHaveEquipById                        class, getInstance
EquipmentController.NewMakeEquipmentPro                    class, getInstance
EquipmentController.setScrollEquipSwitch                   class, getInstance
EquipmentController.startCreateEquipment                   class, getInstance
EquipmentController.startPutOnEquipment                    class, getInstance
EquipmentController.startSellLongEquipment                 class, getInstance
EquipmentController.startTakeOffEquipment                  class, getInstance
FaqHelper.getInstance                                      class
FaqHelper.showLoading                                      class
FaqHelper.showSingleFAQ                                    class, getInstance
FBFriendInfo.create                                        class
FBUtiliesInLua.addEvent_questStageRd_click                 class
FBUtiliesInLua.addEvent_questStageRd_pop                   class
FBUtiliesInLua.fbIsLogin                                   class
FBUtiliesInLua.fbLogin                                     class
FBUtiliesInLua.fbLogout                                    class
FBUtiliesInLua.fbPublishFeedDialog                         class
FBUtiliesInLua.getFBFriendList                             class
FBUtiliesInLua.inviteFriends                               class
FBUtiliesInLua.postFBSelectedFriendList                    class
FBUtiliesInLua.requestForMeInfo                            class
FlyHint.createNoWait                                       class
FriendsController.checkHasNewApplyForMe                    getInstance
FriendsController.getInstance                              class
FriendsController.isApplyingMe                             getInstance
FriendsController.isBeingAppliedByMe                       getInstance
FriendsController.isFaceBookOpen                           getInstance
FriendsController.isfbUidAddToFamily                       getInstance
FriendsController.isMyFriend                               getInstance
FriendsController.isMyPutongFBFriend                       getInstance
FriendsController.isMyPutongFriend                         getInstance
FriendsController.isMyStarFriend                           getInstance
FriendsController.resetLocalSeenApply                      getInstance
FriendsController.startAcceptApply                         getInstance
FriendsController.startApplyFriend                         getInstance
FriendsController.startChangeDescription                   getInstance
FriendsController.startDeleteFriend                        getInstance
FriendsController.startDownToNormalFriend                  getInstance
FriendsController.startFBUpToStarFriend                    getInstance
FriendsController.startGetFbFriends                        getInstance
FriendsController.startGetFriendsData                      getInstance
FriendsController.startRejectApply                         getInstance
FriendsController.startUpToStarFriend                      getInstance
FriendsController.toTable                                  getInstance
FunBuildController.checkOpenUpstar                         getInstance
FunBuildController.checkSpeBuildLock                       getInstance
FunBuildController.costCD                                  getInstance
FunBuildController.getBuildFinalResCost                    getInstance
FunBuildController.getBuildingEffectByType                 class
FunBuildController.getBuildKey                             class
FunBuildController.getBuildNumByTypeStarnum                getInstance
FunBuildController.getCityItemStatus                       class
FunBuildController.getFunbuildForLua                       class, getInstance
FunBuildController.getFunBuildInfoByUuid                   class, getInstance
FunBuildController.getGoodsDurationByItemType              class
FunBuildController.getInstance                             class
FunBuildController.getIsFirst                              class
FunBuildController.getMainCityHonorLv                      class
FunBuildController.getMainCityLv                           class, getInstance
FunBuildController.getMaxLvBuildByType                     class, getInstance
FunBuildController.getMaxStarnumBuildByType                getInstance
FunBuildController.getWallLv                               class
FunBuildController.isExistBuildByTypeLv                    class
FunBuildController.setInvestBankState                      class packed
FunBuildController.setIsFirst                              class
FunBuildController.startUpFunBuild                         getInstance
GameController.callXCApi                                   class
GameController.crossServerHandler                          class
GameController.getInstance                                 class
GameController.gotoFaceBookLike                            getInstance
GameController.goTurntoUrl                                 class
GameController.reloadGame                                  class
GameController.removeWaitInterface                         class, getInstance
GameController.ResetGame                                   class, getInstance
GameController.showWaitInterface                           class, getInstance
GameController.showWaitInterface1                          class, getInstance
GameController.updateVersion                               class, getInstance
GCMRewardController.getInstance                            class
GCMRewardController.retReward                              class
GCMRewardController.retReward2                             class, getInstance
GeneralInfo.checkHaveStudy                                 record
GeneralInfo.getAbilityBySkillId                            record
GeneralInfo.getUsePoint                                    record
GeneralInfo.resetGsmLevel                                  record
GeneralInfo.setAbilityByIdx                                record
GeneralManager.addGeneralAbility                           class
GeneralManager.checkSkillActivating                        class
GeneralManager.getFlowerRecord                             getInstance
GeneralManager.getFlowerToolLimit                          getInstance
GeneralManager.getInstance                                 class
GeneralManager.getSkillCdEndTime                           getInstance
GeneralManager.getSkillCDInfoById                          class
GeneralManager.getTotalFreeSkillPoint                      class, getInstance
GeneralManager.isSpeIcon                                   class
GeneralManager.removeGeneralAbility                        class
GeneralManager.resetGeneralAbility                         class
GeneralManager.resetGeneralSkillEffectValue                class
GeneralManager.resetSkillCDMap                             class
GeneralManager.saveSkillFail                               class
GeneralManager.startGetFlowerRank                          getInstance
GeneralManager.updateOneSkillCDInfo                        class
GeneralManager.useFlowerTool                               getInstance
GeneralSkillInfo.create                                    class
GeneralSkillInfo.isLocked                                  record
GlobalData.allQueuesInfo                                   shared
GlobalData.changeTime                                      class, shared
GlobalData.checkAndRequestRewardData                       class
GlobalData.checkHasBindWeibo                               class
GlobalData.checkModelAllow                                 shared
GlobalData.getActiveStatusByGroup                          class
GlobalData.getArmyInfoById                                 class, shared
GlobalData.getCachedRewardData                             class
GlobalData.getChatShieldArray                              class
GlobalData.getEffectValueByNum                             class
GlobalData.getEndTimeByStatus                              class
GlobalData.getPlayerInfo                                   class, shared, class packed
GlobalData.getResourceInfo                                 class
GlobalData.getSelfGeneralInfo                              class
GlobalData.getTimeStamp                                    class, shared, class packed
GlobalData.getTimeZone                                     shared
GlobalData.getWorldTime                                    class, shared
GlobalData.isChatShieldGetInfo                             class
GlobalData.isChinaPlatForm                                 class, shared
GlobalData.isXiaoMiPlatForm                                class
GlobalData.renewTime                                       class
GlobalData.requestRewardData                               class
GlobalData.setEffectValueByNum                             class
GlobalData.setVipBoxFree                                   class packed
GlobalData.shared                                          class
GlobalData.toTable                                         shared
GoldExchangeItem.create1                                   class
GuideController.checkSubGuide                              class, share
GuideController.getCurGuideID                              class, share
GuideController.isInTutorial                               class, share
GuideController.removeGuidView                             share
GuideController.setCallback                                class, share
GuideController.setGuide                                   class, share
GuideController.share                                      class
GuideController.triggerSubGuide                            class, share
HeroTowerController.getCanCleanLayerNum                    getInstance
HeroTowerController.getCleanCanBuyMoney                    getInstance
HeroTowerController.getCleanCanBuyTimes                    getInstance
HeroTowerController.getCleanVipLeftTimes                   getInstance
HeroTowerController.getInstance                            class
HeroTowerController.updateHeroTowerData                    getInstance
ImperialScene.getInstance                                  class
ImperialScene.getTouchLayer                                record
ImperialScene.getYPViewport                                getInstance, record
ImperialScene.onMoveToBuildAndOpen                         getInstance
ImperialScene.onMoveToBuildAndPlay                         getInstance
ImperialScene.onMoveToPos                                  getInstance, record
ImperialScene.onMoveToSpeBuildAndPlay                      getInstance
ImperialScene.onPlayMoveTroops                             class
ImperialScene.onSetCivilizationFinish                      getInstance
ImperialScene.setUnMoveScence                              getInstance
ImperialScene.showBuildBtns                                getInstance
InputFieldMultiLine.closeIME                               create
InputFieldMultiLine.create                                 class
InputFieldMultiLine.getText                                create
InputFieldMultiLine.setAddH                                create
InputFieldMultiLine.setcalCharLen                          create
InputFieldMultiLine.setEmojiCheckFlag                      create
InputFieldMultiLine.setEnabled                             create
InputFieldMultiLine.setFontColor                           create
InputFieldMultiLine.setLineNumber                          create
InputFieldMultiLine.setMaxChars                            create
InputFieldMultiLine.setMoveFlag                            create
InputFieldMultiLine.setOnlySingleLine                      create
InputFieldMultiLine.setPlaceHolder                         create
InputFieldMultiLine.setSwallowsTouches                     create
InputFieldMultiLine.setText                                create
KingRewardPopUpView.create                                 class
KnightTitleController.getCurrentOnId                       class, getInstance
KnightTitleController.getCurrentOnInfo                     class, getInstance
KnightTitleController.getInstance                          class
KnightTitleController.getKnightInfoById                    class, getInstance
KnightTitleController.getRankName                          class, getInstance
KnightTitleController.getShowKnightIdsByRank               class, getInstance
KnightTitleController.getShowKnightListRank                class, getInstance
KnightTitleController.GetUseBedgeById                      class, getInstance
KnightTitleController.retPutOnKnightTitle                  class, getInstance
KnightTitleController.startComposeBedge                    class, getInstance
KnightTitleController.startDecBedge                        class, getInstance
KnightTitleController.startPutOnKnightTitle                class, getInstance
LiBaoController.getExchangeData                            getInstance
LiBaoController.getGoldExchangeArray                       class
LiBaoController.getGroupExchangeData                       getInstance
LiBaoController.getInstance                                class
LiBaoController.getPopItemId                               getInstance
LiBaoController.hasItemByShowType                          class, getInstance
LiBaoController.isStoreBarOn                               class
LiBaoController.setGoldExchangeArray                       getInstance
LiBaoController.setPopItemId                               getInstance
LocalController.DBXMLManager                               class, shared, class packed
LocalController.getGroupByKey                              DBXMLManager, DBXMLManager packed
LocalController.getLanguageFileName                        class, shared
LocalController.getLanguageType                            class
LocalController.getObjectByKey                             DBXMLManager
LocalController.initLanguage                               class
LocalController.shared                                     class
LogController.beginConnect                                 class
LogController.getInstance                                  class
LogController.postCostTime                                 class
LogController.postEventLog                                 class, getInstance
LogController.postEventLogWithJstr                         getInstance
LogController.recordTime                                   class
LotteryController.getLotteryCost1                          class
LotteryController.isLotteryOn                              class
LotteryController.shared                                   class
LuaController.addButtonLight                               class
LuaController.addItemIcon                                  class packed
LuaController.addSkeletonAnimation                         class packed
LuaController.callPayment                                  class, class packed
LuaController.checkValidActivity                           class
LuaController.createActivityAdCellByActMain                class
LuaController.createParticleForLua                         class packed
LuaController.doResourceByCommonIndex                      class packed
LuaController.encodeUrl                                    class
LuaController.flyHint                                      class packed
LuaController.getActivityIcon                              class packed
LuaController.getCMDLang                                   class
LuaController.getConfigData                                class packed
LuaController.getDollarString                              class
LuaController.getImperialTouchLayer                        class packed
LuaController.getLang                                      class, class packed
LuaController.getLang1                                     class, class packed
LuaController.getLang2                                     class, class packed
LuaController.getLang3                                     class, class packed
LuaController.getLang4                                     class, class packed
LuaController.getLang5                                     class, class packed
LuaController.getSaleViewContainer                         class packed
LuaController.getSECLang                                   class packed
LuaController.getTimeStamp                                 class
LuaController.getWorldTime                                 class packed
LuaController.gotoWorldTile                                class, class packed
LuaController.isLuaFilesValid                              class
LuaController.openBagView                                  class
LuaController.openJoinAllianceView                         class
LuaController.openPopViewInLua                             class
LuaController.pushNotice                                   class
LuaController.refreshWorldMap                              class
LuaController.removeAllPopup                               class
LuaController.retReward                                    class packed
LuaController.sendCMD                                      class, class packed
LuaController.showBindGuide                                class
LuaController.showDetailPopup                              class packed
LuaController.showFAQ                                      class
LuaController.showTipsView                                 class packed
LuaController.toSelectUser                                 class packed
MailController.getFriendMailByUids                         getInstance
MailController.getInstance                                 class
MailController.getMailInfoByMailUid                        class
MailController.mailGetReward                               class
MailController.openMailByData                              getInstance
MailController.openMailDialogViewFirst                     getInstance
MailController.readMailFromServer                          class
MailController.removeMail                                  class
MailController.stopReturnToChat                            class
MerchantExchangeController.endExchangeOperInfoNO           getInstance
MerchantExchangeController.endExchangeOperInfoYES          getInstance
MerchantExchangeController.endGetExchangeInfo              getInstance
MerchantExchangeController.getInstance                     class
MerchantExchangeController.isToolCanExchange               getInstance
MerchantExchangeController.praseStrInfo                    getInstance
MerchantExchangeController.startExchangeOperInfoNO         getInstance
MerchantExchangeController.startExchangeOperInfoYES        getInstance
MerchantExchangeController.startGetExchangeInfo            getInstance
MerchantShining.create                                     class
MerchantShining.setShineAlpha                              create
MerchantShining.showEff2                                   create
MonthCardView.create                                       class
NewBaseTileLuaInfo.addToParent                             record
NewBaseTileLuaInfo.closeThis                               record
NewBaseTileLuaInfo.create                                  class
NewBaseTileLuaInfo.getCityInfo                             record
NewBaseTileLuaInfo.initTile                                record
NewBaseTileLuaInfo.setButtonCallback                       record
NewBaseTileLuaInfo.setButtonCount                          record
NewBaseTileLuaInfo.setButtonName                           record
NewBaseTileLuaInfo.setButtonState                          record
NewBaseTileLuaInfo.setCityIndex                            record
NewBaseTileLuaInfo.setCityInfo                             record
NewBaseTileLuaInfo.setTitleColor                           record
NewBaseTileLuaInfo.setTitleIcon                            record
NewBaseTileLuaInfo.setTitleString                          record
ParticleController.createParticle                          class
ParticleController.createParticleBatch                     class
ParticleController.createParticleForLua                    class
ParticleFireAni.create                                     class
PayController.callPayment                                  getInstance
PayController.getDollarText                                class
PayController.getInstance                                  class
PayController.restoreIOSCompletedTransactions              getInstance
PicCircleSprite.create                                     class
PlayerInfoBtnPopUpView.create                              class
PlayerInfoBtnPopUpView.InitCommonBtns                      create
PlayerInfoBtnPopUpView.setFlowerBtn                        create
PlayerRankInfo.create                                      class
PlayerRankInfo.update                                      create
PopupBaseView.changeBGHeight                               record packed
PopupBaseView.changeBGMaxHeight                            record
PopupBaseView.closeSelf                                    record, record packed
PopupBaseView.create                                       class
PopupBaseView.getBGHeight                                  record
PopupBaseView.getExtendHeight                              record
PopupBaseView.getIsLua                                     record packed
PopupBaseView.init                                         record packed
PopupBaseView.isAniComplete                                record
PopupBaseView.NotificationCallbackForLua                   record packed
PopupBaseView.NotificationCallbackForLuaWithParams         record packed
PopupBaseView.onResolveCCBCCControlSelector                record
PopupBaseView.registerHandler                              record
PopupBaseView.setCallbackNative                            record
PopupBaseView.setCallbackViewName                          record
PopupBaseView.setExcluded                                  record
PopupBaseView.setHDPanelFlag                               record packed
PopupBaseView.setMailUuid                                  record
PopupBaseView.setModelLayerDisplay                         record
PopupBaseView.setModelLayerOpacity                         record
PopupBaseView.setNeedCheckUpperAllAtOneceListenner         record
PopupBaseView.setSwallowsTouches                           record
PopupBaseView.setTitleName                                 record
PopupBaseView.setTouchEnabled                              record, record packed
PopupBaseView.setTouchMode                                 record
PopupViewController.addPopupInView                         class, getInstance, class packed
PopupViewController.addPopupTipsView                       class
PopupViewController.addPopupView                           class, getInstance, class packed
PopupViewController.forceClearAll                          class
PopupViewController.getCurrentPopupView                    class, class packed
PopupViewController.getCurrViewCount                       class, getInstance
PopupViewController.getInstance                            class
PopupViewController.getPlayingInAnim                       class
PopupViewController.goBackPopupView                        class, getInstance
PopupViewController.removeAllPopupView                     class, getInstance
PopupViewController.removeLastPopupView                    class
PopupViewController.removePopFlyHint                       getInstance
PopupViewController.removePopupView                        class, getInstance
PortActController.canPopNewRDView                          getInstance
PortActController.flyReward                                class, class packed
PortActController.getInstance                              class
PortActController.getNewHaveGetReward                      class
PortActController.getNewLoginDay                           class
PortActController.getNewRewardArray                        class
PortActController.getRemainTimes                           class, getInstance
PortActController.getRewardInfo                            getInstance
PortActController.isCanRwd                                 class
PortActController.isHaveNewRewardArray                     class
PortActController.startGetNewPlayerRD                      class
PortActController.startTimeRwd                             getInstance
PropSpeedupView.show                                       class
QuestController.getInstance                                class
QuestController.getRecommendQuest                          class
QuestController.getReward                                  getInstance
QuestController.getStageRDById                             getInstance
QuestController.goToQuestTarget                            class
QuestController.isStageRDExist                             getInstance
QuestController.startGetRewardById                         getInstance
QuestController.startGetStageRd                            getInstance
QueueController.addQueueInfo                               class
QueueController.autoHavestMateTool                         class
QueueController.canMakeItemByType                          getInstance
QueueController.getInstance                                class
QueueController.getItemId                                  class, getInstance
QueueController.getMinTimeQidByType                        class
QueueController.getQID                                     class, getInstance
QueueController.getQueueInfoByQid                          class
QueueController.getQueueInfoByUuid                         class, getInstance
QueueController.rentQueue                                  getInstance
QueueController.startCCDQueue                              class
QZRoundSprite.createWithSpriteFrame                        class
QZSkeletonAnimation.create                                 class
QZSkeletonAnimation.registerSpineEventHandler              create
QZSkeletonAnimation.setAnimation                           create
QZSkeletonAnimation.setToSetupPose                         create
ResourceBattleTileBaseInfo.getBuildIconNameByType          class
ResourceTroopInfo.create                                   class
RewardController.getInstance                               class
RewardController.getNameByType                             class, getInstance
RewardController.getPicByType                              class, getInstance
RewardController.getRewardArr                              class
RewardController.getTypeByName                             class
RewardController.retReward                                 class, getInstance
RollingText.createForLua                                   class
SacrificeInfo.canFreePray                                  record
SacrificeInfo.canPray                                      record
SacrificeInfo.getLeftCount                                 record
SacrificeInfo.getLeftFreeCount                             record
SacrificeInfo.getMaxAllCount                               record
SacrificeInfo.parse                                        record
SceneController.getCurrentLayerByLevel                     class, getInstance
SceneController.getCurrentSceneId                          class
SceneController.getInstance                                class
SceneController.gotoScene                                  class
ScienceController.getFirstRecScienceIdPos                  class, getInstance
ScienceController.getInstance                              class
ScienceController.getRecommendedSciCnt                     class, getInstance
ScienceController.getTotalAllScPoints                      class, getInstance
ScienceController.initAllianceScienceData                  class, getInstance
ScienceController.startDonateRefresh                       class, getInstance
ScienceController.startResearchAllSc                       class, getInstance
SetAccountView.create                                      class
ShowItemListView.create                                    class
SocialController.getInstance                               class
SocialController.parse                                     getInstance
SocialController.parseCollect                              getInstance
SocialShareController.shareWeiBo                           class
SocialShareController.shareWeiXin                          class
SoldierIconCell.create                                     class
SoundController.getBG_NAME                                 sharedSound
SoundController.loadMusicByName                            sharedSound
SoundController.playBGMusic                                sharedSound
SoundController.playEffects                                class, sharedSound
SoundController.sharedSound                                class
SoundController.stopAllMusic                               sharedSound
StoreBuyConfirmDialog.closeSelf                            showForLua2
StoreBuyConfirmDialog.setCloseCallback                     showForLua
StoreBuyConfirmDialog.setYesCallback                       showForLua
StoreBuyConfirmDialog.showForLua                           class
StoreBuyConfirmDialog.showForLua2                          class, handler 6
StoreBuyConfirmDialog.showSliderBar                        showForLua2
StoreMallCellTip.create                                    class
TemporaryViewNoticController.KingRightsExchangeView:create class
TemporaryViewNoticController.MoveToView:create             class packed
TemporaryViewNoticController.WaitInterface:remove          class packed
TemporaryViewNoticController.WaitInterface:show            class packed
TemporaryViewNoticController.YesNoDialog:show              class packed
TemporaryViewNoticController.YesNoDialog:showCancelButton  class packed
TemporaryViewNoticController.YesNoDialog:showTime          class packed
ThreeDTouchController.getInstance                          class
ThreeDTouchController.sendGetUserInfoCommand               getInstance
TipsEventController.getInstance                            class
TipsEventController.setNeutralActivityCanOpen              getInstance
TipsView.create                                            class
ToolController.addMakeToolQueue                            class
ToolController.addTool                                     class
ToolController.buyLongJingEquip                            getInstance
ToolController.buyMerchantTool                             getInstance
ToolController.buyTool                                     class
ToolController.buyUseTool                                  class
ToolController.cancelMakeTool                              class
ToolController.checkUseStateTool                           class
ToolController.getInstance                                 class
ToolController.getMerchanteCostTip                         class
ToolController.getProtectWarning                           class
ToolController.getSellItemInfoBySellId                     class
ToolController.getToolIdsByType                            class, getInstance
ToolController.getToolInfoByIdForLua                       class, getInstance
ToolController.getToolInfoForLua                           class
ToolController.isBuyUseOn                                  class
ToolController.pushAddTool                                 class, getInstance
ToolController.retMerchantItems                            class
ToolController.retUseTool                                  class
ToolController.setBagFocusItemId                           class
ToolController.setMerchante_animation                      class, getInstance
ToolController.shopBuyTool                                 class, getInstance
ToolController.startGetSellItems                           class
ToolController.startMakeTool                               class
ToolController.startSetSvipReceiveRes                      class, getInstance
ToolController.toTable                                     getInstance
ToolController.useTool                                     class
ToolController.useToolForFuse                              class
TroopsController.getInstance                               class
TroopsController.setArenaTroopData                         getInstance
UIComponent.getInstance                                    class
UIComponent.getXCoord                                      getInstance
UIComponent.getYCoord                                      getInstance
UIComponent.guideFunc                                      getInstance
UIComponent.hideReturnBtn                                  class
UIComponent.onChatBtnClick                                 class
UIComponent.onMailClick                                    class
UIComponent.onMoveAndPlay                                  class
UIComponent.onPopupReturnClick                             class
UIComponent.playIconByType                                 getInstance
UIComponent.setCalSubscribBtnVisbile                       class, getInstance
UIComponent.showEquipOrBagBtn                              class
UIComponent.showPopupView                                  class, getInstance
UIComponent.showResourceBar                                class, getInstance
UIComponent.UIHide                                         class
UIComponent.updateGold                                     class
VEMO3DModelForUI.autoTabDefaultAction                      GetModel
VEMO3DModelForUI.create                                    class
VEMO3DModelForUI.GetModel                                  create
VEMO3DModelForUI.setRotation3D                             GetModel
VEMO3DModelForUI.setTexture                                create
VEMO3DModelForUI.UseLight                                  create
VEMODailyActiveNode.create                                 class
VEMODailyActiveNode.setSpineState                          create
VEMODDNodeBase.createDDNode                                class
VEMODDNodeBase.IsDownOk                                    class
VEMOHyperlinkText.create                                   class
VEMOHyperlinkText.SetHyperlinkTextClickLuaCallback         create, handler 1
VipUtil.getMaxSpoint                                       class
VipUtil.getSvipShowLevel                                   class
VipUtil.getVipLevel                                        class
VipUtil.isSVIP                                             class
WorldBossController.getBossInfoByType                      class
WorldBossController.getCityFireRate                        getInstance
WorldBossController.getInstance                            class
WorldController.dumpMarchInfosForLua                       class, getInstance, handler 1
WorldController.getCastleSkinSwitch                        class, getInstance
WorldController.getCityInfoByIndex                         class, getInstance
WorldController.getCurrentMarchCount                       class, getInstance
WorldController.getIndexByPoint                            class, getInstance, class packed
WorldController.getInLayerPoint                            class, getInstance
WorldController.getInstance                                class
WorldController.getKingActivityStateByType                 class, getInstance
WorldController.getMapNode                                 class, getInstance
WorldController.getMapXByType                              class, getInstance
WorldController.getMapYByType                              class, getInstance
WorldController.getMaxMarchCount                           class, getInstance
WorldController.getMyMarchUuidAtIndex                      class, getInstance
WorldController.getMyMarchUuidToIndex                      class, getInstance
WorldController.getPointByIndex                            class, getInstance, class packed
WorldController.getPointByMapTypeAndIndex                  class, getInstance
WorldController.getSelfCityIndex                           class, getInstance
WorldController.getTilePointByViewPoint                    class, getInstance
WorldController.getTime                                    class, getInstance
WorldController.getViewPointByTilePoint                    class, getInstance
WorldController.getWorldMarchInfoByUuid                    class, getInstance
WorldController.isCanRelocationTile                        class, getInstance
WorldController.isInCrossMap                               class, getInstance
WorldController.isInSelfServer                             class, getInstance
WorldController.isSelfMarchAtCityIndex                     class, getInstance
WorldController.openMarchDeploy                            class, getInstance
WorldController.openScoutView                              class, getInstance
WorldController.setCastleSkinSwitch                        class, getInstance
WorldController.showMarchAlert                             class, getInstance
WorldMapView.addBatchItem                                  instance
WorldMapView.addParticleToBatch                            class, instance
WorldMapView.afterMarchCancel                              instance
WorldMapView.afterMarchDeploy                              instance
WorldMapView.getBatchNode                                  instance
WorldMapView.getCityBatchNode                              instance
WorldMapView.getLabelNode                                  instance
WorldMapView.getOverLapNode                                instance
WorldMapView.getUnBatchLabelNode                           instance
WorldMapView.getYPViewport                                 instance
WorldMapView.gotoTilePoint                                 class, instance
WorldMapView.gotoTilePoint1                                instance
WorldMapView.instance                                      class
WorldMapView.leaveWorld                                    instance
WorldMapView.onTouchMiniBtn                                instance
WorldMapView.openTilePanel                                 instance
WorldMapView.setUnMoveScence                               instance
YesNoDialog.gotoPayTips                                    class
YesNoDialog.setCloseCallback                               show
YesNoDialog.setCloseOnNoButton                             show
YesNoDialog.setEnforceShow                                 show
YesNoDialog.setNoButtonTitle                               show
YesNoDialog.setYesButtonSprite                             show
YesNoDialog.setYesButtonTitle                              show, showYesDialog
YesNoDialog.setYesText                                     show
YesNoDialog.show                                           class, class packed
YesNoDialog.showButtonAndGold                              class
YesNoDialog.showCancelButton                               show
YesNoDialog.showCdToolBtn                                  showTime
YesNoDialog.showQueueConfirm                               class
YesNoDialog.showResCost                                    class
YesNoDialog.showYesDialog                                  class
YesNoDialog.showYesNoFun                                   class
YPHeadImgNode.create                                       class
YPHeadImgNode.initHeadImgUrl2                              create
YPViewport.create                                          class
YPViewport.setAllowZoom                                    create
YPViewport.setViewPortTarget                               create
YPViewport.setWorldBound                                   create, getYPViewport
YPViewport.setZoomLimitationMax                            create
YPViewport.setZoomLimitationMin                            create
YuanJunTipView.openYuanYunView                             class
)";

using Forms = std::map<std::string_view, std::string_view>;

/// Takes the text up to a separator off the front.
std::string_view takeUntil(std::string_view& text, std::string_view separator) {
  // Without a separator find gives npos, and substr then takes all that is left, so the last piece
  // needs no separator after it. The piece is a view of the same characters, not a copy. It stays
  // good when `text` moves on, because that shortens the view and leaves the characters alone.
  const std::string_view front = text.substr(0, text.find(separator));
  // Cuts off the piece and its separator, but at most what is there, since remove_prefix past the
  // end is undefined. From "class, getInstance", 18 characters, the piece "class" takes 5 + 2 = 7
  // and leaves 11. The next turn finds no separator and would take 11 + 2 = 13, which the minimum
  // brings down to 11, so the text is empty and the caller's loop ends. As long as the separator
  // isn't empty, each turn shortens a text that has something left, so those loops can't hang.
  text.remove_prefix(std::min(text.size(), front.size() + separator.size()));
  return front;
}

// Builds the map from name to forms. The forms stay one uncut text, such as "show, showYesDialog"
// for YesNoDialog.setYesButtonTitle, because mistakeIn cuts them up anew for each call and quotes
// them whole in its message. Keys and values are views into `listed`, a literal, so the map can
// leave this function without owning a character. A text built at run time would have to outlive
// the map.
Forms readForms() {
  Forms forms;
  // The raw string begins with a line break, so the first turn yields an empty line, which is
  // dropped like the blank lines further down. It also ends with one, which is cut off together
  // with the last entry, so nothing is left over for another turn.
  for (std::string_view rest = listed; !rest.empty();) {
    // A view of its own: cutting the name off its front doesn't touch `rest`, which already stands
    // at the start of the next line.
    std::string_view line = takeUntil(rest, "\n");
    // Leaves in `line` what follows the first space. Most often that is the rest of the padding
    // and then the forms. After TemporaryViewNoticController.KingRightsExchangeView:create there
    // is a single space, so `line` is "class" at once. A blank line gives an empty name and leaves
    // `line` empty.
    const std::string_view name = takeUntil(line, " ");
    // Blank lines have an empty name and notes have "#", and both are passed over before their
    // rest is looked at. That order counts: where nothing follows the name, the search gives npos
    // and substr throws std::out_of_range, so an entry without a form stops the reading. The
    // padding is dropped because mistakeIn compares how a form begins, and a leading space would
    // spoil that. Of two lines with the same name emplace keeps the first and silently drops the
    // second, so a further form belongs in the line that is there.
    if (!name.empty() && name != "#") forms.emplace(name, line.substr(line.find_first_not_of(' ')));
  }
  return forms;
}

}  // namespace

// Passes a call if one form of its line fits and a callback that the line asks for isn't of the
// wrong kind. Two things make a form fit: whether the operation is asked of the class or of an
// object, and whether the arguments came packed. Which operation handed over the object isn't
// known here, so "getInstance", "create", "shared" and "record" come to the same in the check; the
// difference is for the reader. The call is only read, never changed, so the caller can go on with
// it.
std::string mistakeIn(const HostCall& call) {
  // Read at the first call and kept until the program ends, so later checks cost a search and no
  // parsing. The language lets one thread build it while others wait. If readForms throws, the
  // variable counts as not yet made, and the next call reads the table again and fails in the same
  // way.
  static const Forms forms = readForms();
  // Joined as the names stand in the table. A HostRecord passes its kind as the object, so
  // getLevel asked of a record of kind "ArmedRankInfo" becomes "ArmedRankInfo.getLevel", whose
  // line says "record". A colon is part of the operation, as in "WaitInterface:show". The same
  // string serves the search and both messages.
  const std::string name = std::string(call.object) + "." + std::string(call.operation);
  // The keys are views, so the search looks at `name` through a view as well and keeps nothing of
  // it. Case counts in the comparison.
  const auto found = forms.find(name);
  // No line, no mistake. This doesn't tell that the operation exists: a misspelt name gets through
  // here too, and ReferenceHost::handle throws afterwards, when it finds no such object or
  // operation. An operation that is added to the host isn't held to a form until it gets a line
  // above.
  if (found == forms.end()) return {};
  // Remembers a fit instead of returning at once, since a handler stands behind the forms and must
  // still be looked at. In "class, handler 7", the line of ConfirmDialogView.createForLua, the
  // first piece already fits a plain call of the class, and the second still has to check the
  // callback. A handler doesn't set this, so a line with nothing but a handler would refuse every
  // call.
  bool isTaken = false;
  // Works on a copy of the view, since takeUntil eats up what it is given and the entry in the map
  // has to stay whole for later calls and for the message below.
  for (std::string_view rest = found->second; !rest.empty();) {
    // The separator is comma and space together, so the space inside a form doesn't split it:
    // "class, class packed" gives the two pieces "class" and "class packed".
    const std::string_view form = takeUntil(rest, ", ");
    // A handler makes a demand on an argument and isn't a way of asking, so it is sorted out
    // before forms are compared. Below, it would pass for the form of an object, because it
    // doesn't begin with "class", and would let through every plain call on one. For the same
    // reason an operation whose name begins with "class" couldn't be used as a form: it would be
    // taken for the class itself.
    if (form.starts_with("handler ")) {
      // The table counts arguments from 1, the call from 0. "handler " is 8 characters long, so
      // substr(8) of "handler 6" is "6", and the index is 6 - 1 = 5. The number in the table must
      // be at least 1, because the subtraction is done in std::size_t, where 0 - 1 wraps round to
      // the largest value. HostRecord::comFunc unpacks its arguments before it asks, so for its
      // packed calls the number counts the single arguments and not the dictionary.
      const Value& callback = call[static_cast<std::size_t>(toNumber(form.substr(8))) - 1];
      // A value that tests as false is let through, so the demand is on a callback that is really
      // given. One that is given must be a number, and a function in its place is refused.
      if (callback && !callback.isNumber()) {
        // Ends the check even if an earlier form fitted, since the right form doesn't make up for
        // the wrong kind of callback. If the form is wrong as well, this is the message that the
        // caller sees, because the forms are judged after the loop.
        return name + " takes its callback as the number of a Handler";
      }
    } else if (form.starts_with("class") != (call.self != nullptr) && form.ends_with("packed") == call.packed) {
      // Both halves must hold for the same form. The != wants a form that begins with "class" for
      // a call without `self`, and another form for a call with it. Take "class, class packed" and
      // a packed call of the class: "class" gives true != false, which holds, but false == true
      // for the packing, which doesn't; "class packed" passes both. A plain call on an object fits
      // "getInstance" by false != true and false == false. A line with just "getInstance" and
      // "class packed" would refuse a packed call on an object, although each half occurs in it.
      isTaken = true;
    }
  }
  // One fitting form is enough, however many the line has. This comes after the loop, when each
  // handler of the line has been looked at too.
  if (isTaken) return {};
  // Quotes the line as it stands and puts the call beside it in similar words, with "instance" for
  // whatever object was asked. A packed call of ActivityController.getActObj on an object fits
  // none of its forms, and the message says that it is asked as "class, getInstance, class
  // packed", not as "instance packed". Both choices need their brackets, because + binds more
  // tightly than ?: and would otherwise become part of the condition.
  return name + " is asked as \"" + std::string(found->second) + "\", not as \"" + (call.self ? "instance" : "class") +
         (call.packed ? " packed" : "") + "\": src/host/callForms.cpp tells more";
}

}  // namespace kingdom
