#include "system/text/text_parser.hpp"

#include <map>

#include "engine/ui/build.hpp"
#include "engine/ui/text.hpp"
#include "skin/blocks/label.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/registration.hpp"
#include "system/text/message_language_change.hpp"
#include "system/text/parser_dictionary_settings.hpp"
#include "system/text/verbatim.hpp"

using AshvarKradel::Texts::IClientTextService;

namespace {

// The texts of one language, and the announcement of the next one.
struct Language : PlainTexts {
  std::map<std::string, std::string> texts;

  std::string GetClientText(const std::string& key, const std::string& defaultValue) const override {
    auto found = texts.find(key);
    return found == texts.end() ? defaultValue : found->second;
  }
  void ChangeTo(std::map<std::string, std::string> others) {
    texts = std::move(others);
    zolvek::system::Get<zolvek::system::MessageHub>()->Publish(MessageLanguageChange{this});
  }
};

struct Texts : testing::Test {
  LogRecorder log;
  engine::Engine engine;
  zolvek::system::MessageHub hub;
  engine::SceneObject* page = engine::NewSceneObject("page");
  Language* language = nullptr;

  Texts() {
    page->Add<zolvek::system::DependencyInjectorSingleton>();
    language = page->Add<Language>();
    zolvek::system::Register<IClientTextService>(language);
    zolvek::system::Register<zolvek::system::MessageHub>(&hub);
    MarkupDictionary()._parserDictionary = {{"[cash]", "or"}, {"[vorn]", "vorns"}};
  }
  engine::Text* NewText() { return engine::Make<engine::Text>(page); }
  TextParser* NewParser(bool dynamic) {
    auto* text = NewText();
    return text->Owner()->AddWith<TextParser>(
        [&](TextParser& made) { made._startHasADynamicText = dynamic; });
  }
  static std::string Shown(TextParser* parser) { return parser->GetTextComponent()->GetText(); }
};

TEST_F(Texts, ShowWhatTheirMarkupMeans) {
  enum Kind { Static, Dynamic, Hard };
  struct Case {
    Kind kind;
    std::string text;
    TextVariables variables;
    std::string shown;
  };
  TextParser* parsers[] = {NewParser(false), NewParser(true), NewParser(false)};
  for (const Case& c : {
           Case{Static, "Achat {0} [cash]", {"5"}, "Achat {0} or"},
           Case{Static, "[Cash] [cash", {}, "or [cash"},
           Case{Static, "Une\\nDeux", {}, "Une\nDeux"},
           Case{Hard, "120 [vorn]", {}, "120 vorns"},
           Case{Hard, "", {}, ""},
           Case{Dynamic, "Obtenir {X} pour {Y} [vorn] ?", {"3", "50"}, "Obtenir 3 pour 50 vorns ?"},
           Case{Dynamic, "Bonjour {0} !", {}, "Bonjour  !"},
           Case{Dynamic, "Gagnez {0}.", {}, "Gagnez {0}."},
           Case{Dynamic, "{A} et {B}", {"1"}, "1 et {1}"},
           Case{Dynamic, "{A} !", {std::nullopt}, "NULL !"},
           Case{Dynamic, "abc{x}def [Cash]", {"-"}, "abc-def or"},
           // values
           Case{Dynamic, "+[VALUE*2]", {"5"}, "+10"},
           Case{Dynamic, "[VALUE/3] [VALUE-12] [VALUE]", {"10"}, "3 -2 10"},
           Case{Dynamic, "[(VALUE + 3) * -2 / 4]", {"4"}, "-3"},
           Case{Dynamic, "(VALUE*2)", {"4"}, "8"},
           Case{Dynamic, "[VALUE*0.29]", {"100"}, "29"},
           Case{Dynamic, "a[VALUE*2]b", {}, "ab"},
           Case{Dynamic, "[value*2]", {"5"}, "[value*2]"},
           // what servers and players may write
           Case{Dynamic, "a[VALUE/0]b[VALUE*99999999999]c[VALUE+]", {"5"}, "abc"},
           Case{Dynamic, "]} {0} [", {"x"}, "]} x ["},
           Case{Dynamic, "Ajouter {0} ?", {"EVALUE[}{"}, "Ajouter EVALUE[}{ ?"},
           Case{Dynamic, "EVALUER {0} fois", {"5"}, "EVALUER 5 fois"},
           Case{Dynamic, "a[VALUE/(1/0)]b", {"5"}, "ab"},
           Case{Dynamic, "[" + std::string(100'000, '(') + "VALUE]", {"5"}, ""},
       }) {
    TextParser* parser = parsers[c.kind];
    if (c.kind == Hard)
      parser->ChangeToHardParsedText(c.text, c.variables);
    else
      parser->ChangeDynamicTextWithoutKey(c.text, c.variables);
    EXPECT_EQ(Shown(parser), c.shown) << c.text.substr(0, 100);
  }
}

TEST_F(Texts, KeysAreOnlyReplacedByOnesThatSaySomething) {
  TextParser* parser = NewParser(true);
  parser->ChangeKey("_LOST", "Perdu");
  EXPECT_EQ(log.Count("key state null ?"), 1);
  parser->Build();
  parser->ChangeKey(parser->GetKey());  // the same one, but it was never shown
  parser->ChangeKey("", "");
  parser->ChangeKey(ServerKey{"_KEY_WITHOUT_TEXT", ""});
  parser->LoadText();
  EXPECT_EQ(Shown(parser), "Perdu");
  parser->SetKeyToEmpty();
  parser->LoadText();
  EXPECT_EQ(Shown(parser), "");

  TextParser* fixed = NewParser(false);
  fixed->ChangeKeyNoCheck("", "");
  fixed->LoadText();
  EXPECT_EQ(Shown(fixed), " ");
}

TEST_F(Texts, FollowTheLanguage) {
  RegisterTexts(zolvek::system::scene::Registration::Current());
  engine::Text* ok = skin::Label(page, {}, {}, {"_BTN_OK", "D'accord"});
  TextParser* greeting = NewParser(true);
  greeting->ChangeDynamicKeyAndLoad("_HELLO", "Bonjour {0}", {"Alwen"});
  TextParser* hidden = NewParser(true);
  hidden->ChangeDynamicKeyAndLoad("_HELLO", "Bonjour {0}", {"Jorn"});
  hidden->Owner()->SetActive(false);
  engine::Text* name = skin::Label(page, {}, {}, {"_NAME", "Nom"});
  name->SetText("Corvin");
  TextParser* withoutKey = DynamicText(NewText());
  withoutKey->SetHardText("Corvin");
  engine.Step(0.1f);
  EXPECT_EQ(ok->GetText(), "D'accord");

  language->ChangeTo({{"_BTN_OK", "Ok"}, {"_HELLO", "Hello {0}"}, {"_NAME", "Name"}});
  EXPECT_EQ(ok->GetText(), "Ok");
  EXPECT_EQ(Shown(greeting), "Hello Alwen");
  EXPECT_EQ(name->GetText(), "Corvin");
  EXPECT_EQ(Shown(withoutKey), "Corvin");
  EXPECT_EQ(Shown(hidden), "Hello Jorn");
  hidden->SetHardText("Corvin");  // a screen is filled before it opens
  hidden->Owner()->SetActive(true);
  EXPECT_EQ(Shown(hidden), "Corvin");
}

TEST_F(Texts, OnAScreenThatWasNeverOpenedFollowTheLanguage) {
  engine::Text* text = NewText();
  text->Owner()->AddWith<TextParser>([](TextParser& parser) { parser._key = {"_YES", "Oui"}; });
  text->Owner()->SetActive(false);
  language->ChangeTo({{"_YES", "Ja"}});
  text->Owner()->SetActive(true);
  EXPECT_EQ(text->GetText(), "Ja");
}

TEST_F(Texts, ShowAPlayersWordsLetterForLetter) {
  const std::string name = R"x(<size=400>[cash] {1} (VALUE*2) a\nb <#60>)x"
                           "\nBob";
  TextParser* parser = NewParser(true);
  parser->ChangeDynamicKeyAndLoad("_DARES", "{0} mise {1} [cash]", {Verbatim(name), "5"});
  engine::Text *shown = parser->GetTextComponent(), *plain = NewText();
  plain->SetPlain(true);
  plain->SetText(name + " mise 5 or");
  EXPECT_EQ(shown->LetterCount(), plain->LetterCount());
  EXPECT_NEAR(shown->PreferredWidth(), plain->PreferredWidth(), 4);
}

}  // namespace
