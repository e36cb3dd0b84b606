#include "contracts/clans/clan_ui_scene_parameter.hpp"

#include "contracts/clans/i_clan_service.hpp"
#include "contracts/clans/scenes.hpp"
#include "data/localizations/localization_service.hpp"
#include "engine/base/unicode.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/controllers/context_parameter.hpp"
#include "system/screens/menu_messages.hpp"
#include "system/screens/show.hpp"

namespace zolvek::ui::clan {

JoinClanType JoinClanTypeExtension::FromString(std::string_view text) {
  if (text == CLOSED) return JoinClanType::CLOSED;
  return text == INVITATION ? JoinClanType::INVITATION : JoinClanType::OPEN;
}

const char* JoinClanTypeExtension::AsStringKey(JoinClanType type) {
  if (type == JoinClanType::CLOSED) return CLOSED;
  return type == JoinClanType::INVITATION ? INVITATION : OPENED;
}

void ClanUISceneParameter::Fill(const ClanWithMembers& details) {
  auto countries = system::Get<AshvarKradel::Localizations::ILocalizationService>();
  const auto& clan = details.clan;
  Clan = {.Name = clan.Name,
          .Type = JoinClanTypeExtension::FromString(clan.Type),
          .Location = engine::ToLower(clan.Location),
          .LocationName = countries->GetLocalizationNameFromCode(clan.Location),
          .MembersCount = clan.MembersCount,
          .Score = clan.Score,
          .MinimumScoreRequirement = clan.MinimumScoreRequirement,
          .Description = clan.Description,
          .Members = details.members};
  ClanIdentifier = clan.GetID();
}

static bool AreTabsShown() {
  using Start = controller::StartupContextControllerParameter;
  return Parameter<Start>().CurrentContext != Start::Context::END_GAME_PREVIEW;
}

void OpenClan(const ClanWithMembers& clan) {
  auto own = system::Get<AshvarKradel::clan::IClanService>()->LocalClan();
  if (own && own->clan.GetID() == clan.clan.GetID() && AreTabsShown())
    return system::Get<system::MessageHub>()->Publish(
        controller::FooterPageOpenerMessage{controller::MenuPages::CLAN});
  Parameter<ClanUISceneParameter>(ClanUISceneParameter::OF_PLAYER).Fill(clan);
  ShowScene(::zolvek::controller::ClanOfPlayerScene());
}

}  // namespace zolvek::ui::clan
