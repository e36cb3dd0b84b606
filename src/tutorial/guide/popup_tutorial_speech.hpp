/*
 * Describes a speech and the screen that shows it. A caller fills the data, usually through one of
 * the two setup methods, and the controller hands it to the popup when the scene is built. The
 * popup keeps its own copy of the subject and follows it until it is closed.
 */
#pragma once
#include "engine/base/color.hpp"
#include "engine/names.hpp"
#include "system/input/back_key_hold.hpp"
#include "system/screens/controllers/scene_controller.hpp"
#include "system/screens/controllers/ui_controller.hpp"
#include "system/text/server_key.hpp"
#include "tutorial/guide/spotlight.hpp"

namespace zolvek::ui::controller {

struct PopupTutorialSpeechServerScenesData : ServerSceneParameter {
  ServerKey SpeechKey;
  bool DisplayBubble = true, DisplayButton = true, DisplayPicture = true;
  // Clicks come from the button or the caught background. With both off, CloseOnClick has no
  // effect and only code can end the speech.
  bool CatchBackgroundInputs = true, CloseOnClick = true;
  popup::Subject Subject;                      // it stays in the light, and the guide stands beside it
  engine::Ref<engine::SceneObject> Extension;  // goes into the bubble, and ends with the speech

  void SetupClickToClose(const ServerKey& speechKey, engine::SceneObject* extension = nullptr);
  void SetupCloseByCode(const ServerKey& speechKey, engine::SceneObject* extension = nullptr);
};

}  // namespace zolvek::ui::controller

namespace zolvek::ui::popup {

// The guide, and what she says.
class PopupTutorialSpeech : public BaseCanvas {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _speaker, _rays, _bubble, _extensionContainer;
  engine::Ref<engine::Text> _speechText;
  engine::Ref<engine::Image> _picture, _inputCatcher;
  engine::Ref<Spotlight> _spotlight;
  engine::Ref<engine::Button> _button;
  // Scales of the bubble and times in seconds. The maximum lies above 1 so that the bubble
  // overshoots before it settles.
  float _startBumpScale = 0.85f, _maxBumpScale = 1.04f, growBumpTime = 0.14f, reduceBumpTime = 0.1f;
  // Beats per second, and how far the button's colour goes towards black at the darkest point.
  float _buttonBlinkFrequency = 0.8f, _buttonBlinkRange = 0.2f;

  void Build(const controller::PopupTutorialSpeechServerScenesData& speech);
  void Open() override;
  void Close() override;
  bool IsOpen() const { return _canvasSceneObject->IsActive(); }

  engine::Button* Button() const;
  engine::Image* InputCatcher() const;
  engine::Image* Picture() const;

  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  void FollowSubject();
  engine::Routine Bump();
  engine::Routine Blink();

  engine::Color _savedButtonColor;
  // Its references may outlive their objects; BoundsOf skips those that are gone.
  Subject _subject;
  // Held only while the speech is open and catches the background.
  system::input::BackKeyHold _backKey;
};

}  // namespace zolvek::ui::popup

namespace zolvek::controller {

class PopupTutorialSpeechUIController
    : public ui::controller::UIController<PopupTutorialSpeechUIController, ui::popup::PopupTutorialSpeech> {
 public:
  ui::popup::PopupTutorialSpeech& Popup() const { return View(); }
  void BuildUi() override;
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Woverloaded-virtual"  // a button's action, not the pointer's callback
  void OnClick();
#pragma GCC diagnostic pop

 private:
  void Map() override;

  bool _closeOnClick = true;
};

void BuildTutorialSpeechScene(engine::SceneBuilder& scene);

}  // namespace zolvek::controller
