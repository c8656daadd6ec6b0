/*
 * Fetches the hero lists into the player's data and asks for changes to single heroes. Changes to
 * a hero go through AskFor, which sends the request and then announces the hero's id, so the
 * screens are told the same way whatever was changed. Equipment lock and salvage stand outside it,
 * as they concern items and not one hero.
 */
#include "client/player/requests/heroes/PlayerHeroHelper.h"

#include "client/player/NetworkPlayerManager.h"
#include "client/player/requests/Ask.h"
#include "server/messages/Item.h"

namespace EModel::PlayerHeroHelper {

using RQFramework::player;
namespace {

// Asks for something that changes this hero. The hall's next goal may have been just that, or a red dot's reason.
template <class Request>
ETask<bool> AskFor(int heroId, Request request) {
    // The id is captured by value, since the answer comes after this function has returned.
    return Ask(std::move(request), [=](const auto&) {
        Notify(UINotifEnum::UPDATE_PLAYER_HERO_DATA, int{heroId});
        Notify(UINotifEnum::UPDATE_MISSON_PANEL);
    });
}

// Weapon, clothes, shoes, necklace; Item.Type2 counts from the necklace, which is 2.
int PlaceOf(int kind) {
    // The server's places count from the weapon: kind 2 becomes 3, kind 3 becomes 0, 4 becomes 1
    // and 5 becomes 2. Kinds below 2 pass unchanged.
    return kind == 2 ? 3 : kind > 2 ? kind - 3 : kind;
}

}  // namespace

ETask<bool> OnGetHeroListAsync() {
    return AskUnseen(C2G_GetHeroList(),
                     [](const G2C_GetHeroList& answer) { player().UpdatePlayerAllHeroData(answer.HeroList); });
}

ETask<bool> OnGetHeroPreListAsync() {
    return AskUnseen(C2G_GetHeroPreList(),
                     [](const G2C_GetHeroPreList& answer) { player().UpdatePlayerAllHeroPreData(answer.HeroList); });
}

ETask<bool> HeroUpLevelAsync(int heroId, HeroUpLevelType type) {
    return AskFor(heroId, C2G_HeroUpLevel{.HeroId = heroId, .Type = type});
}

ETask<bool> HeroUpStarLevelAsync(int heroId) {
    return AskFor(heroId, C2G_HeroUpStatLevel{.HeroId = heroId});
}

ETask<bool> HeroUpRankAsync(int heroId) {
    return AskFor(heroId, C2G_HeroUpRank{.HeroId = heroId});
}

ETask<bool> HeroTransferAsync(int heroId, int careerId) {
    return AskFor(heroId, C2G_HeroTransfer{.HeroId = heroId, .CareerId = careerId});
}

ETask<bool> HeroChangeSkillAsync(int heroId, int skillId, int place) {
    return AskFor(heroId, C2G_HeroChangeSkill{.HeroId = heroId, .SkillId = skillId, .Pos = place});
}

ETask<bool> HeroChangeSoldierAsync(int heroId, int soldierId, int place) {
    return AskFor(heroId, C2G_HeroChangeSoldier{.HeroId = heroId, .SoldierId = soldierId, .Pos = place});
}

ETask<bool> HeroChangeEquipAsync(int heroId, int64_t equipId, int kind) {
    // Only equipment has its place translated; skills and soldiers send the place as the caller
    // gave it.
    return AskFor(heroId, C2G_HeroChangeEquip{.HeroId = heroId, .EquipId = equipId, .Pos = PlaceOf(kind)});
}

ETask<bool> EquipLockAsync(int64_t equipId) {
    // Announces the item, not a hero: no hero id is known here.
    return Ask(C2G_EquipLock{.EquipId = equipId},
               [=](const auto&) { Notify(UINotifEnum::UPDATE_PLAYER_ITEM_DATA, int64_t{equipId}); });
}

ETask<bool> HeroDebrisSalvageAsync(std::vector<int64_t> fragments) {
    // Nothing is announced after success, so a caller that shows the fragments must act on the
    // result.
    return Ask(C2G_HeroDebrisSalvage{.UIdList = std::move(fragments)}, [](const auto&) {});
}

}  // namespace EModel::PlayerHeroHelper
