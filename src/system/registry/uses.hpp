#pragma once
#include "system/registry/registry.hpp"

namespace zolvek::system {

// A member that is the registered T whenever it is used, so nobody has to fetch it first:
//   Uses<IShopService> _shop;  …  _shop->BuyBooster(id);
template <class T>
struct Uses {
  T* get() const { return Find<T>().get(); }
  explicit operator bool() const { return get() != nullptr; }
  operator engine::Ref<T>() const { return Get<T>(); }
  T* operator->() const { return Get<T>().operator->(); }  // throws when there is none
  T& operator*() const { return *Get<T>(); }
};

}  // namespace zolvek::system

using zolvek::system::Uses;
