#pragma once
#include "engine/object/component.hpp"
#include "engine/routine/event.hpp"

namespace AshvarKradel::Networking {

// For scenes that want to tell their own components that the connection is gone.
class ConnectivityManager : public engine::Component {
 public:
  engine::Event<> OnConnectionLost;
  void CallOnConnectionLost() { OnConnectionLost(); }
};

}  // namespace AshvarKradel::Networking
