/*
 * Fills in requests, packs them and compares the result with the exact body expected, as bytes or
 * as the text made by Packed. The first tests cover requests written field by field, the next ones
 * those whose body departs from their fields. The rest look at what comes from the device, at a
 * request that can't be packed, at an echo read back as a reply and at what the log may show.
 */
#include "engine/device/Device.h"
#include "game/net/messages/account/InitialMessages.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/TransferMessages.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/sample/RepeatMessages.h"
#include "game/net/messages/shop/PurchaseMessages.h"
#include "game/net/messages/social/GuildMemberMessages.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/net/messages/units/UnitMessages.h"
#include "tests/game/net/messages/Messages.h"

namespace game {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

TEST_F(Messages, DescribedRequestsGoOutFieldByFieldWithTheirBasesFirst)
{
    // 0x90 is MessagePack's empty array: a request without fields still has a body.
    EXPECT_EQ(SendInitialActivate().Pack(), Bytes{0x90});

    SendQuestSkip skip;
    // Assigns the fields inherited from QuestEntry in one go. They come out before
    // skipTicketCount, the request's own field.
    static_cast<QuestEntry&>(skip) = {3, 120, 2, 301, 5'000'000'000};
    skip.skipTicketCount = 4;
    EXPECT_EQ(Packed(skip), "[3,120,2,301,5000000000,4]");

    SendGuildMemberGrant grant;
    grant.groupId = 7;
    // The id is 2^32 + 1, which would turn into 1 if it were cut to 32 bits.
    grant.userId = 4'294'967'297;
    EXPECT_EQ(Packed(grant), "[7,4294967297]");

    SendQuestEnd end;
    end.result = SendQuestEnd::Result::Defeated;
    end.newMissions = {false, true, false};
    // 0x92 opens an array of two: the result as the number 2, then 0x93, an array of three, with
    // 0xC2 for false and 0xC3 for true.
    EXPECT_EQ(end.Pack(), (Bytes{0x92, 0x02, 0x93, 0xC2, 0xC3, 0xC2}));

    // Fields that are not set are sent all the same, as 0, false or an empty list, since the
    // receiver goes by position. The flag Add goes out as 1.
    SendCoopUpdate update;
    update.statusList = {{SendCoopUpdate::Status::StateFlag::Add, 2, 3, 4, 5, 6}};
    update.damageOverTimeList = {{.type = 1, .skillId = 500, .intervalTime = 10, .time = 30, .damagePercent = 2.5}};
    EXPECT_EQ(Packed(update), "[0,0,0,0,0,0,[0,0],false,false,[[1,2,3,4,5,6]],[[1,500,10,30,2.5]],0,false,[],0]");
}

TEST_F(Messages, SomeRequestsAreTheirListsOrSpreadThem)
{
    SendUnitSell sell;
    // The list is the whole body here, with no array around it, so that selling nothing packs to
    // an empty array.
    EXPECT_EQ(Packed(sell), "[]");
    sell.sellUIds = {5, 9};
    EXPECT_EQ(Packed(sell), "[5,9]");

    SendUnitEquipList equip;
    // UNCHANGED goes out as -1 and is distinct from 0, which the second row sends in the same kind
    // of field.
    equip.dataList = {{1, 20, SendUnitEquipList::UNCHANGED}, {2, 0, 30}};
    EXPECT_EQ(Packed(equip), "[[1,20,-1],[2,0,30]]");

    SendPartySetAll party;
    // The party's number, its six units and its summon end up side by side in one flat array,
    // although the struct nests them.
    party.party = {4, {11, 12, 13, 14, 15, 16}, 301};
    EXPECT_EQ(Packed(party), "[4,11,12,13,14,15,16,301]");

    SendLabyrinthCorpsSetCorps corps;
    corps.unitElectionList = {{0, 1001, 3}, {1, 1002, 2}};
    EXPECT_EQ(Packed(corps), "[[0,1001,3],[1,1002,2],false]");

    // A single field that is an empty list, and so not the same as a body that is itself empty.
    EXPECT_EQ(Packed(SendExecuteCheck()), "[[]]");
}

TEST_F(Messages, SomeRequestsLeaveOutNestOrTurnAField)
{
    SendRaidRanking ranking;
    ranking.raidEventId = 8;
    // An unset rankingTop is left out rather than sent as 0, which makes the body one entry
    // shorter.
    EXPECT_EQ(Packed(ranking), "[8]");
    ranking.rankingTop = 21;
    EXPECT_EQ(Packed(ranking), "[8,21]");

    SendRaidBattleStart start;
    start.raidBossUniqueId = 9;
    start.partyNo = 1;
    start.supportSummonUserId = 77;
    start.supportSummonMasterId = 301;
    // The two support fields move into an array of their own, together with a third value that was
    // not set.
    EXPECT_EQ(Packed(start), "[9,1,[77,301,0]]");

    SendGuildEdit edit;
    // The approval is a number in the request but a truth value in the body, where 1 goes out as
    // false.
    edit.approval = 1;
    EXPECT_EQ(Packed(edit), R"([0,"",0,0,0,false])");

    SendUnionRoomAutoJoin join;
    // The bits become a list of numbers, each one less than the bit's index: 1, 4 and 16 are the
    // bits 0, 2 and 4, hence [-1,1,3].
    join.bit = UnionBattle::BitDifficulty{1 | 4 | 16};
    // Units keep their slots. The one at index 1 comes second, and the five empty slots are sent
    // as empty lists.
    join.party.units[1] = {101, 2, 3, 4, 5};
    join.party.support.reset();
    EXPECT_EQ(Packed(join), "[[],[-1,1,3],0,[[[],[101,2,3,4,5],[],[],[],[]],[[0,0],[]]],0]");
}

TEST_F(Messages, AccountRequestsTellTheDevice)
{
    // Has to be set before the requests are packed, as model and system go into their bodies,
    // joined by a plus sign.
    Service<Device>().model = "Phone";
    Service<Device>().system = "OS7";
    SendMainLogin login;
    login.userId = 42;
    login.loginKey = {0x01, 0x02};
    login.notificationToken = "token";
    EXPECT_EQ(Packed(login), R"([42,<0102>,"Phone+OS7",2,"token"])");
    EXPECT_EQ(Packed(SendInitialCreate()), R"(["Phone+OS7",2,""])");
    EXPECT_EQ(Packed(SendLinkActivate()), R"(["Phone+OS7",2])");
}

TEST_F(Messages, ARequestOutsideTheTableIsNotSentEmpty)
{
    // Borrows a valid id and reply, but the type itself has no description of its fields. Packing
    // must throw, or the server would get an empty body.
    struct Unlisted : Request<ConnectID::UNIT_SELL, ReceiveUnitSell> {};
    EXPECT_THROW(Unlisted().Pack(), Error);
}

TEST_F(Messages, TheEchoComesBackAsItWent)
{
    SendRepeat request;
    request.SetTestData();
    // The request and the reply share one layout, so the packed request can be read as the reply
    // without a server in between.
    const PackDocument body(request.Pack());
    EXPECT_EQ(UnPack<ReceiveRepeat>(body.Root())->ToString(),
        "ReceiveRepeat\ni=1\nf=1.23456\nd=123456789.01234\nb=True\ns=test\nnums=[0,1,2,3,]\nlist=[A,B,]\n"
        "tempClass.int=11111111,tempClass.str=tempStr\n"
        "tempClassList=[tempClass.int=222222,tempClass.str=_temp1.tempStr\n"
        "tempClass.int=333333,tempClass.str=_temp2.tempStr\n]\n");
}

TEST_F(Messages, SecretsStayOutOfTheLog)
{
    // Gathers the text of all log entries while it is in scope, those of the packing as well as
    // those of the failed reads.
    const Log::Listener listener([&](const Log::Entry& entry) { trace += entry.text; });
    SendIAPReceipt receipt;
    receipt.purchaseId = 12;
    receipt.payload = "SECRET";
    // The payload must be in the body that is sent; it is the log that has to do without it.
    EXPECT_EQ(Packed(receipt), R"([12,"SECRET"])");
    // The three bodies are unreadable on purpose, since a complaint is where a value could slip
    // into the log.
    EXPECT_NE(Complaint(ConnectID::TRANSFER_CREATE, R"(["SECRET", 1])"), "");
    EXPECT_NE(Complaint(ConnectID::LINK_CREATE, "[987654321]"), "");
    EXPECT_NE(Complaint(ConnectID::LINK_EXECUTE, R"([98765432100, "SECRET"])"), "");
    // Finding purchaseId shows that the request was logged at all, without which the other two
    // checks would prove nothing. 987654321 is also the beginning of 98765432100, so one check
    // covers both numbers.
    EXPECT_THAT(trace, AllOf(HasSubstr("purchaseId = 12"), Not(HasSubstr("SECRET")), Not(HasSubstr("987654321"))));
}

} // namespace
} // namespace game
