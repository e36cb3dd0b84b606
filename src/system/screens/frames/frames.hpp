#pragma once
#include "skin/blocks/label.hpp"
#include "skin/symbols.hpp"
#include "system/screens/add_screen.hpp"
#include "system/screens/frames/screen_frame.hpp"
#include "system/screens/menu_messages.hpp"

// A screen's scene begins with the line that says of which kind it is:
//   auto [controller, view, body, frame] = AddPage<FriendsController>(scene, FriendsScene(), kFriendsTitle);
namespace zolvek::ui {

template <class Controller, class View>
struct FramedScreen {
  Controller* controller;
  View* view;
  engine::SceneObject* body;  // the widgets go in here: a popup's paper, else the whole screen
  ScreenFrame* frame;
};

struct Framed {
  engine::SceneObject* body;
  ScreenFrame* frame;
};

struct PopupLook {
  float height = 0;  // of the paper; 0: there is none, and all stands on the dim
  char32_t medal = symbol::Info;
  skin::Words title;
};

// Builds a frame on a canvas object, from back to front.
class FrameBuilder {
 public:
  FrameBuilder(engine::SceneObject* canvas, system::scene::TypedScene* scene);

  Framed Tab(controller::MenuPages tab, engine::Recipe ground);
  Framed InnerPage(const skin::Words& title, engine::Recipe ground);
  Framed Page(const skin::Words& title, engine::Recipe ground);
  Framed Stage(engine::Recipe ground);
  Framed Popup(const PopupLook& look);
  Framed Gift(const PopupLook& look);

 private:
  Framed Whole(engine::Recipe ground);
  Framed Titled(const skin::Words& title, float down, engine::Recipe ground);

  engine::SceneObject* _canvas;
  ScreenFrame* _frame;
};

template <class Controller, class View, class... Parameters, class... Arguments>
FramedScreen<Controller, View> AddFramed(engine::SceneBuilder& scene, system::scene::TypedScene& which,
                                         Framed (FrameBuilder::*kind)(Parameters...),
                                         const Arguments&... arguments) {
  auto [controller, view, canvas] = AddScreen<Controller, View>(scene, which);
  auto [body, frame] = (FrameBuilder(canvas, &which).*kind)(arguments...);
  return {controller, view, body, frame};
}

// One of the five between header and footer. Without a ground the menu's shows.
template <class Controller, class View = typename Controller::ViewType>
auto AddTab(engine::SceneBuilder& scene, system::scene::TypedScene& which, controller::MenuPages tab,
            engine::Recipe ground = nullptr) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::Tab, tab, ground);
}

// Over a tab, between header and footer. Its contents begin at y 324.
template <class Controller, class View = typename Controller::ViewType>
auto AddInnerPage(engine::SceneBuilder& scene, system::scene::TypedScene& which, const skin::Words& title,
                  engine::Recipe ground = look::FeltPage) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::InnerPage, title, ground);
}

// Covers header and footer too. Its contents begin at y 184.
template <class Controller, class View = typename Controller::ViewType>
auto AddPage(engine::SceneBuilder& scene, system::scene::TypedScene& which, const skin::Words& title,
             engine::Recipe ground = look::FeltPage) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::Page, title, ground);
}

// After a match. Only its own buttons lead on.
template <class Controller, class View = typename Controller::ViewType>
auto AddStage(engine::SceneBuilder& scene, system::scene::TypedScene& which,
              engine::Recipe ground = look::FightTable) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::Stage, ground);
}

// Closed by its cross, its dim and the back key. Under a title its contents begin at y 250.
template <class Controller, class View = typename Controller::ViewType>
auto AddPopup(engine::SceneBuilder& scene, system::scene::TypedScene& which, const PopupLook& look = {}) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::Popup, look);
}

// A popup that has to be answered by its own button.
template <class Controller, class View = typename Controller::ViewType>
auto AddGift(engine::SceneBuilder& scene, system::scene::TypedScene& which, const PopupLook& look = {}) {
  return AddFramed<Controller, View>(scene, which, &FrameBuilder::Gift, look);
}

// The same within a screen, over what that has so far. They are closed until their frame is opened, and close
// with their screen.
Framed MakeInnerPopup(engine::Parent screen, const PopupLook& look = {});
Framed MakeInnerPage(engine::Parent screen, const skin::Words& title, engine::Recipe ground = look::FeltPage);

}  // namespace zolvek::ui
