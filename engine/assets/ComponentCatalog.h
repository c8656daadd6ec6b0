// The components that layouts can name, with their fields. Each part of the game adds its own, in one explicit list:
//
//     catalog.AddWidget<Image>("Image");      <Image sprite="..."/> is an object of its own
//     catalog.AddPart<ClickSound>("ClickSound");   <Button><ClickSound/></Button> is worn by the object around it
#pragma once

#include <array>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/assets/KeyList.h"
#include "engine/base/Fields.h"
#include "engine/base/Text.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// What a text in a layout may refer to.
class FieldContext {
public:
    virtual ~FieldContext() = default;
    // None and a report when it is missing.
    virtual SpritePtr FindSprite(std::string_view address) = 0;
    // "#ffcc00", "#ffcc0080", or a name that the templates give to a colour.
    virtual Color FindColor(std::string_view text) = 0;
    // Calls assign with the object of that name once the whole layout stands.
    virtual void FindObjectLater(std::string_view name, std::function<void(SceneObject&)> assign) = 0;
};

namespace detail {

template <class T>
concept NamedEnum = std::is_enum_v<T> && requires {
    EnumNames(T{});
};

std::vector<float> ParseNumbers(std::string_view text, size_t count);
bool ParseBool(std::string_view text);

template <class T>
void ParseField(std::string_view text, T& value, FieldContext& context) {
    if constexpr (std::is_same_v<T, bool>) {
        value = ParseBool(text);
    } else if constexpr (NamedEnum<T>) {
        value = ParseEnum<T>(text);
    } else if constexpr (std::is_integral_v<T>) {
        value = static_cast<T>(ParseInt(text));
    } else if constexpr (std::is_floating_point_v<T>) {
        value = static_cast<T>(ParseFloat(text));
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = text;
    } else if constexpr (std::is_same_v<T, Vec2>) {
        const auto n = ParseNumbers(text, 2);
        value = {n[0], n[1]};
    } else if constexpr (std::is_same_v<T, Vec3>) {
        const auto n = ParseNumbers(text, 3);
        value = {n[0], n[1], n[2]};
    } else if constexpr (std::is_same_v<T, Color>) {
        value = context.FindColor(text);
    } else if constexpr (std::is_same_v<T, SpritePtr>) {
        value = text.empty() ? nullptr : context.FindSprite(text);
    }
}

template <class T>
void ParseField(std::string_view text, Ref<T>& value, FieldContext& context) {
    context.FindObjectLater(text, [&value](SceneObject& object) {
        if constexpr (std::is_same_v<T, SceneObject>) {
            value = object;
        } else if (T* component = object.Get<T>()) {
            value = component;
        } else {
            throw std::invalid_argument("\"" + object.Name() + "\" is of another kind");
        }
    });
}

// Entries are separated by commas.
template <class T>
void ParseField(std::string_view text, std::vector<T>& value, FieldContext& context) {
    const auto parts = text.empty() ? std::vector<std::string_view>{} : Split(text, ',');
    value.assign(parts.size(), T{});
    for (size_t i = 0; i < parts.size(); ++i) {
        std::string_view part = parts[i];
        while (part.starts_with(' ')) part.remove_prefix(1);
        T entry{};
        if constexpr (std::is_same_v<T, bool>) {
            ParseField(part, entry, context);
            value[i] = entry;
        } else {
            ParseField(part, value[i], context);
        }
    }
}

template <class T>
constexpr bool kLayoutField =
    std::is_arithmetic_v<T> || NamedEnum<T> || std::is_same_v<T, std::string> || std::is_same_v<T, Vec2> ||
    std::is_same_v<T, Vec3> || std::is_same_v<T, Color> || std::is_same_v<T, SpritePtr>;
template <class T>
constexpr bool kLayoutField<Ref<T>> = true;
template <class T>
constexpr bool kLayoutField<std::vector<T>> = kLayoutField<T>;

}  // namespace detail

struct LayoutField {
    std::string name;
    // Throws std::invalid_argument when the text doesn't fit.
    std::function<void(Component&, std::string_view text, FieldContext&)> set;
};

struct LayoutComponent {
    std::string name;
    const ComponentType* type;
    bool widget;
    // It is a KeyList, to which the widgets below it are published.
    bool takesKeys;
    std::vector<LayoutField> fields;
    const LayoutField* FindField(std::string_view field) const;
};

class ComponentCatalog {
public:
    template <class T>
    void AddWidget(std::string name) {
        Add<T>(std::move(name), true);
    }
    template <class T>
    void AddPart(std::string name) {
        Add<T>(std::move(name), false);
    }
    const LayoutComponent* Find(std::string_view name) const;

private:
    template <class T>
    void Add(std::string name, bool widget) {
        LayoutComponent component{name, &TypeOf<T>(), widget, std::is_base_of_v<KeyList, T>, {}};
        if constexpr (HasFields<T>) {
            T::Fields([&]<class Owner, class Value>(const char* field, Value Owner::*member) {
                if constexpr (detail::kLayoutField<Value>) {
                    component.fields.push_back({field, [member](Component& target, std::string_view text, auto& from) {
                                                    detail::ParseField(text, static_cast<T&>(target).*member, from);
                                                }});
                }
            });
        }
        components_.insert_or_assign(std::move(name), std::move(component));
    }

    std::map<std::string, LayoutComponent, std::less<>> components_;
};

}  // namespace engine
