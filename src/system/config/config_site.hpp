#pragma once
#include <cstdint>
#include <string>

#include "engine/object/asset.hpp"

// Which servers the client talks to, and which version it is. The application fills one in before it starts.
struct ConfigSite {
  std::string url_root;  // ends with "/"; what follows is joined without a separator
  std::string gateway_folder = "gateway/", gateway_file = "gateway.php", vexl_gateway_file = "vexl.php";
  std::string gateway_debug_app_name;
  std::string test_device_id;  // a developer's; 26 hexadecimal characters
  std::string playerPrefPrefix;
  std::string url_root_forum;
  std::string url_root_website;  // the maker's, which has the terms of use; ends with "/"
  int32_t banque_site_id = 0;
  std::string url_root_image;  // ends without "/"
  std::string asset_folder;
  std::string support_address = "support@zolvek.example";  // for players' mails
  std::string canal = "production";
  std::string devVersionID = "0.0.17";  // sent with every request
  std::string devVersionDate = "29_01_2016";
  std::string androidProdVersion = "1.0.0", iosProdVersion = "1.0.0";

  void SetRoot(std::string url);  // one server for everything
  std::string GatewayUrl() const { return url_root + gateway_folder + gateway_file; }

  // "1.2.3" is 1002003. A part that is no number counts as 0.
  static int32_t getIntegerVersion(const std::string& version);
  int32_t GetApplicationVersion() const;            // of the running platform; 0 where there is none
  std::string GetApplicationVersionString() const;  // the same as text; "0" where there is none
};

namespace zolvek::kradel::config {

class ConfigSiteWrapper : public engine::Asset {
 public:
  ConfigSite Profile;
};

ConfigSite& CurrentSite();  // that of the running engine

}  // namespace zolvek::kradel::config
