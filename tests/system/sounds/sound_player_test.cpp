/*
 * Checks the sound player: how many sounds of a kind may play together, how playlists follow the
 * audio clock, how music fades, and how volumes are stored. The fixture makes three kinds of known
 * length and a player wired to their lister. Listen() turns frames and reports when sounds began,
 * so a test reads as a timetable. The last test leaves the fixture aside and tries the sounds that
 * the game registers.
 */
#include "system/sounds/sound_player_system.hpp"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/storage/preferences.hpp"
#include "support/log_recorder.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"

using namespace engine;
using namespace zolvek::system::sounds;
using Words = std::vector<std::string>;

namespace {

constexpr SoundsType kShort = SoundsType::CLICK_ON_GREEN_BUTTON_MUSIC, kIntro = SoundsType::CRISTAL_MUSIC,
                     kMusic = SoundsType::MENU_MUSIC;

// Three kinds of silent sounds of 1, 2 and 4 seconds; frames of a tenth of a second turn the audio clock.
struct SoundPlayer : testing::Test {
  SoundPlayer() {
    Construction construction;
    auto* parent = NewSceneObject("sounds");
    AddKind(parent, kShort, "short", 1);
    AddKind(parent, kIntro, "intro", 2);
    AddKind(parent, kMusic, "music", 4);
    auto* lister = NewSceneObject("lister")->Add<SoundsLister>();
    lister->_parentOfSounds = parent;
    player = NewSceneObject("player")->Add<SoundPlayerSystem>();
    player->_soundsLister = lister;
    player->_currentAudioMixer = &AudioMixer::Current();
  }
  void AddKind(SceneObject* parent, SoundsType type, const char* name, int seconds) {
    auto* object = parent->AddChild(name);
    auto* source = object->Add<AudioSource>();
    auto& clip = engine.Assets().Add<AudioClip>(name);
    // The length comes from the number of samples alone; no sample data is given.
    clip.SetSamples(seconds * kAudioRate, 1, nullptr);
    source->SetClip(&clip);
    auto* kind = object->Add<AudioSourceType>();
    kind->_soundsType = type;
    kind->_sourceTemplate = source;
  }
  AudioSourceType& Kind(SoundsType type) { return *player->GetSoundsLister()->GetSoundType(type); }

  // Turns frames, and notes when which sound was heard from its beginning: "music 0.1".
  Words Listen(double seconds) {
    Words begun;
    // Ten frames make a second. Rounding keeps a product just below a whole number from losing a
    // frame.
    for (int frame = 0; frame < int(std::lround(seconds * 10)); ++frame) {
      engine.Step(0.1f);
      for (auto* source : scenes::FindAll<AudioSource>()) {
        // A source at 0 has not been heard yet, for instance one that is only scheduled.
        if (!source->IsPlaying() || source->Position() == 0) continue;
        // The start is the clock less what has been played: at 1.0 with 0.1 seconds played, the
        // sound began at 0.90.
        double begin = AudioMixer::Current().Time() - double(source->Position()) / kAudioRate;
        // Four characters are kept, so 4.1 reads "4.10" but 12.1 reads "12.1".
        std::string note = source->Clip()->Name() + " " + std::to_string(begin).substr(0, 4);
        // A source gives the same note in each frame and is listed once per call. The list starts
        // empty each time, so a sound still playing from an earlier call is listed again with its
        // old start.
        if (std::find(begun.begin(), begun.end(), note) == begun.end()) begun.push_back(note);
      }
    }
    return begun;
  }

  PlayList& List(std::vector<SoundsType> kinds, int loopIndex) {
    auto& list = engine.Assets().Add<PlayList>("list");
    for (SoundsType kind : kinds)
      list._soundsToPlay.push_back(&engine.Assets().Add<SoundChoice>(
          "choice", [&](SoundChoice& choice) { choice._soundsToPlay = {kind}; }));
    // After the last sound the list goes on from loopIndex, so sounds before that index are played
    // once.
    list._shouldLoop = true;
    list._loopIndex = loopIndex;
    return list;
  }

  Engine engine;
  SoundPlayerSystem* player;
};

TEST_F(SoundPlayer, PlaysBeyondTheLimitWaitForTheirTurn) {
  for (int i = 0; i < 3; ++i) player->PlaySound(kShort);
  EXPECT_EQ(Kind(kShort).GetAllCurrentSoundsPlaying(), 1);
  EXPECT_EQ(Listen(3.5), (Words{"short 0.00", "short 0.90", "short 1.80"}))
      << "each one frame before the end";
  EXPECT_EQ(Kind(kShort).GetAllCurrentSoundsPlayingAndInStandBy(), 0);
  EXPECT_EQ(Kind(kShort).Owner()->Children().size(), 0u);

  Kind(kShort)._totalCombinedSound = 2;
  auto first = player->PlaySound(kShort);
  // Of four plays two sound and two wait. Killing the first lets a waiting one take its place, so
  // two still sound and three are left in all.
  for (int i = 0; i < 3; ++i) player->PlaySound(kShort);
  EXPECT_EQ(Kind(kShort).GetAllCurrentSoundsPlaying(), 2);
  player->KillInstantiatedSound(first);
  EXPECT_EQ(Kind(kShort).GetAllCurrentSoundsPlaying(), 2);
  EXPECT_EQ(Kind(kShort).GetAllCurrentSoundsPlayingAndInStandBy(), 3);
  // The waiting plays must go too, or one of them would begin during the next second.
  player->KillAllSound();
  EXPECT_EQ(Listen(1), Words());
}

TEST_F(SoundPlayer, ASoundThatIsNotAddedStartsAgain) {
  auto first = player->PlaySound(kMusic);
  Listen(1);
  // Finds the music already playing and leaves it where it is, one second in. The PlaySound()
  // after it returns the same instance but sends it back to 0.
  EXPECT_EQ(player->PlaySoundOnce(kMusic, nullptr), first);
  EXPECT_EQ(first->AudioSource->Position(), kAudioRate);
  EXPECT_EQ(player->PlaySound(kMusic, nullptr, false, 0), first);
  EXPECT_EQ(first->AudioSource->Position(), 0);
  EXPECT_EQ(Kind(kMusic).GetAllCurrentSoundsPlayingAndInStandBy(), 1);
}

TEST_F(SoundPlayer, UnknownSoundsAreLoggedAndPlayNothing) {
  LogRecorder log;
  EXPECT_EQ(player->PlaySound(SoundsType::NONE, player->Owner()), nullptr);
  EXPECT_EQ(player->PlaySound(SoundsType::BUFF_MUSIC), nullptr);
  player->KillSoundType(SoundsType::BUFF_MUSIC);
  EXPECT_TRUE(log.Has("E sound is NONE, you should set the sound of player"));
  // One comes from playing and one from killing the kind that was not added; NONE has a message of
  // its own.
  EXPECT_EQ(log.Count("E sound not found !"), 2);
}

TEST_F(SoundPlayer, APlaylistsSoundsJoinOnTheAudioClock) {
  player->PlayPlaylist(&List({kIntro, kShort, kMusic}, 2));
  // The starts add up the lengths: 0.10 and 2 seconds of intro give 2.10, and one second of short
  // gives 3.10. The music would repeat at 7.10, just after the listening ends.
  EXPECT_EQ(Listen(7), (Words{"intro 0.10", "short 2.10", "music 3.10"}));
}

TEST_F(SoundPlayer, APlaylistRepeatsWithoutAGapUntilItIsStopped) {
  // Room for two lets a repeat be lined up while the one before it still sounds.
  Kind(kMusic)._totalCombinedSound = 2;
  auto& list = List({kMusic}, 0);
  player->PlayPlaylist(&list);
  EXPECT_EQ(Listen(13), (Words{"music 0.10", "music 4.10", "music 8.10", "music 12.1"}));
  EXPECT_EQ(Kind(kMusic).GetAllCurrentSoundsPlayingAndInStandBy(), 1) << "the next one is not scheduled yet";
  list.Stop();
  // Stopping lets the current music play to its end. It began at 12.1 and is listed again, but no
  // start at 16.1 follows.
  EXPECT_EQ(Listen(10), (Words{"music 12.1"}));
}

TEST_F(SoundPlayer, APlaylistDoesNotPlayOverItselfAfterTheGameStoodStill) {
  Kind(kMusic)._totalCombinedSound = 2;
  player->PlayPlaylist(&List({kMusic}, 0));
  Now().timeScale = 0;
  // Twenty seconds would hold five plays of this music. Once time moves again, a single start is
  // expected and not the missed ones on top of each other.
  Listen(20);
  Now().timeScale = 1;
  EXPECT_EQ(Listen(6).size(), 1u);
}

TEST_F(SoundPlayer, ANewPlaylistFadesTheOldOneOut) {
  auto &old = List({kMusic}, 0), &next = List({kIntro}, 0);
  player->PlayPlaylist(&old);
  Listen(1);
  auto music = Kind(kMusic).GetFirstInstantiatedSound();
  player->PlayPlaylist(&next);
  // The old list stops at once, while its music is still fading.
  EXPECT_FALSE(old.IsRunning());
  Listen(0.5);
  EXPECT_NEAR(music->AudioSource->Volume(), 0.4f, 0.01f);
  Listen(0.7);
  // The instance outlives its source, whose reference turns false when the fade is over.
  EXPECT_FALSE(music->AudioSource);
  // The new list was started at 1.0, so its intro began one frame later and did not wait for the
  // fade.
  EXPECT_EQ(Listen(0.1), (Words{"intro 1.10"}));

  Kind(kIntro)._fadeTime = 0;
  player->StopWithFade();
  EXPECT_EQ(Listen(0.1), Words());
}

TEST_F(SoundPlayer, VolumesAndSwitchesAreStoredAndApplied) {
  AudioMixer& mixer = AudioMixer::Current();
  engine.Step(0.1f);
  EXPECT_EQ(preferences::GetInt("isSoundActive"), 1);
  EXPECT_EQ(preferences::GetInt("isVibrationEnable"), 1);
  EXPECT_EQ(player->MusicVolume(), 20);
  EXPECT_EQ(mixer.Decibels("MusicVolume"), 0) << "nothing is stored yet";
  player->SetVolumeMusic(50);
  // Both volumes have to be stored before the preferences count as present.
  EXPECT_FALSE(player->HasSoundPreferences());
  player->SetVolumeSounds(0);
  EXPECT_TRUE(player->HasSoundPreferences());
  // Half volume is 20 times the logarithm of 0.5, about -6.02 decibels. Zero has no logarithm, so
  // -80 stands for silence.
  EXPECT_NEAR(mixer.Decibels("MusicVolume"), -6.02, 0.01);
  EXPECT_EQ(mixer.Decibels("FXVolume"), -80);
  player->SetSoundEnabled(false);
  EXPECT_EQ(mixer.Decibels("Master"), -80);
  // Disturbs the mixer behind the player's back, to show that switching the sound on applies the
  // stored volumes again.
  mixer.SetDecibels("MusicVolume", 0);
  player->SetSoundEnabled(true);
  EXPECT_EQ(mixer.Decibels("Master"), 0);
  EXPECT_NEAR(mixer.Decibels("MusicVolume"), -6.02, 0.01);
}

TEST(SoundScene, HasEveryKindOfSound) {
  LogRecorder log;
  Engine engine;
  auto& registration = zolvek::system::scene::Registration::Current();
  RegisterSounds(registration);
  auto* holder = NewSceneObject("systems");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  {
    Construction construction;
    registration.AddSystems(holder);
  }
  auto player = zolvek::system::Get<SoundPlayerSystem>();
  // Walks the enum by number from 1, so a kind added after DEBUFF_MUSIC is not covered until this
  // bound is moved.
  for (int type = 1; type <= int(SoundsType::DEBUFF_MUSIC); ++type)
    EXPECT_TRUE(player->PlaySound(SoundsType(type))->AudioSource->IsPlaying()) << type;
  player->PlayPlaylist(&MenuPlaylist());
  player->PlayPlaylist(&FightPlaylist());
  engine.Step(0.1f);
  EXPECT_EQ(log.Count("E "), 0);
}

}  // namespace
