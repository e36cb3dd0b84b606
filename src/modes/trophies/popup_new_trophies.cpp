#include "modes/trophies/popup_new_trophies.hpp"

#include "contracts/modes/scenes.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/button.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_popup_in_out.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"

namespace zolvek::ui::popup::trophies {

void PopupNewTrophies::Build(const TrophiesPerCard& cardToTrophiesDictionary) {
  for (auto& [card, names] : cardToTrophiesDictionary)
    _cardsWithTrophies.push_back({card, int32_t(names.size())});
}

void PopupNewTrophies::Open() {
  BaseCanvas::Open();
  BuildAndShowForNextCard();
}

static ServerKey SentenceFor(int32_t trophies) {
  if (trophies == 1) return {"_TROPHIES_ONE", "{0} remporte un nouveau trophée !"};
  return {"_TROPHIES_SEVERAL", "{0} remporte {1} nouveaux trophées !"};
}

void PopupNewTrophies::BuildAndShowForNextCard() {
  _isTurning = false;
  while (!_cardsWithTrophies.empty()) {
    auto [id, count] = _cardsWithTrophies.back();
    _cardsWithTrophies.pop_back();
    auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfos(std::to_string(id));
    if (!card) continue;
    _textToDisplay->ChangeDynamicKeyAndLoad(SentenceFor(count), {card->CardName, std::to_string(count)});
    return _animateShowNewTrophies->AnimateIn(false);
  }
  Close();
}

void PopupNewTrophies::ShowNextTrophies() {
  if (std::exchange(_isTurning, true)) return;
  system::sounds::PlayClick();
  _animateShowNewTrophies->SetupEvent({}, {this, &PopupNewTrophies::BuildAndShowForNextCard});
  _animateShowNewTrophies->AnimateOut();
}

void PopupNewTrophiesController::AddLinks() {
  _trophyService->OnNewTrophiesEarned().Add(this, &PopupNewTrophiesController::ShowPopupForTrophies);
}

void PopupNewTrophiesController::BuildUi() {
  if (_trophyService->HasNewTrophies()) ShowPopupForTrophies(_trophyService->GetNewTrophies());
}

void PopupNewTrophiesController::ShowPopupForTrophies(const TrophiesPerCard& cardsWithTrophies) {
  View().Build(cardsWithTrophies);
  _trophyService->ClearNewTrophies();
  Open();
}

void BuildNewTrophiesScene(engine::SceneBuilder& scene) {
  auto [controller, view, paper, frame] = AddGift<PopupNewTrophiesController>(
      scene, ::zolvek::controller::NewTrophiesScene(),
      {.height = 1060, .medal = symbol::Cards, .title = {"_TROPHIES_TITLE", "Nouveaux trophées"}});
  skin::MakeRaysOnPaper(paper, {200, 180, 520, 520});

  auto* news = engine::Make<engine::CanvasGroup>(paper, {0, 270, 0, 570});
  engine::Make<engine::Image>(news, {300, 10, 320, 320})->SetSprite(sprites::Trophy());
  view->_textToDisplay = DynamicText(skin::Paragraph(news, {56, 380, -56, 0}, type::PopupText));
  view->_textToDisplay->Owner()->SetName("news");
  view->_animateShowNewTrophies = extension::runtime::ui::animate::AnimateSheet(news->Owner());

  skin::MakeButton(paper, {56, 868, -56, 136}, skin::Kind::Green, {"_CONTINUE", "Continuer"})
      ->_clicked.Add(view, &PopupNewTrophies::ShowNextTrophies);
}

}  // namespace zolvek::ui::popup::trophies
