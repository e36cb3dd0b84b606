#pragma once
#include <map>
#include <optional>

#include "engine/render/texture.hpp"
#include "inhouse/manager.hpp"
#include "inhouse/resources/resource_types.hpp"

namespace VEXL {

// Resources by their keys, from files below Gateway::BasePath or from the server. Whoever asks gets an answer
// at once, also through the callback: the resource, or a placeholder. The one whose request began a load is
// called again when it has come. After a failed load the key can be asked for anew.
class ResourceManager : public Manager<ResourceManager> {
 public:
  using Key = const std::string&;
  using Extension = const std::optional<std::string>&;
  using Cache = std::map<std::string, engine::Value>;
  using Texture = std::shared_ptr<engine::Texture>;
  using AudioClip = std::shared_ptr<EncodedAudioClip>;

  std::string textureExtension = "png", audioExtension = "ogg";
  bool textureEncoded = false, audioEncoded = false;  // their files are messages of the binary format
  std::string serverClassName = "ResourceManager", resourceLoadMethod = "LoadResource";
  GatewayType resourceGateway = GatewayType::Www;  // File: local files
  Cache AssetBundles, Textures, AudioClips, Meshes, GameObjects, Materials, GuiSkins, UnknowTypes;

  // Of the kinds AudioClips, Icons, Meshes and Textures; others throw.
  engine::Value GetResource(Key key, Extension extension, bool decode, ResourceType typeForPath,
                            ResourceType resourceTypes, OnGetResource callback);
  engine::ValueList GetResources(const std::vector<std::string>& keys,
                                 const std::vector<std::optional<std::string>>& extensions,
                                 const std::vector<bool>& decodes,
                                 const std::vector<ResourceType>& typeForPaths,
                                 const std::vector<ResourceType>& resourceTypes, OnGetResource callback);

  // Whatever the path, from the folder of the textures.
  Texture GetTexture(Key key, OnGetResource callback, ResourceSource path = ResourceType::Textures);
  Texture GetTexture(Key key, OnGetResource callback, bool decode,
                     ResourceSource path = ResourceType::Textures);
  Texture GetTexture(Key key, Extension extension, OnGetResource callback, bool decode, ResourceSource path);
  void LoadTexture(Key key) { GetTexture(key, {}); }
  void LoadTextures(const std::vector<std::string>& keys);
  void LoadTextures(Extension extension, OnGetResource callback,
                    ResourceSource path);  // a folder of the server
  void RemoveTexture(Key key);             // and frees it

  AudioClip GetAudioClip(Key key, OnGetResource callback);
  AudioClip GetAudioClip(Key key, OnGetResource callback, ResourceSource path);
  AudioClip GetAudioClip(Key key, OnGetResource callback, bool decode,
                         ResourceSource path = ResourceType::AudioClips);
  AudioClip GetAudioClip(Key key, Extension extension, OnGetResource callback, bool decode,
                         ResourceSource path);
  void RemoveAudioClip(Key key) { AudioClips.erase(key); }

  engine::Value AddResource(Key key, const engine::Value& resource);  // to the cache of its kind

 private:
  struct Request;
  engine::Value Get(Cache& cache, const engine::Value& placeholder, Request request);
  Request RequestFor(Key key, std::string extension, bool decode, ResourceType path, ResourceType kind,
                     OnGetResource callback) const;
  const engine::Value& SharedPlaceholder(ResourceType kind);
  Cache& CacheFor(const engine::Value& resource);

  std::map<ResourceType, engine::Value> ResourcesNewObject;
};

}  // namespace VEXL
