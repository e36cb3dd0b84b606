#include "networking/vexl/gateway/gateway.hpp"

#include <map>

#include "engine/base/number_text.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

namespace VEXL {

std::string Gateway::AppParameter = "u_app_param";
std::string Gateway::AppName;
std::string Gateway::KeyName = "PHPSESSID";
std::string Gateway::Key;
std::string Gateway::Host, Gateway::Path, Gateway::File;
int Gateway::port = 0;
std::string Gateway::BasePath;

static GatewayType defaultGateway = GatewayType::Www;
static std::map<std::string, engine::Ref<IRemoteObject>> Gateways;

IRemoteObject::~IRemoteObject() = default;

RemoteTarget::RemoteTarget(std::string name) : name(std::move(name)) {}
RemoteTarget::RemoteTarget(const char* name) : name(name) {}
RemoteTarget::RemoteTarget(IDescribed* object) : name(object->Class().SimpleName()), object(object) {}

GatewayType Gateway::DefaultGateway() {
  return defaultGateway;
}
bool Gateway::Debug() {
  return Serializer::debug;
}
void Gateway::SetDebug(bool debug) {
  Serializer::debug = debug;
}

static void PointToServer(IRemoteObject& transport) {
  transport.SetHost(Gateway::Host + Gateway::Path);
  transport.SetFile(Gateway::File);
}

static void PointAllToServer() {
  for (auto& [key, transport] : Gateways)
    if (transport) PointToServer(*transport);
}

void Gateway::Init(const std::string& host, const std::string& path, const std::string& gateFile) {
  Init(host, path, gateFile, GatewayType::Www);
  PointAllToServer();
}

void Gateway::Init(const std::string& host, const std::string& path, const std::string& gateFile,
                   GatewayType type) {
  Host = host;
  Path = path;
  File = gateFile;
  defaultGateway = type;
}

void Gateway::Init(const GatewayData& data) {
  Init(data.Host, data.Path, data.File, data.TypeGateway);
  if (data.TypeGateway == GatewayType::Socket) port = data.Port;
  if (data.TypeGateway == GatewayType::Www) PointAllToServer();
  if (std::string key = engine::TextForm(data.Data); !key.empty()) Key = key;
}

void Gateway::Init(GatewayType gatewayType) {
  defaultGateway = gatewayType;
}

void Gateway::Init(const std::string& path) {
  BasePath = path;
  defaultGateway = GatewayType::File;
}

IRemoteObject& Gateway::GetSender() {
  return GetSender(defaultGateway);
}

IRemoteObject& Gateway::GetSender(GatewayType gatewayType) {
  static constexpr const char* kNames[] = {"Www", "Socket", "File"};
  return GetSender(std::string(kNames[int(gatewayType)]));
}

IRemoteObject& Gateway::GetSender(const std::string& key) {
  if (!PluginExists(key)) throw GatewayException("The key : " + key + " not find.");
  return *Gateways[key];
}

bool Gateway::PluginHandler(IVexlPlugin& plugin) {
  auto& gatewayPlugin = dynamic_cast<IGatewayPlugin&>(plugin);
  std::string key = gatewayPlugin.Key();
  IRemoteObject* transport = gatewayPlugin.Gateway();
  if (!transport) throw GatewayException("Gateway is null in plugin.");
  PointToServer(*transport);
  if (PluginExists(key)) throw GatewayException("A duplicate key : " + key + ".");
  Gateways[key] = transport;
  return true;
}

bool Gateway::PluginRemove(IVexlPlugin& plugin) {
  if (auto* gatewayPlugin = dynamic_cast<IGatewayPlugin*>(&plugin)) Gateways.erase(gatewayPlugin->Key());
  return true;
}

bool Gateway::PluginExists(const std::string& key) {
  auto found = Gateways.find(key);
  return found != Gateways.end() && found->second;
}

}  // namespace VEXL
