/*
 * Works out which skills or soldiers a hero's jobs and ranks have taught him, and gives a hero his
 * first job and first choices. Lessons picks the columns to read, so one walk through the tables
 * serves both skills and soldiers. The callers pass the tables in; nothing is looked up globally
 * here.
 */
#include "server/heroes/Learnt.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace EModel {
namespace {

// In the cells of the tables, "0" stands for nothing.
void AddIds(std::vector<int>& ids, std::string_view cell) {
    if (cell.empty() || cell == "0") return;
    for (const int id : engine::ParseInts(cell, '|')) ids.push_back(id);
}

}  // namespace

std::vector<int> Learnt(const config::Creature& row, const std::vector<HeroJobInfo>& taken,
                        const std::vector<config::Career>& jobs, const std::vector<config::CareerLv>& ranks,
                        const Lessons& lessons) {
    std::vector<int> ids;
    const auto add = [&](int64_t jobId, std::string config::Career::*cell) {
        const auto job = std::ranges::find(jobs, jobId, &config::Career::CareerId);
        if (job != jobs.end()) AddIds(ids, (*job).*cell);
    };
    add(engine::ParseInt(row.InitCareer), lessons.atFirst);
    for (const HeroJobInfo& job : taken) {
        add(job.JobId, lessons.byJob);
        for (const config::CareerLv& rank : ranks) {
            // A rank teaches from the moment it is reached: with Rank 3, the rows with Type1 1, 2
            // and 3 count.
            if (rank.CareerId == job.JobId && rank.Type1 <= job.Rank && rank.*lessons.byRank != 0)
                ids.push_back(rank.*lessons.byRank);
        }
    }
    return ids;
}

void BeginFirstJob(PlayerHeroData& hero, const config::Creature& row, const std::vector<config::Career>& jobs) {
    if (hero.StarLevel < 1) hero.StarLevel = std::max(row.Star, 1);
    if (hero.HasJobs.empty()) hero.HasJobs.push_back({.JobId = static_cast<int32_t>(engine::ParseInt(row.InitCareer))});
    if (!hero.CurrentJob) hero.CurrentJob = hero.HasJobs.front();
    const auto job = std::ranges::find(jobs, hero.HasJobs.front().JobId, &config::Career::CareerId);
    // Star and job stay as set above, but without a row there is nothing to choose from.
    if (job == jobs.end()) return;
    const auto choose = [](std::vector<int32_t>& chosen, const std::string& known, size_t most) {
        if (!chosen.empty()) return;
        AddIds(chosen, known);
        // Fills up with 0 or cuts off: "11|12" with three slots becomes 11, 12, 0.
        chosen.resize(most);
    };
    choose(hero.Skills, job->InitSkill, skillSlots);
    choose(hero.Solders, job->InitTroop, 1);
}

int OpenSoldierPlaces(const config::configuration& places, int heroLevel) {
    // With "1:1,2:10,3:20", a hero of level 12 has reached 1 and 10 but not 20, which makes 2.
    return static_cast<int>(std::ranges::count_if(engine::Split(places.Ids1, ','), [=](std::string_view place) {
        return engine::ParseInts(place, ':').at(1) <= heroLevel;
    }));
}

}  // namespace EModel
