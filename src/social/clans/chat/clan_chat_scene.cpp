#include "contracts/clans/scenes.hpp"
#include "skin/controls/button.hpp"
#include "skin/controls/field.hpp"
#include "skin/palette.hpp"
#include "social/clans/chat/chat_clan_controller.hpp"
#include "social/clans/forms/clan_form.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::controller::clan {

using engine::Parent;

static engine::SceneObject* Bind(engine::Button* button, const char* name, ChatClanController* chat,
                                 void (ChatClanController::*action)()) {
  button->Owner()->SetName(name);
  button->_clicked.Add(chat, action);
  return button->Owner();
}

// The messages slide under it.
static void DrawBarEdge(engine::Painter& painter, engine::Rect r, engine::State) {
  const engine::Color shade = palette::kShadow.WithAlpha(0.45f), clear = shade.WithAlpha(0);
  painter.Fill(r, shade, shade, clear, clear);
  painter.Line({0, 0}, {r.width, 0}, 3, palette::Rgb(0xDDAE58, 55));
}

static void AddBar(Parent body, ChatClanController* chat, ChatClanCanvas* view) {
  view->_clanName = skin::Label(body, {40, 190, -300, 68}, type::PageTitle);
  view->_clanName->SetPlain(true);
  view->_clanName->SetSmallest(0.6f);
  engine::Text* online = skin::Label(body, {42, 260, -300, 40}, type::Second);
  online->Owner()->SetName("online");
  view->_memberCount = DynamicText(online);
  Bind(skin::MakeRoundButton(body, {816, 196, 104, 104, engine::Right}, symbol::Quests).button, "quests",
       chat, &ChatClanController::OpenQuestMenu);
  Bind(skin::MakeRoundButton(body, {944, 196, 104, 104, engine::Right}, symbol::Clan).button, "details", chat,
       &ChatClanController::ShowClanDetails);
}

static void AddInputLine(Parent body, ChatClanController* chat) {
  engine::SceneObject* line = engine::Group(body, {32, 1608, -32, 104, engine::Bottom});
  chat->_challengeButton = Bind(skin::MakeRoundButton(line, {0, -2, 104, 104}, symbol::Fight).button,
                                "challenge", chat, &ChatClanController::ShowChallengeRequestMessagePopup);
  chat->_cancelChallengeButton =
      Bind(skin::MakeButton(line, {0, 0, 104, 104}, skin::Kind::Red, {}, symbol::Close).button,
           "cancel challenge", chat, &ChatClanController::CancelChallenge);
  chat->_inputChat =
      skin::MakeTextField(line, {124, 0, -140}, {"_CLAN_WRITE_HINT", "Écris à ton clan"}).input;
  chat->_inputChat->_mostLetters = int(ChatClanController::MAX_LENGTH_MESSAGES);
  chat->_inputChat->_submitted.Add(chat, [chat](const std::string&) {
    chat->_inputChat->Focus();  // for the next line
    chat->SendInputMessageToClan();
  });
  Bind(skin::MakeButton(line, {896, 0, 120, 104, engine::Right}, skin::Kind::Green, {}, symbol::Next).button,
       "send", chat, &ChatClanController::SendInputMessageToClan);
}

static void AddChallengePopup(Parent body, ChatClanController* chat) {
  auto popup = ui::clan::MakeMessagePopup(body, symbol::Fight, {"_CLAN_CHALLENGE", "Défie ton clan"});
  chat->_challengeRequestMessagePopup = popup.frame;
  chat->_inputChalengeMessage = popup.input;
  popup.send->_clicked.Add(chat, &ChatClanController::SubmitChallengeRequestMessage);
}

void BuildClanChatScene(engine::SceneBuilder& scene) {
  constexpr engine::Place kList{0, 320, 0, -330};
  auto screen = ui::AddInnerPage<ChatClanController>(scene, ClanChatScene(), {});
  ChatClanController* chat = screen.controller;
  screen.frame->ActAsTab();
  chat->_showClanDetails = {{&ClanPresentationScene()}, {&ClanPresentationScene()}, {&ClanChatScene()}};
  chat->_questController = ui::controller::SceneController::ToShow(ClanQuestsScene());

  AddBar(screen.body, chat, screen.view);
  screen.view->_messages = ui::carousel::MakeList<ui::clan::chat::ChatCarousel>(
      screen.body, kList, [chat](Parent list) { return ui::clan::chat::BuildMessageRow(list, chat); });
  screen.view->_messages->_padding = 24;
  skin::Surface(screen.body, {0, kList.y, 0, 28}, DrawBarEdge)->SetTakesTaps(false);
  screen.view->_state = ui::AddListState(screen.body, kList, symbol::Chat,
                                         {"_CLAN_NO_MESSAGE", "Aucun message pour l’instant"});
  AddInputLine(screen.body, chat);
  AddChallengePopup(screen.body, chat);
}

}  // namespace zolvek::controller::clan
