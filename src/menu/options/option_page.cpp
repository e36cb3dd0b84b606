#include "menu/options/option_page.hpp"

#include "contracts/menu/scenes.hpp"
#include "contracts/shop/scenes.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "menu/startup/startup_context_controller.hpp"
#include "networking/auth/i_authentication_service.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/button.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/tiles/person_row.hpp"
#include "system/registry/message_hub.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/popups.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

void zolvek::ui::options::OptionsMenu::Build(std::shared_ptr<engine::Sprite> profilePicture) {
  _profilePicture->SetSprite(std::move(profilePicture));
}

void kradel::ui::OptionsMenu::ButtonOptionsMenu::Click() {
  _pageUIController->ClicOnOption(_openOption);
  _actions();
}

namespace zolvek::controller {

using namespace palette;
using ui::controller::OptionPageServerScenesData;
using ui::controller::SceneController;

void OptionPageUIController::AddLinks() {
  system::Get<system::MessageHub>()->Subscribe<ui::controller::SwitchMenuMessage>(
      this, &OptionPageUIController::CloseSettings);
}

void OptionPageUIController::BuildUi() {
  View().Build(ui::Parameter<OptionPageServerScenesData>().ProfilePicture);
}

void OptionPageUIController::ClicOnOption(const SceneController& option) {
  system::sounds::PlayClick();
  ui::Run(option);
}

void OptionPageUIController::ClickOnCloseButton() {
  ui::Run(_forceCloseOptions);
  Close();
}

void OptionPageUIController::CloseSettings(const ui::controller::SwitchMenuMessage&) {
  if (_frame->IsOpen()) ClickOnCloseButton();
}

void OptionPageUIController::AskToDisconnect() {
  system::sounds::PlayClick();
  ui::popup::Ask({"_LOG_OUT_QUESTION", "Veux-tu vraiment te déconnecter ?"},
                 {this, &OptionPageUIController::Disconnect});
}

void OptionPageUIController::Disconnect() {
  system::Get<AshvarKradel::Networking::Authentication::IAuthenticationService>()->Desauthenticate();
  system::Get<StartupContextController>()->ReturnToRegisterMenu();
}

// ---- the scene

namespace {
struct OptionEntry {
  char32_t symbol;
  skin::Words words;
  system::scene::TypedScene& scene;
};
}  // namespace

static void DrawCogMedal(engine::Painter& painter, engine::Rect r) {
  painter.Shadow({r.x, r.y + 10, r.width, r.height}, r.width / 2, 22, kShadow.WithAlpha(0.5f));
  painter.Disc(r.Center(), r.width / 2, Rgb(0x2F747A), Rgb(0x174850));
  painter.Ring(r.Center(), r.width / 2 + 1, r.width * 0.06f, kBrass, kBrassDark);
  painter.Icon(symbol::Settings, r.Center(), r.width * 0.54f, kIcon, kIconLow);
}

static void AddEntry(engine::Parent page, float y, const OptionEntry& entry,
                     OptionPageUIController* controller) {
  engine::Shape* face = skin::Surface(page, {32, y, -32, skin::kRowHeight, engine::Middle}, look::Row);
  auto* row = engine::Add<::kradel::ui::OptionsMenu::ButtonOptionsMenu>(face);
  row->_pageUIController = controller;
  row->_openOption = SceneController::ToShow(entry.scene);
  row->_highLight = skin::Surface(face, {}, look::Chosen)->Owner();
  row->Deselect();

  engine::SceneObject* content = engine::Group(face);
  skin::MakeIcon(content, {48, 39, 68, 68}, entry.symbol, kBrass, kBrassLow);
  skin::Label(content, {156, 0, -110, 0}, type::Name, entry.words);
  skin::MakeIcon(content, {932, 53, 40, 40, engine::Right}, symbol::Next, kMist, kMist);

  auto* button = engine::Add<engine::Button>(face);
  button->_face = face;
  button->_content = content;
  button->_depth = look::kRoundDepth;
  button->_clicked.Add(row, &::kradel::ui::OptionsMenu::ButtonOptionsMenu::Click);
}

void BuildOptionsScene(engine::SceneBuilder& scene) {
  auto [controller, view, body, frame] =
      ui::AddInnerPage<OptionPageUIController>(scene, OptionsScene(), {"_HOME_SETTINGS", "Réglages"});
  controller->_frame = frame;
  frame->_closesWithTabs = false;  // the controller closes it, with all that it has opened
  frame->_onLeave = {controller, [page = controller] {
                       system::sounds::PlayClick();
                       page->ClickOnCloseButton();
                     }};

  ui::Parameter<OptionPageServerScenesData>().ProfilePicture =
      sprites::FromDrawing("cog medal", DrawCogMedal);
  skin::MakeRays(body, {240, 150, 600, 600, engine::Center | engine::Middle});
  view->_profilePicture =
      engine::Make<engine::Image>(body, {440, 350, 200, 200, engine::Center | engine::Middle});

  const OptionEntry entries[] = {
      {symbol::Sound, {"_OPTIONS_SETTINGS", "Son, langue et profil"}, SettingsScene()},
      {symbol::Locked, {"_LINK_ACCOUNT", "Lier mon compte"}, AccountPageScene()},
      {symbol::Emote, {"_OPTIONS_EMOTES", "Émoticônes"}, EmoteShopScene()},
      {symbol::Friends, {"_OPTIONS_COMMUNITY", "Communauté"}, CommunityScene()},
      {symbol::Points, {"_OPTIONS_RATE", "Noter le jeu"}, RateScene()}};
  float y = 610;
  for (const OptionEntry& entry : entries) {
    AddEntry(body, y, entry, controller);
    controller->_forceCloseOptions.SceneToClose.push_back(&entry.scene);
    y += skin::kRowHeight + skin::kRowGap;
  }
  skin::MakeButton(body, {150, 1540, 780, 140, engine::Center | engine::Bottom}, skin::Kind::Red,
                   {"_LOG_OUT", "Déconnexion"})
      ->_clicked.Add(controller, &OptionPageUIController::AskToDisconnect);
}

}  // namespace zolvek::controller
