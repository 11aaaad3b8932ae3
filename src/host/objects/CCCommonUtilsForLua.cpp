/*
 * Serves the mixed helpers that scripts ask for: switches, names, icons, shares and small changes
 * to nodes. Most handlers are plain lookups in the host's sample data by the text of the first
 * argument, so a changed entry shows at the next call. Others build a picture name from their
 * arguments or act on a node passed in. Prices in gold are rounded up, so 250 of a resource costs
 * 3. What players would see as flying text is gathered in host.hints.
 */
#include <cmath>

#include "engine/Control.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A post on Weibo, which the player sends off at once unless the sample data say "cancelsShares".
Value shareOnWeibo(ReferenceHost& host, const HostCall&) {
  // The posted value is the outcome: 0 for a cancelled share and 1 for one sent.
  // facebookPostMethod reads the same "cancelsShares" flag, so one entry steers both services.
  host.notifications.post("WeiBoFeedDialogResult", host.data["cancelsShares"].flag() ? 0 : 1);
  return {};
}

/// The same on Facebook, which does not tell what came of it.
Value shareOnFacebook(ReferenceHost& host, const HostCall&) {
  // The notification goes out without a value, so an observer learns only that the dialog is over.
  host.notifications.post("MFBFeedDialogResult");
  return {};
}

/// The client is of the newest version unless "olderThan" lists what it lacks.
const HostOperations commonUtilsForLua{
    "CCCommonUtilsForLua",
    {
        {"checkVersion",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The flag is turned round: a version listed as true in "olderThan" gives false.
           return !host.data["olderThan"][call[0].text()].flag();
         }},
        {"createGoodsIcon",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const std::string id = call[0].text();
           // Equipment is refused before anything is drawn, so a wrong id stops the script with an
           // error and leaves the nodes as they were.
           if (host.data["equipments"].has(id)) throw Error(id + " is a piece of equipment, no item");
           // The second argument is the node for the icon and the third a pair with its size. The
           // next three arguments are the labels for count, name and description, in this order.
           showIcon(host, iconOf(host, id), call[1], {call[2][0].number(), call[2][1].number()}, {});
           write(call[3], host.data["items"][id]["count"].text());
           write(call[4], nameOf(host, id));
           write(call[5], rowOf(host, id)["description"].text());
           return {};
         }},
        {"facebookPostMethod",
         [](ReferenceHost& host, const HostCall&) -> Value { return !host.data["cancelsShares"].flag(); }},
        {"fbIsLogin", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["facebook"].flag(); }},
        {"fbLogin",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // From now on fbIsLogin answers true, because it reads this same entry.
           host.data.set("facebook", true);
           return {};
         }},
        {"fbPublishFeedDialog", shareOnFacebook},
        {"fixFuncCorrelationEffNum", heard},
        {"flyHint",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The text is the third argument here but the first in flyText. Both end up in the same
           // list, in the order of the calls.
           host.hints.push_back(call[2].text());
           return {};
         }},
        {"flyText",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.hints.push_back(call[0].text());
           return {};
         }},
        {"getCurResourceByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Gold stands in the player's record and the other resources in a table by type, so the
           // type decides where to look.
           const bool isGold = call[0].integer() == WorldResourceType::Gold;
           return (isGold ? host.data["player"]["gold"] : host.data["resources"][call[0].text()]).number();
         }},
        {"getCustomPicUrl",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The arguments 12 and 3 give "upload_12_3.png".
           return "upload_" + call[0].text() + "_" + call[1].text() + ".png";
         }},
        {"getEffectValueByNum",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["effects"][call[0].text()].number();
         }},
        {"getIcon", [](ReferenceHost& host, const HostCall& call) -> Value { return iconOf(host, call[0].text()); }},
        {"getICon", [](ReferenceHost&, const HostCall& call) -> Value { return "effect_" + call[0].text() + ".png"; }},
        {"getItemColor",
         [](ReferenceHost&, const HostCall& call) -> Value {
           constexpr int shades[][3] = {{255, 255, 255}, {97, 222, 0},  {54, 171, 255},
                                        {188, 86, 255},  {255, 138, 0}, {255, 204, 0}};
           // The number is held within 0 to 5, the bounds of the table: -2 gives the first shade,
           // white, and 9 gives the last. A new shade needs a higher upper bound too.
           const auto& shade = shades[std::clamp<std::int64_t>(call[0].integer(), 0, 5)];
           return {{"r", shade[0]}, {"g", shade[1]}, {"b", shade[2]}};
         }},
        {"getLanguage",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // English is the answer when the data name no language.
           return host.data.has("language") ? host.data["language"] : Value("en");
         }},
        {"getNameById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // An id may be that of an army or of something else. Armies are tried first, and an
           // empty name there leads on to the general lookup.
           const std::string army = host.data["armies"][call[0].text()]["name"].text();
           return army.empty() ? nameOf(host, call[0].text()) : army;
         }},
        {"getPropById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The second argument names the column of the row, and the value is handed over as text
           // whatever its type.
           return rowOf(host, call[0].text())[call[1].textRef()].text();
         }},
        // A hundred of a resource for a piece of gold.
        {"getResGlodByType",
         [](ReferenceHost&, const HostCall& call) -> Value { return std::ceil(call[1].number() / 100); }},
        {"getResourceIconByType",
         [](ReferenceHost&, const HostCall& call) -> Value { return "resource_" + call[0].text() + ".png"; }},
        {"getResourceNameByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // A type without a name in "rewardNames" still gets a readable one, such as "Resource
           // 3".
           const std::string name = host.data["rewardNames"][call[0].text()].text();
           return name.empty() ? "Resource " + call[0].text() : name;
         }},
        {"getRomanSprite",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return drawn(host, "roman_" + call[0].text() + ".png");
         }},
        {"getToolBgByColor",
         [](ReferenceHost&, const HostCall& call) -> Value { return "quality_" + call[0].text() + ".png"; }},
        {"getToolCircleBgByColor",
         [](ReferenceHost&, const HostCall& call) -> Value { return "quality_circle_" + call[0].text() + ".png"; }},
        {"getToolKuangByColor",
         [](ReferenceHost&, const HostCall& call) -> Value { return "quality_frame_" + call[0].text() + ".png"; }},
        {"getVersionCode", [](ReferenceHost&, const HostCall&) -> Value { return "100"; }},
        {"isAllowShowHandleRecieveErrorDialog",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Error dialogs are allowed unless "silentErrors" marks the code, hence the negation.
           return !host.data["silentErrors"][call[0].text()].flag();
         }},
        {"isFunOpenByKey",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["switches"][call[0].text()].flag();
         }},
        {"isIosAndroidPad", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["tablet"].flag(); }},
        {"isKuaFu", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["kuaFu"].flag(); }},
        {"isNewIcon",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["newIcons"][call[0].text()].flag();
         }},
        {"isServerCrossOpen",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["manyKingdoms"].flag(); }},
        {"isSpeEffNumConditionOk",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["effectConditions"][call[0].text()].flag();
         }},
        {"isTestPlatformAndServer",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["testFeatures"][call[0].text()].flag();
         }},
        {"isTmpZipFileExist",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["pendingArchives"][call[0].text()].flag();
         }},
        {"isUseCustomPic", [](ReferenceHost&, const HostCall& call) -> Value { return call[0].integer() > 0; }},
        {"makeBatchBG", heard},
        {"setButtonTitle",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // An argument that is no button is passed over without an error.
           if (const auto button = call[0].object<ControlButton>()) button->setTitle(call[1].text());
           return {};
         }},
        {"setSpriteGray",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The second argument switches the grey on or off; anything but a sprite is passed
           // over.
           if (const auto sprite = call[0].object<Sprite>()) sprite->setGray(call[1].flag());
           return {};
         }},
        {"setSpriteMaxSize",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // Any node will do here, not only a sprite, since just its size and scale are used.
           const auto sprite = call[0].object<Node>();
           if (!sprite) return {};
           const Size size = sprite->getContentSize();
           const double longest = std::max(size.width, size.height);
           const double limit = call[1].number();
           // The longer side decides, so the proportions stay. With a limit of 50, a picture of
           // 200 by 100 gets the scale 0.25. One of 40 by 20 is left alone unless the third
           // argument is set, which enlarges it by 1.25. The test for a length above 0 keeps an
           // empty node from a division by zero when enlarging.
           if (longest > limit || (call[2].flag() && longest > 0)) sprite->setScale(limit / longest);
           return {};
         }},
        {"shareWeiBo", shareOnWeibo},
        {"shareWeiXin", heard},
        {"timeLeftToCountDown", durationText},
    }};

}  // namespace

}  // namespace kingdom
