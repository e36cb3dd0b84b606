#include "networking/vexl/kinds/engine_bodies.hpp"

#include <stdexcept>

namespace VEXL {

using engine::Value;

template <class Element>
static void AppendAll(std::string& bytes, const std::vector<Element>& elements) {
  Append(bytes, int32_t(elements.size()));
  for (const Element& element : elements) Append(bytes, element);
}

template <class Element>
static std::vector<Element> ReadAll(ByteReader& from) {
  std::vector<Element> elements(from.ReadCount(sizeof(Element)));
  for (Element& element : elements) element = from.Read<Element>();
  return elements;
}

void EncodeMesh(std::string& bytes, const engine::Mesh& mesh, IVexlSerializer&) {
  AppendText(bytes, mesh.name);
  AppendAll(bytes, mesh.vertices);
  AppendAll(bytes, mesh.uv);
  AppendAll(bytes, mesh.triangles);
}

Value DecodeMesh(ByteReader& from, IVexlSerializer&) {
  auto mesh = std::make_shared<engine::Mesh>();
  mesh->name = from.ReadText();
  mesh->vertices = ReadAll<engine::Vector3>(from);
  mesh->uv = ReadAll<engine::Vector2>(from);
  mesh->triangles = ReadAll<int32_t>(from);
  return Box(mesh);
}

void EncodePhysicMaterial(std::string& bytes, const PhysicMaterial& material, IVexlSerializer&) {
  AppendText(bytes, material.name);
  for (float number : {material.dynamicFriction, material.staticFriction, material.bounciness})
    Append(bytes, number);
  bytes.append(20, '\0');
  Append(bytes, material.frictionCombine);
  Append(bytes, material.bounceCombine);
  bytes.append(12, '\0');
}

Value DecodePhysicMaterial(ByteReader& from, IVexlSerializer&) {
  auto material = std::make_shared<PhysicMaterial>();
  material->name = from.ReadText();
  for (float* number : {&material->dynamicFriction, &material->staticFriction, &material->bounciness})
    *number = from.Read<float>();
  from.Take(20);
  material->frictionCombine = from.Read<int32_t>();
  material->bounceCombine = from.Read<int32_t>();
  from.Take(12);
  return Box(material);
}

void EncodeTerrainData(std::string& bytes, const TerrainData& terrain, IVexlSerializer&) {
  for (int i = 0; i < 3; ++i) Append(bytes, terrain.heightmapResolution);
  Append(bytes, terrain.heightmapScale);
}

Value DecodeTerrainData(ByteReader&, IVexlSerializer&) {
  return Box(std::make_shared<TerrainData>());
}

}  // namespace VEXL
