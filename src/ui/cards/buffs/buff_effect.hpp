#pragma once
#include "engine/ui/build.hpp"
#include "ui/cards/buffs/buff_visual_data.hpp"

namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
class DmgAnimation;
namespace timeline {
class AnimateTimeLine;
}
}  // namespace zolvek::extension::runtime::ui::animate

namespace zolvek::ui::card {

namespace animate = extension::runtime::ui::animate;

// The picture of a kind of buff swells among sparks. It plays once and is gone.
class FxBuffAnimate : public engine::Component {
 public:
  engine::Ref<animate::timeline::AnimateTimeLine> _fxBuff;  // set in the template

  void Animate();
  void Clear() { engine::Destroy(Owner()); }
};

// A buff lands on a small card.
class TinyBuffEffect : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> _parentFxBuff;  // set in the template

  void PlayBuffEffect(const BuffVisualData& buff);
  virtual void Clear();

 private:
  engine::Ref<FxBuffAnimate> _instanceBuff;  // the latest
};

// On a full card, its name floats up too.
class BuffEffect : public TinyBuffEffect {
 public:
  void PlayBuffEffect(const BuffVisualData& buff, engine::SceneObject* parentOfText);
  void Clear() override;

 private:
  engine::Ref<animate::DmgAnimation> _text;  // the latest
};

}  // namespace zolvek::ui::card
