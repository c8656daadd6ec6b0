/*
 * Fills a panel about one area with its living guards, grouped by kind, and the rewards of its
 * treasure box. Show keeps a pointer to the area, so the area must outlive the open panel. It
 * first settles whether btnCheck or btnNoChallenge stands, and ShowRewards reads that choice back,
 * so it has to run afterwards. A tap on a reward puts its description in place of the hint, and
 * LookThere moves the map and closes the panel.
 */
#include "screens/battle/hud/ChallengeUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/units/UnitC.h"
#include "client/core/Pictures.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/Puppet.h"
#include "engine/assets/Assets.h"
#include "engine/assets/RowList.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"

using namespace engine;
using maze::TreasureBox;
using RQFramework::ConfigManager;

namespace {

// The id belongs to the skills for a skill, and to the items for any type not named here. Its row
// must exist, since it is read without a check.
std::string About(const TreasureBox::Drop& reward) {
    switch (reward.type) {
        case TreasureBox::ore:
            return "矿石：建造和招兵都用它";
        case TreasureBox::experience:
            return "经验：场上的英雄人人有份";
        case TreasureBox::skill: {
            const config::Skills& skill = *ConfigManager::Instance().GetSkill(reward.id);
            return skill.Name + "：" + skill.Detail;
        }
        default:
            return ConfigManager::Instance().GetItemDataByID(reward.id)->Name;
    }
}

}  // namespace

void ChallengeUI::Awake() {
    OnTap("closeBtn", [this] { Close(); });
    OnTap("btnCheck", [this] { LookThere(); });
}

void ChallengeUI::Show(const maze::AreaC& area) {
    area_ = &area;
    Open();
    const auto& states = area.battle.data.challengeCallList;
    // Areas count from 1 and the list from 0: area 3 reads states[2].
    const bool taken = states[static_cast<size_t>(area.AreaId - 1)] == maze::FightChallengeSate::BeKilled;
    Get<SceneObject>("btnCheck").SetActive(!taken);
    Get<SceneObject>("btnNoChallenge").SetActive(taken);
    ShowGuards();
    ShowRewards();
}

void ChallengeUI::ShowGuards() const {
    battle::InOrder<int, int> guards;
    // An area of his own has no guards to show, so the list stays empty and noGuards appears.
    if (area_->team != maze::BattleTeam::BlueTeam) {
        for (const maze::UnitC* unit : area_->battle.GetAllSpawnUnitsInCurArea(*area_)) {
            // Ids that aren't in the monster table are left out here, which is why the lookup for
            // each cell below can do without a check.
            if (!unit->Dead() && ConfigManager::Instance().FightMonsterDict.Find(unit->UnitId)) ++guards[unit->UnitId];
        }
    }
    const std::vector<std::pair<int, int>> kinds(guards.begin(), guards.end());
    Get<SceneObject>("noGuards").SetActive(kinds.empty());
    engine::RowList& row = Get<engine::RowList>("skeletonObjs");
    // Many kinds stand closer together.
    constexpr float widest = 176, gap = 8;
    // So that n cells with n - 1 gaps fill the row exactly: at a width of 1000, eight kinds get
    // 1008 / 8 - 8 = 118 each. Three would get 328 and are held to 176.
    const float share = (RectTransform::Of(row.Owner())->Width() + gap) / static_cast<float>(kinds.size()) - gap;
    row.Show(kinds.size(), [&](size_t i, KeyList& cell) {
        RectTransform::Of(cell.Owner())->SetWidth(std::min(share, widest));
        const config::Monster& monster = *ConfigManager::Instance().FightMonsterDict.Find(kinds[i].first);
        cell.Get<SceneObject>("icon")->SetActive(false);
        cell.Get<Puppet>("figure")->Stand(monster.Model);
        cell.Get<Puppet>("figure")->transform().SetLocalScale({monster.Amplify1, monster.Amplify1, 1});
        cell.Get<Label>("count")->SetText(fmt::format("x{}", kinds[i].second));
        cell.Get<Label>("name")->SetText(monster.Name);
        // Whom he had better call against them.
        cell.Get<SceneObject>("fears")->SetActive(false);
        // The mark stays hidden when no pair names this career as the weak one. If several did,
        // the last would give the picture.
        for (const auto [strong, weak] : maze::careersThatBeat) {
            if (weak != monster.Career) continue;
            cell.Get<SceneObject>("fears")->SetActive(true);
            cell.Get<Image>("fearsWhom")->SetSprite(RQFramework::GetSprite("CampIcon", fmt::format("Camp{}", strong)));
        }
        cell.Owner().Get<Button>()->SetEnabled(false);
    });
}

void ChallengeUI::ShowRewards() const {
    const auto rewards = TreasureBox::AwardsOf(area_->AreaDb);
    // Whether it is taken comes from the button that Show has just set, not from the battle again.
    const bool mine = area_->team == maze::BattleTeam::BlueTeam, taken = !Get<SceneObject>("btnCheck").ActiveSelf();
    const std::string way = taken  ? ""
                            : mine ? "把英雄拖到宝箱旁，就能打开。"
                                   : "占领这里，再把英雄拖到宝箱旁，就能打开。";
    Get<Label>("about").SetText(way + "点一点奖励，看看它是什么");
    Get<engine::RowList>("awardObjs").Show(rewards.size(), [&](size_t i, KeyList& cell) {
        const TreasureBox::Drop& reward = rewards[i];
        cell.Get<Image>("icon")->SetSprite(Assets::Current().Sprite(reward.icon));
        cell.Get<Label>("count")->SetText(reward.type == TreasureBox::skill ? "" : std::to_string(reward.count));
        cell.Get<Label>("name")->SetText(reward.type == 1                    ? "首次挑战奖励"
                                         : reward.type == TreasureBox::skill ? "击杀奖励"
                                                                             : "挑战奖励");
        // The reward is captured as a copy, because the list is gone when this method returns and
        // the tap comes later.
        cell.Owner().Get<Button>()->OnClick([this, reward] { Get<Label>("about").SetText(About(reward)); });
    });
}

void ChallengeUI::LookThere() {
    const auto& boxes = area_->battle.Boxes();
    // Without a box for this area the map goes to the middle given by the area's own position.
    const auto box = std::ranges::find(boxes, area_->AreaId, &TreasureBox::ChallengeIndex);
    MazeBattle::Instance().Field().ComeTo(box == boxes.end() ? area_->position : (*box)->position);
    Close();
}
