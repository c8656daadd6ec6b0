// The two ways to play a stage, side by side: out into the maze, or at home in the castle with king and cards. Neither
// shall be so much easier or quicker that players leave the other alone.
#pragma once

#include <cstdint>
#include <map>

enum class Way { Maze, Castle };

struct Played {
    int stars = 0;  // 0 when it was lost
    double minutes = 0;
    double level = 0;  // of his heroes or cards at home, on average
};

// A card run with what the player who is logged in owns, played with good sense. Its minutes are those of the fights at
// plain speed, and what somebody needs to read and decide. Privileges hold until the game ends, and a defeat leads to
// them: so he has them when he tries again.
Played HoldCastle(int stageId, uint32_t seed, bool privileged);

class BothWays {
public:
    void Add(int stageId, Way way, const Played& played);
    // A line for each stage, then for every ten.
    void Print() const;

private:
    struct Sum {
        int tries = 0, won = 0, stars = 0;
        double minutes = 0, levels = 0;

        void Add(const Sum& other);
    };
    struct Row {
        int energy = 0, gold = 0;  // what a try costs and a victory brings; the same in both ways
        Sum ways[2];
    };
    static void Print(const char* name, int stage, const Row& row);

    std::map<int, Row> stages_;
};
