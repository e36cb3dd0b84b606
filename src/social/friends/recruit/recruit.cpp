#include "social/friends/recruit/recruit.hpp"

#include "contracts/friends/scenes.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/base/log.hpp"
#include "engine/controls/button.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "system/text/verbatim.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::recruitCode {

void RecruitCodeCanvas::Build(const RecruitCodeInfo& info) {
  _description->ChangeDynamicKeyAndLoad(
      "_RECRUIT_TEXT", "Partage le code <b>{0}</b> et gagne {1} [cash] pour chaque ami qui te rejoint.",
      {Verbatim(info.RecruitCode), std::to_string(info.SoftEarned)});
  extension::runtime::ExtTransform::ClearChilds(_products.get());
  for (size_t index = 0; index < info.LinksShared.size(); ++index) AddProduct(info, index);
}

static skin::Words NameOfLink(std::string_view link) {
  return link.starts_with("sms:") ? skin::Words{"_RECRUIT_BY_SMS", "SMS"}
                                  : skin::Words{"_RECRUIT_BY_MAIL", "E-mail"};
}

void RecruitCodeCanvas::AddProduct(const RecruitCodeInfo& info, size_t index) {
  constexpr float kWidth = 324, kStep = 346;
  const float left = (1080 - kWidth - kStep * float(info.LinksShared.size() - 1)) / 2;
  engine::Shape* tile = skin::Surface(
      _products.get(), {left + kStep * float(index), 0, kWidth, 340, engine::Center}, look::Row);
  tile->Owner()->SetName("link " + std::to_string(index));
  engine::Add<engine::Button>(tile)->_clicked.Add(this, [this, index] { _selected(index); });
  engine::Make<engine::Image>(tile, {102, 36, 120, 120})->SetSprite(info.LogoShared.at(index));
  skin::Label(tile, {16, 168, -16, 56}, type::Name, NameOfLink(info.LinksShared[index]),
              engine::Align::Center);
  engine::Make<engine::Image>(tile, {102, 248, 56, 56})->SetSprite(sprites::Coin());
  skin::Label(tile, {172, 248, -16, 56}, type::Name)->SetText(std::to_string(info.SoftEarned));
}

}  // namespace zolvek::ui::recruitCode

namespace zolvek::controller {

static ui::recruitCode::RecruitCodeInfo& RecruitOffer() {
  return ui::Parameter<ui::recruitCode::RecruitCodeServerScenesData>().RecruitCodeInfo;
}

void RecruitUIController::BuildUi() {
  View().Build(RecruitOffer());
}

void RecruitUIController::Selected(size_t index) {
  engine::LogInfo("product " + std::to_string(index) + " selected ! Go to " +
                  RecruitOffer().LinksShared.at(index));
  ui::HideScene(RecruitScene());
}

static void AddMedalOfFriends(engine::Parent parent) {
  skin::MakeRays(parent, {90, -170, 900, 900});
  auto* friends =
      engine::Make<skin::Icon>(skin::Surface(parent, {360, 100, 360, 360}, look::Medal), {90, 86, 180, 180});
  friends->SetSymbol(symbol::Friends);
  friends->SetColors(palette::kIcon, palette::kIconLow);
}

void BuildRecruitScene(engine::SceneBuilder& scene) {
  RecruitOffer() = {
      .RecruitCode = system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player.ReferalCode,
      .SoftEarned = 50,
      .LinksShared = {"mailto:", "sms:"},
      .LogoShared = {sprites::Symbol(symbol::Mail), sprites::Symbol(symbol::Chat)}};
  auto [controller, view, body, frame] =
      ui::AddPage<RecruitUIController>(scene, RecruitScene(), {"_FRIEND_RECRUIT", "Parrainer"});
  engine::SceneObject* middle = engine::Group(body, {0, 320, 0, 1280, engine::Middle});
  AddMedalOfFriends(middle);
  engine::Shape* paper = skin::Surface(middle, {32, 560, -32, 320}, look::Paper);
  view->_description = DynamicText(skin::Paragraph(paper, {72, 72, -72, -72}, type::PopupText));
  view->_products = engine::Group(middle, {0, 936, 0, 340});
  view->_selected.Add(controller, &RecruitUIController::Selected);
}

}  // namespace zolvek::controller
