#include "system/sounds/play_list.hpp"

#include <algorithm>

#include "engine/audio/audio_mixer.hpp"
#include "engine/base/random.hpp"
#include "extension/runtime/objects/ext_sounds.hpp"
#include "system/sounds/sound_player_system.hpp"

namespace zolvek::system::sounds {

SoundsType SoundChoice::GetSound() const {
  if (_soundsToPlay.empty()) return SoundsType::NONE;
  return _soundsToPlay[size_t(engine::random::Range(0, int(_soundsToPlay.size())))];
}

PlayList::PlayList() {
  _currentAudioOnPlayList.reserve(MAX_SOUND_CAPACITY);
  _soundsTimes.reserve(MAX_SOUND_CAPACITY);
}

void PlayList::Play(SoundPlayerSystem* soundManager) {
  _soundPlayer = soundManager;
  Stop();
  PlaySequence(0, engine::AudioMixer::Current().Time() + INIT_LATENCY);
}

void PlayList::Stop() {
  ForgetPass();
  _isPlaylistRunning = false;
  _loopSequenceRoutine.Stop();
}

void PlayList::ForgetPass() {
  _currentAudioOnPlayList.clear();
  _soundsTimes.clear();
}

void PlayList::PlaySequence(int fromIndex, double startTime) {
  ForgetPass();
  _isPlaylistRunning = true;
  _savedStartTime = _savedEndTime = startTime;
  for (size_t i = size_t(fromIndex); i < _soundsToPlay.size(); ++i) {
    auto instance =
        _soundPlayer->PlaySound(_soundsToPlay[i]->GetSound(), _soundPlayer->Owner(), true, _savedEndTime);
    if (!instance) continue;  // it was logged
    _currentAudioOnPlayList.push_back(instance);
    instance->AudioSource->SetLoop(false);
    _soundsTimes.push_back(extension::runtime::ExtSounds::PreciseLength(*instance->AudioSource));
    _savedEndTime += _soundsTimes.back();
  }
  // Counted from now, not from the pass's start: else each pass is scheduled earlier than the one before,
  // until the list plays over itself.
  double left = _savedEndTime - engine::AudioMixer::Current().Time() - DELAY_TO_TEST_LOOP_SEQUENCE;
  _timerPlaylist.StartCoolDown(float(std::max(0.0, left)));
  bool isHeard = _savedEndTime > _savedStartTime;
  if (_shouldLoop && isHeard) _loopSequenceRoutine = _soundPlayer->StartRoutine(LoopSequence());
}

engine::Routine PlayList::LoopSequence() {
  do {
    co_await engine::NextFrame();
  } while (!_timerPlaylist.IsFinished(true));
  // The audio clock runs on while the game stands still. The passes that were missed are not made up for.
  PlaySequence(_loopIndex, std::max(_savedEndTime, engine::AudioMixer::Current().Time()));
}

void PlayList::StopWithFade() {
  for (auto& instance : _currentAudioOnPlayList) instance->RefSoundType->StopAllInstanceWithFade();
  Stop();
}

}  // namespace zolvek::system::sounds
