#pragma once
#include <string>
#include <vector>

#include "engine/names.hpp"

// What is wrong with the screen as it is now: one line for each finding.
namespace zolvek::app {

class Sight;
using Findings = std::vector<std::string>;

Findings TextsThatDoNotFit(const Sight& sight);  // cut with "…", or running out of their box
Findings KeysShownRaw(const Sight& sight);       // "_PLAY_NOW" in place of words, or a "{0}" not filled in
Findings ButtonsThatLeadNowhere(const Sight& sight);  // a finger reaches them, and nothing is bound to them

std::string NameOf(const engine::SceneObject* object);  // for people, and mostly for a hand too
std::string WithoutTags(std::string text);
std::string DescribeScreen();  // what can be tapped and read

}  // namespace zolvek::app
