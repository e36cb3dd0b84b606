#pragma once
#include <optional>

#include "contracts/friends/parameters.hpp"
#include "engine/names.hpp"
#include "social/friends/common/challenger.hpp"
#include "social/friends/common/person_line.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::ui::IngoingChallengeList {

class DisplayerIngoingChallengeList;
using CarouselIngoingChallengeList =
    carousel::VerticalScrollCarousel<DisplayerIngoingChallengeList, InfoIngoingChallengeList>;

class IngoingChallengeList : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<CarouselIngoingChallengeList> _carousel;
  engine::Ref<engine::SceneObject> _nobodyOnline;

  void Build(const ChallengeRows& rows);  // empty places take no room
};

// The friends who are online, each to be challenged or answered.
class ControllerIngoingChallengeList
    : public controller::UIController<ControllerIngoingChallengeList, IngoingChallengeList> {
 public:
  void BuildUi() override;
  void Open() override;
  void Close() override;

  void AcceptChallenge(int32_t playerId);
  void DeclineChallenge(int32_t playerId) { _challenger.Decline(playerId); }
  void SendChallenge(int32_t playerId) { _challenger.Send(playerId); }
  void OpenRecruitFriends();

 private:
  void AddLinks() override;
  void ReloadFriendsInformations();
  void SetFriendAsNoPendingChallengeInvitation(int32_t friendId);

  Uses<AshvarKradel::Social::Friends::IFriendDefySystem> _defySystem;
  zolvek::controller::Challenger _challenger;
  bool _listeningToOnFriendsDefyPoll = false;
};

void BuildChallengesScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::IngoingChallengeList
