#pragma once
#include "contracts/modes/survival.hpp"
#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"
#include "ui/lists/horizontal_carousel.hpp"

// The trail of a season's days. Each win validates one; boosters stand on some.
namespace zolvek::ui::survival {

using AshvarKradel::Survival::SurvivalReward;
using BoosterOpener = engine::Callback<int32_t /*boosterId*/>;

struct SurvivalDayInfo {
  bool HasBooster = false;
  AshvarKradel::image::UrlDescriptorAsyncSprite BoosterAsyncImageDescriptor;
  int32_t BoosterId = 0;
  int32_t Day = -1;  // -1: one of the two ends
  bool isValidated = false;

  bool operator==(const SurvivalDayInfo&) const = default;
};

class SurvivalDayDisplayer : public carousel::ACarouselElementDisplayer<SurvivalDayInfo> {
 public:
  void AddContents(BoosterOpener showBigBooster);

  void Replenish(const SurvivalDayInfo& view) override;
  void ClicOnGift();

 private:
  SurvivalDayInfo _view;
  BoosterOpener _showBigBooster;
  engine::Ref<engine::Shape> _path, _stone;
  engine::Ref<engine::Text> _dayText;
  engine::Ref<engine::SceneObject> _gift, _greenCheck;
  engine::Ref<AsyncSprite> _booster;
};

using SurvivalCarousel = carousel::HorizontalCarousel<SurvivalDayDisplayer, SurvivalDayInfo>;

class SurvivalDisplayerList : public engine::Component {
 public:
  static constexpr int32_t WIN_SLOT_COUNT = 30;
  static constexpr float kHeight = 360;

  // set in the scene
  engine::Ref<SurvivalCarousel> _carousel;
  BoosterOpener _showBigBooster;

  // From the start to the goal, with both ends.
  static std::vector<SurvivalDayInfo> DayViews(int32_t validatedDay,
                                               const std::vector<SurvivalReward>& rewards);

  void Build(int32_t validatedDay, const std::vector<SurvivalReward>& rewards);
  void BuildCarousel();  // with the last validated day in the middle
  void ShowBooster(int32_t id) { _showBigBooster(id); }
  void MoveToParent(engine::SceneObject* parent) { Owner()->StretchInto(parent); }

 private:
  int32_t _validatedDay = 0;
};

SurvivalDisplayerList* MakeSurvivalTrail(engine::Parent parent, BoosterOpener showBigBooster);

}  // namespace zolvek::ui::survival
