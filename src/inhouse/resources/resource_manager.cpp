/*
 * Hands out resources at once from caches and starts a load for a key that is new. The getters
 * choose a cache, a placeholder and a request, and Get does the shared work: it enters the
 * placeholder under the key, which also marks the load as begun, and answers the caller. When the
 * loader has the resource it calls AddResource, which files by what the value holds and so
 * replaces a placeholder of the same kind. A failed load removes its placeholder instead.
 */
#include "inhouse/resources/resource_manager.hpp"

#include "inhouse/replies.hpp"
#include "inhouse/resources/resource_loader.hpp"
#include "networking/vexl/kinds/engine_bodies.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

using engine::Value;

// An order for the loader, and where to send it. The folder is filled in for gateway requests too,
// but only a file load reads it.
struct ResourceManager::Request {
  ResourceOrder order;
  bool fromFile;
  std::string folder;  // of the file
};

// Makes a new object on each call. Placeholders are told apart by identity, so a real picture of 1
// by 1 pixels is not mistaken for one.
static Value EmptyTexture() {
  return Box(std::make_shared<engine::Texture>("", engine::Pixels{1, 1, {engine::Color32()}}));
}

static Value SilentClip(std::string name) {
  return Box(std::make_shared<EncodedAudioClip>(EncodedAudioClip{std::move(name), ""}));
}

static std::string BaseFolder() {
  std::string folder = Gateway::BasePath;
  std::erase(folder, ':');
  return folder;
}

// Judges the text alone: "ui/button" passes, while "a..b" is refused although it names no parent
// folder.
static bool LeavesItsFolder(const std::string& name) {
  return name.find("..") != std::string::npos || name.find(':') != std::string::npos || name.starts_with('/');
}

// Leaves onFailure unset, because only Get knows the cache and the placeholder it has to clear.
ResourceManager::Request ResourceManager::RequestFor(Key key, std::string extension, bool decode,
                                                     ResourceType path, ResourceType kind,
                                                     OnGetResource callback) const {
  return {{key, std::move(extension), path, kind, decode, std::move(callback)},
          resourceGateway == GatewayType::File,
          BaseFolder() + "/" + FolderOf(path)};
}

Value ResourceManager::Get(Cache& cache, const Value& placeholder, Request request) {
  ResourceOrder& order = request.order;
  // Tested before the cache is touched, so a refused key leaves no entry. The extension is tested
  // with a dot before it, as the loader will write it: "./x" passes alone, but "a../x" shows the
  // two dots.
  if (request.fromFile && (LeavesItsFolder(order.key) || LeavesItsFolder("a." + order.extension)))
    throw VexlExceptions("a resource outside its folder: " + order.key);
  // Only a new key starts a load. A later request gets whatever the entry holds now, and its
  // callback is not kept for the load under way.
  auto [entry, isNew] = cache.try_emplace(order.key, placeholder);
  // Copied before the load starts: a gateway call that fails at once erases the entry, and the
  // iterator would then be invalid.
  Value result = entry->second;
  if (isNew) {
    // Erases only while the entry still holds this placeholder, so a resource filed under the key
    // in the meantime stays.
    order.onFailure = {this, [&cache, placeholder, key = order.key] {
                         if (cache.contains(key) && cache[key].IsSame(placeholder)) cache.erase(key);
                       }};
    if (request.fromFile)
      ResourceLoader::For(order).LoadFromFile(request.folder);
    else
      ResourceLoader::For(order).LoadFromGateway();
  }
  // The loader was given a copy of the order, so the callback is still here for the immediate
  // answer.
  order.callback(order.key, result);
  return result;
}

// One placeholder per kind, shared by the keys that GetResource asks for. The table is filled
// once, on first use, and not changed afterwards, so the returned reference stays valid.
const Value& ResourceManager::SharedPlaceholder(ResourceType kind) {
  using enum ResourceType;
  if (ResourcesNewObject.empty())
    ResourcesNewObject = {{AudioClips, SilentClip("newClip")},
                          {Icons, EmptyTexture()},
                          {Meshes, EmptyTexture()},
                          {Textures, EmptyTexture()}};
  // Without this test the lookup below would insert an empty value for an unlisted kind.
  if (!ResourcesNewObject.contains(kind))
    throw VexlExceptions(std::string("no placeholder for ") + NameOf(kind));
  return ResourcesNewObject[kind];
}

Value ResourceManager::GetResource(Key key, Extension extension, bool decode, ResourceType typeForPath,
                                   ResourceType resourceTypes, OnGetResource callback) {
  const Value& placeholder = SharedPlaceholder(resourceTypes);
  bool isSound = resourceTypes == ResourceType::AudioClips;
  std::string ending = extension.value_or(textureExtension);
  // A sound asked for with no extension, or with that of the textures, gets the one for sounds:
  // with the defaults, both none and "png" end as "ogg".
  if (isSound && ending == textureExtension) ending = audioExtension;
  // Icons and meshes wait in Textures as well, so an icon and a texture with the same key share
  // one entry.
  Cache& cache = isSound ? AudioClips : Textures;
  if (!cache.contains(key))
    Trace("ResourceManager.GetResource:( " + key + "," + extension.value_or("") + "," +
          (decode ? "True," : "False,") + NameOf(typeForPath) + "," + NameOf(resourceTypes) + ")");
  return Get(cache, placeholder,
             RequestFor(key, ending, decode, typeForPath, resourceTypes, std::move(callback)));
}

// The lists run in parallel and keys sets the length. A shorter list makes at() throw, after the
// earlier keys have already been asked for.
engine::ValueList ResourceManager::GetResources(const std::vector<std::string>& keys,
                                                const std::vector<std::optional<std::string>>& extensions,
                                                const std::vector<bool>& decodes,
                                                const std::vector<ResourceType>& typeForPaths,
                                                const std::vector<ResourceType>& resourceTypes,
                                                OnGetResource callback) {
  engine::ValueList resources;
  for (size_t i = 0; i < keys.size(); ++i)
    resources.push_back(GetResource(keys[i], extensions.at(i), decodes.at(i), typeForPaths.at(i),
                                    resourceTypes.at(i), callback));
  return resources;
}

// ---- textures

ResourceManager::Texture ResourceManager::GetTexture(Key key, OnGetResource callback, ResourceSource) {
  // Goes through GetResource and so shows the shared placeholder, which RemoveTexture has to
  // spare.
  return Unbox<Texture>(GetResource(key, textureExtension, textureEncoded, ResourceType::Textures,
                                    ResourceType::Textures, std::move(callback)));
}

ResourceManager::Texture ResourceManager::GetTexture(Key key, OnGetResource callback, bool decode,
                                                     ResourceSource path) {
  return GetTexture(key, std::nullopt, std::move(callback), decode, path);
}

ResourceManager::Texture ResourceManager::GetTexture(Key key, Extension extension, OnGetResource callback,
                                                     bool decode, ResourceSource path) {
  // Brings a placeholder of its own, which RemoveTexture may destroy because no other key shows
  // it.
  return Unbox<Texture>(Get(Textures, EmptyTexture(),
                            RequestFor(key, extension.value_or(textureExtension), decode, path,
                                       ResourceType::Textures, std::move(callback))));
}

void ResourceManager::LoadTextures(const std::vector<std::string>& keys) {
  for (Key key : keys) LoadTexture(key);
}

// Goes past Get: no placeholder is entered, and the gateway is asked whatever resourceGateway
// says. What comes is filed under the empty key.
void ResourceManager::LoadTextures(Extension extension, OnGetResource callback, ResourceSource path) {
  ResourceLoader::For(
      {"", extension.value_or(textureExtension), path, ResourceType::Textures, true, std::move(callback)})
      .LoadFromGateway();
}

// Does not stop a load under way; when that arrives, the key is filed again.
void ResourceManager::RemoveTexture(Key key) {
  auto entry = Textures.extract(key);
  if (!entry) return;
  for (auto& [kind, placeholder] : ResourcesNewObject)
    if (placeholder.IsSame(entry.mapped())) return;  // other keys show it too
  // Dropping the entry alone would leave the texture alive for as long as someone holds a pointer
  // to it.
  Unbox<Texture>(entry.mapped())->DestroyNow();
}

// ---- sounds

ResourceManager::AudioClip ResourceManager::GetAudioClip(Key key, OnGetResource callback) {
  Request request = RequestFor(key, audioExtension, audioEncoded, ResourceType::AudioClips,
                               ResourceType::AudioClips, std::move(callback));
  // This form follows the gateway's own kind, and counts on a base path that ends in its slash.
  request.fromFile = Gateway::DefaultGateway() == GatewayType::File;
  // RequestFor puts a slash between the two parts, this form does not: "data/" gives "data/sound".
  request.folder = BaseFolder() + FolderOf(ResourceType::AudioClips);
  return Unbox<AudioClip>(Get(AudioClips, SilentClip("newAudioClip"), std::move(request)));
}

ResourceManager::AudioClip ResourceManager::GetAudioClip(Key key, OnGetResource callback,
                                                         ResourceSource path) {
  return GetAudioClip(key, std::move(callback), audioEncoded, path);
}

ResourceManager::AudioClip ResourceManager::GetAudioClip(Key key, OnGetResource callback, bool decode,
                                                         ResourceSource path) {
  return GetAudioClip(key, audioExtension, std::move(callback), decode, path);
}

ResourceManager::AudioClip ResourceManager::GetAudioClip(Key key, Extension extension, OnGetResource callback,
                                                         bool decode, ResourceSource path) {
  // Unlike the shorter forms, this one does not fall back on audioExtension; the gateway then gets
  // an empty Value as the extension.
  return Unbox<AudioClip>(Get(
      AudioClips, SilentClip("newAudioClip"),
      RequestFor(key, extension.value_or(""), decode, path, ResourceType::AudioClips, std::move(callback))));
}

// ---- filing

ResourceManager::Cache& ResourceManager::CacheFor(const Value& resource) {
  // Goes by what the value holds, not by the kind that was ordered. Whatever matches none of the
  // types, such as plain bytes, goes to UnknowTypes.
  if (Peek<AudioClip>(resource)) return AudioClips;
  if (Peek<Texture>(resource)) return Textures;
  if (Peek<std::shared_ptr<GuiSkin>>(resource)) return GuiSkins;
  if (Peek<std::shared_ptr<Material>>(resource)) return Materials;
  if (Peek<std::shared_ptr<engine::Mesh>>(resource)) return Meshes;
  if (Peek<std::shared_ptr<AssetBundle>>(resource)) return AssetBundles;
  if (Peek<engine::Ref<engine::SceneObject>>(resource)) return GameObjects;
  return UnknowTypes;
}

// Overwrites an entry that is already there, which is how a loaded resource takes the place of its
// placeholder.
Value ResourceManager::AddResource(Key key, const Value& resource) {
  if (auto* object = Peek<engine::Ref<engine::SceneObject>>(resource)) engine::KeepAlive(object->get());
  return CacheFor(resource)[key] = resource;
}

}  // namespace VEXL
