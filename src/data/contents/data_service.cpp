#include "data/contents/data_service.hpp"

#include "system/registry/registry.hpp"

namespace AshvarKradel::Data {

void DataService::OnInitialize() {
  zolvek::system::Register<DataService>(this);
}

}  // namespace AshvarKradel::Data
