/*
 * Carries out what a player does to the heroes he owns, from levels, stars, ranks and jobs to
 * skills, soldiers and equipment. Handlers that change a hero get him through HeroToChange, check
 * the request against the tables, and take the price before he gains anything. RaiseLevel turns
 * books into experience with ReadBooks and hands it to AddHeroExperience. Skills and soldiers
 * share Slot and HasLearnt, which asks Learnt what his jobs have taught him. CurrentJob is a copy
 * of an entry of HasJobs, so both must be kept alike.
 */
#include "server/heroes/HeroHandlers.h"

#include <algorithm>

#include "config/rules/HeroPrices.h"
#include "config/rules/ItemKinds.h"
#include "config/server/GameCofigComponent.h"
#include "engine/base/Text.h"
#include "server/heroes/Heroes.h"
#include "server/heroes/Learnt.h"
#include "server/items/Bag.h"
#include "server/messages/Hero.h"
#include "server/tasks/Deeds.h"

namespace EModel {
namespace {

constexpr int fragmentsOfHeroes = 3;  // Item.Type2

const config::configuration& Constant(int row) {
    return GameCofigComponent::Inst->configurations.At(row);
}

// Cards of the card battle stand in the same list but have no job, and none of these rules is for them.
PlayerHeroData& HeroToChange(PlayerRecords& player, int32_t heroId) {
    PlayerHeroData* hero = FindHero(player, heroId);
    if (!hero || !hero->CurrentJob) Refuse("英雄不存在");
    return *hero;
}

// ---- Levels

std::vector<int> ExperienceBooks() {
    return ConfigHelper::DecodeArray(Constant(config::experienceBooksRow).Ids1);
}

int64_t ExperienceIn(int32_t book) {
    return engine::ParseInt(GameCofigComponent::Inst->ItemDict.At(book).Effect);
}

bool HasBooks(PlayerRecords& player) {
    return std::ranges::any_of(ExperienceBooks(), [&](int32_t book) { return CountOf(player, book) > 0; });
}

// Reads books, the smallest first, until they give this much experience or none is left.
int64_t ReadBooks(PlayerRecords& player, int64_t need) {
    int64_t gathered = 0;
    for (int32_t book : ExperienceBooks()) {
        const int64_t each = ExperienceIn(book);
        // Rounds up, so the last book may give more than is needed. With a need of 250 and enough
        // books of 100, (250 + 99) / 100 = 3 books give 300; a next kind of 1000 then gets (-50 +
        // 999) / 1000 = 0. The max keeps the number from falling below zero once the need is met.
        const int64_t wanted = std::max<int64_t>(need - gathered + each - 1, 0) / each;
        const auto count = static_cast<int32_t>(std::min<int64_t>(wanted, CountOf(player, book)));
        // Pay refuses an item that is not in the bag even for a count of 0.
        if (count == 0) continue;
        Pay(player, {{book, count}}, "道具不足");
        gathered += count * each;
    }
    return gathered;
}

int32_t NeedAt(int32_t level) {
    return GameCofigComponent::Inst->EXPDict.At(level).Exp;
}

// No hero is above the player's own level; there his experience stays full.
void AddHeroExperience(PlayerHeroData& hero, int64_t amount, int32_t highestLevel) {
    int64_t experience = hero.HeroExp + amount;
    // One amount can carry him over several levels. With 100 needed at level 3 and 150 at level 4,
    // a hero of level 3 with 80 who gets 300 has 380, gives up 100 and 150, and stands at level 5
    // with 130, if that level needs more.
    while (hero.HeroLv < highestLevel && experience >= NeedAt(hero.HeroLv)) {
        experience -= NeedAt(hero.HeroLv);
        hero.HeroLv += 1;
    }
    // Below the highest level the loop leaves less than the level needs, so this cuts only at the
    // highest level, where the surplus is lost.
    hero.HeroExp = static_cast<int32_t>(std::min<int64_t>(experience, NeedAt(hero.HeroLv)));
}

void RaiseLevel(PlayerRecords& player, PlayerHeroData& hero, bool asFarAsPossible) {
    const int32_t highestLevel = player.Get<PlayerBaseInfo>().PlayerLevel;
    if (hero.HeroLv >= highestLevel) Refuse("英雄等级不能超过账号等级");
    if (!HasBooks(player)) Refuse("道具不足");
    // Each pass either gains a level or leaves no books, so the loop ends.
    do {
        // Asks for just what the current level still lacks. A hero whose experience stayed full at
        // an earlier limit lacks 0: no book is read, and he rises with what he has.
        AddHeroExperience(hero, ReadBooks(player, NeedAt(hero.HeroLv) - hero.HeroExp), highestLevel);
    } while (asFarAsPossible && hero.HeroLv < highestLevel && HasBooks(player));
}

// Back to level 1, for diamonds. A part of his experience comes back as books.
void ResetLevel(PlayerRecords& player, PlayerHeroData& hero) {
    if (hero.HeroLv <= 1) Refuse("英雄还没有升级，无需重置");
    Pay(player, {{Currency::Diamonds, static_cast<int32_t>(Constant(config::levelResetRow).Ids)}}, "钻石不足");

    const int32_t book = ExperienceBooks().front();
    // The table gives the total for the level below, and what he has gathered since is added. Both
    // must be read before level and experience are cleared.
    const int32_t total = GameCofigComponent::Inst->GetHeroTotalExpByLevel(hero.HeroLv - 1).value().Exp + hero.HeroExp;
    AddItem(player, book, config::BooksBack(total, ExperienceIn(book), Constant(config::resetRefundRow).Ids));
    hero.HeroLv = 1;
    hero.HeroExp = 0;
}

G2C_HeroUpLevel ChangeLevel(const C2G_HeroUpLevel& request, PlayerRecords& player) {
    auto& hero = HeroToChange(player, request.HeroId);
    const int32_t levelBefore = hero.HeroLv;
    switch (request.Type) {
        case HeroUpLevelType::Reset:
            ResetLevel(player, hero);
            break;
        case HeroUpLevelType::UpLevel:
            RaiseLevel(player, hero, false);
            break;
        case HeroUpLevelType::UpAll:
            RaiseLevel(player, hero, true);
            break;
        default:
            break;
    }
    // Books that only add experience without a new level are no deed, and neither is a reset.
    if (hero.HeroLv > levelBefore) NoteDeed(player, Deed::HeroRaised);
    return {.UpHeroLv = hero.HeroLv, .UpHeroExp = hero.HeroExp};
}

// ---- Stars, ranks and jobs

G2C_HeroUpStarLevel RaiseStar(const C2G_HeroUpStatLevel& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& hero = HeroToChange(player, request.HeroId);
    const config::HeroStar* star = tables.GetHeroStarInfo(hero.HeroId, hero.StarLevel, 0);
    // The price stands in the row of the present star, but the row of the next one must exist too,
    // or he is at the top.
    if (!star || !tables.GetHeroStarInfo(hero.HeroId, hero.StarLevel + 1, 0)) Refuse("已经满级");
    Pay(player, DecodeItem(star->Cost), "物品不足");

    hero.StarLevel += 1;
    hero.StarChildLevel = 0;
    return {.StarLevel = hero.StarLevel};
}

HeroJobInfo* FindJob(PlayerHeroData& hero, int32_t jobId) {
    const auto found = std::ranges::find(hero.HasJobs, jobId, &HeroJobInfo::JobId);
    return found == hero.HasJobs.end() ? nullptr : &*found;
}

G2C_HeroUpRank RaiseRank(const C2G_HeroUpRank& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& hero = HeroToChange(player, request.HeroId);
    auto& job = *hero.CurrentJob;
    const config::CareerLv* rank = tables.GetCareerLv(job.JobId, job.Rank);
    if (!rank || !tables.GetCareerLv(job.JobId, job.Rank + 1)) Refuse("已经满级");
    if (hero.HeroLv < rank->UnlockLv) Refuse("等级不足");
    Pay(player, DecodeItem(rank->CostProp), "物品不足");

    job.Rank += 1;
    // The rank stands in CurrentJob and in HasJobs. ChangeJob copies from HasJobs, so a rank
    // missing there would be lost when he comes back to this job.
    if (HeroJobInfo* known = FindJob(hero, job.JobId)) known->Rank = job.Rank;
    NoteDeed(player, Deed::RankRaised);
    return {.Rank = job.Rank};
}

// Whether a cell such as "1001|1002" names this id.
bool Names(std::string_view cell, int32_t id) {
    // Compares whole parts, so 100 is not found in "1001|1002".
    return std::ranges::count(engine::Split(cell, '|'), std::to_string(id)) > 0;
}

bool LeadsTo(const HeroJobInfo& job, int32_t nextJob) {
    const config::Career* row = GameCofigComponent::Inst->GetHeroCareerInfo(job.JobId);
    return row && Names(row->UpGrade, nextJob);
}

G2C_HeroTransfer ChangeJob(const C2G_HeroTransfer& request, PlayerRecords& player) {
    auto& hero = HeroToChange(player, request.HeroId);
    const config::Career* job = GameCofigComponent::Inst->GetHeroCareerInfo(request.CareerId);
    if (!job) Refuse("找不到职业配置");
    if (hero.CurrentJob->JobId == job->CareerId) Refuse("您已经所处当前职业");
    if (hero.HeroLv < job->Lv) Refuse("等级不足");

    const HeroJobInfo* known = FindJob(hero, job->CareerId);
    // A job he has held before is open to him again. A new one must be named in UpGrade of some
    // job he holds, which need not be the current one.
    if (!known && std::ranges::none_of(hero.HasJobs, [&](const auto& held) { return LeadsTo(held, job->CareerId); }))
        Refuse("需要先转职为前一个职业");
    Pay(player, DecodeItem(Constant(config::JobPriceRow(job->Grade, known)).Ids1), "物品不足");

    // A known job comes back with the rank it had.
    hero.CurrentJob = known ? *known : hero.HasJobs.emplace_back(HeroJobInfo{.JobId = job->CareerId});
    return {.CurrentJob = hero.CurrentJob, .HasJobs = hero.HasJobs};
}

// Fragments that no hero needs any more become other things.
G2C_HeroDebrisSalvage SalvageFragments(const C2G_HeroDebrisSalvage& request, PlayerRecords& player) {
    for (int64_t id : request.UIdList) {
        const ItemEntity* fragments = FindItem(player, id);
        if (!fragments) Refuse("物品不足");
        // Copied, because PayFrom takes the whole stack and brings ItemNum to 0 before Grant needs
        // the number.
        const int32_t count = fragments->ItemNum;
        const config::Item* row = GameCofigComponent::Inst->GetItemDataDictByID(fragments->ItemId);
        if (!row || row->Type != config::PlainItem || row->Type2 != fragmentsOfHeroes) Refuse("该物品不是英雄碎片");
        PayFrom(player, id, count, "物品不足");
        Grant(player, Times(DecodeItem(row->Effect), count));
    }
    return {};
}

// ---- What he wears, knows and leads

bool HasLearnt(const PlayerHeroData& hero, int32_t id, const Lessons& lessons) {
    const auto& tables = *GameCofigComponent::Inst;
    const auto learnt = Learnt(tables.allBaseCreatureDataDict.At(hero.HeroId), hero.HasJobs,
                               tables.heroCareerDict.All(), tables.heroRankDict.All(), lessons);
    return std::ranges::count(learnt, id) > 0;
}

// The place where the request puts something; 0 takes out what is there.
int32_t& Slot(std::vector<int32_t>& slots, int32_t place, int32_t id) {
    if (place < 0 || static_cast<size_t>(place) >= slots.size()) Refuse("参数卡槽错误");
    // This also refuses an id that already stands in the requested place.
    if (id != 0 && std::ranges::count(slots, id) > 0) Refuse("已经配置");
    return slots[static_cast<size_t>(place)];
}

G2C_HeroChangeSkill ChangeSkill(const C2G_HeroChangeSkill& request, PlayerRecords& player) {
    auto& hero = HeroToChange(player, request.HeroId);
    int32_t& slot = Slot(hero.Skills, request.Pos, request.SkillId);
    if (request.SkillId != 0 && !HasLearnt(hero, request.SkillId, skillLessons)) Refuse("技能尚未解锁");
    slot = request.SkillId;
    return {};
}

G2C_HeroChangeSoldier ChangeSoldier(const C2G_HeroChangeSoldier& request, PlayerRecords& player) {
    auto& hero = HeroToChange(player, request.HeroId);
    int32_t& slot = Slot(hero.Solders, request.Pos, request.SoldierId);
    if (request.SoldierId != 0 && !HasLearnt(hero, request.SoldierId, soldierLessons)) Refuse("士兵尚未解锁");
    slot = request.SoldierId;
    // Counted with the new soldier in his slot, so that replacing one by another does not raise
    // the number. Taking one out is not held to the limit.
    const auto led = std::ranges::count_if(hero.Solders, [](int32_t soldier) { return soldier != 0; });
    if (request.SoldierId != 0 && led > OpenSoldierPlaces(Constant(soldierPlacesRow), hero.HeroLv))
        Refuse("已超过可出战士兵的最大数量");
    return {};
}

// The slot for each kind of equipment (Item.Type2): 2 necklace, 3 weapon, 4 clothes, 5 shoes.
int32_t SlotFor(const config::Item& piece) {
    // So 3 gives slot 0, 4 gives 1, 5 gives 2, and the necklace goes last, into 3.
    return piece.Type2 == 2 ? 3 : piece.Type2 - 3;
}

G2C_HeroChangeEquip ChangeEquipment(const C2G_HeroChangeEquip& request, PlayerRecords& player) {
    const auto& tables = *GameCofigComponent::Inst;
    auto& hero = HeroToChange(player, request.HeroId);
    if (request.Pos < 0 || static_cast<size_t>(request.Pos) >= hero.EquipList.size()) Refuse("装备槽不存在");
    // The slot holds the unique id of one piece in the bag, not its kind; 0 means empty.
    int64_t& slot = hero.EquipList[static_cast<size_t>(request.Pos)];
    if (request.EquipId < 1) {
        slot = 0;
        return {};
    }

    const ItemEntity* piece = FindItem(player, request.EquipId);
    if (!piece) Refuse("装备不存在");
    if (!piece->Equip) Refuse("该物品不是装备");
    const auto& row = tables.ItemDict.At(piece->ItemId);
    if (SlotFor(row) != request.Pos) Refuse("装备与部位不符，无法穿戴");
    if (row.Type3 != tables.heroCareerDict.At(hero.CurrentJob->JobId).Type) Refuse("装备类型不符，无法穿戴");
    // IsWorn looks at all heroes, this one included, so a piece that is already in this very slot
    // has to be let through first.
    if (slot != request.EquipId && IsWorn(player, request.EquipId)) Refuse("装备已被其他英雄穿戴");
    slot = request.EquipId;
    return {};
}

// ---- Lists

G2C_GetHeroList ListHeroes(const C2G_GetHeroList&, PlayerRecords& player) {
    return {.HeroList = player.Get<PlayerHeroInfo>().HeroList};
}

G2C_GetHeroPreList ListHeroesToCome(const C2G_GetHeroPreList&, PlayerRecords& player) {
    return {.HeroList = player.Get<PlayerHeroPreInfo>().HeroList};
}

}  // namespace

void AddHeroHandlers(Handlers& handlers) {
    handlers.Add(ListHeroes);
    handlers.Add(ListHeroesToCome);
    handlers.Add(ChangeLevel);
    handlers.Add(RaiseStar);
    handlers.Add(RaiseRank);
    handlers.Add(ChangeJob);
    handlers.Add(SalvageFragments);
    handlers.Add(ChangeSkill);
    handlers.Add(ChangeSoldier);
    handlers.Add(ChangeEquipment);
}

}  // namespace EModel
