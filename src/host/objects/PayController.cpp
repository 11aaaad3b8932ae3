/*
 * Takes payments for packs: the sale is made first, and the news that a payment is finished
 * follows as queued work. The remaining calls get shared answers.
 */
#include "host/objects/answers.h"
#include "host/objects/shop.h"

namespace kingdom {

namespace {

const HostOperations payController{"PayController",
                                   {
                                       {"callPayment",
                                        [](ReferenceHost& host, const HostCall& call) -> Value {
                                          // The script passes a pack object here, so its id is
                                          // read from a property and not from the argument itself.
                                          sellPack(host, call[0].getProperty("id").text());
                                          answerLater([&host] {
                                            // The flag is read when the queued work runs, so a
                                            // change made after the call still counts. A cancelled
                                            // payment posts nothing here.
                                            if (!host.data["cancelsPayments"].flag())
                                              host.notifications.post("SevenDayPayFinish");
                                          });
                                          return {};
                                        }},
                                       {"getInstance", instance("PayController")},
                                       {"restoreIOSCompletedTransactions", heard},
                                   }};

}  // namespace

}  // namespace kingdom
