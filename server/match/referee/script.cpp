/*
 * Builds the timed sequences that clients play back, and adds up how long they last. Add writes to
 * the latest sequence, so BeginSequence has to come first, also after an Append, which leaves
 * _latest as it was.
 */
#include "server/match/referee/script.hpp"

namespace server::referee {

void Script::BeginSequence(int32_t milliseconds) {
  _sequences.push_back(engine::Value::List());
  _latest = milliseconds;
  _milliseconds += milliseconds;
}

engine::ValueTable& Script::Add(AshvarKradel::AnimationId kind, Keys keys) {
  engine::ValueTable record{{"id", int32_t(kind)}, {"time", _latest}};
  for (auto& [key, value] : keys) record.Set(key, value);
  return _sequences.back().AsList().emplace_back(std::move(record)).AsTable();
}

void Script::Append(const Script& other) {
  _sequences.insert(_sequences.end(), other._sequences.begin(), other._sequences.end());
  _milliseconds += other._milliseconds;
}

}  // namespace server::referee
