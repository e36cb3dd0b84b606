#pragma once
#include "engine/base/value.hpp"
#include "networking/agreed/animation_ids.hpp"

namespace server::referee {

using enum AshvarKradel::AnimationId;

// What a client is to show: sequences that follow each other, of records that play together.
class Script {
 public:
  using Keys = std::initializer_list<engine::ValueTable::Entry>;

  void BeginSequence(int32_t milliseconds);
  engine::ValueTable& Add(AshvarKradel::AnimationId kind, Keys keys = {});  // to the latest sequence
  void Append(const Script& other);

  const engine::ValueList& Sequences() const { return _sequences; }
  double Seconds() const { return _milliseconds / 1000.0; }

 private:
  engine::ValueList _sequences;
  int32_t _latest = 0, _milliseconds = 0;
};

}  // namespace server::referee
