#include "value/Value.h"

#include <limits>

#include "value/Digest.h"
#include "value/Json.h"

namespace kingdom {
namespace {

TEST(Value, ReadsLeniently) {
  const Value reply = json(R"({"level": "12", "gold": 9007199254740993, "half": 2.9, "off": "0", "no": "false"})");
  EXPECT_EQ(reply["level"].integer(), 12);
  EXPECT_EQ(reply["gold"].text(), "9007199254740993");
  EXPECT_EQ(reply["half"].integer(), 2);
  EXPECT_FALSE(reply["off"].flag());
  EXPECT_FALSE(reply["no"].flag());
  EXPECT_EQ(reply["missing"]["deeper"][3].integer(), 0);
  EXPECT_EQ(Value(1e300).integer(), std::numeric_limits<std::int64_t>::max());
}

TEST(Value, DictionariesAreShared) {
  Value event = Value::dictionary();
  Value same = event;
  same.set("result", true);
  EXPECT_TRUE(event["result"].flag());
  EXPECT_FALSE(Value(event.copy()).set("more", 1) == event);
}

TEST(Value, JsonSurvivesWhatIsNotJson) {
  Value self = Value::dictionary();
  self.set("a", self).set("b", self).set("text", "\xff");
  EXPECT_EQ(toJson(self), R"({"a":null,"b":null,"text":")" "\xEF\xBF\xBD" R"("})");
  self.clear();
  EXPECT_FALSE(parseJson("{\"a\": "));
  EXPECT_FALSE(parseJson(std::string(100'000, '[')));
}

TEST(Value, Digests) {
  EXPECT_EQ(md5Hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(sha256Hex(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
}

}  // namespace
}  // namespace kingdom
