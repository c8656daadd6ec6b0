/*
 * Shows one chapter of pictures page by page and reports each turned page as a number made of
 * chapter and page. Show opens a chapter at its first page, ShowPage decides when the next button
 * may appear, and Turn goes on or, after the last page, stores the chapter as read and closes. The
 * table of calls turns the reported number into a notification.
 */
#include "screens/guide/StepGrid.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Later.h"
#include "client/core/SoundSystem.h"
#include "client/core/UIModuleSystem.h"
#include "client/core/widgets/TypeWriter.h"
#include "client/player/NetworkPlayerManager.h"
#include "engine/base/Text.h"
#include "server/messages/OneEvent.h"

using namespace RQFramework;
using namespace engine;
using enum UINotifEnum;

namespace {

// The first chapter tells how all began, with music to each page; those from 80 on are a single page.
constexpr int prologue = 1, firstSinglePage = 80;
// Seconds until the next button appears, page by page. Further pages would use the last value.
constexpr float prologuePages[] = {8, 26, 25, 9};

// Chapter and page, and who answers when it is turned.
struct Call {
    // Chapter times 100 plus the page, counted from 1: 203 is the third page of chapter 2. The
    // ranges don't overlap, so a code finds one row at most.
    int first, last;
    CallWith<int> name;
};
constexpr Call calls[] = {
    {201, 201, OPEN_MAIN_PLAYERGUIDE},      {202, 204, OPEN_SHENYUAN_PLAYERGUIDE},   {301, 301, OPEN_MAIN_PLAYERGUIDE},
    {302, 302, JIUGUAN_PLAYERGUIDE},        {303, 305, OPEN_HERO_PLAYERGUIDE},       {401, 403, OPEN_HERO_PLAYERGUIDE},
    {501, 501, OPEN_MAIN_PLAYERGUIDE},      {502, 502, OPEN_GUYONGBING_PLAYERGUIDE}, {601, 601, OPEN_MAIN_PLAYERGUIDE},
    {602, 604, OPEN_FORMATION_PLAYERGUIDE}, {701, 703, OPEN_HERO_PLAYERGUIDE},
};

void CallOut(int code) {
    constexpr int lastOfPrologue = 104;
    if (code == lastOfPrologue) return Notify(OPEN_LOGIN_NAME);
    for (const Call& call : calls) {
        if (code >= call.first && code <= call.last) Notify(call.name, int{code});
    }
}

}  // namespace

void StepGrid::Awake() {
    OnTap("nextBtn", [this] {
        if (!TypeWriter::FinishOn(Owner())) Turn(false);
    });
    OnTap("skipBtn", [this] { Turn(true); });
}

void StepGrid::Show(int chapter) {
    // On the first call no chapter is known yet, so this hides the new one and the next line shows
    // it again.
    Get<SceneObject>(fmt::format("step{}_grid", chapter_ ? chapter_ : chapter)).SetActive(false);
    Get<SceneObject>(fmt::format("step{}_grid", chapter)).SetActive(true);
    chapter_ = chapter;
    page_ = 0;
    Get<SceneObject>("skipBtn").SetActive(chapter == prologue);
    Open();
    ShowPage();
}

void StepGrid::ShowPage() {
    const auto& pages = Get<SceneObject>(fmt::format("step{}_grid", chapter_));
    for (int i = 0; i < pages.ChildCount(); ++i) pages.Child(i).SetActive(i == page_);

    float wait = chapter_ >= firstSinglePage ? 1.0f : 0;
    if (chapter_ == prologue) {
        wait = prologuePages[std::min<size_t>(static_cast<size_t>(page_), std::size(prologuePages) - 1)];
        if (page_ < 2) SoundSystem::Instance().Play(page_ == 0 ? "xuzhang_bj_A" : "xuzhang_bj_B", SoundLayer::BG);
    }
    auto& next = Get<SceneObject>("nextBtn");
    // Chapters 2 to 79 have no wait and show the button at once.
    next.SetActive(wait == 0);
    if (wait > 0) {
        Later(wait, [self = Ref(this), chapter = chapter_, page = page_] {
            // If he has skipped on meanwhile, the old timer must not bring the button to a page
            // that still has to wait.
            if (self && self->chapter_ == chapter && self->page_ == page)
                self->Get<SceneObject>("nextBtn").SetActive(true);
        });
    }
}

void StepGrid::Turn(bool skipped) {
    const int turned = ++page_;
    const bool last = turned >= Get<SceneObject>(fmt::format("step{}_grid", chapter_)).ChildCount();
    if (last) {
        Complete();
        Close();
        Notify(UPDATE_MAIN_RES);
    } else {
        ShowPage();
    }
    // A skipped page calls nobody unless it is the last: the prologue's fourth gives 1 * 100 + 4 =
    // 104 and still leads to the choice of a name.
    if (!skipped || last) CallOut(chapter_ >= firstSinglePage ? chapter_ : chapter_ * 100 + turned);
}

void StepGrid::Complete() const {
    const auto* story = player().GetFindOneEventData(EModel::OneEvent::MainMission);
    if (!story) return;
    auto more = *story;
    const std::string chapter = std::to_string(chapter_);
    // Whole parts are compared, so chapter 1 isn't taken as read because of an 81.
    if (std::ranges::count(Split(more.EventStr, '|'), chapter) == 0) more.EventStr += "|" + chapter;
    player().SingerUpDatePlayerOneEventServerDict({more});
}
