#include "ui/cards/register_cards.hpp"

#include "system/scene/registration.hpp"

namespace AshvarKradel {

void RegisterCards(zolvek::system::scene::Registration&) {}

}  // namespace AshvarKradel
