#include "networking/vexl/managers/plugin_manager.hpp"

#include <map>

#include "engine/object/object.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/gateway/gateway.hpp"
#include "networking/vexl/ulog.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

IVexlPlugin::~IVexlPlugin() = default;
VexlExceptions::VexlExceptions(const std::string& message) : std::runtime_error(message) {}

using Handler = PluginManager::PluginHandler;
static std::map<std::string, Handler> Handlers, Removers;
static std::vector<engine::Ref<IVexlPlugin>> Plugins;

static bool Accept(IVexlPlugin&) {
  return true;
}

// The library's own types come first; nobody can take them over.
static Handler Choose(const std::string& type, Handler serializer, Handler gateway,
                      const std::map<std::string, Handler>& others) {
  if (type == UPluginType::Serialize) return serializer;
  if (type == UPluginType::Gateway) return gateway;
  if (type == UPluginType::Plugin || type == UPluginType::Language || type == UPluginType::Quality)
    return Accept;
  auto found = others.find(type);
  return found == others.end() ? nullptr : found->second;
}

void PluginManager::RegisterPluginHandler(const std::string& pluginType, PluginHandler handler,
                                          PluginRemover remover) {
  Handlers.try_emplace(pluginType, std::move(handler));
  Removers.try_emplace(pluginType, std::move(remover));
}

void PluginManager::UnRegisterPluginHandler(const std::string& pluginType) {
  Handlers.erase(pluginType);
  Removers.erase(pluginType);
}

std::vector<std::string> PluginManager::GetVexlPluginTypes() {
  return {UPluginType::Plugin,  UPluginType::Serialize, UPluginType::Language,
          UPluginType::Gateway, UPluginType::File,      UPluginType::Quality};
}

static bool IsAdded(const IVexlPlugin& plugin) {
  std::erase(Plugins, nullptr);
  return std::count(Plugins.begin(), Plugins.end(), &plugin) > 0;
}

void PluginManager::AddPlugin(IVexlPlugin& plugin) {
  plugin.Activate();
  std::string type = plugin.PluginType();
  Handler handler = Choose(type, Serializer::PluginHandler, Gateway::PluginHandler, Handlers);
  if (!handler)
    throw PluginManagerException("Not find PluginHandler for type '" + type +
                                 "'. \nPlease use PluginManager.RegisterPluginHandler before. ");
  handler(plugin);
  if (!IsAdded(plugin)) Plugins.push_back(&plugin);
  plugin.Added();
}

void PluginManager::RemovePlugin(IVexlPlugin& plugin) {
  if (!IsAdded(plugin)) return;
  plugin.Remove();
  std::string type = plugin.PluginType();
  Handler remover = Choose(type, Serializer::PluginRemove, Gateway::PluginRemove, Removers);
  if (!remover)
    throw PluginManagerException("Not find Removers for type ." + type +
                                 ". \nPlease use PluginManager.RegisterPluginHandler before. ");
  remover(plugin);
  std::erase(Plugins, &plugin);
}

bool PluginManager::PluginExists(const IVexlPlugin& plugin) {
  if (IsAdded(plugin)) return true;
  for (auto& added : Plugins) ULog::Log(added->PluginType());
  return false;
}

}  // namespace VEXL
