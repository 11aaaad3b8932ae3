// What the lists of dragon battles ask of objects that many features share.

#include <ctime>

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// "2023-11-14 22:13:20": the sample game lives by the universal time.
Value dateText(ReferenceHost&, const HostCall& call) {
  const std::time_t time = call[0].integer();
  std::tm parts{};
  char text[40] = "";
  if (gmtime_r(&time, &parts)) std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts);
  return text;
}

const HostOperations dates{"CCCommonUtilsForLua", {{"timeStampToDate", dateText}, {"timeStampToUTCDate", dateText}}};
const HostOperations battles{"ActivityController", {{"enterDragonOb", heard}}};
const HostOperations mails{"MailController", {{"getInstance", instance("MailController")}, {"openMailByData", heard}}};

}  // namespace

}  // namespace kingdom
