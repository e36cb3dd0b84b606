/*
 * Declares the operation that links a player to a phone's push token. It owns copies of all its
 * inputs, so whoever launches it may change or drop their own while the request is under way.
 */
#pragma once
#include "data/notifications/i_notification_service.hpp"
#include "networking/operation/operation.hpp"

namespace AshvarKradel::Contents::notification {

// Tells the server by which token it reaches the player's phone.
class LinkPlayerToPushOperation : public operation::Operation<> {
 public:
  LinkPlayerToPushOperation(std::string urlRegisterForPushNotif, std::string token, int32_t playerId,
                            ApplicationDevice device);
  bool Success() const override { return _success; }
  std::string GenerateURLWithParameters() const;

 private:
  engine::Routine Run() override;
  std::string _urlRegisterForPushNotif, _token;
  int32_t _playerId;
  ApplicationDevice _device;
  // Stays false until the reply has been read, so Success() alone can't tell a running operation
  // from a failed one.
  bool _success = false;
};

}  // namespace AshvarKradel::Contents::notification
