#pragma once

/// What the screens of the dragon world cup hear of.
namespace kingdom::WorldCupNews {

inline constexpr const char* data = "dragon.worldcup.data.back";
inline constexpr const char* signedUp = "dragon.worldcup.signup.back";
inline constexpr const char* members = "dragon.worldcup.memberlist.data.back";
inline constexpr const char* membersConfirmed = "dragon.worldcup.memberlist.confirm.back";
inline constexpr const char* memberSent = "dragon.worldcup.join.battle";  ///< onto the field or off it; with the uid
inline constexpr const char* rooms = "dragon.worldcup.signup.time";
inline constexpr const char* roomChosen = "dragon.worldcup.signup.time.done";
inline constexpr const char* groupMatch = "dragon.worldcup.matchInfo.back";
inline constexpr const char* knockoutMatch = "dragon.worldcup.kpmatch.info";
inline constexpr const char* championDetail = "dragon.worldcup.championDetail.back";
inline constexpr const char* battles = "worldcup.obList";                       ///< that can be watched; with the reply
inline constexpr const char* supported = "dragon.worldcup.support.success";     ///< with the alliance's id
inline constexpr const char* supportReward = "dragon.worldcup.support.reward";  ///< with the reply, like the next
inline constexpr const char* shareReward = "dragon.worldcup.share.reward";
/// The game has posted on a network, or the player has given it up.
inline constexpr const char* sharedOnFacebook = "MFBFeedDialogResult";
inline constexpr const char* sharedOnWeibo = "WeiBoFeedDialogResult";
inline constexpr const char* groupPrizes = "dragon.worldcup.group.reward";
inline constexpr const char* knockoutPrizes = "dragon.worldcup.champion.reward";  ///< of the play-offs, too
inline constexpr const char* ranking = "dragon.worldcup.rank.info";
inline constexpr const char* hallOfFame = "dragon.worldcup.halloffame";  ///< with the reply, like the next
inline constexpr const char* allianceDeclared = "dragon.worldcup.aliAnnounce";
inline constexpr const char* playerDeclared = "dragon.worldcup.mineAnnounce";

}  // namespace kingdom::WorldCupNews
