#pragma once
#include "contracts/clans/i_clan_service.hpp"
#include "contracts/clans/search_clan_settings.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/object/scene.hpp"
#include "social/clans/forms/origin_picker.hpp"
#include "social/clans/search/clan_header_displayer.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "ui/lists/list_state.hpp"
#include "ui/widgets/number_selector.hpp"
#include "ui/widgets/switch_toggle.hpp"

namespace zolvek::controller::clan {

// Lists clans: those that suit what the player asks for, or the best ones.
class ClanSearchController : public ui::controller::UIController<ClanSearchController> {
 public:
  static constexpr float kPodiumHeight = 340;  // over the ranking

  // set in the scene
  ui::controller::SceneController _createClanScenes, _presentationClan, _backToClanPage;
  engine::Ref<ui::ScreenFrame> _frame;
  engine::Ref<engine::SceneObject> _searchOnlyObjects, _podium, _advancedSearchPanel, _listArea;
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _advancedSearchPanelAnimation;
  engine::Ref<engine::InputField> _clanNameField;
  ui::generic::NumberSelector _minMemberSelector, _maxMemberSelector, _scoreCountSelector;
  engine::Ref<ui::generic::SwitchToggle> _onlyOpenedClanForPlayerToggle;
  engine::Ref<ui::clan::OriginPicker> _origin;
  engine::Ref<ui::clan::ClanHeaderDisplayer> _playersClanDisplayer;
  engine::Ref<ui::clan::ClanListCarousel> _clans;
  engine::Ref<ui::ListState> _loading;
  float _secondsWithoutSearchChanges = 1.5f;

  void BuildUi() override;
  void Close() override;

  void SearchClan();  // by what the controls say, once they have rested for a moment
  void SearchAgain();
  void ToggleAdvancedSearch();
  void IncreaseMinMember();
  void DecreaseMinMember();
  void IncreaseMaxMember();
  void DecreaseMaxMember();
  void IncreaseScoreCount();
  void DecreaseScoreCount();
  void OpenCreateClanMenu();
  void LeaveRanking();
  void SearchClanDetails(const ui::clan::Clan& clan);

 private:
  void AddLinks() override;
  void BuildAsSearch();
  void BuildAsRanking();
  void ShowAdvancedSearch(bool shown);
  void PlaceList();
  void Step(ui::generic::NumberSelector& selector, bool up);

  engine::Routine WaitNoChange();
  void FillCarousel(const std::vector<ui::clan::Clan>& clans);
  void OnSearchFailed();
  void DisplayClan(const ui::clan::ClanWithMembers& clan);
  void ShowError();

  system::Uses<AshvarKradel::clan::IClanService> _clanService;
  AshvarKradel::clan::SearchClanSettings _searchSettings;
  engine::RoutineHandle _waitNoChangeTimer;
  std::optional<int32_t> _tappedClan;  // until its details have come
};

void BuildClanSearchScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller::clan
