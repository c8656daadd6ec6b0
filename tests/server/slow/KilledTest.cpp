/*
 * Forks a child that saves and answers one request after another, kills it at a random moment and
 * then opens its store in the parent to see what survived. The child reports answered counts
 * through a pipe, whose contents outlive it. All rounds share one file, so a new child counts on
 * from what the killed one left.
 */
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <random>
#include <thread>

#include "server/messages/Player.h"
#include "server/session/SessionComponent.h"
#include "tests/TempFolder.h"

using namespace EModel;

namespace {

// One count, kept in three records. The texts make them as long as those of a rich player.
G2C_UpdatePlayerGuide CountInThreeRecords(const C2G_UpdatePlayerGuide&, PlayerRecords& player) {
    auto& account = player.Change<PlayerBaseInfo>();
    auto& heroes = player.Change<PlayerHeroInfo>();
    auto& mails = player.Change<PlayerMailInfo>();
    heroes.HeroList.resize(200);
    mails.MailList.resize(1);

    account.GuideStep += 1;
    heroes.HeroList.back().HeroLv += 1;
    mails.MailList[0].State += 1;
    // The letter follows the step, so the long text changes with each request: step 27 gives 27 %
    // 26 = 1, a text of 'b'.
    mails.MailList[0].Content = std::string(30000, static_cast<char>('a' + account.GuideStep % 26));
    return {.GuideStep = account.GuideStep};
}

// Saves and reports each answer until it is killed.
[[noreturn]] void Play(const std::filesystem::path& file, int answers) {
    engine::Preferences store(file);
    Handlers handlers;
    handlers.Add(CountInThreeRecords);
    SessionComponent session(store, handlers);
    while (true) {
        const auto task = session.Call(C2G_UpdatePlayerGuide());
        session.Update();
        const auto answer = task.GetResult();
        // Written only once the result is there, so a number in the pipe has certainly been
        // answered. _exit leaves without running the test program's own cleanup in the child.
        if (answer.Error != 0 || write(answers, &answer.GuideStep, sizeof answer.GuideStep) < 0) _exit(1);
    }
}

}  // namespace

TEST(Killed, NothingAnsweredIsLostAndNothingIsHalfDone) {
    const TempFolder folder;
    const auto file = folder.path / "player.db";
    std::mt19937 random(1);

    int32_t answered = 0;
    for (int round = 0; round < 200; ++round) {
        int answers[2];
        ASSERT_EQ(pipe(answers), 0);
        const pid_t child = fork();
        ASSERT_GE(child, 0);
        if (child == 0) Play(file, answers[1]);
        // The child has its own copy of this end. If the parent kept its one open, the last read
        // loop would wait forever instead of meeting the end of the pipe.
        close(answers[1]);

        // After some answers, however slow the disk is, so that each round reaches the stream of requests.
        for (auto left = 1 + random() % 3; left > 0; --left)
            ASSERT_EQ(read(answers[0], &answered, sizeof answered), ssize_t{sizeof answered});
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 8000));
        kill(child, SIGKILL);
        int status = 0;
        waitpid(child, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "it gave up by itself";
        // Empties the pipe of answers written before the kill. At its end read returns 0 and
        // leaves the last number in place.
        while (read(answers[0], &answered, sizeof answered) == ssize_t{sizeof answered}) {
        }
        close(answers[0]);

        engine::Preferences store(file);
        PlayerNews news;
        PlayerRecords player(store, news);
        const int32_t saved = player.Get<PlayerBaseInfo>().GuideStep;
        // The kill may fall between saving and reporting, so the store may be one step ahead:
        // after answer 41 it holds 41 or 42. Anything less is an answered step lost.
        ASSERT_TRUE(saved == answered || saved == answered + 1) << saved << " saved, " << answered << " answered";
        ASSERT_EQ(player.Get<PlayerHeroInfo>().HeroList.back().HeroLv, saved);
        ASSERT_EQ(player.Get<PlayerMailInfo>().MailList[0].State, saved);
        ASSERT_TRUE(news.notices.empty()) << "a record was damaged";
    }
}
