#pragma once
#include "data/player/local_player.hpp"
#include "engine/object/component.hpp"
#include "system/registry/service.hpp"

namespace AshvarKradel::Player {

// The account of the player who is logged in.
class LocalPlayerAccountService : public engine::Component, public IService {
 public:
  LocalPlayer Player;
  std::string RootUrl;  // before the addresses of players' own pictures

  void OnInitialize() override;
  void OnStart() override {}
  void OnStop() override {}
};

}  // namespace AshvarKradel::Player
