#pragma once
#include <memory>
#include <vector>

#include "engine/base/value.hpp"

namespace AshvarKradel::messaging {
class MessageProxy;
class MessageTeamRequestProxy;
}  // namespace AshvarKradel::messaging

namespace AshvarKradel::Networking::sfs2x {

// A number with a fraction; servers send it in either width.
inline float GetFloat2(const engine::Value& sfsObj, std::string_view value) {
  const engine::Value& entry = sfsObj[value];
  return entry.GetKind() == engine::Value::Kind::Float ? entry.AsFloat() : float(entry.AsDouble());
}

// Makes clan messages of what the social server sends. Whoever knows the messages registers one.
struct ITeamMessageReader {
  virtual ~ITeamMessageReader() = default;
  // One for each, null where its kind is unknown. No list gives no messages.
  virtual std::vector<std::shared_ptr<messaging::MessageProxy>> ReadMessages(const engine::Value& list) = 0;
  // Null when it is a message of another kind.
  virtual std::shared_ptr<messaging::MessageTeamRequestProxy> ReadTeamRequest(
      const engine::Value& message) = 0;
};

}  // namespace AshvarKradel::Networking::sfs2x
