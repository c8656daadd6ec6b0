/*
 * Leads into a battle and settles it afterwards. PrepareStage, PayForStage and EnterBattle are to
 * run in this order; when the battle is over, UpdateDungeonsServer reports it and ShowStages leads
 * back. They share no state but BattleChoice, which has to describe the same stage from start to
 * end, and they read the saved events of the player for stars and tries.
 */
#include "screens/battle/StageRun.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/start/BattleChoice.h"
#include "battle/start/PrepareMaze.h"
#include "client/core/SceneSystem.h"
#include "client/core/UIModuleController.h"
#include "client/core/UIModuleSystem.h"
#include "client/player/Dialogs.h"
#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "client/player/requests/player/PlayerBaseHelper.h"
#include "config/client/ConfigManager.h"
#include "config/rules/Stages.h"
#include "engine/base/Text.h"
#include "engine/store/Preferences.h"
#include "server/messages/OneEvent.h"
#include "server/messages/Player.h"

using namespace RQFramework;

namespace {

// Into the stars of its line. True for the first three on this stage.
bool NoteStars(EModel::PlayerOneEventDataServer& stars, int starNum) {
    const BattleChoice& data = BattleChoice::Instance();
    const int line = data.dungeonsType == 0 ? EModel::OneEvent::StageStars : EModel::OneEvent::HardStageStars;
    // Nobody has stars on the hard line before his first victory there.
    if (const auto* saved = player().GetFindOneEventData(line)) stars = *saved;
    // Set after the copy, because a line without a saved record starts from an empty one.
    stars.OneEventId = line;
    // A lost run opens nothing, and an old stage doesn't take back what later ones have opened.
    if (starNum > 0) stars.Extend = std::max(stars.Extend, data.MigongDb->NextLevel);
    std::vector<int> best;
    if (!stars.EventStr.empty()) best = engine::ParseInts(stars.EventStr, '|');
    // EventStr holds the best stars by stage, counted from firstStage. With "3|2" saved, three
    // stars on the third stage have place 2 and make it "3|2|3".
    const auto place = static_cast<size_t>(data.MigongDb->MiGongID - config::firstStage);
    // Grows the list up to this stage, with 0 for skipped ones, and doesn't shorten it when later
    // stages are already there.
    best.resize(std::max(best.size(), place + 1));
    // Has to be worked out before the new best is written, or it would be false every time.
    const bool firstThree = starNum == 3 && best[place] != 3;
    // Only a better result is written: two stars after three leave the string as it was.
    if (starNum > best[place]) {
        best[place] = starNum;
        stars.EventStr = fmt::format("{}", fmt::join(best, "|"));
    }
    return firstThree;
}

}  // namespace

bool PrepareStage(int stage, int dungeonsType) {
    // An empty string means the maze is ready; otherwise it is the reason, shown to the player as
    // it stands.
    const std::string whyNot = PrepareMaze(stage, dungeonsType);
    if (!whyNot.empty()) Notify(UINotifEnum::OPEN_TIPS_PANEL, whyNot);
    return whyNot.empty();
}

bool IsEvent() {
    const WanFaType kind = BattleChoice::Instance().wanfa;
    return kind == WanFaType::OnlyTroop || kind == WanFaType::OnlyBoss;
}

int EventTriesLeft(int stage) {
    const auto* saved = player().GetFindOneEventData(EModel::OneEvent::DayEvents);
    // Nothing saved means that no try has been used yet.
    if (!saved || saved->EventStr.empty()) return config::eventTriesADay;
    const auto kind = static_cast<WanFaType>(ConfigManager::Instance().MigongDict.At(stage).LevelType);
    // The first number belongs to OnlyBoss, the second to the other kind: "1|3" leaves one try for
    // OnlyBoss and three for OnlyTroop. at() throws if the number is missing.
    return engine::ParseInts(saved->EventStr, '|').at(kind == WanFaType::OnlyBoss ? 0 : 1);
}

EModel::ETask<bool> PayForStage() {
    // Stages that are no event cost nothing here and send no request.
    if (!IsEvent()) co_return true;
    co_return co_await EModel::PlayerBaseHelper::OnGetAwardByConfigAsync(EModel::ConfigGetAward::HuodongTongguan,
                                                                         BattleChoice::Instance().maze.migongId, 0);
}

void TellStageIsLost() {
    if (!IsEvent()) return;
    // Nobody waits for this request, and its answer is dropped.
    EModel::AskInBackground(EModel::C2G_GetAwardByConfig{.Type = EModel::ConfigGetAward::OTherTonguan,
                                                         .AwardId = BattleChoice::Instance().maze.migongId,
                                                         .OherID = EModel::StageResult::Lost},
                            [](const auto&) {})
        .Coroutine();
}

void EnterBattle() {
    // Where a run of this kind had got to: each begins at its beginning.
    const auto kind = static_cast<int>(BattleChoice::Instance().wanfa);
    // Kind 2 clears "2MigongId" and "0MigongId". For kind 0 both rounds meet the same key, and the
    // second finds it cleared.
    for (const int line : {kind, 0}) {
        // Mostly nothing is to be written.
        auto& saved = engine::Preferences::Current();
        if (const auto key = fmt::format("{}MigongId", line); saved.GetInt(key) != 0) saved.SetInt(key, 0);
    }
    Notify(UINotifEnum::CLOSE_MAIN_PANEL);
    // A task may have led him here from another window, which is still open below.
    UIModuleController::Instance().CloseWindows();
    SceneSystem::Instance().CurrentSceneName = battleScene;
    Notify(UINotifEnum::OPEN_LOADING_PANEL);
}

void UpdateDungeonsServer(int starNum, std::function<void()> restart) {
    const BattleChoice& data = BattleChoice::Instance();
    // Without a stage nothing is reported, and `restart` isn't called either.
    if (!data.MigongDb) return;
    EModel::StageEnd end{.kingType = data.kingType,
                         .starNum = starNum,
                         .stage = data.MigongDb->MiGongID,
                         .otherId = starNum > 0 ? EModel::StageResult::Won : EModel::StageResult::Lost,
                         .restartAction = std::move(restart)};
    if (constexpr int mainLine = 0; data.MigongDb->LevelType == mainLine) {
        end.type = data.dungeonsType == 0 ? EModel::ConfigGetAward::PveTonguan : EModel::ConfigGetAward::PveKNTonguan;
        // The new record lies inside `end`, so what NoteStars writes goes out with the report,
        // after a defeat too.
        const bool firstThree = NoteStars(end.oneEventData.emplace(), starNum);
        // After a victory on the main line this says whether these are the first three stars, in
        // place of Won. A defeat keeps Lost.
        if (starNum > 0) end.otherId = firstThree;
    } else {
        end.type = EModel::ConfigGetAward::OTherTonguan;
    }
    EModel::PlayerBaseHelper::ReportStageEnd(std::move(end)).Coroutine();
}

void ShowStages() {
    // The hub itself shows the stage of card runs.
    if (BattleChoice::Instance().battle == BattleChoice::Battle::Cards) return;
    // Tested before the map, since copies have a panel of their own.
    if (ConfigManager::Instance().DungeonDict.Find(BattleChoice::Instance().maze.migongId))
        return Notify(UINotifEnum::OPEN_COPY_PANEL);
    Notify(UINotifEnum::OPEN_DUNGEONS_PANEL, DungeonsPage::map);
    // He may have tries left there.
    if (IsEvent()) Notify(UINotifEnum::OPEN_HUODONG_PANEL);
}
