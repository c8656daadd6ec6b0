/*
 * Runs the downloader against a loopback server that serves the `contents` map, with a shipped
 * folder that starts as a copy of the same map. A test changes `contents` or one of the fault
 * switches (`listedName`, `wrongHash`, `cuts`), calls `Update()`, and then looks at the returned
 * error, the names in `asked` and the files in the newer folder. The file list is built afresh for
 * each request of Version.txt, so a change to the map takes effect with the next update.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <map>
#include <mutex>
#include <thread>

#include "client/player/download/BundleDownloaderComponent.h"
#include "client/player/download/FileHash.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "framework/Events.h"
#include "tests/LoopbackServer.h"
#include "tests/TempFolder.h"

using namespace RQFramework;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

namespace fs = std::filesystem;

// The folders are made first because an ofstream creates the file but not the folders above it.
void Write(const fs::path& path, const std::string& content) {
    fs::create_directories(path.parent_path());
    std::ofstream(path) << content;
}

// The server is the last member, so it is built after and destroyed before the members that its
// handler reaches through `this`.
class BundleDownloaderTest : public testing::Test {
protected:
    // Shipped files and server start out equal, so an update right after this finds nothing to
    // fetch.
    BundleDownloaderTest() {
        engine::log::ShowOnConsole(false);
        for (const auto& [name, content] : contents) Write(folders.shipped / name, content);
    }
    ~BundleDownloaderTest() override { engine::log::ShowOnConsole(true); }

    // "" when all went well.
    std::string Update() {
        asked.clear();
        // Stays the result if the callback is never called, and it matches neither "" nor the
        // error texts that the tests look for.
        std::string outcome = "it never ended";
        bool ended = false;
        component.DownloadBundle(server.url + "/", folders, [&](const std::string& error) {
            outcome = error;
            ended = true;
        });
        // Stepping the world moves the component on, and the sleep leaves the connection time to
        // answer. 2000 turns of 3 ms give up after 6 seconds at the earliest.
        for (int i = 0; i < 2000 && !ended; ++i) {
            world.Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(3));
        }
        return outcome;
    }
    std::string Newer(const std::string& name) const {
        return fs::exists(folders.newer / name) ? engine::ReadFile(folders.newer / name) : "none";
    }

    // What the server has.
    std::map<std::string, std::string> contents{
        {"a.txt", "first"}, {"sounds/click 1.txt", "click"}, {"sounds/old.txt", "old"}};
    // Faults in the list: `listedName` stands in for the name a.txt, and `wrongHash` names the
    // file whose MD5 won't fit its content.
    std::string listedName, wrongHash;
    // How many full answers are still to break off after two bytes.
    int cuts = 0;
    // Names in the order of the requests, still encoded as they came.
    std::vector<std::string> asked;

    const TempFolder root;
    const ContentFolders folders{root.path / "shipped", root.path / "newer"};
    engine::World world;
    BundleDownloaderComponent& component = engine::SceneObject::Create("updater").Add<BundleDownloaderComponent>();

private:
    // Names go into the JSON unescaped, so a test that wants a backslash must write it escaped for
    // JSON as well as for C++.
    std::string List() const {
        std::string files;
        for (const auto& [name, content] : contents) {
            // FileMD5 takes a path, so each content is written to this scratch file, which lies
            // outside both content folders.
            const fs::path file = root.path / "hashed";
            // The size below is still that of the true content, so only the hash gives the wrong
            // file away.
            Write(file, name == wrongHash ? content + "?" : content);
            const std::string called = name == "a.txt" && !listedName.empty() ? listedName : name;
            files +=
                (files.empty() ? "" : ",") + ("\"" + called + "\":{\"File\":\"" + called + "\",\"MD5\":\"" +
                                              FileMD5(file) + "\",\"Size\":" + std::to_string(content.size()) + "}");
        }
        return "{\"Version\":2,\"TotalSize\":0,\"FileInfoDict\":{" + files + "}}";
    }

    LoopbackServer server{[this](const std::string& request) {
        // Skips the five characters of "GET /" and stops before " HTTP".
        std::string name = request.substr(5, request.find(" HTTP") - 5);
        name = name.substr(name.find("StreamingAssets/") + 16);
        // Noted before the space is decoded, which is why a test expects "sounds/click%201.txt".
        asked.push_back(name);
        if (const size_t space = name.find("%20"); space != std::string::npos) name.replace(space, 3, " ");
        std::string body = name == "Version.txt" ? List() : contents.at(name);
        // Taken before the body is cut, so a broken answer promises more bytes than it carries.
        const std::string length = std::to_string(body.size());
        const size_t range = request.find("Range: bytes=");
        if (range != std::string::npos) {
            // stoul stops at the dash: "bytes=2-" gives 2, and "second" is answered with the four
            // bytes "cond".
            body = body.substr(std::stoul(request.substr(range + 13)));
            return LoopbackServer::Answer{"HTTP/1.1 206 Partial Content\r\nConnection: close\r\nContent-Length: " +
                                          std::to_string(body.size()) + "\r\n\r\n" + body};
        }
        // The list is never cut and a Range request has returned above, so neither uses up a cut.
        if (name != "Version.txt" && cuts > 0 && cuts--) body.resize(2);
        return LoopbackServer::Answer{"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " + length + "\r\n\r\n" +
                                      body};
    }};
};

}  // namespace

TEST_F(BundleDownloaderTest, FetchesOnlyWhatDiffers) {
    EXPECT_EQ(Update(), "");
    EXPECT_THAT(asked, ElementsAre("Version.txt"));
    EXPECT_EQ(component.Progress(), 100);

    // Only the server's copy changes; the shipped file still says "click", so this one file
    // differs.
    contents["sounds/click 1.txt"] = "another click";
    EXPECT_EQ(Update(), "");
    EXPECT_THAT(asked, ElementsAre("Version.txt", "sounds/click%201.txt"));
    EXPECT_EQ(Newer("sounds/click 1.txt"), "another click");
    EXPECT_EQ(component.Progress(), 100);
    EXPECT_FALSE(fs::exists(root.path / "newer.arriving"));

    // The newer folder now has the changed file, so the list alone is asked for again.
    EXPECT_EQ(Update(), "");
    EXPECT_THAT(asked, ElementsAre("Version.txt"));

    // What the server lists no more goes, but never what the game came with.
    contents.erase("sounds/click 1.txt");
    contents.erase("sounds/old.txt");
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Newer("sounds/click 1.txt"), "none");
    EXPECT_TRUE(fs::exists(folders.shipped / "sounds/old.txt"));
}

TEST_F(BundleDownloaderTest, ANewPlayerOfAnOldGameGetsAll) {
    fs::remove_all(folders.shipped);
    EXPECT_EQ(Update(), "");
    for (const auto& [name, content] : contents) EXPECT_EQ(Newer(name), content);
}

// Equal contents have equal hashes and sizes, so only the names tell these two files apart.
TEST_F(BundleDownloaderTest, TheSameFileMayLieInTwoFolders) {
    contents["new.txt"] = contents["sounds/new.txt"] = "the same";
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(Newer("new.txt"), "the same");
    EXPECT_EQ(Newer("sounds/new.txt"), "the same");
}

TEST_F(BundleDownloaderTest, GoesOnWhereTheLineBroke) {
    contents["a.txt"] = "second";
    // The first answer for a.txt is "se" with a Content-Length of 6. The cut is then spent, so the
    // second request gets all it asks for.
    cuts = 1;
    EXPECT_EQ(Update(), "");
    EXPECT_THAT(asked, ElementsAre("Version.txt", "a.txt", "a.txt"));
    EXPECT_EQ(Newer("a.txt"), "second");
}

TEST_F(BundleDownloaderTest, AWrongFileChangesNothing) {
    contents["a.txt"] = "second";
    contents["sounds/old.txt"] = "forged";
    wrongHash = "sounds/old.txt";
    EXPECT_THAT(Update(), HasSubstr("sounds/old.txt"));
    // The list and a.txt once each leave three tries for the file with the wrong hash.
    EXPECT_EQ(asked.size(), 5u) << "some tries, and no more";
    // a.txt itself was right, but nothing is put in place unless the whole update succeeds.
    EXPECT_EQ(Newer("a.txt"), "none");
    EXPECT_EQ(Newer("sounds/old.txt"), "none");

    wrongHash = "";
    EXPECT_EQ(Update(), "");
    // The two are the list and sounds/old.txt.
    EXPECT_EQ(asked.size(), 2u) << "what arrived before is still there";
    EXPECT_EQ(Newer("a.txt"), "second");
    EXPECT_EQ(Newer("sounds/old.txt"), "forged");
}

TEST_F(BundleDownloaderTest, NamesStayInTheirFolder) {
    // Climbing, absolute, drive and empty path parts must all be refused from the list alone,
    // before a file is asked for. The backslash name reaches the parser as ..\\a.txt and is read
    // as ..\a.txt.
    for (const char* name :
         {"../a.txt", "/a.txt", "sounds/../../a.txt", "..\\\\a.txt", "sounds//a.txt", "c:a.txt", "."}) {
        listedName = name;
        EXPECT_THAT(Update(), HasSubstr("url: ")) << name;
        EXPECT_THAT(asked, ElementsAre("Version.txt"));
    }
    EXPECT_THAT(component.Bundles(), IsEmpty());
    EXPECT_FALSE(fs::exists(folders.newer));
}

TEST_F(BundleDownloaderTest, NewerFilesStandBeforeTheOthers) {
    Write(folders.newer / "a.txt", "newer");
    engine::SetNewerAssets(folders.newer);
    EXPECT_EQ(engine::AssetFile("a.txt"), folders.newer / "a.txt");
    // The newer folder has no such entry, so the lookup falls back to the shipped assets.
    EXPECT_EQ(engine::AssetFile("layouts"), engine::ShippedAssets() + "layouts");
    // The setting isn't part of the fixture, so it is undone here before the temporary folder
    // goes.
    engine::SetNewerAssets("");
    EXPECT_EQ(engine::AssetFile("a.txt"), engine::ShippedAssets() + "a.txt");
}
