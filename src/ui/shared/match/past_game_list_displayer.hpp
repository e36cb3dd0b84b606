#pragma once
#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "skin/words.hpp"
#include "system/names.hpp"
#include "ui/shared/match/entrance.hpp"

namespace zolvek::ui::card {
class SmallCard;
}

namespace zolvek::ui::pastgamepreview {

class PastGameListDisplayer;
using PastCards = std::vector<PastGameElementInfo>;
std::optional<int> DamageDealtBy(const PastCards& cards);  // none when it isn't known

// A card of a finished match, over how it did.
class PastGameCardElement : public engine::Component {
 public:
  // set in the template
  engine::Ref<card::SmallCard> _card;
  engine::Ref<TextParser> _outcome;
  engine::Ref<engine::Text> _outcomeText, _damages;
  engine::Ref<engine::SceneObject> _wantedMark;
  engine::Ref<entrance::Animation> _move, _fade;

  void Build(PastGameListDisplayer* list, const PastGameElementInfo& info);
  void Animate(float delay);
  void OpenCard();

 private:
  void ShowCard();
  void ShowOutcome();

  engine::Ref<PastGameListDisplayer> _list;
  PastGameElementInfo _info;
};

// The cards of one side, which arrive one after another.
class PastGameListDisplayer : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _parent;
  engine::Ref<engine::SceneObject> _damageLegend, _wantedLegend;  // one at a time
  engine::Ref<engine::Text> _damage;                              // of all
  float _timeIndexMultiplier = 0.1f;                              // seconds

  engine::Event<const std::string& /*cardId*/> ClickOnCard;

  void Build(const PastCards& cards);
  void Selected(const std::string& cardId) { ClickOnCard(cardId); }
};

inline constexpr skin::Words kDamageDealt{"_RESULT_DAMAGE_DEALT", "\U0001F5E1\uFE0E dégâts infligés"};
inline constexpr float kPastCardsHeight = 416;
PastGameListDisplayer* MakePastCards(engine::Parent parent, float y, const skin::Words& title);

}  // namespace zolvek::ui::pastgamepreview
