/*
 * Puts a speech on the screen: the guide's picture, a bubble with text, an optional button and a
 * dimmed background. The controller passes the scene parameter to Build, which writes it into the
 * scene objects; Open then places the speaker and starts the two routines, and OnLateUpdate keeps
 * her beside the subject. Build has to come before Open, because Open and Blink read from the
 * objects' active flags what kind of speech it is. A tap on the button or on the background ends
 * in the same OnClick.
 */
#include "tutorial/guide/popup_tutorial_speech.hpp"

#include <cmath>
#include <numbers>

#include "contracts/tutorial/scenes.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "skin/sprites/sprites.hpp"
#include "skin/symbols.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::controller {

// Sets every flag and empties the subject, so a caller who wants a subject has to assign it after
// this call.
void PopupTutorialSpeechServerScenesData::SetupClickToClose(const ServerKey& speechKey,
                                                            engine::SceneObject* extension) {
  SpeechKey = speechKey;
  DisplayBubble = DisplayButton = DisplayPicture = CatchBackgroundInputs = CloseOnClick = true;
  Subject.clear();
  Extension = extension;
}

// Starts from the click-to-close setup, which also clears the subject, and then takes three flags
// back. Bubble and picture stay, and a subject assigned afterwards leads to the brief stance,
// since there is no button.
void PopupTutorialSpeechServerScenesData::SetupCloseByCode(const ServerKey& speechKey,
                                                           engine::SceneObject* extension) {
  SetupClickToClose(speechKey, extension);
  DisplayButton = CatchBackgroundInputs = CloseOnClick = false;
}

}  // namespace zolvek::ui::controller

namespace zolvek::ui::popup {

// How the guide, her bubble and its button stand together.
namespace {
// The text's place lies within the bubble; the other three lie within the speaker, whose height
// comes first.
struct Stance {
  float height;
  engine::Place picture, bubble, text, button;
};
}  // namespace

static constexpr Stance kAlone{
    900, {310, 0, 460, 460}, {70, 490, 940, 340}, {44, 24, -44, -48}, {360, 784, 360, 110}};
static constexpr Stance kBeside{
    340, {28, 4, 260, 260}, {304, 0, 744, 268}, {36, 20, -36, -40}, {750, 228, 250, 96}};
// The text starts at 28 and is 180 high, so it ends at 208, just before the 212 where AddBubble
// puts the extension. Change these numbers together.
static constexpr Stance kExtended{
    450, {28, 60, 260, 260}, {304, 0, 744, 378}, {36, 28, -36, 180}, {750, 338, 250, 96}};
// Without a button; it fits between the two sides of the table.
static constexpr Stance kBrief{148, {24, -6, 160, 160}, {100, 0, 948, 144}, {104, 20, -40, -20}};

// The order of the tests matters: without a subject she stands alone whatever else is set, and a
// missing button outweighs an extension.
static const Stance& StanceFor(const controller::PopupTutorialSpeechServerScenesData& speech) {
  if (speech.Subject.empty()) return kAlone;
  return !speech.DisplayButton ? kBrief : speech.Extension ? kExtended : kBeside;
}

// Blink overwrites the face colour every frame, so the colour it starts from is kept here, before
// the first blink.
void PopupTutorialSpeech::OnCreate() {
  _savedButtonColor = _button->_face->GetColor();
}

// The same objects serve one speech after another, so each flag is written whether it is on or
// off; otherwise something of the last speech would stay visible.
void PopupTutorialSpeech::Build(const controller::PopupTutorialSpeechServerScenesData& speech) {
  const Stance& stance = StanceFor(speech);
  _subject = speech.Subject;
  _speaker->SetSize({_canvasSceneObject->Size().x, stance.height});
  SetPlace(_picture->Owner(), stance.picture);
  SetPlace(_bubble.get(), stance.bubble);
  if (speech.DisplayButton) SetPlace(_button->Owner(), stance.button);
  SetPlace(_speechText->Owner(), stance.text);
  _rays->SetActive(speech.DisplayPicture && _subject.empty());

  _speechText->SetText(speech.SpeechKey.GetTextFromKey());
  _bubble->SetName(speech.SpeechKey.Key);
  _bubble->SetActive(speech.DisplayBubble);
  _button->Owner()->SetActive(speech.DisplayButton);
  _picture->Owner()->SetActive(speech.DisplayPicture);
  _inputCatcher->Owner()->SetActive(speech.CatchBackgroundInputs);
  _spotlight->Owner()->SetActive(speech.CatchBackgroundInputs);
  _spotlight->SetColor(engine::Rgb(0x04110F, _subject.empty() ? 88 : 74));
  // Extensions of the last speech are destroyed before the new one moves in. Each Build therefore
  // needs a fresh object: one that is still in the container would be destroyed first.
  for (engine::SceneObject* old : _extensionContainer->Children()) engine::Destroy(old);
  if (speech.Extension) speech.Extension->SetParent(_extensionContainer.get(), false);
  _extensionContainer->SetActive(bool(speech.Extension));
}

// May be called while a speech is already open: the back key is given back before it is taken
// again, and the old routines stop, so that two bumps never work on the same scale.
void PopupTutorialSpeech::Open() {
  BaseCanvas::Open();
  _backKey.GiveBack();
  // While the background is caught, the back key is held with an action that does nothing.
  if (_inputCatcher->Owner()->IsActive()) _backKey.Take({this, [] {}});
  FollowSubject();
  StopRoutines();
  StartRoutine(Bump());
  StartRoutine(Blink());
}

void PopupTutorialSpeech::Close() {
  StopRoutines();
  _backKey.GiveBack();
  BaseCanvas::Close();
}

// The subject may move, appear or vanish during the speech, so her place is worked out again each
// time.
void PopupTutorialSpeech::OnLateUpdate() {
  if (IsOpen()) FollowSubject();
}

// She stands on the side of it where she hides less of the table, if there is room; a prompt always above.
// In the middle when there is nothing to show.
void PopupTutorialSpeech::FollowSubject() {
  constexpr float kEdge = 32;
  std::optional<engine::Rect> subject = BoundsOf(_subject);
  _spotlight->ShineOn(subject);
  // This also happens when the subject disappears in the middle of a speech. She then moves to the
  // centre but keeps the stance that Build chose.
  if (!subject) return _speaker->SetAnchoredPosition({0, 0});
  auto screen = _canvasSceneObject->WorldCorners();
  // The light reaches 16 beyond the subject, so a gap of 20 leaves 4 between it and her.
  float gap = Spotlight::kMargin + 4, height = _speaker->Size().y;
  // In the world y grows upwards, and both values are for her middle. For a subject from 600 to
  // 800 and a height of 340, above is 800 + 20 + 170 = 990 and below is 600 - 40 - 170 = 390.
  float above = subject->Top() + gap + height / 2, below = subject->y - 2 * gap - height / 2;
  bool fitsAbove = above + height / 2 + kEdge < screen.topLeft.y;
  bool fitsBelow = below - height / 2 - kEdge > screen.bottomLeft.y;
  bool prefersBelow = _button->Owner()->IsActive() && subject->y < _canvasSceneObject->Position().y;
  // Below is taken only if it fits. If neither side fits she stands above, even beyond the edge.
  bool standsBelow = fitsBelow && (prefersBelow || !fitsAbove);
  _speaker->SetPosition({_speaker->Position().x, standsBelow ? below : above, 0});
}

// The bubble grows past its full size and settles back to 1. With the default values it is at
// 0.945 after 0.07 seconds, halfway from 0.85 to 1.04.
engine::Routine PopupTutorialSpeech::Bump() {
  for (bool grows : {true, false}) {
    float from = grows ? _startBumpScale : _maxBumpScale, to = grows ? _maxBumpScale : 1;
    float seconds = grows ? growBumpTime : reduceBumpTime;
    for (float elapsed = 0, progress = 0; progress < 1; elapsed += engine::Now().delta) {
      // Capped at 1, so the end value is set exactly before the loop ends. A time of zero goes
      // straight to 1 without a division.
      progress = elapsed < seconds ? elapsed / seconds : 1;
      float scale = std::lerp(from, to, progress);
      _bubble->SetLocalScale({scale, scale, scale});
      co_await engine::NextFrame();
    }
  }
}

// Ends once the button is inactive, and only Open starts it again.
engine::Routine PopupTutorialSpeech::Blink() {
  while (_button->Owner()->IsActive()) {
    // The absolute sine runs between 0 and 1 and repeats every 1 / frequency seconds, 1.25 at 0.8.
    // With a range of 0.2 the mixing factor below then moves between 0.8 and 1.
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

// The click comes later, so the answer to whether it closes is copied out of the parameter here.
void PopupTutorialSpeechUIController::BuildUi() {
  auto& speech = ui::Parameter<ui::controller::PopupTutorialSpeechServerScenesData>();
  _closeOnClick = speech.CloseOnClick;
  View().Build(speech);
}

// The sound plays even if the speech stays open; then the code that opened it has to hide it.
void PopupTutorialSpeechUIController::OnClick() {
  system::sounds::PlayClick();
  if (_closeOnClick) ui::HideScene(TutorialSpeechScene());
}

// ---- the scene

// A hooded woman in a brass ring, drawn for a size of 260.
static void DrawGuide(engine::Painter& painter, engine::Vector2 center, float size) {
  using engine::Rgb;
  using namespace palette;
  // All numbers below are for a size of 260 and shrink or grow with k: at 130 it is 0.5, and a
  // point 70 under the centre lands 35 under it. Later shapes cover earlier ones, so the order of
  // the calls is the depth, and the brass ring comes last to lie over the rim.
  float k = size / 260;
  auto at = [&](float x, float y) { return center + engine::Vector2{x, y} * k; };
  painter.Glow(at(0, 8), 156 * k, {0, 0, 0, 0.6f});
  painter.Disc(center, 126 * k, Rgb(0x17555E), Rgb(0x5E9F92));
  painter.Glow(at(0, -10), 124 * k, Rgb(0xF3D49A, 85));
  painter.Disc(at(0, 70), 54 * k, Rgb(0x8A2D22), Rgb(0x5C1C18));
  for (float side : {-1.f, 1.f}) painter.Line(at(0, 76), at(side * 50, 84), 52 * k, Rgb(0x74241D));
  painter.Disc(at(0, -14), 82 * k, kCoralLow, Rgb(0x8A2D22));
  painter.Disc(at(0, -8), 70 * k, Rgb(0x5C1C18), Rgb(0x43130F));
  painter.Ring(at(0, -8), 72 * k, 3 * k, kBrass, kBrassDark);
  painter.Disc(at(0, -8), 62 * k, kIvory, kIconLow);
  painter.Disc(at(0, 6), 50 * k, Rgb(0xF6D2AA), Rgb(0xE3AE80));
  for (float side : {-1.f, 1.f}) {
    painter.Line(at(side * 6, -46), at(side * 44, -24), 24 * k, kIvory);
    // Each knot sits 3 further in, 18 lower and is 1 smaller: from 52, 26 with radius 13 down to
    // 43, 80 with radius 10.
    for (float knot : {0.f, 1.f, 2.f, 3.f})  // a braid
      painter.Disc(at(side * (52 - 3 * knot), 26 + 18 * knot), (13 - knot) * k, kIvory, kPaperLine);
    painter.Glow(at(side * 30, 25), 15 * k, {0.9f, 0.35f, 0.3f, 0.5f});
    painter.Disc(at(side * 19, 3), 6 * k, kInk, kInk);
    painter.Disc(at(side * 19 + 2, 1), 2 * k, kWhite, kWhite);
    painter.Ring(at(side * 19, 3), 16 * k, 2.5f * k, kBrassDark, kBrassDark);  // her glasses
  }
  painter.Line(at(-4, 1), at(4, 1), 2.5f * k, kBrassDark);
  painter.Arc(at(0, 16), 7 * k, 2.5f * k, 130, 100, Rgb(0xC98A5E));
  painter.Arc(at(0, 20), 20 * k, 4 * k, 130, 100, kRedInk);
  painter.Disc(at(0, 86), 16 * k, kBrass, kBrassLow);
  painter.Icon(symbol::Star, at(0, 86), 20 * k, kBrassDeepest);
  painter.Ring(center, 130 * k, 14 * k, kBrass, kBrassDark);
}

// The brass sets it off from the cards' own paper.
static void DrawBubble(engine::Painter& painter, engine::Rect r, engine::State state) {
  look::PlainPaper(painter, r, state);
  painter.Outline(r, 48, 6, palette::kBrassLow, palette::kBrassDark);
}

// The places are left empty because Build sets them for each speech. Bubble and text take no taps,
// so a tap on them can reach the catcher behind.
static void AddBubble(ui::popup::PopupTutorialSpeech* view) {
  engine::Shape* bubble = skin::Surface(view->_speaker.get(), {}, DrawBubble);
  bubble->SetTakesTaps(false);
  view->_bubble = bubble->Owner();
  view->_speechText = skin::Paragraph(bubble, {}, {engine::Font::Medium, 40, palette::kInk, 50});
  view->_speechText->SetTakesTaps(false);
  view->_speechText->SetSmallest(0.8f);
  view->_extensionContainer = engine::Group(bubble, {36, 212, -36, -52});
}

// The order of creation is the order of depth: spotlight, then the transparent catcher, then the
// speaker with the rays behind her bubble and picture. A catcher made after the speaker would lie
// over the button.
void BuildTutorialSpeechScene(engine::SceneBuilder& scene) {
  using Controller = PopupTutorialSpeechUIController;
  auto [controller, view, canvas] = ui::AddScreen<Controller>(scene, TutorialSpeechScene());
  view->_spotlight = engine::Make<ui::popup::Spotlight>(canvas);
  view->_spotlight->SetTakesTaps(false);
  view->_inputCatcher = engine::Make<engine::Image>(canvas, {}, "catcher");
  view->_inputCatcher->SetColor({0, 0, 0, 0});
  engine::Add<engine::Button>(view->_inputCatcher.get())->_clicked.Add(controller, &Controller::OnClick);

  view->_speaker = canvas->AddChild();
  view->_rays = skin::MakeRays(view->_speaker.get(), {0, -310, 1080, 1080})->Owner();
  AddBubble(view);
  view->_picture = engine::Make<engine::Image>(view->_speaker.get());
  view->_picture->SetSprite(sprites::FromEmblem("guide", DrawGuide));
  view->_picture->SetTakesTaps(false);
  view->_button = skin::MakeButton(view->_speaker.get(), {750, 232, 250, 96}, skin::Kind::Green,
                                   {"_TUTORIAL_NEXT", "Suite"})
                      .button;
  view->_button->_clicked.Add(controller, &Controller::OnClick);
}

}  // namespace zolvek::controller
