/*
 * Checks that running a named event passes its values to the registered handlers in order, and
 * that a failing handler is logged without stopping the next.
 */
#include <gmock/gmock.h>

#include "framework/Events.h"
#include "tests/HeardLog.h"

using namespace EModel;
using testing::ElementsAre;

namespace {

struct Loaded : AEvent<std::string, int> {
    explicit Loaded(std::vector<std::string>& journal) : journal(journal) {}
    void Run(std::string name, int percent) override { journal.push_back(name + " " + std::to_string(percent)); }
    std::vector<std::string>& journal;
};

}  // namespace

TEST(Events, ReachEveryHandlerInOrderWhateverOneFailsWith) {
    std::vector<std::string> journal;
    EventSystem events;
    events.RegisterEvent("Loaded", std::make_shared<Loaded>(journal));
    // Takes the values as one list, so any number of them fits, unlike Loaded, which needs a
    // string and an int.
    events.RegisterEvent("Loaded", std::make_shared<EventProxy>([&](const EventValues& values) {
                             journal.push_back("any " + std::to_string(values.size()));
                             if (values.empty()) throw std::runtime_error("no");
                         }));
    events.Run("Loaded", std::string("map"), 50);
    events.Run("Unheard", 1);
    EXPECT_THAT(journal, ElementsAre("map 50", "any 2"));

    // Listens from here on, so that just the last run counts: Loaded fails for lack of values, and
    // the proxy throws on the empty list.
    const HeardLog log;
    events.Run("Loaded");
    EXPECT_THAT(log.messages, testing::SizeIs(2)) << "the first handler wants two values";
    EXPECT_THAT(journal, ElementsAre("map 50", "any 2", "any 0"));
}
