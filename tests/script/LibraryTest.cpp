/*
 * Checks the standard library that modules see: patterns, tables, what is left out, and who sees a
 * name that a module has set. A standard name that is given another meaning has it for the modules
 * of one folder only, while a new name is there for all. The second argument of run names the
 * module, and with it the folder it belongs to.
 */
#include "ScriptFixture.h"

namespace kingdom {

using LibraryTest = ScriptTest;

TEST_F(LibraryTest, TextsAreSearchedByPatterns) {
  const std::pair<std::string, std::string> cases[]{
      {"('key = value'):match('^(%w+)%s*=%s*(%w+)$')", "key,value"},
      {"('key = value'):match('%w+', -3)", "lue"},
      {"('key'):match('%d')", "nil"},
      {"('a.b'):find('.', 1, true)", "2,2"},
      {"('a.b'):find('b', 9)", "nil"},
      {"('a]b-c'):find('[]-]+', 3)", "4,4"},
      {"('f(a(b)c)d'):match('%b()')", "(a(b)c)"},
      {"('THE (quick) fox'):find('%f[%a]%a+%f[%A]', 5)", "6,10"},
      {"('say \"hi\" now'):match('([\"])(.-)%1')", "\",hi"},
      {"('abc'):find('()b()')", "2,2,2,3"},
      {"('a)b'):find(')')", "2,2"},
      {"('a\\0b'):find('%z')", "2,2"},
      {"('aa'):find('()%1')", "nil"},
      {"('abc'):gsub('(a', 'x')", "xbc,1"},
      {"('colour color'):gsub('colou?r', 'hue')", "hue hue,2"},
      {"('abc'):gsub('%w', '%0%0', 2)", "aabbc,2"},
      {"('abc'):gsub('', '-')", "-a-b-c-,4"},
      {"('abc'):gsub('%w*', 'x')", "x,1"},
      {"('a=1 b=2'):gsub('(%w)=(%w)', '%2=%1')", "1=a 2=b,2"},
      {"('$a $b'):gsub('%$(%w)', {a = 5})", "5 $b,2"},
      {"('aaa'):gsub('^a', string.upper)", "Aaa,1"},
      {"(function() local t = {} for k, v in ('a=1, b=2'):gmatch('(%w)=(%w)') do t[#t + 1] = v .. k end "
       "return table.concat(t, ';') end)()",
       "1a;2b"},
  };
  // table.pack keeps the number of results in n, so that a nil among them is still written out.
  const std::string joined =
      "local all = table.pack(%s) for i = 1, all.n do all[i] = tostring(all[i]) end "
      "return table.concat(all, ',')";
  for (const auto& [call, expected] : cases) {
    // The call is put in by its place rather than by a format, since the patterns are full of
    // percent signs themselves.
    EXPECT_EQ(run(std::string(joined).replace(joined.find("%s"), 2, call)), Value(expected)) << call;
  }
  // A pattern that isn't whole has to fail, not just find nothing.
  for (const char* pattern : {"[a", "(a", "a)", "%", "%1", "%f", "%b("}) {
    EXPECT_NE(failure("return ('aa'):match('" + std::string(pattern) + "')"), "") << pattern;
  }
  // The open bracket does no harm until its text is asked for: with 'x' as the replacement the
  // same pattern works above.
  EXPECT_NE(failure("return ('aa'):gsub('(a', '%1')").find("unfinished"), std::string::npos);
}

TEST_F(LibraryTest, ListsAreSortedAndChangedInPlace) {
  // Sorted and filled, the list is 0 1 2 3 9; taking the second and the last gives 1 and 9, and 0
  // 2 3 stays.
  EXPECT_EQ(run("local t = {3, 1, 2} table.sort(t) table.insert(t, 1, 0) table.insert(t, 9) "
                "return table.remove(t, 2) .. table.remove(t) .. ':' .. table.concat(t, ' ')"),
            Value("19:0 2 3"));
  // A place may be spelled by a text, and a list may hold false.
  EXPECT_EQ(run("local t = {5, false, 1} table.insert(t, '1', 7) table.remove(t, '2') "
                "table.sort(t, function(a, b) return tostring(a) < tostring(b) end) "
                "return tostring(t[1]) .. tostring(t[2]) .. tostring(t[3]) .. #t"),
            Value("17false3"));
  EXPECT_NE(failure("table.insert({5, 2}, 1.5, 7)").find("whole"), std::string::npos);
  EXPECT_NE(failure("table.insert({}, 5, 1)").find("bounds"), std::string::npos);
}

TEST_F(LibraryTest, ScriptsReachNoFilesLoadersOrProcesses) {
  // The chain gives nil only if none of these names has a value.
  EXPECT_EQ(run("return tostring(io or os or package or debug or load or dofile or loadfile or require)"),
            Value("nil"));
  // Precompiled Lua begins with these bytes; a module has to come as text.
  EXPECT_NE(failure("\x1bLua"), "");
}

TEST_F(LibraryTest, AnotherMeaningOfAStandardNameIsTheFoldersOwn) {
  run(R"(
string.format = function() return "mine" end
class = function() return "mine" end
_G.tostring, LuaController = class, "mine"
rawset(_G, "type", class)
rawset(string, "upper", class)
for name, value in pairs(_G) do
  if name == "table" then value.concat = class end
end
string = nil
if string then string.lower = class end
pcall(function() getmetatable("").__index = {} end)
)",
      "spring.replaces");
  EXPECT_EQ(run("return class() .. tostring(1) .. type(1) .. LuaController", "spring.other"), Value("mineminemine"
                                                                                                    "mine"));
  // The default module lies outside that folder and finds the library as it was, also through the
  // methods of a text, whose metatable the first module tried to change.
  EXPECT_EQ(run("return string.format('%d', 5) .. ('%d'):format(5) .. string.upper('a') .. string.lower('A') .. "
                "table.concat({6}) .. type(class('C')) .. type(LuaController) .. tostring(1)"),
            Value("55Aa6tableuserdata1"));
}

TEST_F(LibraryTest, WhatAModuleAddsIsThereForAll) {
  run("function string.twice(text) return text .. text end  Rules = {n = 7}  rawset(_G, 'more', 8)", "spring.adds");
  EXPECT_EQ(run("return ('a'):twice() .. string.twice('b') .. Rules.n .. rawget(_G, 'Rules').n .. _G.more"),
            Value("aabb778"));
}

}  // namespace kingdom
