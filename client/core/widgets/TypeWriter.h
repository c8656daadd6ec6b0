// Writes the text of its label letter by letter, as if somebody were telling it.
#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

class TypeWriter : public engine::Component {
public:
    // Seconds from one letter to the next.
    float TimeInterval = 0.05f;

    static void Fields(auto&& field) { field("TimeInterval", &TypeWriter::TimeInterval); }

    // Begins anew, also in the middle of another text. The text of the layout is written by itself.
    void Show(std::string text);
    // Writes the rest at once. False when there was none.
    bool Finish();
    // The same for the text of this page: a tap on a story goes on only when the sentence is there to be read.
    static bool FinishOn(const engine::SceneObject& page);

    void Start() override;
    void Update() override;

private:
    float passed_ = 0;
    bool writing_ = false;
};
