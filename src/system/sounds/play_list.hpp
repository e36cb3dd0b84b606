#pragma once
#include "engine/object/asset.hpp"
#include "extension/time/frequency_cool_down.hpp"
#include "system/names.hpp"
#include "system/sounds/audio_source_type.hpp"

namespace zolvek::system::sounds {

// One of several sounds, drawn anew each time.
class SoundChoice : public engine::Asset {
 public:
  std::vector<SoundsType> _soundsToPlay;
  SoundsType GetSound() const;
};

// Sounds that follow each other without a gap. Each pass is scheduled on the audio clock shortly before the
// one before it ends. A kind of sound in it needs a template that does not loop and a limit of two, one for
// each pass.
class PlayList : public engine::Asset {
 public:
  PlayList();

  // set in the asset
  bool _shouldLoop = false;
  int _loopIndex = 0;  // where each repetition starts
  std::vector<engine::Ref<SoundChoice>> _soundsToPlay;

  void Play(SoundPlayerSystem* soundManager);
  void Stop();  // schedules nothing more; what is scheduled plays on
  void StopWithFade();
  void PlaySequence(int fromIndex, double startTime);
  bool IsRunning() const { return _isPlaylistRunning; }

 private:
  static constexpr int MAX_SOUND_CAPACITY = 10;
  static constexpr double INIT_LATENCY = 0.1;
  static constexpr double DELAY_TO_TEST_LOOP_SEQUENCE = 1.0;

  engine::Routine LoopSequence();
  void ForgetPass();

  std::vector<AudioSourceType::Instance> _currentAudioOnPlayList;
  std::vector<double> _soundsTimes;
  bool _isPlaylistRunning = false;
  time::FrequencyCoolDown _timerPlaylist;
  engine::RoutineHandle _loopSequenceRoutine;
  double _savedStartTime = 0, _savedEndTime = 0;  // on the audio clock
  engine::Ref<SoundPlayerSystem> _soundPlayer;
};

}  // namespace zolvek::system::sounds
