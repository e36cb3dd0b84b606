/*
 * Checks how lengths of time are written and how displays on a page follow the server's clock. The
 * formatters are tried alone on a table of spans; the displays and the waiter get their time from
 * a DataService, which the fixture's PassTo sets by hand. Nothing waits for real time.
 */
#include "data/time/time_displayers.hpp"

#include "data/contents/data_service.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/text.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"

using namespace zolvek::time;
using engine::DateTime;
using engine::TimeSpan;

namespace {

// The parts are summed in seconds and may be negative: Span(1, 0, 0, 0) is 86400 s and Span(0, -2,
// 0, -5) is -7205 s. The 24.0 makes the sum a double from the start.
TimeSpan Span(int days, int hours, int minutes, int seconds) {
  return TimeSpan::FromSeconds(((days * 24.0 + hours) * 60 + minutes) * 60 + seconds);
}

TEST(Times, AreWrittenByTheirLength) {
  ChronoTextFormatter left;
  PostDateTextFormatter since;
  struct Case {
    TimeSpan time;
    const char *left, *abridged, *days, *since;
  };
  // The time since a date gets coarser with its length: from 8 days on the hours are dropped, as
  // they are when they are 0, and below an hour one unit is left. The abridged forms say "Terminé"
  // once nothing is left.
  for (const Case& c : {
           Case{Span(12, 3, 5, 9), "12 jours 03h 05min", "12j03h05m", "12 jours", "12 jours"},
           Case{Span(8, 23, 0, 0), "8 jours 23h 00min", "08j23h00m", "8 jours", "8 jours"},
           Case{Span(7, 2, 0, 0), "7 jours 02h 00min", "07j02h00m", "7 jours", "7 jours 02h"},
           Case{Span(1, 0, 0, 0), "1 jour 00h 00min", "01j00h00m", "1 jour", "1 jour"},
           Case{Span(0, 23, 59, 9), "23h 59min", "23h59m", "23h59m", "23h 59min"},
           Case{Span(0, 0, 5, 9), "05min 09sec", "05m 09sec", "05m 09sec", "05min"},
           Case{Span(0, 0, 0, 9), "00min 09sec", "00m 09sec", "00m 09sec", "09sec"},
           Case{Span(0, 0, 0, 0), "00min 00sec", "Terminé", "Terminé", "00sec"},
           Case{Span(0, -2, 0, -5), "00min 05sec", "Terminé", "Terminé", "05sec"},
       }) {
    EXPECT_EQ(left.FormatTimeSpan(c.time), c.left);
    EXPECT_EQ(left.FormatTimeSpanAbridged(c.time), c.abridged);
    EXPECT_EQ(left.FormatTimeSpanWithDays(c.time), c.days);
    EXPECT_EQ(since.FormatTimeSpan(c.time), c.since);
  }
}

// The engine is declared first because the page and its components are made in it while the later
// members are initialized.
struct TimeDisplays : testing::Test, engine::Object {
  engine::Engine engine;
  engine::SceneObject* page = engine::NewSceneObject("page");
  AshvarKradel::Data::DataService* service = page->Add<AshvarKradel::Data::DataService>();
  DateTime now = DateTime::FromUnixSeconds(1'700'000'000);
  EndCountdownWaiter* waiter = page->Add<EndCountdownWaiter>();
  int ends = 0;

  TimeDisplays() { service->SetServerTimeTo(now); }
  void CountEnd() { ++ends; }
  // Restarts the waiter from within its own event, 60 seconds after the server time at that
  // moment.
  void BeginNext() {
    ++ends;
    waiter->Initialize(service, service->ServerTime().AddSeconds(60));
  }
  // Counts from the fixed start, not from the last call: PassTo(10) and then PassTo(15) is 5
  // seconds on.
  void PassTo(double seconds) { service->SetServerTimeTo(now.AddSeconds(seconds)); }
};

TEST_F(TimeDisplays, FollowTheServersClockWhileTheyAreOn) {
  auto* left = engine::Make<engine::Text>(page);
  auto* countdown = left->Owner()->Add<CountdownDisplayerKradel>();
  countdown->_text = left;
  auto* age = engine::Make<engine::Text>(page);
  auto* chrono = age->Owner()->Add<ChronoDisplayerKradel>();
  chrono->_text = DynamicText(age);
  chrono->_text->_key = {"_SINCE", "il y a {0}"};

  left->Owner()->SetActive(false);
  countdown->Initialize(service, now.AddSeconds(90));
  // A display that is off writes nothing; it catches up when it is switched on.
  EXPECT_EQ(left->GetText(), "");
  left->Owner()->SetActive(true);
  EXPECT_EQ(left->GetText(), "01min 30sec");
  chrono->Initialize(service, now.AddSeconds(-5));
  EXPECT_EQ(age->GetText(), "il y a 05sec");
  chrono->Initialize(service, now.AddSeconds(7230));
  // A date still to come counts as 0 seconds ago.
  EXPECT_EQ(age->GetText(), "il y a 00sec");
  chrono->Initialize(service, now.AddSeconds(-5));

  PassTo(10);
  EXPECT_EQ(left->GetText(), "01min 20sec");
  EXPECT_EQ(age->GetText(), "il y a 15sec");
  countdown->Initialize(service, now.AddSeconds(20));
  // The new end replaces the old one: 20 seconds from the start, of which 10 have passed.
  EXPECT_EQ(left->GetText(), "00min 10sec");
  left->Owner()->SetActive(false);
  PassTo(15);
  // Switched off, it keeps its last text, though 5 seconds would be left by now.
  EXPECT_EQ(left->GetText(), "00min 10sec");
}

TEST(Times, AreWrittenAnewOnlyWhenTheyWouldReadOtherwise) {
  // Walks through 600 seconds and rewrites the text only when HasNewsFor says so; it must equal a
  // fresh one at each second, and the number of writings is bounded. The half second keeps the
  // times away from whole seconds.
  auto expectNoneMissed = [](ATimeTextFormatter&& formatter, int first, int step, int mostWritings) {
    std::string shown;
    int writings = 0;
    for (int second = first; second != first + 600 * step; second += step) {
      TimeSpan time = TimeSpan::FromSeconds(second + 0.5);
      if (formatter.HasNewsFor(time)) shown = formatter.FormatTimeSpan(time), ++writings;
      ASSERT_EQ(shown, formatter.FormatTimeSpan(time));
    }
    EXPECT_LE(writings, mostWritings);
  };
  // From 1h09 down to 59min 31sec: 10 texts by the minute, then 29 by the second, so 39 are
  // needed.
  expectNoneMissed(ChronoTextFormatter(), 3600 + 570, -1, 40);
  // From 30 to 629 seconds: 30 texts by the second and then 10 by the minute, just the 40 allowed.
  expectNoneMissed(PostDateTextFormatter(), 30, 1, 40);
}

TEST_F(TimeDisplays, TellOnceThatTheTimeIsUp) {
  waiter->OnCountdownEnd.Add(this, &TimeDisplays::CountEnd);
  waiter->Initialize(service, now);
  // An end equal to the present is not over yet; the clock must pass it.
  EXPECT_EQ(ends, 0);
  PassTo(1);
  PassTo(2);
  EXPECT_EQ(ends, 1);
  waiter->Initialize(service, now);  // over already
  EXPECT_EQ(ends, 2);
}

TEST_F(TimeDisplays, MayBeginTheNextCountdownAtTheEndOfTheLast) {
  waiter->OnCountdownEnd.Add(this, &TimeDisplays::BeginNext);
  waiter->Initialize(service, now.AddSeconds(10));
  PassTo(11);
  EXPECT_EQ(ends, 1);
  // The second countdown began at 11 and ends at 71, so 60 is too early and 72 is past it.
  PassTo(60);
  EXPECT_EQ(ends, 1);
  PassTo(72);
  EXPECT_EQ(ends, 2);
}

}  // namespace
