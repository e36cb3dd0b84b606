#pragma once
#include "engine/render/texture.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"

namespace AshvarKradel::Player {
class LocalPlayerAccountService;
}
namespace engine {
class WorkerTask;
}

namespace zolvek::ui::optionInfos::avatar {

// The player's picture. They pick a photo, see how it would look, and then send it.
class UserAvatar : public engine::Component {
 public:
  static constexpr int MAX_AVATAR_RESOLUTION = 256;

  // set in the scene
  engine::Ref<AsyncSprite> _avatarLoader;
  engine::Ref<skin::Avatar> _defaultAvatar;  // shows where there is no picture
  engine::Ref<engine::SceneObject> _changeButton, _deleteButton, _okButton, _hint;

  void Build();
  void ChangeAvatarIcon();
  void OnImageFromGalery(const std::string& path);
  void Validate();
  void DeleteAvatarIcon();
  void HideDefaultButtons();  // until the picture is built anew, or another one is picked

  // The centred square of a photo. That of a large photo is as large as an avatar may be.
  static engine::Pixels SquareOf(const engine::Pixels& photo);

  void OnFirstFrame() override { Build(); }

 private:
  void ShowPreview(const std::string& path, engine::Pixels square);
  void DropPreview();
  void ShowButtons();
  void AllowChanges(bool allowed);
  engine::Routine Upload();
  engine::Routine Remove();

  Uses<AshvarKradel::Player::LocalPlayerAccountService> _playerAccountService;
  std::shared_ptr<engine::Texture> _tempLoadedTexture;  // picked, and not yet on the server
  std::shared_ptr<engine::WorkerTask> _loading;
};

UserAvatar* MakeUserAvatar(engine::Parent panel);  // 300 high

}  // namespace zolvek::ui::optionInfos::avatar
