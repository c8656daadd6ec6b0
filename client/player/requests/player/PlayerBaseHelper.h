// Awards, and what the player changes about himself.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "framework/ETask.h"
#include "server/messages/ConfigGetAward.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// How a run through a stage ended.
struct StageEnd {
    int kingType = 0;
    int starNum = 0;  // 0 when it was lost
    int type = ConfigGetAward::PveTonguan;
    int stage = 0;
    int otherId = StageResult::Won;  // or 1 for the first three stars
    // What it changed among the small things remembered about him.
    std::optional<PlayerOneEventDataServer> oneEventData;
    // Begins the stage anew instead of showing that it was lost, while his energy lasts.
    std::function<void()> restartAction;
};

namespace PlayerBaseHelper {

ETask<bool> OnGetServerConfigAsync();

// Collects an award of a kind of ConfigGetAward, or buys something for it, and shows what it brought. For most kinds
// the server doesn't say that, since the player has read it before: whoever asks then gives the reward text.
ETask<bool> OnGetAwardByConfigAsync(int type, int awardId, int otherId, std::string reward = "");
// Pays for the run, and shows what it brought or that it was lost.
ETask<bool> ReportStageEnd(StageEnd end);
// Wins a copy, or sweeps it.
ETask<bool> OnGetCopyAwardAsync(int copyId, bool isSweep);

ETask<bool> OnUpdateMoneyOrGemAsync(int money, int gems);
ETask<bool> OnC2G_AddOrJianshaoSkillAsync(int skillPoints, int energy);
ETask<bool> OnC2G_ChangeIconAsync(int portrait, int companion);

}  // namespace PlayerBaseHelper
}  // namespace EModel
