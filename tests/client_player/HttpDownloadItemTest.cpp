/*
 * Runs the download item against a loopback server that can misbehave in several ways, and judges
 * it by the files on disk. A test picks a manner, starts the download and steps the world until
 * the callback stores an error text, empty for success. The server notes the offset of the latest
 * request, which shows whether a second try went on from the partial file or began again. The
 * expected length and hash belong to one generated content, so the tests need no fixture files.
 */
#include <gmock/gmock.h>

#include <atomic>
#include <fstream>
#include <thread>

#include "client/player/download/HttpDownloadItem.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "tests/LoopbackServer.h"
#include "tests/TempFolder.h"

using namespace engine;
using namespace RQFramework;
using testing::HasSubstr;

namespace {

namespace fs = std::filesystem;

enum class Manner {
    Good,
    Cuts,            // breaks off after 600 bytes
    EndsEarly,       // says that 600 bytes are all
    IgnoresRanges,   // sends the whole file whatever was asked for
    LiesAboutRange,  // says that it is the part that was asked for, but begins at the file's beginning
    Stalls,          // sends 600 bytes, and then nothing
    SendsAnother,    // a file of the same length
    SendsMore,
    Refuses,
};

// Gives the same 1000 letters on every call: i = 5 gives 25 % 23 = 2, so 'c'. The remainder is at
// most 22, so '?' never occurs and SendsAnother differs in every byte. The hash below belongs to
// exactly these bytes, and changing the formula means changing it too.
std::string Content() {
    std::string content(1000, ' ');
    for (size_t i = 0; i < content.size(); ++i) content[i] = static_cast<char>('a' + i * i % 23);
    return content;
}
constexpr const char* kHash = "7741c1768fc77fcf18f5d7ee21368485ff0e454058474fa0cac3bb0325c7064b";

// Keeps one file, and hands it out in good and bad manners.
class FileServer {
public:
    std::atomic<Manner> manner = Manner::Good;
    // Stays -1 until a request arrives, which lets a test prove that none was made. A request
    // without a range sets 0.
    std::atomic<int> askedFrom = -1;
    std::string Url() const { return server_.url + "/new/game.pkg?from=test"; }

private:
    // `length` is what the header announces and `sent` is what really goes out; a connection that
    // breaks off is made by letting them differ. When less than 600 bytes remain, substr at the
    // end simply sends what there is.
    std::string Answer(size_t from) const {
        std::string body = Content().substr(from);
        size_t length = body.size(), sent = length;
        bool partial = from > 0;
        switch (manner) {
            case Manner::Good:
                break;
            case Manner::Cuts:
            case Manner::Stalls:
                sent = 600;
                break;
            case Manner::EndsEarly:
                sent = length = 600;
                break;
            // Differs from the next case only in the status: this one answers 200, the liar keeps
            // 206 when a later part was asked for.
            case Manner::IgnoresRanges:
                partial = false;
                [[fallthrough]];
            case Manner::LiesAboutRange:
                body = Content();
                sent = length = body.size();
                break;
            case Manner::SendsAnother:
                body.assign(body.size(), '?');
                break;
            case Manner::SendsMore:
                body += "more";
                sent = length = body.size();
                break;
            case Manner::Refuses:
                return "HTTP/1.1 503 Busy\r\nContent-Length: 4\r\n\r\nbusy";
        }
        return std::string("HTTP/1.1 ") + (partial ? "206 Partial Content" : "200 OK") +
               "\r\nConnection: close\r\nContent-Length: " + std::to_string(length) + "\r\n\r\n" + body.substr(0, sent);
    }

    // Declared after the two atomics that the lambda uses, so they exist before the server starts
    // and outlive it.
    LoopbackServer server_{[this](const std::string& request) {
        const size_t range = request.find("Range: bytes=");
        // The searched text is 13 characters long, and stoi stops at the dash: "bytes=600-" gives
        // 600.
        askedFrom = range == std::string::npos ? 0 : std::stoi(request.substr(range + 13));
        return LoopbackServer::Answer{Answer(static_cast<size_t>(askedFrom)), manner == Manner::Stalls};
    }};
};

class HttpDownloadItemTest : public testing::Test {
protected:
    HttpDownloadItemTest() { log::ShowOnConsole(false); }
    ~HttpDownloadItemTest() override { log::ShowOnConsole(true); }

    void Begin() {
        // A result left from an earlier download would end the next wait at once.
        ended.reset();
        item.StartDownload({.url = server.Url(), .directory = directory, .length = 1000, .hash = kHash},
                           [this](const std::string& error) { ended = error; });
    }
    // Gives up silently after 1000 rounds, at least five seconds of real time, so the caller has
    // to check the outcome. The sleep leaves the network time to deliver between steps.
    void Until(const std::function<bool()>& done) {
        for (int i = 0; i < 1000 && !done(); ++i) {
            world.Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
    }
    // The error, empty when the file is there.
    std::string Download(Manner manner) {
        server.manner = manner;
        Begin();
        Until([this] { return ended.has_value(); });
        return ended.value_or("it never ended");
    }

    static std::string Read(const fs::path& path) {
        std::ifstream file(path, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    const TempFolder folder;
    fs::path directory = folder.path / "files";
    fs::path file = directory / "game.pkg", partial = directory / "game.temp";
    std::optional<std::string> ended;
    World world;
    FileServer server;
    HttpDownloadItem& item = SceneObject::Create("Download").Add<HttpDownloadItem>();
};

}  // namespace

TEST_F(HttpDownloadItemTest, TakesThePlaceOfAnOlderFile) {
    fs::create_directories(directory);
    std::ofstream(file) << "old";
    EXPECT_EQ(Download(Manner::Good), "");
    EXPECT_EQ(Read(file), Content());
    EXPECT_FALSE(fs::exists(partial));
    EXPECT_FALSE(item.isStartDownload());
    EXPECT_EQ(item.GetProcess(), 1);
}

TEST_F(HttpDownloadItemTest, FailuresNeverLeaveAWrongFileAndTheNextTryGoesOn) {
    const struct {
        Manner manner;
        const char* error;
        // The offset that the second try must ask for: 600 when the bytes received so far can be
        // kept, 0 when they had to be thrown away or none came.
        int continuesAt;
    } cases[]{
        {Manner::Cuts, "", 600},
        {Manner::EndsEarly, "ended early", 600},
        {Manner::SendsAnother, "damaged", 0},
        {Manner::SendsMore, "larger", 0},
        {Manner::Refuses, "503", 0},
    };
    for (const auto& [manner, error, continuesAt] : cases) {
        SCOPED_TRACE(static_cast<int>(manner));
        // Without this, a case would start from the files of the one before it.
        fs::remove_all(directory);
        const std::string answer = Download(manner);
        // HasSubstr with an empty text matches anything, so for Cuts this is the check that
        // demands an error.
        EXPECT_NE(answer, "");
        EXPECT_THAT(answer, HasSubstr(error));
        EXPECT_FALSE(fs::exists(file));

        EXPECT_EQ(Download(Manner::Good), "");
        EXPECT_EQ(server.askedFrom, continuesAt);
        EXPECT_EQ(Read(file), Content());
    }
}

TEST_F(HttpDownloadItemTest, SurvivesServersThatCannotContinue) {
    Download(Manner::Cuts);
    // The partial file holds 600 bytes, and the answer is a 200 with all 1000. Appending them
    // would give 1600, so the item has to start over.
    EXPECT_EQ(Download(Manner::IgnoresRanges), "");
    EXPECT_EQ(Read(file), Content());

    fs::remove(file);
    Download(Manner::Cuts);
    // Here the status is 206, so the wrong beginning can't be seen from it. The try may fail, but
    // it must not leave a file or spoil the next try.
    EXPECT_NE(Download(Manner::LiesAboutRange), "");
    EXPECT_FALSE(fs::exists(file));
    EXPECT_EQ(Download(Manner::Good), "");
    EXPECT_EQ(Read(file), Content());
}

// The game ended between the last byte and the check.
TEST_F(HttpDownloadItemTest, NeedsNoServerForWhatIsThere) {
    fs::create_directories(directory);
    std::ofstream(partial) << Content();
    // The server would answer 503, so success can only come from the complete partial file.
    EXPECT_EQ(Download(Manner::Refuses), "");
    EXPECT_EQ(server.askedFrom, -1);
    EXPECT_EQ(Read(file), Content());
}

TEST_F(HttpDownloadItemTest, StopsWithItsObjectWhileTheServerIsSilent) {
    server.manner = Manner::Stalls;
    Begin();
    // Waits until the first 600 bytes have been counted, so that the stop falls in the middle of a
    // transfer.
    Until([this] { return item.GetCurrentLength() == 600; });
    item.Owner().SetActive(false);
    world.Step(0.01);
    EXPECT_FALSE(item.isStartDownload());
    // Stopping is not a failure: the callback stays uncalled, and the 600 bytes are kept for the
    // restart below.
    EXPECT_FALSE(ended);

    item.Owner().SetActive(true);
    EXPECT_EQ(Download(Manner::Good), "");
    EXPECT_EQ(server.askedFrom, 600);
    EXPECT_EQ(Read(file), Content());
}

TEST(SizeText, CountsInTheLargestUnit) {
    // Fractions are cut off, so 2047 gives 1KB, and a size beyond the gigabytes gives an empty
    // text. The ll suffixes matter because 5 << 30 doesn't fit an int.
    const std::pair<int64_t, const char*> cases[]{{1023, "1023B"},  {2048, "2KB"},     {2047, "1KB"},
                                                  {3 << 20, "3MB"}, {5ll << 30, "5G"}, {1ll << 40, ""}};
    for (const auto& [bytes, text] : cases) EXPECT_EQ(SizeText(bytes), text);
}
