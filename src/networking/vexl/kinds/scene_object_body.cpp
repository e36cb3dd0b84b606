#include <set>
#include <stdexcept>

#include "engine/object/scene.hpp"
#include "networking/vexl/kinds/engine_bodies.hpp"

namespace VEXL {

using engine::SceneObject;
using engine::Value;
using SceneRef = engine::Ref<SceneObject>;

static constexpr int kReferenceSize = 5;
static int _nameKey = 2;  // makes the names of renamed children unique

static void GiveChildrenTheirOwnNames(const SceneObject& object) {
  std::set<std::string> names;
  for (SceneObject* child : object.Children()) {
    if (names.count(child->Name())) child->SetName(child->Name() + std::to_string(_nameKey++));
    names.insert(child->Name());
  }
}

void EncodeSceneObject(std::string& bytes, SceneObject& object, IVexlSerializer& serializer) {
  GiveChildrenTheirOwnNames(object);
  auto children = int32_t(object.Children().size()), components = int32_t(object.Components().size());
  serializer.EncodeHashtable(bytes, {{"name", object.Name()},
                                     {"layer", object.LayerNumber()},
                                     {"active", object.IsActiveInTree()},
                                     {"tag", ""},  // objects have none here
                                     {"childcount", children},
                                     {"componentscount", components}});
  for (SceneObject* child : object.Children()) serializer.EncodeValue(bytes, Box(SceneRef(child)));
  bytes.append(size_t(components * kReferenceSize), '\0');
}

static void Fill(SceneObject& object, const engine::ValueTable& body, ByteReader& from,
                 IVexlSerializer& serializer) {
  if (auto* layer = body.Find("layer")) {
    if (layer->AsInt() < 0 || layer->AsInt() > 31)
      throw std::out_of_range("a scene object on a layer that is none");
    object.SetLayerNumber(layer->AsInt());
  }
  if (auto* tag = body.Find("tag")) tag->AsText();
  int32_t children = body.Has("childcount") ? body["childcount"].AsInt() : 0;
  for (int32_t i = 0; i < children; ++i) {
    SceneRef child = Unbox<SceneRef>(serializer.DecodeValue(from));
    child->SetParent(&object);
  }
}

Value DecodeSceneObject(ByteReader& from, IVexlSerializer& serializer) {
  Value body = serializer.DecodeHashtable(from);
  SceneObject* object = engine::NewSceneObject(body["name"].AsText());
  serializer.MadeInScene(*object);
  Fill(*object, body.AsTable(), from, serializer);
  return Box(SceneRef(object));
}

Value DetailPrototype(SceneObject* prototype) {
  return Value::Table({{"prototype", Box(SceneRef(prototype))}});
}

}  // namespace VEXL
