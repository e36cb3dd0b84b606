#pragma once
#include <string>
#include <vector>

#include "app/visits/patient_player.hpp"

namespace zolvek::app {

// Does what the tutorial's guide says and her hand shows, for tests and visits. Speeches are named by their
// keys, without "_TUTORIAL_SPEECH_".
class Pupil {
 public:
  explicit Pupil(PatientPlayer& player) : _player(player) {}

  std::vector<std::string> heard;  // one that is said several times in a row counts once

  void NameHero();                              // from the first page of a new client
  void FollowUntil(const std::string& speech);  // it is shown then
  void Obey();                                  // the speech that is shown
  static std::string Speech();                  // empty while the guide is silent

 private:
  PatientPlayer& _player;
};

}  // namespace zolvek::app
