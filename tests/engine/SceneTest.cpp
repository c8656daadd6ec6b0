/*
 * Checks the life of scene objects: the order of hooks, destruction, copying, replacing scenes and
 * waiting routines. Witness components write their hooks into a shared list, and the tests compare
 * it with the expected order. The fixture's Frame advances the world by 0.1 seconds and then ends
 * the frame, which is when objects marked by Destroy go. Later tests let hooks and routines change
 * the very objects they run on.
 */
#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "tests/HeardLog.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// Shared by all tests here and filled by Witness as "name.Hook". The fixture empties it for each
// test, and tests clear it again to drop the events of their own preparations.
std::vector<std::string> events;

struct Witness : Component {
    std::string name;
    Ref<Witness> friendRef;
    // Hands each member to a visitor together with its name.
    static void Fields(auto&& field) {
        field("name", &Witness::name);
        field("friend", &Witness::friendRef);
    }
    void Say(const char* hook) { events.push_back(name + "." + hook); }
    void Awake() override { Say("Awake"); }
    void OnEnable() override { Say("OnEnable"); }
    void Start() override { Say("Start"); }
    void Update() override { Say("Update"); }
    void OnDisable() override { Say("OnDisable"); }
    void OnDestroy() override { Say("OnDestroy"); }
};

struct Thrower : Component {
    void Update() override { throw std::runtime_error("broken"); }
};

struct Plain : Component {};

class SceneTest : public testing::Test {
protected:
    SceneTest() { events.clear(); }
    Witness& Add(const std::string& name, SceneObject* parent = nullptr) {
        // The object sleeps until its witness has a name. Created awake, it would report Awake and
        // OnEnable before the name is set.
        SceneObject& object = SceneObject::CreateAsleep(name, parent);
        auto& witness = object.Add<Witness>();
        witness.name = name;
        object.SetActive(true);
        return witness;
    }
    void Frame() {
        world.Step(0.1);
        world.EndFrame();
    }
    World world;
};

// Has three parts: at once, after 0.25 seconds, and a frame later. In steps of 0.1 the wait ends
// in the third frame, at 0.3.
Routine Count(int* count) {
    ++*count;
    co_await Seconds(0.25f);
    ++*count;
    co_await NextFrame();
    ++*count;
}

// Awaiting a routine runs it to its end first. The second Count starts in the same frame in which
// the first one ends.
Routine Twice(int* count) {
    co_await Count(count);
    co_await Count(count);
    *count += 100;
}

Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("inner");
}

// An exception from an awaited routine surfaces at the co_await, where it can be caught like one
// from a plain call.
Routine Rescue(bool* caught) {
    try {
        co_await Fail();
    } catch (const std::runtime_error&) {
        *caught = true;
    }
}

}  // namespace

TEST_F(SceneTest, HooksRunInOrderAndStartWaitsForTheFirstFrame) {
    auto& a = Add("a");
    EXPECT_THAT(events, ElementsAre("a.Awake", "a.OnEnable"));
    // Disabled before its first frame, the component has not started yet. Start comes in the first
    // frame that finds it enabled, just ahead of Update.
    a.SetEnabled(false);
    Frame();
    a.SetEnabled(true);
    events.clear();
    Frame();
    EXPECT_THAT(events, ElementsAre("a.Start", "a.Update"));
    events.clear();
    a.Owner().Destroy();
    EXPECT_NE(world.Find("a"), nullptr) << "found until the frame's end";
    const Ref<Witness> ref = &a;
    // Destroy only marks the object. Ending the frame runs the last hooks and empties references
    // to it.
    world.EndFrame();
    EXPECT_FALSE(ref);
    EXPECT_THAT(events, ElementsAre("a.OnDisable", "a.OnDestroy"));
}

TEST_F(SceneTest, SwitchingAParentSwitchesAllBelow) {
    auto& parent = SceneObject::Create("parent");
    auto& child = Add("child", &parent);
    events.clear();
    parent.SetActive(false);
    // The child's own switch stays on while its parent is off, so it comes back with the parent
    // and without a second Awake.
    EXPECT_TRUE(child.Owner().ActiveSelf());
    EXPECT_FALSE(child.Owner().Active());
    parent.SetActive(true);
    EXPECT_THAT(events, ElementsAre("child.OnDisable", "child.OnEnable"));
}

TEST_F(SceneTest, AFaultInOneHookEndsThatHookAlone) {
    const HeardLog log;
    // Added ahead of the good one, so that its exception comes first and would stop the later hook
    // if it got through.
    SceneObject::Create("bad").Add<Thrower>();
    Add("good");
    events.clear();
    Frame();
    EXPECT_THAT(events, ElementsAre("good.Start", "good.Update"));
    EXPECT_THAT(log.messages,
                ElementsAre(testing::AllOf(testing::HasSubstr("Thrower.Update"), testing::HasSubstr("broken"))));
}

TEST_F(SceneTest, AimingAtWhatHasFallenEndsTheHookAlone) {
    struct Archer : Component {
        Ref<Witness> target;
        void Update() override { target->Say("hit"); }
    };
    const HeardLog log;
    auto& prey = Add("prey");
    SceneObject::Create("archer").Add<Archer>().target = prey;
    Add("other");
    Frame();
    // The reference in the archer is now empty. Using it ends that Update with a logged message
    // naming hook, object and lost type, and the other object still gets its turn.
    prey.Owner().Destroy();
    world.EndFrame();
    events.clear();
    Frame();
    EXPECT_THAT(events, ElementsAre("other.Update"));
    EXPECT_THAT(log.messages, ElementsAre(testing::AllOf(testing::HasSubstr("Archer.Update of \"archer\""),
                                                         testing::HasSubstr("Witness was used after its end"))));
}

TEST_F(SceneTest, CopiesPointToCopies) {
    auto& parent = SceneObject::Create("parent");
    auto& a = Add("a", &parent);
    auto& b = Add("b", &parent);
    auto& outside = Add("outside");
    a.friendRef = &b;
    b.friendRef = &outside;
    SceneObject& copy = parent.Clone();
    EXPECT_EQ(copy.Name(), "parent(Clone)");
    // References between objects inside the copied tree are redirected to the copies; one that
    // leads outside keeps its target.
    EXPECT_EQ(copy.Child(0).Get<Witness>()->friendRef, copy.Child(1).Get<Witness>());
    EXPECT_EQ(copy.Child(1).Get<Witness>()->friendRef, &outside);
}

TEST_F(SceneTest, ReplacingScenesEndsTheOldBeforeTheNewAwakes) {
    Add("old");
    auto& kept = Add("kept");
    kept.Owner().SurviveScenes();
    events.clear();
    world.ReplaceScenes("hall", [&] { Add("new"); });
    // The kept object appears nowhere in the list: surviving the change causes no hooks.
    EXPECT_THAT(events, ElementsAre("old.OnDisable", "old.OnDestroy", "new.Awake", "new.OnEnable"));
    EXPECT_EQ(world.Find("kept"), &kept.Owner());
    EXPECT_EQ(world.Find("old"), nullptr);
}

TEST_F(SceneTest, AnObjectMayDestroyItselfAtOnceInItsOwnHook) {
    struct Suicidal : Component {
        int value = 1;
        void Update() override {
            Owner().DestroyNow();
            value = 2;  // the memory lives until the frame's end
        }
    };
    const Ref<SceneObject> object = &SceneObject::Create("x");
    object->Add<Suicidal>();
    Frame();
    EXPECT_FALSE(object);
}

TEST_F(SceneTest, DelayedDestructionFollowsGameTime) {
    const Ref<SceneObject> object = &SceneObject::Create("x");
    object->DestroyAfter(0.15f);
    // At a time scale of 0, five frames add nothing to the delay. At 2, a single frame counts 0.2
    // seconds and passes 0.15.
    world.clock.SetTimeScale(0);
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_TRUE(object);
    world.clock.SetTimeScale(2);
    Frame();
    EXPECT_FALSE(object);
}

TEST_F(SceneTest, PlacesFollowParents) {
    auto& parent = SceneObject::Create("parent");
    auto& child = SceneObject::Create("child", &parent);
    child.transform().SetLocalPosition({1, 0, 0});
    parent.transform().SetLocalEuler({0, 0, 90});
    parent.transform().SetLocalScale({2, 2, 2});
    // The child sits at (1, 0, 0); doubled and turned by 90 degrees it comes to (0, 2, 0).
    EXPECT_NEAR(child.transform().Position().y, 2, 1e-5);
    // With true, the child keeps its place in the world, so its local position and scale take over
    // what the parent had contributed.
    child.SetParent(nullptr, true);
    EXPECT_NEAR(child.transform().LocalPosition().y, 2, 1e-5);
    EXPECT_NEAR(child.transform().LocalScale().x, 2, 1e-5);
}

TEST_F(SceneTest, RoutinesWaitInGameTimeAndNest) {
    auto& host = SceneObject::Create("host").Add<Plain>();
    int count = 0;
    const auto handle = host.StartRoutine(Twice(&count));
    EXPECT_EQ(count, 1) << "the first part runs at once";
    for (int i = 0; i < 3; ++i) Frame();
    // Frame 3 ends the first wait. Frame 4 finishes the first Count and begins the second, which
    // brings the count to 4. The same waits end in frames 7 and 8, giving 6, and then 100 is
    // added.
    EXPECT_EQ(count, 2);
    Frame();
    EXPECT_EQ(count, 4);
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(count, 106);
    EXPECT_FALSE(handle.Running());

    bool caught = false;
    host.StartRoutine(Rescue(&caught));
    Frame();
    EXPECT_TRUE(caught);
}

TEST_F(SceneTest, RoutinesEndWithTheirHost) {
    auto& host = SceneObject::Create("host").Add<Plain>();
    int count = 0;
    host.StartRoutine(Count(&count));
    host.Owner().SetActive(false);
    // Switching the host off ends the routine for good. Five frames would be ample for its wait of
    // 0.25 seconds, yet the count stays at 1.
    host.Owner().SetActive(true);
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(count, 1);
}

TEST_F(SceneTest, WhatIsDestroyedIsGoneInTheRoutinesNextFrame) {
    struct Clearer : Component {
        Ref<SceneObject> object;
        bool gone = false;
        // Takes a Ref by value, which lives in the coroutine for as long as it waits.
        static Routine Clear(Ref<Clearer> self) {
            self->object->Destroy();
            co_await NextFrame();
            self->gone = !self->object;
        }
        void Start() override { object = SceneObject::Create("old"); }
        void Update() override {
            // Starts in the first frame, when the object is marked. The frame's end removes it, so
            // the routine finds it gone in the second.
            if (object && !object->Dying()) StartRoutine(Clear(this));
        }
    };
    auto& clearer = SceneObject::Create("x").Add<Clearer>();
    Frame();
    Frame();
    EXPECT_TRUE(clearer.gone);
}

// Calls what it is told to in each of its hooks.
struct Meddler : Component {
    std::function<void(Meddler&)> inOnEnable, inUpdate, inOnDisable, inOnDestroy;
    // Hooks that were given nothing are passed over, since calling an empty std::function throws.
    void Call(const std::function<void(Meddler&)>& call) {
        if (call) call(*this);
    }
    void OnEnable() override { Call(inOnEnable); }
    void Update() override { Call(inUpdate); }
    void OnDisable() override { Call(inOnDisable); }
    void OnDestroy() override { Call(inOnDestroy); }
};

TEST_F(SceneTest, HooksMayMeddleWithTheObjectsTheyRunOn) {
    auto& parent = SceneObject::Create("parent");
    auto& meddler = SceneObject::Create("meddler", &parent).Add<Meddler>();
    auto& refuge = SceneObject::Create("refuge");
    const auto resetMeddler = [&] { meddler.inUpdate = meddler.inOnDisable = nullptr; };

    // Off and on again, as effects begin anew: once a frame, not forever.
    int updates = 0;
    meddler.inUpdate = [&](Meddler& self) {
        ++updates;
        self.Owner().SetActive(false);
        self.Owner().SetActive(true);
    };
    Frame();
    Frame();
    // Coming back on within Update earns no second Update in the same frame.
    EXPECT_EQ(updates, 2);
    resetMeddler();

    // While the parent ends, one child leaves for elsewhere, a new one comes, and the dying one tries to flee.
    const Ref<SceneObject> saved = Add("saved", &parent).Owner();
    // Runs while the parent's children are being ended, before the saved one's turn. Leaving in
    // time rescues that child, but the meddler itself is already ending and can neither move nor
    // survive.
    meddler.inOnDestroy = [&](Meddler& self) {
        saved->SetParent(&refuge);
        Add("late", &parent);
        self.Owner().SetParent(&refuge);
        self.Owner().SurviveScenes();
        parent.DestroyNow();
    };
    events.clear();
    parent.Destroy();
    Frame();
    Frame();
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->Parent(), &refuge);
    EXPECT_EQ(refuge.ChildCount(), 1);
    EXPECT_EQ(world.Find("late"), nullptr);
    // The saved object was never switched off, and the late one ends without a single hook.
    EXPECT_THAT(events, ElementsAre("saved.Start", "saved.Update", "saved.Update"));
}

TEST_F(SceneTest, AComponentThatLeavesAtOnceHidesNoneOfTheOthers) {
    auto& object = SceneObject::CreateAsleep("x");
    // The first component removes itself while the hooks of its object are being run. The list
    // shrinks under the loop, and the one behind it must not be skipped.
    object.Add<Meddler>().inOnEnable = [](Meddler& self) { self.Owner().Remove(self, true); };
    auto& witness = object.Add<Witness>();
    witness.name = "other";
    object.SetActive(true);
    EXPECT_THAT(events, ElementsAre("other.Awake", "other.OnEnable"));
}

TEST_F(SceneTest, ScenesMayBeReplacedFromAnyHook) {
    // The name is captured by value, because the scene may be built after this call has returned.
    const auto replace = [this](const char* name) { world.ReplaceScenes(name, [this, name] { Add(name); }); };
    SceneObject::Create("a").Add<Meddler>().inUpdate = [&](Meddler& self) {
        replace("b");
        // The hook goes on after asking for the change, so its own object has to remain usable
        // until it returns.
        self.Owner().SetLast();
    };
    Frame();
    EXPECT_EQ(world.CurrentScene().name, "b");

    // The last wish of something that ends with its scene loses against the scene that comes.
    SceneObject::Create("c").Add<Meddler>().inOnDestroy = [&](Meddler&) { replace("d"); };
    replace("e");
    Frame();
    EXPECT_EQ(world.CurrentScene().name, "e");
    EXPECT_EQ(world.Find("d"), nullptr);
    EXPECT_NE(world.Find("e"), nullptr);
}

TEST_F(SceneTest, RoutinesMayStopThemselvesAndEachOther) {
    struct Stopper : Component {
        int steps = 0;
        static Routine Run(Ref<Stopper> self) {
            ++self->steps;
            co_await NextFrame();
            ++self->steps;
            // Stops the routine that is running as well as its twin. Two first steps and one
            // second step make 3; the twin does not reach its second, and the caller does not get
            // past its next wait.
            self->StopAllRoutines();
            co_await NextFrame();
            ++self->steps;
        }
    };
    auto& stopper = SceneObject::Create("x").Add<Stopper>();
    stopper.StartRoutine(Stopper::Run(&stopper));
    stopper.StartRoutine(Stopper::Run(&stopper));
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(stopper.steps, 3) << "the first stops both";
}
