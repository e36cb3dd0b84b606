#pragma once
#include "engine/ui/build.hpp"
#include "ui/shared/cards/card_list_base.hpp"

namespace zolvek::extension::runtime::ui::animate::translate {
class AnimateTranslateUI;
}

namespace zolvek::ui::survival {

class SurvivalMenuModeChooseCard;

// An offered card over its button.
class SurvivalCardChoice : public engine::Component {
 public:
  static constexpr float kSecondsToTheMiddle = 0.42f;

  void Build(const std::string& id, SurvivalMenuModeChooseCard* menu, float width);
  void Clicked();

 private:
  std::string _id;
  engine::Ref<SurvivalMenuModeChooseCard> _menu;
  engine::Ref<engine::SceneObject> _chooseButton;
};

// The offered cards, side by side.
class SurvivaCardChoiceDisplayer : public engine::Component {
 public:
  // Without any offer, the earlier one stays.
  void Build(const std::optional<std::vector<std::string>>& ids, SurvivalMenuModeChooseCard* menu);
  void AnimateCardInMiddle(SurvivalCardChoice* choice);  // the others go

 private:
  std::vector<engine::Ref<SurvivalCardChoice>> _choices;
};

SurvivaCardChoiceDisplayer* MakeCardChoices(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::survival

namespace zolvek::ui::collection {

// The deck of a run. Its cards are the catalogue's, whatever the player's own copies wear.
class SurvivalCardList : public card::CardProfilListBase {
 public:
  engine::Callback<const std::string& /*cardId*/> _openBigCard;  // set in the scene

  void SetupCards(Cards cards) override;
  void Selected(const std::string& index) override { _openBigCard(index); }
};

}  // namespace zolvek::ui::collection
