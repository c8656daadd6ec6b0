#include "screens/battle/field/PieceView.h"

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/anim/PuppetModel.h"
#include "engine/base/Log.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/Paint.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/field/HeroMarks.h"
#include "screens/battle/field/Sides.h"

using namespace engine;
using maze::UnitC;
using maze::UnitType;

PieceView& PieceView::Create(UnitC& unit, SceneObject& parent) {
    SceneObject& piece = SceneObject::CreateAsleep(unit.art, &parent);
    piece.Add<DepthGroup>().sortingOrder = field::kStanding;
    auto& puppet = SceneObject::Create("body", &piece).Add<Puppet>();
    // Whoever has no art of his own fights as a pawn rather than unseen.
    const bool drawn = FindPuppetModel(unit.art) != nullptr;
    if (!drawn) log::Error("there is no puppet \"{}\"", unit.art);
    puppet.SetPuppet(drawn ? unit.art : "lostPawn");
    puppet.pixelsPerUnit = field::kArt;
    auto& view = piece.Add<PieceView>();
    view.unit_ = &unit;
    view.puppet_ = puppet;
    view.home_ = unit.position;
    view.looksRight_ = view.facedRight_ = unit.facesRight;
    view.Measure();
    if (unit.RealHero()) {
        view.heroBar_ = HeroBar::Create(parent);
        view.bar_ = view.heroBar_;
        HeroMarks::Create(view, parent);
    } else if (unit.Type == UnitType::EnermyBoss) {
        // He stands amid a crowd, and how long he will last is what everybody wants to know.
        view.bar_ = SceneObject::Create("bossBar", &parent).Add<LifeBar>();
        view.bar_->sortingOrder = field::kBossBars;
    } else {
        view.bar_ = piece.Add<LifeBar>();
    }
    view.AddEffects();
    view.Update();
    piece.SetActive(true);
    return view;
}

// A captain may be an area's boss without being drawn as large as one.
void PieceView::Measure() {
    const PuppetModelPtr model = FindPuppetModel(puppet_->Name());
    const auto bone = [&](const char* name) { return model->bones.at(static_cast<size_t>(model->FindBone(name))); };
    const PuppetModel::Bone body = bone("body");
    drawnSize_ = bone("base").scale;
    drawnHeight_ = (body.at.y + Assets::Current().Sprite(body.sprite)->Area().Top()) / field::kArt;
}

// Mighty monsters stand in a dark haze, riders raise dust.
void PieceView::AddEffects() {
    const auto add = [this](const char* name, float scale) -> ParticleEffect& {
        auto& effect = SceneObject::Create(name, &puppet_->Owner()).Add<ParticleEffect>();
        effect.pixelsPerUnit = field::kArt / scale;
        effect.sortingOrder = -1;
        effect.SetEffect(name);
        return effect;
    };
    if (unit_->Monster() && static_cast<const maze::MonsterUnitC&>(*unit_).monsterDb->type >= 2) add("bossEff", 1.5f);
    if (constexpr int rider = 2; unit_->CareerId == rider) {
        dust_ = add("cavalryMoveEff", 1);
        dust_->trails = true;
    }
}

bool PieceView::HangsApart() const {
    return bar_ && &bar_->Owner() != &Owner();
}

float PieceView::Room() const {
    return 0.9f * field::kPieces * (unit_ ? unit_->modelScale : 1);
}

float PieceView::Size() const {
    return drawnSize_ * field::kPieces * (unit_ ? unit_->modelScale : 1);
}

float PieceView::Height() const {
    return drawnHeight_ * Size();
}

void PieceView::Struck(Vec2 from) {
    if (unit_) flinch_.Struck(unit_->position, from);
}

void PieceView::Play() {
    const UnitC& unit = *unit_;
    if (played_ == unit.animCount) return;
    const bool first = played_ < 0;
    played_ = unit.animCount;
    if (dust_) unit.AnimName == "run" ? dust_->Play() : dust_->Stop();
    // Nobody grows out of the ground while time stands still: he would not be seen.
    if (first && unit.AnimName == "run" && !MazeBattle::Instance().Stopped()) {
        puppet_->Play("born").Then("run");
        return;
    }
    const bool loops = unit.AnimName == "idle" || unit.AnimName == "run";
    puppet_->Play(unit.AnimName, loops, unit.animSpeed);
}

// The rules know nothing of who was pushed aside: he looks where he is seen to run, and at whom he strikes where both
// are seen.
void PieceView::Turn() {
    // Not to and fro, where enemies on both sides are as near as each other.
    constexpr float moment = 0.3f;
    if ((sinceTurn_ += World::Current().clock.DeltaTime()) < moment) return;
    const UnitC& unit = *unit_;
    const float x = Place().x;
    const bool before = looksRight_;
    const bool ordered = std::exchange(facedRight_, unit.facesRight) != unit.facesRight;
    if (Runs()) {
        // Who jostles for his place would flicker, so he turns only after a step that way.
        constexpr float step = 0.5f;
        reached_ = looksRight_ ? std::max(reached_, x) : std::min(reached_, x);
        if (std::abs(x - reached_) > step) looksRight_ = x > reached_;
    } else {
        reached_ = x;
        // One right behind him turns him no more.
        constexpr float clear = 0.3f;
        if (const float way = WayToEnemy(); std::abs(way) > clear)
            looksRight_ = way > 0;
        else if (ordered)
            looksRight_ = unit.facesRight;
    }
    if (looksRight_ != before) sinceTurn_ = 0;
}

// So far to his right he strikes somebody; 0 for nobody.
float PieceView::WayToEnemy() {
    const UnitC& unit = *unit_;
    const bool casts = unit.unitState == maze::UnitState::SkillAttack;
    if (!casts && unit.unitState != maze::UnitState::NormalAttack) return 0;
    if (const UnitC* const enemy = unit.Struck()) {
        if (!enemy_ || enemy_->Unit() != enemy) enemy_ = MazeBattle::Instance().Field().PieceOf(enemy);
        if (enemy_) return enemy_->Place().x - Place().x;
    } else if (const maze::BuildC* const build = unit.AttackBuild(); build && !casts) {
        return build->position.x - Place().x;
    }
    return 0;
}

void PieceView::ShowSide() {
    // Who was turned is seen among his new friends, and falls as one of them.
    if (unit_->Dead() && side_ != maze::BattleTeam::None) return;
    const maze::BattleTeam side = unit_->statusC.FightsFor();
    if (std::exchange(side_, side) == side) return;
    // Heroes and bosses stand on discs with a golden edge.
    const bool great = unit_->Hero() || unit_->Type == maze::UnitType::EnermyBoss;
    const std::string disc = great ? "Field[lord" : "Pieces[disc";
    puppet_->SetBoneSprite("base", Assets::Current().Sprite(disc + field::NameOf(side_) + "]"));
    bar_->color = field::ColorOf(side_);
}

void PieceView::ShowLife() {
    const UnitC& unit = *unit_;
    const maze::StatusC& status = unit.statusC;
    const auto full = static_cast<float>(std::max(status.totalHData.Hp + status.HuDunHp(), 1));
    bar_->Show(static_cast<float>(status.curHp) / full, static_cast<float>(status.HuDunHp()) / full);
    const bool hurt = status.curHp < status.totalHData.Hp || status.HuDunHp() > 0;
    bar_->shown = unit.shown && !unit.Dead() && (heroBar_ || hurt);
    constexpr float overHead = 0.45f;
    bar_->offset = {0, Height() + overHead};
    if (HangsApart()) bar_->transform().SetLocalPosition(transform().LocalPosition());
    if (!heroBar_) {
        bar_->width = unit.Type == UnitType::EnermyBoss ? 3 : 1.2f;
        ShowGrade();
        return;
    }
    if (const maze::FightHeroData* data = static_cast<const maze::HeroUnitC&>(unit).fightHeroData) {
        const auto had = static_cast<float>(data->curLvHadExp), need = static_cast<float>(data->curLvNeedExp);
        const int most = RQFramework::ConfigManager::Instance().FightBaseDic->HeroMax;
        heroBar_->ShowLevel(std::min(data->curHeroLv, most), need > 0 ? had / need : 1);
    }
}

void PieceView::ShowGrade() {
    const int grade = unit_->Soldier() ? static_cast<const maze::SoldierUnitC&>(*unit_).CurKillLv + 1 : 0;
    if (grade == 0) return;
    if (shownGrade_ != grade) {
        shownGrade_ = grade;
        const std::string sprite = "FightIcon[sd_kill_" + std::to_string(grade) + "]";
        if (!grade_) {
            grade_ = field::Picture(sprite, Owner(), bar_->offset + Vec2{-0.9f, 0.1f}, 3);
            grade_->size = {0.7f, 0.7f};
            grade_->Owner().layer = field::kSignLayer;
        }
        grade_->sprite = Assets::Current().Sprite(sprite);
    }
    grade_->Owner().SetActive(unit_->shown && !unit_->Dead());
}

void PieceView::Update() {
    if (!unit_) {
        Owner().Destroy();
        if (HangsApart()) bar_->Owner().Destroy();
        return;
    }
    UnitC& unit = *unit_;
    // Who is shoved while he stands is seen where he was, as long as that is near.
    const Vec2 home = Home(), shoved = home - std::exchange(home_, home);
    constexpr float near = 3.8f;
    if (!Runs() && (aside - shoved).Length() < near) aside = aside - shoved;
    const Vec2 at = home + aside;
    transform().SetLocalPosition({at.x, at.y, 0});
    puppet_->Owner().SetActive(unit.shown);
    Play();
    ShowSide();
    ShowLife();

    flinch_.Show(*puppet_);
    const float scale = unit.modelScale * field::kPieces;
    Turn();
    puppet_->transform().SetLocalScale({looksRight_ ? scale : -scale, scale, 1});
}
