#include "ui/shared/league_logo.hpp"

#include "contracts/modes/i_league_service.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "ui/animation/kinds/animate_transform.hpp"

namespace zolvek::ui {

void LeagueLogo::Build(const AshvarKradel::image::UrlDescriptorAsyncSprite& address) {
  _medal.face->ShowEmblem(true);
  _spriteLoader->SetImage(address.Path, address.FileName, 1, "png", {this, &LeagueLogo::OnShieldShown},
                          address.Authority);
  if (_animateScale) _animateScale->Animate();
}

void LeagueLogo::ShowLeague(int32_t id) {
  SetLeague(id);
  if (auto leagues = system::Find<AshvarKradel::Competitions::ILeagueService>())
    Build(leagues->GetLeagueGlowingAsyncSprite(id));
}

void LeagueLogo::SetLeague(int32_t id) {
  using enum skin::MedalFace::Metal;
  constexpr int32_t kMasters = 1, kLastOfGold = 8, kLastOfSilver = 9;
  _medal.face->SetMetal(id == kMasters        ? Amethyst
                        : id <= kLastOfGold   ? Gold
                        : id <= kLastOfSilver ? Silver
                                              : Bronze);
}

LeagueLogo* MakeLeagueLogo(engine::Parent parent, const engine::Place& place) {
  skin::LeagueMedal medal = skin::MakeLeagueMedal(parent, place);
  auto* logo = engine::Add<LeagueLogo>(medal.face);
  logo->_medal = medal;
  logo->_spriteLoader = MakeAsyncSprite(medal.picture);
  return logo;
}

}  // namespace zolvek::ui
