#pragma once

namespace engine {
class AudioClip;
}

namespace skin {

enum class Sound {
  Click,
  DiceRoll,
  DiceSelect,
  Sword,
  Punch,
  Shield,
  Buff,
  Debuff,
  Victory,
  Defeat,
  HeartLoss,
  Crystal,
  Seal,
  Challenge,
  MenuMusic,
  FightMusic,
  Count,
};

// Made at first use. Both kinds of music join their own beginning.
engine::AudioClip& SoundClip(Sound sound);

}  // namespace skin
