#include "engine/object/asset.hpp"

#include "engine/object/engine.hpp"

namespace engine {

// Ids lie this far apart so that an id plus a small number is never another asset's.
static constexpr int kIdStep = 1024;

Asset::~Asset() = default;

AssetLibrary& AssetLibrary::Current() {
  return Engine::Current().Assets();
}

void AssetLibrary::Keep(std::unique_ptr<Asset> asset, std::string name) {
  asset->_name = std::move(name);
  asset->_id = kIdStep * int(_assets.size() + 1);
  Asset& added = *asset;
  _assets.push_back(std::move(asset));
  added.OnLoaded();
}

}  // namespace engine
