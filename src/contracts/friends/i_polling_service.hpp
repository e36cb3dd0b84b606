#pragma once
#include "engine/routine/event.hpp"

namespace AshvarKradel::Networking {
namespace gateway {
struct GatewayResponseBase;
}
namespace Http {
class PolledPageBase;
}
}  // namespace AshvarKradel::Networking

namespace AshvarKradel::Social::Friends {

// Hears how an action went, whichever way: {this, &Screen::OnAnswer}. It may be empty.
using ActionResult = engine::Callback<const Networking::gateway::GatewayResponseBase&>;

// Friends and challenges each live on a page of the server.
struct IPollingService {
  virtual ~IPollingService() = default;
  virtual Networking::Http::PolledPageBase& Page() = 0;  // its address, its rate, whether it is polled
  virtual bool LocalPlayerHasAccessToService() const = 0;
};

}  // namespace AshvarKradel::Social::Friends
