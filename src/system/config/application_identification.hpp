#pragma once
#include <string>

#include "engine/ui/text.hpp"
#include "extension/utils/singletons.hpp"

namespace zolvek::version {

class ApplicationIdentification : public utils::AScriptableObjectSingleton<ApplicationIdentification> {
 public:
  std::string PackageName, Version;
  int BundleVersionCode = 0;
  std::string AssetDefaultPath() const override {
    return "Assets/Common/Data/ApplicationIdentification.asset";
  }
};

// Write the version, or the number of the build, into a text as soon as they are there.
class ApplicationVersionDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  void OnCreate() override;
};
class BundleVersionDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Text> _text;  // set in the scene
  void OnCreate() override;
};

}  // namespace zolvek::version
