#pragma once
#include "collection/page/sheet.hpp"
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "system/text/server_key.hpp"

namespace zolvek::ui::collection::card {

ServerKey DeckName();  // takes the slot

// The deck chooser: a line for each of the player's decks.
class PopupDecks : public Sheet {
 public:
  engine::Event<int32_t /*slot*/> OnDeckChosen;
  engine::Ref<engine::ScrollView> _decksContainer;  // set in the scene

  void Build() override;
  void Refresh();  // while it is open
  void Choose(int32_t slot);
};

PopupDecks* MakePopupDecks(engine::Parent parent, const engine::Place& place, engine::SceneObject* grid);

}  // namespace zolvek::ui::collection::card
