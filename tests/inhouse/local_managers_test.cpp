#include <gtest/gtest.h>

#include <cmath>

#include "engine/object/scene.hpp"
#include "inhouse/commands/command_manager.hpp"
#include "inhouse/commands/compare_manager.hpp"
#include "inhouse/gui/gui_tools.hpp"
#include "inhouse/gui/menu_manager.hpp"
#include "inhouse/gui/message_gui.hpp"
#include "inhouse/gui/message_manager.hpp"
#include "inhouse/languages/language_manager.hpp"
#include "inhouse/settings/configuration.hpp"
#include "inhouse/settings/quality_manager.hpp"
#include "support/finger.hpp"

using namespace VEXL;
using engine::Value;

namespace {

struct Lamp : engine::Object, IDescribed {
  int32_t brightness = 0, warmth = 0, secret = 0;
  Value Say(const engine::ValueList& words) { return "said " + words.at(0).AsText(); }
  const ClassInfo& Class() const override {
    static const ClassInfo info = Describe<Lamp>("Test.Lamp")
                                      .Field("brightness", &Lamp::brightness, {.AccessAllow = true})
                                      .Field("warmth", &Lamp::warmth, {.AccessAllow = true})
                                      .Field("secret", &Lamp::secret)
                                      .Method("Say", &Lamp::Say);
    return info;
  }
};

template <class Model>
Model OnLamp(const std::string& member, Value value) {
  Model model;
  model.target = "lamp";
  model.member = member;
  model.value = value;
  model.parameters = {value};
  return model;
}

struct Managers : testing::Test {
  Managers() {
    commands.AddTarget("lamp", lamp);
    commands.AddMember("lamp", lamp, "Say");
    BaseManager().AddTarget("lamp", lamp);
  }
  ~Managers() override { BaseManager().RemoveTarget("lamp"); }

  template <class Panel>
  Panel* MakePanel() {
    auto* panel = engine::Make<Panel>(engine::NewSceneObject("screen"));
    engine::SetPlace(panel->Owner()->Parent(), {});
    engine.Step(0.02f);
    return panel;
  }
  static bool IsDrawnAt(int x, int y) {
    return GUITools::ScreenShoot(270, 480)->GetPixels().At(x / 4, y / 4) != engine::Color32(0, 0, 0);
  }

  engine::Engine engine;
  Lamp lamp;
  CommandManager& commands = CommandManager::Instance();
};

TEST_F(Managers, CommandsReachOnlyWhatIsRegisteredAndNeverThrow) {
  auto results = commands.Execute(std::vector{OnLamp<UCommand>("brightness", 7),
                                              OnLamp<UCommand>("Say", "hi"), OnLamp<UCommand>("secret", 1),
                                              OnLamp<UCommand>("warmth", "hot"), OnLamp<UCommand>("Say", 3)});
  EXPECT_EQ(results, (engine::ValueList{{}, "said hi", {}, {}, {}}));
  EXPECT_EQ(lamp.brightness, 7);
  EXPECT_EQ(lamp.secret, 0);
  EXPECT_TRUE(commands.Execute(99).IsNone());
}

TEST_F(Managers, ValuesAreCompared) {
  const struct {
    Value left;
    const char* condition;
    Value right;
    bool holds;
  } cases[] = {{3, "<", 5, true},      {-1, "<", 1, true},        {-1, "==", -1, true},
               {5, "==", 5.f, false},  {5, "<", 1.f, true},       {2.f, ">=", 2.f, true},
               {NAN, "==", NAN, true}, {NAN, "<=", NAN, false},   {"a", "<", "b", false},
               {"a", "!=", "b", true}, {Value(), "!=", 1, false}, {1, "=", 1, false}};
  for (auto& c : cases)
    EXPECT_EQ(CompareManager::Comparison(c.left, c.right, c.condition), c.holds) << "case " << &c - cases;

  auto whole = OnLamp<UCompare>("lamp.brightness", 0), bare = OnLamp<UCompare>("brightness", 0);
  bare.id = 2;
  CompareManager::Instance().AddCompare(whole);
  CompareManager::Instance().AddCompare(bare);
  auto failing = CompareManager::Instance().Compare(std::vector<int32_t>{0, 1, 2});
  ASSERT_EQ(failing.size(), 1u);
  EXPECT_EQ(failing[0].id, 2);
}

TEST_F(Managers, TheUsersOptionsHoldOverTheDefaults) {
  auto& options = OptionsManager::Instance();
  options.DefaultOptions = {{"light", OnLamp<UValue>("brightness", 1)},
                            {"tone", OnLamp<UValue>("warmth", 2)}};
  options.SetOptionsValue("light", 1);
  EXPECT_TRUE(options.GetChangedOptions().empty());
  options.SetOptionsValue("light", 9);
  options.ApplyOptions();
  EXPECT_EQ(std::pair(lamp.brightness, lamp.warmth), std::pair(9, 2));
  options.SetOptionsValue("light", 1);
  EXPECT_EQ(options.GetChangedOptions().size(), 1u);
  options.ResetChanged();
  EXPECT_TRUE(options.GetChangedOptions().empty());
  EXPECT_EQ(options.GetOptions().size(), 2u);
  EXPECT_THROW(options.SetOptionsValue("none", 1), std::out_of_range);
}

TEST_F(Managers, QualityStepsRoundItsLevels) {
  auto& quality = QualityManager::Instance();
  quality.SetNextQuality();
  int level = 0;
  for (const char* name : {"low", "middle", "high"}) {
    ++level;
    quality.GameQuality[name] = {{"light", OnLamp<UValue>("brightness", level)},
                                 {"tone", OnLamp<UValue>("warmth", level)}};
  }
  quality.UserQuality["tone"] = OnLamp<UValue>("warmth", 50);
  quality.SetQualityNames({"low", "middle", "high"});
  quality.SetPreviosQuality();
  EXPECT_EQ(std::pair(lamp.brightness, lamp.warmth), std::pair(3, 50));
  quality.SetQuality("middle");
  quality.SetNextQuality();
  EXPECT_EQ(lamp.brightness, 1);
}

TEST_F(Managers, ANewSectionSharesItsTableAndAnOldOneCopiesIt) {
  Configuration configuration("game");
  auto table = std::make_shared<ConfigSection::Table>();
  configuration.SetSection("new", table);
  EXPECT_TRUE(configuration.AddSection("old"));
  EXPECT_FALSE(configuration.AddSection("old"));
  configuration.SetSection("old", table);
  (*table)["later"] = {};
  EXPECT_NE((*configuration["new"])["later"], nullptr);
  EXPECT_EQ((*configuration["old"])["later"], nullptr);
  EXPECT_EQ(configuration["none"], nullptr);
}

TEST_F(Managers, LabelsComeFromTheLastSectionThatWasLoaded) {
  auto& texts = LanguageManager::Instance();
  EXPECT_THROW(texts.AddTranslation("en", "menu", "k", "v", true), std::out_of_range);
  texts.AddLanguages({"en", "fr"});
  texts.AddTranslation("en", "menu", "hello", "Hi %tag\\n%tag", false);
  texts.AddTranslation("en", "menu", "hello", "ignored", false);
  texts.Change("en", "menu");
  EXPECT_EQ(texts["hello"], "Hi %tag\\n%tag");
  EXPECT_EQ(texts.GetTranslations("menu", "en", "ell").at("hello"), "Hi %tag\n%tag");

  std::string asked;
  texts.QueryLanguage.Add(
      &lamp, [&](const std::string& language, const std::string& section) { asked = language + section; });
  texts.SetLanguage("fr");
  EXPECT_EQ(asked, "frmenu");
  EXPECT_EQ(texts.GetReplacedLabel("hello", "Jo"), "Hi Jo\nJo");
  EXPECT_EQ(texts.GetLabels("hello", "a\\nb", "-", "menu"), "hello-a\\nb");
}

TEST_F(Managers, AMenuPointRunsItsOwnCommandsBeforeRegisteredOnes) {
  auto& menu = MenuManager::Instance();
  commands.AddCommand(OnLamp<UCommand>("Say", "by number"));
  UMenu point;
  point.parent = 4;
  point.commandIds = {0};
  menu.AddPoint(1, point);
  EXPECT_TRUE(menu.GetCurrentMenu().empty());
  menu.SetMenuIndex(4);
  EXPECT_EQ(menu.Run(menu.GetCurrentMenu().at(1)), engine::ValueList{"said by number"});
  point.commands = {OnLamp<UCommand>("Say", "own")};
  EXPECT_EQ(menu.Run(point), engine::ValueList{"said own"});
  EXPECT_THROW(menu.AddPoints(std::make_shared<MenuManager::Points>(menu.Menu()), false), VexlExceptions);
}

engine::Routine Appear(engine::Ref<UBaseMessageBox> box) {
  box->SetVisible(true);
  box->Get<UBaseMessageGui>()->Showed(box.get());
  co_return;
}
engine::Routine Stay(engine::Ref<UBaseMessageBox>) {
  co_return;
}
engine::Routine Vanish(engine::Ref<UBaseMessageBox> box) {
  box->SetVisible(false);
  engine::Destroy(box.get());
  co_return;
}

TEST_F(Managers, AMessageIsDrawnAndItsButtonClosesIt) {
  MakePanel<UBaseMessageGui>()->AddWorker(UMessageType::Alert, {{100, 100, 800, 400}, Appear, Stay, Vanish});
  auto& messages = MessageManager::Instance();
  EXPECT_THROW(MessageManager::ParseFromStrings({"7;Sure?;2;Yes;lamp;Say;"}, {}, ';'), std::out_of_range);
  messages.AddMessages(
      MessageManager::ParseFromStrings({"7;Sure?;2;Yes;lamp;Say;;No;lamp;warmth;"}, {}, ';'));
  messages.GetMessages().at(7)->Buttons().at(1)->command->value = 4;
  messages.Show(7);
  Finger().Tap(500, 200);  // on the window, which therefore stays
  for (int frame = 0; frame < 15; ++frame) engine.Step(0.1f);
  EXPECT_TRUE(IsDrawnAt(500, 300));
  Finger().Tap(700, 430);
  EXPECT_EQ(lamp.warmth, 4);
  EXPECT_FALSE(IsDrawnAt(500, 300));

  messages.Show("Without buttons");
  EXPECT_TRUE(IsDrawnAt(500, 300));
  for (int frame = 0; frame < 15; ++frame) engine.Step(0.1f);
  EXPECT_FALSE(IsDrawnAt(500, 300));
}

struct StepperPanel : engine::ImmediatePanel {
  int value = 4;
  void OnGui(engine::ImmediateGui& gui) override {
    value = GUITools::NumStep(gui, {0, 0, 800, 100}, value, "Size", 0, 5, 100);
  }
};

TEST_F(Managers, AStepperIsDrawnAndStopsAtItsEnd) {
  auto* panel = MakePanel<StepperPanel>();
  EXPECT_TRUE(IsDrawnAt(720, 20));
  for (int tap = 0; tap < 3; ++tap) Finger().Tap(750, 50);
  EXPECT_EQ(panel->value, 5);
  Finger().Tap(550, 50);
  EXPECT_EQ(panel->value, 4);
}

TEST_F(Managers, TexturesAreBlendedAndTiled) {
  using engine::Color32;
  engine::Texture ground("ground", {3, 1, std::vector(3, Color32(0, 0, 0))});
  GUITools::LerpTexture({"over", {3, 1, {{9, 9, 9}, {200, 0, 0, 0}, {200, 0, 0, 128}}}}, ground);
  EXPECT_EQ(ground.GetPixels().data, (std::vector<Color32>{{9, 9, 9}, {0, 0, 0}, {100, 0, 0, 191}}));
  auto tiled = GUITools::RepeatTexture(ground);
  EXPECT_EQ(tiled->Width(), 1083);
  EXPECT_EQ(tiled->GetPixels().At(1080, 1920), Color32(9, 9, 9));
  EXPECT_EQ(tiled->GetPixels().At(1082, 1920), Color32(100, 0, 0));
}

}  // namespace
