#pragma once
#include "networking/operation/waitable_operation.hpp"

// The server keeps the player's sound settings, so that a new device begins with them.
namespace AshvarKradel::Player {

using SetMutePlayerSoundResponseData = Networking::gateway::NoResponseData;
using VolumeChangeResponse = Networking::gateway::NoResponseData;

struct SaveMutePlayerSoundSettingsRequest
    : Networking::gateway::GatewayRequest<SetMutePlayerSoundResponseData> {
  explicit SaveMutePlayerSoundSettingsRequest(bool muted)
      : GatewayRequest(Unrelated, "Player", "setMute", {muted}) {}
};

struct SaveMuteSoundSettingsOperation : operation::WaitableOperation<SetMutePlayerSoundResponseData> {
  SaveMuteSoundSettingsOperation(operation::GatewayManager manager, bool muted)
      : WaitableOperation(std::move(manager), std::make_shared<SaveMutePlayerSoundSettingsRequest>(muted)) {}
};

// Volumes are percents.
struct VolumeMusicRequest : Networking::gateway::GatewayRequest<VolumeChangeResponse> {
  explicit VolumeMusicRequest(float volume, const char* command = "setVolumeMusic")
      : GatewayRequest(Unrelated, "Player", command, {volume}) {}
};
struct VolumeFXRequest : VolumeMusicRequest {
  explicit VolumeFXRequest(float volume) : VolumeMusicRequest(volume, "setVolumeFx") {}
};

using AVolumeChangeOperation = operation::WaitableOperation<VolumeChangeResponse>;
struct VolumeMusicOperation : AVolumeChangeOperation {
  VolumeMusicOperation(float newVolume, operation::GatewayManager manager)
      : WaitableOperation(std::move(manager), std::make_shared<VolumeMusicRequest>(newVolume)) {}
};
struct VolumeFXOperation : AVolumeChangeOperation {
  VolumeFXOperation(float newVolume, operation::GatewayManager manager)
      : WaitableOperation(std::move(manager), std::make_shared<VolumeFXRequest>(newVolume)) {}
};

}  // namespace AshvarKradel::Player
