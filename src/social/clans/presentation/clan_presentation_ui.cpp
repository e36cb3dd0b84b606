#include "social/clans/presentation/clan_presentation_ui.hpp"

#include <algorithm>
#include <numeric>

#include "contracts/clans/search_clan_settings.hpp"
#include "data/player/local_player_account_service.hpp"
#include "social/clans/forms/origin_picker.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::clan {

void ClanMemberDisplayer::Replenish(const ClanMemberProxy& member) {
  auto account = system::Get<AshvarKradel::Player::LocalPlayerAccountService>();
  _member = member;
  _row.name->SetText(member.memberName);
  _row.second->SetText(member.member->GetRole().Slug);
  _row.SetPoints(std::to_string(member.playerScore));
  _row.SetOwn(member.member->PlayerID == account->Player.Id);
  _row.avatar->SetPlayer(member.member->PlayerID);
  _avatar->SetImage(account->GetAvatarRootURL(member.avatarURL));
}

void ClanMembersCarousel::Selected(int index) const {
  engine::LogInfo("product " + std::to_string(index) + " selected ! Go to " +
                  Elements().at(index).memberName);
}

static ServerKey WordsFor(JoinClanType type) {
  constexpr const char* kNames[] = {"OPEN", "INVITATION", "CLOSED"};
  return {std::string("_TEAM_TYPE_") + JoinClanTypeExtension::AsStringKey(type) + "_TXT", kNames[int(type)]};
}

static std::vector<ClanMemberProxy> BestFirst(std::vector<ClanMemberProxy> members) {
  std::erase_if(members, [](auto& one) { return one.memberName.empty(); });
  std::ranges::stable_sort(members, std::greater(),
                           [](auto& one) { return std::pair(one.playerScore, one.member->GetRole().Power); });
  return members;
}

// A clan's name decides in which country it lives.
static int NumberOf(const std::string& name) {
  return std::accumulate(name.begin(), name.end(), 0,
                         [](int sum, unsigned char byte) { return (sum + byte) % 256; });
}

void ClanPresentationUI::Build(const ClanDescription& description) {
  const bool isTheSame = _name->GetText() == description.Name;
  _name->SetText(description.Name);
  _panorama->Show(NumberOf(description.Name) % 7, NumberOf(description.Name));
  _location->SetText(OriginName(description.Location, description.LocationName));
  ShowFlag(_flag.get(), description.Location);
  _description->SetText(description.Description);
  _membersCount->SetText(std::to_string(description.MembersCount) + "/" +
                         std::to_string(AshvarKradel::clan::MostMembers()));
  _score->SetText(std::to_string(description.Score));
  _eloRequired->SetText(std::to_string(description.MinimumScoreRequirement));
  _type->ChangeDynamicKeyAndLoad(WordsFor(description.Type));

  _members->SetElementsToDisplay(BestFirst(description.Members));
  if (isTheSame)
    _members->Refresh();
  else
    _members->SetupCarousel();
}

}  // namespace zolvek::ui::clan
