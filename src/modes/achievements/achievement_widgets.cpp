#include "modes/achievements/achievement_widgets.hpp"

#include "engine/base/number_text.hpp"
#include "engine/ui/text.hpp"

using zolvek::system::achievement::IAchievementUpdaterSystem;
using zolvek::system::social::ISocialAchievement;
using zolvek::system::statistic::IStatisticReader;
using zolvek::system::statistic::IStatisticUpdater;

void StatisticIncrementor::OnClick(const engine::PointerEvent&) {
  _launcher->RetrieveSystem<IStatisticUpdater>()->AddToStatistic(_statisticToIncrement->StatisticIdentifier,
                                                                 1);
}

void StatisticIncrementor::OnUpdate() {
  auto reader = _launcher->RetrieveSystem<IStatisticReader>();
  const std::string& name = _statisticToIncrement->StatisticIdentifier;
  if (reader->Exists(name)) _textPrintingNumberOfTouch->SetText(std::to_string(reader->ReadStatistic(name)));
}

void AchievementProgressGetter::OnUpdate() {
  auto updater = _launcher->RetrieveSystem<IAchievementUpdaterSystem>();
  const std::string& id = _achievement->AchievementIdentifier;
  if (updater->Exists(id))
    _textPrintingNumberOfTouch->SetText(engine::NumberText(updater->GetAchievementProgress(id)));
}

void AchievementsShowerOnClick::OnClick(const engine::PointerEvent&) {
  _launcher->RetrieveSystem<ISocialAchievement>()->ShowAchievementsUI();
}
