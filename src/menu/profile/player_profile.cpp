#include "menu/profile/player_profile.hpp"

#include "data/localizations/localization_service.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "menu/profile/text_size_standarizer.hpp"
#include "skin/blocks/label.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/tiles/avatar.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "system/text/verbatim.hpp"

namespace zolvek::ui::profileMenu {

using namespace palette;

static constexpr engine::TextStyle kDetail{engine::Font::Bold, 31, Rgb(0xCFE6DF)};

void PlayerProfile::SetPlayerIdentity(const PlayerIdentityFriend& identity) {
  _playerName->SetText(identity.Pseudo);
  _figure->SetPlayer(identity.Identifier);
  _asyncProfileLoader->SetImage(identity.AvatarPath);
  _inviteButton->SetActive(!identity.IsAFriend);
}

void PlayerProfile::SetPlayerProfileInfos(const PlayerProfilInfos& infos) {
  _details->SetActive(true);
  _flagImage->SetSprite(Parameter<AshvarKradel::FlagLibrary>().GetFlagFromCode(infos.Country));
  _flagImage->SetEnabled(_flagImage->GetSprite() != nullptr);
  _level->SetText(std::to_string(infos.Level));
  _registerationDateTextParser->ChangeDynamicKeyAndLoad("_PROFILE_REGISTERED", "Inscription : {0}",
                                                        {Verbatim(infos.RegisterationDate)});
  _lastLoginDateTextParser->ChangeDynamicKeyAndLoad("_PROFILE_LAST_SEEN", "Dernière visite : {0}",
                                                    {Verbatim(infos.LastLoginDate)});
  _friendsNumberTextParser->ChangeDynamicKeyAndLoad("_PROFILE_FRIENDS", "Amis : {0}", {infos.FriendsNumber});
  _teamNameTextParser->ChangeDynamicKeyAndLoad("_PROFILE_CLAN", "Clan : {0}", {Verbatim(infos.TeamName)});

  bool isInTeam = !infos.TeamName.empty();
  _clanButton->Owner()->SetActive(isInTeam);
  _noTeamText->Owner()->SetActive(!isInTeam);
  TextSizeStandarizer::StandarizeFontSize(
      {_registerationDateTextParser->GetTextComponent(), _lastLoginDateTextParser->GetTextComponent(),
       _friendsNumberTextParser->GetTextComponent(),
       isInTeam ? _teamNameTextParser->GetTextComponent() : _noTeamText.get()},
      kDetail.size);
}

// The evening sky of the home page, with its sun behind the avatar.
static void DrawSkyStrip(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Shadow({0, 12, r.width, r.height}, 36, 28, kShadow.WithAlpha(0.4f));
  painter.Box(r, 36, Rgb(0x0F3843), Rgb(0x2F7877));
  painter.Glow({170, r.height / 2}, r.height / 2, Rgb(0xF3D49A, 90));
  painter.Outline(r, 36, 3, kBrass.WithAlpha(0.7f), kBrassDark.WithAlpha(0.6f));
}

static void AddDetails(engine::SceneObject* details, PlayerProfile* profile) {
  constexpr int kGoldenSeal = 1;
  profile->_details = details;
  auto* hexagon = engine::Make<engine::Image>(details, {212, 212, 100, 100}, "level");
  hexagon->SetSprite(sprites::LevelBadge(kGoldenSeal));
  profile->_level =
      skin::Label(hexagon, {14, 0, -14, 0}, {engine::Font::Black, 44, kIvory}, {}, engine::Align::Center);
  profile->_level->SetShadow(kBrassDeepest, 2);
  profile->_flagImage = engine::Make<engine::Image>(details, {904, 22, 80, 76}, "flag");

  auto line = [&](int index, engine::Color color, skin::Words words = {}) {
    return skin::Label(details, {344, 134 + 46 * float(index), -32, 44}, {kDetail.font, kDetail.size, color},
                       words);
  };
  skin::PushButton clan = skin::MakeButton(details, {344, 114, -32, 58}, skin::Kind::Felt, {});
  profile->_clanButton = clan.button;
  profile->_teamNameTextParser = DynamicText(clan.text);
  profile->_noTeamText = line(0, kMist, {"_PROFILE_NO_CLAN", "Sans clan"});
  profile->_registerationDateTextParser = DynamicText(line(1, kDetail.color));
  profile->_lastLoginDateTextParser = DynamicText(line(2, kDetail.color));
  profile->_friendsNumberTextParser = DynamicText(line(3, kDetail.color));
}

PlayerProfile* MakePlayerProfile(engine::Parent page, float y) {
  engine::Shape* strip = skin::Surface(page, {32, y, -32, PlayerProfile::kHeight}, DrawSkyStrip);
  auto* profile = engine::Add<PlayerProfile>(strip);
  profile->_figure = engine::Make<skin::Avatar>(strip, {40, 40, 260, 260}, "avatar");
  profile->_figure->SetBrass(true);
  profile->_asyncProfileLoader = engine::Add<AsyncSprite>(skin::AddPicture(profile->_figure.get()));
  profile->_playerName = skin::Label(strip, {344, 22, -128, 76}, type::PageTitle);
  profile->_playerName->Owner()->SetName("name");
  profile->_playerName->SetPlain(true);
  profile->_playerName->SetSmallest(0.6f);
  AddDetails(engine::Group(strip), profile);
  return profile;
}

}  // namespace zolvek::ui::profileMenu
