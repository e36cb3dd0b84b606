#include <gtest/gtest.h>

#include "engine/ui/text.hpp"
#include "support/finger.hpp"

using namespace engine;

namespace {

struct Texts : testing::Test {
  Engine engine;
  Text* text = Make<Text>(engine.DrawOrder().front(), {0, 0, 1000, 50});
  void SetUp() override { text->SetStyle({.font = Font::Bold, .size = 40}); }
  void SetRoom(float width, float height = 50) { text->Owner()->SetSize({width, height}); }
};

TEST_F(Texts, ALineThatIsTooLongShrinksThenEndsInDots) {
  text->SetText("Le grand éléphant bleu");
  float width = text->PreferredWidth();
  int letters = text->LetterCount();
  struct Case {
    float part, least, most;
    bool whole;
  } cases[] = {{1.01f, 40, 40, true}, {0.9f, 35, 36, true}, {0.6f, 34, 34, false}};
  for (const Case& c : cases) {
    SetRoom(width * c.part);
    EXPECT_GE(text->ShownSize(), c.least);
    EXPECT_LE(text->ShownSize(), c.most);
    EXPECT_EQ(text->LetterCount() == letters, c.whole);
  }
  int cut = text->LetterCount();
  text->SetText("<color=#ff0000>Le <b>grand</b></color> éléphant bleu");
  EXPECT_EQ(text->LetterCount(), cut) << "tags are no letters and stay whole";
  text->SetSmallest(0);
  EXPECT_EQ(text->LetterCount(), letters);
}

TEST_F(Texts, WrappedTextTellsItsHeightAndFitsIntoItsRoom) {
  text->SetWrap(true);
  text->SetText("Un texte assez long pour prendre plusieurs lignes dans une colonne étroite");
  float narrow = text->PreferredHeight(300), wide = text->PreferredHeight(600);
  EXPECT_GT(narrow, wide);
  SetRoom(300, narrow);
  EXPECT_EQ(text->ShownSize(), 40);
  text->SetSmallest(0.1f);
  SetRoom(300, narrow / 2);
  EXPECT_LT(text->ShownSize(), 34);
  EXPECT_GT(text->ShownSize(), 20);
}

TEST_F(Texts, WhatPlayersWriteHasNoMarkup) {
  text->SetText("<b>Bob</b>");
  EXPECT_EQ(text->LetterCount(), 3);
  text->SetPlain(true);
  EXPECT_EQ(text->LetterCount(), 10);

  float oneLine = text->PreferredHeight(1000);
  text->SetText("Bob\nthe\nBuilder");
  EXPECT_EQ(text->PreferredHeight(1000), oneLine) << "its lines would lie over the neighbours";
  float width = text->PreferredWidth();
  text->SetWrap(true);
  EXPECT_EQ(text->PreferredHeight(1000), 3 * oneLine);
  EXPECT_LT(text->PreferredWidth(), width / 2);
}

}  // namespace
