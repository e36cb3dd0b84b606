#include "data/cards/i_card_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/base/unicode.hpp"
#include "engine/ui/image.hpp"
#include "tutorial/steps/match_step.hpp"
#include "ui/animation/tween.hpp"

namespace AshvarKradel::Tutorial {

// Guilds, classes and races stay covered until the player fights with a skill that names one.
class TutorialStepHideAggregats : public MatchStep {
 public:
  bool IsCompleted() const override { return IsObjectiveCompleted("first_aggregate_skill_seen"); }

 private:
  Routine RoutineMainFlow() override;
  Routine RoutineWaitSkillTargetAggregatEngaged();
  Routine RoutineSpeechSkillTargetAggregat();
  Routine RoutineBlinkAggregats();
  Routine FadeAggregats(float from, float to);
  bool IsCardWitchTargetAggregat(const Game::GameCard& gameCard) const;
  void OnNewRound() { _aggregatHidders = CoverAggregats(); }  // the table has dealt new cards by now

  const ServerKey _aggregatSpeech{
      "_TUTORIAL_SPEECH_EXPLAIN_SKILL_TARGET_AGGREGATE",
      "Watch this symbols, they are used by skills and represents classes, guilds and races"};
  Uses<Contents::ICardService> _cardService;
  Uses<Texts::ITextService> _textService;
  Covers _aggregatHidders;
};

Routine TutorialStepHideAggregats::RoutineMainFlow() {
  return InEachMatch([this] { return RoutineWaitSkillTargetAggregatEngaged(); });
}

Routine TutorialStepHideAggregats::RoutineWaitSkillTargetAggregatEngaged() {
  engine::Ref<Game::IGameService> game = _gameService;
  game->OnNewRound.Add(this, &TutorialStepHideAggregats::OnNewRound);
  engine::Finally stopListening([&] {
    if (game) game->OnNewRound.Remove(this, &TutorialStepHideAggregats::OnNewRound);
  });
  OnNewRound();
  while (!IsCompleted()) {
    while (!EngagedCard() || !IsCardWitchTargetAggregat(*EngagedCard())) co_await NextFrame();
    Routine lesson = Interrupt(RoutineSpeechSkillTargetAggregat());
    co_await lesson;
  }
}

Routine TutorialStepHideAggregats::RoutineSpeechSkillTargetAggregat() {
  Subject symbols;
  if (auto* card = SelectedCards().SelectedPlayerCard())
    symbols = {card->GuildSlot(), card->ClassSlot(), card->RaceSlot()};
  Routine blink = SayDuring(_aggregatSpeech, symbols, RoutineBlinkAggregats());
  co_await blink;
  for (auto& cover : _aggregatHidders)
    if (cover) engine::Destroy(cover->Owner());
  AddProgress("first_aggregate_skill_seen", 1);
}

Routine TutorialStepHideAggregats::RoutineBlinkAggregats() {
  while (true) {
    Routine fade = FadeAggregats(1, 0);
    co_await fade;
    co_await engine::Seconds(1);
    fade = FadeAggregats(0, 1);
    co_await fade;
  }
}

Routine TutorialStepHideAggregats::FadeAggregats(float from, float to) {
  return zolvek::ui::Tween(0.5f, [this, from, to](float part) {
    for (auto& cover : _aggregatHidders)
      if (cover) cover->SetColor({0, 0, 0, engine::Lerp(from, to, part)});
  });
}

// A text names one by its slug, in lower case and in brackets.
bool TutorialStepHideAggregats::IsCardWitchTargetAggregat(const Game::GameCard& gameCard) const {
  return std::ranges::any_of(gameCard.Capacities, [&](const Game::GameCardCapacity& skill) {
    std::string text = _textService->GetText(skill.Effect.DescriptionId, "");
    auto namesOneOf = [&](const auto& aggregats) {
      return std::ranges::any_of(aggregats, [&](auto& entry) {
        return text.find("[" + engine::ToLower(entry.second.Slug) + "]") != text.npos;
      });
    };
    return namesOneOf(_cardService->CardRaces()) || namesOneOf(_cardService->CardClasses()) ||
           namesOneOf(_cardService->CardGuilds());
  });
}

void AddHideAggregats(engine::SceneObject* holder) {
  holder->Add<TutorialStepHideAggregats>();
}

}  // namespace AshvarKradel::Tutorial
