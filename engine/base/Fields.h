// A class lists its fields once, by name; reading, writing, copying, comparing and checking come from that list.
//
//     struct Mail {
//         int64_t id = 0;
//         std::string title;
//         static void Fields(auto&& field) {
//             field("id", &Mail::id);
//             field("title", &Mail::title);
//         }
//     };
//
// A derived class begins its own list with `Base::Fields(field);`.
#pragma once

#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

namespace detail {
struct AnyField {
    void operator()(const char*, auto) const {}
};
}  // namespace detail

template <class T>
concept HasFields = requires {
    std::remove_const_t<T>::Fields(detail::AnyField{});
};

// Calls visit(name, value) for each listed field, in the order of the list.
template <HasFields T, class Visit>
void ForEachField(T& object, Visit&& visit) {
    std::remove_const_t<T>::Fields([&](const char* name, auto member) { visit(name, object.*member); });
}

// Copies what both classes list under the same name; the rest of the target stays as it is.
template <HasFields From, HasFields To>
void CopyFields(const From& from, To& to) {
    ForEachField(to, [&](const char* name, auto& target) {
        ForEachField(from, [&](const char* other, const auto& value) {
            if constexpr (std::is_convertible_v<decltype(value), std::decay_t<decltype(target)>>) {
                if (std::string_view(name) == other) target = value;
            }
        });
    });
}

}  // namespace engine
