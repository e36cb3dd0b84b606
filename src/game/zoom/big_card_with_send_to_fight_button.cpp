#include "game/zoom/big_card_with_send_to_fight_button.hpp"

#include "contracts/match/scenes.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/card_visual.hpp"

namespace zolvek::ui::popup::BigCard::InFight {

using ::zolvek::controller::FightCardScene;

void BigCardWithSendToFightButton::Build(const InfoBigCardWithSendToFightButton& infos) {
  _cardInfos =
      infos.CardVisual
          ? infos.CardVisual->CardInfo()
          : cardRetriever::CardInfosRetriever::Instance()->GetCardInfoStructByPlayerCardId(infos.CardId);
  BuildButton(infos);
  _card->Owner()->SetActive(bool(_cardInfos));
  if (!_cardInfos) return;
  _cardInfos->ShowBigDescription = _cardInfos->CanOpenBigDescription = true;
  if (infos.CardVisual)
    _card->BuildFromOtherCardVisual(*infos.CardVisual);
  else
    _card->Build(_cardInfos);
}

void BigCardWithSendToFightButton::BuildButton(const InfoBigCardWithSendToFightButton& infos) {
  _sendToFightButton->Clicked().Clear();
  _sendToFightButton->Clicked().Add(infos._sendToFightButtonCallback);
  _sendToFightButton->Owner()->SetActive(infos.ShouldShowSendToFightButton);
}

bool BigCardWithSendToFightButton::IsOpen() const {
  return _canvasSceneObject->Get<ScreenFrame>()->IsOpen();
}

void ControllerBigCardWithSendToFightButton::AddLinks() {
  system::Get<system::MessageHub>()->Subscribe<ShowFightButtonMessage>(
      this, &ControllerBigCardWithSendToFightButton::RebuildFightButton);
  system::Get<system::MessageHub>()->Subscribe<HurryMessage>(
      this, &ControllerBigCardWithSendToFightButton::OnHurry);
}

void ControllerBigCardWithSendToFightButton::OnHurry(const HurryMessage& message) {
  View()._hurryWarning->SetActive(message.hurries);
}

void ControllerBigCardWithSendToFightButton::BuildUi() {
  View().Build(Parameter<BigCardWithSendToFightButtonSceneParameter>().Infos);
}

void ControllerBigCardWithSendToFightButton::RebuildFightButton(const ShowFightButtonMessage&) {
  if (View().IsOpen()) View().BuildButton(Parameter<BigCardWithSendToFightButtonSceneParameter>().Infos);
}

void ControllerBigCardWithSendToFightButton::CloseAction() {
  system::sounds::PlayClick();
  HideScene(FightCardScene());
}

static engine::SceneObject* MakeHurryWarning(engine::Parent screen) {
  engine::Image* pill =
      card::Layer(screen, {90, 216, 900, 96, engine::Center | engine::Middle}, sprites::NewBanner());
  skin::Label(pill, {36, 0, -36, 0}, {engine::Font::Black, 40, palette::kWhite},
              {"_FIGHT_HURRY", "Choisis vite, sinon tu perds le combat !"}, engine::Align::Center)
      ->SetSmallest(0.7f);
  pill->Owner()->SetActive(false);
  return pill->Owner();
}

void BuildFightCardScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] =
      AddPopup<ControllerBigCardWithSendToFightButton>(scene, FightCardScene());
  view->AddCard(body);
  auto send = skin::MakeButton(body, {150, 1560, 780, 140, engine::Center | engine::Middle},
                               skin::Kind::Green, {"_FIGHT_SEND", "Au combat !"}, symbol::Fight);
  send->_clicked.Add(controller, &ControllerBigCardWithSendToFightButton::CloseAction);
  view->_sendToFightButton = send.button;
  view->_hurryWarning = MakeHurryWarning(body);
}

}  // namespace zolvek::ui::popup::BigCard::InFight
