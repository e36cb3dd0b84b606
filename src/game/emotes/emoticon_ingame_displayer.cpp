#include "game/emotes/emoticon_ingame_displayer.hpp"

#include "contracts/match/fight_game_server_scenes_data.hpp"
#include "contracts/match/i_game_service.hpp"
#include "contracts/match/scenes.hpp"
#include "contracts/shop/services/i_emote_service.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/show.hpp"
#include "ui/animation/animate_base.hpp"
#include "ui/shared/match/entrance.hpp"

namespace zolvek::ui::emoticon {

void EmoticonIngameDisplayerUI::Build(const EmoticonView& emoteIcon) {
  _isImageReady = false;
  _bubble->SetActive(false);
  _bubble->SetName("emote " + std::to_string(emoteIcon.Index));
  _displayerImageLoader->SetImage("emotes", emoteIcon.IconUrl, emoteIcon.IconVersion, "png",
                                  {this, &EmoticonIngameDisplayerUI::OnImageReady});
}

void EmoticonIngameDisplayerUI::Open() {
  BaseCanvas::Open();
  StartRoutine(RoutineWaitAndHide());
}

engine::Routine EmoticonIngameDisplayerUI::RoutineWaitAndHide() {
  while (!_isImageReady) co_await engine::NextFrame();
  _bubble->SetActive(true);
  _pop->Animate();
  co_await engine::Seconds(2.5);
  Close();
}

}  // namespace zolvek::ui::emoticon

namespace zolvek::controller {

using AshvarKradel::Game::Game;
using AshvarKradel::Game::IGameService;
using ui::emoticon::EmoticonIngameDisplayerUI;
using ui::emoticon::EmoticonView;

void EmoticonIngameDisplayerUIController::AddLinks() {
  system::Get<IGameService>()->OnEmote.Add(this, &EmoticonIngameDisplayerUIController::OnEmote);
}

void EmoticonIngameDisplayerUIController::BuildUi() {
  static_cast<EmoticonIngameDisplayerUI&>(*_baseCanvas).Build(_parameter->EmoticonView);
}

void EmoticonIngameDisplayerUIController::OnEmote(int64_t emoteId, int32_t playerId, int32_t delay) {
  const Game* game = system::Get<IGameService>()->CurrentGame();
  if (!game || playerId != SenderIn(*game)) return;
  auto& emotes = system::Get<AshvarKradel::Emotes::IEmoteService>()->EmotesFromId();
  if (auto emote = emotes.find(int32_t(emoteId)); emote != emotes.end())
    StartRoutine(DelayEmote(EmoticonView::Of(*emote->second), delay));
}

engine::Routine EmoticonIngameDisplayerUIController::DelayEmote(EmoticonView view, int32_t delay) {
  if (delay > 0) co_await engine::Seconds(delay / 1000.0);
  _parameter->EmoticonView = view;
  BuildUi();
  Open();
}

// The name moves with the phases of a round, and the bubble stays beside it.
void EmoticonIngameDisplayerLocalUIController::OnLayout() {
  engine::SceneObject* bubble = View()._bubble.get();
  if (!bubble->IsActiveInTree()) return;
  auto& name = ui::Parameter<ui::controller::FightGameServerScenesData>().PlayerDisplay;
  if (!name) return;
  float foot = name->WorldCorners().bottomLeft.y;
  bubble->SetPosition({bubble->Position().x, foot + bubble->Size().y / 2, 0});
}

int32_t EmoticonIngameDisplayerLocalUIController::SenderIn(const Game& game) const {
  return game.LocalPlayer->SmartfoxUserId;
}

int32_t EmoticonIngameDisplayerOpponentUIController::SenderIn(const Game& game) const {
  return game.OpponentPlayer->SmartfoxUserId;
}

// ---- the scenes

template <class Controller>
static void AddEmoteDisplay(engine::SceneBuilder& scene, system::scene::TypedScene& which,
                            const engine::Place& place) {
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, which);
  controller->_parameter =
      &ui::Parameter<ui::controller::EmoticonIngameDisplayerSceneParameter>(which.ScenePath());
  engine::Shape* bubble = skin::Surface(canvas, place, look::OtherBubble);
  bubble->SetTakesTaps(false);
  view->_bubble = bubble->Owner();
  view->_displayerImageLoader = MakeAsyncSprite(bubble, {6, 6, -6, -6});
  view->_pop = ui::entrance::Grow(bubble->Owner());
}

void BuildOwnEmoteScene(engine::SceneBuilder& scene) {
  AddEmoteDisplay<EmoticonIngameDisplayerLocalUIController>(scene, OwnEmoteScene(),
                                                            {452, 1248, 172, 172, engine::Bottom});
}

void BuildOtherEmoteScene(engine::SceneBuilder& scene) {
  AddEmoteDisplay<EmoticonIngameDisplayerOpponentUIController>(scene, OtherEmoteScene(), {452, 16, 172, 172});
}

}  // namespace zolvek::controller
