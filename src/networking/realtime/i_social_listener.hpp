/*
 * Declares the calls by which the link to the social server reports back on connection and login,
 * clan messages, challenges and team requests. Every call is pure virtual, so a listener
 * implements even those it has no use for. Lists, texts and notices come by const reference:
 * whoever needs them after the call keeps a copy.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/value.hpp"

namespace AshvarKradel::messaging {
// A declaration is enough for the shared_ptr parameters below; a listener that looks into a
// message needs the full type.
class MessageProxy;
class MessageTeamRequestProxy;
}  // namespace AshvarKradel::messaging

namespace AshvarKradel::Networking::sfs2x {

// Is told what the social server says. A notice is none where the link had nothing to report.
struct ISocialListener {
  virtual ~ISocialListener() = default;
  virtual void OnConnectionLost(const engine::Value& notice) = 0;
  virtual void OnLoginSuccess(const std::string& zone, const engine::Value& notice) = 0;
  virtual void OnLoginFailed(const std::string& zone, const std::string& reason,
                             const engine::Value& notice) = 0;
  // ITeamMessageReader puts null in its list for an unknown kind, so check an element before using
  // it.
  virtual void OnReceiveTeamMessages(
      const std::vector<std::shared_ptr<messaging::MessageProxy>>& messages) = 0;
  virtual void OnCreateChallengeSuccess() = 0;
  virtual void OnCreateChallengeFailed() = 0;
  virtual void OnChallengeAlreadyWaiting() = 0;
  virtual void OnPrepareChallenge() = 0;
  virtual void OnChallengeReady(int challengeId) = 0;
  virtual void OnjoinChallengeFailed() = 0;
  // Names the challenge by its owner's player id, as SendAcceptChallenge does, and not by the
  // challengeId of OnChallengeReady.
  virtual void OnChallengeRemove(int ownerPlayerId) = 0;
  virtual void onCancelChallengeSuccess() = 0;
  virtual void onCancelChallengeFailed() = 0;
  virtual void OnAcceptTeamRequestSuccess() = 0;
  virtual void OnAcceptTeamRequestFailed() = 0;
  virtual void OnRejectTeamRequestSuccess() = 0;
  virtual void OnRejectTeamRequestFailed() = 0;
  virtual void OnRemoveTeamRequestMessage(int messageId) = 0;
  virtual void OnUpdateTeamRequestMessage(
      const std::shared_ptr<messaging::MessageTeamRequestProxy>& message) = 0;  // null: of another kind
};

}  // namespace AshvarKradel::Networking::sfs2x
