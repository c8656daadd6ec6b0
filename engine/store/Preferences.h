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
    // An entry that matters has a second text under "<name>.copy" and a checksum under "checksum.<name>". Those lie in
    // a table of their own, so that no damaged page takes both texts.
    //
    // ":memory:" keeps everything in memory, for tests. A damaged file is set aside under another name, and the game
    // goes on with what could still be read of it. Settings that are lost come from the copy that KeepCopy made; what
    // has a second text stays away, for whoever asks for it and for GetOlderText. When the file is lost or empty, the
    // copy serves alone. Another file that the player put there serves as it is, and the copy is kept under another
    // name. Throws when another game uses the file.
    explicit Preferences(const std::filesystem::path& file);
    ~Preferences();
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    // What damage has done, and the player may not know yet: nothing, no harm, taken the newest progress, or more.
    enum class Damage { None, Mended, Older, Lost };
    Damage FoundDamage() const;
    // The worst is remembered, also by the next start, until KeepCopy.
    void NoteDamage(Damage damage);

    // Beside the file, in place of the last one. Make one only when all that matters could be read and the player has
    // been told what could not.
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
    // Written in one go.
    void SetInts(const std::map<std::string, int>& values);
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

    static Value Read(sqlite3* database, const char* table, std::string_view key);
    static Value ReadAnywhere(sqlite3* database, std::string_view key);
    Value Get(std::string_view key) const;
    Value GetOlder(std::string_view key) const;
    void Set(std::string_view key, Value value);
    void Write(std::string_view key, const Value& value);
    void WriteWaiting();

    void Lock();
    void Open(const std::string& from, const std::string& journal = "WAL");
    void Close();
    void CloseCopy() const;
    void Separate();
    void Repair();
    bool Fold(bool empties = true);
    bool IsExchanged() const;
    void SetAsideWhatWas();
    void TakeCopy();
    std::string NameFor(const char* what) const;
    bool IsEmpty() const;
    int Changes() const;

    // The lock's file remembers how many transactions the store has seen, and how many of them were in the file when
    // its log was last folded in; 0 when that isn't sure.
    struct Seen {
        int changes = 0, inFile = 0;
    };
    void Remember(Seen seen);

    std::string file;
    int lock = -1;
    Seen remembered;
    sqlite3* database = nullptr;
    mutable sqlite3* copyStore = nullptr;               // from the first question about it to the next copy
    std::map<std::string, Value, std::less<>> waiting;  // for room on the disk
    std::string problem;
};

}  // namespace engine
