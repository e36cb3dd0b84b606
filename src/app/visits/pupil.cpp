#include "app/visits/pupil.hpp"

#include <stdexcept>

#include "app/visits/table_player.hpp"
#include "tutorial/guide/popup_tutorial_speech.hpp"
#include "tutorial/guide/tutorial_hand_overlay.hpp"

namespace zolvek::app {

std::string Pupil::Speech() {
  constexpr std::string_view kPrefix = "_TUTORIAL_SPEECH_";
  auto popup = system::Find<ui::popup::PopupTutorialSpeech>();
  if (!popup || !popup->_bubble->IsActiveInTree()) return "";
  const std::string& key = popup->_bubble->Name();
  return key.starts_with(kPrefix) ? key.substr(kPrefix.size()) : key;
}

void Pupil::NameHero() {
  _player.Tap("_PLAY_NOW");
  _player.Tap("_CONTINUE");
}

void Pupil::Obey() {
  _player.Wait(0.6);
  if (_player.TapIfThere("_TUTORIAL_NEXT")) return;
  auto overlay = system::Find<controller::TutorialHandOverlayUIController>();
  if (!overlay) return;  // the context has changed meanwhile
  HandHelper& hand = overlay->HandOverlay().Hand();
  if (!hand.IsShown()) return;
  _player.hand.finger.Press(hand.Owner()->Position());
  _player.hand.finger.Release(hand.Owner()->Position());
  _player.Wait(0.1);
}

// Where she says nothing, the pupil has to choose a card alone.
void Pupil::FollowUntil(const std::string& speech) {
  constexpr int kMostMoves = 100;
  for (int moves = 0; moves < kMostMoves; ++moves) {
    _player.WaitUntil("the speech " + speech,
                      [] { return !Speech().empty() || TablePlayer::CanChooseCard(); });
    _player.Wait(0.3);
    std::string said = Speech();
    if (!said.empty() && (heard.empty() || heard.back() != said)) heard.push_back(said);
    if (said == speech) return;
    if (!said.empty())
      Obey();
    else if (!_player.TapIfThere("_FIGHT_SEND"))
      _player.TapIfThere("own cards/card 0");
  }
  throw std::runtime_error("the guide never comes to say " + speech + "; she says " + Speech());
}

}  // namespace zolvek::app
