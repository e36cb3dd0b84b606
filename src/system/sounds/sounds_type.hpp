#pragma once

namespace zolvek::system::sounds {

enum class SoundsType {
  NONE = 0,
  MENU_MUSIC = 1,
  FIGHT_MUSIC = 2,
  CRISTAL_MUSIC = 3,
  CHALLENGE_MUSIC = 4,
  SEAL_APPLY_MUSIC = 5,
  CLICK_ON_GREEN_BUTTON_MUSIC = 6,
  HEART_LOSS_MUSIC = 7,
  VICTORY_MUSIC = 8,
  LOSE_MUSIC = 9,
  ROLE_DICE_MUSIC = 10,
  SELECT_DICE_MUSIC = 11,
  SWORD_SLICE_MUSIC = 12,
  PUNCH_MUSIC = 13,
  SHEILD_MUSIC = 14,
  BUFF_MUSIC = 15,
  DEBUFF_MUSIC = 16,
};

}  // namespace zolvek::system::sounds
