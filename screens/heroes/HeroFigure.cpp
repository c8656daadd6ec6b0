/*
 * Fills the HeroFigure template from two config rows and the hero's own record, and plays a hero's
 * voice. Name, camp, speeds and range come from the creature's row; the model, the job's name and
 * the choice of target come from his current job.
 */
#include "screens/heroes/HeroFigure.h"

#include <fmt/format.h>

#include "client/core/Pictures.h"
#include "client/core/SoundSystem.h"
#include "client/core/ui/UITextHelp.h"
#include "client/core/ui/UIToolsHelper.h"
#include "client/player/Roster.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

using namespace RQFramework;
using namespace engine;

// The hero must have a current job, and both ids must be in the tables, since the rows are used
// without a check.
void ShowHeroFigure(const KeyList& keys, const EModel::PlayerHeroData& hero) {
    const auto& tables = ConfigManager::Instance();
    const config::Creature& row = *tables.GetCreature(hero.HeroId);
    const config::Career& job = *tables.GetCareer(hero.CurrentJob->JobId);

    keys.Get<Label>("NameTxt")->SetText(row.Name);
    keys.Get<Label>("JobTxt")->SetText(job.Name);
    // The picture's name is built from the creature's row and not from the job: a Career of 2
    // gives Camp2.
    keys.Get<Image>("CampImg")->SetSprite(GetSprite("CampIcon", fmt::format("Camp{}", row.Career)));
    keys.Get<Puppet>("ModelRoot")->Stand(job.Icon);
    keys.Get<Label>("AtkSpeedTxt")->SetText(UITextHelp::GetAttackPauseText(row.AtkCd));
    keys.Get<Label>("MoveTxt")->SetText(UITextHelp::GetSpeedText(row.Move));
    keys.Get<Label>("RangeTxt")->SetText(UITextHelp::GetRangeText(row.Range));
    keys.Get<Label>("TargetTxt")->SetText(std::string(UITextHelp::GetTargetText(job.AtkGoal)));
    keys.Get<Label>("SoldierTxt")
        ->SetText(fmt::to_string(GetPlayerHeroWithSoldierMaxNum(hero.HeroId, FightType::Dungeons)));
    UIToolsHelper::SetChildActiveByNum(*keys.Get<SceneObject>("StarObjList"), hero.StarLevel);
}

void PlayVoice(int heroId) {
    const std::string& sounds = ConfigManager::Instance().GetCreature(heroId)->Audio;
    // Audio holds names split by commas; with "a,b" one of the two is picked at random at each
    // call.
    SoundSystem::Instance().Play(std::string(Random::Pick(Split(sounds, ','))), SoundLayer::UI);
}
