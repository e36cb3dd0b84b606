#pragma once
#include <functional>
#include <string>
#include <vector>

namespace engine {

// The achievements that the phone keeps for its user. Each call answers in every case, at once or later, on
// the main thread. Here the user is the one of the phone's game account, and no report is taken.
struct PhoneAchievements {
  struct Achievement {
    std::string id;
    bool completed = false;
  };
  virtual ~PhoneAchievements();

  virtual void Authenticate(std::function<void(bool success)> done);
  virtual bool IsAuthenticated() const;
  virtual void ReportProgress(const std::string& /*id*/, double /*percent*/,
                              std::function<void(bool success)> done) {
    done(false);
  }
  virtual void Load(std::function<void(const std::vector<Achievement>&)> done) { done({}); }
  virtual void ShowScreen() {}
};

}  // namespace engine
