#pragma once
#include <functional>
#include <string>
#include <vector>

#include "networking/vexl/managers/i_vexl_plugin.hpp"

namespace VEXL {

// Hands plug-ins to the part of the library that their type names. A plug-in is an engine object; it drops
// out of the list by itself when it ends.
class PluginManager {
 public:
  using PluginHandler = std::function<bool(IVexlPlugin&)>;
  using PluginRemover = std::function<bool(IVexlPlugin&)>;

  // For further types. The first to register for a type keeps it.
  static void RegisterPluginHandler(const std::string& pluginType, PluginHandler handler,
                                    PluginRemover remover);
  static void UnRegisterPluginHandler(const std::string& pluginType);
  static std::vector<std::string> GetVexlPluginTypes();

  static void AddPlugin(
      IVexlPlugin& plugin);  // throws when nobody handles its type, or the handler refuses it
  static void RemovePlugin(IVexlPlugin& plugin);
  static bool PluginExists(const IVexlPlugin& plugin);  // when not, the log tells which ones do
};

}  // namespace VEXL
