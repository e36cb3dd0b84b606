#pragma once
#include "engine/audio/audio_mixer.hpp"
#include "system/names.hpp"
#include "system/sounds/play_list.hpp"
#include "system/sounds/sounds_lister.hpp"

namespace zolvek::system::sounds {

using MusicToCallAfter = engine::Callback<const std::vector<SoundsType>&>;

// Plays every sound and all music of the client, and keeps the player's volumes. Volumes are percents. Delays
// are times on the audio clock; 0 is now.
class SoundPlayerSystem : public engine::Component {
 public:
  using Instance = AudioSourceType::Instance;

  // set in the scene
  engine::Ref<SoundsLister> _soundsLister;
  engine::Ref<engine::AudioMixer> _currentAudioMixer;

  void OnFirstFrame() override;

  // ---- playing; null when nothing plays
  Instance PlaySound(SoundsType soundName, engine::SceneObject* linkedObject = nullptr,
                     bool playAdditivelyIfCurrentSongIsPlaying = true, double delay = 0);
  Instance PlaySound(AudioSourceType* audioSourceType, engine::SceneObject* linkedObject, double delay);
  Instance PlaySoundOnce(SoundsType soundName, engine::SceneObject* linkedObject);
  Instance PlaySoundByTypeAndOverrideIfExist(AudioSourceType* soundType, engine::SceneObject* parent,
                                             double delay);
  void PlayMusic(SoundsType soundType, const MusicToCallAfter& musicToCallAfter = nullptr);
  void PlayMusic(AudioSourceType* audioSourceType);
  void PlayMusicRandom(const std::vector<SoundsType>& sounds);
  void PlayPlaylist(PlayList* playList);  // in place of the current one, which fades out

  // ---- stopping
  void StopWithFade();  // the playlist
  void StopSoundWithFade(AudioSourceType* soundType);
  void StopSoundWithFade(SoundsType soundName);
  void StopSoundWithFade(const std::vector<SoundsType>& kinds);
  void KillInstantiatedSound(const Instance& sound);
  void KillSoundType(SoundsType soundName);
  void KillAllSound();
  void PauseSoundEffect();
  void ResumeSoundEffect();

  // ---- volumes and switches
  void SetVolumeMusic(float volume);   // stored
  void SetVolumeSounds(float volume);  // stored
  void SetVolumeGlobal(float volume);
  void TurnOnVolume() { SetVolumeGlobal(100); }
  void TurnOffVolume() { SetVolumeGlobal(0); }
  void SetSoundEnabled(bool enabled);      // stored
  void SetVibrationEnabled(bool enabled);  // stored
  void SetVolumePreference();              // applies what is stored
  void SetPlayersPrefs();
  void SetSoundsPlayerPrefs();
  void SetVibrationPlayerPrefs();
  static float DecibelFromVolumePercent(float volume);
  bool HasSoundPreferences() const;
  float MusicVolume() const;
  float EffectsVolume() const;
  bool IsSoundActive() const { return _isSoundActive; }
  bool AreVibrationEnabled() const { return _areVibrationEnabled; }
  SoundsLister* GetSoundsLister() const { return _soundsLister.get(); }

 private:
  bool _isSoundActive = false, _areVibrationEnabled = false;
  engine::Ref<PlayList> _currentPlayList;
};

// Registers the player before anybody asks for it.
class SoundPlayerSystemInitializer : public engine::Component {
 public:
  engine::Ref<SoundPlayerSystem> _soundPlayer;  // set in the scene
  void OnCreate() override;
  void OnDestroy() override;
};

PlayList& MenuPlaylist();
PlayList& FightPlaylist();
void RegisterSounds(scene::Registration& registration);

}  // namespace zolvek::system::sounds
