// The text form in which a player's records are saved: one line of JSON, with 64-bit numbers as NumberLong(5) and the
// class of an entry, where a list mixes several, as "_t". It is written and read by the field list of each class.
#pragma once

#include <concepts>
#include <cstdint>
#include <deque>
#include <initializer_list>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Fields.h"
#include "server/messages/OrNull.h"

namespace EModel {

// What is saved under an id of its own. The id is written only when there is one.
struct SavedEntity {
    int64_t Id = 0;
};

// What only some entries of a list have. Listed as a field under its class's name, saved among the entry's own fields.
template <class T>
struct Extension : std::optional<T> {
    using std::optional<T>::optional;
};

// The text is not one that the game wrote.
struct DamagedText : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace detail {

template <class T>
constexpr bool isExtension = false;
template <class T>
constexpr bool isExtension<Extension<T>> = true;

class RecordWriter {
public:
    std::string text;

    void Write(bool value) { text += value ? "true" : "false"; }
    void Write(int32_t value);
    void Write(int64_t value);
    void Write(float value);
    void Write(const std::string& value);

    template <class T>
    requires std::is_enum_v<T>
    void Write(T value) { Write(static_cast<int32_t>(value)); }

    template <class T>
    void Write(const OrNull<T>& value) {
        value.IsNull() ? void(text += "null") : Write(static_cast<const T&>(value));
    }

    template <class T>
    void Write(const std::optional<T>& value) {
        value ? Write(*value) : void(text += "null");
    }

    template <class T>
    void Write(const std::vector<T>& list) {
        WriteList(list);
    }
    template <class T>
    void Write(const std::deque<T>& list) {
        WriteList(list);
    }

    template <engine::HasFields T>
    void Write(const T& object) {
        text += "{ ";
        separator = "";
        if constexpr (std::derived_from<T, SavedEntity>) {
            engine::ForEachField(object, [&](const char* name, const auto& value) {
                if constexpr (isExtension<std::decay_t<decltype(value)>>) {
                    if (value) WriteMember("_t", std::string(name));
                }
            });
            if (object.Id != 0) WriteMember("_id", object.Id);
            WriteMember("C", std::vector<int32_t>());
        }
        WriteMembers(object);
        text += " }";
    }

private:
    void WriteList(const auto& list) {
        text += '[';
        for (const auto& element : list) {
            if (&element != &list.front()) text += ", ";
            Write(element);
        }
        text += ']';
    }

    void WriteMember(const char* name, const auto& value) {
        text.append(separator).append("\"").append(name).append("\" : ");
        Write(value);
        separator = ", ";
    }

    void WriteMembers(const auto& object) {
        engine::ForEachField(object, [&](const char* name, const auto& value) {
            if constexpr (!isExtension<std::decay_t<decltype(value)>>) {
                WriteMember(name, value);
            } else if (value) {
                WriteMembers(*value);
            }
        });
    }

    const char* separator = "";
};

class RecordReader {
public:
    explicit RecordReader(std::string_view text) : rest(text), length(text.size()) {}

    void Read(bool& value);
    void Read(int32_t& value);
    void Read(int64_t& value);
    void Read(float& value);
    void Read(std::string& value);

    template <class T>
    requires std::is_enum_v<T>
    void Read(T& value) {
        int32_t number = 0;
        Read(number);
        value = static_cast<T>(number);
    }

    template <class T>
    void Read(OrNull<T>& value) {
        if (TakeNull()) return;
        T filled;
        Read(filled);
        value = std::move(filled);
    }

    template <class T>
    void Read(std::optional<T>& value) {
        if (!TakeNull()) Read(value.emplace());
    }

    template <class T>
    void Read(std::vector<T>& list) {
        ReadList(list);
    }
    template <class T>
    void Read(std::deque<T>& list) {
        ReadList(list);
    }

    // Members are found by name, in any order. Unknown ones, from another version of the game, are passed over.
    template <engine::HasFields T>
    void Read(T& object) {
        if (TakeNull()) return;
        Expect('{');
        if (Take('}')) return;
        std::string_view name = MemberName();
        bool more = true;
        const auto read = [&](auto& value) {
            Read(value);
            more = !Take('}');
            if (!more) return;
            Expect(',');
            name = MemberName();
        };
        while (more) {
            // Saved texts have the order of the field list, so that one turn of this loop reads them whole.
            bool known = false;
            const auto readIfNamed = [&](const char* field, auto& value) {
                if (!more || name != field) return;
                known = true;
                read(value);
            };
            if constexpr (std::derived_from<T, SavedEntity>) {
                if (name == "_t") {
                    known = true;
                    std::string extension;
                    read(extension);
                    Extend(object, extension);
                }
                readIfNamed("_id", object.Id);
            }
            engine::ForEachField(object, [&](const char* field, auto& value) {
                if constexpr (!isExtension<std::decay_t<decltype(value)>>) {
                    readIfNamed(field, value);
                } else if (value) {
                    engine::ForEachField(*value, readIfNamed);
                }
            });
            if (!known) {
                Unknown unknown;
                read(unknown);
            }
        }
    }

    void ExpectEnd();

private:
    struct Unknown {};
    void Read(Unknown&);

    void ReadList(auto& list) {
        if (TakeNull()) return;
        Expect('[');
        if (Take(']')) return;
        do Read(list.emplace_back());
        while (Take(','));
        Expect(']');
    }

    // An entry of an unknown kind keeps what all kinds have: the other entries must not go with it.
    template <class T>
    void Extend(T& object, const std::string& extension) {
        engine::ForEachField(object, [&](const char* name, auto& value) {
            if constexpr (isExtension<std::decay_t<decltype(value)>>) {
                if (extension == name) value.emplace();
            }
        });
    }

    void SkipBlanks();
    std::string_view MemberName();
    bool Take(char expected);
    bool TakeWord(std::string_view word);
    bool TakeNull() { return TakeWord("null"); }
    void Expect(char expected);
    std::string_view TakeNumber();
    [[noreturn]] void Fail(const std::string& found) const;

    std::string_view rest;
    size_t length;
};

}  // namespace detail

template <engine::HasFields T>
std::string ToJson(const T& object) {
    detail::RecordWriter writer;
    writer.Write(object);
    return std::move(writer.text);
}

// Throws DamagedText for what ToJson could not have written.
template <engine::HasFields T>
T FromJson(std::string_view text) {
    detail::RecordReader reader(text);
    T object;
    reader.Read(object);
    reader.ExpectEnd();
    return object;
}

}  // namespace EModel
