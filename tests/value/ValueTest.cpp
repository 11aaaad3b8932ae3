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
  for (const Value& large : {Value(1e300), Value("9223372036854775807"), Value(INT64_MAX)}) {
    EXPECT_EQ(large.integer(), Value::largestInteger) << "so that no sum of a few overflows";
  }
  EXPECT_EQ(toJson(INT64_MAX), "9223372036854775807") << "what is passed on stays whole";
}

TEST(Value, DictionariesAreShared) {
  Value event = Value::dictionary();
  Value same = event;
  same.set("result", true);
  EXPECT_TRUE(event["result"].flag());
  EXPECT_FALSE(Value(event.copy()).set("more", 1) == event);
}

TEST(Value, WhatWasReadStaysWhenItsPlaceChanges) {
  Value event = json(R"({"name": "Ann", "rows": [{"id": 1}, {"id": 2}]})");
  const Value& name = event["name"];
  const std::string& text = name.textRef();
  std::int64_t seen = 0;
  for (const auto& row : event["rows"].items()) {
    event.clear();
    for (char key = 'a'; key <= 'z'; ++key) event.set(std::string(1, key), key);
    seen += row["id"].integer();
  }
  EXPECT_EQ(seen, 3);
  EXPECT_EQ(text, "Ann");
}

TEST(Value, DictionariesOfAnySizeKeepTheirKeysInOrder) {
  for (const int size : {3, 16, 17, 300}) {
    Value written;
    std::string text;
    for (int i = 0; i < size; ++i) {
      const std::string key = std::to_string(i * 7 % size);
      written.set(key, -1).set(key, i);
      text += (i ? ",\"" : "{\"") + key + "\":" + std::to_string(i);
    }
    const Value read = json(text + ",\"0\":null,\"1\":8,\"1\":9}");
    EXPECT_EQ(written.size(), static_cast<std::size_t>(size));
    written.set("0", nullptr).set("1", 9);
    EXPECT_EQ(read, written) << size;
    EXPECT_TRUE(std::ranges::is_sorted(read.entries(), {}, &Value::Entry::first));
    for (const auto& [key, value] : read.entries()) EXPECT_EQ(written[key], value);
    EXPECT_FALSE(read.has("0") || read.has("") || read.has("1 "));
  }
}

TEST(Value, JsonSurvivesWhatIsNotJson) {
  Value self = Value::dictionary();
  self.set("a", self).set("b", self).set("text", "\xff").set("endless", 1 / 0.0);
  EXPECT_EQ(toJson(self), R"({"a":null,"b":null,"endless":null,"text":")"
                          "\xEF\xBF\xBD"
                          R"("})");
  self.clear();
  // Cut off, half a character, a number that no double holds, nothing at all.
  for (const char* damaged : {"{\"a\": ", "\"\xF0", R"("\uDC00")", R"({"\uD800": 1})", "1e999", "[1,]", "[1] 2", ""}) {
    EXPECT_FALSE(parseJson(damaged)) << damaged;
  }
  EXPECT_FALSE(parseJson(std::string(100'000, '[')));
  EXPECT_EQ(json("\xEF\xBB\xBF[\"\\uD83D\\uDE00\", 99999999999999999999]"), Value::list({"\U0001F600", 1e20}));
}

TEST(Value, JsonReadsEveryNumberThatADoubleHolds) {
  const struct {
    const char* text;
    Value number;
  } cases[] = {{"0", 0},
               {"-0", 0},
               {"-12", -12},
               {"9223372036854775807", std::numeric_limits<std::int64_t>::max()},
               {"9223372036854775808", 9223372036854775808.0},
               {"0.1", 0.1},
               {"-2.5E+2", -250},
               {"1.7976931348623157e308", std::numeric_limits<double>::max()},
               {"5e-324", std::numeric_limits<double>::denorm_min()},
               {"1e-324", 0},
               {"44.42040444404024404020e-340", 0},
               {"2e308", nullptr},
               {"3e0308", nullptr},
               {"-9e0308", nullptr},
               {"1e", nullptr},
               {"01", nullptr}};
  for (const auto& c : cases) {
    EXPECT_EQ(parseJson(c.text), c.number) << c.text;
    EXPECT_EQ(parseJson("[" + std::string(c.text) + ",1]")[0], c.number) << c.text;
  }
}

TEST(Value, Digest) { EXPECT_EQ(sha256Hex(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855"); }

}  // namespace
}  // namespace kingdom
