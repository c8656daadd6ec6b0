// The widgets that a screen's layout publishes to the screen's code, by key.
//
//     keys.Get<Label>("title")->SetText("邮件");
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class KeyList : public Component {
public:
    // In the order of the layout. Where a key appears twice, the first entry counts.
    std::vector<std::pair<std::string, Ref<Object>>> entries;

    static void Fields(auto&& field) { field("entries", &KeyList::entries); }

    // What was published: a scene object or one of its components; none when the key is unknown or its object gone.
    Object* GetObject(std::string_view key) const;

    // The published thing itself when it is a T, or else the T that the published object wears. None is an error that
    // names the key.
    template <class T>
    T* Get(std::string_view key) const {
        if (T* found = Find<T>(key)) return found;
        throw std::logic_error(Owner().Name() + " has no " + TypeName<T>() + " \"" + std::string(key) + '"');
    }

    // The same for what only some layouts have.
    template <class T>
    T* Find(std::string_view key) const {
        Object* const found = GetObject(key);
        if (T* match = dynamic_cast<T*>(found)) return match;
        if constexpr (!std::is_same_v<T, SceneObject>) {
            if (auto* object = dynamic_cast<SceneObject*>(found)) return object->Get<T>();
        }
        return nullptr;
    }
};

}  // namespace engine
