// A text or list that is saved as null until it is first filled. To whoever reads it, it is just empty.
#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <utility>

namespace EModel {

template <class T>
struct OrNull : T {
    OrNull() = default;
    OrNull(T value) : T(std::move(value)), filled(true) {}
    OrNull(std::initializer_list<typename T::value_type> values) : T(values), filled(true) {}
    OrNull(const char* text) requires std::same_as<T, std::string> : T(text), filled(true) {}

    bool IsNull() const { return !filled && this->empty(); }

private:
    bool filled = false;
};

}  // namespace EModel
