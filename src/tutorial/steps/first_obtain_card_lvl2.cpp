#include "contracts/menu/home.hpp"
#include "data/cards/i_card_service.hpp"
#include "data/player/i_player_card_collection_service.hpp"
#include "engine/object/engine.hpp"
#include "menu/footer/footer_page_ui_controller.hpp"
#include "system/scene/registration.hpp"
#include "tutorial/steps/guided_step.hpp"
#include "ui/cards/parts/card_xp_container.hpp"
#include "ui/cards/zoom/big_card.hpp"

namespace AshvarKradel::Tutorial {

// Shows the player their first card of level 2 or more, and what it has gained.
class TutorialStepFirstObtainCardLvl2 : public GuidedStep {
 public:
  bool IsCompleted() const override { return IsObjectiveCompleted("first_obtain_card_lvl2"); }

 private:
  Routine RoutineMainFlow() override;
  Routine RoutineWaitHeroLvl2();
  Routine RoutineShowHeroLvl2();
  bool IsInMenu() const { return IsIn(zolvek::system::scene::MainMenuContext()); }
  const Player::PlayerCard* PlayerCardReachedLvl2() const;

  const ServerKey _firstCardLvl2Speech{"_TUTORIAL_SPEECH_FIRST_HERO_LVL2",
                                       "Congratulations, you have now your first hero level 2."};
  const ServerKey _secondarySkillUnlockedSpeech{"_TUTORIAL_SPEECH_SKILL_2_UNLOCKED",
                                                "His secondary skill is unlocked."};
  const ServerKey _firstSKillImprovedSpeech{"_TUTORIAL_SPEECH_SKILL_1_IMPROVED",
                                            "and his first skill is improved."};
  Uses<Contents::ICardService> _cardService;
  Uses<Player::IPlayerCardCollectionService> _playerCardCollectionService;
};

Routine TutorialStepFirstObtainCardLvl2::RoutineMainFlow() {
  while (!IsCompleted()) {
    Routine step = RoutineWaitHeroLvl2();
    co_await step;
    step = While([this] { return IsInMenu(); }, Lead(RoutineShowHeroLvl2()));
    co_await step;
  }
}

// Such a card comes with a reveal or a choice of seals, and these come first, as does all that opens with the
// menu: it would hide the card that she speaks of.
Routine TutorialStepFirstObtainCardLvl2::RoutineWaitHeroLvl2() {
  constexpr float kSecondsOfRest = 0.7f;
  for (float rest = 0; rest < kSecondsOfRest;) {
    co_await NextFrame();
    rest = IsInMenu() && PlayerCardReachedLvl2() && zolvek::controller::IsMenuAtRest() &&
                   zolvek::controller::HasMenuShownAll()
               ? rest + engine::Now().delta
               : 0;
  }
}

const Player::PlayerCard* TutorialStepFirstObtainCardLvl2::PlayerCardReachedLvl2() const {
  const Player::PlayerCard* last = nullptr;
  auto& catalogue = _cardService->Cards();
  for (auto& [cardId, owned] : _playerCardCollectionService->LocalPlayerCardsByCardId())
    if (auto card = catalogue.find(cardId); card != catalogue.end() && card->second.Level >= 2)
      last = owned.get();
  return last;
}

Routine TutorialStepFirstObtainCardLvl2::RoutineShowHeroLvl2() {
  using namespace zolvek::ui::popup::BigCard;
  using zolvek::ui::card::CardVisualWithXp;
  auto info = std::make_shared<BigCardInfo>(std::to_string(PlayerCardReachedLvl2()->Id), true);
  info->ShouldShowXpSlots = true;
  ZoomCard(info);
  engine::Ref<CardVisual> card =
      zolvek::system::Get<zolvek::controller::BigCardController>()->BigCard().Card();
  Subject whole{card->Owner(), card->LevelSlot(), card->Get<CardVisualWithXp>()->_xpContainer->Owner()};
  co_await Say(_firstCardLvl2Speech, whole);
  PointAtSkill(*card, kSecondSkillLine, 0.5f, 0);
  co_await Say(_secondarySkillUnlockedSpeech, whole);
  PointAtSkill(*card, kFirstSkillLine, 0.5f, 0);
  co_await Say(_firstSKillImprovedSpeech, whole);
  AddProgress("first_obtain_card_lvl2", 1);
}

void AddFirstObtainCardLvl2(engine::SceneObject* holder) {
  holder->Add<TutorialStepFirstObtainCardLvl2>();
}

}  // namespace AshvarKradel::Tutorial
