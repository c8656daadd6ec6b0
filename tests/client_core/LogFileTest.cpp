#include <gmock/gmock.h>

#include <filesystem>

#include "client/core/LogFile.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"

using RQFramework::LogFile;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

TEST(LogFileTest, KeepsTheLatestRunsAndNeverGrowsWithoutEnd) {
    const auto folder = std::filesystem::temp_directory_path() / "log-file-test";
    const std::string path = folder / "logs/_Log.txt";
    std::filesystem::remove_all(folder);
    engine::log::ShowOnConsole(false);
    {
        const LogFile first(path, 600);
        engine::log::Info("one");
    }
    engine::log::Info("nobody listens");
    {
        const LogFile second(path, 600);
        engine::log::Write(engine::LogType::Error, "two", "here\nthere");
        EXPECT_THAT(second.ReadLogFile(), StartsWith("Log : 初始化日志文件成功，日志保存路径为 : " + path + "\r\n"));
        EXPECT_THAT(second.ReadLogFile(), HasSubstr("Log : one\r\n      \n  \n"));
        EXPECT_THAT(engine::ReadFile(path), HasSubstr("Error : two\r\n      here\n      there\n  \n"));
        EXPECT_THAT(engine::ReadFile(path), Not(HasSubstr("nobody")));

        for (int i = 0; i < 100; ++i) engine::log::Info("line {}", i);
    }
    EXPECT_LE(std::filesystem::file_size(path), 600);
    EXPECT_LE(std::filesystem::file_size(path + ".old"), 600);
    EXPECT_THAT(engine::ReadFile(path), HasSubstr("line 99\r\n"));

    // Where nothing can be written the game goes on.
    const LogFile nowhere("/proc/no/such/_Log.txt");
    engine::log::Info("three");
    EXPECT_THAT(nowhere.ReadLogFile(), StartsWith("日志文件读取错误:"));
    engine::log::ShowOnConsole(true);
    std::filesystem::remove_all(folder);
}
