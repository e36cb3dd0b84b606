/*
 * Loads the client's texts from a test server and follows the language, the number of calls and
 * the change messages through good, broken and late replies. The fixture joins the service to a
 * message hub and counts the changes; the tests drive the loading routine by stepping the engine.
 * The last test looks at the texts that come with the game's data instead.
 */
#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/texts/client_text_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/platform/platform.hpp"
#include "engine/storage/preferences.hpp"
#include "engine/text/fonts.hpp"
#include "support/log_recorder.hpp"
#include "support/online.hpp"
#include "support/peers/raw_server.hpp"
#include "system/registry/message_hub.hpp"
#include "system/registry/registry.hpp"
#include "system/text/message_language_change.hpp"

using namespace AshvarKradel;
using Texts::ClientTextService;

namespace {

struct ClientTexts : testing::Test, engine::Object {
  Online online;
  zolvek::system::MessageHub hub;
  ClientTextService* texts = online.Add<ClientTextService>();
  int changes = 0;

  ClientTexts() {
    // The language is kept in the preferences, so a choice left by an earlier test would otherwise
    // decide this one.
    engine::preferences::Delete(ClientTextService::PLAYER_PREFS_LANGUAGE);
    zolvek::system::Register<zolvek::system::MessageHub>(&hub);
    hub.Subscribe<MessageLanguageChange>(this, &ClientTexts::Count);
    online.Start();
    texts->SetUrl(online.server.Url() + "i18n/toXML.php");
  }
  void Count(const MessageLanguageChange&) { ++changes; }
  // Returns once the routine has ended, whether texts came or not.
  void Load(const std::string& language) {
    engine::RoutineHandle load = texts->DownloadAndLoad(language);
    EXPECT_TRUE(StepUntil([&] { return !load.Running(); }));
  }
  std::string Yes() { return texts->GetClientText("_OUI", "Oui"); }
};

TEST_F(ClientTexts, ComeInTheChosenLanguage) {
  EXPECT_EQ(Yes(), "Oui");
  Load("de");
  EXPECT_EQ(Yes(), "Ja");
  EXPECT_EQ(texts->GetClientLanguage(), "de");
  EXPECT_EQ(changes, 1);
  // A placeholder may be used more than once, and an argument without a value is written as NULL.
  EXPECT_EQ(texts->GetClientText("_UNKNOWN", "{0}, {1}, {0}", {"Jorn", std::nullopt}), "Jorn, NULL, Jorn");

  texts->DownloadAndLoad("it");  // the last choice counts
  Load("es");
  // Gives a late "it" reply time to arrive; it may neither replace the Spanish texts nor count as
  // a change.
  online.Run(0.1);
  EXPECT_EQ(Yes(), "Sí");
  EXPECT_EQ(changes, 2);
}

TEST_F(ClientTexts, StayWhenTheirPageCantBeRead) {
  using server::Fault;
  Load("de");
  // Calls() hands over the calls since it was last asked, so this drops those of the "de" load.
  online.server.Calls();
  for (Fault fault : {Fault::Refuse, Fault::Cut, Fault::Garbage}) {
    online.server.faults.Next(fault, {}, ClientTextService::MAX_TRY_COUNT);
    Load("ru");
    // One load makes five tries before it gives up, and the old texts and language stay together.
    EXPECT_EQ(online.server.Calls().size(), 5);
    EXPECT_EQ(Yes(), "Ja");
    EXPECT_EQ(texts->GetClientLanguage(), "de");
  }
  EXPECT_EQ(changes, 1);
  // One fault fewer than there are tries: the last try gets through.
  online.server.faults.Next(Fault::Refuse, {}, ClientTextService::MAX_TRY_COUNT - 1);
  Load("ru");
  EXPECT_EQ(Yes(), "Да");
}

TEST_F(ClientTexts, AreAskedForAgainInTheMenuUntilSomeHaveCome) {
  engine::preferences::Set(ClientTextService::PLAYER_PREFS_LANGUAGE, "de");
  online.switches->isInMenu = false;
  // Enough for two whole loads to fail: one outside the menu, one in it. The third gets a good
  // page.
  online.server.faults.Next(server::Fault::Garbage, {}, 2 * ClientTextService::MAX_TRY_COUNT);
  texts->DownloadAndLoadClientLanguage();
  online.Run(60);
  EXPECT_EQ(online.server.Calls().size(), 5) << "not on the way there";
  online.switches->isInMenu = true;
  // In the menu a new load of five tries starts within 9 seconds, and the next one within the 3
  // after that, so failed loads are spaced out.
  online.Run(9);
  EXPECT_EQ(online.server.Calls().size(), 5);
  online.Run(3);
  EXPECT_EQ(Yes(), "Ja");
  online.Run(60);
  // The one call is the load that succeeded; with texts at hand nothing more is asked.
  EXPECT_EQ(online.server.Calls().size(), 1);
}

TEST_F(ClientTexts, AreReadFromAnyPageThatHasThem) {
  struct Page {
    const char *body, *yes;
  };
  std::string body;
  RawServer other([&](const std::string&) { return RawServer::Reply(200, body); });
  texts->SetUrl(other.Url("/texts"));
  for (const Page& page : {
           // The strings element is found below the root, its children may have any tag, the later
           // of two equal keys wins, and the text of nested tags is joined. A page without strings
           // changes nothing, while an empty strings element is a valid page and clears the texts,
           // so the default comes back.
           Page{"<a><b/><strings><x key='_OUI'>Yep</x><y key='_OUI'>Y<i>e</i>s &amp; more</y></strings></a>",
                "Yes & more"},
           Page{"<a><text key='_OUI'>No strings</text></a>", "Yes & more"},
           Page{"<a><strings/></a>", "Oui"},
       }) {
    body = page.body;
    Load("us");
    EXPECT_EQ(Yes(), page.yes) << page.body;
  }
}

struct Phone : engine::Platform {
  std::string language;
  std::string SystemLanguage() const override { return language; }
};

TEST_F(ClientTexts, BeginInThePhonesLanguage) {
  Phone phone;
  engine::Platform::Use(&phone);
  // Languages without texts of their own fall back to a related one or to "us". Chinese also needs
  // a font that can show it.
  for (auto [language, code] : {std::pair{"German", "de"},
                                {"Catalan", "es"},
                                {"Estonian", "us"},
                                {"Chinese", engine::CanShow(U'中') ? "cn" : "us"}}) {
    engine::preferences::Delete(ClientTextService::PLAYER_PREFS_LANGUAGE);
    phone.language = language;
    EXPECT_EQ(texts->GetClientLanguage(), code);
    phone.language = "Russian";  // from then on it is the player's own
    EXPECT_EQ(texts->GetClientLanguage(), code);
  }
  // The phone is a local of this test and must not stay in use after it.
  engine::Platform::Use(nullptr);
}

TEST_F(ClientTexts, OfTheGamesDataStayUntilOthersCome) {
  auto* data = online.Add<Data::DataService>();
  auto* names = online.Add<Texts::TextService>();
  online.Start();
  Contents::GetDataResponseData startUpData;
  startUpData.Texts = {{7, "Ondine"}};
  data->OnDataReceived(startUpData);
  // Data without texts is not the same as data with an empty list: the names from the first
  // delivery must survive it.
  startUpData.Texts.reset();
  data->OnDataReceived(startUpData);
  EXPECT_EQ(names->GetText(7, "?"), "Ondine");
  EXPECT_EQ(names->GetText(8, "?"), "?");
}

}  // namespace
