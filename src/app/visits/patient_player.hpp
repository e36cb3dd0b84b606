#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "app/visits/hand.hpp"
#include "engine/names.hpp"

namespace zolvek::app {

// A hand with time: it waits until a player could do what it is told, and throws when they never can. Things
// are named as for the hand. Tests and visits turn the frames, each in their own way.
class PatientPlayer {
 public:
  static constexpr double kPatience = 60;  // seconds of the game's clock
  using Condition = std::function<bool()>;
  enum class Way { Guest, Nickname, GooglePlay, Facebook };
  static constexpr const char *kNickname = "Mirelle", *kPassword = "sept-de-pique",
                              *kMail = "mirelle@lac.example";

  virtual ~PatientPlayer() = default;

  void Wait(double seconds);             // the clock stands still while a server is waited for
  void WaitImpatiently(double seconds);  // it does not
  void WaitFor(std::string_view thing);  // until it is seen
  void WaitUntil(std::string_view what, const Condition& isSo, double patience = kPatience);

  void Tap(std::string_view control);
  bool TapIfThere(std::string_view control);  // now
  void Write(std::string_view field, const std::string& text);
  void Slide(std::string_view slider, float part);
  void PressBackKey();

  // Ways are in canvas units, Y down. The finger rests before it lets go, but not in a swipe.
  void Drag(std::string_view thing, engine::Vector2 way);
  void Swipe(std::string_view thing, engine::Vector2 way);
  void ScrollTo(std::string_view thing);  // pages through the lists within reach, until it is seen

  // From anywhere: through the log-in, past what opens with the menu, out of pages, popups and matches.
  void GoHome(Way way = Way::Guest);
  bool IsAtHome() const;  // the home page is there, and nothing lies over it
  void FillInRegistration();

  Hand hand;

 protected:
  static constexpr float kFrame = 1 / 60.f;
  // Turns frames until the condition holds, with a clock that stands still while a server is waited for.
  // False when a server takes too long.
  virtual bool TurnUntil(const Condition& isSo) = 0;
  virtual void TurnFrame();  // whatever is waited for
  bool ComesTrue(const Condition& isSo, double patience = kPatience);
  virtual std::string Story() const;  // what is told with a failure

 private:
  void WaitToTap(std::string_view control);
  void Pull(std::string_view thing, engine::Vector2 way, double rest);
  void MoveFinger(engine::Vector2 from, engine::Vector2 to, double rest);
  bool PageThrough(engine::ScrollView* list, float direction, std::string_view thing);
};

}  // namespace zolvek::app
