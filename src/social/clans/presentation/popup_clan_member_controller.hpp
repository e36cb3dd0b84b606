#pragma once
#include "contracts/clans/i_clan_service.hpp"
#include "engine/ui/build.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/frames/screen_frame.hpp"
#include "system/text/server_key.hpp"

// What the player may do to a weaker member of the same clan. Each action asks first.
class PopupClanMemberController : public engine::Component {
 public:
  using ClanMemberProxy = AshvarKradel::clan::ClanMemberProxy;

  // set in the scene
  engine::Ref<zolvek::ui::ScreenFrame> _frame;
  engine::Ref<engine::Button> _promoteButton, _demoteButton;

  // Shows the popup, unless there is nothing that the player may do.
  void SetParameters(const ClanMemberProxy& player, int32_t clanIdentifier,
                     const ClanMemberProxy& selectedMember);

  void ShowPromoteClanMemberPopup();
  void ShowDemoteClanMemberPopup();
  void ShowExpulseClanMemberPopup();

 private:
  void PromoteClanMember();
  void DemoteClanMember();
  void ExpulseClanMember();
  void Await(AshvarKradel::clan::ClanCall call, ServerKey waiting);
  std::string RoleLabel() const;

  zolvek::system::Uses<AshvarKradel::clan::IClanService> _clanService;
  ClanMemberProxy _selectedMember;
  bool _isGivingLeadership = false;  // by a promotion
};

PopupClanMemberController* MakeClanMemberPopup(engine::Parent screen);
