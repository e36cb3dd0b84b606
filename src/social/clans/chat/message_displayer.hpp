#pragma once
#include "engine/controls/button.hpp"
#include "skin/tiles/chat_bubble.hpp"
#include "social/clans/chat_service/message_proxy.hpp"
#include "ui/lists/vertical_scroll_carousel.hpp"

namespace zolvek::controller::clan {
class ChatClanController;
}
namespace zolvek::time {
class ChronoDisplayerKradel;
}

namespace zolvek::ui::clan::chat {

namespace messaging = AshvarKradel::messaging;
using ChatEntry = std::shared_ptr<messaging::MessageProxy>;

// One entry of the chat: a bubble at its sender's side, or in the middle how a challenge ended.
class MessageDisplayer : public carousel::ACarouselElementDisplayer<ChatEntry>,
                         private messaging::IMessageVisitor,
                         private messaging::ISignatureVisitor {
 public:
  // set in the scene
  engine::Ref<::zolvek::controller::clan::ChatClanController> _chatController;
  skin::ChatBubble _bubble;
  engine::Ref<time::ChronoDisplayerKradel> _date;
  engine::Ref<engine::Text> _buttonsTitle, _resultTitle, _resultBody;
  engine::Ref<engine::Button> _acceptButton, _cancelButton, _fightButton;
  engine::Ref<engine::SceneObject> _result;

  float GetHeightForElement(const ChatEntry& element) override { return Show(*element); }
  float GetMinimumHeight() const override;
  void Replenish(const ChatEntry& elementToInsert) override;

  void Accept();
  void RejectClanRequest();

 private:
  enum class Offers { Nothing, AnAnswer, AFight };
  float Show(const messaging::MessageProxy& proxy);  // gives its height
  void ShowBubble(const std::string& text, Offers offers = Offers::Nothing);

  void Visit(const messaging::MessageSignature&) override;
  void Visit(const messaging::MessageSignaturePlayer& signature) override;
  void Visit(const messaging::Message& message) override;
  void Visit(const messaging::MessageText& message) override;
  void Visit(const messaging::MessageTeamRequest& message) override;
  void Visit(const messaging::MessageTeamChallenge& message) override;
  void Visit(const messaging::MessageTeamChallengeResult& message) override;

  int32_t _clanRequestId = -1, _challengerId = -1;
  bool _isOwn = false;
  float _height = 0;
};

using ChatCarousel = carousel::VerticalScrollCarousel<MessageDisplayer, ChatEntry>;

MessageDisplayer* BuildMessageRow(engine::Parent list,
                                  ::zolvek::controller::clan::ChatClanController* controller);

}  // namespace zolvek::ui::clan::chat
