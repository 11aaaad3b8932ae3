#pragma once

#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "host/scripts.h"
#include "script/Runtime.h"

namespace kingdom {

/// The layer with modules that the test writes.
class ScriptTest : public GameTest {
 protected:
  ScriptTest() {
    engine.files = Files(folder.path);
    engine.defaults.setIntegerForKey("script.seconds", 60);  // a busy machine must not end what a test runs
  }

  /// What a module of that name returns that has just arrived.
  Value run(const std::string& text, const std::string& module = "sample") {
    unpackScript(game, scriptFile(module), text);
    auto& scripts = ScriptRuntime::getInstance();
    scripts.forget(module);
    return scripts.import(module).value_or("absent");
  }
  std::string failure(const std::string& text) {
    try {
      run(text);
    } catch (const Error& error) {
      return error.what();
    }
    return "";
  }

  const TemporaryFolder folder;
};

}  // namespace kingdom
