/*
 * Plays UI animations on a scene object and checks its place, scale, colour, text or pictures
 * after known spans of time. The Animations fixture holds the engine and that object; Even adds a
 * component that takes one linear second, Run steps the engine, and the letters collected in heard
 * tell which callbacks ran and in what order. With pace and step fixed, expected values follow by
 * proportion, such as 40 of 80 units after half a second. Frames extends the fixture to sprite
 * sequences, and the last tests play ready-made effects and inspect what is drawn.
 */
#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "engine/render/texture.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/cards/effect_number.hpp"
#include "support/finger.hpp"
#include "support/log_recorder.hpp"
#include "support/shown_list.hpp"
#include "ui/animation/animate_loop.hpp"
#include "ui/animation/effects.hpp"
#include "ui/animation/kinds/animate_alpha.hpp"
#include "ui/animation/kinds/animate_color.hpp"
#include "ui/animation/kinds/animate_fill_amount.hpp"
#include "ui/animation/kinds/animate_in_out.hpp"
#include "ui/animation/kinds/animate_text.hpp"
#include "ui/animation/kinds/animate_transform.hpp"
#include "ui/animation/kinds/animate_translate_ui.hpp"
#include "ui/animation/kinds/animate_with_data.hpp"
#include "ui/widgets/dmg_animation.hpp"

using namespace engine;
using namespace zolvek::extension::runtime::ui::animate;

namespace {

struct Animations : testing::Test {
  // The rest place as x, y, width and height. Expected values are worked out from it: a cursor at
  // 0.4 of the width, for example, stands at 100 + 300 * 0.4 = 220.
  static constexpr Rect kHome{100, 200, 300, 400};
  LogRecorder log;
  // Members are initialized in the order of their declaration, so the engine must stay above
  // canvas and object, whose initializers draw on it.
  Engine engine;
  SceneObject* canvas = engine.DrawOrder().front();
  SceneObject* object = Group(canvas, {kHome.x, kHome.y, kHome.width, kHome.height});
  std::string heard;

  // One second long, at an even pace.
  template <class Kind>
  Kind* Even() {
    auto* kind = object->Add<Kind>();
    // Some kinds animate a component such as a CanvasGroup or a layout, or have no such field. The
    // check skips them, and a test that needs another target sets it after Even returns.
    if constexpr (requires { kind->_toAnimate = object; }) kind->_toAnimate = object;
    if constexpr (std::is_base_of_v<AnimateBase, Kind>) {
      kind->_timeAnimation = 1;
      kind->_ease = ease::Linear();
    } else {
      // Kinds outside AnimateBase have a way in and a way out, each with its own time and ease, so
      // a full round trip takes two seconds.
      kind->_timeAnimationIn = kind->_timeAnimationOut = 1;
      kind->_easeIn = kind->_easeOut = ease::Linear();
    }
    return kind;
  }
  translate::AnimateTranslateUI* Slide() {
    auto* slide = Even<translate::AnimateTranslateUI>();
    // At an even pace over one second, Moved() reads 80 times the elapsed fraction: 20 after 0.25
    // s, 60 after 0.75 s.
    slide->_finalTranslate = {80, 0};
    return slide;
  }
  Callback<> Hear(char what) {
    // Several callbacks append to the same string, so one comparison checks which of them ran, how
    // often and in which order.
    return {canvas, [this, what] { heard += what; }};
  }
  void Run(double seconds) {
    // An eighth of a second is exact in binary, so the steps add up without drift. The cast cuts
    // off the rest of a span that is no multiple of 0.125: 0.3 would give 2 steps.
    for (int i = 0; i < int(seconds * 8); ++i) engine.Step(0.125f);
  }
  float Moved() const { return PlaceOf(object).x - kHome.x; }
};

// ---- one way

TEST_F(Animations, WaitPlayAndAreBackAtRestWhenTheyTellOfTheirEnd) {
  auto* slide = Slide();
  slide->SetWaitTimeBeforeStart(0.5f);
  // The callback inspects the state from inside the end itself: the object must be back at its
  // start and the running flag cleared before the caller is told, or a caller that reacts at once
  // would see a half-finished animation.
  slide->Animate({canvas, [&] { heard = Moved() == 0 && !slide->IsAnimating() ? "at rest" : "too early"; }});
  Run(0.5);
  EXPECT_EQ(Moved(), 0);
  Run(0.75);
  // 1.25 s have passed, of which 0.5 s were delay, so 0.75 of the 80 units are covered.
  EXPECT_NEAR(Moved(), 60, 0.01);
  EXPECT_EQ(heard, "");
  Run(0.25);
  EXPECT_EQ(heard, "at rest");
  // An ended animation must also leave the engine's update list, not just stand still in it.
  EXPECT_EQ(engine.UpdatingCount(), 0u);
}

TEST_F(Animations, WithoutTimeShowTheirEndAtOnceAndWithRealTimeGoOnInAPause) {
  auto* slide = Slide();
  slide->_goBackToInitialPositionAtEnd = false;
  slide->SetTimeAnimation(0);
  slide->Animate(Hear('a'));
  // No step has run since Animate, so a duration of zero has to place the object inside the call.
  EXPECT_EQ(Moved(), 80);
  Run(0.125);
  slide->SetTimeAnimation(1);
  slide->_useRealTime = true;
  // With the time scale at zero, scaled time stands still. The second run can reach its end and
  // report 'b' just because it counts real time.
  engine.GetClock().timeScale = 0;
  slide->Animate(Hear('b'));
  // The object stood at 80 when this run began. The start captured by the first run is used again,
  // so the new one begins at 0 instead of adding another 80.
  EXPECT_EQ(Moved(), 0) << "it keeps its first start";
  Run(1);
  EXPECT_EQ(heard, "ab");
}

TEST_F(Animations, LoopThroughTheirDelayUntilTheyAreReset) {
  auto* slide = Slide();
  slide->SetLoop(true);
  slide->SetWaitTimeBeforeStart(0.5f);
  slide->Animate(Hear('e'), Hear('c'));
  // One round is 0.5 s of delay and 1 s of movement. At 1.75 s the second round is 0.25 s into its
  // delay; at 2.5 s it is half a second into its movement, hence 40.
  Run(1.75);
  EXPECT_EQ(Moved(), 0) << "the second delay shows the start";
  Run(0.75);
  EXPECT_NEAR(Moved(), 40, 0.01);
  slide->ResetAnimation(true);
  Run(2);
  EXPECT_EQ(Moved(), 0);
  // Neither callback is heard: the finished first round doesn't count as an end, and the reset
  // tells nobody.
  EXPECT_EQ(heard, "");
}

TEST_F(Animations, CanBeStartedAgainByTheirOwnEnd) {
  auto* slide = Slide();
  // The end callback restarts the animation that is calling it. The component must have finished
  // its own bookkeeping before the call, otherwise it would wipe out the run that has just been
  // set up.
  slide->Animate({canvas, [&] { slide->Animate(Hear('2')); }});
  // The first run ends after 1 s and the second is then half way, so the object is at 40 again.
  Run(1.5);
  EXPECT_NEAR(Moved(), 40, 0.01);
  Run(0.5);
  EXPECT_EQ(heard, "2");
}

TEST_F(Animations, LeaveNothingDisplacedHoweverOftenTheyAreRestarted) {
  auto* shake = Even<shake::AnimateShake>();
  auto* turn = Even<translate::AnimateRotate>();
  turn->_finalRotate = {0, 0, 20};
  auto* grow = Even<translate::AnimateRectUI>();
  grow->_leftOrPosX = 20;
  auto* fly = Even<translate::AnimateTranslateUIToTarget>();
  fly->SetTarget(canvas);
  // All five kinds move the same object in turn, so any displacement that one leaves behind also
  // spoils the check of the next. Each is tried with and without a delay, because a restart then
  // lands in a different phase.
  for (AnimateBase* kind : std::initializer_list<AnimateBase*>{Slide(), shake, turn, grow, fly})
    for (float delay : {0.f, 0.25f}) {
      heard = "";
      kind->SetWaitTimeBeforeStart(delay);
      kind->Animate(Hear('1'));
      Run(0.75);
      EXPECT_NE(PlaceOf(object), kHome);
      // The restart comes while the object is displaced. Taking the current place as the new start
      // would make the final place drift away from kHome.
      kind->Animate(Hear('2'));
      Run(1.5);
      EXPECT_EQ(PlaceOf(object), kHome) << typeid(*kind).name() << " after " << delay;
      // The callback of the interrupted run is dropped, not called late or together with the
      // second one.
      EXPECT_EQ(heard, "2");
    }
}

TEST_F(Animations, TakeANewEndOnTheirWayAndANewStartAfterResetBuild) {
  auto* slide = Slide();
  slide->Animate();
  Run(0.5);
  slide->SetupFinalTranslate({-40, 0});
  slide->Animate();
  Run(0.5);
  // The object was at +40 when the end changed. Half of the way from the original start to -40 is
  // -20; starting from the current place would have given 0.
  EXPECT_NEAR(Moved(), -20, 0.01);
  // ResetBuild forgets the captured start, so the next run takes the current -20 as its origin,
  // and half of the -40 offset on top of that gives -40.
  slide->ResetBuild();
  slide->Animate();
  Run(0.5);
  EXPECT_NEAR(Moved(), -40, 0.01);
}

TEST_F(Animations, StayWhereTheyAreWhenSetToAFirstFrameThatTheyNeverPlayed) {
  auto* slide = Slide();
  // Nothing has been captured before the first run, so there is no first frame to go to. The call
  // must neither move the object nor fix an end that SetupFinalTranslate could then no longer
  // change.
  slide->SetToFirstFrame();
  EXPECT_EQ(PlaceOf(object), kHome);
  slide->SetupFinalTranslate({-40, 0});
  slide->Animate();
  Run(0.5);
  EXPECT_NEAR(Moved(), -20, 0.01);
}

TEST_F(Animations, FollowAGoalThatMoves) {
  auto* follow = Even<translate::AnimateMoveTowardGoal>();
  follow->_goal = translate::AnimateMoveTowardGoal::Goal::TARGET_TRANSFORM;
  follow->_finalGoal = Group(canvas);
  follow->_offsetFinalGoal = {10, 0};
  object->SetLocalPosition({});
  follow->Animate();
  Run(0.25);
  // The goal moves after a quarter of the time, and its position is read anew during the run. Half
  // way from the origin to (90, 40) plus the offset (10, 0) is (50, 20).
  follow->_finalGoal->SetPosition({90, 40});
  Run(0.25);
  EXPECT_EQ(object->LocalPosition(), (Vector3{50, 20}));
}

TEST_F(Animations, StopWithAWarningWhenTheirTargetIsGone) {
  auto* slide = Slide();
  slide->_toAnimate = Group(canvas);
  slide->Animate(Hear('e'));
  // The target dies while the animation runs. The component stays alive and counts as animating,
  // calls no end, and warns once rather than at each of the 16 steps.
  Destroy(slide->_toAnimate.get());
  Run(2);
  EXPECT_EQ(heard, "");
  EXPECT_TRUE(slide->IsAnimating());
  EXPECT_EQ(log.Count("W "), 1);
  // Resetting would normally put the target back, so it has to cope with one that no longer
  // exists.
  slide->ResetAnimation(false);
  EXPECT_TRUE(log.Errors().empty());
}

TEST_F(Animations, MoveEdgesOutwardInUnitsOrInPartsOfTheSize) {
  auto* units = Even<translate::AnimateRectUI>();
  auto* parts = Even<translate::AnimateRectUIPercent>();
  // The four values push out the low x, low y, high x and high y edge. At half time x drops by 10
  // and y by 20, while the width gains 10 + 30 and the height 20 + 40.
  static_cast<Growth&>(*units) = {20, 40, 60, 80};
  static_cast<Growth&>(*parts) = {0.5f, 0.5f, 0, 0};
  units->Animate();
  Run(0.5);
  EXPECT_EQ(PlaceOf(object), (Rect{90, 180, 340, 460}));
  // The second half brings the object back to kHome, from which the next animation measures its
  // parts.
  Run(0.5);
  parts->Animate();
  Run(0.5);
  // A part of 0.5 means half the size: 150 in x and 200 in y. Half time shows 75 and 100 of these,
  // and the high edges stay where they are.
  EXPECT_EQ(PlaceOf(object), (Rect{25, 100, 375, 500}));

  auto* padding = Even<layout::AnimateLayoutGroupPadding>();
  padding->_toAnimate = object->Add<VerticalLayout>();
  padding->_finalPadding = {3, -3, 0, 8};
  padding->Animate();
  Run(0.875);
  // At 0.875 the exact values are 2.625, -2.625, 0 and 7. They are cut towards zero; rounding
  // would give 3 and -3.
  EXPECT_EQ(padding->_toAnimate->GetPadding(), (Padding{2, -2, 0, 7}));
}

TEST_F(Animations, CarryAnElementFromOneContainerIntoAnother) {
  SceneObject *goal = Group(canvas, {700, 1000, 100, 200}), *card = Group(canvas);
  auto* carry = Even<AnimateParentChangeRectTransform>();
  carry->_toMove = card;
  carry->Setup(1, object, goal);
  carry->Animate();
  Run(0.5);
  // The card starts on the place of object, centre (250, 400), and heads for the centre of goal,
  // (750, 1100). The width goes from 300 to 100 and is about 200 on the way.
  EXPECT_EQ(PlaceOf(card).Center(), (Vector2{500, 750}));
  EXPECT_NEAR(card->Size().x, 200, 1);
  carry->ResetAnimation(false);
  EXPECT_EQ(PlaceOf(card), kHome);
  carry->Animate();
  Run(1);
  // At the end the card really becomes a child of goal; matching its rectangle alone would not be
  // enough.
  EXPECT_EQ(card->Parent(), goal);
  EXPECT_EQ(PlaceOf(card), PlaceOf(goal));

  carry->Setup(1, nullptr, object);
  carry->Animate(Hear('e'));
  // Without a parent to start from there is nothing to play. The card is put on its goal at once,
  // the end is called without a step, and the error is logged.
  EXPECT_EQ(heard, "e");
  EXPECT_EQ(PlaceOf(card), kHome);
  EXPECT_TRUE(log.Has("E actual parent is null!"));
}

TEST_F(Animations, OfAButtonFollowTheCurvesOfTheDataThatIsAskedFor) {
  auto* button = Even<withData::ButtonAnimation>();
  button->_transformToScale = object;
  button->_canvasToFade = object->Add<CanvasGroup>();
  button->_animationOnReleased = {._easeFade = ease::In(), ._maxScale = {3, 3, 3}};
  button->AnimateReleased();
  Run(0.5);
  // The scale follows an even pace, 1 + (3 - 1) * 0.5 = 2, while the fade has its own curve and
  // has taken off just 0.125 by the same moment.
  EXPECT_FLOAT_EQ(object->LocalScale().x, 2);
  EXPECT_FLOAT_EQ(button->_canvasToFade->Alpha(), 0.875f);
  // Pressing interrupts the release and uses the pressed data, which were left at their defaults;
  // the maximum of 3 belongs to the release alone.
  button->AnimatePressed();
  Run(0.5);
  EXPECT_FLOAT_EQ(object->LocalScale().x, 1.5f);
}

TEST_F(Animations, AreReplayedWithAPause) {
  // No line below starts the loop, so it has to start by _playOnAwake. The fields are therefore
  // set in the function handed to AddWith instead of after the component is added.
  auto* loop = object->AddWith<AnimateLoop>(
      [&](AnimateLoop& it) { it._animateBase = Slide(), it._playOnAwake = true; });
  Run(1.5);
  EXPECT_EQ(Moved(), 0);
  Run(1);
  // The second pass began at 2 s: one second of movement, then one second of pause. At 2.5 s it is
  // half way.
  EXPECT_NEAR(Moved(), 40, 0.01);
  loop->ResetAnimation();
  Run(2.5);
  EXPECT_EQ(Moved(), 0);
  // The reset has to stop the animation that the loop drives as well as the loop itself; either
  // one would still be counted here.
  EXPECT_EQ(engine.UpdatingCount(), 0u);
}

// ---- what an element shows

TEST_F(Animations, CountAndEndOnTheirLastNumberHoweverTheyStop) {
  auto* count = Even<AnimateTextAmount>();
  Text* text = object->Add<Text>();
  count->_text = text;
  count->SetupValues(10, 0, "x", "/50");
  EXPECT_EQ(text->GetText(), "x10/50");
  count->Animate();
  Run(0.625);
  // The exact value is 10 - 6.25 = 3.75. The text rounds it to 4 while GetCurrent cuts it to 3.
  EXPECT_EQ(text->GetText(), "x4/50");
  EXPECT_EQ(count->GetCurrent(), 3);
  count->ResetAnimation(false);
  // Stopping early shows the last number, not the one reached so far.
  EXPECT_EQ(text->GetText(), "x0/50");

  // A float can't hold 123456789 exactly, its nearest value being 123456792. The end must
  // therefore be written from the integer and not from the interpolated number.
  count->SetupValues(0, 123456789, "", "");
  count->Animate();
  Run(1);
  EXPECT_EQ(text->GetText(), "123456789");
}

TEST_F(Animations, CountDown) {
  struct Case {
    int seconds;
    bool units, minutes;
    const char* shown;
  };
  auto* countDown = Even<AnimateCountDown>();
  countDown->_text = object->Add<Text>();
  // 183845 seconds are 2 days, 3 hours, 4 minutes and 5 seconds. Every case restarts the same
  // component, and the 5 seconds must stay last, because that countdown is the one that runs out
  // below.
  for (auto [seconds, units, minutes, shown] :
       {Case{61, true, true, "[ 01mins 01sec]"},
        {183845, false, true, "[ 02:03:04:05]"},
        {12 * 86400 + 7200, true, true, "[ 12 days 02h 00mins 00sec]"},
        {5, true, false, "[ 05sec]"}}) {
    countDown->_showText = units;
    countDown->_shouldAlwaysShowMinutes = minutes;
    countDown->SetupValues(seconds, "[", "]");
    countDown->Animate();
    EXPECT_EQ(countDown->_text->GetText(), shown);
  }
  // One second more than the countdown has, to show that it stops at zero instead of going below.
  Run(6);
  EXPECT_EQ(countDown->_text->GetText(), "[ 00sec]");
}

TEST_F(Animations, LetLettersTrembleAtTheirOwnPaceAndPutThemBack) {
  ShownList list;
  auto* tremble = Even<AnimateTextLetter>();
  tremble->_text = object->Add<Text>();
  // The é takes two bytes in UTF-8, so letters and bytes don't match one to one in this text.
  tremble->_text->SetText("Réussi");
  tremble->_timeBetween2Frame = 0.3f;
  Run(0.125);
  const DrawList still = list.Get();
  tremble->Animate();
  Run(0.125);
  const DrawList moved = list.Get();
  EXPECT_NE(moved, still);
  // The letters get new offsets every 0.3 s. At 0.25 s the picture is still the first one, at 0.5
  // s it has changed, and after the full second the letters are back.
  Run(0.125);
  EXPECT_EQ(list.Get(), moved);
  Run(0.25);
  EXPECT_NE(list.Get(), moved);
  Run(1);
  EXPECT_EQ(list.Get(), still);
}

TEST_F(Animations, FillAndColourAGaugeWithACursorOnItsEdge) {
  auto* gauge = object->Add<skin::Gauge>();
  SceneObject* cursor = Group(object, {0, 0, 10, 10});
  auto* fill = Even<fillamount::AnimateFillAmount>();
  fill->_image = gauge;
  fill->_fillAmountPositionReference =
      object->AddWith<fillamount::FillAmountPosition>([&](auto& it) { it._cursor = cursor; });
  auto* color = Even<AnimateImageColor>();
  color->_image = gauge;
  // Both colours have an alpha of 0, yet the gauge is expected to keep its own alpha of 1: just
  // red, green and blue are animated.
  color->SetupValues({1, 0, 0, 0}, {0, 0, 1, 0});
  fill->SetupValues(0.2f, 0.6f);
  fill->Animate();
  color->Animate();
  Run(0.5);
  EXPECT_FLOAT_EQ(gauge->FillAmount(), 0.4f);
  EXPECT_NEAR(PlaceOf(cursor).Center().x, 220, 0.01);
  EXPECT_EQ(gauge->GetColor(), (Color{0.5f, 0, 0.5f, 1}));
  // The two kinds differ when stopped: the fill jumps to its end, 0.6, and the colour returns to
  // its start, red.
  fill->ResetAnimation(false);
  color->ResetAnimation(false);
  EXPECT_FLOAT_EQ(gauge->FillAmount(), 0.6f);
  EXPECT_EQ(gauge->GetColor(), (Color{1, 0, 0, 1}));
}

// ---- in and out

TEST_F(Animations, BounceOnFromWhereTheyAreAndReturnToTheFirstRest) {
  auto* bounce = Even<scale::AnimateScaleUIInOut>();
  // The callbacks are for the end of the way in, the end of the way out, and a cancel of either.
  // No '!' may be heard, since a restart does not count as a cancel.
  bounce->SetupEvent(Hear('i'), Hear('o'), Hear('!'), Hear('!'));
  bounce->AnimateIn(true);
  Run(0.5);
  // The scale is at 1.5 and goes on from there, taking a full second to reach 2 and another to
  // return. After 1.5 s more it is therefore at 1.5 again, now on the way out.
  bounce->AnimateIn(true);
  EXPECT_FLOAT_EQ(object->LocalScale().x, 1.5f);
  Run(1.5);
  EXPECT_FLOAT_EQ(object->LocalScale().x, 1.5f);
  EXPECT_EQ(heard, "i");
  Run(0.5);
  EXPECT_EQ(object->LocalScale(), Vector3::One());
  EXPECT_EQ(heard, "io");
  EXPECT_EQ(engine.UpdatingCount(), 0u);
}

TEST_F(Animations, InAndOutStayInUntilTheyAreAskedAndRestoreOnlyWhatTheyCaptured) {
  auto* slide = Even<translate::AnimateTranslateUIInOut>();
  slide->_finalTranslate = {80, 0};
  auto* grow = Even<translate::AnimateRectUIInOut>();
  grow->_leftOrPosX = -80;
  for (AnimateBaseInOut* kind :
       std::initializer_list<AnimateBaseInOut*>{slide, grow, Even<scale::AnimateScaleUIInOut>()}) {
    // This kind has not played yet and holds no start, so its reset must leave the object alone.
    kind->ResetAnimation(false);
    EXPECT_EQ(PlaceOf(object), kHome) << typeid(*kind).name();
    kind->AnimateIn(false);
    Run(3);
    float peak = Moved();
    // A negative growth of the left edge pulls it inwards, hence +80. Scaling to twice the size
    // about the centre adds 300 of width, half of it to the left, hence -150.
    EXPECT_EQ(peak, kind == slide || kind == grow ? 80 : -150);
    kind->AnimateOut();
    Run(0.25);
    EXPECT_NEAR(Moved(), peak * 0.75f, 0.01);
    // AnimateOut had already gone a quarter of the way. This call goes back to the peak first and
    // plays the whole way out.
    kind->AnimateOutFromStart();
    EXPECT_EQ(Moved(), peak);
    Run(1);
    EXPECT_EQ(PlaceOf(object), kHome) << typeid(*kind).name();
  }
}

TEST_F(Animations, FadeInFromTheirOwnRestAndTurnBackFromWhereTheyAre) {
  auto* fade = Even<alpha::AnimateAlphaInOut>();
  fade->_toAnimate = object->Add<CanvasGroup>();
  fade->_finalAlpha = 1;
  fade->AnimateIn(false);
  // The fade starts from its own rest of 0, and that shows before the first step.
  EXPECT_EQ(fade->_toAnimate->Alpha(), 0);
  Run(0.5);
  fade->AnimateOut();
  Run(0.5);
  // The way out begins at the 0.5 it had reached and takes its full second, so half of that time
  // leaves 0.25.
  EXPECT_FLOAT_EQ(fade->_toAnimate->Alpha(), 0.25f);
}

TEST_F(Animations, FlashAColourAndTellOfACancel) {
  auto* flash = Even<ColorImageInOutAnimate>();
  flash->_image = object->Add<Image>();
  flash->_colorOverTime.colorKeys = {{{1, 1, 1}, 0}, {{1, 0, 0}, 1}};
  flash->SetupEvent({}, {}, Hear('i'), Hear('o'));
  flash->AnimateIn(true);
  Run(1.25);
  // After 1.25 s the way out is a quarter done, at 0.75 of the gradient between white and red. The
  // reset keeps that colour and calls the cancel callback of the way out.
  flash->ResetAnimation(true);
  EXPECT_EQ(flash->_image->GetColor(), (Color{1, 0.25f, 0.25f}));
  EXPECT_EQ(heard, "o");
}

// ---- frames

struct Frames : Animations {
  Image* image = object->Add<Image>();

  template <class Gif>
  Gif* FourInOneSecond() {
    auto* gif = object->Add<Gif>();
    // Four pictures share one second, so each lasts 0.25 s, or two steps of Watch.
    gif->_animationTime = 1;
    for (const char* name : {"0", "1", "2", "3"})
      gif->_listSprites.push_back(std::make_shared<Sprite>(Sprite{name}));
    return gif;
  }
  std::string Watch(int steps) {
    std::string seen;
    for (int i = 0; i < steps; ++i) {
      engine.Step(0.125f);
      // One character for each step: the name of the picture shown, or a dash once the image no
      // longer runs.
      seen += image->IsRunning() ? image->GetSprite()->name : "-";
    }
    return seen;
  }
};

TEST_F(Frames, AreSpreadOverTheirTimeAndTellEachCallerOnce) {
  auto* gif = FourInOneSecond<gif::GifAnimatorUI>();
  gif->_image = image;
  gif->_waitBeforeStartTime = 0.25f;
  gif->_endAction = ActionOnEnd::DISABLE;
  gif->OnEndAnimation.Add(Hear('e'));
  gif->Animate(Hear('1'));
  Run(0.75);
  gif->Animate(Hear('2'));
  // The restart waits again for 0.25 s with the first picture visible, which adds two zeros at the
  // front. The pass ends 1.25 s after the restart, at the tenth step, where DISABLE hides the
  // image.
  EXPECT_EQ(Watch(11), "000112233--");
  gif->Animate(Hear('3'));
  Run(2);
  // Unlike the single animations above, a restart keeps the earlier caller: '1' and '2' are both
  // told at the next end. They are then forgotten, while the listener on OnEndAnimation hears each
  // end, before the callers.
  EXPECT_EQ(heard, "e12e3");
}

TEST_F(Frames, PauseBetweenPassesOnTheFirstPictureOrTheLastObject) {
  auto* gif = FourInOneSecond<gif::GifAnimatorUI>();
  gif->_image = image;
  auto* objects = object->Add<gif::GifAnimatorUIWithSeparateImage>();
  // The null entry checks that a gap among the objects is survived.
  objects->_image = {Group(object), nullptr, Group(object)};
  objects->_animationTime = 1;
  for (gif::GifAnimatorBase* each : std::initializer_list<gif::GifAnimatorBase*>{gif, objects}) {
    each->_loop = true;
    each->_timeWaitAfterLoopOrDestroy = 0.5f;
    each->Animate(Hear('e'));
  }
  // A pass lasts eight steps; in the pause the pictures return to the first one. The separate
  // objects instead keep their last one active until the next pass begins.
  EXPECT_EQ(Watch(11), "01122333000");
  EXPECT_TRUE(!objects->_image[0]->IsActive() && objects->_image[2]->IsActive());
  EXPECT_EQ(Watch(3), "001");
  EXPECT_TRUE(objects->_image[0]->IsActive() && !objects->_image[2]->IsActive());
  EXPECT_EQ(heard, "");
}

TEST_F(Frames, ShareAnUpdaterThatOutlivesThem) {
  auto* updater = Make<gif::GifAnimatorUpdater>(canvas);
  auto *gif = FourInOneSecond<gif::GifAnimator>(), *doomed = FourInOneSecond<gif::GifAnimator>();
  gif->_sprite = image;
  doomed->_sprite = Make<Image>(canvas);
  for (auto* each : {gif, doomed}) {
    each->Build(updater);
    each->Animate(Hear('e'));
  }
  // The updater still has the destroyed animator registered. It must skip it without an error or
  // an end callback and go on serving the other one.
  Destroy(doomed);
  EXPECT_EQ(Watch(9), "0112233--");
  EXPECT_EQ(heard, "e");
  EXPECT_TRUE(log.Errors().empty());
}

// ---- the templates

TEST_F(Animations, FloatingTextsTakeRemarksAndVariables) {
  DmgAnimation* number = Instantiate(BuildFloatingNumber, object, skin::Effect::Damage);
  // The first blank line divides the number from the remarks, whose leading space and inner line
  // break are kept. A text without a blank line clears the remarks of the previous one.
  number->Build("12\n\n (+3)\n (Critic)");
  EXPECT_EQ(number->_dmg->GetText(), "12");
  EXPECT_EQ(number->_remarks->GetText(), " (+3)\n (Critic)");
  number->Build("5");
  EXPECT_EQ(number->_remarks->GetText(), "");

  DmgAnimation* words = Instantiate(BuildFloatingWords, object);
  words->Build("Force +{X}", Color{0, 1, 0}, {"3"});
  words->Animate();
  Run(0.25);
  EXPECT_EQ(words->_dmg->GetText(), "Force +3");
  EXPECT_EQ(words->_dmg->GetColor(), (Color{0, 1, 0}));
}

TEST_F(Animations, EveryEffectIsSeenOnlyWhileItPlaysAndThenGoes) {
  ShownList list;
  // Building and starting are kept apart: each template returns a function that starts it, so the
  // loop can check first that an effect draws nothing before it plays.
  auto play = [](auto* effect) { return [effect] { effect->Animate(); }; };
  auto floating = [&](DmgAnimation* text) {
    text->Build("12\n\n (Critic)");
    return play(text);
  };
  const std::function<std::function<void()>()> templates[] = {
      [&] { return play(Instantiate(BuildBlow, object, sprites::SwordBlow(sprites::From::Right))); },
      [&] { return play(Instantiate(BuildBlow, object, sprites::ShieldBlow(sprites::From::Left))); },
      [&] { return play(Instantiate(BuildBlow, object, sprites::Punch())); },
      [&] { return play(Instantiate(BuildDieFlash, object)); },
      [&] { return play(Instantiate(BuildFrames, object, sprites::SealBurst(), ActionOnEnd::DESTROY)); },
      [&] { return floating(Instantiate(BuildFloatingNumber, object, skin::Effect::Damage)); },
      [&] { return floating(Instantiate(BuildFloatingWords, object)); },
      [&] {
        Aura aura = MakeAura(object);
        aura.image->SetSprite(sprites::Coin());
        return play(aura.timeLine);
      }};
  for (const auto& build : templates) {
    SCOPED_TRACE(&build - templates);
    auto animate = build();
    engine.Step(0.016f);
    EXPECT_TRUE(list.Get().vertices.empty());
    animate();
    int seen = 0;
    // 100 frames of 0.016 s are 1.6 s, long enough for each effect to finish and remove itself
    // from object.
    for (int frame = 0; frame < 100; ++frame) {
      engine.Step(0.016f);
      seen += !list.Get().vertices.empty();
      for (const Vertex& vertex : list.Get().vertices)
        ASSERT_TRUE(std::isfinite(vertex.position.x + vertex.position.y));
    }
    EXPECT_GE(seen, 28);
    EXPECT_TRUE(object->Children().empty());
  }
  EXPECT_EQ(log.Errors(), std::vector<std::string>());
}

}  // namespace
