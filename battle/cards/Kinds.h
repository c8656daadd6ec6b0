// What is what in a card battle. Numbers are those of the tables, so that a row and its name here are the same thing.
#pragma once

#include "config/rows/CardBattle.h"

namespace cards {

// Each has a king, a castle and cards of its own. Cards from elsewhere are never offered.
constexpr int kPeoples = 5;

// Card::Type.
enum class CardType { Castle = 1, Unit, Tower, Building, Spell, Enchantment };
inline CardType TypeOf(const config::Card& card) {
    return static_cast<CardType>(card.Type);
}

// Those that don't stay on the board but change what stands there.
inline bool IsSpell(const config::Card& card) {
    return TypeOf(card) == CardType::Spell || TypeOf(card) == CardType::Enchantment;
}

// Card::BuildId, the same for all levels of a card.
enum class Kind {
    // Made from a row of Role alone: nobody plays a card for them.
    None = 0,
    Demon = 1,
    Boss = 2,
    Frog = 3,
    Castle = 10101,
    Pagoda = 20101,
    Palace = 30101,
    Fortress = 40101,
    Treant = 50101,
    Soldier = 10201,
    HeavyWarrior = 10301,
    Archer = 10401,
    Bomber = 20201,
    Imp = 20301,
    Mercenary = 30801,
    Thief = 30901,
    Mage = 40201,
    Warlock = 40301,
    Shaman = 40701,
    Elf = 50401,
    Boar = 50501,
    ArrowTower = 10501,
    MeatGrinder = 20701,
    DistributionTower = 30401,
    Spire = 40901,
    Mycelium = 50201,
    Orchard = 50601,
    Farm = 10601,
    Smithy = 10801,
    Graveyard = 20801,
    DemonAltar = 20901,
    Beacon = 30201,
    Vault = 30301,
    Library = 40801,
    Forest = 50801,
    Universal = 10701,
    Sacrifice = 20501,
    Mortgage = 30601,
    Investment = 30701,
    Offering = 40501,
    Clone = 50301,
    Breeding = 50701,
    SteelArmour = 10901,
    Massacre = 20401,
    Vampire = 20601,
    Alchemy = 30501,
    StaticCharge = 40401,
    Burning = 40601,
    PoisonBottle = 50901
};
inline Kind KindOf(const config::Card& card) {
    return static_cast<Kind>(card.BuildId);
}

// Who fights by a rule of his own has nothing from much that helps all others.
// He bursts once, and never strikes.
inline bool Bursts(Kind kind) {
    return kind == Kind::Bomber;
}
// They are as many as the coins keep, whoever joins them.
inline bool CountedByCoins(Kind kind) {
    return kind == Kind::Mercenary;
}

// Decree::Id.
enum class Law {
    Gamble = 10001,
    Exploration,
    Sting,
    Gunpowder,
    ForeignAid,
    LeatherWorks,
    Cover,
    SharpBlades,
    IronFist,
    Loan,
    Venom,
    Overdrive,
    WarHorn,
    Glasses,
    Feast,
    VitalSpot,
    Rebirth,
    Armament,
    Purification,
    Refraction,
    WishingWell,
    Pay,
    Foresight,
    Conversion = 2001,
    EvilPact,
    AltarPact,
    Embalming,
    Fireworks,
    Scimitar = 3001,
    Recycling,
    FairTrade,
    Theft,
    Insurance,
    ReEnchantment = 4001,
    Frogs,
    StaticField,
    SpireCraze,
    GlassStaff,
    Wilderness = 5001,
    Filling,
    Revival,
    Plenty,
    Dome = 6001,
    Engineering = 6003,
    Dynamite
};

// Predict::Id.
enum class Omen { Blessing = 10001, Prosperity, BabyBoom, Welfare, Conquest };

// Privilege::SkillEffect. Those that aren't here do nothing.
enum class Perk {
    SoldierStats = 40011,
    RaceOneSpeed,
    HeavyWarriors,
    FarmAtStart,
    ArcherReach,
    BoulderRange,
    ArrowTowerArrow,
    ArmourAtStart,
    Rerolls,
    MassacreRange = 40021,
    Summons,
    AltarOnce,
    ImpAtStart,
    GrinderRange,
    GraveyardHp,
    BomberDamage,
    VampireMore,
    PagodaImps,
    CheaperMercenaries = 40031,
    ThiefCritDamage,
    GoldForHeart,
    DistributionDamage,
    InvestmentMore,
    MortgageMore,
    VaultAtStart,
    ShopRefresh,
    RichStart,
    StaticDamage = 40041,
    MagicAtStart,
    InstantKill,
    EnchantmentAtStart,
    SpireBeam,
    ShamanDamage,
    WarlockRange,
    MageSpeed,
    LibraryChance,
    MyceliumOnce = 40051,
    NatureTroops,
    BoarHp,
    TreantAttack,
    ElfDamage,
    ForestAtStart,
    TowerAtStart = 40061,
    ProphecyTwice = 40101,
    CastleLevels,
    MoreRerolls,
    MoreLaws,
    AllDamage,
    AllSpeed,
    CastleStats,
    TowerDamage,
    TileAtExpansion,
    AllHp
};

}  // namespace cards
