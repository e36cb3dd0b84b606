#pragma once
#include <string>
#include <vector>

namespace AshvarKradel::Networking::Authentication {

// Where the older client kept its log-in on the phone.
struct FlashLoginPlace {
  std::vector<std::string> roots = {"/data/user/0/", "/data/data/"};
  std::string applicationId, packageName;  // of the older client
};

// What is empty was not there. Without a method nobody can log in by it.
struct FlashLogin {
  std::string GuestToken, PasswordToken, Iv, Method;
};
FlashLogin ReadFlashLogin(const FlashLoginPlace& place);

}  // namespace AshvarKradel::Networking::Authentication
