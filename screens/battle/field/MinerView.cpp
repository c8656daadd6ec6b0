/*
 * Shows one worker of the maze as a puppet with a picture of his load above it. Create builds both
 * under one object and runs Update once, so the first picture is right already. After that Update
 * copies place, looks and clip from the miner, and destroys the view's object once he is gone.
 */
#include "screens/battle/field/MinerView.h"

#include "battle/maze/field/AreaC.h"
#include "engine/render/DepthGroup.h"
#include "screens/battle/common/Paint.h"

using namespace engine;

void MinerView::Create(maze::MineralNPCC& miner, SceneObject& parent) {
    constexpr float size = 0.92f;
    constexpr int gold = 2;
    SceneObject& object = SceneObject::Create("miner", &parent);
    object.Add<DepthGroup>().sortingOrder = field::kStanding;
    auto& view = object.Add<MinerView>();
    view.miner_ = miner;
    view.puppet_ = SceneObject::Create("body", &object).Add<Puppet>();
    view.puppet_->pixelsPerUnit = field::kArt / size;
    const char* load = miner.Type == gold ? "ItemIcon[kuangshi]" : "ItemIcon[soldiercost]";
    view.load_ = field::Picture(load, object, {0, 2.6f}, 1);
    view.load_->size = {0.9f, 0.9f};
    view.Update();
}

// What he wears and works with, by what his city knows of mining.
void MinerView::ShowSkeleton() {
    if (skeleton_ == miner_->Skeleton()) return;
    skeleton_ = miner_->Skeleton();
    constexpr const char* better[] = {"", "A", "AA"};
    constexpr int gold = 2;
    // Skeleton() picks the ending and must stay within 0 to 2: a gold miner at 2 becomes
    // "minerAA".
    puppet_->SetPuppet((miner_->Type == gold ? "miner" : "picker") + std::string(better[skeleton_]));
    // With the clip forgotten, Update starts it on the new puppet even if its name is the same.
    clip_.clear();
}

void MinerView::Update() {
    if (!miner_) {
        Owner().Destroy();
        return;
    }
    const Vec2 at = glide_.At(miner_->position);
    transform().SetLocalPosition({at.x, at.y, 0});
    ShowSkeleton();
    const bool shown = miner_->ownedAreaC.IsUnlock && !miner_->isInCollect;
    puppet_->Owner().SetActive(shown);
    load_->Owner().SetActive(shown && miner_->AnimName == "move_2");
    puppet_->transform().SetLocalScale({miner_->facesRight ? 1.0f : -1.0f, 1, 1});
    if (const std::string clip = miner_->AnimName == "idle" ? "idle" : "run"; clip != clip_) {
        clip_ = clip;
        puppet_->Loop(clip);
    }
}
