/*
 * Checks log helpers by the lines that reach a recorder, property dumps by the text they return,
 * and an on-screen panel by the text it shows. The engine's clock and the platform in use decide
 * whether some of the loggers speak at all, so tests set these first. The sample card offers a
 * property for several kinds of outcome, among them null, a table, a list and an exception, and a
 * list of cards lets dumps nest.
 */
#include "extension/debug/ext_log.hpp"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/object/engine.hpp"
#include "engine/platform/platform.hpp"
#include "extension/debug/dumpable.hpp"
#include "extension/debug/f_debug.hpp"
#include "extension/debug/zk_log.hpp"
#include "support/log_recorder.hpp"

using namespace engine;
using namespace zolvek::extension::runtime;

namespace {

using Lines = std::vector<std::string>;

TEST(ExtLog, NamedColoursAreMarkedUp) {
  LogRecorder log;
  // Colours are matched with a tolerance, so a trace of green is still red. Red with zero alpha,
  // further down, is not, and a colour without a known name leaves the text bare.
  ExtLog::Log("boom", Color{1, 1e-7f, 0});
  ExtLog::Log("boom", Color{0.5f, 0.5f, 0.5f});
  ExtLog::Log("boom", Color{0.2f, 0.4f, 0.6f});
  ExtLog::Log(7, Color{1, 0, 0, 0});
  ExtLog::LogArray(std::vector{1, 2});
  EXPECT_EQ(log.Lines(),
            (Lines{"<color='red'>boom</color>", "<color='gray'>boom</color>", "boom", "7", "1", "2"}));
}

TEST(ExtLog, SilentWhileTheGameStandsStill) {
  Engine engine;
  LogRecorder log;
  engine.GetClock().timeScale = 0;
  ExtLog::LogIfTimeScaleNotZero("still");
  // Only a scale of exactly zero silences the log; time running backwards still counts as moving.
  engine.GetClock().timeScale = -1;
  ExtLog::LogIfTimeScaleNotZero("moving");
  EXPECT_EQ(log.Lines(), Lines{"moving"});
}

TEST(ZKLog, OnlyInDebugBuilds) {
  struct DebugBuild : Platform {
    bool IsDebugBuild() const override { return true; }
  } debugBuild;
  LogRecorder log;
  // No debug platform is in use yet, so this line must be dropped.
  ZKLog::LogError("nobody sees it");
  Platform::Use(&debugBuild);
  ZKLog::LogError("seen");
  // The platform object is local to this test and must not stay in use after it.
  Platform::Use(nullptr);
  EXPECT_EQ(log.Lines(), Lines{"E seen"});
}

struct Card : IDumpable {
  std::string name;
  // Shared pointers let a card be its own friend, which the test for circles relies on.
  std::vector<std::shared_ptr<Card>> friends;
  explicit Card(std::string name) : name(std::move(name)) {}
  std::string Text() const override { return "card " + name; }
  std::vector<Property> Properties() const override {
    return {{"Name", [this] { return Value(name); }},
            {"Broken", []() -> Value { throw std::runtime_error("no"); }},
            {"Owner", [] { return Value(); }},
            {"Dice",
             [] {
               return Value::Table({{"red", 2}});
             }},
            {"Friends", [this] {
               ValueList list;
               for (auto& card : friends) list.push_back(Value(std::shared_ptr<ValueObject>(card)));
               return Value(list);
             }}};
  }
};

TEST(Dumps, PropertiesAndElementsAreIndented) {
  Card bob("Bob");
  bob.friends = {std::make_shared<Card>("Ann")};
  // The property that throws is left out and the dump goes on after it. An element of a list is
  // followed by its own properties one level deeper, and an empty list leaves only its heading.
  EXPECT_EQ(ExtLog::var_dump(bob),
            "Name = \"Bob\"\n"
            "Owner = null\n"
            "Dice = table\n"
            "|...Dice[0] = [red, 2]\n"
            "Friends = list\n"
            "|...Friends[0] = card Ann\n"
            "|   |...Name = \"Ann\"\n"
            "|   |...Owner = null\n"
            "|   |...Dice = table\n"
            "|   |   |...Dice[0] = [red, 2]\n"
            "|   |...Friends = list\n");
  EXPECT_EQ(ExtLog::var_dump(bob, 5), "");
}

TEST(Dumps, CirclesEnd) {
  auto self = std::make_shared<Card>("Eve");
  self->friends = {self};
  std::string dump = ExtLog::var_dump(*self);
  // Each round through the friends list costs two levels, one for the element and one for its
  // properties. The third set of properties therefore still appears, and the nesting stops soon
  // after.
  EXPECT_NE(dump.find("|   |   |   |...Name"), std::string::npos);
  EXPECT_EQ(dump.find("|   |   |   |   |   |"), std::string::npos);
  // The card owns itself through its list and would never be freed unless this circle is broken.
  self->friends.clear();
}

TEST(DebugPanel, KeepsTheLastTenLines) {
  Engine engine;
  // The first log call must bring the panel into the scene itself, and later calls reuse it. Of
  // twelve lines the oldest two drop out.
  for (int i = 1; i <= 12; ++i) FDebug::Log(std::to_string(i));
  auto panels = scenes::FindAll<FDebugMgr>();
  ASSERT_EQ(panels.size(), 1u);
  EXPECT_EQ(panels[0]->Text(), "3\n4\n5\n6\n7\n8\n9\n10\n11\n12");
  FDebug::Log("new", true);
  // The flag throws the earlier lines away, yet the text keeps its height of ten lines, nine of
  // them empty.
  EXPECT_EQ(panels[0]->Text(), "new\n\n\n\n\n\n\n\n\n");
  EXPECT_EQ(panels[0]->Owner()->Size(), engine.CanvasSize());
  EXPECT_EQ(engine.DrawOrder().back(), engine.KeptRoot()) << "over every screen";
}

}  // namespace
