#include "app/visits/tour.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::app {

static void SeeAccount(Visitor& visitor) {
  visitor.Tap("_HOME_SETTINGS");
  for (auto [button, picture] : {std::pair{"_LINK_ACCOUNT", "account-links"},
                                 {"_MY_NICKNAME", "account-nickname"},
                                 {"_MY_PASSWORD", "account-password"},
                                 {"_MY_MAIL", "account-mail"}}) {
    visitor.Tap(button);
    visitor.Save(picture);
    visitor.Tap("back");
  }
}

static void SeeSharedPopups(Visitor& visitor) {
  using namespace ui::popup;
  Ask({"", "Voulez-vous ajouter {0} à votre liste d’amis ?"}, {}, {"Lysandre"});
  visitor.SaveStrip("popup-opens", 0.25);
  visitor.Save("popup-question");
  TellNoAnswerFromServer();
  visitor.Save("popup-no-answer");
  Tell({"",
        "Cette carte coûte 120 [vorn].\\nVous la gardez pour toujours : elle entre dans votre collection, "
        "et vous pouvez la mettre dans tous vos decks, la faire monter de niveau et lui donner des objets."});
  visitor.Save("popup-long");
  visitor.PressBackKey();

  Wait wait = ShowWait({"", "Connexion en cours"});
  visitor.Save("popup-wait");
  wait = ShowWait();
  visitor.Save("popup-wait-silent");
}

void VisitMenu(Tour& tour) {
  tour.FromHome("menu/account", SeeAccount);
  tour.FromHome("menu/popups", SeeSharedPopups);
}

}  // namespace zolvek::app
