#pragma once
#include <map>
#include <string_view>

#include "engine/base/value.hpp"

namespace AshvarKradel::Networking::Smartfox {

// From the kind of a notice to the method that hears it.
template <class T>
class NoticeMethods {
 public:
  using Method = void (T::*)(const engine::Value& notice);
  NoticeMethods(std::initializer_list<std::pair<const std::string_view, Method>> methods)
      : _methods(methods) {}
  bool Call(T* listener, std::string_view kind,
            const engine::Value& notice) const {  // false: nobody hears it
    auto found = _methods.find(kind);
    if (found == _methods.end()) return false;
    (listener->*found->second)(notice);
    return true;
  }

 private:
  std::map<std::string_view, Method> _methods;
};

}  // namespace AshvarKradel::Networking::Smartfox
