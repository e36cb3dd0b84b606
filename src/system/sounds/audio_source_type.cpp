#include "system/sounds/audio_source_type.hpp"

#include <algorithm>

#include "extension/runtime/objects/ext_sounds.hpp"

namespace zolvek::system::sounds {

using engine::NextFrame;

static bool IsThere(const AudioSourceType::Instance& clip) {
  return clip && clip->AudioSource;
}

static void StartSource(engine::AudioSource& source, double delay) {
  if (delay == 0)
    source.Play();
  else
    source.PlayAt(delay);
}

AudioSourceType::Instance AudioSourceType::PlayOneShoot(engine::SceneObject* unit, double delay) {
  bool playsNow = int(_audioSource.size()) < _totalCombinedSound;
  auto* source = Owner()->AddChild("instance of " + Owner()->Name())->Add<engine::AudioSource>();
  source->TakeSettings(*_sourceTemplate);
  source->SetEnabled(playsNow);
  if (playsNow) StartSource(*source, delay);

  auto instance = std::make_shared<AudioSourceInstance>();
  instance->RefSoundType = this;
  instance->AudioSource = source;
  instance->SceneObject = unit;
  _audioSource.push_back(instance);
  if (!source->Loop()) instance->endWatcher = StartRoutine(RemoveAtEndOfClip(instance));
  return instance;
}

void AudioSourceType::Override(const Instance& instance, engine::SceneObject* linkedObject, double delay) {
  instance->SceneObject = linkedObject;
  if (!IsThere(instance)) return;
  instance->AudioSource->Stop();
  StartSource(*instance->AudioSource, delay);
}

AudioSourceType::Instance AudioSourceType::GetFirstInstantiatedSound() const {
  return _audioSource.empty() ? nullptr : _audioSource.front();
}

int AudioSourceType::GetAllCurrentSoundsPlaying() const {
  return int(std::count_if(_audioSource.begin(), _audioSource.end(), [](const Instance& instance) {
    return IsThere(instance) && instance->AudioSource->IsEnabled();
  }));
}

bool AudioSourceType::IsAtOneFrameOfTheEnd(const Instance& clip) {
  using namespace extension::runtime;
  if (!IsThere(clip)) return true;
  const engine::AudioSource& source = *clip->AudioSource;
  return ExtSounds::PreciseCurrentTime(source) + engine::Now().realDelta >= ExtSounds::PreciseLength(source);
}

bool AudioSourceType::IsAudioSourcePlaying(const Instance& clip) {
  return IsThere(clip) && clip->AudioSource->IsPlaying();
}

// ---- the end of a sound, and the next one

engine::Routine AudioSourceType::RemoveAtEndOfClip(Instance clip) {
  while (!IsAudioSourcePlaying(clip)) {
    if (!IsThere(clip)) co_return;
    co_await NextFrame();
  }
  while (!IsAtOneFrameOfTheEnd(clip)) co_await NextFrame();
  RemoveFromListAndPlayNext(clip, true);
  while (IsAudioSourcePlaying(clip)) co_await NextFrame();
  DestroyClip(clip);
}

void AudioSourceType::RemoveFromListAndPlayNext(const Instance& clip, bool checkIfOtherCanBeActive) {
  std::erase(_audioSource, clip);
  TryPlayNextSoundInQueue(checkIfOtherCanBeActive);
}

void AudioSourceType::DestroyClip(const Instance& clip) {
  if (IsThere(clip)) engine::Destroy(clip->AudioSource->Owner());
}

void AudioSourceType::TryPlayNextSoundInQueue(bool checkIfOtherCanBeActive) {
  if (checkIfOtherCanBeActive) PlayNextOneInQueue();
}

void AudioSourceType::PlayNextOneInQueue() {
  auto waiting = std::find_if(_audioSource.begin(), _audioSource.end(), [](const Instance& instance) {
    return IsThere(instance) && !instance->AudioSource->IsEnabled();
  });
  if (waiting != _audioSource.end()) ActivateAudioSource(*waiting);
}

void AudioSourceType::ActivateAudioSource(const Instance& audioSourceInstance) {
  if (!IsThere(audioSourceInstance)) return;
  audioSourceInstance->AudioSource->SetEnabled(true);
  audioSourceInstance->AudioSource->Play();
}

// ---- pausing and stopping

void AudioSourceType::PauseAllSound() {
  if (!_stopWhenPauseTimeScale) return;
  for (const Instance& instance : _audioSource)
    if (IsThere(instance)) instance->AudioSource->Pause();
}

void AudioSourceType::ResumeAllSound() {
  if (!_stopWhenPauseTimeScale) return;
  for (const Instance& instance : _audioSource)
    if (IsThere(instance)) instance->AudioSource->Resume();
}

void AudioSourceType::KillAllSounds() {
  if (!_isKillable) return;
  StopRoutines();
  while (!_audioSource.empty()) KillSoundAndRemoveFromList(_audioSource.back(), false);
}

void AudioSourceType::KillSound(Instance clip) {
  if (!_isKillable || !clip) return;
  clip->endWatcher.Stop();
  KillSoundAndRemoveFromList(clip, true);
}

void AudioSourceType::KillSoundAndRemoveFromList(Instance clip, bool checkIfOtherCanBeActive) {
  if (IsThere(clip)) clip->AudioSource->Stop();
  DestroyClip(clip);
  RemoveFromListAndPlayNext(clip, checkIfOtherCanBeActive);
}

void AudioSourceType::StopAllInstanceWithFade() {
  auto instances = _audioSource;
  std::for_each(instances.rbegin(), instances.rend(), [this](const Instance& clip) { StopWithFade(clip); });
}

void AudioSourceType::StopWithFade(Instance clip) {
  StartRoutine(FadeOut(std::move(clip), _fadeTime, true));
}

engine::Routine AudioSourceType::FadeOut(Instance clip, float fadeTime, bool killAfter) {
  if (!IsThere(clip)) co_return;
  float startVolume = clip->AudioSource->Volume();
  while (fadeTime > 0 && clip->AudioSource->Volume() > 0) {
    float step = startVolume * engine::Now().realDelta / fadeTime;
    clip->AudioSource->SetVolume(clip->AudioSource->Volume() - step);
    co_await NextFrame();
    if (!IsThere(clip)) co_return;
  }
  clip->AudioSource->Stop();
  clip->AudioSource->SetVolume(startVolume);
  if (killAfter) KillSoundAndRemoveFromList(clip, false);
}

}  // namespace zolvek::system::sounds
