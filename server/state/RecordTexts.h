// A record as it lies in the save: its text twice, and a checksum that tells which of them to believe when they differ.
// So one damaged place costs the player nothing, even where the text can still be read.
#pragma once

#include <string>

#include "engine/store/Preferences.h"

namespace EModel {

// What is missing is empty. Older versions of the game write no checksum, and leave alone one that is there.
struct RecordTexts {
    std::string first, second, checksum;

    // As this text is saved.
    static RecordTexts Of(const std::string& text);
    static RecordTexts Read(const engine::Preferences& store, const std::string& key);
    // From the copy of the whole store.
    static RecordTexts ReadOlder(const engine::Preferences& store, const std::string& key);

    // Within a transaction, or a full disk goes unnoticed.
    void Write(engine::Preferences& store, const std::string& key) const;
    // Keeps all but the chosen text for whoever may repair them.
    void SetAside(engine::Preferences& store, const std::string& key, const std::string& chosen) const;

    // The text on which two of the three agree; empty when there is none.
    std::string Agreed() const;

    bool operator==(const RecordTexts&) const = default;
};

}  // namespace EModel
