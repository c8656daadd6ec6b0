/*
 * Turns XML into trees of Nodes and those into scene objects. Find picks the source for a name,
 * and Compiler works templates, arguments and slots into one Node tree, which stays in ready_ for
 * later builds. For each Build a new Builder walks that tree, makes the objects asleep, applies
 * the stored texts to their components, resolves references by name and wakes the root last.
 * Templates have to be added before a layout that uses them is first built, as a ready tree is
 * compiled again only after AddLayoutText replaces its source. Mistakes in the XML are logged with
 * their Place, and the work goes on.
 */
#include "engine/assets/Layouts.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <pugixml.hpp>
#include <set>
#include <sstream>

#include "engine/assets/AssetFiles.h"
#include "engine/assets/KeyList.h"
#include "engine/base/Log.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

using Arguments = std::map<std::string, std::string, std::less<>>;

// Sorted by name, so that the order of loading does not depend on the file system. A folder that
// cannot be opened gives an empty list, as the iterator fills the error code instead of throwing.
std::vector<std::pair<std::string, std::string>> XmlFiles(const std::string& folder) {
    std::vector<std::pair<std::string, std::string>> files;  // name, path
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder, missing)) {
        if (entry.path().extension() == ".xml") files.emplace_back(entry.path().stem(), entry.path());
    }
    std::ranges::sort(files);
    return files;
}

// "{name}" becomes the template's argument of that name; other braces stay.
std::string Filled(std::string_view text, const Arguments& arguments) {
    std::string filled;
    // Goes through the text once. An argument's value is copied and not searched again, so braces
    // inside it stay.
    while (true) {
        const size_t open = text.find('{');
        const size_t close = open == text.npos ? open : text.find('}', open);
        if (close == text.npos) return filled.append(text);
        const auto argument = arguments.find(text.substr(open + 1, close - open - 1));
        if (argument == arguments.end()) {
            // Only the brace itself is given up, so a name further in is still found: with a = 1,
            // "{x{a}}" becomes "{x1}".
            filled.append(text.substr(0, open + 1));
            text.remove_prefix(open + 1);
        } else {
            filled.append(text.substr(0, open)).append(argument->second);
            text.remove_prefix(close + 1);
        }
    }
}

std::string Numbers(Vec2 v) {
    return ShortNumber(v.x) + " " + ShortNumber(v.y);
}

// What at="..." says about a rectangle, as its fields.
std::vector<std::pair<std::string, std::string>> ParseAt(std::string_view text) {
    bool stretch = false;
    float horizontal = -1, vertical = -1;  // 0..1, or -1 while not said
    std::vector<float> n;
    for (const std::string_view word : Split(text, ' ')) {
        if (word.empty()) continue;
        if (word == "stretch") {
            stretch = true;
        } else if (word == "left") {
            horizontal = 0;
        } else if (word == "right") {
            horizontal = 1;
        } else if (word == "bottom") {
            vertical = 0;
        } else if (word == "top") {
            vertical = 1;
        } else if (word == "center" || word == "middle") {
            (word == "center" ? horizontal : vertical) = 0.5f;
        } else {
            n.push_back(static_cast<float>(ParseFloat(word)));
        }
    }
    // Numbers that are not given count as 0, and those after the fourth are not used.
    n.resize(std::max<size_t>(n.size(), 4));
    if (stretch && horizontal < 0 && vertical < 0) {  // left top right bottom
        // "stretch 10 20 30 40" gives the size "-40 -60" and the position "-10 10": the middle
        // moves toward the smaller margin, with y growing upward.
        return {{"anchorMin", "0 0"},
                {"anchorMax", "1 1"},
                {"pivot", "0.5 0.5"},
                {"sizeDelta", Numbers({-n[0] - n[2], -n[1] - n[3]})},
                {"anchoredPosition", Numbers({(n[0] - n[2]) / 2, (n[3] - n[1]) / 2})}};
    }
    if (stretch) {  // along one edge: margins at both ends, thickness, distance from the edge
        // Where both axes are named, the vertical one decides.
        const bool lying = vertical >= 0;
        const float edge = lying ? vertical : horizontal;
        // The distance points inward from an edge at 1, so it is negated there. "stretch top 10 20
        // 50 5" gives the size "-30 50" and the position "-5 -5".
        const float away = edge == 1 ? -n[3] : n[3];
        // The margins are left and right when lying, top and bottom when standing. A larger bottom
        // margin moves the middle up, hence the swapped order.
        const float along = lying ? (n[0] - n[1]) / 2 : (n[1] - n[0]) / 2;
        return {{"anchorMin", Numbers(lying ? Vec2{0, edge} : Vec2{edge, 0})},
                {"anchorMax", Numbers(lying ? Vec2{1, edge} : Vec2{edge, 1})},
                {"pivot", Numbers(lying ? Vec2{0.5f, edge} : Vec2{edge, 0.5f})},
                {"sizeDelta", Numbers(lying ? Vec2{-n[0] - n[1], n[2]} : Vec2{n[2], -n[0] - n[1]})},
                {"anchoredPosition", Numbers(lying ? Vec2{along, away} : Vec2{away, along})}};
    }
    // An axis that is not named is centered: "top 0 -20" gives anchors and pivot "0.5 1" and the
    // position "0 -20". The size is left alone.
    const std::string corner = Numbers({horizontal < 0 ? 0.5f : horizontal, vertical < 0 ? 0.5f : vertical});
    return {
        {"anchorMin", corner}, {"anchorMax", corner}, {"pivot", corner}, {"anchoredPosition", Numbers({n[0], n[1]})}};
}

}  // namespace

// Shares ownership of the file's name, so that the settings of a ready Node can still report after
// the File itself is gone.
struct Layouts::Place {
    std::shared_ptr<const std::string> file;
    int line = 0;
    template <class... Args>
    void Report(fmt::format_string<Args...> text, Args&&... args) const {
        log::Error("{}:{}: {}", *file, line, fmt::format(text, std::forward<Args>(args)...));
    }
};

// One object to be built, with all templates already worked in.
struct Layouts::Node {
    // A value that is still text: it is parsed anew at each build. Settings are applied in order,
    // so a later one for the same field wins, which is how the user of a template overrides it.
    struct Setting {
        const LayoutComponent* component;
        const LayoutField* field;
        std::string text;
        Place place;
    };
    std::string name, key, tag;
    bool active = true;
    Vec3 position, rotation, scale{1, 1, 1};
    std::vector<const LayoutComponent*> components;
    std::vector<Setting> settings;
    std::vector<Node> children;
    // Where a template takes in the children it is used with.
    bool slot = false;

    bool Wears(const LayoutComponent* component) const { return std::ranges::count(components, component) > 0; }
    bool WearsKeys() const { return std::ranges::any_of(components, &LayoutComponent::takesKeys); }
    void Wear(const LayoutComponent* component) {
        if (!Wears(component)) components.push_back(component);
    }
    // Looks at the direct children before going deeper, so a near part hides one of the same name
    // or key further down. The pointer holds only until the children lists change.
    Node* Part(std::string_view part) {
        for (Node& child : children) {
            if (child.name == part || child.key == part) return &child;
        }
        for (Node& child : children) {
            if (Node* found = child.Part(part)) return found;
        }
        return nullptr;
    }
};

// Keeps the text beside the parsed document, because pugixml gives offsets and the line numbers
// are counted from them.
struct Layouts::File {
    std::shared_ptr<const std::string> name;
    std::string text;
    pugi::xml_document xml;

    Place At(pugi::xml_node node) const {
        const auto offset = std::clamp<ptrdiff_t>(node.offset_debug(), 0, static_cast<ptrdiff_t>(text.size()));
        return {name, 1 + static_cast<int>(std::count(text.begin(), text.begin() + offset, '\n'))};
    }
    static std::shared_ptr<File> Read(const std::string& name, std::string text) {
        auto file = std::make_shared<File>();
        file->name = std::make_shared<const std::string>(name);
        file->text = std::move(text);
        const auto result = file->xml.load_buffer(file->text.data(), file->text.size(),
                                                  pugi::parse_default | pugi::parse_trim_pcdata, pugi::encoding_utf8);
        // What was parsed before the error stays in the document, so the file is returned and used
        // all the same.
        if (!result) {
            const auto end = file->text.begin() + std::min<ptrdiff_t>(result.offset, std::ssize(file->text));
            Place{file->name, 1 + static_cast<int>(std::count(file->text.begin(), end, '\n'))}.Report(
                "{}", result.description());
        }
        return file;
    }
};

// body is only a handle into the document of file, so the template has to keep the file alive.
// Templates of one file share it.
struct Layouts::Template {
    std::shared_ptr<File> file;
    pugi::xml_node body;
    Arguments defaults;
};

// What an element's text may use: the arguments of the template it stands in.
struct Layouts::Scope {
    // The references are borrowed from the caller and must last for the whole Compile call.
    const File& file;
    const Arguments& arguments;
    // The templates being worked in: inside its own template a name means the plain component.
    const std::set<std::string, std::less<>>& open;
    // Objects of a world have no rectangle until they are below a canvas.
    bool flat;
};

// Makes one Node tree of an element and what is below it. Compile and CompileChildren call each
// other, and Compile calls itself for a template's body with a Scope of its own.
class Layouts::Compiler {
public:
    explicit Compiler(const Layouts& layouts) : layouts_(layouts) {}

    Node Compile(pugi::xml_node element, const Scope& scope) {
        const Place place = scope.file.At(element);
        const std::string kind = element.name();
        Node node;
        bool known = true;
        // A template attribute goes first; otherwise the element's own name is tried.
        std::string wanted = Filled(element.attribute("template").value(), scope.arguments);
        if (wanted.empty() && !scope.open.contains(kind) && layouts_.templates_.contains(kind)) wanted = kind;
        const Template* used = nullptr;
        if (!wanted.empty()) {
            const auto found = layouts_.templates_.find(wanted);
            if (found == layouts_.templates_.end()) {
                place.Report("there is no template \"{}\"", wanted);
            } else if (scope.open.contains(wanted)) {
                // Leaving used empty here stops an endless recursion. The element is then compiled
                // without the template.
                place.Report("the template \"{}\" contains itself", wanted);
            } else {
                used = found->second.get();
            }
        }
        Arguments arguments;
        if (used) {
            // Only names with a default are arguments. Their values are filled from the outer
            // scope, so a template can hand its own arguments on to an inner one.
            arguments = used->defaults;
            for (const auto attribute : element.attributes()) {
                const auto argument = arguments.find(attribute.name());
                if (argument != arguments.end()) argument->second = Filled(attribute.value(), scope.arguments);
            }
            if (const auto text = arguments.find("text"); text != arguments.end() && *element.child_value()) {
                text->second = Filled(element.child_value(), scope.arguments);
            }
            // A copy, so that the name is open only inside this use and siblings may use the same
            // template.
            auto open = scope.open;
            open.insert(wanted);
            // The body becomes this very node. What the element itself says is added afterwards
            // and so overrides it.
            node = Compile(used->body, {*used->file, arguments, open, scope.flat});
        } else {
            // RectTransform comes first and is therefore the first to be asked for a field that is
            // named without its component.
            if (scope.flat && kind != "World") node.components = {layouts_.catalog_.Find("RectTransform")};
            // The components are used without a null check later, so a failed lookup must not stay
            // among them.
            std::erase(node.components, nullptr);
            if (const LayoutComponent* component = layouts_.catalog_.Find(kind)) {
                node.Wear(component);
            } else if (kind != "Object" && kind != "World" && wanted.empty()) {
                place.Report("there is no element <{}>", kind);
                known = false;
            }
        }
        // Set before the attributes are read, so that a name attribute still wins. A name given
        // inside the template's body is replaced.
        node.name = used ? wanted : kind;

        for (const std::string_view worn : Split(element.attribute("wears").value(), ' ')) {
            if (worn.empty()) continue;
            if (const LayoutComponent* component = layouts_.catalog_.Find(worn)) {
                node.Wear(component);
            } else {
                place.Report("there is no component \"{}\"", worn);
            }
        }
        // This goes before the attributes, since child elements can put components on node whose
        // fields the attributes name. The new objects are kept aside until the end, so
        // "title.text" reaches a part of the template and not one of these children.
        std::vector<Node> children = CompileChildren(element, node, scope);
        for (const auto attribute : element.attributes()) {
            const std::string_view name = attribute.name();
            if (name == "template" || name == "wears" || name == "if" || arguments.contains(name)) continue;
            // One report is enough for what nothing is known of.
            if (!known && name != "key" && name != "at" && name != "size") continue;
            Set(node, name, Filled(attribute.value(), scope.arguments), place);
        }
        // Text inside the element is set last and so wins over a text attribute, unless the
        // template took it as an argument.
        if (known && *element.child_value() && !arguments.contains("text")) {
            Set(node, "text", Filled(element.child_value(), scope.arguments), place);
        }
        if (used) {
            // Done before the slot is filled, so that the children given by the user keep their
            // keys as written.
            if (!node.key.empty() && element.attribute("key") && !node.WearsKeys()) PutUnderKey(node, node.key);
            if (!FillSlot(node, children)) {
                std::ranges::move(children, std::back_inserter(node.children));
            }
        } else {
            node.children = std::move(children);
        }
        return node;
    }

    // Without content the slot keeps what the template has there. False when the template has no slot.
    static bool FillSlot(Node& node, std::vector<Node>& content) {
        // Searches depth first and fills only the first slot, whose own node disappears: A, Slot,
        // B with the content x, y becomes A, x, y, B. A slot that is itself passed as content to
        // an inner template remains one, for the outer use to fill.
        for (size_t i = 0; i < node.children.size(); ++i) {
            if (!node.children[i].slot) {
                if (FillSlot(node.children[i], content)) return true;
                continue;
            }
            // Has to come before the erase, which destroys the slot together with its children.
            if (content.empty()) content = std::move(node.children[i].children);
            const auto place = node.children.erase(node.children.begin() + static_cast<ptrdiff_t>(i));
            node.children.insert(place, std::move_iterator(content.begin()), std::move_iterator(content.end()));
            return true;
        }
        return false;
    }

private:
    // Returns the children that are objects of their own; component elements go straight onto node
    // instead.
    std::vector<Node> CompileChildren(pugi::xml_node element, Node& node, const Scope& outer) {
        Scope scope = outer;
        if (std::ranges::any_of(node.components, [](auto* worn) { return worn->name == "Canvas"; })) scope.flat = true;
        if (std::string_view(element.name()) == "World") scope.flat = false;
        std::vector<Node> children;
        for (const pugi::xml_node child : element.children()) {
            if (child.type() != pugi::node_element) continue;
            const std::string_view kind = child.name();
            // Only an empty value or "false" leaves the child out. "0" keeps it, and so does a
            // placeholder that no argument fills, as its braces remain.
            if (const auto condition = child.attribute("if")) {
                const std::string value = Filled(condition.value(), scope.arguments);
                if (value.empty() || value == "false") continue;
            }
            if (kind == "Slot") {
                Node slot;
                // A marker for FillSlot, holding what the template shows when no content is given.
                slot.slot = true;
                slot.children = CompileChildren(child, slot, scope);
                children.push_back(std::move(slot));
                continue;
            }
            const LayoutComponent* part = layouts_.catalog_.Find(kind);
            // A widget, a template or a name that is no component becomes an object of its own.
            // Any other component is worn by node, and the element's attributes are its fields.
            if (!part || part->widget || layouts_.templates_.contains(kind)) {
                children.push_back(Compile(child, scope));
                continue;
            }
            node.Wear(part);
            for (const auto attribute : child.attributes()) {
                if (std::string_view(attribute.name()) == "if") continue;
                SetField(node, part, attribute.name(), Filled(attribute.value(), scope.arguments),
                         scope.file.At(child));
            }
        }
        return children;
    }

    void SetField(Node& node, const LayoutComponent* component, std::string_view field, std::string text,
                  const Place& place) {
        // Only the field's existence is checked now; its text is parsed when the object is built.
        if (const LayoutField* found = component->FindField(field)) {
            node.settings.push_back({component, found, std::move(text), place});
        } else {
            place.Report("{} has no field \"{}\"", component->name, field);
        }
    }

    void Set(Node& node, std::string_view name, std::string text, const Place& place) {
        // An exception costs just this attribute. The names below hide component fields of the
        // same name, which are reached with the component's name and a dot in front.
        try {
            if (name == "name") {
                node.name = text;
            } else if (name == "key") {
                node.key = text;
            } else if (name == "tag") {
                node.tag = text;
            } else if (name == "active") {
                node.active = detail::ParseBool(text);
            } else if (name == "position") {
                node.position = ParseTriple(text);
            } else if (name == "rotation") {
                // A single number turns about z: "90" means 0 0 90.
                node.rotation =
                    text.find(' ') == text.npos ? Vec3{0, 0, detail::ParseNumbers(text, 1)[0]} : ParseTriple(text);
            } else if (name == "scale") {
                // A single number scales x and y alike: "2" becomes "2 2 1".
                if (text.find(' ') == text.npos) text += " " + text + " 1";
                node.scale = ParseTriple(text);
            } else if (name == "at") {
                // Each field becomes a setting in its turn, so a size written after a stretching
                // at replaces its sizeDelta, and one written before it is replaced.
                for (const auto& [field, value] : ParseAt(text)) Set(node, field, value, place);
            } else if (name == "size" && FieldOwner(node, "sizeDelta")) {
                // The numbers are dropped: this only checks the text while a report would still
                // say "size". The text itself is stored.
                detail::ParseNumbers(text, 2);
                Set(node, "sizeDelta", std::move(text), place);
            } else {
                SetNamed(node, name, std::move(text), place);
            }
        } catch (const std::exception& error) {
            place.Report("{}: {}", name, error.what());
        }
    }

    static Vec3 ParseTriple(std::string_view text) {
        const auto n = detail::ParseNumbers(text, 3);
        return {n[0], n[1], n[2]};
    }

    static const LayoutComponent* FieldOwner(const Node& node, std::string_view field) {
        // The first component that has the field gets it, in the order in which they were put on.
        for (const LayoutComponent* component : node.components) {
            if (component->FindField(field)) return component;
        }
        return nullptr;
    }

    // A field of one of the object's components; "Image.color" says of which, "title.text" is a part's below it.
    void SetNamed(Node& node, std::string_view name, std::string text, const Place& place) {
        const size_t dot = name.find('.');
        if (dot == name.npos) {
            if (const LayoutComponent* owner = FieldOwner(node, name)) {
                SetField(node, owner, name, std::move(text), place);
            } else {
                place.Report("<{}> has no field \"{}\"", node.name, name);
            }
            return;
        }
        // Only the first dot splits: "a.b.text" looks for a and hands "b.text" on. A component
        // goes before a part of the same name.
        const std::string_view owner = name.substr(0, dot), rest = name.substr(dot + 1);
        const auto component = std::ranges::find(node.components, owner, &LayoutComponent::name);
        if (component != node.components.end()) {
            SetField(node, *component, rest, std::move(text), place);
        } else if (Node* part = node.Part(owner)) {
            // Goes through Set, so that a part also takes names such as active or at.
            Set(*part, rest, std::move(text), place);
        } else {
            place.Report("<{}> has no part \"{}\"", node.name, owner);
        }
    }

    // What a template publishes is found under the key of the one who uses it: "allGetBtn.label".
    static void PutUnderKey(Node& node, const std::string& key) {
        // Nested uses add up: "label" used under b becomes "b.label", and under a then
        // "a.b.label". A child for which WearsKeys holds is renamed itself, but the keys below it
        // stay.
        for (Node& child : node.children) {
            if (!child.key.empty()) child.key = key + "." + child.key;
            if (!child.WearsKeys()) PutUnderKey(child, key);
        }
    }

    const Layouts& layouts_;
};

// Serves a single build, as it holds that build's open references. As a FieldContext it is handed
// to each field's set, and current_ and object_ tell on whose behalf a call comes back.
class Layouts::Builder : public FieldContext {
public:
    explicit Builder(Layouts& layouts) : layouts_(layouts) {}

    SceneObject& Build(const Node& node, SceneObject* parent, KeyList* keys) {
        SceneObject& object = SceneObject::CreateAsleep(node.name, parent);
        if (!node.tag.empty()) object.tag = node.tag;
        if (parent) object.layer = parent->layer;
        // All components must be there before the first setting, as Apply looks for them on the
        // object.
        for (const LayoutComponent* component : node.components) object.Add(*component->type);
        // Wherever the parent has its origin, what is not placed stands in its middle.
        if (RectTransform* rect = RectTransform::Of(object)) rect->SetAnchoredPosition({});
        // Only the root comes without a list. It gets a KeyList unless its own components brought
        // one.
        if (!keys && !object.Get<KeyList>()) object.Add<KeyList>();
        // The key goes into the list above before keys is switched: an object with its own list is
        // found from outside, while its children are published in its own.
        if (keys && !node.key.empty()) keys->entries.emplace_back(node.key, &object);
        if (KeyList* own = object.Get<KeyList>()) keys = own;
        for (const Node::Setting& setting : node.settings) Apply(setting, object);
        // Runs after all settings, so that a component sees its fields complete and not half set.
        for (const auto& component : object.Components()) component->OnFieldsSet();
        Transform& transform = object.transform();
        // Only values other than the defaults are passed on, so a zero position does not write
        // over the place that the settings gave.
        if (node.position != Vec3{}) transform.SetLocalPosition(node.position);
        if (node.rotation != Vec3{}) transform.SetLocalEuler(node.rotation);
        if (node.scale != Vec3{1, 1, 1}) transform.SetLocalScale(node.scale);
        for (const Node& child : node.children) Build(child, &object, keys);
        // The root is left asleep until all below it is ready.
        if (parent_ != parent) object.SetActive(node.active);
        return object;
    }

    SceneObject& BuildRoot(const Node& node, SceneObject* parent) {
        parent_ = parent;
        SceneObject& root = Build(node, parent, nullptr);
        // The whole tree stands now, so a setting may name an object that was built after its own.
        // OnFieldsSet runs again after each reference, so components must bear repeated calls.
        for (const Later& later : later_) {
            try {
                SceneObject* const target = Named(*later.from, later.name);
                if (!target) throw std::invalid_argument("there is no object \"" + later.name + "\"");
                later.assign(*target);
                for (const auto& component : later.from->Components()) component->OnFieldsSet();
            } catch (const std::exception& error) {
                later.setting->place.Report("{}: {}", later.setting->field->name, error.what());
            }
        }
        // Comes last, so that the tree wakes with its references assigned.
        root.SetActive(node.active);
        return root;
    }

    SpritePtr FindSprite(std::string_view address) override {
        SpritePtr sprite = layouts_.sprites_(address);
        // Apply catches this and adds the field and the place.
        if (!sprite) throw std::invalid_argument(fmt::format("there is no sprite \"{}\"", address));
        return sprite;
    }

    Color FindColor(std::string_view text) override {
        // Named colors go first. They are looked up at build time, so a color added after the
        // layout was compiled counts too.
        const auto named = layouts_.colors_.find(text);
        return named == layouts_.colors_.end() ? ParseColor(text) : named->second;
    }

    void FindObjectLater(std::string_view name, std::function<void(SceneObject&)> assign) override {
        // The name is copied, as the view need not last until BuildRoot resolves it.
        later_.push_back({current_, object_, std::string(name), std::move(assign)});
    }

private:
    struct Later {
        const Node::Setting* setting;
        SceneObject* from;
        std::string name;
        std::function<void(SceneObject&)> assign;
    };

    void Apply(const Node::Setting& setting, SceneObject& object) {
        current_ = &setting;
        object_ = &object;
        try {
            for (const auto& component : object.Components()) {
                // Types are compared by address, and the first component of that type takes the
                // value.
                if (&component->Type() != setting.component->type) continue;
                setting.field->set(*component, setting.text, *this);
                break;
            }
        } catch (const std::exception& error) {
            setting.place.Report("{}: {}", setting.field->name, error.what());
        }
    }

    // Below the object that asks first, then ever further up.
    SceneObject* Named(SceneObject& from, std::string_view name) const {
        // Stops at parent_, so the search does not climb out of the tree being built. Starting
        // near, a setting in one of two rows that both have an "icon" finds its own row's.
        for (SceneObject* above = &from; above && above != parent_; above = above->Parent()) {
            SceneObject* found = above->Find(name);
            if (!found)
                above->Walk(true, [&](SceneObject& object) {
                    if (object.Name() == name) found = &object;
                    return found != nullptr;
                });
            if (found) return found;
        }
        return nullptr;
    }

    Layouts& layouts_;
    SceneObject* parent_ = nullptr;
    const Node::Setting* current_ = nullptr;
    SceneObject* object_ = nullptr;
    std::vector<Later> later_;
};

Layouts::Layouts(const ComponentCatalog& catalog, SpriteSource sprites)
    : catalog_(catalog), sprites_(std::move(sprites)) {}
// Defined here because the maps own Template and Node, which must be complete types where they are
// destroyed.
Layouts::~Layouts() = default;

void Layouts::AddTemplates(const std::string& folder) {
    for (const auto& [name, path] : XmlFiles(folder)) AddTemplateText("templates/" + name + ".xml", ReadFile(path));
}

void Layouts::AddLayouts(const std::string& folder) {
    // The empty text marks a file that Find reads on first use.
    for (const auto& [name, path] : XmlFiles(folder)) sources_[name] = {path, ""};
}

void Layouts::AddTemplateText(const std::string& name, std::string_view xml) {
    const auto file = File::Read(name, std::string(xml));
    for (const pugi::xml_node element : file->xml.document_element().children()) {
        const std::string kind = element.name();
        const std::string called = element.attribute("name").value();
        if (kind == "Color") {
            try {
                colors_[called] = ParseColor(element.attribute("value").value());
            } catch (const std::exception& error) {
                file->At(element).Report("{}", error.what());
            }
            continue;
        }
        // Passes over comments and loose text between the elements.
        if (element.type() != pugi::node_element) continue;
        auto made = std::make_unique<Template>();
        made->file = file;
        // The first element inside is the body; further ones are not used.
        made->body = element.find_child([](pugi::xml_node child) { return child.type() == pugi::node_element; });
        if (kind != "Template" || called.empty() || !made->body) {
            file->At(element).Report("a template needs a name and one element inside");
            continue;
        }
        for (const auto attribute : element.attributes()) {
            if (std::string_view(attribute.name()) != "name") made->defaults[attribute.name()] = attribute.value();
        }
        // The later template replaces the earlier one. Ready trees hold no pointer to a Template,
        // so they stay valid.
        if (templates_.contains(called)) file->At(element).Report("the template \"{}\" exists twice", called);
        templates_[called] = std::move(made);
    }
}

void Layouts::AddLayoutText(const std::string& name, const std::string& file, std::string xml) {
    sources_[name] = {file, std::move(xml)};
    // Makes the next build compile the new text. Node pointers that Find gave for this name end
    // here.
    ready_.erase(name);
}

const Layouts::Node* Layouts::Find(std::string_view name) {
    if (const auto ready = ready_.find(name); ready != ready_.end()) return ready->second.get();
    std::shared_ptr<File> file;
    Compiler compiler(*this);
    pugi::xml_node root;
    Arguments none;
    std::set<std::string, std::less<>> open;
    // A layout goes before a template of the same name.
    if (const auto source = sources_.find(name); source != sources_.end()) {
        const auto& [path, text] = source->second;
        const std::string shown = text.empty() ? "layouts/" + std::string(name) + ".xml" : path;
        file = File::Read(shown, text.empty() ? ReadFile(path) : text);
        root = file->xml.document_element();
    } else if (const auto made = templates_.find(name); made != templates_.end()) {
        file = made->second->file;
        root = made->second->body;
        // Built on its own, a template has just its defaults as arguments. Its name counts as
        // open, so inside it means the plain component.
        none = made->second->defaults;
        open.insert(std::string(name));
    }
    // The name is unknown or its file has no root element. Nothing is stored, so the next call
    // tries again.
    if (!root) return nullptr;
    auto node = std::make_unique<Node>(compiler.Compile(root, {*file, none, open, true}));
    std::vector<Node> nothing;
    // There is no content here, so a slot is replaced by its own children.
    Compiler::FillSlot(*node, nothing);
    if (!root.attribute("name")) node->name = name;
    return (ready_[std::string(name)] = std::move(node)).get();
}

SceneObject* Layouts::Build(std::string_view name, SceneObject* parent) {
    const Node* const node = Find(name);
    // The Node stays in ready_ for further builds, so Builder only reads it.
    return node ? &Builder(*this).BuildRoot(*node, parent) : nullptr;
}

std::vector<std::string> Layouts::Names() const {
    // Sorted, as the map is, and including layouts whose files have not been read yet.
    std::vector<std::string> names;
    for (const auto& [name, source] : sources_) names.push_back(name);
    return names;
}

std::vector<std::string> Layouts::TemplateNames() const {
    std::vector<std::string> names;
    for (const auto& [name, made] : templates_) names.push_back(name);
    return names;
}

}  // namespace engine
