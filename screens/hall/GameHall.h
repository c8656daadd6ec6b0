// The player's home, seen behind the hub: the castle, the places he can go to, and on the lawn his king, his heroes and
// whoever else lives there.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/KeyList.h"
#include "engine/time/Tween.h"
#include "engine/ui/PointerEvent.h"
#include "screens/hall/Resident.h"

class GameHall : public engine::Component {
public:
    // Builds the scene of this name.
    static void Build();

    void Update() override;

private:
    void Begin();
    void LightLamps();
    void TellEnding();
    void OpenPlaces();
    void GatherNews();
    void CallOutNews();
    // Who lives here now: those that have come since appear, and those that are gone leave.
    void MoveIn();
    void Say(Resident& who, const std::string& words, float seconds = 2.6f);
    void Drag(float way);
    void DriftSky(float seconds);
    void Flutter(float seconds);
    void KeepDepth() const;
    // Somebody who stood there would hide the name of one of the places.
    bool HidesName(engine::Vec2 feet) const;

    template <class T>
    T& Get(std::string_view key) const {
        return *Owner().Get<engine::KeyList>()->Get<T>(key);
    }

    struct News {
        std::string about;
        const char* place;
        std::string words;
    };
    std::vector<News> news_;  // that nobody has called out yet
    std::vector<Resident::Person> people_;
    float dragged_ = 0;
    float fluttered_ = 0;
    bool night_ = false;  // as the hall shows it, so that what is said fits what is seen
    bool endingWaits_ = false;
    double lastWindow_ = 0;  // when one was open last
    engine::Ref<Resident> king_, speaker_;
    engine::Tween silence_;
};
