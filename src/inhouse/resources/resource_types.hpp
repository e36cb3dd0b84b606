#pragma once
#include <string>

#include "engine/base/value.hpp"
#include "engine/routine/event.hpp"

namespace VEXL {

enum class ResourceType {
  Resource,
  Assets,
  AudioClips,
  GameObjects,
  Gui,
  Icons,
  Meshes,
  Movies,
  Music,
  Textures,
  Text,
  Translations
};
using ResourceSource = ResourceType;
const char* NameOf(ResourceType type);
const char* FolderOf(ResourceType type);

struct ResourceProtocol {
  static constexpr const char *File = "file://", *Http = "http://", *Https = "https://", *Gateway = "";
};

struct UResource {
  int32_t id = 0, source = 0, type = 0;
  engine::Value value;
};

// What our engine can't decode is handed over as its bytes. Values hold these as they hold textures:
// Box(std::shared_ptr<AssetBundle>).
struct EncodedAudioClip {
  std::string name, bytes;
};
struct AssetBundle {
  std::string bytes;
};
struct GuiSkin {
  std::string name;
};

using OnGetResource = engine::Callback<const std::string& /*key*/, const engine::Value& /*resource*/>;

}  // namespace VEXL
