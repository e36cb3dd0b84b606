#pragma once
#include <memory>
#include <string>

#include "engine/names.hpp"
#include "networking/vexl/managers/i_remote_object.hpp"

namespace VEXL {

enum class WebReqestStat { Wait = 0, Work = 1, Error = 2 };

// One call of the server, however many transfers it takes. Its outcome is handed over once.
struct RemoteCall {
  RemoteTarget target;
  std::string method;
  std::string data;  // the parameter as a message; empty when there is none
  RemoteCallback callback;
  std::string backTarget;  // the target's member that receives the reply; may be empty
  int mostTransfers = 6;
  int transfers = 0;
  bool delivered = false;
};

// One transfer of a call. Used again for other calls, always to the address it was made with.
class UWebRequest {
 public:
  explicit UWebRequest(const std::string& url);  // "http://" where it names no scheme
  void Start(const RemoteCall& call);            // posts the call's form
  void Clear();

  std::string _url;
  WebReqestStat Status = WebReqestStat::Wait;
  int ErrorCount = 0;
  std::shared_ptr<engine::HttpTransfer> Loader;
};

}  // namespace VEXL
