/*
 * Holds the Lua chunk that prepares the environment of the scripts. It sends pattern functions
 * through the native search, rebuilds table functions on ordinary indexing so that metatables take
 * part, and supplies class, whose objects are plain tables or nodes bound by adopt. Its last step
 * returns a function that makes a fresh view of the shared globals and libraries with each call.
 * Reads of a view fall through to the shared table, while a write is kept in the view, passed on
 * to the shared table, or both, depending on the name.
 */
#include "script/library.h"

namespace kingdom {

// Order matters here. The native functions go into locals first, because the definitions below
// replace them and still call them. The names of globals are recorded after defineTableHelpers and
// before the libraries are taken out, so all that is global by then counts as standard. A module
// that writes string.rep therefore changes only its own view, whereas a name that is neither
// standard nor known to given reaches all views. The names in classes go to both, so a view keeps
// its own. In gsub and gmatch, from and last move together: after a match ending at 3 the search
// resumes at 4 and refuses another end at 3.
const std::string_view prelude = R"lua(
local adopt, search, given, seed, defineTableHelpers = ...
math.randomseed(seed)
local rep, sub, replace, concat, sort = string.rep, string.sub, string.gsub, table.concat, table.sort
local setmeta, getmeta, raw, set, count = setmetatable, getmetatable, rawget, rawset, select
local type, error, tonumber, next, pack, unpack, call = type, error, tonumber, next, table.pack, table.unpack, pcall
local tointeger = math.tointeger

function string.rep(text, times, separator)
  if text == "" and (separator or "") == "" then return "" end
  return rep(text, times, separator)
end

local function finished(capture)
  if capture == false then error("unfinished capture") end
  return capture
end
local function found(...)
  for i = 3, count("#", ...) do finished((count(i, ...))) end
  return ...
end
-- What a match gives: its captures or, without any, all of it.
local function matched(text, first, last, ...)
  if first and count("#", ...) == 0 then return sub(text, first, last) end
  if first then return ... end
  return nil
end
function string.find(text, pattern, from, plain) return found(search(text, pattern, from, nil, not not plain)) end
function string.match(text, pattern, from) return matched(text, found(search(text, pattern, from))) end
function string.gmatch(text, pattern, from)
  if sub(pattern, 1, 1) == "^" then pattern = "%" .. pattern end
  local last
  local function step(first, stop, ...)
    if first then from, last = stop + 1, stop end
    return matched(text, first, stop, ...)
  end
  return function() return step(found(search(text, pattern, from, last))) end
end
function string.gsub(text, pattern, new, most)
  local kind, parts, from, last, made = type(new), {}, 1, nil, 0
  if kind ~= "string" and kind ~= "number" and kind ~= "table" and kind ~= "function" then
    error("bad replacement (a " .. kind .. ")")
  end
  while not most or made < most do
    local match = pack(search(text, pattern, from, last))
    local first, stop = match[1], match[2]
    if not first then break end
    local whole, value = sub(text, first, stop), nil
    if kind == "table" then
      value = new[match.n == 2 and whole or finished(match[3])]
    elseif kind == "function" then
      value = new(matched(text, found(unpack(match, 1, match.n))))
    else
      value = replace(new, "%%(.?)", function(mark)
        if mark == "%" then return mark end
        local place = tonumber(mark) or error("invalid use of '%' in replacement string")
        if place == 0 or place == 1 and match.n == 2 then return whole end
        return finished(match[place + 2]) or error("invalid capture index %" .. mark .. " in replacement string")
      end)
    end
    if value and type(value) ~= "string" and type(value) ~= "number" then
      error("invalid replacement value (a " .. type(value) .. ")")
    end
    made = made + 1
    parts[#parts + 1] = sub(text, from, first - 1)
    parts[#parts + 1] = value or whole
    from, last = stop + 1, stop
    if sub(pattern, 1, 1) == "^" then break end
  end
  parts[#parts + 1] = sub(text, from)
  return concat(parts), made
end

-- A place in a list, which a text may spell.
local function whole(place)
  return place and (tointeger(tonumber(place)) or error("a place in a list is a whole number"))
end
-- The items themselves: a metatable can make a list endless.
local function items(list, first, last)
  local plain = {}
  for i = whole(first) or 1, whole(last) or #list do
    local item = list[i]
    if item == nil then error("no item at " .. i) end
    plain[#plain + 1] = item
  end
  return plain
end
function table.concat(list, separator, first, last) return concat(items(list, first, last), separator) end
function table.unpack(list, first, last)
  if getmeta(list) == nil then return unpack(list, first, last) end
  local plain = {}
  first, last = first or 1, last or #list
  for i = first, last do plain[i - first + 1] = list[i] end
  return unpack(plain, 1, last - first + 1)
end
local function less(a, b) return a < b end
function table.sort(list, before)
  local sorted = items(list)
  sort(sorted, before or less)
  for i = 1, #sorted do list[i] = sorted[i] end
end
local append = table.insert
function table.insert(list, place, ...)
  if count("#", ...) ~= 1 then return append(list, place, ...) end
  local last = #list + 1
  place = whole(place)
  if place < 1 or place > last then error("position out of bounds") end
  for i = last, place + 1, -1 do list[i] = list[i - 1] end
  list[place] = ...
end
function table.remove(list, place)
  local last = #list
  place = whole(place) or last
  if place ~= last and (place < 1 or place > last + 1) then error("position out of bounds") end
  local removed = list[place]
  for i = place, last - 1 do list[i] = list[i + 1] end
  list[place > last and place or last] = nil
  return removed
end

-- The handler runs once the error has left what failed: no steps are counted before.
function xpcall(action, handler, ...)
  local results = pack(call(action, ...))
  if results[1] then return unpack(results, 1, results.n) end
  return false, (count(2, call(handler, results[2])))
end
function setmetatable(target, meta)
  if type(meta) == "table" and raw(meta, "__gc") ~= nil then error("__gc is not available") end
  return setmeta(target, meta)
end
function __FUNC__() return "" end
-- What the game hands over are tables already.
function dictToLuaTable(dictionary) return dictionary end
function arrayToLuaTable(array) return array end
-- A class is a table. Its second argument is the class that it extends, or a function that makes the node it is.
function class(name, base)
  local made = {__cname = name}
  made.__index = made
  if type(base) == "table" then
    made.super, made.__make = base, base.__make
    setmetatable(made, {__index = base})
  else
    made.__make = base
  end
  function made.new(...)
    local object
    if made.__make then
      object = made.__make(...)
      if not object then return nil end
      adopt(object, setmetatable({}, made))
    else
      object = setmetatable({}, made)
    end
    if object.ctor then object:ctor(...) end
    return object
  end
  return made
end

defineTableHelpers()

getmeta("").__metatable = "string"
-- Classes of which each event brings its own under the same name. The last one is there for the other folders, too.
local classes = {ActivityView = true, ActivityAdCellPlus = true, ActivityListCellSpritePlus = true, loadingui = true}
local globals, libraries, behind = _G, {string = string, table = table, math = math, utf8 = utf8}, {}
-- What the modules of a folder see of a table that all share.
local function view(shared, isOwn)
  local seen = {}
  behind[seen] = shared
  return setmeta(seen, {
    __index = shared,
    __newindex = function(_, name, value)
      local own = isOwn(name)
      if own or classes[name] then set(seen, name, value) end
      if not own then set(shared, name, value) end
    end,
    __pairs = function()
      return function(_, last)
        local name = next(shared, last)
        if name ~= nil then return name, seen[name] end
      end
    end,
    __metatable = "globals",
  })
end
function rawget(target, name)
  local value = raw(target, name)
  if value == nil and behind[target] then return raw(behind[target], name) end
  return value
end
function rawset(target, name, value)
  if not behind[target] then return set(target, name, value) end
  target[name] = value
  return target
end
local function namesOf(shared)
  local names = {}
  for name in next, shared do names[name] = true end
  return function(name) return names[name] end
end
local isStandard, isLibrarys = namesOf(globals), {}
for name, library in next, libraries do
  isLibrarys[name] = namesOf(library)
  globals[name] = nil
end
globals._G = nil
setmeta(globals, {__index = given, __metatable = "globals"})
return function()
  local seen = view(globals, function(name) return isStandard(name) or given(nil, name) ~= nil end)
  for name, library in next, libraries do set(seen, name, view(library, isLibrarys[name])) end
  set(seen, "_G", seen)
  return seen
end
)lua";

}  // namespace kingdom
