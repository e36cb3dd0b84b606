#pragma once
#include "engine/net/http.hpp"
#include "engine/object/component.hpp"
#include "inhouse/resources/resource_types.hpp"

namespace VEXL {

struct ResourceOrder {
  std::string key, extension;
  ResourceType path, kind;  // where it lies, and what it is
  bool decode = true;       // its bytes are a message of the binary format
  OnGetResource callback;
  engine::Callback<> onFailure;
};

// Does one load, files what came with the resource manager, and ends with its scene object.
class ResourceLoader : public engine::Component {
 public:
  static ResourceLoader& For(ResourceOrder order);
  void LoadFromFile(const std::string& folder);
  void LoadFromGateway();

 private:
  void OnGetResources(const engine::Value& reply);
  engine::Routine Download(std::string name);
  void Take(const std::string& address, const std::string& bytes, ResourceType as);
  void Deliver(const engine::Value& resource);
  void Fail(const std::string& error);

  ResourceOrder _order;
};

}  // namespace VEXL
