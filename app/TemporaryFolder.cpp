/*
 * Makes a uniquely named folder in the system's temporary directory and removes it with its
 * contents when the object ends.
 */
#include "TemporaryFolder.h"

#include <cstdlib>
#include <filesystem>

#include "value/Object.h"

namespace kingdom {

TemporaryFolder::TemporaryFolder() : path((std::filesystem::temp_directory_path() / "kingdom-XXXXXX").string()) {
  // mkdtemp replaces the X's in place, so path holds the real name afterwards.
  if (!mkdtemp(path.data())) throw Error("no temporary folder can be made");
}

TemporaryFolder::~TemporaryFolder() {
  std::error_code ignored;
  // With an error code given, a failed removal does not throw out of the destructor.
  std::filesystem::remove_all(path, ignored);
}

}  // namespace kingdom
