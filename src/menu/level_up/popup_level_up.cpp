#include "menu/level_up/popup_level_up.hpp"

#include "contracts/menu/scenes.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/popup.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/animation/usual.hpp"
#include "ui/lists/rows.hpp"
#include "ui/shared/rewards/reward_picture.hpp"

namespace zolvek::ui::popupLevelUp {

using namespace palette;
using engine::Align;

static PopupLevelUpReward* BuildRewardTile(engine::Parent row) {
  engine::Shape* face = skin::Surface(row, {0, 0, 200, 200}, DrawRewardTile);
  face->Owner()->SetName("reward");
  auto* tile = engine::Add<PopupLevelUpReward>(face);
  tile->_image = engine::Make<engine::Image>(face, {48, 24, 104, 104});
  tile->_amount = skin::Label(face, {12, 132, -12, 52}, type::Name, {}, Align::Center);
  return tile;
}

void PopupLevelUpReward::Build(const LevelUpRewardSettings& settings) {
  _amount->SetText(settings.Amount);
  _image->SetSprite(settings.Sprite);
  _image->SetEnabled(settings.Sprite != nullptr);
}

void PopupLevelUp::Build(const LevelUpSceneParameter& parameter) {
  _playerLevel->SetText(std::to_string(parameter.PlayerLevel));
  FillRows(_parentOfRewards, parameter.Rewards, BuildRewardTile);
}

void PopupLevelUp::Open() {
  PopupBase::Open();
  _animateLevel->Animate();
}

void PopupLevelUp::CloseAnimate() {
  system::sounds::PlayClick();
  Close();
  system::Get<system::MessageHub>()->Publish(::zolvek::controller::LevelUpEndMessage{});
}

void PopupLevelUpController::BuildUi() {
  View().Build(Parameter<LevelUpSceneParameter>());
}

static void AddLevel(engine::Parent paper, PopupLevelUp* view) {
  constexpr int kGoldenSeal = 1;
  skin::MakeRaysOnPaper(paper, {200, 170, 520, 520});
  auto* hexagon = engine::Make<engine::Image>(paper, {310, 280, 300, 300}, "level");
  hexagon->SetSprite(sprites::LevelBadge(kGoldenSeal));
  view->_playerLevel =
      skin::Label(hexagon, {44, 0, -44, 0}, {engine::Font::Black, 130, kIvory}, {}, Align::Center);
  view->_playerLevel->SetShadow(kBrassDeepest, 6);

  view->_animateLevel = usual::SpringFrom(hexagon->Owner(), 0.4f, 0.5f);
}

void BuildLevelUpScene(engine::SceneBuilder& scene) {
  auto [controller, view, paper, frame] = AddGift<PopupLevelUpController>(
      scene, ::zolvek::controller::LevelUpScene(),
      {.height = 1190, .medal = symbol::Points, .title = {"_LEVEL_UP_TITLE", "Niveau supérieur !"}});
  AddLevel(paper, view);
  skin::Label(paper, {56, 650, -56, 60}, {engine::Font::Bold, 40, kSoftInk},
              {"_LEVEL_UP_REWARDS", "Tes récompenses"}, Align::Center);
  view->_parentOfRewards = engine::Group(paper, {24, 736, -24, 200});
  auto* row = engine::Add<engine::HorizontalLayout>(view->_parentOfRewards.get());
  row->SetAlignment({0.5f, 0});
  row->SetSpacing(24);
  skin::MakeButton(paper, {56, 998, -56, 136}, skin::Kind::Green, {"_CONTINUE", "Continuer"})
      ->_clicked.Add(view, &PopupLevelUp::CloseAnimate);
}

}  // namespace zolvek::ui::popupLevelUp
