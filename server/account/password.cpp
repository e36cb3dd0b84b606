#include "server/account/password.hpp"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <stdexcept>

#include "engine/base/secure_random.hpp"
#include "engine/format/base64.hpp"

namespace server {

// Slowness protects a file that is stolen. A world that is never saved can do without.
static constexpr int32_t kRoundsOnDisk = 600'000, kRoundsInMemory = 10;
static constexpr size_t kSaltBytes = 16, kHashBytes = 32;

static std::string Hash(const std::string& password, const std::string& salt, int32_t rounds) {
  std::string hash(kHashBytes, 0);
  if (!PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), reinterpret_cast<const uint8_t*>(salt.data()),
                         int(salt.size()), rounds, EVP_sha256(), int(hash.size()),
                         reinterpret_cast<uint8_t*>(hash.data())))
    throw std::runtime_error("a password can't be hashed");
  return engine::ToBase64(hash);
}

void SetPassword(const World& world, ValueTable& player, const std::string& password) {
  int32_t rounds = world.IsSaved() ? kRoundsOnDisk : kRoundsInMemory;
  std::string salt = engine::ToBase64(engine::SecureRandomBytes(kSaltBytes));
  player.Set("password",
             ValueTable{{"rounds", rounds}, {"salt", salt}, {"hash", Hash(password, salt, rounds)}});
}

bool IsPasswordOf(const ValueTable& player, const std::string& password) {
  const Value& kept = player["password"];
  if (!kept.IsTable()) return false;
  std::string hash = Hash(password, kept["salt"].AsText(), kept["rounds"].AsInt());
  const std::string& right = kept["hash"].AsText();
  return hash.size() == right.size() && CRYPTO_memcmp(hash.data(), right.data(), hash.size()) == 0;
}

void HashReadablePasswords(World& world) {
  for (const Value& player : world.players.All())
    if (player["password"].IsText()) SetPassword(world, player.AsTable(), player["password"].AsText());
  world.Save();
}

}  // namespace server
