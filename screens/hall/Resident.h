// Somebody who lives in the hall. He strolls over the lawn, practises, and has something to say when he is tapped; who
// can't leave him alone will see what comes of it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/anim/Puppet.h"
#include "engine/ui/RectTransform.h"

class Resident : public engine::Component {
public:
    struct Person {
        std::string puppet;
        std::vector<std::string> sayings;
        // His call, if he has one.
        std::string sound;
        bool operator==(const Person&) const = default;
    };
    // Says a line over his head.
    using Say = std::function<void(Resident&, const std::string&)>;
    // Whether he would stand in the way there.
    using Blocks = std::function<bool(engine::Vec2 place)>;

    void MoveIn(Person person, engine::Vec2 place, Say say, Blocks blocks);
    void Tapped();
    // He comes from above, as a hand sets a piece down.
    bool Landing() const { return piece_->CurrentClip() == "born"; }

    engine::RectTransform& Place() const { return *engine::RectTransform::Of(Owner()); }
    // How large he looks at this height on the screen.
    static float ScaleAt(float y);

    void LateUpdate() override;

private:
    static engine::Routine Live(engine::Ref<Resident> self);
    void Stroll();
    void StrollTo(engine::Vec2 goal);
    void Settle();

    Person person_;
    Say say_;
    Blocks blocks_;
    engine::Ref<engine::Puppet> piece_;
    engine::Vec2 home_;
    size_t nextSaying_ = 0;
    int pokes_ = 0;
    float calm_ = 0;  // seconds since he was last tapped
    bool lying_ = false;
};
