#include "app/visits/inspection.hpp"
#include "app/visits/patient_player.hpp"
#include "app/visits/sight.hpp"
#include "engine/controls/scroll_view.hpp"
#include "engine/controls/slider.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/mask.hpp"
#include "skin/controls/button.hpp"
#include "skin/look.hpp"
#include "support/step_until.hpp"

using namespace zolvek::app;
using engine::Place;
using engine::SceneObject;

namespace {

// A player before a screen that the test builds.
struct AHand : testing::Test, PatientPlayer {
  bool TurnUntil(const Condition& isSo) override { return StepUntil(isSo); }

  engine::Button* AddButton(engine::Parent parent, const Place& place, const char* words, std::string note) {
    engine::Button* button = skin::MakeButton(parent, place, skin::Kind::Felt, {"", words}).button;
    button->_clicked.Add(screen, [this, note] { tapped += note; });
    return button;
  }
  engine::Text* AddText(engine::Parent parent, const Place& place, const char* name, const char* words) {
    engine::Text* text = skin::Label(parent, place, {.size = 40}, {"", words});
    text->Owner()->SetName(name);
    return text;
  }
  engine::ScrollView* AddList(int rows) {
    auto* list = engine::Make<engine::ScrollView>(screen, {0, 200, 1080, 1000}, "list");
    list->_viewport = engine::Make<engine::Mask>(list)->Owner();
    list->_content = engine::Group(list->_viewport.get(), {0, 0, 1080, 200.f * rows});
    for (int row = 0; row < rows; ++row) {
      auto* holder =
          engine::Group(list->_content.get(), {0, 200.f * row, 1080, 200}, "row " + std::to_string(row));
      AddButton(holder, {600, 20, 400, 140}, "buy", std::to_string(row) + ";");
    }
    return list;
  }

  engine::Engine engine;
  SceneObject* screen = engine::Group(engine.KeptRoot(), {}, "shop/page");
  std::string tapped;
};

TEST_F(AHand, TapsOnlyWhatAPlayerCould) {
  AddButton(screen, {0, 0, 400, 140}, "twin", "disabled")->SetInteractable(false);
  AddButton(screen, {0, 200, 400, 140}, "twin", "second;");
  AddButton(screen, {0, 400, 400, 140}, "disabled", "")->SetInteractable(false);
  AddButton(screen, {0, 600, 400, 140}, "transparent", "")->Owner()->Add<engine::CanvasGroup>()->SetAlpha(0);
  AddButton(screen, {1100, 600, 400, 140}, "outside", "");
  engine::Button* row = AddButton(screen, {0, 800, 1080, 200}, "row", "row;");
  AddButton(row, {340, 30, 400, 140}, "in its middle", "inner;");
  AddButton(screen, {0, 1400, 400, 140}, "covered", "");
  skin::Surface(screen, {0, 1300, 1080, 620}, look::Dim);
  Wait(0.1);

  for (const char* name : {"disabled", "transparent", "outside", "covered", "win", "other/twin"})
    EXPECT_FALSE(hand.CanTap(name)) << name;
  for (const char* name : {"transparent", "outside", "covered"}) EXPECT_FALSE(hand.Reads(name)) << name;
  EXPECT_TRUE(hand.IsDisabled("disabled"));
  EXPECT_EQ(hand.Count("twin"), 2);
  for (const char* name : {"twin", "shop/page/row", "in its middle"}) Tap(name);
  EXPECT_EQ(tapped, "second;row;inner;");
}

TEST_F(AHand, ScrollsToARowAndTapsNothingOnTheWay) {
  engine::ScrollView* list = AddList(30);
  Wait(0.1);
  EXPECT_EQ(hand.Count("buy"), 5);
  for (std::string row : {"row 29", "row 2"}) {
    EXPECT_FALSE(hand.CanTap(row + "/buy"));
    ScrollTo(row);
    Tap(row + "/buy");
  }
  EXPECT_EQ(tapped, "29;2;");
  EXPECT_THROW(ScrollTo("row 30"), std::runtime_error);

  Drag("list", {0, -1000});
  Wait(1);
  EXPECT_NEAR(list->NormalizedPosition().y, 0.8, 0.002);
  Swipe("list", {0, -200});
  EXPECT_TRUE(list->IsRolling());
}

TEST_F(AHand, MovesASlider) {
  auto* slider = engine::Make<engine::Slider>(screen, {100, 100, 800, 60}, "music");
  slider->_handle = engine::Group(slider, {0, 0, 60, 60});
  slider->_most = 100;
  Wait(0.1);
  for (float part : {0.3f, 0.31f, 1.f, 0.f}) {
    Slide("music", part);
    EXPECT_NEAR(slider->Value(), 100 * part, 0.2);
  }
}

TEST_F(AHand, ReadsNumbers) {
  engine::Text* text = AddText(engine::Group(screen, {}, "coins"), {0, 0, 1000, 80}, "amount", "-");
  for (auto [words, number] : {std::pair{"1\u202F200/5 000", 1200},
                               {"Niveau 12", 12},
                               {"<color=#112233>-3</color> PV", -3},
                               {"<size=20>x</size>7", 7}}) {
    text->SetText(words);
    EXPECT_EQ(hand.NumberOf("coins"), number) << words;
  }
  text->SetText("Gratuit");
  EXPECT_EQ(hand.NumberOf("coins/amount"), std::nullopt);
}

TEST_F(AHand, TellsWhichTextsDoNotFit) {
  constexpr const char* kWords = "Une phrase assez longue";
  float width = AddText(screen, {0, 0, 1000, 60}, "fits", kWords)->PreferredWidth();
  AddText(screen, {0, 100, width * 0.9f, 60}, "shrinks", kWords);
  AddText(screen, {0, 200, width * 0.8f, 60}, "is cut", kWords);
  AddText(screen, {0, 300, width * 0.7f, 100}, "wraps", kWords)->SetWrap(true);
  AddText(screen, {0, 500, width * 0.7f, 60}, "runs over", kWords)->SetWrap(true);
  Findings findings = TextsThatDoNotFit(Sight());
  ASSERT_EQ(findings.size(), 2u) << testing::PrintToString(findings);
  EXPECT_NE(findings[0].find("is cut"), std::string::npos);
  EXPECT_NE(findings[1].find("runs over"), std::string::npos);
}

}  // namespace
