#pragma once
#include "engine/platform/platform.hpp"

// An outside account that signs in at once, or refuses at once.
struct PhoneAccount : engine::OutsideAccount {
  explicit PhoneAccount(std::string id) : id(std::move(id)) {}
  bool IsOffered() const override { return isOffered; }
  bool IsSignedIn() const override { return signedIn; }
  void SignIn(const std::vector<std::string>& permissions, std::function<void()> done) override {
    asked.insert(asked.end(), permissions.begin(), permissions.end());
    signedIn = accepts;
    done();
  }
  std::string UserId() const override { return id; }
  std::string Token() const override { return id + "-token"; }

  std::string id;
  bool isOffered = true, signedIn = false, accepts = true;
  std::vector<std::string> asked;
};

// A French phone with both outside accounts. It is the platform while it lives.
struct Phone : engine::Platform {
  Phone() { Use(this); }
  std::string SystemLanguage() const override { return "French"; }
  void KeepScreenOn(bool on) override { staysAwake = on; }
  engine::OutsideAccount& GooglePlay() override { return google; }
  engine::OutsideAccount& Facebook() override { return facebook; }
  bool Open(const std::string& address) override {
    opened.push_back(address);
    return true;
  }

  PhoneAccount google{"google-77"}, facebook{"facebook-88"};
  std::vector<std::string> opened;
  bool staysAwake = false;
};
