#pragma once
#include "contracts/collection/i_trophy_service.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/registry/uses.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBaseInOut;
}

namespace zolvek::ui::popup::trophies {

using AshvarKradel::Contents::TrophiesPerCard;

struct CardTrophies {
  int32_t CardId = 0, TrophiesCount = 0;
};

// Tells of one card after another, the last one first.
class PopupNewTrophies : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<extension::runtime::ui::animate::AnimateBaseInOut> _animateShowNewTrophies;
  engine::Ref<TextParser> _textToDisplay;

  void Build(const TrophiesPerCard& cardToTrophiesDictionary);  // on top of those that are still to come
  void Open() override;
  void ShowNextTrophies();  // its button

 private:
  void BuildAndShowForNextCard();

  std::vector<CardTrophies> _cardsWithTrophies;
  bool _isTurning = false;
};

class PopupNewTrophiesController
    : public controller::UIController<PopupNewTrophiesController, PopupNewTrophies> {
 public:
  void BuildUi() override;

 private:
  void AddLinks() override;
  void ShowPopupForTrophies(const TrophiesPerCard& cardsWithTrophies);

  Uses<AshvarKradel::Contents::ITrophyService> _trophyService;
};

void BuildNewTrophiesScene(engine::SceneBuilder& scene);

}  // namespace zolvek::ui::popup::trophies
