#include "modes/survival/page/survival_card_choice.hpp"

#include "engine/layout/layout_group.hpp"
#include "modes/survival/page/survival_sub_menus.hpp"
#include "skin/controls/button.hpp"
#include "system/sounds/click.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"
#include "ui/cards/views/card_builders.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::survival {

static constexpr float kWidestChoice = 320, kBetweenChoices = 24, kUnderChoice = 60, kChooseButtonHeight = 96;

void SurvivalCardChoice::Build(const std::string& id, SurvivalMenuModeChooseCard* menu, float width) {
  _id = id;
  _menu = menu;
  float height = width * 1.4f;
  engine::SetPlace(Owner(), {0, 0, width, height + kUnderChoice + kChooseButtonHeight});

  card::FightCardVisual* card =
      cardRetriever::GenericCardBuilder::Instance()
          ->CardBuilder(id)
          .RemoveExtraDices()
          .RemoveSeal()
          .RemoveAlterations()
          .RemoveItems()
          .Build(card::MakeFightCard, engine::Group(this, {0, 0, 0, height}, "card"));
  card->ShowSheet(card::FightCardVisual::Sheet::None);
  card->SetupEvent({menu, [menu, id](const std::string&, bool) { menu->ShowAsBigCard(id); }});

  engine::Construction construction;
  auto choose = skin::MakeButton(this, {0, height + kUnderChoice, width, kChooseButtonHeight},
                                 skin::Kind::Felt, {"_CHOOSE", "Choisir"});
  choose->_clicked.Add(this, &SurvivalCardChoice::Clicked);
  _chooseButton = choose->Owner();
}

void SurvivalCardChoice::Clicked() {
  system::sounds::PlayClick();
  _chooseButton->SetActive(false);
  _menu->ChooseCard(_id, this);
}

static SurvivalCardChoice* BuildCardChoice(engine::Parent row) {
  return engine::Make<SurvivalCardChoice>(row);
}

void SurvivaCardChoiceDisplayer::Build(const std::optional<std::vector<std::string>>& ids,
                                       SurvivalMenuModeChooseCard* menu) {
  if (!ids) return;
  float count = std::max(float(ids->size()), 1.f);
  float width =
      std::clamp((Owner()->Size().x + kBetweenChoices) / count - kBetweenChoices, 96.f, kWidestChoice);
  Get<engine::HorizontalLayout>()->SetEnabled(true);
  int number = 0;
  _choices = FillRows(Owner(), *ids, BuildCardChoice, [&](SurvivalCardChoice& choice, const std::string& id) {
    choice.Owner()->SetName("offer " + std::to_string(++number));
    choice.Build(id, menu, width);
  });
}

void SurvivaCardChoiceDisplayer::AnimateCardInMiddle(SurvivalCardChoice* choice) {
  Get<engine::HorizontalLayout>()->SetEnabled(false);
  for (auto& other : _choices) other->Owner()->SetActive(other.get() == choice);
  auto* move = engine::Add<extension::runtime::ui::animate::translate::AnimateTranslateUI>(choice);
  move->_toAnimate = choice->Owner();
  move->_finalTranslate = {-choice->Owner()->LocalPosition().x, 0};
  move->_timeAnimation = SurvivalCardChoice::kSecondsToTheMiddle;
  move->_ease = ease::InOut();
  move->_goBackToInitialPositionAtEnd = false;
  move->Animate();
}

SurvivaCardChoiceDisplayer* MakeCardChoices(engine::Parent parent, const engine::Place& place) {
  auto* row = engine::Make<engine::HorizontalLayout>(parent, place);
  row->SetAlignment({0.5f, 0.5f});
  row->SetSpacing(kBetweenChoices);
  return engine::Add<SurvivaCardChoiceDisplayer>(row);
}

}  // namespace zolvek::ui::survival

void zolvek::ui::collection::SurvivalCardList::SetupCards(Cards cards) {
  for (auto& card : cards) {
    card->SealState = AshvarKradel::SealState::BASIC;
    card->FightAmountInfo.ExtraDiceAmount = 0;
  }
  CardProfilListBase::SetupCards(std::move(cards));
}
