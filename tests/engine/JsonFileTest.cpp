#include <gtest/gtest.h>

#include <map>

#include "engine/store/JsonFile.h"
#include "tests/TempFolder.h"

TEST(JsonFile, AnObjectComesBackAsItWasSaved) {
    // The program asks once where the player's files are.
    static const TempFolder folder;
    setenv("GAME_DATA", folder.path.c_str(), 1);
    using Plan = std::map<std::string, std::vector<int>>;
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), Plan());
    const Plan plan{{"塔", {1, 2}}, {"墙", {}}};
    engine::SaveData(plan, "json-file-test");
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), plan);
    // What the game came with stands for it only while nothing was saved.
    const std::string shipped = engine::DataFile("shipped");
    std::filesystem::create_directories(shipped);
    std::ofstream(shipped + "/json-file-test.json") << R"({"塔": [3]})";
    engine::SetNewerAssets(shipped);
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), plan);
    std::filesystem::remove(engine::DataFile("json-file-test.json"));
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), (Plan{{"塔", {3}}}));
    engine::SetNewerAssets("");
}
