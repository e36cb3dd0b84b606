#include "menu/header/header_counters.hpp"

#include <cstdio>

#include "data/contents/data_service.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/cards/dice.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/tiles/avatar.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "ui/animation/ease.hpp"
#include "ui/animation/kinds/animate_color.hpp"
#include "ui/animation/kinds/animate_fill_amount.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/animation/usual.hpp"

namespace zolvek::ui::header {

using engine::Align;
using engine::Parent;
using engine::Place;
using namespace palette;

static constexpr float kCountSeconds = 0.6f, kBounceSeconds = 0.35f;

static animate::AnimateTextAmount* MakeCount(engine::Text* text) {
  auto* count = engine::Add<animate::AnimateTextAmount>(text);
  count->_text = text;
  count->_timeAnimation = kCountSeconds;
  count->_ease = ease::Out();
  return count;
}

static engine::SceneObject* WellOf(const skin::CurrencyPill& pill) {
  return pill.amount->Owner()->Parent();
}

static engine::SceneObject* IconOf(const skin::CurrencyPill& pill) {
  return WellOf(pill)->GetAll<skin::Icon>(true).front()->Owner();
}

// ---- who the player is

void PlayerName::Build(const PlayerInfo& info) {
  _asyncLogo->SetImage(info.AsyncAvatar);
  _namePlayer->SetText(info.Name);
  engine::LogInfo("Change text: " + info.Name);
}

PlayerName* MakePlayerName(Parent header) {
  auto* name = engine::Add<PlayerName>(header);
  name->_figure = engine::Make<skin::Avatar>(header, {30, 28, 124, 124}, "avatar");
  name->_figure->SetBrass(true);
  name->_asyncLogo = engine::Add<AsyncSprite>(skin::AddPicture(name->_figure.get()));
  name->_namePlayer = skin::Label(header, {172, 40, 240, 48}, {engine::Font::Black, 38, kIvory});
  name->_namePlayer->Owner()->SetName("name");
  name->_namePlayer->SetPlain(true);
  name->_namePlayer->SetSmallest(0.63f);
  return name;
}

void PlayerLevelXp::ActualizeValues() {
  auto [level, current, start, end] = _playerXpInfo;
  _xpNumber->SetText(std::to_string(level));
  _gaugeNumbers->SetText(std::to_string(current) + "/" + std::to_string(end));
  _gaugeToFill->SetupValues(0, end > 0 ? std::clamp(float(current) / float(end), 0.f, 1.f) : 0);
  _gaugeToFill->Animate();
}

PlayerLevelXp* MakePlayerLevelXp(Parent header) {
  constexpr int kGoldenSeal = 1;
  auto* xp = engine::Add<PlayerLevelXp>(header);
  auto* hexagon = engine::Make<engine::Image>(header, {102, 100, 72, 72}, "level");
  hexagon->SetSprite(sprites::LevelBadge(kGoldenSeal));
  xp->_xpNumber = skin::Label(hexagon, {12, 0, -12, 0}, {engine::Font::Black, 29, kIvory}, {}, Align::Center);
  xp->_xpNumber->SetSmallest(0.75f);

  auto* gauge = engine::Make<skin::Gauge>(header, {178, 90, 220, 36}, "experience");
  xp->_gaugeNumbers = skin::Label(gauge, {8, 0, -8, 0}, type::OnGauge, {}, Align::Center);
  xp->_gaugeNumbers->SetShadow(Rgb(0x06181C, 85), 2);
  xp->_gaugeToFill = engine::Add<animate::fillamount::AnimateFillAmount>(gauge);
  xp->_gaugeToFill->_image = gauge;
  xp->_gaugeToFill->_timeAnimation = kCountSeconds;
  xp->_gaugeToFill->_ease = ease::Out();
  return xp;
}

// ---- time left

void HeaderCountdown::Run(int64_t seconds) {
  Owner()->SetActive(false);
  if (seconds <= 0) return;
  auto data = system::Get<AshvarKradel::Data::DataService>();
  Initialize(data.get(), data->ServerTime().AddSeconds(double(seconds)));
  Owner()->SetActive(true);
}

void HeaderCountdown::UpdateCurrentTimeTo(engine::TimeSpan time) {
  int seconds = int(time.TotalSeconds());
  if (seconds <= 0) {
    Owner()->SetActive(false);
    return OnEnd();
  }
  bool hasNews = _formatter.HasNewsFor(time);
  if (time.Days() >= 1) {
    if (hasNews) _text->SetText(_formatter.FormatTimeSpanWithDays(time));
    return;
  }
  char text[32];
  if (seconds < 3600)
    std::snprintf(text, sizeof text, "%02d:%02d", seconds / 60, seconds % 60);
  else
    std::snprintf(text, sizeof text, "%d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
  _text->SetText(text);
}

static HeaderCountdown* MakeCountdown(Parent header, const Place& pill, const char* name) {
  auto* countdown = engine::Make<HeaderCountdown>(header, {pill.x, pill.y + 68, pill.w, 40, pill.keep}, name);
  countdown->_text = skin::Label(countdown, {0, 0, -24, 0}, type::Countdown, {}, Align::Right);
  countdown->Owner()->SetActive(false);
  return countdown;
}

HeaderCountdown* MakeDiceSupplement(Parent header, const Place& place) {
  HeaderCountdown* countdown = MakeCountdown(header, place, "dice saver");
  engine::Make<engine::Image>(countdown, {16, 4, 32, 32})->SetSprite(sprites::Die(dice::Face::Rolling));
  return countdown;
}

// ---- keys

void Keys::Build(const KeysInfo& info) {
  _previousFrom = _keyInfo.To > 0 ? _keyInfo.From : info.From;
  _keyInfo = info;
}

void Keys::Animate() {
  if (_previousFrom != _keyInfo.From) _keyIcon->Animate();
  _gaugeNumbers->ResetAnimation(false);
  _gaugeNumbers->SetupValues(_previousFrom, _keyInfo.From, "", "/" + std::to_string(_keyInfo.To));
  _gaugeNumbers->Animate();
  _animateCountDown->Run(_keyInfo.TimeBeforeRefill);
}

Keys* MakeKeys(Parent header, const Place& place) {
  skin::CurrencyPill pill = skin::MakeCurrencyPill(header, place, symbol::Key);
  WellOf(pill)->SetName("keys");
  auto* keys = WellOf(pill)->Add<Keys>();
  keys->_keyIcon = usual::Swell(IconOf(pill), 1.3f, kBounceSeconds);
  keys->_gaugeNumbers = MakeCount(pill.amount);
  keys->_animateCountDown = MakeCountdown(header, place, "next key");
  return keys;
}

// ---- coins and Vorn

void CurrencyContainter::Build(int32_t amount) {
  _currentCurrency = amount;
  _currencyAmountAnimate->ResetAnimation(false);
  _currencyAmountAnimate->SetupValues(amount, amount);
}

bool CurrencyContainter::Animate(int32_t newAmount) {
  int32_t old = std::exchange(_currentCurrency, newAmount);
  if (newAmount == old) return false;
  _currencyIconScale->Animate();
  _currencyAmountAnimate->SetupValues(old, newAmount);
  _currencyAmountAnimate->Animate();
  _currencyAmountScale->Animate();
  (newAmount > old ? _removeCurrencyColor : _addCurrencyColor)->ResetAnimation(false);
  (newAmount > old ? _addCurrencyColor : _removeCurrencyColor)->Animate();
  return true;
}

static animate::AnimateBase* MakeFlash(engine::Text* text, engine::Color color) {
  auto* flash = engine::Add<animate::AnimateTextColor>(text);
  flash->_text = text;
  flash->_from = text->GetColor();
  flash->_to = color;
  flash->_ease = ease::ThereAndBack();
  flash->_timeAnimation = 0.9f;
  return flash;
}

CurrencyContainter* MakeCurrencyCounter(Parent header, const Place& place, char32_t currency) {
  skin::CurrencyPill pill = skin::MakeCurrencyPill(header, place, currency);
  pill.amount->SetSmallest(0.7f);
  auto* counter = WellOf(pill)->Add<CurrencyContainter>();
  counter->_icon = IconOf(pill);
  counter->_currencyAmountAnimate = MakeCount(pill.amount);
  counter->_currencyAmountScale = usual::Swell(pill.amount->Owner(), 1.12f, kBounceSeconds);
  counter->_currencyIconScale = usual::Swell(IconOf(pill), 1.3f, kBounceSeconds);
  counter->_addCurrencyColor = MakeFlash(pill.amount, Rgb(0xA9E36C));
  counter->_removeCurrencyColor = MakeFlash(pill.amount, Rgb(0xFF8A70));
  return counter;
}

}  // namespace zolvek::ui::header
