/*
 * Checks how a player borrows another's summon as support and lends out their own. The first tests
 * give made-up offers to the candidate list and look at its order. The page tests open the choice
 * for one kind of battle through a cookie, tap their way through and compare the page, the model
 * and the requests the server received. For a union battle the player must sit in a room first,
 * and leaving the page also means leaving that room.
 */
#include "game/party/support/MainSupportSummonSelect.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/party/support/MainLendingChange.h"
#include "game/party/support/MainSupportSummonSelectNode.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/UnionRooms.h"

namespace game {
namespace {

using enum ElementParam::Element;
using enum FriendShip;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Keeps the order of the offers, since the tests compare it.
std::vector<int64_t> LendersOf(const std::vector<SupportParam>& offers)
{
    std::vector<int64_t> ids;
    for (const SupportParam& offer : offers)
        ids.push_back(offer.user.userPublicId);
    return ids;
}

using SupportOffers = Game;

TEST_F(SupportOffers, AreOrderedFilteredAndClearedOfNonsense)
{
    constexpr int RARE = 1, COMMON = 31;
    SupportList::Data data;
    // Enters the lender and the summon under the same id. Both are needed, as the lists are
    // separate and an offer without a known user is dropped.
    const auto offer = [&](int64_t id, ElementParam::Element element, FriendShip ship, int64_t login, int summon) {
        data.userList.Add(id, std::make_shared<SupportList::User>(SupportList::User{id, "", 1, ship, login}));
        data.summonInfoList[element].emplace_back(new SupportList::SummonInfo{id, summon, 0});
    };
    offer(1, FIRE, OTHERS, 900, RARE);
    // Entered before 2, with the same standing, login and summon, so that the order 2, 3 can come
    // only from the ids.
    offer(3, FIRE, FRIEND, 100, COMMON);
    offer(2, FIRE, FRIEND, 100, COMMON);
    offer(4, FIRE, FRIEND, 100, RARE);
    offer(5, FIRE, FRIEND, 200, COMMON);
    offer(6, FIRE, GROUP, 0, COMMON);
    offer(7, DARK, FRIEND_AND_GROUP, 0, 28);
    offer(8, WATER, OTHERS, 0, 3);
    offer(9, WATER, OTHERS, 0, 404);
    offer(10, ElementParam::Element(9), OTHERS, 0, 3);
    // No user 11 exists. Offer 9 has an unknown summon and offer 10 an element out of range, and
    // all three must vanish.
    data.summonInfoList[WATER].emplace_back(new SupportList::SummonInfo{11, 3, 0});

    const SupportCandidates candidates(data, FIRE);
    const auto all = SupportCandidates::ALL_ELEMENTS;
    // Group members come before friends and friends before others, whatever their login. Among the
    // friends the latest login leads with 5, then the rarer summon with 4, then the lower id.
    EXPECT_THAT(LendersOf(candidates.ListSupportParam(FIRE, OTHERS)), ElementsAre(6, 5, 4, 2, 3, 1));
    // The water offer leads although its lender is a stranger, so standing does not decide between
    // elements. The fire offers keep the order they had alone.
    EXPECT_THAT(LendersOf(candidates.ListSupportParam(all, OTHERS)), ElementsAre(8, 7, 6, 5, 4, 2, 3, 1));
    // OTHERS lets everybody through. FRIEND and GROUP both include lender 7, who is both, and the
    // combined value takes whoever is at least one of the two.
    EXPECT_THAT(LendersOf(candidates.ListSupportParam(all, FRIEND)), ElementsAre(7, 5, 4, 2, 3));
    EXPECT_THAT(LendersOf(candidates.ListSupportParam(all, GROUP)), ElementsAre(7, 6));
    EXPECT_THAT(candidates.ListSupportParam(all, FRIEND_AND_GROUP), SizeIs(6));
    EXPECT_THAT(candidates.ListSupportParam(WIND, OTHERS), IsEmpty());
    // The lender at the head of the fire list. Without offers the result is null.
    EXPECT_EQ(candidates.RandomSupport()->user.userPublicId, 6);
    EXPECT_EQ(SupportCandidates({}, FIRE).RandomSupport(), nullptr);
}

TEST_F(SupportOffers, TellHowLongAgoTheLenderWasSeen)
{
    // Times are rounded down: 3599 seconds are still 59 minutes. A login that lies 500 seconds
    // ahead counts as 0 minutes, and from 604,800 seconds, which is 7 days, the text stops
    // counting.
    for (const auto& [seconds, words] : {std::pair{-500, "0分"}, {59, "0分"}, {3599, "59分"}, {3600, "1時間"},
             {86'399, "23時間"}, {604'799, "6日"}, {604'800, "7日以上"}}) {
        EXPECT_EQ(MainSupportSummonSelectNode::LastLoginTimeToString(startTime - seconds),
            fmt::format("最終ログイン：　{}前", words));
    }
}

class SupportPage : public MainScene {
protected:
    void Choose(SupportType type = SupportType::QUEST)
    {
        if (type == SupportType::UNION) {
            SeatInRoom(server, false, {2});
            MainUnion::Get(Pages()).CallStatusAPI(Pages());
        }
        // Read after the status call, which follows the seating, so that it is the number of the
        // room just joined.
        const int64_t room = MainUnion::Get(Pages()).roomData.sessionId;
        // The page takes its task from the cookie, so it must be set before the page opens.
        SupportSummonSelectCookie::Set({.id = OTHER_BLANK_PAGE, .type = type, .uSessionId = room, .isHistory = true});
        Open(SubPage::SupportSummonSelect);
    }

    void Press(std::string_view name)
    {
        TapNamed(name);
        Settle();
    }

    static std::vector<int64_t> Lenders() { return LendersOf(Page<MainSupportSummonSelect>().shown); }
};

TEST_F(SupportPage, AChoiceLeadsOnAndAReturnAsksNothing)
{
    Choose();
    Press("Light");
    TapText("ソラノ　Rank 87");
    Settle();
    const Party::Support support = Model().party.support;
    EXPECT_EQ(std::tuple(support.masterId, support.arousal, support.userId, support.isFriend, support.isGroupMember),
        std::tuple(27, 40, 2, true, true));
    EXPECT_EQ(Pages().GetCurrentPageId(), OTHER_BLANK_PAGE);

    Pages().SetPageBefore();
    Settle();
    // The light element is still chosen, and the list comes from the first request.
    EXPECT_THAT(Lenders(), ElementsAre(2));
    EXPECT_THAT(server.Requests("/support/list"), SizeIs(1));

    Press("Back");
    Choose(SupportType::RAID);
    EXPECT_GT(Lenders().size(), 1) << "each kind of battle has its own element";
}

TEST_F(SupportPage, TheFilterGoesRoundAndIsSaved)
{
    // The filter has four steps. The press under Earth leads to the first, which the restart keeps
    // and which shows lenders 3 and 1. The next leaves 3, and two more come round to the full
    // list.
    Choose();
    Press("Earth");
    Press("Filter");
    EXPECT_TRUE(Sees("借りられる神獣がいない"));

    Restart();
    Choose();
    Press("Fire");
    EXPECT_THAT(Lenders(), ElementsAre(3, 1));
    Press("Filter");
    EXPECT_THAT(Lenders(), ElementsAre(3));
    Press("Filter");
    Press("Filter");
    EXPECT_THAT(Lenders(), ElementsAre(3, 1, 5, 7));
}

TEST_F(SupportPage, GoingBackFromAJoinedRoomLeavesItAlsoAtMidnight)
{
    for (const bool isNewDay : {false, true}) {
        SCOPED_TRACE(isNewDay);
        Choose(SupportType::UNION);
        // Forgets the requests made while joining, so that the paths below come from going back.
        server.ForgetRequests();
        if (isNewDay)
            server.StartNewDay();
        Press("Back");
        // Other requests are allowed, as a new day may bring its own.
        EXPECT_THAT(server.Paths(), testing::IsSupersetOf({"/room/setSupport", "/room/leave"}));
        EXPECT_EQ(SupportSummonSelectCookie::Get().uSessionId, 0);
        EXPECT_FALSE(MainUnion::Get(Pages()).IsCalledStatusAPI());
    }
}

TEST_F(SupportPage, ARoomThatIsGoneLeadsToTheUnionTop)
{
    Choose(SupportType::UNION);
    // Player 2 was the other one in the room, and the room is dissolved without them.
    EditRoom(server, [](server::Room& room) { room.Remove(2); });
    StepSeconds(3);
    Press("Back");
    EXPECT_TRUE(Sees("ルームが解散されました"));
    TapText("OK");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UnionBattleHome);
    // There is no room left to leave, so nothing is sent.
    EXPECT_THAT(server.Requests("/room/leave"), IsEmpty());
}

class Lending : public SupportPage {
protected:
    void TapSummon(int masterId)
    {
        for (const CharaIcon* icon : Page().Host().AllBelow<CharaIcon>(Hidden::Skipped)) {
            if (icon->Summon().masterId == masterId)
                return Tap(icon->Host());
        }
        // Marks the test as failed but lets it run on.
        ADD_FAILURE() << "no summon " << masterId;
    }
};

TEST_F(Lending, RankOpensThePlacesAndASummonIsLentOnlyOnce)
{
    // A rank of exactly 20 is enough for the place that opens at 20.
    Model().userInfo.SetRank(20);
    Open(SubPage::LendingList);
    EXPECT_TRUE(Sees("ランク40で開放"));
    EXPECT_FALSE(Sees("ランク20で開放"));

    Tap(Page().At("Place1/ButtonChange"));
    Settle();
    // Already lent in the first place, so the tap sends nothing.
    TapSummon(39);
    Settle();
    EXPECT_THAT(server.Requests("/beast/lend"), IsEmpty());

    TapSummon(41);
    TapText("OK");
    Settle();
    EXPECT_THAT(server.GetPlayer().lentSummons, ElementsAre(39, 41, 0, 0, 0, 0));
    EXPECT_EQ(Page().At<Text>("Place1/TextName").text, "ラッコル");
}

TEST_F(Lending, WhatTheServerRefusesIsNotLent)
{
    Open(SubPage::LendingChange);
    // The server loses the summon while the page still offers it. The tap alone sends the request,
    // and after the refusal the first place must still hold 39.
    server.EditPlayer([](server::Player& player) { player.summons.erase(41); });
    TapSummon(41);
    StepUntil([&] { return Sees("エラー番号"); });
    EXPECT_EQ(Model().userInfo.lendingsId[0], 39);
    TakeErrors();
}

} // namespace
} // namespace game
