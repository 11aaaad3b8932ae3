#include "script/prelude.h"

namespace kingdom {

const std::string_view prelude = R"lua(
local adopt, search = ...
local rep, sub, replace, concat, sort = string.rep, string.sub, string.gsub, table.concat, table.sort
local setmeta, raw, count, pack, unpack = setmetatable, rawget, select, table.pack, table.unpack
-- Modules may give these names another meaning, but not for what follows.
local type, error, tonumber = type, error, tonumber

function string.rep(text, times, separator)
  if text == "" and (separator or "") == "" then return "" end
  return rep(text, times, separator)
end

-- What a match gives: its captures or, without any, all of it.
local function matched(text, first, last, ...)
  if first and count("#", ...) == 0 then return sub(text, first, last) end
  if first then return ... end
  return nil
end
function string.find(text, pattern, from, plain) return search(text, pattern, from, nil, plain) end
function string.match(text, pattern, from) return matched(text, search(text, pattern, from)) end
function string.gmatch(text, pattern, from)
  if sub(pattern, 1, 1) == "^" then pattern = "%" .. pattern end
  local last
  local function step(first, stop, ...)
    if first then from, last = stop + 1, stop end
    return matched(text, first, stop, ...)
  end
  return function() return step(search(text, pattern, from, last)) end
end
function string.gsub(text, pattern, new, most)
  local kind, parts, from, last, made = type(new), {}, 1, nil, 0
  if kind ~= "string" and kind ~= "number" and kind ~= "table" and kind ~= "function" then
    error("bad replacement (a " .. kind .. ")")
  end
  while not most or made < most do
    local found = pack(search(text, pattern, from, last))
    local first, stop = found[1], found[2]
    if not first then break end
    local whole, value = sub(text, first, stop), nil
    if kind == "table" then
      value = new[found[3] or whole]
    elseif kind == "function" then
      value = new(matched(text, unpack(found, 1, found.n)))
    else
      value = replace(new, "%%(.?)", function(mark)
        if mark == "%" then return mark end
        local place = tonumber(mark) or error("invalid use of '%' in replacement string")
        if place == 0 or place == 1 and found.n == 2 then return whole end
        return found[place + 2] or error("invalid capture index %" .. mark .. " in replacement string")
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

-- The items themselves: a metatable can make a list endless.
local function items(list, first, last)
  local plain = {}
  for i = first or 1, last or #list do plain[#plain + 1] = list[i] or error("no item at " .. i) end
  return plain
end
function table.concat(list, separator, first, last) return concat(items(list, first, last), separator) end
function table.sort(list, before)
  local sorted = items(list)
  sort(sorted, before)
  for i = 1, #sorted do list[i] = sorted[i] end
end
local append = table.insert
function table.insert(list, place, ...)
  if count("#", ...) ~= 1 then return append(list, place, ...) end
  local last = #list + 1
  if place < 1 or place > last then error("position out of bounds") end
  for i = last, place + 1, -1 do list[i] = list[i - 1] end
  list[place] = ...
end
function table.remove(list, place)
  local last = #list
  place = place or last
  if place ~= last and (place < 1 or place > last + 1) then error("position out of bounds") end
  local removed = list[place]
  for i = place, last - 1 do list[i] = list[i + 1] end
  list[place > last and place or last] = nil
  return removed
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
)lua";

}  // namespace kingdom
