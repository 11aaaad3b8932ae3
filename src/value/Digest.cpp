#include "value/Digest.h"

#include <openssl/evp.h>

#include "value/Object.h"

namespace kingdom {

namespace {

std::string hexDigest(std::string_view text, const EVP_MD* method) {
  unsigned char bytes[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(text.data(), text.size(), bytes, &length, method, nullptr)) throw Error("digest not available");
  std::string hex;
  for (unsigned i = 0; i < length; ++i) {
    hex += "0123456789abcdef"[bytes[i] >> 4];
    hex += "0123456789abcdef"[bytes[i] & 15];
  }
  return hex;
}

}  // namespace

std::string md5Hex(std::string_view text) { return hexDigest(text, EVP_md5()); }
std::string sha256Hex(std::string_view text) { return hexDigest(text, EVP_sha256()); }

}  // namespace kingdom
