// Builds screens and their parts from the XML files of art/layouts and art/templates; docs/layouts.md tells how to
// write them. A file is read once; what is wrong in it is reported with its line, and the rest is built all the same.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/ComponentCatalog.h"

namespace engine {

class Layouts {
public:
    using SpriteSource = std::function<SpritePtr(std::string_view address)>;
    Layouts(const ComponentCatalog& catalog, SpriteSource sprites);
    ~Layouts();

    // All files of a folder: templates are known from then on, layouts are read when they are first built.
    void AddTemplates(const std::string& folder);
    void AddLayouts(const std::string& folder);
    // The same from a text; `file` is the name that reports give it.
    void AddTemplateText(const std::string& file, std::string_view xml);
    void AddLayoutText(const std::string& name, const std::string& file, std::string xml);

    // The new object publishes its keyed widgets in a KeyList that it wears. None when there is no such layout.
    // A template can be built like a layout: a list makes its rows so.
    SceneObject* Build(std::string_view name, SceneObject* parent);
    std::vector<std::string> Names() const;
    std::vector<std::string> TemplateNames() const;

private:
    struct Place;
    struct Node;
    struct File;
    struct Template;
    struct Scope;
    class Compiler;
    class Builder;

    const Node* Find(std::string_view name);

    const ComponentCatalog& catalog_;
    SpriteSource sprites_;
    std::map<std::string, std::unique_ptr<Template>, std::less<>> templates_;
    std::map<std::string, Color, std::less<>> colors_;
    std::map<std::string, std::pair<std::string, std::string>, std::less<>> sources_;  // name: file, xml or empty
    std::map<std::string, std::unique_ptr<Node>, std::less<>> ready_;
};

}  // namespace engine
