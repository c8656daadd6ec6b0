// A mine that a skill lays: it goes off under the first enemy who steps on it. A friend who comes first treads
// it dead.
#pragma once

#include "battle/maze/FieldThing.h"
#include "config/rows/AllRows.h"

namespace maze {

class StatusC;

class DiLeiControl : public FieldObject {
public:
    DiLeiControl(MiGongManager& battle, const config::Skills& skill, StatusC& magicer, Vec2 at);

    void OnUpdate(float seconds) override;

private:
    const config::Skills& skill_;
    Ref<StatusC> magicer_;
    bool touched_ = false;
};

}  // namespace maze
