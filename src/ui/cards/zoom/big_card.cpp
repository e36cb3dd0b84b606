/*
 * Opens a scene with one enlarged card. The ZoomCard functions put the request into the scene
 * parameter, and once the scene is there the controller hands it to BigCard::Build, which looks
 * the card up and fills the view.
 */
#include "ui/cards/zoom/big_card.hpp"

#include "engine/render/painter.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "ui/cards/buffs/buff_info_retriever.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/parts/skills_hint.hpp"
#include "ui/cards/views/full_cards.hpp"

namespace zolvek::ui::popup::BigCard {

static std::shared_ptr<card::CardInfo> CardAskedFor(const BigCardInfo& infos) {
  auto* catalogue = cardRetriever::CardInfosRetriever::Instance();
  return infos.IsCardIdPlayerCardId ? catalogue->GetCardInfoStructByPlayerCardId(infos.CardId)
                                    : catalogue->GetCardInfoClone(infos.CardId);
}

void ZoomCard(std::shared_ptr<BigCardInfo> infos) {
  // An unknown card ends here, before the parameter is changed or a scene opened. The request
  // itself must not be null.
  if (!CardAskedFor(*infos)) return;
  Parameter<BigCardSceneParameter>().Infos = std::move(infos);
  ShowScene(::zolvek::controller::BigCardScene());
}

void ZoomCard(const std::string& id, bool isPlayerCardId) {
  ZoomCard(std::make_shared<BigCardInfo>(id, isPlayerCardId));
}

void ZoomCatalogueCard(const std::string& cardId) {
  auto infos = std::make_shared<BigCardInfo>(cardId, false);
  infos->Owner = CardOwner::NONE;
  ZoomCard(std::move(infos));
}

void ZoomOwnCard(const std::string& playerCardId) {
  auto infos = std::make_shared<BigCardInfo>(playerCardId, true);
  infos->ShouldShowXpSlots = true;
  ZoomCard(std::move(infos));
}

// Deeper than a popup's dim, since words stand on it; and lit from behind the card.
static void DrawZoomDim(engine::Painter& painter, engine::Rect r, engine::State) {
  engine::Color dim = engine::Rgb(0x061A1E, 97);
  painter.Fill(r, dim, dim, dim, dim);
  painter.Glow(r.Center(), r.width, engine::Rgb(0x49A39F, 55));
}

void BigCard::AddCard(engine::Parent screen) {
  // Takes the first shape under the canvas to be the dim, so no other shape may come before it.
  _canvasSceneObject->GetAll<engine::Shape>(true).front()->SetRecipe(DrawZoomDim);
  // 800 x 1120 has the same proportions as the 640 x 896 of the drawing, so the card is scaled by
  // 1.25.
  _card = card::MakeBigCard(screen, {140, 360, 800, 1120, engine::Center | engine::Middle});
}

void BigCard::Build(std::shared_ptr<BigCardInfo> infos) {
  _infos = std::move(infos);
  _cardInfos = _infos ? CardAskedFor(*_infos) : nullptr;
  // Without a request or a card the view is hidden and left unbuilt.
  _card->Owner()->SetActive(bool(_cardInfos));
  if (!_cardInfos) return;
  // The request adds its own data before the card is built, so that the card shows it.
  _infos->InjectIntoCard(*_cardInfos);
  _card->Build(_cardInfos);
  if (_infos->Owner != CardOwner::OTHER_PLAYER) return;
  // The seal's bonus is applied only to another player's card, and after Build, which would
  // otherwise come on top of it.
  if (auto buff = buffRetriever::BuffInfoRetriever::Instance()->GetBonusOfSeal(_cardInfos->SealState))
    _card->ChangeCardSealWithoutAnimation(_cardInfos->SealState, buff);
}

void BigCard::Close() {
  BaseCanvas::Close();
  // Folds the explained skills away, so they aren't left open.
  _card->ToggleBigDescription(false);
}

}  // namespace zolvek::ui::popup::BigCard

namespace zolvek::controller {

void BigCardController::BuildUi() {
  View().Build(ui::Parameter<ui::popup::BigCard::BigCardSceneParameter>().Infos);
}

void BuildBigCardScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] = ui::AddPopup<BigCardController>(scene, BigCardScene());
  view->AddCard(body);
  ui::card::MakeSkillsHint(body, 262);
}

}  // namespace zolvek::controller
