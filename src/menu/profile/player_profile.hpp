#pragma once
#include "contracts/menu/profile.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::ui::profileMenu {

// Who a player is. Name and picture are known at once, the rest comes with the server's reply.
class PlayerProfile : public engine::Component {
 public:
  static constexpr float kHeight = 340;

  // set in the scene
  engine::Ref<skin::Avatar> _figure;
  engine::Ref<AsyncSprite> _asyncProfileLoader;
  engine::Ref<engine::Text> _playerName, _level, _noTeamText;
  engine::Ref<engine::Image> _flagImage;
  engine::Ref<TextParser> _registerationDateTextParser, _lastLoginDateTextParser, _friendsNumberTextParser,
      _teamNameTextParser;
  engine::Ref<engine::Button> _clanButton;
  engine::Ref<engine::SceneObject> _details, _inviteButton;

  void SetPlayerIdentity(const PlayerIdentityFriend& identity);
  void SetPlayerProfileInfos(const PlayerProfilInfos& infos);
  void HideDetails() { _details->SetActive(false); }
};

PlayerProfile* MakePlayerProfile(engine::Parent page, float y);

}  // namespace zolvek::ui::profileMenu
