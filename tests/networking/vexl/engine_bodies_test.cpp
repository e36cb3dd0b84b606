/*
 * Sends engine objects through the VEXL serializer and back, checking what survives the trip and
 * how many bytes some bodies take. The fixture gives each test its own engine and serializer:
 * Again runs a full encode and decode, while Body cuts one entry's bytes out of the message.
 * Contents are boxed as shared pointers or Refs, so a test can also tell whether two places read
 * back as one object.
 */
#include "networking/vexl/kinds/engine_bodies.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/object/scene.hpp"
#include "networking/vexl/format/serializer.hpp"

using namespace VEXL;
using engine::Color;
using engine::Ref;
using engine::SceneObject;
using engine::Value;

namespace {

struct EngineBodies : testing::Test {
  engine::Engine engine;
  Serializer serializer;
  Value Again(const Value& value) { return serializer.Decode(serializer.Encode(value)); }
  // The body of the message's one entry, after its tag.
  std::string Body(const Value& value) {
    std::string message = serializer.Encode(value);
    // Skips 12 bytes: header 2, pack tag 1, entry count 4, entry length 4, body tag 1. The 17 are
    // those 12 plus the 5-byte reference that ends the message, so this works only when the pack
    // has a single entry.
    return message.substr(12, message.size() - 17);
  }
};

template <class T>
std::shared_ptr<T> Shared(T content) {
  return std::make_shared<T>(std::move(content));
}

TEST_F(EngineBodies, MeshesAndFrictionComeBack) {
  engine::Mesh mesh{{{0, 0, 0}, {1, 0, 0}, {0, 1, 0}}, {{0, 0}, {1, 1}}, {0, 1, 2}, "corner"};
  auto readMesh = Unbox<std::shared_ptr<engine::Mesh>>(Again(Box(Shared(mesh))));
  EXPECT_EQ(readMesh->name, "corner");
  EXPECT_EQ(readMesh->vertices, mesh.vertices);
  EXPECT_EQ(readMesh->uv, mesh.uv);
  EXPECT_EQ(readMesh->triangles, mesh.triangles);

  Value ice = Box(Shared(PhysicMaterial{"ice", 0.1f, 0.2f, 0.3f, 1, 3}));
  // The name takes a 4-byte length and 3 letters, which leaves 52 bytes for the rest.
  EXPECT_EQ(Body(ice).size(), 4 + 3 + 52u);
  auto readIce = Unbox<std::shared_ptr<PhysicMaterial>>(Again(ice));
  EXPECT_EQ(readIce->name, "ice");
  EXPECT_EQ(readIce->staticFriction, 0.2f);
  EXPECT_EQ(readIce->bounceCombine, 3);
  EXPECT_EQ(Body(Box(Shared(TerrainData{5, {1, 2, 3}}))).size(), 24u);
}

TEST_F(EngineBodies, MaterialsKeepTheirPropertiesWithoutTheirShader) {
  engine::Pixels pixels{2, 1, {{255, 0, 0}, {0, 0, 255, 128}}};
  auto texture = std::make_shared<engine::Texture>("flag", pixels);
  Material material{
      "cloth",
      "Velvet",
      {{"_Color", Box(Color{1, 0, 0, 1})}, {"_Shininess", 0.5f}, {"_MainTex", Box(texture)}, {"_Own", 1}}};
  Value twice = Again(Value::List({Box(Shared(material)), Box(texture)}));
  auto read = Unbox<std::shared_ptr<Material>>(twice[0]);
  // "Velvet" is not kept: the copy gets "Diffuse", and three of the four properties come back.
  EXPECT_EQ(read->shader, "Diffuse");
  EXPECT_EQ(read->properties.Size(), 3u);
  EXPECT_EQ(Unbox<Color>(read->properties["_Color"]), (Color{1, 0, 0, 1}));
  auto picture = Unbox<std::shared_ptr<engine::Texture>>(read->properties["_MainTex"]);
  EXPECT_EQ(picture->Name(), "flag");
  EXPECT_EQ(picture->GetPixels().data, pixels.data);
  // The texture sits both in the material and in the list, and both places read back as the same
  // object.
  EXPECT_EQ(picture, Unbox<std::shared_ptr<engine::Texture>>(twice[1]));

  material.properties.Set("_Color", "red");
  EXPECT_THROW(Again(Box(Shared(material))), std::runtime_error);
  texture->DestroyNow();
  EXPECT_TRUE(Again(Box(texture)).IsNone());
}

TEST_F(EngineBodies, SpritesReadAsNothing) {
  Value sprite = Box(Shared(engine::Sprite{"icon"}));
  EXPECT_EQ(Body(sprite).size(), 179u);
  // The sprite has a body of 179 bytes but reads as null, and the element after it still arrives.
  EXPECT_EQ(Again(Value::List({sprite, 1})), Value::List({nullptr, 1}));
}

TEST_F(EngineBodies, SceneObjectsBringTheirChildren) {
  SceneObject* parent = engine::NewSceneObject("parent");
  parent->SetLayerNumber(4);
  for (int i = 0; i < 3; ++i) parent->AddChild("a")->SetLocalPosition({float(i), 5, 0});
  Value read = Again(Box(Ref<SceneObject>(parent)));
  auto copy = Unbox<Ref<SceneObject>>(read);
  EXPECT_NE(copy, parent);
  EXPECT_EQ(copy->LayerNumber(), 4);
  ASSERT_EQ(copy->Children().size(), 3u);
  std::vector<std::string> names;
  for (SceneObject* child : copy->Children()) names.push_back(child->Name());
  // Each child was added as "a"; the numbered names tell the copies apart and show that their
  // order is kept.
  EXPECT_EQ(names, (std::vector<std::string>{"a", "a2", "a3"}));
  EXPECT_EQ(parent->Children()[2]->Name(), "a3");

  SceneObject* plain = engine::NewSceneObject("plain");
  plain->Add<engine::Renderer>();
  plain->Add<engine::Renderer>();
  Value value = Box(Ref<SceneObject>(plain));
  EXPECT_TRUE(Body(value).ends_with(std::string(10, '\0')));
  engine::Destroy(plain);
  engine.Step(0);
  EXPECT_TRUE(Again(value).IsNone());
}

TEST_F(EngineBodies, AFailedMessageLeavesNothingInTheScene) {
  SceneObject* parent = engine::NewSceneObject("parent");
  parent->AddChild("child");
  std::string message = serializer.Encode(Value::List({Box(Ref<SceneObject>(parent)), "text"}));
  // Destroyed before the read, so a root found at the end can only come from the failed message.
  engine::Destroy(parent);
  // The length is four bytes, low byte first, just before the letters, so 4 becomes 99 and runs
  // past the end.
  message[message.find("text") - 4] = 99;  // its length
  EXPECT_THROW(serializer.Decode(message), std::out_of_range);
  engine.Step(0);
  EXPECT_TRUE(engine::scenes::AllRoots().empty());
}

}  // namespace
