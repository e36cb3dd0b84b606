#include "ui/shared/match/past_game_list_displayer.hpp"

#include "engine/controls/button.hpp"
#include "engine/layout/layout_group.hpp"
#include "skin/blocks/label.hpp"
#include "skin/blocks/lock_mark.hpp"
#include "skin/look.hpp"
#include "skin/type.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/animation/animate_base.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/small_card.hpp"
#include "ui/lists/rows.hpp"
#include "ui/shared/match/win_state_settings.hpp"

namespace zolvek::ui::pastgamepreview {

void PastGameCardElement::Build(PastGameListDisplayer* list, const PastGameElementInfo& info) {
  _list = list;
  _info = info;
  Owner()->SetName("card " + info.IdCard);
  ShowCard();
  ShowOutcome();
}

static std::string DamageText(int damage) {
  return "\U0001F5E1\uFE0E " + std::to_string(damage);
}

// The catalogue knows the local player's copy; seal and dice are those of the match.
void PastGameCardElement::ShowCard() {
  _wantedMark->SetActive(_info.IsNewCard);
  auto card = cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(_info.IdCard);
  if (!card) return _card->ShowEmpty();
  _card->Show(*card);
  _card->SetSeal(_info.Seal);
  _card->SetExtraDice(_info.NumberExtraDice);
}

// Alone it stands in the middle between the card and the panel's edge.
static engine::Place PlaceOfOutcome(bool hasDamageBelow) {
  return {-8, hasDamageBelow ? 248.f : 264.f, 188, 36};
}

void PastGameCardElement::ShowOutcome() {
  auto& settings = Parameter<datas::WinStateSettings>();
  _outcome->ChangeDynamicKeyAndLoad(settings.GetText(_info.WinState));
  bool isDamageKnown = _info.Damages >= 0;
  _damages->SetText(isDamageKnown ? DamageText(_info.Damages) : "");
  engine::SetPlace(_outcomeText->Owner(), PlaceOfOutcome(isDamageKnown));
  for (auto& text : {_outcomeText, _damages}) {
    text->Owner()->SetActive(_info.HasPlayed);
    text->SetColor(settings.GetColor(_info.WinState));
  }
}

void PastGameCardElement::Animate(float delay) {
  for (auto& animation : {_move, _fade}) {
    animation->SetWaitTimeBeforeStart(delay);
    animation->Animate();
  }
}

void PastGameCardElement::OpenCard() {
  _list->Selected(_info.IdCard);
}

static PastGameCardElement* BuildCardElement(engine::Parent line) {
  auto* element = engine::Make<PastGameCardElement>(line, {0, 0, 172, 320});
  engine::SceneObject* moving = engine::Group(element);
  element->_card = card::MakeSmallCard(moving, {0, 0, 172, 241});
  engine::Add<engine::Button>(element->_card.get())->_clicked.Add(element, &PastGameCardElement::OpenCard);
  element->_wantedMark = skin::MakeLockMark(moving, {128, 146, 52, 52});
  element->_outcomeText = skin::Label(moving, PlaceOfOutcome(true), type::Caption, {}, engine::Align::Center);
  element->_outcome = DynamicText(element->_outcomeText.get());
  element->_damages = skin::Label(moving, {0, 282, 0, 38}, type::Number, {}, engine::Align::Center);
  element->_damages->Owner()->SetName("damage");
  element->_move = entrance::SlideFrom(moving, {0, -40});
  element->_fade = entrance::FadeIn(moving);
  return element;
}

std::optional<int> DamageDealtBy(const PastCards& cards) {
  std::optional<int> damage;
  for (auto& card : cards)
    if (card.HasPlayed && card.Damages >= 0) damage = damage.value_or(0) + card.Damages;
  return damage;
}

void PastGameListDisplayer::Build(const PastCards& cards) {
  constexpr float kRoomFor = 5;
  float turn = 2, scale = kRoomFor / std::max(kRoomFor, float(cards.size()));
  FillRows(_parent, cards, BuildCardElement,
           [&](PastGameCardElement& element, const PastGameElementInfo& card) {
             element.Build(this, card);
             element.Animate(turn++ * _timeIndexMultiplier);
           });
  _parent->SetLocalScale({scale, scale, 1});
  auto damage = DamageDealtBy(cards);
  _damage->SetText(damage ? DamageText(*damage) : "");
  _wantedLegend->SetActive(std::ranges::any_of(cards, &PastGameElementInfo::IsNewCard));
  _damageLegend->SetActive(!_wantedLegend->IsActive() && damage);
}

static engine::SceneObject* MakeLegend(engine::Parent panel, const skin::Words& words) {
  return skin::Label(panel, {460, 18, -38, 44}, type::Caption, words, engine::Align::Right)->Owner();
}

PastGameListDisplayer* MakePastCards(engine::Parent parent, float y, const skin::Words& title) {
  engine::Shape* panel = skin::Surface(parent, {32, y, -32, kPastCardsHeight}, look::Panel);
  auto* list = engine::Add<PastGameListDisplayer>(panel);
  skin::Label(panel, {38, 18, 410, 44}, type::Second, title);
  list->_damage = skin::Label(panel, {408, 18, 200, 44}, type::Number, {}, engine::Align::Center);
  list->_damage->Owner()->SetName("damage in all");
  list->_damageLegend = MakeLegend(panel, kDamageDealt);
  list->_wantedLegend = MakeLegend(panel, {"_RESULT_NOT_OWNED", "\U0001F512\uFE0E pas dans ta collection"});
  auto* line = engine::Make<engine::HorizontalLayout>(panel, {0, 76, 0, 320});
  line->SetSpacing(20);
  line->SetAlignment({0.5f, 0.5f});
  list->_parent = line->Owner();
  return list;
}

}  // namespace zolvek::ui::pastgamepreview
