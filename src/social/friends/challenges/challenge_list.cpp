#include "social/friends/challenges/challenge_list.hpp"

#include "contracts/friends/scenes.hpp"
#include "engine/controls/button.hpp"
#include "skin/blocks/icon.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::ui::IngoingChallengeList {

static ChallengeRows& ShownRows() {
  return Parameter<IngoingChallengeListServerSceneParameter>().Infos;
}

// ---- the view

class DisplayerIngoingChallengeList : public carousel::ACarouselElementDisplayer<InfoIngoingChallengeList> {
 public:
  static DisplayerIngoingChallengeList* Make(engine::Parent list,
                                             ControllerIngoingChallengeList* controller) {
    friendMenu::PersonLine line(list);
    auto* row = engine::Add<DisplayerIngoingChallengeList>(line.row.box);
    row->_line = line;
    row->_answers.emplace(line);
    row->_answers->accept->_clicked.Add(row, [=] { controller->AcceptChallenge(row->_info.PlayerId()); });
    row->_answers->decline->_clicked.Add(row, [=] { controller->DeclineChallenge(row->_info.PlayerId()); });
    const engine::Place overAnswers{row->Owner()->Size().x - 242, 30, 210, 84, engine::Right};
    row->_challengeButton =
        skin::MakeButton(row, overAnswers, skin::Kind::Felt, zolvek::controller::kChallengeWords).button;
    row->_challengeButton->_clicked.Add(row, [=] { controller->SendChallenge(row->_info.PlayerId()); });
    line.avatarButton->_clicked.Add(row, [=] { row->_info.OpenProfile(); });
    return row;
  }

  void Replenish(const InfoIngoingChallengeList& one) override {
    _info = {one.LogoUrl, one.Name, one.Rank, one.IsOnline, one.Identifier};
    _line->Show(_info, true);
    _line->row.box->SetRecipe(one.HasPendingChallengeInvitation ? look::Chosen : look::Row);
    _answers->SetShown(one.HasPendingChallengeInvitation);
    _challengeButton->Owner()->SetActive(one.IsOnline && !one.HasPendingChallengeInvitation);
  }

 private:
  std::optional<friendMenu::PersonLine> _line;
  std::optional<friendMenu::Answers> _answers;
  engine::Ref<engine::Button> _challengeButton;
  friendMenu::FriendsInfo _info;
};

void IngoingChallengeList::Build(const ChallengeRows& rows) {
  std::vector<InfoIngoingChallengeList> filled;
  for (auto& row : rows)
    if (row) filled.push_back(*row);
  _nobodyOnline->SetActive(filled.empty());
  _carousel->SetElementsToDisplay(std::move(filled));
  _carousel->RefreshOrSetUp();
}

// ---- the controller

void ControllerIngoingChallengeList::AddLinks() {
  _defySystem->OnFriendDefyDeclined().Add(
      this, &ControllerIngoingChallengeList::SetFriendAsNoPendingChallengeInvitation);
  _defySystem->OnFriendDefyDataPolled().Add(this, &ControllerIngoingChallengeList::ReloadFriendsInformations);
}

void ControllerIngoingChallengeList::BuildUi() {
  View().Build(ShownRows());
}

void ControllerIngoingChallengeList::Open() {
  UIController::Open();
  _listeningToOnFriendsDefyPoll = true;
}

void ControllerIngoingChallengeList::Close() {
  UIController::Close();
  _listeningToOnFriendsDefyPoll = false;
}

void ControllerIngoingChallengeList::ReloadFriendsInformations() {
  if (!_listeningToOnFriendsDefyPoll) return;
  ChallengeRows rows = RowsOfAllFriends();
  if (rows == ShownRows()) return;
  ShownRows() = std::move(rows);
  BuildUi();
}

void ControllerIngoingChallengeList::SetFriendAsNoPendingChallengeInvitation(int32_t friendId) {
  for (auto& row : ShownRows())
    if (row && row->Identifier == std::to_string(friendId)) row->HasPendingChallengeInvitation = false;
  BuildUi();
}

void ControllerIngoingChallengeList::AcceptChallenge(int32_t playerId) {
  system::sounds::PlayClick();
  _challenger.Accept(playerId);
}

void ControllerIngoingChallengeList::OpenRecruitFriends() {
  ShowScene(zolvek::controller::RecruitScene());
}

void BuildChallengesScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] = AddPage<ControllerIngoingChallengeList>(
      scene, zolvek::controller::ChallengesScene(), {"_FRIEND_CHALLENGES", "Défis"});
  view->_carousel = carousel::MakeList<CarouselIngoingChallengeList>(
      body, {0, 184, 0, -184},
      [controller](engine::Parent list) { return DisplayerIngoingChallengeList::Make(list, controller); });
  view->_nobodyOnline = skin::MakeEmptyNotice(body, {0, 820, 0, 240, engine::Middle}, symbol::Fight,
                                              {"_FRIEND_NONE_ONLINE", "Aucun ami n’est en ligne"});
  skin::MakeButton(body, {300, 1768, 480, 104, engine::Center | engine::Bottom}, skin::Kind::Felt,
                   {"_FRIEND_RECRUIT", "Parrainer"})
      ->_clicked.Add(controller, &ControllerIngoingChallengeList::OpenRecruitFriends);
}

}  // namespace zolvek::ui::IngoingChallengeList
