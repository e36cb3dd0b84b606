#pragma once
#include "contracts/clans/clan.hpp"
#include "system/screens/controllers/scene_controller.hpp"

namespace zolvek::ui::clan {

using AshvarKradel::clan::Clan;
using AshvarKradel::clan::ClanMemberProxy;
using AshvarKradel::clan::ClanWithMembers;

enum class JoinClanType { OPEN = 0, INVITATION = 1, CLOSED = 2 };

// The words that a clan's record has for them. Any other word is an open clan's.
struct JoinClanTypeExtension {
  static constexpr const char *OPENED = "opened", *CLOSED = "closed", *INVITATION = "invitation";
  static JoinClanType FromString(std::string_view text);
  static const char* AsStringKey(JoinClanType type);
};

// A clan as the screens show it.
struct ClanDescription {
  std::string Name = "new clan";
  JoinClanType Type = JoinClanType::OPEN;
  std::string Location = "fr", LocationName;  // the code is in lower case
  int32_t MembersCount = 0, Score = 0, MinimumScoreRequirement = 0;
  std::string Description;
  std::vector<ClanMemberProxy> Members;
};

// The clan that is presented.
class ClanUISceneParameter : public controller::ServerSceneParameter {
 public:
  static constexpr const char* OF_PLAYER = "of player";  // the name of the one for that page

  ClanDescription Clan;
  int32_t ClanIdentifier = 0;

  void Fill(const ClanWithMembers& details);
};

// From any screen of the menu: the player's own in its tab, another on a page. Over a match's result, which
// has no tabs, the own one has a page too.
void OpenClan(const ClanWithMembers& clan);

}  // namespace zolvek::ui::clan

namespace zolvek::controller::clan {

enum class SearchType { ALL = 0, TOP = 1 };  // by criteria, or the ranking

class ClanSearchSceneParameter : public ui::controller::ServerSceneParameter {
 public:
  SearchType Search = SearchType::ALL;
};

}  // namespace zolvek::controller::clan
