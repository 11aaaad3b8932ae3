# Lua 5.4 as the target `kingdom_lua`, which a game may also define itself. A game often links another Lua, so in a
# static layer all functions of this one get names of their own: `lua_pcallk` is `kingdom_lua_pcallk`.
find_package(PkgConfig REQUIRED)
pkg_check_modules(LUA REQUIRED IMPORTED_TARGET lua5.4)
find_library(LUA_ARCHIVE liblua5.4.a HINTS ${LUA_LIBRARY_DIRS})
if(BUILD_SHARED_LIBS OR NOT LUA_ARCHIVE OR NOT CMAKE_OBJCOPY)
  add_library(kingdom_lua ALIAS PkgConfig::LUA)
  return()
endif()

execute_process(COMMAND ${CMAKE_NM} --extern-only --defined-only --format=posix ${LUA_ARCHIVE}
  OUTPUT_VARIABLE symbols COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "\nlua[A-Za-z0-9_]+ " names "${symbols}")
foreach(name ${names})
  string(STRIP ${name} name)
  string(APPEND renamed "${name} kingdom_${name}\n")
  string(APPEND header "#define ${name} kingdom_${name}\n")
endforeach()
set(own ${CMAKE_CURRENT_BINARY_DIR}/lua)
file(WRITE ${own}/names "${renamed}")
file(CONFIGURE OUTPUT ${own}/lua.hpp CONTENT "${header}#include \"${LUA_INCLUDE_DIRS}/lua.hpp\"\n" @ONLY)
execute_process(COMMAND ${CMAKE_OBJCOPY} --redefine-syms=${own}/names ${LUA_ARCHIVE} ${own}/liblua.a
  COMMAND_ERROR_IS_FATAL ANY)
add_library(kingdom_lua STATIC IMPORTED)
set_target_properties(kingdom_lua PROPERTIES IMPORTED_LOCATION ${own}/liblua.a INTERFACE_INCLUDE_DIRECTORIES ${own})
