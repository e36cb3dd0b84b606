#pragma once
#include <deque>
#include <string>

#include "engine/ui/immediate.hpp"

// Shows the last ten lines given to it, over every screen.
class FDebugMgr : public engine::ImmediatePanel {
 public:
  void AddLog(std::string str);
  void ClearLog();
  std::string Text() const;  // always ten lines, the oldest first

  void OnCreate() override;
  void OnGui(engine::ImmediateGui& gui) override;

 private:
  std::deque<std::string> _debugStr;
};

// Lines for the panel, which is made when the first one comes.
namespace FDebug {

void Log(const std::string& str, bool clear = false);

}  // namespace FDebug
