#pragma once
#include "engine/names.hpp"
#include "game/table/cards/fight_card_lister.hpp"
#include "game/table/clash/damage_bill.hpp"

namespace skin {
enum class Effect;
}
namespace zolvek::extension::runtime::ui::animate {
class AnimateTextAmount;
}

namespace zolvek::ui::fight {

// The damage that one card has taken in this round.
class FightAnimationDamageUpdater : public engine::Component {
 public:
  // set in the scene
  engine::Ref<card::animate::AnimateTextAmount> _damageAmount;
  engine::Ref<engine::Text> _name;
  engine::Ref<Fader> _winnerRim;
  engine::Ref<DamageBill> _bill;
  bool _isPlayer = true;
  engine::Event<> OnChanged;

  void Build(const std::string& name);
  // Each lets the amount float over that parent.
  void Attack(int32_t amount, const std::string& additionalText, engine::SceneObject* parent);
  bool Heal(int32_t amount, engine::SceneObject* parent);  // false when there is nothing to heal
  int32_t Damage() const { return _currentDamage; }

 private:
  void CountTo(int64_t damage);
  void Float(skin::Effect effect, const std::string& text, engine::SceneObject* parent);

  int32_t _currentDamage = 0;
  int64_t _floatingFrame = -1;
  int _floatingInFrame = 0;
};

// Both counters, with the sign between them that tells which is lower, and their bills.
class FightAnimationUpdater : public engine::Component {
 public:
  // set in the scene
  engine::Ref<FightAnimationDamageUpdater> _playerDamage, _enemyDamage;
  engine::Ref<engine::Text> _sign, _rule;  // the rule makes way for the bills

  FightAnimationDamageUpdater* Of(Side side) const {
    return (side == Side::Player ? _playerDamage : _enemyDamage).get();
  }
  void Compare();
};
FightAnimationUpdater* MakeDamageCounters(engine::Parent screen);

}  // namespace zolvek::ui::fight
