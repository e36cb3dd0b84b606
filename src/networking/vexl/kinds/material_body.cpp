#include <set>

#include "networking/vexl/kinds/engine_bodies.hpp"

namespace VEXL {

using engine::Value;
using engine::ValueTable;
using SharedTexture = std::shared_ptr<engine::Texture>;

struct ShaderProperty {
  std::string name, type;
};
static std::vector<ShaderProperty> ShaderPropertys = {
    {"_MainColor", "Color"},    {"_Color", "Color"},         {"_SpecColor", "Color"},
    {"_Emission", "Color"},     {"_SpecularColor", "Color"}, {"_HighlightColor", "Color"},
    {"_ReflectColor", "Color"}, {"_Shininess", "Float"},     {"_MainTex", "Texture"},
    {"_ShadowTex", "Texture"},  {"_FalloffTex", "Texture"},  {"_BumpMap", "Texture"},
    {"_LightMap", "Texture"},   {"_FrontTex", "Texture"},    {"_BackTex", "Texture"},
    {"_LeftTex", "Texture"},    {"_RightTex", "Texture"},    {"_UpTex", "Texture"},
    {"_DownTex", "Texture"}};

static const std::string kFallback = "Diffuse";
static std::set<std::string> Shaders = {kFallback};

void RemoveShaderProperty(const std::string& propertyName) {
  std::erase_if(ShaderPropertys,
                [&](const ShaderProperty& property) { return property.name == propertyName; });
}

void AddShaderProperty(const std::string& propertyName, const std::string& propertyType) {
  for (const ShaderProperty& property : ShaderPropertys)
    if (property.name == propertyName) return;
  ShaderPropertys.push_back({propertyName, propertyType});
}

void AddShader(const std::string& name) {
  Shaders.insert(name);
}

void EncodeMaterial(std::string& bytes, const Material& material, IVexlSerializer& serializer) {
  ValueTable body{{"name", material.name}, {"shader", material.shader}};
  for (const ShaderProperty& property : ShaderPropertys)
    if (auto* value = material.properties.Find(std::string_view(property.name)))
      body.Set(property.name, *value);
  serializer.EncodeHashtable(bytes, body);
}

static void CheckProperty(const ShaderProperty& property, const Value& value) {
  if (property.type == "Float")
    value.AsFloat();
  else if (property.type != "Texture")
    Unbox<engine::Color>(value);
  else if (!value.IsNone())
    Unbox<SharedTexture>(value);
}

Value DecodeMaterial(ByteReader& from, IVexlSerializer& serializer) {
  Value body = serializer.DecodeHashtable(from);
  auto material = std::make_shared<Material>();
  material->name = body["name"].AsText();
  material->shader = Shaders.count(body["shader"].AsText()) ? body["shader"].AsText() : kFallback;
  for (const ShaderProperty& property : ShaderPropertys) {
    auto* value = body.AsTable().Find(std::string_view(property.name));
    if (!value) continue;
    CheckProperty(property, *value);
    material->properties.Set(property.name, *value);
  }
  return Box(material);
}

}  // namespace VEXL
