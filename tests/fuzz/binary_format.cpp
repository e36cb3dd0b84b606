/*
 * Fuzzes the binary message format by decoding an input, encoding the result and checking that
 * this second message survives the same round trip unchanged. The seeds cover the plain,
 * compressed and encrypted forms as well as engine objects. One static engine serves the whole
 * run, because decoding can make scene objects; these are cleared after each input so that they do
 * not pile up.
 */
#include "engine/object/engine.hpp"
#include "networking/vexl/format/cipher.hpp"
#include "networking/vexl/format/serializer.hpp"
#include "networking/vexl/kinds/boxed.hpp"
#include "networking/vexl/kinds/engine_bodies.hpp"
#include "networking/vexl/kinds/plain_kinds.hpp"
#include "networking/vexl/uerror.hpp"
#include "seeds.hpp"

using namespace VEXL;
using engine::Value;

static const CipherKey kKey{std::string(24, 'k'), std::string(8, 'i')};

static Value Object(std::shared_ptr<engine::ValueObject> object) {
  return object;
}

static std::string EngineObjects() {
  auto texture = std::make_shared<engine::Texture>("t", engine::Pixels{1, 1, {{1, 2, 3}}});
  engine::SceneObject* object = engine::NewSceneObject("o");
  object->AddChild("c");
  engine::ValueTable properties{
      {"_MainTex", Box(texture)}, {"_Shininess", 1.f}, {"_Color", Box(engine::Color())}};
  return Serializer().Encode(
      Value::List({Box(engine::Ref<engine::SceneObject>(object)),
                   Box(std::make_shared<Material>(Material{"m", "Diffuse", properties})),
                   Box(std::make_shared<engine::Mesh>()), Box(std::make_shared<PhysicMaterial>())}));
}

static std::vector<std::string> Seeds() {
  Value shared = Value::Table({{"id", 7}, {2, 1.5f}, {true, "é"}});
  Value many =
      Value::List({shared, shared, nullptr, Box(engine::Vector3{1, 2, 3}), Box(BoneWeight{}),
                   engine::DateTime::FromUnixSeconds(0), Object(std::make_shared<UError>()),
                   Object(std::make_shared<TypedArray>("int32", engine::ValueList{1, 2})),
                   Object(std::make_shared<TypedList>("text", engine::ValueList{"a"})),
                   Object(std::make_shared<TypedDictionary>("text", "int32", engine::ValueTable{{"a", 1}}))});
  std::string message = Serializer().Encode(many);
  // Built from a list of characters, as a string literal would end at the zero byte.
  std::string encrypted{4, 0, char(253)};
  return {message, Serializer::Compress(message), encrypted + Encipher(message, kKey),
          Serializer().Encode(shared), EngineObjects()};
}

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  // The engine has to exist before the seeds are made, since they contain scene objects.
  static engine::Engine engine;
  PlantSeeds(*count, *arguments, Seeds());
  engine::PrintLog(false);
  // The same key and vector as in the encrypted seed, so that it can be decoded.
  Serializer::SetCryptoKey(kKey.key);
  Serializer::SetCryptoIv(kKey.iv);
  return 0;
}

// Scene objects that messages have made.
static void ClearScene() {
  auto roots = engine::scenes::AllRoots();
  if (roots.empty()) return;
  for (engine::SceneObject* root : roots) engine::Destroy(root);
  // Destroyed objects go during a step; one of zero seconds is enough.
  engine::Engine::Current().Step(0);
}

static std::string WriteAgain(std::string_view message) {
  try {
    return Serializer().Encode(Serializer().Decode(message));
  } catch (const std::exception&) {
    return {};  // no message, or one that only a reader takes
  }
}

// Whatever is written again reads the same.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  // The input itself is not compared, as the same value may come in another form, compressed for
  // example. The comparison starts from what the serializer wrote. This second pass has no try
  // around it, so a message that can be written but not read again ends the run as well.
  std::string message = WriteAgain({data, size});
  if (!message.empty() && Serializer().Encode(Serializer().Decode(message)) != message) __builtin_trap();
  ClearScene();
  return 0;
}
