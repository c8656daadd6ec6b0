// Words, names, pictures and constants that the whole game asks for by key or by number.
#pragma once

#include "config/rows/Row.h"

namespace config {

// Rules and help texts by number: Value1 a number, Value2 a list or a text to show, Detail a text to show.
struct GlobalSet {
    int ID = 0, Value1 = 0;
    std::string Value2, Detail;

    TABLE("GlobalSet", GlobalSet, ID, Value1, Value2, Detail)
};

// The game's constants by number: Ids a number, Ids1 and Ids2 a number, a list or a text to show;
// notes tells the designer what the row is for.
struct configuration {
    int ID = 0;
    float Ids = 0;
    std::string Ids1, Ids2, notes;

    TABLE("configuration", configuration, ID, Ids, Ids1, Ids2, notes)
};

// Texts to show by key. Only simplified Chinese (Zhcn) is filled.
struct Language {
    std::string Keyid, Zhcn, Zhtw, Eng;

    TABLE("Language", Language, Keyid, Zhcn, Zhtw, Eng)
};

// A word or phrase that names and messages may not contain.
struct Pingbizi {
    std::string des;

    TABLE("Pingbizi", Pingbizi, des)
};

// Parts of random names: Boyname1 + Boyname2, Girname1 + Girname2.
struct RandName {
    std::string Boyname1, Boyname2, Girname1, Girname2;

    TABLE("RandName", RandName, Boyname1, Boyname2, Girname1, Girname2)
};

// Parts of the names of computer opponents.
struct RonotName {
    std::string Boyname1, Boyname2, Girname1, Girname2;

    TABLE("RonotName", RonotName, Boyname1, Boyname2, Girname1, Girname2)
};

// Sounds of the card battle by number.
struct Audiofiel {
    int Id = 0;
    std::string Audio;

    TABLE("Audiofiel", Audiofiel, Id, Audio)
};

// Portraits a player can choose for the profile.
struct Portrait {
    int TouXiangId = 0;
    std::string Name, Icon;
    int Price = 0;

    TABLE("Portrait", Portrait, TouXiangId, Name, Icon, Price)
};

// Pictures and texts of the tutorial, step by step.
struct Guide {
    int id = 0;
    std::string pic;
    int type = 0;
    std::string language;

    TABLE("Guide", Guide, id, pic, type, language)
};

// The level or stage that opens each function of the game.
struct Unlock {
    int Id = 0, Functionid = 0;
    std::string Unlocklv;
    int Unlockstage = 0;

    TABLE("Unlock", Unlock, Id, Functionid, Unlocklv, Unlockstage)
};

// Figures that walk around by themselves. No table of them yet.
struct UnitConfig {
    int64_t Id = 0;
    std::string Name, Desc;
    int Position = 0, Height = 0, Weight = 0;

    TABLE("UnitConfig", UnitConfig, Id, Name, Desc, Position, Height, Weight)
};

// The servers a networked game could choose from; this one runs alone and asks none.
struct ServerList {
    int Id = 0;
    std::string Ip, Name;
    int State = 0, Recommend = 0, IsNew = 0, Post = 0, PostNum = 0, CZPost = 0;

    TABLE("ServerList", ServerList, Id, Ip, Name, State, Recommend, IsNew, Post, PostNum, CZPost)
};

}  // namespace config
