/*
 * Checks that each outer message has its fixed number and survives being written and read, and
 * that arbitrary bytes lead to a message or a refusal. The numbers follow from the order in
 * OUTER_MESSAGES, so inserting a message there moves all that come after it.
 */
#include <gmock/gmock.h>

#include <random>

#include "engine/base/Bytes.h"
#include "server/messages/AllMessages.h"
#include "server/session/ProtobufHelper.h"
#include "server/session/ProtobufPacker.h"
#include "server/state/OtherPlayers.h"

using namespace EModel;
using testing::ElementsAre;

TEST(Messages, HaveNumbersAndComeBackWhole) {
    const ProtobufPacker packer;
    // Raised before its first use, so numbers run from 101 to 351.
    uint16_t opcode = 100;
    int answers = 0;
    std::mt19937 dice(3);
    const auto check = [&]<class T>(const char* name, const T& message) {
        ++opcode;
        EXPECT_EQ(packer.GetOpcode(typeid(T)), opcode) << name;
        EXPECT_EQ(*OpcodeTypeComponent::GetType(opcode), typeid(T)) << name;
        if constexpr (requires { typename T::Response; }) {
            // An answer's number comes right after its request's, so the two must stay neighbours
            // in the list.
            EXPECT_EQ(static_cast<uint16_t>(T::Opcode), opcode) << name;
            EXPECT_EQ(packer.GetOpcode(typeid(typename T::Response)), opcode + 1) << name;
        }
        answers += packer.ResponseOf(message) != nullptr;
        // Whatever comes is read or refused.
        for (int i = 0; i < 40; ++i) {
            std::string bytes(dice() % 12, '\0');
            // Three bytes in four stay below 16, which often look like field tags and short
            // lengths and so get deeper into the reader than pure chance would.
            for (char& byte : bytes) byte = static_cast<char>(dice() % 4 ? dice() % 16 : dice());
            try {
                const auto read = packer.DeserializeFrom(opcode, bytes);
                // What was read must also be writable and readable again. An exception of another
                // type isn't caught here and fails the test.
                packer.DeserializeFrom(opcode, packer.SerializeTo(read));
            } catch (const std::invalid_argument&) {
            }
        }
    };
#define MESSAGE(name) check(#name, name());
    OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
    EXPECT_EQ(opcode, 351);
    EXPECT_EQ(answers, 108);
    EXPECT_EQ(packer.GetOpcode(typeid(int)), 0);
    EXPECT_EQ(OpcodeTypeComponent::GetType(352), nullptr);

    PlayerHeroData hero{
        .HeroLv = -1, .EquipList = {5, -5'000'000'000}, .CurrentJob = HeroJobInfo{}, .HasJobs = {{}, {.Rank = 2}}};
    // Covers negative and very large numbers, an empty job beside a missing one, and a hero with
    // nothing set.
    const PlayerFightData fight{.UserId = 1LL << 62, .HeroList = {hero, {}}, .NickName = "阿木"};
    EXPECT_EQ(ToJson(ProtobufHelper::FromBytes<PlayerFightData>(ProtobufHelper::ToBytes(fight))), ToJson(fight));
    const M2C_PathfindingResult path{.X = -0.5f, .Xs = {1.25f, 0, 3}};
    EXPECT_EQ(ToJson(ProtobufHelper::FromBytes<M2C_PathfindingResult>(ProtobufHelper::ToBytes(path))), ToJson(path));
    // RpcId is field 90, and a list may also come entry by entry.
    C2G_HeroUpRank request{.HeroId = 7};
    request.RpcId = 3;
    // The tag is 90 * 8 = 720, in protobuf's variable length D0 05, followed by 3. HeroId comes
    // after it as 08 07, although its field number is lower.
    EXPECT_EQ(engine::ToHex(ProtobufHelper::ToBytes(request)), "D005030807");
    // Field 4 comes as the single entries 1 and 2, then packed as 3 and 4, then packed and empty;
    // all are joined in order.
    EXPECT_THAT(ProtobufHelper::FromBytes<KingData>(engine::HexToBytes("200120022202030422000805")).CardGroup,
                ElementsAre(1, 2, 3, 4));
}
