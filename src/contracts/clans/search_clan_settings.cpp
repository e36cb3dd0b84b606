#include "contracts/clans/search_clan_settings.hpp"

#include "data/variables/i_remote_variable_service.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::clan {

int32_t MostMembers() {
  return zolvek::system::Get<Data::IRemoteVariableService>()->Get("TEAM_MAX_MEMBERS_COUNT", 30);
}

void SearchClanSettings::SetOrigin(const Localizations::Localization& origin) {
  _isDirty |= origin.Code != _origin.Code;
  _origin = origin;
}

void SearchClanSettings::Reset() {
  *this = {};
  _memberRange.Max = MostMembers();
}

}  // namespace AshvarKradel::clan
