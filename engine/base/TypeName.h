// What a class is called in the source, without its namespace: texts that are saved or logged go by it.
#pragma once

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <string>
#include <typeinfo>

namespace engine {

inline std::string TypeName(const std::type_info& type) {
    const std::unique_ptr<char, decltype(&std::free)> full(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           std::free);
    const std::string name = full ? full.get() : type.name();
    const auto colon = name.rfind(':');
    return colon == std::string::npos ? name : name.substr(colon + 1);
}

template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}

}  // namespace engine
