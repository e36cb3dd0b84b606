#pragma once
#include <mutex>
#include <string>

#include "engine/base/log.hpp"
#include "networking/operation/waitable_operation.hpp"

namespace AshvarKradel::Player {

// The errors of this run, for the support. Any thread may add to them.
class ErrorLog {
 public:
  static constexpr size_t kMostBytes = 1 << 20;  // beyond them, the older half goes

  void SaveErrorLogs(const std::string& condition, const std::string& stackTrace, engine::LogLevel type);
  void Clear();
  std::string Text() const;         // lines end with "<br/>"
  std::string TextForFile() const;  // and here as everywhere

  // Opens a mail to the support with the errors as a file beside it.
  void SendAsFile(const std::string& supportAddress, const std::string& nickname) const;

 private:
  mutable std::mutex _mutex;
  std::string _text;
};

}  // namespace AshvarKradel::Player

namespace AshvarKradel::Data {

using LogErrorMailerResponse = Networking::gateway::NoResponseData;

// The server mails the errors to the support.
struct LogErrorMailerRequest : Networking::gateway::GatewayRequest<LogErrorMailerResponse> {
  LogErrorMailerRequest(const std::string& pseudo, const std::string& logError);
};

struct LogErrorMailerOperation : operation::WaitableOperation<LogErrorMailerResponse> {
  LogErrorMailerOperation(operation::GatewayManager manager, const std::string& playerPseudo,
                          const std::string& logError)
      : WaitableOperation(std::move(manager),
                          std::make_shared<LogErrorMailerRequest>(playerPseudo, logError)) {}
};

}  // namespace AshvarKradel::Data
