// What the game remembers from one start to the next: settings, and all that the player has won. One file; what a
// call has written when it returns survives a crash or a pulled plug. A setting that finds no room stops nothing.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

struct sqlite3;

namespace engine {

class Preferences {
public:
    // ":memory:" keeps everything in memory, for tests. A damaged file is set aside under another name, and the game
    // goes on with what could still be read of it, and for the rest with the copy from KeepCopy. When the file is lost
    // or empty, the copy serves alone. Throws when another game uses the file.
    explicit Preferences(const std::filesystem::path& file);
    ~Preferences();
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    // Whether it was so this time.
    bool WasDamaged() const { return wasDamaged; }

    // Beside the file, in place of the last one. Make one only when all that matters could be read.
    void KeepCopy();

    // The store that the whole game uses, from MakeCurrent until that store is destroyed.
    static Preferences& Current();
    void MakeCurrent();

    // The fallback is the answer when the key is absent or holds another type.
    bool Has(std::string_view key) const;
    int GetInt(std::string_view key, int fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;
    std::string GetText(std::string_view key, std::string_view fallback = "") const;
    // What the copy says, for whoever finds the text garbled. After a repair: what it said before.
    std::string GetOlderText(std::string_view key) const;

    // Within a transaction these throw when the value could not be kept, as on a full disk. Outside they don't: it
    // holds as long as the game runs, and is tried again with the next one and at the end.
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetText(std::string_view key, std::string_view value);
    void Delete(std::string_view key);
    // Why the last of those was not kept, in the player's words, and once only; empty when it was.
    std::string TakeProblem();

    // Writes that belong together: all are kept by Commit, or none. Reads meanwhile see them. One at a time.
    class Transaction {
    public:
        explicit Transaction(Preferences& store);
        ~Transaction();
        Transaction(const Transaction&) = delete;
        Transaction& operator=(const Transaction&) = delete;

        void Commit();

    private:
        Preferences& store;
    };

private:
    // The first stands for none.
    using Value = std::variant<std::monostate, int, double, std::string>;

    Value Get(std::string_view key) const;
    void Set(std::string_view key, Value value);
    void Write(std::string_view key, const Value& value);
    void WriteWaiting();

    void Lock();
    void Open(const std::string& from, const std::string& journal = "WAL");
    void Close();
    void Repair();
    bool IsEmpty() const;

    std::string file;
    int lock = -1;
    sqlite3* database = nullptr;
    bool wasDamaged = false;
    std::map<std::string, Value, std::less<>> waiting;  // for room on the disk
    std::string problem;
};

}  // namespace engine
