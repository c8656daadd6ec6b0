// What skills do beyond changing a number: taunts, followers, copies, blows that fell at once and the like. Each is
// done for every skill whose text tells of it, and happens by as much as it says.
#include <fmt/format.h>

#include <functional>
#include <regex>

#include "battle/maze/buildings/BuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/SixFighters.h"

using RQFramework::ConfigManager;

namespace maze {
namespace {

// Each method below checks one kind of deed. Before it is called, row_ is set to the skill and
// said_ to the match in its text, so the expected numbers come from the text and not from here. A
// method usually lines up the fighters anew with Line, teaches the skill with Learn, brings about
// its moment and compares the lives with half of kHp, at which the fighters stand.
class DeedsTest : public SixFighters {
public:
    // True if a deed's pattern is found in the text and the piece it matched contains the phrase
    // or lies within it. Only the first match of a pattern is looked at, and an empty phrase is
    // contained in whatever matched. The compiled patterns are kept by the address of their text,
    // not by its characters, which works because the list of deeds is made once and stays.
    static bool Tells(const std::string& detail, const std::string& phrase) {
        return std::ranges::any_of(Deeds(), [&](const Deed& deed) {
            static std::map<const char*, std::regex> compiled;
            std::smatch found;
            return std::regex_search(detail, found, compiled.try_emplace(deed.says, deed.says).first->second) &&
                   (found.str().find(phrase) != std::string::npos || phrase.find(found.str()) != std::string::npos);
        });
    }

protected:
    // The skill at hand, and what its text says.
    const config::Skills* row_ = nullptr;
    // Holds positions within the text it was matched against, not a copy. That text is in the
    // tables and stays there while the deed is checked; a temporary string would leave it
    // dangling.
    std::smatch said_;

    std::string Word(int i) const { return said_[i]; }
    // A group that took no part in the match gives 0 instead of an exception from stof.
    float Number(int i) const { return said_[i].length() > 0 ? std::stof(said_[i]) : 0; }
    bool Says(const char* word) const { return row_->Detail.find(word) != std::string::npos; }

    // Gives the first row of that name. An unknown name throws, because the text would then speak
    // of a skill that does not exist.
    static const config::Skills& Named(const std::string& name) {
        for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
            if (row.Name == name) return row;
        }
        throw std::runtime_error("no skill is called " + name);
    }
    HeroUnitC& Caster() { return static_cast<HeroUnitC&>(At(caster)); }
    int& Life(Place place) { return At(place).statusC.curHp; }
    // Half of his life leaves room both to heal and to be hurt. Places whose unit has been removed
    // are empty and passed over.
    void Rest() {
        for (const auto& unit : units) {
            if (unit) unit->statusC.curHp = int(kHp / 2);
        }
    }
    // The place is counted from the caster. One tick passes, so the battle knows of the move
    // before anything is measured.
    void Teleport(Place place, Vec2 from) {
        At(place).Teleport(At(caster).position + from);
        battle->Tick();
    }

    // He has it, with others that it speaks of; and has cast it, if it is one to cast.
    void Learn(const std::string& others = "0", bool with = true) {
        constexpr int active = 1;
        KnownSkills& skills = At(caster).knownSkills;
        // The skills are a list parted by '|', and 0 stands for none: skill 80110 alone is
        // "80110|0", and without the skill at hand it is "0" and the others.
        skills.InitCreatureSkill(fmt::format("{}|{}", with ? row_->ID : 0, others));
        if (row_->UseKind == active && with) Cast();
        // A cooldown of 1000 seconds keeps everything from being cast by itself, so a test decides
        // what is cast and when.
        skills.skillCdList.fill(1000);
    }
    void Cast() {
        KnownSkills& skills = At(caster).knownSkills;
        skills.skillCdList.fill(1000);
        // Makes the first skill alone ready and waits until its cooldown starts again, which shows
        // that it was cast. After 60 ticks it gives up without a complaint, and the deed then
        // fails by its numbers.
        skills.skillCdList[0] = 0;
        for (int tick = 0; tick < 60 && skills.skillCdList[0] <= 0; ++tick) battle->Tick();
        skills.skillCdList.fill(1000);
        battle->Tick();
    }
    // What its text begins with: "普攻时", "受击时"...
    void Moment() {
        // The first word found in this order decides. A text with none of them brings about
        // nothing.
        for (const char* when : {"普攻时", "施放后", "受击时", "濒死时"}) {
            if (Says(when)) return Happens(when, row_->skillid);
        }
    }

    // ---- Deeds

    void Taunts() {
        // For a reach of 3, somebody at 2.6 is taunted and somebody at 3.8 is not. He stands there
        // before the skill is learnt, as one to cast is cast by Learn.
        for (const float more : {-0.4f, 0.8f}) {
            Line();
            Teleport(beside, {0, Number(1) + more});
            Learn();
            EXPECT_EQ(At(beside).sneeredBy == &At(caster), more < 0) << "from " << Number(1) + more;
        }
    }

    void HealsSomebody() {
        Line();
        Learn();
        // A skill to cast has healed already in Learn, and Rest would wipe that out. For the
        // others the lives are evened first and the blow that sets it off comes afterwards.
        if (row_->UseKind != 1) {
            Rest();
            Happens("普攻时", row_->skillid);
        }
        int healed = 0, all = 0;
        bool soldier = false;
        for (const Place place : {caster, hero, ownSoldier, otherSoldier}) {
            const int more = Life(place) - int(kHp / 2);
            healed += more > 0;
            all += more;
            soldier |= more > 0 && At(place).Soldier();
        }
        // One friend out of four, whoever it is. His gain is in the sum of all, so nobody else may
        // have lost life.
        EXPECT_EQ(healed, 1);
        if (Word(1) == "英雄") EXPECT_FALSE(soldier);
        std::smatch more;
        static const std::regex stronger("受到的治疗与护盾\\+([\\d.]+)%");
        // The same text may strengthen the healing that heroes receive. "+30%" makes it 1.3, and a
        // soldier who is healed stays at 1.
        const float helped =
            !soldier && std::regex_search(row_->Detail, more, stronger) ? 1 + std::stof(more[1]) / 100 : 1;
        EXPECT_NEAR(all, Number(2) / 100 * kAp * helped, 2);
    }

    void ReadiesSkills() {
        Line();
        // The text names either one skill or all skills. For all of them any skill to cast will do
        // as the one to be readied.
        const std::string name = Word(2);
        Learn(name.empty() ? "80110" : std::to_string(Named(name).ID));
        KnownSkills& skills = At(caster).knownSkills;
        const auto ready = [&] { return skills.skillCdList[0] == 0; };
        // Here the skill readies itself. A cast that strikes twice within 60 ticks was followed by
        // a second one, and casts that struck nobody are left out of the count. With 300 casts and
        // a chance of 25% the share strays by about 2.5 points, so 5 are allowed.
        if (row_->UseKind == 1) {
            // It is cast again at once, so one sees its blows.
            int struck = 0, again = 0;
            constexpr int casts = 300;
            for (int i = 0; i < casts; ++i) {
                int blows = 0;
                skills.skillCdList[0] = 0;
                for (int tick = 0, life = Life(foe); tick < 60; ++tick, life = Life(foe)) {
                    battle->Tick();
                    blows += Life(foe) < life;
                }
                Rest();
                struck += blows > 0;
                again += blows > 1;
            }
            EXPECT_NEAR(100.0f * again / struck, Number(1), 5);
            return;
        }
        const float share = Share([&] {
            // Nine seconds are left before each try, so a 0 afterwards can come from the skill
            // alone.
            skills.skillCdList.fill(9);
            Life(caster) = int(kHp / 2);
            if (Says("受击时"))
                Happens("受击时", 0);
            else if (Says("普攻时"))
                Happens("普攻时", 0);
            else
                Happens("施放后", Named(name).skillid);
            // Exactly 0, since a cooldown that merely became shorter is another deed.
            return ready();
        });
        EXPECT_NEAR(share, Number(1), 2);
    }

    void HurriesAnother() {
        Line();
        const config::Skills& other = Named(Word(1));
        Learn(std::to_string(other.ID));
        // The skill that the text names is the one with a cooldown in the first place. With 9
        // seconds left and "-2秒" it must be at 7.
        float& left = At(caster).knownSkills.skillCdList[0];
        left = 9;
        Happens("施放后", other.skillid);
        EXPECT_FLOAT_EQ(left, 9 - Number(2));
    }

    void HurriesByFelling() {
        const config::Skills& by = Named(Word(1));
        // The foe has 1 life and falls both times, first by the named skill and then by an
        // ordinary blow. Only the first may shorten the cooldown, from 9 to 8. The cast gives both
        // entries one type, which the list needs.
        for (const config::Skills* with : {&by, static_cast<const config::Skills*>(nullptr)}) {
            Line();
            Learn(std::to_string(by.ID));
            KnownSkills& skills = At(caster).knownSkills;
            skills.skillCdList[0] = 9;
            Life(foe) = 1;
            At(foe).statusC.CalDamage(
                {.atker = &At(caster).statusC, .amount = int(kBlow), .skills = with, .isRealNormalAtk = !with}, false);
            EXPECT_EQ(skills.skillCdList[0], with ? 8 : 9);
        }
    }

    // One cast with the given skills, and what the foe has lost after it. The seconds let all
    // blows of it land.
    float LostBy(const std::string& skills, float seconds = 2.5f) {
        Line();
        At(caster).knownSkills.InitCreatureSkill(skills);
        Cast();
        Run(seconds);
        return kHp / 2 - static_cast<float>(Life(foe));
    }
    // What the rest of the text adds to a blow.
    float Besides() const {
        // Multiplies whatever else the text adds: "+20%" and "无视10%" give 1.2 * 1.1 = 1.32. Points
        // that are ignored count like percent. It is used as an upper bound, never as the exact
        // result.
        static const std::regex more("(?:攻击|伤害|魔力)\\+([\\d.]+)%|无视([\\d.]+)(?:点|%)");
        float times = 1;
        for (std::sregex_iterator one(row_->Detail.begin(), row_->Detail.end(), more), end; one != end; ++one)
            times *= 1 + std::stof((*one)[1].matched ? (*one)[1] : (*one)[2]) / 100;
        return times;
    }

    void CastsAgain() {
        const int about = Named(Word(1)).ID;
        const float once = LostBy(std::to_string(about)), more = LostBy(fmt::format("{}|{}", about, row_->ID));
        // With "多施放2次，每次50%" there are three casts at half strength, 1.5 times the damage of one.
        // The result may exceed this by what the text adds besides.
        const float expected = (1 + Number(2)) * Number(3) / 100;
        EXPECT_GT(expected, 1) << "it would be weaker with it";
        EXPECT_GE(more, once * expected * 0.98f);
        EXPECT_LE(more, once * expected * Besides() * 1.05f);
    }
    void Strengthens() {
        const int about = Named(Word(1)).ID;
        const float before = LostBy(std::to_string(about)), after = LostBy(fmt::format("{}|{}", about, row_->ID));
        const float expected = 1 + Number(2) / 100;
        EXPECT_GE(after, before * expected * 0.98f);
        EXPECT_LE(after, before * expected * Besides() * 1.05f);
    }
    void Widens() {
        const config::Skills& about = Named(Word(1));
        // The part is a multiple of the reach in the table. With a reach of 2 and "+50%" somebody
        // at 3 is struck and somebody at 3.4 is not. He is placed from the foe, around whom the
        // spell spreads, and not from the caster.
        const auto reaches = [&](float part) {
            Line();
            At(beside).Teleport(At(foe).position + Vec2{0, static_cast<float>(about.AOERange) * part});
            At(caster).knownSkills.InitCreatureSkill(fmt::format("{}|{}", about.ID, row_->ID));
            Cast();
            Run(2);
            return Life(beside) < kHp / 2;
        };
        EXPECT_TRUE(reaches(1 + Number(2) / 100));
        EXPECT_FALSE(reaches(1 + Number(2) / 100 + 0.2f));
    }

    void Fells() {
        Line();
        // A skill to cast fells by itself, any other does it through the skill that it names.
        const config::Skills& by = row_->UseKind == 1 ? *row_ : Named(Word(1));
        At(caster).knownSkills.InitCreatureSkill(fmt::format("{}|{}", by.ID, row_->ID));
        int felled = 0;
        constexpr int casts = 600;
        for (int i = 0; i < casts; ++i) {
            Cast();
            Run(0.4f);
            // The unit may have been removed by now, so the empty place is asked about before the
            // unit.
            const bool fell = !units[foe] || At(foe).Dead();
            felled += fell;
            // A new foe takes the place of the fallen one. Rest then fills up the lives, so that
            // ordinary damage does not add up to a fall and count as one.
            if (fell) units[foe] = Foe(At(caster).position + Vec2{2, 0});
            Rest();
        }
        EXPECT_NEAR(100.0f * felled / casts, Number(2), 4);
        // With a chance of 3% not a single fall would still be within the 4 points allowed above.
        EXPECT_GT(felled, 0);
    }

    // Followers are soldiers of the caster who came by a buff, which a buffDbID above 0 tells from
    // those he was given.
    std::vector<SoldierUnitC*> Followers() {
        auto followers = battle->spawnPlayerC.GetSpawnUnit(BattleTeam::BlueTeam)->SoldiersOf(At(caster).UnitId);
        std::erase_if(followers, [](const SoldierUnitC* one) { return one->Dead() || one->buffDbID <= 0; });
        return followers;
    }
    void CallsFollowers() {
        Line();
        Learn();
        const float most = Number(2);
        // Calls twice more than the text allows: with at most 3 it tries 5 times, and 3 must be
        // there in the end. What calls them is a kill, a cast or the passing of the cooldown.
        for (int i = 0; i < most + 2; ++i) {
            if (Says("击杀时召唤"))
                Kill();
            else if (row_->UseKind == 1)
                Cast();
            else
                Run(static_cast<float>(row_->Cooldown));
            Run(0.5f);
        }
        const auto followers = Followers();
        ASSERT_EQ(followers.size(), most);
        const config::Creature* kind = ConfigManager::Instance().GetCreature(followers[0]->UnitId);
        EXPECT_EQ(kind->Name, Word(1));
        // Time at home makes him stronger meanwhile.
        const BaseHData &gained = followers[0]->statusC.growthHData, &his = At(caster).statusC.totalHData;
        EXPECT_NEAR(gained.Atk / his.Atk, Number(3) / 100, 0.03f);
        EXPECT_NEAR(static_cast<float>(gained.Hp) / static_cast<float>(his.Hp), Number(3) / 100, 0.03f);
    }
    void HelpsFollowers() {
        Line();
        constexpr int callsWolves = 80380;
        At(caster).knownSkills.InitCreatureSkill(std::to_string(callsWolves));
        Cast();
        Run(1);
        ASSERT_FALSE(Followers().empty());
        // Raised after the wolves have come, so the difference is from the buff alone. At level 7
        // and 20 life per level they gain 140, including those who are there already.
        At(caster).UnitLevel = 7;
        const int before = Followers()[0]->statusC.totalHData.Hp;
        At(caster).buffManager.SetBuff(*row_, false);
        EXPECT_EQ(Followers()[0]->statusC.totalHData.Hp - before, 7 * Number(1));
    }

    void Copies() {
        Begin(11);
        ClearField();
        HeroUnitC* real = battle->SpawnHero(battle->data.heroes.front().heroId, battle->BaseArea->position);
        // A copy from before the buff, because the shares refer to what the hero himself had.
        const BaseHData own = real->statusC.totalHData;
        real->buffManager.SetBuff(*row_, false);
        battle->Tick();
        const auto copies = real->GetOwnedCopyHeroList(0);
        ASSERT_EQ(copies.size(), Number(1));
        EXPECT_NEAR(copies[0]->statusC.totalHData.Atk, own.Atk * Number(2) / 100, own.Atk * 0.02f);
        EXPECT_NEAR(copies[0]->statusC.totalHData.Hp, own.Hp * Number(2) / 100, own.Hp * 0.02f);
        // For 10 seconds the copies must still be there after 9 and gone after 11.
        Run(Number(3) - 1);
        EXPECT_FALSE(real->GetOwnedCopyHeroList(0).empty());
        Run(2);
        EXPECT_TRUE(real->GetOwnedCopyHeroList(0).empty());
    }
    // Each hero has one at most.
    void MirrorsHeroes() {
        Line();
        for (const config::FightUp& level : ConfigManager::Instance().FightUpDict) {
            // The skill comes from a tower, so the first tower that teaches it is built. If none
            // does, the loop runs out and the test fails.
            if (level.Skill != std::to_string(row_->ID)) continue;
            AreaC& base = *battle->BaseArea;
            BuildC& tower = BuildC::Create(*battle, level, BattleTeam::BlueTeam, base, *base.RandomEmptyBuildPoint());
            Run(0.5f);
            float copies = 0;
            for (const Place place : {caster, hero}) {
                const auto& real = static_cast<HeroUnitC&>(At(place));
                for (const HeroUnitC* copy : real.GetOwnedCopyHeroList(0)) {
                    ++copies;
                    EXPECT_FLOAT_EQ(copy->statusC.copyPercent, Number(2) / 100);
                }
            }
            // Two heroes stand here, so a tower for three makes two copies, and one for a single
            // hero makes one.
            EXPECT_EQ(copies, std::min(Number(1), 2.0f));
            tower.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
            Run(0.5f);
            EXPECT_TRUE(Caster().GetOwnedCopyHeroList(0).empty());
            return;
        }
        ADD_FAILURE() << "no tower gives it";
    }
    void BreaksMirrors() {
        Line();
        Learn();
        // With two times per life he survives the first and the second blow and falls by the
        // third.
        for (int time = 1; time <= Number(2) + 1; ++time) {
            constexpr int little = 10;
            Life(caster) = little;
            while (Life(caster) == little) Strike(foe, caster);  // he dodges some
            ASSERT_EQ(At(caster).Dead(), time > Number(2)) << "time " << time;
            if (time <= Number(2)) EXPECT_NEAR(Life(caster), Number(1) / 100 * kHp, 20);
            Run(1);
        }
    }

    void Grows() {
        Line();
        const float before = At(caster).modelScale;
        Learn();
        EXPECT_NEAR(At(caster).modelScale / before, 1 + Number(1) / 100, 0.001f);
        // Standing beside the foe for two seconds must not hurt him, since it is the walking that
        // does.
        Teleport(foe, {1, 0});
        Rest();
        Run(2);
        EXPECT_EQ(Life(foe), kHp / 2);
        // Walks to and fro over the foe, from 1.5 on one side to 1.5 on the other.
        for (int i = 0; i < 4; ++i) {
            Caster().DragDown();
            Caster().DragUp(At(foe).position + Vec2{i % 2 ? 1.5f : -1.5f, 0});
            Run(1);
        }
        EXPECT_LT(Life(foe), kHp / 2);
    }

    void Swells() {
        Line();
        const float before = At(caster).modelScale;
        Learn();
        // Keeps a size only when it differs from the last one, so the list shows the steps and not
        // how long they last. The comparison needs the same number of steps too.
        std::vector<float> sizes{1};
        const auto watch = [&](float seconds) {
            for (float passed = 0; passed < seconds; passed += MiGongManager::kTick) {
                battle->Tick();
                const float size = At(caster).modelScale / before;
                if (std::abs(size - sizes.back()) > 0.001f) sizes.push_back(size);
            }
        };
        // One second longer than the text says, to see him return to his own size.
        watch(Number(1) + 1);
        EXPECT_THAT(sizes, testing::Pointwise(testing::FloatNear(0.001f),
                                              std::vector{1.0f, 1.1f, 1.32f, 1.22f, 1.12f, 1.02f, 1.0f}));
    }
    void Roots() {
        Line();
        // The buff takes hold of whom he is attacking, so the target is set first.
        At(caster).AttackTarget = &At(foe);
        At(caster).buffManager.SetBuff(*row_, false);
        EXPECT_EQ(At(foe).statusC.Pace(5), 0);
        Run(Number(1) + 0.5f);
        EXPECT_GT(At(foe).statusC.Pace(5), 0);
    }

    void CleansesOne() {
        Line();
        std::vector<int> harmful;
        // Two buffs that weaken attack or defence. They take no life and do not hinder a cast, and
        // with two of them one sees that just one is removed.
        for (const config::Buff& buff : ConfigManager::Instance().FightBuffDict) {
            const auto type = BuffType(buff.Buffid);
            if (buff.Debuff == 1 && (type == BuffType::MinusAtkPercent || type == BuffType::MinusDefPercent))
                harmful.push_back(buff.ID);
        }
        ASSERT_GE(harmful.size(), 2);
        harmful.resize(2);
        const std::vector<Place> all = Says("全体英雄消除") ? std::vector{caster, hero} : std::vector{caster};
        const auto burden = [&](Place place) {
            int count = 0;
            for (const int id : harmful) count += At(place).buffManager.myOwnBuffDict.Has(id);
            return count;
        };
        // A skill to cast must be learnt after the burdens are laid, because Learn casts it. Any
        // other must be known before, so that its moment finds it.
        if (row_->UseKind != 1) Learn();
        for (const Place place : all) {
            for (const int id : harmful) At(place).buffManager.SetBuff(id, false, &At(foe).statusC);
            ASSERT_EQ(burden(place), 2);
        }
        if (row_->UseKind == 1)
            Learn();
        else
            Moment();
        for (const Place place : all) EXPECT_EQ(burden(place), 1);
    }

    // ---- While he has a shield

    void HealsBehindAShield() {
        for (const bool shield : {false, true}) {
            Line();
            Learn();
            const std::vector<Place> all = Says("全体英雄有护盾时") ? std::vector{caster, hero} : std::vector{caster};
            for (const Place place : all) At(place).statusC.SetHuDunHp(shield ? 1000 : 0);
            Rest();
            // Time for five rounds of healing: 2% each second makes 10% of kHp. Without a shield
            // there must be none.
            Run(5.1f);
            for (const Place place : all) EXPECT_NEAR(Life(place) - kHp / 2, shield ? 5 * Number(1) / 100 * kHp : 0, 1);
        }
    }
    void HardensBehindAShield() {
        Line();
        Learn();
        const int before = At(caster).statusC.totalHData.Def;
        // Counts as soon as the shield is set and ends as soon as it is gone, with no tick in
        // between.
        At(caster).statusC.SetHuDunHp(1000);
        EXPECT_EQ(At(caster).statusC.totalHData.Def - before, Number(1));
        At(caster).statusC.SetHuDunHp(0);
        EXPECT_EQ(At(caster).statusC.totalHData.Def, before);
    }
    // Who is better at magic strikes by it.
    void Fight() {
        At(caster).statusC.baseHData.Ap = kAtk / 2;
        At(caster).statusC.CalculateStatus();
    }
    void SplashesBehindAShield() {
        for (const bool shield : {false, true}) {
            Line();
            Fight();
            Learn();
            // Stands 0.4 inside the reach, counted from the struck foe at {2, 0}.
            Teleport(beside, {2, Number(1) - 0.4f});
            At(caster).statusC.SetHuDunHp(shield ? 1000 : 0);
            Rest();
            At(caster).statusC.AtkBaseNear(At(foe), 1, true);
            Run(1);
            // Defence is taken off the share of the blow, and at least 1 is left. Without a shield
            // the neighbour loses nothing.
            EXPECT_NEAR(kHp / 2 - Life(beside), shield ? std::max(Number(2) / 100 * kAtk - kDef, 1.0f) : 0, 2);
        }
    }
    void Bursts() {
        for (const float more : {-0.4f, 0.8f}) {
            Line();
            Learn();
            Teleport(beside, {0, Number(1) + more});
            // A shield of 10 breaks by a single blow. The lives are evened just before it, so the
            // neighbour's loss is from the burst.
            At(caster).statusC.SetHuDunHp(10);
            Rest();
            Strike(foe, caster);
            Run(1);
            // The share is of the caster's defence and the neighbour's own is taken off: with 300%
            // that leaves twice kDef.
            EXPECT_NEAR(kHp / 2 - Life(beside), more < 0 ? Number(2) / 100 * kDef - kDef : 0, 2);
        }
    }

    // ---- Blows

    void LendsMagic() {
        Line();
        // One of the two gets it by chance, so their sum is measured.
        const auto all = [&] { return At(caster).statusC.totalHData.Ap + At(hero).statusC.totalHData.Ap; };
        const float before = all();
        Learn();
        EXPECT_NEAR(all() - before, Number(1) / 100 * kAp, 1);
    }
    void HitsMarkedHarder() {
        Line();
        Learn();
        const float marked = Blow(At(caster), At(foe), false), plain = Blow(At(caster), At(beside), false);
        EXPECT_GE(marked, plain * (1 + Number(1) / 100) * 0.99f);
        // Besides already counts the bonus against marked ones, as the text writes it as damage
        // with a plus. So it is not multiplied in again.
        EXPECT_LE(marked, plain * Besides() * 1.01f);
    }
    // How much more than by the blow itself the struck one has lost.
    float Extra(bool marked = false) {
        // A blow by a skill beforehand leaves the target freshly struck. Its damage is wiped out
        // by Rest, so the second blow is measured alone.
        if (marked) Strike(caster, foe, false);
        Rest();
        Strike(caster, foe);
        const float all = kHp / 2 - static_cast<float>(Life(foe));
        return all - Blow(At(caster), At(foe), false);
    }
    void TurnsHisMagicOnHim() {
        Line();
        Learn();
        EXPECT_NEAR(Extra(), Number(1) / 100 * kAp - kMDef, 2);
    }
    void FindsAWeakSpot() {
        Line();
        // How strong the struck one is has nothing to do with it.
        At(foe).statusC.baseHData.Atk = 1;
        At(foe).statusC.CalculateStatus();
        Learn();
        EXPECT_NEAR(Extra(), Number(1) / 100 * kAtk - kDef, 10);
        // The share is doubled before defence is taken off, and defence is taken off once.
        EXPECT_NEAR(Extra(true), 2 * Number(1) / 100 * kAtk - kDef, 30);
    }
    void StrikesMore() {
        Line();
        Fight();
        Learn();
        std::vector<UnitC*> others{&At(beside)};
        // Left out of the list, so if he were struck instead of a nearer one, the count below
        // would be too small.
        Foe(At(foe).position + Vec2{3, 0});  // farther away than the others
        for (const float y : {-1.2f, -1.8f, 1.8f}) others.push_back(Foe(At(foe).position + Vec2{0, y}));
        battle->Tick();
        At(caster).AttackTarget = &At(foe);
        At(caster).WarnRangeCenter = At(caster).position;
        for (UnitC* one : others) one->statusC.curHp = int(kHp / 2);
        // Brings about the moment of a blow without the blow, so all losses are from the extra
        // attacks.
        At(caster).buffManager.ApplyHitOrAtkBuff(BuffTriggerType::NormalAtk, 0);
        Run(1);
        int struck = 0;
        for (const UnitC* one : others) {
            const float lost = kHp / 2 - static_cast<float>(one->statusC.curHp);
            struck += lost > 0;
            if (lost > 0)
                EXPECT_NEAR(lost, Number(2) / 100 * (kAtk - kDef), Number(2) / 100 * kAtk * (Besides() - 1) + 5);
        }
        EXPECT_EQ(struck, Number(1));
    }
    void RainsFire() {
        Line();
        Learn();
        std::vector<int> lost;
        // A drop in life within one tick is taken for one ball of fire. How many fall is left
        // open, but there has to be one at least.
        for (int tick = 0, life = Life(foe); tick < 300; ++tick, life = Life(foe)) {
            battle->Tick();
            if (Life(foe) < life) lost.push_back(life - Life(foe));
        }
        ASSERT_FALSE(lost.empty());
        for (const int one : lost) EXPECT_NEAR(one, Number(1) / 100 * kAp - kMDef, 60);
    }
    void BeatsAKind() {
        // The place in this list is the CareerId. The first is empty because kinds count from 1,
        // so "骑兵" is 2.
        static const std::array<std::string, 9> kinds{"",     "步兵", "骑兵", "弓兵", "飞兵",
                                                      "法师", "牧师", "魔物", "野兽"};
        const int other = static_cast<int>(std::ranges::find(kinds, Word(1)) - kinds.begin());
        Line();
        const float before = Blow(At(caster), At(foe), false);
        Learn();
        // What the skill adds against anybody is divided out. If a blow goes from 100 to 110 by
        // learning and to 132 against the kind, the bonus is 1.32 / 1.1 = 1.2. It must be measured
        // before the kinds are changed.
        const float strength = Blow(At(caster), At(foe), false) / before;
        // What soldiers are by nature only counts for their kind.
        constexpr int traits = 87000;
        // For skill 87031 this is (87031 - 87000) / 10 = 3, the kind that has it.
        if (row_->ID > traits) At(caster).CareerId = (row_->ID - traits) / 10;
        At(foe).CareerId = other;
        EXPECT_NEAR(Blow(At(caster), At(foe), false) / before / strength, 1 + Number(2) / 100, 0.005f);
    }

    void Rescues() {
        Line();
        Learn();
        const auto hurtAt = [&](float percent) {
            // The blow is added on top, so the percentage is what remains after it. For "20%" he
            // is left with 21% and gets nothing, then with 19% and is rescued.
            Life(caster) = int(kHp * percent / 100 + kBlow);
            Strike(foe, caster);
            return At(caster).statusC.wudi;
        };
        EXPECT_FALSE(hurtAt(Number(1) + 1));
        EXPECT_TRUE(hurtAt(Number(1) - 1));
        float lasts = 0;
        // Counts the ticks until it ends. The limit of 60 seconds keeps a rescue without an end
        // from hanging the test.
        for (; At(caster).statusC.wudi && lasts < 60; lasts += MiGongManager::kTick) battle->Tick();
        EXPECT_NEAR(lasts, Number(2), 0.3f);
        EXPECT_FALSE(hurtAt(Number(1) - 1)) << "once a life";
    }

    // The groups of the pattern are what Word and Number read, counted from 1, so a new group in
    // front of others shifts the numbers in the method that belongs to it.
    struct Deed {
        const char* says;
        void (DeedsTest::*holds)();
    };
    static const std::vector<Deed>& Deeds() {
        using D = DeedsTest;
        // Patterns work on single bytes, and a Chinese sign has several, so "[^】]" would shut out
        // its bytes one by one. "(?!】)." takes any byte where the whole sign does not begin.
        // Groups that are not read are written "(?:...)". A skill is checked for each entry that
        // its text matches.
        static const std::vector<Deed> deeds{
            {"嘲讽([\\d.]+)码内敌人", &D::Taunts},
            {"为随机(英雄|友军)回复([\\d.]+)%魔力的生命", &D::HealsSomebody},
            {"([\\d.]+)%几率刷新(?:所有技能|【((?:(?!】).)+)】)", &D::ReadiesSkills},
            {"施放后[\\d.]+%几率【((?:(?!】).)+)】冷却-([\\d.]+)秒", &D::HurriesAnother},
            {"死于【((?:(?!】).)+)】则其冷却-1秒", &D::HurriesByFelling},
            {"【((?:(?!】).)+)】多施放(\\d+)次，每次([\\d.]+)%伤害", &D::CastsAgain},
            {"【((?:(?!】).)+)】效果\\+([\\d.]+)%", &D::Strengthens},
            {"【((?:(?!】).)+)】范围\\+([\\d.]+)%", &D::Widens},
            {"【((?:(?!】).)+)】有([\\d.]+)%几率直接击倒目标", &D::Fells},
            {"(?:击杀时)?召唤((?:(?!，).)+)，最多(\\d+)个，继承([\\d.]+)%属性", &D::CallsFollowers},
            {"账号每级召唤物生命\\+([\\d.]+)", &D::HelpsFollowers},
            {"召出(\\d+)个分身，继承([\\d.]+)%属性，持续(\\d+)秒", &D::Copies},
            {"抵挡一击并回复([\\d.]+)%生命，分身会消失，每条命(\\d+)次", &D::BreaksMirrors},
            {"体型\\+([\\d.]+)%，移动时踩伤身边敌人", &D::Grows},
            {"(\\d+)秒内巨大化", &D::Swells},
            {"(\\d+)秒内使目标无法移动", &D::Roots},
            {"镜塔照出(\\d+)名英雄的分身，继承([\\d.]+)%属性", &D::MirrorsHeroes},
            {"消除一个减益", &D::CleansesOne},
            {"有护盾时每秒回复([\\d.]+)%生命", &D::HealsBehindAShield},
            {"有护盾时物防\\+([\\d.]+)", &D::HardensBehindAShield},
            {"有护盾时普攻溅射([\\d.]+)码，([\\d.]+)%伤害", &D::SplashesBehindAShield},
            {"护盾破碎时对([\\d.]+)码内敌人造成([\\d.]+)%物防的伤害", &D::Bursts},
            {"随机一名英雄魔力\\+([\\d.]+)%", &D::LendsMagic},
            {"对带印记的目标伤害\\+([\\d.]+)%", &D::HitsMarkedHarder},
            {"受到它自己([\\d.]+)%魔力的伤害(?!，共)", &D::TurnsHisMagicOnHim},
            {"追加([\\d.]+)%攻击的伤害，目标刚中过技能则翻倍", &D::FindsAWeakSpot},
            {"额外攻击(\\d+)个目标，([\\d.]+)%伤害", &D::StrikesMore},
            {"每团火对落点敌人造成([\\d.]+)%魔力", &D::RainsFire},
            {"对(步兵|骑兵|弓兵|飞兵|法师|牧师|魔物|野兽)伤害\\+([\\d.]+)%", &D::BeatsAKind},
            {"若生命低于([\\d.]+)%则无敌([\\d.]+)秒，每条命一次", &D::Rescues},
        };
        return deeds;
    }
};

TEST_F(DeedsTest, EverySkillDoesWhatItsTextTells) {
    LeaveNothingToChance();
    for (const Deed& deed : Deeds()) {
        SCOPED_TRACE(deed.says);
        const std::regex says(deed.says);
        int told = 0;
        for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
            // Fills said_ for the method called below, and must therefore come before it.
            if (!std::regex_search(row.Detail, said_, says)) continue;
            SCOPED_TRACE(fmt::format("{} {} {}", row.ID, row.Name, row.Detail));
            row_ = &row;
            ++told;
            (this->*deed.holds)();
        }
        // When a text is worded anew its pattern may match nothing, and the deed would silently go
        // unchecked.
        EXPECT_GT(told, 0) << "no text says this";
    }
}

// "近战士兵：..." and so on: those have it as long as the tower stands, whether they came before it or after.
TEST_F(DeedsTest, ATowerTeachesThoseItNames) {
    int towers = 0;
    for (const config::FightUp& row : ConfigManager::Instance().FightUpDict) {
        if (row.Skill == "0" || row.Skill.empty() || row.Lv != 1) continue;
        SCOPED_TRACE(row.Text);
        ++towers;
        Line();
        // Makes one of the two soldiers a shooter, so texts that name those near or those afar
        // have one of each to choose from.
        At(otherSoldier).OriginAttackRange = 7;
        const int gift =
            engine::ParseInts(ConfigManager::Instance().GetSkill(std::stoi(row.Skill))->Buffandid, '|').front();
        // Whom it teaches stands before the colon. Without a colon the whole text is searched.
        const std::string whom = row.Text.substr(0, row.Text.find("："));
        const auto has = [&](const UnitC& unit) { return unit.buffManager.myOwnBuffDict.Has(gift); };
        // Heroes must be named. Soldiers must be named too, and not as the other sort: "近战士兵"
        // leaves out shooters, while "士兵" alone means both.
        const auto named = [&](const UnitC& unit) {
            if (unit.Hero()) return whom.find("英雄") != std::string::npos;
            return whom.find("士兵") != std::string::npos &&
                   whom.find(unit.Ranged() ? "近战" : "远程") == std::string::npos;
        };
        AreaC& base = *battle->BaseArea;
        BuildC& tower = BuildC::Create(*battle, row, BattleTeam::BlueTeam, base, *base.RandomEmptyBuildPoint());
        battle->Tick();
        constexpr int militia = 101;
        // Comes when the tower stands already, the others were there before it.
        const UnitC* late =
            battle->SpawnSoldier(At(caster).position, militia, At(caster).UnitId, 0, BattleTeam::BlueTeam);
        battle->Tick();
        for (const Place place : {caster, hero, ownSoldier, otherSoldier}) EXPECT_EQ(has(At(place)), named(At(place)));
        EXPECT_EQ(has(*late), named(*late));
        tower.TakeDamage({.damage = 1e6f, .team = BattleTeam::RedTeam});
        battle->Tick();
        // Asks all on the map, so the newcomer has to lose it as well.
        for (const UnitC* unit : battle->Units()) EXPECT_FALSE(has(*unit) && unit->team == BattleTeam::BlueTeam);
    }
    EXPECT_GT(towers, 8);
}

// "追加35%伤害" means his own blow, whatever he strikes with.
TEST_F(DeedsTest, AThunderTowerAddsToMagicToo) {
    LeaveNothingToChance();
    for (const bool magic : {false, true}) {
        Line();
        UnitC& soldier = At(ownSoldier);
        soldier.statusC.strikesWithMagic = magic;
        constexpr int thunder = 84612;
        soldier.knownSkills.Lend(*ConfigManager::Instance().GetSkill(thunder));
        Strike(ownSoldier, foe);
        // Read after the blow itself, so what is lost from here on is the addition. It comes a
        // moment later.
        const int life = Life(foe);
        Run(0.2f);
        // The addition follows what he strikes with: 35% of his magic against magic defence, or
        // 35% of his attack against the other. The part after the point is cut off.
        EXPECT_EQ(life - Life(foe), static_cast<int>(0.35f * (magic ? kAp : kAtk) - (magic ? kMDef : kDef)));
    }
}

}  // namespace

// The class is hidden in the unnamed namespace, and this lets code outside the file ask whether a
// phrase is covered by a deed.
bool IsDeed(const std::string& detail, const std::string& phrase) {
    return DeedsTest::Tells(detail, phrase);
}

}  // namespace maze
