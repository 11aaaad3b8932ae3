/*
 * Hashes a text with OpenSSL's SHA-256 and spells out the digest in hexadecimal.
 */
#include "value/Digest.h"

#include <openssl/evp.h>

#include "value/Object.h"

namespace kingdom {

std::string sha256Hex(std::string_view text) {
  unsigned char bytes[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(text.data(), text.size(), bytes, &length, EVP_sha256(), nullptr)) throw Error("digest not available");
  std::string hex;
  for (unsigned i = 0; i < length; ++i) {
    // The high four bits come first: 0x2F becomes "2f".
    hex += "0123456789abcdef"[bytes[i] >> 4];
    hex += "0123456789abcdef"[bytes[i] & 15];
  }
  return hex;
}

}  // namespace kingdom
