#pragma once
#include "social/clans/forms/origin_picker.hpp"
#include "ui/lists/records/zk_scroll_list.hpp"

// Countries to choose from in a list of records, each as the servers describe it:
//   {"localisation": {"code": "FR", "name": "France", ...}}
namespace AshvarKradel::clan {

class TeamOriginScrollItem : public ZKListItem {
 public:
  // set in the template
  engine::Ref<engine::Image> flag;
  engine::Ref<engine::Text> nameText;

  Localizations::Localization localisation;

  void SetData(const engine::Value& objectData) override;
};

class CreateTeamOriginScrollItem : public TeamOriginScrollItem {
 public:
  void SelectOrigin();      // for the clan that is being founded
  void EditSelectOrigin();  // for the player's own
};

class EditTeamOriginScrollItem : public TeamOriginScrollItem {
 public:
  void SelectOrigin();
};

}  // namespace AshvarKradel::clan
