/*
 * Tests a store of keys and values in a database file, mostly by harming that file and opening it
 * again. A test writes through a store, closes it by leaving a scope or by using a temporary,
 * changes bytes or swaps files on disk, and then checks which values return and what FoundDamage
 * says. Beside the main file there may be a write-ahead log, a copy refreshed by KeepCopy and a
 * lock file. The number under "gold" usually tells which state came back: the newest one, or the
 * one that the copy holds.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <functional>
#include <random>
#include <set>

#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "tests/engine/BadBlock.h"
#include "tests/engine/SmallDisk.h"

using engine::Preferences;
using Damage = Preferences::Damage;
namespace fs = std::filesystem;

namespace {

// The process id in the folder's name keeps test runs at the same time apart. The console is
// switched off because damage is provoked here on purpose, and back on afterwards since that
// setting outlasts the test.
class PreferencesFile : public testing::Test {
protected:
    void SetUp() override {
        fs::remove_all(folder);
        engine::log::ShowOnConsole(false);
    }
    void TearDown() override {
        engine::log::ShowOnConsole(true);
        fs::remove_all(folder);
    }

    int DamagedFilesSetAside() const {
        int count = 0;
        for (const auto& entry : fs::directory_iterator(folder))
            if (entry.path().filename().string().starts_with("game.db.damaged-")) ++count;
        return count;
    }

    // In the file's bytes, at the first place where they are.
    void Overwrite(const std::string& from, const std::string& to) const { WriteAt(PlaceOf(from), to); }
    // The whole page where they are.
    void DamageAround(const std::string& bytes) const {
        // The division rounds down to the start of the page: byte 40000 is in page 2, which starts
        // at 32768.
        WriteAt(PlaceOf(bytes) / page * page, std::string(page, '\xFF'));
    }
    // Looks only into the main file, so the store must be closed first; until then the bytes may
    // be in the log alone.
    size_t PlaceOf(const std::string& text) const {
        std::ifstream in(file, std::ios::binary);
        const std::string bytes{std::istreambuf_iterator<char>(in), {}};
        EXPECT_NE(bytes.find(text), bytes.npos) << text;
        return bytes.find(text);
    }
    void WriteAt(size_t at, const std::string& bytes) const {
        // Opened for reading as well as writing, because writing alone would empty the file. Bytes
        // are replaced in place and what lies behind them doesn't move.
        std::fstream damage(file, std::ios::in | std::ios::out | std::ios::binary);
        damage.seekp(static_cast<std::streamoff>(at));
        damage << bytes;
    }
    static void Earn(Preferences& store, int gold) {
        Preferences::Transaction earned(store);
        store.SetInt("gold", gold);
        earned.Commit();
    }
    void Earn(int gold) const {
        Preferences store(file);
        Earn(store, gold);
    }
    // Keys and values alone take 500 x 107 = 53500 bytes, more than three pages, so one ruined
    // page leaves readable entries on others. Starting at 1000 gives all keys the same length, so
    // they sort by number.
    void Fill() const {
        Preferences store(file);
        Preferences::Transaction all(store);
        for (int i = 0; i < 500; ++i) store.SetText("key" + std::to_string(1000 + i), std::string(100, 'v'));
        all.Commit();
    }

    // Has to equal the page size of the store's database, or DamageAround would hit parts of two
    // pages.
    static constexpr size_t page = 16384;
    const fs::path folder = fs::temp_directory_path() / ("preferences-test-" + std::to_string(getpid()));
    const fs::path file = folder / "game.db";
};

}  // namespace

TEST(Preferences, FallbackAnswersForAbsentKeysAndOtherTypes) {
    Preferences store(":memory:");
    EXPECT_FALSE(store.Has("music"));
    EXPECT_EQ(store.GetInt("music", 100), 100);
    store.SetInt("music", -5);
    EXPECT_EQ(store.GetInt("music", 100), -5);
    // A value of another type counts as absent, but an empty text is a value and keeps the
    // fallback away.
    EXPECT_EQ(store.GetText("music", "none"), "none");
    store.SetText("music", "");
    EXPECT_TRUE(store.Has("music"));
    EXPECT_EQ(store.GetText("music", "none"), "");
    store.SetFloat("speed", 1.5f);
    EXPECT_EQ(store.GetFloat("speed"), 1.5f);
    store.Delete("speed");
    EXPECT_FALSE(store.Has("speed"));
}

TEST(Preferences, TextsAreDataWhateverTheySay) {
    Preferences store(":memory:");
    // The explicit length takes in the zero byte, which would otherwise end the text early.
    const std::string nasty("王'); DROP TABLE preferences; --\0x", 34);
    store.SetText(nasty, nasty);
    EXPECT_EQ(store.GetText(nasty), nasty);
}

TEST_F(PreferencesFile, KeepsCommittedWritesAndDropsTheOthers) {
    {
        Preferences store(file);
        store.SetInt("gold", 1);
        {
            // Goes out of scope without Commit, so its write is visible inside the block and
            // undone after it.
            Preferences::Transaction lost(store);
            store.SetInt("gold", 2);
            EXPECT_EQ(store.GetInt("gold"), 2);
        }
        EXPECT_EQ(store.GetInt("gold"), 1);
        Preferences::Transaction kept(store);
        store.SetInt("gems", 3);
        kept.Commit();
        // The transaction above is still in scope but already committed, so this write must be
        // kept on its own.
        store.SetInt("late", 4);
    }
    Preferences store(file);
    EXPECT_EQ(store.GetInt("gold"), 1);
    EXPECT_EQ(store.GetInt("gems"), 3);
    EXPECT_EQ(store.GetInt("late"), 4);
}

TEST_F(PreferencesFile, FileThatIsNoStoreIsSetAside) {
    fs::create_directories(folder);
    std::ofstream(file) << std::string(5000, 'x');
    {
        Preferences store(file);
        store.SetInt("gold", 1);
    }
    EXPECT_EQ(DamagedFilesSetAside(), 1);
    EXPECT_EQ(Preferences(file).GetInt("gold"), 1);
}

TEST_F(PreferencesFile, WhatIsReadableOfADamagedFileIsKept) {
    Fill();
    // Hits a page in the middle. No copy was kept, so whatever survives, before or behind it, must
    // come from the file itself.
    DamageAround("key1250");

    Preferences store(file);
    EXPECT_NE(store.FoundDamage(), Damage::None);
    EXPECT_EQ(DamagedFilesSetAside(), 1);
    EXPECT_EQ(store.GetText("key1000"), std::string(100, 'v'));
    EXPECT_EQ(store.GetText("key1499"), std::string(100, 'v')) << "what lies behind the damage";
    store.SetInt("gold", 1);
}

TEST_F(PreferencesFile, WhatCantBeReadIsAsItWasInTheCopy) {
    {
        Preferences store(file);
        store.SetInt("gold", 1);
        store.KeepCopy();
        store.SetInt("gold", 2);
    }
    // Leaves nothing of the main file to read, so the answer must be the 1 from before KeepCopy
    // and not the later 2.
    WriteAt(0, std::string(fs::file_size(file), 'x'));

    const Preferences store(file);
    EXPECT_NE(store.FoundDamage(), Damage::None);
    EXPECT_EQ(store.GetInt("gold"), 1);
}

TEST_F(PreferencesFile, WhoeverLeavesBeforeTheLoginKeepsTheCopyThatARepairNeeds) {
    for (const bool byEarlierVersion : {false, true}) {
        SCOPED_TRACE(byEarlierVersion);
        fs::remove_all(folder);
        {
            Preferences store(file);
            store.SetInt("volume", 1);
            for (const char* key : {"bag", "bag.copy"}) store.SetText(key, "full");
            Earn(store, 1);
            store.KeepCopy();
        }
        WriteAt(0, std::string(fs::file_size(file), 'x'));
        // Each temporary is a full start and end of the game, and the first one repairs the file.
        // As none calls KeepCopy, later starts must still find the old text and still tell of the
        // damage.
        EXPECT_EQ(Preferences(file).GetOlderText("bag"), "full");
        if (byEarlierVersion) {
            // Takes away both change counts and most of the lock file, so the store can't rely on
            // what it noted there.
            for (const char* count : {"Changes", "Changes.copy"}) Preferences(file).Delete(count);
            fs::resize_file(file.string() + ".lock", 4);
        }
        EXPECT_EQ(Preferences(file).GetOlderText("bag"), "full");
        EXPECT_NE(Preferences(file).FoundDamage(), Damage::None);
    }
}

TEST_F(PreferencesFile, WithoutItsFirstPageAFileStillGivesTheNewest) {
    Earn(1);
    Preferences(file).KeepCopy();
    Earn(2);
    // The other pages still hold 2 while the copy has only 1. Mended stands for damage that cost
    // nothing of the newest state, Older for a fall back to an earlier one.
    WriteAt(0, std::string(page, '\0'));
    const Preferences store(file);
    EXPECT_EQ(store.GetInt("gold"), 2);
    EXPECT_EQ(store.FoundDamage(), Damage::Mended);
}

TEST_F(PreferencesFile, AFileThatOnlyLaterVersionsMayWriteIsDamaged) {
    Earn(1);
    // The file can still be read like this but not written. The next Earn must therefore rebuild
    // it first, and the start after that still reports it.
    WriteAt(18, "\3");
    Earn(2);
    EXPECT_EQ(Preferences(file).GetInt("gold"), 2);
    EXPECT_EQ(Preferences(file).FoundDamage(), Damage::Mended);
}

TEST_F(PreferencesFile, AFirstPageThatMisleadsAboutAllOthersCostsNothing) {
    const auto play = [this](char letter) {
        Preferences store(file);
        Preferences::Transaction all(store);
        // Three pages of text can't fit into one, so reading it back depends on following pages
        // correctly. The copy has 'a' and the file 'b', which shows where a value was taken from.
        for (const char* key : {"bag", "heroes"}) store.SetText(key, std::string(3 * page, letter));
        all.Commit();
    };
    // How much of each page's end is unused, and how many pages there are.
    for (const auto& [place, wrong] : {std::pair{20, "\1"}, {31, "\3"}}) {
        SCOPED_TRACE(place);
        fs::remove_all(folder);
        play('a');
        Preferences(file).KeepCopy();
        play('b');
        WriteAt(static_cast<size_t>(place), wrong);
        const Preferences store(file);
        for (const char* key : {"bag", "heroes"}) EXPECT_TRUE(store.GetText(key) == std::string(3 * page, 'b')) << key;
        EXPECT_EQ(store.FoundDamage(), Damage::Mended);
    }
}

TEST_F(PreferencesFile, WhatIsLostWithTheLogOfAKilledGameIsTold) {
    const fs::path killed = folder / "killed" / "game.db";
    const std::string log = killed.string() + "-wal";
    for (const auto& [gone, byEarlierVersion] : {std::pair{false, false}, {true, false}, {false, true}, {true, true}}) {
        SCOPED_TRACE(fmt::format("{} {}", gone, byEarlierVersion));
        fs::remove_all(folder);
        fs::create_directories(killed.parent_path());
        {
            Preferences store(file);
            Earn(store, 1);
            store.KeepCopy();
            Earn(store, 2);
            // Copied while the store is open, because closing it would move the log into the main
            // file. This is what a killed game leaves behind.
            for (const char* part : {"", "-wal", ".copy", ".lock"})
                fs::copy_file(file.string() + part, killed.string() + part);
        }
        // One wrong byte near the start makes the log unusable from there on, so the second Earn
        // is lost and the copy's 1 has to serve.
        std::fstream(log, std::ios::in | std::ios::out | std::ios::binary).seekp(100) << '?';
        if (gone) fs::remove(log);
        if (byEarlierVersion) fs::resize_file(killed.string() + ".lock", 4);
        // Until he has logged in.
        for (int start = 0; start < 2; ++start) {
            Preferences store(killed);
            EXPECT_EQ(store.GetInt("gold"), 1);
            EXPECT_EQ(store.FoundDamage(), Damage::Older);
            Earn(store, 1);
            // Only the second start renews the copy. The first must leave the warning in place
            // although it writes, and the start after the loop no longer gives it.
            if (start == 1) store.KeepCopy();
        }
        EXPECT_EQ(Preferences(killed).FoundDamage(), Damage::None);
    }
}

TEST_F(PreferencesFile, WhatThePlayerPutsThereServes) {
    // The gold is also the number of Earn commits, so a richer file has a longer history too. The
    // 500 keys all get the same number, which exposes any mixture of two files.
    const auto play = [](const fs::path& where, int gold) {
        Preferences store(where);
        for (int i = 0; i < gold; ++i) Earn(store, gold);
        Preferences::Transaction all(store);
        for (int i = 0; i < 500; ++i) store.SetInt("key" + std::to_string(i), gold);
        all.Commit();
    };
    const fs::path older = folder / "older.db", richer = folder / "richer.db", early = folder / "early.db";
    play(file, 1);
    fs::copy_file(file, older);
    play(richer, 30);  // on another computer
    play(early, 2);
    for (const char* count : {"Changes", "Changes.copy"}) Preferences(early).Delete(count);  // by an early version
    play(file, 3);
    Preferences(file).KeepCopy();
    play(file, 4);

    const fs::path there = folder / "there" / "game.db";
    // Lays out a game's files in a folder of their own. For a killed game they are copied while
    // the store is open, when the log holds the 5 for every even key; such pages would spoil a
    // file that they don't belong to.
    const auto leave = [&](bool killed) {
        fs::remove_all(there.parent_path());
        fs::create_directories(there.parent_path());
        const auto copy = [&] {
            for (const char* part : {"", "-wal", ".copy", ".lock"}) {
                if (fs::exists(file.string() + part)) fs::copy_file(file.string() + part, there.string() + part);
            }
        };
        if (!killed) return copy();
        Preferences store(file);
        Preferences::Transaction all(store);
        for (int i = 0; i < 500; i += 2) store.SetInt("key" + std::to_string(i), 5);
        all.Commit();
        copy();
    };
    for (const bool killed : {false, true}) {
        for (const auto& [put, gold] : {std::pair{older, 1}, {richer, 30}, {early, 2}}) {
            SCOPED_TRACE(fmt::format("{} {}", killed, gold));
            leave(killed);
            // Replaces the main file alone. The log, copy and lock of the previous game stay, and
            // none of them may change the new file or make it count as damaged.
            fs::copy_file(put, there, fs::copy_options::overwrite_existing);
            for (int start = 0; start < 2; ++start) {
                Preferences store(there);
                EXPECT_EQ(store.FoundDamage(), Damage::None);
                EXPECT_EQ(store.GetInt("gold"), gold);
                for (int i = 0; i < 500; ++i) ASSERT_EQ(store.GetInt("key" + std::to_string(i)), gold) << i;
                store.KeepCopy();
            }
            // In case that it was a mistake.
            int kept = 0;
            for (const auto& entry : fs::directory_iterator(there.parent_path())) {
                const std::string name = entry.path().filename();
                if (name.starts_with("game.db.replaced-") && !name.ends_with("-log"))
                    kept += Preferences(entry.path()).GetInt("gold");
            }
            // The gold that play(file, 3) left, which is the state KeepCopy saved before
            // play(file, 4).
            EXPECT_EQ(kept, 3);
        }
    }
    // His own file needs its log. Where the lock remembers nothing, as after an older version, the copy tells them
    // apart.
    for (const bool remembers : {true, false}) {
        for (const bool own : {true, false}) {
            leave(true);
            if (!remembers) fs::resize_file(there.string() + ".lock", 4);
            if (!own) fs::copy_file(older, there, fs::copy_options::overwrite_existing);
            // Key 0 is even, so the player's own file gives 5 from its log, while the older file
            // must answer 1 without it.
            EXPECT_EQ(Preferences(there).GetInt("key0"), own ? 5 : 1) << remembers;
            EXPECT_EQ(Preferences(there).FoundDamage(), Damage::None) << remembers;
        }
    }
}

TEST_F(PreferencesFile, BehindALinkTheLogOfAKilledGameBelongsToItsFileOnly) {
    const fs::path link = folder / "link" / "game.db", older = folder / "older.db", log = file.string() + "-wal";
    Earn(1);
    fs::copy_file(file, older);
    fs::create_directories(link.parent_path());
    fs::create_symlink(file, link);
    {
        Preferences store(link);
        Earn(store, 2);
        // Taken while the store is open, since closing it normally removes the log. Put back
        // beside an older main file, it must not be replayed there: gold stays 1 and doesn't
        // become 2.
        fs::copy_file(log, folder / "log");
    }
    fs::rename(folder / "log", log);
    fs::copy_file(older, file, fs::copy_options::overwrite_existing);
    EXPECT_EQ(Preferences(link).GetInt("gold"), 1);
    Preferences(link).KeepCopy();
    // Leaves the link pointing at nothing, so only the copy can still supply the gold.
    fs::remove(file);
    EXPECT_EQ(Preferences(link).GetInt("gold"), 1) << "from the copy";
}

TEST_F(PreferencesFile, WhoeverDeletesAllBeginsAnew) {
    for (const bool withLog : {false, true}) {
        {
            Preferences store(file);
            Earn(store, 1);
            store.KeepCopy();
            Earn(store, 2);
            fs::copy_file(file.string() + "-wal", folder / "log");
        }
        // With both the file and its copy gone the player wants a new game. A log left alone must
        // not bring back the old one, nor count as damage.
        for (const char* part : {"", ".copy"}) fs::remove(file.string() + part);
        if (withLog) fs::rename(folder / "log", file.string() + "-wal");
        EXPECT_EQ(Preferences(file).GetInt("gold"), 0);
        EXPECT_EQ(Preferences(file).FoundDamage(), Damage::None);
        fs::remove(folder / "log");
    }
}

TEST_F(PreferencesFile, ABlockThatTheDiskCantReadKeepsNobodyOut) {
    const fs::path killed = folder / "killed.db";
    Fill();
    Preferences(file).KeepCopy();
    {
        Preferences store(file);
        // Fill commits once and these three once each, so the newest state has a change count of
        // 4.
        for (int gold : {2, 3, 4}) Earn(store, gold);
        for (const char* part : {"", "-wal", ".copy", ".lock"})
            fs::copy_file(file.string() + part, killed.string() + part);
    }
    const auto start = [&](const fs::path& game, const std::string& part, uintmax_t at) {
        SCOPED_TRACE(fmt::format("{}{} at {}", game.filename().string(), part, at));
        const fs::path there = folder / "there" / "game.db";
        fs::remove_all(there.parent_path());
        fs::create_directories(there.parent_path());
        for (const char* each : {"", "-wal", ".copy", ".lock"}) {
            if (fs::exists(game.string() + each)) fs::copy_file(game.string() + each, there.string() + each);
        }
        // Made before the store, so the block is already bad when the store opens and stays so
        // until it has closed.
        const BadBlock block(there.string() + part, at);
        const Preferences store(there);
        // In a page each, as all that matters.
        const int changes = std::max(store.GetInt("Changes"), store.GetInt("Changes.copy"));
        EXPECT_EQ(store.FoundDamage(), changes == 4 ? Damage::Mended : Damage::Older);
        for (int i = 1000; i < 1500; ++i) EXPECT_TRUE(store.Has("key" + std::to_string(i))) << i;
        return changes;
    };
    // Tries each block of the main file in turn. Whichever is bad, the rest and the copy together
    // must still give the newest state.
    for (uintmax_t at = 0; at < fs::file_size(file); at += BadBlock::size) EXPECT_EQ(start(file, "", at), 4);
    // A log ends there.
    std::set<int> left;
    for (uintmax_t at = 0; at < fs::file_size(killed.string() + "-wal"); at += BadBlock::size)
        left.insert(start(killed, "-wal", at));
    // Commits behind the bad block are lost, so the place decides how many remain. Each state must
    // turn up, from the 1 in the copy to the newest.
    EXPECT_EQ(left, (std::set{1, 2, 3, 4}));
}

TEST_F(PreferencesFile, ALostOrEmptyFileComesBackFromTheCopy) {
    const std::function<void()> losses[] = {
        [&] { fs::remove(file); },
        [&] { fs::resize_file(file, 0); },
        [&] {  // as a repair that was cut short left it
            Preferences store(file);
            for (const char* key : {"gold", "Changes", "Changes.copy"}) store.Delete(key);
        },
    };
    for (const auto& lose : losses) {
        {
            Preferences store(file);
            Earn(store, 5);
            store.KeepCopy();
        }
        lose();
        // The second start shows that the restored value was really written back and not just
        // answered once.
        for (int start = 0; start < 2; ++start) EXPECT_EQ(Preferences(file).GetInt("gold"), 5);
    }
}

// So much damage can lead the walk through the records in a circle: with these numbers it did.
TEST_F(PreferencesFile, ARepairEndsHoweverBadTheDamageIs) {
    {
        Preferences store(file);
        Preferences::Transaction all(store);
        for (int i = 0; i < 60; ++i) {
            const int record = i % 30;
            // Sizes run from 200 to 200 + 29 x 29 x 60 = 50660 bytes, so some records fit into a
            // page and others need several.
            store.SetText(
                "PlayerRecord" + std::to_string(record) + (i < 30 ? "" : ".copy"),
                std::string(static_cast<size_t>(200 + record * record * 60), static_cast<char>('a' + record % 26)));
        }
        all.Commit();
    }
    std::ifstream in(file, std::ios::binary);
    const std::string good{std::istreambuf_iterator<char>(in), {}};
    // The generator gives the same numbers for a seed on every platform, so each seed repeats the
    // same damage. Every round starts from the good bytes and flips one bit 300 times; the main
    // point is that opening returns at all.
    for (const uint32_t seed : {351u, 1533u, 1578u, 1834u}) {
        std::string bytes = good;
        std::mt19937 random(seed);
        for (int i = 0; i < 300; ++i) {
            const size_t at = random() % bytes.size();
            bytes[at] = static_cast<char>(bytes[at] ^ 1 << random() % 8);
        }
        fs::remove_all(folder);
        fs::create_directories(folder);
        std::ofstream(file, std::ios::binary) << bytes;
        EXPECT_NE(Preferences(file).FoundDamage(), Damage::None);
    }
}

TEST_F(PreferencesFile, AfterARepairTheCopyStillKnowsWhatIsGarbled) {
    Fill();
    Preferences(file).KeepCopy();
    // Same length, so the database still finds the record in order and only its content is wrong.
    // The ruined page then forces a repair, which must not carry the garbled text over into the
    // copy.
    Overwrite("key1000vv", "key1000v?");
    DamageAround("key1250");
    const Preferences store(file);
    EXPECT_EQ(store.GetText("key1000").substr(0, 3), "v?v");
    EXPECT_EQ(store.GetOlderText("key1000"), std::string(100, 'v'));
}

TEST_F(PreferencesFile, TheCopyKnowsWhatWasOverwritten) {
    Preferences store(file);
    store.SetText("record", "good");
    store.KeepCopy();
    store.SetText("record", "go?d");
    // Reads the state of the last KeepCopy, whatever was written since.
    EXPECT_EQ(store.GetOlderText("record"), "good");
    EXPECT_EQ(store.GetOlderText("nothing"), "");
}

TEST_F(PreferencesFile, WhatBelongsToTheFileIsAsOpenAsItIs) {
    Preferences(file).SetInt("gold", 1);
    const std::string parts[] = {file.string() + "-shm", file.string() + "-wal"};
    for (const std::string& part : parts) {
        std::ofstream(part) << "left over";  // the database itself opens up an empty one
        fs::permissions(part, fs::perms::owner_read);
    }
    // Stays open during the comparison, because closing the database may remove both parts.
    const Preferences store(file);
    for (const std::string& part : parts) EXPECT_EQ(fs::status(part).permissions(), fs::status(file).permissions());
}

TEST_F(PreferencesFile, AColumnWithoutItsNameIsDamage) {
    Fill();
    Preferences(file).KeepCopy();
    // Renames the column in the table's stored definition and leaves the rows as they are. The
    // pages are still sound, so the store has to notice that the table isn't its own.
    Overwrite("value) WITHOUT", "valqe) WITHOUT");
    const Preferences store(file);
    EXPECT_NE(store.FoundDamage(), Damage::None);
    EXPECT_EQ(store.GetText("key1000"), std::string(100, 'v'));
}

TEST_F(PreferencesFile, ASecondGameIsTurnedAway) {
    {
        // The store holds its file as long as it lives. The same open succeeds after this scope,
        // so nothing of the hold may stay behind.
        const Preferences first(file);
        EXPECT_THROW(Preferences{file}, std::runtime_error);
    }
    EXPECT_NO_THROW(Preferences{file});
}

TEST_F(PreferencesFile, AFullDiskIsToldInThePlayersWords) {
    Preferences store(file);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Going over the limit raises this signal, which by default ends the process. Ignored, it lets
    // the write fail with an error that the store can tell.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Only the soft limit drops, to a tenth of the text's length; with the hard limit unchanged it
    // can be raised again below.
    const rlimit little{100000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &little);
    std::string problem;
    try {
        Preferences::Transaction all(store);
        store.SetText("much", std::string(1000000, 'x'));
        all.Commit();
    } catch (const std::exception& error) {
        problem = error.what();
    }
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_EQ(problem, "存档无法写入，请检查磁盘空间和权限。");
    // The failed transaction must leave the store usable.
    store.SetInt("gold", 1);
}

TEST_F(PreferencesFile, ASettingThatFindsNoRoomHoldsAndIsWrittenLater) {
    {
        Preferences store(file);
        store.SetInt("old", 1);
        // Declared after the store and so gone before it: there is room again when the store
        // closes, its last chance to write what it held back.
        const SmallDisk disk(folder, 0);
        store.SetFloat("zoom", 2);
        store.Delete("old");
        EXPECT_EQ(store.GetFloat("zoom"), 2);
        EXPECT_FALSE(store.Has("old"));
        EXPECT_EQ(store.TakeProblem(), "存档无法写入，请检查磁盘空间和权限。");
        // Taking the problem clears it, so the player is told once.
        EXPECT_EQ(store.TakeProblem(), "");
    }
    const Preferences store(file);
    EXPECT_EQ(store.GetFloat("zoom"), 2);
    EXPECT_FALSE(store.Has("old"));
}

TEST_F(PreferencesFile, ARepairKeepsAllThatIsReadableHoweverLittleRoomThereIs) {
    int repaired = 0, refused = 0;
    // Half a page more room each time, 48 runs from none to almost 24 pages, so that the space can
    // run out at different steps of the repair.
    for (size_t free = 0; free < 24 * page; free += page / 2) {
        SCOPED_TRACE(free);
        fs::remove_all(folder);
        Fill();
        Preferences(file).KeepCopy();
        // Written after the copy was kept, so only the damaged file has it. A repair that gave up
        // that file before its replacement was complete would lose it.
        Preferences(file).SetInt("a newer one", 7);
        DamageAround("key1250");
        try {
            // The limit ends with this block, so the check below has room again, whether the
            // repair succeeded or was refused.
            const SmallDisk disk(folder, static_cast<int64_t>(free));
            EXPECT_EQ(Preferences(file).GetInt("a newer one"), 7);
            ++repaired;
        } catch (const std::exception& error) {
            EXPECT_STREQ(error.what(), "存档无法写入，请检查磁盘空间和权限。");
            ++refused;
        }
        const Preferences store(file);
        EXPECT_EQ(store.GetInt("a newer one"), 7);
        for (int i = 1000; i < 1500; ++i) ASSERT_TRUE(store.Has("key" + std::to_string(i))) << i;
    }
    // Both must have happened, or the range of sizes would have tested only one outcome.
    EXPECT_GT(repaired, 0);
    EXPECT_GT(refused, 0);
}
