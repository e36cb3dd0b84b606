#pragma once
#include <memory>
#include <vector>

namespace AshvarKradel::Contents {

struct PlayerBooster;

// Bundles of rewards that the server holds for the player, a mail's attachments for instance. They are
// revealed like boosters.
struct IContentPackService {
  virtual ~IContentPackService() = default;
  virtual const std::vector<std::shared_ptr<PlayerBooster>>& PacksAsBoosters() const = 0;
  virtual void RefreshContentPacks() = 0;  // and reveals one, unless a booster is being opened
};

}  // namespace AshvarKradel::Contents
