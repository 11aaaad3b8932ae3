/*
 * Checks which ways of calling a host operation are accepted. Each test makes a call or a
 * definition inside a helper that turns the thrown Error into text, and compares that text with
 * the expected reason.
 */
#include "CommonLib/Handler.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

using CallFormsTest = GameTest;

/// Why a call was refused, or "".
std::string refusal(const std::function<void()>& ask) {
  // Only Error is caught. Another exception leaves the helper and fails the test, so "" means that
  // the call went through.
  try {
    ask();
  } catch (const Error& error) {
    return error.what();
  }
  return "";
}

TEST_F(CallFormsTest, AnOperationIsRefusedInAFormThatTheGameDoesNotTake) {
  auto& queues = host("QueueController");
  EXPECT_EQ(refusal([&] { queues.call("getQID", 6); }), "");
  EXPECT_EQ(refusal([&] { callItSelfCallFunc(queues, "getQID", 6); }),
            "QueueController.getQID is asked as \"class, getInstance\", not as \"class packed\": "
            "src/host/callForms.cpp tells more");
  EXPECT_EQ(refusal([&] { queues.call("getInstance").call("addQueueInfo", Value::dictionary()); }),
            "QueueController.addQueueInfo is asked as \"class\", not as \"instance\": "
            "src/host/callForms.cpp tells more");
  // The refusal comes before the call is recorded, so a refused call leaves no trace for tests
  // that count calls.
  EXPECT_TRUE(game.callsOf("QueueController", "addQueueInfo").empty());
}

TEST_F(CallFormsTest, SomeCallbacksGoAsNumbers) {
  const auto ask = [](const Value& each) { host("WorldController").call("dumpMarchInfosForLua", each); };
  const Handler each{[] {}};
  EXPECT_EQ(refusal([&] { ask(each.id); }), "");
  // A bare function is refused here, while the id of a Handler passes.
  EXPECT_EQ(refusal([&] { ask([] {}); }),
            "WorldController.dumpMarchInfosForLua takes its callback as the number of a Handler");
}

TEST_F(CallFormsTest, AnOperationThatTwoFilesDefineNamesBoth) {
  // Defining the operation a second time throws during construction, so the null function is never
  // called.
  const std::string reason = refusal([] { HostOperations{"QueueController", {{"getQID", nullptr}}}; });
  EXPECT_NE(reason.find("QueueController.cpp and "), std::string::npos) << reason;
  EXPECT_NE(reason.find("callFormsTest.cpp"), std::string::npos) << reason;
}

}  // namespace
}  // namespace kingdom
