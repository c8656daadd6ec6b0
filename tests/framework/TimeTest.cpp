/*
 * Checks dates, ids and timers, the last two against a clock that the tests set by hand. OwnClock
 * makes the engine's wall clock read a variable, in milliseconds, and resets it with nullptr
 * afterwards. Time passes for a timer when a test changes that variable and calls Update, so no
 * test has to sleep.
 */
#include <gmock/gmock.h>

#include "engine/time/Clock.h"
#include "framework/Cancellation.h"
#include "framework/IdGenerater.h"
#include "framework/TimeHelper.h"
#include "framework/TimerComponent.h"

using namespace EModel;
using namespace std::chrono;
using testing::ElementsAre;

namespace {

// Keeps its value from one test to the next, so each test with this clock sets it first.
int64_t now = 0;

class OwnClock : public testing::Test {
protected:
    void SetUp() override {
        engine::SetWallClock([] { return now; });
    }
    void TearDown() override { engine::SetWallClock(nullptr); }
};

using Ids = OwnClock;
using Timers = OwnClock;

EVoid Repeat(TimerComponent& timers, int64_t milliseconds, std::vector<int64_t>& journal) {
    while (true) {
        // Even a wait of 0 must suspend until an Update, or this loop would never give control
        // back.
        co_await timers.WaitAsync(milliseconds);
        journal.push_back(milliseconds);
    }
}

}  // namespace

TEST(Dates, DaysBeginAtMidnightInTheGamesOwnZone) {
    const auto date = local_days(2024y / February / 29);
    const int64_t midnight = TimeHelper::GetTicks(date);
    // This is 16:00 UTC on 28 February, as the zone runs eight hours ahead of UTC; ticks are
    // seconds.
    EXPECT_EQ(midnight, 1709136000);
    EXPECT_EQ(TimeHelper::DateOf(midnight), date);
    EXPECT_EQ(TimeHelper::DateOf(midnight - 1), date - days(1));
    EXPECT_EQ(TimeHelper::GetTicks(date + 5h + 1s), midnight + 5 * 3600 + 1);
    EXPECT_EQ(TimeHelper::DateOf(0), local_days(1970y / January / 1));
}

TEST_F(Ids, GrowWhateverTheClockDoes) {
    // An id holds the seconds above its low 31 bits, with the running number below them.
    constexpr int64_t second = int64_t{1} << 31;
    // The generator's state outlasts a test, so this second must be later than any used before for
    // the numbering to start at 1.
    now = 2'000'000'000'000;
    const int64_t first = IdGenerater::GenerateId();
    EXPECT_EQ(first, 2'000'000'000 * second + 1);
    EXPECT_EQ(IdGenerater::GenerateId(), first + 1);
    now -= 60'000;
    EXPECT_EQ(IdGenerater::GenerateId(), first + 2);
    IdGenerater::StartAfter(first + 0xFFFE - 1);
    // The first id ends in 1, so this one ends in 0xFFFF, the last number of a second. The next id
    // moves on to the following second although the clock stands still.
    EXPECT_EQ(IdGenerater::GenerateId(), first + 0xFFFE);
    EXPECT_EQ(IdGenerater::GenerateId(), first + second);
}

TEST_F(Ids, TellWhenTheyWereMade) {
    now = 2'100'000'000'000;
    EXPECT_EQ(IdStruct(IdGenerater::GenerateId()).ToString(), "appID: 0, time: 2100000000, value: 1");
    // The low 18 bits are the appId and the value sits above them: 2 << 18 | 5 is 524293.
    EXPECT_EQ(InstanceIdStruct(2 << 18 | 5).ToString(), "appId: 5, value: 2");
}

TEST_F(Timers, FinishInALaterUpdateByDueTimeThenByWhoAskedFirst) {
    now = 1000;
    std::vector<int64_t> journal;
    TimerComponent timers;
    for (const int64_t wait : {20, 0, 10}) Repeat(timers, wait, journal);
    EXPECT_THAT(journal, ElementsAre());
    timers.Update();
    EXPECT_THAT(journal, ElementsAre(0));
    now += 25;
    // At 1025 the waits due at 1000, 1010 and 1020 finish in that order. The renewed wait of 0 is
    // due at 1025 too, but is left for a later update.
    timers.Update();
    EXPECT_THAT(journal, ElementsAre(0, 0, 10, 20));
}

TEST_F(Timers, AWaitThatIsCalledOffEndsAtOnce) {
    now = 0;
    TimerComponent timers;
    ECancellationTokenSource patience(timers, 20), none, early;
    early.Cancel();
    const auto status = [](const ETask<>& task) { return task.Status(); };
    const std::vector waits{timers.WaitAsync(10, patience.Token()), timers.WaitAsync(30, patience.Token()),
                            timers.WaitAsync(30, none.Token()), timers.WaitAsync(0, early.Token())};
    const auto expectStatuses = [&](auto... expected) {
        std::vector<AwaiterStatus> statuses;
        std::ranges::transform(waits, std::back_inserter(statuses), status);
        EXPECT_THAT(statuses, ElementsAre(expected...));
    };
    using enum AwaiterStatus;
    expectStatuses(Pending, Pending, Pending, Canceled);
    // The 10 ms wait is due before patience runs out at 20, so it succeeds; the 30 ms wait on the
    // same token is canceled.
    now = 20;
    timers.Update();
    expectStatuses(Succeeded, Canceled, Pending, Canceled);
    now = 30;
    timers.Update();
    expectStatuses(Succeeded, Canceled, Succeeded, Canceled);
}

TEST_F(Timers, WhoIsWokenMayCallOffAnotherThatIsDue) {
    now = 0;
    TimerComponent timers;
    ECancellationTokenSource other;
    [](TimerComponent& timers, ECancellationTokenSource& other) -> EVoid {
        co_await timers.WaitAsync(1);
        // Both waits, due at 1 and 2, are ripe in this one update, so it must heed a cancellation
        // made after it has begun.
        other.Cancel();
    }(timers, other);
    const auto called = timers.WaitAsync(2, other.Token());
    now = 5;
    timers.Update();
    EXPECT_EQ(called.Status(), AwaiterStatus::Canceled);
}
