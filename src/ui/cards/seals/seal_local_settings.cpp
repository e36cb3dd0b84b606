#include "ui/cards/seals/seal_local_settings.hpp"

#include "skin/sprites/sprites.hpp"
#include "skin/words.hpp"

namespace zolvek::ui::datas {

static constexpr skin::Words kSealNames[] = {
    {"_SEAL_BASIC", "Simple"},          {"_SEAL_MYTHICAL", "Mythique"},
    {"_SEAL_STENCH", "Puanteur"},       {"_SEAL_STRENGTH", "Force"},
    {"_SEAL_DAMAGE", "Assaut"},         {"_SEAL_SHIELD", "Garde haute"},
    {"_SEAL_RESILIENCE", "Résilience"}, {"_SEAL_DODGE", "Esquive"},
    {"_SEAL_THORN", "Épines"},          {"_SEAL_RAGE", "Rage"}};

static size_t PlaceOf(AshvarKradel::SealState seal) {
  return size_t(seal) < std::size(kSealNames) ? size_t(seal) : 0;
}

ServerKey SealLocalSettings::GetSealServerKey(SealState seal) const {
  const skin::Words& name = kSealNames[PlaceOf(seal)];
  return {name.key, name.french};
}

SealLocalSettings::Picture SealLocalSettings::GetSealLevel(SealState seal) const {
  return seal < SealState::BASIC ? nullptr : sprites::LevelBadge(int(seal));
}

SealLocalSettings::Picture SealLocalSettings::GetCircleSeal(SealState seal) const {
  return sprites::Seal(int(seal));
}

SealLocalSettings::Picture SealLocalSettings::GetCircleSealBackground(SealState seal) const {
  return sprites::SealMedal(int(seal));
}

std::string SealLocalSettings::GetCircleSealLabel(SealState seal) const {
  return "<sprite name=seal" + std::to_string(PlaceOf(seal)) + ">";
}

}  // namespace zolvek::ui::datas
