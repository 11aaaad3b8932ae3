// What mails ask of the game: the store that keeps them, and what they add to objects that many features share.

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A mail has the properties that the sample data's "mails" give it by uid, and those of its "content" once that has
/// been fetched: {"m1": {"type": 8, "fromName": "Bo", "content": {"pointType": 1}}}.
Value fetchContent(ReferenceHost& host, const HostCall& call) {
  // The answer runs after this call has ended, so the uid is copied out of the arguments. The host
  // is held by reference and must still be there by then. For an unknown mail nothing is posted,
  // and whoever waits for the notification hears nothing.
  answerLater([&host, uid = call[0].text()] {
    Value mail = host.data["mails"][uid];
    if (!mail) return;
    // The content's entries are laid beside the mail's own and replace those of the same name: in
    // the example above, "pointType" comes to stand next to "type". This and the flag come before
    // the notification, so that its listeners find the mail complete.
    for (const auto& [name, value] : mail["content"].entries()) mail.set(name, value);
    mail.set("isReadContent", true);
    host.notifications.post("mailContentRead");
  });
  return {};
}

const HostOperations mailController{"MailController",
                                    {
                                        {"getMailInfoByMailUid",
                                         [](ReferenceHost& host, const HostCall& call) -> Value {
                                           // The sample data know a mail's uid only as its key, so
                                           // it is written into the mail before the record is
                                           // made. An unknown or removed uid gets nothing.
                                           Value mail = host.data["mails"][call[0].text()];
                                           if (!mail) return {};
                                           mail.set("uid", call[0].text());
                                           return make<HostRecord>("MailInfo", mail);
                                         }},
                                        {"mailGetReward", heard},
                                        {"readMailFromServer", fetchContent},
                                        {"removeMail",
                                         [](ReferenceHost& host, const HostCall& call) -> Value {
                                           Value mails = host.data["mails"];
                                           // Nothing is set in the mail's place, so
                                           // getMailInfoByMailUid finds no mail there afterwards,
                                           // and a fetch of its content that is still under way
                                           // ends without posting.
                                           mails.set(call[0].text(), {});
                                           return {};
                                         }},
                                        {"stopReturnToChat", heard},
                                    }};
const HostOperations mailInfo{"MailInfo", {}};

/// A soldier's picture and name are in its row, if it has one.
const HostOperations armies{
    "ArmyController",
    {
        {"getArmyIconById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The picture's name comes from the "armies" of the sample data, by the soldier's id,
           // whereas getArmyNameById goes through nameOf.
           return host.data["armies"][call[0].text()]["icon"].text();
         }},
        {"getArmyNameById",
         [](ReferenceHost& host, const HostCall& call) -> Value { return nameOf(host, call[0].text()); }},
    }};

/// A text in a font of pictures.
class PictureFontLabel : public Label {
 public:
  using Label::Label;
  std::string_view kind() const override { return "PictureFontLabel"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    // Only the font size is dealt with here. Other operations must go on to Label, or the text
    // could no longer be changed through them.
    if (operation != "setFontSize") return Label::call(operation, arguments);
    setFontSize(arguments[0].number());
    return {};
  }
};
// Only the text is taken from the arguments; a font or size given with it has no effect on the
// label.
const HostOperations pictureFont{"CCLabelQZBMFont", {{"create3", [](ReferenceHost&, const HostCall& call) -> Value {
                                                        return make<PictureFontLabel>(call[0].text());
                                                      }}}};

const HostOperations roundHead{"PicCircleSprite", {{"create", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                      const std::string name = call[0].text();
                                                      // The name may come with or without its ending:
                                                      // "head" and "head.png" both draw "head.png".
                                                      return drawn(host, name.ends_with(".png") ? name : name + ".png");
                                                    }}}};

/// A list of what a place holds: {"0": {"value": 500, "notCollect": 20}} by kinds of rewards, beside other keys.
Value stocks(ReferenceHost&, const HostCall& call) {
  // Entries that are not dictionaries are the other keys and are passed over. The key becomes the
  // "type" as a number: {"0": {"value": 500, "notCollect": 20}, "level": 4} gives one entry, with
  // type 0, value 500 and notCollect 20.
  Value list = Value::list();
  for (const auto& [type, stock] : call[0].entries()) {
    if (stock.isDictionary())
      list.add({{"type", Value(type).integer()}, {"value", stock["value"]}, {"notCollect", stock["notCollect"]}});
  }
  return list;
}

/// Kinds of rewards by the names that mails have for them.
Value rewardType(ReferenceHost&, const HostCall& call) {
  // The names must match exactly. An unknown one gets nothing instead of a number, so it cannot be
  // mistaken for a kind of reward.
  const std::map<std::string, int> types{
      {"goods", R_GOODS}, {"general", R_GENERAL}, {"equip", R_EQUIP}, {"gold", R_GOLD}};
  const auto found = types.find(call[0].text());
  return found == types.end() ? Value() : Value(found->second);
}

const HostOperations rewards{"RewardController", {{"getRewardArr", stocks}, {"getTypeByName", rewardType}}};

// Hands its first argument to getPointByIndex of the same controller, so the two agree on where a
// place lies.
const HostOperations map{"WorldController", {{"getPointByMapTypeAndIndex", [](ReferenceHost&, const HostCall& call) {
                                                return host("WorldController").call("getPointByIndex", call[0]);
                                              }}}};

const HostOperations background{"CCCommonUtilsForLua", {{"makeBG", heard}}};
// The address comes back unchanged, with no character escaped.
const HostOperations addresses{"LuaController",
                               {{"encodeUrl", [](ReferenceHost&, const HostCall& call) { return call[0]; }}}};
const HostOperations browser{"GameController", {{"goTurntoUrl", heard}, {"updateVersion", heard}}};
// The entry is read at each call, so a change in the data shows in the next answer.
const HostOperations stack{"PopupViewController", {{"getPlayingInAnim", entry("screensOpening")}}};
const HostOperations playerMenu{"PlayerInfoBtnPopUpView", {{"create", screen("PlayerInfoBtnPopUpView")}}};
const HostOperations popup{"PopupBaseView", {{"InitCommonBtns", heard}, {"setMailUuid", heard}}};
// The first and third arguments go to the dialog; the second is not used.
const HostOperations dialog{"YesNoDialog", {{"showYesDialog", [](ReferenceHost& host, const HostCall& call) -> Value {
                                               return host.dialogs.show(call[0], call[2], {}, {});
                                             }}}};

}  // namespace

}  // namespace kingdom
