// The replies about other players: profiles, friends, guilds and rankings.
#include "game/net/messages/events/PowerRankingMessages.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/net/messages/social/BlacklistMessages.h"
#include "game/net/messages/social/GuildChatMessages.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "tests/game/net/messages/Messages.h"

namespace game {
namespace {

using testing::FieldsAre;

TEST_F(Messages, BlockedPlayersAndApplicantsKeepAllBitsOfTheirIds)
{
    // The ids are a small one, the first above the signed 32-bit range, and 2^32 + 1, which would
    // arrive as 1 if its upper half were lost.
    for (const int64_t id : {int64_t{7}, int64_t{2'147'483'648}, int64_t{4'294'967'297}}) {
        const std::string body = fmt::format(R"([[{}, "a", 30, [], 1500, 101, 301, 4, 2, 11, 12, 9000]])", id);
        // Both lists share this row. The empty array stands where the comment belongs and is not
        // read, so it does no harm. The 2 becomes OTHERS.
        const auto user = FieldsAre(id, 301, 4, "a", 30, 11, 12, 9000, 1500, 101, Relevance::OTHERS);
        EXPECT_THAT(*Read<SendBlacklist>(body).blacklist.at(0), user);
        EXPECT_THAT(*Read<SendGuildRequestApplyList>(body).userParamList.at(0), user);
    }
}

TEST_F(Messages, AnEmptyBodyMeansNoSuchPlayer)
{
    // Read raises if a body is unreadable, so this also shows that an empty one is valid and
    // simply has no result.
    EXPECT_FALSE(Read<SendFriendFindById>("[]").result);
    const auto found = Read<SendFriendFindById>(R"([[7, "a", 30, "hi", 1500, 101, 301, 4, 1, 11, 12, 9000], 0])");
    EXPECT_TRUE(found.result);
    UserBannerParam row;
    // Set turns the user found into a banner's row, which has no place for the comment "hi". The
    // relation 1 becomes FRIEND.
    row.Set(found.user);
    EXPECT_THAT(row, FieldsAre(7, 301, 4, "a", 30, 11, 12, 9000, 1500, 101, Relevance::FRIEND));
}

TEST_F(Messages, AProfilesUnitsGoToTheirSlots)
{
    // `slot` is the end of the second unit's row, with its comma, so that it can also be left out.
    // The first unit has slot 3.
    const auto body = [](std::string_view slot) {
        return fmt::format(R"([7, "a", 30, "hi", 1, 0, 1500, 2, [101, 1, 0, 0, 0, 401, 3, 10, 0, [1, []]],
            [[102, 1, 0, 0, 0, 0, 0, 0, 0, [1, []], 3], [103, 1, 0, 0, 0, 0, 0, 0, 0, [2, [true]]{}]],
            [[301, 4]], []])",
            slot);
    };
    const auto profile = Read<SendProfileGet>(body(", 3"));
    EXPECT_THAT(std::tie(profile.partner.weaponAbilityId, profile.partner.weaponStrength), FieldsAre(3, 10));
    // Slots count from 1, so slot 3 is index 2. Both units claim it here, and the later one, 103,
    // stays. Slots that nobody claims have the id 0.
    EXPECT_THAT(std::tie(profile.party[0].unitMId, profile.party[2].unitMId), FieldsAre(0, 103));
    EXPECT_THAT(std::tie(profile.lend[0].summonMId, profile.lend[1].summonMId), FieldsAre(301, 0));
    // A row without a slot and one with slot 7 make the whole profile unreadable.
    for (const char* slot : {"", ", 7"})
        EXPECT_NE(Complaint(ConnectID::PROFILE_GET, body(slot)), "");
}

TEST_F(Messages, OnlyEventTitlesHaveASecondValue)
{
    // The outer index stands for the type of title. All rows have three numbers, but the third is
    // kept for EVENT alone, and the normal title shows 0 in its place.
    const auto titles = Read<SendDegreeList>("[[[1, 2, 3]], [], [[4, 5, 6]]]").dicDegree;
    EXPECT_THAT(*titles.At(DegreeType::NORMAL).at(0), FieldsAre(1, 2, 0));
    EXPECT_TRUE(titles.At(DegreeType::BATTLE).empty());
    EXPECT_THAT(*titles.At(DegreeType::EVENT).at(0), FieldsAre(4, 5, 6));
}

TEST_F(Messages, AGuildHasAShortAndAFullLayout)
{
    // The short layout has no entries for three of the numbers, which therefore show the defaults
    // 1, 5 and 9, nor for the members, whose list is empty. The closing 1 makes the player the
    // Leader.
    const auto row =
        Read<SendGuildList>(R"([[5, 2, 301, 12, "guild", "master", "hi", false, 9000, 1]])").infoDataList.at(0);
    EXPECT_THAT(row,
        FieldsAre(5, KindParam::Category::Summon, 301, "guild", 12, "master", 1, 5, 9, false, "hi", testing::IsEmpty(),
            GroupMyselfState::Leader, 9000, false));

    // The full layout puts the name before the emblem and brings the three numbers along, here 2,
    // 6 and 10. It lacks the 9000 of the short one, so that field stays 0.
    const auto full = Read<SendGuildGet>(R"([0, [5, "guild", 2, 301, 12, "master", 2, 6, 10, false, "hi", 3, true,
        [[7, "a", 30, null, 1500, 101, 301, 4, 1, 11, 12, 9000, 0]]]])")
                          .infoData;
    EXPECT_THAT(full,
        FieldsAre(5, KindParam::Category::Summon, 301, "guild", 12, "master", 2, 6, 10, false, "hi", testing::SizeIs(1),
            GroupMyselfState::Other, 0, true));
    // The member's comment is null and has no field to go to. The closing 0 is the member's rank,
    // Master.
    EXPECT_THAT(full.memberList.at(0),
        FieldsAre(7, "a", 30, 1500, 101, 301, 4, Relevance::FRIEND, 11, 12, 9000, GroupMyselfState::Master));
}

TEST_F(Messages, TheChatsHistoryIsNumberedAndDated)
{
    // The two dates differ in their separators and in whether single digits are padded; both forms
    // have to be understood.
    const auto chat = Read<SendGuildChatJoin>(R"([0, [[-1, 0, "", 0, 0, "welcome", "2018/2/9 9:05:00"],
        [7, 123, "a", 101, 4, null, "2018-02-10 23:59:58"]], "guild"])")
                          .chatParamList;
    // The index is the message's place in the history. It is not taken from the row, which begins
    // with 7.
    EXPECT_EQ(chat.at(1)->chatIndex, 1);
    EXPECT_EQ(chat.at(0)->date, (DateTime{2018, 2, 9, 9, 5, 0}));
    EXPECT_EQ(chat.at(1)->date, (DateTime{2018, 2, 10, 23, 59, 58}));
}

TEST_F(Messages, RowsOnTheOwnPlaceAreMarked)
{
    // All rows carry the same user id, 7, and differ in their place alone, so a mark can't come
    // from the id.
    const auto row = [](int place) { return fmt::format(R"([{}, 9000, 7, "a", 30, 101, 1, 0])", place); };
    // The own row is on place 2, and the list has the places 1, 2 and 2. Both rows on place 2 are
    // marked, as players can share a place. The leading 3 is the phase PRIVATE.
    const auto ranking =
        Read<SendTotalPowerRanking>(fmt::format("[3, {0}, [{1}, {0}, {0}], [12, 1500, 1600]]", row(2), row(1))).param;
    EXPECT_TRUE(ranking.self.isSelf);
    EXPECT_THAT(
        std::tie(ranking.listRank.at(0)->isSelf, ranking.listRank.at(1)->isSelf, ranking.listRank.at(2)->isSelf),
        FieldsAre(false, true, true));
    EXPECT_THAT(ranking.info, FieldsAre(BattlePowerRankingNetParam::Phase::PRIVATE, 12, 1500, 1600));
}

} // namespace
} // namespace game
