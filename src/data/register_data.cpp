#include "data/register_data.hpp"

#include "data/cards/card_service.hpp"
#include "data/contents/catch_up_service.hpp"
#include "data/contents/data_service.hpp"
#include "data/images/image_cache_resets.hpp"
#include "data/loading/loading_service.hpp"
#include "data/localizations/localization_service.hpp"
#include "data/notifications/notifications_service.hpp"
#include "data/player/decks/player_card_deck_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "data/player/profiles/player_profile_service.hpp"
#include "data/texts/client_text_service.hpp"
#include "data/texts/text_service.hpp"
#include "data/variables/remote_variable_service.hpp"
#include "system/scene/registration.hpp"

namespace AshvarKradel::Data {

void RegisterData(zolvek::system::scene::Registration& registration) {
  registration.Service<Texts::ClientTextService>();
  registration.Service<DataService>();
  registration.Service<CatchUpService>();
  registration.Service<ImageCacheResets>();
  registration.Service<Texts::TextService>();
  registration.Service<RemoteVariableService>();
  registration.Service<Player::LocalPlayerAccountService>();
  registration.Service<Contents::CardService>();
  registration.Service<Player::PlayerCardDeckService>();
  registration.Service<Player::PlayerProfileService>();
  registration.Service<Localizations::LocalizationService>();
  registration.Service<Loading::LoadingService>();
  registration.Service<Contents::notification::NotificationsService>();
}

}  // namespace AshvarKradel::Data
