/*
 * Lays a record's text in the store under three keys: the plain key, one with a suffix for the
 * second text and one with a prefix for the checksum. What Read or ReadOlder finds there is judged
 * by Agreed, and SetAside keeps the texts that were not chosen.
 */
#include "server/state/RecordTexts.h"

#include <fmt/format.h>
#include <zlib.h>

namespace EModel {
namespace {

std::string SecondKey(const std::string& key) {
    return key + ".copy";
}

// The store lies in the order of its keys: what takes a text shall not take its checksum too.
std::string ChecksumKey(const std::string& key) {
    return "checksum." + key;
}

std::string ChecksumOf(const std::string& text) {
    // No text has no checksum, so a missing text can't match one that is stored.
    if (text.empty()) return "";
    return fmt::format("{:08x}", crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size()));
}

}  // namespace

RecordTexts RecordTexts::Of(const std::string& text) {
    return {text, text, ChecksumOf(text)};
}

RecordTexts RecordTexts::Read(const engine::Preferences& store, const std::string& key) {
    return {store.GetText(key), store.GetText(SecondKey(key)), store.GetText(ChecksumKey(key))};
}

RecordTexts RecordTexts::ReadOlder(const engine::Preferences& store, const std::string& key) {
    return {store.GetOlderText(key), store.GetOlderText(SecondKey(key)), store.GetOlderText(ChecksumKey(key))};
}

void RecordTexts::Write(engine::Preferences& store, const std::string& key) const {
    const auto write = [&](const std::string& place, const std::string& text) {
        // An empty part deletes its key, or one from an earlier save would stay beside the new
        // parts.
        text.empty() ? store.Delete(place) : store.SetText(place, text);
    };
    write(key, first);
    write(SecondKey(key), second);
    write(ChecksumKey(key), checksum);
}

void RecordTexts::SetAside(engine::Preferences& store, const std::string& key, const std::string& chosen) const {
    if (!first.empty() && first != chosen) store.SetText(key + ".damaged", first);
    if (!second.empty() && second != chosen) store.SetText(SecondKey(key) + ".damaged", second);
}

std::string RecordTexts::Agreed() const {
    // Equal texts win without a look at the checksum, which may be out of date after an older
    // version has saved. Only when they differ does it decide.
    if (first == second) return first;
    if (checksum.empty()) return "";
    return ChecksumOf(first) == checksum ? first : ChecksumOf(second) == checksum ? second : "";
}

}  // namespace EModel
