#pragma once
#include "contracts/shop/emoticon_view.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"
#include "system/screens/controllers/ui_controller.hpp"

namespace AshvarKradel::Game {
struct Game;
}
namespace zolvek::extension::runtime::ui::animate {
class AnimateBase;
}

namespace zolvek::ui::emoticon {

// A bubble that shows an emote for a moment, once its picture has come.
class EmoticonIngameDisplayerUI : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _bubble;
  engine::Ref<AsyncSprite> _displayerImageLoader;
  engine::Ref<extension::runtime::ui::animate::AnimateBase> _pop;

  void Build(const EmoticonView& emoteIcon);
  void Open() override;

 private:
  void OnImageReady(int /*width*/, int /*height*/) { _isImageReady = true; }
  engine::Routine RoutineWaitAndHide();

  bool _isImageReady = false;
};

}  // namespace zolvek::ui::emoticon

namespace zolvek::controller {

// Shows the emotes of one side of the match.
class EmoticonIngameDisplayerUIController : public ui::controller::SimpleUIController {
 public:
  engine::Ref<ui::controller::EmoticonIngameDisplayerSceneParameter> _parameter;  // set in the scene

  void BuildUi() override;

 protected:
  void AddLinks() override;
  virtual int32_t SenderIn(const AshvarKradel::Game::Game& game) const = 0;  // an id of the fight server

 private:
  void OnEmote(int64_t emoteId, int32_t playerId, int32_t delay);
  engine::Routine DelayEmote(ui::emoticon::EmoticonView view, int32_t delay);
};

template <class Self>
using EmoteDisplay = ui::controller::UIController<Self, ui::emoticon::EmoticonIngameDisplayerUI,
                                                  EmoticonIngameDisplayerUIController>;

class EmoticonIngameDisplayerLocalUIController
    : public EmoteDisplay<EmoticonIngameDisplayerLocalUIController> {
 public:
  void OnLayout() override;

 private:
  int32_t SenderIn(const AshvarKradel::Game::Game& game) const override;
};

class EmoticonIngameDisplayerOpponentUIController
    : public EmoteDisplay<EmoticonIngameDisplayerOpponentUIController> {
  int32_t SenderIn(const AshvarKradel::Game::Game& game) const override;
};

void BuildOwnEmoteScene(engine::SceneBuilder& scene);
void BuildOtherEmoteScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
