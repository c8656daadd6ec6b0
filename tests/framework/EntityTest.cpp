/*
 * Checks how an entity keeps, updates and drops its components, above all when a component changes
 * the entity in the middle of an update. Numbered workers write their updates and their own end to
 * a journal, and may run a given function during their turn. The order of the entries then shows
 * who got a turn and when a worker was destroyed.
 */
#include <gmock/gmock.h>

#include <functional>
#include <string>

#include "engine/base/Log.h"
#include "framework/LateUpdates.h"

using namespace EModel;
using testing::ElementsAre;

namespace {

// Each number makes a class of its own, so one entity can hold several workers although it takes
// only one component per class.
template <int number>
struct Worker : Component {
    Worker(
        std::vector<std::string>& journal, std::function<void()> work = [] {})
        : journal(journal), work(std::move(work)) {}
    ~Worker() override { journal.push_back("end " + std::to_string(number)); }

    void Update() override {
        journal.push_back("update " + std::to_string(number));
        work();
    }

    // Written to by the destructor as well, so it must outlive the worker; the tests declare it
    // before the entity.
    std::vector<std::string>& journal;
    std::function<void()> work;
};

}  // namespace

TEST(Entity, HoldsOneComponentOfEachClass) {
    std::vector<std::string> journal;
    Entity entity;
    auto& first = entity.AddComponent<Worker<1>>(journal);
    EXPECT_THROW(entity.AddComponent<Worker<1>>(journal), std::logic_error);
    EXPECT_EQ(entity.GetComponent<Worker<1>>(), &first);
    EXPECT_EQ(entity.GetComponent<Worker<2>>(), nullptr);
    // Lookup goes by exact class: asking for the base doesn't turn up the worker.
    EXPECT_EQ(entity.GetComponent<Component>(), nullptr);
}

TEST(Entity, UpdatesTheAddedAtOnceAndGoesOnAfterAFailure) {
    std::vector<std::string> journal;
    Entity entity;
    entity.AddComponent<Worker<1>>(journal, [&] {
        // Joins behind Worker 2 and still gets its turn in this same update.
        entity.AddComponent<Worker<3>>(journal);
        throw std::runtime_error("no");
    });
    entity.AddComponent<Worker<2>>(journal);
    engine::log::ShowOnConsole(false);
    entity.Update();
    engine::log::ShowOnConsole(true);
    EXPECT_THAT(journal, ElementsAre("update 1", "update 2", "update 3"));
}

TEST(Entity, LateUpdatesComeAfterAllOthers) {
    struct Latecomer : Component, LateComponent {
        explicit Latecomer(std::vector<std::string>& journal) : journal(journal) {}
        void LateUpdate() override { journal.push_back("late"); }
        std::vector<std::string>& journal;
    };
    std::vector<std::string> journal;
    Entity entity;
    entity.AddComponent<Latecomer>(journal);
    entity.AddComponent<Worker<1>>(journal);
    entity.Update();
    RunLateUpdates(entity);
    EXPECT_THAT(journal, ElementsAre("update 1", "late"));
}

TEST(Entity, GivesUpAComponentWithoutMissingATurn) {
    std::vector<std::string> journal;
    Entity entity(7);
    EXPECT_EQ(entity.Id, 7);
    entity.AddComponent<Worker<1>>(journal);
    entity.AddComponent<Worker<2>>(journal, [&] {
        // Drops one that has had its turn, then the one at work; Worker 3 must not be skipped as
        // the list shrinks. Worker 4 was never added, so removing it does nothing.
        entity.RemoveComponent<Worker<1>>();
        entity.RemoveComponent<Worker<2>>();
        entity.RemoveComponent<Worker<4>>();
    });
    entity.AddComponent<Worker<3>>(journal);
    entity.Update();
    EXPECT_THAT(journal, ElementsAre("update 1", "update 2", "end 1", "end 2", "update 3"));
    EXPECT_EQ(entity.GetComponents().size(), 1u);
}

TEST(Entity, MayBelongToAnother) {
    std::vector<std::string> journal;
    Entity outer;
    auto inner = std::make_shared<Entity>();
    auto& worker = inner->AddComponent<Worker<1>>(journal);
    outer.AddComponent(inner);
    EXPECT_THROW(outer.AddComponent<Entity>(), std::logic_error);
    EXPECT_EQ(worker.Parent(), inner.get());
    EXPECT_EQ(inner->GetParent<Entity>(), &outer);
    outer.Update();
    // Outer lets go of inner, which lives on through the test's own pointer, so its cleared parent
    // can be checked.
    outer.Dispose();
    EXPECT_EQ(inner->Parent(), nullptr);
    inner.reset();
    EXPECT_THAT(journal, ElementsAre("update 1", "end 1"));
}

TEST(Entity, MayBeClosedByAComponentAtWork) {
    std::vector<std::string> journal;
    Entity entity;
    entity.AddComponent<Worker<1>>(journal, [&] {
        // Worker 2 goes at once and gets no turn, but Worker 1 must last until its Update returns,
        // since the running function is stored in it.
        entity.Dispose();
        journal.push_back("closed");
    });
    entity.AddComponent<Worker<2>>(journal);
    entity.Update();
    EXPECT_THAT(journal, ElementsAre("update 1", "end 2", "closed", "end 1"));
}
