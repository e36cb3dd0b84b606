#include "menu/settings/user_avatar.hpp"

#include "data/player/account/avatar_operations.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/platform/platform.hpp"
#include "engine/platform/worker.hpp"
#include "engine/storage/files.hpp"
#include "engine/ui/image.hpp"
#include "skin/controls/button.hpp"
#include "skin/tiles/avatar.hpp"
#include "system/images/async_sprite.hpp"
#include "system/scene/coroutine_starter.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::optionInfos::avatar {

void UserAvatar::Build() {
  const AshvarKradel::Player::LocalPlayer& player = _playerAccountService->Player;
  DropPreview();
  _defaultAvatar->SetPlayer(player.Id);
  if (player.Avatar.HasFileName()) _avatarLoader->SetImage(player.Avatar);
}

void UserAvatar::DropPreview() {
  if (_loading) _loading->Stop();
  _tempLoadedTexture = nullptr;
  _avatarLoader->SetImage(AshvarKradel::image::UrlDescriptorAsyncSprite());
  ShowButtons();
}

void UserAvatar::ShowButtons() {
  for (auto& button : {_changeButton, _deleteButton}) button->SetActive(true);
  _okButton->SetActive(_tempLoadedTexture != nullptr);
  _hint->SetActive(!_tempLoadedTexture);
}

void UserAvatar::HideDefaultButtons() {
  for (auto& button : {_changeButton, _deleteButton, _okButton}) button->SetActive(false);
}

void UserAvatar::AllowChanges(bool allowed) {
  for (auto& button : {_changeButton, _deleteButton, _okButton})
    button->Get<engine::Button>()->SetInteractable(allowed);
}

// ---- a new picture

void UserAvatar::ChangeAvatarIcon() {
  system::sounds::PlayClick();
  engine::Platform::Current().PickPhoto(
      engine::Callback<const std::string&>(this, &UserAvatar::OnImageFromGalery));
}

// Cut before it is scaled, so that a long strip takes no more memory than any other photo.
engine::Pixels UserAvatar::SquareOf(const engine::Pixels& photo) {
  int cut = std::min(photo.width, photo.height), left = (photo.width - cut) / 2,
      top = (photo.height - cut) / 2;
  int side = std::max(photo.width, photo.height) > MAX_AVATAR_RESOLUTION ? MAX_AVATAR_RESOLUTION : cut;
  auto nearest = [&](int pixel) { return (2 * pixel + 1) * cut / (2 * side); };
  engine::Pixels square{side, side, std::vector<engine::Color32>(size_t(side * side))};
  for (int y = 0; y < side; ++y)
    for (int x = 0; x < side; ++x) square.At(x, y) = photo.At(left + nearest(x), top + nearest(y));
  return square;
}

void UserAvatar::OnImageFromGalery(const std::string& path) {
  if (path.empty()) return;
  if (_loading) _loading->Stop();
  auto load = [path](const engine::StopFlag&) {
    constexpr uint64_t kMostPixels = 32'000'000;  // of a phone's camera
    auto photo = engine::DecodePicture(engine::files::Read(path).value_or(""), kMostPixels);
    return photo ? std::optional(SquareOf(*photo)) : std::nullopt;
  };
  _loading = engine::RunOnWorker(this, load, [this, path](std::optional<engine::Pixels> square) {
    if (square) ShowPreview(path, std::move(*square));
  });
}

void UserAvatar::ShowPreview(const std::string& path, engine::Pixels square) {
  std::string name = "avatar - file://" + path;
  _tempLoadedTexture = std::make_shared<engine::Texture>(name, std::move(square));
  _avatarLoader->Free();
  _avatarLoader->SetImage(std::make_shared<engine::Sprite>(engine::Sprite{name, _tempLoadedTexture}));
  _avatarLoader->ImageComponent()->SetEnabled(true);
  ShowButtons();
}

// ---- the server. Its answer may come when the page is closed, so the page doesn't run these routines.

void UserAvatar::Validate() {
  if (!_tempLoadedTexture) return;
  system::sounds::PlayClick();
  system::Get<system::scene::ICoroutineStarter>()->StartCoroutine(Upload());
}

engine::Routine UserAvatar::Upload() {
  AllowChanges(false);
  auto upload = _playerAccountService->ChangeAvatar(_tempLoadedTexture);
  co_await upload;
  AllowChanges(true);
  if (upload->Success()) Build();
}

void UserAvatar::DeleteAvatarIcon() {
  system::sounds::PlayClick();
  system::Get<system::scene::ICoroutineStarter>()->StartCoroutine(Remove());
}

engine::Routine UserAvatar::Remove() {
  DropPreview();
  AllowChanges(false);
  auto removal = _playerAccountService->RemoveAvatar();
  co_await removal;
  AllowChanges(true);
  if (!removal->Success()) Build();
}

UserAvatar* MakeUserAvatar(engine::Parent panel) {
  auto* block = engine::Add<UserAvatar>(panel);
  block->_defaultAvatar = engine::Make<skin::Avatar>(panel, {40, 40, 220, 220}, "avatar");
  block->_defaultAvatar->SetBrass(true);
  block->_avatarLoader = engine::Add<AsyncSprite>(skin::AddPicture(block->_defaultAvatar.get()));

  auto addButton = [&](engine::Place place, skin::Kind kind, skin::Words words,
                       void (UserAvatar::*action)()) {
    skin::PushButton button = skin::MakeButton(panel, place, kind, words);
    button->_clicked.Add(block, action);
    return button->Owner();
  };
  block->_changeButton = addButton({300, 50, 330, 84}, skin::Kind::Felt, {"_AVATAR_CHANGE", "Changer"},
                                   &UserAvatar::ChangeAvatarIcon);
  block->_deleteButton = addButton({654, 50, 330, 84}, skin::Kind::Red, {"_AVATAR_DELETE", "Supprimer"},
                                   &UserAvatar::DeleteAvatarIcon);
  block->_okButton =
      addButton({300, 160, 684, 96}, skin::Kind::Green, {"_VALIDATE", "Valider"}, &UserAvatar::Validate);
  block->_okButton->SetActive(false);
  block->_hint = skin::Paragraph(panel, {300, 160, 684, 96}, type::Second,
                                 {"_AVATAR_HINT", "Les autres joueurs voient cette image."})
                     ->Owner();
  return block;
}

}  // namespace zolvek::ui::optionInfos::avatar
