/*
 * Damages a player's save in many ways and checks which values are read back, whether he is told,
 * and that the stored texts are whole again afterwards. Each record lies in the database as two
 * texts and a checksum, and a copy of the whole database stands beside it. The tests save through
 * PlayerRecords, harm single texts or the closed file itself, and then read or log in again. They
 * share the open database and the collected news, so both have to be reset at the right moments.
 */
#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "engine/base/Text.h"
#include "server/login/NewRole.h"
#include "server/messages/Login.h"
#include "tests/server/ServerTest.h"

using namespace EModel;
namespace fs = std::filesystem;

namespace {

// Of a record's first text, its second, and its checksum.
std::array<std::string, 3> Places(const std::string& record) {
    // The tests rely on this order: the checksum is taken by index 2 or by back().
    return {record, record + ".copy", "checksum." + record};
}

class DamagedSave : public ServerTest {
protected:
    ~DamagedSave() override {
        // Members are destroyed only after this body, so the database has to be closed by hand
        // before its folder is removed.
        saved.reset();
        fs::remove_all(folder);
    }

    void SaveGold(int32_t gold) {
        PlayerRecords player(*saved, news);
        player.Change<PlayerBaseInfo>().Id = 0;
        player.Change<PlayerBaseInfo>().Money = gold;
        player.Save();
    }
    int32_t Gold() { return PlayerRecords(*saved, news).Get<PlayerBaseInfo>().Money; }

    // A rich player, also in records that no login needs.
    void BeRich() {
        // The tables have to be there before the role is made and before the loop over the items.
        tables.LoadAllConfig();
        PlayerRecords player(*saved, news);
        CreateRole(player, "金老板", {});
        for (const config::Item& item : tables.ItemDict) {
            if (item.Type == 2 && item.ID % 10 == 1) AddItem(player, item.ID, 1);
        }
        player.Change<PlayerTechInfo>().TechList = {{.TechId = 1, .TechLv = 3}};
        player.Change<ExchangeCode>().ExchangeId = 7;
        player.Save();
        LogIn();
    }
    // As the game does it. Gives what he is told.
    std::vector<std::string> LogIn() {
        SessionComponent server(*saved, AllHandlers());
        const auto answer = server.Call(C2G_LoginGateGame());
        server.Update();
        EXPECT_EQ(answer.GetResult().Error, 0);
        // The copy is renewed after the login, so a test can tell with GetOlderText whether damage
        // has slipped into it.
        saved->KeepCopy();
        return server.TakeNews().notices;
    }
    std::map<std::string, std::string> Texts() const {
        std::map<std::string, std::string> texts;
        for (const char* record : records) {
            for (const std::string& place : Places(record)) texts[place] = saved->GetText(place);
        }
        return texts;
    }

    static constexpr std::array records{"PlayerBaseInfo", "PlayerHeroInfo",     "PlayerItemInfo", "PlayerShopInfo",
                                        "PlayerMailInfo", "PlayerOneEventInfo", "PlayerTechInfo", "ExchangeCode"};
    // The process number keeps test programs that run at the same time apart. This field must stay
    // above the next one, whose initial value is built from it.
    const fs::path folder = fs::temp_directory_path() / fmt::format("damaged-save-{}", getpid());
    std::optional<engine::Preferences> saved{folder / "game.db"};
};

}  // namespace

TEST_F(DamagedSave, OneFlippedBitCostsNothingAndSpoilsNoCopy) {
    BeRich();
    const auto whole = Texts();
    // The fixed seed repeats the same damage on every run, so a failure can be reproduced.
    std::mt19937 random(1);
    // 8 records and 3 places have no common divisor, so 24 rounds meet every pair once, and 112
    // rounds go through all of them more than four times.
    for (size_t round = 0; round < 112; ++round) {
        const bool first = round % 3 == 0;
        const std::string place = Places(records[round % records.size()])[round % 3];
        std::string text = whole.at(place);
        ASSERT_NE(text, "") << place;
        const size_t at = random() % text.size();
        // The shift binds more tightly than the xor, so exactly one bit of the character changes.
        text[at] = static_cast<char>(text[at] ^ 1 << random() % 8);
        saved->SetText(place, text);

        SCOPED_TRACE(fmt::format("{} at {}", place, at));
        // The player hears only of damage to a first text; a second text or a checksum is mended
        // in silence.
        EXPECT_EQ(LogIn().size(), first ? 1u : 0u);
        // The login has to restore everything, since the next round adds its damage to the same
        // database.
        ASSERT_TRUE(Texts() == whole);
        for (const auto& [key, good] : whole) ASSERT_TRUE(saved->GetOlderText(key) == good) << key;
    }
}

TEST_F(DamagedSave, OneDamagedBlockCostsNothing) {
    BeRich();
    {
        PlayerRecords player(*saved, news);
        player.LoadAll();
        // These changes come after the copy was made at login. If the older copy were served
        // below, the comparison with the newest texts would fail.
        player.Change<PlayerItemInfo>().Items.front().ItemNum += 1;
        player.Change<PlayerOneEventInfo>();
        player.Change<PlayerBaseInfo>().Money += 1;
        player.Save();
    }
    const auto newest = Texts();
    // The file must be closed before it is copied and overwritten.
    saved.reset();
    const fs::path file = folder / "game.db", whole = folder / "whole";
    const auto copy = [](const fs::path& from, const fs::path& to) {
        for (const char* part : {"", ".lock"})
            fs::copy_file(from.string() + part, to.string() + part, fs::copy_options::overwrite_existing);
    };
    copy(file, whole);
    constexpr size_t block = 4096;
    for (size_t at = 0; at < fs::file_size(whole); at += block) {
        // A page's first block says where all others belong.
        if (at / block % 4 == 1 || at / block % 4 == 2) continue;
        SCOPED_TRACE(at / block);
        copy(whole, file);
        // Opening for reading and writing keeps the rest of the file, which writing alone would
        // empty. The temporary stream closes at the end of the statement, before the database is
        // opened again.
        std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(static_cast<std::streamoff>(at))
            << std::string(block, '\0');
        saved.emplace(file);
        PlayerRecords(*saved, news).LoadAll();
        EXPECT_TRUE(Texts() == newest);
        EXPECT_LE(saved->FoundDamage(), engine::Preferences::Damage::Mended);
        saved.reset();
    }
}

TEST_F(DamagedSave, ASaveWithoutChecksumsStaysAsItIsAndGetsThem) {
    BeRich();
    const auto whole = Texts();
    for (const char* record : records) saved->Delete(Places(record).back());
    EXPECT_THAT(LogIn(), testing::IsEmpty());
    // The older texts include the checksums, so equality also shows that the login wrote them
    // anew.
    EXPECT_TRUE(Texts() == whole);
}

TEST_F(DamagedSave, TheLikeliestTextServes) {
    // He has 500 gold. "Stale" is a checksum that an older version of the game has left as it was.
    enum Harm { None, Lost, Cut, Name, Number, Stale };
    // Zero stands for a case without a copy: the file is deleted before the read.
    constexpr int noCopy = 0;
    const struct {
        Harm first, second, checksum;
        // The gold that the copy holds, and the gold that the read has to give.
        int32_t inCopy, gold;
        bool told;
    } cases[] = {
        {Name, None, None, 100, 500, true},
        {Number, None, None, 100, 500, true},
        {Lost, None, None, 100, 500, true},
        {None, Number, None, 100, 500, false},
        {None, Lost, None, 100, 500, false},
        {None, None, Cut, 100, 500, false},
        {None, None, Stale, 100, 500, false},
        // Two at once: the copy of all is surer than a text against which the checksum speaks.
        {Number, Name, None, 100, 100, true},
        {Cut, Number, None, 100, 100, true},
        {Lost, Lost, None, 100, 100, true},
        {Number, None, Stale, 500, 500, true},
        {Name, None, Cut, noCopy, 500, true},
        {None, Lost, Cut, noCopy, 500, false},
        {Cut, Cut, None, noCopy, 0, true},
        // Saves from before there were checksums.
        {None, None, Lost, 100, 500, false},
        {None, Lost, Lost, 100, 500, false},
        {Cut, None, Lost, 100, 500, true},
        {Name, None, Lost, 100, 500, true},
        {Number, None, Lost, 500, 500, true},
        {None, Number, Lost, 100, 500, true},
        {Cut, Cut, Lost, 100, 100, true},
    };
    const auto places = Places("PlayerBaseInfo");
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        // The order builds the case: the checksum made for 100 is put aside as the stale one, then
        // the copy is made with its own gold, and last 500 becomes the newest state.
        SaveGold(100);
        const std::string stale = saved->GetText(places[2]);
        SaveGold(c.inCopy);
        saved->KeepCopy();
        if (c.inCopy == noCopy) fs::remove(folder / "game.db.copy");
        SaveGold(500);
        const auto harm = [&](const std::string& place, Harm how) {
            const std::string text = saved->GetText(place);
            if (how == Lost) saved->Delete(place);
            if (how == Cut) saved->SetText(place, text.substr(0, 5));
            if (how == Name) saved->SetText(place, engine::Replaced(text, "\"Money\"", "\"Monex\""));
            // The text stays well formed and the number believable, so only a comparison with
            // another source can reveal this harm.
            if (how == Number) saved->SetText(place, engine::Replaced(text, ": 500", ": 400"));
            if (how == Stale) saved->SetText(place, stale);
            return saved->GetText(place);
        };
        const std::string texts[] = {harm(places[0], c.first), harm(places[1], c.second)};
        harm(places[2], c.checksum);

        // Drops earlier notices, so that only those of the next read are counted.
        news = {};
        // In the case of Number, None and Stale, for example, the first text says 400, the second
        // 500, and the checksum belongs to 100. The copy agrees with the second text, and 500 is
        // expected.
        EXPECT_EQ(Gold(), c.gold);
        EXPECT_EQ(news.notices.size(), c.told ? 1u : 0u);
        for (size_t i = 0; i < 2; ++i) {
            // A text that was missing, or that the read left in place, needs no rescue.
            if (texts[i].empty() || texts[i] == saved->GetText(places[i])) continue;
            EXPECT_EQ(saved->GetText(places[i] + ".damaged"), texts[i]) << "nothing is thrown away";
        }

        // It is as safe as ever.
        fs::remove(folder / "game.db.copy");
        // Without the copy, what the read has left in the database must be enough to bear one more
        // harm.
        harm(places[0], Number);
        EXPECT_EQ(Gold(), c.gold);
    }
}

TEST_F(DamagedSave, AFirstTextThatARepairRescuedIsNotOutvotedByWhatCameFromTheCopy) {
    BeRich();
    {
        PlayerRecords player(*saved, news);
        player.Change<PlayerItemInfo>().Items.front().ItemNum += 1;
        player.Save();
    }
    const auto [first, second, checksum] = Places("PlayerItemInfo");
    const std::string newest = saved->GetText(first);
    // As when they lay on the damaged page.
    saved->Delete(second);
    saved->Delete(checksum);
    saved.reset();
    // The length is given because the bytes begin with zeros, at which a plain string would end.
    std::fstream(folder / "game.db").seekp(36).write("\0\0\1\0", 4);  // the number of free pages
    saved.emplace(folder / "game.db");
    // If the damage went unnoticed here, the checks below would prove nothing about a repair.
    ASSERT_EQ(saved->FoundDamage(), engine::Preferences::Damage::Mended);

    LogIn();
    // The copy is older than this text, so the login must neither replace it nor fill the second
    // place from the copy.
    EXPECT_TRUE(saved->GetText(first) == newest);
    EXPECT_TRUE(saved->GetText(second) == newest);
}
