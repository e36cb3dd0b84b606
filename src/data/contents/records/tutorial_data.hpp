#pragma once
#include <set>

#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

struct TutorialObjectiveData {
  int32_t Id = 0;
  std::string Slug;
  int32_t Target = 0;

  void Read(const engine::ValueTable& table) { ReadFields(table, {{"slug", Slug}, {"target", Target}}); }
};

// How far the player has come with what the tutorial teaches.
struct TutorialData {
  std::map<int32_t, TutorialObjectiveData> Objectives;
  std::map<int32_t, int32_t> CurrentPlayerProgress;  // by objective
  std::set<int32_t> Completed, MaxCompleted;

  void Read(const engine::ValueTable& table);
};

}  // namespace AshvarKradel::Contents
