/*
 * Carries out one order on a scene object of its own. A local file is read on a worker and goes
 * straight to Take; a gateway call is answered in OnGetResources, either with the resource itself
 * or with a name that Download fetches over HTTP. Take turns bytes into a value for Deliver, which
 * files it and calls back. What goes wrong on the way ends in Fail. Both destroy the owner, so a
 * loader serves for a single load.
 */
#include "inhouse/resources/resource_loader.hpp"

#include "engine/base/number_text.hpp"
#include "engine/object/scene.hpp"
#include "engine/platform/worker.hpp"
#include "engine/storage/files.hpp"
#include "inhouse/replies.hpp"
#include "inhouse/resources/resource_manager.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/kinds/boxed.hpp"
#include "networking/vexl/ulog.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

using engine::Value;

ResourceLoader& ResourceLoader::For(ResourceOrder order) {
  engine::SceneObject* object = engine::NewSceneObject("resource loader");
  engine::KeepAlive(object);
  auto* loader = object->Add<ResourceLoader>();
  loader->_order = std::move(order);
  return *loader;
}

void ResourceLoader::LoadFromFile(const std::string& folder) {
  std::string path = folder + "/" + _order.key + "." + _order.extension,
              address = ResourceProtocol::File + path;
  Trace("WaitLoadResource: " + address + " " + NameOf(_order.kind));
  // The path is captured by value, so the read itself touches no member of the loader.
  engine::RunOnWorker(
      this, [path](const engine::StopFlag&) { return engine::files::Read(path); },
      [this, address](const std::optional<std::string>& bytes) {
        if (!bytes) return Fail("Cannot read " + address);
        Take(address, *bytes, _order.kind);
      });
}

// The handler covers the whole body, so a GatewayException thrown while sending ends the load like
// any other failure.
void ResourceLoader::LoadFromGateway() try {
  Trace(std::string("LoadFromGateway ResourceSource: ") + NameOf(_order.kind) +
        "  path: " + NameOf(_order.path) + " , key " + _order.key + " , ext: " + _order.extension);
  auto& manager = ResourceManager::Instance();
  // Both kinds travel as their enum numbers, so the order of ResourceType is part of what the
  // server must agree with.
  Value parameter = Value::Table({{"path", int32_t(_order.path)},
                                  {"key", _order.key},
                                  {"type", int32_t(_order.kind)},
                                  {"ext", _order.extension.empty() ? Value() : Value(_order.extension)}});
  Gateway::GetSender().Call(manager.serverClassName, manager.resourceLoadMethod, parameter,
                            {this, &ResourceLoader::OnGetResources});
} catch (const GatewayException& error) {
  Fail(error.what());
}

void ResourceLoader::OnGetResources(const Value& reply) {
  Trace("ResourceLoader.OnGetResource(key:" + _order.key + ") " + engine::TextForm(reply));
  // A url wins when the reply also has a result. A reply with neither is itself taken as the error
  // text.
  if (!reply["url"].IsNone()) {
    // The server's word replaces the order's: a reply without decode switches decoding off.
    _order.decode = reply["decode"] == Value(true);
    StartRoutine(Download(engine::TextForm(reply["url"])));
  } else if (!reply["result"].IsNone()) {
    Deliver(reply["result"]);
  } else {
    Fail(engine::TextForm(reply));
  }
}

static engine::HttpRequest DownloadRequest(ResourceType kind, const std::string& name) {
  std::string file = Gateway::File;
  // Each ".php" becomes ".ogg", so "load.php" gives "load.ogg". The loop ends because no
  // replacement brings a new ".php".
  for (size_t at; (at = file.find(".php")) != std::string::npos;) file.replace(at, 4, ".ogg");
  engine::HttpRequest request{engine::HttpRequest::Method::Post, Gateway::Host + Gateway::Path + file};
  request.fields = {{"r", NameOf(kind)}, {"n", name}};
  if (!Gateway::Key.empty()) request.fields.emplace_back(Gateway::KeyName, Gateway::Key);
  return request;
}

// The name is taken by value because a coroutine keeps its parameters across co_await, while a
// reference could dangle by then.
engine::Routine ResourceLoader::Download(std::string name) {
  engine::HttpRequest request = DownloadRequest(_order.kind, name);
  Trace("WaitLoadResource: " + request.url + " " + NameOf(_order.kind));
  auto transfer = engine::http::Send(request);
  co_await *transfer;
  if (transfer->Succeeded())
    Take(request.url, transfer->Body(), ResourceType::Resource);
  else
    Fail(transfer->IsHttpError() ? "HTTP " + std::to_string(transfer->Status()) : transfer->Error());
}

// Only textures are decoded here. Sounds and asset bundles are wrapped as they came, and other
// kinds stay a plain byte string.
static Value ContentOf(const std::string& key, const std::string& bytes, ResourceType kind) {
  if (kind == ResourceType::Assets) return Box(std::make_shared<AssetBundle>(AssetBundle{bytes}));
  if (kind == ResourceType::AudioClips)
    return Box(std::make_shared<EncodedAudioClip>(EncodedAudioClip{key, bytes}));
  if (kind != ResourceType::Textures) return bytes;
  auto pixels = engine::DecodePicture(bytes);
  if (!pixels) throw VexlExceptions("it is no picture");
  return Box(std::make_shared<engine::Texture>(key, std::move(*pixels)));
}

void ResourceLoader::Take(const std::string& address, const std::string& bytes, ResourceType as) {
  Trace("ResourceLoader " + address + " is OK.");
  Value resource;
  // Deliver stays outside the try, so an exception from the callback is not reported as a failed
  // load.
  try {
    resource = _order.decode ? Serializer().Decode(bytes) : ContentOf(_order.key, bytes, as);
  } catch (const std::exception& error) {
    return Fail(error.what());
  }
  Deliver(resource);
}

// Files the resource before the callback runs, so the callback already finds it in its cache.
void ResourceLoader::Deliver(const Value& resource) {
  engine::Destroy(Owner());
  _order.callback(_order.key, ResourceManager::Instance().AddResource(_order.key, resource));
}

// Calls onFailure in place of the callback; for loads begun by ResourceManager::Get, this is what
// takes the placeholder out again.
void ResourceLoader::Fail(const std::string& error) {
  ULog::Log("ResourceLoader.WaitLoadResources : " + error);
  engine::Destroy(Owner());
  _order.onFailure();
}

}  // namespace VEXL
