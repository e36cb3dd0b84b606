/*
 * Turns the main menu's reply into one record. The constructor reads counts and nested records
 * through ReadFields, and then handles the parts with rules of their own: banners, cards, prices
 * and the current booster. Each banner is read in full first and then sorted into the shop's or
 * the link banners by its internal call.
 */
#include "data/contents/retrieve_main_menu_player_data_response_data.hpp"

#include "engine/base/number_text.hpp"

namespace AshvarKradel::Data {

using engine::DateTime;
using engine::Value;
using engine::ValueTable;
using MainMenuData = RetrieveMainMenuPlayerDataResponseData;
using Networking::Http::HttpResponseDataBase;

// ---- banners

static std::string Joined(const Value& texts) {
  // Puts the texts together with nothing between them: "a" and "b" give "ab". Anything but a list
  // gives an empty text.
  std::string joined;
  for (size_t i = 0; texts.IsList() && i < texts.Size(); ++i) joined += engine::TextForm(texts[i]);
  return joined;
}

// None gives a default DateTime instead of the date that 0 seconds would stand for.
static DateTime ReadDate(const Value& seconds) {
  return seconds.IsNone() ? DateTime() : DateTime::FromUnixSeconds(HttpResponseDataBase::ReadInt(seconds));
}

static MainMenuData::CallbackType ReadCallbackType(const Value& type) {
  using Type = MainMenuData::CallbackType;
  if (type == Value("url")) return Type::URL;
  if (type == Value("webView")) return Type::WEBVIEW;
  if (type == Value("showCard")) return Type::SHOW_CARD;
  if (type == Value("showCardWithButton")) return Type::SHOW_CARD_WITH_BUTTON;
  if (type == Value("internalCall")) return Type::INTERNAL_CALL;
  // An unknown type ends up here as well as a missing one; ReadParameter tells the two apart by
  // looking for the key.
  return Type::NONE;
}

// Keeps an address only if it begins with a lower-case http or https scheme; any other text
// becomes empty.
static std::string OnlyWebAddress(const std::string& address) {
  return address.starts_with("https://") || address.starts_with("http://") ? address : "";
}

static std::string ReadParameter(const ValueTable& banner, MainMenuData::CallbackType type) {
  std::string callback = HttpResponseDataBase::ReadString(banner["callback"]);
  switch (type) {
    case MainMenuData::CallbackType::URL:
    case MainMenuData::CallbackType::WEBVIEW:
      return OnlyWebAddress(callback);
    case MainMenuData::CallbackType::SHOW_CARD:
    case MainMenuData::CallbackType::SHOW_CARD_WITH_BUTTON:
      return callback;
    case MainMenuData::CallbackType::INTERNAL_CALL:
      return Joined(banner["internalCall"]);
    case MainMenuData::CallbackType::NONE:
      // A banner without the type_callback key still gets its internal call as the parameter,
      // while one with an unknown type gets none.
      return banner.Has("type_callback") ? "" : Joined(banner["internalCall"]);
  }
  return "";
}

void MainMenuData::BannerData::Read(const ValueTable& table) {
  if (table.Has("id")) ReadFields(table, {{"id", Identifier}});
  ReadFields(table, {{"actif", IsActive},
                     {"show_countdown", ShouldShowCountdown},
                     {"show_admin", ShouldShowToAdmin},
                     {"debut", BeginDateString},
                     {"fin", EndDateString}});
  // Has to follow the read of actif. A banner without that key counts as active, but one with
  // clientConditions never does, even when actif is true.
  IsActive = (IsActive || !table.Has("actif")) && !table.Has("clientConditions");
  ImageFileName = engine::TextForm(table["src"]);
  CallbackType = ReadCallbackType(table["type_callback"]);
  // Needs the type from the line before, which decides whether callback or internalCall is read.
  Parameter = ReadParameter(table, CallbackType);
  EndDate = ReadDate(table["fin_time"]);
  BeginDate = ReadDate(table["debut_time"]);
  ServerNowDate = ReadDate(table["time_server"]);
}

static void ReadBanners(const Value& banners, MainMenuData& data) {
  for (size_t i = 0; banners.IsList() && i < banners.Size(); ++i) {
    // An entry with a type key is passed over; type_callback is another key and does not count.
    if (!banners[i].IsTable() || banners[i].AsTable().Has("type")) continue;
    MainMenuData::BannerData banner;
    banner.Read(banners[i].AsTable());
    std::string call = Joined(banners[i]["internalCall"]);
    if (call.find("chargerLiaisons") == std::string::npos) {
      data.BannersShop.push_back(banner);
      continue;
    }
    // Replaces what Read chose, so a link banner keeps its internal call even when type_callback
    // says "url".
    banner.CallbackType = MainMenuData::CallbackType::INTERNAL_CALL;
    banner.Parameter = call;
    data.BannersLink.push_back(banner);
  }
}

// ---- levels and leagues

void MainMenuData::LevelUpData::Read(const ValueTable& table) {
  // This Read hides the base's, so the base's must be called by name or its fields would stay
  // unread.
  ProgressData::Read(table);
  ReadFields(table, {{"cash", SoftCurrency}, {"coins", HardCurrency}});
  Rewards = Player::ReadLevelUpRewards(table["rewards"]);
}

void MainMenuData::LeagueEndSeasonData::Read(const ValueTable& table) {
  ReadFields(table, {{"ligue", League},
                     {"elo", Elo},
                     {"division", Divison},
                     {"season", Season},
                     {"points", Points},
                     {"position", Position},
                     {"choiceReward", RewardChoice}});
  Reward = ReadLeagueEndSeasonReward(table["reward"]);
}

void MainMenuData::LeagueData::Read(const ValueTable& table) {
  ReadFields(table, {{"idLigue", Id}, {"idCartesDebloquees", UnlockedIdCards}, {"moved", Moved}});
  // Without a move, a fresh record keeps the status NONE and has no season data, even if the table
  // holds some.
  if (!Moved) return;
  Status = LeagueMoveStatus(HttpResponseDataBase::ReadInt(table["status"]));
  ReadFields(table, {{"endSeason", EndSeasonData}});
}

// ---- all of it

MainMenuData::RetrieveMainMenuPlayerDataResponseData(const ValueTable& reply) {
  ReadFields(reply, {{"wonGamesCount", WonGamesCount},
                     {"lostGamesCount", LostGamesCount},
                     {"drawGamesCount", DrawGamesCount},
                     {"lvl_up", LevelUp},
                     {"ligue_player", PlayerLeague},
                     {"ligue", League},
                     {"survival", Survival},
                     {"boosterDaily", DailyBooster},
                     {"client_informations", ClientInformations}});
  ReadBanners(reply["banniereInfos"]["bannieres"], *this);
  if (reply["cartes"].Size() > 0) Cards = Contents::ReadCards(reply["cartes"]);  // none may be a list
  // Made only when the key is there, so that an empty map can be told from no map.
  if (reply.Has("achatGemme")) ReadFields(reply, {{"achatGemme", OwnedCardLevel3PricePerGroupId.emplace()}});
  // No kind of reply is given, so the default holds: errors count, and a currency gain is taken
  // off its balance.
  CurrentBooster = Contents::GeneratorOpenBoosterResult::HandleBoosterResult(reply["booster_en_cours"]);
}

}  // namespace AshvarKradel::Data
