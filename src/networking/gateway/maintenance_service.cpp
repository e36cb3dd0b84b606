#include "networking/gateway/maintenance_service.hpp"

#include "engine/base/number_text.hpp"
#include "networking/gateway/gateway_request_manager.hpp"
#include "system/registry/registry.hpp"

namespace AshvarKradel::maintenance {

static constexpr double kSecondsBetweenChecks = 15;

CheckMaintenanceResponseData::CheckMaintenanceResponseData(const engine::ValueTable& reply)
    : IsInMaintenance(reply.Has("type")), MaintenanceType(IsInMaintenance ? reply["type"].AsText() : "") {}

static std::string TextOrNothing(const engine::Value& value) {
  return value.IsText() ? value.AsText() : "";
}

static int64_t UnixTime(const engine::Value& value) {
  return value.IsNone() ? 0 : engine::CutToLong(value.AsDouble());
}

Maintenance::Maintenance(const engine::ValueTable& announcement)
    : MaintenanceType(TextOrNothing(announcement["type"])),
      BeginTime(UnixTime(announcement["debut"])),
      EndTime(UnixTime(announcement["fin"])),
      Active(announcement["actif"].Number().value_or(0) > 0) {}

int64_t Maintenance::RemainingTime() const {
  int64_t now = engine::DateTime::UtcNow().UnixSeconds();
  return std::max(EndTime, now) - now;
}

void MaintenanceService::OnInitialize() {
  zolvek::system::Register<IMaintenanceService, MaintenanceService>(this);
}

void MaintenanceService::OnStart() {
  if (_gatewayRequestManager)
    _gatewayRequestManager->OnResponseReceived.Add(this, &MaintenanceService::OnResponseReceived);
}

void MaintenanceService::OnResponseReceived(Networking::gateway::GatewayRequestBase&,
                                            const Networking::gateway::GatewayResponseBase& response) {
  if (!response.RawData.IsTable()) return;
  if (auto* announcement = response.RawData.AsTable().Find("maintenance")) {
    if (announcement->IsTable() && announcement->Size() > 0) Begin(announcement->AsTable());
  } else if (_maintenance) {
    std::shared_ptr<Maintenance> ended = std::exchange(_maintenance, nullptr);
    _onServerMaintenanceFinished(*ended);
  }
}

void MaintenanceService::Begin(const engine::ValueTable& announcement) {
  _maintenance = std::make_shared<Maintenance>(announcement);
  if (!_polling.Running()) _polling = StartRoutine(Poll());
  std::shared_ptr<Maintenance> announced = _maintenance;  // a listener may cause the next one
  _onServerMaintenance(*announced);
}

engine::Routine MaintenanceService::Poll() {
  while (_maintenance) {
    co_await engine::Seconds(kSecondsBetweenChecks);
    _gatewayRequestManager->Process(std::make_shared<CheckMaintenanceRequest>());
  }
}

}  // namespace AshvarKradel::maintenance
