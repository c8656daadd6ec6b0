// What the game asks of the player, and what it gives for it: tasks, events, the battle pass.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Main-line and daily tasks: Type the kind, Level the chapter, SubType what is counted up to UseNum.
struct Mission {
    int MissionID = 0, Level = 0;
    std::string Name;
    int Type = 0, SubType = 0;
    std::string ChapterName, ChapterReward;
    int UseNum = 0, UseId = 0;
    std::string Reward;

    TABLE("Mission", Mission, MissionID, Level, Name, Type, SubType, ChapterName, ChapterReward, UseNum, UseId, Reward)
};

// Steps of the guided main quest, of which nextid is the next.
struct MissionLeader {
    int id = 0, nextid = 0, uiIndex = 0, type = 0;
    std::string showTip;
    int MissionType = 0, UseNum = 0;
    std::string UseId;
    int Mission = 0;
    std::string story1, story2, sound1, sound2, Reward;

    TABLE("MissionLeader", MissionLeader, id, nextid, uiIndex, type, showTip, MissionType, UseNum, UseId, Mission,
          story1, story2, sound1, sound2, Reward)
};

// Reward for signing in on each Day.
struct LoginAward {
    int Day = 0;
    std::string Give, Hero, Showmodel;

    TABLE("LoginAward", LoginAward, Day, Give, Hero, Showmodel)
};

// Events; Type tells what kind of event it is.
struct Activity {
    int ActivityID = 0, Activitytype = 0;
    std::string Name, Startday;
    int Time = 0, nextID = 0, Type = 0;
    std::string StartTime, EndTime;
    int Target = 0;
    std::string Reward, ChapterText;

    TABLE("Activity", Activity, ActivityID, Activitytype, Name, Startday, Time, nextID, Type, StartTime, EndTime,
          Target, Reward, ChapterText)
};

// Tasks of the seven-day event, by Day.
struct Qitask {
    int Id = 0, Day = 0, Type = 0;
    std::string Name;
    int UseNum = 0, UseId = 0;
    std::string Reward;
    int Active = 0;

    TABLE("Qitask", Qitask, Id, Day, Type, Name, UseNum, UseId, Reward, Active)
};

// Levels of the battle pass Zlid; Zxreward 1 marks a milestone.
struct Zhanlin {
    int Id = 0, Zlid = 0, Nextzlid = 0, Exp = 0;
    std::string Ptreward, Gjreward;
    int Zxreward = 0;

    TABLE("Zhanlin", Zhanlin, Id, Zlid, Nextzlid, Exp, Ptreward, Gjreward, Zxreward)
};

// Levels of the second battle pass.
struct Zhanlintow {
    int Id = 0, Zlid = 0, Nextzlid = 0, Exp = 0;
    std::string Ptreward, Gjreward;
    int Zxreward = 0;

    TABLE("Zhanlintow", Zhanlintow, Id, Zlid, Nextzlid, Exp, Ptreward, Gjreward, Zxreward)
};

// Tasks that bring battle-pass experience.
struct Zhanlintask {
    int Id = 0, Type = 0, Subtype = 0, UseNum = 0, UseId = 0;
    std::string Desc, Reward;
    int Exp = 0;

    TABLE("Zhanlintask", Zhanlintask, Id, Type, Subtype, UseNum, UseId, Desc, Reward, Exp)
};

}  // namespace config
