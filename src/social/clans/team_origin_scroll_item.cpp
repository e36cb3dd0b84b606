#include "social/clans/team_origin_scroll_item.hpp"

#include "social/clans/creation/clan_creation_page_controller.hpp"
#include "social/clans/presentation/clan_ui_presentation_controller.hpp"

namespace AshvarKradel::clan {

using zolvek::controller::ClanCreationPageController;
using zolvek::controller::ClanUIPresentationController;

void TeamOriginScrollItem::SetData(const engine::Value& objectData) {
  ZKListItem::SetData(objectData);
  localisation = {};
  localisation.Read(objectData["localisation"].AsTable());
  zolvek::ui::clan::ShowFlag(flag.get(), localisation.Code);
  nameText->SetText(zolvek::ui::clan::OriginName(localisation.Code, localisation.Shortname));
}

void CreateTeamOriginScrollItem::SelectOrigin() {
  zolvek::system::Get<ClanCreationPageController>()->SelectLocalization(localisation);
}

void CreateTeamOriginScrollItem::EditSelectOrigin() {
  zolvek::system::Get<ClanUIPresentationController>()->SelectLocalization(localisation);
}

void EditTeamOriginScrollItem::SelectOrigin() {
  zolvek::system::Get<ClanUIPresentationController>()->SelectLocalization(localisation);
}

}  // namespace AshvarKradel::clan
