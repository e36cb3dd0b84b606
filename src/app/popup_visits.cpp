#include "app/popup_visits.hpp"

#include "app/pictures.hpp"
#include "engine/object/engine.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::app {

using namespace ui::popup;

static void SaveOpened(Visitor& visitor, const char* name) {
  visitor.Play(0.4f);
  visitor.Save(name);
}

static void PressBackKey(Visitor& visitor) {
  engine::Input& input = engine::Engine::Current().GetInput();
  input.Press(engine::Key::Escape);
  visitor.Play(0.05f);
  input.Release(engine::Key::Escape);
  visitor.Play(0.3f);
}

void VisitPopups(Visitor& visitor) {
  Ask({"", "Voulez-vous ajouter {0} à votre liste d’amis ?"}, {}, {"Lysandre"});
  SaveOpened(visitor, "popup-question");
  TellNoAnswerFromServer();
  SaveOpened(visitor, "popup-no-answer");
  Tell({"",
        "Cette carte coûte 120 [vorn].\\nVous la gardez pour toujours : elle entre dans votre collection, "
        "et vous pouvez la mettre dans tous vos decks, la faire monter de niveau et lui donner des objets."});
  SaveOpened(visitor, "popup-long");
  PressBackKey(visitor);
  ShowWait({"", "Connexion en cours"});
  SaveOpened(visitor, "popup-wait");
  ShowWait();
  SaveOpened(visitor, "popup-wait-silent");
  HideWait();
  visitor.Play(0.3f);
}

}  // namespace zolvek::app
