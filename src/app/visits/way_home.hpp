#pragma once
#include <vector>

#include "app/visits/patient_player.hpp"

namespace zolvek::app {

const std::string& HomePagePath();
bool IsHomePageFree();
bool IsInGame();  // in the main menu or in a fight

// How a player gets to the home page from anywhere: they answer what they are asked, go back, and where that
// changes nothing they try the buttons of what lies on top.
class WayHome {
 public:
  WayHome(PatientPlayer& player, PatientPlayer::Way way) : _player(player), _way(way) {}
  bool Follow();  // false when the player gives up

 private:
  bool AnswerWhatIsAsked();
  bool FollowLesson();
  void LogIn();
  void LogInByNickname();
  void NameHero();
  void FeelTheWay();

  PatientPlayer& _player;
  PatientPlayer::Way _way;
  int _nicknameLogIns = 0, _heroNames = 0, _blindTaps = 0;
  bool _isPupil = false;
  std::vector<engine::SceneObject*> _beforeBackKey;  // what could be tapped; only compared
};

}  // namespace zolvek::app
