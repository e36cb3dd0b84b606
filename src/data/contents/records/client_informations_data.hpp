#pragma once
#include "networking/http/fields.hpp"

namespace AshvarKradel::Contents {

// Which clients the server still accepts, and where to get a newer one.
struct ClientInformationsData {
  std::string ClientType;
  int32_t MinimumVersion = 0;
  std::string UpdateUrl;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"client", ClientType}, {"min_version", MinimumVersion}, {"update_url", UpdateUrl}});
  }
};

// How to find out whether there is any internet.
struct InternetCheckData {
  std::string ConfirmationUrl, Url;
  int32_t Interval = 0, FailInterval = 0, TimeoutInterval = 0;

  void Read(const engine::ValueTable& table) {
    ReadFields(table, {{"url_confirm", ConfirmationUrl},
                       {"url", Url},
                       {"interval", Interval},
                       {"fail_interval", FailInterval},
                       {"timeout_inverval", TimeoutInterval}});  // servers write it like this
  }
};

}  // namespace AshvarKradel::Contents

namespace AshvarKradel::Data {
using Contents::ClientInformationsData;
}
