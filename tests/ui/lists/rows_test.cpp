/*
 * Checks the helpers that fill a list with rows or cells, and the state object that shows a
 * spinner, an empty note or a failure note. Visible rows are read back through the numbers they
 * were built with, so hidden or replaced ones do not count.
 */
#include "ui/lists/rows.hpp"

#include <gtest/gtest.h>

#include "engine/object/engine.hpp"
#include "skin/symbols.hpp"
#include "ui/lists/list_state.hpp"

using namespace zolvek::ui;

namespace {

using Numbers = std::vector<int>;

struct NumberRow : engine::Component {
  void Build(int shown) { number = shown; }
  int number = 0;
};

NumberRow* BuildNumberRow(engine::Parent list) {
  return engine::Make<NumberRow>(list);
}

struct Rows : testing::Test {
  engine::Engine engine;
  engine::SceneObject* list = engine::NewSceneObject("list");

  Numbers Shown() const {
    Numbers shown;
    for (engine::SceneObject* row : list->Children())
      if (row->IsShown()) shown.push_back(row->Get<NumberRow>()->number);
    return shown;
  }
};

TEST_F(Rows, TakeThePlaceOfTheOldOnesAndFillLineByLine) {
  FillRows(list, Numbers{1, 2}, BuildNumberRow);
  auto cells = FillRows(list, Numbers{3, 4, 5}, BuildNumberRow);
  EXPECT_EQ(Shown(), (Numbers{3, 4, 5}));

  auto lines = InLinesOf(3, Numbers{1, 2, 3, 4});
  ASSERT_EQ(lines, (std::vector<Numbers>{{1, 2, 3}, {4}}));
  EXPECT_TRUE(InLinesOf(3, Numbers()).empty());
  // The short line goes first: it hides two of the three cells, and the full line must bring them
  // back.
  for (const Numbers& line : {lines[1], lines[0]}) {
    FillCells(cells, line, [](NumberRow& cell, int number) { cell.Build(number); });
    EXPECT_EQ(Shown(), line);
  }
}

TEST_F(Rows, ThatAreKnownStayWhenTheLoadingFails) {
  ListState* state = AddListState(list, {}, symbol::Friends, {"", "Aucun ami"});
  // The names are joined, so two parts visible at once give a text that matches no expected value.
  auto shown = [&] {
    return std::string(state->_spinner->IsActive() ? "spinner" : "") +
           (state->_empty->IsActive() ? "empty" : "") + (state->_failed->IsActive() ? "failed" : "");
  };
  EXPECT_EQ(shown(), "");
  state->ShowLoading();
  EXPECT_EQ(shown(), "spinner");
  // Three rows are already known, so a failure hides the spinner and shows no note; with 0 rows
  // the note appears.
  state->ShowFailed(3);
  EXPECT_EQ(shown(), "");
  state->ShowFailed(0);
  EXPECT_EQ(shown(), "failed");
  state->ShowLoaded(0);
  EXPECT_EQ(shown(), "empty");
}

}  // namespace
