#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/Log.h"
#include "engine/store/Preferences.h"

using engine::Preferences;
namespace fs = std::filesystem;

namespace {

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
    const std::string nasty("王'); DROP TABLE preferences; --\0x", 34);
    store.SetText(nasty, nasty);
    EXPECT_EQ(store.GetText(nasty), nasty);
}

TEST_F(PreferencesFile, KeepsCommittedWritesAndDropsTheOthers) {
    {
        Preferences store(file);
        store.SetInt("gold", 1);
        {
            Preferences::Transaction lost(store);
            store.SetInt("gold", 2);
            EXPECT_EQ(store.GetInt("gold"), 2);
        }
        EXPECT_EQ(store.GetInt("gold"), 1);
        Preferences::Transaction kept(store);
        store.SetInt("gems", 3);
        kept.Commit();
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
    {
        Preferences store(file);
        Preferences::Transaction all(store);
        for (int i = 0; i < 500; ++i) store.SetText("key" + std::to_string(1000 + i), std::string(100, 'v'));
        all.Commit();
    }
    // A page in the middle is overwritten.
    constexpr size_t page = 16384;
    const auto size = fs::file_size(file);
    std::fstream damage(file, std::ios::in | std::ios::out | std::ios::binary);
    damage.seekp(static_cast<std::streamoff>(size / 2 / page * page));
    damage << std::string(page, '\xFF');
    damage.close();

    Preferences store(file);
    EXPECT_TRUE(store.WasDamaged());
    EXPECT_EQ(DamagedFilesSetAside(), 1);
    EXPECT_EQ(store.GetText("key1000"), std::string(100, 'v'));
    EXPECT_EQ(store.GetText("key1499"), std::string(100, 'v')) << "what lies behind the damage";
    store.SetInt("gold", 1);
}

TEST_F(PreferencesFile, WhatCantBeReadIsAsItWasAtTheLastStart) {
    Preferences(file).SetInt("gold", 1);
    Preferences(file).SetInt("gold", 2);
    std::fstream(file, std::ios::in | std::ios::out | std::ios::binary) << std::string(5000, 'x');

    const Preferences store(file);
    EXPECT_TRUE(store.WasDamaged());
    EXPECT_EQ(store.GetInt("gold"), 1);
}
