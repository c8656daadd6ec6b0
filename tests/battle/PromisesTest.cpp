// What the text of a skill or a technology says happens, by as much as it says. Each sentence is read as a player reads
// it, and measured on six fighters: what differs from the same minute without the skill is what the skill does.
#include <fmt/format.h>

#include <map>
#include <optional>
#include <regex>
#include <set>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/maze/units/RosterStats.h"
#include "battle/maze/units/SoldierUnitC.h"
#include "client/player/Companions.h"
#include "client/player/Techs.h"
#include "config/client/ConfigManager.h"
#include "engine/base/Text.h"
#include "tests/battle/SixFighters.h"

using RQFramework::ConfigManager;

namespace maze {
namespace {

using Values = std::array<float, kPlaces>;
using Places = std::vector<Place>;

// One phrase of a text as Clauses cuts it: `when` is the moment word such as 攻击时, empty for what
// holds without an event, and `text` is what is left once moment, chance, time and target are
// taken off its front.
struct Clause {
    std::string when, text;
    // A chance of 100 stands for a phrase that names none, and 0 seconds for one that names no
    // time.
    float chance = 100, seconds = 0;
    Places who;
};

// A quantity, and by how much it changes: plain, or as a part of what it was.
struct Change {
    // The name must be one that Read, Affliction or the sums in Minute know; Read fails the test
    // for a name it can't measure.
    std::string what;
    // Keeps expects plain + part * control. With a control of 500, a plain 20 and a part of 0.1
    // make 20 + 50 = 70.
    float plain = 0, part = 0;
    Places who;
};

// What a phrase promises, in quantities that can be measured. Amounts of wounds and healing follow from the fighters'
// own numbers above.
struct Promise {
    std::vector<Change> changes;
    // Keeps lets the moment come twice more than this, so that growth beyond the limit would show.
    int most = 0;        // it grows with each time, so often
    float settles = 0;   // seconds until all of it has happened
    // A part added to the factor that Keeps applies to the 护盾 promised at the same moment; it
    // makes no shield of its own.
    float stronger = 0;  // the skill's shields
    // Decides how Minute measures: wounds are summed over the repeated events, or looked at a
    // single time after the last one.
    bool once = false;   // happens each time, rather than being in force from then on
};

// From the words of a text to the names that Read measures. Taken damage splits into near and far
// because those are measured by different blows. A name that is missing here stands for itself.
const std::map<std::string, std::vector<std::string>>& Quantities() {
    static const std::map<std::string, std::vector<std::string>> names{
        {"生命上限", {"生命"}},
        {"双防", {"物防", "魔防"}},
        {"攻击与魔力", {"攻击", "魔力"}},
        {"攻击与物防", {"攻击", "物防"}},
        {"物理伤害", {"造成物理"}},
        {"魔法伤害", {"造成魔法"}},
        {"造成的物理伤害", {"造成物理"}},
        {"造成的魔法伤害", {"造成魔法"}},
        {"造成的伤害", {"造成物理", "造成魔法"}},
        {"受到的物理伤害", {"受到物理", "受到远程物理"}},
        {"受到的魔法伤害", {"受到魔法", "受到远程魔法"}},
        {"受到的伤害", {"受到物理", "受到魔法", "受到远程物理", "受到远程魔法"}},
        {"受到的远程伤害", {"受到远程物理", "受到远程魔法"}},
        {"受到的远程物理伤害", {"受到远程物理"}},
        {"受到的远程魔法伤害", {"受到远程魔法"}},
        {"所有技能冷却", {"冷却"}},
        {"受到的治疗与护盾", {"治疗"}},
        {"物理命中", {"命中"}},
    };
    return names;
}

// Whatever isn't named falls through to life: 生命, 自身生命 and also the empty match of a text such as
// 回复5%生命, which names no strength.
float Base(const std::string& of) {
    if (of == "攻击") return kAtk;
    if (of == "魔力") return kAp;
    if (of == "物防") return kDef;
    if (of == "魔防") return kMDef;
    return of == "双防" ? kDef + kMDef : kHp;
}

// Nothing for a phrase that isn't known here.
std::optional<Promise> Understand(const Clause& clause) {
    // The patterns are tried from top to bottom and the first that fits decides. `says` leaves its
    // groups in `m`, so `n` and `m` speak of the latest pattern tried.
    std::smatch m;
    const auto says = [&](const char* pattern) {
        // Keyed by the address of the literal, so a pattern is compiled when it is first tried and
        // then reused over thousands of phrases.
        static std::map<const char*, std::regex> compiled;
        return std::regex_match(clause.text, m, compiled.try_emplace(pattern, pattern).first->second);
    };
    // A group that took no part in the match counts as 0, which lets one formula serve texts with
    // and without the optional amount.
    const auto n = [&](int i) { return m[i].matched && m[i].length() > 0 ? std::stof(m[i]) : 0.0f; };
    const auto life = [](Places who, float amount) { return Change{"血", amount, 0, std::move(who)}; };
    // Here the armour comes off after the percentage, and at least 1 is lost. With a strength of
    // 150 against an armour of 20 that is 130. Wounds are negative life.
    const auto wound = [&](Places who, float of, bool magic) {
        return life(std::move(who), -std::max(of - (magic ? kMDef : kDef), 1.0f));
    };
    const Places foes{foe, beside};
    Promise promise;
    auto& changes = promise.changes;

    // No change is listed, only the factor: with 30% a shield of 100 promised at the same moment
    // is expected as 130.
    if (says("^本技能的护盾\\+([\\d.]+)%$")) {
        promise.stronger = n(1) / 100;
        return promise;
    }
    // The || stops at the pattern that fits, so group 1 holds its percentage whichever of the
    // three it was.
    if (says("^对比自己慢的目标伤害\\+([\\d.]+)%$") || says("^对法师伤害\\+([\\d.]+)%$") ||
        says("^普攻对残血目标最多\\+([\\d.]+)%伤害$")) {
        // Renamed to what Read knows; it makes the opponent slow, a mage or low on life for that
        // one blow.
        const char* what = clause.text.starts_with("对比")   ? "对慢"
                           : clause.text.starts_with("普攻") ? "对残血"
                                                             : "对法师";
        changes = {{what, 0, n(1) / 100, clause.who}};
        return promise;
    }
    // The groups are name, sign, amount, unit, a second percentage after 与, the limit and the
    // limit's unit. The commas are narrow ones because Clauses has narrowed those that belong
    // inside a phrase.
    if (says("^(.+?)([+-])([\\d.]+)(%|秒)?(?:与([\\d.]+)%)?(?:,最多\\+?(\\d+)(次|%))?(?:,持续.*)?$") &&
        m[1].str().find("【") == std::string::npos) {
        std::string name = m[1];
        // Twelve bytes are the four characters of 账号每级 in UTF-8.
        if (name.starts_with("账号每级")) name = name.substr(12);  // everybody begins at 1
        // These aren't measured as a plain quantity. The empty result sends the caller to
        // SeenElsewhere, and what isn't found there is reported as unread.
        if (name == "体型" || name.starts_with("有护盾时") || name == "召唤物生命" || name.starts_with("对") ||
            name.starts_with("随机"))
            return {};
        const float sign = m[2] == "-" ? -1 : 1;
        float amount = sign * n(3);
        // A limit in percent is turned into a number of times: +5%, at most 25%, gives 25 / 5 = 5
        // times, and the amount becomes 5 * 5 = 25. A limit in 次 is that number already.
        promise.most = static_cast<int>(m[7] == "%" ? n(6) / n(3) : n(6));
        if (promise.most > 0) amount *= static_cast<float>(promise.most);
        const auto known = Quantities().find(name);
        for (const std::string& what : known == Quantities().end() ? std::vector{name} : known->second) {
            // For these a percent sign means points: 暴击率+10% adds 10 to the reading, not a tenth
            // of what it was.
            const bool points = what == "暴击率" || what == "暴击伤害" || what == "命中" || what == "攻速";
            const bool part = m[4] == "%" && !points;
            // Without a percent sign the first number is plain and the one after 与 is the part:
            // +10与5% gives plain 10 and part 0.05.
            changes.push_back({what, part ? 0 : amount, part ? amount / 100 : sign * n(5) / 100, clause.who});
        }
        // More life is there at once.
        if (name == "生命" && clause.when.empty())
            changes.push_back(life(clause.who, m[4] == "%" ? amount / 100 * kHp : amount));
        return promise;
    }
    if (says("^攻击增加自身(魔力|生命)的([\\d.]+)%$")) {
        changes = {{"攻击", n(2) / 100 * Base(m[1]), 0, clause.who}};
        return promise;
    }
    // The amount is a time, since Minute measures these by the seconds the status lasts.
    if (says("^(无敌|眩晕|沉默|缠绕|恐惧|魅惑|麻痹|倒戈)([\\d.]+)秒$")) {
        changes = {{m[1], n(2), 0, clause.who}};
        return promise;
    }
    // Ignored armour is seen as additional damage: a blow does more by as much as the armour no
    // longer takes off.
    if (says("^无视([\\d.]+)(点|%)(物防|魔防|双防)$")) {
        for (const bool magic : {false, true}) {
            // 物防 skips the magic pass and 魔防 the physical one; 双防 equals neither and goes through
            // both.
            if (m[3] == (magic ? "物防" : "魔防")) continue;
            const float part = n(1) / 100 * (magic ? kMDef : kDef);
            changes.push_back({magic ? "造成魔法" : "造成物理", m[2] == "%" ? part : n(1), 0, clause.who});
        }
        return promise;
    }
    // 物理与魔法 differs from both words compared below, so it promises the two kinds.
    if (says("^(物理|魔法|物理与魔法)吸血([\\d.]+)%$")) {
        if (m[1] != "魔法") changes.push_back({"物理吸血", n(2), 0, clause.who});
        if (m[1] != "物理") changes.push_back({"魔法吸血", n(2), 0, clause.who});
        return promise;
    }
    if (says("^反弹([\\d.]+)(%所受|%自身生命的|点)伤害$")) {
        // A share of what was suffered is taken of the blow after armour, a share of life of kHp,
        // and 点 is the amount itself.
        const float back = m[2] == "点" ? n(1) : n(1) / 100 * (m[2] == "%所受" ? kBlow - kDef : kHp);
        changes = {{"反弹", back, 0, clause.who}};
        return promise;
    }
    if (says("^受魔法伤害时反弹([\\d.]+)%魔防$")) {
        changes = {{"反弹魔法", n(1) / 100 * kMDef, 0, clause.who}};
        return promise;
    }
    if (says("^躲开攻击$")) {
        // The chance itself is what gets measured: 躲开 counts weapon blows that take no life, 落空
        // does the same for magic.
        changes = {{"躲开", clause.chance, 0, clause.who}, {"落空", clause.chance, 0, clause.who}};
        return promise;
    }

    // From here on a phrase is taken as something that happens at each event; the branches for
    // shields, bleeding and steady healing or burning take that back.
    promise.once = true;
    if (says("^对目标(?:([\\d.]+)码内敌人)?造成([\\d.]+)%(攻击|魔力)的.*伤害$")) {
        const bool magic = m[3] == "魔力";
        // The percentage applies after armour here, unlike in `wound`. A strength of 100 against
        // an armour of 20 at 150% gives 80 * 1.5 = 120, where `wound` would give 130.
        const float hit = (Base(m[3]) - (magic ? kMDef : kDef)) * n(2) / 100;
        // A radius above 1 reaches the neighbour too; without one, or with 1, only the target is
        // expected to suffer.
        changes = {life(n(1) > 1 ? foes : Places{foe}, -hit)};
        promise.settles = 0.3f;
    } else if (says("^回复(?:([\\d.]+)点与)?([\\d.]+)%(攻击|魔力)?(?:的)?生命$")) {
        changes = {life(clause.who, n(1) + n(2) / 100 * Base(m[3]))};
    } else if (says("^回复([\\d.]+)%已损失生命$")) {
        // All stand at half their life when the moment comes, so what is lost is kHp / 2. The same
        // half is the current life in the branches on giving life away.
        changes = {life(clause.who, n(1) / 100 * kHp / 2)};
    } else if (says("^回复所受伤害的([\\d.]+)%$")) {
        changes = {life(clause.who, n(1) / 100 * kBlow)};
    } else if (says("^[\\d.]+码内友军回复([\\d.]+)%生命$")) {
        changes = {life({caster, hero, ownSoldier, otherSoldier}, n(1) / 100 * kHp)};
    } else if (says("^献出([\\d.]+)%当前生命治疗其他英雄$")) {
        changes = {life({caster}, -n(1) / 100 * kHp / 2), life({hero}, n(1) / 100 * kHp / 2)};
    } else if (says("^把([\\d.]+)%当前生命化为护盾$")) {
        // What is looked at here is the life paid; the shield made of it isn't promised.
        changes = {life({caster}, -n(1) / 100 * kHp / 2)};
    } else if (says("^获得(?:([\\d.]+)点与)?(?:各自)?([\\d.]+)%(攻击|魔力|物防|魔防|双防|生命)的护盾(?:,持续.*)?$")) {
        promise.once = false;
        changes = {{"护盾", n(1) + n(2) / 100 * Base(m[3]), 0, clause.who}};
    } else if (says("^在目标[\\d.]+码内造成([\\d.]+)%(攻击|魔力|自身生命)的伤害$")) {
        changes = {wound(foes, n(1) / 100 * Base(m[2]), m[2] == "魔力")};
    } else if (says("^在目标[\\d.]+码内造成其([\\d.]+)%生命的伤害$")) {
        changes = {wound(foes, n(1) / 100 * kHp, false)};
    } else if (says("^尸体在[\\d.]+码内炸出(?:其)?([\\d.]+)%(攻击|魔力|自身生命|生命)的伤害$")) {
        // The first foe is the corpse, so the one beside it is the only enemy expected to be hurt.
        changes = {wound({beside}, n(1) / 100 * Base(m[2]), m[2] == "魔力")};
    } else if (says("^对[\\d.]+码内敌人造成([\\d.]+)%攻击的伤害$")) {
        changes = {wound(foes, n(1) / 100 * kAtk, false)};
    } else if (says("^追加([\\d.]+)%伤害$")) {
        changes = {wound({foe}, n(1) / 100 * kAtk, false)};
    } else if (says("^额外攻击[\\d.]+个目标,([\\d.]+)%伤害$")) {
        // Whoever has more magic than strength strikes with it.
        changes = {wound({beside}, n(1) / 100 * kAp, true)};
        promise.settles = 0.1f;
    } else if (says("^受到它自己([\\d.]+)%魔力的伤害$")) {
        // The target's own magic is kAp like the caster's, since the six fight with the same
        // numbers.
        changes = {wound({foe}, n(1) / 100 * kAp, true)};
    } else if (says("^追加([\\d.]+)%攻击的伤害,目标刚中过技能则翻倍$")) {
        // The single amount is expected; the doubling isn't part of the promise.
        changes = {wound({foe}, n(1) / 100 * kAtk, false)};
    } else if (says("^(?:流血|枯萎),每秒受到它自己([\\d.]+)%(攻击|魔力)的伤害,共(\\d)次$")) {
        promise.once = false;
        promise.settles = n(3);
        // Armour is taken off each beat and not off the sum: three beats of 50 against an armour
        // of 20 make 3 * 30 = 90, not 130.
        const Change each = wound({foe}, n(1) / 100 * Base(m[2]), m[2] == "魔力");
        changes = {life({foe}, n(3) * each.plain)};
    } else if (says("^每秒回复(?:([\\d.]+)点)?(?:与)?(?:各自)?(?:([\\d.]+)%(攻击|魔力)?(?:的)?)?生命$") ||
               says("^每秒回复([\\d.]+)点()()生命$")) {
        // The second pattern has two empty groups, so that m[2] and m[3] exist and read as nothing
        // for a text with points alone.
        promise.once = false;
        promise.settles = 4.5f;
        // Five beats are expected within the 4.5 seconds, so the first is counted at the very
        // start and the end lies halfway between two beats.
        changes = {life(clause.who, 5 * (n(1) + n(2) / 100 * Base(m[3])))};
    } else if (says("^(?:每次击杀)?获得([\\d.]+)矿石$")) {
        // Ore belongs to the side and not to a fighter. Minute writes the same sum in all six
        // places, so the promise has to name all six.
        changes = {{"矿石", n(1), 0, {caster, hero, ownSoldier, otherSoldier, foe, beside}}};
    } else if (says("^每秒对[\\d.]+码内敌人造成([\\d.]+)%魔力的.*伤害$")) {
        promise.settles = 4.5f;
        promise.once = false;
        changes = {life(foes, -5 * n(1) / 100 * (kAp - kMDef))};
    } else {
        // An empty result means that the phrase couldn't be read, not that it promises nothing.
        return {};
    }
    return promise;
}

// Other tests see these happen.
bool SeenElsewhere(const config::Skills& row, std::string phrase) {
    // Clauses has narrowed some commas; they are widened again, since IsDeed compares the phrase
    // with the text as it stands in the table.
    for (size_t at = 0; (at = phrase.find(',', at)) != std::string::npos;) phrase.replace(at, 1, "，");
    // Two of these have their test further down: the trail that burns, and the shield that turns
    // into life.
    static const std::regex others("倒下后立刻复活|走过的地方|树木倒下让路|移动时每秒灼伤身边敌人|结束时护盾化为生命");
    return IsDeed(row.Detail, phrase) || std::regex_search(phrase, others);
}

// Plays the same short scene with and without a skill on the six fighters and compares the
// readings. The towers' test uses the same way by setting tower_ and trainee_, which Minute heeds.
class PromisesTest : public SixFighters {
protected:
    // Readings without a skill, by the fields of their Moment. They are shared by the skills with
    // the same moment, but the key knows nothing of tower or trainee, so whoever changes those
    // must clear it.
    std::map<std::string, std::map<std::string, Values>> controls_;

    // What chance and rounding may change.
    static float Slack(const std::string& what) {
        // In the unit of the quantity itself: 0.4 seconds for a status, 3 points of damage for a
        // blow, 2.5 in a hundred for what is counted by chance.
        static const std::map<std::string, float> known{
            {"血", 1},           {"对慢", 1},         {"对法师", 1},       {"对残血", 1},    {"眩晕", 0.4f},
            {"无敌", 0.4f},      {"沉默", 0.4f},      {"缠绕", 0.4f},      {"恐惧", 0.4f},   {"魅惑", 0.4f},
            {"麻痹", 0.4f},      {"倒戈", 0.4f},      {"造成物理", 3},     {"造成魔法", 3},  {"受到物理", 3},
            {"受到魔法", 3},     {"受到远程物理", 3}, {"受到远程魔法", 3}, {"暴击率", 2.5f}, {"暴击伤害", 1},
            {"命中", 2.5f},      {"躲开", 2.5f},      {"落空", 2.5f},      {"反弹", 3},      {"反弹魔法", 3},
            {"物理吸血", 1},     {"魔法吸血", 1},     {"移速", 0.01f},     {"射程", 0.01f},  {"冷却", 0.01f},
            {"攻击间隔", 0.011f}};
        const auto found = known.find(what);
        return found == known.end() ? 1 : found->second;
    }

    // ---- Quantities

    float Read(const std::string& what, UnitC& unit) {
        // Measures one fighter as he stands. What is changed for a measurement must be put back
        // before returning, because Minute reads several quantities one after the other from the
        // same six.
        StatusC& status = unit.statusC;
        const BaseHData& total = status.totalHData;
        if (what == "生命") return static_cast<float>(total.Hp);
        if (what == "攻击") return total.Atk;
        if (what == "魔力") return total.Ap;
        if (what == "物防") return static_cast<float>(total.Def);
        if (what == "魔防") return static_cast<float>(total.ApDef);
        if (what == "技巧") return static_cast<float>(total.Dex);
        if (what == "射程") return status.Reach(unit.AttackRange);
        if (what == "移速") return status.Pace(unit.MoveSpeed);
        if (what == "警戒范围") return unit.WarnRange;
        if (what == "攻击间隔") return status.Pause(unit.NormalAttackCD());
        // 100 is the speed without any status: a pause of 2 seconds shortened to 1.6 reads as 125.
        if (what == "攻速") return 100 * unit.NormalAttackCD() / status.Pause(unit.NormalAttackCD());
        // What would be left of a cooldown of 10 seconds. One second less and a further 0.2 of it
        // give 10 - 1 - 2 = 7, so plain seconds and percentages show in the same number.
        if (what == "冷却")
            return 10 - status.baseSkillAttr.allMainSkillCd - 10 * status.baseSkillAttr.allMainSkillCdPercent;

        UnitC& other = Opponent(unit);
        if (what == "造成物理") return Blow(unit, other, false);
        if (what == "造成魔法") return Blow(unit, other, true);
        // For what is suffered the opponent strikes. The third argument is magic, the fifth marks
        // a blow from afar and the sixth a target low on life.
        if (what == "受到物理") return Blow(other, unit, false, true);
        if (what == "受到魔法") return Blow(other, unit, true, true);
        if (what == "受到远程物理") return Blow(other, unit, false, true, true);
        if (what == "受到远程魔法") return Blow(other, unit, true, true, true);
        if (what == "对残血") return Blow(unit, other, false, false, false, true);
        if (what == "对慢") {
            // The other is slowed to 1 for this blow and gets his own speed back at once, or his
            // later readings would differ.
            const float speed = std::exchange(other.MoveSpeed, 1.0f), more = Blow(unit, other, false);
            other.MoveSpeed = speed;
            return more;
        }
        if (what == "对法师") {
            constexpr int mage = 5;
            const int career = std::exchange(other.CareerId, mage);
            const float more = Blow(unit, other, false);
            other.CareerId = career;
            return more;
        }
        // From here on blows are really struck, so both lives are noted now and put back at the
        // end.
        const int life = status.curHp, theirs = other.statusC.curHp;
        float read = 0;
        if (what == "暴击率" || what == "暴击伤害") {
            // From a fifth of all blows on, or with all of them.
            const int luck = what == "暴击率" ? 1020 : 2000;
            status.baseSkillAttr.critAtkPercent += luck;
            if (luck == 1020)
                read = Share([&] {
                    // The target gets its life back before each blow, so that it doesn't fall
                    // during the long count.
                    other.statusC.curHp = theirs;
                    return other.statusC.CalDamage(Tap(unit), false);
                });
            else
                read = 100 * Blow(unit, other, false) / (kBlow - kDef);
            // The borrowed luck is taken away again; otherwise the next quantity would be read
            // with it.
            status.baseSkillAttr.critAtkPercent -= luck;
        } else if (what == "命中" || what == "躲开" || what == "落空") {
            // For 命中 the fighter himself strikes; for the other two he is struck, and what he
            // avoids is counted.
            UnitC& by = what == "命中" ? unit : other;
            StatusC& on = (what == "命中" ? other : unit).statusC;
            // Counts the blows that take no life. Setting the life anew each time keeps the
            // comparison with `before` valid however many have hit.
            read = Share([&] {
                const int before = on.curHp = int(kHp / 2);
                on.CalDamage(Tap(by), what == "落空");
                return on.curHp == before;
            });
            // Misses were counted, so the sign is turned to make better aim a rise: from 20 misses
            // in a hundred to 15 is -20 to -15, which is +5.
            if (what == "命中") read = -read;
        } else if (what == "物理吸血" || what == "魔法吸血") {
            const bool magic = what == "魔法吸血";
            // Starting low leaves room for healing, which a full life would cut off. Gaining 100
            // while the other loses 2000 reads as 5.
            status.curHp = 1000;
            for (int i = 0; i < 100; ++i) other.statusC.CalDamage(Tap(unit), magic);
            read = 100 * static_cast<float>(status.curHp - 1000) / static_cast<float>(theirs - other.statusC.curHp);
        } else if (what == "反弹" || what == "反弹魔法") {
            // The striker's magic armour is laid off so that the whole of what comes back can be
            // seen. The totals follow the base values only after CalculateStatus, both here and
            // when it is put back.
            const int armour = std::exchange(other.statusC.baseHData.ApDef, 0);
            other.statusC.CalculateStatus();
            for (int i = 0; i < 100; ++i) {
                other.statusC.curHp = theirs;
                status.CalDamage(Tap(other), what == "反弹魔法");
                // The mean of a hundred blows; the striker's life is reset before each, so a
                // single loss is added at a time.
                read += static_cast<float>(theirs - other.statusC.curHp) / 100;
            }
            other.statusC.baseHData.ApDef = armour;
            other.statusC.CalculateStatus();
        } else if (what == "治疗") {
            // A heal of a known size shows what is made of it: with 20% more, 1000 gives 1200.
            // Half the life must leave room for that.
            status.Heal(1000, false);
            read = static_cast<float>(status.curHp - life);
        } else {
            ADD_FAILURE() << "nobody can measure " << what;
        }
        status.curHp = life;
        other.statusC.curHp = theirs;
        return read;
    }

    // ---- What a sentence says

    static Places Whom(const std::string& who) {
        // The three troop kinds are places in the line: infantry is the hero, cavalry the own
        // soldier, archers the other one. What isn't listed, such as 使周围敌人, means both foes.
        static const std::map<std::string, Places> known{{"", {caster}},
                                                         {"英雄", {caster}},
                                                         {"全体友军", {caster, hero, ownSoldier, otherSoldier}},
                                                         {"自己与所率士兵", {caster, ownSoldier}},
                                                         {"自己与全体士兵", {caster, ownSoldier, otherSoldier}},
                                                         {"全体士兵", {ownSoldier, otherSoldier}},
                                                         {"全体英雄", {caster, hero}},
                                                         {"步兵友军", {hero}},
                                                         {"骑兵友军", {ownSoldier}},
                                                         {"弓兵友军", {otherSoldier}},
                                                         {"使目标", {foe}}};
        const auto found = known.find(who);
        return found == known.end() ? Places{foe, beside} : found->second;
    }

    // After a comma the moment goes on, after 、 all that was said of it does; a semicolon begins anew.
    static std::vector<Clause> Clauses(std::string text) {
        // Only the first sentence is taken; without a full stop find gives npos and the whole text
        // stays.
        text = text.substr(0, text.find("。"));
        // The interval of a skill that comes again and again is no moment of its own, so it is
        // dropped before the cutting.
        static const std::regex every("^每\\d+秒，");
        text = std::regex_replace(text, every, "");
        // All parts are optional and in this order: seconds, moment, chance, seconds, target.
        // 攻击时30%几率使目标眩晕2秒 gives the moment 攻击时, a chance of 30, the first foe, and leaves 眩晕2秒 as
        // the text. With nothing of the kind the match is empty but still succeeds.
        static const std::regex context(
            "^(?:([\\d.]+)秒内)?(普攻时|攻击时|施放后|受击时|倒下时|濒死时|普攻命中时|技能命中时|命中时|击倒时|"
            "每次击杀)?"
            "(?:([\\d.]+)%几率)?(?:([\\d.]+)秒内)?"
            "(全体友军|自己与所率士兵|自己与全体士兵|全体英雄|全体士兵|步兵友军|骑兵友军|弓兵友军|使目标|使周围敌人|"
            "使其|使[\\d.]+码内敌人|英雄)?");
        // Commas within what belongs together.
        static const std::regex inner(
            "，(最多|每条命|持续|共|每秒受|每秒\\d+点伤害|有印记|移动时|继承|每次\\d|每团火|(?=[\\d.]+%(?:伤害|属性)))");
        text = std::regex_replace(text, inner, ",$1");
        std::vector<Clause> clauses;
        // What the next phrase takes over; how much of it is left depends on the mark between
        // them.
        Clause last;
        while (!text.empty()) {
            // A mark that isn't there gives npos, the greatest number, so the nearest one wins, or
            // the end of the text.
            const size_t end = std::min({text.find("，"), text.find("、"), text.find("；"), text.size()});
            const std::string part = text.substr(0, end);
            std::smatch found;
            std::regex_search(part, found, context);
            Clause clause = last;
            // After 、 `last` still has a text, so a phrase without a context of its own takes over
            // moment, chance, seconds and target. With a context, or after a comma, it starts
            // afresh and keeps just the moment.
            if (found.length() > 0 || last.text.empty()) {
                clause = {.when = found[2].matched ? found[2].str() : last.when, .text = {}, .who = Whom(found[5])};
                if (found[3].matched) clause.chance = std::stof(found[3]);
                // The time may stand before the moment or after the chance.
                for (const int i : {1, 4})
                    if (found[i].matched) clause.seconds = std::stof(found[i]);
            }
            clause.text = found.suffix();
            // Whom the blow before has hit.
            const bool control =
                clause.text.size() > 6 && clause.text.substr(0, 6) != "无敌" && Affliction(clause.text.substr(0, 6));
            // 使其 and a status without a target point back to the first phrase: a strike at the
            // target alone means one foe, otherwise both.
            if ((found[5] == "使其" || (control && !found[5].matched)) && !clauses.empty())
                clause.who = clauses.front().text.starts_with("对目标造成") ? Places{foe} : Places{foe, beside};
            clauses.push_back(clause);
            // Each of the three marks is three bytes long in UTF-8.
            const std::string mark = text.substr(end, 3);
            text = end == text.size() ? "" : text.substr(end + 3);
            last = clause;
            // 攻击时攻击+10%、物防+5%，回复3%生命；生命+20% thus gives three phrases at 攻击时 and a last one without
            // a moment.
            if (mark == "，") last = {.when = clause.when, .text = {}, .who = {}};
            if (mark == "；") last = {};
        }
        return clauses;
    }

    // ---- A tower that teaches

    // None: who has a skill has learnt it himself.
    const config::FightUp* tower_ = nullptr;
    // Which of the three own fighters learns from the tower. After Recruit he stands at the place
    // `caster`, so the rest of the comparison needn't know about him.
    Place trainee_ = caster;

    // The one who is looked at takes the caster's place.
    void Recruit() {
        // With a longer reach this soldier counts as one who fights from afar, so the line has
        // both kinds for texts that name one. It must come before the swap, which may move him.
        At(otherSoldier).OriginAttackRange = 7;
        std::swap(units[caster], units[trainee_]);
        At(caster).statusC.freeze = false;
        Run(2);
        for (const auto& unit : units) unit->statusC.curHp = int(kHp / 2);
    }
    // Reads the part before the colon. Heroes need 英雄; soldiers need 士兵 and no word for the other
    // way of fighting, so 远程士兵 leaves out those who fight from near.
    bool Named(Place place) {
        const UnitC& unit = At(place);
        const std::string whom = tower_->Text.substr(0, tower_->Text.find("："));
        if (unit.team != BattleTeam::BlueTeam) return false;
        if (unit.Hero()) return whom.find("英雄") != std::string::npos;
        return whom.find("士兵") != std::string::npos &&
               whom.find(unit.Ranged() ? "近战" : "远程") == std::string::npos;
    }
    // Pays for it and for its levels; the tick in which the last one is done has passed. Or waits as long.
    void Buy(bool pays) {
        BuildOffers& builds = battle->orders->builds;
        EmptyBuildC& slot = *battle->BaseArea->emptyBuildList.front();
        builds.curTowerType = 2;
        // One purchase per level: the first is made on the empty place, the later ones on the
        // building that then stands there.
        for (int level = 0; level < tower_->Lv; ++level) {
            // Filled up before each level, so a lack of ore can't be what stops the purchase.
            battle->data.ore = 900;
            const auto offers = slot.building ? builds.For(*slot.building) : builds.For(slot);
            const auto offer = std::ranges::find(offers, BuildType(tower_->Type1), &BuildOffer::type);
            ASSERT_NE(offer, offers.end());
            if (pays) EXPECT_TRUE(slot.building ? builds.Buy(*slot.building, *offer) : builds.Buy(slot, *offer));
            // Levels count from 1 while `level` counts from 0, so the first purchase is done when
            // a building of level 1 is there.
            const auto stands = [&] { return slot.building && slot.building->Level > level; };
            for (int tick = 0; tick < 200 && !stands(); ++tick) {
                // Life is held at half in every tick, so the time spent building leaves no trace
                // in the readings.
                for (const auto& unit : units) unit->statusC.curHp = int(kHp / 2);
                battle->Tick();
            }
            // Also proves the control: without paying, nothing may have been built.
            EXPECT_EQ(stands(), pays);
        }
        // What is left over would otherwise be counted as earned.
        battle->data.ore = 0;
    }

    // ---- The comparison

    // The quantities on all six after this moment has come so often, with a skill or without. `once` things are summed
    // up, all others are looked at when they are in force.
    struct Moment {
        // With `comes` false the scene has the same length and preparation but no event, which
        // shows what the skill does anyway.
        std::string when;
        std::vector<std::string> whats;
        int times = 1;
        bool once = false, comes = true;
        float settles = 0;
    };
    // Sets the six up afresh, gives the skill (null is the control), lets the moment come and
    // takes the readings. Life, ore and shields are noted first, then statuses are timed, and Read
    // comes at the end because it strikes blows of its own.
    std::map<std::string, Values> Minute(const config::Skills* skill, const Moment& moment) {
        constexpr int active = 1, continuous = 3;
        Line();
        if (tower_) Recruit();
        KnownSkills& skills = At(caster).knownSkills;
        // Half the life leaves room for wounds and healing alike, and is the zero from which
        // `wounds` counts.
        const auto rest = [&] {
            for (const auto& unit : units) unit->statusC.curHp = int(kHp / 2);
        };
        // He can't have any number of it, so it is taken from him each time.
        int& ore = battle->data.ore;
        ore = 0;
        if (tower_) {
            Buy(skill != nullptr);
        } else if (skill) {
            skills.InitCreatureSkill(std::to_string(skill->ID));
            // An active skill is cast by the fighter himself; a cooldown above 0 shows that it has
            // happened. After 60 ticks the wait is given up.
            for (int tick = 0; skill->UseKind == active && skills.skillCdList[0] <= 0 && tick < 60; ++tick)
                battle->Tick();
            // Keeps him from casting again in the middle of the measurement.
            skills.skillCdList.fill(1000);
            if (skill->UseKind == continuous) Run(1.1f);
        }
        if (!moment.when.empty()) {
            Run(tower_ ? 3 : 0.4f);  // what a tower gives doesn't run out
            rest();
            // Life and ore are cleared after the pause, so that only what the moment itself brings
            // is counted.
            ore = 0;
        }
        int earned = 0;
        std::map<std::string, Values> sums;
        const auto wounds = [&] {
            for (size_t i = 0; i < kPlaces; ++i) sums["血"][i] += static_cast<float>(units[i]->statusC.curHp) - kHp / 2;
        };
        // Things that happen are reset before each time and added up after it; things in force are
        // left to pile up, and are read after the loop.
        for (int i = 0; i < moment.times && !moment.when.empty(); ++i) {
            if (moment.once) rest();
            if (moment.comes) Happens(moment.when, skill ? skill->skillid : 0);
            // The ore is collected and set back to nothing after each time, so that its upper
            // limit can't hide later gains.
            earned += std::exchange(ore, 0);
            // Time passes between the events only if life is looked at.
            if (moment.once && std::find(moment.whats.begin(), moment.whats.end(), "血") != moment.whats.end())
                Run(0.05f + moment.settles);
            if (moment.once) wounds();
        }
        // For what is in force, or has no moment, a single look. After events the life is reset
        // first, so that what the blows themselves took doesn't count, just what flows while it
        // settles.
        if (!moment.once || moment.when.empty()) {
            if (!moment.when.empty()) rest();
            Run(0.05f + moment.settles);
            wounds();
        }
        sums["矿石"].fill(static_cast<float>(earned + ore));
        for (size_t i = 0; i < kPlaces; ++i) sums["护盾"][i] = static_cast<float>(units[i]->statusC.HuDunHp());
        // Last comes what takes time.
        for (const std::string& what : moment.whats) {
            // A pointer to the member that says whether a fighter has this status; nothing if the
            // name isn't one.
            const auto flag = Affliction(what);
            if (!flag) continue;
            const auto any = [&] {
                return std::any_of(units.begin(), units.end(), [&](const auto& unit) { return unit->statusC.*flag; });
            };
            // A status that comes by chance may have missed. The cooldown is lifted so that he
            // casts again, up to 60 times, until somebody has it.
            for (int again = 0; skill && moment.when.empty() && !any() && again < 60; ++again) {
                skills.skillCdList[0] = 0;
                for (int tick = 0; tick < 60 && !any(); ++tick) battle->Tick();
                skills.skillCdList[0] = 1000;
            }
            // The entry is made for the control too, with zeros, and keeps the loop below from
            // asking Read for a status.
            sums[what] = {};
            for (int tick = 0; skill && tick < 240 && any(); ++tick) {
                // Adds up the length of the ticks in which a fighter has it, which gives seconds.
                // The loop ends when nobody has it any more, or after 240 ticks.
                for (size_t i = 0; i < kPlaces; ++i)
                    sums[what][i] += units[i]->statusC.*flag ? MiGongManager::kTick : 0;
                battle->Tick();
            }
        }
        for (const std::string& what : moment.whats) {
            // Life, ore, shields and statuses already have their entry; the rest is measured now.
            if (sums.contains(what)) continue;
            for (size_t i = 0; i < kPlaces; ++i) sums[what][i] = Read(what, *units[i]);
        }
        return sums;
    }

    // All else that the text says of blows and healing changes them besides: at most so many times.
    static float Besides(const config::Skills& row) {
        // The first group is an amount with a sign, the second one that ignores armour. A minus
        // widens the range just as a plus does, since this is an upper limit.
        static const std::regex more("(?:攻击|伤害|魔力|效果|护盾|防|生命)[+-]([\\d.]+)%|无视([\\d.]+)");
        float times = 1;
        // The parts multiply: +20% and 无视10 make 1.2 * 1.1 = 1.32.
        for (std::sregex_iterator one(row.Detail.begin(), row.Detail.end(), more), end; one != end; ++one)
            times *= 1 + std::stof((*one)[1].matched ? (*one)[1] : (*one)[2]) / 100;
        return times;
    }

    // How many promises of this moment were looked at.
    int Keeps(const config::Skills& row, const std::string& when,
              const std::vector<std::pair<Clause, Promise>>& promises);
    void EndsInTime(const config::Skills& row, const Clause& clause, const Promise& promise,
                    const std::map<std::string, Values>& atFirst);
};

// Gathers the promises of one moment into a single Moment, plays it with and without the skill,
// and compares each quantity on each fighter with the sum of what was promised for it.
int PromisesTest::Keeps(const config::Skills& row, const std::string& when,
                        const std::vector<std::pair<Clause, Promise>>& promises) {
    Moment moment{.when = when};
    float stronger = 1;
    for (const auto& [clause, promise] : promises) {
        // The slowest promise sets the time for all of them, and a single one that happens `once`
        // makes the whole moment a summed one.
        moment.settles = std::max(moment.settles, promise.settles);
        moment.once |= promise.once;
        stronger += promise.stronger;
        // Two more than the limit: a growth of at most 5 times is played 7 times and must still
        // show 5.
        if (promise.most > 0) moment.times = std::max(moment.times, promise.most + 2);
        for (const Change& change : promise.changes) {
            if (std::find(moment.whats.begin(), moment.whats.end(), change.what) == moment.whats.end())
                moment.whats.push_back(change.what);
        }
    }
    const auto control = [&](const Moment& of) -> const std::map<std::string, Values>& {
        // Every field of the Moment is in the key, so a new field that changes the scene has to be
        // added here as well.
        const std::string key =
            fmt::format("{}{}{}{}{}{}", of.when, of.times, of.once, of.comes, of.settles, fmt::join(of.whats, ","));
        if (!controls_.contains(key)) controls_[key] = Minute(nullptr, of);
        return controls_[key];
    };
    auto changed = Minute(&row, moment);
    // This reference stays good when `control` adds the quiet entry below, because a std::map
    // doesn't move its elements.
    const auto& without = control(moment);
    // What the skill does all the time is none of this moment's business.
    Moment quiet = moment;
    quiet.comes = false;
    std::map<std::string, Values> always, nothing;
    // These stay empty for effects without a moment, and are looked into only where there is one.
    if (!when.empty()) always = Minute(&row, quiet), nothing = control(quiet);

    for (const std::string& what : moment.whats) {
        // Just these two grow with the number of events; the others are expected at the size they
        // have in force.
        const bool summed = !when.empty() && ((what == "血" && moment.once) || what == "矿石");
        Values expected{};
        for (const auto& [clause, promise] : promises) {
            const float count = summed ? static_cast<float>(moment.times) : 1;
            // Phrases on the same quantity add up: +10% and +20 on a control of 500 expect 50 + 20
            // = 70.
            for (const Change& change : promise.changes) {
                if (change.what != what) continue;
                for (const Place place : change.who)
                    expected[place] += count * (change.plain + change.part * without.at(what)[place]);
            }
        }
        for (size_t i = 0; i < kPlaces; ++i) {
            if (what == "护盾") expected[i] *= stronger;
            // Blows that hurt back and the like are told elsewhere.
            if (what == "血" && expected[i] == 0) continue;
            // Who hits mages harder hits them with all his strength.
            const float strength =
                changed.contains("造成物理") ? changed["造成物理"][i] / without.at("造成物理")[i] : 1;
            // With 100 before, +20 against mages and a strength of 1.1 this gives 20 + 0.1 * 120 =
            // 32, that is 120 * 1.1 = 132 in all.
            if (what.starts_with("对")) expected[i] += (strength - 1) * (without.at(what)[i] + expected[i]);
            // A status may miss one, but never all of them.
            const auto& seen = changed[what];
            if (Affliction(what) && row.BuffHitChance < 100 && seen[i] == 0 && std::ranges::max(seen) > 0) continue;
            float is = changed[what][i] - without.at(what)[i];
            // What the skill does without the event is taken off: 600 against 500 with it, and 530
            // against 500 without, leave 70 for the moment.
            if (!when.empty()) is -= always[what][i] - nothing[what][i];

            const float besides = what == "血" ? Besides(row) : 1;
            // For wounds the product is the lower end: -100 with a factor of 1.3 allows -130 to
            // -100. Hence minmax and not a fixed order.
            const auto [low, high] = std::minmax({expected[i], expected[i] * besides});
            // Two percentages, of all blows and of those from afar, make a little less than their sum.
            const float share = what.starts_with("受到远程") ? 0.05f : 0.02f;
            // A share of the amount, the quantity's own slack for each time it is summed, and a
            // last part: half the settling time without a moment, or what the blow of the moment
            // may itself gain.
            const float slack = std::abs(expected[i]) * share +
                                Slack(what) * (summed ? static_cast<float>(moment.times) : 1) +
                                (when.empty() ? moment.settles / 2 : (besides - 1) * kBlow);
            EXPECT_TRUE(is >= low - slack && is <= high + slack)
                << what << " of fighter " << i << " " << when << ": " << is << " instead of " << expected[i];
        }
    }
    constexpr int active = 1;
    // The end is looked at for active skills at their highest level, as it takes three more scenes
    // per phrase.
    if (row.UseKind == active && when.empty() && row.Level == row.MaxLv) {
        for (const auto& [clause, promise] : promises) EndsInTime(row, clause, promise, changed);
    }
    return static_cast<int>(promises.size());
}

// Shortly before its time is over it is still in force, and shortly after it is gone.
void PromisesTest::EndsInTime(const config::Skills& row, const Clause& clause, const Promise& promise,
                              const std::map<std::string, Values>& atFirst) {
    static const std::regex stays("持续(\\d+)秒");
    std::smatch found;
    // A 持续 within the phrase goes before the time that Clauses has found in front of it.
    const float seconds = std::regex_search(clause.text, found, stays) ? std::stof(found[1]) : clause.seconds;
    if (seconds == 0 || promise.once) return;
    Moment moment;
    for (const Change& change : promise.changes) {
        // Life and ore have no end to look for, and a status has had its length measured already.
        if (change.what != "血" && change.what != "矿石" && !Affliction(change.what))
            moment.whats.push_back(change.what);
    }
    if (moment.whats.empty()) return;
    // For 5 seconds the looks are taken at 4.4 and 5.6, counted from the end of the preparation.
    moment.settles = seconds - 0.6f;
    const auto late = Minute(&row, moment);
    moment.settles = seconds + 0.6f;
    const auto after = Minute(&row, moment), without = Minute(nullptr, moment);
    for (const std::string& what : moment.whats) {
        // The late look must still equal the first one with the skill, the last look the one
        // without it.
        for (const Place place : clause.who) {
            EXPECT_NEAR(late.at(what)[place], atFirst.at(what)[place], Slack(what)) << what << " ends too early";
            EXPECT_NEAR(after.at(what)[place], without.at(what)[place], Slack(what)) << what << " doesn't end";
        }
    }
}

// Each chance of a text is that of a buff of the skill, and the other way round.
TEST_F(PromisesTest, ChancesAreAsGoodAsTheySay) {
    const auto& tables = ConfigManager::Instance();
    int rare = 0;
    for (const config::Skills& row : tables.SkillDict) {
        SCOPED_TRACE(fmt::format("{} {} {}", row.ID, row.Name, row.Detail));
        std::set<float> said, held;
        for (const Clause& clause : Clauses(row.Detail)) said.insert(clause.chance);
        if (row.BuffID != 0) held.insert(static_cast<float>(row.BuffHitChance));
        // The list is separated by |, and "0" stands for no buffs.
        for (const int id : row.Buffandid == "0" ? std::vector<int>{} : engine::ParseInts(row.Buffandid, '|')) {
            const config::Buff& buff = tables.FightBuffDict.At(id);
            const auto type = BuffType(buff.Buffid);
            // These buffs keep their chance in Modulus2, the others in Probability.
            const bool byAmount = PaysByChance(buff) || type == BuffType::MissDamage || type == BuffType::MissDamage1;
            held.insert(byAmount ? buff.Modulus2 : static_cast<float>(buff.Probability));
        }
        // Certainty is left out on both sides, because a text doesn't mention it. As sets are
        // compared, a chance named twice counts once.
        for (auto* chances : {&said, &held}) chances->erase(100);
        EXPECT_EQ(said, held);
        rare += !said.empty();
    }
    // The loop would also pass if no chance were read at all; this demands that enough were.
    EXPECT_GT(rare, 100);
}

// Neighbouring levels must differ in text or cooldown; the loop starts at the second level, as the
// first has none before it.
TEST_F(PromisesTest, EachLevelOfASkillBringsMoreThanTheOneBefore) {
    for (const auto& [group, levels] : ConfigManager::Instance().SkillListDict) {
        for (size_t i = 1; i < levels.size(); ++i) {
            const bool same = levels[i].Detail == levels[i - 1].Detail && levels[i].Cooldown == levels[i - 1].Cooldown;
            EXPECT_FALSE(same) << levels[i].ID << ' ' << levels[i].Name << ' ' << levels[i].Detail;
        }
    }
}

// Per moment: what has changed on each fighter, against the same without the skill.
TEST_F(PromisesTest, EverySkillDoesWhatItsTextSays) {
    LeaveNothingToChance();
    int kept = 0;
    // Unread phrases are collected over all skills, so that one shared by many levels is reported
    // a single time at the end.
    std::map<std::string, int> unread;
    for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
        constexpr int firstOfTroops = 87000;  // they only tell whom their kind beats
        if (row.ID >= firstOfTroops && row.Buffandid == "0") continue;
        std::map<std::string, std::vector<std::pair<Clause, Promise>>> moments;
        for (const Clause& clause : Clauses(row.Detail)) {
            if (const auto promise = Understand(clause))
                moments[clause.when].emplace_back(clause, *promise);
            else if (!SeenElsewhere(row, clause.text))
                ++unread[clause.text];
        }
        // A blow that fells is a blow too.
        if (auto fells = moments.find("每次击杀"); fells != moments.end()) {
            // Asking for 攻击时 may add an empty entry. That leaves `fells` valid in a std::map, and
            // an empty list has no quantity to compare.
            for (const auto& promise : moments["攻击时"]) fells->second.push_back(promise);
        }
        for (auto& [when, promises] : moments) {
            SCOPED_TRACE(fmt::format("{} {} {}", row.ID, row.Name, row.Detail));
            // What is over before the last wound comes is looked at by itself.
            float settles = 0;
            for (const auto& [clause, promise] : promises) settles = std::max(settles, promise.settles);
            // Those that outlast the settling stay in front. A gain of 4 seconds beside a wound
            // that needs 5 goes to the back, for it would be gone when the reading is taken.
            const auto shorter = std::stable_partition(promises.begin(), promises.end(), [&](const auto& one) {
                return one.second.once || one.first.seconds == 0 || one.first.seconds > settles;
            });
            // Copied before the erase below, which ends the life of these elements in the list.
            const std::vector brief(shorter, promises.end());
            promises.erase(shorter, promises.end());
            kept += Keeps(row, when, promises);
            if (!brief.empty()) kept += Keeps(row, when, brief);
        }
    }
    for (const auto& [text, times] : unread) ADD_FAILURE() << "nobody can tell whether this is true: " << text;
    // Guards against a reading that finds nothing to compare and so finds nothing wrong.
    EXPECT_GT(kept, 1000);
}

// Whoever a tower's text names has what it says once it stands, at each of its levels.
TEST_F(PromisesTest, TowersTeachWhatTheirTextSays) {
    LeaveNothingToChance();
    auto& account = Player().PlayerBaseData;
    account.PveMaxLevel = 1000;
    int kept = 0;
    for (const config::FightUp& row : ConfigManager::Instance().FightUpDict) {
        if (row.Skill == "0" || BuildType(row.Type1) == BuildType::MirrorTower) continue;
        tower_ = &row;
        account.HighTowers = {row.BuildId};
        for (const Place trainee : {caster, ownSoldier, otherSoldier}) {
            trainee_ = trainee;
            // The controls of another trainee or level would be found under the same key.
            controls_.clear();
            // This line serves just to ask whom the text names; Minute sets up its own for each
            // scene.
            Line();
            Recruit();
            if (!Named(caster)) continue;
            const config::Skills& skill = *ConfigManager::Instance().GetSkill(std::stoi(row.Skill));
            SCOPED_TRACE(fmt::format("{} {} {} for {}", row.Name, row.Lv, row.Text, static_cast<int>(trainee)));
            std::map<std::string, std::vector<std::pair<Clause, Promise>>> moments;
            for (Clause clause : Clauses(skill.Detail)) {
                if (clause.when.empty()) {
                    // What holds without an event goes to those the tower's text names, whatever
                    // the skill's own phrase says. Named is asked after Recruit, so the places are
                    // already the exchanged ones.
                    clause.who.clear();
                    for (const Place place : {caster, hero, ownSoldier, otherSoldier})
                        if (Named(place)) clause.who.push_back(place);
                }
                if (const auto promise = Understand(clause)) moments[clause.when].emplace_back(clause, *promise);
            }
            for (const auto& [when, promises] : moments) kept += Keeps(skill, when, promises);
        }
    }
    EXPECT_GT(kept, 40);
}

// Those that no number tells.
TEST_F(PromisesTest, WhatIsLeftOfAShieldBecomesLife) {
    Line();
    constexpr int lampHome = 80300;
    At(caster).buffManager.SetBuff(*ConfigManager::Instance().GetSkill(lampHome), false);
    Run(1);
    const int life = At(hero).statusC.curHp, shield = At(hero).statusC.HuDunHp();
    EXPECT_GT(shield, 0);
    // Long enough for the shield to run out; its remainder must then appear as life.
    Run(8);
    EXPECT_EQ(At(hero).statusC.HuDunHp(), 0);
    EXPECT_NEAR(At(hero).statusC.curHp - life, shield, 10);
}

TEST_F(PromisesTest, ATrailBurnsEnemiesAlone) {
    Line();
    constexpr int warmBelly = 81215;
    At(caster).knownSkills.InitCreatureSkill(std::to_string(warmBelly));
    auto& walker = static_cast<HeroUnitC&>(At(caster));
    for (int i = 0; i < 6; ++i) {
        walker.DragDown();
        // He is dragged from one side of the foe to the other six times, so that his path crosses
        // him again and again.
        walker.DragUp(At(foe).position + Vec2{0, i % 2 ? 1.0f : -1.0f});
        Run(1);
    }
    EXPECT_LT(At(foe).statusC.curHp, kHp / 2);
    // The friend must be exactly where he began: neither burnt nor healed.
    EXPECT_EQ(At(hero).statusC.curHp, kHp / 2);
}

// Of a share that all have, the text tells whether it is one of the caster's strength or of each one's own.
TEST_F(PromisesTest, WhoseStrengthCountsForAllIsSaid) {
    // Group 1 is 各自 if it is there, group 2 tells life from shield. The lookahead keeps the match
    // from running over a comma or semicolon into another phrase.
    static const std::regex shared(
        "全体(?:英雄|友军)(?:(?!，|；).)*?(各自)?[\\d.]+%"
        "(?:攻击|魔力|物防|魔防|双防)的(生命|护盾)");
    int read = 0;
    for (const config::Skills& row : ConfigManager::Instance().SkillDict) {
        std::smatch said;
        if (row.Level < row.MaxLv || !std::regex_search(row.Detail, said, shared)) continue;
        SCOPED_TRACE(row.Detail);
        ++read;
        Line();
        BaseHData& strong = At(hero).statusC.baseHData;
        // The other hero is made twice as strong as the caster, which tells the two meanings
        // apart: a gain of 30 for the caster means 60 for him if each counts his own, or 30 if the
        // caster's counts.
        strong.Atk *= 2, strong.Ap *= 2, strong.Def *= 2, strong.ApDef *= 2;
        At(hero).statusC.CalculateStatus();
        At(caster).buffManager.SetBuff(row, false);
        Run(0.6f);
        const bool shield = said[2] == "护盾";
        const auto has = [&](Place place) { return shield ? At(place).statusC.HuDunHp() : At(place).statusC.curHp; };
        // A shield is taken whole, from nothing; life is counted from this look on, over the three
        // seconds that follow.
        const int casters = shield ? 0 : has(caster), others = shield ? 0 : has(hero);
        Run(3);
        const int gained = has(caster) - casters;
        EXPECT_GT(gained, 0);
        EXPECT_NEAR(has(hero) - others, said[1].matched ? 2 * gained : gained, 2);
    }
    EXPECT_GT(read, 4);
}

// A better level takes the place of the one before, also on friends.
TEST_F(PromisesTest, ATeamsSkillIsRaisedForAll) {
    Line();
    constexpr int halo = 83630;
    for (const int level : {1, 2, 3}) At(caster).knownSkills.AddOrUpdatePlayerSkill(halo, level);
    // Without this the next line would also hold if neither of them had anything.
    EXPECT_GT(At(hero).statusC.baseSkillAttr.apHitjianshaoPer, 0);
    EXPECT_EQ(At(hero).statusC.baseSkillAttr.apHitjianshaoPer, At(caster).statusC.baseSkillAttr.apHitjianshaoPer);
}

TEST_F(PromisesTest, TheKingsAnimalHelpsEachHero) {
    const auto gift = RQFramework::GiftOf(RQFramework::CurrentCompanion());
    ASSERT_TRUE(gift);
    Begin(11);
    for (const FightHeroData& one : battle->data.heroes) {
        const HeroUnitC* unit = battle->SpawnHero(one.heroId, battle->BaseArea->position);
        // Looks for the first of the gift's buffs on each hero as he is spawned.
        EXPECT_TRUE(unit->buffManager.myOwnBuffDict.Has(engine::ParseInts(gift->Buffandid, '|').front()));
    }
}

// ---- Technologies

// What each is called in texts.
float StatOf(const std::string& name, const BaseHData& stats) {
    // A name that isn't one of these four is taken as 魔防.
    if (name == "生命") return static_cast<float>(stats.Hp);
    if (name == "攻击") return stats.Atk;
    if (name == "魔力") return stats.Ap;
    if (name == "物防") return static_cast<float>(stats.Def);
    return static_cast<float>(stats.ApDef);
}

const std::vector<std::string>& StatsOf(const std::string& name) {
    static const std::map<std::string, std::vector<std::string>> several{{"全属性", {"生命", "攻击", "物防", "魔防"}},
                                                                         {"攻击与魔力", {"攻击", "魔力"}},
                                                                         {"双防", {"物防", "魔防"}},
                                                                         {"攻击与双防", {"攻击", "物防", "魔防"}}};
    // Single names are kept here because a reference is returned, which has to outlive the call.
    static std::map<std::string, std::vector<std::string>> single;
    const auto found = several.find(name);
    return found != several.end() ? found->second : single[name] = {name};
}

TEST_F(PromisesTest, TrainingStrengthensThoseItNames) {
    const auto& tables = ConfigManager::Instance();
    static const std::regex text("^(.+?)(全属性|攻击与魔力|生命|攻击|物防|魔防)\\+(\\d+)(%?)$");
    static const std::map<std::string, std::vector<int>> classes{
        {"步兵", {1}}, {"骑兵", {2}}, {"弓兵", {3}}, {"飞兵", {4}}, {"法师与牧师", {5, 6}}, {"野兽与魔物", {7, 8}}};
    const RQFramework::PropUtil::BattleTechs none;
    const Home home;
    // The two rosters differ in nothing but the one training, so each difference comes from it.
    RosterStats untrained(none, home);
    int read = 0;
    for (const config::SoldierAdd& row : tables.SoldierAddDict) {
        std::smatch m;
        if (row.Lv == 0) continue;
        ASSERT_TRUE(std::regex_match(row.Text, m, text)) << row.Text;
        SCOPED_TRACE(row.Text);
        ++read;
        RQFramework::PropUtil::BattleTechs techs;
        techs.soldiers = RQFramework::EffectsOf({&row});
        RosterStats trained(techs, home);
        const auto kinds = classes.find(m[1]);
        // Soldiers that aren't named are looked at as well, and must gain nothing.
        for (int id = 101; id <= 124; ++id) {
            const config::Creature& soldier = *tables.GetCreature(id);
            // A name that isn't a group of careers is that of one soldier.
            const bool named = kinds == classes.end() ? soldier.Name == m[1]
                                                      : std::find(kinds->second.begin(), kinds->second.end(),
                                                                  soldier.Career) != kinds->second.end();
            const BaseHData before = untrained.Soldier(soldier, nullptr).stats,
                            after = trained.Soldier(soldier, nullptr).stats;
            for (const std::string& stat : StatsOf(m[2])) {
                const float base = StatOf(stat, before), amount = std::stof(m[3]);
                // On a base of 200, +10% expects 20 more and +15 expects 15; the slack of 1 is for
                // rounding.
                const float more = !named ? 0 : m[4] == "%" ? base * amount / 100 : amount;
                EXPECT_NEAR(StatOf(stat, after) - base, more, 1) << soldier.Name << stat;
            }
        }
    }
    EXPECT_GT(read, 400);
}

// Researched in battle: for those who fight from near, or from far.
TEST_F(PromisesTest, ResearchStrengthensThoseItNames) {
    static const std::regex text("^(近战|远程)?(英雄与士兵|士兵)?(每5秒回复|.+?)\\+?([\\d.]+)(%?)(生命，最多100点)?$");
    int read = 0;
    for (const config::Technology& row : ConfigManager::Instance().FightTechnologyDict) {
        if (row.Target != 1 || row.Lv == 0) continue;
        std::smatch m;
        ASSERT_TRUE(std::regex_match(row.Desc, m, text)) << row.Desc;
        SCOPED_TRACE(row.Desc);
        ++read;
        const bool heals = m[3] == "每5秒回复";
        const std::string what = heals ? "血" : m[3] == "伤害" ? "造成物理" : m[3].str();
        Line();
        // Gives the line a hero and a soldier for each way of fighting, near and far.
        for (const Place place : {hero, otherSoldier}) At(place).OriginAttackRange = 7;
        // So little that a percent of it is no more than may be healed.
        constexpr int little = 3000;
        for (size_t i = 0; heals && i < foe; ++i) {
            units[i]->statusC.baseHData.Hp = little;
            units[i]->statusC.CalculateStatus();
        }
        // Used before and after the research in the same battle, so it sets the lives back to half
        // itself. Places below `foe` are our own side.
        const auto look = [&] {
            Values seen{};
            for (size_t i = 0; i < foe; ++i) {
                units[i]->statusC.curHp = units[i]->statusC.totalHData.Hp / 2;
                if (!heals) seen[i] = Read(what, *units[i]);
            }
            // A little over 5 seconds, so that one beat of the healing falls within it.
            if (heals) Run(5.2f);
            for (size_t i = 0; heals && i < foe; ++i) seen[i] = static_cast<float>(units[i]->statusC.curHp);
            return seen;
        };
        const Values before = look();
        battle->data.technologies[0][row.Tid] = row.Lv;
        // Those already on the field don't learn of it from the table alone; it is applied to each
        // of them.
        for (size_t i = 0; i < foe; ++i) battle->techEffects->SetUnitAllTechEff(*units[i]);
        const Values after = look();
        for (size_t i = 0; i < foe; ++i) {
            // A missing first group means both ways of fighting; 士兵 alone leaves the heroes out.
            const bool named =
                (!m[1].matched || units[i]->Ranged() == (m[1] == "远程")) && (m[2] != "士兵" || units[i]->Soldier());
            const float amount = std::stof(m[4]);
            const float more = !named        ? 0
                               : heals       ? amount / 100 * little
                               : m[5] == "%" ? before[i] * amount / 100
                                             : amount;
            EXPECT_NEAR(after[i] - before[i], more, std::abs(more) * 0.05f + (heals ? 1 : Slack(what)))
                << "fighter " << i;
        }
    }
    EXPECT_GT(read, 30);
}

// Bought outside: for heroes, soldiers and the city.
TEST_F(PromisesTest, ScienceStrengthensThoseItNames) {
    // {0} stands for the value in these texts. Six bytes are a name of two characters.
    static const std::regex text(
        "^(英雄|士兵|主城)(基础)?(每秒回复|每次受到的伤害|受到的伤害|攻击与双防|攻击与魔力|双防|.{6})"
        "([+-])\\{0\\}(%?)$");
    constexpr int militia = 101;
    const RQFramework::PropUtil::BattleTechs none;
    const Home home;
    // The militia without training: the measure for texts that say 基础.
    const BaseHData untrained =
        RosterStats(none, home).Soldier(*ConfigManager::Instance().GetCreature(militia), nullptr).stats;
    // Puts each training at its last level, so that a percentage of the base differs from one of
    // the trained total.
    for (const config::SoldierAdd& row : ConfigManager::Instance().SoldierAddDict) {
        if (row.Nextid == 0) Player().PlayerSodierTechDic.Put({.TechId = row.ID1, .TechLv = row.Lv});
    }
    // Begins a new battle for each look, so that the sciences set just before are in force from
    // the start.
    const auto look = [&](const std::string& whose, const std::string& what) {
        Begin(11);
        ClearField();
        BaseCityBuildC& city = *battle->BaseArea->mainBuildC;
        if (whose == "主城") {
            if (what == "生命") return city.HpMax;
            city.CurHp = city.HpMax / 2;
            const float before = city.CurHp;
            if (what == "每秒回复") {
                // Ten seconds are averaged, which evens out when the beats fall.
                Run(10.1f);
                return (city.CurHp - before) / 10;
            }
            MonsterUnitC* raider = Foe(city.position + Vec2{3, 0});
            raider->statusC.freeze = false;
            raider->SetNormalAttackCD(1);
            // Waits for the first blow that takes something and returns its size; after 300 ticks
            // without one the result is 0.
            for (int tick = 0; tick < 300 && city.CurHp >= before; ++tick) battle->Tick();
            return before - city.CurHp;
        }
        const int id = battle->data.heroes.front().heroId;
        HeroUnitC* leader = battle->SpawnHero(id, city.position + Vec2{-9, 0});
        UnitC& unit = whose == "英雄" ? static_cast<UnitC&>(*leader)
                                      : *battle->SpawnSoldier(leader->position, militia, id, 0, BattleTeam::BlueTeam);
        if (what == "每秒回复") {
            // A quarter of the life leaves room for ten seconds of healing.
            const int life = unit.statusC.curHp = unit.statusC.totalHData.Hp / 4;
            Run(10.1f);
            return static_cast<float>(unit.statusC.curHp - life) / 10;
        }
        if (what == "移速") return unit.MoveSpeed;
        // Turned round, so that a shorter pause reads as more: from 2 to 1.8 seconds is -2 to
        // -1.8, a rise of 0.2.
        if (what == "攻速") return -unit.NormalAttackCD();
        if (what == "伤害") {
            UnitC& target = *Foe(unit.position);
            unit.statusC.baseSkillAttr.critAtkPercent = -1000;
            return Blow(unit, target, false);
        }
        return StatOf(what, unit.statusC.totalHData);
    };
    int read = 0;
    for (const config::Science& row : ConfigManager::Instance().ScienceDict) {
        std::smatch m;
        if (!std::regex_match(row.Desc, m, text)) continue;
        SCOPED_TRACE(row.Desc);
        ++read;
        const auto values = engine::ParseInts(row.Value, ':');
        // Of the city's armour one sees what a blow takes.
        const bool less = m[4] == "-" || (m[1] == "主城" && m[3] == "物防");
        // The values run by level, so the last one belongs to the highest, and their number is
        // that level. It is the one tested.
        const auto amount = static_cast<float>(values.back()) * (less ? -1 : 1);
        for (const std::string& stat : StatsOf(m[3])) {
            Player().playerTechDic.Assign({});
            const float before = look(m[1], stat);
            Player().playerTechDic.Assign({{.TechId = row.Id, .TechLv = static_cast<int32_t>(values.size())}});
            const float after = look(m[1], stat);
            // The amount without its sign, because the reading for 攻速 is negative and a gain must
            // still come out positive.
            const float of = m[2].matched ? StatOf(stat, untrained) : std::abs(before);
            const float more = m[5] == "%" ? of * amount / 100 : amount;
            EXPECT_NEAR(after - before, more, std::abs(more) * 0.1f + (m[5] == "%" && stat != "伤害" ? 0.6f : 1))
                << stat;
        }
    }
    // Descriptions that don't fit the pattern are passed over above, so a least number has to be
    // read.
    EXPECT_GT(read, 20);
}

}  // namespace
}  // namespace maze
