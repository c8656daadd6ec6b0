/*
 * Runs several log files over one path in a temporary folder and reads back what the engine's log
 * wrote to disk. Each LogFile listens from its construction to its destruction, so the inner
 * braces decide which messages are heard. Console output and the wall clock are settings of the
 * whole process, fixed at the start and put back at the end.
 */
#include <fmt/chrono.h>
#include <gmock/gmock.h>

#include <filesystem>

#include "client/core/LogFile.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "tests/TempFolder.h"

using RQFramework::LogFile;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

TEST(LogFileTest, KeepsTheLatestRunsAndNeverGrowsWithoutEnd) {
    const TempFolder folder;
    const std::string path = folder.path / "logs/_Log.txt";
    engine::log::ShowOnConsole(false);
    engine::SetWallClock([] { return int64_t{1704081600123}; });
    // The 123 milliseconds of the fixed clock are written as 1230, and local time keeps this right
    // in every time zone.
    const std::string time = fmt::format("{:%Y-%m-%d %H:%M:%S}:1230", fmt::localtime(std::time_t{1704081600}));
    {
        const LogFile first(path, 600);
        engine::log::Info("one");
    }
    engine::log::Info("nobody listens");
    {
        const LogFile second(path, 600);
        engine::log::Write(engine::LogType::Error, "two", "here\nthere");
        EXPECT_THAT(second.ReadLogFile(), HasSubstr("  : 初始化日志文件成功，日志保存路径为 : " + path + "\r\n"));
        EXPECT_THAT(second.ReadLogFile(), HasSubstr("\nLog : " + time + "  : one\r\n      \n  \n"));
        EXPECT_THAT(engine::ReadFile(path),
                    HasSubstr("\nError : " + time + "  : two\r\n      here\n      there\n  \n"));
        EXPECT_THAT(engine::ReadFile(path), Not(HasSubstr("nobody")));

        // At over 40 bytes an entry, 100 of them exceed both files of 600 bytes, so the oldest
        // must go.
        for (int i = 0; i < 100; ++i) engine::log::Info("line {}", i);
    }
    EXPECT_LE(std::filesystem::file_size(path), 600);
    EXPECT_LE(std::filesystem::file_size(path + ".old"), 600);
    EXPECT_THAT(engine::ReadFile(path), HasSubstr("line 99\r\n"));

    // GameStart would also be written behind "Log : ", so the filter must look at the message
    // itself.
    const LogFile chosen(path, 10'000, "Log");
    engine::log::Info("GameStart");
    engine::log::Info("Login");
    EXPECT_THAT(chosen.ReadLogFile(), AllOf(HasSubstr("Login"), Not(HasSubstr("GameStart"))));

    // Where nothing can be written the game goes on.
    const LogFile nowhere("/proc/no/such/_Log.txt");
    engine::log::Info("three");
    EXPECT_THAT(nowhere.ReadLogFile(), StartsWith("日志文件读取错误:"));
    engine::log::ShowOnConsole(true);
    engine::SetWallClock(nullptr);
}
