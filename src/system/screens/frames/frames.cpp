/*
 * Assembles the objects around a screen's contents and hands the scene the body into which its
 * widgets go. Full screens start from Whole, popups from Gift; the other kinds add a title bar, a
 * cross or tab behaviour to these. What is built here is kept in the ScreenFrame, which later
 * moves, fades and closes it. A frame without a scene belongs to another screen and is built on a
 * closed canvas inside that one.
 */
#include "system/screens/frames/frames.hpp"

#include "engine/ui/canvas_group.hpp"
#include "skin/blocks/popup.hpp"
#include "system/screens/frames/inner_dims.hpp"
#include "ui/animation/animate_popup_in_out.hpp"

namespace zolvek::ui {

using engine::SceneObject;
using extension::runtime::ui::animate::AnimateDim;
using extension::runtime::ui::animate::AnimateSheet;

// The fade lasts as long as the slide in screen_frame.cpp, so both arrive together.
static constexpr float kPageSeconds = 0.26f, kBelowHeader = 152;

namespace {

// Sits on the dim of gifts and popups alike. It asks _dimLeaves at each tap, so Popup can switch
// leaving on after Gift has built the dim, and a gift ignores the tap.
class DimTap final : public engine::Component {
 public:
  engine::Ref<ScreenFrame> _frame;
  void OnClick(const engine::PointerEvent&) override {
    if (_frame->_dimLeaves) _frame->Leave();
  }
};

}  // namespace

// The veil exists from the start but stays inactive, so it takes no taps. It is made before the
// contents and so lies beneath them until FadeOut raises it.
FrameBuilder::FrameBuilder(SceneObject* canvas, system::scene::TypedScene* scene)
    : _canvas(canvas), _frame(canvas->Add<ScreenFrame>()) {
  _frame->_scene = scene;
  _frame->_veil = engine::Make<engine::Graphic>(canvas)->Owner();
  _frame->_veil->SetActive(false);
}

// ---- what fills the screen

Framed FrameBuilder::Whole(engine::Recipe ground) {
  // The ground goes on the canvas before the sheet: it lies behind, fades with the canvas and
  // stays in place while the sheet slides. The body is a group of its own in the sheet, so a title
  // bar added later comes in front of the contents.
  _canvas->Add<engine::CanvasGroup>();
  auto* fade = AnimateDim(_canvas);
  fade->_timeAnimationIn = kPageSeconds;
  fade->_fade = 0.5f;
  _frame->_motions = {fade};
  if (ground) skin::Surface(_canvas, {}, ground);
  _frame->_sheet = engine::Group(_canvas);
  return {engine::Group(_frame->_sheet.get()), _frame};
}

Framed FrameBuilder::Tab(controller::MenuPages tab, engine::Recipe ground) {
  _frame->_tab = int(tab);
  _frame->_slides = true;
  // The fight tab is home and gets no back key action, which is also why Open doesn't take the key
  // for it. The other tabs lead there.
  if (tab != controller::MenuPages::FIGHT) _frame->ActAsTab();
  return Whole(ground);
}

Framed FrameBuilder::Stage(engine::Recipe ground) {
  return Whole(ground);
}

Framed FrameBuilder::Titled(const skin::Words& title, float down, engine::Recipe ground) {
  Framed page = Whole(ground);
  _frame->_slides = true;
  // Only a page with its own scene listens for the footer. An inner page closes along with the
  // screen around it.
  _frame->_closesWithTabs = _frame->_scene != nullptr;
  _frame->_titleBar = engine::Group(_frame->_sheet.get(), {0, down, 0, 184});
  _frame->_leaveButton = skin::TitleBar(_frame->_titleBar.get(), title);
  _frame->_leaveButton->_clicked.Add(_frame, &ScreenFrame::Leave);
  _frame->BackKeyPresses(_frame->_leaveButton.get());
  // Takes the last text in the bar, so the bar must hold at least one and the title must come
  // last. ShowBackButton moves this text.
  _frame->_title = _frame->_titleBar->GetAll<engine::Text>(true).back();
  return page;
}

Framed FrameBuilder::Page(const skin::Words& title, engine::Recipe ground) {
  return Titled(title, 0, ground);
}

Framed FrameBuilder::InnerPage(const skin::Words& title, engine::Recipe ground) {
  return Titled(title, kBelowHeader, ground);
}

// ---- what lies on a dim

Framed FrameBuilder::Gift(const PopupLook& look) {
  SceneObject* dim = nullptr;
  // With a height, the ready-made popup frame supplies dim, paper and title. Without one, dim and
  // sheet are made here as siblings, the dim first so that it lies behind. In that case _title
  // stays empty.
  if (look.height > 0) {
    skin::PopupFrame popup = skin::MakePopupFrame(_canvas, look.height, look.medal, look.title);
    // Without a title the rule is hidden too.
    popup.rule->Owner()->SetActive(look.title != skin::Words());
    dim = popup.dim->Owner();
    _frame->_sheet = popup.paper->Owner();
    _frame->_title = popup.title;
  } else {
    dim = engine::Make<engine::CanvasGroup>(_canvas)->Owner();
    dim->Add<engine::Shape>()->SetRecipe(look::Dim);
    _frame->_sheet = engine::Make<engine::CanvasGroup>(_canvas)->Owner();
  }
  dim->Add<DimTap>()->_frame = _frame;
  // Only a popup within a screen is reported, as header and footer are drawn over its dim and have
  // to darken with it. This needs the canvas group on the dim.
  if (!_frame->_scene) AddInnerDim(dim);
  _frame->_motions = {AnimateDim(dim), AnimateSheet(_frame->_sheet.get())};
  return {engine::Group(_frame->_sheet.get()), _frame};
}

Framed FrameBuilder::Popup(const PopupLook& look) {
  // Gift has to run first: AddCross places its button on the sheet that Gift sets, and looks there
  // whether it is a paper.
  Framed popup = Gift(look);
  _frame->_dimLeaves = true;
  _frame->AddCross();
  return popup;
}

// ---- within a screen

// At the very top of that screen, also over its title bar.
static SceneObject* ClosedCanvasIn(engine::Parent screen) {
  // Climbs to the nearest object that carries a frame, so a popup asked for deep within a page
  // still covers all of that page. If there is none, the given object itself is the parent.
  SceneObject* top = screen.object;
  while (top && !top->Get<ScreenFrame>()) top = top->Parent();
  SceneObject* canvas = engine::Group(top ? top : screen.object);
  canvas->SetActive(false);
  return canvas;
}

Framed MakeInnerPopup(engine::Parent screen, const PopupLook& look) {
  return FrameBuilder(ClosedCanvasIn(screen), nullptr).Popup(look);
}

Framed MakeInnerPage(engine::Parent screen, const skin::Words& title, engine::Recipe ground) {
  return FrameBuilder(ClosedCanvasIn(screen), nullptr).Page(title, ground);
}

}  // namespace zolvek::ui
