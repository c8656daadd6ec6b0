#include "engine/store/JsonFile.h"

#include <gtest/gtest.h>

#include <map>

TEST(JsonFile, AnObjectComesBackAsItWasSaved) {
    using Plan = std::map<std::string, std::vector<int>>;
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), Plan());
    const Plan plan{{"塔", {1, 2}}, {"墙", {}}};
    engine::SaveData(plan, "json-file-test");
    EXPECT_EQ(engine::LoadData<Plan>("json-file-test"), plan);
    std::filesystem::remove(engine::DataFile("json-file-test.json"));
}
