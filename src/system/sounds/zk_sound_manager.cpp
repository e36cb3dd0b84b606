#include "system/sounds/zk_sound_manager.hpp"

#include <stdexcept>

#include "engine/object/scene.hpp"

using engine::AudioSource;

void ZKSoundManager::OnCreate() {
  if (_instance) return engine::Destroy(Owner());
  _instance = this;
  if (!Owner()->Parent()) engine::KeepAlive(Owner());
}

static AudioSource* FindSource(const std::string& name, engine::LogLevel complaint) {
  if (engine::SceneObject* sounds = engine::scenes::Find("Sounds"))
    for (engine::SceneObject* child : sounds->Children())
      if (child->Name() == name)
        if (auto* source = child->Get<AudioSource>()) return source;
  engine::Log(complaint, "ZKSoundManager Play - sound not exist in scene  : " + name);
  return nullptr;
}

// ---- counted plays

bool ZKSoundManager::MayPlay(const std::string& name, int limit) const {
  auto count = audioCounters.find(name);
  return globalCounter < nbSimultaneousGlobal && (count == audioCounters.end() || count->second <= limit);
}

void ZKSoundManager::Count(const std::string& name, const AudioSource& source) {
  ++audioCounters[name];
  ++globalCounter;
  StartRoutine(CountDown(name, source.Clip() ? source.Clip()->Length() : 0));
}

engine::Routine ZKSoundManager::CountDown(std::string name, double seconds) {
  co_await engine::Seconds(seconds);
  --audioCounters[name];
  --globalCounter;
}

void ZKSoundManager::Play(const std::string& audioSourceName) {
  if (!MayPlay(audioSourceName, nbSimultaneousPerAudioSource)) return;
  AudioSource* source = FindSource(audioSourceName, engine::LogLevel::Warning);
  if (!source) return;
  Count(audioSourceName, *source);
  source->Play();
}

void ZKSoundManager::PlayOneShot(const std::string& audioSourceName) {
  if (!MayPlay(audioSourceName, 1)) return;
  AudioSource* source = FindSource(audioSourceName, engine::LogLevel::Warning);
  if (!source) return;
  Count(audioSourceName, *source);
  source->PlayOneShot(source->Clip());
}

// ---- music

void ZKSoundManager::PlayMusic(const std::string& audioSourceName, float fadeTime, FadeEndCallback callback) {
  if (AudioSource* source = FindSource(audioSourceName, engine::LogLevel::Error))
    PlayMusic(source, fadeTime, std::move(callback));
}

void ZKSoundManager::PlayMusic(AudioSource* audioSource, float fadeTime, FadeEndCallback callback) {
  if (currentAudioSourceMusic)
    StartRoutine(CrossFade(currentAudioSourceMusic, audioSource, fadeTime, std::move(callback)));
  else
    audioSource->Play();
  currentAudioSourceMusic = audioSource;
}

engine::Routine ZKSoundManager::CrossFade(engine::Ref<AudioSource> current, engine::Ref<AudioSource> next,
                                          float duration, FadeEndCallback callback) {
  double start = engine::Now().realTime;
  if (!next->IsPlaying()) next->Play();
  float currentVolume = current->Volume(), nextVolume = next->Volume();
  while (engine::Now().realTime < start + duration) {
    float part = float((engine::Now().realTime - start) / duration);
    if (current && next) current->SetVolume(currentVolume * (1 - part));
    co_await engine::NextFrame();
  }
  if (current) {
    current->SetVolume(0);
    current->Stop();
  }
  if (next) next->SetVolume(nextVolume);
  callback();
}

void ZKSoundManager::Stop(const std::string& audioSourceName) {
  if (AudioSource* source = FindSource(audioSourceName, engine::LogLevel::Error)) source->Stop();
}

void ZKSoundManager::StopAll(const std::string& audioSourceName) {
  AudioSource* source = FindSource(audioSourceName, engine::LogLevel::Error);
  if (!source) return;
  source->SetEnabled(false);
  source->SetEnabled(true);
}

// ---- clips

[[noreturn]] static void ThrowNotImplemented() {
  throw std::logic_error("not implemented");
}

void ZKSoundManager::Play(engine::AudioClip*, AudioSource*) {
  ThrowNotImplemented();
}
void ZKSoundManager::PlayMusic(engine::AudioClip*, float) {
  ThrowNotImplemented();
}
void ZKSoundManager::PlayOneShot(engine::AudioClip*, AudioSource*) {
  ThrowNotImplemented();
}
