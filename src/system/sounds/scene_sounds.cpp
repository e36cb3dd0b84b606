#include "system/sounds/scene_sounds.hpp"

#include "engine/base/random.hpp"
#include "system/sounds/sound_player_system.hpp"

namespace zolvek::system::sounds {

PlaySound::~PlaySound() = default;
PlayPlaylist::~PlayPlaylist() = default;

void PlaySound::PlayOneShot(SoundPlayerSystem* player) {
  player->PlayMusicRandom({_soundsToPlay->GetSound()});
}

void PlayPlaylist::PlayOn(SoundPlayerSystem* player) {
  player->PlayPlaylist(_playlistToPlay.get());
}

}  // namespace zolvek::system::sounds

void PlayClipFromAudioSource::OnEnable() {
  audioSource->SetLoop(loop);
  audioSource->SetClip(audioClip.get());
  audioSource->Play();
}

void PlayRandom::OnStateEnter(IAnimator& animator, int fullPathHash, int layer) {
  randomized = !randomized;  // first: playing enters the state again
  if (randomized) animator.Play(fullPathHash, layer, engine::random::Value());
}
