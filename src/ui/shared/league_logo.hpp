#pragma once
#include "engine/object/component.hpp"
#include "skin/tiles/league_medal.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"
#include "system/names.hpp"

namespace zolvek::extension::runtime::ui::animate::scale {
class AnimateScale;
}

namespace zolvek::ui {

// A league's medal, with its shield from the picture server.
class LeagueLogo : public engine::Component {
 public:
  // set in the scene
  engine::Ref<AsyncSprite> _spriteLoader;
  engine::Ref<extension::runtime::ui::animate::scale::AnimateScale> _animateScale;  // optional
  skin::LeagueMedal _medal;

  void Build(const AshvarKradel::image::UrlDescriptorAsyncSprite& address);
  void ShowLeague(int32_t id);  // medal and shield
  void SetLeague(int32_t id);   // the higher the league, the finer the medal's metal
  const skin::LeagueMedal& Medal() const { return _medal; }

 private:
  void OnShieldShown(int, int) { _medal.face->ShowEmblem(false); }
};

LeagueLogo* MakeLeagueLogo(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui
