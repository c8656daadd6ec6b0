#include "engine/render/Drawable.h"

namespace engine {
namespace {

// Gone ones leave a gap until the list is next asked for: whole armies vanish at once.
struct List {
    std::vector<Drawable*> drawables;
    bool gaps = false;
};

List& TheList() {
    static List list;
    return list;
}

}  // namespace

void Drawable::OnEnable() {
    List& list = TheList();
    place_ = list.drawables.size();
    list.drawables.push_back(this);
}

void Drawable::OnDisable() {
    List& list = TheList();
    list.drawables[place_] = nullptr;
    list.gaps = true;
}

const std::vector<Drawable*>& Drawable::All() {
    List& list = TheList();
    if (list.gaps) {
        std::erase(list.drawables, nullptr);
        for (size_t i = 0; i < list.drawables.size(); ++i) list.drawables[i]->place_ = i;
        list.gaps = false;
    }
    return list.drawables;
}

}  // namespace engine
