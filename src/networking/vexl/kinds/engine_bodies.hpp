#pragma once
#include "engine/object/scene_object.hpp"
#include "engine/render/texture.hpp"
#include "engine/world/mesh.hpp"
#include "networking/vexl/format/i_vexl_serializer.hpp"
#include "networking/vexl/kinds/boxed.hpp"

namespace VEXL {

// Values hold these by reference: Box(std::shared_ptr<Material>), Box(engine::Ref<engine::SceneObject>).

struct PhysicMaterial {
  std::string name;
  float dynamicFriction = 0, staticFriction = 0, bounciness = 0;
  int32_t frictionCombine = 0, bounceCombine = 0;
};

struct TerrainData {
  int32_t heightmapResolution = 0;
  engine::Vector3 heightmapScale;
};

struct Material {
  std::string name, shader;
  engine::ValueTable properties;  // a texture, a float or a colour by the shader's name for it
};

void EncodeMesh(std::string& bytes, const engine::Mesh& mesh, IVexlSerializer&);
engine::Value DecodeMesh(ByteReader& from, IVexlSerializer&);
void EncodePhysicMaterial(std::string& bytes, const PhysicMaterial& material, IVexlSerializer&);
engine::Value DecodePhysicMaterial(ByteReader& from, IVexlSerializer&);
void EncodeTerrainData(std::string& bytes, const TerrainData& terrain, IVexlSerializer&);
engine::Value DecodeTerrainData(ByteReader& from, IVexlSerializer&);  // an empty one, whatever was written

// As a PNG file with its measures.
void EncodeTexture2D(std::string& bytes, const engine::Texture& texture, IVexlSerializer&);
engine::Value DecodeTexture2D(ByteReader& from, IVexlSerializer& serializer);
// Pixel by pixel. No reader knows it.
void EncodeTexture(std::string& bytes, const engine::Texture& texture, IVexlSerializer& serializer);
void EncodeSprite(std::string& bytes, const engine::Sprite& sprite, IVexlSerializer&);

void EncodeMaterial(std::string& bytes, const Material& material, IVexlSerializer& serializer);
engine::Value DecodeMaterial(ByteReader& from, IVexlSerializer& serializer);
inline constexpr auto& EncodeProceduralMaterial = EncodeMaterial;  // these are written alike
// Which properties of materials travel: "Color", "Float" or "Texture" by name.
void AddShaderProperty(const std::string& propertyName, const std::string& propertyType);
void RemoveShaderProperty(const std::string& propertyName);
// Shaders that are there when a material is read. Others become "Diffuse".
void AddShader(const std::string& name);

// With its children, without its components. Children of one name are renamed, in the scene too.
void EncodeSceneObject(std::string& bytes, engine::SceneObject& object, IVexlSerializer& serializer);
engine::Value DecodeSceneObject(ByteReader& from,
                                IVexlSerializer& serializer);   // at the root of the active scene
engine::Value DetailPrototype(engine::SceneObject* prototype);  // {"prototype": the object}

}  // namespace VEXL
