// Which bodies are whole, across all endpoints.
#include "tests/game/net/messages/Messages.h"

namespace game {
namespace {

using enum ConnectID;

TEST_F(Messages, AllButThreeEndpointsHaveARow)
{
    // Collects the ids that have no row in the endpoint table, in ascending order, so a row that
    // goes missing shows up here by its id.
    std::vector<ConnectID> without;
    // The loop ends at WEB_VIEW_TICKET, so an id numbered after it would go unnoticed.
    for (int id = 0; id <= ToInt(WEB_VIEW_TICKET); id++) {
        if (!FindEndpoint(static_cast<ConnectID>(id)))
            without.push_back(static_cast<ConnectID>(id));
    }
    EXPECT_THAT(without, testing::ElementsAre(EMPTY, RAID_RELIEF, RAID_BATTLE_ASSIST));
    // An id without a row is not passed over in silence: reading even an empty list for it has to
    // leave a complaint in the log.
    EXPECT_NE(Complaint(RAID_RELIEF, "[]"), "");
}

TEST_F(Messages, SomeRepliesEndAtARefusal)
{
    // Both bodies hold nothing but a result. After a 3 the body may end, but after a 0 the reader
    // wants the next position and complains that it is missing.
    for (const ConnectID id : {MAIN_LOGIN, QUEST_END, EQUIPMENT_CREATE, EQUIPMENT_ENHANCE, EQUIPMENT_GRANT,
             EXCHANGE_EXECUTE, TRANSFER_NEW_EXECUTE, TRANSFER_EXECUTE, LINK_NEW_EXECUTE, LINK_EXECUTE, GROUP_CREATE,
             GROUP_GET, GROUP_CHAT_JOIN, LABYRINTH_MAP, LABYRINTH_QUEST_END}) {
        SCOPED_TRACE(FindEndpoint(id)->path);
        EXPECT_EQ(Complaint(id, "[3]"), "");
        EXPECT_NE(Complaint(id, "[0]"), "");
    }
}

TEST_F(Messages, EventRepliesEndOnlyAtTheLastPhase)
{
    // The same idea with the event's phase in front: 9 may stand alone, while 1 must be followed
    // by the rest.
    for (const ConnectID id : {RAID_TOP, RAID_RANKING, RAID_LIST, EVENT_POINT_TOP, EVENT_POINT_RANKING,
             EVENT_POINT_BOXLIST, EVENT_POINT_BOXEXECUTE, EVENT_POINT_BOXRESET}) {
        SCOPED_TRACE(FindEndpoint(id)->path);
        EXPECT_EQ(Complaint(id, "[9]"), "");
        EXPECT_NE(Complaint(id, "[1]"), "");
    }
    // A box reply can also end one position later. After phase 0, a 2 closes the body of
    // BOXEXECUTE, while a 1 leaves BOXRESET waiting for more.
    EXPECT_EQ(Complaint(EVENT_POINT_BOXEXECUTE, "[0, 2]"), "");
    EXPECT_NE(Complaint(EVENT_POINT_BOXRESET, "[0, 1]"), "");
}

TEST_F(Messages, TheOtherRefusalsStillNeedEveryPosition)
{
    // These replies start with a result too, but a lone 3 is not a whole body for them. An id that
    // moves between this list and the one in SomeRepliesEndAtARefusal has changed its layout.
    for (const ConnectID id :
        {UNIT_LEVELUP, UNIT_BREAK, BEAST_ENHANCE, EQUIPMENT_SELL, EQUIPMENT_EXPAND, STAMINA_ITEM, PRESENT_RECEIVE,
            QUEST_START, QUEST_SKIP, RAID_BATTLE_START, LABYRINTH_INFO, LABYRINTH_TOP, LABYRINTH_QUEST_START})
        EXPECT_NE(Complaint(id, "[3]"), "") << FindEndpoint(id)->path;
}

TEST_F(Messages, AComplaintTellsWhereTheBodyWentWrong)
{
    // `where` is the path of indices from the body down to the fault. A missing value is named by
    // the index it should have had: the second notice has three entries, so the fault is
    // [0][1][3]. A repeated key is blamed on the list around it: user 7 comes twice in
    // SUPPORT_LIST, which gives [0], and 101 twice in LOTTERY_RATE, which gives [1].
    struct {
        ConnectID id;
        std::string_view body, where;
    } const cases[]{
        {INITIAL_CREATE, "[42]", "[1]:"},
        {NOTICE_GET, R"([[[1, "a", 0, 0], [1, "b", 0]]])", "[0][1][3]:"},
        {TUTORIAL_SET, "[1.0]", "[0]:"},
        {TUTORIAL_SET, "[null]", "[0]:"},
        {BEAST_LEND, "[1, 2, 3, 4, 5]", "[5]:"},
        {BOOK_LIST, "[[], [], [[401]], []]", "[2][0]:"},
        {EVOLTREE_GET, "[1, [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]]", "[1]:"},
        {LOTTERY_RATE, "[[0, 0, 80, 17, 3], [[[101, 1.5]], [[101, 2.5]]]]", "[1]:"},
        {SUPPORT_LIST, R"([[[7, "a", 1, 0, 0], [7, "b", 1, 0, 0]], []])", "[0]:"},
        {LABYRINTH_MAP, "[0, [[1, 0, 0, false, [true, true]]], []]", "[1][0][4][2]:"},
        {EXPLORE_RESULT, "[[0, 1, 0], [0, 0], [[], [[8, 102, 40000, 1, 0, 0, 0, 0]]]]", "[2][1][0][2]:"},
        {EXPLORE_RESULT, "[[0, 1, 0], [0, 0], [[], [], [], [], [[41, 401, 0, 0, 0]]]]", "[2][4][0][5]:"},
        {UNION_ROOM_GET, R"([0, 1, 0, 0, [8, false, false, ""], [[[7, "", 0, 0, 0], [[[], [], [], [], [], [], []]]]]])",
            "[5][0][1][0]:"},
    };
    // The colon pins down the end of the path, so "[1]:" does not match a complaint about [1][0].
    for (const auto& [id, body, where] : cases)
        EXPECT_THAT(Complaint(id, body), testing::HasSubstr(std::string(where))) << body;
}

} // namespace
} // namespace game
