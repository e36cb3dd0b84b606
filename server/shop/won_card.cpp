#include "server/shop/won_card.hpp"

#include "server/catalogue/catalogue.hpp"
#include "server/world/goods.hpp"

namespace server {

static constexpr int32_t kExperienceToLeave[] = {0, 3, 7};  // by the level

WonCard::WonCard(const World& world, ValueTable& player, int32_t cardId)
    : _world(world), _player(player), _id(cardId), _owned(OwnedAtAnyLevel(player, cardId)) {}

bool WonCard::IsOwnedAtHighestLevel() const {
  return _owned && LevelOfCard(OwnedId()) == kLevels;
}

WonCard::Is WonCard::Status() const {
  if (!_owned) return Is::New;
  if (_id > OwnedId()) return Is::Higher;
  if (IsOwnedAtHighestLevel()) return Is::Owned;
  bool isLast = (*_owned)["xp"].AsInt() + 1 >= kExperienceToLeave[LevelOfCard(OwnedId())];
  return isLast ? Is::LastExperience : Is::Owned;
}

bool WonCard::GivesExperience() const {
  return Status() == Is::Owned && !IsOwnedAtHighestLevel();
}

int32_t WonCard::SellPrice() const {
  return 50 * (_world.data["characters"][CharacterOf(_id)]["rarity"].AsInt() + LevelOfCard(_id));
}

ValueTable WonCard::Describe() const {
  Is status = Status();
  ValueTable opening{{"status", int32_t(status)}, {"id_carte", _id}, {"owned", -1}, {"full", 0}};
  if (_owned && !IsOwnedAtHighestLevel()) opening.Set("owned", OwnedId());
  if (status == Is::LastExperience) opening.Set("id_carte", OwnedId() + 1);
  if (status == Is::Owned) {
    opening.Set("id_carte", OwnedId());
    opening.Set("gain", SellPrice());
  }
  return opening;
}

void WonCard::Keep() {
  switch (Status()) {
    case Is::New:
      return GiveCard(_player, _id).Set("new_state", true);
    case Is::Higher:
      return RaiseCard(_player, *_owned, _id);
    case Is::LastExperience:
      return RaiseCard(_player, *_owned, OwnedId() + 1);
    case Is::Owned:
      return Give(_player, Currency::Soft, SellPrice());
  }
}

int32_t WonCard::Convert() {
  int32_t experience = (*_owned)["xp"].AsInt() + 1;
  _owned->Set("xp", experience);
  return experience;
}

}  // namespace server
