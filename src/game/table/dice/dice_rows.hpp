#pragma once
#include <optional>

#include "game/table/motions.hpp"
#include "ui/cards/dice_info.hpp"

namespace skin {
class Die;
}

namespace zolvek::ui::fight {

using DiceInfos = std::vector<DiceInfo>;
inline constexpr size_t MAX_DICES = 9, COMMON_DICES_AMOUNT = 6;

// A face that servers don't have is black.
DiceInfo::DiceType EncodeServerDicesToEnum(int32_t face);
int32_t EncodeEnumDicesToServerDices(DiceInfo::DiceType face);
std::vector<int32_t> ConvertUIDiceToServerDice(const DiceInfos& dice);

// One die. It tumbles until it has been told its face, and then to the end of that turn.
class Dice : public engine::Component {
 public:
  engine::Ref<skin::Die> _die;  // set in the template
  engine::Event<> OnToggled;

  const fight::DiceInfo* DiceInfo() const {
    return _diceInfo ? &*_diceInfo : nullptr;
  }  // null before its first value
  bool HasRealValue() const { return _realValueSetupped; }
  bool HasRollEnded() const { return !_rolling.Running() && Owner()->IsActive(); }

  void ShowOnSpawn();
  void ReRoll();
  void SetNewValue(const fight::DiceInfo& info);
  void ToggleSelection();
  void ForceSelect();
  void HideBorder();

  // ---- in the fight
  void LockOnAnimationPhase(const fight::DiceInfo& info);
  void RollOnceAndSetValue(fight::DiceInfo::DiceType face);
  void Flash();

 private:
  void StartRolling();
  engine::Routine Roll();
  void ShowFace();
  void ShowBorder();

  std::optional<fight::DiceInfo> _diceInfo;
  bool _realValueSetupped = false;
  engine::RoutineHandle _rolling;
};

// The dice of one player, side by side in the middle of its rectangle.
class DicesContentDisplayerBase : public engine::Component {
 public:
  const std::vector<engine::Ref<Dice>>& Dices() const { return _instances; }
  virtual void Close();

 protected:
  void Spawn(size_t count);  // hidden, and no more than there is room for

  std::vector<engine::Ref<Dice>> _instances;
};

// In the fight: only to look at.
class DicesContentAnimation : public DicesContentDisplayerBase {
 public:
  void Build(const DiceInfos& dice);
};

}  // namespace zolvek::ui::fight
