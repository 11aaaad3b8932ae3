/*
 * Writes a module's text below the writable path and then notes its SHA-256; a failed write throws
 * before a digest is recorded.
 */
#include "host/scripts.h"

#include "engine/Engine.h"
#include "value/Digest.h"

namespace kingdom {

void unpackScript(ReferenceHost& host, const std::string& file, std::string_view text) {
  const auto& files = engine().files;
  if (!files.write(files.getWritablePath() + "lua/" + file, text)) throw Error("\"" + file + "\" cannot be written");
  if (!host.data.has("scriptDigests")) host.data.set("scriptDigests", Value::dictionary());
  Value digests = host.data["scriptDigests"];
  digests.set(file, sha256Hex(text));
}

}  // namespace kingdom
