#pragma once
#include "contracts/clans/i_clan_service.hpp"
#include "engine/controls/input_field.hpp"
#include "engine/object/scene.hpp"
#include "social/clans/chat/message_displayer.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/screens/frames/screen_frame.hpp"
#include "system/screens/popups.hpp"
#include "ui/lists/list_state.hpp"

namespace AshvarKradel::Networking::sfs2x {
struct ISfs2XService;
}
namespace AshvarKradel::Social::Friends {
struct IFriendDefySystem;
}

namespace zolvek::controller::clan {

class ChatClanCanvas : public ui::BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::Text> _clanName;
  engine::Ref<TextParser> _memberCount;
  engine::Ref<ui::clan::chat::ChatCarousel> _messages;
  engine::Ref<ui::ListState> _state;

  void FillHeaderWith(const AshvarKradel::clan::Clan& clan, int online);
  // It follows the newest one, unless the player has scrolled away to read older ones.
  void SetMessagesTo(const AshvarKradel::messaging::MessageProxies& allMessages, bool isConnected);
};

// The clan's chat. It also starts the match of a challenge that is taken up, wherever in the menu the player
// is.
class ChatClanController : public ui::controller::UIController<ChatClanController, ChatClanCanvas> {
 public:
  static constexpr size_t MAX_LENGTH_MESSAGES = 200;

  // set in the scene
  ui::controller::SceneController _showClanDetails, _questController;
  engine::Ref<engine::InputField> _inputChat, _inputChalengeMessage;
  engine::Ref<engine::SceneObject> _challengeButton, _cancelChallengeButton;
  engine::Ref<ui::ScreenFrame> _challengeRequestMessagePopup;

  void Open() override;
  void Close() override;

  void SendInputMessageToClan();
  void ShowClanDetails();
  void OpenQuestMenu();

  bool IsPlayerAClanAdmin() const { return _clanService->PlayerMember().IsClanAdmin(); }
  void AcceptClanRequestWithId(int32_t clanRequestId);
  void RejectClanRequestWithId(int32_t clanRequestId);

  void ShowChallengeRequestMessagePopup();
  void SubmitChallengeRequestMessage();
  void CancelChallenge();
  void AcceptChallengeFromPlayer(int32_t challengerId);

 private:
  void AddLinks() override;
  void FillHeader();
  engine::Routine CountWhoIsOnline();
  void ReloadMessages();
  void BringBackLostWords();

  // The request follows this, and what is said of its outcome may be left out.
  void AwaitAnswer(ServerKey waiting, ServerKey onSuccess = {}, ServerKey onFailure = {});
  void OnAnswer(bool succeeded);

  void ShowChallengeInPreparation();
  void InitiateChallengeFight();
  engine::Routine InitiateMatchmaking();

  system::Uses<AshvarKradel::clan::IClanService> _clanService;
  system::Uses<AshvarKradel::Networking::sfs2x::IChatClanService> _chatService;
  system::Uses<AshvarKradel::Networking::sfs2x::ISfs2XService> _social;
  system::Uses<AshvarKradel::Social::Friends::IFriendDefySystem> _friendDefySystem;

  struct Request {
    ui::popup::Wait wait;
    ServerKey onSuccess, onFailure;
  };
  std::optional<Request> _request;
  std::string _broughtBack;  // the player's lost words, in the field again
  int _online = 0;
  bool _isClanOld = false;  // others have come or gone since it was asked for
  double _nextRefresh = 0;  // not before
  engine::RoutineHandle _counting, _matchmaking;
  bool _isChallengeReady = false, _isOpen = false;
};

void BuildClanChatScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller::clan
