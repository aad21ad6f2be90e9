// Union battles that the sample players cannot stand in for: with a second real client, and across a restart.
#include "engine/ui/Text.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/multiplayer/union/MainUnion.h"
#include "server/rules/UnionBattle.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"
#include "tests/support/SecondClient.h"
#include "tests/support/UnionScene.h"

namespace game {
namespace {

using enum SubPage;
using namespace std::chrono_literals;

constexpr int BLOWS = 3, HOSTS_BLOW = 4000, GUESTS_BLOW = 7000;
// 3 * (4000 + 7000) = 33000: 12000 from the host and 21000 from the guest. The two blows differ,
// so a missing or doubled one shows in the sum.
constexpr int BOTH_BLOWS = BLOWS * (HOSTS_BLOW + GUESTS_BLOW);
constexpr char GUEST[] = "おきゃく";

// Serves both sides of a battle. The host's process fills guest with the client it launched; in
// the guest's own process, and in a test without a second client, it stays empty.
class AlliesWalk : public Road {
protected:
    static Battle& Fight() { return BattleScene::Fight(); }
    static std::string StampedBy()
    {
        return Fight().coUnion->stamp->Host().Parent()->At<Text>("Overlays/Balloons/Others/Other0/NameText").text;
    }
    // What the boss has lost since the start, whoever struck it, as far as this client knows. Each
    // side compares it with BOTH_BLOWS to learn whether the other's blows have arrived.
    static int64_t BossLoss() { return Fight().Boss().mdata->hp - Fight().Boss().chara->hp; }

    void AfterFrame() override
    {
        Road::AfterFrame();
        // Called after every frame, so that two processes with clocks of their own stay in step:
        // the host paces its guest, and a process without a guest follows the first client.
        guest ? guest->KeepPace() : SecondClient::KeepPaceWithFirst();
    }

    void AwaitTheOther(const std::function<bool()>& hasCome)
    {
        // Stops early when the guest's process has ended, instead of sitting out the limit. The
        // condition is asked once more afterwards, because the guest may have done its part just
        // before it ended; otherwise the failure carries the guest's own output.
        StepUntil([&] { return hasCome() || (guest && guest->HasEnded()); }, 300);
        if (!hasCome())
            Raise("The other player did not come: {}{}", TextsOnShow(), guest ? guest->Finish(0) : "");
    }

    void GoToTheUnion()
    {
        RegisterGrownPlayer();
        StartAndGoHome();
        TapNamed("Union");
        AwaitPage(UnionBattleHome);
    }

    void BorrowAndGoOn(SubPage page)
    {
        AwaitPage(SupportSummonSelect);
        BorrowAnySummon(*this);
        AwaitPage(page);
    }

    void OpenAPrivateRoom()
    {
        GoToTheUnion();
        TapNamed("WindGroup");
        AwaitPage(CoopBossList);
        for (const char* button : {"Banner", "CreateButton", "Normal"})
            TapNamed(button);
        BorrowAndGoOn(UnionBattleRoomSelectHost);
        TapNamed("PrivateToggle");
        TapNamed("CreateRoom");
        AwaitPage(UnionBattleRoom);
    }

    void SetOut()
    {
        TapNamed("ButtonQuestStart");
        // The room still has empty places, so the start asks for a confirmation first.
        Answer("メンバーが全員揃っていませんが", "OK");
    }

    // Nobody acts but by the test, so that every point of damage is known.
    void Strike(int blow)
    {
        // The battle can be found before its main loop runs, so both are awaited before the actors
        // are held and the boss is struck.
        AwaitTheOther([] { return BattleScene::FindBattle() && Fight().mainLoop; });
        BattleScene::HoldActors();
        for (int count = 0; count < BLOWS; ++count) {
            Fight().Damage(Fight().Boss(), blow, {.summon = true});
            StepSeconds(1.5);
        }
    }

    std::string WinAndSeeTheResult()
    {
        // Strike left everyone held. The living units are set going again, and the fallen ones
        // stay out.
        for (BattleCharaObj* unit : Fight().Units())
            unit->startFlag = unit->IsAlive();
        TapText("オート");
        // A battle may last as long as the server allows, so that is also the longest wait for its
        // result.
        StepUntil([] { return SaveQB().resultReq; }, server::UnionBattle::TimeLimit);
        AwaitPage(UnionResult);
        return TapThroughResult(*this);
    }

    std::optional<SecondClient> guest;
};

// The prefix keeps an ordinary run from starting this one by itself. TwoClients names it for its
// second process and passes the room number, which is typed into the search here.
TEST_F(AlliesWalk, DISABLED_TheGuestOfTwoClients)
{
    GoToTheUnion();
    TapNamed("SearchButton");
    TapNamed("InputField");
    Type(SecondClient::Brief());
    TapNamed("SearchButton");
    TapText("入室する");
    AwaitPage(SupportSummonSelect);
    BorrowAnySummon(*this);

    Strike(GUESTS_BLOW);
    AwaitTheOther([] { return BossLoss() >= BOTH_BLOWS; });
    StepSeconds(5);
    // The hit points are told before the stamp is sent, because the stamp is the host's sign to go
    // on. The host compares them with its own when this process finishes.
    SecondClient::Tell(std::to_string(Fight().Boss().chara->hp));
    Fight().coUnion->stampId = Model().stamp.haveStamp.at(0); // the host waits for it
    // More than 33000 can only mean that the host has let its units loose, so from here on the
    // guest may fight freely too.
    AwaitTheOther([] { return BossLoss() > BOTH_BLOWS; });
    EXPECT_THAT(WinAndSeeTheResult(), testing::HasSubstr(GUEST));
}

TEST_F(AlliesWalk, TwoClients)
{
    OpenAPrivateRoom();
    const server::Account account = server.CreateAccount();
    server.GrowPlayer(account.id);
    server.EditPlayer([](server::Player& player) { player.name = GUEST; }, account.id);
    guest.emplace(account, "AlliesWalk.DISABLED_TheGuestOfTwoClients",
        std::to_string(Main::EditCookie<MainUnion>().roomData.roomId));
    AwaitTheOther([&] { return Sees(GUEST) && Sees("準備完了"); });
    Shot("lobby");

    using server::Damage;
    // Five faults for two requests each make ten slow updates, some of them cut short or dropped.
    // The boss's loss must still be exact, so no blow may get lost or count twice when an update
    // is repeated.
    for (const Damage damage : {Damage::None, Damage::CutShort, Damage::HangUp, Damage::None, Damage::CutShort})
        server.Fail({.path = "/coop/update", .times = 2, .delay = 40ms, .damage = damage});
    SetOut();
    Strike(HOSTS_BLOW);
    AwaitTheOther([&] { return StampedBy() == GUEST; });
    Shot("battle");
    EXPECT_EQ(BossLoss(), BOTH_BLOWS);
    // Kept before the units are released, while it can still equal the number that the guest has
    // told.
    const int64_t bossHp = Fight().Boss().chara->hp;

    EXPECT_THAT(WinAndSeeTheResult(), testing::HasSubstr(GUEST));
    StepSeconds(1);
    Shot("result");
    EXPECT_EQ(guest->Finish(), std::to_string(bossHp));
}

TEST_F(AlliesWalk, AGameEndedInTheBattleOffersToResumeIt)
{
    OpenAPrivateRoom();
    SetOut();
    Strike(GUESTS_BLOW);
    Restart();
    // Time passes on the server while the game is closed. The 21000 struck before the restart must
    // still be there when the 12000 after it are added.
    server.AdvanceClock(20);
    AwaitTitle();
    TapStart();
    Answer("中断された討伐バトルがあります", "OK", "offer");
    Strike(HOSTS_BLOW);
    EXPECT_EQ(BossLoss(), BOTH_BLOWS);
    WinAndSeeTheResult();
}

} // namespace
} // namespace game
