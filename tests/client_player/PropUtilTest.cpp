/*
 * Checks how a hero's stats, skills and power are worked out from level, star, job, rank,
 * equipment, enchantments and techs. Most tests run on small tables put in place of the game's
 * own, so that each expected figure can be followed by hand; the OwnHeroesTest cases use the
 * game's real tables with a running game. HeroBaseProp gives the stats without equipment, HeroProp
 * adds equipment and techs, and HeroPower makes one number of it all, soldiers and skills
 * included.
 */
#include "client/player/PropUtil.h"
#include "client/player/Roster.h"
#include "client/player/Techs.h"
#include "tests/client_player/PlayerTest.h"

using namespace RQFramework;
using EModel::HeroJobInfo;
using EModel::PlayerHeroData;
using EModel::PlayerItemData;

namespace {

// Small tables in place of the game's own, for these tests alone.
class PropUtilTest : public testing::Test {
protected:
    // Puts other rows in a table for as long as it lives. The table's own rows are copied before
    // the new ones are assigned and put back by the destructor, so that later tests of the same
    // program find them again.
    template <class Field>
    class Instead {
    public:
        Instead(Field& field, std::string_view rows) : field_(field), own_(field.All()) {
            field.Assign(config::ReadRows<typename Field::Row>(rows));
        }
        ~Instead() { field_.Assign(own_); }

    private:
        Field& field_;
        std::vector<typename Field::Row> own_;
    };

    // Must stay above the tables below, whose initializers use it.
    ConfigManager& tables = ConfigManager::Instance();
    Instead<decltype(tables.allBaseCreatureDataDict)> creatures{tables.allBaseCreatureDataDict, R"([
        {"ID":1,"HP":100,"UpHP":10,"Atk":7,"UpAtk":1,"Dex":3,"UpDex":2,"InitCareer":"11"},
        {"ID":2,"Atk":10,"Ap":20,"InitCareer":"11"},
        {"ID":101,"HP":50,"Atk":10,"Def":5,"Ap":4,"Mdef":5}])"};
    Instead<decltype(tables.CareerDict)> jobs{tables.CareerDict, R"([
        {"ID":1,"CareerId":11,"HP":20,"InitSkill":"5|6","UnlockSkill":"0"},
        {"ID":2,"CareerId":12,"InitSkill":"0","UnlockSkill":"7"}])"};
    Instead<decltype(tables.CareerLvDict)> ranks{tables.CareerLvDict, R"([
        {"ID":1,"CareerId":11,"Type1":0},{"ID":2,"CareerId":11,"Type1":1,"Hp1":5,"UnlockSkill":8},
        {"ID":3,"CareerId":11,"Type1":2,"Hp1":6,"Hp2":100,"UnlockSkill":9,
         "UnlockProficiency":1}])"};
    Instead<decltype(tables.HeroStarDict)> stars{tables.HeroStarDict, R"([
        {"ID":1,"HeroId":1,"Star":0,"Star1":0,"PowerLimit":"1|1.05#2|1.5","AllUp":"0"},
        {"ID":2,"HeroId":1,"Star":1,"Star1":0,"PowerLimit":"1|1.05","AllUp":"31|100:101|8"},
        {"ID":3,"HeroId":2,"Star":0,"Star1":0,"PowerLimit":"1|1","AllUp":"0"}])"};
    Instead<decltype(tables.ItemDict)> items{tables.ItemDict, R"([{"ID":60001,"Type":2,"Fighting":30}])"};
    Instead<decltype(tables.SkillDict)> skills{tables.SkillDict, R"([{"ID":81000,"skillid":81000,"Fighting":9}])"};

    Instead<decltype(tables.EquipEnchantDict)> sets{tables.EquipEnchantDict, R"([
        {"id":101,"Enchantid":1,"Enchanttype":1,"Condition1":2,"Setattribute1":"31|100","Condition2":4,
         "Setattribute2":"31|500"}])"};

    static PlayerHeroData Hero(int star = 0, int rank = 0) {
        return {.HeroLv = 1, .HeroId = 1, .StarLevel = star, .CurrentJob = HeroJobInfo{.JobId = 11, .Rank = rank}};
    }
};

TEST_F(PropUtilTest, JobsAndTheirRanksTeachAHero) {
    PlayerHeroData hero = Hero();
    EXPECT_EQ(GetKnownSkills(hero), (std::vector{5, 6}));
    // Skills come job by job: 5 and 6 from the start of job 11, 8 from its rank 1, then 7 from job
    // 12. A 0 in the tables is no skill, and 9 would need rank 2.
    hero.HasJobs = {{.JobId = 11, .Rank = 1}, {.JobId = 12}};
    EXPECT_EQ(GetKnownSkills(hero), (std::vector{5, 6, 8, 7}));
}

TEST_F(PropUtilTest, LevelStarJobAndRankMakeAHeroStrong) {
    struct Case {
        const char* what;
        PlayerHeroData hero;
        const char* equipment;
        PropType stat;
        float base, full;
    };
    PlayerHeroData jobless = Hero(), older = Hero();
    jobless.CurrentJob.reset();
    older.HeroLv = 10;
    // He has mastered job 11 to rank 2 but works in job 12 now, at rank 0.
    PlayerHeroData changed = Hero();
    changed.HasJobs = {{.JobId = 11, .Rank = 2}};
    changed.CurrentJob->JobId = 12;
    // Health begins as 100 + 10 * 1.05 + 20 from the job = 130.5; attack at level 10 is 7 + 10 *
    // 1.5 = 22. Shares count in thousandths, so 31|100 adds a tenth. Rank 2 adds 5 + 6 + 100 =
    // 111. After the change of job, the job's 20 and the ranks' 5 and 6 are gone, but the 100
    // stays: 110.5 + 100. With equipment, a share of 1000 doubles 130.5 before the plain 9 is
    // added, which makes 270. An entry that can't be read is skipped.
    const Case cases[] = {
        {"begins", Hero(), "", PropType::Hp, 130.5f, 130.5f},
        {"grows faster by its star's factor", older, "", PropType::Atk, 22, 22},
        {"grows plainly without a factor", older, "", PropType::Dex, 23, 23},
        {"gains a share", Hero(1), "", PropType::Hp, 130.5f, 143.55000305f},
        {"lends its troops a bonus", Hero(1), "", PropType(101), 0, 8},
        {"gains from each rank", Hero(0, 2), "", PropType::Hp, 241.5f, 241.5f},
        {"keeps what he mastered in another job, not its ranks", changed, "", PropType::Hp, 210.5f, 210.5f},
        {"wears plain stats", Hero(), "1:2:15.5|broken", PropType::Atk, 8.5f, 24},
        {"wears shares, which count before plain stats", Hero(), "1:31:1000|1:1:9", PropType::Hp, 130.5f, 270},
        {"fights with its equipment's other stats apart", Hero(), "1:12:50", PropType::CritAtkP, 0, 0},
        {"is nothing without a job", jobless, "1:1:9", PropType::Hp, 0, 0},
        {"is nothing when unknown", {}, "", PropType::Hp, 0, 0},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        const PlayerItemData item{.PropInfo = one.equipment};
        // Compared exactly, so even another order of the same float operations may fail here.
        EXPECT_EQ(PropUtil::HeroBaseProp(one.hero)[one.stat], one.base);
        EXPECT_EQ(PropUtil::HeroProp(one.hero, {&item}, {})[one.stat], one.full);
    }
}

TEST_F(PropUtilTest, EnchantmentsAndTechsRaiseAHeroOnce) {
    // The second number names the stat and the third is its amount: 9 health and a twentieth on
    // the first piece, 1 health on the other.
    const PlayerItemData piece{.EncInfo = "1:1:9:9;1:31:50:60;"}, other{.EncInfo = "1:1:1:9;"};
    PropDic techs;
    techs[PropType::HpPer] = 200;
    // Both entries of this piece belong to set 1, yet they don't make a pair: pieces are counted,
    // not entries.
    EXPECT_EQ(PropUtil::HeroProp(Hero(), {&piece}, {})[PropType::Hp], 130.5f * 1.05f + 9);
    // Two of a set give a tenth.
    EXPECT_EQ(PropUtil::HeroProp(Hero(), {&piece, &other}, {})[PropType::Hp], 130.5f * 1.15f + 10);
    // Shares are added up before they multiply: 50 + 100 + 200 thousandths make 1.35.
    EXPECT_EQ(PropUtil::HeroProp(Hero(), {&piece, &other}, techs)[PropType::Hp], 130.5f * 1.35f + 10);
    // A fifth of 130.5 health is 26.1, and health weighs five times in the power: 130.5.
    EXPECT_FLOAT_EQ(PropUtil::HeroPower(Hero(), {}, {.heroes = techs}) - PropUtil::HeroPower(Hero(), {}, {}), 130.5f);
}

// It would do nothing for him otherwise.
TEST_F(PropUtilTest, AttackGivesMagicPowerToWhoStrikesWithIt) {
    PlayerHeroData mage = Hero();
    mage.HeroId = 2;
    // Attack becomes 10 * 1.5 + 5 = 20, and the same share and amount raise magic power to 20 *
    // 1.5 + 5 = 35. Hero 1 has no magic power and gets none.
    const PlayerItemData staff{.PropInfo = "1:2:5|1:32:500"};
    const PropDic stats = PropUtil::HeroProp(mage, {&staff}, {});
    EXPECT_EQ(stats[PropType::Atk], 20);
    EXPECT_EQ(stats[PropType::Ap], 35);
    EXPECT_EQ(PropUtil::HeroProp(Hero(), {&staff}, {})[PropType::Ap], 0);
}

TEST_F(PropUtilTest, PowerCountsHeroEquipmentSkillsAndSoldiers) {
    PlayerHeroData hero = Hero();
    const float alone = 130.5f * 5 + 8.5f + 5 + 5;
    EXPECT_EQ(PropUtil::HeroPower(hero, {}, {}), alone);
    hero.Skills = {81000, 0};
    const PlayerItemData item{.Itemid = 60001};
    // 30 for the item and 9 for the skill; the empty slot with 0 adds nothing.
    EXPECT_EQ(PropUtil::HeroPower(hero, {&item}, {}), alone + 39);
    hero.Solders = {101, 0};
    EXPECT_EQ(PropUtil::HeroPower(hero, {&item}, {}), alone + 39 + 77);
}

TEST_F(PropUtilTest, TechsOfAllSoldiersMakeEachOneStronger) {
    PropDic techs;
    techs[PropType::TroopsHp] = 10;
    techs[PropType::TroopsHpPer] = 500;
    // The plain 10 is already in the base, 50 + 10, and the half is then taken of both: 90.
    EXPECT_EQ(PropUtil::SoldierBaseProp(101, techs)[PropType::TroopsHp], 60);
    EXPECT_EQ(PropUtil::SoldierProp(101, techs)[PropType::TroopsHp], 90);
    EXPECT_EQ(PropUtil::SoldierProp(0, techs)[PropType::TroopsHp], 0);
}

class OwnHeroesTest : public PlayerTest {};

TEST_F(OwnHeroesTest, MazeTechsHelpInTheMainLineOnly) {
    // Has to find the row, since the pointer is used unchecked.
    const auto* tech = config::FirstRow(ConfigManager::Instance().ScienceDict, config::Is(&config::Science::Id, 1001));
    Player().UpdateAllPlayerTechData({{.TechId = tech->Id, .TechLv = 2}});
    const auto stat = SciAttType(tech->Effecttype);
    EXPECT_EQ(PropUtil::GetTechProp(FightType::Dungeons)[stat], 40);
    EXPECT_EQ(PropUtil::GetTechProp(FightType::Gold)[stat], 0);

    Player().PlayerSodierTechDic.Put({.TechId = 11050, .TechLv = 1});
    const auto techs = PropUtil::GetBattleTechs(FightType::Dungeons);
    EXPECT_EQ(techs.maze[stat], 40);
    EXPECT_EQ(PropUtil::SoldierBaseProp(101, techs.soldiers)[PropType(101)], 9);
    EXPECT_EQ(GetTotalUseTechPoints(), 3);
    EXPECT_GT(LevelsToOpenPage(1, 99), 0);  // there is no such page
}

TEST_F(OwnHeroesTest, ANewPlayersHeroesHavePower) {
    NewPlayer();
    const int first = GetFirstHero()->HeroId;
    EXPECT_GT(PropUtil::GetHeroPowerNum(first), 0);
    EXPECT_GT(GetPlayerHeroWithSoldierMaxNum(first, FightType::Dungeons), 0);
    EXPECT_EQ(GetHeroSoliderMaxNum(first), 2);
    EXPECT_GE(PropUtil::GetHeroStarProp(first, 1)[PropType::Hp], 1);
    // An unknown hero has power 0.
    EXPECT_EQ(PropUtil::GetHeroPowerNum(4711), 0);
}

}  // namespace
