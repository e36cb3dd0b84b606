#pragma once
#include "contracts/menu/header.hpp"
#include "data/time/server_time_scenelet.hpp"
#include "data/time/time_text_formatter.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "skin/names.hpp"
#include "system/names.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class AnimateTextAmount;
namespace fillamount {
class AnimateFillAmount;
}
}  // namespace zolvek::extension::runtime::ui::animate

// The figures of the header, from left to right.
namespace zolvek::ui::header {

namespace animate = extension::runtime::ui::animate;

class PlayerName : public engine::Component {
 public:
  // set in the scene
  engine::Ref<skin::Avatar> _figure;  // until the picture has come
  engine::Ref<AsyncSprite> _asyncLogo;
  engine::Ref<engine::Text> _namePlayer;

  void Build(const PlayerInfo& info);
};

class PlayerLevelXp : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::Text> _xpNumber, _gaugeNumbers;
  engine::Ref<animate::fillamount::AnimateFillAmount> _gaugeToFill;

  void Build(const PlayerLevelXpInfo& info) { _playerXpInfo = info; }
  void ActualizeValues();  // the gauge fills from empty

 private:
  PlayerLevelXpInfo _playerXpInfo;
};

// "12:40", or "2 jours", on the server's clock. It is seen only while time is left.
class HeaderCountdown final : public time::AServerCountdownScenelet {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  engine::Event<> OnEnd;

  void Run(int64_t seconds);
  void UpdateCurrentTimeTo(engine::TimeSpan time) override;

 private:
  time::ChronoTextFormatter _formatter;
};

class Keys : public engine::Component {
 public:
  // set in the scene
  engine::Ref<animate::AnimateBase> _keyIcon;
  engine::Ref<animate::AnimateTextAmount> _gaugeNumbers;
  engine::Ref<HeaderCountdown> _animateCountDown;

  void Build(const KeysInfo& info);
  void Animate();

 private:
  KeysInfo _keyInfo;
  int32_t _previousFrom = 0;
};

class CurrencyContainter : public engine::Component {
 public:
  // set in the scene
  engine::Ref<animate::AnimateTextAmount> _currencyAmountAnimate;
  engine::Ref<animate::AnimateBase> _currencyAmountScale, _currencyIconScale;
  engine::Ref<animate::AnimateBase> _addCurrencyColor, _removeCurrencyColor;
  engine::Ref<engine::SceneObject> _icon;
  engine::Callback<> _actionWhenSelected;

  void Build(int32_t amount);       // at once
  bool Animate(int32_t newAmount);  // false when that is what it shows
  void Selected() { _actionWhenSelected(); }

 private:
  int32_t _currentCurrency = 0;
};

PlayerName* MakePlayerName(engine::Parent header);
PlayerLevelXp* MakePlayerLevelXp(engine::Parent header);
Keys* MakeKeys(engine::Parent header, const engine::Place& place);
CurrencyContainter* MakeCurrencyCounter(engine::Parent header, const engine::Place& place, char32_t currency);
HeaderCountdown* MakeDiceSupplement(engine::Parent header, const engine::Place& place);

}  // namespace zolvek::ui::header
