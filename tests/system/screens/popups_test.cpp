/*
 * Checks the popups that ask, tell or make the player wait, from what can be read on them to when
 * their answers are carried out. Tests open a popup, press a button by its label or use the back
 * key, then run frames, because closing takes time and an answer normally follows it. The approve
 * popup has a single view, which successive questions share, so several tests act while an earlier
 * question is still closing. The answers counter records which actions really ran.
 */
#include "system/screens/popups.hpp"

#include "engine/controls/button.hpp"
#include "engine/ui/text.hpp"
#include "support/world.hpp"
#include "system/input/back_button_system.hpp"
#include "system/screens/popups/buttons_popup.hpp"
#include "system/screens/popups/popup_approve.hpp"
#include "system/screens/popups/popup_invalid_client_version.hpp"
#include "system/screens/popups/popup_wait.hpp"
#include "system/sounds/sound_player_system.hpp"

using namespace zolvek::ui::popup;
using approve::InfosPopupApprove;

namespace {

struct Popups : testing::Test, engine::Object {
  World world;
  int answers = 0;

  Popups() {
    zolvek::system::RegisterBackButton(world.Registration());
    zolvek::system::sounds::RegisterSounds(world.Registration());
    RegisterPopups(world.Registration());
    world.Launch(zolvek::system::scene::BootContext());
    world.Run();
  }
  void Answer() { ++answers; }
  // Opens the next question from within the answer to the last one, the case in which closing and
  // opening meet.
  void AskAgain() {
    ++answers;
    Ask({"", "Encore ?"}, {this, &Popups::Answer});
  }
  void Leave() { world.Switcher()->SwitchToContext(zolvek::system::scene::LoginContext()); }
  // Throws from inside an answer, to check that the popup still closes.
  void Fail() { throw std::runtime_error("the shop has closed"); }

  approve::PopupApprove& View() { return zolvek::system::Get<approve::ControllerPopupApprove>()->View(); }
  bool IsOpen() { return View()._canvasSceneObject->IsActive(); }
  // What can be read, from top to bottom.
  std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    if (IsOpen())
      for (auto* text : View()._canvasSceneObject->GetAll<engine::Text>())
        if (!text->GetText().empty()) texts.push_back(text->GetText());
    return texts;
  }
  // Presses the button directly and not through a touch, so it also works while the popup is
  // closing. Each button visited needs a label, as its text is read without a check.
  void Click(const std::string& label) {
    for (auto* button : View()._canvasSceneObject->GetAll<engine::Button>())
      if (button->_label->GetText() == label) return button->Click();
    ADD_FAILURE() << "there is no button " << label;
  }
};
using Words = std::vector<std::string>;

TEST_F(Popups, AKindOfQuestionWithMoreInItKeepsTheButtonsAndHearsOfItsEnd) {
  struct WithPicture : approve::PopupApprove {
    bool showsPicture = true;
    void Close() override {
      PopupApprove::Close();
      showsPicture = false;
    }
  };
  auto* popup = View().Owner()->Add<WithPicture>();
  // The derived popup borrows the canvas, content and buttons of the existing view. The buttons
  // must also point back to it, or their presses would go to the plain popup and the overridden
  // Close() would not run.
  popup->_canvasSceneObject = View()._canvasSceneObject;
  popup->_content = View()._content;
  popup->_buttons = View()._buttons;
  popup->_buttons->_popupApprove = popup;
  InfosPopupApprove question{{"", "Sacrifier ?"}};
  question.AddOkButton().ApproveButton->ButtonAction = {this, &Popups::Answer};
  popup->BuildForPopupApprove(question);
  popup->Open();
  // With Ok as the only button, the back key counts as pressing it.
  world.PressBack();
  world.Run();
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(popup->showsPicture || IsOpen());
}

TEST_F(Popups, DoWhatWasAnsweredOnceTheyHaveGone) {
  Ask({"", "Ajouter {0} ?"}, {this, &Popups::Answer}, {"Lysandre"});
  EXPECT_EQ(Texts(), (Words{"Ajouter Lysandre ?", "Non", "Oui"}));
  Click("Oui");
  // Three frames are too few for the popup to close, so the answer must still be waiting.
  world.Run(3);
  EXPECT_EQ(answers, 0);
  world.Run();
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(IsOpen());

  Ask({"", "Sûr ?"}, {this, &Popups::Answer});
  Click("Oui");
  // The count stays at 1 because Non replaces the Oui that was still waiting. In the next case the
  // back key does not replace it, and the count becomes 2.
  Click("Non");  // the last one counts
  world.Run();
  EXPECT_EQ(answers, 1);

  Ask({"", "Sûr ?"}, {this, &Popups::Answer});
  Click("Oui");
  world.PressBack();  // it is answered already
  world.Run();
  EXPECT_EQ(answers, 2);

  TellNoAnswerFromServer({this, &Popups::Fail});
  EXPECT_EQ(Texts(), (Words{"Aucune réponse du serveur", "Ok"}));
  Click("Ok");
  world.Run();
  EXPECT_FALSE(IsOpen());
}

TEST_F(Popups, StayForTheNextQuestion) {
  Ask({"", "Sûr ?"}, {this, &Popups::AskAgain});
  Click("Oui");
  world.Run(40);
  EXPECT_EQ(Texts(), (Words{"Encore ?", "Non", "Oui"}));
  Click("Oui");
  // Opening another message delivers the waiting answer at once: the count is 2 before any frame
  // has run. The frames after that show that the close begun by Oui does not take the new message
  // away.
  TellNoAnswerFromServer();  // before the answer was heard
  EXPECT_EQ(answers, 2);
  world.Run(40);
  EXPECT_EQ(Texts(), (Words{"Aucune réponse du serveur", "Ok"}));
}

TEST_F(Popups, SpeakWhereTheLastAnswerHasLed) {
  Ask({"", "Partir ?"}, {this, &Popups::Leave});
  Click("Oui");
  // Delivers the waiting Leave(), which switches the context while this message is opening. The
  // message must then be readable in the login context.
  TellNoAnswerFromServer();
  world.Run(60);
  EXPECT_EQ(world.Switcher()->GetCurrentContextScenes(), &zolvek::system::scene::LoginContext());
  EXPECT_EQ(Texts(), (Words{"Aucune réponse du serveur", "Ok"}));
}

TEST_F(Popups, AreDeclinedWithTheBackKey) {
  Ask({"", "Sûr ?"}, {this, &Popups::Answer});
  // On a question the key declines, so the action does not run. On the message below, which has
  // one button, the same key runs its action.
  world.PressBack();
  world.Run();
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(answers, 0);
  Tell({"", "Bravo"}, {}, {this, &Popups::Answer});
  world.PressBack();
  world.Run();
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(answers, 1);
  world.PressBack();  // now it is the game's again
  EXPECT_EQ(Texts()[0], "Etes vous sur de vouloir quitter le jeu ?");
}

TEST_F(Popups, MayHaveAButtonThatLeavesThemOpen) {
  InfosPopupApprove infos{{"", "Copier le code ?"}};
  infos.AddOkButton().ApproveButton->ButtonAction = {this, &Popups::Answer};
  infos.ApproveButton->ShouldClosePopup = false;
  ShowApprove(infos);
  // This button leaves the popup open, so there is no closing to wait for and its action runs
  // within the click.
  Click("Ok");
  EXPECT_EQ(answers, 1);
  world.Run();
  EXPECT_TRUE(IsOpen());
}

TEST_F(Popups, GrowWithTheirText) {
  auto paper = [&] {
    world.Run(40);
    return View()._buttons->Owner()->WorldCorners();
  };
  Tell({"", "Bravo"});
  // Each call of paper() runs 40 frames, so the two corners are read at different moments. The
  // difference is a height only because the paper has come to rest by then.
  float shortOne = paper().topLeft.y - paper().bottomLeft.y;
  std::string longText;
  // Sixty times 14 characters gives a text of 840.
  for (int i = 0; i < 60; ++i) longText += "quelques mots ";
  Tell({"", longText});
  float longOne = paper().topLeft.y - paper().bottomLeft.y;
  EXPECT_GT(longOne, shortOne + 500);
  auto* text = View()._canvasSceneObject->GetAll<engine::Text>()[0];
  // The text keeps its styled size, so it is the paper that grows and not the letters that shrink.
  EXPECT_FLOAT_EQ(text->ShownSize(), text->Style().size);
  EXPECT_GT(View()._buttons->_approveButton->Owner()->WorldCorners().bottomLeft.y, paper().bottomLeft.y);
}

TEST_F(Popups, CoverTheScreenWhileSomethingIsUnderWay) {
  PopupWait& view = zolvek::system::Get<zolvek::controller::PopupWaitUIController>()->View();
  auto& data = world.engine.Assets().Shared<zolvek::ui::controller::PopupWaitServerScenesData>();
  Wait wait = ShowWait({"", "Chargement"});
  // Changes the shared data only. The background and the loading sign go on as before until the
  // scene is shown again and reads the two false flags.
  data.SetupPopup({"", "Connexion"}, false, false, {this, &Popups::Answer});
  EXPECT_TRUE(view._canvasSceneObject->IsActive());
  EXPECT_TRUE(view._backGround->IsRunning());
  EXPECT_TRUE(view._loadingSceneObject->IsActive());
  world.Show(WaitPopupScene());
  EXPECT_FALSE(view._backGround->IsRunning());
  EXPECT_FALSE(view._loadingSceneObject->IsActive());
  // The popup takes the key, so the question about quitting does not open.
  world.PressBack();
  EXPECT_FALSE(IsOpen());
  wait.Hide();
  EXPECT_FALSE(view._canvasSceneObject->IsActive());
  EXPECT_EQ(answers, 1);
}

TEST_F(Popups, LeadToAnUpdateOnlyWhenThereIsOne) {
  using zolvek::ui::controller::PopupInvalidClientVersionServerScenesData;
  auto& data = world.engine.Assets().Shared<PopupInvalidClientVersionServerScenesData>();
  EXPECT_TRUE(data.UpdateUrl.starts_with("market://details?id="));
  engine::SceneObject* object = engine::NewSceneObject("popup");
  auto* view = object->Add<zolvek::ui::mainmenu::PopupInvalidClientVersionCanvas>();
  view->_sceneParameters = &data;
  view->_showButton = object->Add<engine::Button>();
  for (const char* url : {"", "https://example.com"}) {
    // The view holds a pointer to the shared data, so the new address is seen by the next Build().
    // An empty one must leave the button disabled.
    data.UpdateUrl = url;
    view->Build();
    EXPECT_EQ(view->_showButton->IsInteractable(), *url != 0);
  }
}

}  // namespace
