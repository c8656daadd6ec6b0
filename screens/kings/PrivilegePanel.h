// The privileges that kings take into the card battle. The player drags them from the strip below into the frames, from
// frame to frame and back; a tap tells what one does. Only what he confirms counts.
#pragma once

#include <map>
#include <optional>
#include <vector>

#include "client/core/UIView.h"
#include "client/player/Privileges.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvent.h"

class PrivilegePanel : public RQFramework::UIView {
public:
    void OnInit() override;
    void OnShow(const RQFramework::UINotification& opened) override;

private:
    // Begins anew with what is confirmed.
    void SetUp(int raceType);
    void ShowRace();
    void ShowLastRun();
    void ShowFrames();
    void ShowStrip();
    void ShowInfo(int privilege);
    void Scroll(int icons);

    static constexpr int fromStrip = -1;
    void ListenTo(engine::SceneObject& icon, int privilege, int frame);
    void BeginDrag(int privilege, int frame, engine::Image* icon, const engine::PointerEvent& event);
    void Lift();
    void Drag(const engine::PointerEvent& event);
    void EndDrag(const engine::PointerEvent& event);
    void LetGo();
    void Drop(int frame);
    void BackToStrip(const std::vector<int>& privileges);

    int raceType_ = 0;            // whose privileges are shown
    int openedFor_ = 0;           // the king
    bool isFirstComing_ = false;  // he has begun to place some and may have closed it meanwhile
    RQFramework::PrivilegeGrid placed_;
    std::vector<int> strip_;
    std::map<int, float> stripPlaces_;  // where each icon stood last
    int scrolled_ = 0;

    std::optional<int> finger_;  // the one that drags; others change nothing
    int dragged_ = 0, draggedFrom_ = fromStrip;
    engine::Ref<engine::Image> icon_;
    bool scrolling_ = false;
    float scrollRest_ = 0;
};
