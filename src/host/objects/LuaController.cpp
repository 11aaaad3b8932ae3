/*
 * Gives scripts their general services: texts in the player's language, icons, animations, times,
 * payments and commands to the server. What these calls need comes from the sample data and the
 * host's clocks, and what they cause goes to the host's hints, the shop or its server. The
 * numbered variants of getLang share one function, which takes as many arguments as it is given.
 */
#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"
#include "host/objects/shop.h"

namespace kingdom {

namespace {

/// The text of an id with its places {0}, {1}, ... filled; an unknown id shows as itself with what was to fill it.
Value languageText(ReferenceHost& host, const HostCall& call) {
  // Argument 0 is the id, so the place {0} is filled by argument 1, {1} by argument 2 and so on.
  const std::string id = call[0].text();
  const Value& known = host.data["texts"][id];
  std::string shown;
  if (!known) {
    for (std::size_t i = 1; i < call.arguments.size(); ++i) shown += (i == 1 ? "" : ", ") + call[i].text();
    // The unknown id 105 with "Ann" and 3 shows as "105(Ann, 3)"; with nothing to fill in, or only
    // empty text, it shows as "105".
    return shown.empty() ? id : id + "(" + shown + ")";
  }
  // In one pass: a player's name that reads "{1}" is no place.
  const std::string text = known.text();
  for (std::size_t i = 0; i < text.size(); ++i) {
    // A place is one digit between braces that has an argument. With one filler there are two
    // arguments, so {0} passes as 0 + 1 < 2, while {1} fails and stays in the text as written. The
    // lower bound on the digit is tested first, so the cast never meets a negative number.
    const bool isPlace = text[i] == '{' && i + 2 < text.size() && text[i + 2] == '}' && text[i + 1] >= '0' &&
                         static_cast<std::size_t>(text[i + 1] - '0') + 1 < call.arguments.size();
    if (isPlace) {
      shown += call[static_cast<std::size_t>(text[i + 1] - '0') + 1].text();
      // Skips the digit and the closing brace; the loop's own step skips the opening one.
      i += 2;
    } else {
      // A brace that opens no place is copied like other characters.
      shown += text[i];
    }
  }
  return shown;
}

const HostOperations luaController{
    "LuaController",
    {
        {"addItemIcon",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const auto node = call[0].object<Node>();
           // Without a node the room is empty, and the icon is asked for at the origin.
           const Size room = node ? node->getContentSize() : Size{};
           // The icon is placed in the middle of the node, and the name goes to the label in the
           // third argument.
           showIcon(host, iconOf(host, call[1].text()), call[0], room, {room.width / 2, room.height / 2});
           write(call[2], nameOf(host, call[1].text()));
           return {};
         }},
        {"addSkeletonAnimation",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto node = call[0].object<Node>();
           if (!node) return {};
           const auto figure = node->add(make<SkeletonAnimation>(call[1].text(), call[2].text()));
           // The animation and the scale are optional. The animation runs on track 0 and repeats.
           if (call[3]) figure->setAnimation(0, call[3].text(), true);
           if (call[4]) figure->setScale(call[4].number());
           return {};
         }},
        {"callPayment",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The second argument is passed on to the sale as a number, which the payment call of
           // PayController leaves out.
           sellPack(host, call[0].text(), static_cast<std::size_t>(call[1].integer()));
           return {};
         }},
        {"checkValidActivity",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // An activity is valid when the checksum the script holds equals the one in the sample
           // data.
           return host.data["activities"][call[0].text()]["md5"] == call[1];
         }},
        {"createActivityAdCellByActMain",
         [](ReferenceHost&, const HostCall& call) {
           // Passes the call on to the script's global function of the same name, with the
           // activity's id instead of the object.
           return callGlobal("createActivityAdCellByActMain", Arguments::of(call[0].getProperty("id")));
         }},
        {"createParticleForLua",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
        {"doResourceByCommonIndex", heard},
        {"flyHint",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.hints.push_back(call[2].text());
           return {};
         }},
        {"getActivityIcon", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["activityIcon"]; }},
        {"getDollarString",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The first price wins unless its text is empty: "" and "4.99" give "$4.99".
           return "$" + (call[0].text().empty() ? call[1] : call[0]).text();
         }},
        {"getImperialTouchLayer", [](ReferenceHost&, const HostCall&) -> Value { return refTo(engine().scene()); }},
        {"getLang", languageText},
        {"getLang1", languageText},
        {"getLang2", languageText},
        {"getLang3", languageText},
        {"getLang4", languageText},
        {"getLang5", languageText},
        {"getSECLang", durationText},
        {"getTimeStamp", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.serverSeconds(); }},
        {"getWorldTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.worldSeconds(); }},
        {"gotoWorldTile", heard},
        {"isLuaFilesValid",
         [](ReferenceHost& host, const HostCall&) -> Value { return !host.data["staleFiles"].flag(); }},
        {"openBagView", heard},
        {"openPopViewInLua", heard},
        {"sendCMD",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The first argument is the command's name as text; the second is handed over as it is.
           host.server.receive(call[0].text(), call[1]);
           return {};
         }},
        {"showFAQ", heard},
    }};

}  // namespace

}  // namespace kingdom
