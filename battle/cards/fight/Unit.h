// One fighter of either side. His own numbers last for the whole run; what he does in a fight is forgotten after it.
#pragma once

#include "battle/cards/Rows.h"
#include "battle/cards/Stats.h"
#include "battle/cards/magic/Enchantments.h"
#include "battle/common/Thing.h"

namespace cards {

using engine::Ref;
using engine::Vec2;
class Building;
struct Tile;

enum class Side { Player, Enemy };
inline Side Against(Side side) {
    return side == Side::Player ? Side::Enemy : Side::Player;
}

// Whom a row stands for; with the card that calls him, if there is one.
Kind KindOfUnit(const config::Role& role, const config::Card* card);

class Unit : public battle::Thing {
public:
    Unit(Side side, const config::Role& role, const config::Card* card, Vec2 at);

    Side side;
    // Rows of his level; no card for demons, bosses and rainbow monsters.
    const config::Role* role;
    const config::Card* card;
    Kind kind;
    // Whose people he fights for: a summoned imp belongs to the king's, whatever his row says.
    int race;
    // Where he stands between fights; none for enemies, summoned and converted ones.
    Tile* home = nullptr;
    // Leaves with the end of the battle.
    bool summoned = false;
    bool converted = false;
    // Of a demon: its strength comes from there.
    Ref<Building> altar;

    Stats stats;
    float hp = 0;
    // Fallen units of the player stand up again after the battle.
    bool dead = false;
    Enchantments enchantments;

    int Level() const { return role->Lv; }
    float MaxHp() const;
    // Every change of his numbers heals him: that is the rule, also for the wounded.
    void Change(Layer layer, Stat stat, float amount);
    void ChangeAll(Layer layer, float amount);
    void HealFully() { Gain(MaxHp()); }
    // Never above his full health. A boar and its rider have one life: who heals one heals both.
    void Gain(float life);
    // Takes another row and keeps all that he was given besides.
    void Become(const config::Role& role, const config::Card* card);

    // From afar, and from where he stands.
    bool Shoots() const;
    // Units of the board that he walks in a second.
    float Pace() const;

    // What he does in this fight.
    struct Fighting {
        enum class Doing { Waits, Walks, Strikes } doing = Doing::Waits;
        bool facesLeft = false;
        Vec2 slot;            // in the line before the fight
        bool inLine = false;  // he has reached it
        Ref<Unit> target;
        int attackers = 0;  // who have him as their target
        Vec2 attackPoint;   // beside the target, so that not all stand on one spot
        float sinceBlow = 0, sinceChoice = 0;
        // Of thieves: the leap behind an enemy, once a battle.
        float leapIn = 0;
        float leaping = 0;      // seconds since it began
        bool splashes = false;  // his area suffers right now
        int poison = 0;         // stacks, each bites once a second
        bool vined = false;     // held by an orchard
        bool buried = false;    // the graveyard has sent his imps
        float hpBefore = 0;     // the fight, on which the force of a massacre rests
        double paidAt = -1;     // the battle's second when his alchemy last found coins
        // A boar carries the rider, who fights from its back.
        Ref<Unit> mount, rider;
    };
    Fighting fight;
};

}  // namespace cards
