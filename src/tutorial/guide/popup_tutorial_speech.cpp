#include "tutorial/guide/popup_tutorial_speech.hpp"

#include <cmath>
#include <numbers>

#include "contracts/tutorial/scenes.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::controller {

void PopupTutorialSpeechServerScenesData::SetupClickToClose(const ServerKey& speechKey,
                                                            engine::SceneObject* extension) {
  SpeechKey = speechKey;
  DisplayBubble = DisplayButton = DisplayPicture = CatchBackgroundInputs = CloseOnClick = true;
  AtBottom = false;
  Extension = extension;
}

void PopupTutorialSpeechServerScenesData::SetupCloseByCode(const ServerKey& speechKey,
                                                           engine::SceneObject* extension) {
  SetupClickToClose(speechKey, extension);
  DisplayButton = CatchBackgroundInputs = CloseOnClick = false;
}

}  // namespace zolvek::ui::controller

namespace zolvek::ui::popup {

static constexpr engine::Place kSpeakerAbove{0, 28, 1080, 330, engine::Center},
    kSpeakerBelow{0, 1540, 1080, 330, engine::Center | engine::Bottom};

void PopupTutorialSpeech::OnCreate() {
  _savedButtonColor = _button->_face->GetColor();
}

void PopupTutorialSpeech::Build(const controller::PopupTutorialSpeechServerScenesData& speech) {
  SetPlace(_speaker.get(), speech.AtBottom ? kSpeakerBelow : kSpeakerAbove);
  _speechText->SetText(speech.SpeechKey.GetTextFromKey());
  _bubble->SetName(speech.SpeechKey.Key);
  _bubble->SetActive(speech.DisplayBubble);
  _button->Owner()->SetActive(speech.DisplayButton);
  _picture->Owner()->SetActive(speech.DisplayPicture);
  _inputCatcher->Owner()->SetActive(speech.CatchBackgroundInputs);
  for (engine::SceneObject* old : _extensionContainer->Children()) engine::Destroy(old);
  if (speech.Extension) speech.Extension->SetParent(_extensionContainer.get(), false);
  _extensionContainer->SetActive(bool(speech.Extension));
}

void PopupTutorialSpeech::Open() {
  BaseCanvas::Open();
  StopRoutines();
  StartRoutine(Bump());
  StartRoutine(Blink());
}

void PopupTutorialSpeech::Close() {
  StopRoutines();
  BaseCanvas::Close();
}

engine::Routine PopupTutorialSpeech::Bump() {
  for (bool grows : {true, false}) {
    float from = grows ? _startBumpScale : _maxBumpScale, to = grows ? _maxBumpScale : 1;
    float seconds = grows ? growBumpTime : reduceBumpTime;
    for (float elapsed = 0, progress = 0; progress < 1; elapsed += engine::Now().delta) {
      progress = elapsed < seconds ? elapsed / seconds : 1;
      float scale = std::lerp(from, to, progress);
      _bubble->SetLocalScale({scale, scale, scale});
      co_await engine::NextFrame();
    }
  }
}

engine::Routine PopupTutorialSpeech::Blink() {
  while (_button->Owner()->IsActive()) {
    float swing = float(std::abs(std::sin(engine::Now().time * std::numbers::pi * _buttonBlinkFrequency)));
    _button->_face->SetColor(
        palette::Mix(palette::kBlack, _savedButtonColor, 1 - _buttonBlinkRange * (1 - swing)));
    co_await engine::NextFrame();
  }
}

engine::Button* PopupTutorialSpeech::Button() const {
  return _button.get();
}

engine::Image* PopupTutorialSpeech::InputCatcher() const {
  return _inputCatcher.get();
}

engine::Image* PopupTutorialSpeech::Picture() const {
  return _picture.get();
}

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

void PopupTutorialSpeechUIController::Map() {
  UIController::Map();
  system::Register<ui::popup::PopupTutorialSpeech>(&View());
}

void PopupTutorialSpeechUIController::BuildUi() {
  auto& speech = ui::Parameter<ui::controller::PopupTutorialSpeechServerScenesData>();
  _closeOnClick = speech.CloseOnClick;
  View().Build(speech);
}

void PopupTutorialSpeechUIController::OnClick() {
  system::sounds::PlayClick();
  if (_closeOnClick) ui::HideScene(TutorialSpeechScene());
}

// ---- the scene

// A hooded woman in a brass ring, drawn for a size of 260.
static void DrawGuide(engine::Painter& painter, engine::Vector2 center, float size) {
  using engine::Rgb;
  using namespace palette;
  float k = size / 260;
  auto at = [&](float x, float y) { return center + engine::Vector2{x, y} * k; };
  painter.Glow(at(0, 8), 156 * k, {0, 0, 0, 0.6f});
  painter.Disc(center, 126 * k, kSky, kSkyLow);
  painter.Disc(at(0, 70), 54 * k, Rgb(0x8A2D22), Rgb(0x5C1C18));
  for (float side : {-1.f, 1.f}) painter.Line(at(0, 76), at(side * 50, 84), 52 * k, Rgb(0x74241D));
  painter.Disc(at(0, -14), 82 * k, kCoralLow, Rgb(0x8A2D22));
  painter.Disc(at(0, -8), 62 * k, kIvory, kIconLow);
  painter.Disc(at(0, 4), 50 * k, Rgb(0xF6D2AA), Rgb(0xE3AE80));
  for (float side : {-1.f, 1.f}) {
    painter.Line(at(side * 6, -44), at(side * 44, -20), 24 * k, kIvory);
    painter.Disc(at(side * 19, 2), 6 * k, kInk, kInk);
    painter.Glow(at(side * 31, 19), 15 * k, {0.9f, 0.35f, 0.3f, 0.5f});
  }
  painter.Arc(at(0, 14), 22 * k, 5 * k, 130, 100, kRedInk);
  painter.Disc(at(0, 80), 13 * k, kBrass, kBrassLow);
  painter.Ring(center, 130 * k, 14 * k, kBrass, kBrassDark);
}

static void AddBubble(ui::popup::PopupTutorialSpeech* view) {
  engine::Shape* bubble = skin::Surface(view->_speaker.get(), {308, 0, 720, 268}, look::PlainPaper);
  bubble->SetTakesTaps(false);
  view->_bubble = bubble->Owner();
  view->_speechText =
      skin::Paragraph(bubble, {36, 20, -36, -40}, {engine::Font::Medium, 40, palette::kInk, 50});
  view->_speechText->SetTakesTaps(false);
  view->_speechText->SetSmallest(0.8f);
  view->_extensionContainer = engine::Group(bubble, {36, 200, 400, 56});
}

void BuildTutorialSpeechScene(engine::SceneBuilder& scene) {
  using Controller = PopupTutorialSpeechUIController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, TutorialSpeechScene());
  view->_inputCatcher = engine::Make<engine::Image>(canvas, {}, "catcher");
  view->_inputCatcher->SetColor({0, 0, 0, 0.3f});
  engine::Add<engine::Button>(view->_inputCatcher.get())->_clicked.Add(controller, &Controller::OnClick);

  view->_speaker = engine::Group(canvas, ui::popup::kSpeakerAbove);
  view->_picture = engine::Make<engine::Image>(view->_speaker.get(), {28, 4, 260, 260});
  view->_picture->SetSprite(sprites::FromEmblem("guide", DrawGuide));
  view->_picture->SetTakesTaps(false);
  AddBubble(view);
  view->_button = skin::MakeButton(view->_speaker.get(), {750, 232, 250, 96}, skin::Kind::Green,
                                   {"_TUTORIAL_NEXT", "Suite"})
                      .button;
  view->_button->_clicked.Add(controller, &Controller::OnClick);
}

}  // namespace zolvek::controller
