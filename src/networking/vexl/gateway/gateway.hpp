#pragma once
#include "networking/vexl/managers/i_remote_object.hpp"

namespace VEXL {

// A transport is registered under the name of its kind.
enum class GatewayType { Www = 0, Socket = 1, File = 2 };

// What a transport could carry. The one over HTTP speaks Binary.
enum class TransportFormat { Binary = 0, Json = 1, Xml = 2, Text = 3 };
enum class FileType { Binary = 0 };

struct GatewayData {
  GatewayType TypeGateway = GatewayType::Www;
  std::string Host, Path, File;
  int Port = 0;
  engine::Value Data;  // the session identifier, when there is one
};

// Where the server's objects are, and the transports that lead there.
class Gateway {
 public:
  // The names of the form's fields.
  static constexpr const char* ClassKey = "t";
  static constexpr const char* MethodKey = "m";
  static std::string AppParameter;  // the one that carries the application's name
  static std::string AppName;

  static std::string KeyName;  // of the session cookie
  static std::string Key;      // the session identifier that came last

  static std::string Host, Path, File;  // joined, they are the address
  static int port;                      // of the socket kind
  static std::string BasePath;          // the folder of the file kind

  static GatewayType DefaultGateway();
  static bool Debug();
  static void SetDebug(bool debug);

  static void Init(const std::string& host, const std::string& path, const std::string& gateFile);
  static void Init(const std::string& host, const std::string& path, const std::string& gateFile,
                   GatewayType type);
  static void Init(const GatewayData& data);
  static void Init(GatewayType gatewayType);
  static void Init(const std::string& path);  // files below this folder

  static IRemoteObject& GetSender();
  static IRemoteObject& GetSender(GatewayType gatewayType);
  static IRemoteObject& GetSender(const std::string& key);  // throws when there is none

  // Transports. Called by the plug-in manager.
  static bool PluginHandler(IVexlPlugin& plugin);
  static bool PluginRemove(IVexlPlugin& plugin);
  static bool PluginExists(const std::string& key);
};

}  // namespace VEXL
