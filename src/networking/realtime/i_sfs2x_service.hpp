#pragma once
#include <cstdint>
#include <string>

#include "engine/routine/event.hpp"

namespace AshvarKradel::Networking::sfs2x {

struct ISocialListener;

struct SocialServerSettings {
  std::string Host;
  int TCPPort = 0, WebsocketPort = 0;
  int BlueboxPort = 0, PollingRate = 0;  // of the way over HTTP
  std::string UserToken;                 // the player's, to log in with
  int WaitNoResponseSeconds = 0;         // of silence, then the link asks whether the server is there
  int WaitResponseSeconds = 0;           // for the answer
};

// The link to the social server: clan chat and clan challenges.
struct ISfs2XService : SocialServerSettings {
  virtual ~ISfs2XService() = default;

  virtual void AddListener(
      ISocialListener* internalListener) = 0;  // an engine object, for as long as it lives
  virtual void ConnectToSmartfox() = 0;
  virtual void DisconnectSmartfox() = 0;
  virtual void Login() = 0;
  virtual bool IsConnected() const = 0;
  virtual bool IsLogged() const = 0;

  virtual void SendMessageToClan(const std::string& message) = 0;
  virtual void SendLastMessageIDSeen(int lastMessageID) = 0;
  virtual void SendRequestEntityCreate(int entityID) = 0;
  virtual void SendRequestEntityGive(int64_t requestEntityID) = 0;
  virtual void SendCreateChallenge(const std::string& challengeText) = 0;
  virtual void SendCancelChallenge() = 0;
  virtual void SendAcceptChallenge(int challengeOwnerPlayerID) = 0;
  virtual void AcceptTeamRequest(int teamRequestId) = 0;
  virtual void RejectTeamRequest(int teamRequestID) = 0;

  virtual int GetTeamMembersCount() const = 0;  // in the room now
  virtual engine::Event<>& OnUserEnterRoomEvent() = 0;
  virtual engine::Event<>& OnUserExitRoomEvent() = 0;
};

}  // namespace AshvarKradel::Networking::sfs2x
