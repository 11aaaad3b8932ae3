#include "script/objects.h"

#include "script/nodes.h"
#include "script/values.h"

namespace kingdom {

namespace {

using Place = std::list<Ref<Object>>::iterator;

/// Where an object of the scripts stands among those that they hold; at the end when it has been given back.
Place& placeAt(lua_State* L, int index) { return *static_cast<Place*>(lua_touserdata(L, index)); }

ScriptFields* fieldsOf(lua_State* L, int index) { return dynamic_cast<ScriptFields*>(heldAt(L, index).get()); }

/// The table with the fields of a node of these scripts, if it has one.
bool pushFields(lua_State* L, int index) {
  const auto* node = fieldsOf(L, index);
  if (!node || !node->fields || node->fields->table->state.lock().get() != &stateOf(L)) return false;
  lua_rawgeti(L, LUA_REGISTRYINDEX, node->fields->table->id);
  return true;
}

int indexObject(lua_State* L) {
  if (pushFields(L, 1)) {
    lua_pushvalue(L, 2);
    lua_gettable(L, -2);
    if (!lua_isnil(L, -1)) return 1;
  }
  lua_pushvalue(L, 2);
  lua_rawget(L, lua_upvalueindex(1));
  return 1;
}

int writeObject(lua_State* L) {
  if (!pushFields(L, 1)) return luaL_error(L, "an object of the game takes no fields");
  lua_pushvalue(L, 2);
  lua_pushvalue(L, 3);
  lua_rawset(L, -3);
  return 0;
}

int sameObject(lua_State* L) {
  const bool both = lua_isuserdata(L, 1) && lua_isuserdata(L, 2);
  lua_pushboolean(L, both && heldAt(L, 1) == heldAt(L, 2));
  return 1;
}

/// Lua gives an object back. Scripts may still reach its place.
int dropObject(lua_State* L) {
  return bridged(L, [L] {
    auto& objects = stateOf(L).objects;
    const Place place = std::exchange(placeAt(L, 1), objects.end());
    const auto dropped = *place;
    objects.erase(place);
    return 0;
  });
}

/// A part of somebody else's screen counts on all that it lies in, so that lives as long as a module holds the part.
struct Surroundings {
  Surroundings(Node& part, std::shared_ptr<Limits> limits)
      : nodes(part.lineage()), held(std::move(limits), sizeof(*this) + nodes.size() * sizeof(nodes[0])) {}
  const std::vector<Ref<Node>> nodes;
  const Held held;
};

Value ask(Object& object, const Arguments& a, bool packed) {
  const std::string operation = a[0].text();
  const Arguments given = packed ? unpacked(a[1]) : after(a, 1);
  checkNames(given);
  const auto opened = operation.starts_with("addPopup") ? given[0].object<Node>() : nullptr;
  if (opened) checkNoPart(*opened);
  return packed ? object.comFunc(operation, a[1]) : object.call(operation, given);
}

/// A method of every object: object:name(arguments).
void defineMethod(lua_State* L, const std::string& name, std::function<Value(Object&, const Arguments&)> method) {
  push(L, Value([method = std::move(method), name](const Arguments& all) -> Value {
         const auto self = all[0].object();
         if (!self) throw Error("\"" + name + "\" needs its object: write object:" + name + "(...)");
         return method(*self, after(all, 1));
       }));
  lua_setfield(L, -2, name.c_str());
}

}  // namespace

void pushObject(lua_State* L, Ref<Object> object) {
  auto* node = dynamic_cast<Node*>(object.get());
  if (node) see(*node);
  // What is made for a module isn't on the stage yet.
  if (node && !node->isRunning() && !stateOf(L).limits->isWeighed(object)) weighAll(*node);
  if (node && !isOfModules(*node)) object = {std::make_shared<Surroundings>(*node, stateOf(L).limits), node};
  auto& objects = stateOf(L).objects;
  const Place place = objects.insert(objects.end(), std::move(object));
  new (lua_newuserdatauv(L, sizeof(Place), 0)) Place(place);
  luaL_setmetatable(L, "object");
}

Ref<Object> heldAt(lua_State* L, int index) {
  const Place place = placeAt(L, index);
  return place == stateOf(L).objects.end() ? nullptr : refTo(**place);
}

void defineObjects(lua_State* L) {
  luaL_newmetatable(L, "object");
  // First of all: only objects that are made after it are given back.
  lua_pushcfunction(L, dropObject);
  lua_setfield(L, -2, "__gc");
  lua_newtable(L);
  defineMethod(L, "call", [](Object& self, const Arguments& a) { return ask(self, a, false); });
  defineMethod(L, "comFunc", [](Object& self, const Arguments& a) { return ask(self, a, true); });
  defineMethod(L, "getProperty", [](Object& self, const Arguments& a) { return self.getProperty(a[0].text()); });
  defineMethod(L, "setProperty", [](Object& self, const Arguments& a) -> Value {
    self.setProperty(a[0].text(), a[1]);
    return {};
  });
  for (const auto& [name, operation] : nodeOperations()) {
    defineMethod(L, name, [&operation = operation](Object& self, const Arguments& a) {
      auto* node = dynamic_cast<Node*>(&self);
      if (!node) throw Error("a " + std::string(self.kind()) + " is no node");
      return operation(*node, a);
    });
  }
  lua_pushcclosure(L, indexObject, 1);
  lua_setfield(L, -2, "__index");
  lua_pushcfunction(L, writeObject);
  lua_setfield(L, -2, "__newindex");
  lua_pushcfunction(L, sameObject);
  lua_setfield(L, -2, "__eq");
  lua_pushliteral(L, "object");
  lua_setfield(L, -2, "__metatable");
  lua_pop(L, 1);
}

int adopt(lua_State* L) {
  return bridged(L, [L] {
    auto* node = lua_isuserdata(L, 1) ? fieldsOf(L, 1) : nullptr;
    if (!node) throw Error("a class extends create(\"Node\") or create(\"PopupBaseView\")");
    node->fields = make<ScriptObject>(refAt(L, 2));
    return 0;
  });
}

}  // namespace kingdom
