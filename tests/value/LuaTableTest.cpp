#include "value/LuaTable.h"

#include <gtest/gtest.h>

#include "value/Json.h"

namespace kingdom {
namespace {

TEST(LuaTableTest, TablesOfPlainValuesAreReadAsData) {
  const struct {
    const char* text;
    const char* table;
  } cases[] = {
      {"local cfg = {order = 3, ['x y'] = -1.5, names = {\"a\", 'b\\'s'; [3] = \"c\\\\n\"},}\nreturn cfg",
       R"({"order": 3, "x y": -1.5, "names": ["a", "b's", "c\\n"]})"},
      {"-- cfg = {old}\n--[[ cfg = {1} ]] text = 'cfg = {2}' cfg_2 = {3} cfg = {true, {}} cfg = {4}", "[true, []]"},
      {"cfg = {1, x = 2}", R"({"1": 1, "x": 2})"},
      {"cfg = {order = os.time()}", "null"},
      {"cfg = {1, {2}", "null"},
      {"cfg = 'open", "null"},
      {"", "null"},
  };
  for (const auto& c : cases) EXPECT_EQ(readLuaTable(c.text, "cfg"), json(c.table)) << c.text;
  const std::string deep = "cfg = " + std::string(100000, '{');
  EXPECT_FALSE(readLuaTable(deep, "cfg"));
}

}  // namespace
}  // namespace kingdom
