#pragma once
#include <string>
#include <vector>

#include "engine/audio/audio_source.hpp"
#include "engine/object/scene_object.hpp"

// Plays the clips that a scene lists by name, and keeps one volume for everything.
class SoundManager : public engine::Component {
 public:
  struct SoundInfo {
    std::string name;
    engine::Ref<engine::AudioClip> clip;
  };

  // set in the scene
  std::vector<SoundInfo> Sounds;
  engine::Ref<engine::AudioSource> Source;
  engine::Ref<engine::SceneObject> buttonON, buttonOFF;  // one of them shows, once a volume is stored

  float CurrentVolume = 1;

  static SoundManager* instance() { return _instance.get(); }  // the newest one
  void OnCreate() override;
  void SetVolume(float _volume);  // 0 to 1
  void PlaySound(int _id);
  void PlaySound(const std::string& _name);  // every one of that name

  // These play sounds of the newest manager.
  static void Play(int _id);
  static void Play(const std::string& _name);

 private:
  static inline engine::Ref<SoundManager> _instance;
};

// For buttons in scenes that don't hold the manager.
class SoundRelay : public engine::Component {
 public:
  ~SoundRelay() override;
  void PlaySound(const std::string& _name);
  void PlaySound(int _id);
};
