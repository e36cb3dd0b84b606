#pragma once
#include "engine/object/scene.hpp"
#include "system/registry/service.hpp"
#include "system/scene/context_scenes.hpp"

namespace zolvek::system::scene {

// What the features bring along. Each has one function that says it, called once before the first scene
// loads:
//
//   void RegisterShop(Registration& registration) {
//     registration.Service<ShopService>();
//     registration.Scenes(MainMenuContext(), 1, {{ShopScene(), BuildShopScene}});
//   }
class Registration : public engine::Asset {
 public:
  static Registration& Current();

  void Scene(TypedScene& scene, engine::SceneFunction build);

  // The same for the scenes of one group of a context.
  struct SceneEntry {
    TypedScene& scene;
    engine::SceneFunction build;
  };
  void Scenes(ContextScenes& context, int group, std::initializer_list<SceneEntry> entries);

  // Services initialise and start in this order.
  template <class T>
  void Service(std::function<void(T&)> set = [](T&) {}) {
    static_assert(std::is_base_of_v<AshvarKradel::IService, T>);
    _services.push_back([set](engine::SceneObject* holder) { holder->AddWith<T>(set); });
  }
  void AddServices(engine::SceneObject* holder) const;

  // Components of the system scene, which stays for the whole run. They are created in this order.
  template <class T>
  void System(std::function<void(T&)> set = [](T&) {}) {
    _systems.push_back([set](engine::SceneObject* holder) { holder->AddWith<T>(set); });
  }
  void System(std::function<void(engine::SceneObject*)> add) { _systems.push_back(std::move(add)); }
  void AddSystems(engine::SceneObject* holder) const;

 private:
  using Parts = std::vector<std::function<void(engine::SceneObject*)>>;
  Parts _services, _systems;
};

// All contexts. The client starts with the first; each is filled by the features whose scenes it holds.
ContextScenes& BootContext();
ContextScenes& LoginContext();
ContextScenes& GameDataLoadingContext();
ContextScenes& MainMenuContext();
ContextScenes& FightContext();
ContextScenes& ConnectionProblemContext();

// The launch scene and the system scene.
void RegisterLaunch(Registration& registration);

}  // namespace zolvek::system::scene
